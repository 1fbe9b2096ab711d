namespace Quorvel.Game.Combat;

/// <summary>Lets the drones follow their ship, a little late, as if they flew by themselves.</summary>
public sealed class WingmanMove : Behaviour
{
    /// <summary>How quickly they catch up.</summary>
    public float wingmanSpeed = 16;

    private const float BelowPlainShip = 0.5f;
    private const float BelowMergedShip = 0.75f;

    private SceneObject? _ship;

    /// <summary>The side whose ship they follow.</summary>
    public PlayerInit? playerInitIns { get; internal set; }

    /// <summary>How far below the ship they settle.</summary>
    public float offset { get; private set; } = BelowPlainShip;

    protected override void OnLateUpdate()
    {
        if (_ship.Alive()) Chase(Object, _ship.Position - new Vector2(0, offset), wingmanSpeed * BattleClock.Player.Delta);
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
