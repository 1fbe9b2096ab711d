using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

public class SlowMomentTests : GameTest
{
    [Fact]
    public void A_big_kill_holds_time_for_a_moment_only_and_a_small_one_does_not()
    {
        _ = TestSquad.Build();
        World.Run(2);
        Kill("Wasp");
        Assert.Equal(1, Time.Scale);
        Kill("Spider");
        Assert.True(Time.Scale < 0.2f);
        World.Run(0.2);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void The_last_squad_falls_slowly_and_time_goes_on_after_it()
    {
        var side = TestSquad.Build();
        World.Run(2);
        side.aircraft!.TakeDamage(-1);
        Assert.Equal(0.5f, Time.Scale);
        World.Run(2);
        Assert.Equal(1, Time.Scale);
    }

    private static void Kill(string kind)
    {
        var enemy = BattlePools.EnemyPool.Spawn(Templates.Get(kind), new Vector2(0, 3)).Need<EnemyAction2017>();
        enemy.Restart();
        enemy.Die(EnemyKilledBy.Player);
    }
}
