using Simple;

namespace Quorvel.Game.Tests;

/// <summary>Halloween and Zezi Ruvuzed, with the records that the server's rows begin with.</summary>
public sealed class AutumnTests : EventTest
{
    private const int Day = 86_400, Run = 21;

    private static WrapperHalloween Halloween => Center.Instance.Get<WrapperHalloween>()!;

    private static WrapperZeziRuvuzed Zezi => Center.Instance.Get<WrapperZeziRuvuzed>()!;

    [Fact]
    public void Home_opens_Zezi_Ruvuzed_by_itself_once_a_day()
    {
        Start();
        PushZezi();
        for (var visit = 0; visit < 2; visit++)
        {
            ComeHomeAgain();
            World.Run(3);
            Assert.Equal(visit == 0, PopupStageManager.isTop(typeof(Popup_EventZeziRuvuzed)));
        }
    }

    [Fact]
    public void Three_flights_a_day_and_the_missions_climb_halloweens_pass_within_a_run()
    {
        Start();
        var days = 0;
        do
        {
            PushHalloween();
            for (var flight = 0; flight < 3; flight++)
            {
                Assert.True(Halloween.PayPlay());
                Grant(new RewardInfo(ItemTypeEnum.ItemBroom, 6));
            }

            Grant([.. Halloween.GetRewardPumpkin(Halloween.Broom)]);
            ClaimMissions(Halloween, index => new(ItemTypeEnum.ItemCandy, Halloween.sourceMission[index].list_Reward[Halloween.client.stageMission![index]]));
            PassDays(1);
        }
        while (++days < Run && Halloween.Tier < Halloween.MaxTier);
        Assert.Equal((30, 30), (Halloween.Tier, Halloween.client.progressAchievement![Halloween.AchievementId["halloween_pass_level"]]));
        Assert.InRange(days, 10, 19);
    }

    [Fact]
    public void Two_cards_a_day_and_the_missions_climb_zezi_ruvuzeds_pass_within_a_run()
    {
        Start();
        var days = 0;
        do
        {
            PushZezi();
            Grant(new RewardInfo(ItemTypeEnum.CardZeziRuvuzed, 2));
            Zezi.SubtractCard(2, "open_card");
            Zezi.AddAchievement("use_zezi_ruvuzed_card", 2, send: false);
            Grant(new RewardInfo(ItemTypeEnum.MedalZeziRuvuzed, 50));
            foreach (var goal in Zezi.sourceMission.Where(goal => goal.NAME_ID != "daily_login"))
                Center.Instance.GetOrCreate<Quest>()!.Add(goal.NAME_ID, goal.list_Quantity[0], Why_SourceSink.Event, Where_SourceSink.Event);
            ClaimReady(Zezi, _ => new(ItemTypeEnum.MedalZeziRuvuzed, 20));
            foreach (var (index, goal) in Zezi.sourceAchievement.Index())
            {
                while (Zezi.AchievementUpdate(index) == 1)
                {
                    Grant(new RewardInfo((ItemTypeEnum)goal.currencies[Zezi.client.stageAchievement![index]],
                        goal.list_Reward[Zezi.client.stageAchievement[index]]));
                    Zezi.ClaimAchievement(index, goal.NAME_ID);
                }
            }

            PassDays(1);
        }
        while (++days < Run && Zezi.Tier < Zezi.MaxTier);
        Assert.Equal(30, Zezi.Tier);
        Assert.InRange(days, 7, Run);
    }

    [Theory]
    [InlineData(100, 2)]
    [InlineData(0, 0)] // the mail brings them
    public void Zezi_Ruvuzeds_missions_pay_by_hand_until_it_ends(int secondsLeft, int gems)
    {
        Start();
        PushZezi();
        var list = Open<Popup_EventZeziRuvuzed_MissionAchievement>().Object.GetAll<ILCollection_2022>();
        var held = Gems;
        Zezi.client.remainTimeEndEvent = secondsLeft;
        list.First(row => row.btnReward.TakesTaps).btnReward.Click();
        Assert.Equal(gems, Gems - held);
    }

    [Fact]
    public void Forty_nine_brooms_smash_nine_pumpkins_and_all_of_it_is_kept_before_it_is_shown()
    {
        Start();
        PushHalloween(("brooms", 49));
        var home = Open<Popup_EventHalloween>().Object.GetInChildren<UIEventHalloween_Home>()!;
        home.uiCheckBox.Enable = true;
        home.OnClickPumpkin_1();
        World.Step();
        var saved = Saved();
        Assert.Equal((4, 9), (saved.brooms, saved.progressAchievement![Halloween.AchievementId["use_broom_time"]]));
        Assert.InRange(saved.candies, 720, 1080);
        Assert.Equal(saved.candies, saved.candiesLeaderBoard);

        World.Run(8);
        Assert.IsType<PopupRewardItem>(PopupStack.Peek());
        BackTo<Popup_EventHalloween_TierUp>();
        World.Run(0.6);
        PressBack();
        BackTo<Popup_EventHalloween>();
        home.OnClickPumpkin_1();
        World.Run(1);
        Assert.Equal((4, saved.candies), (Halloween.client.brooms, Halloween.client.candies));
    }

    [Fact]
    public void No_flight_begins_once_halloween_has_ended_under_its_open_page()
    {
        Start();
        PushHalloween(("remainTimeEndEvent", 1));
        var turns = Halloween.client.timePlay;
        var home = Open<Popup_EventHalloween>().Object.GetInChildren<UIEventHalloween_Home>()!;
        Center.Instance.Get<ScheduleManager>()!.Tick();
        home.OnClickPlay();
        World.Run(1);
        Assert.IsType<Popup_EventHalloween>(PopupStack.Peek());
        UIEventHalloween_Home.LoadLevel(new PopupSelectLvEvent());
        Assert.Equal((turns, ScriptLocalization.msg_event_ended_mail), (Halloween.client.timePlay, Toast));
    }

    [Fact]
    public void Brooms_and_cards_that_are_left_at_the_end_climb_no_pass_from_a_page_that_stayed_open()
    {
        Start();
        PushHalloween(("remainTimeEndEvent", 1), ("brooms", 50));
        var pumpkins = Open<Popup_EventHalloween>().Object.GetInChildren<UIEventHalloween_Home>()!;
        Center.Instance.Get<ScheduleManager>()!.Tick();
        pumpkins.OnClickPumpkin_1();
        Assert.Equal((50, 0, ScriptLocalization.msg_event_ended_mail), (Halloween.client.brooms, Halloween.client.candies, Toast));

        PushZezi(("remainTimeEndEvent", 1), ("card", 12));
        var cards = Open<Popup_EventZeziRuvuzed>().Object.GetInChildren<UIZeziRuvuzed_Home>()!;
        Center.Instance.Get<ScheduleManager>()!.Tick();
        cards.OnOpenCard0();
        Assert.Equal((12, 0), (Zezi.client.card, Zezi.client.medal));
    }

    [Fact]
    public void A_halloween_that_ends_under_its_open_page_calls_for_nothing_any_more()
    {
        Start();
        PushHalloween(("remainTimeEndEvent", 1));
        var tabs = Open<Popup_EventHalloween>().Object.Find("tabs")!;
        Assert.Equal((true, true), (Calls("home"), Calls("shop")));

        Center.Instance.Get<ScheduleManager>()!.Tick();
        Assert.Equal((false, false), (Calls("home"), Calls("shop")));

        bool Calls(string tab) => tabs.Child(tab)!.Child("notice")!.Active;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Claim_all_is_grey_when_all_is_claimed_or_halloween_is_over(bool isOver)
    {
        Start();
        PushHalloween(("remainTimeEndEvent", 1), ("tier", 2));
        var claimAll = Open<Popup_EventHalloween_BattlePass>().Object.Find("claimAll")!.Need<Button>();
        Assert.True(claimAll.Usable);

        if (isOver) Center.Instance.Get<ScheduleManager>()!.Tick();
        else claimAll.Click();
        BackTo<Popup_EventHalloween_BattlePass>();
        Assert.False(claimAll.Usable);

        claimAll.Click();
        Assert.Equal(isOver ? ScriptLocalization.msg_event_ended_mail : ScriptLocalization.msg_cant_claim, Toast);
    }

    [Fact]
    public void The_pumpkins_of_a_run_hold_the_pieces_of_a_picture_which_pays_once()
    {
        Start();
        PushHalloween(("brooms", 500));
        Rng.Play.Seed(5);
        Grant([.. Halloween.GetRewardPumpkin(100)]);
        var pictures = Halloween.CollectionPiecesLogic;
        Assert.InRange(Halloween.Collector, 1, 3);
        var complete = Array.IndexOf(pictures.CollectionNotify, CollectionPiecesLogic.Ready);
        for (var time = 0; time < 2; time++) pictures.ClaimRewardCollection(complete, Why_SourceSink.HalloweenCollection);
        Assert.Equal((1, CollectionPiecesLogic.SoldOut), (Saved().stageCollection![complete], pictures.NotifyUpdate(complete)));
    }

    [Theory]
    [InlineData(0, 0, -1)]
    [InlineData(-1, 18_000, -1)] // a portrait that the mail brought in summer
    [InlineData(1, 0, -1)] // a lent one becomes his own
    public void A_picture_pays_gold_for_a_portrait_that_the_player_has_for_good(int before, int gold, int after)
    {
        Start();
        PushHalloween();
        CacheGame.my_list_avatar_status[19] = before;
        var held = CacheGame.GetTotalCoin();
        Halloween.client.progressCollection.AsSpan(0, 9).Fill(3);
        Halloween.CollectionPiecesLogic.ClaimRewardCollection(0, Why_SourceSink.HalloweenCollection);
        Assert.Equal((gold, after), (CacheGame.GetTotalCoin() - held, CacheGame.my_list_avatar_status[19]));
        Assert.Equal(Enumerable.Repeat(2, 9), Saved().progressCollection!.Take(9));
    }

    [Fact]
    public void Rare_groups_are_certain_after_their_limits_and_one_draw_serves_one()
    {
        Start();
        PushHalloween();
        Halloween.client.timeSpin = [59, 129, 0];
        var groups = WrapperHalloween.LsGroupSpin[^3..].ConvertAll(group => WrapperHalloween.Rewards[group].Rewards);
        Assert.Contains(Halloween.GetRandomReward(), groups[0]);
        Assert.Equal([0, 130, 1], Halloween.client.timeSpin);
        Assert.Contains(Halloween.GetRandomReward(), groups[1]);
        Assert.Equal(0, Halloween.client.timeSpin[1]);
    }

    [Theory]
    [InlineData(1549, 9, 19)]
    [InlineData(1550, 10, 20)]
    [InlineData(6860, 28, 30)]
    public void Halloweens_tiers_follow_the_candies_and_the_booster_brings_those_of_ten_tiers(int candies, int tier, int withBooster)
    {
        Start();
        PushHalloween();
        Halloween.AddCandies(candies, "test", null);
        Assert.Equal(tier, Halloween.Tier);
        Halloween.UpgradeAdvance();
        World.Step();
        Assert.Equal((withBooster, withBooster, 1), (Saved().tier, Saved().progressAchievement![0], Saved().upgradeAdvance));
    }

    [Fact]
    public void Halloweens_offer_goes_once_all_that_its_booster_brought_was_told()
    {
        Start();
        PushHalloween();
        Open<Popup_EventHalloween_BattlePass>().Object.GetInChildren<Halloween_BattlePass_Behaviour>()!.ShowBuyAdvance();
        World.Run(1);
        ((Behaviour)PopupStack.Peek()!).Object.GetInChildren<Halloween_BattlePass_BuyAdvance_Behaviour>()!.BuyAdvanceBooster();
        World.Run(1);
        Assert.IsType<PopupPurchase>(PopupStack.Peek()).Take();
        foreach (var told in (Type[])[typeof(PopupRewardItem), typeof(PopupVipCongratulation), typeof(Popup_EventHalloween_BattlePass)])
        {
            World.Run(2);
            Assert.IsType(told, PopupStack.Peek());
            PressBack();
        }
    }

    [Fact]
    public void Who_lacks_the_gems_for_a_tier_is_told_so_in_place_of_the_pass()
    {
        Start();
        PushHalloween();
        CacheGame.SetTotalGem(99, Why_SourceSink.Event, Where_SourceSink.Event);
        Open<Popup_EventHalloween>().Object.GetInChildren<UIEventHalloween_Home>()!.OnClickPass();
        World.Run(1);
        HomeUIManager.Instance!.GetPopup<Popup_EventHalloween_BattlePass>()!.Object.GetInChildren<Halloween_BattlePass_Behaviour>()!.UpgradeTierBuyGem();
        World.Run(1);
        Assert.Contains(ScriptLocalization.notifi_not_enough_gem, Assert.IsType<PopupNotice>(PopupStack.Peek()).lContent.Text);
        PressBack();
        World.Run(1);
        Assert.Equal((typeof(Popup_EventHalloween), 0), (PopupStack.Peek()!.GetType(), Halloween.Tier));
    }

    [Fact]
    public void Halloweens_pass_jumps_in_and_out_whole()
    {
        Start();
        PushHalloween();
        Open<Popup_EventHalloween>();
        for (var visit = 0; visit < 2; visit++)
        {
            var pass = HomeUIManager.Instance!.GetPopup<Popup_EventHalloween_BattlePass>()!;
            pass.ShowPopup();
            World.Run(0.05);
            Assert.InRange(pass.Object.LocalScale.X, 0.4f, 0.8f);
            World.Run(1);
            Assert.Equal(1, pass.Object.LocalScale.X, 3);
            PressBack();
            World.Run(0.38);
            Assert.InRange(pass.Object.LocalScale.X, 0.1f, 0.5f);
            World.Run(1);
        }
    }

    [Fact]
    public void A_tier_of_the_older_list_glows_until_its_last_reward_is_taken()
    {
        Start();
        PushHalloween(("unlockAdvance", 1));
        Halloween.AddCandies(150, "test", null);
        var row = Templates.Spawn("HalloweenOlder-tiers", HomeUIManager.Instance!.Object).GetAll<ILBattlePass_2021>().First();
        Halloween.ClaimAdvance0(0);
        Assert.True(row.borderAdvance.Active);
        Halloween.ClaimAdvance1(0);
        Assert.False(row.borderAdvance.Active);
    }

    [Fact]
    public void A_burst_leaves_as_one_update_and_the_newer_copy_wins_unless_a_new_run_begins()
    {
        Start();
        PushHalloween();
        World.Run(0.5);
        var before = Sent("halloween_2022_update_client").Count;
        for (var kill = 0; kill < 10; kill++) Halloween.AddMission("kill_a_enemies", 1);
        World.Run(0.5);
        var update = Assert.Single(Sent("halloween_2022_update_client").Skip(before));
        Assert.Equal(10, update.GetProperty("action").GetString()!.Split("kill_a_enemies").Length - 1);

        PushHalloween(("sequence", 1), ("remainTimeEndEvent", 5 * Day));
        Assert.Equal((10, 5 * Day), (Halloween.client.progressMission![2], Halloween.client.remainTimeEndEvent));
        Assert.Contains("[sync from client]", Sent("halloween_2022_update_client")[^1].GetProperty("action").GetString());

        var (push, record) = EventRows.First("halloween_season");
        Say(push, new { status = 0, eventId = 2, data = record });
        Assert.Equal((0, 2), (Halloween.client.progressMission[2], Halloween.eventId));
    }

    [Theory]
    [InlineData(0, 0, 600, 2, 100)]
    [InlineData(28, 0, 1000, 30, 500)]
    [InlineData(30, 0, 250, 30, 250)]
    public void Medals_climb_by_two_hundred_and_fifty(int tier, int held, int medals, int tierAfter, int left)
    {
        Start();
        PushZezi(("tier", tier), ("medalTier", held));
        Grant(new RewardInfo(ItemTypeEnum.MedalZeziRuvuzed, medals));
        Assert.Equal((tierAfter, left, medals, medals), (Zezi.Tier, Zezi.TierProgress, Zezi.client.medal, Zezi.client.medalLeaderBoard));
    }

    [Theory]
    [InlineData(25, 30)]
    [InlineData(30, null)] // none is new
    public void The_tiers_of_zezi_ruvuzeds_booster_are_told_after_the_next_rewards(int before, int? told)
    {
        Start();
        PushZezi(("tier", before));
        Open<Popup_EventZeziRuvuzed_BattlePass>().Object.GetInChildren<ZeziRuvuzed_BattlePass_Behaviour>()!.ShowBuyAdvance();
        World.Run(1);
        ((Behaviour)PopupStack.Peek()!).Object.GetInChildren<ZeziRuvuzed_BattlePass_BuyAdvance_Behaviour>()!.BuyAdvanceBooster();
        World.Run(1);
        Assert.IsType<PopupPurchase>(PopupStack.Peek()).Take();
        World.Run(2);
        Assert.True(Zezi.IsUpgraded);
        Assert.IsType<Popup_EventZeziRuvuzed_BattlePass>(PopupStack.Peek()); // the offer has nothing left to sell
        PelloGeneralExtension.ClaimOneReward(null, new RewardInfo(ItemTypeEnum.Gold, 1), Why_SourceSink.Event, Where_SourceSink.Event);
        World.Run(1);
        PressBack();
        World.Run(1);
        Assert.Equal(told, (PopupStack.Peek() as Popup_EventZeziRuvuzed_TierUp)?.tier);
    }

    [Fact]
    public void Cards_are_kept_at_the_tap_and_a_ship_that_comes_twice_becomes_its_cards()
    {
        Start();
        PushZezi(("card", 12));
        var (home, gems, engines) = (Open<Popup_EventZeziRuvuzed>().Object.GetInChildren<UIZeziRuvuzed_Home>()!, Gems, OrrinCacheGame.ListEngine.Count);
        (home.checkBox.Enable, home.timeMax) = (true, [0]); // every card is of the rarest group: a wing or an engine
        Rng.Play.Seed(3);
        home.OnOpenCard0();
        World.Step();
        var saved = new WrapperZeziRuvuzed().client;
        Assert.Equal((2, 10), (saved.card, saved.totalOpenCard));
        Assert.Single(Sent(Net.Events.UPDATE_PLAYER), update => update.GetProperty("why").GetString() == nameof(Why_SourceSink.EventZeziRuvuzedOpenCard));
        Assert.InRange(saved.medal, 150, 350);
        Assert.InRange(Gems - gems, 10, 20);
        Assert.Equal((1, 9), (CacheGame.GetWingIsUnlocked(22), OrrinCacheGame.GetWingCards(22) / 50 + OrrinCacheGame.ListEngine.Count - engines));
        World.Run(7);
        Assert.IsType<PopupRewardItem>(PopupStack.Peek());
    }

    [Fact]
    public void A_rare_group_of_cards_comes_when_it_is_due()
    {
        Start();
        PushZezi();
        var home = Open<Popup_EventZeziRuvuzed>().Object.GetInChildren<UIZeziRuvuzed_Home>()!;
        var drawn = new List<int>();
        for (var card = 0; card < 1000; card++)
        {
            home.GetReward(Zezi, out var group);
            drawn.Add(group);
        }

        foreach (var (place, limit) in home.timeMax.Index())
        {
            var rare = UIZeziRuvuzed_Home.Groups.Length - 1 - place;
            var longest = drawn.Select((group, at) => (group, at)).Where(card => card.group == rare).Select(card => card.at).Prepend(-1).ToArray();
            // Two that are due at once come one after the other.
            Assert.All(longest.Zip(longest.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 1, limit + 2));
        }
    }

    private static Halloween.Client Saved()
    {
        var copy = new WrapperHalloween();
        copy.OnInitialize();
        return copy.client;
    }

    private static void Grant(params RewardInfo[] rewards) =>
        _ = new BaseCollector().Claim(rewards, typeof(AutumnTests), Where_SourceSink.Event, Why_SourceSink.Event);

    private static void ClaimMissions(SeasonEvent season, Func<int, RewardInfo> rewardOf)
    {
        foreach (var goal in season.sourceMission)
            Center.Instance.GetOrCreate<Quest>()!.Add(goal.NAME_ID, goal.list_Quantity.Max(), Why_SourceSink.Event, Where_SourceSink.Event);
        ClaimReady(season, rewardOf);
    }

    private static void ClaimReady(SeasonEvent season, Func<int, RewardInfo> rewardOf)
    {
        foreach (var (index, goal) in season.sourceMission.Index())
        {
            while (season.MissionUpdate(index) == 1)
            {
                Grant(rewardOf(index));
                season.ClaimMission(index, goal.NAME_ID);
            }
        }
    }

    private void PushHalloween(params (string Name, int Value)[] changes)
    {
        var (push, record) = EventRows.First("halloween_season", changes);
        Say(push, new { status = 0, eventId = 1, data = record });
        World.Run(0.1);
    }

    private void PushZezi(params (string Name, int Value)[] changes)
    {
        var (push, record) = EventRows.First("zezi_ruvuzed", changes);
        Say(push, new { status = 0, info = record });
        World.Run(0.1);
    }
}
