/*
 * Fires two beams side by side and turns them apart. BossArtemisAction shows the sign, aims, and
 * then runs StartAction on the boss; that switches the beams on, sweeps them, clears everything
 * and gives the boss a new path. StopLaserWhenOverride is the common way out, for a normal end as
 * well as an interruption.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Two beams that fire as one and then sweep apart.</summary>
public class BossArtemisSplitLaserController : Behaviour, IWeapon
{
    public BossAction bossArtemisAction = null!;
    public BossArtemisSplitLaserElement bossArtemisSplitLaserLeft = null!, bossArtemisSplitLaserRight = null!;
    public SceneObject sign = null!;
    public Particles? fx_Hold;

    /// <summary>
    /// The angle that each beam turns, to opposite sides, so they end 60 apart.
    /// </summary>
    private const float Sweep = 30;

    public void SetStatusSign(bool isStatus) => sign.Active = isStatus;

    /// <summary>Run it on the boss, which takes a new path afterwards.</summary>
    public IEnumerator StartAction()
    {
        fx_Hold.ShowAndPlay();
        SoundManager.SoundLaser();
        bossArtemisSplitLaserLeft.SetStatusLaser(true);
        yield return Wait.Seconds(0.2f);
        // The left beam has been burning alone for 0.2 seconds. The sweep waits for the end of
        // this frame, so both beams are on when they part.
        bossArtemisSplitLaserRight.SetStatusLaser(true);
        yield return Wait.EndOfFrame;
        bossArtemisSplitLaserLeft.RotateLaser(-Sweep, 0);
        bossArtemisSplitLaserRight.RotateLaser(Sweep, 0);
        yield return Wait.Seconds(1.25f);
        StopLaserWhenOverride();
        bossArtemisAction.SetNextPath();
    }

    /// <summary>
    /// May be called at any time, even with the beams off, as it only sets everything back to its
    /// resting state.
    /// </summary>
    public void StopLaserWhenOverride()
    {
        fx_Hold.StopAndHide();
        SetStatusSign(false);
        foreach (var beam in (ReadOnlySpan<BossArtemisSplitLaserElement>)[bossArtemisSplitLaserLeft, bossArtemisSplitLaserRight])
        {
            beam.SetStatusLaser(false);
            beam.ResetRotate();
        }
        Object.LocalRotation = 0;
    }

    public void CeaseFire() => StopLaserWhenOverride();
}

/// <summary>One of the two beams.</summary>
public sealed class BossArtemisSplitLaserElement : Behaviour
{
    public Beam spriteBasedSplitLaser = null!;
    public TweenRotation tweenRotationSplit = null!;

    protected override void OnWake() => spriteBasedSplitLaser.Arm(Get<EnemyDamage>(), otherwise: 1500);

    public void SetStatusLaser(bool isStatus) => spriteBasedSplitLaser.Switch(isStatus);

    public void ResetRotate()
    {
        // The tween is paused first, or it would go on turning the beam after the reset.
        tweenRotationSplit.Pause();
        Object.LocalRotation = 0;
    }

    /// <summary>
    /// The target comes first here, but Play takes the start first, so the arguments change places.
    /// </summary>
    public void RotateLaser(float to, float from) => tweenRotationSplit.Play(from, to);
}
