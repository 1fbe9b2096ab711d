using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A charge of a boss's set piece: it glows, and then its guns speak.</summary>
public abstract class OverrideCharge : Behaviour
{
    public BrxShotCtrl[] gun = [];
    public SceneObject? effect;

    protected abstract float SecondsToCharge { get; }

    protected override void OnEnable()
    {
        effect.Light();
        ShootGunStep1();
    }

    public void ShootGunStep1() => Delay(SecondsToCharge, ShootGunStep2);

    public abstract void ShootGunStep2();

    public void ReleaseBullet() => this.ReleaseOwnBullet();
}

/// <summary>One burst, and it is gone.</summary>
public sealed class BulletBoss11OverrideController : OverrideCharge
{
    protected override float SecondsToCharge => 1.5f;

    public override void ShootGunStep2()
    {
        gun[0].StartShotRoutine();
        _ = Delay(0.1f, ReleaseBullet);
    }
}

/// <summary>The set piece's last: one gun for a while, a breath, then the other.</summary>
public sealed class BulletBoss11EndOverride : OverrideCharge
{
    public float timeStep1 = 2;
    public float timeDelay = 0.75f;

    protected override float SecondsToCharge => 1.2f;

    public override void ShootGunStep2()
    {
        gun[0].StartShotRoutine();
        _ = Delay(timeStep1, gun[0].StopShotRoutine);
        _ = Delay(timeStep1 + timeDelay, gun[1].StartShotRoutine);
    }
}

/// <summary>An area that is harmless while it charges, and then burns for a second.</summary>
public sealed class BulletInOverrideController : Behaviour
{
    public float timeNextStep = 0.75f;
    public SceneObject? effect;
    public CircleShape child = null!;

    private const float SecondsToBurnOut = 0.4f;

    protected override void OnEnable()
    {
        child.Enabled = false;
        effect.Light();
        _ = Run(StartShoot(timeNextStep));
    }

    public void Shoot()
    {
        child.Enabled = true;
        _ = Delay(1, BurnOut);
    }

    public void HideBullet() => Object.Active = false;

    // Its last flames hurt nobody.
    private void BurnOut()
    {
        child.Enabled = false;
        _ = Delay(SecondsToBurnOut, HideBullet);
    }

    private IEnumerator StartShoot(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Shoot();
    }
}
