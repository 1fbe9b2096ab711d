/*
 * Sends single messages through the fake server in both directions and checks their effect on
 * settings, save number and developer console. Incoming ones are spoken with Say and leave their
 * mark in Prefs, CachePvp or the scene; outgoing ones are sent and then looked up in Heard.
 * NetManager.LogsMessages is static, so Dispose switches it off for the tests that follow.
 */
namespace Quorvel.Game.Tests;

public sealed class SmallMessageTests : GameTest
{
    private readonly FakeServer _server = FakeServer.Start();

    public override void Dispose()
    {
        NetManager.LogsMessages = false;
        base.Dispose();
    }

    [Theory]
    [InlineData(1, true, 1)]
    [InlineData(0, true, 0)]
    [InlineData(1, false, 0)]
    public async Task A_push_message_is_passed_on_if_that_is_switched_on_and_has_a_receiver(int isOn, bool hasToken, int arrivals)
    {
        var titles = new List<string>();
        Outside.Services.Push.MessageReceived += (_, message) => titles.Add(message.Notification!.title);
        RemoteConfigManager.Config.onOffPushNoti = isOn;
        // The push arrives if the switch is 1 and the message carries this device's token; an
        // empty token or a 0 stops it.
        _server.Say("received_push_noti",
            $$"""{"title":"Duel","body":"Come","FCMToken":"{{(hasToken ? await Outside.Services.Push.GetTokenAsync() : "")}}"}""");
        World.Step();
        Assert.Equal(Enumerable.Repeat("Duel", arrivals), titles);
    }

    [Fact]
    public void Only_reports_of_a_change_raise_the_saves_number_also_offline()
    {
        CachePvp.sequence = 8;
        CSMessage[] messages = [new CSUpdateResources(1, 5, "", ""), new CSChangeLanguage("en"), CSUpdateSelected.OfNow(), new CSABTestExclude(),
            new CSUpdateEngine()];
        // From 8 the first message takes 9 and the engine update 10. The three between them leave
        // the number alone.
        foreach (var message in messages) message.Send(false);
        Assert.Equal(["update_resources", "change_language", "update_selected", "ab_testing_value", "update_engine"],
            _server.Heard.Select(told => told.Event));
        Assert.Equal((9, "EN", 10),
            (_server.Heard[0].Body.GetProperty("sequence").GetInt32(), _server.Heard[1].Body.GetProperty("language").GetString(),
                _server.Heard[4].Body.GetProperty("sequence").GetInt32()));
        _server.Break();
        // Offline the number still rises to 11 while the server's count stays at 5, so the change
        // is not lost from the numbering.
        new CSUpdatePlane(1, 5, 1, 2, "", "").Send(false);
        Assert.Equal((11, 5), (CachePvp.sequence, _server.Heard.Count));
    }

    [Fact]
    public void A_levels_factor_is_kept_unless_it_is_nonsense()
    {
        _server.Say("level_modify", """{"level":37,"coeff":1.25}""");
        // The negative factor is dropped and the 1.25 stored before it stays.
        _server.Say("level_modify", """{"level":37,"coeff":-1}""");
        Assert.Equal(1.25f, Prefs.GetFloat("DoKhothaydoimoileveltusever37"));
    }

    [Fact]
    public void The_bets_of_duels_are_kept_for_a_start_without_the_server()
    {
        _server.Say("client_config", """{"listGoldBet":[100,300]}""");
        Assert.Equal("[100, 300]", Prefs.GetText("gold_bet_json_ruvoqb"));
        Assert.Equal([100, 300], CachePvp.listGoldBet);
    }

    [Theory]
    [InlineData("client_config", """{"isDebug":1}""")]
    [InlineData("validate_app_center_id", """{"player":{"debug":true}}""")]
    public void A_developers_game_shows_its_messages_without_tokens(string eventName, string json)
    {
        // An empty configuration opens no console, so it must be the flag in the next message that
        // does.
        _server.Say("client_config", "{}");
        Assert.Null(Scenes.Find<DeveloperConsole>());
        _server.Say(eventName, json);
        _server.Say("network problem", """{"token":"secret"}""");
        // A message sent while the server is closed must still be listed.
        _server.IsOpen = false;
        new CSRating { star = 5 }.Send(false);
        var console = Scenes.Find<DeveloperConsole>()!;
        Tap(console.Object.GetInChildren<Button>()!);
        World.Step();
        Assert.Contains("SCNetworkProblem {}", console.Rows.Text);
        Assert.Contains("CSRating {", console.Rows.Text);
        Assert.DoesNotContain("secret", console.Rows.Text);
    }
}
