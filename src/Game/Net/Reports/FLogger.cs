namespace Quorvel.Game.Net;

/// <summary>Keeps the game's log in files while support asks for it, and a short one of what happens to the save always.</summary>
public sealed partial class FLogger
{
    public const int MaxLogFile = 20, MaxLogLine = 50;
    public const int LOG_FILE_DEBUG = 5, LOG_LINE_DEBUG = 50;

    private const string LevelKey = "type_logger";

    private static readonly LogFiles Levels = new("quorvel_log_", MaxLogFile, MaxLogLine, "key_logger_file", "key_logger_time");
    private static readonly LogFiles Debug = new("log_debug_", LOG_FILE_DEBUG, LOG_LINE_DEBUG, nameof(LOG_FILE_DEBUG), nameof(LOG_LINE_DEBUG));

    private FLogger()
    {
    }

    public static FLogger Instance { get; } = new();

    /// <summary>0 nothing, 1 what is said and warned of, 2 errors, 3 everything.</summary>
    public int LogLevel
    {
        get => Prefs.GetInt(LevelKey);
        set => Prefs.SetInt(LevelKey, value);
    }

    public bool enable => LogLevel != 0;

    /// <summary>What matters when a save is said to be lost. Written whatever the level.</summary>
    public static void Log(string content) => Debug.Write(new LogMessage { content = content, why = "debug" });

    /// <summary>Does nothing while the level is 0.</summary>
    public void EnableLog()
    {
        if (!enable) return;
        Levels.Begin();
        Engine.Log.Written -= Keep;
        Engine.Log.Written += Keep;
        Engine.Log.Info("EnableLog");
    }
}
