using Quorvel.Game.Modes;

namespace Quorvel.Game.Tests.Kit;

public sealed class WrittenLevelTests : BattleTest
{
    public static TheoryData<string> Names => new(Levels.Written);

    /// <summary>Names of paths, shapes, enemies, settings and calls, on every road.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void Every_level_file_is_right(string name)
    {
        var mistakes = new[] { Difficulty.Normal, Difficulty.Hard, Difficulty.Hell }
            .SelectMany(difficulty => LevelBuilder.Build(name, Levels.TextOf(name)!, difficulty).Mistakes)
            .Distinct();
        Assert.Equal("", string.Join('\n', mistakes));
        Assert.Empty(FlightLibrary.Mistakes);
    }

    [Fact]
    public void The_extra_levels_that_end_with_a_boss_are_known() => Assert.Equal(
        Enumerable.Range(1, GameContext.TOTAL_LEVEL).Where(level => LevelExtra.Follows(level) && Levels.TextOf($"Level{level}Ex")!.Contains("<Boss ")),
        Enumerable.Range(1, GameContext.TOTAL_LEVEL).Where(LevelExtra.HasBoss));

    [Theory]
    [InlineData("Level1")]
    [InlineData("Level4")]
    [InlineData("Level7")]
    [InlineData("Level30")]
    public void The_pilot_wins_with_the_ship_that_everybody_has(string name)
    {
        CacheGame.SetZizurShipLevelRuvoQB((int)AircraftTypeEnum.BataFD, 3 + 2 * Levels.NumberOf(name));
        var report = LevelRun.Play(name, Difficulty.Normal, withPilot: true)!;
        Assert.Equal(LevelState.Victory, report.End);
        Assert.InRange(report.Seconds, 45, 180);
        Assert.True(report.Killed > report.Enemies * 0.6f && report.Hits < 12, report.ToString());
        Assert.Equal("", string.Join('\n', Errors));
    }
}
