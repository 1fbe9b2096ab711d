namespace Quorvel.Game.Combat;

/// <summary>Takes aim once, flies straight, and bounces off the screen's edges a number of times. A few seconds later it is gone.</summary>
public abstract partial class LockedFlight : Behaviour
{
    public int countReflect = 1;
    public bool isLeft = true;
    public bool isRight = true;
    public bool isBottom = true;
    public bool isTop = true;

    protected const float Margin = 0.15f;

    private Course _now;

    public bool isMovetarget => _now.Flying;

    protected Vector2 Way => _now.Way;

    /// <summary>So far from every edge it may bounce again.</summary>
    protected virtual float ClearMargin => Margin;

    protected override void OnEnable() => _now = default;

    protected override void OnUpdate()
    {
        if (!_now.Flying) return;

        var place = Object.Position += _now.Way * (_now.Speed * Time.Delta);
        if (_now.Bounces < _now.MostBounces) Bounce(place);
        if (_now.Ends || (_now.Bounces < _now.MostBounces && View.Holds(place, 1))) return;

        _now.Ends = true;
        this.After(Rng.Play.Range(4, 7), bullet => bullet.ReleaseOwnBullet());
    }

    /// <summary>Without a target it flies straight down.</summary>
    protected void LockOn(SceneObject? target, float speed, float seconds, int bounces)
    {
        StopAll();
        _now = new Course { Speed = speed, Target = target, MostBounces = bounces };
        this.After(seconds, bullet => (bullet._now.Flying, bullet._now.Way) = (true, bullet.Object.WayTo(bullet._now.Target)));
    }

    private void Bounce(Vector2 place)
    {
        var (right, top) = (View.Width / 2 - Margin, View.Height / 2 - Margin);
        if (View.Holds(place, -ClearMargin)) _now.AtBorder = false;
        if (_now.AtBorder) return;

        if ((isRight && place.X >= right) || (isLeft && place.X <= -right)) _now.Way.X = -_now.Way.X;
        else if ((isBottom && place.Y <= -top) || (isTop && place.Y >= top)) _now.Way.Y = -_now.Way.Y;
        else return;

        _now.AtBorder = true;
        _now.Bounces++;
    }

    private struct Course
    {
        public bool Flying, AtBorder, Ends;
        public Vector2 Way;
        public float Speed;
        public SceneObject? Target;
        public int Bounces, MostBounces;
    }
}

/// <summary>An enemy's bullet that locks on a moment after it was fired.</summary>
public sealed class BulletLockOnCustom : LockedFlight
{
    /// <summary>A number of bounces stands for its own in this flight.</summary>
    public void MoveToTarget(SceneObject? target, float speed, int bounces = 0) => LockOn(target, speed, 0.05f, bounces > 0 ? bounces : countReflect);
}
