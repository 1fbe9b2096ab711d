/*
 * Gives for an item type the localization key, or the engine rarity, that its name or description
 * is built from. The values are keys, not text for the player: GetRewardName, GetRewardDescription
 * and the helpers of the latter turn them into words. The first two tables answer with a finished
 * term, while the others serve texts with gaps that a helper fills or cuts out. A type without an
 * entry is no error here, as the caller then goes on to its next source. The initializers use the
 * indexer, so a key written twice does not throw: the later entry silently wins.
 */
namespace Quorvel.Game.Ui;

public static partial class RewardHandler
{
    /// <summary>
    /// GetRewardName comes here only when the item catalogue does not hold the type and its
    /// RewardKind has no NameTerm. An entry here in turn goes before the composed names, so one for
    /// a ship's card would hide the "item_name_card_replace" text with the ship's name in it. A
    /// type missing here yields null and is then tried as a hangar card and as a random pilot. Keys
    /// need not be unique: BoxCard1 to BoxCard4 share "name_random_card", so a name cannot be
    /// traced back to its type.
    /// </summary>
    private static readonly Dictionary<ItemTypeEnum, string> NameTerms = new()
    {
        [ItemTypeEnum.Gold] = "gold", [ItemTypeEnum.Gem] = "gem", [ItemTypeEnum.PowerUp] = "power_up", [ItemTypeEnum.EMP] = "ActiveSkill",
        [ItemTypeEnum.Life] = "life", [ItemTypeEnum.AircraftGeneralCard] = "item_name_uni_aircraft_card",
        [ItemTypeEnum.DroneGeneralCard] = "item_name_uni_drone_card", [ItemTypeEnum.TicketLuckyWheel] = "ticket",
        [ItemTypeEnum.PremiumPack] = "title_premium_pack", [ItemTypeEnum.InfinityPack] = "title_iap_infinity_gold",
        [ItemTypeEnum.WingGeneralCard] = "item_name_uni_wing_card", [ItemTypeEnum.Energy] = "energy", [ItemTypeEnum.BoxCard1] = "name_random_card",
        [ItemTypeEnum.BoxCard2] = "name_random_card", [ItemTypeEnum.BoxCard3] = "name_random_card", [ItemTypeEnum.BoxCard4] = "name_random_card",
        [ItemTypeEnum.ClanMedal] = "medal", [ItemTypeEnum.DiamondChest] = "title_lucky_box_diamond_chest",
        [ItemTypeEnum.AircraftRandomCard] = "name_aircraft_random_card", [ItemTypeEnum.DroneRandomCard] = "name_drone_random_ card",
        [ItemTypeEnum.WingRandomCard] = "name_wing_random_card", [ItemTypeEnum.KeyMystic] = "mystic_key", [ItemTypeEnum.KeyEngine] = "engine_key",
        [ItemTypeEnum.RareEngineBox] = "item_name_rare_engine_box", [ItemTypeEnum.EpicEngineBox] = "item_name_epic_engine_box",
        [ItemTypeEnum.LegendaryEngineBox] = "item_name_legendary_engine_box", [ItemTypeEnum.ImmortalEngineBox] = "item_name_immortal_engine_box",
        [ItemTypeEnum.EventCurrency] = "item", [ItemTypeEnum.EventTicket] = "ticket",
        [ItemTypeEnum.ItemSelectBoxAircraftCard] = "name_select_card_aircraft_box",
        [ItemTypeEnum.ItemSelectBoxDroneCard] = "name_select_card_drone_box", [ItemTypeEnum.ItemSelectBoxWingCard] = "name_select_card_wing_box",
        [ItemTypeEnum.ResourceTrialMode] = "name_trial_coin", [ItemTypeEnum.EndlessPoint] = "name_endless_point",
        [ItemTypeEnum.EventArtemisTicket] = "item_name_event_artemis_ticket", [ItemTypeEnum.ItemCandy] = "event_item_candy",
        [ItemTypeEnum.ItemBroom] = "name_item_broom", [ItemTypeEnum.RandomRune] = "item_name_random_rune",
        [ItemTypeEnum.MightRune] = "title_might_rune", [ItemTypeEnum.DimensionRune] = "title_dimension_rune",
        [ItemTypeEnum.RealityRune] = "title_reality_rune", [ItemTypeEnum.IntelligentRune] = "title_intelligent_rune",
        [ItemTypeEnum.EternalRune] = "title_eternal_rune", [ItemTypeEnum.SpiritRune] = "title_spirit_rune", [ItemTypeEnum.ItemCookies] = "cookies",
        [ItemTypeEnum.ItemEnvelop] = "red_envelopes", [ItemTypeEnum.ItemBlossom] = "event_ticket",
        [ItemTypeEnum.LunarTicket] = "name_item_lunar_ticket", [ItemTypeEnum.KeyGolden] = "name_item_gold_key",
        [ItemTypeEnum.BattleCoin] = "name_item_battle_point", [ItemTypeEnum.WeeklyMedal] = "name_item_weekly_event_medal",
        [ItemTypeEnum.SummerClam] = "item_clam", [ItemTypeEnum.IceCream] = "event_item_ice_cream", [ItemTypeEnum.NormalSock] = "name_item_sock_0",
        [ItemTypeEnum.RareSock] = "name_item_sock_1", [ItemTypeEnum.SuperRareSock] = "name_item_sock_2",
        [ItemTypeEnum.StarGaChaChristmas] = "name_item_xmas_star", [ItemTypeEnum.LollipopGaChaChristmas] = "name_item_lollipop",
        [ItemTypeEnum.CommonEngineBox] = "name_item_common_engine_box", [ItemTypeEnum.UnCommonEngineBox] = "name_item_uncommon_engine_box",
        [ItemTypeEnum.HolyEngineBox] = "name_item_holy_engine_box", [ItemTypeEnum.ChristmasHat] = "name_item_xmas_hat",
        [ItemTypeEnum.CardZeziRuvuzed] = "item_name_zezi_ruvuzed_card", [ItemTypeEnum.MedalZeziRuvuzed] = "item_name_zezi_ruvuzed_medal",
        [ItemTypeEnum.SmallBoosterBox] = "msg_name_small_booster_box", [ItemTypeEnum.NormalBoosterBox] = "msg_name_normal_booster_box",
        [ItemTypeEnum.BigBoosterBox] = "msg_name_big_booster_box", [ItemTypeEnum.HuntingThigh] = "item_name_thigh",
        [ItemTypeEnum.HuntingBullet] = "item_name_bullet", [ItemTypeEnum.ItemWheat] = "item_name_wheat",
        [ItemTypeEnum.ItemSunFlower] = "item_name_sun_flower", [ItemTypeEnum.ItemRedBean] = "item_name_red_bean",
        [ItemTypeEnum.ItemMaterialCakeN] = "item_name_material_cake_n", [ItemTypeEnum.ItemMaterialCakeR] = "item_name_material_cake_r",
        [ItemTypeEnum.ItemMaterialCakeSR] = "item_name_material_cake_sr", [ItemTypeEnum.ItemMaterialCakeSSR] = "item_name_material_cake_ssr",
        [ItemTypeEnum.ItemMoonCakeN] = "item_name_moon_cake_n", [ItemTypeEnum.ItemMoonCakeR] = "item_name_moon_cake_r",
        [ItemTypeEnum.ItemMoonCakeSR] = "item_name_moon_cake_sr", [ItemTypeEnum.ItemMoonCakeSSR] = "item_name_moon_cake_ssr",
        [ItemTypeEnum.ItemFire] = "item_name_fire", [ItemTypeEnum.ItemMoonPiece] = "item_name_moon_piece",
        [ItemTypeEnum._7DaysScore] = "score",
        [ItemTypeEnum.RandomEngineBox] = "item_name_random_engine_box", [ItemTypeEnum.VipPoint] = "name_item_vip_point",
        [ItemTypeEnum.ItemPowerAtkUp] = "power_atk_up", [ItemTypeEnum.ItemPowerSpeedUp] = "power_spd_up", [ItemTypeEnum.ItemPowerGoldUp] = "power_gold_up",
        [ItemTypeEnum.ItemPowerHPUp] = "power_hp_up", [ItemTypeEnum.ItemPowerCDRUp] = "power_cdr_up", [ItemTypeEnum.ItemPowerExtraHeart] = "item_name_heart",
        [ItemTypeEnum.ItemPowerDefUp] = "power_def_up", [ItemTypeEnum.ItemPowerMinionDefDown] = "power_minion_def_down",
        [ItemTypeEnum.ItemPowerMinibossDefDown] = "power_miniboss_def_down", [ItemTypeEnum.ItemPowerBossDefDown] = "power_boss_def_down",
        [ItemTypeEnum.RioStone] = "name_item_event_stone", [ItemTypeEnum.RioPoint] = "name_item_event_egg", [ItemTypeEnum.CardATKup] = "booster_attack_up",
        [ItemTypeEnum.CardSPDup] = "booster_speed_up", [ItemTypeEnum.CardCDRup] = "booster_cooldown", [ItemTypeEnum.CardHPup] = "booster_hp_up",
        [ItemTypeEnum.CardX2Gold] = "booster_x2_gold", [ItemTypeEnum.CardX2Energy] = "booster_x2_energy", [ItemTypeEnum.CardX2Gem] = "booster_x2_gem",
        [ItemTypeEnum.CardX2Card] = "booster_x2_card", [ItemTypeEnum.CardUnlimitedGold] = "booster_unlimited_gold",
    };

    /// <summary>
    /// Asked after the catalogue and the kind's own DescriptionTerm, but before every helper that
    /// composes a text. The translation is shown just as it is, so a term with a gap such as
    /// "%{value}" does not belong here. A type listed in PowerUpTerms, BoosterTerms, CardBoxTerms
    /// or BoxRarities must stay out too: an entry here would win, and its helper would never run.
    /// Many event items share "item_info_event_item", and PremiumPack, InfinityPack, DiamondChest
    /// and RandomRune have the same key as in NameTerms, so their description repeats their name.
    /// </summary>
    private static readonly Dictionary<ItemTypeEnum, string> DescriptionTerms = new()
    {
        [ItemTypeEnum.Gold] = "info_item_gold", [ItemTypeEnum.Gem] = "info_item_gem", [ItemTypeEnum.PowerUp] = "info_item_power_up",
        [ItemTypeEnum.EMP] = "info_item_active_skill", [ItemTypeEnum.Life] = "info_item_life",
        [ItemTypeEnum.AircraftGeneralCard] = "info_item_aircraft_general_card", [ItemTypeEnum.DroneGeneralCard] = "info_item_drone_general_card",
        [ItemTypeEnum.VipPoint] = "popup_vip_buy_to_get_vip_points", [ItemTypeEnum.TicketLuckyWheel] = "info_item_lucky_wheel_ticket",
        [ItemTypeEnum.PremiumPack] = "title_premium_pack", [ItemTypeEnum.InfinityPack] = "title_iap_infinity_gold",
        [ItemTypeEnum.WingGeneralCard] = "info_item_wing_general_card", [ItemTypeEnum.Energy] = "info_item_energy",
        [ItemTypeEnum.BoxCard1] = "item_info_random_card", [ItemTypeEnum.BoxCard2] = "item_info_random_card",
        [ItemTypeEnum.BoxCard3] = "item_info_random_card", [ItemTypeEnum.BoxCard4] = "item_info_random_card",
        [ItemTypeEnum.ClanMedal] = "info_item_medal", [ItemTypeEnum.DiamondChest] = "title_lucky_box_diamond_chest",
        [ItemTypeEnum.KeyMystic] = "info_item_mystic_key", [ItemTypeEnum.KeyEngine] = "info_item_engine_key",
        [ItemTypeEnum.EventCurrency] = "cookies", [ItemTypeEnum.EventTicket] = "event_ticket", [ItemTypeEnum.ResourceTrialMode] = "item_info_trial_coin",
        [ItemTypeEnum.EndlessPoint] = "item_info_endless_point", [ItemTypeEnum.EventArtemisTicket] = "item_info_event_artemis_ticket",
        [ItemTypeEnum.ItemCandy] = "item_info_event_currency", [ItemTypeEnum.ItemBroom] = "item_info_event_item",
        [ItemTypeEnum.RandomRune] = "item_name_random_rune", [ItemTypeEnum.ItemCookies] = "item_info_event_currency",
        [ItemTypeEnum.ItemEnvelop] = "item_info_event_currency", [ItemTypeEnum.ItemBlossom] = "item_info_used_to_play_event",
        [ItemTypeEnum.LunarTicket] = "item_info_event_item", [ItemTypeEnum.KeyGolden] = "info_item_gold_key",
        [ItemTypeEnum.BattleCoin] = "info_item_battle_point", [ItemTypeEnum.RioStone] = "item_info_event_currency",
        [ItemTypeEnum.RioPoint] = "item_info_event_item", [ItemTypeEnum.WeeklyMedal] = "msg_event_weekly_info",
        [ItemTypeEnum.SummerClam] = "item_info_event_item", [ItemTypeEnum.IceCream] = "item_info_event_currency",
        [ItemTypeEnum.NormalSock] = "item_info_event_item", [ItemTypeEnum.RareSock] = "item_info_event_item",
        [ItemTypeEnum.SuperRareSock] = "item_info_event_item", [ItemTypeEnum.StarGaChaChristmas] = "item_info_event_item",
        [ItemTypeEnum.LollipopGaChaChristmas] = "item_info_event_item", [ItemTypeEnum.ChristmasHat] = "item_info_event_item",
        [ItemTypeEnum.CardZeziRuvuzed] = "item_info_event_item", [ItemTypeEnum.MedalZeziRuvuzed] = "info_item_event_medal",
        [ItemTypeEnum.CardX2Gold] = "des_x2_gold", [ItemTypeEnum.CardX2Energy] = "des_x2_energy", [ItemTypeEnum.CardX2Gem] = "des_x2_gem",
        [ItemTypeEnum.CardX2Card] = "des_x2_card", [ItemTypeEnum.CardUnlimitedGold] = "des_unlimited_gold",
        [ItemTypeEnum.SmallBoosterBox] = "msg_des_small_booster_box", [ItemTypeEnum.NormalBoosterBox] = "msg_des_normal_booster_box",
        [ItemTypeEnum.BigBoosterBox] = "msg_des_big_booster_box", [ItemTypeEnum.HuntingThigh] = "item_info_event_item",
        [ItemTypeEnum.HuntingBullet] = "item_info_event_item", [ItemTypeEnum.ItemWheat] = "collect_in_1",
        [ItemTypeEnum.ItemSunFlower] = "collect_in_1", [ItemTypeEnum.ItemRedBean] = "collect_in_2",
        [ItemTypeEnum.ItemMaterialCakeN] = "collect_in_3", [ItemTypeEnum.ItemMaterialCakeR] = "collect_in_3",
        [ItemTypeEnum.ItemMaterialCakeSR] = "collect_in_3", [ItemTypeEnum.ItemMaterialCakeSSR] = "collect_in_3",
        [ItemTypeEnum.ItemMoonCakeN] = "item_info_event_item", [ItemTypeEnum.ItemMoonCakeR] = "item_info_event_item",
        [ItemTypeEnum.ItemMoonCakeSR] = "item_info_event_item", [ItemTypeEnum.ItemMoonCakeSSR] = "item_info_event_item",
        [ItemTypeEnum.ItemFire] = "collect_in_4", [ItemTypeEnum.ItemMoonPiece] = "collect_in_5",
        [ItemTypeEnum.ItemRandomMaterial] = "item_info_event_item", [ItemTypeEnum._7DaysScore] = "item_info_event_item",
    };

    /// <summary>
    /// Only the tail of each key: OfPowerUp puts "msg_powerup_outgame_" in front, so ItemPowerAtkUp
    /// with "atk_up" asks for "msg_powerup_outgame_atk_up". The whole keys in NameTerms, such as
    /// "power_atk_up", are other terms and cannot be copied over. How strong the effect is remains
    /// unknown to the description, so "%{value}" is cut out of the text instead of being filled.
    /// This table is tried before the list of power-ups that are described as not available; a type
    /// entered here therefore no longer gets that answer.
    /// </summary>
    private static readonly Dictionary<ItemTypeEnum, string> PowerUpTerms = new()
    {
        [ItemTypeEnum.ItemPowerAtkUp] = "atk_up", [ItemTypeEnum.ItemPowerSpeedUp] = "spd_up", [ItemTypeEnum.ItemPowerGoldUp] = "gold_up",
        [ItemTypeEnum.ItemPowerHPUp] = "hp_up", [ItemTypeEnum.ItemPowerCDRUp] = "cdr_up", [ItemTypeEnum.ItemPowerDefUp] = "def_up",
        [ItemTypeEnum.ItemPowerMinionDefDown] = "minion_def_down", [ItemTypeEnum.ItemPowerMinibossDefDown] = "miniboss_def_down",
        [ItemTypeEnum.ItemPowerBossDefDown] = "boss_def_down",
    };

    /// <summary>
    /// Whole keys, unlike those in PowerUpTerms. OfPowerUp writes BoosterBonus.Share into
    /// "%{num_1}" and puts the booster_counts_in sentence behind it, so CardHPup becomes the text
    /// of "des_hp_up_booster" with the share, a blank and that sentence. One share serves all
    /// entries; a booster with another strength would need its own way. The doubling and unlimited
    /// boosters stand in DescriptionTerms instead, and get neither the number nor the added
    /// sentence.
    /// </summary>
    private static readonly Dictionary<ItemTypeEnum, string> BoosterTerms = new()
    {
        [ItemTypeEnum.CardATKup] = "des_attack_up_booster", [ItemTypeEnum.CardSPDup] = "des_speed_up_booster",
        [ItemTypeEnum.CardCDRup] = "des_reduce_cooldown_booster", [ItemTypeEnum.CardHPup] = "des_hp_up_booster",
    };

    /// <summary>
    /// An entry here is what makes a type a box of chosen cards for OfCardBox; for other types that
    /// helper returns null. Each term has its "%{number}" replaced, either by the number of a
    /// SelectiveBoxInfo or by whatever else was passed, written as text. ItemSelectBoxDroneCard
    /// with "3" thus gives the drone box's text with 3 in it, and with nothing passed the text says
    /// 1. Cards that cannot be chosen are not part of these terms: OfCardBox adds them behind in
    /// brackets.
    /// </summary>
    private static readonly Dictionary<ItemTypeEnum, string> CardBoxTerms = new()
    {
        [ItemTypeEnum.ItemSelectBoxAircraftCard] = "item_info_select_card_aircraft_box",
        [ItemTypeEnum.ItemSelectBoxDroneCard] = "item_info_select_card_drone_box",
        [ItemTypeEnum.ItemSelectBoxWingCard] = "item_info_select_card_wing_box_new",
    };

    /// <summary>
    /// Being listed and having a rarity are two different things here. RandomEngineBox is listed
    /// with null: it is an engine box, but its rarity is not known beforehand, so OfEngineBox cuts
    /// "%{rank}" out instead of writing a name. Look types up with TryGetValue or ContainsKey,
    /// since GetValueOrDefault gives null both for that box and for an item that is no engine box.
    /// GetMoreInfo relies on the keys as well: only for types listed here does it hand on the
    /// reward's data, which becomes the star in the description.
    /// </summary>
    private static readonly Dictionary<ItemTypeEnum, EngineRarity?> BoxRarities = new()
    {
        [ItemTypeEnum.CommonEngineBox] = EngineRarity.Common, [ItemTypeEnum.UnCommonEngineBox] = EngineRarity.Uncommon,
        [ItemTypeEnum.RareEngineBox] = EngineRarity.Rare, [ItemTypeEnum.EpicEngineBox] = EngineRarity.Epic,
        [ItemTypeEnum.LegendaryEngineBox] = EngineRarity.Legendary, [ItemTypeEnum.ImmortalEngineBox] = EngineRarity.Immortal,
        [ItemTypeEnum.HolyEngineBox] = EngineRarity.Holy, [ItemTypeEnum.RandomEngineBox] = null,
    };
}
