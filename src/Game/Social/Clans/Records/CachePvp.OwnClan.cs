namespace Quorvel.Game.Net;

public static partial class CachePvp
{
    /// <summary>The last answer about the own clan, with one or without.</summary>
    public static SCMyClan? scMyClan { get; set; }

    /// <summary>None for a player without a clan.</summary>
    public static ClanInfo? clanInfo { get; set; }

    /// <summary>The clan shop's last offer.</summary>
    public static List<ShopItem>? listShopItem { get; set; }

    /// <summary>The player has left. The clan's id and the last answer stay until the next one.</summary>
    public static void ForgetClan() => (clanwarInfo, clanInfo, PlayerClan, TypeMemberClan) = (null, null, null, HAS_NO_CLAN);
}
