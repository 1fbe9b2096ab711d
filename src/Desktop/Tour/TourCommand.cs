using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;
using Exploration;

namespace Quorvel.Desktop;

/// <summary>
/// "tour [--save DIR [--lost]] [--seed N] [--only NAME,.. [--collected] [--near]] [--shots DIR] [--minutes N] [--again] [--offline] [--dots]
/// [--no-gallery | --together]": presses every button that a player can reach, and tells what is wrong. Each player has 15 minutes, or as many as asked for;
/// "again" uses them up, and begins anew when all is pressed. A tour that stays near presses nothing in the shop, the hangar and the like, to which all
/// pages lead. Together they tour what players do with each other, on one host.
/// </summary>
public sealed class TourCommand : ICommand
{
    public const double LongestVisit = 15;

    private const double ShortestVisit = 4;

    /// <summary>Who meets whom on a host, and which pages he tours. A clan's page needs nobody else to open it.</summary>
    private static readonly Dictionary<string, string> Company = new()
    {
        ["clan-plenty"] = "", ["clan-nothing"] = "", ["60-plenty"] = $"{nameof(PopupChatWorld)},{nameof(PopupGemShop)}",
        ["21-plenty"] = $"{nameof(PopupFriendsRequest)},{nameof(Popup_Exploration_Center)},{nameof(Popup_Events_LNY_Friend_Mail)}",
        ["301-plenty"] = $"{nameof(PopupMainPvP1v1)},{nameof(Popup_Exploration_Center)}",
        ["301-nothing"] = $"{nameof(PopupMainPvP2v2)},{nameof(PopupMainPvP1v1)}",
    };

    private Options _options = null!;
    private string _folder = "";
    private string? _port;

    public int Run(string[] arguments)
    {
        _options = new Options(arguments);
        if (_options.Text("visit").Length > 0) return new TourVisit(_options).Run();
        if (_options.Text("save") is { Length: > 0 } save && !Directory.Exists(save))
        {
            Console.Error.WriteLine($"There is no folder {save}.");
            return 2;
        }
        if (_options.Number("minutes", LongestVisit) < ShortestVisit)
        {
            Console.Error.WriteLine($"A player needs {ShortestVisit} minutes: the last three are for coming to an end.");
            return 2;
        }
        _folder = Directory.CreateTempSubdirectory("quorvel-tour-").FullName;
        using var host = _options.Has("together") ? StartGenerousHost() : null;
        try
        {
            if (host != null) _port = MatchCommand.PortOf(host);
            return VisitAll();
        }
        finally
        {
            host?.Kill();
            host?.WaitForExit();
            Directory.Delete(_folder, recursive: true);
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
        var isWhole = _options.Text("save").Length + _options.Text("only").Length == 0 && _port == null;
        var names = PlayersToVisit();
        var found = new ConcurrentDictionary<string, TourFindings>();
        // On a host nobody waits for another to end.
        Parallel.ForEach(names, new ParallelOptions { MaxDegreeOfParallelism = _port == null ? Environment.ProcessorCount : names.Count },
            name => found[name] = _port != null && Company[name].Length > 0 ? Visit(name, "--only", Company[name]) : Visit(name));

        var screens = Glance.AllScreens.Select(type => type.Name).Order().ToArray();
        var reached = screens.Intersect(found.Values.SelectMany(findings => findings.Seen)).ToArray();
        if (isWhole && !_options.Has("no-gallery") && !_options.Has("dots") && screens.Except(reached).ToArray() is { Length: > 0 } others)
        {
            names.Add(TourVisit.Gallery);
            found[TourVisit.Gallery] = Visit(TourVisit.Gallery, "--exhibits", string.Join(',', others));
        }
        var exhibited = screens.Except(reached).Intersect(found.GetValueOrDefault(TourVisit.Gallery)?.Seen ?? []).ToArray();
        // The gallery shows whatever can be opened.
        var unseen = string.Join(", ", screens.Except(reached).Except(exhibited));
        if (unseen.Length > 0 && found.TryGetValue(TourVisit.Gallery, out var gallery)) gallery.NoteFault($"Not even the gallery shows {unseen}", []);
        else if (unseen.Length > 0 && _options.Text("only").Length == 0 && !_options.Has("dots")) Console.WriteLine($"Not seen at all: {unseen}");

        if (_options.Shots.Length > 0) ContactSheets.Gather(names.Select(FolderOf), _options.Shots);
        TellUnpressed(found.Values);
        var faults = TellFaults(names.Select(name => (name, found[name])));
        Console.WriteLine($"{reached.Length} of {screens.Length} screens reached, {exhibited.Length} more in the gallery, {faults} faults");
        return faults == 0 ? 0 : 1;
    }

    private List<string> PlayersToVisit() =>
        _port != null ? [.. Company.Keys] : _options.Text("save").Length > 0 ? [TourVisit.OwnSave]
        : [.. TourSave.All.Where(save => _options.Text("only") switch { "" => true, TabNavigator.ClanPage => save.Only.Length > 0, _ => save.Level == 60 })
            .Select(save => save.Name)];

    private string FolderOf(string visit) => Path.Combine(_folder, visit);

    /// <summary>A process for each: the game is started once in its life, and one that falls over takes no other with it.</summary>
    private TourFindings Visit(string name, params string[] more)
    {
        var folder = Directory.CreateDirectory(FolderOf(name)).FullName;
        var watch = Stopwatch.StartNew();
        using var process = OwnProcess.Start(folder, [.. Environment.GetCommandLineArgs().Skip(1), "--visit", name, "--folder", folder, .. more], port: _port);
        var complaints = process.StandardError.ReadToEndAsync();
        if (!process.WaitForExit(TimeSpan.FromMinutes(_options.Number("minutes", LongestVisit)))) process.Kill();
        var report = Path.Combine(folder, TourVisit.Report);
        var findings = File.Exists(report) ? JsonSerializer.Deserialize<TourFindings>(File.ReadAllText(report))! : new TourFindings();
        if (!File.Exists(report)) findings.NoteFault($"The game hung or fell over (--log shows the moves): {complaints.Result.Trim()}");
        Console.WriteLine(
            $"{name,-12} {findings.Moves,5} moves {findings.Seen.Count,4} screens {findings.Faults.Count,3} faults {watch.Elapsed.TotalSeconds,5:0} s");
        return findings;
    }

    private void TellUnpressed(ICollection<TourFindings> visits)
    {
        var pressed = visits.SelectMany(visit => visit.Pressed).ToHashSet();
        var left = visits.SelectMany(visit => visit.Unpressed).Except(pressed).Order().ToList();
        Console.WriteLine($"{pressed.Count} different buttons pressed, {left.Count} seen and then out of everybody's reach");
        if (_options.IsTalkative) left.ForEach(move => Console.WriteLine($"  out of reach: {move}"));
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
