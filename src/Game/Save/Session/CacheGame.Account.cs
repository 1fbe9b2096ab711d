namespace Quorvel.Game.Save;

/// <summary>Since when the account exists, and what the server last demanded of this version.</summary>
public static partial class CacheGame
{
    public const string PLAYER_DATE_CREATED = "player_date_created";

    private const string ForceUpdateKey = "forceupdate_cant_play_offline";

    /// <summary>Milliseconds since 1970. A player that no server knows is always new.</summary>
    public static long GetCreateDate() =>
        Prefs.GetSecureLong(PLAYER_DATE_CREATED) is > 0 and var date ? date : (long)(WallClock.Now - DateTime.UnixEpoch).TotalMilliseconds;

    public static void SetCreateDate(long date) => Prefs.SetSecureLong(PLAYER_DATE_CREATED, date);

    /// <summary>The last notice that asked for a newer version; none if there never was one.</summary>
    public static SCNewNotify? GetForceupdateCantPlayOffline() => StoredJson.Read<SCNewNotify>(ForceUpdateKey, Prefs.GetSecureText(ForceUpdateKey));

    public static void SetForceupdateCantPlayOffline(SCNewNotify notice) => Prefs.SetSecureText(ForceUpdateKey, StoredJson.Write(notice));
}
