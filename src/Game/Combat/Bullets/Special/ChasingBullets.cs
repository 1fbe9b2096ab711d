namespace Quorvel.Game.Combat;

/// <summary>Drifts towards the ship in its first moments, on top of its flight.</summary>
public sealed class BulletHomingPlayer : Behaviour
{
    public float timeFollow = 1;
    public float speed;

    private float _secondsLeft;

    protected override void OnEnable() => _secondsLeft = timeFollow;

    protected override void OnUpdate()
    {
        if (_secondsLeft <= 0) return;
        _secondsLeft -= Time.Delta;
        if (BattleTargets.Player is { } ship) Object.Position += Object.WayTo(ship) * MathF.Min(speed * Time.Delta, Object.DistanceXY(ship));
    }
}

/// <summary>A follower: hunts the ship faster and faster while it is near, and backs away otherwise.</summary>
public sealed class BulletBossEventSummerSpawn : Behaviour
{
    public float normalSpeed = 2.5f;

    private const float Sight = 8;
    private const float GainPerSecond = 1.2f;

    private bool _hunts;
    private float _speedAdd;

    protected override void OnEnable()
    {
        (_hunts, _speedAdd) = (false, 1);
        _ = Delay(1, StartFindPlayerAction);
    }

    protected override void OnUpdate()
    {
        if (BattleTargets.Player is not { } ship) Drift(normalSpeed);
        else if (_hunts) FollowTarget(ship, Sight, normalSpeed);
    }

    public void StartFindPlayerAction() => _hunts = true;

    public void FollowTarget(SceneObject target, float distance, float speed)
    {
        var gap = Object.DistanceXY(target);
        if (gap >= distance || AllPlayerManager.Ship is { aircraftIsReloading: true })
        {
            Drift(-speed);
            return;
        }
        _speedAdd += Time.Delta * GainPerSecond;
        if (gap > 0) Object.Rotation = BrxUtil.GetZangleFromTwoPosition(Object.Position, target.Position);
        Object.Position += Object.Up * MathF.Min(gap, Time.Delta * speed * _speedAdd);
    }

    private void Drift(float speed)
    {
        Object.Position += Object.Up * (speed * Time.Delta);
        _speedAdd = 1;
    }
}

/// <summary>Sinks a little, draws back, and shoots off away from the screen's middle: the further from the ship's height, the faster.</summary>
public sealed class BulletBossThienSuAming : Behaviour
{
    private const float SecondsToSink = 1.5f;
    private const float SecondsToRun = 1.75f;
    private const float SecondsToTurn = 0.4f;

    protected override void OnEnable() => ActionBullet();

    public void ActionBullet()
    {
        var start = Object.Position - new Vector2(0, 0.5f);
        _ = Object.MoveTo(start, SecondsToSink);
        _ = DelayWith(SecondsToSink, start, ShootOff);
    }

    private void ShootOff(Vector2 start)
    {
        if (BattleTargets.Player is not { } ship) return;
        var end = start * MathF.Abs(ship.Position.Y - start.Y);
        _ = Object.TurnShortest(BrxUtil.GetZangleFromTwoPosition(start, end), SecondsToTurn);
        _ = Object.MoveTo(end, SecondsToRun).From(start).Ease(Ease.InBack);
    }
}

/// <summary>A small stone that flies to where the ship was when it appeared.</summary>
public sealed class BulletEnemyMiniStone : Behaviour
{
    public float speed = 4;

    protected override void OnEnable() => BulletMiniStone();

    public void BulletMiniStone()
    {
        if (BattleTargets.Player is { } ship && speed > 0) _ = Object.MoveTo(ship.Position, Object.DistanceXY(ship) / speed).Ease(Ease.Linear);
    }
}
