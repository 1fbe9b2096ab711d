/*
 * Books a boss's death: each one reaches the enemy tally, and on a ruler's level of the campaign
 * the world's first-kill time too, but only a kill by the player goes on to the mode's rules,
 * achievements, daily quests and missions.
 */
namespace Quorvel.Game.Bosses;

/// <summary>Tells the level, the achievements, the quests and the missions of a boss's death.</summary>
internal static class BossKills
{
    public static void Book(BossAction boss, EnemyKilledBy killedBy)
    {
        var endsLevel = BattleContext.IsCampaign && GameContext.IsBossLevel && !boss.IsEcho;
        if (endsLevel && GameContext.IsRulerLevel && MainScene.Instance is { HasBegun: true } session)
            QuibCacheGame.CSUpdateFirstKillByWorld(session.timePlayLevel);
        var isHazard = boss.Object.Tag == BattleTags.Hazard;
        EnemyTally.Current.CountDeath(counts: !isHazard);
        // The dead zone and the server end here; the tally and first-kill time above are booked
        // for them as well.
        if (killedBy != EnemyKilledBy.Player) return;
        ModeRules.Now.OnBossKill(boss.enemyType, counts: !isHazard && !BattleState.GameFinished);
        LevelCounters.Achieve(GameContext.TypeItemAchievements.KillBoss, 1);
        LevelCounters.CountDaily(1, GameContext.TypeItemDailyQuest.KillBossEasy, GameContext.TypeItemDailyQuest.KillBossHard);
        if (endsLevel) LevelCounters.TellOf("kill_boss_world_a", GameContext.CURRENTWORLD);
        LevelCounters.Tell(1, [.. ModeRules.Now.BossMissions, "kill_most_bosses", "kill_bosses_fastest", "kill_boss"]);
    }
}
