using System.Globalization;

namespace Quorvel.Desktop;

/// <summary>The talks of players with a server, a file each, all in one folder.</summary>
/// <param name="folder">Beside them lies "host", a folder with the rules of a server.</param>
internal sealed class Talks(string folder)
{
    /// <summary>Nobody talks in it: it holds what a game does with all that was told.</summary>
    public const string Taken = "game.txt";

    /// <summary>What is said there comes before all others.</summary>
    private const string First = "begin.txt";

    /// <summary>The first line of a talk on another day.</summary>
    private const string Date = "# On ";

    private static readonly DateTime UsualDate = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);

    private readonly string[] _begin = File.ReadAllLines(Path.Combine(folder, First));
    private readonly HashSet<string> _said = [], _known = [];
    private readonly Dictionary<(string Event, string Status), byte[]> _told = [];

    public IEnumerable<string> Files =>
        Directory.EnumerateFiles(folder, "*.txt").Where(file => Path.GetFileName(file) != Taken).Order(StringComparer.Ordinal);

    /// <summary>Of each message the first of each outcome that a player was told, in the order in which they came.</summary>
    public IEnumerable<(string Event, string Status, byte[] Body)> Told => _told.Select(one => (one.Key.Event, one.Key.Status, one.Value));

    public IEnumerable<string> Said => _said.Intersect(_known);

    /// <summary>To what the server listens, and nobody says it.</summary>
    public IEnumerable<string> Unsaid => _known.Except(_said).Order(StringComparer.Ordinal);

    /// <summary>All that players are told, but for those who only live there: they hear nothing of their own.</summary>
    public static Talks Heard()
    {
        var talks = new Talks(Path.Combine(ContentFolder.Root, "tests", "Answers"));
        foreach (var text in talks.Files.Select(File.ReadAllLines))
            if (!Array.Exists(text, line => line.StartsWith("live ", StringComparison.Ordinal))) talks.Play(text);
        return talks;
    }

    /// <summary>Answers the same text with what comes of it now.</summary>
    public IReadOnlyList<string> Play(string[] text)
    {
        using var talk = new ServerTalk(Path.Combine(folder, "host"), DateOf(text));
        if (!text.AsSpan().SequenceEqual(_begin)) talk.Play(_begin);
        string[] written = [.. talk.Play(text)];
        _said.UnionWith(talk.Said);
        _known.UnionWith(talk.Known);
        foreach (var (what, body) in talk.Told) _ = _told.TryAdd(what, body);
        return written;
    }

    private static DateTime DateOf(string[] text) => text is [var first, ..] && first.StartsWith(Date, StringComparison.Ordinal)
        ? DateTime.Parse(first[Date.Length..], CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal) : UsualDate;
}
