namespace Quorvel.Engine;

/// <summary>
/// Words are lighter than the night blue that they stand on: by 4.5 to 1, large ones by 3 to 1. What is too dark gets as much white as it needs, so its hue
/// stays.
/// </summary>
internal static class Legibility
{
    private const float LeastLight = 0.48f, LeastLightOfLarge = 0.3f;

    /// <summary>Of letters in pixels of the canvas; between the two it changes little by little, as words grow in play.</summary>
    private const float Small = 32, Large = 48;

    /// <summary>The eye's share of each colour.</summary>
    private const float Red = 0.2126f, Green = 0.7152f, Blue = 0.0722f;

    /// <summary>As dark as its outline is only what is meant so: a shadow, or a dark word with a light rim.</summary>
    private const float LeastFromOutline = 0.02f;

    public static Colour Of(Colour face, Colour outline, float size)
    {
        var light = LightOf(face);
        var least = Maths.Lerp(LeastLight, LeastLightOfLarge, Math.Clamp((size - Small) / (Large - Small), 0, 1));
        if (light >= least || light < LightOf(outline) + LeastFromOutline) return face;

        // The share of white with which the light comes to the least: light grows with the square of a colour's value.
        var (r, g, b) = (1 - face.R, 1 - face.G, 1 - face.B);
        var square = Red * r * r + Green * g * g + Blue * b * b;
        var half = Red * r * face.R + Green * g * face.G + Blue * b * face.B;
        var white = (MathF.Sqrt(half * half + square * (least - light)) - half) / square;
        return new Colour(face.R + r * white, face.G + g * white, face.B + b * white, face.A);
    }

    private static float LightOf(Colour colour) => Red * colour.R * colour.R + Green * colour.G * colour.G + Blue * colour.B * colour.B;
}
