using Xunit.Abstractions;

namespace Quorvel.Game.Tests.Kit;

public sealed class GrownLevelTests(ITestOutputHelper output) : BattleTest
{
    /// <summary>Nobody shoots, so every enemy has to find its own way out.</summary>
    [Theory]
    [InlineData("Normal", 8, 30, 97, 200, 300)]
    [InlineData("Hell", 9, 33, 299)]
    public void Levels_that_nobody_wrote_play_to_their_ends(string difficulty, params int[] levels)
    {
        // Without a ship nobody can lose before the end.
        _ = Templates.Read("PlayerSquad", "<Object/>");
        foreach (var number in levels)
        {
            var report = LevelRun.Play($"Level{number}", Difficulty.Named(difficulty), withPilot: false)!;
            output.WriteLine(report.ToString());
            Assert.True(report.End == LevelState.Victory, report.ToString());
            Assert.Equal("", string.Join('\n', Errors));
        }
        Assets.UseRoot(null);
    }
}
