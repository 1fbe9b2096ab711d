/*
 * Checks what the server promises its features by giving it small ones made for the purpose: Diary
 * writes down its timed work, Sweeper counts it, and Doorman notes logins and closed lines. A
 * Meeting runs the server with a clock that starts at noon on Wednesday, 2026-03-04, and is moved
 * by Pass and Restart. Work falls due at midnight, when its period ends, and is named by the day
 * the period began. The tests then read the diary, the log or the messages on a line to see what
 * was done, how often and in which order.
 */
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

/// <summary>What a feature can count on: timed work, word of who is there, tables, content.</summary>
public sealed class FeatureTests
{
    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    /// <summary>
    /// The day of 03-04 is written at its end and not a second earlier. Five days off lead to
    /// midnight of 03-10, and the work missed is made up in order of its end: season 03-04 covers
    /// three days and comes after day 03-06, and the week of Monday 03-02 comes after day 03-08.
    /// Going back three days and living them again adds nothing.
    /// </summary>
    [Fact]
    public async Task Timed_work_is_done_once_and_in_order_also_for_the_time_the_server_was_off()
    {
        var diary = new Diary();
        using var meeting = new Meeting(diary);
        await meeting.Pass(TimeSpan.FromHours(12) - TimeSpan.FromSeconds(1));
        Assert.Empty(await diary.Read(meeting));
        await meeting.Pass(TimeSpan.FromSeconds(1));
        Assert.Equal(["day 03-04"], await diary.Read(meeting));

        await meeting.Restart(off: 5 * Day);
        await meeting.Restart();
        await meeting.Restart(off: -3 * Day);
        await meeting.Pass(3 * Day);
        Assert.Equal(["day 03-04", "day 03-05", "day 03-06", "season 03-04", "day 03-07", "day 03-08", "week 03-02", "day 03-09", "season 03-07"],
            await diary.Read(meeting));
    }

    /// <summary>
    /// Sweeper's work takes no run, so 200 missed days are one sweep and not 200. The same holds
    /// for three days of failures: the first minute after them brings one sweep, the second none.
    /// </summary>
    [Fact]
    public async Task Work_that_asks_for_no_run_is_done_once_after_an_absence()
    {
        var sweeper = new Sweeper();
        using var meeting = new Meeting(sweeper);
        await meeting.Restart(off: 200 * Day);
        await meeting.Restart();
        Assert.Equal(1, sweeper.Sweeps);
        await meeting.Pass(Day);
        Assert.Equal(2, sweeper.Sweeps);

        sweeper.Fails = true;
        await meeting.Pass(3 * Day);
        sweeper.Fails = false;
        await meeting.Pass(TimeSpan.FromMinutes(1));
        await meeting.Pass(TimeSpan.FromMinutes(1));
        Assert.Equal(3, sweeper.Sweeps);
        meeting.Logged.Clear();
    }

    /// <summary>
    /// Until it is mended the day's work fails for 03-04, 03-05 and 03-06, while the season that
    /// ends on 03-07 is written all the same. Afterwards the three days are made up in their order,
    /// behind the season.
    /// </summary>
    [Fact]
    public async Task Work_that_fails_leaves_nothing_holds_up_nobody_and_is_made_good()
    {
        var diary = new Diary { FailsAt = "day" };
        using var meeting = new Meeting(diary);
        var ann = await meeting.Join("Ann");
        await meeting.Pass(2 * Day);
        await meeting.Pass(Day);
        Assert.Equal(["season 03-04"], await diary.Read(meeting));
        // What is wrong again on another day is told again.
        Assert.Equal(2, meeting.Logged.Count);
        meeting.Logged.Clear();
        // Diary tells the players before it fails. One toast, the season's, shows that messages of
        // failed work are not sent.
        Assert.Single(ann.TakeHeard(), message => message.Event == Events.TOAST_MESSAGE);

        diary.FailsAt = null;
        await meeting.Pass(TimeSpan.FromMinutes(1));
        Assert.Equal(["season 03-04", "day 03-04", "day 03-05", "day 03-06"], await diary.Read(meeting));
    }

    /// <summary>What ends only with its batch, such as a full disk, takes back more than the work itself.</summary>
    [Fact]
    public async Task Work_that_was_not_stored_is_done_again()
    {
        var diary = new Diary { OwesAt = "day" };
        // The reference is checked when the batch closes, so the insert itself succeeds and the
        // failure comes after the work has ended. The table has to be among the steps before the
        // server opens.
        diary.Steps.Add("CREATE TABLE debtor (id INTEGER REFERENCES player (id) DEFERRABLE INITIALLY DEFERRED)");
        using var meeting = new Meeting(diary);
        await meeting.Pass(Day);
        Assert.Single(meeting.Logged);
        meeting.Logged.Clear();
        diary.OwesAt = null;
        // No time passes here; a tick is enough to do what is still owed.
        await meeting.Server.Tick();
        Assert.Equal(["day 03-04"], await diary.Read(meeting));
    }

    /// <summary>
    /// Follows nested work by the letters it leaves. "a", "b" and "c" stay although work inside the
    /// same batch fails, and each "-" must vanish, even one whose own part had ended well within a
    /// part that failed. An error at the top reaches the caller, and "d" shows that the server goes
    /// on after it.
    /// </summary>
    [Fact]
    public async Task What_fails_takes_back_what_was_done_within_it_and_nothing_else()
    {
        using var meeting = new Meeting();
        await meeting.Join("Ann");
        var server = meeting.Server;
        await server.Do(() => server.Players.Run(
            "CREATE TABLE word (text TEXT); CREATE TABLE debtor (player INTEGER REFERENCES player (id) DEFERRABLE INITIALLY DEFERRED)"));
        await server.Do(() =>
        {
            Write("a");
            Within(() =>
            {
                Within(() => Write("-"));
                Fail();
            });
            Within(() =>
            {
                Within(Fail);
                Write("b");
            });
            Write("c");
        });
        await Assert.ThrowsAsync<FormatException>(() => server.Do(() =>
        {
            Within(() => Write("-"));
            Fail();
        }));
        // Only its end fails.
        await Assert.ThrowsAsync<InvalidOperationException>(() => server.Do(() => server.Players.Run("INSERT INTO debtor VALUES (7)")));
        await server.Do(() => Write("d"));
        Assert.Equal("abcd", await meeting.Get(_ => string.Concat(server.Players.All("SELECT text FROM word ORDER BY rowid", row => row.GetString(0)))));
        meeting.Logged.Clear();

        // As listeners and events do within a message.
        void Within(Action work) => server.TellEach(_ => work());

        void Write(string word) => server.Players.Run("INSERT INTO word VALUES ($0)", word);

        // Writes before it throws, so that anything not taken back shows up as "-" in the result.
        void Fail()
        {
            Write("-");
            throw new FormatException();
        }
    }

    /// <summary>
    /// A run holds its start and not its end. 2027-01-02 belongs to the year that began on
    /// 2026-12-20, and that day itself begins a new one. Seasons are counted from 03-04, yet the
    /// day before it falls in a whole run of three days, from 03-01.
    /// </summary>
    [Theory]
    [InlineData("monthly", "2028-02-29 23:59:59", "2028-02-01", "2028-03-01")]
    [InlineData("yearly", "2027-01-02", "2026-12-20", "2027-12-20")]
    [InlineData("yearly", "2026-12-20", "2026-12-20", "2027-12-20")]
    [InlineData("season", "2026-03-03 12:00", "2026-03-01", "2026-03-04")]
    public void Runs_have_their_edges_at_midnight(string kind, DateTime time, DateTime start, DateTime end)
    {
        var period = kind switch { "monthly" => Period.Monthly, "yearly" => Period.Yearly(12, 20), _ => Diary.Season };
        Assert.Equal((start, end), (period.StartOf(period.RunAt(time)), period.EndOf(period.RunAt(time))));
    }

    [Fact]
    public async Task Features_hear_who_comes_and_goes_and_reach_who_is_there()
    {
        var doorman = new Doorman();
        using var meeting = new Meeting(doorman);
        var ann = new TestLine(meeting.Server);
        await ann.Say(Events.GET_TOKEN, "{}");
        // The first four messages have a fixed order, and the toast from Doorman's OnLogin comes
        // after everything the server says itself.
        string[] heard = [.. ann.TakeHeard().Select(message => message.Event)];
        Assert.Equal(["sc_remote_config", "client_config", "version_config", "get_token"], heard[..4]);
        Assert.Equal("toast_message", heard[^1]);

        // The host has not noticed yet that his first line is broken.
        var bob = await meeting.Join("Bob");
        var bobsNext = await meeting.Join("Bob", before: bob);
        // Both lines belong to the same player, and a push reaches both.
        Assert.True(await meeting.Get(server => server.Push(bob.Player, new SCPong { message = "for Bob" })));
        Assert.Equal(("for Bob", "for Bob"),
            ($"{(await bob.Hear(Events.PONG)).GetProperty("message")}", $"{(await bobsNext.Hear(Events.PONG)).GetProperty("message")}"));
        Assert.Empty(ann.TakeHeard());

        await bob.Leave();
        await bobsNext.Leave();
        await new TestLine(meeting.Server).Leave();
        // As the first line closes, Bob is still there by his second. A line that never logged in
        // is not reported.
        Assert.Equal([(bob.Player, true), (bob.Player, false)], doorman.Left);
        Assert.False(await meeting.Get(server => server.Push(bob.Player, new SCPong())));


        // A line that breaks while its login waits.
        var cid = new TestLine(meeting.Server);
        // Login and leaving are both put in line while this work holds the server, so the line is
        // gone before its login is handled. The player is then known but must not be counted as
        // online.
        await meeting.Server.Do(() =>
        {
            _ = cid.Say(Events.GET_TOKEN, "{}");
            _ = cid.Leave();
        });
        await meeting.Server.Tick();
        Assert.True(await meeting.Get(server => cid.Player != 0 && !server.Online.Has(cid.Player)));

        // What is meant for the player who was on the line before reaches nobody.
        var before = ann.Player;
        await ann.Say(Events.GET_TOKEN, """{ "deviceId": "another-device", "uniqueId": "another-device" }""");
        Assert.Equal((false, true), await meeting.Get(server => (server.Online.Has(before), server.Online.Has(ann.Player))));
    }

    /// <summary>
    /// The second step is added while the server is off and runs once on the row that exists. A
    /// repeated first step would fail on the existing table, and a repeated second one would write
    /// ", seen" twice.
    /// </summary>
    [Fact]
    public async Task Tables_take_only_the_steps_that_are_new()
    {
        var diary = new Diary();
        using var meeting = new Meeting(diary);
        await meeting.Pass(Day);
        await meeting.Restart(meanwhile: () => diary.Steps.Add("UPDATE diary SET line = line || ', seen'"));
        await meeting.Restart();
        Assert.Equal(["day 03-04, seen"], await diary.Read(meeting));
    }

    [Fact]
    public async Task A_store_of_the_first_version_keeps_its_player()
    {
        using var meeting = new Meeting();
        // The saved store is laid over the new one while the server is off, so the next start has
        // to bring it up to date.
        await meeting.Restart(
            meanwhile: () => File.Copy(Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Saves"), "server.db", SearchOption.AllDirectories)[0],
                meeting.StorePath, overwrite: true));
        // If the account is not found, both values are null and the next check fails.
        var (account,
            state) = await meeting.Get(server => Account.Find(server.Players, 100001) is { } found ? (found, found.ReadState(server.Players)) : default);
        Assert.True(account.Sequence > 0);
        Assert.Contains("listLevelPlane", state);
        // Who came after it was copied may have the next ones.
        Assert.True((await meeting.Join("Ann")).Player > 100001);
    }

    /// <summary>
    /// A good file changes the value it names and leaves the others as built in. A value of the
    /// wrong kind or a broken file leaves 10 in place and logs one fault, and the game can still
    /// log in.
    /// </summary>
    [Theory]
    [InlineData("""{"remoteConfigData":{"maxAdsSkip":4}}""", 4, 0)]
    [InlineData("""{"remoteConfigData":{"maxAdsSkip":"many"}}""", 10, 1)]
    [InlineData("{", 10, 1)]
    public async Task A_hosts_file_changes_what_it_names(string file, int maxAdsSkip, int faults)
    {
        using var meeting = new Meeting();
        await meeting.Restart(meanwhile: () => File.WriteAllText(Path.Combine(meeting.Folder, "sc_remote_config.json"), file));
        Assert.Equal(faults, meeting.Logged.Count);
        using var game = new Installation();
        game.Start(new BreakingLink(meeting.Server));
        Assert.Equal((maxAdsSkip, true), (RemoteConfigManager.Config.maxAdsSkip, RemoteConfigManager.Config.turn_on_popup_social_rewards));
    }

    /// <summary>
    /// The files are written as b, a, broken, but come back by name. The broken one is left out,
    /// and the one line logged names it.
    /// </summary>
    [Fact]
    public void A_folder_of_rows_is_read_without_the_broken_one()
    {
        using var meeting = new Meeting();
        var folder = Directory.CreateDirectory(Path.Combine(meeting.Folder, "prizes")).FullName;
        foreach (var (name, text) in ((string, string)[])[("b", "[2]"), ("a", "[1]"), ("broken", "[")])
            File.WriteAllText(Path.Combine(folder, name + ".json"), text);
        Assert.Equal([("a", 1), ("b", 2)], meeting.Server.Content.ReadAll<int[]>("prizes").Select(file => (file.Name, file.Row[0])));
        Assert.Contains("broken.json", Assert.Single(meeting.Logged));
    }

    [Fact]
    public async Task The_game_with_its_own_server_sees_midnight_and_its_mail()
    {
        using var meeting = new Meeting();
        // Leads to 23:59:50, so that the game starts ten seconds before midnight.
        await meeting.Pass(TimeSpan.FromHours(12) - TimeSpan.FromSeconds(10));
        using var game = new Installation();
        game.Start(new DirectLink(() => meeting.Server));
        Assert.True(RemoteConfigManager.Config.turn_on_popup_social_rewards);
        var days = 0;
        Messages.Add(SecondTicker.NewDay, _ => days++);
        SecondTicker.Start();
        // Not awaited, because the game has to run in WaitUntil meanwhile. Two hours on from
        // 23:59:50 is 01:59:50 of the next day, and midnight is told once.
        _ = meeting.Pass(TimeSpan.FromHours(2));
        Installation.WaitUntil(() => days == 1);
        Assert.Equal(new DateTime(2026, 3, 5, 1, 59, 50), CachePvp.dateTime);

        _ = meeting.Server.Do(() => meeting.Server.Get<MailBox>().Send(100001, new QuorvelMail()));
        Installation.WaitUntil(() => CachePvp.NewMailNumber == 1);
    }

    /// <summary>
    /// Writes one line for each piece of timed work it does, and can be told to fail in either of
    /// two ways.
    /// </summary>
    private sealed class Diary : Feature
    {
        /// <summary>
        /// Runs of three days counted from 2026-03-04: the first ends at midnight of 03-07, the
        /// next at midnight of 03-10.
        /// </summary>
        public static readonly Period Season = Period.Every(3, new DateOnly(2026, 3, 4));

        public List<string> Steps { get; } = ["CREATE TABLE diary (line TEXT)"];

        /// <summary>
        /// The name of the work that throws after it has written and pushed, so that there is
        /// something to take back.
        /// </summary>
        public string? FailsAt { get; set; }

        /// <summary>Writes there what the store refuses as it closes the batch.</summary>
        public string? OwesAt { get; set; }

        /// <summary>
        /// Made anew from Steps at each call, so a step added between two starts is seen at the
        /// second.
        /// </summary>
        public override Tables Tables => new("diary", [.. Steps]);

        public override IEnumerable<Chore> Chores() => [Note("day", Period.Daily), Note("week", Period.Weekly), Note("season", Season)];

        public Task<List<string>> Read(Meeting meeting) => meeting.Get(_ => Store.All("SELECT line FROM diary ORDER BY rowid", row => row.GetString(0)));

        /// <summary>
        /// The order matters: line and toast come first, then the failure. For OwesAt a table
        /// debtor must exist, and there must be no player 7.
        /// </summary>
        private Chore Note(string name, Period period) => new(name, period, run =>
        {
            Store.Run("INSERT INTO diary VALUES ($0)", $"{name} {period.StartOf(run):MM-dd}");
            foreach (var player in Server.Online.Players) Server.Push(player, new SCToastMessage());
            if (name == FailsAt) throw new InvalidOperationException();
            if (name == OwesAt) Store.Run("INSERT INTO debtor VALUES (7)");
        });
    }

    /// <summary>
    /// Its work takes no run, so it cannot tell which day it is done for.
    /// </summary>
    private sealed class Sweeper : Feature
    {
        public int Sweeps { get; private set; }

        public bool Fails { get; set; }

        public override IEnumerable<Chore> Chores() => [new("sweeping", Period.Daily, () =>
        {
            // Throws before it counts, so Sweeps holds the sweeps that ended well.
            if (Fails) throw new InvalidOperationException();
            Sweeps++;
        })];
    }

    private sealed class Doorman : Feature
    {
        public List<(long Player, bool IsStillThere)> Left { get; } = [];

        public override void OnLogin(Session session) => Server.Tell(session, new SCToastMessage());

        /// <summary>
        /// Asks at the moment of closing whether the player is still online, which is so if another
        /// line of his is open.
        /// </summary>
        public override void OnClosed(Session session, long player) => Left.Add((player, Server.Online.Has(player)));
    }
}
