using System.Numerics;
using System.Runtime.InteropServices;

namespace Quorvel.Engine;

/// <summary>A corner of a quad, as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly struct DrawVertex(Vector2 place, Vector2 uv, uint colour, uint effect)
{
    public readonly Vector2 Place = place;
    public readonly Vector2 Uv = uv;

    /// <summary>Red, green, blue, opacity.</summary>
    public readonly uint Colour = colour;

    /// <summary>
    /// Light added (below 255: how far round the colours are turned), flash, greyness, kind (0 picture, 255 plain, between: a glyph's edge).
    /// </summary>
    public readonly uint Effect = effect;
}

/// <summary>Quads that the card draws in one call: they share a sheet of pictures, a page of glyphs and a clip.</summary>
public struct DrawBatch
{
    public TexturePage? Picture;
    public TexturePage? Glyphs;
    public Area? Clip;

    /// <summary>A wide window shows it beside the view too.</summary>
    public bool FillsWindow;

    /// <summary>Something drawn later covers the view: only what lies beside it is still seen.</summary>
    public bool IsHidden;
    public int FirstQuad;
    public int QuadCount;
}
