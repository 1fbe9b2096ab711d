namespace Quorvel.Desktop;

/// <summary>
/// Another date is played with a copy of the save, made anew at each start: what ends there, is paid there or lasts until then never comes home. Whoever names
/// a data folder means that folder.
/// </summary>
public static class DateVisit
{
    private const string LockFile = "prefs.lock";

    internal static bool IsFolderNamed => Environment.GetEnvironmentVariable("QUORVEL_DATA") is { Length: > 0 };

    /// <summary>Where to play; none for the usual folder, also while another game has it.</summary>
    public static string? Begin(string home)
    {
        if (WallClock.Shift == TimeSpan.Zero || IsFolderNamed) return null;
        if (NetSettings.Server is not (NetSettings.BuiltIn or NetSettings.None))
        {
            Log.Warn("The date is the host's: QUORVEL_DATE has to be set there");
            WallClock.Shift = TimeSpan.Zero;
            return null;
        }

        var visit = home.TrimEnd(Path.DirectorySeparatorChar) + "-visit";
        if (IsInUse(home)) return null;
        if (IsInUse(visit)) return visit;
        try { Copy(home, visit); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"There can be no copy of the save for another date, so it stays today: {e.Message}");
            WallClock.Shift = TimeSpan.Zero;
            return null;
        }
        Console.WriteLine($"Another date is played with a copy of your save, which stays as it is. To keep what you do there, set QUORVEL_DATA to a folder.");
        return visit;
    }

    private static void Copy(string home, string visit)
    {
        if (Directory.Exists(visit)) Directory.Delete(visit, recursive: true);
        Directory.CreateDirectory(visit);
        if (!Directory.Exists(home)) return;
        foreach (var file in Directory.EnumerateFiles(home, "*", SearchOption.AllDirectories).Where(file => Path.GetFileName(file) != LockFile))
        {
            var copy = Path.Combine(visit, Path.GetRelativePath(home, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    private static bool IsInUse(string folder)
    {
        if (!File.Exists(Path.Combine(folder, LockFile))) return false;
        try
        {
            FileLock.Take(Path.Combine(folder, LockFile)).Dispose();
            return false;
        }
        catch (IOException e) { return FileLock.IsHeldByAnother(e); }
        catch (UnauthorizedAccessException) { return false; }
    }
}
