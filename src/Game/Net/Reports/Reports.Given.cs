/*
 * Adds fixed values to PvpUtil and ready-made senders to CachePvp, each of which builds one
 * message and sends it at once. CSLogInfoEndLevel and CSLogClickOk set no field themselves, so
 * whoever creates them fills them in. SCLogFirebase goes the other way: the key that the server
 * names is passed on to the statistics.
 */
namespace Quorvel.Game.Net;

// What these classes offer besides, and the game itself never calls.

public static partial class PvpUtil
{
    public const int REQUIRE_LEVEL_PLAY_PVP = 6;
    public const int REQUIRE_LEVEL_PLAY_2V2 = 21;
    public const int REQUIRE_LEVEL_UNLOCK_PLAYERINFO = 5;
    public const int CAN_PLAY_PVP_VALUE = 1;
    public const int MAX_MEDAL = 149;
    public const string WHY_GOLD = "gold";
    public const string WHY_GEM = "gem";
    public const string WHY_CARD = "card";
    public const string WHY_LEVEL = "level";
    public const string WHY_OTHER = "other";
}

public static partial class CachePvp
{
    /// <summary>
    /// Goes straight to Send, without the Prefs.Save and the check for a connection that
    /// PvpUtil.SendUpdatePlayer makes first.
    /// </summary>
    public static void ShareFacebookToServer() => new CSShareFacebook().Send(false);

    public static void SpinDaily() => new CSDailySpin().Send(false);

    public static void AchievementCompleted(string name) => new CSAchievementCompleted { name = name }.Send(false);

    public static void LogAds(string id, string type, string where, int status) =>
        new CSLogAds { ads_id = id, ads_type = type, where = where, ads_status = status }.Send(false);
}

/// <summary>How a level ended, and with which squad.</summary>
public sealed class CSLogInfoEndLevel : CSMessage
{
    public int level;
    public string? difficult;
    public float timePlay;
    public int passLevelStatus;
    public string? aircraftType, leftWingmanType, rightWingmanType, wingType;
    public int levelAircraft, levelLeftWingman, levelRightWingman, levelWing;

    public override string GetEvent() => Events.LOG_INFO_END_LEVEL;
}

/// <summary>The player followed a notice's link.</summary>
public sealed class CSLogClickOk : CSMessage
{
    public string? url;
    public int type;

    public override string GetEvent() => Events.LOG_CLICK_OK;
}

/// <summary>The server names an event for the statistics.</summary>
public sealed class SCLogFirebase : SCMessage
{
    public string? keyLog;

    public override string GetEvent() => Events.LOG_FIREBASE;

    /// <summary>
    /// A missing key becomes an empty text, so LogOtherEvent is not handed null.
    /// </summary>
    public override void OnData() => FirebaseLogVelkor.LogOtherEvent(keyLog ?? "");
}
