namespace Quorvel.Game.Tests.Kit;

public sealed class WrittenLevelTests : BattleTest
{
    public static TheoryData<string> Names => new(Levels.Written);

    /// <summary>Names of paths, shapes, enemies, settings and calls, on every road.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void Every_level_file_is_right(string name)
    {
        StandIns(always: false);
        var mistakes = new[] { Difficulty.Normal, Difficulty.Hard, Difficulty.Hell }
            .SelectMany(difficulty => LevelBuilder.Build(name, Levels.TextOf(name)!, difficulty).Mistakes)
            .Distinct();
        Assert.Equal("", string.Join('\n', mistakes));
        Assert.Empty(FlightLibrary.Mistakes);
    }
}
