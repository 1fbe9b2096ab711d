namespace Quorvel.Game.Ui;

public static class EffectExtensions
{
    /// <summary>Fades between two opacities; ends with the tweens of the widget.</summary>
    public static Tween DOAlpha(this Widget widget, float start, float end, float duration) =>
        Tweens.To(() => widget.Alpha, alpha => widget.Alpha = alpha, end, duration).From(start).For(widget);

    /// <summary>Takes its pace from a curve, where the template gives one.</summary>
    public static Tween Paced(this Tween tween, Curve? curve) => curve == null ? tween : tween.Ease(curve);

    /// <summary>Moves within what it hangs under, in whole pixels, so that texts do not shimmer.</summary>
    public static Tween MoveSnapped(this SceneObject thing, Vector2 end, float seconds) =>
        Tweens.To(() => thing.LocalPosition, place => thing.LocalPosition = place == end ? end : Vector2.Round(place), end, seconds).For(thing);
}
