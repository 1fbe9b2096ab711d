using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The furnace ship: two flames, two lasers, and one more gun a cast with every tier.</summary>
public sealed partial class BossWorld39Action : PhaseBaseBossPowerUp
{
    public BossWorld39ChangeAnim bossChangeAnim = null!;
    public BrxShotCtrl gunSkillSpecial1 = null!, gunSkillSpecial2 = null!;
    public List<BrxShotCtrl> listGunSkill1 = [], listGunSkill2 = [], listGunSkill3 = [];
    public Particles fxCharge1 = null!, fxCharge2 = null!, fxFlame1 = null!, fxFlame2 = null!;
    public SceneObject warningFlame1 = null!, warningFlame2 = null!;
    public Shape colliderFlame1 = null!, colliderFlame2 = null!;
    public LaserCenterController laser1 = null!, laser2 = null!;
    [SoundName] public string soundShoot = "Bullet", soundCharge = "BossCharge", soundFire = "SkillFire";
    public BrxSinWaveBulletNwayShot bullet1_SkillSpecial = null!, bullet2_SkillSpecial = null!;
    public BaseBonusBossPowerUp<int> numberBullet_SkillSpecial = new();

    public int numberGun => IndexPower + 1;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        ReflectWalls.Raise();
        this.After(1, boss => boss.bossChangeAnim.PlayAnimFx());
    }

    public void Skill1_SpawnDrone() => ShootRandomGuns(numberGun, listGunSkill1);

    public void Skill2_FlameAndTargetShoot() => _ = Run(StartSkill2());

    public void Skill3_ShotgunBounce() => ShootRandomGuns(numberGun, listGunSkill3);

    public void Skill4_Laser()
    {
        M_SplineMove.Pause();
        bossChangeAnim.SetTimeScale(0.3f);
        laser1.ShotLaser();
        laser2.ShotLaser();
        this.After(3, boss => boss.bossChangeAnim.PlayAnimAttack_Start());
    }

    public void BossEndLaser()
    {
        bossChangeAnim.PlayAnimAttack_End();
        M_SplineMove.Resume();
    }

    public void SkillSpecial_SineShoot(int timeLoop) => _ = Run(StartSkillSpecial(timeLoop));

    public void ShootRandomGuns(int numGun, List<BrxShotCtrl> listGun)
    {
        SoundManager.SoundBullet(soundShoot);
        listGun.Shuffle();
        for (var i = 0; i < Math.Min(numGun, listGun.Count); i++) listGun[i].StartIfIdle();
    }

    public void StopFlame()
    {
        Warn(false);
        fxFlame1.Stop();
        fxFlame2.Stop();
        colliderFlame1.Enabled = colliderFlame2.Enabled = false;
    }

    protected override void OnDeathBegins() => StopFlame();

    protected override void PowerUp()
    {
        var ways = bullet1_SkillSpecial.m_wayNum = bullet2_SkillSpecial.m_wayNum = IntCalPowerStats(numberBullet_SkillSpecial);
        bullet1_SkillSpecial.m_bulletNum = bullet2_SkillSpecial.m_bulletNum = ways * ways;
    }

    private void Warn(bool isShown)
    {
        warningFlame1.Active = warningFlame2.Active = isShown;
        fxCharge1.Shine(isShown);
        fxCharge2.Shine(isShown);
    }

    private IEnumerator StartSkillSpecial(int timeLoop)
    {
        while (true)
        {
            (Rng.Play.Chance(0.5f) ? gunSkillSpecial1 : gunSkillSpecial2).StartIfIdle();
            yield return Wait.Seconds(timeLoop);
        }
    }

    private IEnumerator StartSkill2()
    {
        _ = Glide(Object.Position with { X = 0 }, 0.5f);
        Warn(true);
        SoundManager.SoundBossAction(soundCharge);
        yield return Wait.Seconds(1);
        bossChangeAnim.CloseAnim();
        ShootRandomGuns(numberGun, listGunSkill2);
        Warn(false);
        fxFlame1.ShowAndPlay();
        fxFlame2.ShowAndPlay();
        colliderFlame1.Enabled = colliderFlame2.Enabled = true;
        SoundManager.SoundBossAction(soundFire);
        yield return Wait.Seconds(5);
        StopFlame();
        bossChangeAnim.PlayAnimIdle();
        SetNextPath();
    }
}

public sealed class BossWorld39Collision : TierCollision;

/// <summary>The furnace ship's figure.</summary>
public sealed class BossWorld39ChangeAnim : IndexedFront
{
    private const int AttackEnd = 0, AttackLoop = 1, AttackStart = 2, Fx = 3, Idle = 4;

    public void PlayAnimAttack_End() => Play(AttackEnd);

    public void PlayAnimAttack_Loop() => Play(AttackLoop, loops: true);

    public void PlayAnimAttack_Start() => Play(AttackStart);

    public void PlayAnimFx() => Play(Fx, loops: true, track: 1);

    public void PlayAnimIdle() => Play(Idle, loops: true);

    public override void CloseAnim() => CloseAnim(0);

    protected override void OnComplete(int animation)
    {
        if (animation == AttackStart) PlayAnimAttack_Loop();
        if (animation == AttackEnd) Play(Idle, pace: 1, loops: true);
    }
}
