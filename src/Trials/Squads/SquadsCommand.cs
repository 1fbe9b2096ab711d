using System.CommandLine;

namespace Quorvel.Game.Meta;

/// <summary>Flies every ship, drone, wing, pilot and engine for some seconds; a line each. Fails on an error, and on whatever does nothing.</summary>
public sealed class SquadsCommand : ICommand
{
    private const double LeastGain = 1.02;

    private static readonly Argument<string[]> Names =
        CommandLine.Names("name", "The ships, drones, wings, pilots and engines to fly; without a name all of them");

    private static readonly Option<bool> Prices =
        CommandLine.Flag("--prices", "Flies levels with whatever costs the same; fails where one is better than another in nothing");

    private static readonly Option<int> Seeds = CommandLine.Number("--seeds", "With --prices: how many flights each level gets", 3).Between(1);

    public Command Words => new("squads", "Flies every ship, drone, wing, pilot and engine for some seconds; fails where one does nothing")
    {
        Names, Prices, Seeds,
    };

    public int Run(ParseResult asked)
    {
        var names = asked.GetValue(Names)!;
        PlayCommand.ShowOnlyFaults();
        if (asked.GetValue(Prices)) return Compare(names, asked.GetValue(Seeds));
        var (flown, faulty, all) = (0, 0, SquadTrial.All.ToList());
        if (CommandLine.HasUnknown(names, all.ConvertAll(trial => trial.Name))) return CommandLine.Misspelt;
        foreach (var trial in all.Where(trial => names.Length == 0 || names.Contains(trial.Name)))
        {
            var report = trial.Fly();
            if (trial.Without?.Fly().Damage is { } without && report.Damage < without * LeastGain)
                report = report with { Faults = [.. report.Faults, $"adds nothing to {without}"] };
            Console.WriteLine(report);
            flown++;
            if (report.Faults.Count > 0) faulty++;
        }
        Console.WriteLine($"{flown} flown, {faulty} with a fault");
        return flown > 0 && faulty == 0 ? 0 : 1;
    }

    private static int Compare(string[] names, int seeds)
    {
        var (flown, faulty, all) = (0, 0, PriceTrial.SamePrices.ToList());
        if (CommandLine.HasUnknown(names, [.. all.SelectMany(rivals => rivals).Select(one => one.Name)])) return CommandLine.Misspelt;
        foreach (var rivals in all.Where(rivals => names.Length == 0 || rivals.Any(one => names.Contains(one.Name))))
        {
            var reports = rivals.Select(one => one.Fly(seeds)).ToArray();
            foreach (var report in reports)
            {
                var betters = reports.Where(other => other != report && !report.LeadsSomewhere(other)).Select(other => other.Name).ToArray();
                Console.WriteLine(betters.Length == 0 ? $"{report}" : $"{report}  FAULT: in nothing better than {string.Join(", ", betters)}");
                flown++;
                if (betters.Length > 0) faulty++;
            }
        }
        Console.WriteLine($"{flown} flown, {faulty} with a fault");
        return flown > 0 && faulty == 0 ? 0 : 1;
    }
}
