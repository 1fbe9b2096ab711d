using System.Globalization;

namespace Quorvel.Game.Net;

/// <summary>The current talk with the server; the fields are forgotten when the game ends.</summary>
public static partial class CachePvp
{
    private static double? _localGmt;

    /// <summary>The home screen has told the server that the player is there.</summary>
    public static bool isHomeOK { get => Talk.isHomeOK; set => Talk.isHomeOK = value; }

    public static bool isSendLoadingTime { get => Talk.isSendLoadingTime; set => Talk.isSendLoadingTime = value; }

    /// <summary>Another copy of the player was taken over in the middle of a level.</summary>
    public static bool needSync { get => Talk.needSync; set => Talk.needSync = value; }

    /// <summary>The server's time at the last login.</summary>
    public static DateTime timeSever { get => Talk.timeSever; set => Talk.timeSever = value; }

    public static bool isSetTimeSeverCompleted { get => Talk.isSetTimeSeverCompleted; set => Talk.isSetTimeSeverCompleted = value; }

    /// <summary>From the start of the program to home, in milliseconds.</summary>
    public static long timeSinceStartUp { get => Talk.timeSinceStartUp; set => Talk.timeSinceStartUp = value; }

    public static bool server_facebookConnected { get => Talk.server_facebookConnected; set => Talk.server_facebookConnected = value; }

    public static bool server_facebookPushFriend { get => Talk.server_facebookPushFriend; set => Talk.server_facebookPushFriend = value; }

    public static bool isShowPopupVideo { get => Talk.isShowPopupVideo; set => Talk.isShowPopupVideo = value; }

    /// <summary>Who is signed in to the social network.</summary>
    public static FBUser? facebookUser { get => Talk.facebookUser; set => Talk.facebookUser = value; }

    /// <summary>The player's code as a number.</summary>
    public static int MyCode { get => Talk.MyCode; set => Talk.MyCode = value; }

    internal static string ServerId { get => Talk.ServerId; set => Talk.ServerId = value; }

    public static SCUpdatePlayer? sCUpdatePlayer { get => Heard.sCUpdatePlayer; set => Heard.sCUpdatePlayer = value; }

    public static string FacebookId
    {
        get => AntiCheat.GetString("pvp_fbid");
        set => AntiCheat.SetString("pvp_fbid", value);
    }

    /// <summary>The picture of the social network.</summary>
    public static string Avatar
    {
        get => AntiCheat.GetString("pvp_avatar");
        set => AntiCheat.SetString("pvp_avatar", value);
    }

    public static string GamecenterId
    {
        get => Prefs.GetText("pvp_gcid");
        set => Prefs.SetText("pvp_gcid", value);
    }

    public static string FcmToken
    {
        get => Prefs.GetText("fcm_token");
        set => Prefs.SetText("fcm_token", value);
    }

    public static int IsSentValidateId
    {
        get => Prefs.GetInt("is_sent_validate_id_ruvoqb");
        set => Prefs.SetInt("is_sent_validate_id_ruvoqb", value);
    }

    public static int PvpVersion
    {
        get => Prefs.GetInt("pvp_asset_bundle_version_key", 15);
        set => Prefs.SetInt("pvp_asset_bundle_version_key", value);
    }

    /// <summary>Duels two against two that found no line, on the day of <see cref="dateTimeStartCountDown"/>.</summary>
    public static int numberCantConnect
    {
        get => Prefs.GetInt("number_cant_connect");
        set => Prefs.SetInt("number_cant_connect", value);
    }

    public static string dateTimeStartCountDown
    {
        get => Prefs.GetText("datetime_start_count_down", WallClock.Now.ToString("dd-MM-yyyy", CultureInfo.InvariantCulture));
        set => Prefs.SetText("datetime_start_count_down", value);
    }

    /// <summary>How far the device's clock is ahead of UTC, in milliseconds; the same for the whole run.</summary>
    public static double LocalGMT() => _localGmt ??= TimeZoneInfo.Local.GetUtcOffset(WallClock.UtcNow).TotalMilliseconds;

    /// <summary>A code that is no number changes nothing.</summary>
    public static void ReadMyCode()
    {
        if (int.TryParse(Code, NumberStyles.None, CultureInfo.InvariantCulture, out var code)) MyCode = code;
    }

    /// <summary>Takes the clock from an answer of the server.</summary>
    public static void SetServerTime(SCMessage answer)
    {
        timeFromServer = answer.localTimeString ?? "";
        DebugLogTag.Log(DebugLogTag.TIME_FROM_SERVER, timeFromServer);
        timeSever = DateTime.UnixEpoch.AddMilliseconds(answer.timeServer);
        TimeServer.totalSeconds = answer.timeServer / 1000;
        isSetTimeSeverCompleted = true;
    }
}
