namespace Quorvel.Game.Modes;

/// <summary>Stands beside the level of a boss assault, and keeps note of the health of the boss that is fought.</summary>
[MadeByCode]
public sealed class BossAssaultLevelManager : Behaviour
{
    private int _wave;
    private Held _boss;
    private bool _hasMetBoss;

    public Tarnwell.LevelManager levelManager { get; private set; } = null!;

    public WaveCacheManager? waveCacheManager => levelManager.waveCacheManager;

    public static int[] listBG => AssaultRun.listBgBossAssault;

    public static int SkyWorld => listBG[Math.Clamp(WexoCacheGame.GetCurrentIndexBG(), 0, listBG.Length - 1)];

    protected override void OnStart() => levelManager = Object.Need<Tarnwell.LevelManager>();

    protected override void OnLateUpdate()
    {
        // Until its boss has come a wave counts with the health that he has: who falls before has not touched him.
        if (_wave != levelManager.currentWave) Begin(levelManager.currentWave);
        if (_hasMetBoss) Follow();
        else Meet();
    }

    private void Begin(int wave)
    {
        (_wave, _hasMetBoss) = (wave, wave < 1 || wave % AssaultRun.WavesOfStage != 0);
        _boss = default;
        if (!_hasMetBoss) WexoCacheGame.currentHPBossAssaultCache = AssaultRun.Load()?.miniDataBossAssaults.ElementAtOrDefault(wave / AssaultRun.WavesOfStage - 1)?.currentHp ?? 1;
    }

    private void Meet()
    {
        foreach (var enemy in levelManager.Frame.AliveEnemy)
            if (enemy is BossAction && !_hasMetBoss) (_boss, _hasMetBoss) = (new Held(enemy.Object), true);
    }

    private void Follow()
    {
        if (_boss.Object?.Get<BossAction>() is { } boss) WexoCacheGame.currentHPBossAssaultCache = Math.Max(0, boss.currentHP);
    }
}
