using System.Globalization;
using SkiaSharp;

namespace Quorvel.Desktop;

/// <summary>Signs that no face has, from content/fonts/signs.csv: each takes the place of a character that the game writes for it.</summary>
internal static class OwnSigns
{
    /// <summary>The file counts in hundredths of a letter's size.</summary>
    private const float Scale = GlyphPages.Em / 100f;

    public static IEnumerable<(char Character, float Width, SKPath Outline)> Read()
    {
        foreach (var line in File.ReadLines(Path.Combine(ContentFolder.Source, "fonts", "signs.csv")).Skip(1))
        {
            var cells = line.Split(',', 3);
            var outline = SKPath.ParseSvgPathData(cells[2]) ?? throw new FormatException($"signs.csv: no outline in {line}");
            outline.Transform(SKMatrix.CreateScale(Scale, Scale));
            yield return (cells[0][0], float.Parse(cells[1], CultureInfo.InvariantCulture) / 100, outline);
        }
    }
}
