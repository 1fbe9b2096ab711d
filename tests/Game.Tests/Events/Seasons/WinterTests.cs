using Simple;

namespace Quorvel.Game.Tests;

/// <summary>Christmas, its lucky draw and the two new years, with the records that the server's rows begin with.</summary>
public sealed class WinterTests : EventTest
{
    private const int Day = 86_400;

    private static WrapperChristmas Xmas => Center.Instance.Get<WrapperChristmas>()!;

    private static WrapperChristmasGaCha Draw => Center.Instance.Get<WrapperChristmasGaCha>()!;

    private static WrapperLNY Lunar => Center.Instance.Get<WrapperLNY>()!;

    private static int Gold => CacheGame.GetTotalCoin();

    [Fact]
    public void Free_plays_come_before_tickets_and_return_at_midnight_while_trades_stay_counted()
    {
        Start();
        Push("christmas_season", ("ticket", 1));
        Xmas.AddExchangeTime(3);
        Assert.Equal([true, true, true, true, true, true, false], Enumerable.Range(0, 7).Select(_ => Xmas.PayPlay()));
        Assert.Equal((0, 0), (Xmas.Play, Xmas.client.ticket));

        PassDays(1);
        World.Run(1.1);
        Push("christmas_season", ("remainTimeEndEvent", 5 * Day));
        Assert.Equal((5, 1, 5 * Day), (Xmas.Play, Xmas.client.exchangeTime![3], Xmas.client.remainTimeEndEvent));
    }

    [Theory]
    [InlineData("Japanese")] // its placeholders come first, and stand without spaces
    [InlineData("French")]
    public void Where_nothing_is_left_for_today_no_placeholder_is_left_either(string language)
    {
        Start();
        Push("christmas_season", ("timePlay", 5), ("ticket", 1));
        Push("lunar_new_year", ("timeEarn", 8));
        LocalizationManager.CurrentLanguage = language;
        try
        {
            Behaviour[] popups = [Open<Popup_EventChristmas>(), Open<Popup_Events_LNY>()];
            Assert.DoesNotContain("%{", string.Concat(popups.SelectMany(popup => popup.Object.GetAll<Label>(alsoInactive: true)).Select(label => label.Text)));
        }
        finally
        {
            LocalizationManager.CurrentLanguage = "English";
        }
    }

    [Fact]
    public void Cookies_count_for_tiers_stay_spendable_and_one_popup_follows_the_rewards()
    {
        Start();
        Push("christmas_season");
        _ = Open<Popup_EventChristmas>();
        PelloGeneralExtension.ClaimManyReward(null, new[] { new RewardInfo(ItemTypeEnum.ItemCookies, 600), new RewardInfo(ItemTypeEnum.ItemCookies, 400) },
            Why_SourceSink.Event, Where_SourceSink.Event);
        Assert.Equal((5, 1000, 1000), (Xmas.Tier, Xmas.client.cookies, Xmas.client.cookiesLeaderBoard));
        BackTo<Popup_EventChristmas_TierUp>();
        World.Run(3);
        PressBack();
        World.Run(1);
        Assert.IsType<Popup_EventChristmas>(PopupStack.Peek());
    }

    [Fact]
    public void The_booster_is_delivered_whole_also_when_its_screen_has_gone()
    {
        Start();
        Push("christmas_season", ("tier", 25), ("cookiesForTier", 5000));
        var offer = Open<Popup_EventChristmas_BattlePass_BuyAdvance>().Object.GetInChildren<Christmas_BattlePass_BuyAdvance_Behaviour>()!;
        var cards = OrrinCacheGame.GetZizurShipGeneralCards();
        offer.BuyAdvanceBooster();
        World.Run(1);
        offer.Object.Active = false;
        Assert.IsType<PopupPurchase>(PopupStack.Peek()).Take();
        World.Run(1);
        var saved = new WrapperChristmas();
        Assert.Equal((30, true, true, cards + 150), (saved.Tier, saved.HasAdvance, saved.IsUpgraded, OrrinCacheGame.GetZizurShipGeneralCards()));
    }

    [Theory]
    [InlineData(1, 2, "¤26.49", false)]
    [InlineData(7, 1, "¤5.49", false)]
    [InlineData(8, 1, "¤1.99", true)]
    [InlineData(9, 1, "¤1.99", true)]
    public void Each_day_of_flying_makes_the_pass_cheaper_until_those_days_can_pay_it(int days, int flightsADay, string price, bool isPaid)
    {
        Start();
        ((HouseStore)Outside.Services.Store).IsFree = false;
        HouseCredit.Pay(HouseCredit.Balance);
        Push("christmas_season");
        for (var day = 0; day < days; day++, PassDays(1))
            for (var flight = 0; flight < flightsADay; flight++)
            {
                HouseCredit.EarnDay();
                new LevelNotice(GameContext.ModeGamePlay.Campaign, default, new LevelResult(LevelEnd.Lost, 30, "Normal", 37, 90, 60), BattleLoot.Current)
                    .Tell((listener, notice) => listener.OnLevelEnd(notice));
            }
        var offer = Open<Popup_EventChristmas_BattlePass_BuyAdvance>().Object;
        var face = offer.GetInChildren<SeasonOfferFace>()!;
        Assert.Equal(price, face.Pass.lPrice.Text);
        // The booster holds the same pass: together they never cost more than one after the other.
        Assert.Equal(2000, CentsOf(face.Booster) - CentsOf(face.Pass));
        offer.GetInChildren<Christmas_BattlePass_BuyAdvance_Behaviour>()!.BuyAdvance();
        World.Run(1);
        var dialog = Assert.IsType<PopupPurchase>(PopupStack.Peek());
        Assert.Equal(price, dialog.Price.Text);
        dialog.Take();
        World.Run(1);
        Assert.Equal((isPaid, (days * 30) - (isPaid ? 199 : 0)), (Center.Instance.Get<WrapperChristmas>()!.HasAdvance, HouseCredit.Balance));
    }

    [Theory]
    [InlineData(20, "+10 tiers")]
    [InlineData(21, "Tier 30")]
    [InlineData(30, null)]
    public void A_booster_promises_no_more_tiers_than_are_left(int tier, string? promise)
    {
        Start();
        Push("christmas_season", ("tier", tier));
        var line = Open<Popup_EventChristmas_BattlePass_BuyAdvance>().Object.GetInChildren<SeasonOfferFace>()!.Tiers;
        Assert.Equal(promise, line.InPlay ? line.Text : null);
    }

    [Fact]
    public void The_offer_of_a_booster_goes_also_when_a_new_vip_level_is_told_in_between()
    {
        Start();
        Push("christmas_season");
        Open<Popup_EventChristmas_BattlePass>().Object.GetInChildren<Christmas_BattlePass_Behaviour>()!.ShowBuyAdvance();
        World.Run(1);
        ((Behaviour)PopupStack.Peek()!).Object.GetInChildren<Christmas_BattlePass_BuyAdvance_Behaviour>()!.BuyAdvanceBooster();
        World.Run(1);
        Assert.IsType<PopupPurchase>(PopupStack.Peek()).Take();
        foreach (var told in (Type[])[typeof(PopupRewardItem), typeof(PopupVipCongratulation), typeof(Popup_EventChristmas_TierUp),
            typeof(Popup_EventChristmas_BattlePass)])
        {
            World.Run(2);
            Assert.IsType(told, PopupStack.Peek());
            PressBack();
        }
    }

    [Theory]
    [InlineData("christmas_season", ItemTypeEnum.ItemCookies)]
    [InlineData("lunar_new_year", ItemTypeEnum.ItemEnvelop)]
    public void The_daily_missions_alone_climb_the_pass_within_a_run(string row, ItemTypeEnum currency)
    {
        Start();
        var days = 0;
        SeasonEvent season;
        do
        {
            Push(row);
            season = currency == ItemTypeEnum.ItemCookies ? Xmas : Lunar;
            foreach (var (index, goal) in season.sourceMission.Index())
            {
                Center.Instance.GetOrCreate<Quest>()!.Add(goal.NAME_ID, goal.list_Quantity.Max(), Why_SourceSink.Event, Where_SourceSink.Event);
                while (season.MissionUpdate(index) == 1)
                {
                    _ = new BaseCollector().Claim(new[] { new RewardInfo(currency, goal.list_Reward[season.Record.stageMission![index]]) }, GetType(),
                        Where_SourceSink.Event, Why_SourceSink.Event);
                    season.ClaimMission(index, goal.NAME_ID);
                }
            }

            PassDays(1);
        }
        while (++days < 21 && season.Tier < season.MaxTier);
        Assert.Equal(season.MaxTier, season.Tier);
        Assert.InRange(days, 15, 20);
    }

    [Fact]
    public void Envelopes_are_used_up_for_tiers_and_the_board_counts_them_all()
    {
        Start();
        Push("lunar_new_year", ("tier", 12), ("envelopes", 200));
        _ = new BaseCollector().Claim(new[] { new RewardInfo(ItemTypeEnum.ItemEnvelop, 600) }, GetType(), Where_SourceSink.Event, Why_SourceSink.Event);
        var sent = Sent("event_lunar_new_year_update_2022")[^1].GetProperty("lunar");
        Assert.Equal([15, 50, 600], ((string[])["tier", "envelopes", "envelopesLeaderBoard"]).Select(name => sent.GetProperty(name).GetInt32()));
    }

    [Theory]
    [InlineData(nameof(PopupMailBox), nameof(PopupHome))]
    [InlineData(nameof(Popup_Events_LNY), nameof(Popup_Events_LNY))]
    public void Only_the_events_main_popup_stays_below_the_pass_that_a_new_tier_leads_to(string from, string below)
    {
        Start();
        Push("lunar_new_year");
        HomeWays.CloseAll();
        HomeWays.Show(from);
        World.Run(0.6);
        PelloGeneralExtension.ClaimManyReward(null, new[] { new RewardInfo(ItemTypeEnum.ItemEnvelop, 300) }, Why_SourceSink.Event, Where_SourceSink.Event);
        BackTo<Popup_Events_LNY_TierUp>();
        HomeUIManager.Instance!.GetPopup<Popup_Events_LNY_TierUp>()!.btnGoToPass.Click();
        World.Run(2);
        Assert.Equal([nameof(Popup_Events_LNY_BattlePass), below], PopupStack.ToArray().Take(2).Select(popup => popup.GetType().Name));
    }

    [Fact]
    public void Another_accounts_record_is_not_handed_on()
    {
        Start();
        Push("lunar_new_year", ("ticket", 70));
        CachePvp.Code = "815";
        Lunar.OnReConnect();
        Assert.True(Sent("event_lunar_new_year_update_2022")[^1].GetProperty("lunar").GetProperty("sequence").GetInt32() < 0);
        Push("lunar_new_year");
        Assert.Equal(0, Lunar.Ticket);
    }

    [Fact]
    public void Tickets_of_a_lion_are_logged_with_its_level()
    {
        Start();
        Push("lunar_new_year", ("ticket", 12));
        Lunar.levelPlay = 3;
        Flight.Choose(Flight.In(TypeEvent.Lunar));
        var (rules, loot) = (ModeRules.Make(), new BattleLoot());
        loot.Add(ItemTypeEnum.LunarTicket, 4);
        new LevelBank(loot, rules).TakeFinds(rules.Reason, Where_SourceSink.EndGame, rules.Detail);
        var log = Sent("resource_log")[^1];
        Assert.Equal(["killboss", "lunarnewyear", "Level 3", "16"],
            ((string[])["itemType", "itemId", "detail", "valueAfter"]).Select(name => log.GetProperty(name).ToString()));
    }

    [Fact]
    public void A_spin_and_a_shake_are_banked_before_they_are_shown()
    {
        Start();
        Push("lunar_new_year", ("ticket", 12));
        PopupEvent_LuckyWheel.Filled()!.ShowPopup();
        World.Run(0.6);
        ((PopupEvent_LuckyWheel)PopupStack.Peek()!).Spin(10);
        World.Step();
        var saved = new WrapperLNY().client;
        Assert.Equal(2, saved.ticket);
        Assert.InRange(saved.envelopesLeaderBoard, 50, 300);
        Assert.Equal(10, saved.progressMission![Lunar.MissionId["spin_lucky_a_times"]]);

        for (var shake = 0; shake < WrapperLNY.MAX_TIME_EARN; shake++) Assert.NotEmpty(Lunar.ShakeTree());
        Assert.False(new WrapperLNY().HasShakesLeft);
        PassDays(1);
        Push("lunar_new_year");
        Assert.True(Lunar.HasShakesLeft);
    }

    [Fact]
    public void Free_flights_that_are_left_when_christmas_ends_lead_to_no_map()
    {
        Start();
        Push("christmas_season", ("remainTimeEndEvent", 1));
        var home = Open<Popup_EventChristmas>().Object.GetInChildren<UIChristmas_Home>()!;
        Assert.Equal("button", home.sPlay.Sprite);
        Center.Instance.Get<ScheduleManager>()!.Tick();
        home.OnClickPlay();
        World.Run(1);
        Assert.IsType<Popup_EventChristmas>(PopupStack.Peek());
        Assert.Equal(("button_disable", ScriptLocalization.msg_event_ended_mail), (home.sPlay.Sprite, Toast));
    }

    [Fact]
    public void Socks_that_are_left_when_christmas_ends_climb_no_pass()
    {
        Start();
        Push("christmas_season", ("remainTimeEndEvent", 1));
        Xmas.client.socks![0] = 3;
        var home = Open<Popup_EventChristmas>().Object.GetInChildren<UIChristmas_Home>()!;
        Center.Instance.Get<ScheduleManager>()!.Tick();
        home.OpenSock(0);
        Assert.Equal((3, 0, ScriptLocalization.msg_event_ended_mail), (Xmas.client.socks[0], Xmas.client.cookies, Toast));
    }

    [Fact]
    public void The_lucky_wheel_stands_still_once_the_lunar_new_year_has_ended()
    {
        Start();
        Push("lunar_new_year", ("remainTimeEndEvent", 1), ("ticket", 10));
        PopupEvent_LuckyWheel.Filled()!.ShowPopup();
        World.Run(0.6);
        Center.Instance.Get<ScheduleManager>()!.Tick();
        Assert.IsType<PopupEvent_LuckyWheel>(PopupStack.Peek()).Spin(1);
        World.Step();
        Assert.Equal((10, ScriptLocalization.msg_event_ended_mail), (Lunar.client.ticket, Toast));
    }

    [Fact]
    public void A_spin_that_the_map_has_covered_tells_its_prizes_afterwards()
    {
        Start();
        Push("lunar_new_year", ("ticket", 10));
        PopupEvent_LuckyWheel.Filled()!.ShowPopup();
        World.Run(1);
        Assert.IsType<PopupEvent_LuckyWheel>(PopupStack.Peek()).Spin(1);
        World.Run(0.5);
        HomeWays.ReplaceAll(nameof(PopupSelectLevelHome), canBack: true);
        World.Run(1);
        PressBack();
        World.Run(2);
        Assert.NotEmpty(Assert.IsType<PopupRewardItem>(PopupStack.Peek()).Shown);
    }

    [Fact]
    public void The_chosen_lion_is_fought_also_by_who_has_looked_at_the_map_before()
    {
        Start();
        Push("lunar_new_year", ("level", 5), ("blossom", 5));
        var popup = Open<Popup_Events_LNY>();
        popup.Object.GetInChildren<LunarLevelMap>()!.node[1].Click();
        popup.Object.GetInChildren<UI_Lunar_Home>()!.OnClickPlay();
        World.Run(1);
        Assert.Equal("1-2", Assert.IsType<PopupPrepareEvent>(PopupStack.Peek()).girdRewards.Object.GetInChildren<Label>()!.Text);
        HomeWays.ReplaceAll(nameof(PopupSelectLevelHome), canBack: true);
        World.Run(1);
        PopupStack.Peek()!.OnClickBtnBack();
        World.Run(1);
        Assert.IsType<PopupPrepareEvent>(PopupStack.Peek()).Button_Play();
        Assert.Equal(("LunarLevel2", 2), (GameContext.sceneLoad, Lunar.levelPlay));
    }

    [Fact]
    public void Blossoms_that_are_left_when_the_new_year_ends_lead_to_no_lion()
    {
        Start();
        Push("lunar_new_year", ("remainTimeEndEvent", 1), ("blossom", 5));
        var home = Open<Popup_Events_LNY>().Object.GetInChildren<UI_Lunar_Home>()!;
        Center.Instance.Get<ScheduleManager>()!.Tick();
        home.OnClickPlay();
        World.Run(1);
        Assert.Equal((typeof(Popup_Events_LNY), ScriptLocalization.msg_event_ended_mail), (PopupStack.Peek()!.GetType(), Toast));
    }

    [Fact]
    public void The_chosen_lion_of_the_older_event_is_fought_too()
    {
        Start();
        Push("lunar_2021", ("level", 5), ("flower", 5));
        HomeWays.CloseAll();
        var popup = HomeUIManager.Instance!.GetPopup<PopupEvent2020>()!.SetEvent(EData.Type.lunar_new_year);
        popup.ShowPopup();
        World.Run(0.6);
        popup.Object.GetInChildren<LunarLevelMap>()!.node[1].Click();
        popup.Object.GetInChildren<SubEventLunar>()!.OnClickPlay();
        World.Run(1);
        HomeWays.ReplaceAll(nameof(PopupSelectLevelHome), canBack: true);
        World.Run(1);
        PopupStack.Peek()!.OnClickBtnBack();
        World.Run(1);
        var page = Assert.IsType<PopupLevelPrepareInfo>(PopupStack.Peek()).Object.GetInChildren<PopupSelectLvEvent_Lunar>()!;
        page.Button_Play();
        Assert.Equal(("Level 2", "LunarLevel2", 2), (page.lLevel.Text, GameContext.sceneLoad, ILunarEvent.Current!.levelPlay));
    }

    [Fact]
    public void A_friends_greeting_shows_the_way_to_the_mail_until_its_ticket_is_claimed()
    {
        Start();
        Push("lunar_new_year");
        var letter = Open<Popup_Events_LNY>().Object.Find("letter")!;
        Assert.False(letter.Active);
        var ticket = new { k = (int)ItemTypeEnum.LunarTicket, v = 1 };
        Say(Net.Events.QUORVEL_MAIL,
            new { listMailbox = new[] { new { id = "8", why = CSSendMail_LNY.Why, items = new[] { ticket } },
                new { id = "9", why = "", items = new[] { ticket } } } });
        World.Step();
        Assert.True(letter.Active);
        Say(Net.Events.QUORVEL_CLAIM_MAIL, new { id = "8", status = 0 });
        World.Step();
        Assert.Equal((false, 1), (letter.Active, Lunar.Ticket));
    }

    [Fact]
    public void A_friend_who_has_gone_ungreeted_leaves_no_dot_behind()
    {
        Start();
        Push("lunar_new_year");
        Lunar.UpdateDictStatusFriend([new() { code = "1" }, new() { code = "2" }]);
        Lunar.AddStatusFriendDone("1");
        var dot = Open<Popup_Events_LNY>().Object.Find("friends")!.Child("notice")!;
        Assert.True(dot.Active);
        Lunar.UpdateDictStatusFriend([]);
        Assert.Equal((false, 1, -1), (dot.Active, Lunar.GetStatusFriend("1"), Lunar.GetStatusFriend("2")));
    }

    [Fact]
    public void Mails_that_come_with_the_lunar_page_stay_new_until_the_box_is_opened()
    {
        Start();
        Push("lunar_new_year");
        Say(Net.Events.NUM_MAIL, new { numMail = 2 });
        _ = Open<Popup_Events_LNY>();
        Say(Net.Events.QUORVEL_MAIL, new { listMailbox = new[] { new { id = "8" }, new { id = "9" } } });
        World.Step();
        Assert.Equal(2, CachePvp.NewMailNumber + CachePvp.NewMailNumberForce);
        _ = Open<PopupMailBox>();
        Assert.Equal(0, CachePvp.NewMailNumber + CachePvp.NewMailNumberForce);
    }

    [Fact]
    public void A_beaten_lion_pays_its_gems_before_its_blossoms()
    {
        Start();
        Push("lunar_new_year");
        Lunar.client.progressAchievement![0] = 1;
        var page = Page<Lunar_Achievement_Generator>(Open<Popup_Events_LNY_MissionAchievement>(), "achievements");
        Tap(page.Object.GetAll<ILCollection_2022>().First(row => row.ratio >= 1).gift.Need<Button>()); // the prize itself pays
        World.Run(1);
        Assert.Equal([ItemTypeEnum.Gem, ItemTypeEnum.ItemBlossom],
            HomeUIManager.Instance!.Object.GetInChildren<TakenCard>()!.Taken.Cast<RewardInfo>().Select(reward => (ItemTypeEnum)reward));
    }

    [Fact]
    public void The_lunar_sale_points_at_its_free_packs_until_they_are_taken()
    {
        Start();
        Push("lunar_new_year");
        var popup = Open<Popup_Events_LNY>();
        _ = Page<SpringPanelShopLNY>(popup, "sale");
        var dot = popup.Object.Find("sale")!.Find("notice")!;
        Assert.True(dot.Active);
        foreach (var pack in popup.Object.GetAll<UILNYFreePackShopNew>().Take(3).ToList())
        {
            pack.OnClickBuy();
            BackTo<Popup_Events_LNY>();
        }
        Assert.False(dot.Active);
    }

    [Fact]
    public void Shops_of_the_winter_glide_back_to_their_tops()
    {
        Start();
        Push("christmas_season");
        Push("lunar_new_year");
        GlidesBack(Open<Popup_EventChristmas>(), "exchangePage");
        GlidesBack(Open<Popup_Events_LNY>(), "salePage");

        static void GlidesBack(Behaviour popup, string shop)
        {
            var (tabs, view) = (popup.Object.Need<TabSelector>(), popup.Object.Find(shop)!.GetInChildren<ScrollView>(alsoInactive: true)!);
            tabs.Open(popup.Object.Find(shop)!.Need<ITab>());
            World.Run(0.1);
            Assert.Equal(0, view.DragAmount.Y, 0.02);
            view.DragAmount = Vector2.One;
            tabs.Open(popup.Object.Find("homePage")!.Need<ITab>());
            World.Step();
            tabs.Open(popup.Object.Find(shop)!.Need<ITab>());
            World.Run(0.1);
            Assert.InRange(view.DragAmount.Y, 0.05, 0.95);
            World.Run(0.5);
            Assert.Equal(0, view.DragAmount.Y, 0.02);
        }
    }

    [Fact]
    public void Socks_hold_the_kinds_of_things_that_their_info_shows() => Assert.Equal(
        WrapperChristmas.rwDisplay.Select(shown => shown == ItemTypeEnum.BoxCard1 ? ItemTypeEnum.AircraftRandomCard : (ItemTypeEnum)shown).Order(),
        Enumerable.Range(1, UIChristmas_Home.SockKinds).SelectMany(sock => XmasGiftBoxSheetSource.Get(sock).gift).Select(gift => (ItemTypeEnum)gift).Distinct()
            .Order());

    [Fact]
    public void The_draw_holds_its_best_slots_back_and_then_makes_them_certain()
    {
        Start();
        Push("lucky_draw");
        Rng.Play.Seed(5);
        var drawn = new List<int>();
        for (var spin = 0; spin < 264; spin++)
        {
            if (Draw.IsWheelUsedUp) Draw.ResetWheel();
            var slots = Draw.DrawableSlots;
            Draw.GetRandomReward(slots, slots.ConvertAll(slot => slot < 7 ? 1f : 0), out var position);
            drawn.Add(slots[position]);
        }

        Assert.Equal((6, 34, 46), (drawn.IndexOf(7), drawn.IndexOf(9), drawn.IndexOf(8)));
        Assert.Equal(263, drawn.IndexOf(13));
        Assert.All(drawn.Chunk(7), wheel => Assert.Distinct(wheel));
        Assert.Equal(9, Draw.DrawableSlots.Max());
    }

    [Fact]
    public void A_beginner_is_asked_for_nothing_that_opens_later()
    {
        Start(level: 10);
        var asked = new HashSet<string?>();
        for (var day = 0; day < 60; day++)
        {
            Push("lucky_draw", ("sequence", 100 * day));
            asked.UnionWith(Draw.client.missionKey!);
            PassDays(1);
        }

        Assert.Equal(
            ["daily_login", "kill_a_boss_campain", "open_a_golden_chest", "open_a_mystic_chest", "play_a_campain_levels", "use_bata_fd_01_to_kill_a_boss",
                "watch_a_ads_event"],
            asked.Order(StringComparer.Ordinal));
    }

    [Fact]
    public void A_traded_picture_of_Christmas_puts_out_the_dot_on_its_door()
    {
        Start();
        Push("christmas_season");
        Push("lucky_draw");
        var dot = Open<Popup_EventChristmas>().Object.Find("collection")!.Child("notice")!;
        Draw.client.progressCollection.AsSpan(0, 9).Fill(1);
        Draw.Announce();
        Assert.True(dot.Active);
        Draw.CollectionPiecesLogic.ClaimRewardCollection(0, Why_SourceSink.LuckyChristmasCollection);
        Assert.False(dot.Active);
    }

    [Fact]
    public void The_draws_wheel_calls_only_while_a_spin_can_be_paid()
    {
        Start();
        Push("lucky_draw", ("lollipop", 1));
        Assert.Equal(1, Draw.Affordable);
        // The third spin of a wheel costs two.
        (Draw.client.luckyClaim![0], Draw.client.luckyClaim[1]) = (1, 1);
        Assert.Equal((0, Draw.Mission), (Draw.Affordable, Draw.Notices));
    }

    [Fact]
    public void The_top_prize_is_chosen_once_also_by_who_looks_at_the_quests_first()
    {
        Start();
        Push("lucky_draw");
        HomeWays.Show(nameof(Popup_EventGaChaChristmas));
        World.Run(1);
        for (var wheel = 0; wheel < 100 && PopupStack.Peek() is not PopupSelectEngine; wheel++)
        {
            Draw.ResetWheel();
            Draw.Announce();
            World.Run(0.6);
        }

        var choice = Assert.IsType<PopupSelectEngine>(PopupStack.Peek());
        var (title, engine) = (choice.lTitle.Text, choice.entries.Children[8].Need<SelectEngine>());
        World.Run(1);
        HomeWays.Replace(nameof(Popup_MissionAchivement_2022), canBack: true);
        World.Run(1);
        Assert.IsType<Popup_MissionAchivement_2022>(PopupStack.Peek());
        PressBack();
        World.Run(1);
        PressBack(); // the prize must be chosen
        Assert.Equal((choice, title, false), (PopupStack.Peek(), choice.lTitle.Text, choice.btnClose.Active));
        engine.OnClick();
        choice.OnClickBtnConfirm();
        var prize = Draw.client.reward![WrapperChristmasGaCha.UltimateSlot];
        World.Run(2);
        Assert.Equal((typeof(Popup_EventGaChaChristmas), prize), (PopupStack.Peek()!.GetType(), Draw.client.reward[WrapperChristmasGaCha.UltimateSlot]));
    }

    [Fact]
    public void A_draw_that_ends_while_the_question_waits_takes_no_gems_for_a_new_wheel()
    {
        Start();
        Push("lucky_draw");
        CacheGame.SetTotalGem(150, Why_SourceSink.Event, Where_SourceSink.Event);
        Draw.client.resetTime = 1;
        Array.Fill(Draw.client.reward!, new RewardInfo(ItemTypeEnum.Gem, 1));
        Page<UIHome_GaChaChristmas>(Open<Popup_EventGaChaChristmas>(), "wheel").Reset();
        World.Run(0.6);
        Center.Instance.Get<ScheduleManager>()!.Leap(100 * Day);
        Center.Instance.Get<ScheduleManager>()!.Tick();
        Assert.IsType<PopupNotice>(PopupStack.Peek()).OnOK();
        World.Run(0.6);
        Assert.Equal((false, 150), (Draw.Available, Gems));
    }

    [Fact]
    public void A_mission_of_the_draw_counts_nothing_after_its_end()
    {
        Start();
        Push("lucky_draw");
        var key = Draw.client.missionKey![1]!;
        LevelCounters.Tell(1, key);
        Center.Instance.Get<ScheduleManager>()!.Leap(100 * Day);
        Center.Instance.Get<ScheduleManager>()!.Tick();
        LevelCounters.Tell(1, key);
        Assert.Equal((false, 1), (Draw.Available, Draw.client.missionProgress![1]));
    }

    [Fact]
    public void Who_still_looks_at_the_draw_when_it_ends_spins_no_more()
    {
        Start();
        Push("lucky_draw", ("lollipop", 1));
        Array.Fill(Draw.client.reward!, new RewardInfo(ItemTypeEnum.Gem, 1));
        var wheel = Page<UIHome_GaChaChristmas>(Open<Popup_EventGaChaChristmas>(), "wheel");
        Center.Instance.Get<ScheduleManager>()!.Leap(100 * Day);
        Center.Instance.Get<ScheduleManager>()!.Tick();
        wheel.Spin();
        Assert.Equal((1, ScriptLocalization.msg_event_ended_mail), (Draw.client.lollipop, Toast));
    }

    [Fact]
    public void Nothing_is_sold_for_an_event_that_is_not_there()
    {
        Start();
        Push("lunar_new_year");
        var (lunar, shop) = (Lunar, Open<Popup_Events_LNY>());
        _ = Page<UI_TicketPack_LNY>(shop, "shop");
        Buys<Popup_Events_LNY>(shop.Object.GetAll<UI_TicketPack_LNY>().Single(pack => pack.packIndex == 5).OnClickBuy);
        Buys<Popup_Events_LNY_BattlePass_BuyAdvance>(
            Open<Popup_Events_LNY_BattlePass_BuyAdvance>().Object.GetInChildren<Lunar_BattlePass_BuyAdvance_Behaviour>()!.BuyAdvance);

        void Buys<TStays>(Action buy)
        {
            Center.Instance.Remove<WrapperLNY>();
            buy();
            World.Run(1);
            Assert.IsType<TStays>(PopupStack.Peek());
            Center.Instance.Add(lunar);
        }
    }

    [Fact]
    public void Seven_days_pay_once_each_also_after_the_pack_was_bought()
    {
        Start();
        var (gold, gems) = (Gold, Gems);
        for (var day = 0; day < 8; day++)
        {
            Push("new_year_login", ("packBuyNum", 1));
            HomeWays.CloseAll();
            HomeUIManager.Instance!.GetPopup<PopupEvent2020>()!.SetEvent(EData.Type.seven_day_login).ShowPopup();
            World.Run(0.6);
            var page = HomeUIManager.Instance.GetPopup<PopupEvent2020>()!.Object.GetInChildren<SubEventLogin7>()!;
            page.OnClickClaim();
            if (day < 6) BackTo<PopupEvent2020>();
            page.OnClickClaim();
            PassDays(1);
        }

        Assert.Equal((gold + 7777, gems + 77 + 777), (Gold, Gems));
        var events = HomeWays.Tabs!.PageOf(TabNavigator.EventPage)!;
        events.Active();
        Assert.Single(((Behaviour)events).Object.GetAll<NewYearLoginTile>());
    }

    [Fact]
    public void The_new_years_pack_is_sold_as_often_as_the_event_says()
    {
        Start();
        Push("new_year_login");
        var login = EventCenter.Get<WrapperLogin7>(EData.Type.seven_day_login)!;
        (login.info.pack.buyNum, login.info.pack.remainTime) = (2, 900);
        HomeWays.Show(nameof(Popup2022LimitedPack), login.info.pack);
        World.Run(1);
        var popup = Assert.IsType<Popup2022LimitedPack>(PopupStack.Peek());
        popup.OnClickSelectCard();
        World.Run(1);
        Assert.IsType<PopupSelectCard>(PopupStack.Peek()).OnClickAccept();
        foreach (var isLeft in (bool[])[true, false])
        {
            World.Run(1);
            popup.OnClickBuyIAP();
            World.Run(1);
            Assert.IsType<PopupPurchase>(PopupStack.Peek()).Take();
            World.Run(1);
            Assert.Equal(isLeft, popup.View.btnBuy.Usable);
        }
    }

    [Fact]
    public void The_older_lunar_chest_draws_by_its_percentages_and_its_packs_follow_each_other()
    {
        Start();
        Push("lunar_2021");
        Rng.Play.Seed(2);
        var lunar = EventCenter.Get<WrapperLunar>(EData.Type.lunar_new_year)!;
        var drawn = lunar.OpenChest(2000);
        Assert.InRange(drawn.Count(reward => reward == ItemTypeEnum.Gold), 820, 980);
        Assert.InRange(drawn.Count(reward => reward == ItemTypeEnum.Gem), 60, 140);

        lunar.SetIAP(lunar.info.shopPack[0], out var isLeft);
        Assert.False(isLeft);
        Assert.Equal([0, 1, 0, 0], lunar.info.shopPack.Select(pack => pack.active));
    }

    [Fact]
    public void The_older_events_hold_the_player_while_the_servers_time_is_on_its_way_but_not_once_the_line_has_broken()
    {
        Start();
        Push("lunar_2021");
        HomeWays.CloseAll();
        HomeUIManager.Instance!.GetPopup<PopupEvent2020>()!.SetEvent(EData.Type.lunar_new_year).ShowPopup();
        World.Run(0.6);
        var page = HomeUIManager.Instance.GetPopup<PopupEvent2020>()!.Object.GetInChildren<SubEventLunar>()!;
        TimeServer.Get(() => { });
        page.OnClickPass();
        PressBack();
        World.Run(0.6);
        Assert.Equal((typeof(PopupEvent2020), ""), (PopupStack.Peek()?.GetType(), Toast));

        Server.Break();
        page.OnClickPass();
        World.Run(0.3);
        Assert.Equal(LocalizationManager.GetTranslation("notify_internet_connection_required"), Toast);
        PressBack();
        World.Run(0.6);
        Assert.DoesNotContain(PopupStack.ToArray(), popup => popup is PopupEvent2020);
    }

    private void Push(string row, params (string Name, int Value)[] changes)
    {
        var (push, record) = EventRows.First(row, changes);
        Say(push, new { status = 0, info = record });
        World.Run(0.1);
    }

    private static int CentsOf(SeasonOfferColumn column) =>
        (int)(100 * decimal.Parse(column.lPrice.Text[1..], System.Globalization.CultureInfo.InvariantCulture));
}
