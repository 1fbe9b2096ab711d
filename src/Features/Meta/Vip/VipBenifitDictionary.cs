/*
 * Turns a benefit's number into its sentence and its picture. The number is keyContent, the
 * position in both Terms and Pictures, which VipBenifitData assigns and VipBenefitRow passes in.
 * Sentences are translated at the time of the call and their placeholder is then filled with the
 * value.
 */
namespace Quorvel.Game.Meta;

/// <summary>The words for each benefit of VIP.</summary>
public static class VipBenifitDictionary
{
    /// <summary>
    /// The position is the key, so a term may be changed in place but not moved or removed:
    /// VipBenifitData refers to these by number, and Pictures must stay in step. Key 5, for
    /// instance, is the gold text here and the gold icon there.
    /// </summary>
    private static readonly string[] Terms =
    [
        "benifit_icon_vip", "benifit_leaderboard_and_avatar", "benefit_increase_aircraft_damage", "benifit_drones_damage_increased",
        "benifit_wing_skill_damage_increased", "msg_powerup_outgame_gold_up", "benifit_extra_wing_skill_use", "benifit_number_extra_aircraft",
        "benefit_daily_golden_key", "benefit_daily_mystic_key", "benefit_daily_engine_key", "benefit_exploration_times",
        "benifit_donation_request_cooldown", "benifit_team_war_boss_time", "benifit_get_additional_runes_2", "benifit_daily_quest_increase",
        "benifit_login_reward_increased", "benefit_daily_boosters", "benifit_get_powerup_item_instantly", "benifit_get_powerup_item_instantly",
        "benefit_daily_gold_limit", "benefit_help_friend_exploration", "benefit_daily_lucky_wheel_ticket", "benefit_daily_wing_card",
        "benefit_daily_drone_card", "benefit_daily_aircraft_card",
    ];

    /// <summary>What each of them speaks of.</summary>
    private static readonly string[] Pictures =
    [
        "icon_vip", "menu_ranking", "icon_damage_maingun", "menu_drone", "menu_wing", "icon_chance_gold", "menu_evolve_wing", "icon_damage_skill",
        "icon_key_gold", "icon_key_mystic", "icon_key_engine", "menu_planet", "menu_cards", "menu_boss", "rune_random", "menu_missions", "menu_login",
        "booster_attack", "icon_powerup", "icon_powerup", "gold_pile", "menu_friends", "menu_wheel", "card_W0", "card_D0", "card_A0",
    ];

    /// <summary>
    /// The order decides: a text with both %{number} and %{value} gets its number filled and keeps
    /// %{value} as written.
    /// </summary>
    private static readonly string[] Placeholders = ["%{number}", "%{value}", "%{name}"];

    /// <summary>In the player's language.</summary>
    public static IReadOnlyList<string> keyContents => Array.ConvertAll(Terms, term => LocalizationManager.GetTranslation(term));

    /// <summary>
    /// A key outside the table, negative ones included, gets the first picture.
    /// </summary>
    public static string PictureOf(int keyContent) => Pictures.ElementAtOrDefault(keyContent) ?? Pictures[0];

    /// <summary>Only the first kind of placeholder that the text has is filled.</summary>
    public static string GetBenifitFullStructure(int keyContent, string replacement)
    {
        // Reading keyContents translates the whole table anew, so a change of language shows at
        // the next call. An unknown key gives an empty text.
        var text = keyContents.ElementAtOrDefault(keyContent) ?? "";
        return replacement.Length > 0 && Array.Find(Placeholders, text.Contains) is { } placeholder ? text.Replace(placeholder, replacement) : text;
    }
}
