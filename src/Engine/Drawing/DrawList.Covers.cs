using System.Numerics;

namespace Quorvel.Engine;

// A page that fills the screen hides home with its sky and lights: the card need not paint them.
public sealed partial class DrawList
{
    /// <summary>Of a world's unit, and less than a pixel.</summary>
    private const float Seam = 0.002f;

    private Drawable? _thing, _cover, _coverBefore;

    /// <summary>The picture's corners, from the bottom left around, lie on those of the view or beyond.</summary>
    private bool Covers(Vector2 a, Vector2 b, Vector2 c, Vector2 d) =>
        _bounds == Everything && a.X == d.X && b.X == c.X && a.Y == b.Y && c.Y == d.Y
        && a.X <= Everything.Min.X + Seam && a.Y <= Everything.Min.Y + Seam && c.X >= Everything.Max.X - Seam && c.Y >= Everything.Max.Y - Seam;

    private void HideAllBelow()
    {
        // Between two steps it may still be on its way into place.
        var rests = !KnowsWays || _thing == _coverBefore;
        _cover = _thing;
        if (!rests) return;
        var kept = 0;
        foreach (var batch in Batches)
            if (batch.FillsWindow) _batches[kept++] = batch with { IsHidden = true };
        _batchCount = kept;
    }
}
