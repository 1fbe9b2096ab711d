namespace Quorvel.Game.Flow;

/// <summary>Tells achievements, daily quests and missions what happened in a level, once.</summary>
public static class LevelCounters
{
    public static void Count(LevelResult result, int gold)
    {
        Achieve(GameContext.TypeItemAchievements.GetGold, gold);
        Achieve(GameContext.TypeItemAchievements.KillEnemy, result.Killed);
        CountDaily(gold, GameContext.TypeItemDailyQuest.GetGoldEasy, GameContext.TypeItemDailyQuest.GetGoldHard);
        CountDaily(result.Killed, GameContext.TypeItemDailyQuest.KillEnemyEasy, GameContext.TypeItemDailyQuest.KillEnemyHard);
        WexoCacheGame.SetCoinLimitDay(WexoCacheGame.GetCoinLimitDay() + gold);
        Tell(result.Killed, "kill_a_enemies", "kill_enemies_fastest", "kill_most_enemies");
        Tell(gold, "earn_a_gold_in_campain", "collect_gold_fastest", "collect_most_gold");
        // A victory that did not count passes no quest either.
        if (!result.IsWon) return;
        CountDaily(1, GameContext.TypeItemDailyQuest.PassLevelEasy, GameContext.TypeItemDailyQuest.PassLevelHard);
        Tell(1, "clear_a_campaign_levels");
        if (result.Gifts.Count > 0) Tell(1, "win_most_new_levels", "win_new_levels_fastest");
    }

    public static void CountSkill(bool ofShip)
    {
        Tell(1, "use_most_skills", "use_skills_fastest");
        if (!ofShip) return;
        Tell(1, "use_a_active_skill");
        Achieve(GameContext.TypeItemAchievements.UseTimeSphere, 1);
        CountDaily(1, GameContext.TypeItemDailyQuest.UseTimeSphereEasy, GameContext.TypeItemDailyQuest.UseTimeSphereHard);
    }

    private static void Achieve(GameContext.TypeItemAchievements kind, int amount)
    {
        var name = kind.ToString();
        CacheGame.SetNumberAchievementAchieved(name, CacheGame.GetNumberAchievementAchieved(name) + amount);
    }

    private static void CountDaily(int amount, params GameContext.TypeItemDailyQuest[] kinds)
    {
        foreach (var kind in kinds)
            CacheGame.SetNumberDailyQuestAchieved(kind.ToString(), CacheGame.GetNumberDailyQuestAchieved(kind.ToString()) + amount);
    }

    private static void Tell(int amount, params string[] missions)
    {
        if (Simple.Center.Instance.GetOrCreate<Quest>() is not { } hub) return;
        foreach (var mission in missions) hub.Add(mission, amount, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame);
    }
}
