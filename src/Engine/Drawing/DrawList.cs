namespace Quorvel.Engine;

/// <summary>The picture of one step: what is in play, in drawing order.</summary>
public sealed class DrawList
{
    private static readonly List<Drawable> Drawn = [];

    public static IReadOnlyList<Drawable> All => Drawn;

    internal static void Add(Drawable drawable) => Drawn.Add(drawable);

    internal static void Remove(Drawable drawable) => Drawn.Remove(drawable);
}
