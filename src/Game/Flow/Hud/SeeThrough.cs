namespace Quorvel.Game.Flow;

/// <summary>Turns faint while the ship flies beneath, so that the pilot never loses sight of it.</summary>
public sealed class SeeThrough : Behaviour
{
    public float FaintAlpha = 0.35f;

    private const float FadeASecond = 5, HalfShip = 0.5f;

    private Widget _widget = null!;

    protected override void OnWake() => _widget = Object.Need<Widget>();

    protected override void OnUpdate()
    {
        var isCovering = AllPlayerManager.Ship is { } ship && _widget.WorldBounds.Grown(new Vector2(HalfShip)).Holds(ship.Object.Position);
        _widget.Alpha = Math.Clamp(_widget.Alpha + (isCovering ? -FadeASecond : FadeASecond) * Time.Delta, FaintAlpha, 1);
    }
}
