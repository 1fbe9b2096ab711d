namespace Quorvel.Game.Ui;

/// <summary>The screen that the interface adapts to, in its pixels. The window is always 9:16 without a notch; the gallery and tests try others.</summary>
/// <param name="Size">Width and height.</param>
/// <param name="SafeTop">How high up it can be used.</param>
public readonly record struct ScreenShape(Vector2 Size, float SafeTop)
{
    /// <summary>Sent without data.</summary>
    public const string Resized = "M_OnScreenResize";

    public static ScreenShape Window { get; } = new(View.ScreenSize, View.ScreenSize.Y);

    public static ScreenShape Current { get; private set; } = Window;

    /// <summary>Height by width.</summary>
    public float Ratio => Size.Y / Size.X;

    public float CanvasPerPixel => View.CanvasWidth / Size.X;

    /// <summary>What a notch covers, in pixels of the canvas.</summary>
    public float TopInset => (Size.Y - SafeTop) * View.CanvasWidth / Size.X;

    public static void Use(ScreenShape shape)
    {
        Current = shape;
        CheckAnchorIphoneX.deltaY = 0;
        Messages.Send(Resized);
    }
}
