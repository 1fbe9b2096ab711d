namespace Quorvel.Game.Kit;

/// <summary>The battle's own log lines; level settings that do not fit report under a tag of their own.</summary>
public static partial class TwlLog
{
    private const string Tag = "<color=#03A9F4>Tarnwell  </color>";
    private const string ReflectionTag = "<color=#03A9F4>Tarnwell(Reflection)  </color>";

    public static void Log(string message) => Engine.Log.Info(Tag + message);

    public static void LogWarning(string message) => Engine.Log.Warn(Tag + message);

    public static void LogError(string message) => Engine.Log.Error(Tag + message);

    public static void ReflectionLogError(string message) => Engine.Log.Error(ReflectionTag + message);
}
