/*
 * Compares the caller's tag with a fixed list and passes the line on to the engine's log only on a
 * match.
 */
namespace Quorvel.Game.Core;

/// <summary>Lets whole areas log freely; only lines of the chosen tags are written.</summary>
public static class DebugLogTag
{
    public const string TIME_FROM_SERVER = "TimeFromServer";
    public const string IAP_CALLBACK_MANAGER = "IapCallbackManager";
    public const string IAP_SUBSCRIPTIONS = "IapSubscriptions";

    /// <summary>
    /// TIME_FROM_SERVER is not listed, so its lines are dropped, errors included.
    /// </summary>
    private static readonly string[] listTags = [IAP_CALLBACK_MANAGER, IAP_SUBSCRIPTIONS];

    public static void Log(string logTag, string content)
    {
        // The full name is needed because plain Log means this method here.
        if (listTags.Contains(logTag)) Quorvel.Engine.Log.Info($"{logTag} === {content}");
    }

    public static void LogError(string logTag, string content)
    {
        if (listTags.Contains(logTag)) Quorvel.Engine.Log.Error($"{logTag} === {content}");
    }
}
