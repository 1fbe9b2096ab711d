/*
 * Turns a mission key and its target into a translated text and an icon name, from one fixed
 * table. TextOf finds the entry, lets its optional name function turn the target into a name,
 * picks the singular or the general term and puts the name into the translation. IconOf reads the
 * same entry. Nothing here changes after the table is built, and names and translations are looked
 * up at each call, so a text follows the language in force at that moment.
 */
namespace Quorvel.Game.Meta;

/// <summary>The words and the icon of every mission key.</summary>
public static class MissionLooks
{
    /// <summary>
    /// Keys are matched exactly, including case, so "KillBoss" and "killboss" would be two
    /// missions. Achievement rows take their key from the name of the enum member, so renaming a
    /// member changes the key to be found here. A key written twice in this form of initializer
    /// raises no error: the later entry replaces the earlier one. Entries may share a term or an
    /// icon, as "watch_a_ads" and "watch_a_ads_event" share both.
    /// </summary>
    private static readonly Dictionary<string, Look> Looks = new()
    {
        ["clear_a_campaign_levels"] = new("quest_clear_a_campaign_levels", "UI5_DailyQuest_Icon_Quest_PassLevel"),
        ["CollectItem"] = new("title_daily_quest_collect_items_time", "UI5_Achievemnt_Icon_CollectItem"),
        ["complete_a_2vs2_matches"] = new("quest_complete_a_2vs2_matches", "UI5_DailyQuest_Icon_Quest_PlayPvp2"),
        ["complete_a_daily_mission"] = new("quest_complete_a_daily_mission", "complete_a_daily_mission"),
        ["daily_login"] = new("title_daily_login", "UI5_DailyLogin_Icon_7day"),
        ["defeat_a_opponent_in_pvp"] = new("quest_defeat_a_opponent_in_pvp", "UI5_DailyQuest_Icon_Quest_WinPvp"),
        ["defeat_a_opponent_in_tournament"] = new("quest_defeat_a_opponent_in_tournament", "UI5_Achievemnt_Icon_PlayTrial"),
        ["earn_a_gold_in_campain"] = new("quest_earn_a_gold_in_campain", "earn_a_gold_in_campain"),
        ["evolve_aircraft_a_times"] = new("quest_evolve_aircraft_a_times", "UI5_DailyQuest_icon_EvolveAircraft"),
        ["evolve_drone_a_times"] = new("quest_evolve_drone_a_times", "UI5_DailyQuest_icon_Quest_EvolveDrone"),
        ["evolve_wing_a_times"] = new("quest_evolve_wing_a_times", "UI5_DailyQuest_icon_Quest_EvolveWing"),
        ["exploration_a_times"] = new("quest_exploration_a_times", "UI5_DailyQuest_icon_Quest_Exploration"),
        ["get_a_rewards_in_any_chest"] = new("quest_get_a_rewards_in_any_chest", "UI5_DailyQuest_icon_Quest_OpenChestt"),
        ["GetGold"] = new("title_daily_quest_collect_gold_time", "UI5_Achievemnt_Icon_CollectGold"),
        ["GetUpgrade"] = new("title_daily_quest_upgrade_time", "UI5_Achievemnt_Icon_Upgrade"),
        ["kill_a_boss_campain"] = new("quest_kill_a_boss_campain", "UI5_Achievemnt_Icon_KillBoss"),
        ["kill_a_enemies"] = new("title_daily_quest_kill_enemies_time", "UI5_DailyQuest_Icon_Quest_KillEnemy"),
        ["kill_boss_world_a"] = new("quest_kill_boss_world_a", "UI5_Achievemnt_Icon_KillBoss", BossOf),
        ["kill_boss_world_a_with_your_health_over_50"] = new("quest_kill_boss_world_a_with_your_health_over_50", "UI5_DailyQuest_SKillBoss50Hb",
            world => $"{world}"),
        ["kill_boss_world_a_without_taking_damge"] = new("quest_kill_boss_world_a_without_taking_damge", "UI5_DailyQuest_SKillBoss50Hb", BossOf),
        ["KillBoss"] = new("title_daily_quest_defeat_bosses_time", "UI5_Achievemnt_Icon_KillBoss"),
        ["KillEnemy"] = new("title_daily_quest_kill_enemies_time", "UI5_Achievemnt_Icon_KillEnemies"),
        ["open_a_golden_chest"] = new("open_golden_chest", "UI5_DailyQuest_OpenGoldchest"),
        ["open_a_mystic_chest"] = new("open_mystic_chest", "UI5_DailyQuest_icon_Quest_OpenChestt"),
        ["open_any_chest_a_times"] = new("quest_open_any_chest_a_times", "UI5_DailyQuest_icon_Quest_OpenChestt"),
        ["play_2vs2_or_tournament_a_match"] = new("play_2vs2_or_tournament", "UI5_DailyQuest_Icon_Quest_PlayPvp2"),
        ["play_a_boss_battle_in_clan_war"] = new("quest_play_a_boss_battle_in_clan_war", "UI5_DailyQuest_SKillBossClan"),
        ["play_a_campain_levels"] = new("quest_play_a_campain_levels", "UI5_Achievemnt_Icon_PlayTrial"),
        ["play_aircraft_trial_a_times"] = new("quest_play_aircraft_trial_a_times", "UI5_DailyQuest_icon_Quest_PlayAircraft"),
        ["play_bata_fd_01_a_times"] = new("quest_use_name_a_times", "UI5_DailyQuest_icon_Quest_playBataFD", Ship(AircraftTypeEnum.BataFD)),
        ["play_boss_assault_a_times"] = new("quest_play_boss_assault_a_times", "UI5_DailyQuest_Icon_Quest_KillBoss"),
        ["play_drone_trial_a_times"] = new("quest_play_drone_trial_a_times", "UI5_DailyQuest_icon_Quest_PlayDronet"),
        ["play_endless_a_times"] = new("quest_play_endless_a_times", "UI5_DailyQuest_Icon_Quest_Endless"),
        ["play_ravu_de_doze_a_time"] = new("quest_use_name_a_times", "UI5_DailyQuest_icon_Quest_playFury", Ship(AircraftTypeEnum.RavuDeDoze)),
        ["play_vuvodar_a_times"] = new("quest_use_name_a_times", "UI5_DailyQuest_icon_Quest_playVuvOdar", Ship(AircraftTypeEnum.VuvOdar)),
        ["play_pvp_match"] = new("title_daily_quest_play_pvp", "UI5_DailyQuest_Icon_Quest_PlayPvp"),
        ["PlayPvp"] = new("quest_play_duel_or_tournament", "UI5_DailyQuest_Icon_Quest_PlayPvp"),
        ["play_vor_iriviv_a_times"] = new("quest_use_name_a_times", "UI5_DailyQuest_icon_Quest_playVorIriviv", Ship(AircraftTypeEnum.VorIriviv)),
        ["play_trial_mode_a_match"] = new("play_trial_mode", "UI5_Achievemnt_Icon_PlayTrial"),
        ["reach_a_waves_in_endless_mode"] = new("quest_reach_a_waves_in_endless_mode", "reach_a_waves_in_endless_mode"),
        ["spend_a_gem"] = new("quest_spend_a_gem", "UI5_DailyQuest_icon_Quest_SpendGem"),
        ["spend_a_gold"] = new("quest_spend_a_gold", "UI5_DailyQuest_icon_Quest_SpendGold"),
        ["spin_lucky_a_times"] = new("quest_spin_lucky_a_times", "UI5_DailyQuest_Icon_Quest_Luckywheel"),
        ["upgrade_aircraft_a_times"] = new("quest_upgrade_aircraft_a_times", "UI5_DailyQuest_icon_Quest_UpgradeAircraft"),
        ["upgrade_drone_a_times"] = new("quest_upgrade_drone_a_times", "UI5_DailyQuest_icon_Quest_UpgradeDrone"),
        ["upgrade_wing_a_times"] = new("quest_upgrade_wing_a_times", "UI5_DailyQuest_icon_Quest_UpgradeWing"),
        ["use_a_active_skill"] = new("title_daily_quest_use_activeskill_time", "UI5_DailyQuest_Icon_Quest_ActivateSkill"),
        ["use_bata_fd_01_to_kill_a_boss"] = new("quest_use_ac_to_kill_a_boss", "UI5_DailyQuest_icon_Quest_playBataFD", Ship(AircraftTypeEnum.BataFD)),
        ["UseTimeSphere"] = new("title_daily_quest_use_activeskill_time", "UI5_Achievemnt_Icon_UsingSkill"),
        ["watch_a_ads"] = new("quest_watch_a_ads", "UI5_DailyQuest_icon_Quest_WatchVideo"),
        ["watch_a_ads_event"] = new("quest_watch_a_ads", "UI5_DailyQuest_icon_Quest_WatchVideo"),
        ["WinPvp"] = new("quest_defeat_in_duel_or_tournament", "UI5_DailyQuest_Icon_Quest_WinPvp"),
    };

    /// <summary>
    /// A view of the table's own keys, not a copy.
    /// </summary>
    public static IReadOnlyCollection<string> Keys => Looks.Keys;

    /// <summary>The place of the target is still to be filled. An unknown key is its own text.</summary>
    public static string TextOf(string key, int target)
    {
        // A key missing from the table shows up on screen as it is, for example "new_quest",
        // rather than failing.
        if (!Looks.TryGetValue(key, out var look)) return key;

        // For the keys of world bosses the target is the number of the world, not a count, and the
        // function makes the boss's name or the bare number from it. Ships ignore the target. An
        // entry without a function gives an empty name, so a name placeholder in its translation
        // would simply vanish.
        var name = look.Name?.Invoke(target) ?? "";
        // A target of 1 prefers the singular, but only if it is translated: "quest_spend_a_gem"
        // with 1 becomes "quest_spend_a_gem_one" if that term exists and otherwise stays. With 5
        // the general term is used without asking. World 1 of a boss mission goes through the same
        // check.
        var term = target == 1 && LocalizationManager.Has(look.Term + "_one") ? look.Term + "_one" : look.Term;
        // Translations may use either placeholder for the same name; one that is absent changes
        // nothing. Other placeholders, such as that of the target, are left for the caller.
        return LocalizationManager.GetTranslation(term).Replace("%{name}", name).Replace("%{aircraft}", name);
    }

    /// <summary>
    /// An unknown key gives an empty name here, whereas TextOf gives back the key.
    /// </summary>
    public static string IconOf(string key) => Looks.GetValueOrDefault(key)?.Icon ?? "";

    /// <summary>
    /// Gives a function rather than the name itself, because the table is built once: a name
    /// fetched then would stay in the language of that moment.
    /// </summary>
    private static Func<int, string> Ship(AircraftTypeEnum type) => _ => HangarValue.AircraftNames(type);

    /// <summary>
    /// For world 3 this is the translation of "name_enemy_boss_world_3", followed by the word for
    /// world and the number in brackets, as in "Name (World 3)". A new world needs a term of that
    /// pattern.
    /// </summary>
    private static string BossOf(int world) => $"{LocalizationManager.GetTranslation($"name_enemy_boss_world_{world}")} ({ScriptLocalization.world} {world})";

    /// <summary>
    /// Name gets the mission's target and is null where the text names no ship, boss or world.
    /// </summary>
    private sealed record Look(string Term, string Icon, Func<int, string>? Name = null);
}
