namespace Quorvel.Game.Save;

/// <summary>Who the player is to a server, and what the ground of the game has heard there.</summary>
public sealed class ServerKeys : IServerKeys
{
    private static readonly string[] Account =
        ["pvp_id", "pvp_token", "pvp_name", CachePvp.NameAskedKey, "pvp_fbid", "pvp_avatar", "pvp_gcid", CacheGame.PLAYER_DATE_CREATED,
            "is_sent_validate_id_ruvoqb", "date_time_server_ruvoqb",
            CachePvp.HeardSequenceKey + "*"];

    private static readonly string[] Standings =
        ["pvp_win*", "pvp_lose", "pvp_ranking", "medal_shop_clan*", "notify_tournament", "count_friends_*", "list_add_friend_seen"];

    private static readonly string[] Mails = ["quorvel_mail_ruvoqb", Social.ClaimedPrizes.Key, "new_mail_number_*", "notice_gift_taken"];

    /// <summary>What a server was asked or is to hear, and has not answered.</summary>
    private static readonly string[] UnderWay = [OpenRequests.Key, OpenRequests.SettledKey, CacheGame.IN_APP_CACHE, "boss_kills_untold"];

    /// <summary>The map of the climb tower.</summary>
    private static readonly string[] Tower = ["DictNode", "ShuffleMap", "StatusMap*"];

    public string[] Keys => [.. Account, .. Standings, .. Mails, .. UnderWay, .. Tower];
}
