namespace Quorvel.Game.Ui;

/// <summary>Takes another place on very tall screens.</summary>
public sealed class CheckTopIphoneX : Behaviour
{
    public Vector2 posTopIPx;

    protected override void OnStart()
    {
        if (ScreenShape.Current.Ratio > 2.15f) Object.LocalPosition = posTopIPx;
    }
}

/// <summary>Gives its widget the shape of the screen below the notch.</summary>
public sealed class UIViewportControl : Behaviour
{
    private const float Tallest = 2.17f;

    public Canvas? root;
    public Widget? uiWidget;

    protected override void OnStart() => CalculateViewport();

    public void CalculateViewport()
    {
        uiWidget ??= Object.Need<Widget>();
        root ??= Object.GetInParent<Canvas>();
        var (design, screen) = (root?.Size ?? new Vector2(View.CanvasWidth, View.CanvasHeight), ScreenShape.Current);
        var (width, height) = screen.Ratio > Tallest ? (design.X, design.X * Tallest)
            : screen.Ratio < design.Y / design.X ? (design.Y * screen.Size.X / screen.Size.Y, design.Y)
            : (design.X, design.X * screen.Size.Y / screen.Size.X);
        uiWidget.Size = new Vector2((int)width, (int)height - (int)screen.TopInset);
        Object.LocalPosition = new Vector2(0, -screen.TopInset / 2);
    }
}

/// <summary>Tells in the log how the canvas is scaled.</summary>
public sealed class UIRootCheck : Behaviour
{
    public Canvas? _uiRoot;

    public void Root()
    {
        if ((_uiRoot ?? Object.GetInParent<Canvas>()) is { } canvas)
            Log.Info($"Constrained to {canvas.Size.X} by {canvas.Size.Y}, {ScreenShape.Current.CanvasPerPixel:0.###} of it a pixel");
    }
}

/// <summary>Makes an effect smaller on screens that are not 9:16.</summary>
public sealed class ParticleScale : Behaviour
{
    protected override void OnWake()
    {
        if (ScreenShape.Current.Size.X / ScreenShape.Current.Size.Y != ScreenUtils.r_9_16) Object.LocalScale *= 0.8f;
    }
}

/// <summary>Scales a picture of one pixel to a square as high as the screen.</summary>
public sealed class ScrollBackground : Behaviour
{
    protected override void OnWake() => Object.LocalScale = new Vector2(ScreenShape.Current.Size.Y * View.CanvasWidth / ScreenShape.Current.Size.X);
}
