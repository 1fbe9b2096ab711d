/*
 * An attack pauses the enemy's path and gives the bullets of its ring an outward speed. A bullet
 * that reaches maxRadius calls CoreJellyEndAttack, which turns the whole list back after half a
 * second. A bullet that is home at startRadius lets the path go on.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A jellyfish with a ring of bullets around it, which it pushes out and draws in again.</summary>
public sealed class EnemyCoreJellyfishNewTool : EnemyAction2017
{
    public List<EnemyCoreJellyfishBullet> listBulletRotateAroundEnemy = [];

    private bool _loops;

    public override void Restart()
    {
        _loops = false;
        base.Restart();
    }

    [EnemyAction]
    public void CoreJellyfishAttackLoop(float timeLoop, float speedAttack)
    {
        CoreJellyAttack(speedAttack);
        // A second call still attacks at once, but the loop already running keeps its own interval
        // and speed.
        if (_loops) return;
        _loops = true;
        _ = Run(AttackEvery(timeLoop, speedAttack));
    }

    public void CoreJellyAttack(float speedAttack)
    {
        // Without an outward speed no bullet would reach maxRadius and come back, and the path
        // would stay paused.
        if (speedAttack <= 0) return;
        M_SplineMove.Pause();
        Body?.WindUp(0.4f);
        foreach (var bullet in listBulletRotateAroundEnemy) bullet.Push(speedAttack);
    }

    /// <summary>The ring is as wide as it gets; it stays there for a moment.</summary>
    internal void CoreJellyEndAttack() => _ = Delay(0.5f, () =>
    {
        foreach (var bullet in listBulletRotateAroundEnemy) bullet.Return();
    });

    private IEnumerator AttackEvery(float seconds, float speed)
    {
        while (true)
        {
            yield return Wait.Seconds(MathF.Max(seconds, 0.1f));
            if (enemyInScreen) CoreJellyAttack(speed);
        }
    }
}

/// <summary>One bullet of the ring.</summary>
public sealed class EnemyCoreJellyfishBullet : Behaviour
{
    public float startRadius = 0.8f;
    public float maxRadius = 2.4f;
    public float angularSpeed = 120;

    /// <summary>Its place in the ring, in degrees.</summary>
    public float StartAngle;

    private EnemyCoreJellyfishNewTool _enemy = null!;
    private (float Angle, float Radius, float Speed) _now;

    protected override void OnWake() => _enemy = Object.GetInParent<EnemyCoreJellyfishNewTool>()!;

    protected override void OnEnable() => _now = (StartAngle, startRadius, 0);

    protected override void OnUpdate()
    {
        _now.Angle += angularSpeed * Time.Delta;
        var radius = Math.Clamp(_now.Radius + _now.Speed * Time.Delta, startRadius, maxRadius);
        // The radius has to change in this step, so a bullet held at the limit reports only once.
        // From 2.38 at speed 4, a step of 0.02 seconds gives 2.46, clamped to 2.4: that reports,
        // the next step does not.
        if (radius != _now.Radius && radius == maxRadius) _enemy.CoreJellyEndAttack();
        if (radius != _now.Radius && radius == startRadius) _enemy.M_SplineMove.Resume();
        _now.Radius = radius;
        Object.Position = _enemy.Object.Position + Angles.Direction(_now.Angle) * radius;
    }

    internal void Push(float speed) => _now.Speed = speed;

    /// <summary>
    /// Several bullets may each end the attack, so this can be called repeatedly; a plain change of
    /// sign would send the bullet out again.
    /// </summary>
    internal void Return() => _now.Speed = -MathF.Abs(_now.Speed);
}
