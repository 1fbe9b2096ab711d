using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>The laser that a ship picks up: a fan of beams that opens and burns through all it meets.</summary>
public sealed class LaserGunAirCraft : Behaviour
{
    public Beam[] spriteBasedLaserList = [];
    public LaserGunAirCraftElement[] laserGunAirCraftElements = [];
    public Particles? effectLaser;

    private const float SecondsToCharge = 0.2f;
    private const float SecondsOfFire = 4;
    private const float SecondsToFade = 0.5f;

    /// <summary>What every hit of a beam does.</summary>
    public BulletDataBase mainWeaponPower { get; } = new();

    protected override void OnWake()
    {
        foreach (var laser in spriteBasedLaserList) laser.Hit += LaserOnOnLaserHitTriggered;
    }

    protected override void OnEnable() => Rest();

    /// <summary>Begins anew, also in the middle of a sweep.</summary>
    public void StartShootLaser()
    {
        StopShootLaserWhenDie();
        if (InPlay) _ = Run(Fire());
    }

    /// <summary>Fades out.</summary>
    public void FinishTweenShootLaser()
    {
        if (InPlay) _ = Run(StopShootLaser());
    }

    /// <summary>Off at once.</summary>
    public void FinishShootLaserImmediate()
    {
        effectLaser?.Stop();
        StopShootLaserWhenDie();
    }

    public void StopShootLaserWhenDie()
    {
        StopAll();
        Rest();
    }

    private IEnumerator Fire()
    {
        effectLaser?.Play();
        yield return Wait.Seconds(SecondsToCharge, BattleClock.Player);
        foreach (var laser in spriteBasedLaserList) laser.TurnOn();
        foreach (var mount in laserGunAirCraftElements) mount.RotateLaser();
        yield return Wait.Seconds(SecondsOfFire, BattleClock.Player);
        yield return StopShootLaser();
    }

    private IEnumerator StopShootLaser()
    {
        effectLaser?.Stop();
        yield return Wait.Seconds(SecondsToFade, BattleClock.Player);
        Rest();
    }

    private void Rest()
    {
        foreach (var laser in spriteBasedLaserList) laser.TurnOff();
        foreach (var mount in laserGunAirCraftElements) mount.FinishLaser();
    }

    private void LaserOnOnLaserHitTriggered(RayHit hit)
    {
        if (BattleState.GameFinished || BattleState.GameStopping || !View.Holds(hit.Shape.Object.Position, 0.3f)) return;
        if (hit.Object.Layer == BattleLayers.ShootableBullet) hit.Object.Get<IBurntByBeam>()?.LaserOnOnLaserHitTriggeredEnemy(mainWeaponPower);
        else EnemyCollisionManager.Of(hit.Shape.Object)?.LaserOnOnLaserHitTriggeredEnemy(mainWeaponPower, hit.Point);
    }
}

/// <summary>Carries a beam and sweeps it from its rest to its end.</summary>
public sealed class LaserGunAirCraftElement : Behaviour
{
    /// <summary>Degrees from straight ahead.</summary>
    public float laserPositionFrom;
    public float laserPositionTo;
    public float SecondsOfSweep = 1.1f;

    private Tween? _sweep;

    public void RotateLaser()
    {
        FinishLaser();
        Object.LocalRotation = laserPositionFrom;
        _sweep = Object.TurnTo(laserPositionTo, SecondsOfSweep).On(BattleClock.Player).Ease(Ease.InOutSine).Loop(-1, LoopKind.Yoyo);
    }

    // Stays where it is: its beam takes a moment to close.
    public void FinishLaser() => _sweep?.Kill();
}
