using System.Globalization;

namespace Quorvel.Server;

/// <summary>How far players' codes may have been given, noted beside the store: even one that is gone for good gives none of them again.</summary>
internal sealed class GivenCodes(string? store)
{
    // One write for so many new players.
    private const int Ahead = 1000;

    // More than are given between two backups.
    private const int Leap = 100_000;

    // Even where many play, fewer come for the first time.
    private const long BetweenNewcomers = 10_000;

    private long? _noted, _passed;

    public static string FileOf(string store) => store + ".codes";

    /// <summary>0 when nothing is noted, or nothing that can be read.</summary>
    public static long Read(string store) =>
        File.Exists(FileOf(store)) && long.TryParse(File.ReadAllText(FileOf(store)), NumberStyles.None, CultureInfo.InvariantCulture, out var code) ? code : 0;

    /// <summary>To be called before each new player: a store that was put back knows nothing of those who came after it.</summary>
    public void PassOver(PlayerStore players, long now)
    {
        if (store == null) return;
        _passed ??= LastThatMayBeGiven(players, now);
        players.Run("UPDATE sqlite_sequence SET seq = $0 WHERE name = 'player' AND seq < $0", _passed);
    }

    /// <summary>To be called before anybody hears of the code.</summary>
    public void Note(long code)
    {
        if (store == null || code <= (_noted ??= Read(store))) return;
        File.WriteAllText(FileOf(store) + ".new", (code + Ahead).ToString(CultureInfo.InvariantCulture));
        File.Move(FileOf(store) + ".new", FileOf(store), overwrite: true);
        // Not before: on a full disk the next one has to try again.
        _noted = code + Ahead;
    }

    /// <summary>
    /// The note may be missing, or have been put back too. Nothing tells that, so the time since the last newcomer passes some over, and the moment some more.
    /// </summary>
    private long LastThatMayBeGiven(PlayerStore players, long now)
    {
        var noted = Read(store!);
        var latest = players.First("SELECT id, created FROM player ORDER BY id DESC LIMIT 1", row => Tuple.Create(row.GetInt64(0), row.GetInt64(1)));
        if (latest == null) return noted;
        return noted == 0 ? latest.Item1 + Leap
            : Math.Max(noted, latest.Item1) + Math.Clamp((now - latest.Item2) / BetweenNewcomers, 0, Leap) + now % Ahead;
    }
}
