using System.Globalization;

namespace Quorvel.Engine;

/// <summary>Red, green, blue and opacity, 0 to 1.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static Colour White { get; } = new(1, 1, 1);
    public static Colour Black { get; } = new(0, 0, 0);
    public static Colour Clear { get; } = new(1, 1, 1, 0);

    /// <summary>Reads "RRGGBB" or "RRGGBBAA", with or without a leading #.</summary>
    public static Colour Parse(string text)
    {
        var hex = text.TrimStart('#');
        if (hex.Length is not (6 or 8) || !uint.TryParse(hex, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var value))
            throw new FormatException($"\"{text}\" is no colour: write RRGGBB or RRGGBBAA");
        if (hex.Length == 6) value = value << 8 | 0xFF;
        return new Colour((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
    }

    public static Colour Between(Colour a, Colour b, float share) => new(
        Maths.Lerp(a.R, b.R, share), Maths.Lerp(a.G, b.G, share), Maths.Lerp(a.B, b.B, share), Maths.Lerp(a.A, b.A, share));

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Colour WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Four bytes for the graphics card; values outside 0 to 1 are cut.</summary>
    public uint Packed => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    private static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}

/// <summary>Anything that takes a colour: sprites, labels, panels.</summary>
public interface ITinted
{
    Colour Tint { get; set; }
}
