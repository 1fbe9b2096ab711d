namespace Quorvel.Game.Combat;

/// <summary>A jellyfish with a ring of bullets around it, which it pushes out and draws in again.</summary>
public sealed class EnemyCoreJellyfishNewTool : EnemyAction2017
{
    public List<EnemyCoreJellyfishBullet> listBulletRotateAroundEnemy = [];

    [EnemyAction] public void CoreJellyfishAttackLoop(float timeLoop, float speedAttack) => AttackAndLoop(timeLoop, () => CoreJellyAttack(speedAttack));

    public void CoreJellyAttack(float speedAttack)
    {
        if (speedAttack <= 0) return;
        M_SplineMove.Pause();
        Body?.WindUp(0.4f);
        foreach (var bullet in listBulletRotateAroundEnemy)
        {
            bullet.SetSpeedAttack(speedAttack);
            bullet.IsAttack(true);
        }
    }

    /// <summary>The ring is as wide as it gets; it stays there for a moment.</summary>
    public void CoreJellyEndAttack() => _ = Delay(0.5f, () =>
    {
        foreach (var bullet in listBulletRotateAroundEnemy) bullet.IsAttack(false);
    });
}

/// <summary>One bullet of the ring.</summary>
public sealed class EnemyCoreJellyfishBullet : Behaviour
{
    public float startRadius = 0.8f, maxRadius = 2.4f, angularSpeed = 120;

    /// <summary>Its place in the ring, in degrees.</summary>
    public float StartAngle;

    private (float Angle, float Radius, float Speed, bool IsPushed) _now;

    private EnemyCoreJellyfishNewTool enemyCtl => field ??= Object.GetInParent<EnemyCoreJellyfishNewTool>()!;

    protected override void OnEnable() => _now = (StartAngle, startRadius, 0, false);

    protected override void OnUpdate()
    {
        _now.Angle += angularSpeed * Time.Delta;
        var radius = Math.Clamp(_now.Radius + (_now.IsPushed ? _now.Speed : -_now.Speed) * Time.Delta, startRadius, maxRadius);
        if (radius != _now.Radius && radius == maxRadius) enemyCtl.CoreJellyEndAttack();
        if (radius != _now.Radius && radius == startRadius) enemyCtl.M_SplineMove.Resume();
        _now.Radius = radius;
        Object.Position = enemyCtl.Object.Position + Angles.Direction(_now.Angle) * radius;
    }

    public void SetSpeedAttack(float speed) => _now.Speed = speed;

    public void IsAttack(bool isPushed)
    {
        _now.IsPushed = isPushed;
        // Pushed again before it could shrink, it has no way to go, and nothing else would end this push.
        if (isPushed && _now.Radius == maxRadius) enemyCtl.CoreJellyEndAttack();
    }
}
