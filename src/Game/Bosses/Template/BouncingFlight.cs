namespace Quorvel.Game.Bosses;

/// <summary>Something that a boss throws at the ship, and that bounces off the borders: never off the same twice in a row.</summary>
public abstract class BouncingFlight : Behaviour
{
    public float moveSpeed = 6;

    private BorderBounce _borders;
    private Vector2 _way;

    /// <summary>The upper right corner of its room; the lower left one lies opposite.</summary>
    protected virtual Vector2 Corner => ScreenAnchors.TopRight;

    /// <summary>Marks the border that it met last: 0 bottom, 1 top, 2 left, 3 right.</summary>
    public virtual void UpdateCheckCol(int index) => _borders.Last = index;

    /// <summary>The ship, when it is more below than beside; else the other place.</summary>
    protected Vector2 TargetFor(Vector2 ship, Vector2 otherwise) => Object.Position.Y - ship.Y > MathF.Abs(ship.X - Object.Position.X) ? ship : otherwise;

    protected void SetOut(Vector2 target) => (_borders, _way, Object.Rotation) = (default, BossAim.Way(Object.Position, target), 0);

    /// <summary>True when it has reached a border and turned.</summary>
    protected bool Bounce()
    {
        if (_borders.Reached(Object.Position, -Corner, Corner) is not { } side) return false;

        _way = BorderBounce.Mirror(_way, side);
        UpdateCheckCol(side);
        return true;
    }

    protected void FlyOn() => Object.Position += _way * (moveSpeed * Time.Delta);
}
