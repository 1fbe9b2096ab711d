namespace Quorvel.Game.Combat;

/// <summary>Lets the drones follow their ship, a little late, as if they flew by themselves.</summary>
public sealed class WingmanMove : Behaviour
{
    /// <summary>How quickly they catch up.</summary>
    public float wingmanSpeed = 16;

    private const float BelowPlainShip = 0.5f;
    private const float BelowMergedShip = 0.75f;

    /// <summary>How far and how fast they circle in search of a ship that was lost.</summary>
    private static readonly Vector2 SearchWidth = new(0.7f, 0.3f);
    private const float SearchesPerSecond = 0.45f;

    private SceneObject? _ship;
    private float _searching;

    /// <summary>The side whose ship they follow.</summary>
    public PlayerInit? playerInitIns { get; internal set; }

    /// <summary>How far below the ship they settle.</summary>
    public float offset { get; private set; } = BelowPlainShip;

    protected override void OnLateUpdate()
    {
        if (!_ship.Alive()) return;
        var goal = _ship.Position - new Vector2(0, offset);
        _searching = playerInitIns?.aircraft is { IsShown: false } ? _searching + BattleClock.Player.Delta : 0;
        var turn = _searching * SearchesPerSecond * MathF.Tau;
        if (_searching > 0) goal += new Vector2(MathF.Sin(turn), MathF.Sin(turn * 2)) * SearchWidth;
        Chase(Object, goal, wingmanSpeed * BattleClock.Player.Delta);
    }

    /// <summary>Follows the side's present ship from now on.</summary>
    public void WingmanStartMove()
    {
        if (playerInitIns?.aircraft is { } ship) (_ship, offset) = (ship.Object, ship.tier == 2 ? BelowMergedShip : BelowPlainShip);
    }

    public void JumpTo(Vector2 place) => Object.Position = place;

    /// <summary>Covers a share of the way that is left.</summary>
    internal static void Chase(SceneObject follower, Vector2 goal, float share) => follower.Position += (goal - follower.Position) * Math.Clamp(share, 0, 1);
}
