using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Tells objects when they come into view and when they leave, with or without a window.</summary>
internal static class Visibility
{
    private static readonly List<Drawable> Watched = new(2048);

    public static void Add(Drawable drawable)
    {
        if (drawable.WatchIndex >= 0) return;
        drawable.WatchIndex = Watched.Count;
        Watched.Add(drawable);
    }

    public static void Remove(Drawable drawable)
    {
        var index = drawable.WatchIndex;
        if (index < 0) return;
        var last = Watched[^1];
        Watched[index] = last;
        last.WatchIndex = index;
        Watched.RemoveAt(Watched.Count - 1);
        drawable.WatchIndex = -1;
    }

    public static void Step()
    {
        for (var i = 0; i < Watched.Count; i++)
        {
            var drawable = Watched[i];
            var half = drawable.Reach;
            var place = drawable.Object.Position;
            var visible = MathF.Abs(place.X) - half < View.Width / 2 && MathF.Abs(place.Y) - half < View.Height / 2;
            if (visible != drawable.IsVisible) drawable.SetVisible(visible);
        }
    }

    public static void Reset() => Watched.Clear();
}
