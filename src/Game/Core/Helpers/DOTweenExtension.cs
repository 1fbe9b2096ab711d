namespace Quorvel.Game.Core;

/// <summary>Numbers that count up or down on a label.</summary>
public static class DOTweenExtension
{
    public static Tween DOUILabelInt(this Label text, int initialValue, int finalValue, float duration, Action? onStepComplete = null) =>
        text.DOUILabelInt(initialValue, finalValue, duration, value => GameContext.FormatNumber(value), onStepComplete);

    public static Tween DOUILabelInt(this Label text, int initialValue, int finalValue, float duration, Func<int, string> convertor, Action? onStepComplete = null) =>
        Count(text, initialValue, finalValue, duration, value => convertor((int)Math.Round(value)), onStepComplete);

    public static Tween DOUILabelLong(this Label text, long initialValue, long finalValue, float duration, Action? onStepComplete = null) =>
        text.DOUILabelLong(initialValue, finalValue, duration, value => GameContext.FormatNumber(value), onStepComplete);

    public static Tween DOUILabelLong(this Label text, long initialValue, long finalValue, float duration, Func<long, string> convertor, Action? onStepComplete = null) =>
        Count(text, initialValue, finalValue, duration, value => convertor((long)Math.Round(value)), onStepComplete);

    /// <summary>Texts of the battle are labels too.</summary>
    public static Tween DOtk2dTextMeshInt(this Label text, int initialValue, int finalValue, float duration, Func<int, string>? convertor = null) =>
        text.DOUILabelInt(initialValue, finalValue, duration, convertor ?? (value => GameContext.FormatNumber(value)));

    /// <summary>Without group separators.</summary>
    public static Tween DOTextInt(this Label text, int initialValue, int finalValue, float duration, Func<int, string>? convertor = null) =>
        text.DOUILabelInt(initialValue, finalValue, duration, convertor ?? (value => value.ToString()));

    public static Tween DOTextLong(this Label text, long initialValue, long finalValue, float duration, Func<long, string>? convertor = null) =>
        text.DOUILabelLong(initialValue, finalValue, duration, convertor ?? (value => value.ToString()));

    public static Tween DOTextFloat(this Label text, float initialValue, float finalValue, float duration, Func<float, string>? convertor = null) =>
        Count(text, initialValue, finalValue, duration, value => (convertor ?? (number => number.ToString()))((float)value), null);

    public static Tween DOTextDouble(this Label text, double initialValue, double finalValue, float duration, Func<double, string>? convertor = null) =>
        Count(text, initialValue, finalValue, duration, convertor ?? (number => number.ToString()), null);

    /// <summary>Counts over the share of the way, in double: large amounts of gold don't fit a float.</summary>
    private static Tween Count(Label text, double from, double to, float duration, Func<double, string> convertor, Action? completed)
    {
        var tween = Tweens.To(() => 0f, share => text.Text = convertor(share >= 1 ? to : from + (to - from) * share), 1f, duration).For(text);
        return completed == null ? tween : tween.WhenDone(completed);
    }
}
