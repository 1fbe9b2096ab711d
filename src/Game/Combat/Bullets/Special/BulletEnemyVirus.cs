using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Wanders and sinks; shots only push it away. Where it reaches the screen's edge it becomes an enemy.</summary>
public sealed class BulletEnemyVirus : Behaviour
{
    public WaypointPath newPath_Loop = null!;
    public SceneObject diamond = null!;

    /// <summary>How hard a shot pushes it: at first, and at most.</summary>
    public float speed = 6;
    public float speedMax = 10;
    public float speedDrop = 1.2f;

    private const float Margin = 0.15f;

    private PathMover _mover = null!;
    private Body _body = null!;
    private Shape _shape = null!;
    private Life _now;

    protected override void OnWake() => (_mover, _body, _shape) = (Object.Need<PathMover>(), Object.Need<Body>(), Object.Need<CircleShape>());

    protected override void OnEnable()
    {
        _now = new Life { Push = speed };
        _shape.Enabled = false;
        StartMove();
        _ = Delay(0.35f, () => _now.WatchesEdges = true);
        _ = Delay(1, () => _shape.Enabled = true);
        SinkAfter(1.5f);
    }

    protected override void OnUpdate()
    {
        Object.ClampPositionX(-View.Width / 2, View.Width / 2);
        if (_now.WatchesEdges && !View.Holds(Object.Position, -Margin)) SpawnDiamon();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == BattleTags.DeadZone) Object.Active = false;
        else if (contact.Tag == BattleTags.PlayerBullet) KnockBack(contact.Object);
    }

    protected override void OnUnseen() => Object.Active = false;

    public void StartMove()
    {
        _mover.StopMove();
        _ = Delay(0.25f, () =>
        {
            // The mover keeps the line, so the path can go home at once.
            var path = BattlePools.PathPool.Spawn(newPath_Loop.Object, Object.Position);
            _mover.FliesToPath = true;
            _mover.SetPath(path.Need<WaypointPath>());
            Pools.Return(path);
        });
    }

    public void SpawnDiamon()
    {
        BattlePools.EnemyPool.Spawn(diamond, Object.Position).Get<BaseEnemy>()?.Restart();
        this.ReleaseOwnBullet();
    }

    private void KnockBack(SceneObject shot)
    {
        _mover.StopMove();
        _now.Push = Math.Clamp(_now.Push + Time.Delta, speed, MathF.Max(speed, speedMax));
        if (_body.Velocity.Y < 0) _body.Velocity = default;
        _body.Push((Object.Position - shot.Position) * (_now.Push * Time.Delta));
        Pool_EffectTriggerBullet(shot);
        shot.Get<BulletPlayerValue>()?.Despawn();
        SinkAfter(1);
    }

    private static void Pool_EffectTriggerBullet(SceneObject shot)
    {
        if (shot.ActiveInTree) _ = Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBullet, shot.Position);
    }

    private void SinkAfter(float seconds)
    {
        _now.Sinking?.Stop();
        _now.Sinking = Run(StartDrop(seconds));
    }

    private IEnumerator StartDrop(float after)
    {
        yield return Wait.Seconds(after);
        _now.Push = speed;
        for (var rest = Wait.Seconds(1.5f); ; _body.AddForce(new Vector2(0, -1.5f * speedDrop))) yield return rest;
    }

    private struct Life
    {
        public bool WatchesEdges;
        public float Push;
        public Routine? Sinking;
    }
}
