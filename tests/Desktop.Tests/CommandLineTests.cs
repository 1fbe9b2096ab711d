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
    [InlineData("tour --only PopupMailBox,PopupGemShip", "Did you mean \"PopupGemShop\"?")]
    [InlineData("ledger --without clocks,noise", "There is no \"clocks\". Did you mean \"clock\"?")]
    [InlineData("--until menu", "There is no \"menu\", but home, level.")]
    [InlineData("gallery Level3 --shot a.png --tap \"1,2 at 3; 4 at 5\"", "\"4 at 5\" is none")]
    [InlineData("match --squad 1,1,2", "\"1,1,2\" is none")]
    [InlineData("alive --cores 0", "--cores is at least 1.")]
    [InlineData("alive --cores x", "\"x\" is none")]
    [InlineData("career --sve folder", "Did you mean \"--save\"?")]
    [InlineData("career ten", "\"ten\" is none")]
    public void What_is_misspelt_is_refused_with_the_nearest_that_would_be(string line, string says) =>
        Assert.Contains(says, CommandLine.RefusalOf(Words.Parse(line)));

    [Fact]
    public void An_option_that_names_a_thing_takes_no_name_that_nothing_has()
    {
        // The gallery knows its things once it is open, and a part of a name may stand for several.
        string[] free = ["--exhibit", "--known"];
        var named = Words.Subcommands.Prepend<Command>(Words).SelectMany(command => command.Options.Select(option => (Command: command, Option: option)))
            .Where(one => !one.Option.Hidden && (one.Option.ValueType == typeof(string) || one.Option.ValueType == typeof(string[])))
            .Where(one => !free.Contains(one.Option.Name) && !Place().IsMatch(one.Option.Description!)).DistinctBy(one => one.Option).ToList();
        Assert.True(named.Count > 5);
        Assert.Empty(named.Where(one => !IsRefused(one.Command, one.Option)).Select(one => $"{one.Command.Name} {one.Option.Name}"));

        static bool IsRefused(Command command, Option option) =>
            Words.Parse([.. command == Words ? [] : (string[])[command.Name], option.Name, "nosuchthing"]).Errors
                .Any(error => error.Message.Contains("\"nosuchthing\""));
    }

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

    private static string Filled(string line) =>
        Placeholder().Replace(line, stands => stands.Value switch { "N" => "30", "NAME" => "BossW3", _ => "PopupMailBox" });

    /// <summary>Behind "play", the function that plays.</summary>
    [GeneratedRegex("(?m)^.*(?:begin|step) \"[^\"]+\" play (.*)$")]
    private static partial Regex Checked();

    [GeneratedRegex(@"(?m)src/Desktop(?: --no-build)? -- (.*?)(?=`| > |\)|$)")]
    private static partial Regex Started();

    [GeneratedRegex("`(?:-- )?([a-z]+ [^`\n]*)`")]
    private static partial Regex Quoted();

    [GeneratedRegex(@"\b(file|folder|path)\b")]
    private static partial Regex Place();

    /// <summary>A guide makes up a season of its own.</summary>
    [GeneratedRegex(@"\b(N|NAME|Popup_EventComet_Pass)\b")]
    private static partial Regex Placeholder();
}
