/*
 * Checks when battle time slows, when it recovers, and what keeps its usual speed meanwhile.
 * `Time.Scale` slows the world and `BattleClock.Player.Rate` speeds up the squad's side against
 * it, so a rate of 1 / scale cancels the slowdown. Both are static, so the tests that change them
 * put them back.
 */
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

    [Fact]
    public void Missiles_of_the_squad_set_out_in_time_while_a_skill_slows_the_world()
    {
        static float HeightOfAMissile(float scale)
        {
            using var slow = Time.Slow(scale, "a skill");
            // At a scale of 0.25 the rate is 4, and 0.25 × 4 = 1 leaves the missile its usual
            // pace.
            BattleClock.Player.Rate = 1 / scale;
            var launcher = new SceneObject("launcher") { Rotation = 90 }.Add<CtrMissileFindAllEnemy>();
            (launcher.m_bulletPrefab, launcher.m_bulletNum) = (Templates.Get("ShotHeatMissile"), 1);
            launcher.Shot();
            // The launcher fires a single missile, so the newest bullet is the one to follow.
            var missile = BrxBulletManager.instance!.Bullets[^1];
            for (var i = 0; i < 100; i++) World.Step();
            var height = missile.Object.Position.Y;
            missile.Release();
            BattleClock.Player.Rate = 1;
            return height;
        }

        Rng.Play.Seed(7);
        var usual = HeightOfAMissile(1);
        // The same seed gives both flights the same random draws, so only the time scale differs
        // between them.
        Rng.Play.Seed(7);
        Assert.Equal(usual, HeightOfAMissile(0.25f), 0.1f);
    }

    [Theory]
    [InlineData(1, 0.067)]
    [InlineData(4, 0.267)]
    public void Drones_follow_their_ship_at_the_squads_own_pace(float pace, double share)
    {
        var side = TestSquad.Build();
        World.Run(5);
        var (ship, drones) = (side.aircraft!.Object, side.wingmanMoveScript.Object);
        drones.Position = ship.Position - new Vector2(1, 0.5f);
        using var slow = Time.Slow(0.25f, "a skill");
        BattleClock.Player.Rate = pace;
        World.Step();
        BattleClock.Player.Rate = 1;
        // The drones start 1 unit behind, so 1 minus the remaining gap is the share closed in one
        // step. Pace 4 closes four times as much as pace 1: 4 × 0.067 ≈ 0.267.
        Assert.Equal(share, 1 - (ship.Position.X - drones.Position.X), 2);
    }

    private static void Kill(string kind)
    {
        var enemy = BattlePools.EnemyPool.Spawn(Templates.Get(kind), new Vector2(0, 3)).Need<EnemyAction2017>();
        enemy.Restart();
        enemy.Die(EnemyKilledBy.Player);
    }
}
