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
    private const float SecondsBetweenPulls = 1.5f;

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
        if (RunsOut(ref _now.SinksIn)) StartDrop();
        else if (RunsOut(ref _now.PullsIn)) Pull();
        if (_now.WatchesEdges) MeetEdges(Object.Position);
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

    /// <summary>From now on it is pulled down a little, again and again.</summary>
    public void StartDrop() => (_now.Push, _now.PullsIn) = (speed, SecondsBetweenPulls);

    public void SpawnDiamon()
    {
        BattlePools.EnemyPool.Spawn(diamond, Object.Position).Get<BaseEnemy>()?.Restart();
        this.ReleaseOwnBullet();
    }

    // In a corner it meets two edges at once, and becomes two enemies.
    private void MeetEdges(Vector2 place)
    {
        if (MathF.Abs(place.X) >= View.Width / 2 - Margin) SpawnDiamon();
        if (MathF.Abs(place.Y) >= View.Height / 2 - Margin) SpawnDiamon();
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

    // Counted here: under fire it begins anew at every hit.
    private void SinkAfter(float seconds) => (_now.SinksIn, _now.PullsIn) = (seconds, 0);

    private static bool RunsOut(ref float seconds) => seconds > 0 && (seconds -= Time.Delta) <= 0;

    private void Pull()
    {
        _body.AddForce(new Vector2(0, -1.5f * speedDrop));
        _now.PullsIn = SecondsBetweenPulls;
    }

    private struct Life
    {
        public bool WatchesEdges;
        public float Push;
        public float SinksIn, PullsIn;
    }
}
