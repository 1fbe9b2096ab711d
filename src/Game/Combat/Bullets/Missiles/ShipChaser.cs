namespace Quorvel.Game.Combat;

/// <summary>A missile that turns after the ship for a while, faster and faster.</summary>
public abstract class ShipChaser : Behaviour
{
    public float timeFollow = 1;
    public float initialVelocity;
    public float acceleration;
    public float speedRotation;

    private (bool Flies, float Seconds, SceneObject? Ship) _now;

    public float CurrentVelocity { get; set; }

    /// <summary>It has followed long enough.</summary>
    public bool nearTarget { get; private set; }

    /// <summary>Goes after the next ship when the first is gone; else that ends its chase.</summary>
    protected abstract bool TakesTheNextShip { get; }

    protected override void OnEnable() => (_now, nearTarget) = (default, false);

    protected override void OnUpdate()
    {
        if (!_now.Flies) return;

        _now.Seconds += Time.Delta;
        if (!_now.Ship.IsInPlay() && TakesTheNextShip) _now.Ship = BattleTargets.Player;
        var follows = _now.Ship.IsInPlay();
        if (!nearTarget && (_now.Seconds > timeFollow || (!follows && !TakesTheNextShip)))
        {
            nearTarget = true;
            OnFollowed();
            if (!_now.Flies) return;
        }

        if (follows && !nearTarget) Object.SteerTo(_now.Ship!.Position, Time.Delta * speedRotation);
        CurrentVelocity += acceleration * Time.Delta;
        Object.Position += Object.Right * (CurrentVelocity * Time.Delta);
        if (!View.Holds(Object.Position, 2)) this.ReleaseOwnBullet();
    }

    /// <summary>Its launch.</summary>
    public void FindPlayer() => (CurrentVelocity, _now) = (initialVelocity, (true, 0, BattleTargets.Player));

    protected void Stop() => _now.Flies = false;

    /// <summary>The chase is over; unless it stops, it flies on as it points.</summary>
    protected virtual void OnFollowed()
    {
    }
}

/// <summary>Blows up when its time is over.</summary>
public sealed class BulletBlastBugControll : ShipChaser
{
    /// <summary>How long it stays after its blast.</summary>
    public float timeExplosive;
    public SceneObject? particleExplosive;

    /// <summary>How far its blast will reach; shown just before.</summary>
    public SceneObject? BlastSign;

    protected override bool TakesTheNextShip => true;

    protected override void OnEnable()
    {
        base.OnEnable();
        BlastSign.Show(false);
        this.After(timeFollow - MissileHommingCtrl.SecondsOfSign, static bug => bug.BlastSign.Show(true));
    }

    protected override void OnFollowed()
    {
        Stop();
        BlastSign.Show(false);
        this.BurstInto(particleExplosive, Object.Position);
        this.After(timeExplosive, static bug => bug.ReleaseOwnBullet());
    }
}
