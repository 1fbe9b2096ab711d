using System.CommandLine;

namespace Quorvel.Game.Meta;

/// <summary>Flies every ship, drone, wing, pilot and engine for some seconds; a line each. Fails on an error, and on whatever does nothing.</summary>
public sealed class SquadsCommand : ICommand
{
    private const double LeastGain = 1.02;

    private static readonly Argument<string[]> Names =
        CommandLine.Names("name", "The ships, drones, wings, pilots and engines to fly; without a name all of them");

    public Command Words => new("squads", "Flies every ship, drone, wing, pilot and engine for some seconds; fails where one does nothing") { Names };

    public int Run(ParseResult asked)
    {
        var names = asked.GetValue(Names)!;
        PlayCommand.ShowOnlyFaults();
        var (flown, faulty) = (0, 0);
        foreach (var trial in SquadTrial.All.Where(trial => names.Length == 0 || names.Contains(trial.Name)))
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
}
