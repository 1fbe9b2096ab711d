/*
 * Compares the texts of each language with the English ones, term by term, using the small regular
 * expressions at the end to find placeholders, colour marks, noun forms and percent signs. Tests
 * that only read TextFile leave the game's state alone. The others switch
 * LocalizationManager.CurrentLanguage, which is static, and read texts through ScriptLocalization,
 * PercentText or DayText. Dispose therefore sets English again after each test.
 */
using System.Text.RegularExpressions;
using Quorvel.Game.Core;

namespace Quorvel.Game.Tests.Core;

public sealed partial class LocalizationTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test and disposes it afterwards, so a test that fails in
    /// the middle of a switch still leaves English to the next one.
    /// </summary>
    public void Dispose() => LocalizationManager.CurrentLanguage = "English";

    [Fact]
    public void Every_language_fits_the_English_texts()
    {
        var english = TextFile.Read(Language.English);
        Assert.All(english, row => Assert.False(string.IsNullOrWhiteSpace(row.Value), row.Key + " has no text"));
        foreach (var language in Language.All)
        {
            var texts = TextFile.Read(language);
            // Terms are compared in both directions: here those that the language lacks, and in
            // the loop below those that English does not know.
            Assert.Empty(english.Keys.Except(texts.Keys).Select(term => $"{language.Name} lacks {term}"));
            foreach (var (term, text) in texts)
            {
                var place = $"{language.Name}, {term}";
                Assert.True(english.TryGetValue(term, out var original), place + ": no such term");
                // Sets are compared, so a translation may change the order of the values or repeat
                // one, but may neither drop nor invent any.
                Assert.True(Placeholders(original).SetEquals(Placeholders(text)), place + ": other placeholders than in English");
                Assert.True(Brackets().Count(original) == Brackets().Count(text), place + ": other colour marks than in English");
                Assert.True(text.Count(letter => letter == '{') == text.Count(letter => letter == '}'), place + ": a brace without its partner");
                // Only the number of parts counts, not their wording: "{day|days}" splits into
                // two, which fits a language for which NumberForms.CountIn gives 2.
                Assert.All(Forms().Matches(text),
                    forms => Assert.True(forms.Value.Split('|').Length == NumberForms.CountIn(language.Code), place + ": not all forms of a counted noun"));
                // The first placeholder has to stand before the forms, because they are chosen by
                // a number that comes earlier in the text.
                Assert.All(Forms().Matches(text),
                    forms => Assert.True(text.IndexOf("%{", StringComparison.Ordinal) is >= 0 and var number && number < forms.Index,
                        place + ": forms, but no number before them"));
            }
        }
    }

    /// <summary>"Times: 3" gets round the forms of "3 times", and "3 time" forgets them. Only words that never bend have none.</summary>
    [Fact]
    public void A_counted_noun_is_bent_wherever_English_bends_it()
    {
        var unbending = new Dictionary<string, string[]>
        {
            ["de"] = ["mal", "Booster", "Gegner", "Kampagnenlevel", "Leben", "Level", "Piloten", "Vizeanführer"],
            ["fr"] = ["fois", "bonus", "boss", "mois"],
            ["it"] = ["abilità", "booster", "boss", "power", "video"],
        };
        // Maps each term to the placeholder its noun is bent after, so "%{num} {day|days}" gives
        // "%{num}". A text without forms does not match, its group is empty, and the check below
        // passes over the term.
        var counted = TextFile.Read(Language.English).ToDictionary(row => row.Key, row => Counted().Match(row.Value).Groups[1].Value);
        foreach (var language in Language.All)
        {
            var texts = TextFile.Read(language);
            // A language that bends no nouns has no forms to dodge.
            if (!texts.Values.Any(text => Forms().IsMatch(text))) continue;
            // A language that is not in the list gets an empty one, so each of its counted nouns
            // needs forms.
            var words = unbending.GetValueOrDefault(language.Code, []);
            // A row is reported if English bends a noun, the translation has no forms, and the
            // same placeholder is not directly followed by one of the listed words. The comparison
            // is exact, so "%{num} Level" passes in German while "%{num} level" does not.
            Assert.Empty(
                texts.Where(row => counted[row.Key] is { Length: > 0 } number && !Forms().IsMatch(row.Value)
                    && !CountedWord().Matches(row.Value).Any(match => match.Groups[1].Value == number && words.Contains(match.Groups[2].Value)))
                    .Select(row => $"{language.Name}, {row.Key}: {row.Value}"));
        }
    }

    /// <summary>Some values bring their sign along: a second one in the text makes "25%%".</summary>
    [Fact]
    public void A_percentage_has_its_sign_once()
    {
        var english = TextFile.Read(Language.English);
        foreach (var language in Language.All)
            Assert.Empty(TextFile.Read(language).Where(row => Signs(row.Value) != Signs(english[row.Key]))
                .Select(row => $"{language.Name}, {row.Key}: {row.Value}"));

        // Placeholders become "#" first, so that their own "%" is not taken for a sign. "%{num}%"
        // turns into "#%" and counts one, "%{num}%%" turns into "#%%" and counts two.
        static int Signs(string text) => SignAtValue().Count(Placeholder().Replace(text, "#"));
    }

    /// <summary>
    /// Placeholders become "0" so that a mark directly behind a value is seen as one behind a
    /// digit: "%{num}!" is tested as "0!" and reported. A no-break space before the mark passes.
    /// </summary>
    [Fact]
    public void A_line_never_begins_with_a_French_mark() =>
        Assert.Empty(TextFile.Read(Language.WithCode("fr")!).Where(row => LooseMark().IsMatch(Placeholder().Replace(row.Value, "0")))
            .Select(row => $"{row.Key}: {row.Value}"));

    /// <summary>Packs cost shop credit, and its sign is no currency's.</summary>
    [Fact]
    public void No_text_asks_for_dollars() =>
        Assert.All(Language.All, language => Assert.DoesNotContain(TextFile.Read(language), row => row.Value.Contains('$')));

    /// <summary>
    /// The running time is a separate label behind the text, so words after "%{time}" would have no
    /// place to go.
    /// </summary>
    [Theory]
    [InlineData("reset_in")]
    [InlineData("msg_start_in")]
    [InlineData("msg_sign_up_closes_in")]
    [InlineData("msg_next_registration")]
    public void A_time_that_is_counted_on_a_label_of_its_own_comes_last(string term) =>
        Assert.All(Language.All, language => Assert.EndsWith("%{time}", TextFile.Read(language)[term]));

    /// <summary>A word that one of them translates was forgotten in the others. Keys are called what is printed on them.</summary>
    [Fact]
    public void A_name_stands_in_Latin_letters_in_all_other_scripts_or_in_none()
    {
        // Latin words are the only thing these five languages can be compared by without knowing
        // them. The words are sorted, so their order in the sentence does not matter, but their
        // number does.
        var scripts = new[] { "ja", "ko", "ru", "th", "zh" }.Select(code => TextFile.Read(Language.WithCode(code)!)).ToArray();
        foreach (var term in scripts[0].Keys.Where(term => !term.StartsWith("msg_keys", StringComparison.Ordinal)))
            Assert.True(scripts.Select(texts => string.Join(' ', LatinWords(texts[term]))).Distinct().Count() == 1, term);
    }

    /// <summary>
    /// Member names can differ from the terms they stand for: here the member ends in "_rep" and
    /// its term in "_replace". A lookup by the member's name would miss the text.
    /// </summary>
    [Fact]
    public void Accessors_ask_by_the_whole_term()
    {
        Assert.Equal("Game font", ScriptLocalization.Font_Localization);
        Assert.Equal("endless_aircraft_super_skill_boost_descreption_replace", ScriptTerms.endless_aircraft_super_skill_boost_descreption_rep);
        Assert.Equal("Two more ship skills, for %{num_1}% of your HP", ScriptLocalization.endless_aircraft_super_skill_boost_descreption_rep);
    }

    /// <summary>
    /// The listener reads a text while it is being told, so an event raised before the texts
    /// changed would record the old word.
    /// </summary>
    [Fact]
    public void A_new_language_changes_every_text_before_anybody_is_told()
    {
        var heard = new List<string>();
        void Listen() => heard.Add(ScriptLocalization.play);
        LocalizationManager.LanguageChanged += Listen;
        try
        {
            LocalizationManager.CurrentLanguage = "German";
            // Neither the language already set nor an unknown one raises the event, and the
            // unknown one leaves German in place. That is why only two words are heard in the end.
            LocalizationManager.CurrentLanguage = "German";
            LocalizationManager.CurrentLanguage = "Double Dutch";
            Assert.Equal("Spielen", ScriptLocalization.play);
            Assert.Equal("Der Große Bär", ScriptLocalization.zodiac_war_info_boss_name_19);
            // German nouns keep their capital, so Lower has to leave this word as it is.
            Assert.Equal("Stärke", LocalizationManager.Lower(ScriptLocalization.power));
            LocalizationManager.CurrentLanguage = "English";
        }
        finally
        {
            // The event is static and would go on calling this listener in later tests.
            LocalizationManager.LanguageChanged -= Listen;
        }

        Assert.Equal(["Spielen", "Play"], heard);
    }

    /// <summary>
    /// The four values cover a whole number, a share (0.125 becomes 12.5), a number formatted
    /// beforehand and the spaced form. Only English tells Of and Apart apart; the German blank is a
    /// no-break space, and Turkish puts the sign in front.
    /// </summary>
    [Theory]
    [InlineData("English", "25% 12.5% 66.67% 25 %")]
    [InlineData("German", "25\u00A0% 12,5\u00A0% 66,67\u00A0% 25\u00A0%")]
    [InlineData("Turkish", "%25 %12,5 %66,67 %25")]
    public void A_percentage_is_written_as_the_language_does(string language, string expected)
    {
        LocalizationManager.CurrentLanguage = language;
        Assert.Equal(expected, $"{PercentText.Of(25)} {PercentText.OfShare(0.125)} {PercentText.Of($"{66.67:0.00}")} {PercentText.Apart(25)}");
    }

    /// <summary>
    /// The caption brings its own spacing: French has a no-break space before the colon, and the
    /// wide Japanese colon has no blank after it.
    /// </summary>
    [Theory]
    [InlineData("English", "Level: 5")]
    [InlineData("French", "Niveau\u00a0: 5")]
    [InlineData("Japanese", "ステージ：5")]
    public void A_caption_has_its_colon_where_the_language_sets_it(string language, string expected)
    {
        LocalizationManager.CurrentLanguage = language;
        Assert.Equal(expected, $"{ScriptLocalization.level.Caption()}5");
    }

    [Theory]
    [InlineData("English", "Day 3")]
    [InlineData("Russian", "День 3")]
    [InlineData("Chinese (Simplified)", "第 3 天")]
    [InlineData("Japanese", "3日目")]
    public void A_day_has_one_blank_at_its_number(string language, string expected)
    {
        LocalizationManager.CurrentLanguage = language;
        Assert.Equal(expected, DayText.Of(3));
    }

    private static HashSet<string> Placeholders(string text) => Placeholder().Matches(text).Select(match => match.Value).ToHashSet();

    private static IEnumerable<string> LatinWords(string text) => LatinWord().Matches(Placeholder().Replace(text, "")).Select(match => match.Value).Order();

    /// <summary>
    /// Shorter words such as "HP" are left out of the comparison between scripts.
    /// </summary>
    [GeneratedRegex("[A-Za-z]{4,}")]
    private static partial Regex LatinWord();

    /// <summary>
    /// Covers three spellings: "%{name}", "{%name}" and numbered ones such as "{0:0.0}".
    /// </summary>
    [GeneratedRegex(@"%\{\w+\}|\{%\w+\}|\{\d[^}]*\}")]
    private static partial Regex Placeholder();

    /// <summary>
    /// A brace group with a bar in it. The look-behind keeps out groups that belong to a "%{"
    /// placeholder.
    /// </summary>
    [GeneratedRegex(@"(?<!%)\{[^}]*\|[^}]*\}")]
    private static partial Regex Forms();

    /// <summary>The value that a noun of the text is bent after.</summary>
    [GeneratedRegex(@"(%\{\w+\})[^%{]*\{[^}]*\|")]
    private static partial Regex Counted();

    /// <summary>
    /// Takes the value and the word right after it, with at most one blank or hyphen between them.
    /// </summary>
    [GeneratedRegex(@"(%\{\w+\})[\s-]?(\w+)")]
    private static partial Regex CountedWord();

    /// <summary>Each sign beside a value, and each behind another sign.</summary>
    [GeneratedRegex(@"[%％](?<=#\s?[%％]|[%％]{2})|[%％](?=#)")]
    private static partial Regex SignAtValue();

    /// <summary>An ordinary blank, where the line may end, or none at all.</summary>
    [GeneratedRegex(@" [!?:;%»]|[\p{L}\d}][!?]")]
    private static partial Regex LooseMark();

    /// <summary>
    /// Six hex digits open a colour and "[-]" closes it; the letters are style marks with an
    /// optional slash.
    /// </summary>
    [GeneratedRegex(@"\[[0-9A-Fa-f]{6}\]|\[-\]|\[/?[bicu]\]")]
    private static partial Regex Brackets();
}
