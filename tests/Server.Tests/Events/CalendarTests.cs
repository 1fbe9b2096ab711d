/*
 * Runs a server on a test clock and checks timed events and the battle pass through the messages a
 * player hears. The event tests share one path: Open starts a Meeting and writes the row of a
 * made-up event, party, during a restart; Login registers a device and returns the last party
 * push; Say sends updates; Restart or Pass moves the clock, and a further Login shows what was
 * kept. PartyRules joins in when a run ends and pays the leader of board 7. The pass tests need no
 * row, so they start a plain Meeting and listen for the pass's own messages.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Ui;

namespace Quorvel.Server.Tests;

public class CalendarTests
{
    /// <summary>
    /// SCHEDULE stands without quotes because Schedule puts a whole JSON object there. The paths
    /// decide what the tests can read: "server.offers[].wait" fills wait in both offers of the
    /// definition, "zeros 3" makes plays three zeros long, and "plays[index]" lets a party_play
    /// message write its time at its own index.
    /// </summary>
    private const string Row = """
        { "push": "party", "update": "party_update", "member": "info", "updateMember": "data", "id": "eventId", "code": "info.code", "force": "info.foreUpdate",
          "schedule": SCHEDULE, "times": { "info.left": "ToPlayEnd", "server.offers[].wait": "ToStart" }, "definition": { "offers": [{}, {}] },
          "first": { "plays": "zeros 3", "stages": "zeros Climb_Mission" }, "boards": [{ "type": 7, "score": "medals" }], "rules": "PartyRules",
          "patches": [{ "event": "party_play", "fields": { "plays[index]": "time" } }] }
        """;

    /// <summary>
    /// Out of seven days four are for play, one is for claims and two are closed. The tests begin
    /// at noon on the third day, so play ends in 12 + 24 = 36 hours.
    /// </summary>
    private const string Weekly = """{ "kind": "Every", "from": "2026-03-02", "days": 7, "playDays": 4, "claimDays": 1 }""";

    /// <summary>
    /// The hours follow from that noon start. Two days later is the claim day, with 0 hours left,
    /// and three days later the run is closed, shown as -1. The yearly row is announced 36 hours
    /// before its one day of play, which ends after 60. A personal run counts the login day as its
    /// first: seven days less three and a half leave 84 hours.
    /// </summary>
    [Theory]
    [InlineData(Weekly, 0, 36, 0)]
    [InlineData(Weekly, 2, 0, 0)] // only claims are left
    [InlineData(Weekly, 3, -1, 0)]
    [InlineData("""{ "kind": "Yearly", "from": "2020-03-06", "announceDays": 2, "playDays": 1 }""", 0, 60, 36)]
    [InlineData("""{ "kind": "Personal", "playDays": 7 }""", 3, 84, 0)]
    [InlineData("""{ "kind": "Personal", "playDays": 7, "level": 9 }""", 0, -1, 0)]
    [InlineData("""{ "kind": "Away", "days": 5, "playDays": 2 }""", 4, -1, 0)]
    [InlineData("""{ "kind": "Away", "days": 5, "playDays": 2 }""", 5, 36, 0)]
    public async Task A_row_is_pushed_while_its_schedule_is_open(string schedule, int daysLater, int hoursLeft, int hoursToStart)
    {
        using var meeting = await Open(schedule);
        // This first login gives the Personal and Away schedules a day to count from. Without it
        // the player would be new after the restart.
        await Login(meeting, "Ann");
        await meeting.Restart(TimeSpan.FromDays(daysLater));

        var (_, push) = await Login(meeting, "Ann");
        // Division binds tighter than ??, so a missing push stays null through the / 3600 and
        // becomes -1. That keeps "no push" apart from a push with 0 hours left. Whole-number
        // division also drops any odd seconds.
        Assert.Equal(hoursLeft, push?.GetProperty("info").GetProperty("left").GetInt32() / 3600 ?? -1);
        Assert.Equal(hoursToStart, push?.GetProperty("server").GetProperty("offers")[1].GetProperty("wait").GetInt32() / 3600 ?? 0);
    }

    [Fact]
    public async Task At_midnight_everybody_is_told_the_new_day_however_many_there_are()
    {
        using var meeting = await Open(Weekly);
        var lines = new List<TestLine>();
        for (var i = 0; i < 12; i++) lines.Add((await Login(meeting, $"Pilot {i}")).Line);
        // Twelve hours from noon is exactly midnight, so 36 - 12 = 24 hours of play must be left
        // in the push that the open lines get without a new login.
        await meeting.Pass(TimeSpan.FromHours(12));
        foreach (var line in lines) Assert.Equal(24, (await line.Hear("party")).GetProperty("info").GetProperty("left").GetInt32() / 3600);
        // Also when there is nothing else to tell.
        await meeting.Server.Do(() => meeting.Server.TellEach(player => meeting.Server.Push(player, new SCPong { message = "to all" })));
        foreach (var line in lines) Assert.Equal("to all", $"{(await line.Hear(Events.PONG)).GetProperty("message")}");
    }

    [Theory]
    [InlineData("good", "[9,0,0]", false)]
    [InlineData("behind", "[1,2,3]", true)]
    [InlineData("another's", "[1,2,3]", false)]
    [InlineData("too large", "[1,2,3]", false)]
    [InlineData("old run", "[1,2,3]", false)]
    public async Task An_update_is_kept_filled_up_or_refused(string kind, string plays, bool isAnswered)
    {
        using var meeting = await Open(Weekly);
        var (ann, first) = await Login(meeting, "Ann");
        // This stores the record that the second update is measured against: sequence 5 with plays
        // [1,2,3]. If the second one is refused, these plays must come back.
        await Say(ann, "party_update", new { data = new { code = $"{ann.Player}", sequence = 5, plays = (int[])[1, 2, 3] } });
        await Say(ann, "party_update", new
        {
            eventId = first!.Value.GetProperty("eventId").GetInt32() - (kind == "old run" ? 1 : 0),
            data = new { code = kind == "another's" ? "1" : $"{ann.Player}", sequence = kind == "behind" ? -1 : 6, plays = (int[])[9], foreUpdate = true,
                note = new string('x', kind == "too large" ? 70_000 : 1) },
        });

        // Login has already taken what was heard, so anything here answers one of the two updates.
        // Only a sequence that is behind gets an answer; the other refusals are silent.
        Assert.Equal(isAnswered, ann.TakeHeard().Count > 0);
        var kept = (await Login(meeting, "Ann")).Push!.Value.GetProperty("info");
        // The game sent foreUpdate as true, yet false must come back even when the rest of the
        // update was kept.
        Assert.Equal((plays, false), (kept.GetProperty("plays").GetRawText(), kept.GetProperty("foreUpdate").GetBoolean()));
        Assert.NotEqual(0, kept.GetProperty("stages").GetArrayLength());
        // Bob's untouched zeros show that Ann's updates, also the one with a foreign code, reached
        // no other record.
        Assert.Equal("[0,0,0]", (await Login(meeting, "Bob")).Push!.Value.GetProperty("info").GetProperty("plays").GetRawText());
    }

    [Fact]
    public async Task A_patch_keeps_the_sequence_and_a_run_that_ended_unseen_pays_once()
    {
        using var meeting = await Open(Weekly);
        var (ann, _) = await Login(meeting, "Ann");
        await Say(ann, "party_update", new { data = new { code = $"{ann.Player}", sequence = 5, medals = 40 } });
        // Only index 1 lies within the three plays. 99 and -1 must leave the list as it is,
        // neither growing it nor failing.
        foreach (var index in (int[])[1, 99, -1]) await Say(ann, "party_play", new { index, time = 4, sequence = 6 });
        // It was said before the record that is here.
        await Say(ann, "party_play", new { index = 1, time = 9, sequence = 4 });
        var patched = (await Login(meeting, "Ann")).Push!.Value.GetProperty("info");
        // The update held no plays, so they were filled with zeros before the patch wrote 4 at
        // index 1. The sequence stays at 5 although the patch said 6.
        Assert.Equal(("[0,4,0]", 5), (patched.GetProperty("plays").GetRawText(), patched.GetProperty("sequence").GetInt32()));

        // Two days on, play is over and claims are open, so the run ends while Ann is away. The
        // second restart would show a double payment: 40 medals must become 41, not 42.
        await meeting.Restart(TimeSpan.FromDays(2));
        await meeting.Restart(TimeSpan.FromHours(1));
        var paid = (await Login(meeting, "Ann")).Push!.Value.GetProperty("info");
        Assert.Equal((41, true), (paid.GetProperty("medals").GetInt32(), paid.GetProperty("foreUpdate").GetBoolean()));

        // Said before the game has heard of it.
        (ann, _) = await Login(meeting, "Ann");
        // Sequence 7 is ahead of the stored 5, but these 40 medals must not overwrite the paid 41.
        // The query at the end of the test proves it.
        await Say(ann, "party_update", new { data = new { code = $"{ann.Player}", sequence = 7, medals = 40 } });
        // The next run has a record of its own.
        await meeting.Restart(TimeSpan.FromDays(5));
        (ann, _) = await Login(meeting, "Ann");
        // Sequence 5 is lower than the 7 said before and is still accepted, because the new run
        // starts a record of its own. The old record keeps 41 beside the new 9.
        await Say(ann, "party_update", new { data = new { code = $"{ann.Player}", sequence = 5, medals = 9 } });
        Assert.Equal([41, 9], await meeting.Get(server => server.Players.All(
            "SELECT record FROM event_record WHERE player = $0 AND name = 'party' ORDER BY run",
            row => JsonNode.Parse(row.GetString(0))!["medals"]!.GetValue<int>(), ann.Player)));
    }

    /// <summary>
    /// In the second case the new calendar alone would give 60 hours, as its run starts a day
    /// later, so 36 proves that the old run was kept. In the third nothing was in play before, and
    /// the 36 hours come from the new calendar.
    /// </summary>
    [Theory]
    [InlineData("2026-03-02", "2026-03-05", 36)]
    [InlineData("2026-03-02", "2026-03-03", 36)] // the new run would be in play as well
    [InlineData("2026-03-05", "2026-03-02", 36)] // none had begun
    public async Task What_has_begun_plays_out_when_the_calendar_changes(string from, string later, int hoursLeft)
    {
        using var meeting = await Open(Weekly.Replace("2026-03-02", from));
        var (ann, first) = await Login(meeting, "Ann");
        await Say(ann, "party_update", new { data = new { code = $"{ann.Player}", sequence = 5, medals = 40 } });
        await meeting.Restart(meanwhile: () => Schedule(meeting, Weekly.Replace("2026-03-02", later)));

        var push = (await Login(meeting, "Ann")).Push!.Value;
        Assert.Equal(hoursLeft, push.GetProperty("info").GetProperty("left").GetInt32() / 3600);
        // Without an earlier push there was no run to carry over, so there is no id or medal count
        // to compare.
        if (first == null) return;
        Assert.Equal((first.Value.GetProperty("eventId").GetInt32(), 40),
            (push.GetProperty("eventId").GetInt32(), push.GetProperty("info").GetProperty("medals").GetInt32()));

        // Later on the new calendar holds.
        await meeting.Restart(TimeSpan.FromDays(7));
        // The push may be missing here. A calendar moved by three days is between two runs a week
        // later, which gives null; moved by one day it is in its second run, which has another id.
        Assert.NotEqual(first.Value.GetProperty("eventId").GetInt32(), (await Login(meeting, "Ann")).Push?.GetProperty("eventId").GetInt32());
    }

    [Fact]
    public async Task The_pass_comes_with_its_level_swaps_twice_a_day_keeps_its_weeks_and_follows_the_language()
    {
        using var meeting = new Meeting();
        var ann = await meeting.Join("Ann");
        // The pass is pushed only after the player's level is known, so this update has to come
        // before the Hear below.
        await Say(ann, Events.UPDATE_PLAYER, new { sequence = 2, clientData = new { profile = new { currentLevel3Mode = (int[])[15, 0, 0] } } });
        var season = (await ann.Hear(Events.HOME_BATTLE_PASS)).GetProperty("server");
        var (daily, weekly) = (Keys(season, "dailyMission"), Keys(season, "weeklyMission"));
        Assert.Equal((50, 6, 16), (season.GetProperty("pass").GetArrayLength(), daily.Distinct().Count(), weekly.Distinct().Count()));
        Assert.Equal(12, season.GetProperty("weeklyMission").EnumerateArray().Count(mission => mission.GetProperty("remain").GetInt64() > 0));
        // Tuple members run from left to right, and the order matters. The unknown key is refused
        // with 1 and uses up nothing, two swaps succeed with 0, and the third is refused.
        Assert.Equal((1, 0, 0, 1), (await Swap("no_such_key"), await Swap(daily[0]), await Swap(daily[1]), await Swap(daily[2])));

        await meeting.Pass(TimeSpan.FromDays(1));
        season = (await ann.Hear(Events.HOME_BATTLE_PASS)).GetProperty("server");
        // Midnight renews the right to swap, but the weekly missions must keep both their keys and
        // their order.
        Assert.Equal(weekly, Keys(season, "weeklyMission"));
        Assert.Equal(0, await Swap(Keys(season, "dailyMission")[0]));

        await ann.Say(Events.CHANGE_LANGUAGE, """{ "language": "DE" }""");
        Assert.StartsWith("Saison ", (await ann.Hear(Events.HOME_BATTLE_PASS)).GetProperty("server").GetProperty("seasonName").GetString());
        Assert.Empty(meeting.Logged);

        async Task<int> Swap(string key) => (await ann.Ask(Events.HOME_BATTLE_PASS_CHANGE_MISSION, new { key })).GetProperty("status").GetInt32();

        static List<string> Keys(JsonElement season, string list) =>
            [.. season.GetProperty(list).EnumerateArray().Select(mission => mission.GetProperty("key").GetString()!)];
    }

    [Theory]
    [InlineData(false, "Energy 200, Gem 10")]
    [InlineData(true, "Gem 50, Energy 200, Gold 2000, AircraftGeneralCard 5")]
    public async Task What_a_pass_has_earned_and_nobody_claimed_comes_by_mail_when_its_season_ends(bool isPremium, string owed)
    {
        using var meeting = new Meeting();
        // A prize that waits is offered again at the next login.
        var seen = new HashSet<string?>();
        var ann = await meeting.Join("Ann");
        await Say(ann, Events.UPDATE_PLAYER, new { sequence = 2, clientData = new { profile = new { currentLevel3Mode = (int[])[15, 0, 0] } } });
        var pass = await ann.Hear(Events.HOME_BATTLE_PASS);
        // The game's part is taken from the server's own message and only some fields are changed,
        // so the others stay as the server wrote them. A JsonElement is read-only, hence the
        // detour through JsonNode.
        var client = JsonNode.Parse(pass.GetProperty("client").GetRawText())!;
        // The first tier's basic prize is marked as taken, so it must not turn up in the mail.
        // Nothing on the advance side is taken, which is why the premium case is owed more, such
        // as 50 Gem instead of 10.
        var itemData = Enumerable.Range(0, 50).Select(tier => new { basic = (bool[])[tier == 0, false], advance = (bool[])[false, false] });
        (client["tier"], client["sequence"], client["buyPremium"], client["itemData"]) = (2, 5, isPremium, JsonSerializer.SerializeToNode(itemData));

        // A mission of the season that was fulfilled and not claimed brings the third tier.
        var mission = pass.GetProperty("server").GetProperty("weeklyMission")[0].GetProperty("key").GetString();
        client["weeklyMissionData"] = JsonSerializer.SerializeToNode(new[] { new { key = mission, progress = 1_000_000, stage = 0 } });
        await Say(ann, Events.HOME_BATTLE_PASS_CLIENT_UPDATE, new { client });

        await meeting.Restart(TimeSpan.FromDays(90));
        Assert.Equal(owed, await Mails());
        // A second long absence must bring no new mail: the season that was paid is not paid
        // again.
        await meeting.Restart(TimeSpan.FromDays(28));
        Assert.Equal("", await Mails());
        Assert.Empty(meeting.Logged);

        // Joins again and lists the items of mails not met before. seen.Add returns false for a
        // known id, so the filter changes state and the query may be run only once; string.Join
        // does just that.
        async Task<string> Mails() =>
            string.Join(", ", (await (await meeting.Join("Ann")).Ask(Events.QUORVEL_MAIL, new { })).GetProperty("listMailbox").EnumerateArray()
                .Where(mail => seen.Add(mail.GetProperty("id").GetString())).SelectMany(mail => mail.GetProperty("items").EnumerateArray())
                .Select(item => $"{(ItemTypeEnum)item.GetProperty("k").GetInt32()} {item.GetProperty("v")}"));
    }

    /// <summary>
    /// The parameter is an object, so the serializer writes the members of the runtime type under
    /// their exact names. Callers must therefore spell them as the row or the protocol does.
    /// </summary>
    private static Task Say(TestLine line, string eventName, object message) => line.Say(eventName, JsonSerializer.Serialize(message));

    /// <summary>
    /// The meeting must exist before its folder is known, so the row is written in a restart that
    /// follows, while the server is down.
    /// </summary>
    private static async Task<Meeting> Open(string schedule)
    {
        var meeting = new Meeting(new BringsRules());
        await meeting.Restart(meanwhile: () => Schedule(meeting, schedule));
        return meeting;
    }

    /// <summary>
    /// Replace heeds case, so the "schedule" key survives and only the placeholder goes. A second
    /// call overwrites the file, which is how a test changes the calendar.
    /// </summary>
    private static void Schedule(Meeting meeting, string schedule) =>
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(meeting.Folder, "events")).FullName, "party.json"),
            Row.Replace("SCHEDULE", schedule));

    /// <summary>
    /// The padded name gives the same device id on every call, so a later login is the same player.
    /// The cast to a nullable makes LastOrDefault return null, not an empty JsonElement, when no
    /// party push was heard.
    /// </summary>
    private static async Task<(TestLine Line, JsonElement? Push)> Login(Meeting meeting, string name)
    {
        var (line, _) = await TestLine.Register(meeting.Server, $"the-device-of-{name,-8}");
        return (line, line.TakeHeard().Where(heard => heard.Event == "party").Select(heard => (JsonElement?)heard.Body).LastOrDefault());
    }

    /// <summary>
    /// The row names this class under "rules". It adds one medal to the record itself, so a run
    /// ended twice would show in the medal count.
    /// </summary>
    public sealed class PartyRules : RowRules
    {
        public override void OnEnded(EventRun run)
        {
            foreach (var winner in Server.Get<Scores>().Top(Server.Get<EventCalendar>().BoardOf(run, 7), 1))
                new EventEntry(Server, run, winner.Player).Change(record => record["medals"] = (int)record["medals"]! + 1);
        }
    }

    // Rules are looked for beside the features.
    private sealed class BringsRules : Feature;
}
