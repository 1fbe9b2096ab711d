/*
 * Turns the end of a campaign level into rewards and progress. Decide works out stars, gifts and
 * extras and puts them into the LevelResult; TakeVictory later claims them and writes stars and
 * the furthest level to the save. Decide has to come first, because it compares with the save that
 * TakeVictory changes. Boss levels go on to CountBoss for their own missions.
 */
namespace Quorvel.Game.Modes;

/// <summary>What a campaign level's end is worth: stars, gifts, the next level, and missions.</summary>
public static class CampaignProgress
{
    private const int LevelOfGiftDrone = 7;
    private const int CardsInsteadOfDrone = 20;
    private const int SquadsInHangar = 3;

    private static readonly BaseCollector Collector = new();

    private static bool IsNormal => GameContext.levelCampaignMode == GameContext.LevelCampaignMode.Normal;

    /// <summary>Reads the save as it stands before the level counts.</summary>
    public static LevelResult Decide(LevelResult result, MainScene session)
    {
        var (type, mode) = (GameContext.levelCampaignType, GameContext.levelCampaignMode);
        result = result with { EarlierStars = StarRow.Saved() };
        if (!result.IsWon) return result;
        if (!LevelResult.IsPassed(session.NumEnemyKilledToPassLevel, session.totalEnemy, type)) return result with { End = LevelEnd.Lost };
        var rescued = MissionLevelCampaign.Instance?.NumPilotRescued ?? 0;
        var mission = new CheckMissionCampaign(session.numEnemyKilled, session.totalEnemyCanDie, session.completeWithoutDying, rescued, result.Level);
        var isFirst = !FirstClear.IsReceived(result.Level, result.Difficulty, mode);
        return result with
        {
            Stars = [true, mission.IsStar2(type), mission.IsStar3(type)],
            IsFirstWin = isFirst,
            Gifts = isFirst ? FirstClear.GetListReward(FirstClear.GiftsOf(result.Level, result.Difficulty, mode)) : [],
            Extras = Simple.Center.Instance.GetOrCreate<RewardBonusCenter>()!.AddBonusReward(RewardBonusCenter.OnCampaignLevel, -1),
            Present = isFirst && IsNormal && result is { Level: LevelOfGiftDrone, Difficulty: GameContext.DIFFICULT_NOMAL } ? GiftDrone() : null,
        };
    }

    public static void TakeVictory(LevelResult won, MainScene session)
    {
        var detail = IsNormal ? $"Level {won.Level} , Difficult : {won.Difficulty}" : $"Level {won.Level} Extra, Difficult : {won.Difficulty} ";
        _ = Collector.Claim(won.Gifts, typeof(PaneFirstRewards), Where_SourceSink.FirstEndGame, Why_SourceSink.Campaign_FirstClear, detail);
        _ = Collector.Claim(won.Extras, typeof(PopupGameComplete), Where_SourceSink.Event, Why_SourceSink.Event);
        if (won.IsFirstWin && GameContext.IsRulerLevel && won.Difficulty == GameContext.DIFFICULT_NOMAL) HouseCredit.EarnRuler(GameContext.WorldOf(won.Level));
        if (won.Present != null)
            _ = Collector.Claim(new[] { won.Present }, typeof(PopupGameComplete), Where_SourceSink.Home, Why_SourceSink.Campaign_FirstClear);
        for (var star = 1; star <= won.Stars.Length; star++)
            if (won.Stars[star - 1]) CacheGame.SetNumStarLevel(won.Level, star, 1, won.Difficulty, GameContext.levelCampaignMode);
        // Taken before SetMaxLevel moves the mark, because the mission below needs the old answer.
        // Winning level 12 with the mark at 12 gives true and moves the mark to 13; asked
        // afterwards, it would be false.
        var isFurthest = won.Level == CacheGame.GetMaxLevel(won.Difficulty);
        // Extra levels have their own passed flag and leave the furthest level alone.
        if (!IsNormal) CacheGame.SetPassedLevelExtra(won.Level, won.Difficulty, 1);
        else if (isFurthest)
        {
            CacheGame.SetMaxLevel(won.Difficulty, won.Level + 1);
            GameContext.unlockMode |= won.Difficulty == GameContext.DIFFICULT_NOMAL;
        }

        LevelCounters.CountDaily(1, GameContext.TypeItemDailyQuest.PassLevelEasy, GameContext.TypeItemDailyQuest.PassLevelHard);
        if (isFurthest && won.IsFirstWin) LevelCounters.Tell(1, "win_most_new_levels", "win_new_levels_fastest");
        if (IsNormal) LevelCounters.Tell(1, "clear_a_campaign_levels");
        if (GameContext.IsBossLevel) CountBoss(session);
    }

    /// <summary>
    /// Whoever has this drone already gets 20 cards for it instead of the drone again.
    /// </summary>
    private static IReward GiftDrone() => CacheGame.GetWingManIsUnlocked((int)WingmanTypeEnum.DoubleGalting) == 1
        ? new RewardInfo(ItemTypeEnum.Drone4Card, CardsInsteadOfDrone)
        : HangarUnit.Of(WingmanTypeEnum.DoubleGalting);

    private static void CountBoss(MainScene session)
    {
        var world = GameContext.CURRENTWORLD;
        if (session.completeWithoutDying) LevelCounters.TellOf("kill_boss_world_a_without_taking_damge", world);
        // Every ship must have at least half of its health, and a fight with a revival does not
        // count. Without a SquadsCore the pattern fails too, so nothing is counted.
        if (SquadsCore.Instance is { isRevival: false } && session.Squads.All(squad => squad.AcObject.CurrentHP >= squad.AcObject.maxHP / 2))
            LevelCounters.TellOf("kill_boss_world_a_with_your_health_over_50", world);
        // One such ship in any of the three hangar slots is enough, whichever of them dealt the
        // last hit.
        if (Enumerable.Range(0, SquadsInHangar).Any(slot => CacheGame.GetSquadData(slot).AircraftType == (int)AircraftTypeEnum.BataFD))
            LevelCounters.Tell(1, "use_bata_fd_01_to_kill_a_boss");
    }
}
