/*
 * Puts the Mid-Autumn festival into a sample state and opens its popup or the mission popup. Start
 * sends the home message first, with the tutorial undone only for "first", and
 * ChristmasExhibits.Open then shows the popup on the asked tab.
 */
using MidAutumn2023;

namespace Quorvel.Game.Events;

/// <summary>
/// The festival in the middle of its run: "PopupMidAutumn2023", also with "-lantern", "-exchange", "-shop", "-first" (the story) or "-lesson", and
/// "PopupMidAutumnMission".
/// </summary>
public sealed class MidAutumnExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        var (popup, part) = name.Split('-') is [var first, var second] ? (first, second) : (name, "");
        if (popup is not (nameof(PopupMidAutumn2023) or nameof(PopupMidAutumnMission))) return false;
        Start(isFirst: part == "first");
        // Two parts are states and not tabs: "lesson" opens the lantern tab, and "first" opens the
        // popup without a tab.
        ChristmasExhibits.Open(part == "lesson" ? $"{popup}-lantern" : part == "first" ? popup : name);
        // The lantern page can be reached only once the popup exists, and it may still be
        // inactive.
        if (part == "lesson")
            PopupRegistry.Current!.GetPopup<PopupMidAutumn2023>()!.Object.GetInChildren<UIMidAutumnLantern>(alsoInactive: true)!.isTut = true;
        return true;
    }

    /// <summary>
    /// The cake states and end times go by the same index: the first cooks for 412 more seconds,
    /// the second is free with 0, and the last was due 5 seconds ago.
    /// </summary>
    private static void Start(bool isFirst) => new SCMidAutumnHome
    {
        timeServer = TimeServer.totalSeconds * 1000,
        client = new()
        {
            forceUpdate = true, remainTimeEnd = ChristmasExhibits.SecondsLeft, day = (int)TimeServer.ToDay, isDoneTutorial = !isFirst, fires = 24,
            limitFire = [2, 0], lanternLeaderBoard = 160,
            timeSpin = [4, 12, 25], moonPieces = 15, basicMaterials = [38, 41, 17], uniqueMaterials = [5, 3, 1, 0], moonCakes = [9, 6, 3, 1],
            moonCakesState = [WrapperMidAutumn2023.COOKING, WrapperMidAutumn2023.FREE, WrapperMidAutumn2023.COOKING_ADS, WrapperMidAutumn2023.COOKING],
            timeDoneCakes = [TimeServer.totalSeconds + 412, 0, TimeServer.totalSeconds + 1520, TimeServer.totalSeconds - 5],
            stageMission = [1, 1, 0, 2, 0, 0, 1, 0], progressMission = [1, 4, 240, 3, 1, 0, 1, 0], packTime = [0, 1, 0, 0, 1, 0], packMaterialTime = [1, 3, 2],
        },
    }.OnData();
}
