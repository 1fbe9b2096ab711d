/*
 * Holds picture names as constants, so that screens and tables such as HangarValue's and
 * ItemScriptObject's refer to one spelling. A value has to equal the picture's name exactly, odd
 * spellings included.
 */
namespace Quorvel.Game.Data;

/// <summary>Names of pictures that many screens share.</summary>
public static partial class SpriteNameConst
{
    public const string STAR_BLUEPRINT = "star_blueprint";
    public const string RARITY_BLUEPRINT = "rarity_blueprint";
    public const string SLIDER_FOREGROUND_ENABLE = "UI5_Invent_Slide_Filled";
    /// <summary>
    /// A disabled slider picture is the enabled name with "_d" added; the buttons below follow no
    /// such rule.
    /// </summary>
    public const string SLIDER_FOREGROUND_DISABLE = "UI5_Invent_Slide_Filled_d";
    public const string SLIDER_THUMB_ENABLE = "UI5_Invent_SlideNote";
    public const string SLIDER_THUMB_DISABLE = "UI5_Invent_SlideNote_d";
    public const string ENABLE_BUTTON_SPR_1 = "UI5_Bottom_btn_9sl_Red";
    public const string DISABLE_BUTTON_SPR_1 = "UI5_Bottom_btn_9sl_Grey";
    public const string HANGAR_STAR_YELLOW = "UI5_Hangar_ItemStar3";
    public const string NORMAL_BG = "UI5_Slot_1b";
    public const string TIER2_BG = "UI5_Slot_1e";
    public const string GOLD_BG = "UI5_Slot_1g";
    /// <summary>
    /// The active names cannot be worked out from the normal ones: 1b goes with 1d, 1e with 1f, but
    /// 1g with 3.
    /// </summary>
    public const string NORMAL_BG_ACTIVE = "UI5_Slot_1d";
    public const string TIER2_BG_ACTIVE = "UI5_Slot_1f";
    public const string GOLD_BG_ACTIVE = "UI5_Slot_3";
    public const string NORMAL_SHOP_ITEM_BACKGROUND = "UI5_Shop_Item_1b";
    public const string REWARD_X2_SHOP_ITEM_BACKGROUND = "UI5_Shop_Item_3b";
    public const string REWARD_X3_SHOP_ITEM_BACKGROUND = "UI5_Shop_Item_4b";
    public const string GEM_GREEN_SMALL = "Gem_Green_small";
    public const string GOLD_SMALL = "Gold_small";
    public const string ADS = "ads";
    public const string ENERGY_SMALL = "Icon_enegy1";
    public const string SPECIFIC_CARD = "Cardgold_small";
    /// <summary>
    /// ItemScriptObject shows this picture for pilot experience.
    /// </summary>
    public const string EXP_RESOURCE = "UI5_Pilot_Icon_Flyhour";
    public const string BG_BUTTON_CLAIM_DISABLE_1 = "btn_daily_grey";
}
