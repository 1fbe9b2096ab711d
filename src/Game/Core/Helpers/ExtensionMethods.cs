namespace Quorvel.Game.Core;

/// <summary>Setters that chain, a pulse for labels, and small picks.</summary>
public static partial class ExtensionMethods
{
    private const float WayThereShare = 0.71f;

    /// <summary>Swells in another colour and comes back. A pulse under way jumps to its end first.</summary>
    public static Label DoColorEffect(this Label label, Colour color, float scale, float duration)
    {
        Tweens.CompleteAll(label);
        var (tint, size) = (label.Tint, label.Object.LocalScale);
        var there = duration * WayThereShare;
        Tweens.Sequence()
            .Append(label.TintTo(color, there)).Join(label.Object.ScaleTo(size * scale, there))
            .Append(label.TintTo(tint, duration - there)).Join(label.Object.ScaleTo(size, duration - there))
            .For(label);
        return label;
    }

    public static T Random<T>(this IEnumerable<T> items) => items.GetRandom()!;

    public static DateTime Next(this DateTime from, DayOfWeek dayOfWeek) => Dates.Next(from, dayOfWeek);
}
