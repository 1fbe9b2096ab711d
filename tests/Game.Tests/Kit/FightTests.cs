namespace Quorvel.Game.Tests.Kit;

public sealed class FightTests : GameTest
{
    /// <summary>The thinnest of all worlds, and those with the longest silence; "fights" tells of every one.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(16)]
    public void Hardly_ever_does_a_player_wait_for_something_to_happen(int world)
    {
        var figures = FightFigures.Of(world, Difficulty.Normal, seeds: 1);
        Assert.True(figures.Thin < 0.07 && figures.Silence < 3, figures.ToString());
    }

    /// <summary>Those where most is fired and least; "fights --check" flies all.</summary>
    [Theory]
    [InlineData(14)]
    [InlineData(33)]
    public void A_flight_costs_what_the_curve_wants(int world)
    {
        var figures = FightFigures.Of(world, Difficulty.Normal, seeds: 4);
        Assert.True(new WorldWeights(Deserializer.TableFolder).Holds(figures), $"{figures}: weigh the world anew");
    }

    /// <summary>Where Hell opens and where it ends; "fights --roads --check" flies all.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(8)]
    [InlineData(43)]
    public void Whom_the_hardest_road_is_made_for_seldom_needs_a_second_try(int world)
    {
        var figures = FightFigures.Of(world, Difficulty.Hell, seeds: 4);
        Assert.False(figures.IsWall, $"{figures}, {figures.Escaped} since too many got away");
        Assert.Empty(figures.Walls);
    }

    /// <summary>One who fires much, and one who fires little; "fights --rulers --check" flies all.</summary>
    [Theory]
    [InlineData(19)]
    [InlineData(34)]
    public void A_ruler_costs_what_the_curve_wants(int world)
    {
        var figures = FightFigures.OfRuler(world, Difficulty.Normal, seeds: 12);
        Assert.True(new WorldWeights(Deserializer.TableFolder, WorldWeights.OfRulers).Holds(figures), $"{figures}: weigh the ruler anew");
    }
}
