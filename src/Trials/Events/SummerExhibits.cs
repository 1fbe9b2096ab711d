/*
 * Fills the summer event with made-up progress by running server messages through their own OnData
 * handlers, then shows what was asked for. Show checks the name, Start delivers both messages, and
 * only then does a screen open, so that it finds the data. Popups go through
 * ChristmasExhibits.Open, while SummerOlder is a template spawned straight into the popup room.
 */
namespace Quorvel.Game.Events;

/// <summary>
/// The summer in the middle of a run: its popups by name, Popup_EventSummer_2022 with a tab after a dash (shop, exchange, calendar, board). SummerOlder shows
/// the older tier rows.
/// </summary>
public sealed class SummerExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        // Other names are refused before Start, so they leave the event's data as it was.
        if (name != "SummerOlder" && !name.StartsWith("Popup_EventSummer", StringComparison.Ordinal)) return false;
        Start();
        if (name != "SummerOlder") return ChristmasExhibits.Open(name);

        _ = Templates.Spawn(name, PopupRoom.Open().Object);
        return true;
    }

    private static void Start()
    {
        var today = (int)TimeServer.ToDay;
        new SCSummer2022
        {
            // Seconds times 1000 give the server's time in milliseconds. The rewards stay open
            // twice as long as the event.
            eventId = 1, timeServer = TimeServer.totalSeconds * 1000, data = new()
            {
                forceUpdate = true, remainTimeEndEvent = ChristmasExhibits.SecondsLeft, remainTimeEndReward = ChristmasExhibits.SecondsLeft * 2,
                endDate = "21/07/2027", day = today + 1,
                clams = 14, creams = 1240, creamsTier = 40, tier = 12, timePlay = 1, iceCreamLeaderBoard = 1240, timeSpin = [12, 40],
                packTime = [0, 1, 0, 0, 0],
                basicsReceived = ChristmasExhibits.Claimed(9), advancesReceived1 = ChristmasExhibits.Claimed(0),
                advancesReceived2 = ChristmasExhibits.Claimed(0), advancesReceived3 = ChristmasExhibits.Claimed(0),
                progressMission = [1, 2, 240, 4, 0, 0], stageMission = [0, 1, 1, 1, 0, 0], progressAchievement = [12, 9, 22, 1240, 0, 0],
                stageAchievement = [1, 1, 2, 1, 0, 0],
            },
        }.OnData();
        // The reward list has 15 entries: three ones, then twelve zeros.
        new SCEvent15Login
        {
            type = (int)define.login_event_type.module_of_summer,
            event15Login = new()
            {
                forceUpdate = true, day = today, dayClaim = 4, streak = 4, remainTime = ChristmasExhibits.SecondsLeft, reward = [1, 1, 1, .. new int[12]]
            },
        }.OnData();
    }
}
