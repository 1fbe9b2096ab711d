namespace Quorvel.Game.Bosses;

/// <summary>
/// Rubik in the clan war: a laser sweeps along with his hour hand every few seconds, and with every hour his core is whole again. Whoever has broken it by
/// then is spared the hour's volley.
/// </summary>
public sealed class BossRubikClanWarAction : ClanWarBoss, IClockLaserBoss
{
    public BossRubikChangeAnimController bossRubikChangeAnimController = null!;
    public BossRubikClanWarShieldController bossRubikShieldController = null!;
    public BossRubikShootLaserOverrideController bossRubikShootLaserOverrideController = null!;

    /// <summary>Bind the hour's end to <see cref="ActiveShieldHour"/>; the minutes go round by themselves.</summary>
    public TweenRotation tweenRotationMinute = null!, tweenRotationHour = null!;
    public Particles? fx_Head;

    private static readonly string[] CubesOnLeft = ["SpawnCubeSummonLeft_Phase2", "SpawnCubeSummonLeft_Phase3", "SpawnCubeSummonLeft_Phase4",
        "SpawnCubeSummonLeft_Phase5"];
    private static readonly string[] CubesOnRight = ["SpawnCubeSummonRight_Phase2", "SpawnCubeSummonRight_Phase3", "SpawnCubeSummonRight_Phase4",
        "SpawnCubeSummonRight_Phase5"];

    /// <summary>Hands of the clocks that he throws.</summary>
    public int numberLaserClock { get; private set; } = 3;

    public bool isTimeSlow { get; private set; }

    /// <summary>The core was broken since its last hour.</summary>
    public bool isBreakShield => bossRubikShieldController.isShieldCoreDie;

    protected override void OnDisable()
    {
        SoundManager.StopSoundMinuteBossRubik();
        base.OnDisable();
    }

    [ReadsEntry("Tiktok", Guns = 1)]
    public void Skill1_Tiktok()
    {
        bossRubikChangeAnimController.GunChangeAnimToAttack1();
        _ = Delay(0.4f, () => ShootGunInAction("Tiktok"));
    }

    [ReadsEntry("TimeSlow", Guns = 1)]
    public void Skill2_TimeSlow()
    {
        Pause();
        isTimeSlow = true;
        fx_Head.ShowAndPlay();
        _ = Delay(0.5f, () => ShootGunInAction("TimeSlow"));
    }

    /// <summary>Bind it to the end of that skill's gun, or he never moves on.</summary>
    public void EndShootTimeSlow()
    {
        isTimeSlow = false;
        FlyOn();
    }

    [ReadsEntry("LaserClock", 1, Guns = 1)]
    public void Skill3_LaserClock()
    {
        var entry = Entry("LaserClock");
        numberLaserClock = entry.dataExtra[0];
        ShootBullet(entry.bulletData[0].bulletInfo);
    }

    /// <summary>From either side; the first phase calls what the fifth would.</summary>
    public void Skill4_CubeShooterSummon()
    {
        var turn = (Rng.Play.Range(0, 10) % 2 == 1 ? CubesOnRight : CubesOnLeft)[phase is >= 1 and <= 3 ? phase - 1 : 3];
        if (FreeWave.GetTurn(turn) != null) Tarnwell.Demo.FreeWaveYarrobd.Instance.StartTurn(turn, Object);
    }

    [ReadsEntry("CubeShoot", Guns = 1)]
    public void Skill5_CubeShoot() => ShootGunInAction("CubeShoot");

    [ReadsEntry("Hour", bonuses: 1, Guns = 1)]
    public void Skill6_Hour() => BossRubikAction.Wind(tweenRotationHour, Entry("Hour").dataExtraBonus[0]);

    [ReadsEntry("Minute", bonuses: 4)]
    public void Skill7_Minute()
    {
        SoundManager.SoundMinuteBossRubik();
        var times = Entry("Minute").dataExtraBonus;
        EveryMinute(times[0], times[1], times[2], times[3]);
    }

    public void EveryMinute(float duration, float timeWarning, float timeActiveLaser, float timeLoop)
    {
        BossRubikAction.Wind(tweenRotationMinute, duration);
        bossRubikShootLaserOverrideController.ShootLaserLoop(timeWarning, timeActiveLaser, timeLoop);
    }

    public void ShootHour() => ShootGunInAction("Hour");

    /// <summary>The hour strikes.</summary>
    public void ActiveShieldHour()
    {
        if (bossFx) return;
        SoundManager.SoundHourBossRubik();
        tweenRotationHour.Restart();
        if (!isBreakShield) ShootHour();
        bossRubikShieldController.ResetData();
    }

    public void BreakShield() => SetCollider(true);

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        tweenRotationMinute.ResetToBeginning();
        tweenRotationHour.ResetToBeginning();
    }

    protected override void BreakOff()
    {
        base.BreakOff();
        isTimeSlow = false;
    }

    protected override void OnDeathBegins()
    {
        base.OnDeathBegins();
        tweenRotationMinute.Pause();
        tweenRotationHour.Pause();
        bossRubikShieldController.Burst();
    }
}

public sealed class BossRubikClanWarCollision() : BossClanWarCollision(ClanWarHits.WithoutFlash);

/// <summary>The cube on his pendulum. Its strength is the same for every squad, and what hits it does not reach the boss.</summary>
public sealed class BossRubikClanWarShieldController : BossCollision, IBossPart
{
    public BossRubikClanWarAction bossRubikAction = null!;

    /// <summary>Its look while it stands, its cracks, and its burst.</summary>
    public Particles? fx_Shield, fx_BreakShield, fx_ExpShield;
    public Vector2 offsetEffect;

    private const long FullHealth = 300_000;

    private Shape circleCollider = null!;

    public long currentHpShield { get; private set; }

    /// <summary>Broken by the player; not so before the first hour.</summary>
    public bool isShieldCoreDie { get; private set; }

    // He can be beaten without it.
    public override bool IsPart => false;

    /// <summary>The more he has left himself, the sooner it shows cracks: in the war at the first hit.</summary>
    private float CracksAt => (1 + (float)bossRubikAction.currentHP / bossRubikAction.maxHP) / 2;

    protected override void OnWake()
    {
        base.OnWake();
        circleCollider = Object.Need<Shape>();
    }

    public void OnBossRestart()
    {
        (isShieldCoreDie, circleCollider.Enabled) = (false, false);
        fx_Shield.StopAndHide();
        fx_BreakShield.StopAndHide();
        PanelBossHealbar.Instance?.HideBossShieldClanWar();
    }

    /// <summary>Whole again.</summary>
    public void ResetData()
    {
        fx_Shield.ShowAndPlay();
        fx_BreakShield.StopAndHide();
        (currentHpShield, isShieldCoreDie, circleCollider.Enabled) = (FullHealth, false, true);
        PanelBossHealbar.Instance?.ShowBossShieldClanWar(0, FullHealth, FullHealth);
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        var total = BeforeTakeDamage(damage);
        if (!isShieldCoreDie)
        {
            currentHpShield -= total;
            if ((float)currentHpShield / FullHealth <= CracksAt && fx_BreakShield is { Object.Active: false }) fx_BreakShield.ShowAndPlay();
            PanelBossHealbar.Instance?.ChangeBossShieldClanWar(currentHpShield, FullHealth);
            if (currentHpShield <= 0) Break();
        }
        SoundManager.SoundBullet_Enemy();
        AfterTakeDamage(damage, fromServer);
    }

    public override void Pool_EffectDie() => Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position + offsetEffect);

    /// <summary>If it stands. It does not outlast its boss.</summary>
    public void Burst()
    {
        if (fx_Shield is not { Object.Active: true }) return;
        circleCollider.Enabled = false;
        fx_Shield.StopAndHide();
        fx_BreakShield.StopAndHide();
        fx_ExpShield.ShowAndPlay();
        Pool_EffectDie();
    }

    private void Break()
    {
        isShieldCoreDie = true;
        Burst();
        SoundManager.SoundBreakShield();
        bossRubikAction.BreakShield();
    }
}
