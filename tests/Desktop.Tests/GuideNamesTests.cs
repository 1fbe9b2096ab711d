using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Quorvel.Game.Bosses;
using Quorvel.Game.Kit;

namespace Quorvel.Desktop.Tests;

/// <summary>Whatever README and guides name is there: commands with their options, what the gallery shows, files, classes, members and settings.</summary>
public sealed partial class GuideNamesTests
{
    private const BindingFlags All =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.FlattenHierarchy;

    /// <summary>Names that stand for what the reader will choose; last, those of other systems and of what the build makes.</summary>
    private static readonly HashSet<string> NotOurs =
    [
        "PopupX", "WhatLiesBelow", "LoudGun", "WaspPoses", "otherSet", "serverSecond", "btnFree", "signBolt", "PopupGiftExhibit", "GiftExhibit", "PopupGift",
        "UIEMine", "Mine_0", "M_OnChosen", "comet", "name", "frame",
        "feMorphology", "Application", "sprites",
    ];

    /// <summary>Groups that "play" knows beside levels and bosses.</summary>
    private static readonly HashSet<string> Groups = ["Bosses", "Ships", "Helpers", "Crew"];

    /// <summary>Options of the program that starts the game.</summary>
    private static readonly HashSet<string> OfDotnet = ["--project", "--no-build", "--filter", "--format"];

    private static readonly string[] Sources = ["src", "content", "bench", "tests", "docs", ".ci"];

    internal static readonly string Root = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(Here())!, "../.."));

    internal static readonly Lazy<string[]> Files = new(() =>
    [
        .. Sources.SelectMany(folder => Directory.EnumerateFileSystemEntries(Path.Combine(Root, folder), "*", SearchOption.AllDirectories))
            .Concat(Directory.EnumerateFileSystemEntries(Root)).Select(path => Path.GetRelativePath(Root, path).Replace('\\', '/'))
            .Where(path => !path.Contains("/bin/", StringComparison.Ordinal) && !path.Contains("/obj/", StringComparison.Ordinal)),
    ]);

    private static readonly Lazy<HashSet<string>> Words = new(ReadWords);

    private static readonly Lazy<ILookup<string, Type>> Types = new(() => AppDomain.CurrentDomain.GetAssemblies()
        .Where(assembly => assembly.GetName().Name!.StartsWith("Quorvel.", StringComparison.Ordinal))
        .SelectMany(assembly => assembly.GetTypes()).ToLookup(type => type.Name.Split('`')[0]));

    /// <summary>What fields and properties hold: guides say "Server.Now" where Server is one.</summary>
    private static readonly Lazy<ILookup<string, Type>> Held = new(() => Types.Value.SelectMany(types => types)
        .SelectMany(type => type.GetMembers(All))
        .Select(member => (member.Name, Type: (member as PropertyInfo)?.PropertyType ?? (member as FieldInfo)?.FieldType))
        .Where(held => held.Type != null).Distinct().ToLookup(held => held.Name, held => held.Type!));

    private static readonly Lazy<HashSet<string>> Extensions = new(() =>
    [
        .. Types.Value.SelectMany(types => types).Where(type => type is { IsAbstract: true, IsSealed: true })
            .SelectMany(type => type.GetMethods(All)).Select(method => method.Name.Replace("get_", "")),
    ]);

    public static TheoryData<string> Guides =>
        new(Directory.GetFiles(Path.Combine(Root, "docs"), "*.md").Select(path => Path.GetRelativePath(Root, path)).Append("README.md").Order());

    [Theory]
    [MemberData(nameof(Guides))]
    public void A_guide_names_only_what_is_there(string guide)
    {
        var faults = FaultsOf(File.ReadAllText(Path.Combine(Root, guide))).Distinct().ToList();
        Assert.True(faults.Count == 0, $"{guide} names {string.Join(", ", faults)}");
    }

    [Theory]
    [InlineData("`MainSceen`", "MainSceen")]
    [InlineData("`World.Stepp()`", "World.Stepp")]
    [InlineData("`src/Game/Kitt`", "src/Game/Kitt")]
    [InlineData("`PopupSettings.xml`", "PopupSettings.xml")]
    [InlineData("`gallery Wave-Miror`", "gallery Wave-Miror")]
    [InlineData("`play Level999 --pilot`", "play Level999")]
    [InlineData("`tour --dotts`", "--dotts")]
    [InlineData("```\ndotnet run --project src/Desktop -- carer 60\n```", "carer")]
    [InlineData("```\ndotnet run --project src/Desktop   plays\n```", "dotnet run --project src/Desktop   plays")]
    [InlineData("`QUORVEL_DATTA`", "QUORVEL_DATTA")]
    [InlineData("[server](docs/servers.md)", "docs/servers.md")]
    public void What_is_not_there_is_told(string text, string fault) => Assert.Equal([fault], FaultsOf(text).Distinct());

    private static List<string> FaultsOf(string text)
    {
        var blocks = text.Split("```");
        var (prose, examples) = (string.Join(' ', blocks.Where((_, i) => i % 2 == 0)), blocks.Where((_, i) => i % 2 == 1).ToList());
        var spans = Code().Matches(prose).Select(code => code.Groups[1].Value).ToList();
        // Examples bring names of their own.
        var ofExamples = examples.SelectMany(example => Word().Matches(example)).Select(word => word.Value).ToHashSet();
        return
        [
            .. spans.Concat(examples.SelectMany(example => example.Split('\n'))).SelectMany(CommandFaults),
            // Whoever copies a command copies its whole line: what it does stands in a table, or before it.
            .. examples.SelectMany(example => example.Split('\n')).Where(line => ExplainedCommand().IsMatch(line)),
            .. spans.Concat(examples).SelectMany(MemberFaults),
            .. spans.SelectMany(PathFaults),
            .. spans.SelectMany(WordFaults).Where(word => !ofExamples.Contains(word)),
            .. Link().Matches(prose).Select(link => link.Groups[1].Value)
                .Where(link => !File.Exists(Path.Combine(Root, link)) && !File.Exists(Path.Combine(Root, "docs", link))),
        ];
    }

    /// <summary>"dotnet run --project src/Desktop -- play Level1", "-- play Level1" or just "play Level1".</summary>
    private static IEnumerable<string> CommandFaults(string line)
    {
        var isOfGame = line.Contains("--project src/Desktop", StringComparison.Ordinal);
        if (!isOfGame && line.Contains("dotnet", StringComparison.Ordinal)) yield break;
        var said = $" {line}".Split(" -- ", 2);
        if (isOfGame && said.Length == 1) yield break;
        var words = Said().Matches(said[^1]).Select(word => word.Value.Trim('"')).ToArray();
        if (words.Length == 0) yield break;
        var (command, isOption) = (words[0], words[0].StartsWith("--", StringComparison.Ordinal));
        if (!isOption && command != "gallery" && Classes.Make<ICommand>(command, "Command") == null)
        {
            if (said.Length > 1) yield return command;
            yield break;
        }

        foreach (var option in words.Where(word => word.StartsWith("--", StringComparison.Ordinal) && !OfDotnet.Contains(word) && !Words.Value.Contains(word)))
            yield return option;
        var names = words.Skip(1).TakeWhile(word => !word.StartsWith("--", StringComparison.Ordinal)).Where(word => word != "NAME" && word[^1] != '-');
        if (command == "gallery")
        {
            foreach (var name in names.Take(1).Where(name => !NotOurs.Contains(name) && !IsShown(name))) yield return $"gallery {name}";
        }
        else if (command == "play")
        {
            foreach (var name in names.SelectMany(name => name.Split("..")))
                if (Levels.TextOf(name) == null && !BossStage.IsBoss(name) && !Groups.Contains(name)) yield return $"play {name}";
        }
    }

    private static IEnumerable<string> MemberFaults(string code) =>
        from pair in Member().Matches(FilePath().Replace(code, ""))
        let name = (Owner: pair.Groups[1].Value, Member: pair.Groups[2].Value)
        let owners = Types.Value[name.Owner].Concat(Held.Value[name.Owner]).ToList()
        where owners.Count > 0 && !owners.Exists(owner => Has(owner, name.Member)) && !Extensions.Value.Contains(name.Member)
            && !Types.Value[name.Member].Any(type => type.Namespace?.EndsWith($".{name.Owner}", StringComparison.Ordinal) == true)
        select pair.Value;

    private static bool Has(Type owner, string member) =>
        owner.GetMember(member, All).Length > 0 || owner.GetMember(member + "`*", All).Length > 0 || (owner.BaseType != null && Has(owner.BaseType, member));

    private static IEnumerable<string> PathFaults(string code) =>
        from path in FilePath().Matches(code).Select(path => path.Value.TrimEnd('/', '.'))
        where !path.Contains('/') || Sources.Contains(path.Split('/')[0])
        where !Files.Value.Any(file => file == path || file.EndsWith("/" + path, StringComparison.Ordinal))
        where !Placeholder().IsMatch(path) && !NotOurs.Contains(Path.GetFileNameWithoutExtension(path))
        select path;

    /// <summary>What "gallery" and "play" are asked for has been looked at by the game itself.</summary>
    private static IEnumerable<string> WordFaults(string code) =>
        Elsewhere().IsMatch(code) ? [] :
        from word in Word().Matches(Member().Replace(FilePath().Replace(code, ""), "")).Select(one => one.Value)
        where IsName(word) && !Words.Value.Contains(word) && !NotOurs.Contains(word) && !IsPart(code, word) && !IsShown(word)
        select word;

    /// <summary>Written as code writes it, and no placeholder: NAME, levelN.</summary>
    private static bool IsName(string word) => word.StartsWith("QUORVEL_", StringComparison.Ordinal) ? !word.EndsWith('_')
        : word.Length > 3 && word.Any(char.IsLower) && word.Any(char.IsUpper) && word[0] != '_' && word[^1] != '_' && !Placeholder().IsMatch(word);

    /// <summary>"Velkor.." and "..RuvoQB" stand for all names with that in them, and a counted step is called Step2.</summary>
    private static bool IsPart(string code, string word) => code.Contains("..", StringComparison.Ordinal)
        ? Words.Value.Any(known => known.Contains(word, StringComparison.Ordinal)) : Words.Value.Contains(word.TrimEnd([.. "0123456789"]));

    private static bool IsShown(string name)
    {
        try { return GalleryRoom.Enter(name); }
        finally { World.Reset(); }
    }

    private static HashSet<string> ReadWords()
    {
        var words = new HashSet<string>();
        foreach (var file in Files.Value.Where(file => !file.StartsWith("docs/", StringComparison.Ordinal)))
        {
            words.UnionWith(file.Split('/', '.'));
            if (Path.GetExtension(file) is not (".cs" or ".xml" or ".csv" or ".json" or ".txt" or ".props" or ".csproj")) continue;
            var text = File.ReadAllText(Path.Combine(Root, file));
            // Of tests only what they declare: what they make up proves nothing.
            if (file.StartsWith("tests/", StringComparison.Ordinal)) words.UnionWith(Declared().Matches(text).Select(one => one.Groups[1].Value));
            else
            {
                words.UnionWith(Word().Matches(Comment().Replace(text, "")).Select(word => word.Value));
                words.UnionWith(Option().Matches(text).Select(option => "--" + option.Groups[1].Value));
            }
        }
        return words;
    }

    private static string Here([CallerFilePath] string path = "") => path;

    [GeneratedRegex(@"`([^`\n]+)`")] private static partial Regex Code();

    [GeneratedRegex(@"\bdotnet .*\S  +\S")] private static partial Regex ExplainedCommand();

    [GeneratedRegex(@"[A-Za-z_]\w+")] private static partial Regex Word();

    [GeneratedRegex("""
        "[^"]*"|\S+
        """)]
    private static partial Regex Said();

    [GeneratedRegex(@"(?<![\w.""])([A-Z]\w+)\.([A-Za-z_]\w+)")] private static partial Regex Member();

    [GeneratedRegex(@"(?<![\w~*./-])[\w.-]+(/[\w.<>*-]+)+|(?<![\w*./-])[\w.-]+\.(cs|xml|csv|md)\b")] private static partial Regex FilePath();

    [GeneratedRegex(@"(^|[a-z_0-9])N(\b|_|\.)|NAME|[<>*]")] private static partial Regex Placeholder();

    /// <summary>The last two are settings of the runtime and its tools.</summary>
    [GeneratedRegex("^(gallery|play|DOTNET_.*|dotnet-.*) ")] private static partial Regex Elsewhere();

    [GeneratedRegex(@"\]\((?!http|#)([^)#\s]+)")] private static partial Regex Link();

    [GeneratedRegex(@"(?:class|record|void) (\w+?)(?:Tests)?\b")] private static partial Regex Declared();

    [GeneratedRegex(@"^\s*//.*$", RegexOptions.Multiline)] private static partial Regex Comment();

    /// <summary>As code asks for it: "--pilot" or "near".</summary>
    [GeneratedRegex("""
        "(?:--)?([a-z][\w-]*)"
        """)]
    private static partial Regex Option();
}
