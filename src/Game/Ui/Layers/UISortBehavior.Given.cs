namespace Quorvel.Game.Ui;

/// <summary>Keeps its object's sprite, particles or rig just behind a widget of the same panel.</summary>
public sealed class UISortBehavior : Behaviour
{
    public Widget? widgetInFrontOfMe;

    private Drawable _drawn = null!;

    protected override void OnWake() => _drawn = Object.Need<Drawable>();

    protected override void OnLateUpdate()
    {
        if (widgetInFrontOfMe is { InPlay: true } front) _drawn.Order = front.Depth - 1 + _drawn.Lift;
    }
}
