namespace Quorvel.Game.Save;

public static partial class CacheGame
{
    private const string ForceUpdateKey = "forceupdate_cant_play_offline";

    /// <summary>The last notice that asked for a newer version; none if there never was one.</summary>
    public static SCNewNotify? GetForceupdateCantPlayOffline() => StoredJson.Read<SCNewNotify>(ForceUpdateKey, Prefs.GetSecureText(ForceUpdateKey));

    public static void SetForceupdateCantPlayOffline(SCNewNotify notice) => Prefs.SetSecureText(ForceUpdateKey, StoredJson.Write(notice));
}
