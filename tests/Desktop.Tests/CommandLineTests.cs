using System.CommandLine;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Quorvel.Desktop.Tests;

public sealed partial class CommandLineTests
{
    private static readonly RootCommand Words = Program.AllWords();

    [Theory]
    [InlineData("tuor", "Did you mean \"tour\"?")]
    [InlineData("tour --dotts", "Did you mean \"--dots\"?")]
    [InlineData("play --pilto Level1", "Did you mean \"--pilot\"?")]
    [InlineData("gallery --lang German", "Did you mean \"--language\"?")]
    [InlineData("season helloween", "Did you mean \"halloween\"?")]
    [InlineData("play Level1 --seed x", "\"x\" is none")]
    [InlineData("gallery --language Klingon", "There is no language")]
    [InlineData("worlds", "--shots")]
    [InlineData("worlds --shots out --only 44", "between 1 and 43")]
    [InlineData("stocks BossW33 Bataa", "There is no \"Bataa\"")]
    [InlineData("modes campain endless", "Did you mean \"campaign\"?")]
    public void What_is_misspelt_is_refused_with_the_nearest_that_would_be(string line, string says) =>
        Assert.Contains(says, CommandLine.RefusalOf(Words.Parse(line)));

    [Fact]
    public void Nobody_who_is_kept_in_a_folder_is_played_over()
    {
        var folder = Directory.CreateTempSubdirectory("quorvel-kept-");
        File.WriteAllText(Path.Combine(folder.FullName, "prefs.json"), "{}");
        // The tour and an owner play with a copy.
        var commands = Words.Subcommands
            .Where(command => command.Name != "tour" && command.Options.Any(option => option is { Name: "--save", Hidden: false }))
            .Select(command => command.Name).ToList();
        Assert.DoesNotContain(commands, name => CommandLine.RefusalOf(Words.Parse([name, "--save", folder.FullName])) == null);
        Assert.NotEmpty(commands);
        Assert.Null(CommandLine.RefusalOf(Words.Parse(["modes", "--person", "--save", folder.FullName])));
        folder.Delete(recursive: true);
    }

    [Fact]
    public void A_place_that_takes_no_picture_is_told_before_a_window_opens()
    {
        var file = Path.GetTempFileName();
        WindowOptions[] asked = [new() { Shot = Path.Combine(file, "a.png") }, new() { Hits = Path.Combine(file, "hits") }];
        foreach (var options in asked) Assert.ThrowsAny<IOException>(() => Program.Open(options, "explosion"));
        File.Delete(file);
    }

    [Fact]
    public void A_number_is_read_the_same_in_every_country()
    {
        var usual = Thread.CurrentThread.CurrentCulture;
        Thread.CurrentThread.CurrentCulture = new("de-DE");
        try { Assert.Equal(0.5, WindowOptions.Of(Words.Parse("--shot a.png --seconds 0.5")).Seconds); }
        finally { Thread.CurrentThread.CurrentCulture = usual; }
    }

    /// <summary>One that was only declared would always have its usual value.</summary>
    [Fact]
    public void A_command_takes_each_option_that_it_declares()
    {
        foreach (var type in Classes.That<ICommand>())
        {
            var taken = ((ICommand)Activator.CreateInstance(type)!).Words;
            var declared = type.GetFields(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public)
                .Select(field => field.GetValue(null)).OfType<Symbol>();
            Assert.Empty(declared.Except(taken.Options).Except(taken.Arguments).Select(symbol => $"{taken.Name} {symbol.Name}"));
        }
    }

    [Fact]
    public void All_that_the_checks_of_a_release_and_the_guides_call_is_understood()
    {
        var root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "LICENSES.txt"))) root = Path.GetDirectoryName(root)!;
        var commands = Words.Subcommands.Select(command => command.Name).ToHashSet();
        var guides = Directory.GetFiles(Path.Combine(root, "docs"), "*.md").Append(Path.Combine(root, "README.md")).Select(File.ReadAllText).ToList();
        string[] lines =
        [
            .. Checked().Matches(File.ReadAllText(Path.Combine(root, ".ci", "run"))).Select(call => call.Groups[1].Value),
            .. AlivePlay.All.Select(play => play.Words),
            .. guides.SelectMany(text => Started().Matches(text)).Select(call => call.Groups[1].Value),
            .. guides.SelectMany(text => Quoted().Matches(text)).Select(call => call.Groups[1].Value).Where(line => commands.Contains(line.Split(' ')[0])),
        ];

        Assert.True(lines.Length > 100);
        Assert.DoesNotContain(lines.Distinct().Select(line => (line, Refusal: CommandLine.RefusalOf(Words.Parse(Filled(line))))), one => one.Refusal != null);
    }

    private static string Filled(string line) => Placeholder().Replace(line, stands => stands.Value == "N" ? "1" : "BossW3");

    /// <summary>Behind "play", the function that plays.</summary>
    [GeneratedRegex("(?m)^.*(?:begin|step) \"[^\"]+\" play (.*)$")]
    private static partial Regex Checked();

    [GeneratedRegex(@"(?m)src/Desktop(?: --no-build)? -- (.*?)(?=`| > |\)|$)")]
    private static partial Regex Started();

    [GeneratedRegex("`(?:-- )?([a-z]+ [^`\n]*)`")]
    private static partial Regex Quoted();

    [GeneratedRegex(@"\bN(AME)?\b")]
    private static partial Regex Placeholder();
}
