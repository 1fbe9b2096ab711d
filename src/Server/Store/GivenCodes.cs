using System.Globalization;

namespace Quorvel.Server;

/// <summary>How far players' codes may have been given, noted beside the store: even one that is gone for good gives none of them again.</summary>
internal sealed class GivenCodes(string? store)
{
    // One write for so many new players.
    private const int Ahead = 1000;

    private long? _noted;

    public static string FileOf(string store) => store + ".codes";

    /// <summary>0 when nothing is noted, or nothing that can be read.</summary>
    public static long Read(string store) =>
        File.Exists(FileOf(store)) && long.TryParse(File.ReadAllText(FileOf(store)), NumberStyles.None, CultureInfo.InvariantCulture, out var code) ? code : 0;

    /// <summary>To be called before anybody hears of the code.</summary>
    public void Note(long code)
    {
        if (store == null || code <= (_noted ??= Read(store))) return;
        _noted = code + Ahead;
        File.WriteAllText(FileOf(store) + ".new", _noted.Value.ToString(CultureInfo.InvariantCulture));
        File.Move(FileOf(store) + ".new", FileOf(store), overwrite: true);
    }
}
