using System.Collections;

namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public static partial class EffectExtensions
{
    /// <summary>Fades between two opacities; ends with the tweens of the widget.</summary>
    public static Tween DOAlpha(this Widget widget, float start, float end, float duration) =>
        Tweens.To(() => widget.Alpha, alpha => widget.Alpha = alpha, end, duration).From(start).For(widget);
}

public abstract partial class BaseEffect
{
    /// <summary>The whole way in, wherever it stands.</summary>
    public virtual IEnumerator FadeInImmediate => GoWhole(true);

    public virtual IEnumerator FadeOutImmediate => GoWhole(false);

    /// <summary>Whether a way that was forced counts as having come in or gone out.</summary>
    protected virtual bool ImmediateSetsStage => false;

    private IEnumerator GoWhole(bool isIn)
    {
        Share = isIn ? 0 : 1;
        yield return Travel(isIn, ImmediateSetsStage);
    }
}

public sealed partial class SlideEffect
{
    /// <summary>A slide cannot be forced.</summary>
    public override IEnumerator FadeInImmediate => Array.Empty<object>().GetEnumerator();

    public override IEnumerator FadeOutImmediate => FadeInImmediate;
}
