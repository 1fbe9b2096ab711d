/*
 * Runs a beam from charge to burn to rest, with its far end following a tweened target.
 * ShootLaserStep1 sets the sweep's end before the base class charges; Burn then times the sweep
 * and the end of the beam, and ShootLaserStep3 parks it and may send the boss on a new path.
 */
namespace Quorvel.Game.Bosses;

/// <summary>A boss's beam whose far end wanders along the bottom, much further in the second form. Afterwards the boss may take a new path.</summary>
public partial class BossLaserGun() : LaserPart(3)
{
    public bool thisLaserSetBlink = true;
    public Beam spriteBasedLaser = null!;
    public float timeLaserShow = 5;
    public TweenPosition tweenLaserTarget = null!;
    public float xTweenLaserTargetStep1 = 2, xTweenLaserTargetStep2 = 8;

    protected const float SecondsOfBlink = 1;

    private const float SecondsToSweep = 0.5f, SecondsAfterSweep = 1, ParkedAfterBlink = -81, Parked = -99;

    private static readonly Vector2 posTweenStart = new(3, -16);

    protected override Beam[] Beams => field ??= [spriteBasedLaser];

    protected override int ComingSweep => IsInSecondForm ? 1 : 0;

    protected override string ChargeTrigger => Attack1;

    protected override void OnDisable()
    {
        base.OnDisable();
        // ChangeTweenTargetPos only ever sets the second form's end, so the first form's X, 2 by
        // default, has to be put back here for the next use.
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

    public override void FinishTweenShootLaser() => this.After(SecondsAfterSweep, laser => laser.StopShootLaser());

    public override void CeaseFire()
    {
        base.CeaseFire();
        PutTargetBack();
    }

    protected override void Burn()
    {
        Trigger(Attack2);
        // Both timers run from the same moment: by default the sweep starts at 0.5 seconds and the
        // beam ends at 5.
        this.After(SecondsToSweep, laser => laser.tweenLaserTarget.Restart());
        this.After(timeLaserShow, laser => laser.ShootLaserStep3());
    }

    /// <summary>The beam has ended, and the boss stands until it takes a new path.</summary>
    protected virtual void Blink() { }

    private void ShootLaserStep3()
    {
        TurnOff();
        Trigger(Attack3);
        PutTargetBack();
        spriteBasedLaser.Object.Rotation = thisLaserSetBlink ? ParkedAfterBlink : Parked;
        // Without the blink the boss's path is left alone; otherwise it pauses and SetNextPath
        // follows a second later.
        if (!thisLaserSetBlink) return;
        PausePath();
        Blink();
        this.After(SecondsOfBlink, laser => laser.Boss?.SetNextPath());
    }

    private void StopShootLaser()
    {
        TurnOff();
        Trigger(LaserIdle);
    }

    private void PutTargetBack()
    {
        tweenLaserTarget.Pause();
        tweenLaserTarget.Object.LocalPosition = posTweenStart;
    }
}
