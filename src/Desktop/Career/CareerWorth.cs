using System.CommandLine;
using System.Globalization;

namespace Quorvel.Desktop;

/// <summary>
/// How far something puts its player ahead in a career. A lucky engine or an early rank is worth eight levels at once, so one career beside another tells
/// little: several fly with it and several without, each in a process of its own.
/// </summary>
internal sealed class CareerWorth(int levels, int firstSeed, string[] common, string[] extras)
{
    /// <summary>With it, and as many without.</summary>
    private const int Careers = 3;

    /// <summary>Two worlds: nothing may put anybody further ahead.</summary>
    private const int MostAhead = 2 * GameContext.LevelsInWorld;

    private const string Beginning = "As strong at the end of each world as level ";

    /// <summary>What a career tells of its player's strength after each level.</summary>
    public static string LineOf(IEnumerable<int> strengths) =>
        Beginning + string.Join(", ", strengths.Chunk(GameContext.LevelsInWorld).Select(world => world[^1]));

    /// <summary>False when it puts him too far ahead, or a career has ended badly.</summary>
    public bool Tell(TextWriter output)
    {
        string[][] sides = [common, [.. common, .. extras]];
        var careers = (from side in sides from seed in Enumerable.Range(firstSeed, Careers) select (side, seed)).AsParallel().AsOrdered()
            .WithDegreeOfParallelism(Environment.ProcessorCount).Select(one => Fly([$"{levels}", PlayOptions.Seed.Name, $"{one.seed}", .. one.side])).ToArray();
        var broken = careers.Where(career => career.IsBroken).ToArray();
        foreach (var career in broken) output.WriteLine($"FAULT \"{career.Words}\" fails by itself");
        return broken.Length == 0 && IsFair(output, careers.Take(Careers), careers.Skip(Careers));
    }

    internal static bool IsFair(TextWriter output, IEnumerable<Report> without, IEnumerable<Report> with)
    {
        var rows = MeanOf(without).Zip(MeanOf(with), (one, other) => (Without: one, With: other, Ahead: other - one)).ToArray();
        output.WriteLine("| world | as strong as level | with it | ahead |\n|---|---|---|---|");
        foreach (var (world, row) in rows.Index())
            output.WriteLine(string.Create(CultureInfo.InvariantCulture, $"| {world + 1} | {row.Without:0} | {row.With:0} | {row.Ahead:0.0} |"));
        var most = rows.Max(row => row.Ahead);
        output.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{most:0.0} levels ahead at most; {MostAhead} may be"));
        return most <= MostAhead;

        static double[] MeanOf(IEnumerable<Report> careers)
        {
            var all = careers.ToArray();
            return [.. all[0].Strengths.Select((_, world) => all.Average(career => career.Strengths[world]))];
        }
    }

    private static Report Fly(string[] words)
    {
        using var folder = new WorkFolder("careers");
        using var process = OwnProcess.Start(folder.FullName, ["career", .. words], readsOutput: true);
        var complaints = process.StandardError.ReadToEndAsync();
        var line = process.StandardOutput.ReadToEnd().Split('\n').FirstOrDefault(line => line.StartsWith(Beginning, StringComparison.Ordinal));
        process.WaitForExit();
        _ = complaints.Result;
        return new($"career {string.Join(' ', words)}", process.ExitCode != 0,
            [.. line?[Beginning.Length..].Split(", ").Select(level => int.Parse(level, CultureInfo.InvariantCulture)) ?? []]);
    }

    internal sealed record Report(string Words, bool IsBroken, int[] Strengths);
}
