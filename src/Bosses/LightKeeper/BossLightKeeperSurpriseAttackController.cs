/*
 * Fires the ring of lasers around the Light Keeper and governs how fast it turns. On waking, the
 * controller gives itself to its lasers and stray beams, which reach its rotation tween through
 * that link. A ring laser shows its sign, burns while the ring is slowed, then restores the speed
 * and sends the boss home. Stray beams work the other way round: the controller pauses the ring
 * for them, and they set it going when they end.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A boss that jumps to the middle of the screen to fire its ring.</summary>
public interface IGlitchingBoss
{
    void ReturnFromSurprise();
}

/// <summary>The turning ring of lasers around the Light Keeper.</summary>
public class BossLightKeeperSurpriseAttackController : Behaviour, IWeapon
{
    public const float SecondsOfTurn = 5, SecondsOfTurnWhileFiring = 45;

    public BossLightKeeperAnimController? bossLightKeeperAnimController;
    public BossLightKeeperSurpriseAttackElement[] bossLightKeeperSurpriseAttackElements = [];
    public BossLightKeeperElimination[] bossLightKeeperElimination = [];
    public TweenRotation tweenRotation = null!;

    /// <summary>
    /// Looked up among the parents at each reading; null when no such boss stands above the ring.
    /// </summary>
    public IGlitchingBoss? bossLightKeeperAction => Object.GetInParent<IGlitchingBoss>();

    protected override void OnWake()
    {
        // Must happen before the first shot, since a laser uses this link without a null check as
        // soon as it lights.
        foreach (var element in bossLightKeeperSurpriseAttackElements) element.bossLightKeeperSurpriseAttackController = this;
        foreach (var beam in bossLightKeeperElimination) beam.bossLightKeeperSurpriseAttackController = this;
    }

    public void StartShootLaserSurpriseAttack()
    {
        foreach (var element in bossLightKeeperSurpriseAttackElements) element.StartShootLaserStep1();
    }

    public void StartShootLaserElimination(float warning, float beamSeconds)
    {
        // The ring stands still while the stray beams warn and burn; the third step of each beam
        // sets it turning again.
        tweenRotation.Pause();
        foreach (var beam in bossLightKeeperElimination)
        {
            beam.SetData(warning, beamSeconds);
            beam.Elimination_Step1();
        }
    }

    /// <summary>Ends the beams around it; those that stray finish.</summary>
    public void BreakOffRing()
    {
        foreach (var element in bossLightKeeperSurpriseAttackElements) element.CeaseFire();
        // The lasers just stopped would have restored the turning time themselves, but CeaseFire
        // dropped that step.
        tweenRotation.Duration = SecondsOfTurn;
    }

    /// <summary>
    /// Only the turning is put right here, with both its pace and its motion, in case stray beams
    /// had paused it. The lasers have a CeaseFire of their own.
    /// </summary>
    public void CeaseFire()
    {
        tweenRotation.Duration = SecondsOfTurn;
        tweenRotation.PlayForward();
    }
}

/// <summary>One laser of that ring. The ring creeps while they burn, and then its boss flies home.</summary>
public class BossLightKeeperSurpriseAttackElement : Behaviour, IWeapon
{
    public float timeShoot = 2;
    public Beam spriteBasedLaser = null!;
    public SceneObject? sign;

    public BossLightKeeperSurpriseAttackController bossLightKeeperSurpriseAttackController { get; set; } = null!;

    /// <summary>
    /// Handed to HurtShip along with the laser's own EnemyDamage. A subclass can change the amount
    /// without touching the hit handler.
    /// </summary>
    protected virtual long DamageWithoutCarrier => 100;

    protected override void OnWake() => spriteBasedLaser.Hit += LaserOnOnLaserHitTriggered;

    public void StartShootLaserStep1()
    {
        sign.Show(true);
        _ = Delay(0.5f, StartShootLaserStep2);
    }

    public void StartShootLaserStep2()
    {
        sign.Show(false);
        spriteBasedLaser.TurnOn();
        SoundManager.SoundLaser();
        // Stretches a turn from 5 seconds to 45, so the burning ring creeps at a ninth of its
        // pace. All the lasers write to the same tween.
        bossLightKeeperSurpriseAttackController.tweenRotation.Duration = BossLightKeeperSurpriseAttackController.SecondsOfTurnWhileFiring;
        _ = Run(StartShootLaserStep3());
    }

    /// <summary>
    /// Also drops a waiting third step, so a laser stopped here does not call the boss home.
    /// </summary>
    public void CeaseFire()
    {
        StopAll();
        sign.Show(false);
        spriteBasedLaser.TurnOff();
    }

    private IEnumerator StartShootLaserStep3()
    {
        yield return Wait.Seconds(timeShoot);
        spriteBasedLaser.TurnOff();
        bossLightKeeperSurpriseAttackController.tweenRotation.Duration = BossLightKeeperSurpriseAttackController.SecondsOfTurn;
        yield return Wait.Seconds(0.65f);
        // Comes 3.15 seconds after the sign with a timeShoot of 2. Each laser makes this call, so
        // a ring of four makes four, and the boss must bear being told more than once.
        bossLightKeeperSurpriseAttackController.bossLightKeeperAction?.ReturnFromSurprise();
    }

    private void LaserOnOnLaserHitTriggered(RayHit hit) => BossParts.HurtShip(hit.Object, Get<EnemyDamage>(), DamageWithoutCarrier);
}

public sealed class BossW18SurpriseAttackController : BossLightKeeperSurpriseAttackController;

public sealed class BossW18SurpriseAttackElement : BossLightKeeperSurpriseAttackElement;
