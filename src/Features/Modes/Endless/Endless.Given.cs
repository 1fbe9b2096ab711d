/*
 * Adds further members to the endless popups and rules: a count of the resting ships that stand in
 * a squad, click handlers that pass a quest's number on, and the taking of one play from the
 * stored count.
 */
namespace Quorvel.Game.Modes;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupSelectLevelEndless
{
    /// <summary>How many of these resting ships stand in a squad.</summary>
    public int CheckRepairingItem(IEnumerable<(ItemAircraftEndless Cell, DateTime Time)> resting) =>
        resting.Count(entry => squadUI.Datas.Any(squad => squad.AircraftType == (int)entry.Cell.aircraftTypeEnum));
}

public sealed partial class PopupMainEndless
{
    public void ButtonClosePanelInfo() => SoundManager.PlayClickButton();

    public void DoReplaceQuest1() => DoReplaceQuest(1);

    public void DoReplaceQuest2() => DoReplaceQuest(2);

    public void DoReplaceQuest3() => DoReplaceQuest(3);

    public static void ClearDataEndless() => HomeScene.ClearDataEndless();
}

public sealed partial class EndlessRules
{
    public override string LoggedAs => "EndLess";

    /// <summary>
    /// With no play left it tells the player to come back tomorrow and returns null. Otherwise it
    /// lowers the count, say from 3 to 2, before returning the name.
    /// </summary>
    public override string? TakePlay()
    {
        if (CacheGame.GetTotalPlayEndless() < 1)
        {
            Notifier.Tell(ScriptLocalization.notifi_comeback_tomorrow, clickSuccess: false, 1.6f);
            return null;
        }
        CacheGame.SetTotalPlayEndless(CacheGame.GetTotalPlayEndless() - 1);
        return "Endless";
    }
}
