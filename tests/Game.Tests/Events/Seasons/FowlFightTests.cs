using Quorvel.Game.Tests.Kit;

namespace Quorvel.Game.Tests;

/// <summary>The five fowls are a ladder: a ship that has grown with the campaign beats its fowl in time, and the next one only later.</summary>
public sealed class FowlFightTests : BattleTest
{
    private const int SecondsOfLevel = 303;

    [Theory]
    [InlineData(1, 8, true)]
    [InlineData(2, 8, false)]
    [InlineData(2, 35, true)]
    [InlineData(3, 28, false)]
    [InlineData(3, 70, true)]
    [InlineData(4, 70, false)]
    [InlineData(4, 126, true)]
    [InlineData(5, 126, false)]
    [InlineData(5, 210, true)]
    public void A_fowl_falls_to_the_ship_of_its_campaign_level(int fight, int campaignLevel, bool falls)
    {
        Flight.Choose(Flight.Current with { Mode = GameContext.ModeGamePlay.Events, Event = TypeEvent.Thanksgiving, Difficulty = (DifficultModeEnum)fight });
        PlayCommand.GrowShips(campaignLevel);
        var won = Enumerable.Range(1, 3).Count(seed =>
        {
            Rng.Play.Seed((ulong)seed);
            var report = LevelRun.Play($"LevelThanksGivingBoss{fight}", Difficulty.Normal, withPilot: true, isHuman: true)!;
            return report is { End: LevelState.Victory, Seconds: < SecondsOfLevel };
        });
        Assert.Equal(falls, won >= 2);
    }
}
