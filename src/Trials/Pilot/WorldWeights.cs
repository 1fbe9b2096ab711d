using System.Globalization;

namespace Quorvel.Game.Kit;

/// <summary>
/// How dangerous each world's cast is and each of its levels, or each ruler, as flights have shown it: the curves need it to let a flight cost what they want.
/// </summary>
/// <param name="curve">The line that holds it.</param>
public sealed class WorldWeights(string folder, string curve = WorldWeights.OfCasts)
{
    public const string OfCasts = "weight", OfRulers = "weightOfRuler", OfLevels = "share";

    private const int MostRounds = 8;
    private const double Least = 0.02, Sure = 0.15, Gone = 1 / 3.0;

    private readonly double[] _weights = ReadFrom(folder, curve, GameContext.TOTAL_WORLD);

    /// <summary>What a level costs of its world's mean. A ruler has no levels.</summary>
    private readonly double[] _shares = curve == OfCasts ? ReadFrom(folder, OfLevels, GameContext.TOTAL_LEVEL) : [];

    /// <summary>Flies some worlds, each round with other seeds.</summary>
    public delegate IEnumerable<FightFigures> Flights(IReadOnlyCollection<int> worlds, int round);

    public double this[int world] => _weights[world - 1];

    /// <summary>
    /// A new weight changes how hard all hit, and so the next flights: a world is done when they confirm what is written. Answers those that never were.
    /// </summary>
    public IReadOnlyCollection<int> Measure(IEnumerable<int> worlds, Flights fly)
    {
        var open = worlds.ToDictionary(world => world, _ => new List<FightFigures>());
        for (var round = 0; round < MostRounds && open.Count > 0; round++)
        {
            foreach (var figures in fly([.. open.Keys], round))
            {
                var found = open[figures.World];
                found.Add(figures);
                if (_shares.Length > 0) NoteLevels(figures.World, found);
                if (IsNear(figures, Sure)) open.Remove(figures.World);
                else _weights[figures.World - 1] = found.Average(flown => Math.Max(Least, flown.Weight));
            }

            Write();
        }

        return open.Keys;
    }

    /// <summary>False when a world has changed so much since it was weighed that it has left its curve.</summary>
    public bool Holds(FightFigures figures) => IsNear(figures, Gone);

    private static double[] ReadFrom(string folder, string curve, int count)
    {
        var weight = Formulas.Read(folder).Parse($"{curve}(n)");
        return [.. Enumerable.Range(1, count).Select(number => weight.At(new FormulaArgs(number, 0, 0)))];
    }

    private void NoteLevels(int world, List<FightFigures> found)
    {
        for (var place = 0; place < found[0].Shares.Count; place++)
            _shares[(world - 1) * GameContext.LevelsInWorld + place] = found.Average(figures => figures.Shares[place]);
    }

    private bool IsNear(FightFigures figures, double share) => Math.Abs(figures.Weight / this[figures.World] - 1) < share;

    private void Write()
    {
        Write(curve, _weights);
        if (_shares.Length > 0) Write(OfLevels, _shares);
    }

    /// <summary>Puts new numbers into a curve's line; all others stay.</summary>
    private void Write(string name, double[] values)
    {
        var (path, head) = (Path.Combine(folder, Formulas.MeasuredFile), $"{name}(");
        File.WriteAllLines(path, File.ReadAllLines(path).Select(line => !line.StartsWith(head, StringComparison.Ordinal) ? line
            : $"{line[..line.IndexOf(',')]}, {string.Join(", ", values.Select(value => value.ToString("0.000", CultureInfo.InvariantCulture)))})"));
    }
}
