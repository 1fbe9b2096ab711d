using System.Numerics;

namespace Quorvel.Engine;

/// <summary>The picture of one step as plain data: quads from the back to the front, in as few batches as their sheets allow.</summary>
public sealed partial class DrawList
{
    private static readonly Area Everything = Area.Around(default, new Vector2(View.Width, View.Height));

    private DrawVertex[] _vertices = new DrawVertex[4096];
    private DrawBatch[] _batches = new DrawBatch[64];
    private int _vertexCount;
    private int _batchCount;
    private Area? _clip;
    private Area _bounds;
    private float _alpha = 1;
    private bool _fillsWindow;

    /// <summary>How many things are in play that draw.</summary>
    public static int ThingCount => Drawables.Count;

    public ReadOnlySpan<DrawVertex> Vertices => (_isBetween ? _between : _vertices).AsSpan(0, _vertexCount);

    public ReadOnlySpan<DrawBatch> Batches => _batches.AsSpan(0, _batchCount);

    public int QuadCount => _vertexCount / 4;

    /// <summary>Draws everything in play anew.</summary>
    public void Build()
    {
        BeginPicture();
        Clear();
        Drawables.Sort();
        foreach (var thing in Drawables.Sorted) Draw(thing!, 1, null);
    }

    /// <summary>Draws one thing, faded and cut; for whoever draws others.</summary>
    internal void Draw(Drawable thing, float alpha, Area? clip)
    {
        if (alpha <= 0) return;
        var (outerAlpha, outerClip, outerThing) = (_alpha, _clip, _thing);
        (_alpha, _thing) = (alpha, thing);
        SetClip(clip);
        var first = _vertexCount;
        try
        {
            if (!_bounds.IsEmpty) thing.Draw(this);
        }
        catch (Exception e) { World.Report(thing, e); }
        // What a canvas draws is remembered one by one.
        if (KnowsWays && thing is not Canvas) Remember(thing, first);
        (_alpha, _thing) = (outerAlpha, outerThing);
        SetClip(outerClip);
    }

    public void Clear()
    {
        (_vertexCount, _batchCount) = (0, 0);
        (_coverBefore, _cover) = (_cover, null);
        _alpha = 1;
        SetClip(null);
    }

    /// <summary>For a sky: whether what follows goes on beside the view, where a window has room there.</summary>
    internal void FillWindow(bool fills) => _fillsWindow = fills;

    private void SetClip(Area? clip)
    {
        _clip = clip;
        _bounds = clip is { } area ? area.And(Everything) : Everything;
    }

    private void Join(TexturePage? page, bool isGlyph)
    {
        if (_batchCount > 0)
        {
            ref var last = ref _batches[_batchCount - 1];
            ref var used = ref isGlyph ? ref last.Glyphs : ref last.Picture;
            if ((page == null || used == null || used == page) && last.Clip == _clip && last.FillsWindow == _fillsWindow && !last.IsHidden)
            {
                used ??= page;
                last.QuadCount++;
                return;
            }
        }
        if (_batchCount == _batches.Length) Array.Resize(ref _batches, _batchCount * 2);
        _batches[_batchCount++] = new DrawBatch
        {
            Picture = isGlyph ? null : page, Glyphs = isGlyph ? page : null, Clip = _clip, FillsWindow = _fillsWindow,
            FirstQuad = _vertexCount / 4, QuadCount = 1,
        };
    }

    private void Add(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Vector2 uvA, Vector2 uvB, Vector2 uvC, Vector2 uvD, uint colour, uint effect)
    {
        if (_vertexCount + 4 > _vertices.Length) Array.Resize(ref _vertices, _vertices.Length * 2);
        _vertices[_vertexCount++] = new DrawVertex(a, uvA, colour, effect);
        _vertices[_vertexCount++] = new DrawVertex(b, uvB, colour, effect);
        _vertices[_vertexCount++] = new DrawVertex(c, uvC, colour, effect);
        _vertices[_vertexCount++] = new DrawVertex(d, uvD, colour, effect);
    }

    private bool IsOutside(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return max.X < _bounds.Min.X || min.X > _bounds.Max.X || max.Y < _bounds.Min.Y || min.Y > _bounds.Max.Y;
    }
}
