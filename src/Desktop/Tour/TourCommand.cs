using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;

namespace Quorvel.Desktop;

/// <summary>"tour [--save DIR] [--seed N] [--only NAME] [--shots DIR]": presses every button that a player can reach, and tells what is wrong.</summary>
public sealed class TourCommand : ICommand
{
    private static readonly TimeSpan LongestVisit = TimeSpan.FromMinutes(15);

    private Options _options = null!;
    private string _folder = "";

    public int Run(string[] arguments)
    {
        _options = new Options(arguments);
        if (_options.Text("visit").Length > 0) return new TourVisit(_options).Run();
        if (_options.Text("save") is { Length: > 0 } save && !Directory.Exists(save))
        {
            Console.Error.WriteLine($"There is no folder {save}.");
            return 2;
        }
        _folder = Directory.CreateTempSubdirectory("quorvel-tour-").FullName;
        try { return VisitAll(); }
        finally { Directory.Delete(_folder, recursive: true); }
    }

    private int VisitAll()
    {
        var isWhole = _options.Text("save").Length + _options.Text("only").Length == 0;
        var names = PlayersToVisit();
        var found = new ConcurrentDictionary<string, TourFindings>();
        Parallel.ForEach(names, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, name => found[name] = Visit(name));

        var screens = Glance.AllScreens.Select(type => type.Name).Order().ToArray();
        var reached = screens.Intersect(found.Values.SelectMany(findings => findings.Seen)).ToArray();
        if (isWhole && screens.Except(reached).ToArray() is { Length: > 0 } others)
        {
            names.Add(TourVisit.Gallery);
            found[TourVisit.Gallery] = Visit(TourVisit.Gallery, "--exhibits", string.Join(',', others));
        }
        var exhibited = screens.Except(reached).Intersect(found.GetValueOrDefault(TourVisit.Gallery)?.Seen ?? []).ToArray();

        if (_options.Shots.Length > 0) ContactSheets.Gather(names.Select(FolderOf), _options.Shots);
        TellUnpressed(found.Values);
        var faults = TellFaults(names.Select(name => (name, found[name])));
        if (_options.Text("only").Length == 0 && screens.Except(reached).Except(exhibited).ToArray() is { Length: > 0 } unseen)
            Console.WriteLine($"Not seen at all: {string.Join(", ", unseen)}");
        Console.WriteLine($"{reached.Length} of {screens.Length} screens reached, {exhibited.Length} more in the gallery, {faults} faults");
        return faults == 0 ? 0 : 1;
    }

    private List<string> PlayersToVisit() =>
        _options.Text("save").Length > 0 ? [TourVisit.OwnSave]
        : [.. TourSave.All.Where(save => _options.Text("only") switch { "" => true, TabNavigator.ClanPage => save.Only.Length > 0, _ => save.Level == 60 })
            .Select(save => save.Name)];

    private string FolderOf(string visit) => Path.Combine(_folder, visit);

    /// <summary>A process for each: the game is started once in its life, and one that falls over takes no other with it.</summary>
    private TourFindings Visit(string name, params string[] more)
    {
        var folder = Directory.CreateDirectory(FolderOf(name)).FullName;
        var watch = Stopwatch.StartNew();
        using var process = OwnProcess.Start(folder, [.. Environment.GetCommandLineArgs().Skip(1), "--visit", name, "--folder", folder, .. more]);
        var complaints = process.StandardError.ReadToEndAsync();
        if (!process.WaitForExit(LongestVisit)) process.Kill();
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
