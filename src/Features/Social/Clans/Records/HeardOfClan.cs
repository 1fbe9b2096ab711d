namespace Quorvel.Game.Social;

/// <summary>The player's clan as the server last told it; a part of <see cref="CachePvp"/>.</summary>
public static class HeardOfClan
{
    private static Told Last => CachePvp.Heard.Part<Told>();

    extension(CachePvp)
    {
        /// <summary>The last answer about the own clan, with one or without.</summary>
        public static SCMyClan? scMyClan
        {
            get => Last.Answer;
            set => (Last.Answer, CachePvp.HasHeardOfClan) = (value, value != null);
        }

        /// <summary>None for a player without a clan.</summary>
        public static ClanInfo? clanInfo { get => Last.Clan; set => Last.Clan = value; }

        /// <summary>The clan shop's last offer.</summary>
        public static List<ShopItem>? listShopItem { get => Last.Shop; set => Last.Shop = value; }

        /// <summary>The player has left. The clan's id and the last answer stay until the next one.</summary>
        public static void ForgetClan() =>
            (CachePvp.clanwarInfo, CachePvp.clanInfo, CachePvp.PlayerClan, CachePvp.TypeMemberClan) = (null, null, null, CachePvp.HAS_NO_CLAN);
    }

    private sealed class Told
    {
        public SCMyClan? Answer;
        public ClanInfo? Clan;
        public List<ShopItem>? Shop;
    }
}
