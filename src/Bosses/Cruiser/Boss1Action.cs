using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The old cruiser: at half its health it flees to a new path, out of reach, and transforms at a point of it.</summary>
public class Boss1Action : TwoFormBoss
{
    public Boss1MainWeanponGun boss1MainWeanponGun = null!;
    public Boss1LaserGun boss1LaserGun = null!;
    public Boss1GunTarger boss1ShootTarget = null!;
    public BrxShotCtrl[] gunCtrlList = [];
    public TweenRotation tweenRotBrxShot = null!, tweenRotLaser = null!;
    public Poses animBoss1 = null!;

    /// <summary>A path without the point that transforms it must not leave it out of reach for ever.</summary>
    private const float LongestFlight = 6;

    protected override HitLook Look => HitLook.None;

    [EnemyAction]
    public void ShootMainWeaponForm1()
    {
        if (!bossDamged) StandAndShoot(boss1MainWeanponGun);
    }

    [EnemyAction]
    public void ShootMainWeaponForm2()
    {
        if (bossDamged) StandAndShoot(boss1MainWeanponGun);
    }

    [EnemyAction]
    public void ShootLaserForm1()
    {
        if (!bossDamged) CallLaser(boss1LaserGun, standsStill: true);
    }

    [EnemyAction]
    public void ShootLaserForm2()
    {
        if (bossDamged) CallLaser(boss1LaserGun, standsStill: false);
    }

    public void ShootTarget(int timeDelay) => Once(ShootTargetLoop(timeDelay));

    [EnemyAction]
    public override void BossForm1_To_Form2()
    {
        if (!bossDamged || !BeginChange()) return;
        boss1LaserGun.FinishTweenShootLaser();
        boss1MainWeanponGun.FinishTweenShootMainWeapon();
        animBoss1.Trigger("isTransform");
    }

    protected override void LeaveFirstForm()
    {
        SetCollider(false);
        SetNextPath();
        _ = Delay(LongestFlight, BossForm1_To_Form2);
    }

    protected override void OnChanged()
    {
        Object.GetInChildren<Boss1ChangeAnimation>()?.effectForm2.Active = true;
        M_SplineMove.Resume();
        animBoss1.Trigger("isForm2");
        SetCollider(true);
    }

    // Its target gun fires on through the change.
    private IEnumerator ShootTargetLoop(int seconds)
    {
        for (var wait = Wait.Seconds(seconds); ;)
        {
            boss1ShootTarget.ShootMainWeaponStep1();
            yield return wait;
        }
    }
}

/// <summary>On the old cruiser's body: hears the last frame of its transform.</summary>
public class Boss1ChangeAnimation : Behaviour
{
    public SceneObject effectForm2 = null!;

    protected override void OnDisable() => effectForm2.Active = false;

    public void Form1_To_Form2_Complete() => Object.GetInParent<Boss1Action>()?.CompleteChange();
}

public sealed class Boss1Collision() : ScriptedCollision(AtHalf, keepsAssault: true);
