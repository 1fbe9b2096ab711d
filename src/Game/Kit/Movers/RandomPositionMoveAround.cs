namespace Quorvel.Game.Kit;

/// <summary>A point that jumps round the ship, within the field, for others to follow.</summary>
public sealed class RandomPositionMoveAround : Behaviour
{
    private const float WidestTurn = 0.4f;

    /// <summary>Seconds between two jumps.</summary>
    public float pickerTimeCircle;

    public float radiusMin, radiusMax;

    public Vector2 randomPoint { get; private set; }

    public bool isFollowPlayer { get; set; }

    /// <summary>Radians, clockwise from above the ship.</summary>
    public float angleOld { get; set; }

    protected override void OnEnable()
    {
        isFollowPlayer = false;
        var every = pickerTimeCircle > 0 ? pickerTimeCircle : 1;
        _ = Delay(Rng.Play.Range(0f, every), () => this.DoActionEveryTime(every, PickRandomPointAroundPlayer, doOnStart: true));
    }

    public void PickRandomPointAroundPlayer()
    {
        if (isFollowPlayer && BattleTargets.Player.OrNull() is { } ship) Object.Position = randomPoint = SetPositionOnScene(ship.Position + GetUnitOnCircle());
    }

    private Vector2 GetUnitOnCircle()
    {
        angleOld += Rng.Play.Range(-WidestTurn, WidestTurn);
        return new Vector2(MathF.Sin(angleOld), MathF.Cos(angleOld)) * Rng.Play.Range(radiusMin, radiusMax);
    }

    private static Vector2 SetPositionOnScene(Vector2 point)
    {
        const float right = View.Width / 2, top = View.Height / 2;
        var inset = Rng.Play.Range(0.5f, 1.5f);
        if (MathF.Abs(point.X) >= right) point.X = MathF.Sign(point.X) * (right - inset);
        if (MathF.Abs(point.Y) >= top) point.Y = point.Y > 0 ? top - 2 * inset : inset - top;
        return point;
    }
}
