using System.Numerics;

namespace Quorvel.Engine;

/// <summary>One picture of an atlas. Lengths are in its own pixels, from the top left corner.</summary>
public sealed class SpriteInfo
{
    /// <summary>A sprite in the battle without a size of its own shows so many of its pixels a unit.</summary>
    public const float PixelsPerUnit = 160;

    public required string Name { get; init; }

    /// <summary>None: a plain white rectangle.</summary>
    public TexturePage? Page { get; init; }

    /// <summary>Nobody drew it yet: it shows in a colour that hurts.</summary>
    public bool IsMissing { get; init; }

    /// <summary>As it was drawn, empty border included.</summary>
    public Vector2 Size { get; init; }

    /// <summary>The part that holds a picture.</summary>
    public Vector2 TrimStart { get; init; }
    public Vector2 TrimSize { get; init; }

    /// <summary>Where the trimmed part lies on the page, 0 to 1.</summary>
    public Vector2 UvStart { get; init; }
    public Vector2 UvEnd { get; init; }

    /// <summary>Borders that keep their thickness when the sprite is stretched; all 0 when it has none.</summary>
    public float SliceLeft { get; init; }
    public float SliceTop { get; init; }
    public float SliceRight { get; init; }
    public float SliceBottom { get; init; }

    public bool IsSliced => SliceLeft + SliceTop + SliceRight + SliceBottom > 0;

    /// <summary>Many names stand for one drawing.</summary>
    public bool IsSameDrawing(SpriteInfo other) => Page == other.Page && UvStart == other.UvStart;

    /// <summary>The place on the page of a point of the untrimmed picture.</summary>
    internal Vector2 UvAt(Vector2 pixel) => UvStart + (pixel - TrimStart) / TrimSize * (UvEnd - UvStart);
}
