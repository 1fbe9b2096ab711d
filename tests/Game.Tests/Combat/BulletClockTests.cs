/*
 * Changes scenes while a component of the old one calls Resume on the bullet timer from its
 * OnDestroy, and checks that the new scene's timer is still in play.
 */
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

public class BulletClockTests : GameTest
{
    [Fact]
    public void A_gun_that_asks_for_the_clock_while_its_battle_is_cleared_away_does_not_stop_the_next_one()
    {
        Scenes.Open("First", () => new SceneObject("gun").Add<LastWord>());
        World.Step();

        Scenes.Open("Second");
        var clock = BrxTimer.instance!;
        World.Step();

        Assert.True(clock.InPlay);
    }

    private sealed class LastWord : Behaviour
    {
        protected override void OnDestroy() => BrxTimer.instance!.Resume();
    }
}
