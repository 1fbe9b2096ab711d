using System.Numerics;

namespace Quorvel.Engine;

public enum TextAlign { Left, Centre, Right }

/// <summary>What a text does when its box is too small.</summary>
public enum TextFit
{
    /// <summary>Takes the place it needs, in as many lines as it has breaks.</summary>
    Grow,

    /// <summary>Wraps at the box's width and grows downwards.</summary>
    Wrap,

    /// <summary>Wraps, then gets smaller until it fits.</summary>
    Shrink,

    /// <summary>Wraps, then ends in "...".</summary>
    Cut,
}

/// <summary>How a text is written. Lengths are in the object's own space: canvas units in the interface.</summary>
public record struct TextStyle()
{
    public float FontSize = 28;

    /// <summary>0 is without an end.</summary>
    public Vector2 Box;
    public TextFit Fit;

    /// <summary>0 is as many as the box holds.</summary>
    public int MostLines;
    public TextAlign Align = TextAlign.Centre;

    /// <summary>Where the lines stand in the box: 0 at its bottom, 1 at its top.</summary>
    public float Height = 0.5f;
    public float LineSpacing = 1;
    public float LetterSpacing;

    /// <summary>Brackets are text, not markup: what players typed.</summary>
    public bool IsPlain;
    public bool Bold;
    public bool Italic;
    public float Outline;
    public Colour OutlineColour = Colour.Black;
    public Vector2 Shadow;
    public Colour ShadowColour = Colour.Black.WithAlpha(0.5f);
}
