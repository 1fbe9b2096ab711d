namespace Quorvel.Game.Modes;

/// <summary>Stands beside the level of a boss assault, and keeps note of the health of the boss that is fought.</summary>
[MadeByCode]
public sealed partial class BossAssaultLevelManager : Behaviour
{
    /// <summary>So many patterns more the last difficulty's first boss has; each later one has the next too.</summary>
    private const int FirstVerses = 2;

    private int _wave, _passed;
    private Held _boss;
    private bool _hasMetBoss, _isHurt;

    public Tarnwell.LevelManager levelManager { get; private set; } = null!;

    public static int[] listBG => AssaultRun.listBgBossAssault;

    public static int SkyWorld => listBG[Math.Clamp(WexoCacheGame.GetCurrentIndexBG(), 0, listBG.Length - 1)];

    protected override void OnStart() => (levelManager, _passed) = (Object.Need<Tarnwell.LevelManager>(), AssaultRun.WavesPassed);

    protected override void OnLateUpdate()
    {
        // Until its boss has come a wave counts with the health that he has: who falls before has not touched him.
        if (_wave != levelManager.currentWave) Begin(levelManager.currentWave);
        if (_hasMetBoss) Follow();
        else Meet();
    }

    private void Begin(int wave)
    {
        _wave = wave;
        wave += _passed;
        (_boss, _hasMetBoss) = (default, _wave < 1 || wave % AssaultRun.WavesOfStage != 0);
        if (_hasMetBoss) return;
        var saved = AssaultRun.Load()?.miniDataBossAssaults.ElementAtOrDefault(wave / AssaultRun.WavesOfStage - 1);
        _isHurt = saved is { currentHp: > 0 } && saved.currentHp < saved.maxHp;
        WexoCacheGame.currentHPBossAssaultCache = _isHurt ? saved!.currentHp : saved?.maxHp ?? 1;
    }

    private void Meet()
    {
        foreach (var enemy in levelManager.Frame.AliveEnemy)
        {
            if (enemy is not BossAction boss || _hasMetBoss) continue;
            (_boss, _hasMetBoss) = (new Held(enemy.Object), true);
            if (_isHurt) boss.ComeBackHurt(WexoCacheGame.currentHPBossAssaultCache);
            // Who comes later has more to fire, so he need not hit so hard that one mistake ends the run.
            if (AssaultRun.IsLastDifficulty) boss.Speak(FirstVerses - 1 + (_wave + _passed) / AssaultRun.WavesOfStage);
        }
    }

    /// <summary>Some fight on without any health left, and are only beaten after that.</summary>
    private void Follow()
    {
        if (_boss.Object?.Get<BossAction>() is { } boss) WexoCacheGame.currentHPBossAssaultCache = boss.IsBeaten ? 0 : Math.Max(1, boss.currentHP);
    }
}
