/*
 * Enabling the bullet runs AttackPlayer, which stops its flight and then starts one
 * StartAttackPlayer per charge at a fixed interval. A charge backs away, flies to the ship's place
 * and switches the spin between fast and slow. The last one continues into Burst, which fires the
 * gun and puts the object away.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Stops, charges at the ship a few times, and bursts after its last charge.</summary>
public sealed class BossDeathDeeathScytheBullet : Behaviour
{
    /// <summary>Seconds of a charge.</summary>
    public float timeDuration = 1;
    public BrxShotCtrl gun = null!;
    public int numAttackPlayer = 3;

    /// <summary>Seconds of one turn, from a wind-up on and after an arrival.</summary>
    public float timeRotateFast = 2, timeRotateSlow = 4;
    public Particles? fx_Fire, fx_Explore, fx_No;
    public TweenRotation tweenRotation = null!;
    public BrxNwayShot nwayShot = null!;

    protected override void OnEnable()
    {
        fx_Fire.StopAndHide();
        tweenRotation.Duration = timeRotateSlow;
        _ = Run(AttackPlayer());
    }

    public IEnumerator AttackPlayer()
    {
        yield return Wait.Seconds(0.5f);
        Get<BrxBullet>()?.StopMoving();
        yield return Wait.Seconds(0.25f);
        // At least one charge runs: with numAttackPlayer at 0, i = 0 passes the test 0 >= -1 and
        // the single charge bursts.
        for (var i = 0; i < Math.Max(1, numAttackPlayer); i++)
        {
            _ = Run(StartAttackPlayer(i));
            // A charge lasts 0.75 s plus timeDuration, so 0.5 s of rest remains: 1.75 s out of
            // 2.25 s by default.
            yield return Wait.Seconds(timeDuration + 1.25f);
        }
    }

    public IEnumerator StartAttackPlayer(int i)
    {
        tweenRotation.Duration = timeRotateFast;
        Object.MoveTo(Object.Position - BossAim.Way(Object.Position, BossAim.Ship ?? Vector2.Zero), 0.5f).WhenDone(() => fx_Fire.ShowAndPlay());
        yield return Wait.Seconds(0.75f);
        SoundManager.SoundBossHadesBlade();
        // The ship's place is read after the wind-up, so moving during it changes the target;
        // without a ship the charge goes to the origin.
        yield return Object.MoveTo(BossAim.Ship ?? Vector2.Zero, timeDuration);
        tweenRotation.Duration = timeRotateSlow;
        if (i >= numAttackPlayer - 1) yield return Burst();
    }

    private IEnumerator Burst()
    {
        fx_Explore.ShowAndPlay();
        yield return Wait.Seconds(0.25f);
        fx_No.ShowAndPlay();
        nwayShot.m_centerAngle = Rng.Play.Range(0, 360);
        yield return Wait.Seconds(0.5f);
        gun.StartIfIdle();
        yield return Wait.Seconds(0.25f);
        Object.PutAway();
    }
}
