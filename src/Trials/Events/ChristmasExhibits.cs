/*
 * Opens the Christmas and lucky draw popups on sample data, and holds the helpers that other event
 * exhibits use to open popups and fill tier lists. Show reads the time left and the paid lanes
 * from the end of the name, Start sends three messages through OnData, and Open then finds the
 * popup by its class name and picks a tab.
 */
namespace Quorvel.Game.Events;

/// <summary>
/// Christmas and its lucky draw in the middle of a run. A popup's name, with a tab after a dash where it has some:
/// Popup_EventChristmas-exchange, Popup_EventGaChaChristmas-missions. Popup_EventChristmas_BattlePass-last is the pass on its last day, -over the same
/// page after the end, and -advanced with its paid lanes open.
/// </summary>
public sealed class ChristmasExhibits : IExhibitFamily
{
    /// <summary>
    /// Ten days and ten hours. Show also compares with it to tell that no time ending was given, so
    /// it must differ from 0 and from one day.
    /// </summary>
    internal const long SecondsLeft = 900_000;

    private const string LastDay = "-last", Over = "-over", Advanced = "-advanced";

    public bool Show(string name)
    {
        if (!name.StartsWith(nameof(Popup_EventChristmas), StringComparison.Ordinal)
            && !name.StartsWith(nameof(Popup_EventGaChaChristmas), StringComparison.Ordinal)) return false;
        // "-last" leaves one day, "-over" none, and any other ending the usual time.
        var left = name.EndsWith(LastDay, StringComparison.Ordinal) ? TimeServer.SecondsPerDay
            : name.EndsWith(Over, StringComparison.Ordinal) ? 0 : SecondsLeft;
        var isAdvanced = name.EndsWith(Advanced, StringComparison.Ordinal);
        Start(name.Contains("OpenChest", StringComparison.Ordinal), left, isAdvanced);
        // The three special endings are cut off, because Open would take "last" for a tab. Other
        // names go through whole, so "-exchange" still reaches its page.
        return Open(left == SecondsLeft && !isAdvanced ? name : name.Split('-')[0]);
    }

    /// <summary>Opens a popup by its name, and the tab that stands behind a dash.</summary>
    internal static bool Open(string name)
    {
        // Uses the room that is already there and opens one only if there is none. False means
        // that no class has this name or the room has no such popup.
        if (ClassNames.Find(name.Split('-')[0]) is not { } type || (PopupRoom.Instance ?? PopupRoom.Open()).GetPopup(type) is not PopupBase popup)
            return false;
        (popup as ITierUpPopup)?.Set(12, null);
        popup.ShowPopup();
        // Only a name with exactly one dash picks a tab: "Popup_EventChristmas-exchange" opens
        // "exchangePage", which must exist in the popup. Otherwise the popup keeps the tab it came
        // up with.
        if (name.Split('-') is [_, var tab]) popup.Object.Need<TabSelector>().Open(popup.Object.Find(tab + "Page")!.Need<ITab>());
        return true;
    }

    /// <summary>
    /// Thirty flags, one a tier, with the first ones set: Claimed(2) is 1, 1 and 28 zeros. A count
    /// above 30 just sets them all.
    /// </summary>
    internal static int[] Claimed(int tiers) => [.. Enumerable.Range(0, 30).Select(tier => tier < tiers ? 1 : 0)];

    private static void Start(bool canBuyBoxes, long secondsLeft, bool isAdvanced)
    {
        var (now, today) = (TimeServer.totalSeconds * 1000, (int)TimeServer.ToDay);
        // Only this message takes secondsLeft; the draw and the calendar below keep the full time
        // even for "-last" and "-over". With canBuyBoxes there are exactly enough cookies for ten
        // chests.
        new SCEventChristmas
        {
            timeServer = now, info = new()
            {
                forceUpdate = true, remainTimeEndEvent = secondsLeft, endDate = "04/01/2027", lastDayLogin = today, level = 3, tier = 3, cookiesForTier = 650,
                unlockAdvance = isAdvanced ? 1 : 0,
                cookies = canBuyBoxes ? 10 * WrapperChristmas.COOKIE_OPEN_ONE_CHEST : 2750, ticket = 2, timePlay = 1,
                socks = [25, 3, 0], basicsReceived = Claimed(1), advancesReceived1 = Claimed(0), advancesReceived2 = Claimed(0),
                advancesReceived3 = Claimed(0), packTime = new int[10], exchangeTime = new int[15],
                progressMission = [1, 2, 240, 0, 2, 0], stageMission = [0, 1, 1, 0, 2, 0], progressAchievement = [11, 0, 0, 0, 650, 4],
                stageAchievement = [1, 0, 0, 0, 0, 1],
            },
        }.OnData();
        new SCGaChaChristmas
        {
            timeServer = now, info = new()
            {
                forceUpdate = true, remainTime = SecondsLeft, lollipop = 9, star = 180, hat = 55, luckyClaim = [1, 0, 0, 1, .. new int[10]],
                achievementStage = [1, 0, 0, 0, 0],
                missionKey = ["", "", ""], missionProgress = new int[3], missionClaim = new int[3], shopTime = new int[6], chargeTime = new int[16],
                progressCollection = [1, 1, 0, 1, 1, 1, 0, 1, 1, .. new int[36]], stageCollection = new int[5],
            },
        }.OnData();
        new SCEvent15Login
        {
            type = (int)define.login_event_type.module_of_christmas,
            event15Login = new() { forceUpdate = true, day = today, dayClaim = 4, streak = 4, remainTime = SecondsLeft, reward = [1, 1, 1, .. new int[12]] },
        }.OnData();
    }
}
