namespace Quorvel.Game.Tests.Core;

public class ObjectPoolTests : GameTest
{
    private readonly SceneObject _template = SceneObject.NewTemplate("bullet");

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Copies_in_use_or_destroyed_are_passed_over(bool grows)
    {
        var pool = new SceneObject("pool") { Active = false };
        var pooler = pool.Add<ObjectPooler>();
        (pooler.pooledObject, pooler.pooledAmount, pooler.willGrow) = (_template, 3, grows);
        pool.Active = true;

        pooler.Pooler[0].DestroyNow();
        var first = pooler.GetPooledObject()!;
        first.Active = true;
        var second = pooler.GetPooledObject()!;
        second.Active = true;

        Assert.NotSame(first, second);
        Assert.Equal(grows, pooler.GetPooledObject() != null);
    }

    [Fact]
    public void The_kit_pool_makes_what_it_lacks()
    {
        var manager = new SceneObject("manager").Add<ObjectPoolManager_Morvane>();
        (manager.bullet1_Prefab, manager.numBullet1_ToSpawn) = (_template, 1);
        World.Step();

        var first = manager.GetUsable_Bullet1();
        Assert.Same(first, manager.GetUsable_Bullet1());
        first.Active = true;

        Assert.False(manager.GetUsable_Bullet1().Active);
        Assert.NotSame(first, manager.GetUsableTurretBullet());
    }
}
