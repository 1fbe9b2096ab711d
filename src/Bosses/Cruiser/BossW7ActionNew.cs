namespace Quorvel.Game.Bosses;

/// <summary>A cruiser that takes a stand to transform, and leaves it on a new path.</summary>
public abstract class StandingCruiser : TwoFormBoss
{
    public BossW7MainWeaponGun bossW7MainWeaponGun = null!;
    public BossW7GunTarget bossW7GunTarget = null!;
    public BossW7ChangeAnim bossW7ChangeAnim = null!;

    private const float SecondsToStand = 0.5f;

    [EnemyAction] public void ShootMainWeapon() => StandAndShoot(bossW7MainWeaponGun);

    [EnemyAction] public void ShootTarget(int timeDelay) => Once(Every(timeDelay, bossW7GunTarget.ShootMainWeaponStep1));

    /// <summary>Its figure has come to the end of its death.</summary>
    public virtual void OnFallen() => bossW7MainWeaponGun.Object.Active = false;

    protected void TransformAt(Vector2 stand)
    {
        bossW7MainWeaponGun.StopMainWeaponWhenTransform();
        _ = Glide(stand, SecondsToStand).WhenDone(bossW7ChangeAnim.PlayAnimTransform);
    }

    protected override void OnChanged()
    {
        SetNextPath();
        bossW7ChangeAnim.PlayAnimIdle2();
    }

    protected override void OnDeathBegins() => bossW7ChangeAnim.PlayAnimDie();
}

/// <summary>The seventh world's ruler: turning barrels, an aimed gun, and beams that sweep half the field.</summary>
public sealed class BossW7ActionNew : StandingCruiser
{
    public BossW7LaserGun bossW7LaserGun = null!;

    [EnemyAction]
    public void ShootLaserForm1()
    {
        if (!bossDamged) CallLaser(bossW7LaserGun, standsStill: true);
    }

    [EnemyAction]
    public void ShootLaserForm2()
    {
        if (bossDamged) CallLaser(bossW7LaserGun, standsStill: false);
    }

    public override void BossForm1_To_Form2()
    {
        if (!BeginChange()) return;
        bossW7LaserGun.FinishTweenShootLaser();
        TransformAt(Object.Position with { X = 0 });
    }

    public override void OnFallen()
    {
        base.OnFallen();
        bossW7LaserGun.Object.Active = false;
    }
}

public sealed class BossW7CollisionNew() : ScriptedCollision(AtHalf, keepsAssault: true);

/// <summary>The figure of the seventh world's ruler, and of the lesson's boss.</summary>
public sealed class BossW7ChangeAnim : BossRigControl
{
    private const int Die = 0, Idle1 = 1, Idle2 = 2, Transform = 3;

    private StandingCruiser Boss => field ??= Object.GetInParent<StandingCruiser>()!;

    public void PlayAnimDie() => PlayAlone(Die, 0.3f);

    public void PlayAnimIdle1() => Play(Idle1, 1, loops: true);

    public void PlayAnimIdle2() => Play(Idle2, 1, loops: true);

    public void PlayAnimTransform() => Play(Transform, 0.2f);

    protected override void OnComplete(int animation)
    {
        if (animation == Transform) Boss.CompleteChange();
        else if (animation == Die) Boss.OnFallen();
    }
}
