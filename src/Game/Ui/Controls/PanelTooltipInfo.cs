namespace Quorvel.Game.Ui;

/// <summary>A few words beside what was tapped, turned towards the middle of the screen.</summary>
public sealed partial class PanelTooltipInfo : Behaviour
{
    private const int Margin = 50;
    private const float Aside = 35, Apart = 50;

    /// <summary>Further down than this the words stand above their target.</summary>
    private const float LowLine = -400;

    private static PanelTooltipInfo? _instance;

    public Label lDesInfo = null!;

    /// <summary>The tail of the bubble, drawn for words at its upper left.</summary>
    public SceneObject sBG = null!;

    public SceneObject target = null!;

    /// <summary>Covers the screen; a tap on it closes the tip.</summary>
    public Widget bFade = null!;

    public SceneObject main = null!;

    /// <summary>Every scene with popups has one, made when it is first asked for.</summary>
    public static PanelTooltipInfo? Instance =>
        _instance.OrNull() ?? (PopupRegistry.Current is { } popups ? Templates.Spawn("Tooltip", popups.Object).Get<PanelTooltipInfo>() : null);

    public int limitWidth => (int)bFade.Size.X / 2 - Margin;

    public int limitHeight => (int)bFade.Size.Y / 2 - Margin;

    protected override void OnWake() => _instance = this;

    /// <param name="text">With markup.</param>
    /// <param name="width">Of the text.</param>
    /// <param name="isAuto">Goes to what the finger is on; else it stays where it was put.</param>
    public void ShowInfo(string text, int width = 360, bool isAuto = true)
    {
        if (isAuto && Touched() is { } touched) target.Position = touched.Object.Position;
        Arrange();
        main.Active = true;
        lDesInfo.Size = lDesInfo.Size with { X = width };
        lDesInfo.Text = text;
        lDesInfo.Object.MoveLocalTo(lDesInfo.Object.LocalPosition - new Vector2(0, 15), 0.2f).Real();
    }

    /// <summary>In the world.</summary>
    public PanelTooltipInfo SetPosition(float x, float y, float z = 0)
    {
        (target.Position, target.Z) = (new Vector2(x, y), z);
        return Arrange();
    }

    public void ClosePanel() => main.Active = false;

    /// <summary>For keys: the tip closes before they reach the screen under it. False when none is open.</summary>
    public static bool CloseOpen()
    {
        if (_instance.OrNull() is not { main.Active: true } tip) return false;
        tip.ClosePanel();
        return true;
    }

    // At a tap's end nobody holds the finger any more.
    private static Widget? Touched() => Fingers.Held ?? (Input.Touches.Count > 0 ? Canvas.Hit(Input.Touches[0].World) : null);

    private PanelTooltipInfo Arrange()
    {
        Tweens.KillAll(lDesInfo.Object);
        var at = target.LocalPosition;
        var (isRight, isHigh) = (at.X >= 0, at.Y >= LowLine);
        sBG.LocalScale = new Vector2(isRight ? 1 : -1, isHigh ? -1 : 1);
        lDesInfo.Pivot = new Vector2(isRight ? 1 : 0, isHigh ? 1 : 0);
        lDesInfo.Object.LocalPosition = new Vector2(
            isRight ? MathF.Min(at.X + Aside, limitWidth) : MathF.Max(at.X - Aside, -limitWidth),
            isHigh ? MathF.Min(at.Y - Apart, limitHeight) : MathF.Max(at.Y + Apart, -limitHeight));
        lDesInfo.SettleNow();
        return this;
    }
}
