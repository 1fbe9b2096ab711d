namespace Quorvel.Game.Net;

/// <summary>Answers for requests that need the game server.</summary>
public static partial class NetworkUtil
{
    /// <summary>After which the answer to <see cref="HasServer"/> may be another.</summary>
    public static readonly string[] ServerNews = [nameof(EventName.ChangeProperties.DisconnectFromServer), MessageID.ON_VALIDATE_TOKEN_SUCCESSED];

    /// <summary>What all buttons ask that need the server, and the red dots that call to them.</summary>
    public static bool HasServer => NetManager.Instance.IsOnline && Reachability.IsReachable;

    /// <summary>Early levels may do without a server when the caller allows it.</summary>
    public static bool IsConnectionAvailable(notify_type where = notify_type.network_error, bool ignoreByRemoteConfig = false, bool showText = true)
    {
        if (ignoreByRemoteConfig && CacheGame.GetMaxLevel3Difficult() <= RemoteConfigManager.Config.levelRequireInternet) return true;
        if (HasServer) return true;
        if (showText) ShowNotice(where);
        return false;
    }

    public static bool IsConnectionAvailable_OnlineMode(notify_type where = notify_type.network_error, bool cleanStack = false, bool showText = true)
    {
        Log.Info("Check connection online_mode");
        if (HasServer) return true;
        if (showText) ShowNotice(where);
        if (cleanStack) PopupStack.ClearSequentially();
        return false;
    }

    private static void ShowNotice(notify_type where)
    {
        var needsLine = where == notify_type.connect2_perform_action;
        Notifier.Tell(LocalizationManager.GetTranslation(needsLine ? "notify_internet_connection_required" : "notifi_failed_to_connect"), true,
            needsLine ? 3 : 1.5f, 0.1f);
    }
}
