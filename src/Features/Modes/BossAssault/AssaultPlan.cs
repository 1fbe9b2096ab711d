/*
 * Draws a new boss assault: one variant for each of the 15 waves, where every third wave is a
 * boss. The plan goes back to the caller as text, while the bosses are saved here with their
 * health and progress.
 */
namespace Quorvel.Game.Modes;

/// <summary>The boss assault keeps its plan from attempt to attempt.</summary>
public static class AssaultPlan
{
    private const int Waves = AssaultRun.Waves, WavesABoss = AssaultRun.WavesOfStage;

    /// <summary>The plan of a boss assault, with other bosses than last time; their health is saved with it.</summary>
    public static string GetRandomZigZagBossAssault(this WaveCacheManager feeder)
    {
        feeder.OneLevelAWave(Waves, wave => WaveCacheManager.RowOf(wave).coeff_Assault);
        var (plan, bosses) = (new DataForLevel(), new DataBossAssault());
        for (var level = 1; level <= Waves; level++)
        {
            var waves = feeder.ContainerOf(level).gos;
            var index = level % WavesABoss == 0 ? DrawOtherBoss(level, waves.Length) : Rng.Play.Range(0, waves.Length);
            plan.miniDatas.Add(new MiniDataForLevel(level, index));
            if (level % WavesABoss != 0) continue;
            var health = HealthOfBoss(waves[index]);
            // Scale later works out maxHp from startHp, so changing the difficulty doesn't
            // multiply an already scaled value. MarkProgress sets currentHp before the list is
            // saved.
            bosses.miniDataBossAssaults.Add(new MiniDataBossAssault(index, health, -1, health));
        }
        MarkProgress(bosses.miniDataBossAssaults);
        WexoCacheGame.SetDataBossAssault(bosses.ToString());
        return plan.ToString();
    }

    private static int DrawOtherBoss(int level, int choices)
    {
        var key = "IndexBossLevel_" + level;
        // The last draw is remembered for each boss level. With three choices and 1 drawn last, 0
        // and 2 remain; if nothing remains, 0 is used.
        var others = Enumerable.Range(0, choices).Where(index => index != Prefs.GetInt(key)).ToArray();
        var drawn = others.Length == 0 ? 0 : others[Rng.Play.Range(0, others.Length)];
        Prefs.SetInt(key, drawn);
        return drawn;
    }

    private static long HealthOfBoss(SceneObject template)
    {
        var wave = WaveSketch.Make(template);
        var boss = wave.GetInChildren<TurnManager>(alsoInactive: true)?.SettingsTarget;
        var named = wave.Get<BossAssaultInfo>()?.maxHP;
        wave.DestroyNow();
        // The first source that isn't null wins: the wave's own note, the boss's note, the enemy
        // table, then the boss's own health.
        return named ?? boss?.Get<BossAssaultInfo>()?.maxHP ?? BattleContext.EnemyRow(boss?.iDGetData ?? "")?.hp.FirstOrDefault() ?? boss?.maxHP ?? 0;
    }

    private static void MarkProgress(List<MiniDataBossAssault> bosses)
    {
        var wave = WexoCacheGame.GetCurrentWaveBossAssault();
        // Wave 6 gives boss index 1, with boss 0 beaten and the later ones whole. Wave 5 gives -1:
        // nobody is being fought, though boss 0 is beaten.
        var fought = wave % WavesABoss == 0 ? wave / WavesABoss - 1 : -1;
        if (WexoCacheGame.GetCurrentHPBossAssault() == 0) WexoCacheGame.SetCurrentHPBossAssault(bosses[Math.Clamp(fought, 0, bosses.Count - 1)].maxHp);
        for (var i = 0; i < bosses.Count; i++)
            bosses[i].currentHp = i == fought ? WexoCacheGame.GetCurrentHPBossAssault() : i < wave / WavesABoss ? 0 : bosses[i].maxHp;
    }
}
