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
    public static void ShareFacebookToServer() => new CSShareFacebook().Send(false);

    public static void SpinDaily() => new CSDailySpin().Send(false);

    public static void AchievementCompleted(string name) => new CSAchievementCompleted { name = name }.Send(false);

    public static void LogAds(string id, string type, string where, int status) =>
        new CSLogAds { ads_id = id, ads_type = type, where = where, ads_status = status }.Send(false);
}
