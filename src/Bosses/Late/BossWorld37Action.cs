using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The spider queen: sweeping fans, a spray, lasers, and bombs that wait at the edges before they dive.</summary>
public sealed class BossWorld37Action : TieredTableBoss
{
    /// <summary>Falling from 100, five at most: the steps that spiders and darts go by.</summary>
    public int[] healthPercent = [100];

    public int[] numberBulletSkill4 = [];
    public Boss37_BombSpiderController bombSpiderPrefab = null!;
    public BossWorld37ChangeAnim bossWorld37ChangeAnim = null!;
    public BrxNwayShot bullet1R = null!, bullet2R = null!, bullet3R = null!, bullet1L = null!, bullet2L = null!, bullet3L = null!;
    [SoundName] public string soundFly = "BossHadesBlade";

    private const int MostSpiders = 7, FewestSpiders = 3, ShotsOfSweep = 20;

    private readonly Boss37_BombSpiderController[] bombSpider = new Boss37_BombSpiderController[MostSpiders];

    private BossWorld37ChangeAnim Front => bossWorld37ChangeAnim;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        for (var i = 0; i < MostSpiders; i++) bombSpider[i] = this.Make(bombSpiderPrefab);
    }

    public int GetNumberPhaseSkillSpeical() => this.StepOf(healthPercent);

    [EnemyAction]
    public void StartAppear()
    {
        Object.Position = new Vector2(0, 3);
        SetCollider(false);
        Front.PlayAnimStart();
        SoundManager.SoundTeleport();
    }

    public void Skill1_Shotgun()
    {
        FanSweep.Aim(FanSweep.StartLeft, bullet1L, bullet2L, bullet3L);
        FanSweep.Aim(FanSweep.StartRight, bullet1R, bullet2R, bullet3R);
        Front.SetTimeScale(0.4f);
        Front.PlayAnimSkill1_Right();
    }

    // The right sweep turns the left shots, and the other way round.
    public IEnumerator StartShootSkill1R() => Sweep(0, FanSweep.Degrees, bullet1L, bullet2L, bullet3L);

    public IEnumerator StartShootSkill1L() => Sweep(1, -FanSweep.Degrees, bullet1R, bullet2R, bullet3R);

    public void Skill2_SprayBall()
    {
        _ = Glide(Vector2.Zero, 0.5f);
        Front.SetTimeScale(0.4f);
        Front.PlayAnimSkill2_Start();
    }

    public void BossEndSkill2()
    {
        Front.PlayAnimSkill2_End();
        SetNextPath();
    }

    public void Skill3_Laser()
    {
        M_SplineMove.Pause();
        Front.SetTimeScale(0.4f);
        Front.PlayAnimSkill3_Start();
    }

    public void BossEndSkill3()
    {
        Front.PlayAnimSkill3_End();
        M_SplineMove.Resume();
    }

    public void Skill4_GunTargetPlayer()
    {
        Front.SetTimeScale(0.8f);
        Front.PlayAnimSkill4_Left();
    }

    public void StartShootSkill4(int index)
    {
        if (GunOf(nameof(Skill4_GunTargetPlayer), index) is not { } gun) return;
        gun.Object.GetInChildren<BrxRandomShot>()?.m_bulletNum = numberBulletSkill4[Math.Max(0, GetNumberPhaseSkillSpeical())];
        gun.StartIfIdle();
    }

    public void BombSpider()
    {
        var count = Math.Min(MostSpiders, GetNumberPhaseSkillSpeical() + FewestSpiders);
        for (var (i, sector) = (0, 180 / count); i < count; i++)
            bombSpider[i].Release(Object.Position, 90 + Rng.Play.Range(sector * i, sector * (i + 1f)), secondsToAttack: i + 2);
    }

    protected override IEnumerator Enter()
    {
        WarningBoss();
        Object.Position = ScreenAnchors.Top + new Vector2(0, 3);
        yield return Wait.Seconds(1.6f);
        StartAppear();
        while (circleCollider is { Enabled: false }) yield return null;
        Get<BossStaging>()?.Roar();
    }

    private BrxShotCtrl? GunOf(string name, int index) => GetActionInPhase(name)?.bulletData is { } guns && index < guns.Count ? guns[index].bulletInfo : null;

    private IEnumerator Sweep(int gun, float degrees, BrxNwayShot first, BrxNwayShot second, BrxNwayShot third)
    {
        SoundManager.SoundBossAction(soundFly);
        return FanSweep.Swing(GunOf(nameof(Skill1_Shotgun), gun), numberUpgradePower - cntUpgradePower + ShotsOfSweep, degrees, first, second, third);
    }
}

public sealed class BossWorld37Collision : TierCollision;

/// <summary>The spider queen's figure; it fires her guns at its marks and at the ends of its animations.</summary>
public sealed class BossWorld37ChangeAnim() : IndexedFront("damage")
{
    public BossWorld37Action bossW37Action = null!;

    private const int Death = 0, Idle = 1, SweepLeft = 2, SweepRight = 3, SprayEnd = 4, SprayLoop = 5, SprayStart = 6;
    private const int LaserEnd = 7, LaserLoop = 8, LaserStart = 9, DartsLeft = 10, DartsRight = 11, Appear = 12;

    public override void PlayAnimDie() => PlayAlone(Death, 0.4f);

    public void PlayAnimIdle() => Play(Idle, pace: 1, loops: true);

    public void PlayAnimSkill1_Left() => Play(SweepLeft);

    public void PlayAnimSkill1_Right() => Play(SweepRight);

    public void PlayAnimSkill2_End() => Play(SprayEnd);

    public void PlayAnimSkill2_Loop() => Play(SprayLoop, loops: true);

    public void PlayAnimSkill2_Start() => Play(SprayStart);

    public void PlayAnimSkill3_End() => Play(LaserEnd);

    public void PlayAnimSkill3_Loop() => Play(LaserLoop, loops: true);

    public void PlayAnimSkill3_Start() => Play(LaserStart);

    public void PlayAnimSkill4_Left() => Throw(DartsLeft);

    public void PlayAnimSkill4_Right() => Throw(DartsRight);

    /// <summary>Not mixed with her idle pose: she grows from a dot.</summary>
    public void PlayAnimStart()
    {
        SetTimeScale(0.5f);
        skeletonAnimation.Play(listAnim[Appear].Name, mix: 0);
    }

    protected override void OnUserDefinedEvent(int animation)
    {
        if (animation == SweepRight) _ = Run(bossW37Action.StartShootSkill1R());
        if (animation == SweepLeft) _ = Run(bossW37Action.StartShootSkill1L());
        if (animation is DartsLeft or DartsRight) bossW37Action.StartShootSkill4(animation - DartsLeft);
    }

    protected override void OnComplete(int animation)
    {
        if (animation == SprayStart) bossW37Action.ShootGunInAction(nameof(bossW37Action.Skill2_SprayBall));
        if (animation == LaserStart) bossW37Action.ShootGunInAction(nameof(bossW37Action.Skill3_Laser));
        if (animation == Appear) bossW37Action.circleCollider?.Enabled = true;
        switch (animation)
        {
            case SweepRight: PlayAnimSkill1_Left(); break;
            case SprayStart: PlayAnimSkill2_Loop(); break;
            case LaserStart: PlayAnimSkill3_Loop(); break;
            case DartsLeft: PlayAnimSkill4_Right(); break;
            case SweepLeft or SprayEnd or LaserEnd or DartsRight or Appear: PlayAnimIdle(); break;
        }
    }

    private void Throw(int animation)
    {
        SoundManager.SoundBossHadesBlade();
        Play(animation);
    }
}
