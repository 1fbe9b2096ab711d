/*
 * Builds levels from XML text and plays them, to check what the text turns into and which mistakes
 * are reported. LevelBuilder.Build returns a level together with its list of mistakes, and nothing
 * runs until the level is made active. From then on the tests look at LevelManager.Instance to see
 * which enemies came and how the level ended. The Midge, an enemy with one point of health, is
 * registered in the constructor because the texts name it.
 */
namespace Quorvel.Game.Tests.Kit;

public sealed class LevelFileTests : BattleTest
{
    private const string EveryKindOfTurn = """
        <Level>
          <Wave>
            <Stream enemy="Midge" count="4" every="0.2" path="-Sweep" speed="6"/>
            <Drop enemy="Midge" places="-1,3 1,3"/>
          </Wave>
          <Wave rest="1">
            <Formation enemies="Midge" send="1" each="1" end="6">
              <Fly to="V5" over="Bow" speed="9" hold="1"/>
              <Again times="2" order="Yoyo"><Fly to="Ring6" hold="0.5"/><Fly to="Row5" hold="0.5"/></Again>
              <Leave><Fly to="Row5" at="0,12"/></Leave>
            </Formation>
            <Group enemies="Midge" shape="Row5" at="0,9" end="5"><Move to="0,3"/><Spin by="180" seconds="1"/><Stretch to="2,1"/><Glide over="Dip"/></Group>
            <Circle enemies="Midge:2 Midge" over="ToCircle" around="Circle" send="1" end="6"/>
            <Stream enemy="Midge" from="Hell" end="3"/>
          </Wave>
          <Calls><Stream name="help" enemy="Midge" count="3" end="3"/></Calls>
        </Level>
        """;

    public LevelFileTests() => Templates.Read("Midge", "<Object><Dummy ID='Midge' maxHP='1'/></Object>");

    /// <summary>
    /// Hell brings five more enemies, which fits the last stream of the second wave, the only turn
    /// marked as from Hell.
    /// </summary>
    [Theory]
    [InlineData("Normal", 23)]
    [InlineData("Hell", 28)]
    public void Every_kind_of_turn_plays_to_its_end_even_if_nobody_shoots(string difficulty, int enemies)
    {
        var (root, mistakes) = LevelBuilder.Build("Test", EveryKindOfTurn, Difficulty.Named(difficulty));
        Assert.Empty(mistakes);
        root.Active = true;
        // Turns under Calls do not start by themselves, so this one has to be called for its three
        // enemies to be counted.
        FreeWave.StartTurn("help");
        World.Run(60);
        Assert.Equal(LevelState.Victory, LevelManager.Instance!.State);
        Assert.Equal(enemies, LevelManager.Instance.EnemySpawned["Midge"]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Mistakes_are_told_with_their_lines_all_at_once()
    {
        var (_, mistakes) = LevelBuilder.Build("Test", """
            <Level>
              <Wave rest="soon">
                <Streem enemy="Midge"/>
                <Stream enemy="Midgee" path="Swep" cuont="3"/>
                <Drop enemy="Midge"><On afterSecond="Grow(1)" started="Fly(3)"/></Drop>
              </Wave>
            </Level>
            """, Difficulty.Normal);
        Assert.Equal("2 3 4 4 4 5 5", string.Join(' ', mistakes.Select(mistake => mistake.Line)));
        Assert.Contains("Did you mean Sweep?", string.Join('\n', mistakes));
    }

    [Fact]
    public void Calls_of_a_level_reach_the_enemies()
    {
        var (root, mistakes) = LevelBuilder.Build("Test", """
            <Level><Wave><Drop enemy="Midge" places="0,2">
              <Set newSpeed="1" point="0,4"/>
              <On started="Grow(2, 3)" afterSecond="1.5: BaseTeleport((1,2)); 3: BasePrint(a, b)"/>
            </Drop></Wave></Level>
            """, Difficulty.Normal);
        root.Active = true;
        World.Run(1);
        var one = (Dummy)LevelManager.Instance!.AliveEnemy[0];
        // The calls are made by hand, since after one second the event at 1.5 is not yet due. The
        // speed starts at the 1 from Set and is 7 after Grow(2, 3).
        one.started!();
        one.afterSecond.events[0].Invoke();
        Assert.Equal((7f, new Vector2(0, 4), new Vector2(1, 2), 1.5f), (one.newSpeed, one.point, one.Object.Position, one.afterSecond.events[0].param));
        // A call with too many values is reported, yet the rest of the level is built and plays.
        Assert.Equal(["BasePrint takes 1 values at most"], mistakes.Select(mistake => mistake.Text));
    }

    [Fact]
    public void An_enemy_starts_turns_of_its_wave_and_free_ones()
    {
        var (root, mistakes) = LevelBuilder.Build("Test", """
            <Level>
              <Wave>
                <Drop enemy="Midge" places="0,2"><On started="CallAllTurn(more); StartFreeTurn(guests)"/></Drop>
                <Stream name="more" enemy="Midge" count="2" every="0" begin="-1"/>
              </Wave>
              <Calls><Stream name="guests" enemy="Midge" count="3" every="0"/></Calls>
            </Level>
            """, Difficulty.Normal);
        root.Active = true;
        World.Run(1);
        ((Dummy)LevelManager.Instance!.AliveEnemy[0]).started!();
        World.Run(0.1);
        Assert.Empty(mistakes);
        // One enemy from the drop, two from the turn of its own wave and three from the free turn
        // make six. The begin of -1 keeps the second turn from starting by itself.
        Assert.Equal(6, LevelManager.Instance.AliveEnemy.Count);
    }

    [Theory]
    [InlineData(5, 2)]
    [InlineData(6, 1)]
    public void A_wave_that_comes_once_is_left_out_of_replays(int highestLevel, int waves)
    {
        // The level being played is 5. With 5 as the highest level it is still new and keeps both
        // waves; with 6 it has been passed, so the wave marked once is dropped.
        Flight.Choose(Flight.Current with { Level = 5, Road = GameContext.DIFFICULT_NOMAL });
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, highestLevel);
        const string turn = "<Drop enemy=\"Midge\" places=\"0,2\"/>";
        LevelBuilder.Build("Test", $"<Level><Wave once=\"true\">{turn}</Wave><Wave>{turn}</Wave></Level>", Difficulty.Normal).Level.Active = true;
        World.Run(0.1);
        Assert.Equal(waves, LevelManager.Instance!.WaveCount);
    }

    [Fact]
    public void Grown_levels_differ_and_are_the_same_every_time()
    {
        var texts = Enumerable.Range(1, GameContext.TOTAL_LEVEL).Select(LevelGrower.Grow).ToArray();
        Assert.Equal(texts.Length, texts.Distinct().Count());
        // Index 99 holds level 100, as the range starts at 1. Growing it again after all the
        // others shows that the result does not hang on what was grown before.
        Assert.Equal(texts[99], LevelGrower.Grow(100));
    }
}
