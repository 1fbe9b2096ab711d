namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public static partial class EffectExtensions
{
    /// <summary>Fades between two opacities; ends with the tweens of the widget.</summary>
    public static Tween DOAlpha(this Widget widget, float start, float end, float duration) =>
        Tweens.To(() => widget.Alpha, alpha => widget.Alpha = alpha, end, duration).From(start).For(widget);
}
