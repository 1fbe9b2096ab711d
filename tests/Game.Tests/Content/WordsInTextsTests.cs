/*
 * Checks the game's texts against rules that no translator sees at a glance: length, shared
 * vocabulary, matching titles and month names. The tests read the texts of a language as a
 * dictionary by key and mostly gather the offenders into a query that must come out empty, so a
 * failure shows which texts to mend. The two tests on vocabulary share the rows of Table(), one
 * using the exceptions in its last column and the other checking that they are still needed.
 * Months and SameName hold the expectations for the other two, and Months must list its names in
 * calendar order because it is read by index.
 */
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Quorvel.Game.Tests;

public partial class WordsInTextsTests
{
    /// <summary>The months in which letters come, as the texts write them after their "in".</summary>
    private static readonly Dictionary<string, string[]> Months = new()
    {
        ["en"] = ["January", "February", "March", "April", "May", "June", "July", "August", "September", "October", "November", "December"],
        ["de"] = ["Januar", "Februar", "März", "April", "Mai", "Juni", "Juli", "August", "September", "Oktober", "November", "Dezember"],
        ["es"] = ["enero", "febrero", "marzo", "abril", "mayo", "junio", "julio", "agosto", "septiembre", "octubre", "noviembre", "diciembre"],
        ["fr"] = ["janvier", "février", "mars", "avril", "mai", "juin", "juillet", "août", "septembre", "octobre", "novembre", "décembre"],
        ["id"] = ["Januari", "Februari", "Maret", "April", "Mei", "Juni", "Juli", "Agustus", "September", "Oktober", "November", "Desember"],
        ["it"] = ["gennaio", "febbraio", "marzo", "aprile", "maggio", "giugno", "luglio", "agosto", "settembre", "ottobre", "novembre", "dicembre"],
        ["ja"] = [.. Enumerable.Range(1, 12).Select(month => $"{month}月")], ["ko"] = [.. Enumerable.Range(1, 12).Select(month => $"{month}월")],
        ["pt"] = ["janeiro", "fevereiro", "março", "abril", "maio", "junho", "julho", "agosto", "setembro", "outubro", "novembro", "dezembro"],
        ["ru"] = ["январе", "феврале", "марте", "апреле", "мае", "июне", "июле", "августе", "сентябре", "октябре", "ноябре", "декабре"],
        ["th"] = ["มกราคม", "กุมภาพันธ์", "มีนาคม", "เมษายน", "พฤษภาคม", "มิถุนายน", "กรกฎาคม", "สิงหาคม", "กันยายน", "ตุลาคม", "พฤศจิกายน", "ธันวาคม"],
        ["tr"] = ["ocak", "şubat", "mart", "nisan", "mayıs", "haziran", "temmuz", "ağustos", "eylül", "ekim", "kasım", "aralık"],
        ["vi"] = ["Giêng", "Hai", "Ba", "Tư", "Năm", "Sáu", "Bảy", "Tám", "Chín", "Mười", "Mười Một", "Mười Hai"],
        ["zh"] = ["一月", "二月", "三月", "四月", "五月", "六月", "七月", "八月", "九月", "十月", "十一月", "十二月"],
    };

    /// <summary>What a letter or a button calls as its page is titled.</summary>
    private static readonly Dictionary<string, string> SameName = new()
    {
        ["server_board_weekly"] = "title_weekly_event", ["server_board_upgrade"] = "title_upgrade_event", ["server_board_evolve"] = "title_upgrade_event",
        ["server_board_lucky_draw"] = "highlight_lucky_christmas", ["server_board_seven_days"] = "m_panel_event_7day",
        ["name_frame_group_pvp"] = "title_duels", ["key_pvp"] = "hub_duel", ["name_frame_group_competitive"] = "hub_competition",
        ["clan_war_ranking"] = "leaderboard",
    };

    /// <summary>A clip lasts five seconds, and there is a picture to be seen as well.</summary>
    [Fact]
    public void What_a_clip_tells_is_read_before_it_ends() =>
        Assert.Empty(
            from language in Language.All
            from text in TextFile.Read(language)
            where text.Key.StartsWith("clip_", StringComparison.Ordinal) && Plain(text.Value).Length > 77
            select $"{language.Code}: {text.Value}");

    /// <summary>Who has learnt what a squad is looks for that word everywhere. The table is content/texts/words.txt.</summary>
    [Fact]
    public void A_thing_is_called_by_the_same_word_in_all_texts_of_a_language()
    {
        // The first row is the heading: its first cell stands over the English words, its last
        // over the exceptions, and the cells between are language codes. These must be the codes
        // of Language.All without "en", in whatever order, so a new language fails here until it
        // has a column.
        var (english, rows) = (TextFile.Read(Language.English), Table());
        var languages = rows[0][1..^1];
        Assert.Equal(Language.All.Select(language => language.Code).Except(["en"]).Order(), languages.Order());
        // The column is counted among the languages alone, so a row's words for it are at column +
        // 1, after the English word at 0.
        foreach (var (column, code) in languages.Index())
        {
            // Plain also puts the texts into lower case, while the words of the table are compared
            // as they stand, so those have to be written in lower case. A cell may offer several
            // words: with "a/b", a text passes if it contains either. The English word goes into
            // the pattern unescaped, with an optional plural s, and matches whole words in either
            // case.
            var texts = TextFile.Read(Language.WithCode(code)!).ToDictionary(text => text.Key, text => Plain(text.Value));
            Assert.Empty(
                from row in rows.Skip(1)
                let said = new Regex($@"\b{row[0]}s?\b", RegexOptions.IgnoreCase)
                let words = row[column + 1].Split('/')
                let others = row[^1].Split(' ')
                from text in english
                where said.IsMatch(Gap().Replace(text.Value, "")) && !Stories().IsMatch(text.Key) && !others.Contains(text.Key)
                    && !Array.Exists(words, word => texts[text.Key].Contains(word, StringComparison.Ordinal))
                select $"{code}, {text.Key}: no \"{row[column + 1]}\" for \"{row[0]}\" in {texts[text.Key]}");
        }
    }

    /// <summary>An exception that is none any more would hide the next slip.</summary>
    [Fact]
    public void Each_exception_of_the_words_is_needed()
    {
        // The same slice as in the test above, so a language's place in texts is again one less
        // than its column in a row.
        var (english, rows) = (TextFile.Read(Language.English), Table());
        var texts = rows[0][1..^1].Select(code => TextFile.Read(Language.WithCode(code)!)).ToArray();
        // An exception is needed while its key exists in English and at least one language has a
        // text there without any of its words. If every language uses a proper word, or the key is
        // gone, it is reported. Empty entries are dropped because a row without exceptions ends in
        // an empty cell, which would otherwise count as an unknown key.
        Assert.Empty(
            from row in rows.Skip(1)
            from term in row[^1].Split(' ', StringSplitOptions.RemoveEmptyEntries)
            where !english.ContainsKey(term) || !texts.Index().Any(language =>
                !Array.Exists(row[language.Index + 1].Split('/'), word => Plain(language.Item[term]).Contains(word, StringComparison.Ordinal)))
            select $"{row[0]}: {term}");
    }

    [Fact]
    public void A_letter_or_a_button_has_the_name_that_stands_on_its_page()
    {
        foreach (var language in Language.All)
        {
            // These texts are compared raw, not through Plain, so a difference in capitals or in a
            // place to break the line fails too.
            var texts = TextFile.Read(language);
            Assert.Empty(SameName.Where(pair => texts[pair.Key] != texts[pair.Value])
                .Select(pair => $"{language.Name}: {texts[pair.Key]}, on its page {texts[pair.Value]}"));
        }
    }

    /// <summary>An avatar or a frame that comes with a greeting says when; the greeting's day may move.</summary>
    [Fact]
    public void A_month_in_a_text_is_the_one_in_which_the_letter_comes()
    {
        var english = TextFile.Read(Language.English);
        // Counts the items whose English text names a month, so that the test cannot pass by
        // finding nothing to check.
        var tied = 0;
        foreach (var file in Directory.EnumerateFiles(Path.Combine(ContentFolder.Source, "server", "greetings"), "*.json"))
        {
            var greeting = JsonDocument.Parse(File.ReadAllText(file)).RootElement;
            // A greeting without a "from" has no month to compare with.
            if (!greeting.TryGetProperty("from", out var from)) continue;
            // The date starts with a two-digit month; "12" becomes 11, the index of December in
            // Months.
            var month = int.Parse(from.GetString()![..2]) - 1;
            foreach (var item in greeting.GetProperty("items").EnumerateArray())
            {
                // Builds the key of the item's description: an avatar whose "v" is 5 gives
                // "info_avt_5". Another kind gets no prefix, only its bare value.
                var term = item.GetProperty("k").GetInt32() switch
                {
                    (int)ItemTypeEnum.Avatar => "info_avt_", (int)ItemTypeEnum.Frame => "info_frame_", _ => "",
                } + item.GetProperty("v");
                // Any month will do here, not just the right one, or a text with a wrong month
                // would be skipped instead of checked. Case matters, so the verb "may" within a
                // sentence is not taken for the month.
                if (!english.TryGetValue(term, out var text) || !Months["en"].Any(name => Regex.IsMatch(text, $@"\b{name}\b"))) continue;
                tied++;
                foreach (var language in Language.All)
                    Assert.True(Plain(TextFile.Read(language)[term]).Contains(Plain(Months[language.Code][month]), StringComparison.Ordinal),
                        $"{Path.GetFileName(file)} comes in {Months["en"][month]}, but {language.Name} says {TextFile.Read(language)[term]}");
            }
        }
        // Changes whenever an avatar or a frame whose text names a month is added to or taken from
        // the dated greetings.
        Assert.Equal(8, tied);
    }

    /// <summary>
    /// Lines starting with # are remarks. An empty line would throw at line[0], so the table must
    /// have none.
    /// </summary>
    private static string[][] Table() =>
        [.. File.ReadLines(Path.Combine(ContentFolder.Source, "texts", "words.txt")).Where(line => line[0] != '#')
            .Select(line => line.Split('|', StringSplitOptions.TrimEntries))];

    /// <summary>Without the places at which a line may end.</summary>
    private static string Plain(string text) => text.Replace("\u200b", "").Replace('İ', 'i').ToLowerInvariant();

    /// <summary>
    /// Finds placeholders such as %{name}, which are cut out before the search so that the name of
    /// one is not taken for a word of the text.
    /// </summary>
    [GeneratedRegex(@"%\{\w+\}")]
    private static partial Regex Gap();

    /// <summary>Names and tales go their own ways.</summary>
    [GeneratedRegex(@"^(des_pilot_|pilot_description_|wing(man)?\d+_|aircraft\d+_des|skill\d+_name|info_skill_|info_avt_|name_avt_|msg_aircraft_|msg_wingman_"
        + "|msg_drone_|server_clan_|MESS_|tooltip_loading)")]
    private static partial Regex Stories();
}
