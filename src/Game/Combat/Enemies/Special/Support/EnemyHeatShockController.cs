/*
 * Hands Shock to the enemy's loop, which holds the enemy still, charges, opens the circle and lets
 * the enemy go. Shock records its phase in _now, which OnUpdate reads to hurt the ship and
 * MarkDanger to report the zone. CeaseFire stops the routine and clears the phase, on enabling
 * too.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Stops, charges, and fills a circle around itself with heat for a moment.</summary>
public sealed class EnemyHeatShockController : EnemyTrick, IDanger, IWeapon
{
    /// <summary>The first of each is used.</summary>
    public float[] radiusValues = [3];
    public Particles[] fx_Circle = [];
    public float timeActiveCircle = 0.7f;

    private const float SecondsOfCharge = 1.5f;

    private (bool Charges, bool IsOpen) _now;

    protected override void OnWake() => Dangers.Join(this);

    protected override void OnEnable() => CeaseFire();

    protected override void OnUpdate()
    {
        if (_now.IsOpen && Aiming.Aircraft is { } ship && Vector2.Distance(ship.Object.Position, Object.Position) < radiusValues[0])
            _ = ship.Hurt(Object.Need<EnemyDamage>());
    }

    public void StartHeatShockLoop(float timeLoop) => Enemy.LoopOnce(nameof(StartHeatShockLoop), timeLoop, () => Run(Shock()));

    public void CeaseFire()
    {
        StopAll();
        _now = default;
        // The list is empty by default and needs at least one entry, or enabling fails here.
        fx_Circle[0].Shine(false);
    }

    public void MarkDanger(List<DangerZone> zones)
    {
        if (_now.Charges || _now.IsOpen) zones.Add(DangerZone.Circle(Object.Position, radiusValues[0]));
    }

    private IEnumerator Shock()
    {
        Enemy.Hold(true);
        Enemy.Announce(SecondsOfCharge);
        Enemy.Pose("isAttack2");
        fx_Circle[0].Shine(true);
        Sound.Play("LaserCharge");
        _now.Charges = true;
        yield return Wait.Seconds(SecondsOfCharge);
        // Both flags change together, so MarkDanger reports the circle without a gap, for 1.5 +
        // 0.7 = 2.2 seconds by default.
        _now = (false, true);
        Sound.Play("SkillFire");
        yield return Wait.Seconds(timeActiveCircle);
        _now.IsOpen = false;
        Enemy.Pose("isAttack3");
        Enemy.Hold(false);
    }
}
