/*
 * Checks the reports that LogServerManager and the caches send, and how TimeServer treats callers
 * while the server's time is outstanding. The tests act on the game, then read what the fake
 * server heard, mostly through Logs, which turns resource reports into short lines. The time tests
 * start the home screen, let the world run for some seconds and look at the loading popup, the
 * toast and the callbacks. TimeServer and WallClock are static, so Dispose puts them back.
 */
using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests;

/// <summary>What the game tells the server of its own accord, and how it waits for the time.</summary>
public sealed class ReportTests : HomeTest
{
    private readonly FakeServer _server = FakeServer.Start();

    public ReportTests() => CachePvp.isConnectServer = true;

    /// <summary>
    /// Joins nine fields of a report in a fixed order. The detail stands last, so an empty one
    /// leaves a space at the end of the line.
    /// </summary>
    private string[] Logs => [.. _server.Heard.Where(message => message.Event == "resource_log").Select(message =>
        string.Join(' ',
            ((string[])["flowType", "itemType", "itemId", "currency", "amount", "valueBefore", "valueAfter", "isImportant",
                "detail"]).Select(name => message.Body.GetProperty(name))))];

    public override void Dispose()
    {
        // Time and shift would otherwise carry over into the next test.
        TimeServer.Excute(0);
        (TimeServer.totalSeconds, WallClock.Shift) = (0, TimeSpan.Zero);
        base.Dispose();
    }

    [Fact]
    public void Gains_and_losses_go_out_in_the_servers_form()
    {
        // The campaign's first clear appends this level and road to its detail, which makes
        // "x_12_Hard", while the shop's detail stays "Pack".
        Flight.Choose(Flight.Current with { Level = 12, Road = "Hard" });
        LogServerManager.LogResource(FlowType_SourceSink.Source, Why_SourceSink.IAPGemShop, Where_SourceSink.Shop, Currency_SourceSink.Gem, 50, "Pack", 100,
            150);
        LogServerManager.LogResource(FlowType_SourceSink.Source, Why_SourceSink.Campaign_FirstClear, Where_SourceSink.Home, Currency_SourceSink.Gold, 5, "x",
            0, 5);
        // This call with the reason Test and the next one with the place Test add no line. The
        // engine reports further down go out although one of them also names the place Test.
        LogServerManager.LogResource(FlowType_SourceSink.Sink, Why_SourceSink.Test, Where_SourceSink.Shop, Currency_SourceSink.Gem, 1, "", 1, 0);
        LogServerManager.LogResource(FlowType_SourceSink.Sink, "Own", Where_SourceSink.Test, Currency_SourceSink.Gem, 1, "", 1, 0);
        OrrinCacheGame.AddEngineToInventory((EngineTypeEnum)1, "1", 9, EngineRarity.Legendary, EngineAction.CLAIM);
        var engine = OrrinCacheGame.ListEngine.Single();
        LogServerManager.LogResourceEngineNew("Fuse", engine, Where_SourceSink.Test);
        LogServerManager.LogResourceEngineOld("Fuse", engine, Where_SourceSink.Engine);
        Assert.Equal(
        [
            "source iapgemshop shop gem 50 100 150 True Pack", "source campaign_firstclear home gold 5 0 5 True x_12_Hard",
            $"source fuse test engine5rare 1 0 1 True new engine: {engine}", $"sink fuse engine engine5rare 1 1 0 True old engine: {engine}",
        ], Logs);
    }

    [Fact]
    public void Gains_that_are_added_up_are_told_once_for_each_kind_and_reason()
    {
        LogServerManager.AddUp(() =>
        {
            // Three gains of 10 that start at 0, 10 and 20 become one line: amount 30, before 0,
            // after 30. The later gain for Clan has another reason and gets a line of its own,
            // from 30 to 40.
            for (var gold = 0; gold < 30; gold += 10) Gain(Why_SourceSink.Mail, Currency_SourceSink.Gold, gold);
            Gain(Why_SourceSink.Mail, Currency_SourceSink.Gem, 5);
            Gain(Why_SourceSink.Clan, Currency_SourceSink.Gold, 30);
            // Nothing goes out until the action passed to AddUp has returned.
            Assert.Empty(Logs);
        });
        Assert.Equal(["source mail mail gold 30 0 30 True ", "source mail mail gem 10 5 15 True ", "source clan mail gold 10 30 40 True "], Logs);

        static void Gain(Why_SourceSink why, Currency_SourceSink currency, int before) =>
            LogServerManager.LogResource(FlowType_SourceSink.Source, why, Where_SourceSink.Mail, currency, 10, "", before, before + 10);
    }

    [Fact]
    public void Tickets_and_keys_are_reported_whatever_the_reason()
    {
        // The report runs from 1 to 3, as a new save already holds one ticket. The reason Test
        // does not suppress it here.
        OrrinCacheGame.AddSpinTickets(2, Why_SourceSink.Test, Where_SourceSink.Test, sendUpdate: false);
        WexoCacheGame.AddKeyOpenLuckyBox(KeyOpenLuckyBox.goldenChest, 3, Why_SourceSink.Test, Where_SourceSink.Home, Currency_SourceSink.KeyMystic, "x");
        Assert.Equal(["source test test luckywheel 2 1 3 True ChangeLuckyWheel", "source test home keymystic 3 0 3 True x"], Logs);
    }

    [Fact]
    public void A_login_reports_the_pilots_and_what_is_held_and_keeps_an_unsaved_pilot()
    {
        CachePvp.Code = "4711";
        OrrinCacheGame.AddEngineToInventory((EngineTypeEnum)1, "1", 10, EngineRarity.Epic, EngineAction.CLAIM);
        var unsaved = QuibCacheGame.AddPilotNewById(6)!;
        QuibCacheGame.AddPilotToList(unsaved);
        // Drops what the setup has sent, so that Single below counts the login's messages alone.
        _server.TakeHeard();
        _server.Say("validate_token", """{"player":{"code":"4711"},"timeServer":1772625600000}""");
        Assert.Equal("force_update", _server.Heard.Single(message => message.Event == "pilot_update").Body.GetProperty("action").GetString());
        // An engine that is merely held is reported with the amount 0 and the same value before
        // and after.
        Assert.Equal(["source startgame engine engine10star 0 1 1 True Validate Token"], Logs);
        // Same asks for the very object, so a login that read the pilots anew from the save would
        // fail here.
        Assert.Same(unsaved, QuibCacheGame.GetOnePilotFromList(unsaved.index));
    }

    [Theory]
    [InlineData(0.5, false, true)]
    [InlineData(3, true, true)]
    [InlineData(7.5, true, false)]
    public void A_slow_time_shows_the_wheel_and_none_at_all_ends_the_wait(double seconds, bool showsWheel, bool answers)
    {
        // At 0.5 seconds no wheel shows yet; at 3 and 7.5 it does. Without an answer the wait is
        // over by 9 seconds: the callback still runs once, with another value, and the toast shows
        // the error. The server sends milliseconds and the callback gets seconds.
        StartAtHome(4);
        var told = new List<long>();
        TimeServer.Get(told.Add);
        World.Run(seconds);
        Assert.Equal((showsWheel, 0), (PopupStack.IsTopType(typeof(PopupLoading)), told.Count));
        if (answers) _server.Say("get_system_time", """{"timeServer":1772625600000}""");
        World.Run(1.5);
        Assert.Equal((answers, false, answers ? "" : "Error 0x00A"), (told.Single() == 1772625600, PopupStack.IsTopType(typeof(PopupLoading)), Toast));
    }

    [Fact]
    public void What_a_screen_says_when_the_time_never_comes_is_not_hidden_by_the_failure()
    {
        StartAtHome(4);
        // The callback runs on failure too, and its own message must be the one left on screen
        // rather than the error.
        TimeServer.Get(_ => Notifier.Tell("Come back tomorrow", clickSuccess: false));
        World.Run(8.5);
        Assert.Equal("Come back tomorrow", Toast);
    }

    [Fact]
    public void Who_asked_for_the_time_on_a_line_that_broke_hears_it_on_the_next()
    {
        StartAtHome(4);
        var answers = 0;
        TimeServer.Get(() => answers++);
        Assert.True(TimeServer.OnWaiting);
        // The time that comes with the new session releases the waiting caller, without an answer
        // to get_system_time itself.
        _server.Say("session_information", """{"state":0,"timeServer":1772625600000}""");
        World.Run(0.1);
        Assert.Equal((1, false), (answers, TimeServer.OnWaiting));
    }

    [Theory]
    [InlineData("2031-02-06 10:30", 2031)]
    [InlineData("soon", 0)]
    public void The_date_can_be_moved(string setting, int year)
    {
        TimeServer.totalSeconds = 0;
        // A text that is no date leaves the shift at zero; the year 0 in the test data marks that
        // case.
        GameDate.MoveTo(setting);
        if (year == 0) Assert.Equal(TimeSpan.Zero, WallClock.Shift);
        else Assert.Equal((year, 2, 6, 10), (CachePvp.dateTime.Year, CachePvp.dateTime.Month, CachePvp.dateTime.Day, CachePvp.dateTime.Hour));
    }
}
