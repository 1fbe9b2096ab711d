namespace Quorvel.Game.Kit;

/// <summary>Gives the sky its depth: whatever lies nearer slides further aside as the ship crosses the field.</summary>
public sealed class SkyDepth : Behaviour
{
    public ScrollingLayer[] Layers = [];

    /// <summary>A flick of the finger must not throw the sky about.</summary>
    private const float Follows = 3.5f;

    private float _aside;

    protected override void OnUpdate()
    {
        var goal = BattleTargets.Player is { } ship ? Math.Clamp(ship.Position.X / (View.Width / 2), -1, 1) : 0;
        _aside += (goal - _aside) * MathF.Min(1, Follows * Time.Delta);
        foreach (var layer in Layers) layer.Object.LocalPosition = new Vector2(-_aside * layer.Room, 0);
    }
}
