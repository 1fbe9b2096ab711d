using Quorvel.Game.Events;
using Quorvel.Game.Meta;
using Quorvel.Game.Tests.Flow;
using Simple;

namespace Quorvel.Game.Tests.Meta;

public class BattlePassTests : HomeTest
{
    private const long Noon = 20_800 * 86_400L + 43_200;

    private static HomeBattlePass Pass => HomeBattlePass.Current!;

    private static Quest Hub => Center.Instance.GetOrCreate<Quest>()!;

    public override void Dispose()
    {
        Center.Instance.Remove<HomeBattlePass>().Remove<QueueMissionNotification>().Remove<WrapperSample>()
            .By(MissionManager.DailyTag).Remove<MissionManager>().By(MissionManager.WeeklyTag).Remove<MissionManager>();
        (TimeServer.totalSeconds, Popup_HBP_Home.isShowPack) = (0, false);
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Theory]
    [InlineData(3, 600, 5, 200)]
    [InlineData(39, 900, 40, 750)] // what the last tier does not need stays
    [InlineData(40, 600, 40, 700)]
    public void Coins_become_tiers_and_outlast_the_servers_older_copy(int tier, int coins, int tierAfter, int coinsAfter)
    {
        Arrive(new() { tier = tier, battleCoin = 100 });
        _ = new BaseCollector().Claim(new RewardInfo(ItemTypeEnum.BattleCoin, coins), GetType(), Where_SourceSink.Home, Why_SourceSink.Event);
        Center.Instance.Remove<HomeBattlePass>();
        Arrive(new() { tier = tier, battleCoin = 100 });
        Assert.Equal((tierAfter, coinsAfter), (Pass.Tier, Pass.Coin));
    }

    [Fact]
    public void A_record_that_does_not_fit_is_filled_up_and_waiting_coins_are_taken_in()
    {
        _ = new BaseCollector().Claim(new RewardInfo(ItemTypeEnum.BattleCoin, 30), GetType(), Where_SourceSink.Home, Why_SourceSink.Event);
        Arrive(new() { tier = 999, itemData = [new() { basic = [true] }], stageChestDaily = [1], weeklyMissionData = [new() { key = "gone" }] });
        Assert.Equal((50, 49, 30, "best"), (Pass.Tier, Pass.GetSlotBasicActive().Count, Pass.Coin, MissionManager.Weekly!.datas[0].key));
        Assert.Empty(WaitingItems.All);
    }

    [Fact]
    public void A_mission_update_leaves_an_unsent_change_due()
    {
        Arrive(new());
        Pass.SetBuyPremium(false);
        Hub.Add("kill_a_enemies", 1, Why_SourceSink.Event, Where_SourceSink.Event);
        Assert.True(Pass.NeedSend);
    }

    [Fact]
    public void Missions_count_by_their_kind_and_midnight_renews_only_the_daily_ones()
    {
        Arrive(new());
        Hub.Complete("best", 5);
        Hub.Complete("best", 2);
        foreach (var world in (int[])[2, 3]) Hub.Add("boss", 1, world);
        foreach (var key in (string[])["locked", "kill_a_enemies"]) Hub.Add(key, 10, Why_SourceSink.Event, Where_SourceSink.Event);
        Pass.SetChestDaily(0, 1);
        Assert.Equal([5, 1, 0], MissionManager.Weekly!.datas.Select(state => state.progress));
        Assert.Equal((2, 1), (MissionManager.Weekly.NotifyCount, MissionManager.Daily!.NotifyCount));

        Arrive(new(), daysLater: 1);
        Assert.Equal((2, 0, 0), (MissionManager.Weekly.NotifyCount, MissionManager.Daily.datas[0].progress, Pass.client.stageChestDaily![0]));

        // The banner tells of it again.
        var banners = Center.Instance.Get<QueueMissionNotification>()!.queue;
        banners.Clear();
        Hub.Add("kill_a_enemies", 10, Why_SourceSink.Event, Where_SourceSink.Event);
        Assert.Equal("kill_a_enemies", Assert.Single(banners)!.key);

        // After the next start it is told already, though one more report still counts.
        banners.Clear();
        Center.Instance.Remove<HomeBattlePass>().By(MissionManager.DailyTag).Remove<MissionManager>();
        Arrive(new(), daysLater: 1);
        Hub.Add("kill_a_enemies", 10, Why_SourceSink.Event, Where_SourceSink.Event);
        Assert.Equal((20, 0), (MissionManager.Daily!.datas[0].progress, banners.Count));
    }

    [Fact]
    public void A_mission_that_the_shop_above_the_list_completes_can_be_claimed_there()
    {
        StartOnline(20);
        Arrive(new());
        var popup = HomeUIManager.Instance!.GetPopup<Popup_MissionAchivement_2022>()!.ShowPopup2();
        World.Run(1);
        LevelCounters.Tell(10, "spend_a_gold");
        Assert.Single(popup.dailyGroup.GetAll<HBP_UI_Mission_Item>(), row => row.gClaim.Active);
    }

    [Fact]
    public void Three_claimed_missions_earn_the_second_chest_and_a_mission_pays_once()
    {
        StartOnline(20);
        Arrive(new());
        LevelCounters.Tell(10, "kill_a_enemies", "spend_a_gold", "watch_a_ads");
        var popup = HomeUIManager.Instance!.GetPopup<Popup_MissionAchivement_2022>()!.ShowPopup2();
        World.Run(1);
        foreach (var claim in popup.dailyGroup.GetInChildren<HBP_UI_DailyMission_Loader>()!.Load().ConvertAll(row => row.NextState!))
        {
            claim();
            claim();
        }

        Assert.Equal(150, Pass.Coin);
        Assert.Equal([1, 1, 0], MissionManager.Daily!.ChestStages());
        var chest = popup.dailyGroup.GetInChildren<UIDailyMission>()!.items[1];
        Assert.Equal(["900 CardSPDup", "1000 Energy", "10 Gem"], chest.rewardInfos.Cast<RewardInfo>().Select(reward => $"{reward.ra} {reward.rs}"));

        World.Run(3);
        var (energy, gems) = (CacheGame.GetTotalEnergy(), CacheGame.GetTotalGem());
        for (var taps = 0; taps < 2; taps++)
        {
            chest.OnClick();
            World.Run(3);
        }

        Assert.Equal((1000, 10, 2), (CacheGame.GetTotalEnergy() - energy, CacheGame.GetTotalGem() - gems, MissionManager.Daily.ChestStages()[1]));
    }

    /// <summary>Where pictures come late, few steps lie between two taps of a calm hand.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(5, false)]
    [InlineData(15, false)]
    [InlineData(15, true)] // Enter ends each card, and the next tap follows at once.
    public void Ten_missions_under_one_finger_are_ten_taps(int steps, bool hasEnter)
    {
        StartOnline(20);
        Arrive(new(), missions: 10);
        MissionManager.Daily!.datas.ForEach(state => state.progress = 10);
        var popup = HomeUIManager.Instance!.GetPopup<Popup_MissionAchivement_2022>()!.ShowPopup2();
        World.Run(1);
        var place = popup.dailyGroup.GetInChildren<HBP_UI_Mission_Item>()!.sBg.WorldBounds.Centre * View.CanvasPerUnit;
        for (var tap = 1; tap <= 10; tap++)
        {
            Input.FeedTouch(0, true, place);
            World.Step();
            Input.FeedTouch(0, false, place);
            for (var step = 1; step < steps; step++) World.Step();
            Assert.Equal(tap, MissionManager.Daily.datas.Count(state => state.stage > 0));
            if (hasEnter) TakenCard.End();
        }
        Assert.Equal((2, 0), (Pass.Tier, Pass.Coin));
    }

    [Fact]
    public void A_chest_that_is_earned_while_the_line_is_down_opens_once_it_is_back()
    {
        StartOnline(20);
        Arrive(new());
        var track = HomeUIManager.Instance!.GetPopup<Popup_MissionAchivement_2022>()!.ShowPopup2().dailyGroup.GetInChildren<UIDailyMission>()!;
        World.Run(1);
        MissionManager.Daily!.datas[0].stage = 1;
        foreach (var isOnline in (bool[])[false, true])
        {
            CachePvp.isConnectServer = isOnline;
            Messages.Send(PassNews.Daily);
            Assert.Equal(isOnline, track.items[0].line.Active);
        }
    }

    [Fact]
    public void A_tier_that_came_after_the_list_was_filled_is_granted_with_the_others()
    {
        StartOnline(15);
        Arrive(new() { tier = 2 });
        var list = HomeUIManager.Instance!.GetPopup<Popup_HBP_Home>()!.ShowPopup2().Object.GetInChildren<HBP_UI_Generator>()!;
        World.Run(1);
        var gems = CacheGame.GetTotalGem();
        Pass.client.tier = 3;
        list.Claim();
        Assert.Equal((3, 0), (CacheGame.GetTotalGem() - gems, Pass.GetSlotBasicActive().Count));
    }

    [Fact]
    public void Boxes_wait_while_another_screen_is_looked_at_and_the_rewards_follow_the_last()
    {
        StartOnline(20);
        Arrive(new() { tier = 2 });
        for (var tier = 0; tier < 2; tier++) Pass.GetHBPIR(tier).slotBasic[0].isBoxUI = true;
        var list = HomeUIManager.Instance!.GetPopup<Popup_HBP_Home>()!.ShowPopup2().Object.GetInChildren<HBP_UI_Generator>()!;
        World.Run(1);
        list.Claim();
        World.Run(1);
        var boxes = Assert.IsType<Popup_HBP_OpenBox>(PopupStack.Peek());
        HomeWays.Replace(nameof(Popup_MissionAchivement_2022), canBack: true);
        World.Run(1);
        Assert.IsType<Popup_MissionAchivement_2022>(PopupStack.Peek());
        PressBack();
        World.Run(1);
        foreach (var caption in (string[])["Next", "Open", "Close"])
        {
            boxes.OnClickNext();
            World.Run(1);
            Assert.Equal(caption, boxes.textOpen.Text);
        }

        boxes.OnClickNext();
        World.Run(1);
        Assert.IsType<PopupRewardItem>(PopupStack.Peek());
    }

    [Fact]
    public void Boxes_that_go_with_home_show_no_rewards_in_the_next_scene()
    {
        StartOnline(20);
        Arrive(new() { tier = 2 });
        Pass.GetHBPIR(0).slotBasic[0].isBoxUI = true;
        var list = HomeUIManager.Instance!.GetPopup<Popup_HBP_Home>()!.ShowPopup2().Object.GetInChildren<HBP_UI_Generator>()!;
        World.Run(1);
        list.Claim();
        World.Run(1);
        HomeWays.ReplaceAll(nameof(PopupSelectLevelHome), canBack: true);
        World.Run(1);
        ComeHomeAgain();
        World.Run(2);
        Assert.IsNotType<PopupRewardItem>(PopupStack.Peek());
    }

    [Fact]
    public void A_pass_that_is_paid_after_its_offer_has_gone_counts()
    {
        StartOnline(20);
        Arrive(new());
        var offers = HomeUIManager.Instance!.GetPopup<Popup_HBP_BuyAdvance>()!.ShowPopup2();
        World.Run(1);
        offers.basic.OnBuyPack();
        World.Run(1);
        offers.Object.Active = false;
        HomeUIManager.Instance.GetPopup<PopupPurchase>()!.Take();
        World.Run(1);
        Assert.Equal((true, false), (Pass.BuyPremium, Pass.NeedSend));
    }

    [Fact]
    public void A_season_that_has_just_ended_takes_no_money()
    {
        StartOnline(20);
        Arrive(new(), seconds: 1);
        var offers = HomeUIManager.Instance!.GetPopup<Popup_HBP_BuyAdvance>()!.ShowPopup2();
        World.Run(1);
        Center.Instance.Get<ScheduleManager>()!.Tick();
        offers.basic.OnBuyPack();
        World.Run(1);
        Assert.IsType<Popup_HBP_BuyAdvance>(PopupStack.Peek());
    }

    [Fact]
    public void An_event_that_comes_after_the_pass_adds_its_share_once()
    {
        Arrive(new());
        Center.Instance.Add(new PassBonus());
        try
        {
            Pass.AddBonusRewards();
            Pass.Init();
            Assert.Equal((1, 2), (Pass.GetHBPIR(3).slotBasic[0].reward.Count, Pass.GetHBPIR(4).slotBasic[0].reward.Count));
        }
        finally { Center.Instance.Remove<PassBonus>(); }
    }

    [Fact]
    public void A_staged_mission_counts_up_to_its_last_target()
    {
        var manager = new MissionManager { missions = [new() { key = "far", num = [10, 20] }], datas = [new() { key = "far", progress = 11, stage = 1 }] };
        manager.Start();
        manager.Add("far", 9);
        Assert.Equal((20, 1), (manager.datas[0].progress, manager.NotifyCount));
    }

    [Fact]
    public void Missions_of_what_a_player_lacks_are_out_of_reach()
    {
        StartAtHome(15);
        Assert.Empty(CacheGame.GetClientData().missionsOutOfReach!);
        ((HouseAds)Outside.Services.Ads).IsOn = false;
        foreach (var ship in HangarShelf.Ships.Types)
        {
            CacheGame.SetZizurShipIsUnlocked(ship, 1);
            CacheGame.SetZizurShipLevel(ship, HangarShelf.Ships.HighestLevelOf(ship));
        }

        Assert.Equal(["watch_a_ads", "upgrade_aircraft_a_times"], CacheGame.GetClientData().missionsOutOfReach!);
    }

    [Fact]
    public void Every_mission_that_may_be_drawn_has_its_words_and_its_picture()
    {
        var keys = EventRows.Read("battle_pass")["settings"]!["missions"]!.AsArray()
            .Concat(EventRows.Read("carnival")["definition"]!["dailyMissions"]!.AsArray()).Select(mission => $"{mission!["key"]}");
        Assert.All(keys.Concat(WrapperChristmasGaCha.mission.Keys), key =>
        {
            Assert.DoesNotContain(MissionLooks.TextOf(key, 2), new[] { key, "" });
            Assert.True(Sprites.Has(MissionLooks.IconOf(key)), MissionLooks.IconOf(key));
        });
    }

    [Fact]
    public void A_mission_names_its_boss_and_his_world() => Assert.Contains("Iron Warden (World 5)", MissionLooks.TextOf("kill_boss_world_a", 5));

    [Fact]
    public void The_days_quests_are_five_of_different_groups_and_keep_what_was_played_before()
    {
        LevelCounters.CountDaily(70, GameContext.TypeItemDailyQuest.KillEnemyEasy);
        DailyQuests.RandomItemShowDaily();
        Assert.Equal(5, DailyQuests.Kinds.Where(DailyQuests.IsChosen).Select(kind => DailyQuestSheetSource.Get($"{kind}").typeQuest).Distinct().Count());
        Assert.Equal(70, CacheGame.GetNumberDailyQuestAchieved("KillEnemyEasy"));

        Assert.False(DailyQuests.HasGift);
        CacheGame.SetCompleteItemDailyQuest($"{DailyQuests.Kinds.First(DailyQuests.IsChosen)}", 1);
        Assert.True(DailyQuests.HasGift);

        DailyCounters.Reset();
        Assert.Equal((0, false), (CacheGame.GetNumberDailyQuestAchieved("KillEnemyEasy"), DailyQuests.Kinds.Any(DailyQuests.IsChosen)));
    }

    [Fact]
    public void No_quest_asks_a_new_player_for_more_gold_than_a_day_brings() =>
        Assert.All((string[])["GetGoldEasy", "GetGoldHard"], kind =>
            Assert.True(DailyQuestSheetSource.Get(kind).valueQuest < ControllResourceCollectSheetSource.Get(1).gold));

    [Fact]
    public void The_quests_boxes_pay_by_the_furthest_world_of_any_difficulty()
    {
        var early = DailyQuests.GiftsOf(1)[0].rewardAmount;
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_HARD, 80);
        Assert.True(DailyQuests.GiftsOf(1)[0].rewardAmount > early);
    }

    [Fact]
    public void Who_has_no_tickets_fulfils_the_wheels_quests_with_the_days_free_spin_and_video()
    {
        for (var spin = 0; spin < 2; spin++) LuckyWheel.Bank("Gold1", 100, 1, () => { });
        Assert.True(DailyQuests.IsDone(GameContext.TypeItemDailyQuest.LuckyWheelHard));
    }

    [Fact]
    public void Homes_quest_button_lights_for_what_is_reached_at_home()
    {
        FakeServer.LetIn();
        new SceneObject("Bell").Add<QuestBell>();
        CacheGame.SetItemDailyQuestChooseShow("LuckyWheelEasy", 1);
        LuckyWheel.Bank("Gold1", 100, 1, () => { });
        Assert.True(HomeOffers.HasDot("Bell"));

        DailyQuests.Clear();
        Messages.Send(PassNews.QuestsChanged);
        Assert.False(HomeOffers.HasDot("Bell"));
        CacheGame.SetNumberAchievementAchieved("GetUpgrade", 1000);
        Assert.True(HomeOffers.HasDot("Bell"));
    }

    [Fact]
    public void An_achievement_lights_again_for_its_next_level()
    {
        var (manager, counts) = (AchievementManager.Instance, new List<int>());
        foreach (var total in (int[])[1, 10])
        {
            CacheGame.SetNumberAchievementAchieved("KillBoss", total);
            counts.Add(manager.NotifyCount);
            manager.Claim(GameContext.TypeItemAchievements.KillBoss, Why_SourceSink.Achievement, Where_SourceSink.Home);
            counts.Add(manager.NotifyCount);
        }

        Assert.Equal([1, 0, 1, 0], counts);
    }

    [Fact]
    public void The_quest_to_rate_the_game_asks_here_while_it_has_no_page_of_its_own()
    {
        StartAtHome(20);
        var quests = HomeUIManager.Instance!.GetPopup<PopupDailyQuest>()!.ShowPopup2();
        World.Run(1);
        quests.scripDailyQuest.RateButtonInQuest();
        World.Run(1);
        Assert.Equal(0, CacheGame.GetNumberDailyQuestAchieved(nameof(GameContext.TypeItemDailyQuest.RateGame)));
        Assert.IsType<PopupRate>(PopupStack.Peek()).OnClick14Stars();
        Assert.True(CacheGame.GetNumberDailyQuestAchieved(nameof(GameContext.TypeItemDailyQuest.RateGame)) > 0);
    }

    [Fact]
    public void A_click_beside_a_box_that_is_ready_does_not_deny_it()
    {
        StartAtHome(20);
        var track = HomeUIManager.Instance!.GetPopup<PopupDailyQuest>()!.ShowPopup2().scripDailyQuest.Track;
        track.numQuestComplete = 1;
        track.ShowDataProgressStart();
        track.SelectBox(0);
        Assert.Equal((true, ScriptLocalization.msg_new_reward_available), (track.hint.Object.Active, track.hint.Text));
    }

    [Fact]
    public void Quests_that_made_room_for_another_screen_show_what_was_claimed_there()
    {
        StartAtHome(20);
        CacheGame.SetNumberAchievementAchieved("KillBoss", 1);
        var quests = HomeUIManager.Instance!.GetPopup<PopupDailyQuest>()!.ShowPopup2();
        World.Run(1);
        HomeWays.Replace(nameof(Popup_MissionAchivement_2022), canBack: true);
        World.Run(1);
        AchievementManager.Instance.Claim(GameContext.TypeItemAchievements.KillBoss, Why_SourceSink.Achievement, Where_SourceSink.Home);
        for (var screen = 0; screen < 2; screen++)
        {
            World.Run(1);
            PressBack();
        }

        World.Run(1);
        Assert.Same(quests, PopupStack.Peek());
        Assert.False(quests.glowBtnAchiInPopup.Active);
    }

    [Fact]
    public void An_events_icon_ends_on_time_and_pieces_lost_in_a_merge_do_not_pay()
    {
        StartAtHome(20);
        var sample = Center.Instance.GetOrCreate<WrapperSample>()!;
        sample.Initialize(new() { remainTimeEnd = 9, progressCollection = [1, 1, 1, 1], stageCollection = [0, 0, 0] });
        Assert.Equal([2, 1, 1], sample.CollectionPiecesLogic.CollectionNotify);
        sample.Initialize(new() { forceUpdate = true, remainTimeEnd = 3, progressCollection = [1, 1, 1, 0], stageCollection = [0, 0, 0] });
        sample.CollectionPiecesLogic.ClaimRewardCollection(0, Why_SourceSink.Event);
        Assert.Equal([1, 1, 1, 0], sample.client.progressCollection);

        var page = HomeWays.Tabs!.PageOf(TabNavigator.EventPage)!;
        page.Active();
        var icon = ((Behaviour)page).Object.GetInChildren<UIESample>()!;
        for (var second = 0; second < 3; second++) Center.Instance.Get<ScheduleManager>()!.Tick();
        Assert.Equal(("The event has ended.", false), (icon.lCountDown.Text, sample.Available));
        page.DeActive();
        page.Active();
        Assert.False(icon.Object.Active);
    }

    private static void Arrive(HBPClient record, int daysLater = 0, long seconds = 500_000, int missions = 3) => new SCHomeBattlePass
    {
        timeServer = (Noon + daysLater * 86_400) * 1000, client = record,
        server = new()
        {
            remainTime = seconds, premiumPack = new() { key = "bp_home_premium", productID = "inapp_bp_home_premium" },
            pass = [.. Enumerable.Range(0, 50).Select(_ => new HBPItemReward { slotBasic = [new() { reward = [new(ItemTypeEnum.Gem, 1)] }] })],
            dailyMission = [Mission("kill_a_enemies", 10), Mission("spend_a_gold", 10), Mission("watch_a_ads", 10),
                .. Enumerable.Range(4, missions - 3).Select(number => Mission($"mission {number}", 10))],
            weeklyMission = [Mission("best", 5, type: 2), Mission("boss", 3, type: 1), Mission("locked", 1, remain: 200_000)],
        },
    }.OnData();

    private static HBPMissionReward Mission(string key, int target, int type = 0, long remain = 0) =>
        new() { key = key, num = [target], type = type, remain = remain, reward = [new(ItemTypeEnum.BattleCoin, 50)] };

    private sealed class PassBonus : IRewardBonus
    {
        public void AddReward(string key, int data, List<IReward> rewards) => rewards.Add(new RewardInfo(ItemTypeEnum.Gold, 1));
    }
}
