/*
 * Checks how a pool counts, reuses and destroys its objects when they rest, hang under foreign
 * parents or lose their scene. Objects come from Spawn by template, and OutCount tells how many
 * are not home.
 */
namespace Quorvel.Engine.Tests;

public class PoolStockTests : WorldTest
{
    [Fact]
    public void A_pool_grows_on_request_and_gives_up_only_what_rests()
    {
        var (pool, template) = (Pools.Named("Things"), SceneObject.NewTemplate("thing"));
        var resting = pool.Spawn(template);
        _ = pool.Despawn(resting);
        pool.Grow(template);
        var fresh = pool.Spawn(template);
        // Grow adds a new object beside the resting one, and Spawn takes that one, which leaves
        // the first at rest for DestroyResting.
        Assert.NotSame(resting, fresh);
        pool.DestroyResting(template);
        Assert.Equal((true, false), (resting.Destroyed, fresh.Destroyed));
    }

    [Fact]
    public void A_thing_that_outlives_its_destroyed_pool_is_counted_off_once()
    {
        var (pool, template, host) = (Pools.Named("Things"), SceneObject.NewTemplate("thing"), new SceneObject("host"));
        _ = pool.Spawn(template);
        _ = pool.Spawn(template, parent: host);
        Pools.DestroyAll();
        // The thing under host is not destroyed with the pool, so it still counts as out.
        // Destroying host takes off exactly one, giving 0 and not -1.
        Assert.Equal(1, pool.OutCount);
        host.DestroyNow();
        Assert.Equal(0, pool.OutCount);
    }

    [Fact]
    public void What_goes_home_while_its_scene_is_cleared_away_does_not_spoil_the_next()
    {
        var (pool, template) = (Pools.Named("Things"), SceneObject.NewTemplate("thing"));
        Scenes.Open("first");
        _ = pool.Spawn(template, parent: new SceneObject("host"));
        Scenes.Open("second");
        Assert.True(pool.Spawn(template).ActiveInTree);
    }

    [Fact]
    public void What_hangs_under_a_thing_goes_home_before_it_and_not_into_its_next_life()
    {
        var (ships, flames) = (Pools.Named("Ships"), Pools.Named("Flames"));
        var (ship, flame) = (SceneObject.NewTemplate("ship"), SceneObject.NewTemplate("flame"));
        _ = ship.AddChild("engine");
        var first = ships.Spawn(ship);
        // The flame hangs under a child of the ship, not the ship itself, so going home has to
        // search the whole tree.
        var burning = flames.Spawn(flame, parent: first.Children[0]);

        _ = ships.Despawn(first);

        Assert.Equal((0, flames.Holder), (flames.OutCount, burning.Parent));
        Assert.Same(first, ships.Spawn(ship));
        Assert.Empty(first.Children[0].Children);
    }
}
