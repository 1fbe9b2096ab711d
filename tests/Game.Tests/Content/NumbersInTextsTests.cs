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
        ["des_wish_list"] = [WishListLuckyBox.SlotsOfKind], ["wish_list_is_full"] = [WishListLuckyBox.SlotsOfKind],
        ["m_panel_first_purchase"] = [WrapperFirstPurchase.FIRST_PURCHASE_PACK.Count],
        ["pilot_squad_hint"] = [PilotSquadSheetSource.GetDictionary().Values.Min(row => row.star), 2, 3],

        ["home_seven_days"] = [WrapperEvent7Days.LastDay + 1], ["chest_seven_days"] = [WrapperEvent7Days.LastDay + 1],
        ["chest_seven_days_info"] = [WrapperEvent7Days.LastDay + 1], ["chest_seven_days_special_info"] = [WrapperEvent7Days.LastDay + 1],
        ["anniversary_days"] = [Anniversary4th.LoginDays], ["anniversary_about"] = [Anniversary4th.LoginDays],
        ["msg_you_can_unlock_new_exploration_level"] = [Told("server/exploration", "levelOfTwoSlots")],

        ["msg_race_about"] = [DailyServer.SecondsInLobby / 60], ["msg_mode_extra_rescue"] = [Trials.Pilots],
        ["msg_tower_about"] = [ClimbTowerLeaderBoard.Floors],
        ["tower_skill_6"] = [2], ["tower_skill_9"] = [1], ["tower_skill_11"] = [2], ["tower_skill_13"] = [1], // A pair of drones; one line more.
        ["msg_pvp_competive_des"] = [PvpCompetitionData.LastSeat, PvpCompetitionInfo.Rounds], ["msg_rule_pvp_competive_1"] = [PvpCompetitionData.LastSeat],
        ["tournament_rule_2"] = [Told("server/tournament", "secondsPerTicket") / 3600],
        ["tournament_rule_4"] = [Told("server/tournament", "losses")], ["msg_lose_3_battle_in_a_row"] = [Told("server/tournament", "losses")],
        ["name_frame_3"] = [Told("server/duels", "framePlaces", 2)], ["name_frame_4"] = [Told("server/duels", "framePlaces", 3)],
        ["info_frame_3"] = [Told("server/duels", "framePlaces", 1) + 1, Told("server/duels", "framePlaces", 2)],
        ["info_frame_4"] = [Told("server/duels", "framePlaces", 2) + 1, Told("server/duels", "framePlaces", 3)],
    };

    /// <summary>Older texts that no screen shows. A number in one of them counts as soon as it is named anywhere.</summary>
    private static readonly string[] Unshown =
    [
        "gen_2_technology_lab", "label_tier_2_shop", "month_singular", "week_singular", "msg_available_in_7_day_login", "msg_you_can_request_8_hours",
        "popup_vip_1_life_per_day", "popup_vip_1_power_up_per_day", "popup_vip_1_spin_per_day", "popup_vip_2_percent_plane_damage",
        "popup_vip_5_percent_plane_damage", "popup_vip_10_percent_plane_damage", "popup_vip_20_percent_drone_damage", "popup_vip_30_percent_drop_gold",
        "popup_vip_50_percent_drop_gold", "rank_1st", "rank_2nd", "rank_3rd", "rank_4th", "rank_4th_10th", "rank_11th_60th", "top_10_ranking_reward",
        "title_a_clan_war_last_5_days",
    ];

    /// <summary>How English writes what other languages may have as a digit.</summary>
    private static readonly Dictionary<string, string> Words = new()
    {
        ["1"] = "", ["2"] = "two|second|twice|double|half|both", ["3"] = "three|triple", ["4"] = "four|quarter|semi", ["5"] = "five", ["6"] = "six",
        ["7"] = "seven|july|week", ["8"] = "quarter-final", ["9"] = "nine|september", ["10"] = "ten", ["11"] = "eleven|november", ["15"] = "fifteen",
        ["20"] = "twenty", ["30"] = "half-hour", ["100"] = "hundred",
    };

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

    /// <summary>A number of the server's settings; some stand in a list.</summary>
    private static int Told(string file, string name, int? place = null)
    {
        var settings = JsonNode.Parse(File.ReadAllText(Path.Combine(ContentFolder.Source, file + ".json")),
            documentOptions: new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true })!;
        return (int)(place is { } index ? settings[name]![index]! : settings[name]!);
    }

    /// <summary>Markup such as [FFE08A] is no number, and a countdown may begin with 0.</summary>
    [GeneratedRegex("""Replace\("\{?%?\{[^"]*"\s*,\s*(\$?"(\[[^\]"]*\]|[^"\[{0-9])*[0-9]|PercentText\.Of\([0-9])|WithNumber\([1-9]""")]
    private static partial Regex NumberInGap();

    /// <summary>Ships, a key, and a mode.</summary>
    [GeneratedRegex("Ki84|Delta7|F11|2v2")]
    private static partial Regex Names();

    [GeneratedRegex(@"%\{\w+\}|\{%\w+\}|\{\d[^}]*\}|\[[0-9A-Fa-f]{6}\]")]
    private static partial Regex GapOrColour();

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Digits();
}
