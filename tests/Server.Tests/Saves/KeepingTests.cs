using System.Text.Json;

namespace Quorvel.Server.Tests;

/// <summary>The server's copy of a save, against nonsense from the line and damage on the disk.</summary>
public sealed class KeepingTests : IDisposable
{
    private readonly Meeting _meeting = new();

    public void Dispose() => _meeting.Dispose();

    [Theory]
    [InlineData("DELETE FROM step WHERE taken = $1")]
    [InlineData("DELETE FROM step WHERE name = $0 AND taken = $2")]
    public void A_change_that_forgets_whose_rows_it_means_is_refused(string sql)
    {
        using var store = PlayerStore.InMemory();
        Assert.Throws<ArgumentException>(() => store.Run(sql, "Ann", 1));
    }

    [Theory]
    [InlineData("update_player", """{"sequence":5,"player":{"gold":9}}""", false)]
    [InlineData("update_player", """{"sequence":2147483647,"player":{"gold":9},"clientData":{}}""", false)]
    [InlineData("update_player", """{"sequence":5,"player":{"gold":-5},"clientData":{}}""", false)]
    [InlineData("update_client_data", """{"sequence":-1,"clientData":{}}""", false)]
    [InlineData("update_resources", """{"sequence":5,"accountInfo":{"gem":-1},"clientData":{}}""", true)]
    [InlineData("update_data", """{"sequence":5,"listObject":null}""", true)]
    [InlineData("update_data", """{"sequence":5,"listObject":[null]}""", true)]
    [InlineData("pilot_update", """{"sequence":5,"pilotClientData":{"listPilot":[null]}}""", true)]
    [InlineData("pilot_update", """{"sequence":5,"pilotClientData":{"listPilot":[{"index":2000000000,"id":1}]}}""", true)]
    [InlineData("pilot_recruit_update", """{"data":{"id":1,"sequence":9,"timeGetBigReward":[0],"timeFoundry":[]}}""", true)]
    [InlineData("resource_log", "[]", true)]
    [InlineData("no_such_event\nError: made up", "{}", true)]
    public async Task Bad_input_is_refused_logged_once_and_not_stored(string eventName, string json, bool endsTheLine)
    {
        var (ann, bob) = (await _meeting.Join("Ann"), await _meeting.Join("Bob"));
        await ann.Say(eventName, json);
        await ann.Say(eventName, json);
        Assert.Equal((endsTheLine, false), (ann.IsClosed, bob.IsClosed));
        if (!endsTheLine) Assert.Equal(1, (await ann.Hear(eventName)).GetProperty("status").GetInt32());
        Assert.DoesNotContain("Exception", Assert.Single(_meeting.Logged));
        Assert.DoesNotContain('\n', _meeting.Logged.Single());
        Assert.Equal((1, 0), await _meeting.Get(server => Account.Find(server.Players, ann.Player) is { } kept ? (kept.Sequence, kept.Record.gold) : default));
    }

    [Fact]
    public async Task A_roster_from_the_middle_of_a_level_is_kept_and_an_older_one_is_not()
    {
        var ann = await _meeting.Join("Ann");
        await ann.Say(Events.PILOT_UPDATE, """{"sequence":5,"pilotClientData":{"listPilot":[{"index":0,"id":6}],"expPilot":70}}""");
        await ann.Say(Events.PILOT_UPDATE, """{"sequence":4,"pilotClientData":{"listPilot":[],"expPilot":1}}""");
        var roster = (await ann.Ask(Events.UPDATE_PLAYER, new { sequence = 0 })).GetProperty("clientData").GetProperty("pilotClientData")
            .Deserialize<ClientPilotData>(Wire.Options)!;
        Assert.Equal((6, 70), (roster.listPilot.Single().id, roster.expPilot));
    }

    [Fact]
    public void A_number_too_large_for_its_place_is_never_read_as_another()
    {
        using var store = PlayerStore.InMemory();
        Assert.Throws<OverflowException>(() => store.All("SELECT 4294967301", row => row.GetInt32(0)));
    }

    [Fact]
    public async Task A_full_disk_is_never_answered_as_success_and_the_server_goes_on_when_there_is_room()
    {
        var (ann, bob) = (await _meeting.Join("Ann"), await _meeting.Join("Bob"));
        var large = JsonSerializer.Serialize(new { sequence = 5, player = new { gold = 9 }, clientData = new { funnelLog = new string('x', 200_000) } });
        await _meeting.Server.Do(() => _meeting.Server.Players.Number("PRAGMA max_page_count = 1"));
        await ann.Say(Events.UPDATE_PLAYER, large);
        Assert.Equal((true, false, (1, 0)), (ann.IsClosed, bob.IsClosed, await Kept()));
        Assert.Contains(_meeting.Logged, line => line.Contains("full", StringComparison.Ordinal));

        await _meeting.Server.Do(() => _meeting.Server.Players.Number("PRAGMA max_page_count = 100000"));
        await (await _meeting.Join("Ann")).Say(Events.UPDATE_PLAYER, large);
        Assert.Equal((5, 9), await Kept());

        Task<(int, int)> Kept() => _meeting.Get(server => Account.Find(server.Players, ann.Player) is { } kept ? (kept.Sequence, kept.Record.gold) : default);
    }

    [Fact]
    public async Task Logs_are_kept_without_ids_and_only_the_latest()
    {
        var ann = await _meeting.Join("Ann");
        await _meeting.Server.Do(() => _meeting.Server.Players.Run("INSERT INTO log VALUES ($0, 1, 0, 'old', ''), ($0, 500, 0, 'later', '')", ann.Player));
        await ann.Say(Events.LOADING_TIME, """{"timeSinceStartUp":900,"deviceId":"secret","uniqueId":"secret"}""");
        Assert.Equal(["later", """loading_time{"timeSinceStartUp":900}"""],
            await _meeting.Get(server => server.Players.All("SELECT event || body FROM log WHERE player > 100000 ORDER BY number", row => row.GetString(0))));
    }

    [Theory]
    [InlineData("")]
    [InlineData("UPDATE player SET record = '?' || substr(record, 2)")]
    [InlineData("UPDATE player_state SET state = replace(state, '4321', '4921'); UPDATE player SET sequence = sequence + 9")]
    // As an older store keeps it.
    [InlineData("UPDATE player_state SET state = '?' || state, digest = NULL WHERE player > 100000; UPDATE player SET sequence = sequence + 9")]
    public async Task Damage_inside_the_store_is_mended_at_the_next_login(string damage)
    {
        using var game = new Installation();
        game.Start(new BreakingLink(_meeting.Server));
        CachePvp.Name = "Ann";
        Prefs.SetInt("of_a_feature", 4321);
        CacheGame.SetTotalCoinRuvoQB(4321);
        PvpUtil.SendUpdatePlayer("Test", "");
        Installation.WaitUntil(() => CachePvp.sCUpdatePlayer?.player?.gold == 4321);
        game.Quit();
        if (damage.Length > 0) await _meeting.Server.Do(() => _meeting.Server.Players.Run(damage));
        else await _meeting.Restart(meanwhile: () => File.WriteAllBytes(_meeting.StorePath,
            [.. File.ReadAllBytes(_meeting.StorePath).Select((value, at) => at is >= 4096 and < 4160 ? (byte)0xFF : value)]));

        game.Start(new BreakingLink(_meeting.Server));
        Installation.WaitUntil(() => CachePvp.sCUpdatePlayer?.player is { gold: 4321, name: "Ann" });
        Assert.Equal((4321, "Ann"), (Prefs.GetInt("of_a_feature"), CachePvp.Name));
        Assert.Contains(_meeting.Logged, line => line.Contains("damaged", StringComparison.Ordinal));
    }
}
