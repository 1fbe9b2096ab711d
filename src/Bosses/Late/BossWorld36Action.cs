using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The horned beetle: shots that bounce between its two lasers, missiles, a spiral and a charged burst.</summary>
public sealed class BossWorld36Action : TieredTableBoss
{
    public BossWorld36ChangeAnim bossWorld36ChangeAnim = null!;
    public BossW36SpecialSkillController bossW36SpecialSkillController = null!;
    public LaserCenterController laserRight = null!, laserLeft = null!;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        ReflectWalls.Raise();
    }

    public void Skill1_Shotgun() => bossWorld36ChangeAnim.PlayAnimSkill1();

    public void Skill2_ShootLaserAndBounchBullet() => _ = Run(Fence(GetActionInPhase(nameof(Skill2_ShootLaserAndBounchBullet))));

    public void Skill3_Missile() => bossWorld36ChangeAnim.PlayAnimSkill3();

    public void Skill4_SpiralGun() => bossWorld36ChangeAnim.PlayAnimSkill4();

    public void SpecialSkill() => bossW36SpecialSkillController.SpecialSkillStep1();

    public void SoundShoot(string clip) => SoundManager.SoundBossAction(clip);

    private IEnumerator Fence(ActionInPhase? entry)
    {
        bossWorld36ChangeAnim.PlayAnimSkill2_1();
        laserRight.ShotLaser();
        laserLeft.ShotLaser();
        yield return Wait.Seconds(0.5f);
        if (entry?.bulletData is [var first, ..]) first.bulletInfo?.StartIfIdle();
        yield return Wait.Seconds(laserLeft.timeLaser);
        bossWorld36ChangeAnim.PlayAnimIdle();
    }
}

public sealed class BossWorld36Collision : TierCollision;

/// <summary>The beetle's charged burst.</summary>
public sealed class BossW36SpecialSkillController : Behaviour, IWeapon
{
    public Particles? fxStep1;
    public BossWorld36Action bossObj = null!;

    public void SpecialSkillStep1()
    {
        fxStep1.ShowAndPlay();
        this.After(1, skill => skill.bossObj.ShootGunInAction(nameof(bossObj.SpecialSkill)));
    }

    public void SpecialSkillStep3() => this.After(1, skill => skill.fxStep1.StopAndHide());

    public void CeaseFire() => fxStep1.StopAndHide();
}

/// <summary>The beetle's figure; three of its skills fire at a mark.</summary>
public sealed partial class BossWorld36ChangeAnim : IndexedFront
{
    public BossWorld36Action bossW36Action = null!;

    private const int Death = 0, Idle = 1, Shotgun = 2, Spiral = 3, Missiles = 4, FenceOut = 5, FenceIn = 6, FenceHeld = 7;

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        SetTimeScale(0.5f);
    }

    public override void PlayAnimDie() => PlayAlone(Death, 0.4f);

    public void PlayAnimIdle() => Play(Idle, loops: true);

    public void PlayAnimSkill1() => Play(Shotgun);

    public void PlayAnimSkill4() => Play(Spiral);

    public void PlayAnimSkill3() => Play(Missiles);

    public void PlayAnimSkill2_1() => Play(FenceOut);

    public void PlayAnimSkill2_2() => Play(FenceIn);

    protected override void OnUserDefinedEvent(int animation)
    {
        if (animation == Shotgun) bossW36Action.ShootGunInAction(nameof(bossW36Action.Skill1_Shotgun));
        if (animation == Missiles) bossW36Action.ShootGunInAction(nameof(bossW36Action.Skill3_Missile));
        if (animation == Spiral) bossW36Action.ShootGunInAction(nameof(bossW36Action.Skill4_SpiralGun));
    }

    protected override void OnComplete(int animation)
    {
        if (animation is Shotgun or Spiral or Missiles) PlayAnimIdle();
        if (animation == FenceOut) PlayAnimSkill2_2();
        if (animation == FenceIn) PlayAnimSkill2_1();
    }
}
