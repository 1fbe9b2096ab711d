using System.Collections.Concurrent;
using System.CommandLine;
using System.Diagnostics;
using System.Text.Json;
using Exploration;

namespace Quorvel.Desktop;

/// <summary>
/// Presses every button that a player can reach, and tells what is wrong. Each player has 15 minutes, or as many as asked for. Together they tour what players
/// do with each other, on one host.
/// </summary>
public sealed class TourCommand : ICommand
{
    public const double LongestVisit = 15;

    private const double ShortestVisit = 4;

    /// <summary>Who meets whom on a host, and which pages he tours. A clan's page needs nobody else to open it.</summary>
    private static readonly Dictionary<string, string> Company = new()
    {
        ["clan-plenty"] = "", ["clan-nothing"] = "",
        ["60-plenty"] = $"{nameof(PopupChatWorld)},{nameof(PopupGemShop)},{nameof(PopupCardPackSupply2023)},{nameof(PopupEngine3Pack)}",
        ["21-plenty"] = $"{nameof(PopupFriendsRequest)},{nameof(Popup_Exploration_Center)},{nameof(Popup_Events_LNY_Friend_Mail)}",
        ["301-plenty"] = $"{nameof(PopupMainPvP1v1)},{nameof(Popup_Exploration_Center)}",
        ["301-nothing"] = $"{nameof(PopupMainPvP2v2)},{nameof(PopupMainPvP1v1)}",
    };

    internal static readonly Option<string[]> Only =
        CommandLine.List("--only", "This popup and all that it leads to, or several with commas between them", () => TourVisit.AllEntrances);

    internal static readonly Option<string> Save = CommandLine.Text("--save", "A copy of the save in that folder"),
        Killed = CommandLine.Text("--killed"), FirstFlight = CommandLine.Text("--flight"), Exhibits = CommandLine.Text("--exhibits");

    internal static readonly Option<bool> Lost = CommandLine.Flag("--lost", "With --save: he has lost it, and gets it back from the server's copy there"),
        Collected = CommandLine.Flag("--collected", "With --only: the player without gold has a whole season's goods"),
        Near = CommandLine.Flag("--near", "With --only: presses nothing on the pages to which every popup leads"),
        Again = CommandLine.Flag("--again", "With --only: begins anew when all is pressed, until the minutes are over"),
        Offline = CommandLine.Flag("--offline", "Plays a game that talks to no server"),
        Dots = CommandLine.Flag("--dots", "Presses only what has a red dot"),
        Gifts = CommandLine.Flag("--gifts", "Takes all that costs nothing, and tells what no red dot leads to"),
        NoGallery = CommandLine.Flag("--no-gallery", "Leaves out what nobody has reached"),
        Together = CommandLine.Flag("--together", "Six players tour what they do with each other, on one host"),
        Untranslated = CommandLine.Flag("--untranslated", "Tells each text that stands in no language file");

    internal static readonly Option<int> Alone =
        CommandLine.Number("--alone", "How many moves a player makes before they all share the work", Tour.UsualMovesAlone);

    internal static readonly Option<double> Minutes = CommandLine.Number("--minutes", "For each player", LongestVisit);
    internal static readonly Option<long> From = CommandLine.Number<long>("--from");

    private ParseResult _asked = null!;
    private string _folder = "";
    private string? _port;

    public Command Words => new("tour", "Presses every button of every screen, and tells what is wrong")
    {
        Only, Near, Again, Collected, Save, Lost, PlayOptions.Seed, Minutes, Alone, Dots, Gifts, Offline, Together, NoGallery, Untranslated,
        WindowOptions.LanguageOfTexts, WindowOptions.ShotsFolder, WindowOptions.Log, OwnProcess.Pages, OwnProcess.Visit, OwnProcess.Folder, Killed, FirstFlight,
        Exhibits, From,
    };

    public int Run(ParseResult asked)
    {
        _asked = asked;
        if (asked.Has(OwnProcess.Visit)) return new TourVisit(asked).Run();
        if (PlayOptions.IsDeserted(asked.Said(Save))) return CommandLine.Misspelt;
        if (asked.GetValue(Minutes) < ShortestVisit)
        {
            Console.Error.WriteLine($"A player needs {ShortestVisit} minutes: the last three are for coming to an end.");
            return CommandLine.Misspelt;
        }
        using var folder = new WorkFolder("tour");
        _folder = folder.FullName;
        using var host = asked.GetValue(Together) ? StartGenerousHost() : null;
        try
        {
            if (host != null) _port = MatchCommand.PortOf(host);
            return VisitAll();
        }
        finally
        {
            host?.Kill();
            host?.WaitForExit();
        }
    }

    /// <summary>
    /// Where nobody waits long for a match, all sales run at once that otherwise take turns for weeks, the wheel is under repair, and clips come between
    /// screens.
    /// </summary>
    private Process StartGenerousHost()
    {
        File.WriteAllText(Path.Combine(_folder, "duels.json"), """{ "playSeconds": 30, "standInHostedSeconds": 5 }""");
        File.WriteAllText(Path.Combine(_folder, "offers.json"), """{ "smallSales": 100, "packsAtHome": 3 }""");
        File.WriteAllText(Path.Combine(_folder, "version_config.json"),
            $$"""{ "configs": [{ "os": "android", "bundle": "{{AppConfig.PackageName}}", "at": "popupLuckyWheel", "version": "99.0", "type": 1 }] }""");
        File.WriteAllText(Path.Combine(_folder, "client_config.json"), """{ "intertitiRatio": 100, "intertitialCountDown": 20 }""");
        MatchCommand.OpenExploration(_folder);
        return MatchCommand.StartHost(_folder);
    }

    private int VisitAll()
    {
        var only = _asked.GetValue(Only)!;
        var isWhole = _asked.Said(Save).Length + only.Length == 0 && _port == null;
        var names = PlayersToVisit();
        var found = new ConcurrentDictionary<string, TourFindings>();
        // On a host nobody waits for another to end.
        Parallel.ForEach(names, new ParallelOptions { MaxDegreeOfParallelism = _port == null ? Environment.ProcessorCount : names.Count },
            name => found[name] = _port != null && Company[name].Length > 0 ? Send(name, "--pages", Company[name]) : Send(name));

        var screens = Glance.AllScreens.Select(type => type.Name).Order().ToArray();
        var reached = screens.Intersect(found.Values.SelectMany(findings => findings.Seen)).ToArray();
        if (isWhole && !_asked.GetValue(NoGallery) && !IsPartial && screens.Except(reached).ToArray() is { Length: > 0 } others)
        {
            names.Add(TourVisit.Gallery);
            found[TourVisit.Gallery] = Send(TourVisit.Gallery, "--exhibits", string.Join(',', others));
        }
        var exhibited = screens.Except(reached).Intersect(found.GetValueOrDefault(TourVisit.Gallery)?.Seen ?? []).ToArray();
        // The gallery shows whatever can be opened.
        var unseen = string.Join(", ", screens.Except(reached).Except(exhibited));
        if (unseen.Length > 0 && found.TryGetValue(TourVisit.Gallery, out var gallery)) gallery.NoteFault($"Not even the gallery shows {unseen}", []);
        else if (unseen.Length > 0 && only.Length == 0 && !IsPartial) Console.WriteLine($"Not seen at all: {unseen}");

        if (_asked.Said(WindowOptions.ShotsFolder) is { Length: > 0 } shots) ContactSheets.Gather(names.Select(FolderOf), shots);
        if (_asked.GetValue(Gifts)) TellGifts(found);
        TellUnpressed(found.Values);
        var faults = TellFaults(names.Select(name => (name, found[name])));
        Console.WriteLine($"{reached.Length} of {screens.Length} screens reached, {exhibited.Length} more in the gallery, {faults} faults");
        return faults == 0 ? 0 : 1;
    }

    private bool IsPartial => _asked.GetValue(Dots) || _asked.GetValue(Gifts);

    private List<string> PlayersToVisit() =>
        _port != null ? [.. Company.Keys] : _asked.Said(Save).Length > 0 ? [TourVisit.OwnSave]
        // Who has nothing buys nothing, and finds what is free.
        : _asked.GetValue(Gifts) ? [.. TourSave.All.Where(save => !save.HasPlenty && save.Only.Length == 0).Select(save => save.Name)]
        : [.. TourSave.All.Where(save => _asked.GetValue(Only) switch { [] => true, [TabNavigator.ClanPage] => save.Only.Length > 0, _ => save.Level == 60 })
            .Select(save => save.Name)];

    private string FolderOf(string visit) => Path.Combine(_folder, visit);

    /// <summary>A process for each: the game is started once in its life, and one that falls over takes no other with it.</summary>
    private TourFindings Send(string name, params string[] more)
    {
        var folder = Directory.CreateDirectory(FolderOf(name)).FullName;
        var watch = Stopwatch.StartNew();
        using var process = OwnProcess.Start(folder, [.. Environment.GetCommandLineArgs().Skip(1), "--visit", name, "--folder", folder, .. more], port: _port);
        var complaints = process.StandardError.ReadToEndAsync();
        process.EndsWithin(TimeSpan.FromMinutes(_asked.GetValue(Minutes)));
        var report = Path.Combine(folder, TourVisit.Report);
        var findings = File.Exists(report) ? JsonSerializer.Deserialize<TourFindings>(File.ReadAllText(report))! : new TourFindings();
        if (!File.Exists(report)) findings.NoteFault($"The game hung or fell over (--log shows the moves): {complaints.Result.Trim()}");
        Console.WriteLine(
            $"{name,-12} {findings.Moves,5} moves {findings.Seen.Count,4} screens {findings.Faults.Count,3} faults {watch.Elapsed.TotalSeconds,5:0} s");
        return findings;
    }

    private static void TellGifts(IReadOnlyDictionary<string, TourFindings> visits)
    {
        foreach (var (name, visit) in visits.OrderBy(visit => visit.Key))
            foreach (var gift in visit.Gifts) Console.WriteLine($"  {name}: {gift}");
        var called = visits.Values.SelectMany(visit => visit.Called).ToHashSet();
        foreach (var visit in visits.Values)
            foreach (var source in visit.EarnedThere.Except(called)) visit.NoteFault($"No red dot has led anybody to what came from {source}", []);
    }

    private void TellUnpressed(ICollection<TourFindings> visits)
    {
        var pressed = visits.SelectMany(visit => visit.Pressed).ToHashSet();
        var left = visits.SelectMany(visit => visit.Unpressed).Except(pressed).Order().ToList();
        Console.WriteLine($"{pressed.Count} different buttons pressed, {left.Count} seen and then out of everybody's reach");
        if (_asked.GetValue(WindowOptions.Log)) left.ForEach(move => Console.WriteLine($"  out of reach: {move}"));
    }

    private static int TellFaults(IEnumerable<(string Name, TourFindings Findings)> visits)
    {
        var faults = visits.SelectMany(visit => visit.Findings.Faults.Select(fault => (visit.Name, Fault: fault))).GroupBy(found => found.Fault.What)
            .ToArray();
        foreach (var same in faults)
        {
            Console.WriteLine($"\nFAULT {same.Key}\n  with {string.Join(", ", same.Select(found => found.Name))}; the first of them after:");
            foreach (var tap in same.First().Fault.Taps) Console.WriteLine($"    {tap}");
        }
        if (faults.Length > 0) Console.WriteLine();
        return faults.Length;
    }
}
