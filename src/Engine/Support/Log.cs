using System.Text.RegularExpressions;

namespace Quorvel.Engine;

/// <summary>What happened, for whoever looks into a fault.</summary>
public static partial class Log
{
    /// <summary>Raised for every line, also while writing is switched off.</summary>
    public static event Action<LogKind, string>? Written;

    public static bool On { get; set; } = true;

    /// <summary>What weighs less is not written.</summary>
    public static LogKind Least { get; set; }

    /// <summary>What becomes of each line before it is written; none leaves it out.</summary>
    public static Func<LogKind, string, string?> Shape { get; set; } = static (_, line) => line;

    public static void Info(string text) => Write(LogKind.Info, text);

    public static void Warn(string text) => Write(LogKind.Warning, text);

    public static void Error(string text) => Write(LogKind.Error, text);

    public static void Error(Exception e, string context = "") =>
        Write(LogKind.Error, context.Length > 0 ? $"{context}: {e}" : e.ToString());

    private static void Write(LogKind kind, string text)
    {
        Written?.Invoke(kind, text);
        if (!On || kind < Least) return;
        var to = kind == LogKind.Info ? Console.Out : Console.Error;
        text = Colour().Replace(text, "");
        if (Shape(kind, kind == LogKind.Info ? text : $"{kind}: {text}") is not { } line) return;
        try { to.WriteLine(line); }
        // A log on a full disk ends nobody's play.
        catch (IOException) { }
    }

    // For the game's own console; a terminal would show the marks.
    [GeneratedRegex("</?color[^>]*>")]
    private static partial Regex Colour();
}

public enum LogKind { Info, Warning, Error }
