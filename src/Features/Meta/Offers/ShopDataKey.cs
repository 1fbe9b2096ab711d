namespace Quorvel.Game.Meta;

/// <summary>The keys by which the server names its offers, and what kind each is.</summary>
public static class ShopDataKey
{
    public const string golden_quorvel_pack = "golden_quorvel_pack";
    public const string upgrade_1 = "upgrade_1", upgrade_2 = "upgrade_2", upgrade_3 = "upgrade_3";
    public const string big_upgrade_1 = "big_upgrade_1", big_upgrade_2 = "big_upgrade_2", big_upgrade_3 = "big_upgrade_3";
    public const string vip_pack = "quorvel_vip_pack", starter_pack = "quorvel_inapp_starterpack", royalty_pack = "royalty_pack",
        premium_pack = "premium_pack";
    public const string unlock_aircraft_pack = "unlockAircraftPack";
    public const string small_evolve_1 = "small_evolve_1", small_evolve_2 = "small_evolve_2", small_evolve_3 = "small_evolve_3";
    public const string evolve_1 = "evolve_1", evolve_2 = "evolve_2", evolve_3 = "evolve_3";
    public const string advanced_evolve_1 = "advanced_evolve_1", advanced_evolve_2 = "advanced_evolve_2", advanced_evolve_3 = "advanced_evolve_3";
    public const string great_evolve_1 = "great_evolve_1", great_evolve_2 = "great_evolve_2", great_evolve_3 = "great_evolve_3";
    public const string ultimate_evolve_1 = "ultimate_evolve_1", ultimate_evolve_2 = "ultimate_evolve_2", ultimate_evolve_3 = "ultimate_evolve_3";
    public const string xmas_engine_pack = "xmas_engine_pack", drone_zipzap = "drone_zipzap", new_year_2022_limited = "new_year_2022_limited";
    public const string hlw_drone_general_card_10 = "hlw_drone_general_card_10", hlw_drone_general_card_20 = "hlw_drone_general_card_20";
    public const string hlw_drone_general_card_50 = "hlw_drone_general_card_50", hlw_drone_general_card_100 = "hlw_drone_general_card_100";
    public const string xmas_titan_card_10 = "xmas_tittan_card_10", xmas_titan_card_20 = "xmas_tittan_card_20";
    public const string xmas_titan_card_50 = "xmas_tittan_card_50", xmas_titan_card_100 = "xmas_tittan_card_100";
    public const string lny_juggernaut_card_10 = "lny_juggernaut_card_10", lny_juggernaut_card_20 = "lny_juggernaut_card_20";
    public const string lny_juggernaut_card_50 = "lny_juggernaut_card_50", lny_juggernaut_card_100 = "lny_juggernaut_card_100";
    public const string tier_2_general_card_50 = "tier_2_general_card_50";
    public const string tier_2_general_card_gem_50 = "tier_2_general_card_gem_50", tier_2_general_card_gem_100 = "tier_2_general_card_gem_100";
    public const string support_pack = "support_gold_pack_inapp_10usd", unlock_world_pack = "unlock_word_inapp_2usd_0";

    public static IReadOnlyList<string> UpgradeKeys { get; } = [upgrade_1, upgrade_2, upgrade_3, big_upgrade_1, big_upgrade_2, big_upgrade_3];

    public static IReadOnlyList<string> EvolveKeys { get; } =
    [
        small_evolve_1, small_evolve_2, small_evolve_3, evolve_1, evolve_2, evolve_3, advanced_evolve_1, advanced_evolve_2, advanced_evolve_3,
        great_evolve_1, great_evolve_2, great_evolve_3, ultimate_evolve_1, ultimate_evolve_2, ultimate_evolve_3,
    ];

    public static bool isUpgradePack(string key) => UpgradeKeys.Contains(key);
    public static bool isEvolvePack(string key) => EvolveKeys.Contains(key);
    public static bool isVipPack(string key) => key == vip_pack;
    public static bool isStarterPack(string key) => key == starter_pack;
    public static bool isRoyaltyPack(string key) => key == royalty_pack;
    public static bool isPremiumPack(string key) => key == premium_pack;
    public static bool isZipZapPack(string key) => key == drone_zipzap;
    public static bool isGeneralCardPack(string key) =>
        key is hlw_drone_general_card_10 or hlw_drone_general_card_20 or hlw_drone_general_card_50 or hlw_drone_general_card_100;
    public static bool isTitanCardPack(string key) => key is xmas_titan_card_10 or xmas_titan_card_20 or xmas_titan_card_50 or xmas_titan_card_100;
    public static bool isJuggernautCardPack(string key) =>
        key is lny_juggernaut_card_10 or lny_juggernaut_card_20 or lny_juggernaut_card_50 or lny_juggernaut_card_100;
    public static bool is2022LimitedPack(string key) => key == new_year_2022_limited;
    public static bool isEngineXmasPack(string key) => key == xmas_engine_pack;
    public static bool isShopTier2(string key) => key is tier_2_general_card_50 or tier_2_general_card_gem_50 or tier_2_general_card_gem_100;
    public static bool isSupportPack(string key) => key == support_pack;
    public static bool isUnlockWorldPack(string key) => key == unlock_world_pack;

    /// <summary>The kind of row that shows the offer in the shop; empty when there is none.</summary>
    public static string simpleKey(string key) => key switch
    {
        _ when isUpgradePack(key) => "upgrade",
        _ when isEvolvePack(key) => "evolve",
        _ when isVipPack(key) => "vip",
        _ when isStarterPack(key) => "starterPack",
        _ when isRoyaltyPack(key) => "royaltyPack",
        _ when isPremiumPack(key) => "premiumPack",
        _ when isZipZapPack(key) => "zipzapPack",
        _ when isGeneralCardPack(key) || isTitanCardPack(key) || isJuggernautCardPack(key) => "generalCardPack",
        _ when is2022LimitedPack(key) => "2022Limited",
        _ when isEngineXmasPack(key) => "engineXmas",
        _ when isShopTier2(key) => "shopTier2",
        _ when isSupportPack(key) => "bossSlayerPack",
        _ when isUnlockWorldPack(key) => "unlockWorldPack",
        _ => "",
    };
}
