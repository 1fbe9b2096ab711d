/*
 * Plays the server's part against the game's timed events and checks what the game counts, pays,
 * shows and sends back. Each test begins with Start, sets up progress where it needs it, and then
 * delivers state with Say before it touches a screen. Clicks on the screen's own elements produce
 * requests, which Sent reads back, and a further Say gives the server's answer. Payment and
 * progress are then read from the objects behind the screens as well as from labels, because
 * several answers arrive after the screen has closed. PushUpgrades supplies the common starting
 * state for the tests of the upgrade event.
 */
using Simple;

namespace Quorvel.Game.Tests;

/// <summary>The game's side of the events in which the server decides.</summary>
public sealed class ServerEventTests : EventTest
{
    /// <summary>
    /// Looked up in Center on each use, so no instance is kept across a push. The ! only silences
    /// the compiler: a missing instance fails at the first member access.
    /// </summary>
    private static WrapperUpgrade Upgrades => Center.Instance.Get<WrapperUpgrade>()!;

    private static DailyEventCenter Races => Center.Instance.Get<DailyEventCenter>()!;

    [Fact]
    public void A_race_counts_only_its_mission_while_it_runs_and_belongs_to_its_account()
    {
        Start();
        // Three races: the middle one is not enabled and the last is in state 3 instead of 2. The
        // checks below show the effects apart: isEnable decides which buttons appear (0 and 2),
        // while only the races in state 2 collect a score.
        var home = new { client = new DailyClient { season = 1 }, server = new DailyServer { isEnable = [1, 0, 1], statePlayer = [2, 2, 3] } };
        Say(Net.Events.DAILY_EVENT_HOME, home);
        // Index pairs each mission with its position, which becomes eventType. Races 0 and 2 share
        // the kill mission, so the same kills could reach both and only their state tells them
        // apart.
        foreach (var (eventType, key) in ((string[])["kill_most_enemies", "pvp_most_winning_streak", "kill_most_enemies"]).Index())
            Say(Net.Events.DAILY_EVENT_LEADERBOARD, new { eventType, missionData = new { key, timeRemain = 60 } });
        var hub = Center.Instance.GetOrCreate<Quest>()!;
        foreach (var kills in (int[])[30, 20]) hub.Add("kill_most_enemies", kills, Why_SourceSink.Event, Where_SourceSink.Event);
        // The score keeps the longest streak and dataExtra[1] the running one: 1, 1 makes 2, the 0
        // breaks it, and the last 1 starts again, giving 2 and 1.
        foreach (var wins in (int[])[1, 1, 0, 1]) hub.Add("pvp_most_winning_streak", wins, Why_SourceSink.Event, Where_SourceSink.Event);
        // This push sets no scores in its client part, so the totals checked next must survive
        // from the game's own count.
        Say(Net.Events.DAILY_EVENT_HOME, home);
        Assert.Equal((50, 2, 1, 0), (Races.client!.score30m, Races.client.score1h, Races.client.dataExtra[1], Races.client.score2h));
        Assert.Equal([0, 2], Home.Object.GetAll<Btn_Daily_Event>().Select(button => button.type_event));
        Assert.Equal("00:01:00", Home.Object.GetAll<Btn_Daily_Event>().First().lTime.Text);

        // A different account code followed by the same push must start from zero, or one player's
        // 50 kills would pass to another.
        CachePvp.Code = "815";
        Say(Net.Events.DAILY_EVENT_HOME, home);
        Assert.Equal(0, Races.client.score30m);
    }

    [Fact]
    public void A_chest_claimed_on_a_dying_line_is_told_on_the_next_day()
    {
        Start();
        Say(Net.Events.DAILY_EVENT_HOME, new { client = new DailyClient { season = 1 }, server = new DailyServer() });
        // No answer follows this claim, so the game has to remember it as untold.
        Races.ClaimReward(1);
        _ = Sent(Net.Events.DAILY_EVENT_UPDATE);
        // Forgetting the first request leaves only what the new season's pushes cause. Two pushes
        // come, yet Single demands one repeat, which must still carry season 1 and its claimed
        // chest.
        Server.Heard.Clear();
        for (var push = 0; push < 2; push++) Say(Net.Events.DAILY_EVENT_HOME, new { client = new DailyClient { season = 2 }, server = new DailyServer() });
        var told = Assert.Single(Sent(Net.Events.DAILY_EVENT_UPDATE)).GetProperty("client");
        Assert.Equal((1, 1), (told.GetProperty("season").GetInt32(), told.GetProperty("claimed")[1].GetInt32()));
        Assert.Equal(0, Races.client!.claimed[1]);
    }

    [Fact]
    public void A_refund_is_paid_only_when_the_server_agrees_also_with_its_screen_closed()
    {
        Start();
        // Level 10 meets the first threshold of PushUpgrades but not the second, 11. With pack0
        // already bought, exactly one of the six cells is due.
        CacheGame.SetZizurShipLevelRuvoQB(24, 10);
        PushUpgrades();
        var (gems, cells) = (Gems, Open<Popup_Event_Upgrade>().Object.GetAll<ElementUpgradeReward>().ToList());
        Assert.Equal([true, false, false, false, false, false], cells.Select(cell => cell.gNotice!.Active));
        // Every cell is clicked twice before any answer: cells that are not due send nothing, and
        // the due one sends a single request while it waits.
        foreach (var cell in cells.Concat(cells)) cell.OnClick();
        Assert.Single(Sent(Net.Events.UPGRADE_EVENT_UPDATE));

        // Status 1 is a refusal: no gems are paid and the refund stays open, so it can be asked
        // for again.
        Say(Net.Events.UPGRADE_EVENT_UPDATE, new { status = 1 });
        Assert.Equal((0, 1), (Gems - gems, Upgrades.RefundTab0));
        cells[0].OnClick();
        HomeWays.CloseAll();
        // The screen is gone and the agreement comes twice. Gems rise by 7, the first reward of
        // pack0, and not by 14, because the first answer already closed the refund.
        for (var answer = 0; answer < 2; answer++) Say(Net.Events.UPGRADE_EVENT_UPDATE, new { status = 0 });
        Assert.Equal((7, 0), (Gems - gems, Upgrades.RefundTab0));
    }

    [Fact]
    public void After_the_end_an_open_refund_is_in_the_mailbox_and_calls_no_more()
    {
        Start();
        CacheGame.SetZizurShipLevelRuvoQB(24, 10);
        PushUpgrades(seconds: 2);
        var popup = Open<Popup_Event_Upgrade>();
        var cells = popup.Object.GetAll<ElementUpgradeReward>().ToList();
        Assert.Contains(cells, cell => cell.gNotice!.Active);
        // Three ticks outlast the two seconds pushed above, so the event ends while its popup is
        // open.
        for (var second = 0; second < 3; second++) Center.Instance.Get<ScheduleManager>()!.Tick();
        World.Run(0.5);
        Assert.Equal((0, 0), (Upgrades.Notices, cells.Count(cell => cell.gNotice!.Active)));
        // Both a refund and a purchase are tried on the ended event; each must stop before a
        // request or another popup, leaving only the toast.
        cells[0].OnClick();
        popup.Object.GetAll<UpgradeQuestTab>().Single().OnClickBuy10();
        World.Run(0.5);
        Assert.Equal("The event is over. Rewards left over are in your mailbox.", Toast);
        Assert.Empty(Sent(Net.Events.UPGRADE_EVENT_UPDATE));
        Assert.True(PopupStageManager.isTop(typeof(Popup_Event_Upgrade)));
    }

    [Fact]
    public void The_towers_open_missions_begin_anew_at_midnight()
    {
        Start();
        // Progress of 1 makes one mission claimable; below, the row with the highest ratio is
        // taken to be that one.
        ModeExhibits.OpenTower().client.progressMission[0] = 1;
        var popup = Open<PopupClimbTower>();
        var page = popup.Object.Find("missions")!;
        popup.Object.Need<TabSelector>().Open(page.Need<ITab>());
        World.Run(0.5);
        var rows = page.GetAll<ILCollection_2022>().ToList();
        rows.MaxBy(row => row.ratio)!.btnReward.Clicked.Invoke();
        BackTo<PopupClimbTower>();
        Assert.Single(rows, row => row.isClaimed);

        // The rows collected before midnight are checked again, so the open page itself has to be
        // refreshed, not just the data behind it.
        PassDays(1);
        ModeExhibits.OpenTower();
        Assert.DoesNotContain(rows, row => row.isClaimed);
    }

    [Fact]
    public void A_floors_reward_is_paid_once_and_its_open_track_shows_it()
    {
        Start();
        var tower = ModeExhibits.OpenTower();
        var popup = Open<PopupClimbTower>();
        // The floors page is inactive until its tab is opened, so the search must include inactive
        // objects.
        var floors = popup.Object.GetAll<UI_Climb_Achievement>(alsoInactive: true).Single();
        popup.Object.Need<TabSelector>().Open(floors.Object.Need<ITab>());
        World.Run(0.5);
        var (gems, cell) = (Gems, floors.Object.GetAll<ElementRewardAchievementClimb>().First(one => one.gNotice!.Active));
        cell.OnClick();
        Assert.Single(Sent(Net.Events.CLIMB_ACHIEVEMENT_CLAIM));
        // The same answer twice must pay one gem. Afterwards the reward's data reads "0" and the
        // cell shows its claimed mark without being reopened.
        for (var answer = 0; answer < 2; answer++) Say(Net.Events.CLIMB_ACHIEVEMENT_CLAIM, new { reward = new RewardInfo(ItemTypeEnum.Gem, 1) });
        Assert.Equal((1, "0", true), (Gems - gems, tower.itemShopAchievement[0][0].rewards[0].data, cell.gClaimed!.Active));
    }

    [Fact]
    public void The_shop_gives_a_pack_once_a_period_and_a_video_counts_once()
    {
        Start();
        PushUpgrades();
        var videos = 0;
        // Subscribed before the first purchase, and filtered by key, so that only watched videos
        // are summed.
        Center.Instance.GetOrCreate<Quest>()!.Counted += (key, count) => videos += key == "watch_a_ads" ? count : 0;
        var packs = Page<UI_Upgrade_Shop>(Open<Popup_Event_Upgrade>(), "shop").Object.GetAll<UI_Upgrade_ShopPack>()
            .Where(pack => pack is { shopIndex: 2, packIndex: < 2 }).ToList();
        // Both packs are tried in each round. The first gives 40 cards, the second nothing because
        // the push does not reset the shop, and the third another 40 after the reset, making 80.
        foreach (var (isNewPeriod, cards) in ((bool, int)[])[(false, 40), (false, 40), (true, 80)])
        {
            PushUpgrades(isNewPeriod);
            foreach (var pack in packs)
            {
                pack.Buy();
                BackTo<Popup_Event_Upgrade>();
            }
            Assert.Equal(cards, HangarShelf.Ships.CardsOf(24).Own);
        }
        Assert.Equal(2, videos);
    }

    [Fact]
    public void Perks_for_cards_that_nobody_gets_are_not_shown()
    {
        Start();
        PushUpgrades();
        var perks = Page<UpgradePerkTab>(Open<Popup_Event_Upgrade>(), "perks");
        Assert.Equal((true, 0), (perks.GetItemFinal(WrapperUpgrade.InChests, int.MaxValue) > 0, perks.GetItemFinal(WrapperUpgrade.SecondCard, int.MaxValue)));
    }

    [Fact]
    public void A_refund_pack_is_owned_without_its_screen_and_the_server_hears_which_it_was()
    {
        Start();
        CacheGame.SetZizurShipLevelRuvoQB(24, 10);
        PushUpgrades();
        var popup = Open<Popup_Event_Upgrade>();
        popup.Object.GetAll<UpgradeQuestTab>().Single().OnClickBuy10();
        // The payment completes with the popup gone, so ownership cannot depend on it. Open
        // refunds go from one to two, and as all packs share one productID, only the key tells the
        // server that pack1 was bought.
        PayWithout(popup);
        Assert.Equal((2, "pack1"), (Upgrades.RefundTab0, Sent(Net.Events.BUY_IAP).Single().GetProperty("key").GetString()));
    }

    /// <summary>
    /// The same pack is looked at with and without the other event's push; the fifth reward slot is
    /// active only when that event is running.
    /// </summary>
    [Theory]
    [InlineData(false, 4)]
    [InlineData(true, 5)]
    public void A_store_pack_promises_another_events_cards_only_while_that_runs(bool isRunning, int things)
    {
        Start();
        PushUpgrades();
        var (push, record) = EventRows.First("zezi_ruvuzed");
        if (isRunning) Say(push, new { status = 0, info = record });
        var pack = Page<UI_Upgrade_Shop>(Open<Popup_Event_Upgrade>(), "shop").Object.GetAll<UI_Upgrade_ShopPack>()
            .Single(pack => pack is { shopIndex: 1, packIndex: 2 });
        Assert.Equal(things, pack.rewards.Count(slot => slot.Object.Active));
    }

    [Fact]
    public void A_store_pack_of_the_shop_arrives_without_its_screen_and_is_then_sold_out()
    {
        Start();
        PushUpgrades();
        var (push, record) = EventRows.First("zezi_ruvuzed");
        Say(push, new { status = 0, info = record });
        var popup = Open<Popup_Event_Upgrade>();
        Page<UI_Upgrade_Shop>(popup, "shop").Object.GetAll<UI_Upgrade_ShopPack>().Single(pack => pack is { shopIndex: 1, packIndex: 2 }).Buy();
        PayWithout(popup);
        // Only position 2 of shop 1 is used up; the same position in shop 2 stays available, so
        // purchases are kept per shop.
        Assert.Equal((true, false, true), (HangarShelf.Drones.CardsOf(23).Own > 0, Upgrades.IsLeft(1, 2), Upgrades.IsLeft(2, 2)));

        // Its cards belong to another event, which counts the purchase.
        var zezi = Center.Instance.Get<WrapperZeziRuvuzed>()!;
        Assert.Equal(1, zezi.client.progressAchievement![zezi.AchievementId["buy_zezi_ruvuzed_card_time"]]);
    }

    [Fact]
    public void Perks_add_up_to_the_level_and_stars_reached_and_end_with_the_event()
    {
        Start();
        CacheGame.SetZizurShipLevelRuvoQB(25, 30);
        CacheGame.SetZizurShipRankRuvoQB(25, 5);
        PushUpgrades();
        Assert.Equal(((25, 5f), (23, 0f), 3f), (Upgrades.FeaturedCard(1), Upgrades.FeaturedCard(2), Upgrades.GetPerkPercentStar(1, 25)));
        // Zero seconds left ends the event, and both percentages drop to 0 although the ship keeps
        // its level and stars.
        PushUpgrades(seconds: 0);
        Assert.Equal((0f, 0f), (Upgrades.FeaturedCard(1).Percent, Upgrades.PercentOfSecondCard));
    }

    [Fact]
    public void A_spin_is_banked_before_the_reels_stop_and_a_refused_one_gives_its_ticket_back()
    {
        Start();
        Say(Net.Events.ARTEMIS_SLOT_MACHINE_INFO,
            new { info = new EventSlotMachine { remainTime = 999, tickFree = 1, tickBuy = 5, cards = [1, 2, 3, 5, 10, 30, 100] } });
        var (page, machine) = (Open<PopupEvent2020>().Object.GetAll<SubEventSlotMachine>().Single(),
            EventCenter.Get<WrapperSlotMachine>(EData.Type.slot_machine)!);
        page.OnClickSpin();
        // A second click while the first spin is pending must send nothing; the list of sent types
        // at the end would otherwise hold an extra entry.
        page.OnClickSpin();
        Say(Net.Events.ARTEMIS_SLOT_MACHINE_SPIN, new { type = 1, result = 3 });
        // The three cards are owned while the reels still turn, so leaving the page in mid-spin
        // cannot lose them.
        Assert.Equal((3, true), (HangarShelf.Wings.CardsOf(7).Own, page.OnWorking));
        World.Run(3.5);
        Assert.Equal((2, false, true),
            (page.lucky777.listSkeleton.Count(reel => reel.Skin == "Slot_Silver"), page.OnWorking, PopupStageManager.isTop(typeof(PopupRewardItem))));

        BackTo<PopupEvent2020>();
        // The free ticket is spent, so this spin takes a bought one at once, 5 to 4. The refusal
        // returns it and leaves the cards at 3.
        page.OnClickSpin();
        Assert.Equal(4, machine.info.tickBuy);
        Say(Net.Events.ARTEMIS_SLOT_MACHINE_SPIN, new { type = 2, status = 1 });
        Assert.Equal((5, 3), (machine.info.tickBuy, HangarShelf.Wings.CardsOf(7).Own));
        // Two tickets from the mail join the five left, and the open page must show 7 without a
        // new push.
        new BaseCollector().Claim(new RewardInfo(ItemTypeEnum.EventArtemisTicket, 2), GetType(), Where_SourceSink.Mail, Why_SourceSink.Mail);
        Assert.Equal("7", page.lTicket.Text);
        Assert.Equal([1, 2], Sent(Net.Events.ARTEMIS_SLOT_MACHINE_SPIN).Select(spin => spin.GetProperty("type").GetInt32()));
        Assert.Equal(3, Lucky777Card.Draw(ShowType.None, 0).Distinct().Count());
    }

    [Fact]
    public void Who_still_looks_at_the_slot_machine_when_it_ends_spends_nothing_on_it()
    {
        Start();
        var info = new EventSlotMachine
        {
            remainTime = 2, tickBuy = 5,
            packs = [new() { key = "slot_machine_5", productID = "inapp_event_5_usd", active = 1, rewards = [new(ItemTypeEnum.Wing7Card, 10)] }]
        };
        Say(Net.Events.ARTEMIS_SLOT_MACHINE_INFO, new { info });
        var page = Open<PopupEvent2020>().Object.GetAll<SubEventSlotMachine>().Single();
        // Four ticks run past the two seconds remaining while the page stays open, so its buttons
        // outlive the event.
        for (var second = 0; second < 4; second++) TimeCountdownManager.Instance.Tick();
        page.listEventCardPack[0].OnClickBtnBuyPack();
        page.OnClickSpin();
        World.Run(1);
        Assert.True(PopupStageManager.isTop(typeof(PopupEvent2020)));
        Assert.Empty(Sent(Net.Events.ARTEMIS_SLOT_MACHINE_SPIN));

        HomeWays.CloseAll();
        World.Run(3);
        SubEventTile.Open(EData.Type.slot_machine);
        Assert.Equal("The event has ended.", Toast);
    }

    /// <summary>
    /// The label sets the streak against the next stage beyond the one paid: with 3 paid, a streak
    /// of 5 reaches 5 and is due; with 5 paid the goal is 6. After 15 no further stage appears, so
    /// 16/15 is not due.
    /// </summary>
    [Theory]
    [InlineData(2, 0, "2/3", false)]
    [InlineData(5, 5, "5/6", false)]
    [InlineData(5, 3, "5/5", true)]
    [InlineData(16, 15, "16/15", false)]
    public void The_surprise_login_claims_its_days_and_a_streak_that_has_grown(int streak, int paid, string label, bool isDue)
    {
        Start();
        Say(Net.Events.EVENT_SURPRISE_LOGIN,
            new { info = new EventSurpriseLogin { remainTime = 999, dayLogin = 4, dayLoginReward = 2, dayStreak = streak, dayStreakReward = paid } });
        var (page, gems) = (Open<PopupEvent2020>().Object.GetAll<SubEventLogin>().Single(), Gems);
        Assert.Equal(label, page.lStreak.Text);
        page.OnClickClaim();
        Say(Net.Events.CLAIM_SURPRISE_LOGIN_EVENT, new { type = 1, rewards = (RewardInfo[])[new(ItemTypeEnum.Gem, 9)] });
        BackTo<PopupEvent2020>();
        // The days were claimed just above, so this click sends nothing; only the streak button
        // may add a request, of type 2.
        page.OnClickClaim();
        page.OnClickClaimStreak();
        Assert.Equal(9, Gems - gems);
        Assert.Equal(isDue ? [1, 2] : [1], Sent(Net.Events.CLAIM_SURPRISE_LOGIN_EVENT).Select(claim => claim.GetProperty("type").GetInt32()));
    }

    /// <summary>
    /// Delivers a whole upgrade event. Call it after setting ship levels, and again with resetShop
    /// for a new shop period or with few seconds to bring the end near.
    /// </summary>
    private void PushUpgrades(bool resetShop = false, long seconds = 9000)
    {
        // The numbers are purchases left: pack0 has 0 and counts as bought, while pack1 and pack2
        // have one each. The two rewards, 7 and 9 gems, stand beside the level thresholds 10 and
        // 11, and all four tabs share this list.
        List<ItemShop> packs = [.. ((int[])[0, 1, 1]).Select((left, place) =>
            new ItemShop
            {
                key = $"pack{place}", productID = "inapp_event_10_usd", buyNum = left, rewards = [new(ItemTypeEnum.Gem, 7, "1"), new(ItemTypeEnum.Gem, 9, "1")]
            })];
        Say(Net.Events.UPGRADE_EVENT, new
        {
            upgradeClient = new UpgradeClient { id = 1, remainTimeEndEvent = seconds, packTime1 = new int[5], packTime2 = new int[5] },
            upgradeServer = new UpgradeServer
            {
                level = [[10, 11], [10, 11], [10, 11], [10, 11]], itemShopsTab0 = packs, itemShopsTab1 = packs, itemShopsTab2 = packs, itemShopsTab3 = packs,
                isOpenShop = true, resetShop = resetShop,
            },
        });
    }
}
