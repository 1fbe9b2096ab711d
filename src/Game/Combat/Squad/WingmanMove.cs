namespace Quorvel.Game.Combat;

/// <summary>Lets the drones follow their ship, a little late, as if they flew by themselves.</summary>
public sealed class WingmanMove : Behaviour
{
    public float CatchUp = 16;
    public float SettlesBelow = 0.7f;

    /// <summary>The side whose ship they follow.</summary>
    public PlayerInit? playerInitIns { get; internal set; }

    protected override void OnLateUpdate()
    {
        if (playerInitIns?.aircraft.OrNull() is not { } ship) return;
        var gap = ship.Object.Position - new Vector2(0, SettlesBelow) - Object.Position;
        Object.Position += gap * MathF.Min(1, CatchUp * Time.RealDelta);
    }

    public void JumpTo(Vector2 place) => Object.Position = place;
}
