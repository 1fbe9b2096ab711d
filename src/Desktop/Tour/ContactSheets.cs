using System.CommandLine;
using SkiaSharp;

namespace Quorvel.Desktop;

/// <summary>Sets pictures side by side, each over its name; keeps one picture of each screen that the tour saw.</summary>
internal static class ContactSheets
{
    /// <summary>For a command that makes nothing else.</summary>
    public static readonly Option<string> Folder = CommandLine.Text("--shots", "The folder for the pictures and the sheets", isNeeded: true);

    private const int Columns = 5, Rows = 2;
    private const int Width = 360, Height = 640, Caption = 32, Gap = 8, FontSize = 20;

    /// <summary>Where several folders hold a screen, the first one's picture counts. What a player shared is an empty file.</summary>
    public static void Gather(IEnumerable<string> folders, string into)
    {
        Directory.CreateDirectory(into);
        var pictures = folders.SelectMany(folder => Directory.EnumerateFiles(folder, "*.png")).Where(file => new FileInfo(file).Length > 0)
            .DistinctBy(Path.GetFileName).OrderBy(Path.GetFileName).ToArray();
        foreach (var picture in pictures) File.Copy(picture, Path.Combine(into, Path.GetFileName(picture)), overwrite: true);
        var sheets = pictures.Chunk(Columns * Rows).ToArray();
        for (var i = 0; i < sheets.Length; i++)
            Draw(sheets[i].Select(picture => (Path.GetFileNameWithoutExtension(picture), picture)).ToArray(), Columns,
                Path.Combine(into, $"sheet-{i + 1:00}.png"));
        Console.WriteLine($"{pictures.Length} pictures and {sheets.Length} sheets in {into}");
    }

    public static void Draw(IReadOnlyList<(string Name, string File)> pictures, int columns, string file)
    {
        using var face = SKTypeface.FromFile(SkiaFont.ShippedFile);
        using var font = new SKFont(face, FontSize);
        using var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
        using var sheet = new SKBitmap(columns * (Width + Gap), (pictures.Count + columns - 1) / columns * (Height + Caption));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.Black);
        for (var i = 0; i < pictures.Count; i++)
        {
            var (x, y) = (i % columns * (Width + Gap), i / columns * (Height + Caption));
            using var picture = SKImage.FromEncodedData(pictures[i].File);
            canvas.DrawImage(picture, SKRect.Create(x, y, Width, Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            font.Size = FontSize;
            font.Size *= Math.Min(1, (Width - Gap) / font.MeasureText(pictures[i].Name));
            canvas.DrawText(pictures[i].Name, x + Gap, y + Height + Caption - Gap, SKTextAlign.Left, font, white);
        }
        using var stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
    }
}
