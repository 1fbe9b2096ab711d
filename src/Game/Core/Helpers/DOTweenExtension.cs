namespace Quorvel.Game.Core;

/// <summary>Numbers that count up or down on a label.</summary>
public static partial class DOTweenExtension
{
    /// <summary>Nearly there at once: a page that counts up each time it opens must not look as if something had been lost.</summary>
    public const Ease Counting = Ease.OutExpo;

    public static Tween DOUILabelInt(this Label text, int initialValue, int finalValue, float duration, Action? onStepComplete = null) =>
        text.DOUILabelInt(initialValue, finalValue, duration, value => GameContext.FormatNumber(value), onStepComplete);

    public static Tween DOUILabelInt(this Label text, int initialValue, int finalValue, float duration, Func<int, string> convertor,
        Action? onStepComplete = null) =>
            Count(text, initialValue, finalValue, duration, value => convertor((int)Math.Round(value)), onStepComplete);

    /// <summary>Counts over the share of the way, in double: large amounts of gold don't fit a float.</summary>
    private static Tween Count(Label text, double from, double to, float duration, Func<double, string> convertor, Action? completed)
    {
        var tween = Tweens.To(() => 0f, share => text.Text = convertor(share >= 1 ? to : from + (to - from) * share), 1f, duration).Ease(Counting).For(text);
        return completed == null ? tween : tween.WhenDone(completed);
    }
}
