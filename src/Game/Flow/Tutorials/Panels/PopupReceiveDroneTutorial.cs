using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Hands over the drone or wing of a level's lesson. What the player has put into his squad by himself stays there.</summary>
public sealed class PopupReceiveDroneTutorial : BasePopup<PopupReceiveDroneTutorial>
{
    public SceneObject[] fx = [];
    public Picture sIcon = null!;
    public Label lName = null!;

    /// <summary>By the level that brings it.</summary>
    public enum TypeGift { droneGalting = 3, droneDoubleGalting = 8, wingOfJustice = 15 }

    /// <summary>Called once, when it has come in.</summary>
    public Action? actionEndShow { get; set; }

    private static TypeGift? GiftDue =>
        TutorialManager.Instance?.CheckLevelTutorial() == true && Enum.IsDefined((TypeGift)HomeWays.BestLevel) ? (TypeGift)HomeWays.BestLevel : null;

    private static bool IsOwned => GiftDue switch
    {
        TypeGift.droneDoubleGalting => CacheGame.GetWingManIsUnlocked(4) == 1,
        TypeGift.wingOfJustice => CacheGame.GetWingIsUnlocked(1) == 1,
        _ => false,
    };

    /// <summary>The player has the gift already, and his squad is full without it: there is nothing to tell.</summary>
    public static bool IsNeedless => IsOwned && CacheGame.GetSquadData(CacheGame.GetStartSquad()) is var squad
        && (GiftDue == TypeGift.wingOfJustice ? squad.WingType > 0 : squad is { LeftDroneType: > 0, RightDroneType: > 0 });

    /// <summary>Only makes room for a gift that the player has already, as the first ruler's drone: nothing is handed over twice.</summary>
    public static bool TakeOwned()
    {
        var isOwned = IsOwned;
        if (isOwned) Give(GiftDue!.Value);
        return isOwned;
    }

    public void SetUI(TypeGift type) => (sIcon.Sprite, lName.Text) = type switch
    {
        TypeGift.droneGalting => ("34_D1", LocalizationManager.Upper(HangarValue.DroneNames(1))),
        TypeGift.droneDoubleGalting => ("34_D4", LocalizationManager.Upper(HangarValue.DroneNames(4))),
        _ => ("34_W1", LocalizationManager.Upper(HangarValue.WingNames(1))),
    };

    public void OnClickBtnConfirm()
    {
        if (PopupStageManager.isWaiting) return;

        if (GiftDue is { } gift) Prefs.Together(() => Give(gift));
        base.OnClickBtnBack();
    }

    /// <summary>A gift is not turned down.</summary>
    public override void OnClickBtnBack() { }

    public void StopFx()
    {
        foreach (var effect in fx) effect.Active = false;
    }

    public override IEnumerator OnShowPopup()
    {
        SetUI(GiftDue ?? TypeGift.droneGalting);
        foreach (var effect in fx) effect.Active = true;
        SoundManager.SoundGetReSource();
        yield return base.OnShowPopup();
        Messages.Send(MessageID.SHOW_POPUP_STEP_TUT, true);
        var shown = actionEndShow;
        actionEndShow = null;
        shown?.Invoke();
    }

    public override IEnumerator OnHidePopup()
    {
        StopFx();
        yield return null;
        yield return base.OnHidePopup();
    }

    private static void Give(TypeGift gift)
    {
        // The lesson leads to the hangar of this one. The first squad may be empty, and its ship fly in the second.
        var index = CacheGame.GetStartSquad();
        var squad = CacheGame.GetSquadData(index);
        squad.AircraftType = Math.Max(squad.AircraftType, (int)AircraftTypeEnum.BataFD);
        // A drone that flew alone on the right changes sides, so that there is a place for the second one.
        if (gift == TypeGift.droneDoubleGalting && squad.LeftDroneType == 0) (squad.LeftDroneType, squad.RightDroneType) = (squad.RightDroneType, 0);
        CacheGame.SetSquadData(index, squad);

        if (gift == TypeGift.wingOfJustice) CacheGame.SetWingIsUnlocked(1, 1);
        else CacheGame.SetWingManIsUnlocked(gift == TypeGift.droneGalting ? 1 : 4, 1);
    }
}
