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

    private const int LettersOfPage = 256;

    // Bold sans faces look like the shipped one; others are a last resort.
    private static readonly string[] Liked = ["NotoSansCJK-Bold", "NotoSansCJK", "Loma-Bold", "Garuda-Bold", "Waree-Bold", "msyhbd", "malgunbd", "LeelUIsb",
        "segoeuib", "NirmalaB", "PingFang", "Thonburi", "GeezaPro", "Noto", "DejaVuSans-Bold"];

    // One has a box for every letter there is, the others have pictures without an outline: their letters would be blank.
    private static readonly string[] Useless = ["LastResort", "NotoColorEmoji", "Apple Color Emoji"];

    // A chat in a script that no font has would else open hundreds of files for each of its letters.
    private readonly HashSet<(string File, int Page)> _lacking = [];

    private List<string>? _files;

    public SKTypeface? Find(Rune rune)
    {
        foreach (var file in _files ??= List())
            if (!_lacking.Contains((file, rune.Value / LettersOfPage)) && FindIn(file, rune.Value) is { } face) return face;
        return null;
    }

    private SKTypeface? FindIn(string file, int letter)
    {
        var page = letter / LettersOfPage;
        int[] neighbours = [.. Enumerable.Range(page * LettersOfPage, LettersOfPage)];
        var hasAny = false;
        for (var index = 0; SKTypeface.FromFile(file, index) is { } face; index++)
        {
            using var font = new SKFont(face);
            if (font.ContainsGlyph(letter)) return face;
            hasAny |= font.GetGlyphs(neighbours).Any(glyph => glyph != 0);
            face.Dispose();
            if (!file.EndsWith(".ttc", StringComparison.OrdinalIgnoreCase)) break;
        }
        if (!hasAny) _ = _lacking.Add((file, page));
        return null;
    }

    private static List<string> List() =>
    [
        .. Folders.Where(folder => folder.Length > 0 && Directory.Exists(folder))
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*.*", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true }))
            .Where(file => Path.GetExtension(file).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc")
            .Where(file => !Array.Exists(Useless, name => Path.GetFileName(file).StartsWith(name, StringComparison.OrdinalIgnoreCase)))
            .OrderBy(Rank).ThenBy(file => file, StringComparer.Ordinal),
    ];

    private static int Rank(string file)
    {
        var rank = Array.FindIndex(Liked, name => Path.GetFileName(file).StartsWith(name, StringComparison.OrdinalIgnoreCase));
        return rank < 0 ? Liked.Length : rank;
    }
}
