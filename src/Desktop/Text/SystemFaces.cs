using System.Text;
using SkiaSharp;

namespace Quorvel.Desktop;

/// <summary>The machine's own fonts, for scripts that the shipped face lacks.</summary>
internal sealed class SystemFaces
{
    private static readonly string[] Folders =
    [
        "/usr/share/fonts", "/usr/local/share/fonts", "/System/Library/Fonts", "/Library/Fonts",
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
    ];

    // Bold sans faces look like the shipped one; others are a last resort.
    private static readonly string[] Liked = ["NotoSansCJK-Bold", "NotoSansCJK", "Loma-Bold", "Garuda-Bold", "Waree-Bold", "msyhbd", "malgunbd", "LeelUIsb",
        "PingFang", "Thonburi", "Noto", "DejaVuSans-Bold"];

    private List<string>? _files;

    public SKTypeface? Find(Rune rune)
    {
        foreach (var file in _files ??= List())
            for (var index = 0; SKTypeface.FromFile(file, index) is { } face; index++)
            {
                using var font = new SKFont(face);
                if (font.ContainsGlyph(rune.Value)) return face;
                face.Dispose();
                if (!file.EndsWith(".ttc", StringComparison.OrdinalIgnoreCase)) break;
            }
        return null;
    }

    private static List<string> List() =>
    [
        .. Folders.Where(folder => folder.Length > 0 && Directory.Exists(folder))
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*.*", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true }))
            .Where(file => Path.GetExtension(file).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc")
            .Where(file => Rank(file) < Liked.Length)
            .OrderBy(Rank).ThenBy(file => file, StringComparer.Ordinal),
    ];

    private static int Rank(string file)
    {
        var rank = Array.FindIndex(Liked, name => Path.GetFileName(file).StartsWith(name, StringComparison.OrdinalIgnoreCase));
        return rank < 0 ? Liked.Length : rank;
    }
}
