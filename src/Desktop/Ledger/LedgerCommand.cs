using System.CommandLine;

namespace Quorvel.Desktop;

/// <summary>
/// A player lives through histories that are drawn from a seed, on machines, hosts, clocks, lines and disks that fail him. It fails when he has lost something
/// or got it twice, and prints the shortest history that does it.
/// </summary>
public sealed class LedgerCommand : ICommand
{
    private const int UsualCount = 300;

    private static readonly Option<int> Count = CommandLine.Number("--count", "How many histories are lived through", UsualCount);

    private static readonly Option<string> Without =
        CommandLine.Text("--without", $"Leaves out troubles that are known: {string.Join(", ", LedgerStep.Troubles)}");

    private static readonly Option<string> Known = CommandLine.Text("--known", "Passes over faults of these things, by a part of their names");

    public Command Words => new("ledger", "Lives through histories full of trouble; fails when the player's books don't balance")
    {
        Count, PlayOptions.Seed, Without, Known,
    };

    public int Run(ParseResult asked)
    {
        var without = Split(asked.Said(Without));
        if (without.Except(LedgerStep.Troubles).FirstOrDefault() is { } unknown)
        {
            Console.Error.WriteLine($"There is no trouble \"{unknown}\", but {string.Join(", ", LedgerStep.Troubles)}.");
            return CommandLine.Misspelt;
        }
        Log.On = false;
        using var folder = new WorkFolder("ledger");
        return Run(new LedgerGoods(folder.FullName) { Known = Split(asked.Said(Known)) }, asked.GetValue(PlayOptions.Seed), asked.GetValue(Count), without);
    }

    private static string[] Split(string names) => names.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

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
        Console.WriteLine();
        foreach (var (kind, times) in kinds.OrderByDescending(one => one.Value)) Console.WriteLine($"{times} times: {kind}");
        Console.WriteLine($"{count} histories, {kinds.Values.Sum()} with faults, {count / lived.TotalMinutes:0} in a minute of one core");
        return kinds.Count;
    }
}
