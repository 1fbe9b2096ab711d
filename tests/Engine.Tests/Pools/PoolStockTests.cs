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
}
