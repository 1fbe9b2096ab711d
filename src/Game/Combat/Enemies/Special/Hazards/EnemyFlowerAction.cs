/*
 * Lets a flower appear, attack once and remove itself. Restart hides the body and shows it again
 * after 0.7 seconds. DoAction rolls for one of two routines, a burst from its gun or a laser that
 * follows the ship, and both end in Wither and then EndItself.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Blooms, attacks once, with a burst or with an aimed laser, and withers.</summary>
public sealed class EnemyFlowerAction : EnemyAction2017
{
    public SceneObject? fx_exp;
    public Particles fx_start = null!;
    public LaserCenterController laser = null!;

    private const float SecondsToBloom = 0.7f, SecondsOfBlink = 0.1f, ShareOfAiming = 0.9f;
    private const int Blinks = 9;

    public override void Restart()
    {
        fx_start.Play();
        ShowBody(false);
        laser.StopLaserWhenDie();
        base.Restart();
        _ = Delay(SecondsToBloom, () => ShowBody(true));
    }

    [EnemyAction]
    public void DoAction()
    {
        if (Rng.Play.Range(0, 3) == 0) ShootLaser();
        else ShootBullet();
    }

    public void ShootBullet() => _ = Run(Burst());

    public void ShootLaser() => _ = Run(Burn());

    private IEnumerator Burst()
    {
        // The warning lasts exactly as long as the blinking below: 9 times 0.1 is 0.9 seconds.
        Announce(Blinks * SecondsOfBlink);
        for (var i = 0; i < Blinks; i++)
        {
            Body?.Blink();
            yield return Wait.Seconds(SecondsOfBlink);
        }

        FireGun(0);
        Wither();
        yield return Wait.Seconds(1);
        EndItself();
    }

    private IEnumerator Burn()
    {
        Hold(true);
        laser.ShotLaser();
        // With a timeCharge of 2 it follows the ship for 1.8 seconds; then the direction stays
        // fixed, which gives the player a moment to step aside.
        for (var left = laser.timeCharge * ShareOfAiming; left > 0; left -= Time.Delta)
        {
            laser.Object.Face(Aiming.Ship);
            yield return null;
        }

        // Together with the aiming this makes 1.2 times timeCharge plus timeLaser, so the flower
        // withers after the beam's own time.
        yield return Wait.Seconds(laser.timeCharge * 0.3f + laser.timeLaser);
        Wither();
        EndItself();
    }

    private void Wither()
    {
        Fu.SpawnExplosion(fx_exp, Object.Position);
        ShowBody(false);
    }
}

/// <summary>Only a flower that is shot down in time counts.</summary>
public sealed class EnemyFlowerCollision : SilentCollision
{
    public override void Pool_EffectDie() => Aiming.Pop(Object.Position);
}
