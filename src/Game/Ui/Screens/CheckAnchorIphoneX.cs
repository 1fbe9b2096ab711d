namespace Quorvel.Game.Ui;

/// <summary>Moves an anchored widget out from under the screen's notch.</summary>
public sealed class CheckAnchorIphoneX : Behaviour
{
    /// <summary>With both edges it moves down; with the top one alone it gets shorter.</summary>
    public bool anchorTop = true, anchorBottom = true;

    public ExecuteMode executeOn = ExecuteMode.OnFirstUpdate;
    public bool needUpdate = true;

    public enum ExecuteMode { OnStart, OnFirstUpdate }

    /// <summary>The notch in pixels of the canvas; 0 until one was measured.</summary>
    public static float deltaY { get; set; }

    protected override void OnStart()
    {
        if (executeOn == ExecuteMode.OnStart) DoAnchor();
    }

    protected override void OnUpdate()
    {
        if (executeOn != ExecuteMode.OnFirstUpdate || !needUpdate) return;
        needUpdate = false;
        DoAnchor();
    }

    public void DoAnchor()
    {
        if (deltaY == 0) deltaY = ScreenShape.Current.TopInset;
        if (Get<Widget>() is not { } widget) return;
        if (anchorTop) widget.Top += (int)deltaY;
        if (anchorBottom) widget.Bottom -= (int)deltaY;
        widget.SettleNow();
    }
}
