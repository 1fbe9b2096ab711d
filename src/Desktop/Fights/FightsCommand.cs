using System.Globalization;
using System.Text.Json;

namespace Quorvel.Desktop;

/// <summary>
/// "fights [12 | 5..11] [--hard | --hell | --roads] [--seeds N] [--cores N]": flies the levels between the rulers as a person does and prints a line for each
/// world: how full the screen was, how
/// long nothing happened, what it cost. Several worlds are shared out among processes. "fights --weigh" then writes how heavy each world is into the balance's
/// curves.
/// </summary>
public sealed class FightsCommand : ICommand
{
    private const int UsualSeeds = 4;
    private const float LeastWeight = 0.02f;

    /// <summary>Asks for figures instead of a line.</summary>
    private const string Bare = "bare";

    public int Run(string[] arguments)
    {
        var options = new Options(arguments);
        if (WorldsOf(options.Words.FirstOrDefault() ?? $"1..{GameContext.TOTAL_WORLD}") is not { } worlds)
        {
            Console.Error.WriteLine("fights [12 | 5..11] [--hard | --hell | --roads] [--seeds N] [--cores N]");
            return 2;
        }

        var roads = options.Has("roads")
            ? Difficulty.All : [options.Has("hell") ? Difficulty.Hell : options.Has("hard") ? Difficulty.Hard : Difficulty.Normal];
        var (seeds, cores) = ((int)options.Number("seeds", UsualSeeds), (int)options.Number("cores", Environment.ProcessorCount));
        if (options.Has(Bare))
        {
            PlayCommand.ShowOnlyFaults();
            Console.WriteLine(JsonSerializer.Serialize(FightFigures.Of(worlds[0], roads[0], seeds)));
            return 0;
        }

        var waves = new CampaignFigures();
        Console.WriteLine(FightFigures.Heading);
        var flights = from road in roads from world in worlds select (world, road);
        var weights = new Dictionary<int, float>();
        foreach (var figures in flights.AsParallel().AsOrdered().WithDegreeOfParallelism(cores).WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(one => Measure(one.world, one.road, seeds)))
        {
            Console.WriteLine(figures.With(waves));
            if (figures.Road == Difficulty.Normal.Name)
                weights[figures.World] = Math.Max(LeastWeight, (float)figures.Hulls / DataCoefficientEnemySheetSource.Get(figures.World).blow);
        }

        if (options.Has("weigh")) WriteWeights(weights);
        return 0;
    }

    /// <summary>Worlds that were not flown keep theirs.</summary>
    private static void WriteWeights(Dictionary<int, float> weights)
    {
        const string begin = "weight(world) = pick(world - 1, ";
        var file = Path.Combine(Deserializer.TableFolder, Formulas.FileName);
        var lines = File.ReadAllLines(file);
        var at = Array.FindIndex(lines, line => line.StartsWith(begin, StringComparison.Ordinal));
        var all = lines[at][begin.Length..^1].Split(", ")
            .Select((old, i) => weights.TryGetValue(i + 1, out var weight) ? string.Create(CultureInfo.InvariantCulture, $"{weight:0.###}") : old);
        lines[at] = $"{begin}{string.Join(", ", all)})";
        File.WriteAllLines(file, lines);
    }

    /// <summary>In a process of its own: a game has one battle at a time.</summary>
    private static FightFigures Measure(int world, Difficulty road, int seeds)
    {
        var folder = Directory.CreateTempSubdirectory("quorvel-fights").FullName;
        using var process = OwnProcess.Start(folder, ["fights", $"{world}", $"--{road.Name.ToLowerInvariant()}", "--seeds", $"{seeds}", $"--{Bare}"],
            readsOutput: true);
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
