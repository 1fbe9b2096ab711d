namespace Quorvel.Game.Combat;

/// <summary>Chases the ship, whichever it is by then, and blows up when its time is over.</summary>
public sealed class BulletBlastBugControll : Behaviour
{
    /// <summary>How long it stays after its blast.</summary>
    public float timeExplosive;
    public float timeFollow = 1;
    public float initialVelocity;
    public float acceleration;
    public float speedRotation;
    public SceneObject? particleExplosive;

    private (bool Chases, float Seconds) _now;

    public float CurrentVelocity { get; set; }

    protected override void OnEnable() => _now = default;

    protected override void OnUpdate()
    {
        if (!_now.Chases) return;
        _now.Seconds += Time.Delta;
        if (BattleTargets.Player is { } ship) Object.SteerTo(ship.Position, Time.Delta * speedRotation);
        CurrentVelocity += acceleration * Time.Delta;
        Object.Position += Object.Right * (CurrentVelocity * Time.Delta);
        if (_now.Seconds <= timeFollow) return;
        _now.Chases = false;
        _ = Fu.SpawnExplosion(particleExplosive, Object.Position);
        _ = Delay(timeExplosive, this.ReleaseOwnBullet);
    }

    public void FindPlayer() => (_now, CurrentVelocity) = ((true, 0), initialVelocity);
}
