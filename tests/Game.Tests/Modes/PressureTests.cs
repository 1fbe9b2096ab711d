namespace Quorvel.Game.Tests.Modes;

/// <summary>What the campaign holds against a squad that is stronger than its level was weighed for.</summary>
public class PressureTests : GameTest
{
    private static Pressure Against(int stage, int level, string road = GameContext.DIFFICULT_NOMAL)
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.Campaign) with { Level = level, Road = road });
        PlayCommand.FieldSquad(stage);
        return ModeRules.Now.Pressure;
    }

    [Fact]
    public void A_level_holds_nothing_against_the_squad_that_weighed_it()
    {
        foreach (var level in (int[])[1, 4, 12, 16, 30, 60, 102, 145, 165, 200, 230, 270, 301])
            foreach (var road in Difficulty.All)
                Assert.InRange(Against(FightFigures.FairStage(level, road), level, road.Name).Hits, 1, 1.08f);
    }

    [Theory]
    [InlineData(20)]
    [InlineData(120)]
    public void Whoever_has_outgrown_it_meets_more_and_still_feels_each_upgrade(int level)
    {
        var squads = new[] { level, level + 10, level + 20, level + 40 }
            .Select(stage => (Pressure: Against(stage, level), Power: (double)DataPower.Of(CacheGame.GetSquadData(0)).Shown)).ToArray();
        foreach (var (weaker, stronger) in squads.Zip(squads.Skip(1)))
        {
            Assert.True(stronger.Pressure.Health > weaker.Pressure.Health);
            Assert.True(stronger.Power / stronger.Pressure.Health > weaker.Power / weaker.Pressure.Health);
            Assert.True(stronger.Power / stronger.Pressure.Hits > weaker.Power / weaker.Pressure.Hits);
        }
    }

    [Fact]
    public void A_board_of_times_is_flown_against_the_same_health()
    {
        var ruler = Against(60, level: 21);
        Assert.Equal(1, ruler.Health);
        Assert.True(ruler is { Hits: > 1.5f, Verses: > 0 });
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.EndLess));
        Assert.Equal(Pressure.None, ModeRules.Now.Pressure);
    }

    [Fact]
    public void A_lent_squad_may_be_too_strong_but_not_too_weak()
    {
        Assert.Equal(Pressure.None, Against(60, level: 10));
        Assert.Equal(Pressure.None, Against(60, level: 25));
        Assert.InRange(Against(90, level: 25, GameContext.DIFFICULT_HELL).Hits, 0.4f, 0.8f);
    }
}
