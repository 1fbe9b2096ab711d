using Kind = Quorvel.Game.Flow.PopupLevelPrepareInfoType;

namespace Quorvel.Game.Tests.Flow;

public class SkipTests : LevelTest
{
    public SkipTests()
    {
        CacheGame.SetMaxLevel(Normal, 60);
        Flight.Choose(Flight.Current with { Level = 30 });
        for (var star = 1; star <= 3; star++) CacheGame.SetNumStarLevel(30, star, 1, Normal, GameContext.LevelCampaignMode.Normal);
    }

    [Fact]
    public void A_skipped_level_pays_most_of_its_gold_and_what_it_shows()
    {
        var week = BeginWeek();
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1, LeftDroneType = 1, RightDroneType = 13 });
        var (purse, paid) = (LevelCoinDropInGameSheetSource.Get(30), new List<SkipRewards>());
        var before = (Gems: CacheGame.GetTotalGem(), Energy: CacheGame.GetTotalEnergy());
        while (LevelSkips.Skip(Kind.Campaign) is { } rewards) paid.Add(rewards);
        Assert.Equal((10, 0), (paid.Count, WexoCacheGame.GetEnergySkip()));
        Assert.All(paid, one => Assert.InRange(one.goldCollect, purse.minDrop * 6 / 10, purse.maxDrop));
        Assert.All(paid, one => Assert.InRange(one.goldBonus, one.goldCollect / 5 - 1, one.goldCollect / 5));
        var gold = paid.Sum(one => one.goldCollect + one.goldBonus);
        Assert.Equal((1000 + gold, gold), (CacheGame.GetTotalCoin(), WexoCacheGame.GetCoinLimitDay()));
        Assert.Equal((Shown(ItemTypeEnum.Gem), Shown(ItemTypeEnum.Energy), Shown(ItemTypeEnum.WeeklyMedal)),
            (CacheGame.GetTotalGem() - before.Gems, CacheGame.GetTotalEnergy() - before.Energy, week.Medals));
        Assert.InRange(week.Medals, 300, 500);
        Assert.Equal((10, 10, 10), (Missions["skip_campaign_level_a_times"], Missions["play_a_campain_levels"], WexoCacheGame.GetTimePlayLevel(30, Normal)));

        int Shown(ItemTypeEnum item) =>
            paid.SelectMany(one => one.listReward).OfType<RewardInfo>().Where(reward => reward == item).Sum(reward => reward.rewardAmount);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void The_days_gold_limit_holds(int left, int gold)
    {
        WexoCacheGame.SetCoinLimitDay(GameContext.GoldLimitToday - left);
        Assert.Equal(gold, LevelSkips.Skip(Kind.Campaign)!.goldCollect);
    }

    [Theory]
    [InlineData(49, 30, Kind.Campaign, "Unlocks at level 50")]
    [InlineData(60, 31, Kind.Campaign, "Earn all the stars here first.")]
    [InlineData(60, 30, Kind.BossAssault, "Clear Boss Assault")]
    [InlineData(60, 30, Kind.Extra, "Clear Trials")]
    public void A_refused_skip_says_why_and_costs_nothing(int best, int level, Kind kind, string why)
    {
        CacheGame.SetMaxLevel(Normal, best);
        Flight.Choose(Flight.Current with { Level = level });
        Assert.StartsWith(why, LevelSkips.Refusal(kind));
        Assert.Equal((null, 100), (LevelSkips.Skip(kind), WexoCacheGame.GetEnergySkip()));
    }

    [Theory]
    [InlineData(2, 600, 1000)]
    [InlineData(5, 840, 1400)]
    [InlineData(6, 960, 1600)]
    public void A_trial_pays_its_highest_completed_difficulty_four_times_a_day(int open, int least, int most)
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.Extra) with { TrialKind = Type_Mode_Extra.Aircraft, TrialDifficulty = 1 });
        for (var next = 2; next <= open; next++) WexoCacheGame.SetDifficultOtherMode(GameContext.ModeGamePlay.Extra, next, Type_Mode_Extra.Aircraft);
        var paid = new List<int>();
        while (LevelSkips.Skip(Kind.Extra) is { listReward: [RewardInfo reward] }) paid.Add(reward.rewardAmount);
        Assert.Equal((4, paid.Sum()), (paid.Count, AnticheatCache.GetNumberResourceModeTrial()));
        Assert.All(paid, amount => Assert.InRange(amount, least, most));
    }

    [Fact]
    public void Endless_pays_gold_only_while_runs_are_left_and_an_assault_five_boxes()
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.EndLess));
        PelloCacheGame.NumRemainEndless = 1;
        WexoCacheGame.SetHighestWaveEndless(3);
        Assert.InRange(LevelSkips.Skip(Kind.EndLess)!.goldCollect, 172, 288);
        Assert.Equal((0, 0), (LevelSkips.Skip(Kind.EndLess)!.goldCollect, WexoCacheGame.GetTimeCollectEndless()));

        Flight.Choose(Flight.In(GameContext.ModeGamePlay.BossAssault));
        WexoCacheGame.SetDifficultOtherMode(GameContext.ModeGamePlay.BossAssault, 2, Type_Mode_Extra.Aircraft);
        (WexoCacheGame.CurrentDifficultBossAssaultSelected, PopupMainBossAssault.isHaveData) = (1, true);
        var week = BeginWeek();
        var shown = LevelSkips.Skip(Kind.BossAssault)!.listReward;
        Assert.Equal(week.Medals, Assert.Single(shown.OfType<RewardInfo>(), reward => reward == ItemTypeEnum.WeeklyMedal).rewardAmount);
        Assert.InRange(shown.Count, 6, int.MaxValue);
        Assert.Equal((1, "", false),
            (WexoCacheGame.GetTimePlayBossAssaultInDay(), WexoCacheGame.GetRewardResultBossAssault(), PopupMainBossAssault.isHaveData));
    }

    [Fact]
    public void After_the_video_the_gold_names_its_bonus_also_when_there_is_none()
    {
        var (popup, rewards) = (PopupRoom.Open().GetPopup<PopupGameWinSkip>()!, LevelSkips.Skip(Kind.Campaign)!);
        popup.SetData(GameContext.ModeGamePlay.Campaign, rewards);
        var before = popup.lGold.Text;
        popup.CallBackFinishVideoAds();
        Assert.Equal(($"{rewards.goldCollect:N0}", $"{rewards.goldCollect * popup.Video!.Times:N0} (+0)"), (before, popup.lGold.Text));
    }

    [Fact]
    public void A_lucky_offer_of_four_times_the_gold_stays_for_the_next_skips_until_five_were_paid()
    {
        var popup = PopupRoom.Open().GetPopup<PopupGameWinSkip>()!;
        while (Offered() == 2) { }
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal(4, Offered()));
        CacheGame.SetTotalShowX4CoinWin(5);
        Assert.Equal(2, Offered());

        int Offered() => popup.SetData(GameContext.ModeGamePlay.Campaign, new SkipRewards()).Video!.Times;
    }

    [Fact]
    public void The_button_asks_first_and_two_refills_cost_fifty_gems_each()
    {
        var room = PopupRoom.Open();
        var prepare = room.GetPopup<PopupLevelPrepareInfo>()!;
        prepare.ShowPopup(Kind.Campaign);
        foreach (var isSure in (bool[])[false, true])
        {
            World.Run(1);
            Assert.DoesNotContain("skip_campaign_level_a_times", Missions);
            Tap(prepare.skipLevelController.sBtnSkip);
            World.Run(1);
            if (isSure) room.GetPopup<PopupNotice>()!.OnOK();
            else room.GetPopup<PopupNotice>()!.OnCancel();
        }
        World.Run(1);
        Assert.IsType<PopupGameWinSkip>(PopupStack.Peek());
        Assert.Equal(90, WexoCacheGame.GetEnergySkip());

        CacheGame.SetTotalGemRuvoQB(170);
        Assert.Equal((true, true, false, 70), (RefillEmpty(), RefillEmpty(), RefillEmpty(), CacheGame.GetTotalGem()));

        static bool RefillEmpty()
        {
            WexoCacheGame.SetEnergySkip(0);
            return LevelSkips.Refill();
        }
    }

    [Fact]
    public void Midnight_fills_the_energy_under_an_open_question_and_nobody_pays_for_it()
    {
        WexoCacheGame.SetEnergySkip(0);
        CacheGame.SetTotalGemRuvoQB(170);
        var room = PopupRoom.Open();
        var prepare = room.GetPopup<PopupLevelPrepareInfo>()!;
        prepare.ShowPopup(Kind.Campaign);
        World.Run(1);
        prepare.skipLevelController.OnClickBtnBuyEnergy();
        World.Run(1);
        WexoCacheGame.ClearDataBossAssault();
        Messages.Send(SecondTicker.NewDay);
        World.Run(1.1);
        Assert.Equal(("100/100", false), (prepare.skipLevelController.lEnergy.Text, prepare.skipLevelController.btnAddEnergy.Active));
        room.GetPopup<PopupNotice>()!.OnOK();
        World.Run(1);
        Assert.Equal(170, CacheGame.GetTotalGem());
    }
}
