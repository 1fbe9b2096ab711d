using System.Text.Json;

namespace Quorvel.Game.Net;

/// <summary>A few numbered files that take turns, so that a log can never fill the disk.</summary>
internal sealed partial class LogFiles(string prefix, int files, int linesPerFile, string fileKey, string lineKey)
{
    private const int PauseBetweenLines = 20;

    private static string? Folder => Prefs.Folder == null ? null : Path.Combine(Prefs.Folder, "logs");

    /// <summary>Begins the next file with nothing in it.</summary>
    public void Begin()
    {
        Prefs.SetInt(fileKey, Prefs.GetInt(fileKey) % files + 1);
        Prefs.SetInt(lineKey, 0);
        Try(() => File.Delete(PathOf(Prefs.GetInt(fileKey))));
    }

    public void Write(LogMessage message)
    {
        if (Folder == null) return;
        if (Prefs.GetInt(fileKey) == 0 || Prefs.GetInt(lineKey) >= linesPerFile) Begin();
        Prefs.SetInt(lineKey, Prefs.GetInt(lineKey) + 1);
        Try(() =>
        {
            Directory.CreateDirectory(Folder);
            File.AppendAllText(PathOf(Prefs.GetInt(fileKey)), JsonSerializer.Serialize(message, Wire.Options) + "\n");
        });
    }

    // A log that cannot be written must not write about it.
    private static void Try(Action action)
    {
        try { action(); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }

    private string PathOf(int number) => Path.Combine(Folder!, $"{prefix}{number}.log");
}

/// <summary>One line of a log file.</summary>
internal sealed class LogMessage
{
    public string? content;
    public string? why;

    /// <summary>The device's clock, in ticks.</summary>
    public long date = WallClock.Now.Ticks;

    public string? version = AppConfig.Version;
}
