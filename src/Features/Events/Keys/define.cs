/*
 * Holds the constant texts, and two enums, that tell apart bonus places, missions, achievements,
 * actions and countdowns; the builder of change-log lines is its one piece of logic. The nesting
 * is part of the address: key and achievement each occur in more than one place, and the short
 * name means the one nearest to the code that uses it. Users receive the value, which in some
 * cases differs from the constant's name. Being const, the values are copied into the calling code
 * when it is compiled, so an assembly built earlier keeps the old text until it is rebuilt.
 */
#pragma warning disable CS8981 // Tables, saves and the server know these names as they are.
namespace Quorvel.Game.Events;

/// <summary>Fixed texts by which events, missions and countdowns are known. Misspelt ones are known so too.</summary>
public static class define
{
    /// <summary>Places at which running events add their bonus rewards.</summary>
    public static class @where
    {
        /// <summary>
        /// The @ before the class's name is no part of that name; it lets a word of the language
        /// stand as an identifier. In this group each value equals its constant's name.
        /// </summary>
        public const string on_complete_level_campaign = "on_complete_level_campaign";
        public const string on_complete_trial = "on_complete_trial";
        public const string on_complete_boss_assault = "on_complete_boss_assault";
        public const string on_complete_endless_quest = "on_complete_endless_quest";
        /// <summary>
        /// From here on the places lack the on_complete_ prefix, so a test for that prefix finds
        /// the four above and misses these three.
        /// </summary>
        public const string battle_pass = "battle_pass";
        public const string exploration = "exploration";
        /// <summary>
        /// The same text is also a quest key, battle.quest.key.daily_quest_chest. A table that
        /// mixed places and quest keys could not tell the two apart.
        /// </summary>
        public const string daily_quest_chest = "daily_quest_chest";
    }

    /// <summary>
    /// Inside battle.quest the short name key means the class there, not this one; write define.key
    /// to reach these from that place.
    /// </summary>
    public static class key
    {
        /// <summary>Mission keys of the Lunar New Year missions.</summary>
        public static class mission
        {
            /// <summary>
            /// The value is spelt differently from the name, so nameof or a retyped "play_campaign"
            /// would not match it. Go through the constant.
            /// </summary>
            public const string play_campaign = "play_caimpaign";
            public const string play_pvp = "play_pvp";
            public const string play_2v2_or_tournament = "play_2v2_or_tournament";
            /// <summary>
            /// The achievements below use this very text too. Progress kept under the bare key
            /// would fall together, so a shared store needs the owner beside the key.
            /// </summary>
            public const string play_event_stage = "play_event_stage";
            public const string play_boss_assault = "play_boss_assault";
            public const string play_trial = "play_trial";
            public const string play_endless = "play_endless";
            public const string open_chest = "open_chest";
        }

        /// <summary>Achievement keys of the Christmas and Lunar New Year achievements.</summary>
        public static class achievement
        {
            /// <summary>
            /// Not the text of the Christmas quest, which is save_christmas_reindeer. The two are
            /// told apart by the whole string, and a report under one does not match the other.
            /// </summary>
            public const string save_reindeer = "save_reindeer";
            public const string collect_sleigh = "collect_sleigh";
            public const string collect_gift = "collect_gift";
            public const string save_santa = "save_santa";
            public const string play_event_stage = "play_event_stage";
            public const string collect_cookies = "collect_cookies";
            public const string open_gift_box = "open_gift_box";
            /// <summary>
            /// This text and the three after it return under battle.quest.key.lunar as separate
            /// constants. Changing a value in one place leaves the other behind, and comparisons
            /// between them then fail.
            /// </summary>
            public const string defeat_dancing_lion = "defeat_dancing_lion";
            public const string use_event_lucky_wheel = "use_event_lucky_wheel";
            public const string collect_red_envelop = "collect_red_envelop";
            public const string fight_dancing_lion = "fight_dancing_lion";
        }
    }

    /// <summary>Action names of the live events' saved change and of the messages sent to the server.</summary>
    public static class action
    {
        public const string update_data = "update_data";
        public const string sync_data = "sync_data";
        public const string construct_data = "construct_data";
        /// <summary>
        /// The battle_ actions name the track last, so claims are told apart by their ending:
        /// battle_claim_basic against battle_claim_advance. Unlocking and upgrading have a text for
        /// advance alone.
        /// </summary>
        public const string battle_claim_basic = "battle_claim_basic";
        public const string battle_claim_advance = "battle_claim_advance";
        public const string battle_unlock_advance = "battle_unlock_advance";
        public const string battle_upgrade_advance = "battle_upgrade_advance";
        /// <summary>
        /// Subject first, then what happens to it: a test for the start "mission_" catches both
        /// claim and update. The ending "_update" catches nine actions, from mission_update to
        /// flower_update, but not update_data, where the order is reversed.
        /// </summary>
        public const string mission_claim = "mission_claim";
        public const string mission_update = "mission_update";
        public const string achievement_claim = "achievement_claim";
        public const string achievement_update = "achievement_update";
        public const string gift_update = "gift_update";
        public const string tier_update = "tier_update";
        public const string currency_update = "currency_update";
        public const string level_update = "level_update";
        public const string iap_update = "iap_update";
        public const string ticket_update = "ticket_update";
        public const string flower_update = "flower_update";
        /// <summary>
        /// An action, not to be confused with tag.next_day, which is a countdown tag with a
        /// different text.
        /// </summary>
        public const string new_day = "new_day";
        public const string change_chest_daily = "change_chest_daily";
    }

    /// <summary>Change-log format and the sync action.</summary>
    public static class message
    {
        /// <summary>
        /// Filled by plain replacement, one place after the other: "tier", "3" and "4" lead over
        /// "[tier from {1} to {2}]" to the finished line. Unlike string.Format this does not fail
        /// on stray braces in a text, and a null text simply empties its place. Handed to
        /// SetMessage, the line also gets the event's prefix in front and a line break behind.
        /// </summary>
        private const string from_to = "[{0} from {1} to {2}]";
        /// <summary>
        /// Equal to action.sync_data in text but declared separately, so a change to one does not
        /// reach the other.
        /// </summary>
        public const string sync_data = "sync_data";

        /// <summary>A line for the log of changes: [tier from 3 to 4]. A place for a later text that stands in an earlier one is filled too.</summary>
        public static string built_in_from_to(string what, string before, string after) =>
            from_to.Replace("{0}", what).Replace("{1}", before).Replace("{2}", after);
    }

    /// <summary>
    /// Within this class the short name achievement means the battle pass's own keys below. Those
    /// of Christmas and Lunar New Year are reached from here as define.key.achievement.
    /// </summary>
    public static class battle
    {
        public static class quest
        {
            /// <summary>
            /// The classes for single events are nested in this one, so their keys are addressed as
            /// key.summer.collect_clam and so on. Reflection over the fields of key does not return
            /// them; the nested types have to be walked as well.
            /// </summary>
            public static class key
            {
                /// <summary>
                /// The lone "a" in these texts belongs to the key. Nothing here replaces it with a
                /// number, unlike the places {0} to {2} in the change-log format.
                /// </summary>
                public const string open_a_golden_chest = "open_a_golden_chest";
                public const string kill_a_enemies = "kill_a_enemies";
                public const string clear_a_campaign_levels = "clear_a_campaign_levels";
                /// <summary>
                /// Starts with the whole of kill_boss_world_a, as does the key about health over
                /// 50, and all three start with kill_boss. Compare complete texts: a test by
                /// beginning would count one quest for another.
                /// </summary>
                public const string kill_boss_world_a_without_taking_damge = "kill_boss_world_a_without_taking_damge";
                public const string defeat_a_opponent_in_pvp = "defeat_a_opponent_in_pvp";
                public const string complete_a_2vs2_matches = "complete_a_2vs2_matches";
                public const string defeat_a_opponent_in_tournament = "defeat_a_opponent_in_tournament";
                public const string play_aircraft_trial_a_times = "play_aircraft_trial_a_times";
                public const string play_drone_trial_a_times = "play_drone_trial_a_times";
                public const string play_boss_assault_a_times = "play_boss_assault_a_times";
                public const string play_endless_a_times = "play_endless_a_times";
                public const string get_a_rewards_in_any_chest = "get_a_rewards_in_any_chest";
                public const string spend_a_gold = "spend_a_gold";
                public const string spend_a_energy = "spend_a_energy";
                /// <summary>
                /// This is also the beginning of watch_a_ads_event, so the two need a comparison of
                /// the full text.
                /// </summary>
                public const string watch_a_ads = "watch_a_ads";
                public const string watch_a_ads_event = "watch_a_ads_event";
                public const string complete_a_daily_mission = "complete_a_daily_mission";
                public const string play_a_boss_battle_in_clan_war = "play_a_boss_battle_in_clan_war";
                public const string exploration_a_times = "exploration_a_times";
                public const string use_a_active_skill = "use_a_active_skill";
                /// <summary>
                /// Spelt "campain" here, in earn_a_gold_in_campain and in kill_a_boss_campain, but
                /// "campaign" in clear_a_campaign_levels and skip_campaign_level_a_times. A search
                /// for one spelling misses the other group.
                /// </summary>
                public const string play_a_campain_levels = "play_a_campain_levels";
                public const string kill_boss_world_a = "kill_boss_world_a";
                public const string reach_a_waves_in_endless_mode = "reach_a_waves_in_endless_mode";
                public const string upgrade_aircraft_a_times = "upgrade_aircraft_a_times";
                public const string evolve_aircraft_a_times = "evolve_aircraft_a_times";
                public const string upgrade_drone_a_times = "upgrade_drone_a_times";
                public const string evolve_drone_a_times = "evolve_drone_a_times";
                public const string upgrade_wing_a_times = "upgrade_wing_a_times";
                public const string evolve_wing_a_times = "evolve_wing_a_times";
                public const string open_any_chest_a_times = "open_any_chest_a_times";
                public const string spend_a_gem = "spend_a_gem";
                public const string earn_a_gold_in_campain = "earn_a_gold_in_campain";
                public const string play_bata_fd_01_a_times = "play_bata_fd_01_a_times";
                public const string play_vor_iriviv_a_times = "play_vor_iriviv_a_times";
                /// <summary>
                /// Ends in "_a_time", while the neighbouring play_ keys end in "_a_times"; a filter
                /// on the plural ending passes it over.
                /// </summary>
                public const string play_ravu_de_doze_a_time = "play_ravu_de_doze_a_time";
                public const string play_vuvodar_a_times = "play_vuvodar_a_times";
                public const string spin_lucky_a_times = "spin_lucky_a_times";
                public const string kill_boss_world_a_with_your_health_over_50 = "kill_boss_world_a_with_your_health_over_50";
                public const string use_bata_fd_01_to_kill_a_boss = "use_bata_fd_01_to_kill_a_boss";
                public const string daily_login = "daily_login";
                public const string kill_a_boss_campain = "kill_a_boss_campain";
                public const string play_pvp_match = "play_pvp_match";
                /// <summary>
                /// Written with "2vs2" and a closing "_a_match", whereas the mission key in
                /// define.key is play_2v2_or_tournament. They do not match as text.
                /// </summary>
                public const string play_2vs2_or_tournament_a_match = "play_2vs2_or_tournament_a_match";
                public const string play_trial_mode_a_match = "play_trial_mode_a_match";
                public const string open_a_mystic_chest = "open_a_mystic_chest";
                public const string play_any_level = "play_any_level";
                public const string kill_boss = "kill_boss";
                /// <summary>
                /// Gaining and spending have separate keys for gems, gold and energy, such as
                /// collect_a_gem and spend_a_gem. Gold from the campaign has a third,
                /// earn_a_gold_in_campain.
                /// </summary>
                public const string collect_a_gem = "collect_a_gem";
                public const string collect_a_gold = "collect_a_gold";
                public const string collect_a_energy = "collect_a_energy";
                public const string upgrade_squad_a_times = "upgrade_squad_a_times";
                /// <summary>
                /// From here several keys carry the word "number" where earlier ones have "a". It
                /// too is a literal part of the text and is not filled in here.
                /// </summary>
                public const string equip_aircraft_number_star = "equip_aircraft_number_star";
                public const string have_a_aircraft_level = "have_a_aircraft_level";
                public const string equip_squad_number_star = "equip_squad_number_star";
                public const string clear_world_number = "clear_world_number";
                /// <summary>
                /// Also the beginning of equip_number_engine_rare, so a test by beginning would
                /// take the rare quest for this one.
                /// </summary>
                public const string equip_number_engine = "equip_number_engine";
                public const string have_combo_engine_star = "have_combo_engine_star";
                public const string equip_number_engine_rare = "equip_number_engine_rare";
                public const string equip_number_pilot = "equip_number_pilot";
                public const string upgrade_engine_number_times = "upgrade_engine_number_times";
                public const string skip_campaign_level_a_times = "skip_campaign_level_a_times";
                public const string daily_quest_chest = "daily_quest_chest";

                /// <summary>Summer event mission keys.</summary>
                public static class summer
                {
                    /// <summary>
                    /// Singular here but plural in buy_clams; one key cannot be built from the
                    /// other by swapping the verb.
                    /// </summary>
                    public const string collect_clam = "collect_clam";
                    public const string buy_clams = "buy_clams";
                    public const string play_summer_stage = "play_summer_stage";
                    public const string collect_ice_cream = "collect_ice_cream";
                    public const string summer_pass_level = "summer_pass_level";
                    public const string use_ticket_summer_event = "use_ticket_summer_event";
                }

                /// <summary>Halloween event mission keys.</summary>
                public static class halloween
                {
                    public const string collect_broom = "collect_broom";
                    public const string buy_broom_time = "buy_broom_time";
                    public const string play_halloween_stage = "play_halloween_stage";
                    public const string collect_candies = "collect_candies";
                    public const string halloween_pass_level = "halloween_pass_level";
                    /// <summary>
                    /// Each gift box has its own text: this one, open_christmas_gift_box,
                    /// open_lunar_gift_box and the achievement's open_gift_box. An opened box
                    /// therefore has to be reported under the key of its own event.
                    /// </summary>
                    public const string open_halloween_gift_box = "open_halloween_gift_box";
                    public const string use_broom_time = "use_broom_time";
                }

                /// <summary>Christmas event mission keys.</summary>
                public static class christmas
                {
                    public const string open_christmas_gift_box = "open_christmas_gift_box";
                    public const string collect_christmas_cookies = "collect_christmas_cookies";
                    public const string play_christmas_level = "play_christmas_level";
                    public const string save_christmas_reindeer = "save_christmas_reindeer";
                    public const string collect_christmas_sleigh = "collect_christmas_sleigh";
                    public const string collect_christmas_gift = "collect_christmas_gift";
                    public const string save_christmas_santa_claus = "save_christmas_santa_claus";
                    /// <summary>
                    /// The event's name comes last here and in the middle of the keys above, so a
                    /// pattern like "open_christmas_" finds the gift box but not the sock.
                    /// </summary>
                    public const string open_sock_christmas = "open_sock_christmas";
                }

                /// <summary>Zezi Ruvuzed event mission keys.</summary>
                public static class zezi_ruvuzed
                {
                    public const string buy_zezi_ruvuzed_card_time = "buy_zezi_ruvuzed_card_time";
                    public const string collect_zezi_ruvuzed_card = "collect_zezi_ruvuzed_card";
                    public const string collect_zezi_ruvuzed_medal = "collect_zezi_ruvuzed_medal";
                    /// <summary>
                    /// Pass levels have a key here, in summer and in halloween, each beginning with
                    /// the event's name. The christmas and lunar classes hold none.
                    /// </summary>
                    public const string zezi_ruvuzed_pass_level = "zezi_ruvuzed_pass_level";
                    public const string use_zezi_ruvuzed_card = "use_zezi_ruvuzed_card";
                }

                /// <summary>Lunar New Year mission keys.</summary>
                public static class lunar
                {
                    public const string play_lunar_level = "play_lunar_level";
                    /// <summary>
                    /// The name ends in "envelope", the value in "envelop", the same text as the
                    /// achievement collect_red_envelop. Correcting the value here would part it
                    /// from that key.
                    /// </summary>
                    public const string collect_red_envelope = "collect_red_envelop";
                    public const string defeat_dancing_lion = "defeat_dancing_lion";
                    public const string use_event_lucky_wheel = "use_event_lucky_wheel";
                    public const string fight_dancing_lion = "fight_dancing_lion";
                    public const string open_lunar_gift_box = "open_lunar_gift_box";
                }

                /// <summary>Score kinds of the daily timed event.</summary>
                public static class daily_event
                {
                    /// <summary>
                    /// The first nine keys and the nine from kill_most_enemies on form pairs in the
                    /// same order, one for speed and one for amount. The word "most" changes its
                    /// place, as in pvp_most_winning_streak, so a partner cannot be derived by
                    /// exchanging the ending.
                    /// </summary>
                    public const string kill_enemies_fastest = "kill_enemies_fastest";
                    public const string kill_bosses_fastest = "kill_bosses_fastest";
                    public const string collect_gold_fastest = "collect_gold_fastest";
                    public const string collect_gems_fastest = "collect_gems_fastest";
                    public const string collect_energy_fastest = "collect_energy_fastest";
                    public const string win_pvp_matches_fastest = "win_pvp_matches_fastest";
                    public const string use_skills_fastest = "use_skills_fastest";
                    public const string pvp_winning_streak_fastest = "pvp_winning_streak_fastest";
                    public const string win_new_levels_fastest = "win_new_levels_fastest";
                    public const string kill_most_enemies = "kill_most_enemies";
                    public const string kill_most_bosses = "kill_most_bosses";
                    public const string collect_most_gold = "collect_most_gold";
                    public const string collect_most_gems = "collect_most_gems";
                    public const string collect_most_energy = "collect_most_energy";
                    public const string win_most_pvp_matches = "win_most_pvp_matches";
                    public const string use_most_skills = "use_most_skills";
                    public const string pvp_most_winning_streak = "pvp_most_winning_streak";
                    public const string win_most_new_levels = "win_most_new_levels";
                    /// <summary>
                    /// The value contains a 5 that the name leaves out; nameof would give a text
                    /// that does not match. Neither this key nor open_most_chest has a partner of
                    /// the other kind.
                    /// </summary>
                    public const string complete_quest_fastest = "complete_5_quest_fastest";
                    public const string open_most_chest = "open_most_chest";
                }

                /// <summary>Duck race mission keys.</summary>
                public static class duck_race
                {
                    public const string tap_air_pump = "tap_air_pump";
                    public const string race_times = "race_times";
                    /// <summary>
                    /// The three score keys differ in the middle word alone, so easy, medium and
                    /// hard are separate missions by text, with no order or threshold expressed
                    /// here.
                    /// </summary>
                    public const string reach_easy_score = "reach_easy_score";
                    public const string reach_medium_score = "reach_medium_score";
                    public const string reach_hard_score = "reach_hard_score";
                    public const string collect_item_oxy = "collect_item_oxy";
                    public const string collect_item_star = "collect_item_star";
                    public const string collect_item_heart = "collect_item_heart";
                    public const string collect_item_line = "collect_item_line";
                }
            }

            /// <summary>Climb tower mission keys.</summary>
            public static class climb_tower
            {
                /// <summary>
                /// This class stands beside key, not inside it like the event classes above: the
                /// path is battle.quest.climb_tower.
                /// </summary>
                public const string climb_tower_once = "climb_tower_once";
                public const string climb_tower_many_time = "climb_tower_many_time";
                /// <summary>
                /// The closing digits here, and in the boss and enemy keys below, keep otherwise
                /// equal texts apart. Nothing in this class reads them as numbers.
                /// </summary>
                public const string clear_floor_1 = "clear_floor_1";
                public const string clear_floor_2 = "clear_floor_2";
                public const string exchange_times_by_token = "exchange_times_by_token";
                public const string defeat_number_bosses_1 = "defeat_number_bosses_1";
                public const string defeat_number_bosses_2 = "defeat_number_bosses_2";
                public const string clear_tower_clearly = "clear_tower_clearly";
                public const string get_number_reward_in_a_tower = "get_number_reward_in_a_tower";
                public const string watch_number_ads_in_a_tower = "watch_number_ads_in_a_tower";
                public const string kill_number_enemies_in_towers_1 = "kill_number_enemies_in_towers_1";
                public const string kill_number_enemies_in_towers_2 = "kill_number_enemies_in_towers_2";
                public const string kill_number_enemies_in_towers_3 = "kill_number_enemies_in_towers_3";
                public const string complete_number_daily_quest = "complete_number_daily_quest";
            }
        }

        /// <summary>Achievement keys of the home battle pass.</summary>
        public static class achievement
        {
            /// <summary>
            /// These values are written in capitals and without underscores. Ordinary string
            /// comparison heeds case, so KillBoss does not match the quest key kill_boss.
            /// </summary>
            public const string GetGold = "GetGold";
            public const string GetUpgrade = "GetUpgrade";
            public const string KillEnemy = "KillEnemy";
            public const string KillBoss = "KillBoss";
            public const string CollectItem = "CollectItem";
            public const string UseTimeSphere = "UseTimeSphere";
        }
    }

    /// <summary>
    /// Countdown tags of the events, made event-specific by each event's tag builder before they reach the countdown schedules; `prefix_mission_` starts the
    /// tags built from a mission owner and a key.
    /// </summary>
    public static class tag
    {
        /// <summary>
        /// The closing underscore is part of the prefix, so what follows can be appended directly.
        /// </summary>
        public const string prefix_mission_ = "prefix_mission_";
        /// <summary>
        /// GetTag puts the wrapper's full type name in front: a class Demo in this namespace gets
        /// "Quorvel.Game.Events.Demo_end_in". The countdown is added and the icon looks it up under
        /// that same tag. With the bare text, all events would ask for one schedule.
        /// </summary>
        public const string end_in = "end_in";
        public const string next_in = "next_in";
        public const string start_in = "start_in";
        public const string end_in_reward = "end_in_reward";
        public const string end_in_ios_pack = "end_in_ios_pack";
        /// <summary>
        /// Holds the same text as end_in_reward, not its own name. Built for one event, both give
        /// the same tag and so mean the same countdown; as two cases of one switch they would not
        /// compile.
        /// </summary>
        public const string end_in_collect = "end_in_reward";
        public const string next_day = "next_day";
    }

    /// <summary>Countdown tags of the PvP competition.</summary>
    public static class pvpCompetiton_tag
    {
        /// <summary>
        /// These values bring their own pvpcompetition_ prefix, which keeps them apart from the
        /// general tags such as end_in. Their letter case is mixed, as in startIn and EndRound, and
        /// must be kept in a lookup that heeds case.
        /// </summary>
        public const string timeRemain = "pvpcompetition_time_remain";
        public const string timeStartIn = "pvpcompetition_time_startIn";
        public const string timeEndRound = "pvpcompetition_time_EndRound";
        public const string timeNextRound = "pvpcompetition_time_NextRound";
    }

    /// <summary>Countdown tags of the surprise packs.</summary>
    public static class suprise_pack
    {
        /// <summary>
        /// The short names daily, weekly and monthly stand for longer texts, so nameof does not
        /// give the tag. The prefix keeps them apart from other daily or weekly countdowns.
        /// </summary>
        public const string daily = "suprise_pack_daily";
        public const string weekly = "suprise_pack_weekly";
        public const string monthly = "suprise_pack_monthly";
    }

    /// <summary>Tags under which the mission modules are registered in the service locator.</summary>
    public static class module_name
    {
        /// <summary>
        /// A module is found again under the text it was registered with, so both sides should use
        /// the constant. Here achievement is a text, while in key and battle the same name is a
        /// class.
        /// </summary>
        public const string weekly_mission = "weekly_mission";
        public const string achievement = "achievement";
        public const string daily_mission = "daily_mission";
    }

    /// <summary>Perk keys of the upgrade event.</summary>
    public static class upgrade_perk
    {
        /// <summary>
        /// The two card perks differ in their ending alone, chest or campaign, so a shortened
        /// comparison would mix them up.
        /// </summary>
        public const string increase_drop_card_in_chest = "increase_drop_card_in_chest";
        public const string increase_drop_card_in_campaign = "increase_drop_card_in_campaign";
        public const string increase_nemesis_campaign = "increase_nemesis_campaign";
    }

    /// <summary>Countdown tag of the card pack.</summary>
    public static class all_pack
    {
        /// <summary>
        /// The text names no event or owner; two countdowns registered under it as it stands would
        /// share one tag.
        /// </summary>
        public const string card_pack = "card_pack";
    }

    /// <summary>Kinds of the login calendar.</summary>
    public enum login_event_type
    {
        /// <summary>
        /// Zero is what a field of this type holds until it is set, so an unset kind reads as none.
        /// The written-out numbers stay put when a member is inserted between others. C# lets any
        /// integer be cast to the enum, for example 8, so a switch over it needs a branch for
        /// unknown kinds.
        /// </summary>
        none = 0,
        single = 1,
        module_of_summer = 2,
        module_of_mid_autumn = 3,
        module_of_halloween = 4,
        module_of_christmas = 5,
        module_of_new_year = 6,
        module_of_zezi_ruvuzed = 7,
    }

    /// <summary>Kinds of the come-back event.</summary>
    public enum come_back_event_type
    {
        /// <summary>
        /// Numbered independently of login_event_type: 1 is event_black_friday here and single
        /// there, so a bare number can be read only together with its enum.
        /// </summary>
        none = 0,
        event_black_friday = 1,
    }
}
