/*
 * Books the death of a boss, which may touch several records at once. The world's time and the
 * enemy tally come first, whoever killed it; all after that needs a kill by the player. Nothing
 * here guards against a second booking, so each death must be booked once.
 */
namespace Quorvel.Game.Bosses;

/// <summary>Tells the level, the achievements, the quests and the missions of a boss's death.</summary>
internal static class BossKills
{
    public static void Book(BossAction boss, EnemyKilledBy killedBy)
    {
        var endsWorld = BattleContext.IsCampaign && GameContext.IsBossLevel && !boss.IsEcho;
        if (endsWorld && MainScene.Instance is { HasBegun: true } session) QuibCacheGame.CSUpdateFirstKillByWorld(session.timePlayLevel);
        var isHazard = boss.Object.Tag == BattleTags.Hazard;
        EnemyTally.Current.CountDeath(counts: !isHazard);
        // A boss killed by the server has by now entered the tally, and its world time if it ended
        // a world, but it earns none of the counts below.
        if (killedBy != EnemyKilledBy.Player) return;
        if (GameContext.modeGamePlay == GameContext.ModeGamePlay.EndLess) CountEndless(boss.enemyType, !isHazard && !BattleState.GameFinished);
        LevelCounters.Achieve(GameContext.TypeItemAchievements.KillBoss, 1);
        LevelCounters.CountDaily(1, GameContext.TypeItemDailyQuest.KillBossEasy, GameContext.TypeItemDailyQuest.KillBossHard);
        if (endsWorld) LevelCounters.TellOf("kill_boss_world_a", GameContext.CURRENTWORLD);
        if (BattleContext.IsCampaign) LevelCounters.Tell(1, "kill_a_boss_campain");
        if (BattleState.IsClimbTower) LevelCounters.Tell(1, "defeat_number_bosses_1", "defeat_number_bosses_2");
        LevelCounters.Tell(1, "kill_most_bosses", "kill_bosses_fastest", "kill_boss");
    }

    private static void CountEndless(WexoCacheGame.EnemyEnum kind, bool counts)
    {
        if (kind != WexoCacheGame.EnemyEnum.None) WexoCacheGame.SetNumberKill(kind, WexoCacheGame.GetNumberKill(kind) + 1);
        // A hazard, or a boss that falls after the game has finished, has raised the number of its
        // kind but leaves both totals alone.
        if (!counts) return;
        WexoCacheGame.SetNumberBossKilled(WexoCacheGame.GetNumberBossKilled() + 1);
        WexoCacheGame.SetNumberEnemyKilled(WexoCacheGame.GetNumberEnemyKilled() + 1);
    }
}
