/*
 * Holds the idol's hit side, its unbreakable orbs and shield, its figure and its turning beams.
 * The beams run as two routines side by side: IEShootLaserStep1 keeps the overall clock and the
 * sounds, while ShootLaserStep2 swaps warning lines for beams. They share isShotLaserLoop, which
 * also lets OnUpdate turn the set. Each way of ending goes through StopShootLaserLoop.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

public sealed class BossWorld34Collision : TierCollision
{
    /// <summary>
    /// The base constructor sets SecondsToBurst to 0 and runs first, so this value stands.
    /// </summary>
    public BossWorld34Collision() => SecondsToBurst = 0.8f;
}

/// <summary>The idol's orbs and its shield: shots end on them with the spark of a hit that did nothing.</summary>
public sealed class BossWorld34OrbNShiledCollision : EnemyCollisionBase
{
    public override bool IsUnbreakable => true;

    public override void Pool_EffectTriggerBullet(Vector2 place) => _ = Fu.SpawnExplosion(EffectList.Instance?.EnemyImmortalTriggerBullet, place);
}

/// <summary>The idol's figure.</summary>
public sealed class BossWorld34ChangeAnim : IndexedFront
{
    private const int AttackLeft = 0, AttackRight = 1, Idle = 2;

    public void PlayAnimAttackLeft() => Play(AttackLeft);

    public void PlayAnimAttackRight() => Play(AttackRight);

    public void PlayAnimIdle() => Play(Idle, loops: true);

    /// <summary>
    /// The attacks play once and must hand back to the idle loop, or the figure would have nothing
    /// to follow them.
    /// </summary>
    protected override void OnComplete(int animation)
    {
        if (animation is AttackLeft or AttackRight) PlayAnimIdle();
    }
}

/// <summary>A set of beams that turns for ten seconds, warning and burning by turns.</summary>
public sealed class BossWorld34LaserRotate : Behaviour, IWeapon
{
    public Particles? effectLaser;
    public float timeLaser = 1, timeWarning = 1;

    /// <summary>Half its degrees a second.</summary>
    public float speedRotation;

    public Beam[] spriteBasedLaserList = [];
    public SceneObject[] lineWarningList = [];
    [SoundName] public string soundChargeLaser = "LaserCharge", soundShootLaser = "Laser";

    public bool isShotLaserLoop { get; private set; }

    /// <summary>
    /// Subscribes once on waking rather than at each shot; otherwise one touch would hurt several
    /// times over.
    /// </summary>
    protected override void OnWake()
    {
        Object.GetOrAdd<ShownDanger>();
        var damage = Object.Need<EnemyDamage>();
        foreach (var beam in spriteBasedLaserList) beam.Hit += hit => Aiming.HurtUnlessUltimateShield(hit.Object, damage);
    }

    protected override void OnUpdate()
    {
        // With speedRotation at 30 the set turns 60 degrees a second.
        if (isShotLaserLoop) Object.LocalRotation += 2 * speedRotation * Time.Delta;
    }

    public void ShootLaserStep1()
    {
        // Ends a run still in progress, so that two clocks never drive the same beams.
        StopShootLaserLoop();
        _ = Run(IEShootLaserStep1());
    }

    public void StopShootLaserLoop()
    {
        StopAll();
        isShotLaserLoop = false;
        effectLaser.StopAndHide();
        Show(warns: false, burns: false);
    }

    public void CeaseFire() => StopShootLaserLoop();

    private void Show(bool warns, bool burns)
    {
        foreach (var line in lineWarningList) line.Active = warns;
        foreach (var beam in spriteBasedLaserList) beam.Switch(burns);
    }

    /// <summary>
    /// With both times at 1, turning and warning lines start at second 1, the beams burn from
    /// second 2, and all stops at second 11. Max keeps the wait from going negative when
    /// timeWarning is below 1.
    /// </summary>
    private IEnumerator IEShootLaserStep1()
    {
        SoundManager.SoundBossAction(soundChargeLaser);
        effectLaser.ShowAndPlay();
        yield return Wait.Seconds(1);
        isShotLaserLoop = true;
        _ = Run(ShootLaserStep2());
        yield return Wait.Seconds(MathF.Max(0, timeWarning - 1));
        SoundManager.SoundBossAction(soundShootLaser);
        effectLaser.StopAndHide();
        yield return Wait.Seconds(10);
        StopShootLaserLoop();
    }

    /// <summary>
    /// One round lasts timeWarning plus timeLaser: at the defaults 2 seconds, so five rounds fit
    /// into the ten.
    /// </summary>
    private IEnumerator ShootLaserStep2()
    {
        while (isShotLaserLoop)
        {
            Show(warns: true, burns: false);
            yield return Wait.Seconds(timeWarning);
            Show(warns: false, burns: true);
            yield return Wait.Seconds(timeLaser);
        }
    }
}
