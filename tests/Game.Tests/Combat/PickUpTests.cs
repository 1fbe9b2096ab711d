/*
 * Tests what a ship picks up in a fight: weapons, boosts, coins, gems and the words shown for
 * them. Most tests start with Fly, which begins a battle and its loot, fields one ship and
 * silences its guns, so that later damage comes from the thing under test. Weapons and boosts go
 * through PUController, while items, enemies and effects are spawned from their battle pools. The
 * world is then run for a set time before the result is read.
 */
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

public class PickUpTests : GameTest
{
    [Theory]
    [InlineData(powerupName.itemBulletHeatMissile)]
    [InlineData(powerupName.itemBulletLaserBeam)]
    [InlineData(powerupName.itemBulletWaveCutter)]
    [InlineData(powerupName.itemBulletSuperBoom)]
    public void A_weapon_that_is_picked_up_clears_the_way(powerupName weapon)
    {
        var ship = Fly();
        var enemy = BattlePools.EnemyPool.Spawn(Templates.Get("Beetle"), new(0, 3)).Need<EnemyAction2017>();
        enemy.Restart();
        World.Step();
        var health = enemy.currentHP;
        PUController.Instance.Execute(weapon, ship, 1);
        World.Run(4);
        // The enemy either is gone, back in its pool, or has lost more than one bullet of the main
        // gun would take.
        Assert.True(enemy.State == EnemyState.InPool || enemy.currentHP < health - ship.mainWeaponPower, $"{enemy.currentHP} of {health}");
    }

    [Theory]
    [InlineData(powerupName.itemBulletLaserBeam)]
    [InlineData(powerupName.itemBulletWaveCutter)]
    [InlineData(powerupName.itemBulletSuperBoom)]
    public void It_keeps_the_squads_time_while_a_skill_slows_the_world(powerupName weapon)
    {
        var (ship, target) = (Fly(), HelperExhibits.AddTarget(new(0, 3)));

        // Slows the world and speeds up the squad's clock by the inverse, as 0.25 x 4 = 1, so the
        // weapon should do the same harm in the same 1.5 seconds.
        long LostAt(float scale)
        {
            using var slow = Time.Slow(scale, "a skill");
            BattleClock.Player.Rate = 1 / scale;
            var health = target.currentHP;
            PUController.Instance.Execute(weapon, ship, 1);
            World.Run(1.5);
            BattleClock.Player.Rate = 1;
            return health - target.currentHP;
        }

        var slowed = LostAt(0.25f);
        // Lets the first use of the weapon run out, as its remaining hits would otherwise be added
        // to the second measurement.
        World.Run(8);
        Assert.Equal(LostAt(1), slowed);
        // Two measurements of zero would be equal as well.
        Assert.True(slowed > 0);
    }

    [Fact]
    public void A_second_wave_cutter_taken_while_the_first_still_fires_is_not_lost()
    {
        var (ship, blades) = (Fly(), 0);
        ship.ShotWaveCutterGun();
        World.Run(0.5);
        // Counting begins half a second after the first shot, so blades sent before that are not
        // among the 8. BulletItemValue tells the blades from other bullets.
        Pools.Named("BulletPool").Spawned += bullet => blades += bullet.Get<BulletItemValue>() != null ? 1 : 0;
        ship.ShotWaveCutterGun();
        World.Run(3);
        Assert.Equal(8, blades);
    }

    [Fact]
    public void An_attack_boost_that_ends_takes_no_power_with_it()
    {
        var ship = Fly();
        var before = ship.mainWeaponPower;
        PUController.Instance.Execute(powerupName.atk, ship, 2);
        Assert.True(ship.mainWeaponPower > before);
        // Longer than the boost lasts. The power must then be exactly what it was, neither raised
        // nor lowered.
        World.Run(31);
        Assert.Equal(before, ship.mainWeaponPower);
    }

    [Theory]
    [InlineData(-4.4f)]
    [InlineData(4.4f)]
    public void The_words_of_a_pick_up_stay_between_the_buttons_at_the_edges(float x)
    {
        // At 4.4 to either side the words start beyond the limit of 2.9, so they have to be moved
        // inwards.
        var effect = Templates.Spawn("PickUpWords", at: new(x, 0)).Need<EffectItemPowerup>();
        effect.Show("Fire rate up! +15 %");
        World.Run(0.5);
        Assert.InRange(effect.text.PrintedArea.Min.X, -2.9f, 2.9f);
        Assert.InRange(effect.text.PrintedArea.Max.X, -2.9f, 2.9f);
    }

    [Fact]
    public void Coins_are_small_and_gems_dull_until_they_are_near_the_ship_and_help_in_the_fight_never()
    {
        var ship = Fly();
        // While an enemy is alive the coins do not fly to the ship, so the distance alone decides
        // how the items look.
        _ = BattlePools.EnemyPool.Spawn(Templates.Get("Beetle"), new(-3, 6));
        var (coin, gem, help) = (Shown("ItemCoin"), Shown("ItemGem"), Shown("ItemPowerUp"));
        World.Step();
        Assert.Equal((true, true, 1f), (coin.Size.X < 0.3f, gem.Tint.R < 0.7f, help.Tint.R));

        // One unit below the coin counts as near. The gem lies at the same place, so both change
        // in the same step.
        ship.Object.Position = coin.Object.Position + new Vector2(0, -1);
        World.Step();
        Assert.Equal((0.42f, 1, 1), (coin.Size.X, coin.Tint.R, gem.Tint.R));

        // Leaves out the Glow, which is a sprite too and would have other values for size and
        // tint.
        static Sprite Shown(string item) => BattlePools.ItemPool.Spawn(Templates.Get(item), new(2, 6)).GetAll<Sprite>().First(sprite => sprite is not Glow);
    }

    [Fact]
    public void A_ship_that_flies_up_is_never_hidden_by_the_words_of_its_pick_up()
    {
        var ship = new SceneObject("ship");
        var effect = BattlePools.EffectPool.Spawn(Templates.Get("PickUpWords"), parent: ship).Need<EffectItemPowerup>();
        effect.Show("Laser!");
        World.Run(0.1);
        ship.Position = new(0, 5);
        World.Run(0.1);
        // The ship has jumped to a height of 5, and the lower edge of the words must be more than
        // half a unit above that.
        Assert.True(effect.text.PrintedArea.Min.Y > 5.5f);
    }

    [Fact]
    public void A_result_shows_the_gold_for_known_pieces_as_one_amount()
    {
        var loot = new BattleLoot();
        loot.Add(ItemTypeEnum.Gold, 107);
        loot.Add(ItemTypeEnum.Gem, 3);
        // Two pieces that the player already has become 4,000 gold. Finds keeps that apart from
        // the 107, GoldAndFinds adds them up to 4,107, and Presents leaves out the gems.
        loot.Things.AddRange([CollectionPiecesLogic.RewardAlter, CollectionPiecesLogic.RewardAlter]);
        Assert.Equal(["3 Gem", "4,000 Gold"], loot.Finds.Select(find => $"{find}"));
        Assert.Equal(["4,107 Gold", "3 Gem"], loot.GoldAndFinds.Select(find => $"{find}"));
        Assert.Equal(["4,107 Gold"], loot.Presents.Select(find => $"{find}"));
    }

    [Fact]
    public void Things_taken_at_once_are_told_one_above_the_other()
    {
        var told = Enumerable.Range(0, 4).Select(_ => BattlePools.EffectPool.Spawn(Templates.Get("PickUpWords"), Vector2.Zero).Need<EffectItemPowerup>())
            .ToArray();
        foreach (var effect in told) effect.Show("Laser!");
        World.Run(0.7);
        var places = told.Select(effect => effect.text.Object.Position.Y).ToArray();
        // Compares each message with the one told after it: the earlier one stands higher, by 0.1
        // to 1. All start from the same point, so the order comes from the moving alone.
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.InRange(pair.First - pair.Second, 0.1f, 1));
        Assert.All(told, effect => Assert.True(effect.text.Object.LocalScale.X > 0 && effect.text.Tint.A > 0));
    }

    [Fact]
    public void Coins_fly_home_when_nobody_is_left_and_lie_about_while_there_is()
    {
        var ship = Fly();
        var before = BattleLoot.Current[ItemTypeEnum.Gold];
        var enemy = BattlePools.EnemyPool.Spawn(Templates.Get("Beetle"), new(-3, 5)).Need<EnemyAction2017>();
        enemy.Restart();
        _ = BattlePools.ItemPool.Spawn(Templates.Get("ItemCoin"), new(3.5f, 5));
        World.Run(1.5);
        // The beetle is still alive, so the coin stays where it lies, out of reach of the ship.
        Assert.Equal(before, BattleLoot.Current[ItemTypeEnum.Gold]);
        enemy.Die(EnemyKilledBy.TimeOut);
        World.Run(1.5);
        // Exactly one more, which is the coin that was lying there.
        Assert.Equal(before + 1, BattleLoot.Current[ItemTypeEnum.Gold]);
        Assert.True(ship.Object.ActiveInTree);
    }

    /// <summary>The squad on an empty field, guns silent.</summary>
    private static Aircraft Fly()
    {
        BattleState.Begin();
        BattleLoot.Begin();
        _ = new SceneObject("effects").Add<EffectList>();
        var side = Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign;
        side.InitPlayer([new SquadData { AircraftType = 1 }], 0);
        World.Run(2.5);
        // The ship has fired while flying in. The 1.5 seconds after the cease-fire let those
        // bullets leave before a test measures damage.
        side.StopShoot();
        World.Run(1.5);
        return side.aircraft!;
    }
}
