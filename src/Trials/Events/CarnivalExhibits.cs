/*
 * Opens the carnival popup on a sample run, on a first visit, or with the board played out. Show
 * writes the first-visit flag to Prefs, sends one message with the server's tables and the
 * player's progress, and then opens the popup. The tables run in step by index, so their lengths
 * must be changed together.
 */
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

/// <summary>
/// The carnival in the middle of a run: Popup_Event_Rio_2022, with its tab after a dash (missions, shop), or -first for the first visit, -won for a board that
/// is played out.
/// </summary>
public sealed class CarnivalExhibits : IExhibitFamily
{
    /// <summary>
    /// The order matters: Start builds both the goals and the progress from this list, and picks
    /// out index 2, the kills, for a goal of 300 with 120 done. The other goals are 1.
    /// </summary>
    private static readonly string[] Missions = ["daily_login", "play_a_campain_levels", "kill_a_enemies", "kill_a_boss_campain", "use_a_active_skill",
        "open_any_chest_a_times"];
    /// <summary>
    /// Fourteen kinds, to which Start adds three select boxes. That makes the 17 fields which
    /// homeValues, homeWeight, listMin, listMax and rHomeStage are sized for; an entry more here
    /// needs each of them longer. Amounts are the position plus one.
    /// </summary>
    private static readonly ItemTypeEnum[] Cheap = [Gold, Energy, Gem, DroneRandomCard, Gold, KeyGolden, WingRandomCard, Gem, Energy, KeyMystic,
        AircraftRandomCard, Gold, EpicEngineBox, Gem];

    public bool Show(string name)
    {
        if (!name.StartsWith(nameof(Popup_Event_Rio_2022), StringComparison.Ordinal)) return false;
        // Null when the name has no dash, which gives the ordinary sample.
        var state = name.Split('-').ElementAtOrDefault(1);
        // Written before the popup opens, and on each showing, so a "-first" leaves nothing behind
        // for the next exhibit.
        Prefs.SetInt(nameof(Popup_Event_Rio_2022), state == "first" ? 0 : 1);
        Start(isWon: state == "won");
        // "first" and "won" are states and not tabs, so they are taken off; a true tab goes
        // through with the name.
        return ChristmasExhibits.Open(state is "first" or "won" ? nameof(Popup_Event_Rio_2022) : name);
    }

    private static void Start(bool isWon)
    {
        var today = (int)TimeServer.ToDay;
        // There are 25 milestones, at 4, 8 and so on up to 100 points, and each fifth pays gems in
        // place of stones. On the board, fields 0, 2, 3, 6 and 9 are marked, or all 17 when the
        // board is won.
        new SCRioCarnival
        {
            timeServer = TimeServer.totalSeconds * 1000,
            server = new()
            {
                tag = 1, remainTimeEndEvent = ChristmasExhibits.SecondsLeft, remainTimeEndReward = ChristmasExhibits.SecondsLeft * 2,
                dailyMissions = [.. Missions.Select((key, i) => new Carnival.SMission { key = key, num = i == 2 ? 300 : 1, reward = new(RioPoint, 15) })],
                mPoints = [.. Enumerable.Range(1, 25).Select(i => 4 * i)],
                mRewards = [.. Enumerable.Range(1, 25).Select(i => i % 5 == 0 ? new RewardInfo(Gem, i) : new(RioStone, 3))],
                homeValues = [.. Enumerable.Range(0, 17).Select(i => 5 * i)], homeWeight = [.. Enumerable.Repeat(5, 17)],
                listMin = [.. new int[17]], listMax = [.. Enumerable.Repeat(16, 17)],
                homeRewards = [.. Cheap.Select((kind, i) => new RewardInfo(kind, i + 1, kind == EpicEngineBox ? "3" : "")), new(ItemSelectBoxDroneCard, 40),
                    new(ItemSelectBoxAircraftCard, 40), new(ItemSelectBoxWingCard, 40)],
                iapKeys = ["inapp_event_5_usd", "inapp_event_10_usd", "inapp_event_20_usd"],
                iapRewards = [new(RioStone, 120), new(RioStone, 260), new(RioStone, 560)],
            },
            client = new()
            {
                forceUpdate = true, day = today, stone = 85, mark = 46, time = 5,
                rHomeStage = [.. Enumerable.Range(0, 17).Select(i => isWon || i is 0 or 2 or 3 or 6 or 9 ? 1 : 0)],
                rStoneStage = [1, 1, 1, 1, 1, .. new int[20]],
                mData = [.. Missions.Select((key, i) => new HBPMissionData { key = key, progress = i == 2 ? 120 : i < 2 ? 1 : 0, stage = i == 0 ? 1 : 0 })],
            },
        }.OnData();
    }
}
