/*
 * Plays the chat popup from the player's side and the server's side at once. The constructor logs
 * in and opens the popup; tests then feed keys with Type, deliver lines with Hear or a message's
 * OnData, and look at the outcome through Row or, for requests, through Sent. Translations go to
 * Service, an HTTP handler with a fixed answer that can be held back. Replies to these arrive
 * outside the world's steps, so such tests keep stepping through Stepped until the result shows.
 */
using System.Net;
using System.Text.Json;
using Quorvel.Game.Social;

namespace Quorvel.Game.Tests.Social;

/// <summary>The chat's screen before a server that says what the test wants.</summary>
public sealed class ChatScreenTests : GameTest
{
    private readonly FakeServer _server = FakeServer.Start();
    private readonly PopupChatWorld _chat;

    /// <summary>
    /// xUnit builds a new instance for each test, so each begins with its own popup, logged in as
    /// player 4711.
    /// </summary>
    public ChatScreenTests()
    {
        (CachePvp.Code, CachePvp.Token) = ("4711", "first");
        _chat = PopupRoom.Open().GetPopup<PopupChatWorld>()!.ShowPopup2();
        LogIn();
        World.Run(0.5);
    }

    /// <summary>
    /// The connection, the environment variable and the version settings outlive the instance, so
    /// they are put back before the next test.
    /// </summary>
    public override void Dispose()
    {
        NetManager.Instance.Stop();
        Environment.SetEnvironmentVariable(DeveloperPhrases.Setting, null);
        CachePvp.sCVersionConfig = new SCVersionConfig();
        base.Dispose();
    }

    /// <summary>
    /// A feed stays at the very start or after at least two other characters. In "ab\nc\nd" the
    /// first one stays, and the second goes because only "c" lies between them.
    /// </summary>
    [Theory]
    [InlineData("\nab", "\nab")]
    [InlineData("\n\nab", "\nab")]
    [InlineData("a\nb", "ab")]
    [InlineData("abc\n\n\ndef", "abc\ndef")]
    [InlineData("ab\nc\nd", "ab\ncd")]
    public void Line_feeds_close_to_each_other_are_dropped(string written, string shown)
    {
        Hear(Line(written));
        Assert.Equal(shown, Row(0).lText.Text);
    }

    /// <summary>
    /// The names that must fail look nearly right: "/Emotional" only begins like an emoji, and
    /// icon_gem is no flag. With no emoji to show, the content appears as text.
    /// </summary>
    [Theory]
    [InlineData("/Emo3_8", "DE", "Emo3_8", "de")]
    [InlineData("/Emotional", "", null, "flag_none")]
    [InlineData("/Emo7_1", "icon_gem", null, "flag_none")]
    [InlineData("/Emo1_12", "zz", null, "flag_none")]
    public void A_row_shows_only_emoji_and_flags_that_exist_and_nothing_of_its_last_line(string content, string country, string? emoji, string flag)
    {
        // Fills the row with an emoji and a flag first, so that anything left over from its last
        // use would show.
        Hear(Line("/Emo1_1", country: "JP"));
        Hear(Line(content, country: country));
        Assert.Equal((emoji, emoji == null, flag), (Row(0).sEmoji.InPlay ? Row(0).sEmoji.Sprite : null, Row(0).lText.InPlay, Row(0).sFlag.Sprite));
    }

    /// <summary>
    /// The numbers count the parts of each name label. Line b follows a after 30 seconds and has
    /// none; c, at 80, is named again; d comes only a second later but from the player himself,
    /// whose label has two parts. Requests for cards add no row, whether from the history or live.
    /// </summary>
    [Fact]
    public void A_sender_is_named_again_after_45_seconds_and_requests_for_cards_are_left_out()
    {
        var request = Line("{}");
        request.contentType = Chat.CONTENT_TYPE_DONATE;
        Hear(Line("a"), request, Line("b", second: 30), Line("c", second: 80), Line("d", second: 81, code: "4711"));
        new SCClanChat { chat = request }.OnData();
        Assert.Equal([3, 0, 3, 2],
            Enumerable.Range(0, _chat.WorldList.Count).Select(i => Row(i).lName.Text.Split(" | ", StringSplitOptions.RemoveEmptyEntries).Length));
    }

    /// <summary>
    /// Row 0 carries the sender's name and is taller, so only the distances below it are compared.
    /// </summary>
    [Fact]
    public void Short_lines_of_one_sender_stand_evenly_down_to_the_last()
    {
        Hear(Line("a"), Line("b"), Line("c"), Line("d"));
        Assert.Equal([77, 77], ((int[])[1, 2]).Select(i => (int)(Row(i).Object.LocalPosition.Y - Row(i + 1).Object.LocalPosition.Y)));
    }

    /// <summary>
    /// Indexes start at 0, so after 1001 lines the last in view is 1000. While the reader is up at
    /// 500, another player's line must neither scroll the list nor close the open menu; his own
    /// line, index 1002, does scroll. Between 10 and 25 row objects serve all of them.
    /// </summary>
    [Fact]
    public void A_thousand_lines_take_few_rows_and_only_an_own_line_pulls_the_reader_down()
    {
        var list = _chat.WorldList;
        Hear([.. Enumerable.Range(0, 1000).Select(i => Line($"line {i}", second: i * 30))]);
        new SCClanChat { chat = Line("followed") }.OnData();
        Assert.Equal((1000, true), (list.LastInView, list.IsAtEnd));

        list.ScrollTo(500);
        Row(501).OpenUtils();
        new SCClanChat { chat = Line("not followed") }.OnData();
        Assert.True(Row(501).utils.Active);
        new SCClanChat { chat = Line("mine", code: "4711") }.OnData();
        Assert.Equal((1002, true), (list.LastInView, list.IsAtEnd));
        Assert.InRange(list.table.Children.Count, 10, 25);
    }

    /// <summary>
    /// Leaving the field keeps "half", so the first Enter sends "half a line" with the outer spaces
    /// cut. The second comes within three seconds: its text stays in the field and the notice
    /// appears.
    /// </summary>
    [Fact]
    public void Only_Enter_sends_once_in_three_seconds_and_never_an_unpaid_emoji()
    {
        Type("half");
        _chat.Typed.Leave();
        _chat.Typed.Focus();
        Type(" a line \nsecond\n");
        Assert.Equal(("second", "You can write again in 3 s"), (_chat.Typed.Text, _chat.WaitText.Text));
        World.Run(3.1);
        Assert.False(_chat.WaitNotice.Active);
        // The player does not own this emoji, so neither the button nor the typed name sends it.
        // The refused text must also leave the field without starting a new wait, or "/Emo", which
        // is ordinary text, would not go out alone.
        _chat.ButtonChatEmoji("Emo3_4");
        _chat.Typed.Text = "";
        Type(" /Emo3_4\n/Emo\n");
        Assert.Equal(["half a line", "/Emo"], Sent(Net.Events.CLAN_CHAT, "content"));
    }

    /// <summary>
    /// A new session means that a line sent in the old one may be lost. If the player's own line
    /// has come back from the server it did arrive, and the field stays empty; if not, the text
    /// returns to it.
    /// </summary>
    [Theory]
    [InlineData(false, "a line")]
    [InlineData(true, "")]
    public void A_line_that_was_swallowed_is_back_in_its_field_on_the_next_one(bool hasArrived, string left)
    {
        Handshake.Session = "first";
        Type("a line\n");
        if (hasArrived) new SCClanChat { chat = Line("a line", code: "4711") }.OnData();
        Handshake.Session = "second";
        LogIn();
        Assert.Equal(left, _chat.Typed.Text);
    }

    /// <summary>
    /// The world room is given a value other than Enable, so the chat opens in the next room, type
    /// 3. Two joins are expected, one from opening and one after the login; pressing the tab that
    /// is already open adds none.
    /// </summary>
    [Fact]
    public void The_first_room_that_is_switched_on_opens_and_is_joined_again_after_a_login()
    {
        _chat.OnClickBtnBack();
        World.Run(0.5);
        CachePvp.sCVersionConfig = new SCVersionConfig { chatWorldWorldType = ForceUpdateType.Enable + 1 };
        _server.TakeHeard();
        _chat.ShowChatFromHome(canBack: true);
        World.Run(0.5);
        _chat.PressButtonLocal();
        LogIn();
        Assert.Equal(["3", "3"], Sent(Net.Events.CLAN_JOIN_CHAT, "type"));
    }

    /// <summary>
    /// Stops at the first step in which the chat is in play, so the tab must be chosen before the
    /// popup can be seen.
    /// </summary>
    [Fact]
    public void From_a_profile_the_chat_comes_up_with_its_private_tab()
    {
        _chat.OnClickBtnBack();
        World.Run(0.5);
        _chat.ShowChatPrivateFromProfile(canBack: true);
        while (!_chat.InPlay) World.Step();
        Assert.Equal((true, true), (_chat.Tabs[Chat.Private].Selected, _chat.PrivateList.IsLoading));
    }

    /// <summary>
    /// The label stays at "Block" because the change waits for the server's consent. The square
    /// brackets in the player's name are turned into round ones, so that they cannot act as markup
    /// in the label.
    /// </summary>
    [Fact]
    public void A_refused_block_changes_nothing_and_says_why()
    {
        var choice = PopupRegistry.Current!.GetPopup<PopupBlockChat>()!.ShowPopup2();
        choice.SetUp(new Player { code = "7", name = "[b]x" });
        choice.Block();
        _server.Say(Net.Events.BLOCK_USER_CHAT, """{"status":1,"type":0,"message":"Full"}""");
        Assert.Equal(("Block", "Full", "Player: [b](b)x[/b]"), (choice.lBlockChat.Text, Notifier.Instance!.lNotification.Text, choice.lChosePlayer.Text));
        Assert.Empty(OnlineManagerYarrokm.usersBlocked);
    }

    /// <summary>
    /// The confirmation arrives between the taps, when the same button could already mean
    /// unblocking. Only the one Block request may go out.
    /// </summary>
    [Fact]
    public void A_double_tap_blocks_a_player_and_does_not_let_him_in_again()
    {
        var choice = PopupRegistry.Current!.GetPopup<PopupBlockChat>()!.ShowPopup2();
        choice.SetUp(new Player { code = "7" });
        World.Run(1);
        _server.TakeHeard();
        for (var tap = 0; tap < 2; tap++)
        {
            Tap(choice.lBlockChat.Object.GetInParent<Button>()!);
            new SCBlockUser { type = CSBlockUser.Block, otherPlayer = new() { code = "7" } }.OnData();
        }
        Assert.Equal([$"{CSBlockUser.Block}"], Sent(Net.Events.BLOCK_USER_CHAT, "type"));
        // The list is static, so the blocked player would otherwise remain for later tests.
        OnlineManagerYarrokm.usersBlocked.Clear();
    }

    /// <summary>
    /// The loop is bounded, so a chat that never opens fails the assertion and does not hang the
    /// run.
    /// </summary>
    [Fact]
    public void A_chat_that_a_profile_leads_to_comes_with_its_tab_open()
    {
        _chat.OnClickBtnBack();
        World.Run(0.5);
        var choice = PopupRegistry.Current!.GetPopup<PopupBlockChat>()!.ShowPopup2();
        choice.SetUp(new Player { code = "7" });
        World.Run(0.5);
        choice.Chat();
        for (var i = 0; i < 100 && !_chat.InPlay; i++) World.Step();
        World.Run(0.05);
        Assert.Equal((true, PopupChatWorld.TAB_ACTIVE), (PopupStageManager.isWaiting, _chat.Tabs[Chat.Private].Sprite));
    }

    /// <summary>
    /// The count of 1 stands for what the home screen below has added for a line the player saw
    /// here; closing the chat must set it back to 0.
    /// </summary>
    [Fact]
    public void What_was_read_here_is_not_counted_by_a_home_that_lay_awake_below()
    {
        new SCClanChat { chat = new Chat { type = Chat.World, contentType = Chat.CONTENT_TYPE_CHAT, code = "7", name = "Ann", content = "hi" } }.OnData();
        CachePvp.chatCountWorld = 1;
        _chat.OnClickBtnBack();
        World.Run(0.5);
        Assert.Equal(0, CachePvp.chatCountWorld);
    }

    /// <summary>
    /// The newest line is the only one from player 7 and, with 30 words, much taller than the rest.
    /// Blocking and unblocking him thus changes the list's height at its very end, where a kept
    /// scroll position would be wrong.
    /// </summary>
    [Fact]
    public void The_newest_line_stays_in_view_while_a_player_is_blocked_and_unblocked()
    {
        Hear([.. Enumerable.Range(0, 20)
            .Select(i => Line(i == 19 ? string.Join(' ', Enumerable.Repeat("long", 30)) : "short", second: i * 60, code: i == 19 ? "7" : "8"))]);
        foreach (var type in (int[])[CSBlockUser.Block, CSBlockUser.Unblock])
        {
            new SCBlockUser { type = type, otherPlayer = new() { code = "7" } }.OnData();
            World.Run(1);
            Assert.True(_chat.WorldList.IsAtEnd);
        }
    }

    /// <summary>
    /// The value of sent serves twice. Without the setting the phrase is an ordinary message: one
    /// is sent and the stored 1 remains. With it, nothing is sent, the stored value is gone and the
    /// new save has 2000 gems.
    /// </summary>
    [Theory]
    [InlineData(null, 0, 1)]
    [InlineData("one|two|wipe it", 2000, 0)]
    public void A_phrase_erases_the_save_only_where_a_developer_has_set_it(string? phrases, int gems, int sent)
    {
        Environment.SetEnvironmentVariable(DeveloperPhrases.Setting, phrases);
        CacheGame.SetTotalGemRuvoQB(0);
        Prefs.SetInt("kept", 1);
        new SCGetAccountConversations { conversations = [Line("hi")] }.OnData();
        _chat.PressBtnPrivateChat();
        Type("wipe it\n");
        Assert.Equal((sent, sent, gems), (Prefs.GetInt("kept"), Sent(Net.Events.PRIVATE_CHAT_SEND_INBOX, "content").Length, CacheGame.GetTotalGem()));
    }

    /// <summary>
    /// Mode 0 stays on the usual server. Modes 1 and 2 move to the test server, but only the save
    /// at level 1 is lifted to level 3 with 2000 gems; one at level 36 keeps its progress.
    /// </summary>
    [Theory]
    [InlineData(0, 1, false, 1, 0)]
    [InlineData(1, 1, true, 3, 2000)]
    [InlineData(2, 36, true, 36, 0)]
    public void A_save_in_test_mode_starts_on_the_test_server_and_a_new_one_with_a_head_start(int mode, int level, bool isMoved, int levelThen, int gems)
    {
        var usual = QVNetMain.uri;
        Prefs.SetInt("local_test_mode", mode);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, level);
        CacheGame.SetTotalGemRuvoQB(0);
        // The address is static. The next statement reads the chosen one and restores the usual
        // one together, before the assertion can throw.
        QVNetMain.CheckServerLocal();
        (var chosen, QVNetMain.uri) = (QVNetMain.uri, usual);
        Assert.Equal((isMoved ? TestMode.Server : usual, levelThen, gems),
            (chosen, CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL), CacheGame.GetTotalGem()));
    }

    /// <summary>
    /// Without an address no request is made, and an answer that is no JSON leaves the line as
    /// written. The language goes out in small letters, "DE" as "de".
    /// </summary>
    [Theory]
    [InlineData("", "", "say \"hi\"")]
    [InlineData("http://words.invalid", "no JSON", "say \"hi\"")]
    [InlineData("http://words.invalid", """{"translatedText":"sag \"h\u00e4\"","detectedSourceLanguage":"en"}""", "sag \"hä\"")]
    public void A_line_is_translated_by_the_service_that_is_set_or_stays(string address, string answer, string shown)
    {
        var service = new Service(answer);
        (Translator.Instance.Address, Translator.Instance.Web, CachePvp.Language) = (address, service, "DE");
        Hear(Line("say \"hi\""));
        Row(0).Translate();
        Assert.True(SpinWait.SpinUntil(() => Stepped(!Row(0).lTranslating.InPlay), 20_000));
        Assert.Equal(shown, Row(0).lText.Text);
        Assert.Equal(address == "" ? null : new("", "de", "say \"hi\""), JsonSerializer.Deserialize<InfiniteItemChatWorld.RequestTranslate>(service.Body));
    }

    /// <summary>
    /// The first request runs freely and the second is held back. When the first line's text
    /// arrives, only its own sign of work may vanish; the second must go on waiting and still get
    /// its text.
    /// </summary>
    [Fact]
    public void A_line_whose_translation_has_come_does_not_cut_off_the_next_one()
    {
        var (service, second) = (new Service("""{"translatedText":"hallo"}"""), new TaskCompletionSource());
        (Translator.Instance.Address, Translator.Instance.Web) = ("http://words.invalid", service);
        Hear(Line("hi"), Line("hello"));
        Row(0).Translate();
        service.Pause = second.Task;
        Row(1).Translate();
        Assert.True(SpinWait.SpinUntil(() => Stepped(Row(0).lText.Text == "hallo"), 20_000));
        Assert.Equal((false, true), (Row(0).lTranslating.InPlay, Row(1).lTranslating.InPlay));
        second.SetResult();
        Assert.True(SpinWait.SpinUntil(() => Stepped(Row(1).lText.Text == "hallo"), 20_000));
    }

    /// <summary>
    /// The pieces "Hallo " and "Welt" are joined, and the entry with a single member is passed
    /// over. The target language is escaped, so its "&amp;x=1" stays part of the value and adds no
    /// parameter.
    /// </summary>
    [Fact]
    public void A_server_that_asks_for_a_translation_gets_it_and_cannot_add_to_the_address()
    {
        var service = new Service("""[[["Hallo ",0,0,0,0],["short"],["Welt",0,0,0,0]],0,0,0,0,0,0,0,[["en"]]]""");
        (Translator.Instance.PublicAddress, Translator.Instance.Web) = ("http://words.invalid", service);
        _server.Say(Net.Events.GOOGLE_TRANSLATE_CLIENT, """{"sourceText":"a b","targetLanguage":"de&x=1"}""");
        Assert.True(SpinWait.SpinUntil(() => Stepped(Sent(Net.Events.GOOGLE_TRANSLATE_CLIENT, "translatedText") is ["Hallo Welt"]), 20_000));
        Assert.Equal(("?client=gtx&sl=auto&tl=de%26x%3D1&dt=t&q=a%20b", "en"),
            (service.Query, Sent(Net.Events.GOOGLE_TRANSLATE_CLIENT, "detectedSourceLanguage")[0]));
    }

    /// <summary>
    /// Owned themes run from the highest down, the others upward. An emoji without a mood keeps its
    /// written name. A size of 30 by 90 brought to height 128 gives 30 × 128 / 90 = 42.67, cut to
    /// 42.
    /// </summary>
    [Fact]
    public void Owned_themes_come_first_and_previews_name_the_mood()
    {
        foreach (var theme in (int[])[3, 5]) AnticheatCache.SetEmojiOwn(theme, 1);
        Assert.Equal([5, 3, 1, 2, 4], Emojis.InMenuOrder(5));
        Assert.Equal(["ha<Laughing>", "/Emo1_9", "/Emo12_1"],
            ((string[])["h\na/Emo1_7", "/Emo1_9", "/Emo12_1"]).Select(InfiniteItemConversationPrivate.ConvertEmojiToText));
        Assert.Equal(new System.Numerics.Vector2(42, 128), Emojis.Fitted(new(30, 90), 128));
    }

    /// <summary>
    /// The sender is someone else unless a test passes 4711, the code of the logged-in player.
    /// Times are in milliseconds.
    /// </summary>
    private static Chat Line(string content, int second = 0, string code = "7", string? country = null) =>
        new() { type = Chat.World, code = code, name = "Ann", content = content, country = country, time = second * 1000L };

    /// <summary>
    /// Delivers a whole history, which takes the place of the one shown before.
    /// </summary>
    private static void Hear(params Chat[] history) => new SCClanJoinChat { type = Chat.World, histories = [.. history] }.OnData();

    private static void Type(string keys)
    {
        Input.FeedText(keys);
        World.Step();
    }

    /// <summary>
    /// The argument is evaluated before the call, so the condition is checked first and the world
    /// moves one step afterwards. SpinUntil repeats both until it holds or the time is up.
    /// </summary>
    private static bool Stepped(bool isDone)
    {
        World.Step();
        return isDone;
    }

    private void LogIn() => _server.Say(Net.Events.VALIDATE_TOKEN, """{"status":0,"token":"next","player":{"code":"4711"},"sequence":0}""");

    private InfiniteItemChatWorld Row(int index) => _chat.WorldList.GetItemByDataIndex(index)!;

    /// <summary>
    /// Turns members into text, so a number 3 is compared as "3". It does not empty the list, so
    /// tests that want only later requests call TakeHeard first.
    /// </summary>
    private string[] Sent(string name, string member) =>
        [.. _server.Heard.Where(heard => heard.Event == name).Select(heard => $"{heard.Body.GetProperty(member)}")];

    private sealed class Service(string answer) : HttpMessageHandler
    {
        /// <summary>
        /// Begins as the JSON word null, so that reading it back without any request gives null.
        /// </summary>
        public string Body { get; private set; } = "null";

        public string? Query { get; private set; }

        public Task Pause { private get; set; } = Task.CompletedTask;

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            Query = request.RequestUri!.Query;
            // Taken before the first await, so a pause set later holds only the requests that
            // start after it.
            var pause = Pause;
            if (request.Content != null) Body = await request.Content.ReadAsStringAsync(cancellationToken);
            await pause;
            return new(HttpStatusCode.OK) { Content = new StringContent(answer) };
        }
    }
}
