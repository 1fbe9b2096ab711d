namespace Quorvel.Game.Combat;

/// <summary>Something that is thrown at the ship, and that bounces off the borders: never off the same twice in a row.</summary>
public abstract class BouncingFlight : Behaviour
{
    public float moveSpeed = 6;

    private BorderBounce _borders;
    private Vector2 _way;
    private Body? _body;

    /// <summary>The upper right corner of its room.</summary>
    protected virtual Vector2 Corner => new(View.Width / 2, View.Height / 2);

    /// <summary>The lower left one; it lies opposite unless a room says otherwise.</summary>
    protected virtual Vector2 LowCorner => -Corner;

    /// <summary>Marks the border that it met last: 0 bottom, 1 top, 2 left, 3 right.</summary>
    public virtual void UpdateCheckCol(int index) => _borders.Last = index;

    /// <summary>The ship, when it is more below than beside; else the other place.</summary>
    protected Vector2 TargetFor(Vector2 ship, Vector2 otherwise) => Object.Position.Y - ship.Y > MathF.Abs(ship.X - Object.Position.X) ? ship : otherwise;

    protected void SetOut(Vector2 target) =>
        (_borders, _way, _body, Object.Rotation) = (default, WeaponParts.Unit(target - Object.Position), Get<Body>(), 0);

    /// <summary>True when it has reached a border and turned.</summary>
    protected bool Bounce()
    {
        if (_borders.Reached(Object.Position, LowCorner, Corner) is not { } side) return false;

        _way = BorderBounce.Mirror(_way, side);
        UpdateCheckCol(side);
        return true;
    }

    /// <summary>One step; what has a body is carried by that.</summary>
    protected void FlyOn(float speed)
    {
        if (_body == null) Object.Position += _way * (speed * Time.Delta);
        else _body.Velocity = _way * speed;
    }
}
