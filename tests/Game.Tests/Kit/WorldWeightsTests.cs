namespace Quorvel.Game.Tests.Kit;

public sealed class WorldWeightsTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("weights").FullName;

    public WorldWeightsTests() => File.WriteAllLines(
        Path.Combine(_folder, Formulas.MeasuredFile),
        [
            "# Casts", "weight(world) = pick(world - 1, 0.2, 0.3, 0.4)", "share(level) = pick(level - 1, 1.0, 1.0)",
            "weightOfRuler(world) = pick(world - 1, 0.5, 0.6, 0.7)",
        ]);

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_world_is_flown_until_its_flights_confirm_what_is_written()
    {
        double[] changed = [0.7, 0.5, 0.63];
        var rounds = new List<string>();

        var unsettled = new WorldWeights(_folder).Measure([1, 2, 3], (worlds, round) =>
        {
            rounds.Add(string.Join(' ', worlds));
            return worlds.Select(world => Flown(world, world == 1 ? 0.21 : world == 2 ? changed[round] : 0.38));
        });

        Assert.Empty(unsettled);
        Assert.Equal(["1 2 3", "2", "2"], rounds);
        var written = new WorldWeights(_folder);
        Assert.Equal((0.2, 0.6, 0.4), (written[1], written[2], written[3]));
    }

    [Fact]
    public void A_level_is_written_as_a_share_of_its_world()
    {
        double[][] found = [[0.5, 1.5], [0.7, 1.3]];
        new WorldWeights(_folder).Measure([2], (worlds, round) =>
            worlds.Select(world => Flown(world, 0.6) with { Shares = found[round] }));

        var share = Formulas.Read(_folder).Parse("share(n)");
        Assert.Equal([1, 0.6, 1.4, 1], new[] { 7, 8, 9, 10 }.Select(level => share.At(new FormulaArgs(level, 0, 0))));
    }

    [Fact]
    public void Rulers_are_written_beside_the_casts()
    {
        double[] found = [0.3, 0.3];
        new WorldWeights(_folder, WorldWeights.OfRulers).Measure([2], (worlds, round) => worlds.Select(world => Flown(world, found[round])));

        var (casts, rulers) = (new WorldWeights(_folder), new WorldWeights(_folder, WorldWeights.OfRulers));
        Assert.Equal((0.3, 0.5, 0.3, 0.7), (casts[2], rulers[1], rulers[2], rulers[3]));
        Assert.Contains("# Casts", File.ReadLines(Path.Combine(_folder, Formulas.MeasuredFile)));
    }

    [Fact]
    public void A_world_that_never_settles_is_named() =>
        Assert.Equal([2], new WorldWeights(_folder).Measure([1, 2], (worlds, round) =>
            worlds.Select(world => Flown(world, world == 1 ? 0.2 : round % 2 == 0 ? 0.1 : 1))));

    [Theory]
    [InlineData(0.25, true)]
    [InlineData(0.45, false)]
    [InlineData(0.15, false)]
    public void A_world_that_has_become_much_heavier_or_lighter_has_left_its_curve(double weight, bool holds) =>
        Assert.Equal(holds, new WorldWeights(_folder).Holds(Flown(2, weight)));

    private static FightFigures Flown(int world, double weight) =>
        new(world, "Normal", Flights: 24, Lost: 0, Hulls: 0.5, InView: 6, Thin: 0, Silence: 0, SilentLevel: "") { Weight = weight };
}
