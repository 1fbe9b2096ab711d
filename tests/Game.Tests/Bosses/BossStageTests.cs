/*
 * Shows a boss in the gallery, presses the debug key for one step after 12 seconds, and checks
 * that the boss loses between a tenth and an eighth of its full health.
 */
using Quorvel.Game.Bosses;

namespace Quorvel.Game.Tests;

public class BossStageTests : GameTest
{
    [Fact]
    public void The_debug_key_takes_a_tenth_of_a_boss_in_the_gallery()
    {
        Assert.True(new BossExhibits().Show("FightBossW3"));
        World.Run(12);
        var boss = LevelManager.Instance!.AliveEnemy.OfType<BossAction>().Single();
        AllPlayerManager.Ship!.Object.Position = new Vector2(4, -7);
        var before = boss.currentHP;
        DeveloperKeys.Act = true;
        Input.FeedKey(GameKey.Debug, true);
        World.Step();
        Input.FeedKey(GameKey.Debug, false);
        // A static switch, turned off again so that it does not reach other tests.
        DeveloperKeys.Act = false;
        Assert.InRange(before - boss.currentHP, boss.maxHP / 10, boss.maxHP / 8);
    }
}
