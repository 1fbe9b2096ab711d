/*
 * Shows one ship in the backup list and lets the player pick it. PopupCallingBackup calls
 * CreateItem to fill each element, and again to refill it when the list is rebuilt. A tap on a
 * ship that can come marks it and sends Chosen, on which the popup deselects the one picked
 * before. Ownership and the day's uses are read anew at each question, so no count is stored here.
 */
namespace Quorvel.Game.Flow;

/// <summary>A ship that might be called as backup: owned or not, and how often it may still come today.</summary>
public sealed class ElementCallingBackup : Behaviour
{
    public static readonly News<ElementCallingBackup> Chosen = new(MessageID.ON_SELECTED_CALLING_BACKUP);

    public Button button = null!;
    public Picture sIcon = null!, sNumStar = null!;
    public Label lRemainTimes = null!, lLevel = null!;
    public SceneObject sLock = null!, sSelected = null!;

    public AircraftTypeEnum AircraftType { get; private set; }

    public int remainTimes => GameContext.CALLING_BACKUP_TIMES - OrrinCacheGame.GetAircraftUsedTimePerDay(AircraftType);

    public bool CanCome => IsReady(AircraftType);

    private bool IsOwned => HangarShelf.Ships.IsOwned((int)AircraftType);

    public static bool IsReady(AircraftTypeEnum ship) =>
        HangarShelf.Ships.IsOwned((int)ship) && OrrinCacheGame.GetAircraftUsedTimePerDay(ship) < GameContext.CALLING_BACKUP_TIMES;

    public void CreateItem(AircraftTypeEnum type)
    {
        // Must be set first: CanCome, IsOwned and remainTimes below all read it.
        AircraftType = type;
        var rank = HangarShelf.Ships.RankOf((int)type);
        (sIcon.Sprite, sNumStar.Sprite) = (HangarShelf.Ships.PictureOf((int)type, rank), $"UI5_Hangar_Num_{(int)rank + 1}");
        (button.Sprite, sIcon.Tint) = CanCome ? ("hangar_item_BG", Colour.White) : ("hangar_item_BG_off", new Colour(0.4f, 0.42f, 0.55f));
        (sLock.Active, lRemainTimes.Object.Active) = (!IsOwned, IsOwned);
        // With a limit of 3 and all 3 used, the text is 0/3 with the 0 in red; with 1 used it is
        // 2/3 in white.
        lRemainTimes.Text = $"[{(remainTimes < 1 ? Constant.RED : "FFFFFF")}]{remainTimes}[-]/{GameContext.CALLING_BACKUP_TIMES}";
        lLevel.Number = CacheGame.GetZizurShipLevel((int)type);
        SetAsDeselected();
    }

    public void OnClickAircraft()
    {
        // A second tap on the chosen ship ends here, so Chosen is not sent again.
        if (sSelected.Active) return;
        if (CanCome) SetAsSelected();
        else Notifier.Tell(IsOwned ? ScriptLocalization.msg_use_another_aircraft : ScriptLocalization.notifi_unlock_aircraft_first, clickSuccess: false, 1.5f);
    }

    /// <summary>
    /// Does not test CanCome itself: the tap above and the popup's own first choice both do so
    /// before they call it.
    /// </summary>
    public void SetAsSelected()
    {
        button.Selected = sSelected.Active = true;
        Messages.Send(Chosen, this);
    }

    /// <summary>
    /// Sends no message, so the popup can call it while it handles Chosen without starting another
    /// round.
    /// </summary>
    public void SetAsDeselected() => button.Selected = sSelected.Active = false;
}
