namespace Quorvel.Game.Ui;

/// <summary>A way in that an object brings along. When it leaves play half way, it is put where it would have ended.</summary>
public abstract class Entrance : Behaviour
{
    public float actionTime = 0.5f;
    public float delayTime;
    public Curve? curve;

    private (Widget Widget, float? Left, float? Right, float? Top, float? Bottom)? _anchors;

    /// <summary>Far enough to be off the screen.</summary>
    protected static Vector2 Far => ScreenShape.Current.Size;

    protected override void OnDisable() => Finish();

    /// <summary>Back to how the object rests.</summary>
    protected abstract void Rest();

    /// <summary>Puts the thing, and all that it stands in, where they will rest: for whoever takes its place as it is now.</summary>
    public static void FinishAround(SceneObject thing)
    {
        for (var around = thing; around != null; around = around.Parent) FinishAll(around);
    }

    protected static void FinishAll(SceneObject thing)
    {
        foreach (var entrance in thing.Behaviours.OfType<Entrance>()) entrance.Finish();
    }

    protected void Finish()
    {
        StopAll();
        Tweens.KillAll(this);
        Rest();
        if (_anchors is var (widget, left, right, top, bottom))
        {
            widget.Left = left;
            widget.Right = right;
            widget.Top = top;
            widget.Bottom = bottom;
        }
        _anchors = null;
    }

    /// <summary>Anchors would pull it home at every change of the layout.</summary>
    /// <returns>Where they had put it.</returns>
    protected Vector2 LetAnchorsGo(bool forGood = false)
    {
        if (Get<Widget>() is { } widget && (widget.Left ?? widget.Right ?? widget.Top ?? widget.Bottom) != null)
        {
            Object.GetInParent<Canvas>()?.SettleNow();
            if (!forGood) _anchors = (widget, widget.Left, widget.Right, widget.Top, widget.Bottom);
            widget.Left = widget.Right = widget.Top = widget.Bottom = null;
        }
        return Object.LocalPosition;
    }

    protected Tween Move(SceneObject thing, Vector2 end) => thing.MoveSnapped(end, actionTime).Paced(curve).For(this);

    protected Tween Grow(Vector2 end) => Object.ScaleTo(end, actionTime).Paced(curve).For(this);
}
