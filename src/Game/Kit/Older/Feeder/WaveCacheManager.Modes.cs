/*
 * Turns the current mode into what the feeder plays: how many waves stand ready, which levels they
 * take and how strong they are. PlanByMode and GetRandomZigZagBossAssault both replace zigZags
 * through OneLevelAWave, so the later call decides the strengths. The assault plan also draws its
 * bosses, measures their health and saves it with the progress made. FactorOfMode gives one
 * multiplier for the whole mode and leaves zigZags alone.
 */
using static Quorvel.Game.Flow.GameContext;

namespace Quorvel.Game.Kit;

public sealed partial class WaveCacheManager
{
    private const int EndlessWaves = 100, CollectionWaves = 12, AssaultWaves = 15, TrialWaves = 10, WavesABoss = 3;

    /// <summary>The plan of a boss assault, with other bosses than last time; their health is saved with it.</summary>
    public string GetRandomZigZagBossAssault()
    {
        OneLevelAWave(AssaultWaves, wave => RowOf(wave).coeff_Assault);
        var (plan, bosses) = (new DataForLevel(), new DataBossAssault());
        for (var level = 1; level <= AssaultWaves; level++)
        {
            var waves = ContainerOf(level).gos;
            // Levels 3, 6, 9, 12 and 15 are boss waves, five in all; the others draw freely and
            // may repeat.
            var index = level % WavesABoss == 0 ? DrawOtherBoss(level, waves.Length) : Rng.Play.Range(0, waves.Length);
            plan.miniDatas.Add(new MiniDataForLevel(level, index));
            if (level % WavesABoss != 0) continue;
            var health = HealthOfBoss(waves[index]);
            bosses.miniDataBossAssaults.Add(new MiniDataBossAssault(index, health, -1, health));
        }
        MarkProgress(bosses.miniDataBossAssaults);
        WexoCacheGame.SetDataBossAssault(bosses.ToString());
        return plan.ToString();
    }

    private static int DrawOtherBoss(int level, int choices)
    {
        var key = "IndexBossLevel_" + level;
        // The last draw is remembered for each level and left out: of 3 choices with 1 remembered,
        // only 0 and 2 remain. Where a single choice leaves nothing over, index 0 is taken again.
        var others = Enumerable.Range(0, choices).Where(index => index != Prefs.GetInt(key)).ToArray();
        var drawn = others.Length == 0 ? 0 : others[Rng.Play.Range(0, others.Length)];
        Prefs.SetInt(key, drawn);
        return drawn;
    }

    private static long HealthOfBoss(SceneObject template)
    {
        var wave = WaveSketch.Make(template);
        var boss = wave.GetInChildren<TurnManager>(alsoInactive: true)?.SettingsTarget;
        // Read while the wave still stands: it was built only to be measured, and goes before it
        // can join the level.
        var named = wave.Get<BossAssaultInfo>()?.maxHP;
        wave.DestroyNow();
        // The nearest source wins: the wave's own figure, then the boss's, then the enemy table's
        // first, then the boss's maxHP.
        return named ?? boss?.Get<BossAssaultInfo>()?.maxHP ?? BattleContext.EnemyRow(boss?.iDGetData ?? "")?.hp.FirstOrDefault() ?? boss?.maxHP ?? 0;
    }

    private static void MarkProgress(List<MiniDataBossAssault> bosses)
    {
        var wave = WexoCacheGame.GetCurrentWaveBossAssault();
        // At wave 6, fought is 1: the first boss gets 0, the second the saved health, the rest
        // stay full. At wave 7 it is -1, and the first two count as beaten.
        var fought = wave % WavesABoss == 0 ? wave / WavesABoss - 1 : -1;
        // Must come before the loop, which reads this value back for the boss being fought.
        // Between boss waves the clamp picks the first boss.
        if (WexoCacheGame.GetCurrentHPBossAssault() == 0) WexoCacheGame.SetCurrentHPBossAssault(bosses[Math.Clamp(fought, 0, bosses.Count - 1)].maxHp);
        for (var i = 0; i < bosses.Count; i++)
            bosses[i].currentHp = i == fought ? WexoCacheGame.GetCurrentHPBossAssault() : i < wave / WavesABoss ? 0 : bosses[i].maxHp;
    }

    private void PlanByMode()
    {
        // Set before the switch, because Events takes its number of waves from it.
        MAX_INIT_WAVE = Mode switch { ModeGamePlay.ClanWarCollection => CollectionWaves, ModeGamePlay.BossAssault => AssaultWaves, ModeGamePlay.Extra => TrialWaves, _ => MAX_INIT_WAVE };
        switch (Mode)
        {
            case ModeGamePlay.EndLess:
                OneLevelAWave(EndlessWaves, wave => DataCoefficientEnemyEndlessSheetSource.Get(wave).coeff);
                break;
            // Without strengths this case is passed over and zigZags stays as it was. A short list
            // holds its last value: with 3 strengths, wave 5 takes index 2.
            case ModeGamePlay.pvp or ModeGamePlay.Tournament or ModeGamePlay.PVP2vs2 when Match is { pLevel: { Count: > 0 } strengths }:
                OneLevelAWave(wavePrefabos.Count, wave => strengths[Math.Min(wave, strengths.Count) - 1]);
                break;
            case ModeGamePlay.Events:
                OneLevelAWave(MAX_INIT_WAVE, wave => RowOf(wave).coeff_Event);
                break;
            case ModeGamePlay.BossAssault:
                OneLevelAWave(DataCoefficientEnemyModeSheetSource.GetDictionary().Count, wave => RowOf(wave).coeff_Assault);
                break;
            case ModeGamePlay.Extra when RuvoCacheGame.typeModeExtra is Type_Mode_Extra.Aircraft or Type_Mode_Extra.Drone:
                OneLevelAWave(TrialWaves, wave => RuvoCacheGame.typeModeExtra == Type_Mode_Extra.Aircraft ? RowOf(wave).coeff_aircraftTrial : RowOf(wave).coeff_DroneTrial);
                break;
        }
    }

    /// <summary>
    /// The order of the arms counts: once tier 1 is taken, any other tier of a 2vs2 match reads
    /// tier 2, while pvp outside both tiers gets 1.
    /// </summary>
    private float FactorOfMode() => Mode switch
    {
        ModeGamePlay.pvp when Match is { minTier: 1 } match => BattleContext.PowerRow(match.minPower, 1).pvp_coeff_tier1,
        ModeGamePlay.pvp when Match is { minTier: 2 } match => BattleContext.PowerRow(match.minPower, 2).pvp_coeff_tier2,
        ModeGamePlay.PVP2vs2 when Match is { minTier: 1 } match => BattleContext.PowerRow(match.minPower, 1).pvp_2v2_coeff_tier1,
        ModeGamePlay.PVP2vs2 when Match is { } match => BattleContext.PowerRow(match.minPower, 2).pvp_2v2_coeff_tier2,
        ModeGamePlay.Events => IEventLevels.Of(typeEvent)?.StrengthOfWaves ?? 1,
        ModeGamePlay.Tournament or ModeGamePlay.PvpCompetition => coeffTournamentLevel,
        ModeGamePlay.BossAssault => WexoCacheGame.CoeffBossAssaultByDifficult(),
        ModeGamePlay.Extra => WexoCacheGame.CoeffTrialByDifficult(),
        _ => 1,
    };

    private void OneLevelAWave(int waves, Func<int, float> strength) => zigZags = [.. Enumerable.Range(1, waves).Select(wave => new ZigZag($"{wave}", strength(wave)))];

    /// <summary>
    /// With 20 rows, wave 25 reads row 20; this relies on rows numbered from 1 without gaps.
    /// </summary>
    private static DataCoefficientEnemyModeSheetSource RowOf(int wave) =>
        DataCoefficientEnemyModeSheetSource.Get(Math.Min(wave, DataCoefficientEnemyModeSheetSource.GetDictionary().Count));
}
