/*
 * Plays the home screen as a player would and checks what stands on it, where its buttons lead and
 * which popups open unasked. A test seeds the save, clock, server switches or remote settings,
 * brings home up, acts by taps, keys or messages, lets some seconds run and reads the top popup or
 * a label. Much of that state is static, so it is seeded before the start where home reads it on
 * arrival, and the swapped network probe, server name and asset root are put back in finally
 * blocks. StartAnew, Opened and CloseAll are shared steps: restarting on a save folder, closing
 * and listing popups, and shutting the game from the server's side.
 */
using System.Reflection;
using Quorvel.Game.Social;
using Simple;

namespace Quorvel.Game.Tests.Flow;

public class HomeScreenTests : HomeTest
{
    [Fact]
    public void After_a_look_at_another_difficulty_home_still_goes_on_with_the_next_new_level_and_Enter_plays()
    {
        StartAtHome(level: 20);
        Tap(Home.btnCampaign);
        World.Run(0.5);
        // Looking at the hard map changes the difficulty in use. Leaving the map must not carry
        // that over, or the play button would start a hard level; the last assertion checks that
        // normal is back.
        HomeUIManager.Instance!.GetPopup<PopupSelectLevelHome>()!.changeDifficultCampaign.ButtonHard();
        PressBack();

        Assert.Equal("Level 20", Home.lNextLevel.Text);
        // The hit test at the button's centre shows that nothing lies over it after the map has
        // closed.
        Assert.Same(Home.btnPlay, Canvas.Hit(Home.btnPlay.WorldBounds.Centre));

        // The first Enter opens the preparation popup, the second starts the level. The loading
        // flags are set at once, so the level itself need not run.
        Press(GameKey.Confirm);
        Assert.Equal(typeof(PopupLevelPrepareInfo), PopupStageManager.Current);
        Press(GameKey.Confirm);
        Assert.True(LoadingSceneManager.isLoadBaseLevel && GameContext.sceneLoad == "Level20");
        Assert.Equal(GameContext.DIFFICULT_NOMAL, GameContext.DIFFICULT_CAMPAIGN);
    }

    [Fact]
    public void A_booster_that_runs_by_the_clock_is_on_only_while_a_fight_is_prepared()
    {
        // Time left on the booster is not enough to make it active: it reads as off at home and
        // turns on when the preparation popup opens.
        OrrinCacheGame.AddBoosterTimer(BoosterType.ATKup, 900);
        StartAtHome(level: 30);
        Assert.False(CacheGameStatic.IsBoosterActived(BoosterType.ATKup));
        Tap(Home.btnPlay);
        World.Run(0.5);
        Assert.True(CacheGameStatic.IsBoosterActived(BoosterType.ATKup));
    }

    [Theory]
    [InlineData("none", null)]
    [InlineData("play.example.org", "No server at play.example.org:9988 yet. Trying again...")]
    [InlineData("play example.org", "\"play example.org\": No connection to the server.")]
    public void Home_names_the_host_that_it_does_not_find(string server, string? says)
    {
        // The server name is static and is set before home starts. "none" shows no bar, a
        // well-formed name is tried again and again with its port, and a name with a space is
        // refused as it stands.
        NetSettings.Server = server;
        try
        {
            StartAtHome(5);
            World.Run(5);
            var notice = Home.Object.GetInChildren<HostNotice>()!;
            // A hidden bar counts as null, so text left in it is not taken for a message on
            // screen.
            Assert.Equal(says, notice.Bar.Active ? notice.Text.Text : null);
        }
        finally { NetSettings.Server = NetSettings.BuiltIn; }
    }

    /// <summary>
    /// With 20, 31 and 1 the hard road is furthest and wins; at 30 and 30 the tie goes to normal. A
    /// road at 302 has nothing left to play, since the last level is 301, so 302, 40 and 29 lead to
    /// hard 40. With the three roads finished the label falls back to normal's level 301.
    /// </summary>
    [Theory]
    [InlineData(30, 30, 1, "Level 30")]
    [InlineData(20, 31, 1, "Hard, Level 31")]
    [InlineData(302, 40, 29, "Hard, Level 40")] // nothing new is left on the first road
    [InlineData(302, 302, 302, "Level 301")]
    public void Play_goes_on_where_the_player_is_furthest(int normal, int hard, int hell, string text)
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_HARD, hard);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_HELL, hell);
        StartAtHome(normal);
        Assert.Equal(text, Home.lNextLevel.Text);
    }

    [Fact]
    public void The_players_card_wears_a_new_VIP_sign_at_once()
    {
        CachePvp.Token = "first";
        StartAtHome(level: 4);
        // The points are those of the third entry, index 2, which matches the 2 in the sprite's
        // name. No time runs before the check, so the card cannot wait for a later frame.
        CachePvp.myVipPoint = PopupVip.listTarget[2];
        Assert.Equal("Icon__VIP_2", Scenes.Find<PlayerInfo_Home>()!.sVipIcon is { InPlay: true } sign ? sign.Sprite : "");
    }

    [Fact]
    public void The_gems_wear_their_badge_only_while_they_are_on_sale()
    {
        StartAtHome(level: 4);
        var gems = Scenes.Find<Gem_Home>()!;
        // Status 1 shows the blue badge and 2 the red one. The 0 between them proves that blue
        // goes out by itself and not just because red takes its place.
        foreach (var (sale, badges) in new[] { (1, (true, false)), (0, (false, false)), (2, (false, true)) })
        {
            RoyaltyCache.SaleGemStatus = sale;
            Messages.Send(MessageID.ON_SHOW_EFFECT_GEM_SALE);
            World.Run(1);
            Assert.Equal(badges, (gems.blueOffer!.Active, gems.redOffer!.Active));
        }
    }

    [Fact]
    public void A_ticket_for_the_wheel_lights_the_menus_dot()
    {
        // No tickets, and both the free spin and the video spin marked as used today: nothing but
        // the ticket added later can light the dot.
        OrrinCacheGame.SetSpinTickets(0);
        OrrinCacheGame.SetDayUseFreeLuckyWheel(CachePvp.dateTime.Day, sendUpdate: false);
        OrrinCacheGame.SetDayUseVideoLuckyWheel(CachePvp.dateTime.Day, sendUpdate: false);
        StartOnline(level: 60);
        var menu = Scenes.Find<Options_Home>()!;
        Assert.False(menu.sNotice.Active);
        // The update message is held back and no time runs, yet the dot must already be lit, so it
        // has to follow the stock of tickets itself.
        OrrinCacheGame.AddSpinTickets(1, Why_SourceSink.VipBonus, Where_SourceSink.Home, sendUpdate: false);
        Assert.True(menu.sNotice.Active);
    }

    [Fact]
    public void A_popup_closed_long_ago_goes_while_home_rests_and_comes_again()
    {
        StartAtHome(level: 20);
        var home = HomeUIManager.Instance!;
        // GetPopup creates these popups without showing them, so both count as closed from here
        // on.
        var (closed, map) = (home.GetPopup<PopupItemInfo>()!, home.GetPopup<PopupSelectLevelHome>()!);
        home.GetPopup<PopupMailBox>()!.ShowPopup();
        // More than five minutes pass with the mailbox open. The closed popup must survive that,
        // because clearing waits until home rests with nothing above it.
        World.Run(310);
        var open = home.GetPopup<PopupMailBox>()!;
        Assert.True(closed.Alive(), "It went while another one was open");

        PressBack();
        World.Run(4);

        Assert.False(closed.Alive());
        Assert.False(home.IsExistPopup<PopupItemInfo>());
        Assert.True(open.Alive(), "It was closed only now");
        // The map has been closed as long as the item popup, yet it is kept. The item popup is
        // gone and is built again by the next GetPopup.
        Assert.Same(map, home.GetPopup<PopupSelectLevelHome>());
        Assert.True(home.GetPopup<PopupItemInfo>().Alive());
    }

    [Fact]
    public void Whoever_asks_the_registry_for_home_gets_the_one_that_is_there()
    {
        StartAtHome(level: 20);
        Assert.Same(Home, HomeUIManager.Instance!.GetPopup<PopupHome>());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Only_a_developers_save_has_the_button_to_its_tools(int mode)
    {
        // The mode has to be set before home starts, since the button's visibility is checked
        // straight after.
        TestMode.Mode = mode;
        StartAtHome(level: 20);
        var button = Home.Object.Find("Test")!;
        Assert.Equal(mode == 1, button.ActiveInTree);
        if (mode == 0) return;
        Home.OnClickBtnTest();
        World.Run(0.5);
        Assert.Equal(typeof(ButtonTest), PopupStageManager.Current);
    }

    [Fact]
    public void An_entry_comes_with_its_offer_opens_its_popup_with_the_data_and_goes_when_the_time_is_up()
    {
        // The clock reads this captured variable, so adding to it later moves the game's time.
        var now = new DateTime(2031, 3, 4, 12, 0, 0, DateTimeKind.Utc);
        WallClock.Set(() => now);
        // The entry takes its name from the file without the leading "Entry": EntryStandIn.xml
        // gives "StandIn", the key under which the offer and the dot are set.
        var file = Path.Combine(Directory.CreateTempSubdirectory().FullName, "EntryStandIn.xml");
        File.WriteAllText(file,
            """<Use template="HomeIcon"><HomeEntry Place="Right" Order="1" Gate="Exploration" Waits="true" Opens="PopupOfferStandIn"/></Use>""");
        Assets.Add(file);
        StandIn(nameof(PopupOfferStandIn));
        try
        {
            HomeOffers.Offer("StandIn", secondsLeft: 60, data: "pack 7");
            StartOnline(level: 7);
            var entry = Home.Object.Find("right")!.Children[0];
            // The entry exists at level 7 but is hidden, although its offer runs; raising the top
            // level to 9 opens its gate.
            Assert.Equal(("StandIn", false), (entry.Name, entry.Active));

            CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 9);
            HomeOffers.SetDot("StandIn", true);
            Assert.True(entry.Child("notice")!.ActiveInTree);
            Tap(entry.Need<Button>());
            World.Run(0.5);
            Assert.Equal("pack 7", Assert.IsType<PopupOfferStandIn>(PopupStack.Peek()).Product);

            // 61 seconds exceed the offer's 60. The game runs 1.1 seconds more, so that at least
            // one full second passes in which the end can be noticed.
            now += TimeSpan.FromSeconds(61);
            World.Run(1.1);
            Assert.False(entry.Active);
        }
        finally
        {
            // The asset root is put back before the folder is deleted, so that the game no longer
            // points to files that are gone.
            Assets.UseRoot(null);
            Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);
        }
    }

    [Fact]
    public void An_entry_below_the_end_of_its_column_stands_in_sight_while_it_has_a_dot()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        foreach (var row in Enumerable.Range(1, 8))
        {
            File.WriteAllText(Path.Combine(folder, $"EntryRow{row}.xml"), $"""<Use template="HomeIcon"><HomeEntry Place="Right" Order="{row}"/></Use>""");
            Assets.Add(Path.Combine(folder, $"EntryRow{row}.xml"));
        }
        try
        {
            StartOnline(level: 4);
            HomeOffers.SetDot("Row6", true);
            // With a dot, row 8 moves up in front of row 5. Row 6 has a dot as well and therefore
            // keeps ahead of row 5, which gives 1234685. Once row 8 loses its dot, the plain order
            // 1 to 7 returns, although row 6 still has one.
            foreach (var (waits, rows) in new[] { (true, "1234685"), (false, "1234567") })
            {
                HomeOffers.SetDot("Row8", waits);
                // The last character of a row's name is its number, so the joined characters spell
                // the order from top to bottom.
                Assert.Equal(rows, string.Concat(Home.Object.Find("right")!.Children.Take(7).Select(row => row.Name[^1])));
            }
        }
        finally
        {
            Assets.UseRoot(null);
            Directory.Delete(folder, recursive: true);
        }
    }

    [Theory]
    [InlineData(5, TabNavigatorType.Home, -170)]
    [InlineData(6, TabNavigatorType.Chest, -126)]
    public void The_chests_open_at_level_six_and_back_leads_to_the_home_tab(int level, TabNavigatorType expected, int place)
    {
        StandIn(TabNavigator.ChestPage, nameof(PageStandIn));
        StartAtHome(level);
        var tabs = Home.tabNavigator;

        Tap(tabs.tabButtons[1].Need<Button>());

        // At level 5 the tap changes nothing and the button stays at -170; at level 6 the tab
        // opens and the button moves to -126.
        Assert.Equal((expected, place), (tabs.NavigatorType, (int)tabs.tabButtons[1].LocalPosition.X));
        Assert.Equal(level == 5, Toast.Contains('6'));
        PressBack();
        // Back means two things here. From the chest tab it leads to the home tab; at level 5 the
        // home tab never was left, so back asks about leaving the game.
        Assert.Equal((TabNavigatorType.Home, level == 5 ? typeof(PopupExitGame) : typeof(PopupHome)), (tabs.NavigatorType, PopupStageManager.Current));
    }

    [Fact]
    public void The_plus_leads_to_the_gems_in_the_shop_and_the_menu_closes_before_a_tab_opens()
    {
        StartAtHome(level: 4);
        var tabs = Home.tabNavigator;

        Tap(Scenes.Find<Energy_Home>()!.Object.Child("plus")!.Need<Button>());
        Assert.Equal((TabNavigatorType.Shop, true), (tabs.NavigatorType, TabShopNavigator.Shown!.currentTab is TabGemShop));

        Home.OnClickBtnSubFeature();
        World.Run(0.5);
        // The menu still lies over home when the tab is chosen. It must be gone afterwards, or
        // PopupHome would not be on top.
        tabs.OnClickBtnHome();
        World.Run(0.5);
        Assert.Equal((TabNavigatorType.Home, typeof(PopupHome)), (tabs.NavigatorType, PopupStageManager.Current));
    }

    [Fact]
    public void Who_logs_in_and_still_has_no_name_is_asked_for_one_before_a_lobby_opens()
    {
        StartAtHome(40);
        CachePvp.Name = "";
        // The question about the name is not just answered with false: the call also brings up the
        // popup to register one.
        Assert.False(HomeWays.IsNamed("pvp"));
        World.Run(1);
        var question = Assert.IsType<PopupRegisterPvP>(PopupStack.Peek());
        question.OnGCLoginSuccessed();
        World.Run(1);
        // Both ways of reporting a login are tried. The name is still empty, so the same popup
        // must stay and no lobby may open over it.
        Messages.Send(nameof(EventName.LoginFacebook.LoggedFacebook));
        World.Run(1);
        Assert.Same(question, PopupStack.Peek());
    }

    [Fact]
    public void News_of_the_clan_that_was_known_close_no_page_of_it()
    {
        StartAtHome(40);
        CachePvp.Name = "Ada";
        HomeWays.Tabs!.ActiveClan();
        World.Run(1);
        Tell(new ClanInfo { id = 7, name = "Owls" });
        ((PopupTeamGeneral)HomeWays.Tabs.PageOf(TabNavigator.ClanPage)!).OpenSubPopup(typeof(PopupTeamMail), null, closeCurrent: true);
        World.Run(1);
        // This is a new object with the same id, as the server would send it again. It must not
        // count as a change of clan and close the mail page; losing the clan with null must.
        Tell(new ClanInfo { id = 7, name = "Owls" });
        Assert.IsType<PopupTeamMail>(PopupStack.Peek());
        Tell(null);
        Assert.IsNotType<PopupTeamMail>(PopupStack.Peek());

        static void Tell(ClanInfo? clan)
        {
            // The cached clan is set before the message goes out, so that a listener finds the
            // same clan in the cache and in the message.
            CachePvp.clanInfo = clan;
            Messages.Send(ClanNews.LoadMyClan, clan);
            World.Run(1);
        }
    }

    [Fact]
    public void Esc_closes_a_panel_before_the_screen_under_it()
    {
        StartAtHome(40);
        var chat = HomeUIManager.Instance!.GetPopup<PopupChatWorld>()!;
        chat.ShowPopup();
        World.Run(1);
        chat.ButtonShowEmoji();
        // The first back press takes the emoji panel alone and leaves the chat on top; the second
        // closes the chat.
        PressBack();
        Assert.Equal((false, true), (chat.gEmoji.Active, PopupStack.IsTopType(chat)));
        PressBack();
        Assert.False(chat.Object.Active);

        CachePvp.Name = "Ada";
        HomeWays.Tabs!.ActiveClan();
        World.Run(1);
        var clan = (StartTeamPopup)((PopupTeamGeneral)HomeWays.Tabs.PageOf(TabNavigator.ClanPage)!).pStart;
        // The start page is switched on by hand, so that the invitations can be opened without
        // going through a player without a clan.
        clan.Object.Active = true;
        clan.ShowInvitations();
        PressBack();
        Assert.Equal((false, TabNavigatorType.Clan), (clan.panelClanInvite.Active, HomeWays.Tabs.NavigatorType));
        PressBack();
        Assert.Equal(TabNavigatorType.Home, HomeWays.Tabs.NavigatorType);
    }

    [Fact]
    public void The_menu_slides_in_from_the_side_and_out_again_each_time()
    {
        StartAtHome(level: 4);
        var menu = HomeUIManager.Instance!.GetPopup<PopupSubFeature>()!.Object;
        // The second round starts from where the first one left the menu. A position or state not
        // put back on closing would show up there.
        for (var time = 0; time < 2; time++)
        {
            Home.OnClickBtnSubFeature();
            World.Run(0.05);
            // After 0.05 seconds the menu must be on its way: 0 is its place when open and 720 its
            // place when closed, and the range shuts out both.
            Assert.InRange(menu.LocalPosition.X, 1, 719);
            World.Run(0.5);
            Assert.Equal((0, true), (menu.LocalPosition.X, menu.Active));
            PressBack();
            World.Run(0.5);
            Assert.Equal((720, false), (menu.LocalPosition.X, menu.Active));
        }
    }

    [Theory]
    [InlineData(16, false)]
    [InlineData(17, true)]
    public void The_community_opens_on_home_when_its_lock_in_the_menu_goes(int level, bool isOpen)
    {
        StartAtHome(level);
        Home.OnClickBtnSubFeature();
        World.Run(0.5);
        var isLocked = HomeUIManager.Instance!.GetPopup<PopupSubFeature>()!.unlockBtnShare.Object.Active;
        // Two places tell the same rule and must agree: at 16 the button on home is hidden and the
        // menu shows its lock, at 17 both turn round.
        Assert.Equal((isOpen, !isOpen), (Home.Object.Find("B_Community")!.Active, isLocked));
    }

    [Fact]
    public void A_tap_on_the_gold_leads_from_the_hangar_to_the_map_and_back_again()
    {
        StartAtHome(level: 4);
        Tap(Home.btnAirCraft);
        World.Run(0.5);

        Tap(Scenes.Find<Gold_Home>()!.Object.Need<Button>());
        World.Run(0.3);
        Tap(Scenes.Find<ElementDirector>()!.Object.Need<Button>());
        World.Run(1);

        // Going to the map must also close the panel that led there, or it would lie over the map
        // and take the back press meant for it.
        Assert.Equal((typeof(PopupSelectLevelHome), false), (PopupStageManager.Current, PanelNavigateResource.Instance!.IsOpen));
        PressBack();
        Assert.Equal(typeof(PopupSquad), PopupStageManager.Current);
    }

    [Fact]
    public void The_hangar_opened_anew_over_itself_shows_the_squad_that_was_asked_for_and_its_tabs_answer()
    {
        StartAtHome(level: 60);
        // Squads 1 and 2 are unlocked first, so that their tabs can be chosen.
        foreach (var index in (int[])[1, 2]) SquadLocks.Open(index);
        PopupSquad.Open(HangarType.Aircraft, 1);
        World.Run(1);
        HomeUIManager.Instance!.GetPopup<PopupSelectLevelHome>()!.ShowPopup();
        World.Run(1);
        // The hangar already lies under the map with squad 1 chosen. Opened again for squad 0, it
        // must replace that choice, so tab 0 is selected and tab 1 is not.
        PopupSquad.Open(HangarType.Aircraft, 0);
        World.Run(1);

        var hangar = (PopupSquad)PopupStack.Peek()!;
        Assert.Equal([true, false, false], hangar.btnSquads.Select(tab => tab.sBG.Selected));
        // A tap must work after the second opening too, and has to change both the index and the
        // selected tab.
        Tap(hangar.btnSquads[1].sBG);
        Assert.Equal((1, true), (hangar.SquadIndex, hangar.btnSquads[1].sBG.Selected));
    }

    [Fact]
    public void A_squads_panel_opens_its_squad_between_its_slots_too()
    {
        StartAtHome(level: 60);
        // The caption lies outside the slots, so the tap shows that the panel itself answers and
        // passes its own index on.
        Tap(Home.Object.GetAll<HomeSquadUI>().Single(panel => panel.squadIndex == 1).Caption);
        World.Run(1);
        Assert.Equal(1, Assert.IsType<PopupSquad>(PopupStack.Peek()).SquadIndex);
    }

    [Fact]
    public void The_purse_does_not_give_a_prize_away_before_its_show_is_over()
    {
        StartAtHome(level: 4);
        World.Run(3);
        var gold = CacheGame.GetTotalCoin();

        CurrencyBar.Instance!.AddCoinTop(500, Why_SourceSink.Event, Where_SourceSink.Event, "", false);
        // The lock stands for a show that still runs. During it the label keeps the old amount for
        // three seconds, although the gold is already booked; after the lock is released it counts
        // up by 500.
        using (PopupStageManager.Lock())
        {
            World.Run(3);
            Assert.Equal(gold, Scenes.Find<Gold_Home>()!.Amount.Number);
        }
        World.Run(3);
        Assert.Equal(gold + 500, Scenes.Find<Gold_Home>()!.Amount.Number);
    }

    [Fact]
    public void The_purse_counts_on_from_what_was_last_shown()
    {
        StartAtHome(level: 4);
        World.Run(3);
        // The first three seconds let the purse finish its opening count, so that the number
        // remembered here is the one on screen.
        var (purse, seen) = (Scenes.Find<Gold_Home>()!, CacheGame.GetTotalCoin());
        purse.Object.Active = false;
        CurrencyBar.Instance!.AddCoinTop(700, Why_SourceSink.Event, Where_SourceSink.Event, "", false);
        // On its return the purse begins at the amount last seen and counts the 700 up, so that a
        // gain made while it was hidden is still shown.
        purse.Object.Active = true;
        Assert.Equal(seen, purse.Amount.Number);
        World.Run(3);
        Assert.Equal(seen + 700, purse.Amount.Number);
    }

    [Fact]
    public void What_a_result_has_shown_is_not_counted_again_at_home()
    {
        StartAtHome(level: 4);
        World.Run(3);
        var purse = Scenes.Find<Gold_Home>()!;
        purse.Object.Active = false;
        Purse.Gold.Add(700, Why_SourceSink.Event, Where_SourceSink.Event);
        // The result's purse displays the new total before it is destroyed. That counts as seen,
        // so home's purse must begin at the full amount instead of counting the 700 a second time.
        var result = Templates.Spawn("LevelPurse", purse.Object.Parent!);
        World.Run(1);
        result.DestroyNow();
        purse.Object.Active = true;
        Assert.Equal(CacheGame.GetTotalCoin(), purse.Amount.Number);
    }

    [Fact]
    public void A_payment_makes_the_purse_fall_even_while_it_still_counts_a_gain()
    {
        StartAtHome(level: 4);
        World.Run(3);
        CurrencyBar.Instance!.AddCoinTop(5000, Why_SourceSink.Event, Where_SourceSink.Event, "", false);
        // After one second the count of 5000 is still under way, which is the case that the
        // payment has to interrupt.
        World.Run(1);

        CurrencyBar.Instance!.SubtractCoinTop(1000, Why_SourceSink.Event, Where_SourceSink.Event, "", false);
        World.Run(0.1);
        // A number above the true total can only be falling towards it. Had the purse kept
        // climbing from the old amount, it would stand below the total.
        Assert.True(Scenes.Find<Gold_Home>()!.Amount.Number > CacheGame.GetTotalCoin());
    }

    [Fact]
    public void The_purse_over_the_raised_shop_tells_where_its_gold_is_earned_too()
    {
        StartAtHome(level: 60);
        HomeWays.Show(nameof(PopupGemShop), ResourceType.Gem);
        World.Run(1);

        // The shop has a gold display of its own. It is looked up inside the popup, because a
        // search through the whole scene could find the one on home.
        Tap(HomeUIManager.Instance!.GetPopup<PopupGemShop>()!.Object.GetInChildren<Gold_Home>()!.Object.Need<Button>());
        World.Run(0.3);
        Tap(Scenes.Find<ElementDirector>()!.Object.Need<Button>());
        World.Run(1);
        Assert.Equal(typeof(PopupSelectLevelHome), PopupStageManager.Current);
    }

    [Fact]
    public void The_purse_counts_the_wheels_gold_when_the_wheel_stands()
    {
        StartAtHome(level: 20);
        var wheel = HomeUIManager.Instance!.GetPopup<PopupLuckyWheel>()!;
        wheel.ShowPopup();
        World.Run(3);
        var gold = CacheGame.GetTotalCoin();
        // A single weight leaves a single possible prize, which makes the 2000 gold below certain.
        wheel.prizeWheel.Weights = [1];

        wheel.DoSpin(1, () => { });
        World.Run(2.5);
        // The gold is booked while the wheel still turns, and the label holds back the old amount.
        // It shows the gain once the wheel has come to rest.
        Assert.Equal((gold + 2000, gold), (CacheGame.GetTotalCoin(), Scenes.Find<Gold_Home>()!.Amount.Number));
        World.Run(4);
        Assert.Equal(gold + 2000, Scenes.Find<Gold_Home>()!.Amount.Number);
    }

    /// <summary>
    /// Spaces around the text are cut while a colour code within it is kept. A mood that is not
    /// known stays as it was written, and a sender whose name is blank appears under his code, here
    /// K7.
    /// </summary>
    [Theory]
    [InlineData("Ann", " hello [FF0000]you ", "Ann: hello [FF0000]you")]
    [InlineData("Ann", "/Emo1_3", "Ann: <Confused>")]
    [InlineData("Ann", "/Emo1_9", "Ann: /Emo1_9")]
    [InlineData(" ", "hi", "K7: hi")]
    public void The_bubble_names_sender_and_mood(string name, string content, string expected) =>
        Assert.Equal(expected, TabNavigator.ConvertEmojiToText(new Chat { name = name, code = "K7", content = content }), ignoreCase: true);

    [Fact]
    public void Servicing_that_is_told_while_a_popup_opens_is_shown_above_it_until_it_is_over()
    {
        StartAtHome(level: 4);
        HomeWays.Show(nameof(PopupMainTrial));
        CloseAll();
        Assert.Equal(typeof(PopupForceUpdateVersion), PopupStageManager.Current);
        // A configuration without entries tells that the servicing is over. The notice goes and
        // the popup that was opened before it comes to light again.
        new SCVersionConfig().OnData();
        World.Run(1);
        Assert.Equal(typeof(PopupMainTrial), PopupStageManager.Current);
    }

    [Fact]
    public void Servicing_of_the_whole_game_is_told_in_a_notice_that_stands_there_and_ends_below_another_popup()
    {
        StartAtHome(level: 4);
        // Asking for a single feature under maintenance returns false and brings up the notice.
        // The news about the whole game then has to change the title of the notice that already
        // stands there.
        Assert.False(SCVersionConfig.isFeatureEnable(ForceUpdateType.Maintain, at: nameof(SCVersionConfig.mailType)));
        World.Run(1);
        CloseAll();
        Assert.Equal("Quorvel", PopupRegistry.Current!.GetPopup<PopupForceUpdateVersion>()!.lTitle.Text);

        HomeWays.Show(nameof(PopupMainTrial));
        World.Run(1);
        // The servicing ends while another popup covers the notice. The notice stays in the stack,
        // but once uncovered it gives way to the back key.
        new SCVersionConfig().OnData();
        World.Run(1);
        PressBack();
        Assert.Equal(typeof(PopupForceUpdateVersion), PopupStageManager.Current);
        PressBack();
        Assert.False(HomeUIManager.Instance!.GetPopup<PopupForceUpdateVersion>()!.Object.Active);
    }

    [Fact]
    public void The_servers_switches_hold_for_home_and_for_the_way_into_a_level()
    {
        CachePvp.sCVersionConfig = new SCVersionConfig { homeSceneType = ForceUpdateType.Maintain };
        // The return is told to open the map, yet the notice must be what stands on top when home
        // is closed by the server.
        PopupStackReload.HeadStackReload = ReloadPopupEnum.SelectLevelHome;
        StartAtHome(level: 4);
        Assert.Equal(typeof(PopupForceUpdateVersion), PopupStageManager.Current);

        CachePvp.sCVersionConfig = new SCVersionConfig { startType = ForceUpdateType.Maintain };
        ComeHomeAgain();
        // Both ways into a level have to be stopped. The back press at the end of each round
        // clears the notice, so that the second tap starts from home.
        foreach (var button in new[] { Home.btnCampaign, Home.btnPlay })
        {
            Tap(button);
            World.Run(0.5);
            Assert.Equal((typeof(PopupForceUpdateVersion), "Campaign"),
                (PopupStageManager.Current, PopupRegistry.Current!.GetPopup<PopupForceUpdateVersion>()!.lTitle.Text));
            PressBack();
        }
    }

    [Fact]
    public void A_forced_update_stops_the_player_at_the_map()
    {
        CacheGame.SetForceupdateCantPlayOffline(new SCNewNotify
        {
            type = SCNewNotify.forceupdate_cant_offline, upgradeToVersion = "999.0", content = "Please update"
        });
        StartAtHome(level: 4);

        Tap(Home.btnCampaign);
        World.Run(0.8);
        // The back key is pressed on purpose: it must not get rid of the demand to update.
        PressBack();

        Assert.Equal("Please update", Assert.IsType<PopupNotice>(PopupStack.Peek()).oldContent);
    }

    [Theory]
    [InlineData(SCNewNotify.forceupdate_can_offline, true)]
    [InlineData(SCNewNotify.forceupdate_cant_offline, false)]
    public void Only_an_update_that_can_wait_has_a_second_button_also_in_a_questions_place(int type, bool canWait)
    {
        StartAtHome(level: 4);
        var notice = HomeUIManager.Instance!.GetPopup<PopupNotice>()!;
        // The notice is first used as a question with a cancel button. The update takes over the
        // same popup, so a button left from the question must be hidden when the update cannot
        // wait.
        notice.ShowPopup2().SetContent("", "Leave?").SetBtnCancel(null, autoClose: true);
        World.Run(0.5);

        new SCNewNotify { type = type, content = "Please update", url = "https://example.org" }.OnData();

        Assert.Equal(("Please update", canWait), (notice.lContent.Text, notice.bCancel.Active));
    }

    /// <summary>
    /// An end 5 days ahead keeps the pack. One that passed 30 days ago ends it, and so does one 12
    /// days ahead.
    /// </summary>
    [Theory]
    [InlineData(5, true)]
    [InlineData(12, false)]
    [InlineData(-30, false)]
    public void The_premium_pack_ends(int daysLeft, bool isKept)
    {
        OrrinCacheGame.SetAlreadyPurchasePremiumPack(1);
        OrrinCacheGame.SetPremiumPackExpiredTime(WallClock.Now.AddDays(daysLeft));

        StartAtHome(level: 4);

        Assert.Equal(isKept, OrrinCacheGame.IsAlreadyPurchasePremiumPack());
    }

    [Theory]
    [InlineData(-4000)]
    [InlineData(60)]
    public void The_premium_pack_outlives_a_start_on_a_wrong_date(int daysOff)
    {
        var bought = new DateTime(2031, 3, 7, 12, 0, 0, DateTimeKind.Utc);
        WallClock.Set(() => bought);
        OrrinCacheGame.SetAlreadyPurchasePremiumPack(1);
        OrrinCacheGame.SetPremiumPackExpiredTime(WallClock.Now.AddDays(7));
        // The pack is bought on day 0 for 7 days. A start 4000 days early or on day 60 reads it as
        // not running but must not erase it: on day 2 it runs again, and on day 8 it is over.
        foreach (var (days, runs) in ((int, bool)[])[(daysOff, false), (2, true), (8, false)])
        {
            WallClock.Set(() => bought.AddDays(days));
            StartAtHome(level: 4);
            Assert.Equal(runs, OrrinCacheGame.IsAlreadyPurchasePremiumPack());
        }
    }

    [Fact]
    public void The_infinity_pack_pays_once_a_day_even_if_the_player_leaves_at_once()
    {
        var now = new DateTime(2031, 3, 7, 12, 0, 0, DateTimeKind.Utc);
        WallClock.Set(() => now);
        CacheGame.SetBuyInfinityPack(1);
        CacheGame.SetTotalCoin(0, default, default);
        StartAtHome(level: 4);
        ComeHomeAgain();
        // Two arrivals on the same day pay 1000 once. The date is a Friday, so the weekend flag is
        // false.
        Assert.Equal((1000, false), (CacheGame.GetTotalCoin(), CacheGame.isWeekend));

        NotShowHighlightToday.list_not_show.Add(HighlightContentType.X2Gem);
        // The day changes to Saturday while home is open. Two seconds later the second 1000 is
        // paid, the weekend has begun and the list of highlights put off for the day is empty.
        now += TimeSpan.FromDays(1);
        World.Run(2);

        Assert.Equal((2000, true), (CacheGame.GetTotalCoin(), CacheGame.isWeekend));
        Assert.Equal(typeof(PopupRewardItem), PopupStageManager.Current);
        Assert.Empty(NotShowHighlightToday.list_not_show.Load());
        // The flag is static, so it is set back for the tests that follow.
        CacheGame.isWeekend = false;
    }

    [Fact]
    public void The_queue_waits_for_the_home_tab_and_passes_over_what_declines()
    {
        StandIn(nameof(PopupOfferStandIn));
        StartAtHome(level: 7);
        // This entry carries no data and stands for an offer that declines. The queue must go on
        // to "pack 2" instead of stopping at it.
        HomeUIManager.Instance!.EnqueuePopup(StartupQueue.Sale, new(typeof(PopupOfferStandIn), null));
        HomeUIManager.Instance.EnqueuePopup(StartupQueue.Sale, new(typeof(PopupOfferStandIn), "pack 2"));
        Home.tabNavigator.OnClickBtnShop(TabShopType.Hot);
        // Four seconds in the shop tab would be time enough for the queue to open something; it
        // has to hold back until the home tab is shown.
        World.Run(4);
        Assert.Equal(typeof(PopupHome), PopupStageManager.Current);

        PressBack();

        Assert.Equal("pack 2", Assert.IsType<PopupOfferStandIn>(PopupStack.Peek()).Product);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void Power_ups_can_be_taken_into_a_campaign_level_while_there_are_any(int stock, bool isOffered)
    {
        StartAtHome(level: 5);
        CacheGame.SetTotalItemPowerUp(stock);
        Home.OnClickBtnPlay();
        World.Run(2);
        Assert.Equal(isOffered, HomeUIManager.Instance!.GetPopup<PopupLevelPrepareInfo>()!.Object.GetInChildren<PopupSelectLvCampaign>()!.launchItems.Active);
    }

    [Fact]
    public void Two_things_at_most_open_by_themselves_none_twice_a_day_and_none_after_a_flight()
    {
        var folder = Directory.CreateTempSubdirectory("quorvel-home-").FullName;
        // The save lies in a folder of its own, so that what was shown today outlives the restarts
        // below.
        Prefs.Open(folder);
        StartAtHome(level: 7, withGifts: true);
        GoOnline();
        Assert.Equal([nameof(Popup30DaysLogin), nameof(PopupWelcomeGift)], Opened());

        StartAnew(folder);
        // The first start used up its two popups. On the second start of the same day neither
        // comes again, which leaves the weekly login.
        Assert.Equal([nameof(Popup7DaysLogin)], Opened());

        StartAnew(folder);
        UnaskedPopups.OnFlight();
        StandIn(nameof(PopupOfferStandIn));
        // Even an offer that is put into the queue after the flight must not open by itself.
        HomeUIManager.Instance!.EnqueueLate(StartupQueue.Sale, new(typeof(PopupOfferStandIn), "pack"));
        Assert.Empty(Opened());
        // The world is reset before the folder is deleted, because the running game keeps its save
        // there.
        World.Reset();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void On_his_first_evening_a_newcomer_finds_his_gifts_after_his_flights_one_each_time()
    {
        StartAtHome(level: 7, withGifts: true);
        GoOnline();
        UnaskedPopups.OnFlight();
        Assert.Equal([nameof(PopupWelcomeGift)], Opened());

        List<string> AfterFlight()
        {
            UnaskedPopups.OnFlight();
            ComeHomeAgain();
            return Opened();
        }
        // A flight comes before each look. The welcome gift came after the first, the weekly login
        // follows after the second, and then nothing is left for the day.
        Assert.Equal([nameof(Popup7DaysLogin)], AfterFlight());
        Assert.Empty(AfterFlight());
    }

    [Fact]
    public void A_game_that_ends_while_the_mailbox_is_open_still_counts_the_prizes_in_it()
    {
        var folder = Directory.CreateTempSubdirectory("quorvel-home-").FullName;
        Prefs.Open(folder);
        StartAtHome(level: 7);
        var prize = new QuorvelMail { id = "1", action = QuorvelMail.ACTION_CLAIM, items = [new(QuorvelMail.ITEM_GOLD, 100)] };
        // One mail holds a prize and the other is plain. That difference decides the number
        // expected after the restart.
        new SCMail { listMailbox = [prize, new() { id = "2" }] }.OnData();
        HomeUIManager.Instance!.GetPopup<PopupMailBox>()!.ShowPopup();
        World.Run(1);
        Assert.False(Scenes.Find<ButtonMailBox>()!.backgroundNumber.Active);

        // A program that ends closes no popup.
        World.Quit();
        // The save is copied as it stands right after the end of the program. StartAnew ends and
        // resets the world once more, and whatever that writes must not reach the state under
        // test. Lock files are left out.
        var kept = Directory.CreateDirectory(Path.Combine(folder, "kept")).FullName;
        foreach (var file in Directory.GetFiles(folder, "prefs.*").Where(file => !file.EndsWith(".lock", StringComparison.Ordinal)))
            File.Copy(file, Path.Combine(kept, Path.GetFileName(file)));
        StartAnew(kept);
        var button = Scenes.Find<ButtonMailBox>()!;
        // The open mailbox had taken the number away. After the restart the mail with the
        // unclaimed prize counts again, and the plain one does not, hence 1.
        Assert.Equal((true, "1"), (button.backgroundNumber.Active, button.lNumber.Text));
        World.Reset();
        Directory.Delete(folder, recursive: true);
    }

    private static void StartAnew(string folder)
    {
        // The order matters: the old game ends on its own save and the world is cleared before the
        // new folder is opened, and the folder must be open before GameStart reads it.
        World.Quit();
        World.Reset();
        Prefs.Open(folder);
        new GameStart().Open();
        World.Run(2);
    }

    [Fact]
    public void The_day_s_VIP_reward_is_one_of_the_two_things_that_open_by_themselves()
    {
        CachePvp.myVipPoint = PopupVip.listTarget[^1];
        StartAtHome(level: 7, withGifts: true);
        GoOnline();
        // Without VIP points the same start opens the monthly login and the welcome gift. The VIP
        // reward takes the first of the two places, so the welcome gift drops out.
        Assert.Equal([nameof(PopupRewardItem), nameof(Popup30DaysLogin)], Opened());
    }

    private static List<string> Opened()
    {
        List<string> names = [];
        // The first look comes after 5 seconds, to give the start time to open something; after
        // each back press 2 seconds are left for the next popup. The loop ends at home or at an
        // empty stack, so it needs popups that give way to the back key.
        for (World.Run(5); PopupStageManager.Current is { } open && open != typeof(PopupHome); World.Run(2))
        {
            names.Add(open.Name);
            PressBack();
        }
        return names;
    }

    [Fact]
    public void Each_highlight_has_a_number_of_its_own_a_title_and_a_picture()
    {
        var marks = Classes.Marked<HighlightAttribute>().Select(owner => owner.GetCustomAttribute<HighlightAttribute>()!).ToList();
        // Finding a known highlight proves that the search returns something; the two checks below
        // would pass on an empty list.
        Assert.Contains(marks, mark => mark.Type == HighlightContentType.Christmas);
        Assert.Empty(marks.GroupBy(mark => mark.Type).Where(same => same.Count() > 1).Select(same => same.Key));
        // The icon may be left empty, but one that is named must exist. The title and the template
        // are required.
        Assert.DoesNotContain(marks, mark => !Terms.Has(mark.Term) || !Templates.Has(mark.Template) || (mark.Icon.Length > 0 && !Sprites.Has(mark.Icon)));
    }

    [Theory]
    [InlineData(7, false, 0)]
    [InlineData(9, true, 0)]
    [InlineData(9, false, 1)]
    public void Highlights_come_from_level_eight_once_a_day_unless_put_off(int level, bool isPutOff, int panels)
    {
        // The day begins before the highlight is put off, because a new day empties that list and
        // would undo the entry.
        NewDay.Begin();
        HomeOffers.Offer("x2_gem_shop");
        if (isPutOff) NotShowHighlightToday.list_not_show.Add(HighlightContentType.X2Gem);
        StartAtHome(level);
        World.Run(3);
        Assert.Equal(panels, HomeUIManager.Instance!.Object.GetAll<HighlightPanel>().Count);

        // A second arrival on the same day must show no highlight, so home itself is on top.
        ComeHomeAgain();
        World.Run(3);
        Assert.Equal(typeof(PopupHome), PopupStageManager.Current);
    }

    [Fact]
    public void The_shortcuts_fold_out_with_the_offer_wall_first()
    {
        StandIn("PopupSocial", nameof(PageStandIn));
        RemoteConfigManager.Config = new RemoteConfigData { OfferWallState = 1 };
        StartAtHome(level: 30);
        CachePvp.isOfferwallAvailable = true;
        Messages.Send("remote_config");
        // The flag is taken back right after the message. The offer wall still shows, because the
        // group acts on what it found when the message came; the next message makes it go.
        CachePvp.isOfferwallAvailable = false;
        var group = Scenes.Find<GroupButtonTopRightHome>()!;
        Assert.Equal([("B_offerwall", -105)], Shown());

        group.bClick();
        World.Run(0.2);
        // Shortcuts stand 105 apart. Folded, the offer wall alone is visible in the first place at
        // -105; unfolded, the community joins it at -210.
        Assert.Equal([("B_Community", -210), ("B_offerwall", -105)], Shown());

        // The offers have ended: a single shortcut needs no column.
        Messages.Send("remote_config");
        Assert.Equal([("B_Community", 0)], Shown());
        Assert.False(group.isOpen || group.toggle.Active);

        IEnumerable<(string, int)> Shown() =>
            group.listButton.Where(button => button.Object.Active).Select(button => (button.Object.Name, (int)button.Object.LocalPosition.Y));
    }

    [Fact]
    public void A_notice_of_the_server_and_donated_cards_reach_their_popups()
    {
        StartAtHome(level: 7);
        new SCNotifyMessage { id = 5, message = "Hello, pilots" }.OnData();
        // The notice arrives first and the cards wait in the queue behind it. They must open on
        // the back press without being lost.
        HomeUIManager.Instance!.EnqueuePopup(StartupQueue.Reward,
            new(typeof(PopupReceiveRequest), new ReceiveCardData { cardType = (int)ItemTypeEnum.Aircraft1Card, cardAmound = 2 }));
        World.Run(3);
        Assert.Equal("Hello, pilots", Assert.IsType<PopupNotify>(PopupStack.Peek()).lMessage.Text);

        PressBack();

        // The first child of a card is active when the card is in use, so the count has to equal
        // the 2 donated cards.
        Assert.Equal(2, Assert.IsType<PopupReceiveRequest>(PopupStack.Peek()).cards.Count(card => card.Children[0].Active));
    }

    [Theory]
    [InlineData(35, false)]
    [InlineData(37, true)]
    public void Far_into_the_campaign_home_waits_for_the_network_to_come_back(int level, bool waits)
    {
        var usual = Reachability.Probe;
        Reachability.Probe = () => false;
        try
        {
            StartAtHome(level);
            World.Run(1);
            // Back must not remove the notice at level 37, or the player could go on without a
            // network.
            if (waits) PressBack();
            Assert.Equal(waits, PopupStageManager.isTop(typeof(PopupNotice)));

            // The probe still answers false here, so the message alone has to close the notice.
            Messages.Send("ReconnectFromServerRequireInternet");
            World.Run(0.5);
            Assert.Equal(typeof(PopupHome), PopupStageManager.Current);
        }
        finally
        {
            Reachability.Probe = usual;
        }
    }

    [Fact]
    public void No_mode_opens_without_a_network()
    {
        var usual = Reachability.Probe;
        StartAtHome(level: 30);
        Tap(Home.btnCampaign);
        World.Run(0.5);
        // The network goes away after the map has opened. The mode must then answer with a toast
        // and leave the map on top.
        Reachability.Probe = () => false;
        try
        {
            HomeUIManager.Instance!.GetPopup<PopupSelectLevelHome>()!.OnClickButtonBossAssault();
            World.Run(0.5);
            Assert.Equal((typeof(PopupSelectLevelHome), ScriptLocalization.msg_requirement_internet), (PopupStageManager.Current, Toast));
        }
        finally
        {
            Reachability.Probe = usual;
        }
    }

    [Theory]
    [InlineData(0.2)] // before home asks for the network
    [InlineData(0.5)] // while the notice comes in
    public void A_network_that_is_back_in_a_moment_leaves_no_notice(double seconds)
    {
        var usual = Reachability.Probe;
        StartAtHome(37);
        try
        {
            Reachability.Probe = () => false;
            // The loss is reported and taken back either before or during the opening of the
            // notice. A notice that was already on its way must not turn up after the return.
            Messages.Send("DisconnectFromServerRequireInternet");
            World.Run(seconds);
            Reachability.Probe = () => true;
            Messages.Send("ReconnectFromServerRequireInternet");
            World.Run(1);
            Assert.Equal(typeof(PopupHome), PopupStageManager.Current);
        }
        finally
        {
            Reachability.Probe = usual;
        }
    }

    [Theory]
    [InlineData(6, 1, true)]
    [InlineData(6, 3, false)]
    [InlineData(4, 1, false)]
    public void The_clans_tab_reminds_its_leaders_at_the_weekend(int day, int role, bool reminds)
    {
        StartAtHome(level: 40);
        (CachePvp.TypeMemberClan, CachePvp.scMyClan) = (role, new());
        // 1 March 2026 is a Sunday, so the day counts from there as in a week: 6 gives Saturday
        // the 7th and 4 gives Thursday the 5th. Role 1 is reminded on the Saturday, role 3 is not.
        TimeServer.totalSeconds = new DateTimeOffset(2026, 3, 1 + day, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();
        Messages.Send(SecondTicker.NewDay);
        Assert.Equal(reminds, Home.tabNavigator.tabButtons[3].Child("notice")!.Active);
    }

    /// <summary>
    /// The setting holds a name, a beginning and an end. A span that has passed and dates that
    /// cannot be read both leave the plain background.
    /// </summary>
    [Theory]
    [InlineData("ghost|01/01/2001 00:00:00|01/01/2101 00:00:00", "bg_halloween_far")]
    [InlineData("summer|01/01/2001 00:00:00|01/01/2101 00:00:00", "bg_summer_far")]
    [InlineData("ghost|01/01/2001 00:00:00|01/01/2002 00:00:00", "bg1_far")]
    [InlineData("ghost|soon|later", "bg1_far")]
    public void Home_is_dressed_only_in_the_season(string setting, string sky)
    {
        StartAtHome(level: 4);
        RemoteConfigManager.Config = new RemoteConfigData { homeDecorate = setting };

        Messages.Send("remote_config");
        World.Run(0.1);

        Assert.Equal((sky, sky == "bg_halloween_far"), (ChangeBackground.Instance!.tweenMoveBG[0].Name, Scenes.FindObject("ghosts") != null));
    }

    [Fact]
    public void Three_stars_count_for_the_daily_quest_and_are_thanked_for()
    {
        StartAtHome(level: 4);
        var rate = HomeUIManager.Instance!.GetPopup<PopupRate>()!.ShowPopup2();
        World.Run(0.5);
        PopupRate.CountRating();

        // Stars are indexed from 0, so index 2 is the third. With the direct CountRating call
        // before it, the quest stands at 2 after this tap.
        Tap(rate.Stars[2]);

        Assert.Equal((true, 2, true), (OrrinCacheGame.IsAlreadyRate(), CacheGame.GetNumberDailyQuestAchieved("RateGame"), rate.popupThanks.ActiveInTree));
    }

    [Fact]
    public void Only_the_way_home_disposes_what_a_play_left()
    {
        var leftover = new Leftover();
        StartAtHome(level: 4);
        Center.Instance.Add(leftover);
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level1", Flight.Current);
        World.Run(1);
        // Entering a level must leave the object alone. It is disposed on the way home, and
        // exactly once.
        Assert.Equal(0, leftover.Disposals);

        ComeHomeAgain();
        Center.Instance.Remove<Leftover>();
        Assert.Equal(1, leftover.Disposals);
    }

    [Fact]
    public void The_doors_close_wait_and_open_once_also_when_home_is_left_while_they_open()
    {
        StartAtHome(level: 4);
        var doors = LoadingSceneManager.Instance;
        var (played, opened) = (new List<string>(), 0);
        Messages.Add(MessageID.ON_OPEN_DOOR_COMPLETE, _ => opened++);

        doors.LoadSceneHomeUI("Home");
        // The second journey starts as soon as the doors begin to open, which cuts the first
        // opening short.
        Watch(() => played.LastOrDefault() == "Open");
        doors.LoadSceneHomeUI("Home");
        Watch(() => !LoadingSceneManager.IsCovering);

        // Both journeys play their three animations in order. The message of completion comes
        // once, because the first opening never finished.
        Assert.Equal(["Close", "Scroll", "Open", "Close", "Scroll", "Open"], played);
        Assert.Equal((1, GameContext.ModeGamePlay.Campaign), (opened, GameContext.modeGamePlay));
        Assert.Same(Home.btnCampaign, Canvas.Hit(Home.btnCampaign.WorldBounds.Centre));

        void Watch(Func<bool> isOver)
        {
            // The limit of 300 steps keeps a door that never moves from hanging the test. A name
            // is noted only when it differs from the last one, so an animation that lasts many
            // steps counts once.
            for (var step = 0; step < 300 && !isOver(); step++, World.Step())
                if (doors.skeletonAnimation.Current() is { } play && play.Name != played.LastOrDefault()) played.Add(play.Name);
        }
    }

    [Fact]
    public void Who_comes_home_sees_that_a_free_reward_waits_in_the_shop()
    {
        StartOnline(level: 50);
        Assert.False(Home.tabNavigator.nNoticeShop.Active);

        // The free packs arrive after home was shown without a dot; coming home again must look at
        // them anew.
        IAPPackManager.Instance.packSupportGold = [.. Enumerable.Range(0, 3)
            .Select(_ => new ItemShop { rewards = [new RewardInfo(ItemTypeEnum.Gold, 100) { data = "1" }] })];
        ComeHomeAgain();
        Assert.True(Home.tabNavigator.nNoticeShop.Active);
    }

    [Fact]
    public void Icons_and_dots_follow_the_packs_of_the_server()
    {
        StartOnline(level: 9);
        var packs = IAPPackManager.Instance;
        (packs.listSupriseDaily, packs.listSupriseMonthly) = ([new()], [new() { buyNum = 1 }]);
        Messages.Send("M_OnUpdateSuprisePack");
        Assert.Equal((true, true), (HomeOffers.IsOffered("SuprisePack"), HomeOffers.HasDot("SuprisePack")));
        // The daily pack is still listed, so the icon stays. The monthly one was the pack with
        // something left to take, so the dot goes with it.
        packs.listSupriseMonthly = [];
        Messages.Send(MessageID.UPDATE_STATE_NOTICE_SUPRISE_PACK, "");
        Assert.Equal((true, false), (HomeOffers.IsOffered("SuprisePack"), HomeOffers.HasDot("SuprisePack")));

        packs.listDailyPackFree = [new() { buyNum = 1 }, new()];
        Messages.Send(MessageID.ON_UPDATE_NOTICE_SHOP, null);
        Assert.True(Home.tabNavigator.nNoticeShop.Active);

        Messenger.Send(new ItemShop { remainTime = 60 });
        Assert.True(HomeOffers.IsOffered("GeoPack"));
        // A pack without remaining time withdraws the offer that the 60 seconds had opened.
        Messenger.Send(new ItemShop());
        Assert.False(HomeOffers.IsOffered("GeoPack"));
    }

    [Fact]
    public void Without_a_host_the_duels_level_opens_with_the_games_own_waves()
    {
        try
        {
            new StartDownloadExhibit().Show();
            World.Run(2);

            Assert.Equal((true, "PVPLevel", true), (LoadingSceneManager.isActiveScene("BaseLevel"), GameContext.sceneLoad, StartDownload.dab.UseBuildin));
        }
        finally
        {
            // The level's template is forgotten even when the test fails, so that later tests do
            // not get it.
            Templates.Forget(StartDownload.Level);
        }
    }

    [Fact]
    public void Back_from_a_clan_mate_and_the_clan_stands_the_profile_that_led_there()
    {
        StartOnline(level: 60);
        var profile = HomeUIManager.Instance!.GetPopup<PopupShowProfile>()!;
        ClanUtil.ShowProfile(new Player { code = "7", name = "Ada", playerClan = new() { id = 5, name = "Owls" } }, showClanButton: true);
        World.Run(1);
        profile.bClanInfo();
        World.Run(1);
        // The clan mate is shown without the clan button. On the way back the profile must return
        // to Ada with that button, and not keep what was shown last.
        ClanUtil.ShowProfile(new Player { code = "8", name = "Mate" }, showClanButton: false);
        World.Run(1);
        PressBack();
        World.Run(1);
        Assert.IsType<TeamInfoGlobalPopup>(PopupStack.Peek());
        PressBack();
        World.Run(1);

        Assert.Same(profile, PopupStack.Peek());
        Assert.Equal(("Ada", true), (profile.Header.lName.Text, profile.buttonNameClan.Active));
        PressBack();
        Assert.Same(Home, PopupStack.Peek());
    }

    /// <summary>The server closes the whole game.</summary>
    private static void CloseAll()
    {
        new SCVersionConfig { configs = [new() { os = "android", bundle = AppConfig.PackageName, at = "homeScene", version = "99.9", type = 1 }] }.OnData();
        World.Run(1);
    }

    private sealed class Leftover : IDisposableOnPlay
    {
        /// <summary>
        /// A count and not a flag, so that a second disposal would be noticed as well.
        /// </summary>
        public int Disposals { get; private set; }

        public void DisposeOnPlay() => Disposals++;
    }
}
