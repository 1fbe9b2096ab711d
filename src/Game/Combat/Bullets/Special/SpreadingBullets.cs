using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Stops soon after it left, spins, and then blooms. Its template calls step 3 when the volley is over.</summary>
public abstract partial class SpreadingBullet : Behaviour
{
    public TweenRotation? tweenBulletRotation;

    private const float SecondsToBloom = 1.6f;
    private const float SecondsBetweenTests = 8;

    protected abstract ReadOnlySpan<BrxShotCtrl> Guns { get; }

    protected override void OnEnable() => SetShootFromBullet();

    public void SetShootFromBullet() => Delay(Rng.Play.Range(0.2f, 0.4f), () =>
    {
        Get<BrxBullet>()?.StopMoving();
        tweenBulletRotation?.Restart();
        ShootMainWeaponStep1();
    });

    public virtual void ShootMainWeaponStep1() => Run(ShootMainWeaponStep2());

    public void ShootMainWeaponStep3()
    {
        StopShootMainWeapon();
        _ = Delay(0.1f, () => this.ReleaseOwnBullet());
    }

    public void StopShootMainWeapon()
    {
        foreach (var gun in Guns) gun.StopShotRoutine();
    }

    private IEnumerator ShootMainWeaponStep2()
    {
        yield return Wait.Seconds(SecondsToBloom);
        foreach (var gun in Guns) gun.StartIfIdle();
    }
}

/// <summary>Blooms into one ring.</summary>
public sealed class BulletBoss_Lantoa : SpreadingBullet
{
    public BrxShotCtrl gunCircle = null!;

    protected override ReadOnlySpan<BrxShotCtrl> Guns => new(in gunCircle);
}

/// <summary>Blooms with one of its sets of guns, never the same twice in a row.</summary>
public sealed class BulletEnemy_307BolantoaController : SpreadingBullet
{
    public TypeGunEnemy[] listTypeGun = [];

    public int valueChoose { get; private set; }

    protected override ReadOnlySpan<BrxShotCtrl> Guns => listTypeGun[valueChoose].oneTypeGun;

    public override void ShootMainWeaponStep1()
    {
        GetTypeGunToShoot();
        base.ShootMainWeaponStep1();
    }

    public void GetTypeGunToShoot()
    {
        if (listTypeGun.Length > 1) valueChoose = (valueChoose + Rng.Play.Range(1, listTypeGun.Length)) % listTypeGun.Length;
    }
}

/// <summary>Stops after its time and fires. Each life may turn its gun, and a turned gun stays so in later lives.</summary>
public sealed class BulletLanToa : Behaviour
{
    public BrxShotCtrl gun = null!;
    public float timeExplode = 1;

    private const float Turned = 60;

    protected override void OnEnable()
    {
        _ = Delay(timeExplode - BrxBulletEnemy.SecondsOfShine, () => Get<BrxBulletEnemy>()?.Shine(true));
        _ = Delay(timeExplode, Bloom);
    }

    public void ShootMainWeaponStep3()
    {
        gun.StopShotRoutine();
        _ = Delay(0.1f, () => this.ReleaseOwnBullet());
    }

    private void Bloom()
    {
        Get<BrxBullet>()?.StopMoving();
        Get<BrxBulletEnemy>()?.Shine(false);
        if (Rng.Play.Range(0, 2) == 0) gun.Object.LocalRotation = Turned;
        gun.StartShotRoutine();
    }
}

/// <summary>A bullet that bursts into one of its patterns. Only what that gun fires at once comes out.</summary>
public abstract class SplittingBullet : Behaviour
{
    public BrxShotCtrl[] gunCtrlListUse = [];
    public float timeDelayShoot = 1;

    private float _age;

    protected override void OnEnable() => SetShootFromBullet();

    protected override void OnDisable() => StopMainWeapon();

    protected override void OnUpdate()
    {
        if ((_age += Time.Delta) < timeDelayShoot)
        {
            if (_age >= timeDelayShoot - BrxBulletEnemy.SecondsOfShine) Get<BrxBulletEnemy>()?.Shine(true);
            return;
        }

        ShootMainWeapon();
        this.ReleaseOwnBullet();
    }

    /// <summary>It bursts when its time is over, counted from now.</summary>
    public void SetShootFromBullet() => _age = 0;

    public void ShootMainWeapon()
    {
        var choice = Choose();
        if (InPlay && choice < gunCtrlListUse.Length) gunCtrlListUse[choice].StartShotRoutine();
    }

    public void StopMainWeapon()
    {
        foreach (var gun in gunCtrlListUse) gun.StopShotRoutine();
    }

    /// <summary>The pattern's place in the list.</summary>
    protected virtual int Choose() => Rng.Play.Range(0, gunCtrlListUse.Length);
}

/// <summary>Bursts into any of its patterns.</summary>
public sealed class Bullet_EnemyW10_SplitshotAlien : SplittingBullet
{
    public Bullet_EnemyW10_SplitshotAlien() => timeDelayShoot = 0.66f;
}
