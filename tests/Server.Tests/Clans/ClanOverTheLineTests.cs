/*
 * Plays the game client through its clan screens against the server in Host, while other players
 * act on that server over lines of their own. A test seats those players, lets Start boot the
 * client and walk it to the clan page, then presses buttons through Do, Toast or CloseRewards.
 * These hand over to Settle, which steps server and world in turn, so messages move only while a
 * test is settling or stepping by hand. Afterwards the visible screen, the client's static caches
 * and sometimes the server's own state are compared. The BreakingLink that Start creates can
 * swallow or hold messages, and OpenNextLine or a Quit followed by a Start shows what the client
 * then makes good.
 */
using Quorvel.Game.Combat;
using Quorvel.Game.Meta;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server.Tests;

/// <summary>The real game on its clan page, and other players on other lines of the same server.</summary>
public sealed partial class ClanOverTheLineTests : ClanTest
{
    private readonly Installation _game = new();
    /// <summary>
    /// Taken when the test object is built, before a test can swap the probe for one that reports
    /// no connection, so that Dispose can put the former one back.
    /// </summary>
    private readonly Func<bool> _probe = Reachability.Probe;
    /// <summary>
    /// Null until Start has run, and replaced by each further Start, so a test must read it anew
    /// after a restart. LosesWhatIsTold drops what the server says although the server has acted;
    /// LosesWhatIsSent drops what the client says, so the server has not acted at all.
    /// </summary>
    private BreakingLink? _link;

    /// <summary>
    /// Looked up at each use instead of being kept, because a Quit and a new Start build another
    /// home with another page. It can be read only while a home exists.
    /// </summary>
    private static PopupTeamGeneral Page => (PopupTeamGeneral)HomeUIManager.Instance!.PopupTeam!;

    /// <summary>
    /// The cast goes through the page's own field, so it yields the screen whether it is in play or
    /// not; Shown relies on that when it asks both screens for InPlay.
    /// </summary>
    private static LobbyTeamPopup Lobby => (LobbyTeamPopup)Page.pLobby;

    private static StartTeamPopup StartScreen => (StartTeamPopup)Page.pStart;

    /// <summary>What the player has before them.</summary>
    private static string Shown => PopupStack.Peek() is not PopupHome and { } top ? top.GetType().Name
        : string.Join('+', ((SubPopupTeamNonStack[])[Lobby, StartScreen]).Where(screen => screen.InPlay).Select(screen => screen.GetType().Name));

    /// <summary>
    /// Runs after each test. The game is stopped first, then the static state that would outlive it
    /// is put back, since the next test runs in the same process and would otherwise begin with
    /// this one's probe, listeners and login flags.
    /// </summary>
    public override void Dispose()
    {
        _game.Dispose();
        Reachability.Probe = _probe;
        Simple.Center.Instance.Clear();
        CSSCInitManager.validatedToken = CSSCInitManager.validatedDeviceId = false;
        PopupHighlightContent.showed = false;
        base.Dispose();
    }

    /// <summary>
    /// One long walk in which the steps build on each other: the gems fall from 250 to 150 to 50,
    /// and Ann has to be let in before she can be kicked, and kicked before the founder can leave.
    /// </summary>
    [Fact]
    public async Task The_player_founds_a_closed_clan_lets_somebody_in_and_runs_it()
    {
        // The name carries markup on purpose: the question before the kick must show the brackets
        // as typed characters, which the IsPlain check further down confirms.
        var ann = await Pilot("[b]Ann");
        Start();
        var form = Do<BuildTeamPopup>(StartScreen.StartTeam);
        // Nothing has been typed yet, so the name has zero characters. The refusal has to leave
        // the form open, because the emblems are opened from it next.
        Assert.Equal("Please enter 3 or more characters.", Toast(form.Accept));
        var emblems = Do<AvatarTeamPopup>(form.SelectAvatar);
        emblems.lsAvatar.Children[7].Need<Button>().Click();
        Do<BuildTeamPopup>(emblems.OnClickBtnBack);
        Do<AvatarTeamPopup>(form.SelectAvatar);
        // Going back from the emblems is no choice: the form keeps avatar 0, while the picker
        // still has 7 marked when it is opened a second time.
        Assert.Equal((0, 7), (form.avatar, emblems.avatar));
        Do<BuildTeamPopup>(emblems.OnClickBtnBack);
        form.inputName.Text = "Night Owls";
        // One press moves the clan off its first type. The rest of the test needs this, because
        // Ann's request must wait for an answer instead of seating her at once.
        form.OnClickType();
        var greeting = Do<PopupClanCongratulation>(form.Accept);
        // Start gave 250 gems and founding costs 100, which leaves 150.
        Assert.Equal(("Night Owls", 150), (greeting.lNameClan.Text, CacheGame.GetTotalGem()));
        Do<LobbyTeamPopup>(greeting.OnClickBtnBack);

        await ann.Ask(Events.CLAN_JOIN_REQUEST, new { id = CachePvp.clanId });
        var headquarters = Do<HeadQuaterTeamPopup>(Lobby.OpenHeadQuater);
        var settings = Do<SaveSettingTeamPopup>(Part<TeamHeadQuaterInfo>(headquarters).Expand);
        var requests = Do<RequestTeamPopup>(settings.Request);
        Do<RequestTeamPopup>(Part<ItemJoinClanRequest>(requests).PressButtonAccept);
        // The answered row stays on the list with its new status, so it can still be found after
        // the server has replied.
        Assert.Equal("Accepted", Part<ItemJoinClanRequest>(requests).lStatus.Text);
        Do<SaveSettingTeamPopup>(requests.OnClickBtnBack);

        Assert.Equal("", settings.input.Text);
        settings.input.Text = "Hoot";
        settings.Save();
        // No Settle has run since Save, so the cached clan must still hold the old text: the
        // client may change it only when the server has agreed.
        Assert.Equal("", CachePvp.clanInfo!.introduction);
        // The empty press only settles, which brings in the answer to Save. The tuple is built
        // from left to right, so Toast has finished before the introduction is read; the other
        // order would read the old text.
        Assert.Equal(("Completed", "Hoot"), (Toast(() => { }), CachePvp.clanInfo!.introduction));
        // With Ann still a member the founder cannot simply leave: Quit raises permissionNoti over
        // the settings, and the first Back takes away only that notice. Once Ann is gone, the same
        // Quit leads to a question that can be confirmed.
        Do<SaveSettingTeamPopup>(settings.Quit);
        Assert.True(headquarters.permissionNoti.Active);
        Do<SaveSettingTeamPopup>(settings.OnClickBtnBack);
        Assert.False(headquarters.permissionNoti.Active);
        var invite = Do<InviteTeamPopup>(settings.Invite);
        invite.inputFindMember.Text = "424242";
        Assert.Equal("No player has this ID.", Toast(invite.Find));
        Do<SaveSettingTeamPopup>(invite.OnClickBtnBack);
        Do<HeadQuaterTeamPopup>(settings.OnClickBtnBack);

        var mail = Do<PopupTeamMail>(Part<TeamHeadQuaterInfo>(headquarters).OpenMail);
        mail.btnAction[2].Click();
        Do<PopupTeamMail>(mail.btnNextPart1.Click);
        mail.ButtonCheckAll();
        Assert.Equal("Mail sent!", Toast(mail.bSend));
        Do<HeadQuaterTeamPopup>(mail.OnClickBtnBack);

        // Row 0 is the founder, so index 1 is Ann, the only other member.
        var question = Do<MemberSettingTeamPopup>(Part<InfiniteListMyClanPopulator>(headquarters).GetItemByDataIndex(1)!.bKick);
        Assert.Equal(("Remove [b]Ann from the clan?", true), (question.textConfirm.Text, question.textConfirm.IsPlain));
        Do<HeadQuaterTeamPopup>(question.Confirm);
        // Asks the server rather than the client's list, so a row that merely vanished from the
        // screen would not pass.
        Assert.Null(await ClanOf(ann));
        Do<SaveSettingTeamPopup>(Part<TeamHeadQuaterInfo>(headquarters).Expand);
        Do<StartTeamPopup>(Do<MemberSettingTeamPopup>(settings.Quit).Confirm);

        // Leaving the form before the answer founds nothing for free.
        Do<BuildTeamPopup>(StartScreen.StartTeam).inputName.Text = "Kites";
        // This is the screen kept from the first founding. Its button must work again, or the
        // second clan could not be founded.
        Assert.True(form.bAccept.Active);
        // No Settle lies between Accept and Back, so the answer finds the form already left. The
        // lobby must open all the same and the price must be taken: 150 - 100 = 50.
        form.Accept();
        Do<LobbyTeamPopup>(form.OnClickBtnBack);
        Assert.Equal(50, CacheGame.GetTotalGem());
    }

    [Fact]
    public async Task A_clan_whose_founder_lost_the_line_before_the_answer_is_paid_at_the_next_start_and_once()
    {
        Start();
        FoundWithoutAnAnswer();
        // The server has founded the clan, as the next check shows, but the client never heard of
        // it and so has paid nothing yet.
        Assert.Equal(250, CacheGame.GetTotalGem());
        Assert.NotNull(await Host.Get(server => server.Get<Clans>().SeatOf(CachePvp.MyCode)));
        // The first start must collect the open price, 250 - 100 = 150. The second must find
        // nothing left to collect; a price taken twice would leave 50.
        for (var start = 0; start < 2; start++)
        {
            Quit();
            // Null keeps the purse as the last run left it. The usual 250 would refill it and hide
            // whether the price was paid.
            Start(gems: null);
            Assert.Equal((150, "Night Owls"), (CacheGame.GetTotalGem(), CachePvp.clanInfo!.name));
        }
    }

    /// <summary>
    /// The same lost founding as above, but the game keeps running and the player has gone home, so
    /// the price must be taken without the clan page being open: isEnable is false while the gems
    /// stand at 150.
    /// </summary>
    [Fact]
    public void What_the_clan_pays_or_takes_is_settled_on_the_next_line_wherever_the_player_is()
    {
        Start();
        FoundWithoutAnAnswer();
        HomeWays.Tabs!.OnClickBtnHome();
        Settle();
        _link!.OpenNext();
        Settle();
        Assert.Equal((false, 150), (PopupTeamGeneral.isEnable, CacheGame.GetTotalGem()));
    }

    [Fact]
    public async Task An_applicants_lobby_opens_by_itself_and_a_kick_closes_all_his_screens()
    {
        var master = await Pilot("M");
        var id = await Found(master);
        // Each pilot joins first and is then promoted, so A becomes vice master before B.
        foreach (var name in (string[])["A", "B"]) await master.Ask(Events.CLAN_GRANT_VICE_MASTER, new { member = $"{(await Pilot(name, clan: id)).Player}" });
        await Pilot("X", clan: id);
        // Changed only now, after A, B and X have joined an open clan. From here on a join request
        // waits for the master.
        await master.Ask(Events.CLAN_EDIT, new { id, type = 1 });
        Start();
        var search = Do<SearchTeamPopup>(StartScreen.SearchTeam);
        var sheet = Do<TeamInfoTeamPopup>(Part<InfiniteItemClanSuggest>(search).bJoin).sheet;
        // The expected order is by rank, not by time of joining: the master, then the two vice
        // masters with the later one first, then the plain member.
        Assert.Equal(["M", "B", "A", "X"], sheet.players.Select(player => player.name));
        Assert.True(sheet.infoGo.Active);
        // The clan record brings just one member while the sheet lists four players, so the list
        // above cannot have been read from that record.
        Assert.Single(sheet.ci!.members!);

        // A refusal must leave the Join button in place, because the next edit names no
        // requiredLevel and thereby lifts the bar; the same button then sends the request and
        // disappears.
        await master.Ask(Events.CLAN_EDIT, new { id, type = 1, requiredLevel = 100 });
        Assert.Equal(("Your level is too low for this clan.", true), (Toast(sheet.Join), sheet.bJoin.Active));
        await master.Ask(Events.CLAN_EDIT, new { id, type = 1 });
        Assert.Equal(("Your request is on its way.", false), (Toast(sheet.Join), sheet.bJoin.Active));
        await master.Ask(Events.CLAN_EDIT, new { id, type = 0 });
        // The clan is open again, so a fresh look at it must offer Join although the earlier
        // request is still waiting. The master's answer to that request then seats the player.
        Do<TeamInfoTeamPopup>(() => sheet.Ask(id));
        Assert.True(sheet.bJoin.Active);
        await master.Ask(Events.CLAN_CONFIRM_JOIN_REQUEST, new { code = CachePvp.Code });
        Do<LobbyTeamPopup>(() => { });

        var headquarters = Do<HeadQuaterTeamPopup>(Lobby.OpenHeadQuater);
        // Player 1 on the sheet is B. After this swap the ranks are M as master, A and the player
        // as vice masters, and B and X as plain members.
        await master.Ask(Events.CLAN_REVOKE_VICE_MASTER, new { member = sheet.players[1].code });
        await master.Ask(Events.CLAN_GRANT_VICE_MASTER, new { member = CachePvp.Code });
        Do<HeadQuaterTeamPopup>(() => { });
        // A vice master may act only on those below him: M, A and the player himself have no
        // button, B and X do.
        Assert.Equal([false, false, false, true, true],
            Part<InfiniteListMyClanPopulator>(headquarters).Rows.Select(row => ((InfiniteItemMyClan)row).buttonReadmore.Active));
        Do<HeadQuaterTeamPopup>(Do<PopupShowProfile>(Part<InfiniteItemMyClan>(headquarters).OnClick).OnClickBtnBack);

        Do<SaveSettingTeamPopup>(Part<TeamHeadQuaterInfo>(headquarters).Expand);
        await master.Ask(Events.CLAN_KICK_MEMBER, new { member = CachePvp.Code });
        // The settings lay over the headquarters when the kick came. Both must close without a
        // press, leaving the start screen.
        Do<StartTeamPopup>(() => { });
        await master.Ask(Events.CLAN_INVITATION, new { member = CachePvp.Code });
        Do<StartTeamPopup>(() => { });
        Do<StartTeamPopup>(StartScreen.ShowInvitations);
        Do<LobbyTeamPopup>(Part<ItemClanInvite>(StartScreen).bAccept);
    }

    /// <summary>
    /// The later invitation stands higher, so the list reads Dan, Cay, Ann and index 1 is Cay. If a
    /// first tap declined him at once, the list would close up and a second tap on the same spot
    /// could hit Ann.
    /// </summary>
    [Fact]
    public async Task A_double_tap_declines_no_invitation_but_asks_about_the_one_that_it_hit()
    {
        Start();
        foreach (var name in (string[])["Ann", "Cay", "Dan"])
        {
            var master = await Pilot(name);
            await Found(master, name);
            Assert.Equal(0, await StatusOf(master, Events.CLAN_INVITATION, new { member = CachePvp.Code }));
        }
        Do<StartTeamPopup>(StartScreen.ShowInvitations);
        var list = Part<InfiniteListPopulatorClanInvite>(StartScreen);
        // The button's centre is in world units while touches are fed in canvas units, hence the
        // factor. The place is taken once, before the taps, so both hit the same spot even if the
        // rows move.
        var place = list.GetItemByDataIndex(1)!.Object.Find("deny")!.Need<Button>().WorldBounds.Centre * View.CanvasPerUnit;
        for (var tap = 0; tap < 2; tap++)
        {
            foreach (var isDown in (bool[])[true, false])
            {
                // Press and release each get a world step of their own, so that the game sees them
                // as two states of one touch.
                Input.FeedTouch(0, isDown, place);
                World.Step();
            }
            // The server moves between the taps as well, so an answer to the first one could
            // already have changed the list before the second lands.
            await Host.Server.Tick();
            World.Run(0.15);
        }
        Settle();
        // All three are still there after two taps; only OK on the notice that is now on top
        // removes one, and it must be Cay.
        Assert.Equal(["Dan", "Cay", "Ann"], list.originalData.Select(clan => clan.name));
        Do<StartTeamPopup>(Assert.IsType<PopupNotice>(PopupStack.Peek()).OnOK);
        Assert.Equal(["Dan", "Ann"], list.originalData.Select(clan => clan.name));
    }

    [Fact]
    public async Task Whoever_was_declined_while_at_home_may_ask_again_from_there()
    {
        var master = await Pilot("M");
        var id = await Found(master, type: ClanInfo.Closed);
        Start();
        HomeWays.Tabs!.OnClickBtnHome();
        var sheet = Do<TeamInfoGlobalPopup>(() => HomeWays.Show(nameof(TeamInfoGlobalPopup), id)).sheet;
        Do<TeamInfoGlobalPopup>(sheet.Join);
        // The request is pending, so the sheet shows its inactive button in place of Join.
        Assert.True(sheet.bJoinDeactive.Active);
        ((TeamInfoGlobalPopup)PopupStack.Peek()!).OnClickBtnBack();
        Settle();
        // The player is at home with the sheet closed when the rejection arrives. Opening the
        // sheet again must offer Join, so the news has to count even without a screen to show it.
        Assert.Equal(0, await StatusOf(master, Events.CLAN_CONFIRM_JOIN_REQUEST, new { code = CachePvp.Code, action = SCClanConfirmJoinRequest.REJECT }));
        Settle();
        Do<TeamInfoGlobalPopup>(() => HomeWays.Show(nameof(TeamInfoGlobalPopup), id));
        Assert.True(sheet.bJoin.Active);
    }

    [Fact]
    public async Task A_new_leader_goes_on_reading_the_description_and_may_write_it()
    {
        var master = await Pilot("M");
        var id = await Found(master);
        // The player joins as a plain member, which is why the confirm button is missing at first.
        Start(id);
        var page = Do<TeamDescriptionPopup>(Lobby.OpenDescription);
        Assert.False(page.btnConfirm.Active);
        await master.Ask(Events.CLAN_DESCRIPTION, new { id, des = "Hoot" });
        await master.Ask(Events.CLAN_GRANT_VICE_MASTER, new { member = CachePvp.Code });
        // Nothing is pressed: the promotion alone has to bring the button, and the open page must
        // also show the text that the master wrote meanwhile.
        Do<TeamDescriptionPopup>(() => { });
        Assert.Equal((true, "Hoot"), (page.btnConfirm.Active, page.input.Text));
    }

    [Fact]
    public async Task The_members_list_stays_where_it_was_after_a_profile_and_a_kick_and_begins_anew_from_its_top()
    {
        var (clan, mates) = await ClanOfFive();
        // Five members, ten late ones and the player make 16, enough rows for the list to be
        // scrolled.
        for (var i = 0; i < 10; i++) await Pilot($"Late{i}", clan: clan);
        Start(clan);
        // Hands the clan to the player, since he is to kick another member below.
        await mates[0].Ask(Events.CLAN_GRANT_MASTER, new { member = CachePvp.Code });
        var headquarters = Do<HeadQuaterTeamPopup>(Lobby.OpenHeadQuater);
        var list = Part<InfiniteListMyClanPopulator>(headquarters);
        list.ScrollTo(4);
        // Read back from the list instead of assuming 4, so the checks compare with where the
        // scroll really came to rest.
        var place = list.FirstInView;
        Do<HeadQuaterTeamPopup>(Do<PopupShowProfile>(list.GetItemByDataIndex(8)!.OnClick).OnClickBtnBack);
        Assert.Equal(place, list.FirstInView);
        Do<HeadQuaterTeamPopup>(Do<MemberSettingTeamPopup>(list.GetItemByDataIndex(8)!.bKick).Confirm);
        // One of the 16 has been kicked, so 15 remain, and the first row in view has not moved.
        Assert.Equal((place, 15), (list.FirstInView, list.Count));
        // The page looks for news by itself, but not while a member's actions are unfolded.
        var row = list.GetItemByDataIndex(8)!;
        row.ButtonReadmore();
        World.Run(12);
        Assert.True(row.isOpened);
        Do<LobbyTeamPopup>(headquarters.OnClickBtnBack);
        Do<HeadQuaterTeamPopup>(Lobby.OpenHeadQuater);
        // Coming back from the lobby is a new visit, unlike the return from a profile, so the
        // scroll place is dropped.
        Assert.Equal(0, list.FirstInView);
    }

    [Fact]
    public async Task One_card_serves_one_request_and_given_cards_arrive_once_at_the_next_start()
    {
        var (clan, mates) = await ClanOfFive();
        foreach (var mate in mates.Take(2)) await AskForCards(mate);
        Start(clan);
        OrrinCacheGame.SetZizurShipCards(9, 1, default, default);
        var aid = Do<AidTeamPopup>(Lobby.OpenAidCenter);
        // Not settled on purpose: the second request is clicked before the server has answered the
        // first, with just one card in stock.
        aid.requests[0].gButtonDonate.Click();
        Do<AidTeamPopup>(aid.requests[1].gButtonDonate.Click);
        // One gift went out: 1 - 1 = 0 cards and 10 medals. Had both clicks counted, there would
        // be 20 medals for a single card.
        Assert.Equal((0, 10, DonateObstacle.NoCard), (OrrinCacheGame.GetZizurShipCards(9), CachePvp.Medal, aid.requests[1].typeDonateDeactive));

        CacheGame.SetZizurShipIsUnlocked(9, 1);
        var picker = Do<PopupSelectCardType>(aid.OpenPopupSelectCard);
        // Card 25 stands for the cards of ship 9, as the count of that ship's cards after the
        // gifts shows.
        picker.gridAircraft.GetAll<ElementSelectCardType>().Single(tile => (int)tile.Card == 25).button.Click();
        Do<AidTeamPopup>(picker.OnClickBtnConfirm);
        Assert.Equal("0/5", Part<AidHistoryItem>(aid).lProgress.Text);
        Do<AidTeamPopup>(aid.OpenRequest);
        Assert.Equal((true, false), (aid.myRequest.InPlay, aid.createRequestGo.Active));
        // Taken before Quit, because the screen that holds the request goes away with the game.
        var chatId = aid.myRequest.m_Chat!.id;
        Quit();
        // Five mates give one card each while the player is away, which fills the request of 5.
        foreach (var mate in mates) await mate.Ask(Events.CLAN_DONATE, new { chatId });
        for (var start = 0; start < 2; start++)
        {
            if (start > 0) Quit();
            Start();
            // The player's own card was given away, so the stock goes from 0 to 5 on the first
            // start. The second start must not hand out the same gifts again, which would make 10.
            Assert.Equal(5, OrrinCacheGame.GetZizurShipCards(9));
        }

        aid = Do<AidTeamPopup>(Lobby.OpenAidCenter);
        // The wait for the next request outlives both restarts, and Host.Pass below moves the
        // clock past it.
        Assert.Equal((true, "08:00:00"), (aid.requestNotReadyGo.Active, aid.lStatusTimeDonate.Text));
        Do<LobbyTeamPopup>(aid.OnClickBtnBack);
        await Host.Pass(TimeSpan.FromHours(8));
        Assert.True(Do<AidTeamPopup>(Lobby.OpenAidCenter).createRequestGo.Active);
    }

    [Fact]
    public async Task A_request_that_the_players_card_fills_stays_until_its_medals_have_risen()
    {
        var (clan, mates) = await ClanOfFive();
        await AskForCards(mates[0]);
        Start(clan);
        OrrinCacheGame.SetZizurShipCards(9, 1, default, default);
        var aid = Do<AidTeamPopup>(Lobby.OpenAidCenter);
        var row = aid.requests[0];
        // Four mates bring the request to 4 of 5, so the player's single card is the one that
        // completes it.
        foreach (var mate in mates[1..]) Assert.Equal(0, await StatusOf(mate, Events.CLAN_DONATE, new { chatId = row.m_Chat!.id }));
        row.gButtonDonate.Click();
        Settle();
        // A filled request would leave the list at once, taking its effect with it. The row
        // therefore has to stay until the medals have risen, and the empty-list hint has to wait
        // as long.
        Assert.Equal((true, false), (row.medalEffect.ActiveInTree, aid.noRequest.Active));
        World.Run(2);
        Settle();
        Assert.Equal((false, true), (row.Object.Active, aid.noRequest.Active));
    }

    [Fact]
    public async Task The_aid_centres_log_follows_gifts_and_a_broken_line_and_the_next_clan_knows_how_long_to_wait()
    {
        var (clan, mates) = await ClanOfFive();
        Start(clan);
        var aid = Do<AidTeamPopup>(Lobby.OpenAidCenter);
        Do<AidTeamPopup>(Do<PopupSelectCardType>(aid.OpenPopupSelectCard).OnClickBtnConfirm);
        Assert.Equal(0, await StatusOf(mates[0], Events.CLAN_DONATE, new { chatId = aid.myRequest.m_Chat!.id }));
        Settle();
        World.Run(1);
        Settle();
        Assert.Equal("1/5", Part<AidHistoryItem>(aid).lProgress.Text);
        Do<AidTeamPopup>(aid.OpenRequest);
        _link!.LosesWhatIsTold = true;
        Do<AidTeamPopup>(aid.OpenHistory);
        // Part yields null when nothing of that kind is found. The log is empty because its answer
        // was swallowed, and the next line must fill it without another press.
        Assert.Null(Part<AidHistoryItem>(aid));
        OpenNextLine();
        Assert.Equal("1/5", Part<AidHistoryItem>(aid).lProgress.Text);

        new CSClanLeave().Send(false);
        new CSClanJoinRequest(await Found(await Pilot("Zoe"), "Larks")).Send(false);
        // Settle passed as the press doubles the rounds to ten, which gives leaving one clan and
        // joining the next time to be answered one after the other.
        Do<LobbyTeamPopup>(Settle);
        Do<AidTeamPopup>(Lobby.OpenAidCenter);
        // The wait belongs to the player and not to the clan: a clan he has just entered must
        // still refuse him a new request.
        Assert.Equal((false, true, "08:00:00"), (aid.createRequestGo.Active, aid.requestNotReadyGo.Active, aid.lStatusTimeDonate.Text));
    }

    [Fact]
    public async Task The_second_chest_pays_once_also_after_a_tap_without_a_line_and_a_bought_item_is_sold_out()
    {
        var (clan, mates) = await ClanOfFive();
        // The glory has to be earned before the three days pass below; only then does the chest
        // stand open for claiming when the player joins.
        foreach (var mate in mates) await EarnGlory(mate, ClanDeed.DuelWin, ClanDeed.Request);
        foreach (var mate in mates.Take(4)) await EarnGlory(mate, ClanDeed.Donation);
        await Host.Pass(TimeSpan.FromDays(3));
        Start(clan);
        var chest = Do<PopupGloryChest>(Lobby.OpenQuest);
        Assert.Equal((250, true, 447), (chest.starCount, chest.buttonClaim.ActiveInTree, chest.sBarProgress.Size.X));
        var before = Purse();
        // Without a connection the tap may only bring a notice. If it marked the chest as claimed,
        // the payment checked below would be missing.
        Reachability.Probe = () => false;
        Assert.Equal("This needs an internet connection.", Toast(chest.OpenClaim2));
        Reachability.Probe = _probe;
        chest.OpenClaim2();
        chest.bClaim();
        // Claim and Back follow each other without a Settle, so the answer arrives after the chest
        // screen has been left, and the rewards must still come up.
        CloseRewards(chest.OnClickBtnBack);
        Assert.Equal((before.Gold + 7000, before.Gems + 15, before.Cards + 7), Purse());
        Assert.False(Do<PopupGloryChest>(Lobby.OpenQuest).claim.Active);
        // OpenClaim2 works as a switch for the claim panel: this press opens it beside the notice,
        // the next one closes it.
        Assert.Equal("You have already claimed this.", Toast(chest.OpenClaim2));
        Assert.True(chest.claim.Active);
        chest.OpenClaim2();
        Assert.False(chest.claim.Active);
        // The first chest was never claimed by itself here, yet it gives the same notice: the
        // claim of the second covers it.
        Assert.Equal("You have already claimed this.", Toast(chest.OpenClaim1));
        chest.OpenClaim3();
        Assert.False(chest.claim.Active);
        Do<LobbyTeamPopup>(chest.OnClickBtnBack);

        await Host.Get(server => server.Get<Clans>().AddMedals(CachePvp.MyCode, 500));
        var shop = Do<PopupShopClan>(Lobby.OpenTeamShop);
        // BuyItem9 counts from one, so it buys the entry at index 8. Its goods type leads to the
        // card whose stock should grow.
        var (item, card) = (CachePvp.listShopItem![8], AidCard.Of((int)ClanGoods.TypeOf(CachePvp.listShopItem![8].id))!);
        var had = card.Count;
        CloseRewards(shop.BuyItem9);
        Assert.Equal((had + item.quantity, 500 - item.price), (card.Count, CachePvp.Medal));
        Assert.Equal(ScriptLocalization.msg_item_sold_out, Toast(shop.BuyItem9));
        Do<PopupShopClan>(Do<ShopResetPopup>(shop.ButtonReset).ConfirmReset);
        // A reset costs 20 medals: 500 - 20 = 480, less the price of the item bought before. Two
        // resets are left.
        Assert.Equal((480 - item.price, 2), (CachePvp.Medal, shop.m_shop!.resetRemain));

        static (long Gold, long Gems, long Cards) Purse() => (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem(), OrrinCacheGame.GetZizurShipGeneralCards());
    }

    /// <summary>
    /// Run both ways, because a client that keeps running on a new line and one that starts afresh
    /// must reach the same sums.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_chest_bought_goods_and_a_given_card_whose_answers_were_lost_are_settled_on_the_next_line_and_once(bool isStartedAnew)
    {
        var (clan, mates) = await ClanOfFive();
        foreach (var mate in mates) await EarnGlory(mate, ClanDeed.DuelWin, ClanDeed.Donation);
        await Host.Pass(TimeSpan.FromDays(3));
        await AskForCards(mates[0]);
        Start(clan);
        await Host.Get(server => server.Get<Clans>().AddMedals(CachePvp.MyCode, 500));
        OrrinCacheGame.SetZizurShipCards(9, 1, default, default);
        // Opened and left again while the line still works, so that its rows are filled and can be
        // used after the answers stop.
        var aid = Do<AidTeamPopup>(Lobby.OpenAidCenter);
        Do<LobbyTeamPopup>(aid.OnClickBtnBack);
        var shop = Do<PopupShopClan>(Lobby.OpenTeamShop);
        var item = CachePvp.listShopItem![8];
        var (card, gold) = (AidCard.Of((int)ClanGoods.TypeOf(item.id))!, CacheGame.GetTotalCoin());
        var had = card.Count;
        _link!.LosesWhatIsTold = true;
        // Three orders go out together. The server carries them out, but no answer arrives, so the
        // check below expects stock and gold to be unchanged.
        aid.requests[0].ClickDonate();
        shop.BuyItem9();
        SCTournamentClaim.Ask();
        Settle();
        Assert.Equal((1, had, gold), (OrrinCacheGame.GetZizurShipCards(9), card.Count, CacheGame.GetTotalCoin()));
        for (var line = 0; line < 2; line++)
        {
            if (isStartedAnew)
            {
                Quit();
                Start(gems: null);
            }
            else
            {
                OpenNextLine();
            }
            // The first round settles all three: the card is gone, the goods and 7000 gold have
            // arrived, and the medals are 500 + 10 for the gift, less the price. The second round
            // must find the same sums.
            Assert.Equal((0, had + item.quantity, gold + 7000, 510 - item.price),
                (OrrinCacheGame.GetZizurShipCards(9), card.Count, CacheGame.GetTotalCoin(), CachePvp.Medal));
        }
    }

    [Fact]
    public async Task On_a_slow_line_new_goods_are_paid_once_and_the_last_card_serves_one_request()
    {
        var (clan, mates) = await ClanOfFive();
        foreach (var mate in mates.Take(2)) await AskForCards(mate);
        Start(clan);
        await Host.Get(server => server.Get<Clans>().AddMedals(CachePvp.MyCode, 500));
        OrrinCacheGame.SetZizurShipCards(9, 1, default, default);
        var shop = Do<PopupShopClan>(Lobby.OpenTeamShop);
        // Nothing is lost here, only held back, so the player can confirm a second reset before
        // the first is answered.
        _link!.IsStalled = true;
        for (var i = 0; i < 2; i++)
        {
            var question = Do<ShopResetPopup>(shop.ButtonReset);
            question.ConfirmReset();
            Do<PopupShopClan>(question.OnClickBtnBack);
        }
        _link.LetGo();
        Settle();
        // One reset was charged: 500 - 20 = 480 with two left. A second would have made it 460.
        Assert.Equal((480, 2), (CachePvp.Medal, shop.m_shop!.resetRemain));

        Do<LobbyTeamPopup>(shop.OnClickBtnBack);
        var aid = Do<AidTeamPopup>(Lobby.OpenAidCenter);
        _link.IsStalled = true;
        aid.requests[0].gButtonDonate.Click();
        World.Run(6);
        // The only card is promised to the first request and stays promised after this long wait,
        // so the second must be told to wait instead of going out too.
        Assert.Equal(ScriptLocalization.msg_wait_until_ready, Toast(aid.requests[1].gButtonDonate.Click));
        _link.LetGo();
        Settle();
        // The one gift adds its 10 medals to the 480.
        Assert.Equal((0, 490), (OrrinCacheGame.GetZizurShipCards(9), CachePvp.Medal));
    }

    [Fact]
    public async Task Clans_that_were_looked_for_as_the_line_broke_are_shown_on_the_next_one()
    {
        var ann = await Pilot("Ann");
        var id = await Found(ann, "Kites");
        Start();
        var search = Do<SearchTeamPopup>(StartScreen.SearchTeam);
        _link!.LosesWhatIsTold = true;
        Do<SearchTeamPopup>(search.Search);
        Assert.Equal(0, Part<InfiniteListClanSuggest>(search).Count);
        OpenNextLine();
        // The search was not repeated by hand: the client has to ask again itself once the new
        // line is open.
        Assert.Equal("Kites", Assert.Single(Part<InfiniteListClanSuggest>(search).listClan).name);
        search.Search();
        // A failed answer is fed in by hand while the real one is still on its way. It must not
        // empty the list that is already shown.
        new SCClanSearch { status = 1 }.OnData();
        Assert.Equal(1, Part<InfiniteListClanSuggest>(search).Count);
        Do<SearchTeamPopup>(() => { });

        _link.LosesWhatIsTold = true;
        var sheet = Do<TeamInfoTeamPopup>(Part<InfiniteItemClanSuggest>(search).bJoin).sheet;
        Assert.Null(sheet.ci);
        OpenNextLine();
        Assert.Equal((id, true), (sheet.ci?.id, sheet.bJoin.Active));
        Assert.True(sheet.infoGo.Active);
    }

    [Fact]
    public async Task A_clan_that_a_friend_founds_meanwhile_comes_into_the_open_list()
    {
        Start();
        var search = Do<SearchTeamPopup>(StartScreen.SearchTeam);
        var clans = Part<InfiniteListClanSuggest>(search);
        Assert.Equal(0, clans.Count);
        _ = await Found(await Pilot("Ann"), "Kites");
        // Gives the open page time to ask again by itself; the empty press below then brings in
        // the answer.
        World.Run(12);
        Do<SearchTeamPopup>(() => { });
        Assert.Equal("Kites", Assert.Single(clans.listClan).name);
    }

    [Fact]
    public async Task Who_was_let_in_or_sent_away_without_a_line_sees_it_on_the_next_one()
    {
        var master = await Pilot("M");
        var id = await Found(master);
        await master.Ask(Events.CLAN_EDIT, new { id, type = 1 });
        Start();
        new CSClanJoinRequest(id).Send(false);
        Settle();
        // The order matters: only someone who has been let in can be kicked.
        foreach (var (decision, screen) in ((string, string)[])[(Events.CLAN_CONFIRM_JOIN_REQUEST, nameof(LobbyTeamPopup)),
            (Events.CLAN_KICK_MEMBER, nameof(StartTeamPopup))])
        {
            // Set anew in each round, because the line opened at the end of the round before
            // delivers messages again.
            _link!.LosesWhatIsTold = true;
            // The two decisions name the player differently, one as code and the other as member,
            // so both are sent and one call serves the two.
            Assert.Equal(0, await StatusOf(master, decision, new { code = CachePvp.Code, member = CachePvp.Code }));
            OpenNextLine();
            Assert.Equal(screen, Shown);
        }
    }

    [Fact]
    public async Task Home_knows_on_the_next_line_who_was_let_in_or_sent_away_without_one()
    {
        var master = await Pilot("M");
        var id = await Found(master, type: ClanInfo.Closed);
        Start();
        HomeWays.Tabs!.OnClickBtnHome();
        new CSClanJoinRequest(id).Send(false);
        Settle();
        foreach (var (decision, clan) in ((string, long?)[])[(Events.CLAN_CONFIRM_JOIN_REQUEST, id), (Events.CLAN_KICK_MEMBER, null)])
        {
            _link!.LosesWhatIsTold = true;
            Assert.Equal(0, await StatusOf(master, decision, new { code = CachePvp.Code, member = CachePvp.Code }));
            // No clan screen is open, so it is the cached clan that has to follow: its id after
            // the acceptance, null after the kick.
            OpenNextLine();
            Assert.Equal(clan, CachePvp.clanInfo?.id);
        }
        // As if the line had broken before the first answer.
        CachePvp.scMyClan = null;
        OpenNextLine();
        // With no clan answer in the cache the client cannot know where it stands, so the new line
        // has to fetch one again.
        Assert.NotNull(CachePvp.scMyClan);
    }

    [Fact]
    public async Task Who_has_waited_for_the_player_since_the_line_broke_has_a_dot_at_home_on_the_next_one()
    {
        var (ann, cay) = (await Pilot("Ann"), await Pilot("Cay"));
        await Found(ann);
        Start();
        HomeWays.Tabs!.OnClickBtnHome();
        Settle();
        _link!.LosesWhatIsTold = true;
        await ann.Ask(Events.CLAN_INVITATION, new { member = CachePvp.Code });
        OpenNextLine();
        Assert.True(ClanInvitations.HasNew);

        // Founds the clan straight from home, without the form. It is closed so that Cay's request
        // waits and can raise the dot.
        ClanFounding.Ask(new CSClanCreate("Kites", 0, ClanInfo.Closed, 0));
        Settle();
        _link.LosesWhatIsTold = true;
        await cay.Ask(Events.CLAN_JOIN_REQUEST, new { id = CachePvp.clanId });
        OpenNextLine();
        Assert.True(ClanApplicants.HasNew);
    }

    [Fact]
    public async Task An_applicant_who_was_accepted_as_the_line_broke_is_off_the_list_on_the_next_one()
    {
        var ann = await Pilot("Ann");
        Start();
        var form = Do<BuildTeamPopup>(StartScreen.StartTeam);
        form.inputName.Text = "Night Owls";
        form.OnClickType();
        Do<LobbyTeamPopup>(Do<PopupClanCongratulation>(form.Accept).OnClickBtnBack);
        await ann.Ask(Events.CLAN_JOIN_REQUEST, new { id = CachePvp.clanId });
        var headquarters = Do<HeadQuaterTeamPopup>(Lobby.OpenHeadQuater);
        var requests = Do<RequestTeamPopup>(Do<SaveSettingTeamPopup>(Part<TeamHeadQuaterInfo>(headquarters).Expand).Request);
        _link!.LosesWhatIsTold = true;
        Do<RequestTeamPopup>(Part<ItemJoinClanRequest>(requests).PressButtonAccept);
        // The row goes on turning because the server's yes was swallowed, although Ann is already
        // a member there.
        Assert.True(Part<ItemJoinClanRequest>(requests).fxLoading.Active);
        OpenNextLine();
        // The founder and Ann make 2 members, and the list asked for anew no longer holds her
        // request.
        Assert.Equal((0, 2), (Part<InfiniteListPopulatorJoinClanRequest>(requests).Count, CachePvp.clanInfo!.totalMember));
    }

    [Fact]
    public async Task A_screen_that_waits_as_the_line_breaks_is_filled_on_the_next_one()
    {
        var (clan, _) = await ClanOfFive();
        Start(clan);
        foreach (var (open, screen) in ((Action, SubPopupTeam)[])[(Lobby.OpenTeamShop, Page.pShop), (Lobby.OpenQuest, Page.pQuest),
            (Lobby.OpenHeadQuater, Page.pHeadQuater), (Lobby.OpenAidCenter, Page.pAidCenter)])
        {
            _link!.LosesWhatIsTold = true;
            open();
            Settle();
            // The screen has opened but its content was swallowed, so it must still be waiting,
            // and the next line must end that without the player reopening it.
            Assert.True(screen.loading!.Active);
            OpenNextLine();
            Assert.False(screen.loading.Active);
            Do<LobbyTeamPopup>(screen.OnClickBtnBack);
        }

        await Host.Get(server => server.Get<Clans>().AddMedals(CachePvp.MyCode, 500));
        var shop = Do<PopupShopClan>(Lobby.OpenTeamShop);
        var question = Do<ShopResetPopup>(shop.ButtonReset);
        _link!.LosesWhatIsTold = true;
        // The question stays open because its answer was lost. The next line must close it and
        // show the one reset that the server did carry out.
        Do<ShopResetPopup>(question.ConfirmReset);
        OpenNextLine();
        Assert.Equal((nameof(PopupShopClan), 2, 480), (Shown, shop.m_shop!.resetRemain, CachePvp.Medal));
    }

    [Fact]
    public async Task Ten_golden_chests_bring_their_glory_once_also_when_a_dying_line_has_swallowed_the_news()
    {
        var clan = await Found(await Pilot("Ann"));
        Start(clan);
        WexoCacheGame.SetKeyOpenLuckyBox(KeyOpenLuckyBox.goldenChest, 10);
        HomeWays.Tabs!.OnClickBtnHome();
        var chests = Do<PopupLuckyBox2024>(() => HomeWays.Show(nameof(PopupLuckyBox2024)));
        _link!.LosesWhatIsSent = true;
        ((UIGoldenChest2024)chests.listChests[1]).Buy10WithKey();
        Settle();
        // Switched off by hand before the next line opens, so that the client's repeated report
        // can get through.
        _link.LosesWhatIsSent = false;
        for (var i = 0; i < 2; i++)
        {
            OpenNextLine();
            // Ten chests are worth 15 glory. The first line delivers the report that was
            // swallowed, and the second must not add another 15.
            Assert.Equal(15, await Host.Get(server => server.Get<ClanGlory>().OfMember(CachePvp.MyCode, clan)));
        }
    }

    [Fact]
    public async Task The_older_popup_founds_asks_before_unsaved_settings_are_lost_and_leaves()
    {
        await Found(await Pilot("Ann"), "Kites");
        Start();
        HomeWays.Tabs!.OnClickBtnHome();
        var hub = Do<PopupClan>(() => HomeWays.Show(nameof(PopupClan)));
        // The older popup keeps its panels inside itself, so Do can only confirm that it is still
        // on top; which panel is open must be read from its fields.
        Do<PopupClan>(Part<InfiniteItemClanSuggest>(hub).bJoin);
        Assert.Equal(("Kites", "Ann"), (hub.nameClanInfo.Text, Part<ItemClanInfo>(hub).player!.name));
        hub.bBackClanInfo();
        hub.bStart();
        hub.inputName.Text = "Night Owls";
        Do<PopupClan>(Do<PopupClanCongratulation>(hub.bFinish).OnClickBtnBack);
        Assert.Equal(("1/60", 1, 150), (hub.lMemberClan.Text, hub.listMyClanPopulator.Count, CacheGame.GetTotalGem()));

        hub.bRightRequiredLevel();
        hub.bWorld();
        // An unsaved change of the level bars the way to the world list: the question appears and
        // the list stays shut until it is answered.
        Assert.Equal((true, false), (hub.confirmSaveChange.Active, hub.worldObject.Active));
        Do<PopupClan>(hub.SaveConfirmSaveChange);
        // Saving also carries on to the world list, which holds the two clans Kites and Night
        // Owls.
        Assert.Equal((5, 2), (CachePvp.clanInfo!.requiredLevel, hub.scrollWorld.Count));
        Do<PopupClan>(hub.bMyClan);
        hub.bQuit();
        Do<PopupClan>(hub.bOkConfirm);
        Assert.True(hub.first.ActiveInTree);
    }

    [Fact]
    public async Task The_older_popup_answers_requests_invites_and_changes_roles()
    {
        var (ann, cay) = (await Pilot("Ann"), await Pilot("Cay"));
        Start();
        HomeWays.Tabs!.OnClickBtnHome();
        Do<PopupClan>(() => HomeWays.Show(nameof(PopupClan)));
        var hub = PopupClan.Instance!;
        hub.bStart();
        hub.bLeftType();
        hub.inputName.Text = "Night Owls";
        var greeting = Do<PopupClanCongratulation>(hub.bFinish);
        await ann.Ask(Events.CLAN_JOIN_REQUEST, new { id = CachePvp.clanId });
        Do<PopupClan>(greeting.OnClickBtnBack);
        // Fetches the clan anew, so that the popup learns of the request that arrived while the
        // greeting lay over it.
        Do<PopupClan>(() => new CSMyClan().Send(false));
        Assert.True(hub.buttonRequestActive.Active);
        Do<PopupClan>(hub.bRequest);
        Do<PopupClan>(Part<ItemJoinClanRequest>(hub).PressButtonAccept);
        Assert.Equal(("Bob2 Ann0", false), (Roles(), hub.buttonRequestActive.Active));

        hub.bInvite();
        Assert.Equal(ScriptLocalization.msg_code_invalid, Toast(hub.bFindMemberInvite));
        hub.inputFindMember.Text = "424242";
        Assert.NotEmpty(Toast(hub.bFindMemberInvite));
        Assert.True(hub.buttonFindInviteMember.Active);
        // Typed as Cay's own player number, in contrast to the empty field and the unknown number
        // tried before.
        hub.inputFindMember.Text = $"{cay.Player}";
        Do<PopupClan>(hub.bFindMemberInvite);
        Assert.Equal(("Cay", 514), (hub.itemInviteMember.player!.name, hub.sBackgroundInviteMember.Size.Y));
        Assert.Equal(ScriptLocalization.success, Toast(hub.bSendMemberInvite));
        hub.bCancelInviteMember();
        Assert.Equal(0, await StatusOf(cay, Events.CLAN_INVITATION_ACCEPT, new { CachePvp.clanId }));

        var list = hub.listMyClanPopulator;
        Do<PopupClan>(list.GetItemByDataIndex(1)!.bSetToVice);
        Do<PopupClan>(hub.bOkConfirm);
        Assert.Equal("Bob2 Ann1 Cay0", Roles());

        // Neither the popup nor its list asks the server for these.
        foreach (var (news, about, status, roles) in ((News<string?>, TestLine, int, string)[])[
            (ClanNews.GrantViceMaster, cay, 0, "Bob2 Ann1 Cay1"), (ClanNews.RevokeViceMaster, ann, 0, "Bob2 Cay1 Ann0"),
            (ClanNews.KickClan, ann, 12, "Bob2 Cay1 Ann0"), (ClanNews.KickClan, ann, 0, "Bob2 Cay1"),
            (ClanNews.GrantMaster, cay, 0, "Cay2 Bob0")])
        {
            // The news is sent inside the client only, so the server's roles stay as they were.
            // The kick with status 12 must change nothing, while the one with 0 removes Ann. A new
            // master pushes Bob down from 2 to 0.
            Do<PopupClan>(() => Messages.Send(news, $"{about.Player}", recipient: status));
            Assert.Equal(roles, Roles());
        }
        Assert.Equal(("2/60", 0), (hub.lMemberClan.Text, CachePvp.TypeMemberClan));

        // Brings back the server's view, Bob2 Ann1 Cay0, after the made-up news; index 2 is
        // therefore Cay, on whom the calls below act.
        Do<PopupClan>(() => new CSMyClan().Send(false));
        CachePvp.memberPlayer = list.listPlayer[2];
        foreach (var (update, roles) in ((Action, string)[])[
            (list.SetedToViceClan, "Bob2 Ann1 Cay1"), (list.SetedToMemberClan, "Bob2 Ann1 Cay0"), (list.SetedToMasterClan, "Bob0 Ann1 Cay2"),
            (list.KickedMemberClan, "Bob0 Ann1")])
        {
            // These calls change the roles in place without sorting: when Cay becomes master he
            // stays last, giving Bob0 Ann1 Cay2, and the kick then removes him.
            update();
            Assert.Equal(roles, Roles());
        }

        // Writes each member as name and role number in list order, so one string checks both: 2
        // is the master, 1 a vice master, 0 a plain member.
        string Roles() => string.Join(' ', hub.listMyClanPopulator.listPlayer.Select(member => $"{member.name}{member.playerClan!.type}"));
    }

    [Fact]
    public async Task The_older_popup_denies_one_invitation_and_accepts_another()
    {
        var (ann, cay) = (await Pilot("Ann"), await Pilot("Cay"));
        await Found(ann, "Kites");
        await Found(cay, "Larks");
        Start();
        HomeWays.Tabs!.OnClickBtnHome();
        foreach (var master in (TestLine[])[ann, cay]) await master.Ask(Events.CLAN_INVITATION, new { member = CachePvp.Code });
        var hub = Do<PopupClan>(() => HomeWays.Show(nameof(PopupClan)));
        Assert.True(hub.buttonInviteClan.Active);
        Do<PopupClan>(hub.bInviteClan);
        // A slip of the finger is no answer.
        Do<PopupClan>(Do<PopupNotice>(Part<ItemClanInvite>(hub).bDeny).OnCancel);
        Assert.Equal(2, Part<InfiniteListPopulatorClanInvite>(hub).originalData.Count);
        // The top row is the later invitation, from Larks, so denying it leaves Kites.
        Do<PopupClan>(Do<PopupNotice>(Part<ItemClanInvite>(hub).bDeny).OnOK);
        Assert.Equal("Kites", Assert.Single(Part<InfiniteListPopulatorClanInvite>(hub).originalData).name);
        Do<PopupClan>(Part<ItemClanInvite>(hub).bAccept);
        Assert.Equal((false, true, "Kites", 2), (hub.panelClanInvite.Active, hub.clanObject.InPlay, hub.lNameClan.Text, hub.listMyClanPopulator.Count));
    }

    /// <summary>
    /// Gives null when the screen has no such part, despite the non-null return type; the check on
    /// the lost log depends on this.
    /// </summary>
    private static T Part<T>(Behaviour screen) where T : class => screen.Object.GetInChildren<T>()!;

    /// <summary>
    /// The founder Ann comes first in the list, so mates[0] can act as master. The player is not
    /// among the five and joins as the sixth through Start.
    /// </summary>
    private async Task<(long Clan, List<TestLine> Mates)> ClanOfFive()
    {
        List<TestLine> mates = [await Pilot("Ann")];
        var clan = await Found(mates[0]);
        for (var i = 0; i < 4; i++) mates.Add(await Pilot($"Mate{i}", clan: clan));
        return (clan, mates);
    }

    /// <summary>
    /// Boots the client on a new link and returns with the clan page open. A clan given here must
    /// be open to all, since the player only sends a request to join. Null gems keep the purse of
    /// the run before, which tests of payments across restarts need.
    /// </summary>
    private void Start(long? clan = null, int? gems = 250)
    {
        _game.Start(_link = new BreakingLink(Host.Server), () => new SceneObject("network").Add<CSSCInitManager>().Object.KeepAcrossScenes());
        (CachePvp.Name, PopupHighlightContent.showed) = ("Bob", true);
        // Level, tutorial, ship and squad are written before GameStart opens, so that the game
        // finds them in place as it loads.
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 40);
        AnticheatCache.SetStatusLevelTutorial([40, 1]);
        CacheGame.SetZizurShipIsUnlocked(1, 1);
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1 });
        if (gems is { } purse) CacheGame.SetTotalGem(purse, default, default);
        new GameStart().Open();
        Installation.WaitUntil(() => LoadingSceneManager.isHomeActive && !LoadingSceneManager.IsCovering);
        if (clan is { } id) new CSClanJoinRequest(id).Send(false);
        // Home may have gifts and offers to show first.
        for (var tries = 0; tries < 30 && !PopupManager.Instance.IsClanPopupActive(); tries++)
        {
            // Taps the clan tab only when home itself is on top, and otherwise backs out of
            // whatever covers it. The number of tries is limited, so a popup that will not close
            // cannot hang the test.
            if (PopupStageManager.isTop(typeof(PopupHome))) HomeWays.Tabs!.OnClickBtnClan();
            else PopupStack.Peek()!.OnClickBtnBack();
            Settle();
        }
    }

    /// <summary>
    /// The line is broken before the game stops, and the server then gets some rounds in which to
    /// notice. A Start has to follow before any screen is used again.
    /// </summary>
    private void Quit()
    {
        _link!.Break();
        _game.Quit();
        Settle();
    }

    private void OpenNextLine()
    {
        _link!.OpenNext();
        Settle();
    }

    /// <summary>
    /// A round lets the server work and then moves the client by 0.12, so a question, its answer
    /// and a follow-up need several rounds; five make 0.6 in all. Waiting on the tick keeps this
    /// callable from the plain actions that Do receives.
    /// </summary>
    private void Settle()
    {
        for (var round = 0; round < 5; round++)
        {
            Host.Server.Tick().Wait();
            World.Run(0.12);
        }
    }

    /// <summary>Presses, lets all answers come, and expects that screen.</summary>
    private T Do<T>(Action press) where T : class
    {
        press();
        Settle();
        Assert.Equal(typeof(T).Name, Shown);
        // Popups on the stack are returned directly. The lobby and the start screen are not on it,
        // so they are looked up below the page.
        return PopupStack.Peek() as T ?? Page.Object.GetInChildren<T>()!;
    }

    private string Toast(Action press)
    {
        // Clears a notice left from an earlier step, which would otherwise pass for the answer to
        // this press. An empty result means that no notice was showing after the rounds.
        Notifier.Instance!.ResetShowing();
        press();
        Settle();
        return Notifier.Instance.Showing ? Notifier.Instance.lNotification.Text : "";
    }

    private void CloseRewards(Action press)
    {
        Do<PopupRewardItem>(press);
        // Several rewards may follow one another, so this closes and settles until another screen
        // is on top, ten times at most.
        for (var tries = 0; tries < 10 && PopupStack.Peek() is PopupRewardItem rewards; tries++, Settle()) rewards.OnClickBtnBack();
    }

    /// <summary>
    /// Leaves the two sides apart: the server has the clan, while the client has neither paid nor
    /// learned of it. The link goes on swallowing until the next line is opened, so the caller has
    /// to open one or restart.
    /// </summary>
    private void FoundWithoutAnAnswer()
    {
        var form = Do<BuildTeamPopup>(StartScreen.StartTeam);
        form.inputName.Text = "Night Owls";
        _link!.LosesWhatIsTold = true;
        form.Accept();
        Settle();
    }
}
