/*
 * Passes messages to the game's log at three levels, wrapped in a colour unless that is null. Each
 * goes through Write, so switching EnableLog off silences errors too.
 */
namespace Quorvel.Game.Sdk;

/// <summary>The statistics' lines in the game's log.</summary>
public static class QuorvelLogUtils
{
    public const string CoreColour = "#ecbd77";
    public const string AnalyticsColour = "#35adcf";

    public static bool EnableLog { get; set; } = true;

    public static void Info(string message, string? colour = CoreColour) => Write(Log.Info, message, colour);

    public static void Warning(string message, string? colour = CoreColour) => Write(Log.Warn, message, colour);

    public static void Error(string message, string? colour = CoreColour) => Write(Log.Error, message, colour);

    public static void Error(Exception failure, string? colour = CoreColour)
    {
        // Several failures in one are logged one by one, at any depth; the wrapper's own text is
        // left out.
        if (failure is not AggregateException several) Error(failure.ToString(), colour);
        else foreach (var inner in several.InnerExceptions) Error(inner, colour);
    }

    private static void Write(Action<string> log, string message, string? colour)
    {
        if (EnableLog) log(colour == null ? message : $"<color={colour}> {message} </color>");
    }
}
