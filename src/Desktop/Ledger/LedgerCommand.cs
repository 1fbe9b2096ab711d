using System.CommandLine;
using System.Diagnostics;
using System.Globalization;

namespace Quorvel.Desktop;

/// <summary>
/// A player lives through histories that are drawn from a seed, on machines, hosts, clocks, lines and disks that fail him. It fails when he has lost something
/// or got it twice, and prints the shortest history that does it.
/// </summary>
public sealed class LedgerCommand : ICommand
{
    /// <summary>A process is slow until its code is compiled.</summary>
    private const int UsualCount = 300, LeastOfProcess = 50, MostOfProcess = 250;

    /// <summary>Between a number and a kind of fault.</summary>
    private const string Times = " times: ";

    /// <summary>Given by a game that lives through many side by side: where they find what is there to be had.</summary>
    private static readonly Option<string> Learned = CommandLine.Text("--learned");

    private static readonly Option<int> Count = CommandLine.Number("--count", "How many histories are lived through", UsualCount).Between(0);

    private static readonly Option<string[]> Known = CommandLine.List("--known", "Passes over faults of these things, by a part of their names"),
        Without = CommandLine.List("--without", $"Leaves out troubles that are known: {string.Join(", ", LedgerStep.Troubles)}", () => LedgerStep.Troubles);

    public Command Words => new("ledger", "Lives through histories full of trouble; fails when the player's books don't balance")
    {
        Count, PlayOptions.Seed, Without, Known, Learned,
    };

    public int Run(ParseResult asked)
    {
        Log.On = false;
        if (asked.Said(Learned) is not { Length: > 0 } learned) return RunSideBySide(asked);
        using var folder = new WorkFolder("ledger");
        var goods = new LedgerGoods(folder.FullName, learned) { Known = asked.GetValue(Known)! };
        return Run(goods, asked.GetValue(PlayOptions.Seed), asked.GetValue(Count), asked.GetValue(Without)!);
    }

    /// <summary>On all cores: what a process lives through no other one needs to know.</summary>
    private static int RunSideBySide(ParseResult asked)
    {
        var (first, count, watch) = (asked.GetValue(PlayOptions.Seed), asked.GetValue(Count), Stopwatch.StartNew());
        var size = Math.Clamp(count / Environment.ProcessorCount, LeastOfProcess, MostOfProcess);
        var (kinds, broken) = (new Dictionary<string, int>(), 0);
        // A game on the screen must not stand still. Here a whole save is written at every turn, and each was large enough to have all memory looked through.
        foreach (var (name, value) in ((string, string)[])[("GCLOHThreshold", "0x2000000"), ("GCgen0size", "0x4000000"), ("GCGen0MaxBudget", "0x4000000"),
            ("gcConcurrent", "0")])
            Environment.SetEnvironmentVariable($"DOTNET_{name}", value);
        using var folder = new WorkFolder("ledgers");
        if (Live(first, 0) is not [var things, ..]) return 1;
        Console.WriteLine(things);
        Parallel.For(0, (count + size - 1) / size, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, part =>
        {
            var told = Live(first + part * size, Math.Min(size, count - part * size));
            lock (kinds)
            {
                if (told == null) broken++;
                else
                    foreach (var line in told.Skip(1).SkipLast(1))
                        if (line.Split(Times, 2) is [var times, var kind] && int.TryParse(times, CultureInfo.InvariantCulture, out var more))
                            kinds[kind] = kinds.GetValueOrDefault(kind) + more;
                        else if (line.Length > 0) Console.WriteLine(line);
            }
        });
        Sum(kinds);
        Console.WriteLine($"{count} histories, {kinds.Values.Sum()} with faults, {count / watch.Elapsed.TotalMinutes:0} in a minute");
        return kinds.Count + broken;

        // The first finds out what there is, and lives through none.
        string[]? Live(int from, int many)
        {
            using var process = OwnProcess.Start(folder.FullName,
                ["ledger", PlayOptions.Seed.Name, $"{from}", Count.Name, $"{many}", Without.Name, string.Join(',', asked.GetValue(Without)!),
                    Known.Name, string.Join(',', asked.GetValue(Known)!), Learned.Name, folder.FullName], readsOutput: true);
            var complaints = process.StandardError.ReadToEndAsync();
            var told = process.StandardOutput.ReadToEnd().TrimEnd().Split('\n');
            process.WaitForExit();
            if (told[^1].StartsWith($"{many} histories", StringComparison.Ordinal)) return told;
            Console.WriteLine($"FAULT The game fell over {(many == 0 ? "before all" : $"between {from} and {from + many - 1}")}: {complaints.Result.Trim()}");
            return null;
        }
    }

    private static void Sum(Dictionary<string, int> kinds)
    {
        Console.WriteLine();
        foreach (var (kind, times) in kinds.OrderByDescending(one => one.Value)) Console.WriteLine($"{times}{Times}{kind}");
    }

    private static int Run(LedgerGoods goods, int first, int count, string[] without)
    {
        Console.WriteLine($"{goods.Claims.Count} things can be claimed, and {goods.Offers.Count} bought for good");
        var (kinds, seen, lived) = (new Dictionary<string, int>(), new Dictionary<string, string>(), TimeSpan.Zero);
        for (var seed = first; seed < first + count; seed++)
        {
            var (history, since) = (LedgerHistory.Draw(goods, seed, without), Environment.CpuUsage.TotalTime);
            var faults = history.Judge();
            lived += Environment.CpuUsage.TotalTime - since;
            if (faults.Count == 0) continue;
            // To cut one down takes as long as to live through many.
            var things = string.Join(", ", faults.Keys);
            if (seen.TryGetValue(things, out var kind))
            {
                kinds[kind]++;
                continue;
            }
            history = history.Shorten();
            seen[things] = kind = string.Join("; ", history.Steps.Select(step => step.Kind));
            kinds[kind] = kinds.GetValueOrDefault(kind) + 1;
            if (kinds[kind] > 1) continue;
            faults = history.Judge();
            Console.WriteLine($"\n--seed {seed} --count 1");
            foreach (var line in history.Tell(faults.Keys)) Console.WriteLine($"  {line}");
            foreach (var fault in faults.Values) Console.WriteLine($"  FAULT {fault}");
        }
        Sum(kinds);
        Console.WriteLine($"{count} histories, {kinds.Values.Sum()} with faults, {count / lived.TotalMinutes:0} in a minute of one core");
        return kinds.Count;
    }
}
