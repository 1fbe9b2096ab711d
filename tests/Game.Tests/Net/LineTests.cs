/*
 * Plays the server's part through FakeServer and checks what the game answers, sends unasked and
 * keeps in its save. Each test starts outside a level as player 4711 with the token first; an
 * answer to VALIDATE_TOKEN lets the player in, and its sequence number and clientData decide whose
 * copy of the save counts. Say delivers a message and steps the world once, so replies made at
 * once or in that step are already in Heard. TakeHeard empties that list, which is how tests part
 * login traffic from what they look at.
 */
namespace Quorvel.Game.Tests;

public sealed class LineTests : GameTest
{
    /// <summary>
    /// Lets in the same player with a new token. It has no clientData, so there is no copy in it to
    /// take over.
    /// </summary>
    private const string LetIn = """{"status":0,"token":"next","player":{"code":"4711"},"sequence":0}""";

    private readonly FakeServer _server = FakeServer.Start();

    public LineTests()
    {
        // The field above has started the line before code and token are set here; the token is
        // read only when the server speaks. The flag is cleared because a fight holds the state
        // back.
        GameContext.isInGameCampaign = false;
        (CachePvp.Code, CachePvp.Token) = ("4711", "first");
    }

    [Fact]
    public void A_known_player_shows_the_token_and_gets_the_next_one()
    {
        _server.Say(Net.Events.SESSION_INFORMATION, """{"state":1}""");
        Assert.Equal("first", _server.Heard.Single().Body.GetProperty("token").GetString());
        // Showing the token is not enough: the player counts as online only once the server has
        // accepted it.
        Assert.False(NetManager.Instance.IsOnline);
        _server.Say(Net.Events.VALIDATE_TOKEN, LetIn);
        Assert.Equal(("next", true), (CachePvp.Token, NetManager.Instance.IsOnline));
        _server.Break();
        Assert.False(NetManager.Instance.IsOnline);
    }

    [Fact]
    public void An_event_s_record_that_found_no_line_waits_until_the_server_asks_since_an_older_host_would_end_the_line()
    {
        _server.IsOpen = false;
        // Sent while the line is closed, so the record is kept among the open requests.
        new Game.Meta.CSUpdateHBPClient { client = new() }.Send(false);
        _server.IsOpen = true;
        _server.Say(Net.Events.VALIDATE_TOKEN, LetIn);
        Assert.DoesNotContain(Net.Events.LATE_EVENT_RECORD, _server.TakeHeard());
        // An answer without a name is the server's question for late records. The one that names
        // the event, further down, confirms it and clears the open request.
        _server.Say(Net.Events.LATE_EVENT_RECORD, """{"status":0}""");
        Assert.Equal([Net.Events.LATE_EVENT_RECORD], _server.TakeHeard());
        _server.Say(Net.Events.LATE_EVENT_RECORD, """{"status":0,"name":"home_battle_pass_client_update"}""");
        Assert.Equal(0, OpenRequests.Count);
    }

    [Fact]
    public void Equal_copies_send_the_state_up_with_its_number_unchanged()
    {
        CachePvp.sequence = 8;
        _server.Say(Net.Events.VALIDATE_TOKEN, """{"status":0,"player":{"code":"4711"},"sequence":8}""");
        // Single also proves that the state went up just once. The next report takes 9 and the one
        // after it 10.
        Assert.Equal(8, _server.Heard.Single(message => message.Event == Net.Events.UPDATE_PLAYER).Body.GetProperty("sequence").GetInt32());
        // The pilots' report has taken the next one.
        PvpUtil.SendUpdatePlayer("EndGame", "");
        Assert.Equal(10, _server.Heard[^1].Body.GetProperty("sequence").GetInt32());
    }

    [Theory]
    [InlineData(2)] // the token was replaced
    [InlineData(3)] // another device took over
    public void A_refused_token_asks_for_an_account(int status)
    {
        _server.Say(Net.Events.VALIDATE_TOKEN, $$"""{"status":{{status}}}""");
        Assert.Equal([Net.Events.GET_TOKEN], _server.TakeHeard());
        // Both refusals ask for a new account, but only status 3 makes the game forget its code.
        Assert.Equal(status == 3, CachePvp.Code.Length == 0);
    }

    [Fact]
    public void A_newer_copy_replaces_everything_but_half_a_copy_clears_nothing()
    {
        CachePvp.sequence = 3;
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 12);
        // A higher number but no clientData: sequence and gems are taken over, while level 12
        // stays, since the answer says nothing of it.
        _server.Say(Net.Events.VALIDATE_TOKEN, """{"status":0,"player":{"code":"4711","diamond":9},"sequence":7}""");
        Assert.Equal((7, 9, 12), (CachePvp.sequence, CacheGame.GetTotalGem(), CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL)));
        // With clientData the copy counts as whole, so a level that its profile leaves out falls
        // back to 1.
        _server.Say(Net.Events.VALIDATE_TOKEN, """{"status":0,"player":{"code":"4711","diamond":8},"sequence":9,"clientData":{"profile":{}}}""");
        Assert.Equal((9, 8, 1), (CachePvp.sequence, CacheGame.GetTotalGem(), CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL)));
    }

    [Fact]
    public void A_damaged_copy_of_another_account_is_not_overwritten_with_this_save()
    {
        CachePvp.sequence = 20;
        // The null inside starBP makes the copy unreadable. The game then stays with 4711 and
        // offline, and even an explicit report sends nothing, as it would put this save in place
        // of the other account's.
        _server.Say(Net.Events.VALIDATE_TOKEN, """{"status":0,"player":{"code":"4712"},"sequence":5,"clientData":{"starBP":[null]}}""");
        PvpUtil.SendUpdatePlayer("EndGame", "");
        Assert.Equal(("4711", false), (CachePvp.Code, NetManager.Instance.IsOnline));
        Assert.DoesNotContain(Net.Events.UPDATE_PLAYER, _server.TakeHeard());
        Errors.Clear();
    }

    [Theory]
    [InlineData("""{"profile":{}}""", "4712", 0)]
    [InlineData("""{"starBP":[null]}""", "4711", 1)] // it could not be taken over
    public void What_was_heard_of_one_account_is_forgotten_whole_for_another(string copy, string plays, int left)
    {
        // This save's number is higher than the 5 that arrives, yet the other account's copy is
        // taken: numbers of different accounts are not compared.
        CachePvp.sequence = 20;
        (CachePvp.myFriends, CachePvp.requestFriends, CachePvp.chatCountPrivate["815"], CachePvp.megaTournamentInfo) = (["815"], [new()], 1, new());
        (RoyaltyCache.SaleGemStatus, WexoCacheGame.listAircraftUseDataPvpCompetition) = (1, [new() { aircraftType = 6 }]);
        _server.Say(Net.Events.VALIDATE_TOKEN, $$"""{"status":0,"player":{"code":"4712"},"sequence":5,"clientData":{{copy}}}""");
        // With left at 0 the switch succeeded and everything of 4711 is gone; with 1 the copy
        // failed, and all of it must still be there, not just a part.
        Assert.Equal((plays, left, left, left), (CachePvp.Code, CachePvp.myFriends.Count, CachePvp.requestFriends.Count, CachePvp.chatCountPrivateValue));
        Assert.Equal((left == 0, left, left),
            (CachePvp.megaTournamentInfo == null, RoyaltyCache.SaleGemStatus, WexoCacheGame.listAircraftUseDataPvpCompetition.Count));
        Errors.Clear();
    }

    [Fact]
    public void A_new_account_for_the_same_save_has_no_friends_of_the_old_one()
    {
        CachePvp.myFriends = ["815"];
        _server.Say(Net.Events.VALIDATE_TOKEN, """{"status":2}""");
        // The save goes on under the new code, but friends belong to the account and go with the
        // old one.
        _server.Say(Net.Events.GET_TOKEN, """{"status":0,"token":"new","code":"4713"}""");
        Assert.Equal(("4713", 0), (CachePvp.Code, CachePvp.myFriends.Count));
    }

    [Fact]
    public void A_damaged_copy_brings_none_of_its_pilots_into_the_save_that_stays()
    {
        CachePvp.sequence = 3;
        QuibCacheGame.SetTotalExp(40);
        _server.Say(Net.Events.VALIDATE_TOKEN, """{"status":0,"player":{"code":"4711"},"sequence":9,"clientData":{"profile":{},"starBP":[null]}}""");
        // These pilots belong to the copy that was just refused. Taking them in would mix two
        // saves, so quantity, experience and sequence stay as they were.
        _server.Say(Net.Events.PILOT_HOME, """{"status":0,"pilotData":{"listPilot":[{"index":0,"id":2}],"expPilot":0}}""");
        Assert.Equal((3, 0, 40), (CachePvp.sequence, QuibCacheGame.GetPilotQuantity(), QuibCacheGame.GetTotalExp()));
        Errors.Clear();
    }

    [Fact]
    public void Only_advertisements_wait_for_the_line()
    {
        _server.IsOpen = false;
        CachePvp.LogAds("one", "video_ads", "home", 2);
        // The rating is dropped while the line is closed; the two advertisements around it are
        // kept and go out in their order.
        CachePvp.LogStarRateToServer(5);
        CachePvp.LogAds("two", "video_ads", "home", 2);
        _server.IsOpen = true;
        _server.Say(Net.Events.VALIDATE_TOKEN, LetIn);
        Assert.Equal(["one", "two"],
            _server.Heard.Where(message => message.Event == Net.Events.LOG_ADS).Select(message => message.Body.GetProperty("ads_id").GetString()));
        Assert.DoesNotContain(_server.Heard, message => message.Event == Net.Events.STAR_RATE);
    }

    [Fact]
    public void The_servers_copy_has_a_new_day_with_all_that_it_began_anew()
    {
        _server.Say(Net.Events.VALIDATE_TOKEN, LetIn);
        CacheGame.DataPopupTrigger = new DataPopupTrigger { timeShowPopupPackEndGame = 3 };
        NotShowHighlightToday.list_not_show.Add(default(HighlightContentType));
        HomeScene.ChangeDataByDate();

        var sent = _server.Heard.Last(message => message.Event == Net.Events.UPDATE_PLAYER).Body.GetProperty("clientData").GetRawText();
        Prefs.DeleteAll();
        // Restores the save from the last state sent, after the local one was wiped. Had the state
        // gone up between marking the day and resetting its counters, the copy would claim today
        // and still hold the 3, and the reset would not come again.
        CacheGame.SetClientData((ClientData)Wire.Read(typeof(ClientData), System.Text.Encoding.UTF8.GetBytes(sent))!);
        Assert.Equal((true, 0), (NewDay.IsToday, CacheGame.DataPopupTrigger.timeShowPopupPackEndGame));
        Assert.Empty(NotShowHighlightToday.list_not_show.Load());
    }

    [Fact]
    public void A_purchase_is_reported_until_the_server_has_it()
    {
        _server.Say(Net.Events.VALIDATE_TOKEN, LetIn);
        _server.TakeHeard();
        CachePvp.LogIAPToServer(new CSInApp { transactionID = "t1" });
        for (var i = 0; i < 60 * 11; i++) World.Step();
        // The first report carries 0 and each repeat 1; these 660 steps leave room for two
        // repeats.
        Assert.Equal([0, 1, 1], _server.Heard.Select(message => message.Body.GetProperty("source_from").GetInt32()));
        _server.Say(Net.Events.BUY_IAP, """{"transactionId":"t1"}""");
        CachePvp.LogIAPToServer(new CSInApp { transactionID = "a-test-of-the-store" });
        // Drops what the second purchase may have sent at once, so the empty list below speaks of
        // repeats only: t1 was confirmed, and the store's test is not repeated.
        _server.TakeHeard();
        for (var i = 0; i < 60 * 11; i++) World.Step();
        Assert.Empty(_server.Heard);
    }

    [Fact]
    public void The_home_screens_questions_are_asked_until_they_are_answered_for_each_account()
    {
        // This component asks the questions, so it has to exist before the player is let in.
        new SceneObject("network").Add<CSSCInitManager>();
        _server.Say(Net.Events.VALIDATE_TOKEN, LetIn);
        string[] expected = [Net.Events.MY_CLAN, Net.Events.BLOCK_USER_CHAT, Net.Events.COOP_PVP_TOURNAMENT_INFO, Net.Events.PVP_SEASON_REWARD_INFO,
            Net.Events.MY_REQUEST, Net.Events.MY_FRIENDS];
        // The filter keeps order and duplicates, so each question must come once and in this
        // order.
        Assert.Equal(expected, _server.TakeHeard().Where(expected.Contains));
        _server.Say(Net.Events.MY_CLAN, "{}");
        _server.Say(Net.Events.PVP_SEASON_REWARD_INFO, "{}");
        _server.Say(Net.Events.VALIDATE_TOKEN, LetIn);
        // Those whose answer the broken line has taken with it, and what changes meanwhile.
        Assert.Equal([Net.Events.BLOCK_USER_CHAT, Net.Events.COOP_PVP_TOURNAMENT_INFO, Net.Events.MY_REQUEST, Net.Events.MY_FRIENDS],
            _server.TakeHeard().Where(expected.Contains));
        // Another account makes the earlier answers worthless, so all six questions are asked
        // again.
        _server.Say(Net.Events.VALIDATE_TOKEN, LetIn.Replace("4711", "4712"));
        Assert.Equal(expected, _server.TakeHeard().Where(expected.Contains));
    }

    [Fact]
    public void A_message_nobody_can_read_is_passed_over()
    {
        Log.On = false;
        _server.Say(Net.Events.VALIDATE_TOKEN, """{"status":"what"}""");
        // One message has a status of the wrong type, the other is cut off. Neither may break the
        // line, which the good answer after them proves.
        _server.Say(Net.Events.VALIDATE_TOKEN, "[");
        Log.On = true;
        Errors.Clear();
        _server.Say(Net.Events.VALIDATE_TOKEN, LetIn);
        Assert.True(NetManager.Instance.IsOnline);
    }

    [Fact]
    public void A_hundred_changes_at_once_send_the_state_twice()
    {
        _server.Say(Net.Events.VALIDATE_TOKEN, LetIn);
        // Lets the login's own report go out first, so that it is not counted below.
        World.Step();
        _server.TakeHeard();
        for (var ship = 1; ship <= 26; ship++) CacheGame.SetZizurShipLevel(ship, 5);
        World.Step();
        Assert.Equal(26, _server.Heard.Count(message => message.Event == Net.Events.UPDATE_PLANE));
        var states = _server.Heard.Where(message => message.Body.GetProperty("clientData").ValueKind == System.Text.Json.JsonValueKind.Object).ToArray();
        // Only the first of the 26 plane messages carries the whole state; the others leave it
        // null, and one UPDATE_PLAYER in the next step sums them up.
        Assert.Equal([Net.Events.UPDATE_PLANE, Net.Events.UPDATE_PLAYER], states.Select(message => message.Event));
        // Index 25 is ship 26, the last one changed, so the closing state must have been taken
        // after all changes.
        Assert.Equal(5, states[1].Body.GetProperty("clientData").GetProperty("profile").GetProperty("listLevelPlane")[25].GetInt32());
    }

    [Fact]
    public void The_server_never_hears_of_half_a_purchase_or_of_one_that_was_taken_back()
    {
        _server.Say(Net.Events.VALIDATE_TOKEN, LetIn);
        CacheGame.SetTotalGem(100, default, default);
        World.Step();
        _server.TakeHeard();
        // The exception takes the gems back, so nothing may have been sent on the way.
        Assert.Throws<InvalidOperationException>(() => Prefs.Together(() =>
        {
            CacheGame.SetTotalGem(10, default, default);
            throw new InvalidOperationException();
        }));
        Assert.Empty(_server.Heard);

        Prefs.Together(() =>
        {
            CacheGame.SetTotalGem(60, default, default);
            // Asks for a report halfway through the purchase. It has to wait for the end of the
            // block, or the server would see the gems spent and the ship not yet raised.
            PvpUtil.SendUpdatePlayer("Bought", "");
            Assert.Empty(_server.Heard);
            CacheGame.SetZizurShipLevel(1, 7);
        });
        World.Step();
        var states = _server.Heard.Select(message => message.Body)
            .Where(body => body.TryGetProperty("clientData", out var data) && data.ValueKind == System.Text.Json.JsonValueKind.Object).ToArray();
        // Assert.All passes on an empty list, so this makes sure there are states to check.
        Assert.NotEmpty(states);
        Assert.All(states,
            state => Assert.Equal((60, 7),
                (state.GetProperty("accountInfo").GetProperty("gem").GetInt32(),
                    state.GetProperty("clientData").GetProperty("profile").GetProperty("listLevelPlane")[0].GetInt32())));
    }

    [Fact]
    public void A_change_reports_the_state_but_never_in_a_fight()
    {
        _server.Say(Net.Events.VALIDATE_TOKEN, LetIn);
        CacheGame.SetZizurShipLevel(1, 2);
        GameContext.isInGameCampaign = true;
        CacheGame.SetZizurShipLevel(1, 3);
        GameContext.isInGameCampaign = false;
        var states = _server.Heard.Where(message => message.Event == Net.Events.UPDATE_PLANE)
            .Select(message => message.Body.GetProperty("clientData").ValueKind);
        // The plane message goes out both times, but the one from the fight has null in place of
        // the state.
        Assert.Equal([System.Text.Json.JsonValueKind.Object, System.Text.Json.JsonValueKind.Null], states);
    }
}
