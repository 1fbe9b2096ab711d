namespace Quorvel.Game.Ui;

public static class EffectExtensions
{
    /// <summary>Fades between two opacities; ends with the tweens of the widget.</summary>
    public static Tween DOAlpha(this Widget widget, float start, float end, float duration) =>
        Tweens.To(() => widget.Alpha, alpha => widget.Alpha = alpha, end, duration).From(start).For(widget);
}
