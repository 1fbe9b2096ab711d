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
}
