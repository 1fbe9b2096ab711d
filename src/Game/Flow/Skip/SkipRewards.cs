/*
 * Works in two steps: a draw fills the gold and the list, then Grant hands them over and counts
 * the play. GetRewardCampaign draws for the campaign; other modes can build theirs from AddMedals,
 * AddBonus and the open properties. Drawing already raises the day's counters and gives the medals
 * to their event, so a drawn object must be granted, and only once. LevelSkips does both inside
 * one write. After Grant the list holds what was really received, ready to be shown.
 */
namespace Quorvel.Game.Flow;

/// <summary>What a skipped play pays: about what a won one would, within the same limits of the day. Drawing counts towards those limits.</summary>
public sealed class SkipRewards
{
    public const int HighestDifficulty = 5;
    private const int MostMedalsOfWeek = 7000;
    private const int PercentOfGem = 80, PercentOfEngine = 15;

    public List<IReward> listReward { get; } = [];

    public int goldCollect { get; set; }

    public int goldBonus { get; set; }

    public Where_SourceSink Where { get; set; }

    public string Detail { get; private set; } = "";

    /// <summary>
    /// Can fall below zero, since the bonus is counted but not held back. With a limit of 1000 and
    /// 900 used, 100 gold and 30 bonus leave -30.
    /// </summary>
    public static int GoldLeftToday => GameContext.GoldLimitToday - WexoCacheGame.GetCoinLimitDay();

    /// <summary>What the saved squads, the memberships and a chosen power-up add to the gold.</summary>
    public static float GetBonusCoin()
    {
        // Three saved squads count, not only the one that flies; a squad without an aircraft is
        // left out.
        var squads = Enumerable.Range(0, 3).Select(CacheGame.GetSquadData).Where(squad => squad.AircraftType > 0);
        // The shares are added, not multiplied, and come out as a fraction: 0.1 from a drone and
        // 0.05 from an engine make 0.15, or 15 gold on top of 100.
        return squads.Sum(squad => BonusOfDrone(squad.LeftDroneType) + BonusOfDrone(squad.RightDroneType) + BonusOfEngine(squad))
            + (RoyaltyCache.IsSubscribedRoyaltyIce || RoyaltyCache.Runs(Membership.First) ? RoyaltyBonus.Coins : 0) + VipBonusValue.percentBonusCollectGold
            + GetBonusGoldFromPowerUp();
    }

    public static float GetBonusGoldFromPowerUp() =>
        PUDataAdapter.GetAllPuOutgameChoose().Any(chosen => chosen.name == powerupName.goldUp)
            ? DamageItemPowerupOutGameSheetSource.Get((int)powerupName.goldUp).Value[^1] : 0;

    public SkipRewards GetRewardCampaign()
    {
        var (level, difficulty) = (GameContext.CURRENTLEVEL, GameContext.DIFFICULT_CAMPAIGN);
        var isExtra = GameContext.levelCampaignMode == GameContext.LevelCampaignMode.Extra;
        (Where, Detail) = (Where_SourceSink.LevelCampain, $"{LevelTexts.RewardDetail} {(isExtra ? "Extra" : "")}");
        // Where must be set by now, because the medals are booked under it at once.
        AddMedals(30, 50, "drop_campain_level", $"{LevelTexts.RewardDetail}, Mode : {GameContext.levelCampaignMode}");
        var (least, below) = BattleContext.CoinDrop;
        // The smaller of the draw and what the day has left, and never below zero. A draw of 200
        // at 75 percent is 150; with 90 left it becomes 90. The inner Max keeps the range from
        // being empty when both ends of the drop are equal.
        goldCollect = Math.Clamp(GoldLeftToday, 0, Rng.Play.Range(least, Math.Max(least + 1, below)) * Rng.Play.Range(60, 101) / 100);
        // Taken from the gold after the limit, so a used-up day gives no bonus either. It may
        // itself go beyond the limit: 90 gold at 0.25 adds 22, the fraction being cut off.
        goldBonus = (int)(GetBonusCoin() * goldCollect);
        AddFinds();
        AddBonus(RewardBonusCenter.OnCampaignLevel, -1);
        // The skip counts as one more play of this level at this difficulty.
        WexoCacheGame.UpdateTimePlayLevel(level, difficulty, WexoCacheGame.GetTimePlayLevel(level, difficulty) + 1);
        return this;
    }

    /// <summary>Hands it all over, and counts the play for missions and the week. The medals went to their event when they were drawn.</summary>
    public void Grant()
    {
        var rules = ModeRules.Make();
        var gold = goldCollect + goldBonus;
        if (gold > 0) Purse.Gold.Add(gold, Why_SourceSink.SkipLevel, Where, BattleContext.IsCampaign ? LevelTexts.RewardDetail : Detail);
        // Counts gold and bonus together, whereas the mission below hears of the collected gold
        // alone.
        WexoCacheGame.SetCoinLimitDay(WexoCacheGame.GetCoinLimitDay() + gold);
        if (BattleContext.IsCampaign) LevelCounters.Tell(goldCollect, "earn_a_gold_in_campain");
        LevelCounters.Tell(1, rules.PlayMissions);
        var ofFinish = MainScene.UpdateWeeklyEventCompleteMode(rules, Why_SourceSink.SkipLevel, Where, Detail);
        // Set apart because AddMedals has already given them to the event; claiming them with the
        // rest would pay them twice.
        var medals = listReward.FindAll(reward => reward is RewardInfo item && item == ItemTypeEnum.WeeklyMedal);
        var got = new BaseCollector().Claim(listReward.Except(medals).ToArray(), typeof(PopupGameWinSkip), Where, Why_SourceSink.SkipLevel, Detail);
        // One entry for all medals: 30 for the finish and 40 drawn are shown as 70.
        var allMedals = ofFinish + medals.Cast<RewardInfo>().Sum(reward => reward.rewardAmount);
        // Only now may the list be emptied, as the medals and the claim were both taken from it.
        // What the collector returns takes the place of what was drawn.
        listReward.Clear();
        if (allMedals > 0) listReward.Add(new RewardInfo(ItemTypeEnum.WeeklyMedal, allMedals));
        listReward.AddRange(got);
    }

    private void AddFinds()
    {
        // Each find raises its counter as soon as it is drawn, not in Grant, so the next draw
        // already meets the new count.
        if (ResourceDropInGameController.RollGem(PercentOfGem))
        {
            listReward.Add(new RewardInfo(ItemTypeEnum.Gem, 1));
            CacheGame.SetNumGemGetToday(CacheGame.GetNumGemGetToday() + 1);
        }
        if (ResourceDropInGameController.RollCard())
        {
            listReward.Add(new RewardInfo(CardManager.AllCard.GetRandom(), 1));
            CacheGame.SetNumCardGetToday(CacheGame.GetNumCardGetToday() + 1);
        }
        // A full day is asked about first, and then no roll is made.
        if (!EngineDraws.IsDayFull && Rng.Play.Range(0, 101) <= PercentOfEngine)
        {
            // World 1 draws as the highest world does; the others draw by their own number.
            listReward.Add(EngineDraws.Draw(GameContext.CURRENTWORLD == 1 ? GameContext.MAXWORLD : GameContext.CURRENTWORLD));
            CacheGame.SetNumEngineToDay(CacheGame.GetNumberEngineToDay() + 1);
        }
        // Leaves the method, so a find added below this line would depend on the energy roll.
        if (!ResourceDropInGameController.RollEnergy()) return;
        var energy = Time.Now % 2 == 0 ? 100 : 200;
        listReward.Add(new RewardInfo(ItemTypeEnum.Energy, energy));
        // Energy is counted by its amount, 100 or 200, where the finds above count single pieces.
        CacheGame.SetNumEnergyGetToday(CacheGame.GetNumEnergyGetToday() + energy);
    }

    /// <summary>With a key they count as picked up in a level.</summary>
    public void AddMedals(int least, int most, string? dropKey = null, string detail = "")
    {
        // Without a running event, or with 7000 medals already collected in levels, nothing is
        // drawn. The limit is looked at only before the draw, so at 6999 a full draw is still
        // made.
        if (IWeeklyMedals.Running is not { medalCollectInGame: < MostMedalsOfWeek } week) return;
        var medals = Rng.Play.Range(least, most + 1);
        week.Add(medals, Why_SourceSink.SkipLevel, Where, detail);
        listReward.Add(new RewardInfo(ItemTypeEnum.WeeklyMedal, medals));
        // Without a key the medals are given all the same, but do not count towards the week's
        // limit for levels.
        if (dropKey == null) return;
        week.UpdateTime(dropKey, 1);
        week.AddMedalCollectInGame(medals);
    }

    public void AddBonus(string key, int data) => listReward.AddRange(Simple.Center.Instance.GetOrCreate<RewardBonusCenter>()!.AddBonusReward(key, data));

    /// <summary>The difficulty below the one that is open.</summary>
    public static int Completed(int highestOpen) => Math.Clamp(highestOpen - 1, 1, HighestDifficulty);

    /// <summary>
    /// The step comes at rank 11 for GatlingGun and at rank 12 for the other two; a drone of
    /// another type adds nothing.
    /// </summary>
    private static float BonusOfDrone(int type) => (WingmanTypeEnum)type switch
    {
        WingmanTypeEnum.GatlingGun => CacheGame.GetWingmanRank(type) > 10 ? 0.1f : 0.05f,
        WingmanTypeEnum.DoubleGalting => CacheGame.GetWingmanRank(type) > 11 ? 0.1f : 0.05f,
        WingmanTypeEnum.GreatGatling => CacheGame.GetWingmanRank(type) > 11 ? 0.2f : 0.15f,
        _ => 0,
    };

    /// <summary>The squad's own gold engine counts as it does in a level.</summary>
    private static float BonusOfEngine(SquadData squad)
    {
        const EngineTypeEnum kind = EngineTypeEnum.GoldDropChance;
        // Kinds start at 1 and the list at 0, hence the minus one. A list that is too short yields
        // 0, which like a stored 0 means that no engine is fitted.
        if (squad.engineIndexes.ElementAtOrDefault((int)kind - 1) is not (> 0 and var place)
            || OrrinCacheGame.GetEngineFromList100(kind, place) is not { } engine) return 0;
        var row = EngineStarStatSheetSource.Get((int)kind);
        int[][] stars =
        [
            row.star_1, row.star_2, row.star_3, row.star_4, row.star_5, row.star_6, row.star_7, row.star_8,
            row.star_9, row.star_10, row.star_11, row.star_12, row.star_13, row.star_14, row.star_15,
        ];
        // The star level is kept within 1 to 15 before it picks its row. The first number there is
        // a percentage: 5 becomes 0.05.
        return stars[Math.Clamp(engine.StarLevel, 1, stars.Length) - 1][0] / 100f;
    }
}
