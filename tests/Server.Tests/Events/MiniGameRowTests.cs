/*
 * Talks to the server over bare test lines, without a game, to check the duck race's boards and
 * the first record of the hunt. Join brings a player in and reports a level; the test then hears
 * the event's record and may send it back changed.
 */
using System.Text.Json;
using DuckRace;
using HuntingSeason;

namespace Quorvel.Server.Tests;

public class MiniGameRowTests
{
    [Fact]
    public async Task Two_bests_stand_on_both_duck_boards_and_after_midnight_only_on_that_of_the_season()
    {
        using var meeting = new Meeting();
        meeting.Server.Get<EventCalendar>().Opened = ["duck_race"];
        TestLine line = null!;
        // All three send a best, but the expected boards leave out the 1,000,000. The variable
        // keeps Bob's line, the last one, which People asks through later.
        foreach (var (name, best) in ((string, int)[])[("Ann", 900), ("Liar", 1_000_000), ("Bob", 1200)])
        {
            line = await Join(meeting, name);
            var record = (await line.Hear(Events.DUCK_RACE_EVENT)).GetProperty("client").Deserialize<DuckRaceClient>(Wire.Options)!;
            Assert.Equal((0, 5, 10), (record.day, record.stageRwHard.Length, record.stageMission.Length));
            (record.sequence, record.day, record.score[0], record.scoreDay[0]) = (1, (meeting.Now - DateTime.UnixEpoch).Days, best, best);
            await line.Say(Events.DUCK_RACE_EVENT_UPDATE, JsonSerializer.Serialize(new { client = record }, Wire.Options));
        }

        Assert.Equal(("1200 900", "1200 900"), (await People(31), await People(32)));
        await meeting.Pass(TimeSpan.FromHours(13));
        // Type 31 is the board of the day and is empty after midnight; type 32 is that of the
        // season and keeps both.
        Assert.Equal(("", "1200 900"), (await People(31), await People(32)));

        // Leaves out the computer pilots but keeps the server's order, so "1200 900" checks the
        // ranking as well.
        async Task<string> People(int type)
        {
            await line.Say(Events.LEADERBOARD, $$"""{"type":{{type}}}""");
            return string.Join(' ', (await line.Hear(Events.DUCK_RACE_EVENT_LEADERBOARD)).GetProperty("topRanking").EnumerateArray()
                .Where(entry => !ComputerPilots.IsOne(PublicView.IdOf(entry.GetProperty("info").GetProperty("code").GetString())!.Value))
                .Select(entry => entry.GetProperty("medal")));
        }
    }

    [Fact]
    public async Task The_hunt_begins_with_ten_bullets()
    {
        using var meeting = new Meeting();
        meeting.Server.Get<EventCalendar>().Opened = ["hunting_season"];
        var ann = await Join(meeting, "Ann");
        var record = (await ann.Hear(Events.HUNTING_SEASON)).Deserialize<SCHuntingHome>(Wire.Options)!.huntingClient!;
        Assert.Equal((10, ann.Player, 7), (record.bullets, record.code, record.stageMission.Length));
    }

    private static async Task<TestLine> Join(Meeting meeting, string name)
    {
        var line = await meeting.Join(name);
        await line.Say(Events.UPDATE_PLAYER, """{"sequence":2,"clientData":{"profile":{"currentLevel3Mode":[15,0,0]}}}""");
        return line;
    }
}
