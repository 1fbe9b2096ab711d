/*
 * Reports boss kills to the server of a Meeting over TestLines and reads back two rankings per
 * world and difficulty: who was first, and who was fastest. Reach has to come before Report, as
 * the level that it uploads decides which kills are believed. Lists and Rows turn the answer into
 * texts such as "Ann 80".
 */
using System.Text.Json;

namespace Quorvel.Server.Tests;

public sealed class BossRankTests
{
    [Fact]
    public async Task A_worlds_lists_keep_each_players_first_and_fastest_kill()
    {
        using var meeting = new Meeting();
        var (ann, bob) = (await Reach(meeting, "Ann", 14), await Reach(meeting, "Bob", 14));
        // Ann is first with 90 and improves to 80, Bob is fastest with 70, and his 200 changes
        // nothing. So dicSoon gives Ann, Bob and dictFast gives Bob, Ann, with the best times in
        // both.
        foreach (var (line, seconds) in new[] { (ann, 90), (bob, 70), (ann, 80), (bob, 200) }) await Report(line, 2, "Normal", seconds);
        // The lists that a game shows have to stay as they are.
        Assert.Equal([(2, 90L), (2, 80)], ann.TakeHeard().Where(heard => heard.Event == Events.FIRST_PLAYER_KILL_BOSS_CAMPAIGN)
            .Select(heard => (heard.Body.GetProperty("status").GetInt32(), heard.Body.GetProperty("time").GetInt64())));

        var lists = await Lists(ann, 2, "Normal");
        Assert.Equal(["Ann 80", "Bob 70"], Rows(lists, "dicSoon").Take(2));
        Assert.Equal(["Bob 70", "Ann 80"], Rows(lists, "dictFast").Take(2));
        Assert.Equal(8, Rows(lists, "dictFast").Count(row => row.StartsWith("[CPU]", StringComparison.Ordinal)));
        var best = await bob.Ask(Events.TOP_PLAYER_KILL_BOSS_CAMPAIGN, new { totalWorld = 43 });
        Assert.Equal(43, best.GetProperty("fastHell").GetArrayLength());
        // The arrays count worlds from 0, so [1] is world 2, and [0] is world 1, where no player
        // has a kill.
        Assert.Equal(("Ann", "Bob", "[CPU]"),
            (best.GetProperty("soonNormal")[1].GetString(), best.GetProperty("fastNormal")[1].GetString(),
                best.GetProperty("fastNormal")[0].GetString()![..5]));

        // What was found out is kept no longer than it holds.
        await Report(ann, 2, "Normal", 60);
        best = await bob.Ask(Events.TOP_PLAYER_KILL_BOSS_CAMPAIGN, new { totalWorld = 43 });
        Assert.Equal("Ann", best.GetProperty("fastNormal")[1].GetString());
    }

    /// <summary>
    /// Each case spoils one part of a kill that level 14 would allow: the world, the difficulty or
    /// the time.
    /// </summary>
    [Theory]
    [InlineData(3, "Normal", 60)] // not reached yet
    [InlineData(1, "Hard", 60)]
    [InlineData(1, "Normal", 0)]
    [InlineData(0, "Normal", 60)]
    [InlineData(1, "Easy", 60)]
    public async Task A_kill_that_cannot_have_happened_is_not_listed(int world, string difficulty, int seconds)
    {
        using var meeting = new Meeting();
        var ann = await Reach(meeting, "Ann", 14);
        await Report(ann, world, difficulty, seconds);
        Assert.Equal(0, await meeting.Get(server => server.Players.Number("SELECT count(*) FROM score WHERE board LIKE 'boss%'")));
        // A refused report must not cost the player the connection.
        Assert.False(ann.IsClosed);
    }

    private static async Task<TestLine> Reach(Meeting meeting, string name, int level)
    {
        var line = await meeting.Join(name);
        // levelValueData starts with the level in five digits: 14 gives 00014 and 25 more zeros.
        _ = await line.Ask(Events.UPDATE_PLAYER,
            new { sequence = 2, player = new { name, levelValueData = $"{level:D5}".PadRight(30, '0') }, clientData = new { } });
        return line;
    }

    private static Task Report(TestLine line, int indexWorld, string difficultCampaign, int time) =>
        line.Say(Events.FIRST_PLAYER_KILL_BOSS_CAMPAIGN, JsonSerializer.Serialize(new { indexWorld, difficultCampaign, time }));

    private static async Task<JsonElement> Lists(TestLine line, int indexWorld, string difficultCampaign)
    {
        // The request and its answer bear different event names.
        await line.Say(Events.UPDATE_FIRST_PLAYER_KILL_BOSS_CAMPAIGN, JsonSerializer.Serialize(new { indexWorld, difficultCampaign }));
        return await line.Hear(Events.FIRST_PLAYER_KILL_BOSS_CAMPAIGN);
    }

    private static IEnumerable<string> Rows(JsonElement lists, string name) =>
        lists.GetProperty(name).EnumerateArray().Select(row => $"{row.GetProperty("info").GetProperty("name")} {row.GetProperty("time")}");
}
