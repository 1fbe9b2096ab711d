namespace Quorvel.Game.Social;

public sealed partial class QuorvelMail
{
    private const string NoSprite = "Item_empty";

    private static readonly Dictionary<int, string> Sprites = new()
    {
        [1] = "icon_coin", [2] = "icon_daily_quest_gem", [3] = "icon_powerup", [4] = "icon_dailyquest_enegy",
        [5] = "icon_life", [9] = "card_A0", [10] = "card_A1", [11] = "card_A2", [12] = "card_A3", [13] = "card_A4",
        [14] = "card_A5", [15] = "card_D0", [16] = "card_D1", [17] = "card_D2", [18] = "card_D3", [19] = "card_D4",
        [20] = "card_D5", [21] = "item_VIPpoint", [22] = "icon_ticket", [23] = "item_premium_pack", [24] = "card_A8",
        [25] = "card_A9", [26] = "item_infinity_pack", [28] = "card_W0", [29] = "card_W1", [30] = "card_W2",
        [31] = "icon_daily_quest_enegy", [32] = "card_D6", [33] = "card_R", [34] = "card_R", [35] = "card_R",
        [36] = "card_R", [37] = "card_W3", [38] = "card_A10", [39] = "card_D7", [40] = "item_clanMedal",
        [41] = "UI5_Icon_Item_Chest_Diamond", [42] = "item_goldchest", [44] = "card_W4", [45] = "card_A_random",
        [46] = "card_D_random", [47] = "card_W_random", [48] = "card_A11", [49] = "card_W5", [50] = "card_D8",
        [51] = "card_D9", [52] = "card_A12", [53] = "card_W6", [54] = "icon_mystic_key", [55] = "icon_engine_key",
        [56] = "UI5_Event_Xmas_Enginebox_Rare", [57] = "UI5_Event_Xmas_Enginebox_Epic",
        [58] = "UI5_Event_Xmas_Enginebox_Legend", [59] = "UI5_Event_Xmas_Enginebox_Immotal",
        [63] = "UI5_Event_Icon_Item_Currencies", [64] = "card_D10", [65] = "UI5_Event_Icon_Item_Tickets", [66] = "card_W7",
        [67] = "sItemBuff_Atk1", [68] = "sItemsBuff_SPD1", [69] = "ItemsBuff_GoldBuff1", [70] = "sItemBuff_Shield1",
        [71] = "sItemsBuff_HP1", [72] = "ItemsBuff_CDR1", [73] = "ItemsBuff_Life1", [74] = "ItemsBuff_DefUp1", [75] = "",
        [76] = "", [77] = "", [78] = "", [79] = "UI5_CardBox_AirCraft", [80] = "UI5_CardBox_Drone",
        [81] = "UI5_CardBox_Wing", [82] = "", [83] = "", [84] = "UI5_Trial_Item_TrialPoint", [85] = "item_endlesspoint",
        [87] = "UI5_Event_Artemis_Item_Mooncoin", [88] = "card_D11", [89] = "UI5_Event_HLW21_Achie_Item_CornCandy",
        [90] = "UI5_Event_HLW21_Icon_Broom", [91] = "ClanWar_Prepaire_Rune_Random", [92] = "ClanWar_Item_Rune_Purple",
        [93] = "ClanWar_Item_Rune_Blue", [94] = "ClanWar_Item_Rune_Red", [95] = "ClanWar_Item_Rune_Yellow",
        [96] = "ClanWar_Item_Rune_Green", [97] = "ClanWar_Item_Rune_Orange", [98] = "UI5_Event_Xmas_Icon_Item_Cookies",
        [99] = "card_A13", [100] = "card_A14", [101] = "UI5_item_red_envelope", [102] = "UI5_item_cherry",
        [103] = "UI5_event_ticket", [104] = "icon_Gold_key", [107] = "Item_Passpoint", [108] = "UI5_Carnival_IconItem_Gem",
        [109] = "UI5_Carnival_Item_Mask", [110] = "UI5_WeeklyPoin_Item", [111] = "UI5_Event_Icon_Item_Tickets",
        [112] = "UI5_Event_Icon_Item_Currencies", [115] = "UI5_Event_Xmas_Item_Sock0", [116] = "UI5_Event_Xmas_Item_Sock1",
        [117] = "UI5_Event_Xmas_Item_Sock2", [118] = "UI5_Xmas22_LC_Item_Star", [119] = "UI5_Xmas22_LC_Item_Candy",
        [120] = "UI5_Event_Xmas_Enginebox_Common", [121] = "UI5_Event_Xmas_Enginebox_Uncommon",
        [122] = "UI5_Event_Xmas_Enginebox_Holy", [123] = "UI5_Xmas22_LC_Item_Hat", [124] = "card_W8", [125] = "card_W9",
        [126] = "card_W10", [127] = "card_W11", [128] = "card_W12", [129] = "card_W19", [130] = "card_W20",
        [131] = "card_W22", [132] = "card_W23", [141] = "UI5_Event_ZeziRuvuzed_Card", [142] = "UI5_Event_ZeziRuvuzed_Medal",
        [143] = "card_D12", [144] = "card_D19", [145] = "card_D20", [146] = "card_D22", [147] = "card_D23",
        [168] = "UI5_Item_AtkUp", [169] = "UI5_Item_SpdUp", [170] = "UI5_Item_CdrUp", [171] = "UI5_Item_HpUp",
        [172] = "UI5_Item_x2Gold", [173] = "UI5_Item_x2Energy", [174] = "UI5_Item_x2Gem", [175] = "UI5_Item_x2Card",
        [176] = "UI5_Item_UnlimitedGold", [177] = "UI5_Small_Booster_Box", [178] = "UI5_Normal_Booster_Box",
        [179] = "UI5_Big_Booster_Box", [180] = "card_A21", [181] = "card_A22", [182] = "card_A24", [183] = "card_A25",
        [184] = "card_Pilot_SR", [185] = "card_Pilot_SSR", [186] = "Item_Thighs", [187] = "Item_BulletEvent",
        [188] = "UI5_Event_Icon_Item_Wheat", [189] = "UI5_Event_Icon_Item_SunFlower", [190] = "UI5_Event_Icon_Item_RedBean",
        [191] = "UI5_Event_Icon_Item_Egg", [192] = "UI5_Event_Icon_Item_Chicken", [193] = "UI5_Event_Icon_Item_Beef",
        [194] = "UI5_Event_Icon_Item_Lobster", [195] = "UI5_MoonCake_N", [196] = "UI5_MoonCake_R", [197] = "UI5_MoonCake_SR",
        [198] = "UI5_MoonCake_SSR", [199] = "UI5_Event_Icon_Item_Fire", [200] = "UI5_Event_Icon_Item_Moon",
        [201] = "Item_empty", [206] = "UI5_Item_7daysIcon", [213] = "random_box engine_item",
    };

    // Ships, drones, weapons and wings, by their place in the old hangar.
    private static readonly Dictionary<int, string[]> UnitSprites = new()
    {
        [6] =
        [
            "hangar_main1", "hangar_main3", "hangar_main2", "hangar_main_xmas_2", "hangar_main_xmas_1", "hangar_main5",
            "hangar_main4", "hangar_main6", "hangar_main_xmas_1", "hangar_main7", "hangar_main_9",
        ],
        [7] =
        [
            "hangar_drone_1", "hangar_drone_2", "hangar_drone_3", "hangar_drone_4", "hangar_drone_5", "hangar_drone_6",
            "hangar_drone_7", "hangar_drone_8", "hangar_drone_9",
        ],
        [8] =
        [
            "hangar_2ndWp_B", "hangar_2ndWp_S", "hangar_2ndWp_R", "hangar_2ndWp_E",
        ],
        [27] =
        [
            "hangar_wing_1", "hangar_wing_2", "hangar_wing_3", "hangar_wing_4", "hangar_wing_5",
        ],
    };

    private static readonly Dictionary<int, string> SpritesWithoutBackground = new()
    {
        [1] = "UI5_Awesome_item_gold", [2] = "UI5_Awesome_Item_Gem", [9] = "UI5_Item_GeneralCard_A",
        [15] = "UI5_Item_GeneralCard_D", [28] = "UI5_Wing_Random_Card", [31] = "UI5_Awesome_Items_E",
        [45] = "UI5_Aircraft_Random_Card", [46] = "UI5_Drone_Random_Card", [47] = "UI5_Wing_Random_Card",
        [54] = "mystic_key_sparkle", [55] = "engine_key_sparkle", [56] = "UI5_Icon_Enginebox_Rare",
        [57] = "UI5_Icon_Enginebox_Epic", [58] = "UI5_Icon_Enginebox_Legend", [59] = "UI5_Icon_Enginebox_Immotal",
        [105] = "icon_Xkey", [106] = "icon_aircraft_Pieces",
    };

    /// <summary>An item's picture; for ships, drones and wings the value says which one.</summary>
    public static string GetSpriteName(int key, int value = 0)
    {
        var type = (ItemTypeEnum)key;
        if (ItemScriptObject.CheckInDictionary(type)) return ItemScriptObject.GetSpriteItem(type);
        if (RewardKinds.Of(type).Sprite is { } own) return own;
        if (UnitSprites.TryGetValue(key, out var units)) return value >= 0 && value < units.Length ? units[value] : "";
        if (Sprites.TryGetValue(key, out var name)) return name;
        Log.Error($"<color=#cc3333>key item error : {key}</color>");
        return NoSprite;
    }

    public static string GetSpriteName(int key, LayerUIName layer, int value) =>
        layer == LayerUIName.awesome_no_background && SpritesWithoutBackground.TryGetValue(key, out var name) ? name : GetSpriteName(key, value);

    /// <summary>Whether a widget shows the item's quantity; the second answer is always no.</summary>
    public static (bool ShowsQuantity, bool) ItemProperty(int key) =>
        (key is not (ITEM_CHRISTMAS_CHAT_MESSAGE_FRAME or ITEM_CHRISTMAS_STICKERS or ITEM_CHRISTMAS_AVATAR_FRAME), false);
}
