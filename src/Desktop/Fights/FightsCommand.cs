using System.Text.Json;

namespace Quorvel.Desktop;

/// <summary>
/// "fights [12 | 5..11] [--rulers] [--hard | --hell | --roads] [--seeds N] [--cores N]": flies the levels between the rulers as a person does, or the rulers'
/// own fights, and prints a line for each world: how full the screen was, how long nothing happened, what it cost. Several worlds are shared out among
/// processes. With "--weigh" it goes on until each costs what the curves want, and writes what that takes; with "--check" it fails where one no longer does.
/// </summary>
public sealed class FightsCommand : ICommand
{
    /// <summary>A ruler has one level where his world has six.</summary>
    private const int UsualSeeds = 4, SeedsToWeigh = 8, SeedsToWeighRuler = 24;

    /// <summary>Asks for figures instead of a line.</summary>
    private const string Bare = "bare";

    private const string Rulers = "rulers";

    private int _seeds, _cores;
    private bool _areRulers;

    private CampaignFigures Waves => field ??= new();

    public int Run(string[] arguments)
    {
        var options = new Options(arguments);
        if (WorldsOf(options.Words.FirstOrDefault() ?? $"1..{GameContext.TOTAL_WORLD}") is not { } worlds)
        {
            Console.Error.WriteLine("fights [12 | 5..11] [--rulers] [--hard | --hell | --roads] [--weigh | --check] [--seeds N] [--cores N]");
            return 2;
        }

        var roads = options.Has("roads")
            ? Difficulty.All : [options.Has("hell") ? Difficulty.Hell : options.Has("hard") ? Difficulty.Hard : Difficulty.Normal];
        var (weighs, checks) = (options.Has("weigh"), options.Has("check"));
        _areRulers = options.Has(Rulers);
        _seeds = (int)options.Number("seeds", !weighs && !checks ? UsualSeeds : _areRulers ? SeedsToWeighRuler : SeedsToWeigh);
        _cores = (int)options.Number("cores", Environment.ProcessorCount);
        if (options.Has(Bare))
        {
            PlayCommand.ShowOnlyFaults();
            var first = (int)options.Number("first", 1);
            Console.WriteLine(JsonSerializer.Serialize(
                _areRulers ? FightFigures.OfRuler(worlds[0], roads[0], _seeds, first) : FightFigures.Of(worlds[0], roads[0], _seeds, first)));
            return 0;
        }

        Console.WriteLine(FightFigures.Heading);
        var weights = new WorldWeights(Deserializer.TableFolder, _areRulers ? WorldWeights.OfRulers : WorldWeights.OfCasts);
        if (weighs) return Tell(weights.Measure(worlds, (open, round) => Fly(open, [Difficulty.Normal], round)), "never settled");
        var all = Fly(worlds, roads).ToList();
        return checks ? Tell(all.Where(one => one.Road == Difficulty.Normal.Name && !weights.Holds(one)).Select(one => one.World),
            "left the curve: weigh it anew") : 0;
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
        var folder = Directory.CreateTempSubdirectory("quorvel-fights").FullName;
        using var process = OwnProcess.Start(folder,
            ["fights", $"{world}", $"--{road.Name.ToLowerInvariant()}", "--seeds", $"{_seeds}", "--first", $"{firstSeed}", $"--{Bare}",
                .. _areRulers ? (string[])[$"--{Rulers}"] : []], readsOutput: true);
        var (output, complaints) = (process.StandardOutput.ReadToEndAsync(), process.StandardError.ReadToEndAsync());
        process.WaitForExit();
        Directory.Delete(folder, true);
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
