/*
 * Checks how timed power-ups reach the field: when they fall, where, and which item is chosen.
 * PowerupItemController holds the moments, and its running count arms KillDrops.PowerUp, which a
 * kill then calls with its place; DropItemByTime skips the wait. What falls is read back from the
 * children of the shared BattlePools.ItemPool, where despawned items may still lie.
 */
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

public class TimedDropTests : GameTest
{
    [Fact]
    public void What_is_due_falls_at_the_next_kill_and_only_once()
    {
        var drops = new SceneObject("drops").Add<PowerupItemController>();
        // Both moments are set to 3: nothing is due after 1.5 seconds, and both are after 2.5.
        drops.timePowerUpItemDrops = [At(3, "ItemAtk", level: 2), At(3, "ItemShield")];
        _ = drops.Run(drops.StartCountTime());
        World.Run(1.5);
        Assert.Null(KillDrops.PowerUp);
        World.Run(1);
        KillDrops.PowerUp!(new Vector2(1, 2));
        // The hook can still be called but has nothing left to give, so two items lie there and
        // not four.
        KillDrops.PowerUp(new Vector2(1, 2));
        var items = BattlePools.ItemPool.Holder.Children;
        Assert.Equal([powerupName.atk, powerupName.shield], items.Select(item => item.Get<ItemController>()!.name));
        Assert.Equal(0.3f, items[0].Get<PuMonoData2021>()!.Now);
        Assert.Equal(new Vector2(1, 2), items[0].Position);

        // A stronger one wears a frame, and the next life of the same item has none.
        var frame = items[0].Child("frame")!.Get<Sprite>()!;
        Assert.Equal("item_frame_2", frame.Name);
        items[0].Get<ItemController>()!.Despawn();
        // The frame was taken from the first life, so this check needs the pool to hand out the
        // same object again.
        _ = BattlePools.ItemPool.Spawn(Templates.Get("ItemAtk"), Vector2.Zero);
        Assert.Equal("quad_empty", frame.Name);
    }

    [Fact]
    public void What_is_due_does_not_fall_below_the_field()
    {
        List<Vector2> places = [];
        KillDrops.PowerUp = places.Add;
        var enemy = new SceneObject("diver").Add<Kit.Dummy>();
        // The kill at Y -9 leaves the drop waiting, the one at (2, 3) gets it, and the last finds
        // nothing left. The order of the places matters.
        foreach (var place in new Vector2[] { new(1, -9), new(2, 3), new(0, 0) })
        {
            enemy.Object.Position = place;
            KillDrops.Release(enemy);
        }
        Assert.Equal([new(2, 3)], places);
    }

    /// <summary>
    /// Items are held within 4.1 of the middle: 4.6 becomes 4.1 and -9 becomes -4.1.
    /// </summary>
    [Theory]
    [InlineData(4.6f, 4.1f)]
    [InlineData(-9, -4.1f)]
    public void What_falls_beside_the_field_is_seen_whole(float killedAt, float fallsAt) =>
        Assert.Equal(fallsAt, BattlePools.ItemPool.Spawn(Templates.Get("ItemAtk"), new Vector2(killedAt, 2)).Position.X, 0.001f);

    [Fact]
    public void A_moment_can_be_asked_for_its_item_at_once()
    {
        var drops = new SceneObject("drops").Add<PowerupItemController>();
        drops.timePowerUpItemDrops = [At(30, "ItemAtk", level: 2)];
        // The moment is set to 30 and no time is run, so the item can only come from this call.
        drops.DropItemByTime(0, new Vector2(1, 2));
        // The var pattern matches whatever it is given; it names the item so that both values fit
        // in one tuple, and default is never reached.
        Assert.Equal((new Vector2(1, 2), 0.3f),
            Assert.Single(BattlePools.ItemPool.Holder.Children) is var item ? (item.Position, item.Get<PuMonoData2021>()!.Now) : default);
    }

    [Theory]
    [InlineData(0, powerupName.atk)]
    [InlineData(1, powerupName.wingActiveSkill)]
    public void A_use_of_the_wing_drops_only_for_who_wears_one(int wing, powerupName dropped)
    {
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1, WingType = wing });
        Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign.InitPlayer();
        var drops = new SceneObject("drops").Add<PowerupItemController>();
        drops.timePowerUpItemDrops = [At(1, "ItemWingActiveSkill")];
        // With so small a rate this item is hardly ever picked beside the other, yet it falls when
        // the wing's item is ruled out.
        drops.timePowerUpItemDrops[0].powerUpItemDrops.Add(new PowerUpItemDrop { itemDrop = Templates.Get("ItemAtk"), rateDropItem = 0.0001f });
        drops.DropItemByTime(0, Vector2.Zero);
        Assert.Equal(dropped, Assert.Single(BattlePools.ItemPool.Holder.Children, item => item.Active).Get<ItemController>()!.name);
    }

    private static TimePowerUpItemDrop At(int second, string item, int level = 1) =>
        new() { time = second, powerUpItemDrops = [new PowerUpItemDrop { itemDrop = Templates.Get(item), level = level }] };
}
