using System.CommandLine;
using System.Text.Json;

namespace Quorvel.Desktop;

/// <summary>
/// Flies the levels between the rulers as a person does, or the rulers' own fights, and prints a line for each world: how full the screen was, how long nothing
/// happened, what it cost. Several worlds are shared out among processes.
/// </summary>
public sealed class FightsCommand : ICommand
{
    /// <summary>A ruler has one level where his world has six.</summary>
    private const int UsualSeeds = 4, SeedsToWeigh = 8, SeedsToWeighRuler = 24;

    private static readonly Argument<string> Worlds = CommandLine.Name("worlds", "Such as 12 or 5..11; else all of them");

    private static readonly Option<string> Lines =
        CommandLine.Text("--lines", "Writes down instead what each thing does that flies and shoots: the folder for its files");

    private static readonly Option<bool> OfRulers = CommandLine.Flag("--rulers", "The rulers' fights instead of the levels before them"),
        Roads = CommandLine.Flag("--roads", "On Normal, Hard and Hell"),
        Weigh = CommandLine.Flag("--weigh", "Flies until each world costs what the curves want, and writes down what that takes"),
        Check = CommandLine.Flag("--check", "Fails where a world no longer costs that, or is a wall"),
        After = CommandLine.Flag("--after", "With --lines: writes nothing, but fails where a fight is another one after others"),
        Normal = CommandLine.Flag("--normal"),
        // Figures instead of a line.
        AsFigures = CommandLine.Flag("--bare");

    private static readonly Option<int> Seeds =
            CommandLine.Number<int>("--seeds", "How many flights each level gets; without it 4, and more with --weigh").Between(1),
        Cores = CommandLine.Number("--cores", "How many worlds are flown at once", Environment.ProcessorCount).Between(1),
        First = CommandLine.Number("--first", null, 1);

    private int _seeds, _cores;
    private bool _areRulers;

    private CampaignFigures Waves => field ??= new();

    public Command Words => new("fights", "Flies worlds as a person does, and prints what each costs and how full the screen was")
    {
        Worlds, OfRulers, PlayOptions.Hard, PlayOptions.Hell, Roads, Weigh, Check, Lines, After, Seeds, Cores, Normal, AsFigures, First,
    };

    public int Run(ParseResult asked)
    {
        if (asked.GetValue(After) && !asked.Has(Lines))
        {
            Console.Error.WriteLine($"{After.Name} compares with what is written down: {Lines.Name} names the folder.");
            return CommandLine.Misspelt;
        }
        if (asked.GetValue(After)) return FightScenes.FlyOn(asked.Said(Lines), asked.GetValue(Worlds));
        if (asked.Has(Lines)) return FightScenes.WriteDown(Directory.CreateDirectory(asked.Said(Lines)).FullName, asked.GetValue(Worlds));
        if (WorldsOf(asked.GetValue(Worlds) ?? $"1..{GameContext.TOTAL_WORLD}") is not { } worlds)
        {
            Console.Error.WriteLine($"Worlds are named by their numbers up to {GameContext.TOTAL_WORLD}, such as 12 or 5..11.");
            return CommandLine.Misspelt;
        }

        var roads = asked.GetValue(Roads) ? Difficulty.All : [PlayOptions.RoadIn(asked) ?? Difficulty.Normal];
        var (weighs, checks) = (asked.GetValue(Weigh), asked.GetValue(Check));
        _areRulers = asked.GetValue(OfRulers);
        _seeds = asked.Said(Seeds, !weighs && !checks ? UsualSeeds : _areRulers ? SeedsToWeighRuler : SeedsToWeigh);
        _cores = asked.GetValue(Cores);
        if (asked.GetValue(AsFigures))
        {
            PlayCommand.ShowOnlyFaults();
            var first = asked.GetValue(First);
            Console.WriteLine(JsonSerializer.Serialize(
                _areRulers ? FightFigures.OfRuler(worlds[0], roads[0], _seeds, first) : FightFigures.Of(worlds[0], roads[0], _seeds, first)));
            return 0;
        }

        Console.WriteLine(FightFigures.Heading);
        var weights = new WorldWeights(Deserializer.TableFolder, _areRulers ? WorldWeights.OfRulers : WorldWeights.OfCasts);
        if (weighs) return Tell(weights.Measure(worlds, (open, round) => Fly(open, [Difficulty.Normal], round)), "never settled");
        var all = Fly(worlds, roads).ToList();
        if (!checks) return 0;
        var faults = Tell(all.Where(one => one.Road == Difficulty.Normal.Name && !weights.Holds(one)).Select(one => one.World),
            "left the curve: weigh it anew");
        // Of rulers' fights, "lost" are those that cost a whole ship.
        if (_areRulers) return faults;
        foreach (var one in all.Where(one => one.Walls.Count > 0))
            faults |= Tell([one.World], $"loses most flights of {string.Join(", ", one.Walls)} on {one.Road}");
        foreach (var road in roads)
            faults |= Tell(all.Where(one => one.Road == road.Name && one.IsWall).Select(one => one.World), $"loses too many flights on {road.Name}");
        return faults;
    }

    private static int Tell(IEnumerable<int> worlds, string fault)
    {
        var all = worlds.ToArray();
        foreach (var world in all) Console.Error.WriteLine($"World {world} {fault}");
        return all.Length > 0 ? 1 : 0;
    }

    /// <summary>Prints each world's line as soon as it is known.</summary>
    private IEnumerable<FightFigures> Fly(IEnumerable<int> worlds, IReadOnlyList<Difficulty> roads, int round = 0)
    {
        var flights = from road in roads from world in worlds select (world, road);
        foreach (var figures in flights.AsParallel().AsOrdered().WithDegreeOfParallelism(_cores).WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(one => Measure(one.world, one.road, 1 + round * _seeds)))
        {
            Console.WriteLine(figures.With(Waves));
            yield return figures;
        }
    }

    /// <summary>In a process of its own: a game has one battle at a time.</summary>
    private FightFigures Measure(int world, Difficulty road, int firstSeed)
    {
        using var folder = new WorkFolder("fights");
        using var process = OwnProcess.Start(folder.FullName,
            ["fights", $"{world}", $"--{road.Name.ToLowerInvariant()}", "--seeds", $"{_seeds}", "--first", $"{firstSeed}", AsFigures.Name,
                .. _areRulers ? (string[])[OfRulers.Name] : []], readsOutput: true);
        var (output, complaints) = (process.StandardOutput.ReadToEndAsync(), process.StandardError.ReadToEndAsync());
        process.WaitForExit();
        if (complaints.Result.Length > 0) Console.Error.Write(complaints.Result);
        return JsonSerializer.Deserialize<FightFigures>(output.Result)!;
    }

    private static int[]? WorldsOf(string word)
    {
        var ends = word.Split("..").Select(end => int.TryParse(end, out var world) ? world : 0).ToArray();
        return ends.Length > 2 || ends[0] < 1 || ends[^1] < ends[0] || ends[^1] > GameContext.TOTAL_WORLD
            ? null : [.. Enumerable.Range(ends[0], ends[^1] - ends[0] + 1)];
    }
}
