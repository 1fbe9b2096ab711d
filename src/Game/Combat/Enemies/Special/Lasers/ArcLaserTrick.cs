/*
 * Fires a set of beams together after a charge of light and a warning of arcs. ShootLaserStep1,
 * called directly or through ShootLaserLoop, starts a coroutine that times the stages and ends by
 * scheduling StopShootLaser, which a subclass may extend. PutOut darkens light, arcs and beams,
 * and both the planned end and a forced stop go through it. The subclasses add a constant spin or
 * a halt on the path while firing.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Gathers light, shows an arc for each of its beams, and burns them all at once.</summary>
public abstract class ArcLaserTrick : EnemyTrick, IWeapon
{
    public Particles effectLaser = null!;
    public float timeWarning = 1.75f, timeLaser = 2.5f;
    public Beam[] spriteBasedLaserList = [];
    public SceneObject[] blueLaserArc = [];
    public EnemyDamage enemyDamage = null!;

    private const float SecondsOfCharge = 1, SecondsToFade = 0.1f;

    protected virtual bool GlowsWhileFiring => false;

    protected override void OnWake()
    {
        foreach (var beam in spriteBasedLaserList) beam.Hit += LaserOnOnLaserHitTriggered;
    }

    protected override void OnEnable() => StopShootLaserWhenDie();

    protected override void OnDisable() => StopShootLaserWhenDie();

    public void ShootLaserLoop(float timeLoop) => Enemy.AttackAndLoop(timeLoop, ShootLaserStep1);

    public void ShootLaserStep1() => _ = Run(ShootLaserStep2());

    public void FinishTweenShootLaser() => _ = Delay(SecondsToFade, StopShootLaser);

    /// <summary>
    /// StopAll comes first, so that no pending step lights the beams again after PutOut.
    /// StopShootLaser is bypassed, so what a subclass adds there does not run on this way.
    /// </summary>
    public void StopShootLaserWhenDie()
    {
        StopAll();
        PutOut();
    }

    public void CeaseFire() => StopShootLaserWhenDie();

    protected virtual void StopShootLaser() => PutOut();

    private IEnumerator ShootLaserStep2()
    {
        effectLaser.Shine(true);
        // With the default times this announces 1 + 1.75 = 2.75 seconds, which is when the beams
        // turn on. They go out 2.5 + 0.1 seconds later, at about 5.35.
        Enemy.Announce(SecondsOfCharge + timeWarning);
        yield return Wait.Seconds(SecondsOfCharge);
        ShowArcs(true);
        Sound.Play("LaserCharge");
        yield return Wait.Seconds(timeWarning);
        ShowArcs(false);
        if (!GlowsWhileFiring) effectLaser.Shine(false);
        foreach (var beam in spriteBasedLaserList) beam.TurnOn();
        SoundManager.SoundLaser();
        yield return Wait.Seconds(timeLaser);
        FinishTweenShootLaser();
    }

    private void PutOut()
    {
        effectLaser.Shine(false);
        ShowArcs(false);
        foreach (var beam in spriteBasedLaserList) beam.TurnOff();
    }

    private void ShowArcs(bool areShown)
    {
        foreach (var arc in blueLaserArc) arc.Active = areShown;
    }

    private void LaserOnOnLaserHitTriggered(RayHit hit) => Aiming.HurtUnlessUltimateShield(hit.Object, enemyDamage);
}

/// <summary>Spins all the time, so that its beams sweep the screen.</summary>
public sealed class EnemyLaserRoundter : ArcLaserTrick
{
    /// <summary>Half of the degrees that it turns in a second.</summary>
    public float speedRotation = 35;

    /// <summary>
    /// A speedRotation of 35 gives 2 * 35 = 70 degrees a second, whether or not the beams burn.
    /// </summary>
    protected override void OnUpdate() => Object.Rotation += 2 * speedRotation * Time.Delta;
}

public sealed class EnemyLaserRoundterNewTool : NewTool<EnemyLaserRoundter>
{
    [EnemyAction] public void StartShootLaserLoop(float timeLoop) => Trick.ShootLaserLoop(timeLoop);

    [EnemyAction] public void StartShootLaser() => Trick.ShootLaserStep1();
}

/// <summary>Keeps its beams upright, and may stand still for them.</summary>
public sealed class EnemyVerticalLaserController : ArcLaserTrick
{
    protected override bool GlowsWhileFiring => true;

    public void PauseAndShotLaserLoop(float timeLoop) => Enemy.AttackAndLoop(timeLoop, () =>
    {
        // The spline stays paused through charge and fire; StopShootLaser resumes it when the
        // volley has run its course.
        Enemy.M_SplineMove.Pause();
        ShootLaserStep1();
    });

    protected override void StopShootLaser()
    {
        base.StopShootLaser();
        Enemy.M_SplineMove.Resume();
        Enemy.Pose("isAttack3");
    }
}
