using System.Globalization;

namespace Quorvel.Game.Kit;

/// <summary>How dangerous each world's cast is, as flights have shown it: the curves need it to let a world cost what they want.</summary>
public sealed class WorldWeights(string folder)
{
    private const int MostRounds = 8;
    private const double Least = 0.02, Sure = 0.15, Gone = 1 / 3.0;

    private const string Head = """
        # Written by "fights --weigh": leave these numbers to it, and change the curves instead.
        # What a flight in each world would cost, in whole ships, if all hit just as hard as their health says.
        """;

    private readonly double[] _weights = ReadFrom(folder);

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

    private static double[] ReadFrom(string folder)
    {
        var weight = Formulas.Read(folder).Parse("weight(n)");
        return [.. Enumerable.Range(1, GameContext.TOTAL_WORLD).Select(world => weight.At(new FormulaArgs(world, 0, 0)))];
    }

    private bool IsNear(FightFigures figures, double share) => Math.Abs(figures.Weight / this[figures.World] - 1) < share;

    private void Write() => File.WriteAllText(
        Path.Combine(folder, Formulas.MeasuredFile),
        $"{Head}\nweight(world) = pick(world - 1, {string.Join(", ", _weights.Select(weight => weight.ToString("0.000", CultureInfo.InvariantCulture)))})\n");
}
