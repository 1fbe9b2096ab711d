namespace Quorvel.Game.Meta;

/// <summary>The words for each benefit of VIP.</summary>
public static class VipBenifitDictionary
{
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

    private static readonly string[] Placeholders = ["%{number}", "%{value}", "%{name}"];

    /// <summary>In the player's language.</summary>
    public static IReadOnlyList<string> keyContents => Array.ConvertAll(Terms, term => LocalizationManager.GetTranslation(term));

    /// <summary>Only the first kind of placeholder that the text has is filled.</summary>
    public static string GetBenifitFullStructure(int keyContent, string replacement)
    {
        var text = keyContents.ElementAtOrDefault(keyContent) ?? "";
        return replacement.Length > 0 && Array.Find(Placeholders, text.Contains) is { } placeholder ? text.Replace(placeholder, replacement) : text;
    }
}
