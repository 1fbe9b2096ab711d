/*
 * Tests the boards and rewards of the endless mode and the climbing tower by sending the server
 * the messages a game would send. Most of the tests drive a bare TestLine through Say, while one
 * runs a whole game on a BreakingLink to see what it keeps when offline. Climb prepares a player
 * with an open tower event and a told number of floors, and MedalOf asks for a board and reads the
 * player's own medal from the answer. Time moves when a test calls Pass on its meeting, which is
 * how seasons end and flights get their length.
 */
using System.Globalization;
using System.Text.Json;
using Quorvel.Game.Modes;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

public class SideModeTests
{
    [Fact]
    public async Task The_endless_board_keeps_the_best_possible_run_of_the_season()
    {
        using var meeting = new Meeting();
        var ann = await meeting.Join("Ann");
        // The best is kept whatever the order: 7 does not lower the 30, and neither -1 nor
        // 1,000,000 is taken as a run.
        foreach (var waves in (int[])[12, 30, 7, -1, 1_000_000]) await Say(ann, Events.ENDLESS_UPDATE, new { highestWaveEndless = waves });
        Assert.Equal(30, await MedalOf(ann, LeaderboardType.endless));

        await meeting.Pass(TimeSpan.FromDays(14));
        // Five is less than the earlier 30, so it can be the medal only because 14 days have begun
        // a new season with an empty board.
        await Say(ann, Events.ENDLESS_UPDATE, new { highestWaveEndless = 5 });
        Assert.Equal(5, await MedalOf(ann, LeaderboardType.endless));
    }

    [Fact]
    public async Task An_endless_run_that_is_told_after_its_season_does_not_count_in_the_next()
    {
        using var meeting = new Meeting();
        using var game = new Installation();
        var line = new BreakingLink(meeting.Server);
        game.Start(line);
        line.Break();
        // The game must have noticed the break before it tells its score, or the score would not
        // be kept as an open request.
        Installation.WaitUntil(() => !NetManager.Instance.IsOnline);
        new EndlessRules().TellScore();

        // The same number of waves in the new season, still without a line.
        await meeting.Pass(TimeSpan.FromDays(14));
        new EndlessRules().TellScore();
        var today = Period.Daily.RunAt(meeting.Now);
        // Two scores were told offline but one request is left, and it carries the day of the
        // second telling. The same number of waves counts again in the new season, so the older
        // day must not stay.
        Assert.Equal(1, OpenRequests.Count);
        Assert.Contains($"\"day\":{today}", AntiCheat.GetString("open_requests"), StringComparison.Ordinal);
        line.Open(NetManager.Instance);
        Installation.WaitUntil(() => OpenRequests.Count == 0);

        var ann = await meeting.Join("Ann");
        // The 30 bears a day of the last season and is passed over, though it is the highest. The
        // 9 with day 0 counts for the present season and beats the 8.
        foreach (var (highestWaveEndless, day) in ((int, long)[])[(30, today - 14), (8, today), (9, 0)])
            await Say(ann, Events.ENDLESS_UPDATE, new { highestWaveEndless, day });
        Assert.Equal(9, await MedalOf(ann, LeaderboardType.endless));
    }

    [Theory]
    [InlineData("fly, 6 minutes, tell 49", 49)] // the strongest squad's first waves
    [InlineData("fly, 1 minute, tell 500", 0)]
    [InlineData("fly, 40 minutes, home, fly, 3 minutes, tell 130", 0)]
    [InlineData("fly, 20 minutes, home, fly, tell 100", 100)] // told after the login, when the next scene has begun
    [InlineData("fly, 3 minutes, break, 20 minutes, tell 100", 100)]
    [InlineData("break, 900 minutes, tell 314", 314)]
    [InlineData("break, 900 minutes, tell 2000", 0)] // nobody is that strong, however long he was away
    public async Task An_endless_run_counts_if_there_was_time_to_fly_it(string course, int medal)
    {
        using var meeting = new Meeting();
        var ann = await meeting.Join("Ann");
        await Say(ann, Events.SCENE_LOADED, new { sceneIndex = 0 });
        // These ten minutes are spent in scene 0, before any flight, and must not count as flying
        // time: one minute of flight is still too short for 500 waves.
        await meeting.Pass(TimeSpan.FromMinutes(10));
        // A course is a list of steps parted by commas, each told apart by its words. "tell 49"
        // also has two words, so its case must stand before the one that reads minutes; likewise
        // "break" comes before the single word that names a scene.
        foreach (var step in course.Split(", "))
            switch (step.Split(' '))
            {
                case ["tell", var waves]:
                    await Say(ann, Events.ENDLESS_UPDATE, new { highestWaveEndless = int.Parse(waves, CultureInfo.InvariantCulture) });
                    break;
                // Joining again without leaving stands for a broken line. No scene is told on the
                // new line, so the time away has to count towards the flight that was under way.
                case ["break"]: ann = await meeting.Join("Ann"); break;
                case [var minutes, _]: await meeting.Pass(TimeSpan.FromMinutes(int.Parse(minutes, CultureInfo.InvariantCulture))); break;
                case [var scene]: await Say(ann, Events.SCENE_LOADED, new { sceneIndex = scene == "fly" ? CSSceneLoaded.SCENE_GAMEPLAY : 0 }); break;
            }
        Assert.Equal(medal, await MedalOf(ann, LeaderboardType.endless));
    }

    [Theory]
    [InlineData(new[] { 20 }, 19)]
    [InlineData(new[] { 20, 3 }, 22)]
    [InlineData(new[] { 900 }, 19)]
    public async Task The_towers_board_counts_the_floors_of_all_difficulties(int[] floors, int medal)
    {
        using var meeting = new Meeting();
        // The difficulties add up: 20 floors give 19, and 3 on the next difficulty raise that to
        // 22. A made-up 900 gives no more than 20 does.
        Assert.Equal(medal, await MedalOf(await Climb(meeting, floors), LeaderboardType.EVENT_CLIMBTOWER));
    }

    [Fact]
    public async Task An_achievement_is_given_once_when_reached_and_owned_and_stays_claimed()
    {
        using var meeting = new Meeting();
        var ann = await Climb(meeting, [3]);
        List<int> answers = [];
        // With floor 3 reached, element 2 of the first pack can be claimed. The same claim again,
        // the next element, other packs and tabs, and indexes such as -1 and 99 must each get an
        // error and leave the record as it was.
        foreach (var (indexTab, indexPack, indexElement) in ((int, int, int)[])[(0, 0, 2), (0, 0, 2), (0, 0, 3), (0, 1, 0), (1, 0, 0), (9, 0, 0), (0, -1, 0),
            (0, 0, 99)])
            answers.Add((await ann.Ask(Events.CLIMB_ACHIEVEMENT_CLAIM, new { indexTab, indexPack, indexElement })).GetProperty("status").GetInt32());
        Assert.Equal([SCMessage.SUCCESS, .. Enumerable.Repeat(SCMessage.ERROR, 7)], answers);

        (ann, _) = await TestLine.Register(meeting.Server, "the-device-of-Ann     ");
        var lane = (await ann.Hear(Events.CLIMB_TOWER_EVENT)).Deserialize<SCClimbTower>(Wire.Options)!.server!.itemShopNormal![0];
        // The third reward, the claimed one, has turned to "0". The fourth was refused, so it
        // still reads "1" like the two never asked for.
        Assert.Equal(["1", "1", "0", "1"], lane.rewards.Take(4).Select(reward => reward.data));

        // The two that were reached and not claimed.
        await meeting.Pass(TimeSpan.FromDays(15));
        Assert.Equal(["Gold 2000", "Energy 300"],
            (await meeting.Get(server => server.Get<MailBox>().Fetch(ann.Player))).SelectMany(mail => mail.items)
                .Select(item => $"{(Game.Ui.ItemTypeEnum)item.k} {item.v}"));
    }

    [Fact]
    public async Task A_damaged_map_does_not_replace_the_one_that_is_kept()
    {
        using var meeting = new Meeting();
        var ann = await Climb(meeting, [3]);
        foreach (var way in (int[])[0, 5])
        {
            // Ten floors with one node each, at index 0, and every floor but the last leads on to
            // the next. Way 0 meets that node and makes a whole map; way 5 leads to a node that is
            // not there. The whole map goes first, so that there is one to keep.
            var mapData = Enumerable.Range(0, 10)
                .ToDictionary(floor => floor, floor => new[] { new { floor, index = 0, type = 0, nextNodeList = floor < 9 ? [way] : Array.Empty<int>() } });
            await Say(ann, Events.MAP_CLIMB_TOWER_HOME_UPDATE, new { status = CSMapClimbTower.SENDS, client = new { mapData, shuffle = new int[10] } });
        }

        await Say(ann, Events.MAP_CLIMB_TOWER_HOME_UPDATE, new { status = CSMapClimbTower.ASKS });
        Assert.True((await ann.Hear(Events.MAP_CLIMB_TOWER_HOME)).Deserialize<SCMapClimbTower>(Wire.Options)!.client!.IsWhole);
    }

    private static async Task<TestLine> Climb(Meeting meeting, int[] maxFloor)
    {
        // The event is opened before Ann joins, because the server's word about the tower, read
        // below, brings the id that her own update has to repeat.
        _ = await meeting.Get(server => server.Get<EventCalendar>().Opened = ["climb_tower"]);
        var ann = await meeting.Join("Ann");
        await Say(ann, Events.UPDATE_PLAYER, new { sequence = 2, clientData = new { profile = new { currentLevel3Mode = (int[])[25, 0, 0] } } });
        var id = (await ann.Hear(Events.CLIMB_TOWER_EVENT)).GetProperty("client").GetProperty("id");
        await Say(ann, Events.CLIMB_TOWER_EVENT_UPDATE, new { client = new { id, code = $"{ann.Player}", sequence = 1, maxFloor } });
        return ann;
    }

    private static async Task<long> MedalOf(TestLine line, LeaderboardType type)
    {
        await Say(line, Events.LEADERBOARD, new { type = (int)type });
        // Takes the last message heard as the answer, so nothing else may be told to this line
        // after the board.
        return line.TakeHeard()[^1].Body.GetProperty("player").GetProperty("medal").GetInt64();
    }

    /// <summary>
    /// The message is passed as object, and the serializer then writes the properties of its actual
    /// type. The names in the anonymous types are therefore the names on the wire.
    /// </summary>
    private static Task Say(TestLine line, string eventName, object message) => line.Say(eventName, JsonSerializer.Serialize(message));
}
