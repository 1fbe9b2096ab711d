using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Beams of ice that charge, burn for a while, and hit the ship hard. An enemy's animation or action fires them.</summary>
public sealed class SuperIceBeamController : Behaviour
{
    public float timeLaser = 1.5f;
    public Beam[] spriteBasedLaserList = [];

    /// <summary>Shown while it charges.</summary>
    public SceneObject[] blueLaserArc = [];

    private const float SecondsToCharge = 1;
    private const float SecondsToFade = 0.1f;
    private const long DamageInFirstWorld = 500;

    protected override void OnWake()
    {
        foreach (var beam in spriteBasedLaserList) beam.Hit += LaserOnOnLaserHitTriggered;
    }

    protected override void OnEnable() => StopShootLaserWhenDie();

    /// <summary>Called again in the middle of a shot, a second one runs beside the first.</summary>
    public void ShootLaserStep1()
    {
        if (InPlay) _ = Run(Shoot());
    }

    public void StopShootLaserWhenDie()
    {
        StopAll();
        ShowArcs(false);
        foreach (var beam in spriteBasedLaserList) beam.TurnOff();
    }

    private IEnumerator Shoot()
    {
        ShowArcs(true);
        SoundManager.Play("LaserCharge");
        yield return Wait.Seconds(SecondsToCharge);
        ShowArcs(false);
        SoundManager.SoundLaser();
        foreach (var beam in spriteBasedLaserList) beam.TurnOn();
        yield return Wait.Seconds(timeLaser + SecondsToFade);
        foreach (var beam in spriteBasedLaserList) beam.TurnOff();
        if (Object.Parent is { } mount) mount.Rotation = 0;
    }

    private void ShowArcs(bool shown)
    {
        foreach (var arc in blueLaserArc) arc.Active = shown;
    }

    // The ultimate shield stands ice without breaking.
    private void LaserOnOnLaserHitTriggered(RayHit hit)
    {
        if (Aircraft.Of(hit.Object) is { aircraftUsingUltimateShield: false } ship) _ = ship.Hurt(EnemyDamageController.HitOf(this, DamageInFirstWorld));
    }
}
