namespace Quorvel.Game.Combat;

/// <summary>A missile of a salvo: drifts, then heads for the enemy it was given, or for any other.</summary>
public sealed class MissileFindAllEnemy : Behaviour
{
    public float initialVelocity = 3;
    public float acceleration = 8;
    public float speedRotation = 5;

    /// <summary>Sets out at once instead of drifting for a second first.</summary>
    public bool isUnDelay;

    private SceneObject? _given;
    private SceneObject? _target;
    private (bool Flying, bool Hunting, float Velocity) _now;

    public float CurrentVelocity
    {
        get => _now.Velocity;
        set => _now.Velocity = value;
    }

    protected override void OnEnable() => (_now, _given, _target) = (default, null, null);

    public void FindTarget(SceneObject? enemy)
    {
        _given = enemy;
        _ = Delay(isUnDelay ? 0 : 1, SetOut);
    }

    protected override void OnUpdate()
    {
        if (!_now.Flying) return;
        var dt = Time.Delta * (Object.TimeScale == 0 ? 1 : Object.TimeScale);
        if (_now.Hunting && _target is not { Destroyed: false, ActiveInTree: true }) _target = BattleTargets.AnyEnemy();
        if (_target != null)
        {
            var wanted = Angles.Of(_target.Position - Object.Position);
            Object.Rotation += Angles.Difference(Object.Rotation, wanted) * MathF.Min(1, dt * speedRotation);
        }
        _now.Velocity += acceleration * dt;
        Object.Position += Object.Right * (_now.Velocity * dt);
        if (!View.Holds(Object.Position, 2)) Object.Need<BrxBullet>().Release();
    }

    private void SetOut()
    {
        _now = (true, !isUnDelay, initialVelocity);
        _ = Delay(isUnDelay ? 0.65f : 0.25f, Hunt);
    }

    private void Hunt()
    {
        _now.Hunting = true;
        _target = _given is { Destroyed: false, ActiveInTree: true } ? _given : BattleTargets.AnyEnemy();
    }
}
