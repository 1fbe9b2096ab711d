/*
 * Shows the offer of a trial flight and, once it is confirmed, starts the level for it. The Show
 * methods store what is offered and fill in the message. Confirming reads that state to lend the
 * item, notes in GameContext where the flight should lead back, and only then loads the level, so
 * a notice must be shown before it can be confirmed.
 */
namespace Quorvel.Game.Flow;

/// <summary>A popup to which a trial flight leads back.</summary>
public interface ITriesOut : IPopup
{
    GameContext.TypeOpenSceneFromTry TriedFrom { get; }
}

/// <summary>Offers a trial flight with a ship, a drone or a wing.</summary>
public sealed partial class PopupNoticeInTrial : Behaviour
{
    public Label lMessage = null!;

    private GameContext.TypeOpenPopupFromTry _noticeType;
    private int _type;
    /// <summary>
    /// Written only by the drone notice, so it means something only when _noticeType is Wingman.
    /// </summary>
    private bool _isRight;

    public void ShowPopupAircraftNotice(AircraftTypeEnum aircraftType) =>
        Show(GameContext.TypeOpenPopupFromTry.Aircraft, HangarShelf.Ships, (int)aircraftType);

    public void OnClickBtnConfirm()
    {
        // A second tap while the level is loading would lend and load again.
        if (LoadingSceneManager.isLoadingScene) return;

        Lend();
        // On home, the first popup in the stack that implements ITriesOut names the way back;
        // without one it is Home. In any other scene the earlier value stays.
        if (LoadingSceneManager.isActiveScene("SelectLevel")) GameContext.typeOpenSceneFromTry = GameContext.TypeOpenSceneFromTry.SelectLevel;
        else if (LoadingSceneManager.isHomeActive)
            GameContext.typeOpenSceneFromTry = PopupStack.ToArray().OfType<ITriesOut>().FirstOrDefault()?.TriedFrom ?? GameContext.TypeOpenSceneFromTry.Home;
        LoadingSceneManager.Instance.LoadSceneBaseLevel("LevelTryPlane", Flight.OnTrial(_noticeType, _isRight));
    }

    public void OnClickBtnClose() => Object.Active = false;

    private void Show(GameContext.TypeOpenPopupFromTry kind, HangarShelf shelf, int type)
    {
        (_noticeType, _type, Object.Active) = (kind, type, true);
        lMessage.Text = ScriptLocalization.msg_notice_in_trial.Replace("%{name}", shelf.NameOf(type));
    }

    private void Lend()
    {
        if (_noticeType == GameContext.TypeOpenPopupFromTry.Aircraft) CacheGame.SetZizurShipUserTry(_type);
        else if (_noticeType == GameContext.TypeOpenPopupFromTry.Wing) CacheGame.SetWingUserTry(_type);
        else
        {
            // A drone is tried beside the ship the player has selected, so that one is stored as
            // the trial ship too.
            CacheGame.SetZizurShipUserTry(CacheGame.GetZizurShipUserSelected());
            CacheGame.SetWingManUserTry(_type);
        }
    }
}
