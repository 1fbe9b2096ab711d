/*
 * Adds gold, kills and skill uses to lasting counts. Achievements and daily quests are totals in
 * CacheGame, missions go by name to the Quest hub, and the counting methods reach them through
 * Achieve, CountDaily and Tell, which ignore amounts of zero or less. Amounts are increments, not
 * totals: the same kills passed twice count twice.
 */
namespace Quorvel.Game.Flow;

/// <summary>Tells achievements, daily quests and missions what every level counts. Features listen to the level's notice instead.</summary>
public static class LevelCounters
{
    private static Quest Hub => Simple.Center.Instance.GetOrCreate<Quest>()!;

    public static void CountGold(int gold)
    {
        Achieve(GameContext.TypeItemAchievements.GetGold, gold);
        CountDaily(gold, GameContext.TypeItemDailyQuest.GetGoldEasy, GameContext.TypeItemDailyQuest.GetGoldHard);
    }

    /// <summary>
    /// Only a won campaign level is booked under LevelCampain; a lost one goes to EndGame, like
    /// other modes.
    /// </summary>
    public static void CacheAchieved(LevelResult result, string detail) =>
        CountKills(result.Killed, Why_SourceSink.Event_InGame,
            result.IsWon && BattleContext.IsCampaign ? Where_SourceSink.LevelCampain : Where_SourceSink.EndGame, detail);

    public static void CountKills(int kills, Why_SourceSink why, Where_SourceSink where, string detail = "")
    {
        Achieve(GameContext.TypeItemAchievements.KillEnemy, kills);
        CountDaily(kills, GameContext.TypeItemDailyQuest.KillEnemyEasy, GameContext.TypeItemDailyQuest.KillEnemyHard);
        Tell(kills, "kill_a_enemies");
        // Added directly, since Tell has a fixed reason and place and would lose the caller's why,
        // where and detail.
        foreach (var race in (string[])["kill_enemies_fastest", "kill_most_enemies"]) Hub.Add(race, kills, why, where, detail);
    }

    public static void CountSkill(bool ofShip)
    {
        Tell(1, "use_most_skills", "use_skills_fastest");
        // Skills not of the ship count for the two missions above and nothing else.
        if (!ofShip) return;
        Tell(1, "use_a_active_skill");
        Achieve(GameContext.TypeItemAchievements.UseTimeSphere, 1);
        CountDaily(1, GameContext.TypeItemDailyQuest.UseTimeSphereEasy, GameContext.TypeItemDailyQuest.UseTimeSphereHard);
    }

    public static void Achieve(GameContext.TypeItemAchievements kind, int amount)
    {
        // The enum member's name is the storage key, so renaming one leaves its count behind.
        var name = kind.ToString();
        if (amount > 0) CacheGame.SetNumberAchievementAchieved(name, CacheGame.GetNumberAchievementAchieved(name) + amount);
    }

    public static void CountDaily(int amount, params GameContext.TypeItemDailyQuest[] kinds)
    {
        if (amount <= 0) return;
        foreach (var kind in kinds)
            CacheGame.SetNumberDailyQuestAchieved(kind.ToString(), CacheGame.GetNumberDailyQuestAchieved(kind.ToString()) + amount);
        // Sent once, after all kinds are written, so that whoever hears it reads the new totals.
        Messages.Send(MessageID.ON_CHANGE_DAILY_QUEST);
    }

    public static void Tell(int amount, params string[] missions)
    {
        if (amount <= 0) return;
        foreach (var mission in missions) Hub.Add(mission, amount, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame);
    }

    /// <summary>One step of a mission that asks for a certain target, such as a world.</summary>
    public static void TellOf(string mission, int target) => Hub.Add(mission, 1, target);
}
