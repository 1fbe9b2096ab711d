using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Quorvel.Game.Tests;

public partial class NumbersInTextsTests
{
    /// <summary>
    /// Numbers that a text has itself, as digits or in words, and where the game or its server reads them: texts of labels that only have a term, and words
    /// that read better than a gap.
    /// </summary>
    private static readonly Dictionary<string, int[]> Tied = new()
    {
        ["royal_pack_free_trial_title"] = [Products.Memberships[Products.FirstMembership].Days],
        ["royal_7_days"] = [Products.Memberships["royalty_7_day_sub"].Days],
        ["royal_30_days"] = [Products.Memberships["royalty_30_day_sub"].Days],
        ["royal_90_days"] = [Products.Memberships["royalty_90_day_sub"].Days],
        ["shop_double_value"] = [SCShopGoldGem.Double / SCShopGoldGem.NoSale],
        ["chest_open_one"] = [1], ["chest_open_ten"] = [ChestPrice.Ten],
        ["booster_x2_gold"] = [CacheGameStatic.TimesOfBooster], ["booster_x2_energy"] = [CacheGameStatic.TimesOfBooster],
        ["booster_x2_gem"] = [CacheGameStatic.TimesOfBooster], ["booster_x2_card"] = [CacheGameStatic.TimesOfBooster],
        ["des_x2_gold"] = [CacheGameStatic.TimesOfBooster], ["des_x2_energy"] = [CacheGameStatic.TimesOfBooster],
        ["des_x2_gem"] = [CacheGameStatic.TimesOfBooster], ["des_x2_card"] = [CacheGameStatic.TimesOfBooster],
        ["x2_gold_today"] = [PopupPushSaleGoldGem.Times], ["x2_gem_today"] = [PopupPushSaleGoldGem.Times],
        ["highlight_x2_gem"] = [SCShopGoldGem.Double / SCShopGoldGem.NoSale],
        ["pack_about_lunar"] = [100 / PopupIOSLunarPack.ratioRewardBonus],
        ["des_wish_list"] = [WishListLuckyBox.SlotsOfKind], ["wish_list_is_full"] = [WishListLuckyBox.SlotsOfKind],
        ["m_panel_first_purchase"] = [WrapperFirstPurchase.FIRST_PURCHASE_PACK.Count],
        ["pilot_squad_hint"] = [PilotSquadSheetSource.GetDictionary().Values.Min(row => row.star), 2, 3],
        ["msg_introduce_foundry"] = [WrapperRecruitPilot.MaterialsOfFoundry], ["msg_require_foundry"] = [WrapperRecruitPilot.MaterialsOfFoundry],
        ["engine_info"] = [KindsOfEngines], ["shop_engine_set"] = [KindsOfEngines], ["tooltip_loading_scene_11"] = [KindsOfEngines],
        ["title_have_combo_engine_star"] = [KindsOfEngines], ["title_have_combo_engine_star_one"] = [KindsOfEngines],

        ["engine1_passive_des_replace"] = [EngineItem.MostStacks], ["engine2_passive_des_replace"] = [EngineItem.MostStacks],
        ["endless_aircraft_super_skill_boost_descreption_replace"] = [ItemBonus24.Uses],
        ["endless_wing_super_skill_boost_descreption_replace"] = [ItemBonus25.Uses],
        ["info_skill_19"] = [(int)(1 / new Aircraft19ThunderGodWrath().dmgPerSecond)],
        ["info_skill_171"] = [1 + (int)new WingBerserkHunter().PowerBonus],
        ["pilot_forte_des_06"] = [(int)PilotItem.DataForte[6][0]],

        ["home_seven_days"] = [WrapperEvent7Days.LastDay + 1], ["chest_seven_days"] = [WrapperEvent7Days.LastDay + 1],
        ["chest_seven_days_info"] = [WrapperEvent7Days.LastDay + 1], ["chest_seven_days_special_info"] = [WrapperEvent7Days.LastDay + 1],
        ["m_panel_event_7day"] = [WrapperEvent7Days.LastDay + 1], ["highlight_seven_days"] = [WrapperEvent7Days.LastDay + 1],
        ["server_board_seven_days"] = [WrapperEvent7Days.LastDay + 1],
        ["title_seven_day_login"] = [SevenDayLogin.Days], ["msg_seven_day_login"] = [SevenDayLogin.Days],
        ["msg_available_in_7_day_login"] = [SevenDayLogin.Days],
        ["new_year_login_about"] = [Told("events/new_year_login", "first.rewards") + 1], // The last is the secret.
        ["server_mail_welcome"] = [Told("server/welcome_mail", "items.1.item")],
        ["server_mail_thanksgiving"] = [Told("server/greetings/thanksgiving", "items")],
        ["anniversary_pictures"] = [Told("events/anniversary_season", "first.numPictures")],
        ["carnival_about"] = [Told("events/carnival", "schedule.playDays") / 7],
        ["mid_autumn_lantern_how"] = [MidAutumn2023.WrapperMidAutumn2023.TIME_SPIN_TO_MAX],
        ["msg_upgrade_event"] = [Told("events/upgrade", "settings.tabs") / 2], // Levels and stars of each ship.
        ["bf_lists_about"] = [Told("events/black_friday_lists", "settings.blackPack")],
        ["feast_about"] = [Told("events/feast", "first.ticketBossFight")], ["feast_rule"] = [ThanksgivingRules.Seconds / 60],
        ["feast_pack_five"] = [Thanksgiving_TicketPackSheetSource.Get(1).amount.Sum()],
        ["feast_pack_last"] = [Thanksgiving_TicketPackSheetSource.Get(3).amount.Length],
        ["anniversary_days"] = [Anniversary4th.LoginDays], ["anniversary_about"] = [Anniversary4th.LoginDays],
        ["msg_you_can_unlock_new_exploration_level"] = [Told("server/exploration", "levelOfTwoSlots")],

        ["title_race_0"] = [Told("events/daily_race", "settings.minutes.0")], ["title_race_1"] = [Told("events/daily_race", "settings.minutes.1") / 60],
        ["title_race_2"] = [Told("events/daily_race", "settings.minutes.2") / 60],
        ["msg_race_about"] = [DailyServer.SecondsInLobby / 60, RaceChests.Of(RaceChests.Early, () => default).Count],
        ["msg_assault_objective"] = [AssaultRun.Stages], ["msg_mode_extra_rescue"] = [Trials.Pilots],
        ["msg_collection_day_2"] = [Told("server/clan_war", "runes")], ["msg_complete_level_war_day"] = [FightsOfDay(1)],
        ["msg_war_day_2"] = [FightsOfDay(2)], ["msg_end_game"] = [FightsOfDay(5)],
        ["msg_tower_about"] = [ClimbTowerLeaderBoard.Floors],
        ["tower_skill_6"] = [2], ["tower_skill_9"] = [1], ["tower_skill_11"] = [2], ["tower_skill_13"] = [1], // A pair of drones; one line more.
        ["msg_pvp_competive_des"] = [PvpCompetitionData.LastSeat, PvpCompetitionInfo.Rounds], ["msg_rule_pvp_competive_1"] = [PvpCompetitionData.LastSeat],
        ["msg_rule_pvp_competive_2"] = [PvpCompetitionPlayer.Plays, PvpCompetitionPlayer.Slots],
        ["name_frame_8"] = [Told("server/competition", "prizes.3.lastPlace")], ["info_frame_8"] = [Told("server/competition", "prizes.3.lastPlace")],
        ["tournament_rule_2"] = [Told("server/tournament", "secondsPerTicket") / 3600],
        ["tournament_rule_4"] = [Told("server/tournament", "losses")], ["msg_lose_3_battle_in_a_row"] = [Told("server/tournament", "losses")],
        ["name_frame_3"] = [Told("server/duels", "framePlaces.2")], ["name_frame_4"] = [Told("server/duels", "framePlaces.3")],
        ["info_frame_3"] = [Told("server/duels", "framePlaces.1") + 1, Told("server/duels", "framePlaces.2")],
        ["info_frame_4"] = [Told("server/duels", "framePlaces.2") + 1, Told("server/duels", "framePlaces.3")],
    };

    /// <summary>Older texts that no screen shows. A number in one of them counts as soon as it is named anywhere.</summary>
    private static readonly string[] Unshown =
    [
        "gen_2_technology_lab", "label_tier_2_shop", "month_singular", "week_singular", "msg_you_can_request_8_hours",
        "popup_vip_1_life_per_day", "popup_vip_1_power_up_per_day", "popup_vip_1_spin_per_day", "popup_vip_2_percent_plane_damage",
        "popup_vip_5_percent_plane_damage", "popup_vip_10_percent_plane_damage", "popup_vip_20_percent_drone_damage", "popup_vip_30_percent_drop_gold",
        "popup_vip_50_percent_drop_gold", "rank_1st", "rank_2nd", "rank_3rd", "rank_4th", "rank_4th_10th", "rank_11th_60th", "top_10_ranking_reward",
        "title_a_clan_war_last_5_days", "des_foundry", "endless_aircraft_super_skill_boost_descreption", "endless_health_boost_descreption",
        "endless_wing_super_skill_boost_descreption", "msg_boss_assault_1_run_a_day", "msg_card_double_in_chest", "msg_drone_each_attemp",
        "msg_engine_3_pack", "msg_x2_reward_weeken", "popup_vip_100_percent_drop_gold", "popup_vip_x2_reward_daily_task", "text_double_ticket",
        "title_x3_first_time", "zodiac_war_info_boss_passive_4", "zodiac_war_info_boss_passive_10", "zodiac_war_info_boss_passive_16",
    ];

    /// <summary>Words for numbers that nobody tunes: figures of speech, and what is so by its very nature, such as a squad's two drones.</summary>
    private static readonly string[] Sayings =
    [
        "chest_about_diamond", "hub_coop_about", "lunar_spin_ten", "m_tutorial_second_drone", "msg_choose_stake", "msg_rate_rate_ques",
        "msg_you_have_use_two_drone", "quest_kill_boss_world_a_with_your_health_over_50", "save_choice_title", "server_mail_farm", "shop_about_tier2",
        "tooltip_loading_scene_6", "tooltip_loading_scene_12",
    ];

    /// <summary>How English writes what other languages may have as a digit.</summary>
    private static readonly Dictionary<string, string> Words = new()
    {
        ["1"] = "", ["2"] = "two|second|twice|double|half|both", ["3"] = "three|triple", ["4"] = "four|quarter|semi", ["5"] = "five|may", ["6"] = "six",
        ["7"] = "seven|july|week", ["8"] = "quarter-final", ["9"] = "nine|september", ["10"] = "ten", ["11"] = "eleven|november", ["15"] = "fifteen",
        ["20"] = "twenty", ["30"] = "half-hour", ["100"] = "hundred",
    };

    private static int KindsOfEngines => Enum.GetValues<EngineTypeEnum>().Length;

    private static string Root => Path.GetDirectoryName(ContentFolder.Source)!;

    /// <summary>A number that is written into a text's gap stays when somebody tunes the game: it has to come from where the game reads it.</summary>
    [Fact]
    public void No_text_is_told_a_number_that_the_game_does_not_go_by()
    {
        var source = Path.Combine(Root, "src");
        var told = from file in Directory.EnumerateFiles(source, "*.cs", SearchOption.AllDirectories)
                   from line in File.ReadLines(file).Index()
                   where NumberInGap().IsMatch(line.Item)
                   select $"{Path.GetRelativePath(source, file)}:{line.Index + 1} {line.Item.Trim()}";
        Assert.Empty(told);
    }

    /// <summary>So does one in the text itself. Give it a gap that the screen fills; only where that can't be, name here what it has to agree with.</summary>
    [Fact]
    public void Every_number_of_a_text_is_filled_in_or_tied_to_the_game_s_own()
    {
        var english = TextFile.Read(Language.English);
        Assert.Empty(
            from text in english
            where !Tied.ContainsKey(text.Key) && !Unshown.Contains(text.Key)
                // The blessings and curses of the tower act on nothing, and no room tells of them.
                && !text.Key.StartsWith("tower_effect_", StringComparison.Ordinal)
                && DigitsOf(Names().Replace(text.Value, "")).Any()
            select $"{text.Key}: {text.Value}");
        Assert.Empty(
            from tie in Tied
            let said = DigitsOf(english[tie.Key]).ToList()
            let numbers = tie.Value.Select(number => $"{number}").ToList()
            where said.Except(numbers).Any() || numbers.Except(said).Any(number => !IsSaidInWords(english[tie.Key], number))
            select $"{tie.Key}: {english[tie.Key]} The game has {string.Join(" and ", numbers)}");
    }

    /// <summary>"Twice the gold" is a promise as well. Tie it, or say here that it is none.</summary>
    [Fact]
    public void Every_number_in_words_is_tied_or_a_saying() => Assert.Empty(
        from text in TextFile.Read(Language.English)
        where !Tied.ContainsKey(text.Key) && !Unshown.Contains(text.Key) && !Sayings.Contains(text.Key)
            && !Stories().IsMatch(text.Key) && NumberInWords().IsMatch(text.Value)
        select $"{text.Key}: {text.Value}");

    [Fact]
    public void Texts_without_a_true_number_are_shown_nowhere()
    {
        var files = Directory.EnumerateFiles(Path.Combine(Root, "src"), "*.cs", SearchOption.AllDirectories)
            .Concat(new[] { "ui", "server", "events", "promotions" }.SelectMany(folder =>
                Directory.EnumerateFiles(Path.Combine(ContentFolder.Source, folder), "*", SearchOption.AllDirectories)))
            .Where(file => !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}", StringComparison.Ordinal));
        Assert.Empty(
            from file in files
            let text = File.ReadAllText(file)
            from term in Unshown
            where text.Contains(term, StringComparison.Ordinal) && Regex.IsMatch(text, $@"\b{term}\b")
            select $"{file}: {term}");
    }

    /// <summary>A label reads its term as it stands: with a gap it would show "%{number}" until somebody writes over it.</summary>
    [Fact]
    public void No_label_of_a_template_has_a_term_with_a_gap()
    {
        var english = TextFile.Read(Language.English);
        Assert.Empty(
            from file in Directory.EnumerateFiles(ContentFolder.Source, "*.xml", SearchOption.AllDirectories)
            from Match term in TermOfLabel().Matches(File.ReadAllText(file))
            where english.TryGetValue(term.Groups[1].Value, out var text) && text.Contains("%{", StringComparison.Ordinal)
            select $"{Path.GetFileName(file)}: {term.Value}");
    }

    /// <summary>A translation that keeps an old number, or has lost one, is found by nobody who reads only English.</summary>
    [Fact]
    public void Every_language_has_the_numbers_of_the_English_text()
    {
        var english = TextFile.Read(Language.English);
        Assert.Empty(
            from language in Language.All
            from text in TextFile.Read(language)
            let original = english[text.Key]
            let expected = DigitsOf(original).ToList()
            let said = DigitsOf(text.Value).ToList()
            where expected.Except(said).Any() || said.Except(expected).Any(number => !IsSaidInWords(original, number))
            select $"{language.Name}, {text.Key}: {text.Value}");
    }

    private static IEnumerable<string> DigitsOf(string text) => Digits().Matches(GapOrColour().Replace(text, "")).Select(match => match.Value);

    private static bool IsSaidInWords(string english, string number) =>
        Words.TryGetValue(number, out var words) && Regex.IsMatch(english, $@"\b({words})", RegexOptions.IgnoreCase);

    /// <summary>Rounds of the clan war on one of its days.</summary>
    private static int FightsOfDay(int day) => Enumerable.Range(1, 12).Count(round => ClanWarInfo.At(round).getDay == day);

    /// <summary>A number of the server's settings, or how many things a list has there.</summary>
    private static int Told(string file, string path)
    {
        var settings = JsonNode.Parse(File.ReadAllText(Path.Combine(ContentFolder.Source, file + ".json")),
            documentOptions: new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true })!;
        var told = path.Split('.').Aggregate(settings, (node, step) => node is JsonArray ? node[int.Parse(step)]! : node[step]!);
        return told is JsonArray list ? list.Count : int.Parse(Digits().Match($"{told}").Value);
    }

    /// <summary>Markup such as [FFE08A] is no number, and a countdown may begin with 0.</summary>
    [GeneratedRegex("""Replace\("\{?%?\{[^"]*"\s*,\s*(\$?"(\[[^\]"]*\]|[^"\[{0-9])*[0-9]|PercentText\.Of\([0-9])|WithNumber\([1-9]""")]
    private static partial Regex NumberInGap();

    [GeneratedRegex("<Label [^>]*Term=\"(\\w+)\"")]
    private static partial Regex TermOfLabel();

    /// <summary>Ships, a key, and a mode.</summary>
    [GeneratedRegex("Ki84|Delta7|F11|2v2")]
    private static partial Regex Names();

    [GeneratedRegex(@"\b(two|three|four|five|six|seven|eight|nine|ten|eleven|twelve|fifteen|twenty|thirty|fifty|hundreds?|thousands?"
        + @"|fourth|fifth|sixth|seventh|tenth|twice|doubled?|doubles|triple|half|halves|quarter)\b", RegexOptions.IgnoreCase)]
    private static partial Regex NumberInWords();

    /// <summary>
    /// Names, tales, the shapes of a world's enemies, the barrels that a weapon is drawn with, and the tower's blessings and curses, which act on nothing.
    /// </summary>
    [GeneratedRegex(@"^(des_pilot_|pilot_description_|wing(man)?\d+_|skill\d+_name|info_skill_|msg_aircraft_|msg_wingman_|server_clan_|tower_effect_"
        + "|clip_world_)")]
    private static partial Regex Stories();

    [GeneratedRegex(@"%\{\w+\}|\{%\w+\}|\{\d[^}]*\}|\[[0-9A-Fa-f]{6}\]")]
    private static partial Regex GapOrColour();

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Digits();
}
