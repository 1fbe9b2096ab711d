/*
 * Runs the statistics side of the game against services on the same machine: what the log records
 * refuse, which records reach the web service, how a running A/B test changes settings, and how
 * lines are kept on disk. A test usually starts the services, moves the clock through Now or
 * World.Run, restarts, and then reads what arrived with Records. State left by one start is what
 * the next is checked against, so the order of Restart and StartServices matters. DeadLine takes
 * the place of the web when a test needs every request to fail.
 */
using System.Text;

namespace Quorvel.Game.Tests;

public sealed class StatisticsTests : ServicesTest
{
    /// <summary>
    /// Each entry is a factory, so the exception arises inside Assert.Throws and not while the
    /// table is built. Where a record is refused only as a repeat, the array makes the first one
    /// successfully and the second constructor throws, before the index is applied.
    /// </summary>
    public static TheoryData<Func<DwhMessage>, string> Refused => new()
    {
        { () => new DwhActionLog("ab", "cd", 172_801, 0), "Action time too large" },
        { () => new DwhActionLog("a", "cd", 1, 0), "Action Log from length must be between 2 and 50" },
        { () => new DwhSessionLog(1, 4, "mode"), "Session time must be greater than 5" },
        { () => new DwhResourceLog(1, FlowType.Sink, "ab", "cd", "ef", 0), "Amount must not be negative" },
        { () => new DwhFunnelLog("tutorial", "step", 2, 1), "Funnel not created in order in this device instance" },
        { () => new[] { new DwhFunnelLog("tutorial", "step", 0, 1), new DwhFunnelLog("tutorial", "step", 0, 1) }[1], "This device already joined the funnel" },
        { () => new[] { new DwhLevelLog(7, 1, 1, "Hard", LevelStatus.Pass), new DwhLevelLog(7, 1, 1, "Hard", LevelStatus.Fail) }[1],
            "Already passed the level before" },
    };

    [Theory]
    [MemberData(nameof(Refused))]
    public void Records_are_checked(Func<DwhMessage> make, string why) =>
        Assert.Equal("Quorvel Log detect error : " + why, Assert.Throws<DwhMessageException>(make).Message);

    /// <summary>
    /// Services start three times over two days, yet only days 0 and 1 are recorded, because the
    /// second start falls on the first day. The 40 seconds before the pause make the session; the
    /// hour after it adds nothing.
    /// </summary>
    [Fact]
    public void Days_steps_and_play_time_are_each_recorded_once()
    {
        CachePvp.deviceId = "opens-the-account";
        // Called twice before the services run and once after a restart; the funnel must still
        // hold a single t1_Start.
        FunnelSteps.LoggedIn();
        FunnelSteps.LoggedIn();
        StartServices(13);
        Assert.DoesNotContain("already joined", string.Concat(Logged));
        QuorvelData.Instance.Save("name", "Zoë");
        Now = Now.AddSeconds(40);
        World.TellPaused(true);
        Now = Now.AddHours(1);

        Restart();
        FunnelSteps.LoggedIn();
        StartServices();
        Restart(crashes: true);
        Now = Now.AddDays(1);
        StartServices();

        Assert.Equal([0, 1], Records("/retention-log").Select(record => (int)record["day"]!));
        Assert.Equal(["t1_Start 0 2026-03-04", "t1_Tutorial 0 2026-03-04"],
            Records("/funnel-log").Select(record => $"{record["funnelName"]} {record["priority"]} {record["installDay"]}"));
        Assert.Equal([40], Records("/session-log").Select(record => (int)record["sessionTime"]!));
        Assert.Equal("Zoë", QuorvelData.Instance.GetOrDefault("name", ""));
        Assert.DoesNotContain("opens-the-account", string.Concat(Outside.Services.LocalWeb.Records));
    }

    /// <summary>
    /// The loop's number travels as aTime and so identifies each record. With 150 made, 50 to 150
    /// come back, which are the newest 101.
    /// </summary>
    [Fact]
    public void Of_records_without_a_line_the_newest_are_sent_after_a_restart()
    {
        StartServices();
        var line = new DeadLine();
        Outside.Services.Web = line;
        for (var i = 1; i <= 150; i++) DWHLog.Log.ActionLog("home", "level", i, 0);
        World.Run(6);
        Assert.Equal(3, line.Tries);
        World.Run(300);
        Assert.Equal(101, line.Tries);

        Restart();
        StartServices();
        Assert.Equal(Enumerable.Range(50, 101), Records("/action-log").Select(record => (int)record["aTime"]!).Order());
    }

    [Fact]
    public void Equal_flows_are_one_record_and_no_token_is_kept()
    {
        // The two flows differ only in amount, so they are added up, 3 + 4 = 7, and sent as one
        // record once the run has given them time.
        StartServices();
        DwhSimplifyLog.Instance.ResourceLog(FlowType.Source, "chest", "gold", "Gold", 3);
        DwhSimplifyLog.Instance.ResourceLog(FlowType.Source, "chest", "gold", "Gold", 4);
        DwhSimplifyLog.Instance.InAppLog("gems", "USD", "1", "t", "secret-receipt", "shop");
        World.Run(20);
        Assert.Equal(7, (int)Assert.Single(Records("/resource-log"))["amount"]!);
        Assert.DoesNotContain("secret-receipt", string.Concat(Logged) + Assert.Single(Records("/iap-log")));
    }

    [Fact]
    public void A_running_test_sets_its_values_and_marks_the_records_also_without_a_line()
    {
        // With a single group, config1 is certain to be 5. The text "7" is read as a number, while
        // "x" cannot be and leaves configFloat at 1.0.
        File.WriteAllText(Path.Combine(Folder, "ab_test.json"),
            """{"test":"t1","groups":[{"config1":5}],"values":{"dayCalculationChange":"7","configFloat":"x"}}""");
        StartServices();
        var record = Assert.Single(Records("/retention-log"));
        Assert.Equal(("t1", "config1:5"), ((string?)record["abTestingVariable"], (string?)record["abTestingValue"]));

        Restart();
        Outside.Services.Web = new DeadLine();
        StartServices();
        var config = QuorvelConfig.Instance<RealConfig>()!;
        Assert.Equal((5, 7, 1.0, true), (config.config1, config.dayCalculationChange, config.configFloat, QuorvelMain.InitComplete));
    }

    [Fact]
    public void An_installation_stays_in_its_group()
    {
        // Only one of three groups holds the value 2, so 20 equal answers would hardly come from a
        // fresh draw each time.
        File.WriteAllText(Path.Combine(Folder, "ab_test.json"), """{"test":"t1","groups":[{"a":1},{"a":2},{"a":3}]}""");
        var asked = new WebQuestion("POST", SendConfig.Path, """{"runningABTesting":"t1","abTestingConfigs":[{"name":"a","value":2}]}"""u8.ToArray(),
            "quorvel.game");
        for (var i = 0; i < 20; i++) Assert.Contains("\"value\":2", Encoding.UTF8.GetString(Outside.Services.LocalWeb.Answer(asked).Body));
    }

    /// <summary>
    /// A record's data must be a string holding JSON: an object in its place gives 400, as does a
    /// broken body. The encoded path that climbs out of the folder gives 404.
    /// </summary>
    [Theory]
    [InlineData("POST", "/level-log", """{"data":"{}","URL":"elsewhere"}""", 200)]
    [InlineData("POST", "/exception-log", """{"message":"oh"}""", 200)]
    [InlineData("POST", "/level-log", """{"data":{}}""", 400)]
    [InlineData("POST", "/level-log", "[", 400)]
    [InlineData("POST", SendConfig.Path, "{}", 403)]
    [InlineData("GET", "/quorvel-promotion-config/test.cnf", "", 200)]
    [InlineData("GET", "/quorvel-promotion-config/..%2Ftexts%2Fen.csv", "", 404)]
    public void The_web_services_take_only_what_is_meant_for_them(string method, string path, string body, int status) =>
        Assert.Equal(status, (int)Outside.Services.LocalWeb.Answer(new WebQuestion(method, path, Encoding.UTF8.GetBytes(body))).Status);

    [Fact]
    public void A_file_of_lines_keeps_the_newest_within_its_size()
    {
        // All 600 lines would take over 4,600 characters, so both limits, 20 lines and 1000 bytes,
        // come into play.
        var path = Path.Combine(Folder, "lines");
        var file = new LineFile(path, 20, 1000);
        for (var i = 0; i < 600; i++) file.Add($"line {i}");
        Assert.Equal((20, "line 599"), (file.Read().Count, file.Read()[^1]));
        Assert.InRange(new FileInfo(path).Length, 1, 1000);
    }

    [Fact]
    public void The_third_day_is_told_also_when_it_falls_on_the_same_day_of_a_month()
    {
        // The four starts lie a month apart on the same day of the month, so comparing that number
        // alone would take them for one day.
        for (var start = 0; start < 4; start++, Now = Now.AddMonths(1))
        {
            Restart();
            StartServices(0.1);
        }
        Assert.Single(Outside.Services.Journal.Lines, line => line.Contains("\"Day3\"", StringComparison.Ordinal));
    }

    [Fact]
    public void A_word_added_to_a_reason_holds_for_a_moment()
    {
        // Either spelling gets the added word and keeps its own capitals; a reason that was not
        // named passes unchanged.
        CustomWhy_SourceSink.AddCustom(Why_SourceSink.Offerwall, "abc");
        Assert.Equal(["offerwall_abc", "Offerwall_abc", "other"], ((string[])["offerwall", "Offerwall", "other"]).Select(CustomWhy_SourceSink.GetCustom));
        World.Run(0.2);
        Assert.Equal("Offerwall", CustomWhy_SourceSink.GetCustom("Offerwall"));
    }

    [Fact]
    public void A_push_message_shows_the_service_the_key_of_the_settings()
    {
        var line = new DeadLine();
        (Outside.Services.Web, var before) = (line, Environment.GetEnvironmentVariable("QUORVEL_PUSH_KEY"));
        Environment.SetEnvironmentVariable("QUORVEL_PUSH_KEY", "abc:1");
        // Environment variables belong to the whole process, so the old value is put back even if
        // the call throws.
        try { QuorvelSkypeLogger.SendNotiFirebase("title", "body", "somebody"); }
        finally { Environment.SetEnvironmentVariable("QUORVEL_PUSH_KEY", before); }
        Assert.Equal("key=abc:1", line.Authorization);
    }

    /// <summary>
    /// Fails each request with the exception HttpClient also uses for a timeout, after noting what
    /// the test wants to see.
    /// </summary>
    private sealed class DeadLine : HttpMessageHandler
    {
        public int Tries { get; private set; }

        public string? Authorization { get; private set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            Tries++;
            // NonValidated gives the header as it was added, without parsing it.
            Authorization = request.Headers.NonValidated.TryGetValues("Authorization", out var values) ? values.ToString() : null;
            throw new TaskCanceledException();
        }
    }
}
