/*
 * Draws a labelled overview of built pictures into one PNG. Save picks rows from the sprites.csv
 * that the build wrote, so the content must have been built before, and lays them out in a grid;
 * DrawCell places each picture and DrawName writes its name beneath it.
 */
using SkiaSharp;

namespace Quorvel.Content.Pictures;

/// <summary>Shows all pictures of an atlas side by side with their names, to look at what was drawn.</summary>
public static class ContactSheet
{
    private const int Cell = 132;
    private const int Columns = 12;

    /// <summary>Takes "atlas" or "atlas/start of the names".</summary>
    public static void Save(ContentBuild build, string atlas, string file)
    {
        var art = Path.Combine(build.Output, "art");
        var wanted = atlas.Split('/', 2);
        // The slash is part of the comparison, so "ui" does not also match pages of an atlas
        // called "ui2".
        var rows = File.ReadLines(Path.Combine(art, "sprites.csv")).Skip(1).Select(line => line.Split(','))
            .Where(row => row[0].StartsWith(wanted[0] + '/', StringComparison.Ordinal)
                && (wanted.Length == 1 || row[1].StartsWith(wanted[1], StringComparison.Ordinal)))
            .OrderBy(row => row[1], StringComparer.Ordinal).ToArray();
        if (rows.Length == 0) throw new ContentException($"No picture is called \"{atlas}\".");

        var columns = Math.Min(Columns, rows.Length);
        // The row count is rounded up: 25 pictures in 12 columns give (25 + 11) / 12 = 3 rows. The
        // 14 extra pixels of each row hold the name.
        using var surface = SKSurface.Create(new SKImageInfo(columns * Cell, (rows.Length + columns - 1) / columns * (Cell + 14)));
        surface.Canvas.Clear(new SKColor(0x1a, 0x23, 0x48));
        var letters = new SharedPieces(Path.Combine(build.Source, "art"), new ArtSources(Path.Combine(build.Source, "art")));
        for (var i = 0; i < rows.Length; i++)
        {
            using var picture = SKImage.FromEncodedData(Path.Combine(art, rows[i][0] + ".png"));
            DrawCell(surface.Canvas, rows[i], picture, letters, i % columns * Cell, i / columns * (Cell + 14));
        }
        using var stream = File.Create(file);
        surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90).SaveTo(stream);
    }

    private static void DrawCell(SKCanvas canvas, string[] row, SKImage picture, SharedPieces letters, int x, int y)
    {
        var n = row.Skip(2).Select(int.Parse).ToArray();
        // Shrinks a large picture to fit but never enlarges a small one: a longest side of 256
        // gives 128 / 256 = 0.5.
        var scale = Math.Min(1, (Cell - 4f) / Math.Max(n[5], n[6]));
        var target = SKRect.Create(x + 2 + n[3] * scale, y + 2 + n[4] * scale, n[1] * scale, n[2] * scale);
        // Pixels of the file for each unit in the table, margins included. With a margin of 4, a
        // width of 56 and a file 128 wide it is 128 / 64 = 2, so the source starts at pixel 8.
        var detail = picture.Width / (n[1] + 2 * n[0]);
        canvas.DrawImage(picture, SKRect.Create(n[0] * detail, n[0] * detail, n[1] * detail, n[2] * detail), target,
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        DrawName(canvas, row[1].ToUpperInvariant(), letters, x + 3, y + Cell);
    }

    /// <summary>Written with the drawings' own letters: a build machine may have no font.</summary>
    private static void DrawName(SKCanvas canvas, string name, SharedPieces letters, float x, float y)
    {
        // Each letter takes 70 units. Up to 17 letters keep the scale 0.1; 20 letters shrink to
        // 124 / 1400, about 0.089. The height stops shrinking at 0.08, so long names become narrow
        // but not flat.
        var scale = Math.Min(0.1f, (Cell - 8f) / (name.Length * 70));
        using var paint = new SKPaint { Color = SKColors.White, IsStroke = true, StrokeWidth = 13, IsAntialias = true };
        for (var i = 0; i < name.Length; i++)
        {
            // A character without an outline is drawn as a low dash, so it still takes its place
            // in the name.
            using var path = SKPath.ParseSvgPathData(letters.Outline("L" + name[i]) ?? "M10 95H50");
            path.Transform(SKMatrix.CreateScaleTranslation(1, 1, i * 70, 0));
            canvas.Save();
            canvas.Translate(x, y);
            canvas.Scale(scale, Math.Max(scale, 0.08f));
            canvas.DrawPath(path, paint);
            canvas.Restore();
        }
    }
}
