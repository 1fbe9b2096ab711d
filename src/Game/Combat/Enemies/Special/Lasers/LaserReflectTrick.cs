/*
 * Runs one attack of a shielded enemy as a chain of coroutines: open, warn, sweep, hide, close.
 * LaserReflectTrick sets the times and steers two EnemyLaserReflect beams, which handle their own
 * warning, growth and shrinking. The poses go through EnemyLaserReflectAnimController, whose
 * delayed calls come back to Open to close the shield after the coroutine has ended.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Opens its shield, lays a bar of two reflected beams through itself, turns it, and closes again.</summary>
public class LaserReflectTrick : EnemyTrick, IWeapon
{
    public EnemyLaserReflect enemyLaserReflectLeft = null!, enemyLaserReflectRight = null!;

    /// <summary>Where the right beam begins and ends its sweep; the left one points the other way.</summary>
    public float angle, angleRotate;

    /// <summary>From the beams' first warning to the sweep, the sweep itself, and from its start to the beams' end.</summary>
    public float timeBetweenRotate = 1.5f, timeRotate = 2, timeShowLaser = 2;
    public SceneObject shield = null!;

    private EnemyLaserReflectAnimController Look => field ??= Object.GetInChildren<EnemyLaserReflectAnimController>(alsoInactive: true)!;

    protected override void OnEnable() => Open(false);

    public void ActiveLaserReflectLoop(float timeLoop) => Enemy.AttackAndLoop(timeLoop, () => Run(StartActicveLaserReflectStep1()));

    public void CeaseFire()
    {
        StopAll();
        ShowBeams(false);
    }

    /// <summary>
    /// Shield and collider are always switched as opposites here: the enemy's collider is on only
    /// while the shield is away.
    /// </summary>
    internal void Open(bool isOpen)
    {
        shield.Active = !isOpen;
        Enemy.ChangeColliderStatus(isOpen);
    }

    private IEnumerator StartActicveLaserReflectStep1()
    {
        Enemy.M_SplineMove.Pause();
        Look.ChangeForm1ToForm2();
        Open(true);
        yield return Wait.Seconds(0.75f);
        Look.ChangeAnimToAtk1();
        Look.ChangeAnimToAtk2();
        yield return Wait.Seconds(0.25f);
        yield return StartActiveLaserReflectStep2();
        yield return StartActiveLaserReflectStep3();
    }

    private IEnumerator StartActiveLaserReflectStep2()
    {
        Sound.Play("LaserCharge");
        ShowBeams(true);
        yield return Wait.Seconds(timeBetweenRotate);
        // The turn must start after ShowBeams, because showing a beam pauses its tween. Both ends
        // are shifted by the same 180 degrees, so the two beams stay one straight bar: at an angle
        // of 30 the left one points to -150.
        enemyLaserReflectLeft.StartRotateLaser(angle - 180, angleRotate - 180, timeRotate);
        enemyLaserReflectRight.StartRotateLaser(angle, angleRotate, timeRotate);
        yield return Wait.Seconds(timeShowLaser);
    }

    private IEnumerator StartActiveLaserReflectStep3()
    {
        ShowBeams(false);
        // Longer than the 0.9 seconds that the beams spend hiding, so they are gone before the
        // closing pose.
        yield return Wait.Seconds(1.2f);
        Look.ChangeAnimToAtk3();
    }

    /// <summary>
    /// The angles are written first, since setting IsShowLaser to true turns each beam to its
    /// angleStartLaser at once.
    /// </summary>
    private void ShowBeams(bool isShown)
    {
        (enemyLaserReflectLeft.angleStartLaser, enemyLaserReflectRight.angleStartLaser) = (angle - 180, angle);
        enemyLaserReflectLeft.IsShowLaser = enemyLaserReflectRight.IsShowLaser = isShown;
        enemyLaserReflectLeft.fx_Start.Shine(isShown);
        enemyLaserReflectRight.fx_Start.Shine(isShown);
    }
}

public sealed class EnemyLaserReflectController : LaserReflectTrick;

public sealed class EnemyLaserReflectNewTool : NewTool<LaserReflectTrick>
{
    [EnemyAction] public void ActiveLaserReflectLoop(float timeLoop) => Trick.ActiveLaserReflectLoop(timeLoop);
}

/// <summary>The poses of a mirror bug, and the steps in which it closes.</summary>
public class EnemyLaserReflectAnimController : EnemyTrick
{
    public void ChangeForm1ToForm2() => Enemy.Pose("isForm2", true);

    public void ChangeForm2ToForm1() => Enemy.Pose("isForm2", false);

    /// <summary>
    /// Covers the 0.25 seconds until the beams are shown and their 1 second of warning, so it runs
    /// out about when they start to burn.
    /// </summary>
    public void ChangeAnimToAtk1() => Enemy.Announce(1.25f);

    public void ChangeAnimToAtk2() => Enemy.Pose("isAttack2");

    public void ChangeAnimToAtk3()
    {
        Enemy.Pose("isAttack3");
        _ = Delay(0.21f, ChangeAnimToIdle_Form2);
    }

    /// <summary>
    /// Reached 0.21 seconds after ChangeAnimToAtk3; one second later the shield returns, about 1.21
    /// seconds after that pose.
    /// </summary>
    public void ChangeAnimToIdle_Form2()
    {
        Enemy.Pose("isIdle");
        _ = Delay(1, () =>
        {
            // The trick is looked up on the enemy's own object, so it has to sit there and not on
            // a child.
            Enemy.Object.Need<LaserReflectTrick>().Open(false);
            ChangeForm2ToForm1();
        });
    }
}

public sealed class EnemyLaserReflectAnimNewTool : EnemyLaserReflectAnimController;
