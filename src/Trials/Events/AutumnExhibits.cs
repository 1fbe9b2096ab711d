/*
 * Shows the Halloween and Zezi Ruvuzed popups on sample data, and can play one move in them. Show
 * first sends the event's messages, chosen by the start of the name, and then opens a popup, a
 * template of an older screen, or the odds list. StartPages supplies the calendar and leaderboard
 * for both events. Names ending in -smash, -turn or -special open the popup and then go through
 * Act, which plays the move a second later.
 */
using Quorvel.Game.Social;

namespace Quorvel.Game.Events;

/// <summary>
/// Halloween and Zezi Ruvuzed in the middle of a run, by a popup's name with a tab after a dash: Popup_EventHalloween-exchange. -smash breaks a
/// pumpkin, -turn and -special turn a card over. HalloweenOlder-packs, -tiers and -goals are what no screen of today shows.
/// </summary>
public sealed class AutumnExhibits : IExhibitFamily
{
    private const string Older = "HalloweenOlder";

    public bool Show(string name)
    {
        // The test is on the start of the name, so Popup_EventZeziRuvuzed_Info gets the event's
        // data as well. A Halloween name with "OpenChest" in it starts with the pass at tier 30,
        // the last of the tiers that Claimed lays out.
        if (name.StartsWith(nameof(Popup_EventZeziRuvuzed), StringComparison.Ordinal)) StartZezi();
        else if (name.StartsWith(nameof(Popup_EventHalloween), StringComparison.Ordinal) || name.StartsWith(Older, StringComparison.Ordinal))
            StartHalloween(isLast: name.Contains("OpenChest"));
        else return false;

        // Older names are dealt with before the dash is looked at, because "-packs" and its like
        // belong to the template's name and are not tabs.
        if (name.StartsWith(Older, StringComparison.Ordinal)) return ShowOlder(name);
        // The words smash, turn and special are taken off before opening, since Open would read
        // them as tabs and look for "smashPage". Act runs only if the popup did open.
        if (name == nameof(Popup_EventZeziRuvuzed_Info)) ShowOdds();
        else if (name.Split('-') is [var popup, "smash" or "turn" or "special"]) return ChristmasExhibits.Open(popup) && Act(name);
        else return ChristmasExhibits.Open(name);
        // Reached only by the odds list; the other branches have returned the result of opening.
        return true;
    }

    internal static void StartHalloween(bool isLast = false)
    {
        StartPages(define.login_event_type.module_of_halloween, new SCHalloween2022_Leaderboard(), LeaderboardType.halloween_event);
        // Claimed(2) marks the first two basic tiers as taken, and Claimed(0) leaves a lane
        // untouched. progressCollection holds 45 entries, nine written out and 36 zeros.
        new SCEventHalloween
        {
            timeServer = TimeServer.totalSeconds * 1000, eventId = 1, data = new()
            {
                forceUpdate = true, remainTimeEndEvent = ChristmasExhibits.SecondsLeft, endDate = "07/11/2026", day = (int)TimeServer.ToDay, candies = 6480,
                candiesBattlePass = isLast ? 12_000 : 560, tier = isLast ? 30 : 4,
                brooms = 64, timePlay = 2, basicsReceived = ChristmasExhibits.Claimed(2), advancesReceived1 = ChristmasExhibits.Claimed(0),
                advancesReceived2 = ChristmasExhibits.Claimed(0), advancesReceived3 = ChristmasExhibits.Claimed(0),
                progressMission = [1, 3, 240, 0, 0, 0], stageMission = [0, 2, 1, 0, 0, 0], progressAchievement = [4, 74, 15, 0, 0],
                stageAchievement = [1, 1, 1, 0, 0],
                packTime = new int[8], timeSpin = new int[3], timeBuyTurn = new int[3], saleTime = new int[3], exchangeTime = [2],
                progressCollection = [1, 1, 0, 1, 0, 0, 1, 1, 1, .. new int[36]], stageCollection = new int[5],
            },
        }.OnData();
    }

    internal static void StartZezi()
    {
        // The calendar and board go in before the event's own message, in the same order as for
        // Halloween.
        StartPages(define.login_event_type.module_of_zezi_ruvuzed, new SCZeziRuvuzed2022_Leaderboard(), LeaderboardType.zezi_ruvuzed_event);
        new SCEventZeziRuvuzed
        {
            timeServer = TimeServer.totalSeconds * 1000, info = new()
            {
                forceUpdate = true, remainTimeEndEvent = ChristmasExhibits.SecondsLeft, endDate = "17/10/2026", lastDayLogin = (int)TimeServer.ToDay,
                medal = 1940, medalTier = 125, tier = 12, card = 7, specialsTime = new int[3],
                basicsReceived = ChristmasExhibits.Claimed(10), advancesReceived1 = ChristmasExhibits.Claimed(0),
                advancesReceived2 = ChristmasExhibits.Claimed(0), advancesReceived3 = ChristmasExhibits.Claimed(0),
                progressMission = [6, 14, 2100, 20, 5, 6, 7000, 21], stageMission = [6, 4, 6, 5, 5, 5, 6, 4], progressAchievement = [12, 1400, 21, 14, 0, 0],
                stageAchievement = [2, 2, 2, 2, 0, 0], packTime = new int[5], timeChargeShop = new int[16],
            },
        }.OnData();
    }

    /// <summary>The calendar and the board inside the main popup.</summary>
    private static void StartPages(define.login_event_type calendar, SCEventBoard board, LeaderboardType type)
    {
        // The reward list has fifteen entries, three ones and twelve zeros. The type number tells
        // which event the calendar belongs to, so both events can use this one message.
        new SCEvent15Login
        {
            type = (int)calendar,
            event15Login = new()
            {
                forceUpdate = true, day = (int)TimeServer.ToDay, dayClaim = 4, streak = 4, remainTime = ChristmasExhibits.SecondsLeft,
                reward = [1, 1, 1, .. new int[12]]
            },
        }.OnData();
        // The caller passes an empty board of its event's own message class. Filled puts sample
        // rows in it, and OnData then delivers it like a server message.
        LeaderboardExhibits.Filled(board, type).OnData();
    }

    private static void ShowOdds()
    {
        var room = PopupRoom.Open();
        // Groups is split into two lists that run in step: entry i of the rewards belongs to entry
        // i of the percentages.
        room.GetPopup<Popup_EventZeziRuvuzed_Info>()!.SetData([.. UIZeziRuvuzed_Home.Groups.Select(group => group.Rewards)],
            [.. UIZeziRuvuzed_Home.Groups.Select(group => group.Percent)]).ShowPopup();
    }

    /// <summary>As soon as the popup stands.</summary>
    private static bool Act(string name)
    {
        // Act is called straight after a successful Open, so the popup on top of the stack is
        // taken to be the one just opened.
        var popup = ((PopupBase)PopupStack.Peek()!).Object;
        // The page that is found decides the move, not the word in the name: with a pumpkin page,
        // "-turn" breaks a pumpkin too. The second of waiting runs on Clock.Real.
        if (popup.GetInChildren<UIEventHalloween_Home>() is { } pumpkins)
            pumpkins.Delay(1, () => pumpkins.OnClickPumpkin(1, Simple.Center.Instance.Get<WrapperHalloween>()!.GetRewardPumpkinFake()), Clock.Real);
        // "-special" takes the last group and the other words take group 0.
        if (popup.GetInChildren<UIZeziRuvuzed_Home>() is { } cards)
            cards.Delay(1, () => Turn(cards, name.EndsWith("special", StringComparison.Ordinal) ? UIZeziRuvuzed_Home.Groups.Length - 1 : 0), Clock.Real);
        return true;

        static void Turn(UIZeziRuvuzed_Home cards, int group)
        {
            // The group's first reward is both the prize and the whole list handed over, so the
            // same card comes up each time.
            var reward = UIZeziRuvuzed_Home.Groups[group].Rewards[0];
            cards.TurnOver(1, reward, group, [reward]);
        }
    }

    private static bool ShowOlder(string name)
    {
        // The whole name, dash included, is the template's key. An unknown ending gives false,
        // though the Halloween data has been started by then.
        if (!Templates.Has(name)) return false;
        Templates.Spawn(name, PopupRoom.Open().Object);
        return true;
    }
}
