using System.Globalization;

namespace Quorvel.Game.Kit;

/// <summary>How dangerous each world's cast is, or each ruler, as flights have shown it: the curves need it to let a world cost what they want.</summary>
/// <param name="curve">The line that holds it.</param>
public sealed class WorldWeights(string folder, string curve = WorldWeights.OfCasts)
{
    public const string OfCasts = "weight", OfRulers = "weightOfRuler";

    private const int MostRounds = 8;
    private const double Least = 0.02, Sure = 0.15, Gone = 1 / 3.0;

    private readonly double[] _weights = ReadFrom(folder, curve);

    /// <summary>Flies some worlds, each round with other seeds.</summary>
    public delegate IEnumerable<FightFigures> Flights(IReadOnlyCollection<int> worlds, int round);

    public double this[int world] => _weights[world - 1];

    /// <summary>
    /// A new weight changes how hard all hit, and so the next flights: a world is done when they confirm what is written. Answers those that never were.
    /// </summary>
    public IReadOnlyCollection<int> Measure(IEnumerable<int> worlds, Flights fly)
    {
        var open = worlds.ToDictionary(world => world, _ => new List<double>());
        for (var round = 0; round < MostRounds && open.Count > 0; round++)
        {
            foreach (var figures in fly([.. open.Keys], round))
            {
                var found = open[figures.World];
                found.Add(Math.Max(Least, figures.Weight));
                if (IsNear(figures, Sure)) open.Remove(figures.World);
                else _weights[figures.World - 1] = found.Average();
            }

            Write();
        }

        return open.Keys;
    }

    /// <summary>False when a world has changed so much since it was weighed that it has left its curve.</summary>
    public bool Holds(FightFigures figures) => IsNear(figures, Gone);

    private static double[] ReadFrom(string folder, string curve)
    {
        var weight = Formulas.Read(folder).Parse($"{curve}(n)");
        return [.. Enumerable.Range(1, GameContext.TOTAL_WORLD).Select(world => weight.At(new FormulaArgs(world, 0, 0)))];
    }

    private bool IsNear(FightFigures figures, double share) => Math.Abs(figures.Weight / this[figures.World] - 1) < share;

    /// <summary>The file's other lines stay.</summary>
    private void Write()
    {
        var (path, head) = (Path.Combine(folder, Formulas.MeasuredFile), $"{curve}(world) = ");
        var line = $"{head}pick(world - 1, {string.Join(", ", _weights.Select(weight => weight.ToString("0.000", CultureInfo.InvariantCulture)))})";
        File.WriteAllLines(path, File.ReadAllLines(path).Select(old => old.StartsWith(head, StringComparison.Ordinal) ? line : old));
    }
}
