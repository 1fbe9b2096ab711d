/*
 * Offers a trial flight with a hangar item and either launches it or puts the earlier choice back.
 * Take must run before the popup is shown, because it stores the squad index, the kind and the
 * current flight. OnShowPopup then picks the setter for that kind, and Show chooses the trial
 * flight before it fills in the picture and the text. Confirming launches that flight, while going
 * back restores the stored one.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>Asks before a flight with a ship, drone or wing that the player does not own.</summary>
public sealed partial class PopupTryPlane : BasePopup<PopupTryPlane>, ITakesData
{
    private const int StarsShown = (int)Rank.X6 + 1;

    public Label lMessage = null!;
    public Picture sItem = null!;

    private int _squadIndex;
    private HangarType _kind = HangarType.Aircraft;
    private Flight _before = Flight.Current;

    private static (IAPTriggerEvent Offer, HangarShelf Shelf, int Type) Tried => GameContext.typeOpenPopupFromTry switch
    {
        GameContext.TypeOpenPopupFromTry.Wingman => (IAPTriggerEvent.unlock_drone, HangarShelf.Drones, CacheGame.GetWingManUserTry()),
        GameContext.TypeOpenPopupFromTry.Wing => (IAPTriggerEvent.unlock_wing, HangarShelf.Wings, CacheGame.GetWingUserTry()),
        _ => (IAPTriggerEvent.unlock_aircraft, HangarShelf.Ships, CacheGame.GetZizurShipUserTry()),
    };

    /// <summary>
    /// Data that is not a TryOut is refused with false and leaves the fields as they were.
    /// </summary>
    public bool Take(object? data)
    {
        if (data is TryOut tried) (_squadIndex, _kind, _before) = (tried.SquadIndex, tried.Kind, Flight.Current);
        return data is TryOut;
    }

    // The hangar notes what is tried only once this popup has agreed.
    public override IEnumerator OnShowPopup()
    {
        HangarShelf.Of(_kind).Pick<Action>(SetDataAircraft, SetDataDrone, SetDataWing)();
        return base.OnShowPopup();
    }

    public void SetDataAircraft() => Show(GameContext.TypeOpenPopupFromTry.Aircraft);

    public void SetDataDrone() => Show(GameContext.TypeOpenPopupFromTry.Wingman);

    public void SetDataWing() => Show(GameContext.TypeOpenPopupFromTry.Wing);

    public void OnClickConfirm()
    {
        if (HomeWays.IsBusy) return;
        PopupSquad.squadIndexTry = _squadIndex;
        IAPTriggerEventSystem.Instance.Dispatch(Tried.Offer, Tried.Type);
        ModeScreens.Launch("LevelTryPlane", Flight.Current, ReloadPopupEnum.BtnHangarTry);
    }

    // The hangar may stand over the preparation of another mode.
    public override void OnClickBtnBack()
    {
        if (LoadingSceneManager.isLoadingScene) return;
        // Show has already replaced the chosen flight, so leaving must put back the one that Take
        // stored.
        Flight.ChooseAgain(_before);
        base.OnClickBtnBack();
    }

    private void Show(GameContext.TypeOpenPopupFromTry kind)
    {
        Flight.Choose(Flight.OnTrial(kind, isRightDrone: _kind == HangarType.RightDrone));
        // Tried depends on the shared typeOpenPopupFromTry, so it is read only after the trial
        // flight has been chosen.
        var (_, shelf, tried) = Tried;
        // A noted type that the shelf lacks gives way to the shelf's first one, which needs a
        // shelf that is not empty.
        var type = shelf.Types.Contains(tried) ? tried : shelf.Types[0];
        sItem.Sprite = shelf.PictureOf(type, Rank.X6);
        lMessage.Text = $"{ScriptLocalization.msg_notice_in_trial}\n{ScriptLocalization.msg_trial_strength}"
            .Replace("%{name}", $"[FFE27A]{shelf.NameOf(type)}[-]").Replace("%{number}", $"{TrialSquad.GrownLevel}")
                .Replace("%{number1}", ScriptLocalization.count_stars.WithNumber(StarsShown));
    }
}
