using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvel.Server.Tests;

/// <summary>Rows for records of odd shapes.</summary>
public class CalendarRowTests
{
    // The run's id stands beside the record, and the updates have none.
    private const string Pumpkins = """
        { "push": "pumpkins", "update": "pumpkins_update", "member": "data", "updateMember": "client", "id": "eventId", "code": "data.code",
          "force": "data.forceUpdate",
          "schedule": { "kind": "Yearly", "from": "2020-03-01", "playDays": 5 }, "times": { "data.remainTimeEndEvent": "ToPlayEnd", "data.endDate": "EndDate" },
          "first": { "basicsReceived": "zeros 30" }, "ask": "pumpkins_ask", "tellsClosed": true }
        """;

    // Several rows share its names.
    private const string ComeBack = """
        { "push": "come_back", "update": "come_back_update", "constants": { "type": KIND }, "id": "client.id", "code": "client.code",
          "force": "client.foreUpdate",
          "schedule": { "kind": "Away", "days": 7, "playDays": 3 }, "times": { "client.timeEnd": "EndSecond", "client.dayStart": "StartDay" },
          "first": { "packTime": "zeros 7", "stageLogin": "zeros 3" } }
        """;

    // The owner is a number, and the score can fall.
    private const string Hunt = """
        { "push": "hunt", "update": "hunt_update", "member": "huntingClient", "updateMember": "client",
          "id": "huntingClient.id", "code": "huntingClient.code", "codeIsNumber": true, "force": "huntingClient.forceUpdate",
          "schedule": { "kind": "Every", "from": "2026-03-02", "days": 28, "playDays": 7 }, "times": { "huntingClient.remainTimeEnd": "ToPlayEnd" },
          "boards": [{ "type": 29, "score": "thighs" }, { "type": 30, "score": "today", "day": "day" }], "rules": "HuntRules" }
        """;

    /// <summary>A misspelt member would be passed over in silence.</summary>
    [Fact]
    public void The_games_own_rows_have_no_member_that_nobody_reads()
    {
        var strict = new JsonSerializerOptions(Wire.Options)
        {
            UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow, ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true,
        };
        Assert.All(Directory.GetFiles(Path.Combine(ContentFolder.Source, "events")),
            file => JsonSerializer.Deserialize<EventRow>(File.ReadAllText(file), strict));
    }

    [Fact]
    public void Each_message_that_changes_a_record_waits_until_its_game_is_let_in()
    {
        using var meeting = new Meeting();
        var names = meeting.Server.Get<EventCalendar>().Rows
            .SelectMany(row => row.patches.Select(patch => patch.eventName).Append(row.update)).OfType<string>().ToHashSet();
        // Classes below a generic one, as some updates are, are found only by looking through all.
        var messages = Classes.All.Where(type => type.IsSubclassOf(typeof(CSMessage)) && type is { IsAbstract: false, ContainsGenericParameters: false })
            .ToLookup(type => ((CSMessage)RuntimeHelpers.GetUninitializedObject(type)).GetEvent());
        Assert.All(names, name =>
        {
            Assert.NotEmpty(messages[name]);
            Assert.All(messages[name], type => Assert.True(type.IsAssignableTo(typeof(IEventUpdate)), type.Name));
        });
    }

    [Fact]
    public async Task An_update_without_an_id_is_for_the_open_run_and_a_closed_row_can_say_so()
    {
        using var meeting = await Open(("pumpkins", Pumpkins));
        var ann = await meeting.Join("Ann");
        await Say(ann, "pumpkins_update",
            new { client = new { code = $"{ann.Player}", sequence = 3, candies = 70, endDate = "stale", remainTimeEndEvent = 0 } });
        ann.TakeHeard();
        await Say(ann, "pumpkins_ask", new { });
        var data = (await ann.Hear("pumpkins")).GetProperty("data");
        Assert.Equal("70|05/03/2026 23:59:59|129600", Values(data, "candies", "endDate", "remainTimeEndEvent"));

        await meeting.Pass(TimeSpan.FromDays(2));
        Assert.Equal("1", Values(await ann.Hear("pumpkins"), "status"));
        await meeting.Pass(TimeSpan.FromDays(360));
        Assert.False((await ann.Hear("pumpkins")).GetProperty("data").TryGetProperty("candies", out _));
    }

    [Fact]
    public async Task Rows_of_one_name_keep_their_own_records()
    {
        using var meeting = await Open(("back_one", ComeBack.Replace("KIND", "1")), ("back_two", ComeBack.Replace("KIND", "2")));
        await meeting.Join("Ann");
        await meeting.Restart(TimeSpan.FromDays(7));
        var (ann, _) = await TestLine.Register(meeting.Server, "the-device-of-Ann     ");
        await Say(ann, "come_back_update", new { type = 2, client = new { code = $"{ann.Player}", sequence = 1, stageLogin = (int[])[1] } });

        (ann, _) = await TestLine.Register(meeting.Server, "the-device-of-Ann     ");
        var pushes = ann.TakeHeard().Where(heard => heard.Event == "come_back").Select(heard => heard.Body).ToList();
        Assert.Equal(["1 [0,0,0]|20523|1773446400", "2 [1,0,0]|20523|1773446400"],
            pushes.Select(push => $"{push.GetProperty("type")} {Values(push.GetProperty("client"), "stageLogin", "dayStart", "timeEnd")}").Order());
    }

    [Theory]
    [InlineData(0, 3)] // the fair has three days left then, and the welcome ends with it
    [InlineData(5, null)]
    public async Task A_row_within_another_is_open_only_while_that_one_is_played_and_ends_with_it(int daysMore, int? daysLeft)
    {
        const string fair = """{ "push": "fair", "schedule": { "kind": "Yearly", "from": "2020-03-08", "playDays": 6 } }""";
        using var meeting = await Open(("fair", fair),
            ("back_one", ComeBack.Replace("KIND", "1").Replace("\"playDays\": 3", "\"playDays\": 30, \"within\": \"fair\"")));
        await meeting.Join("Ann");
        await meeting.Restart(TimeSpan.FromDays(7 + daysMore));
        var (ann, _) = await TestLine.Register(meeting.Server, "the-device-of-Ann     ");
        var push = ann.TakeHeard().Where(heard => heard.Event == "come_back").Select(heard => heard.Body.GetProperty("client")).ToList();
        Assert.Equal(daysLeft,
            push.Count == 0 ? null : (int?)(push[0].GetProperty("timeEnd").GetInt64() / 86_400 - push[0].GetProperty("dayStart").GetInt64()));
    }

    [Theory]
    [InlineData("2020-02-22", false)]
    [InlineData("2020-02-24", true)] // that run had begun before the fair
    public async Task A_row_that_yields_begins_no_run_during_a_festival(string fair, bool isOpen)
    {
        using var meeting = await Open(("fair", $$"""{ "push": "fair", "schedule": { "kind": "Yearly", "from": "{{fair}}", "playDays": 6 } }"""),
            ("hunt", Hunt.Replace("2026-03-02", "2026-02-23").Replace("\"playDays\": 7", "\"playDays\": 14, \"yields\": true")));
        var ann = await meeting.Join("Ann");
        Assert.Equal(isOpen,
            await meeting.Get(server => server.Get<EventCalendar>() is var calendar
                && calendar.EntryOf(calendar.Rows.Single(row => row.Name == "hunt"), ann.Player) != null));
    }

    [Theory]
    [InlineData(25, 20516, 25L, 4L)]
    [InlineData(-7, 20516, null, 4L)]
    [InlineData(25, 20515, 25L, null)] // yesterday's count
    public async Task Boards_follow_the_record(int thighs, int day, long? ofRun, long? ofDay)
    {
        using var meeting = await Open(("hunt", Hunt));
        var ann = await meeting.Join("Ann");
        await Say(ann, "hunt_update", new { client = new { code = ann.Player, sequence = 1, thighs = 40 } });
        await Say(ann, "hunt_update", new { client = new { code = ann.Player, sequence = 2, thighs, today = 4, day } });
        Assert.Equal((ofRun, ofDay), (await Score(29), await Score(30)));

        Task<long?> Score(int type) =>
            meeting.Get(server => server.Get<Scores>().Of(server.Get<EventCalendar>().BoardRunOf(ann.Player, type)!.Board, ann.Player));
    }

    [Fact]
    public async Task Rules_hear_of_a_purchase_once_and_their_change_is_forced_until_the_game_has_it()
    {
        using var meeting = await Open(("hunt", Hunt));
        var ann = await meeting.Join("Ann");
        ann.TakeHeard();
        for (var i = 0; i < 2; i++) await Say(ann, Events.BUY_IAP, new { transactionID = "one", key = "bullets" });
        var changed = Assert.Single(ann.TakeHeard(), heard => heard.Event == "hunt").Body.GetProperty("huntingClient");
        Assert.Equal("bullets|True", Values(changed, "bought", "forceUpdate"));

        await Say(ann, "hunt_update", new { client = new { code = ann.Player, sequence = 1 } });
        Assert.Equal("bullets|True", Values((await ann.Hear("hunt")).GetProperty("huntingClient"), "bought", "forceUpdate"));
        await Say(ann, "hunt_update", new { client = changed });
        await meeting.Pass(TimeSpan.FromDays(1));
        Assert.Equal("bullets|False", Values((await ann.Hear("hunt")).GetProperty("huntingClient"), "bought", "forceUpdate"));
    }

    /// <summary>Else each of thousands that have the same key, or none, would become a copy of a long one.</summary>
    [Fact]
    public async Task A_changed_part_takes_one_place_of_a_record()
    {
        using var meeting = await Open(("hunt", Hunt.Replace("\"rules\"",
            """ "patches": [{ "event": "hunt_part", "fields": { "parts": "parts" }, "matchBy": "key" }], "rules" """, StringComparison.Ordinal)));
        var ann = await meeting.Join("Ann");
        await ann.Say("hunt_update", $$"""{"client":{"code":{{ann.Player}},"sequence":1,"parts":[{"key":"a"},{"key":"a"},0,{},{"key":"b"}]} }""");
        await ann.Say("hunt_part", """{"sequence":1,"parts":[{"key":"a","n":1},{"n":2},{"key":"b","n":3}]}""");
        await meeting.Server.Do(() =>
        {
            var calendar = meeting.Server.Get<EventCalendar>();
            var record = calendar.EntryOf(calendar.Rows.First(row => row.Name == "hunt"), ann.Player)!.Record;
            Assert.Equal("""[{"key":"a","n":1},{"key":"a"},0,{},{"key":"b","n":3}]""", record["parts"]!.ToJsonString());
        });
    }

    [Fact]
    public async Task The_pass_draws_no_mission_that_is_out_of_reach()
    {
        using var meeting = new Meeting();
        var ann = await meeting.Join("Ann");
        string[] missionsOutOfReach = ["watch_a_ads", "upgrade_aircraft_a_times", "upgrade_drone_a_times", "upgrade_wing_a_times"];
        await Say(ann, Events.UPDATE_PLAYER,
            new { sequence = 2, clientData = new { missionsOutOfReach, profile = new { currentLevel3Mode = (int[])[15, 0, 0] } } });
        var season = (await ann.Hear(Events.HOME_BATTLE_PASS)).GetProperty("server").GetRawText();
        Assert.All(missionsOutOfReach, key => Assert.DoesNotContain(key, season));
    }

    private static string Values(JsonElement holder, params string[] names) => string.Join('|', names.Select(name => holder.GetProperty(name)));

    private static Task Say(TestLine line, string eventName, object message) => line.Say(eventName, JsonSerializer.Serialize(message));

    private static async Task<Meeting> Open(params (string Name, string Row)[] rows)
    {
        var meeting = new Meeting(new BringsRules());
        var folder = Directory.CreateDirectory(Path.Combine(meeting.Folder, "events")).FullName;
        await meeting.Restart(meanwhile: () => Array.ForEach(rows, row => File.WriteAllText(Path.Combine(folder, row.Name + ".json"), row.Row)));
        return meeting;
    }

    public sealed class HuntRules : RowRules
    {
        public override bool OnPurchase(EventEntry entry, string key)
        {
            entry.Change(record => record["bought"] = $"{record["bought"]}{key}");
            return true;
        }
    }

    private sealed class BringsRules : Feature;
}
