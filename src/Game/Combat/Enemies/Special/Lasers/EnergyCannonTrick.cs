namespace Quorvel.Game.Combat;

/// <summary>Turns towards the ship and closes two lines like scissors; where they meet, its beam burns. The beam breaks the ultimate shield.</summary>
public class EnergyCannonTrick : EnemyTrick, IWeapon
{
    public Beam lineBasedLaser = null!;
    public Particles fx_Head = null!;

    /// <summary>The shot comes when the left one ends.</summary>
    public TweenRotation tweenRotationChargeLeft = null!, tweenRotationChargeRight = null!;
    public LineDrawer lineChargeLeft = null!, lineChargeRight = null!;
    public float timeActiveLaser = 1.5f;
    public EnemyDamage? damageHitLaser;

    private const float SpeedOfTurn = 20, SecondsToFade = 0.25f, SecondsToSwing = 0.15f;
    private const long DamageWithoutCarrier = 100;

    private Tween _swing;

    protected override void OnWake() => lineBasedLaser.Hit += LaserOnOnLaserHitTriggered;

    protected override void OnEnable()
    {
        _swing.Kill();
        Object.Rotation = 0;
        Darken();
    }

    public void StartRotateChargeLoop(float timeLoop) => Enemy.LoopOnce(nameof(StartRotateChargeLoop), timeLoop, Charge);

    public void StartShootAfterCharge()
    {
        lineChargeLeft.Enabled = lineChargeRight.Enabled = false;
        lineBasedLaser.TurnOn();
        Enemy.Body?.Recoil();
        SoundManager.SoundLaser();
        _ = Delay(timeActiveLaser + SecondsToFade, ResetChargeAfterShoot);
    }

    public void ResetChargeAfterShoot()
    {
        Enemy.Hold(false);
        Rest();
    }

    public void CeaseFire()
    {
        StopAll();
        Rest();
    }

    private void Charge()
    {
        Enemy.Hold(true);

        // One step of a turn only: it leans towards the ship, and a ship far to the side is safe.
        var angle = Object.Rotation;
        Object.Rotation = 0;
        Object.TurnToShip(SpeedOfTurn);
        var lean = Object.Rotation;
        Object.Rotation = angle;
        SwingTo(lean);
        tweenRotationChargeLeft.Restart();
        tweenRotationChargeRight.Restart();
        lineChargeLeft.Enabled = lineChargeRight.Enabled = true;
        fx_Head.Shine(true);
        Enemy.Announce(tweenRotationChargeLeft.Duration);
        Sound.Play("LaserCharge");
        _ = Delay(tweenRotationChargeLeft.Duration, StartShootAfterCharge);
    }

    private void Rest()
    {
        Darken();

        // The last of its beam is seen where it burned.
        SwingTo(0).After(SecondsToSwing);
    }

    private void Darken()
    {
        fx_Head.Shine(false);
        lineBasedLaser.TurnOff();
        lineChargeLeft.Enabled = lineChargeRight.Enabled = false;
    }

    private Tween SwingTo(float angle)
    {
        _swing.Kill();
        return _swing = Object.TurnShortest(angle, SecondsToSwing);
    }

    private void LaserOnOnLaserHitTriggered(RayHit hit) =>
        Aircraft.Of(hit.Object)?.Hurt(damageHitLaser?.Damage ?? EnemyDamage.OfThisWorld(DamageWithoutCarrier),
            damageHitLaser is { isPlayerDieImmediate: true });
}

/// <summary>Its beam has no damage from the tables, only that of the first world, grown.</summary>
public sealed class EnemyEnergyCannon : EnergyCannonTrick;

public sealed class EnemyEnergyCanonNewTool : NewTool<EnergyCannonTrick>
{
    [EnemyAction] public void StartRotateChargeLoop(float timeLoop) => Trick.StartRotateChargeLoop(timeLoop);
}
