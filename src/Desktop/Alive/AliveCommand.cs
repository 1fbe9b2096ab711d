using System.Collections.Concurrent;
using System.CommandLine;
using System.Diagnostics;

namespace Quorvel.Desktop;

/// <summary>
/// Plays the game with every line watched, and tells which of it no play ever reaches. Named plays are added to what was seen before; all of them together fail
/// unless the game is met as a whole and each play has ended well.
/// </summary>
public sealed class AliveCommand : ICommand
{
    private const int UsualCores = 3;
    private const double LeastShare = 0.95;

    private static readonly Argument<string[]> Plays =
        CommandLine.Names("play", "The plays to watch, added to what earlier ones have seen; without a name all of them",
            () => AlivePlay.All.Select(play => play.Name));

    private static readonly Option<bool> Shown = CommandLine.Flag("--shown", "Prints the last result again, and plays nothing");
    private static readonly Option<string> Lines = CommandLine.Text("--lines", "Prints the methods below that path that never ran"),
        Folder = CommandLine.Text("--folder", "The folder in which the plays leave what they have seen (artifacts/alive)");

    private static readonly Option<int> Cores = CommandLine.Number("--cores", "How many plays run at once", UsualCores).Between(1);

    private string[] _names = [];
    private int _cores;
    private string _folder = "";
    private bool _anyFell;

    public Command Words => new("alive", "Plays the game in many ways, and lists the code that no play ever runs")
    {
        Plays, Shown, Lines, Folder, Cores,
    };

    public int Run(ParseResult asked)
    {
        (_names, _cores) = (asked.GetValue(Plays)!, asked.GetValue(Cores));
        _folder = Path.GetFullPath(asked.GetValue(Folder) ?? Path.Combine("artifacts", "alive"));
        if (!asked.GetValue(Shown) && !asked.Has(Lines) && !PlayAll()) return 1;
        if (!Directory.Exists(_folder) || !Directory.EnumerateFiles(_folder, "*.xml").Any())
        {
            Console.Error.WriteLine("Nothing has been played yet: alive career plays for a few minutes, alive all there is.");
            return CommandLine.Misspelt;
        }

        var seen = SeenLines.Read(_folder);
        if (asked.Has(Lines)) return Print(seen.Silent(asked.Said(Lines)));

        Print(seen.Areas());
        return (IsWhole ? Judge(seen) : Tell(seen)) && !_anyFell ? 0 : 1;
    }

    /// <summary>Before each play has been seen, most of the game is "never met".</summary>
    private bool IsWhole => AlivePlay.All.All(play => File.Exists(Path.Combine(_folder, play.Name + ".xml")));

    private static bool Tell(SeenLines seen)
    {
        Console.WriteLine($"{100 * seen.Share:0.0} % of {seen.Count:N0} lines ran in the plays so far; --lines PATH names the methods that never did");
        return true;
    }

    private static int Print(IEnumerable<string> lines)
    {
        foreach (var line in lines) Console.WriteLine(line);
        return 0;
    }

    private static bool Judge(SeenLines seen)
    {
        Print(seen.NeverMet.Select(file => $"never met: {file}"));
        Print(seen.MetAfterAll.Select(file => $"met after all, so it leaves the list: {file}"));
        var files = $"{seen.NeverMet.Count} files never did, and {seen.Listed} stand in {SeenLines.List}";
        Console.WriteLine($"{100 * seen.ShareOfAll:0.0} % ran with the {seen.SetAside:N0} lines that do not count");
        Console.WriteLine($"{100 * seen.Share:0.0} % of {seen.Count:N0} lines ran; {files}");
        return seen.Share >= LeastShare && seen.NeverMet.Count == 0;
    }

    /// <summary>A play that needs another's save waits for it, and brings it along when nobody has played it yet.</summary>
    private bool PlayAll()
    {
        Directory.CreateDirectory(_folder);
        using (var tools = Process.Start("dotnet", "tool restore")) tools.WaitForExit();
        var wanted = AlivePlay.All.Where(play => _names.Length == 0 || _names.Contains(play.Name)).ToList();
        var needed = AlivePlay.All.Where(play => wanted.Exists(one => one.After == play.Name) && !Directory.Exists(SaveOf(play.Name)));
        wanted = [.. wanted.Union(needed)];
        var failed = new ConcurrentBag<string>();
        using var cores = new SemaphoreSlim(_cores);
        var ended = new Dictionary<string, Task>();
        foreach (var play in wanted.OrderBy(play => play.After != null))
        {
            var before = play.After is { } name && ended.TryGetValue(name, out var other) ? other : Task.CompletedTask;
            ended[play.Name] = Task.Run(async () =>
            {
                await before;
                await cores.WaitAsync();
                try { if (await Play(play) != 0) failed.Add(play.Name); }
                finally { cores.Release(); }
            });
        }

        Task.WaitAll(ended.Values);
        // A play that fell over has still shown what it reached.
        _anyFell = !failed.IsEmpty;
        foreach (var name in failed) Console.WriteLine($"FAILED: {name}, see {Path.Combine(_folder, name + ".log")}");
        return Directory.EnumerateFiles(_folder, "*.xml").Any();
    }

    private string SaveOf(string play) => Path.Combine(_folder, "save-" + play);

    private async Task<int> Play(AlivePlay play)
    {
        var data = Path.Combine(_folder, "data-" + play.Name);
        if (Directory.Exists(data)) Directory.Delete(data, recursive: true);
        if (play.KeepsSave && Directory.Exists(SaveOf(play.Name))) Directory.Delete(SaveOf(play.Name), recursive: true);
        var start = new ProcessStartInfo("dotnet") { RedirectStandardError = true, RedirectStandardOutput = true };
        var report = Path.Combine(_folder, play.Name + ".xml");
        string[] watched = ["dotnet-coverage", "collect", "--nologo", "-s", WriteSettings(), "-f", "cobertura", "-o", report];
        var game = Path.Combine(AppContext.BaseDirectory, "Quorvel.Desktop.dll");
        foreach (var word in (string[])[.. watched, "dotnet", game, .. play.Words.Split(' ')]) start.ArgumentList.Add(word);
        if (play.KeepsSave || play.After != null)
        {
            start.ArgumentList.Add("--save");
            start.ArgumentList.Add(SaveOf(play.After ?? play.Name));
        }
        start.Environment["QUORVEL_DATA"] = data;
        // Lines are watched as their code is compiled, so none may have been compiled ahead.
        start.Environment["DOTNET_ReadyToRun"] = "0";
        if (play.Events.Length > 0) start.Environment["QUORVEL_EVENTS"] = play.Events;
        if (play.Zone.Length > 0) start.Environment["TZ"] = play.Zone;
        if (play.DaysLater > 0 || play.Time.Length > 0)
            start.Environment["QUORVEL_DATE"] = $"{WallClock.UtcNow.AddDays(play.DaysLater):yyyy-MM-dd} {play.Time}".TrimEnd();

        using var process = Process.Start(start)!;
        var texts = await Task.WhenAll(process.StandardOutput.ReadToEndAsync(), process.StandardError.ReadToEndAsync());
        await process.WaitForExitAsync();
        await File.WriteAllLinesAsync(Path.Combine(_folder, play.Name + ".log"), texts);
        var result = texts[0].Split('\n').LastOrDefault(line => line.Trim().Length > 0 && !line.StartsWith("Code coverage", StringComparison.Ordinal));
        Console.WriteLine($"{play.Name}: {result}");
        return process.ExitCode;
    }

    private string WriteSettings()
    {
        var file = Path.Combine(_folder, "watch.settings");
        const string text = """
            <Configuration><CodeCoverage>
              <ModulePaths><Include><ModulePath>.*Quorvel\.(Engine|Game|Bosses|Features|Events|Server)\.dll$</ModulePath></Include></ModulePaths>
              <EnableStaticManagedInstrumentation>False</EnableStaticManagedInstrumentation>
              <EnableDynamicManagedInstrumentation>True</EnableDynamicManagedInstrumentation>
              <EnableStaticNativeInstrumentation>False</EnableStaticNativeInstrumentation>
              <EnableDynamicNativeInstrumentation>False</EnableDynamicNativeInstrumentation>
              <CollectFromChildProcesses>True</CollectFromChildProcesses>
            </CodeCoverage></Configuration>
            """;
        lock (_names) File.WriteAllText(file, text);
        return file;
    }
}
