namespace Quorvel.Desktop;

/// <summary>What a picture costs the card: how often it paints the whole view for it.</summary>
internal static class Overpaint
{
    public static float Of(DrawList list)
    {
        var (view, painted) = (Area.Around(default, new Vector2(View.Width, View.Height)), 0f);
        foreach (var batch in list.Batches)
        {
            if (batch.IsHidden) continue;
            var seen = batch.Clip is { } clip ? clip.And(view) : view;
            for (var quad = batch.FirstQuad; quad < batch.FirstQuad + batch.QuadCount; quad++)
                painted += SizeWithin(seen, list.Vertices.Slice(quad * 4, 4));
        }
        return painted / (View.Width * View.Height);
    }

    /// <summary>Of one that is turned, and only partly seen, the share of its frame that is.</summary>
    private static float SizeWithin(Area seen, ReadOnlySpan<DrawVertex> quad)
    {
        var (a, b, c, d) = (quad[0].Place, quad[1].Place, quad[2].Place, quad[3].Place);
        var frame = new Area(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
        var part = frame.And(seen);
        if (part.IsEmpty) return 0;
        var (across, along) = (c - a, d - b);
        var whole = MathF.Abs(across.X * along.Y - across.Y * along.X) / 2;
        return whole * (part.Size.X * part.Size.Y) / (frame.Size.X * frame.Size.Y);
    }
}
