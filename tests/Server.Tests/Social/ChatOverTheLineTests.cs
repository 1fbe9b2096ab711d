/*
 * Plays the game's chat from end to end: a game instance is linked to an in-process server on
 * which a second player, Ann, writes lines of her own. A test usually lets Ann join, calls Start
 * to bring the game to its home screen, opens the chat popup, presses its buttons and compares
 * what the screen and the static caches hold. Server and game advance only when told to, so the
 * helpers decide who moves when: Settle alternates the two, Say first lets server time pass, and a
 * bare World.Run moves the game alone. Quit and OpenNextLine act on the link that the last Start
 * made, so they need a Start before them.
 */
using System.Text.Json;
using Quorvel.Game.Core;
using Quorvel.Game.Combat;
using Quorvel.Game.Flow;
using Quorvel.Game.Save;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server.Tests;

/// <summary>The real game at home, and Ann on another line of the same server.</summary>
public sealed class ChatOverTheLineTests : IDisposable
{
    /// <summary>
    /// Lives as long as the test, so the server keeps its players and their lines while the game is
    /// quit and started again.
    /// </summary>
    private readonly Meeting _meeting = new();
    private readonly Installation _game = new();
    /// <summary>
    /// Null until Start, which puts a new link here for each run of the game.
    /// </summary>
    private BreakingLink? _link;

    /// <summary>
    /// Looked up anew at each use, so it follows the current registry after a restart. It throws if
    /// no registry is there yet, so use it after Start.
    /// </summary>
    private static PopupChatWorld Screen => PopupRegistry.Current!.GetPopup<PopupChatWorld>()!;

    public void Dispose()
    {
        // The game goes first, as it is still linked to the server that the meeting holds.
        _game.Dispose();
        _meeting.Dispose();
        // These are static and would outlive the test instance. Start sets showed to true, and the
        // next test must not inherit that.
        Simple.Center.Instance.Clear();
        PopupHighlightContent.showed = false;
    }

    [Fact]
    public async Task A_line_shows_as_written_at_home_and_in_its_tab_and_a_refused_one_comes_back()
    {
        var ann = await _meeting.Join("Ann");
        Start();
        var bar = HomeWays.Tabs!;
        Assert.True(bar.NoChat.Active);
        // Who has something to read is not told that nobody has said a word.
        CachePvp.chatCountClan = 1;
        // Writing the static count tells nobody; the bar looks at it again on this message.
        Messages.Send(nameof(EventName.Chat.UpdateChatCount));
        Assert.False(bar.NoChat.Active);
        // Back to zero, so that the "1" expected below comes from Ann's line alone.
        CachePvp.chatCountClan = 0;
        await Say(ann, Events.CLAN_CHAT, new { type = Chat.World, content = "[FF0000]hi" });
        Assert.False(bar.NoChat.Active);
        // The bracketed part looks like colour markup. Text that still contains it, together with
        // IsPlain, shows that a player's line is not read as markup.
        Assert.Equal(("Ann: [FF0000]hi", true, "1"), (bar.lLastChat2.Text, bar.lLastChat2.IsPlain, bar.lChatCount.Text));

        OpenChat();
        Assert.Equal(("[FF0000]hi", true), (Row(Screen.WorldList, 0).lText.Text, Row(Screen.WorldList, 0).lText.IsPlain));
        await Say(ann, Events.CLAN_CHAT, new { type = Chat.World, content = "read while open" });
        // The line break sends the text. The line becomes row 2, after Ann's two, and the field is
        // emptied.
        Type("hello\n");
        Assert.Equal(("hello", ""), (Row(Screen.WorldList, 2).lText.Text, Screen.Typed.Text));

        // The server's clock has stood still meanwhile.
        World.Run(3.1);
        // The game's clock has moved by 3.1 seconds and the server's has not, so the refusal comes
        // from the server: the list stays at three rows and the words are back in the field.
        Type("too soon\n");
        Assert.Equal((3, "too soon"), (Screen.WorldList.Count, Screen.Typed.Text));

        Screen.PressButtonTeam();
        Settle();
        // Without a clan the team tab shows NoClan and no input bar, and it is not remembered as
        // the last tab seen.
        Assert.Equal((true, false, Chat.World), (Screen.NoClan.Active, Screen.tabButtonTop.Active, PopupChatWorld.lastSeenTab));
        Screen.OnClickBtnBack();
        Settle();
        Assert.Equal((0, true), (CachePvp.GetSumAllChatCount(), bar.InPlay));

        // The order matters: blocking hides Ann's line behind the notice, and unblocking must
        // bring the same words back. lLastChat1 is read because Bob's "hello" came after her line.
        foreach (var (change, line) in ((int, string)[])[(CSBlockUser.Block, "[i]You blocked this player.[/i]"), (CSBlockUser.Unblock, "read while open")])
        {
            new CSBlockUser(change, $"{ann.Player}").Send(false);
            Settle();
            Assert.Equal($"Ann: {line}", bar.lLastChat1.Text);
        }
    }

    [Fact]
    public async Task The_clans_tab_follows_who_joins_and_who_is_sent_away()
    {
        var (ann, clan) = await FoundClan();
        Start();
        OpenChat();
        Screen.PressButtonTeam();
        Settle();
        // The flag is what NoClan shows before the change, so it is true in the joining case,
        // where the player has no clan yet. After the change both values must have swapped.
        foreach (var (isMember, change) in ((bool, Action)[])[
            (true, () => new CSClanJoinRequest(clan).Send(false)), (false, () => ann.Ask(Events.CLAN_KICK_MEMBER, new { member = CachePvp.Code }).Wait())])
        {
            Assert.Equal((isMember, !isMember), (Screen.NoClan.Active, Screen.tabButtonTop.Active));
            change();
            Settle();
            Assert.Equal((!isMember, isMember), (Screen.NoClan.Active, Screen.tabButtonTop.Active));
        }

        // What was said before the player came in is not unread, and what they no longer hear does not stay at home.
        await Say(ann, Events.CLAN_CHAT, new { type = Chat.Clan, content = "before" });
        new CSClanJoinRequest(clan).Send(false);
        Settle();
        // A tab's notice can be tested only while another tab is in view, so the world tab is
        // opened before Ann writes "beside".
        Screen.PressButtonWorld();
        Settle();
        Assert.False(Screen.Tabs[Chat.Clan].Object.Child("notice")!.Active);
        await Say(ann, Events.CLAN_CHAT, new { type = Chat.Clan, content = "beside" });
        Assert.True(Screen.Tabs[Chat.Clan].Object.Child("notice")!.Active);
        Screen.PressButtonTeam();
        Settle();
        Screen.OnClickBtnBack();
        Settle();
        var bar = HomeWays.Tabs!;
        // Even with the clan tab as the last one seen, a line that arrives while the chat is
        // closed must count as unread: 0 becomes 1.
        PopupChatWorld.lastSeenTab = Chat.Clan;
        Assert.Equal(0, CachePvp.chatCountClan);
        await Say(ann, Events.CLAN_CHAT, new { type = Chat.Clan, content = "after" });
        Assert.Equal((1, "Ann: after"), (CachePvp.chatCountClan, bar.lLastChat2.Text));
        await ann.Ask(Events.CLAN_KICK_MEMBER, new { member = CachePvp.Code });
        Settle();
        // Being sent away clears both the unread count and the clan's lines on the bar, which is
        // then as empty as if nobody had spoken.
        Assert.Equal((0, true), (CachePvp.chatCountClan, bar.NoChat.Active));
        await Say(ann, Events.CLAN_CHAT, new { type = Chat.World, content = "to all" });
        Assert.Equal("Ann: to all", bar.lLastChat2.Text);
    }

    /// <summary>
    /// Nobody writes to the world here, so the bar has just clan lines to show. The count must
    /// survive the new link: "one" before it and "two" after it make "2".
    /// </summary>
    [Fact]
    public async Task Where_the_world_is_mute_the_bubble_follows_the_clan()
    {
        var (ann, clan) = await FoundClan();
        Start();
        new CSClanJoinRequest(clan).Send(false);
        Settle();
        var bar = HomeWays.Tabs!;
        await Say(ann, Events.CLAN_CHAT, new { type = Chat.Clan, content = "one" });
        OpenNextLine();
        Assert.Equal("Ann: one", bar.lLastChat1.Text);
        await Say(ann, Events.CLAN_CHAT, new { type = Chat.Clan, content = "two" });
        Assert.Equal(("Ann: two", "2"), (bar.lLastChat2.Text, bar.lChatCount.Text));
    }

    [Fact]
    public async Task After_a_broken_line_private_talks_are_shown_and_a_reader_of_old_lines_stays_with_them()
    {
        var ann = await _meeting.Join("Ann");
        Start();
        await Say(ann, Events.PRIVATE_CHAT_SEND_INBOX, new { receiverCode = CachePvp.Code, content = "psst" });
        // From here on the game misses what the server tells it, so the private tab opens empty
        // although Ann has written. The conversation appears once the next line is open.
        _link!.LosesWhatIsTold = true;
        OpenChat();
        Screen.PressBtnPrivateChat();
        Settle();
        Assert.True(Screen.NoPrivateChat.Active);
        OpenNextLine();
        Assert.Equal((false, 1), (Screen.NoPrivateChat.Active, Screen.PrivateList.Count));

        Screen.PressButtonWorld();
        // Thirty lines give the list enough to scroll. The view is then put at row 5 and must stay
        // near there after the new link, not jump to the newest line.
        for (var i = 0; i < 30; i++) await Say(ann, Events.CLAN_CHAT, new { type = Chat.World, content = $"{i}" });
        Screen.WorldList.ScrollTo(5);
        OpenNextLine();
        Assert.InRange(Screen.WorldList.FirstInView, 3, 5);
    }

    [Fact]
    public async Task Private_lines_stay_unread_until_their_conversation_is_opened()
    {
        var ann = await _meeting.Join("Ann");
        Start();
        var write = new { receiverCode = CachePvp.Code, content = "psst" };
        // The game is away while Ann writes, so the three lines can reach it only from the server
        // at the next start.
        Quit();
        for (var i = 0; i < 3; i++) await Say(ann, Events.PRIVATE_CHAT_SEND_INBOX, write);
        Start();
        OpenChat();
        Assert.Equal(3, CachePvp.GetSumAllChatCount());
        // Neither opening the chat nor loading the home scene again may count as reading: the
        // three stay unread.
        LoadingSceneManager.Instance.LoadSceneHomeUI("Home");
        World.Run(2);
        Settle();
        Assert.Equal(3, CachePvp.GetSumAllChatCount());

        OpenChat();
        Screen.PressBtnPrivateChat();
        Settle();
        // Written while the conversation is in view, so it is read on arrival: 3 + 1 = 4 rows and
        // nothing unread. The restart below checks that this lasts.
        await Say(ann, Events.PRIVATE_CHAT_SEND_INBOX, write);
        Assert.Equal((0, 4, "Ann"), (CachePvp.GetSumAllChatCount(), Screen.PrivateList.Count, Screen.Receiver.lName.Text));
        Quit();
        Start();
        Assert.Equal(0, CachePvp.GetSumAllChatCount());
    }

    [Fact]
    public async Task Who_writes_first_in_a_conversation_that_the_player_has_just_opened_is_read()
    {
        var ann = await _meeting.Join("Ann");
        await Say(ann, Events.CLAN_CHAT, new { type = Chat.World, content = "hi" });
        Start();
        OpenChat();
        ChooseFromProfile(Row(Screen.WorldList, 0).ClickView).Chat();
        // Two calls make eight rounds, time for the popups to close and then for the conversation
        // to be fetched.
        Settle();
        Settle();
        await Say(ann, Events.PRIVATE_CHAT_SEND_INBOX, new { receiverCode = CachePvp.Code, content = "psst" });
        Settle();
        Assert.Equal((0, 1), (CachePvp.GetSumAllChatCount(), Screen.PrivateList.Count));
        Quit();
        Start();
        Assert.Equal(0, CachePvp.GetSumAllChatCount());
    }

    [Fact]
    public async Task The_first_conversation_that_begins_under_the_open_menu_is_there_when_that_closes()
    {
        var ann = await _meeting.Join("Ann");
        Start();
        OpenChat();
        Screen.PressBtnPrivateChat();
        Settle();
        // The first press opens the menu over the empty tab and the second closes it. Ann's line
        // arrives in between, so closing has to show the new state and not the one from before.
        Screen.PressButtonMenu();
        await Say(ann, Events.PRIVATE_CHAT_SEND_INBOX, new { receiverCode = CachePvp.Code, content = "psst" });
        Screen.PressButtonMenu();
        Settle();
        Assert.Equal((false, 1), (Screen.NoPrivateChat.Active, Screen.PrivateList.Count));
    }

    [Fact]
    public async Task The_private_tab_shows_a_first_conversation_that_the_server_tells_of_only_after_the_tap()
    {
        var ann = await _meeting.Join("Ann");
        Start();
        OpenChat();
        Screen.OnClickBtnBack();
        Settle();
        await Say(ann, Events.PRIVATE_CHAT_SEND_INBOX, new { receiverCode = CachePvp.Code, content = "psst" });
        // OpenChat is not used here because it settles, which would let the server answer before
        // the private tab is pressed. World.Run does not tick the server.
        HomeWays.Tabs!.OnClickBtnChat();
        // The server's answer is nearly always still on its way.
        World.Run(0.5);
        Screen.PressBtnPrivateChat();
        Settle();
        Assert.Equal((false, 1), (Screen.NoPrivateChat.Active, Screen.PrivateList.Count));
    }

    [Fact]
    public async Task A_face_leads_to_a_conversation_which_can_be_blocked_unblocked_and_deleted()
    {
        var ann = await _meeting.Join("Ann");
        await Say(ann, Events.CLAN_CHAT, new { type = Chat.World, content = "hi" });
        Start();
        OpenChat();
        Notifier.Instance!.ResetShowing();
        Row(Screen.WorldList, 0).ClickInviteToTeam();
        Settle();
        Assert.Equal("Join a clan first.", Notifier.Instance.lNotification.Text);

        // Kept to check that choosing to chat closes the profile and the choice again: the stack
        // must return to this depth.
        var depth = PopupStack.PopupStackCount;
        ChooseFromProfile(Row(Screen.WorldList, 0).ClickView).Chat();
        Settle();
        Settle();
        Type("hello Ann\n");
        Assert.Equal((depth, 1), (PopupStack.PopupStackCount, Screen.PrivateList.Count));
        Assert.NotEmpty(PopupChatWorld.privateConversationId);
        await Say(ann, Events.PRIVATE_CHAT_SEND_INBOX, new { receiverCode = CachePvp.Code, content = "rude" });

        Screen.PressButtonMenu();
        Settle();
        var choice = ChooseFromProfile(Screen.OnClickChatView);
        choice.Block();
        Settle();
        // Row 0 is Bob's own "hello Ann" and row 1 is Ann's "rude", which the notice now covers.
        Assert.Equal(("Unblock", "[i]You blocked this player.[/i]"), (choice.lBlockChat.Text, Row(Screen.PrivateList, 1).lText.Text));
        Assert.Equal((0, 1), (Screen.scrollPrivateConversations.Count, Screen.scrollBlocks.Count));
        // Opening the talk with a blocked player must not move it back among the conversations:
        // the lists stay at 0 and 1.
        choice.Chat();
        Settle();
        Settle();
        Screen.PressButtonMenu();
        Settle();
        Assert.Equal((0, 1), (Screen.scrollPrivateConversations.Count, Screen.scrollBlocks.Count));

        // Unblocking has to come before deleting, since it returns the conversation to the list
        // from which index 0 is then taken.
        Screen.scrollBlocks.GetItemByDataIndex(0)!.UnblockUser();
        Settle();
        Screen.scrollPrivateConversations.GetItemByDataIndex(0)!.DeleteConversation();
        Settle();
        PopupRegistry.Current!.GetPopup<PopupNotice>()!.OnOK();
        Settle();
        Assert.Equal((true, 0, ""), (Screen.NoPrivateChat.Active, Screen.PrivateList.Count, PopupChatWorld.privateChatReceiverCode));
    }

    [Fact]
    public async Task Who_has_only_blocked_somebody_is_offered_no_line_to_nobody()
    {
        var ann = await _meeting.Join("Ann");
        await Say(ann, Events.CLAN_CHAT, new { type = Chat.World, content = "hi" });
        Start();
        OpenChat();
        ChooseFromProfile(Row(Screen.WorldList, 0).ClickView).Block();
        Settle();
        // Called with the chat already open: it steps back to home and opens the popup afresh.
        OpenChat();
        Screen.PressBtnPrivateChat();
        Settle();
        Assert.Equal((1, false), (BlockedPlayers.All.Count, Screen.tabButtonTop.Active));
    }

    [Fact]
    public async Task A_double_tap_blocks_a_player_and_leaves_the_menu_and_the_emoji_open()
    {
        var ann = await _meeting.Join("Ann");
        Start();
        OpenChat();
        var choice = PopupRegistry.Current!.GetPopup<PopupBlockChat>()!.ShowPopup2();
        choice.SetUp(new Player { code = $"{ann.Player}" });
        Settle();
        // If both taps counted, the second would unblock again and the label would change back.
        await DoubleTap(choice.Object.Find("block")!);
        Assert.Equal("Unblock", choice.lBlockChat.Text);

        choice.OnClickBtnBack();
        Settle();
        await DoubleTap(Screen.Object.Find("faces")!);
        Assert.True(Screen.gEmoji.Active);
        Screen.PressBtnPrivateChat();
        Settle();
        await DoubleTap(Screen.MenuButton.Object);
        Assert.Equal(PopupChatWorld.MENU_DEACTIVE, Screen.MenuIcon.Sprite);
    }

    [Fact]
    public async Task A_bought_theme_outlasts_a_restart_and_a_fourth_emoji_waits_for_a_word()
    {
        Start();
        CacheGame.SetTotalGemRuvoQB(450);
        OpenChat();
        foreach (var theme in (int[])[3, 2])
        {
            // Both themes are asked for and a single notice is confirmed. Theme 2 is bought for
            // 450 - 150 = 300 gems, and theme 3 stays unowned.
            Screen.emojiMenus[theme].Click();
            Screen.btnUnlockEmoji.Click();
            Settle();
        }
        PopupRegistry.Current!.GetPopup<PopupNotice>()!.OnOK();
        Settle();
        Quit();
        Start();
        Assert.Equal((150, true, false), (CacheGame.GetTotalGem(), AnticheatCache.GetEmojiOwn(2), AnticheatCache.GetEmojiOwn(3)));

        OpenChat();
        // Enough time passes before each press, so the fourth is not stopped for coming too soon
        // but for being the fourth emoji without a word between: three rows and a notice on top.
        for (var i = 1; i <= 4; i++) await After3Seconds(() => Screen.ButtonChatEmoji($"Emo2_{i}"));
        Assert.Equal((3, true), (Screen.WorldList.Count, PopupStageManager.isTop(typeof(PopupNotice))));
        Screen.OnClickBtnBack();
        await After3Seconds(() => Screen.Typed.Focus());
        Type("word\n");
        await After3Seconds(() => Screen.ButtonChatEmoji("Emo2_1"));
        // Rows 0 to 2 are the emojis and row 3 is "word", after which an emoji is accepted again
        // as row 4.
        Assert.Equal("Emo2_1", Row(Screen.WorldList, 4).sEmoji.Sprite);
        // Newest first and without repeats: the last press moves Emo2_1 from fourth place to the
        // front. Emo2_4 is listed although its line was not sent, and the Emo1 entries, not
        // pressed here, fill the rest.
        Assert.Equal(["Emo2_1", "Emo2_4", "Emo2_3", "Emo2_2", "Emo1_1", "Emo1_2", "Emo1_3", "Emo1_4"], Emojis.Recent);
    }

    private static InfiniteItemChatWorld Row(InfiniteListChatWorldPopulator list, int index) => list.GetItemByDataIndex(index)!;

    private void Start()
    {
        // Quit breaks the old link, so each run gets a new one to the same server.
        _game.Start(_link = new BreakingLink(_meeting.Server));
        (CachePvp.Name, PopupHighlightContent.showed) = ("Bob", true);
        // Set before GameStart opens, so that the opening already finds level 15, the welcome gift
        // claimed and today's login noted. A start after Quit writes these values again, so a test
        // cannot use them to check what was saved.
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 15);
        RuvoCacheGame.SetClaimWelcomeGift();
        CacheGame.SetLastDayLogin(CachePvp.dateTime.Day);
        OrrinCacheGame.SetLastDayOf30Days();
        AnticheatCache.SetStatusLevelTutorial([15, 1]);
        CacheGame.SetZizurShipIsUnlocked(1, 1);
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1 });
        new GameStart().Open();
        // Home can be active while the loading cover still lies over it, so both are waited for.
        Installation.WaitUntil(() => LoadingSceneManager.isHomeActive && !LoadingSceneManager.IsCovering);
        Settle();
    }

    private void Quit()
    {
        // The link breaks before the game quits, and the settling afterwards gives the server
        // ticks in which to notice. The server itself runs on, so Ann can write meanwhile.
        _link!.Break();
        _game.Quit();
        Settle();
    }

    private void OpenNextLine()
    {
        _link!.OpenNext();
        Settle();
    }

    /// <summary>All that was asked is answered, and popups have arrived.</summary>
    private void Settle()
    {
        // An answer may lead the game to ask again, and that is answered by the next round's tick,
        // hence the alternation. Four rounds are 0.6 seconds of game time; the meeting's clock is
        // not moved.
        for (var round = 0; round < 4; round++)
        {
            _meeting.Server.Tick().Wait();
            World.Run(0.15);
        }
    }

    private void OpenChat()
    {
        // Home may have gifts and offers to show first.
        for (var (rests, tries) = (0, 0); rests < 3 && tries < 30; tries++, Settle())
        {
            rests = PopupStageManager.isTop(typeof(PopupHome)) ? rests + 1 : 0;
            if (rests == 0) PopupStack.Peek()!.OnClickBtnBack();
        }
        HomeWays.Tabs!.OnClickBtnChat();
        Settle();
        Assert.True(PopupStageManager.isTop(typeof(PopupChatWorld)));
    }

    /// <summary>
    /// Takes the action that asks for a profile, since a chat row and the private tab's head both
    /// lead there. The choice is returned open, for the caller to chat or block.
    /// </summary>
    private PopupBlockChat ChooseFromProfile(Action askForProfile)
    {
        askForProfile();
        Settle();
        Assert.IsType<PopupShowProfile>(PopupStack.Peek()).ButtonChatPrivate();
        Settle();
        return Assert.IsType<PopupBlockChat>(PopupStack.Peek());
    }

    /// <summary>
    /// Text without a line break at its end stays in the field unsent.
    /// </summary>
    private void Type(string keys)
    {
        Input.FeedText(keys);
        Settle();
    }

    private async Task DoubleTap(SceneObject button)
    {
        // The button's bounds are in world units, while touches are fed in canvas units.
        var place = button.Need<Button>().WorldBounds.Centre * View.CanvasPerUnit;
        for (var tap = 0; tap < 2; tap++)
        {
            foreach (var isDown in (bool[])[true, false])
            {
                // Press and release each get a step of their own, or the game would not see them
                // as two events.
                Input.FeedTouch(0, isDown, place);
                World.Step();
            }
            // Lets the answer to the first tap arrive before the second, the case in which a plain
            // toggle would undo itself.
            await _meeting.Server.Tick();
            World.Run(0.15);
        }
        Settle();
    }

    /// <summary>Its leader is grown enough for one.</summary>
    private async Task<(TestLine Ann, long Clan)> FoundClan()
    {
        var ann = await _meeting.Join("Ann");
        // Must come before the clan is created. The level text is "00040" followed by 25 zeros, 30
        // digits in all.
        await ann.Ask(Events.UPDATE_PLAYER,
            new { sequence = 2, player = new { name = "Ann", diamond = 100, levelValueData = $"{40:D5}{0:D25}" }, clientData = new { } });
        return (ann, (await ann.Ask(Events.CLAN_CREATE, new { name = "Owls" })).GetProperty("info").GetProperty("id").GetInt64());
    }

    private async Task Say(TestLine line, string name, object message)
    {
        // Moves the server's clock so that lines said one after another are not refused as too
        // soon.
        await _meeting.Pass(TimeSpan.FromSeconds(2));
        await line.Say(name, JsonSerializer.Serialize(message));
        Settle();
    }

    private async Task After3Seconds(Action press)
    {
        // Moves both clocks, as the game and the server each measure the wait by their own; the
        // press comes after it.
        await _meeting.Pass(TimeSpan.FromSeconds(3));
        World.Run(3.1);
        press();
        Settle();
    }
}
