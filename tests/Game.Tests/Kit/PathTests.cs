/*
 * Checks three kinds of movement that do not depend on one another: a walker on a curved path,
 * enemies that strayed out of reach, and coins that fly to the ship. Each test builds its own
 * objects, runs the world for a set time and compares positions, or steps the walker directly
 * without the world.
 */
namespace Quorvel.Game.Tests.Kit;

public sealed class PathTests : BattleTest
{
    /// <summary>
    /// The curve has two pieces, 4 and 8 units long, and a step of 0.1 must cover about the same
    /// way on both. All points lie on one vertical line, so the heading stays 0. The start is not
    /// told, and the end is told before the last point.
    /// </summary>
    [Fact]
    public void A_walker_keeps_its_speed_over_pieces_of_any_length_and_tells_of_each_point()
    {
        var path = new SceneObject("path").Add<WaypointPath>();
        path.Kind = PathKind.Bezier;
        path.Points = [new(0, 8), new(0, 7), new(0, 5), new(0, 4), new(0, 3), new(0, -3), new(0, -4)];
        var walker = new CatmullRom(path);
        var told = new List<string>();
        walker.OnWaypointReached += point => told.Add($"{point}");
        walker.OnReachedEnd += () => told.Add("end");
        var (last, slowest, fastest) = (new Vector2(0, 8), 9f, 0f);
        while (walker.CurrentPercent < 1)
        {
            var (place, heading) = walker.MoveNext(0.1f);
            Assert.Equal(0, heading);
            var way = Vector2.Distance(last, place);
            // The last step is cut short by the end of the path, so it is left out of the slowest
            // and fastest.
            if (walker.CurrentPercent < 1) (slowest, fastest, last) = (MathF.Min(slowest, way), MathF.Max(fastest, way), place);
        }
        Assert.Equal("1 end 2", string.Join(' ', told));
        Assert.InRange(slowest, 0.099f, 0.102f);
        Assert.InRange(fastest, 0.1f, 0.13f);
    }

    /// <summary>
    /// Two enemies begin far out and one at height 3. After ten seconds one of the far ones is
    /// dead, while the one set back to height 7 lives. Put out again at height 10, it is gone
    /// within 6.5 seconds.
    /// </summary>
    [Fact]
    public void Enemies_that_nobody_can_reach_die()
    {
        var turn = new SpawnByPosition { enemy = Template<Dummy>(), position = [new(0, 9.5f), new(9, 0), new(0, 3)], timeToNextEnemy = 0 };
        var level = NewLevel((0, [turn]));
        World.Run(7);
        level.AliveEnemy[0].Object.Position = new Vector2(0, 7);
        World.Run(3);
        Assert.Equal([7, 3], level.AliveEnemy.Select(one => one.Object.Position.Y));
        level.AliveEnemy[0].Object.Position = new Vector2(0, 10);
        World.Run(6.5);
        Assert.Single(level.AliveEnemy);
    }

    /// <summary>
    /// The near coin lies 1 unit from the ship, inside the zone's 1.5; the far one is more than 10
    /// away and must wait for CallFindsHome.
    /// </summary>
    [Fact]
    public void Coins_fly_to_whoever_comes_near_and_home_at_the_end()
    {
        var coin = SceneObject.NewTemplate("coin");
        coin.Layer = BattleLayers.Item;
        coin.Add(new CircleShape { Radius = 0.2f });
        coin.Add(new ItemController { name = powerupName.coin });
        var ship = new SceneObject("ship") { Tag = BattleTags.Ship, Position = new(0, -4) };
        var zone = new SceneObject("zone", ship) { Tag = BattleTags.PickUpZone, Layer = BattleLayers.PickUpZone };
        zone.Add(new CircleShape { Radius = 1.5f });
        BattleTargets.Player = ship;
        // With nobody left to fight, coins would come by themselves.
        Templates.Spawn("Wasp").Position = new(-3, 6);

        var near = BattlePools.ItemPool.Spawn(coin, new(0, -3));
        var far = BattlePools.ItemPool.Spawn(coin, new(3, 6));
        World.Run(0.1);
        // The ship is exchanged while the coin is on its way, so the coin has to follow
        // BattleTargets.Player and not the ship whose zone it touched.
        var next = ship.Copy(localPosition: ship.Position);
        ship.Active = false;
        BattleTargets.Player = ship = next;
        World.Run(1);
        Assert.True(Vector2.Distance(near.Position, ship.Position) < 0.2f);
        Assert.False(far.Get<ItemController>()!.goToPlayer);
        World.Run(1);
        ItemController.CallFindsHome();
        World.Run(1);
        Assert.True(Vector2.Distance(far.Position, ship.Position) < 0.2f);
    }
}
