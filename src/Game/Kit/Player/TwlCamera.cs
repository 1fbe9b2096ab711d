namespace Quorvel.Game.Kit;

/// <summary>The field that the kit's ship, its bullets and its lasers keep to.</summary>
public sealed class TwlCamera : Behaviour
{
    public const float DEFAULT_WIDTH = View.Width, DEFAULT_HEIGHT = View.Height;

    public static Vector2 topRight { get; private set; } = new(DEFAULT_WIDTH / 2, DEFAULT_HEIGHT / 2);

    public static Vector2 bottomLeft => -topRight;

    protected override void OnWake() => FixCamera();

    /// <summary>A narrower screen shows the same width and more height.</summary>
    public static void FixCamera() =>
        topRight = new Vector2(DEFAULT_WIDTH, MathF.Max(DEFAULT_HEIGHT, DEFAULT_WIDTH * View.ScreenSize.Y / View.ScreenSize.X)) / 2;

    public static bool Outside(Vector2 point) => Fu.Outside(point, bottomLeft, topRight);

    public static bool Inside(Vector2 point) => !Outside(point);
}
