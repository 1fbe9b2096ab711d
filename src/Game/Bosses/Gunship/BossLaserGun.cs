/*
 * Fires a sweeping beam for a boss. ShootLaserStep1 widens the sweep in the second form, and Burn
 * starts the sweep together with a timed coroutine. That coroutine turns the beam off, puts the
 * target back and, if thisLaserSetBlink is set, pauses the path and runs Blink before asking the
 * boss for a new one. FinishTweenShootLaser is another way to end the beam, one second after it is
 * called.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A boss's beam whose far end wanders along the bottom, much further in the second form. Afterwards the boss may take a new path.</summary>
public class BossLaserGun() : LaserPart(3)
{
    public bool thisLaserSetBlink = true;
    public Beam spriteBasedLaser = null!;
    public float timeLaserShow = 5;
    public TweenPosition tweenLaserTarget = null!;
    public float xTweenLaserTargetStep1 = 2, xTweenLaserTargetStep2 = 8;

    private const float SecondsToSweep = 0.5f, SecondsAfterSweep = 1, ParkedAfterBlink = -81, Parked = -99;

    private static readonly Vector2 posTweenStart = new(3, -16);

    /// <summary>
    /// Built on first use, so spriteBasedLaser must be set before then.
    /// </summary>
    protected override Beam[] Beams => field ??= [spriteBasedLaser];

    protected override int ComingSweep => IsInSecondForm ? 1 : 0;

    protected override string ChargeTrigger => Attack1;

    protected override void OnDisable()
    {
        base.OnDisable();
        // ChangeTweenTargetPos only widens the sweep, so the narrow end is put back here for the
        // next life.
        tweenLaserTarget.To = posTweenStart with { X = xTweenLaserTargetStep1 };
    }

    public override void ShootLaserStep1()
    {
        ChangeTweenTargetPos();
        base.ShootLaserStep1();
    }

    public void ChangeTweenTargetPos()
    {
        if (IsInSecondForm) tweenLaserTarget.To = posTweenStart with { X = xTweenLaserTargetStep2 };
    }

    public override void FinishTweenShootLaser() => _ = Run(StopShootLaser());

    public void ChangeAnim_Atk_To_Idle() => Trigger(Idle);

    public override void CeaseFire()
    {
        base.CeaseFire();
        PutTargetBack();
    }

    protected override void Burn()
    {
        Trigger(Attack2);
        // The target waits half a second, while the burning time counts from now: of 5 seconds,
        // 4.5 remain for the sweep.
        _ = Delay(SecondsToSweep, tweenLaserTarget.Restart);
        _ = Run(ShootLaserStep3());
    }

    /// <summary>Between the end of the beam and the new path, while the boss stands.</summary>
    protected virtual IEnumerator Blink()
    {
        yield return Wait.Seconds(1);
    }

    private IEnumerator ShootLaserStep3()
    {
        yield return Wait.Seconds(timeLaserShow);
        TurnOff();
        Trigger(Attack3);
        PutTargetBack();
        spriteBasedLaser.Object.Rotation = thisLaserSetBlink ? ParkedAfterBlink : Parked;
        if (!thisLaserSetBlink) yield break;
        PausePath();
        yield return Blink();
        Boss?.SetNextPath();
    }

    private IEnumerator StopShootLaser()
    {
        yield return Wait.Seconds(SecondsAfterSweep);
        TurnOff();
        Trigger(LaserIdle);
    }

    private void PutTargetBack()
    {
        // A running tween would move the target away again, so it is paused first.
        tweenLaserTarget.Pause();
        tweenLaserTarget.Object.LocalPosition = posTweenStart;
    }
}
