/*
 * Checks drones in a simulated fight: their damage, beam times, boosts, power levels and cards.
 * The fighting tests call Field first, which flies a squad in for five simulated seconds and
 * silences it, then place targets, fire through Side or Drone, and run the world before reading a
 * result. Damage is read with Lost, which counts down from int.MaxValue health, and on and off
 * times with Switches, which steps the world itself. A value to compare with must therefore be
 * taken before the boost or run that changes it.
 */
namespace Quorvel.Game.Tests.Combat;

public sealed class DroneTests : HelperTest
{
    public static TheoryData<string> Drones => [.. HelperSquad.Drones];

    [Theory]
    [MemberData(nameof(Drones))]
    public void Every_drone_hurts_enemies_without_garbage_and_stops_when_told(string name)
    {
        Field(name, Rank.X6);
        BaseEnemy[] targets = [Target(-0.85f, -1.5f), Target(0.85f, 0)];
        Side.StartShoot();
        World.Run(15);
        // Select is lazy, so a stretch of 7 seconds is flown only when Contains asks for it, and
        // the first one within 2000 bytes ends the search.
        Assert.True(targets.Sum(Lost) > 0);
        // A pool that still grows does so once; garbage in every step or for every bullet is there in each stretch.
        Assert.Contains(Enumerable.Range(0, 3).Select(_ => BytesIn(seconds: 7)), bytes => bytes <= 2000);
        Side.StopShoot();
        // Bullets already in flight would go on hurting the targets after the guns stop, so they
        // are removed before the loss is noted and compared four seconds later.
        BrxObjectPool.instance!.ReleaseAllBullet();
        World.Run(1);
        var lost = targets.Sum(Lost);
        World.Run(4);
        Assert.Equal(lost, targets.Sum(Lost));
    }

    /// <summary>
    /// The switches alternate on, off, on, beginning with on. Haste shortens the whole cycle of the
    /// Lazer: at 0.2 its 1, 3, 6, 8 become 0.8, 2.4, 4.8, 6.4, and the next start at 11 moves to
    /// 8.8, inside the nine seconds watched. The mini row of the Cyclops stays lit for 3.3 seconds
    /// even at a haste of 0.5.
    /// </summary>
    [Theory]
    [InlineData("Lazer", "laser", 0, new[] { 1.0, 3, 6, 8 })]
    [InlineData("Lazer", "laser", 0.2f, new[] { 0.8, 2.4, 4.8, 6.4, 8.8 })]
    [InlineData("LightningBlade", "blade", 0, new[] { 0.0, 2, 5, 7 })]
    [InlineData("DeathRay", "ray", 0, new[] { 0, 0.3, 2.3, 2.6, 4.6, 4.9, 6.9, 7.2 })]
    [InlineData("Cyclops", "big", 0, new[] { 0, 3.3, 7 })]
    [InlineData("Cyclops", "mini", 0.5f, new[] { 0, 3.3, 5.1, 8.4 })]
    [InlineData("DoubleDeathRay", "ray2", 0, new[] { 0, 3.3, 6 })]
    [InlineData("Lightsaber", "sweep", 0, new[] { 0.5, 2, 5, 6.5 })]
    public void Beams_and_blades_keep_their_times_however_often_they_are_started(string name, string part, float haste, double[] switches)
    {
        Field(name);
        var weapon = Drone.Object.Find(part)!;
        Drone.ChangeSpeedMainGun(haste);
        Side.StartShoot();
        // This second start comes 0.4 seconds into the first cycle and must not shift the expected
        // times.
        _ = Side.Delay(0.4f, Drone.ShootMainWeapon);
        // TrueForAll holds for an empty list, so a part without a Beam counts as on whenever it is
        // active.
        Assert.Equal(switches, Switches(() => weapon.Active && weapon.GetAll<Beam>().TrueForAll(ray => ray.IsOn), 9));
    }

    [Fact]
    public void The_rest_of_a_sabres_way_also_strikes_the_enemy_that_a_killed_one_has_become()
    {
        Field("Lightsaber");
        // One shot has to serve both targets. The second is added only after the first has died
        // and gone back to the pool, and one point of health lets any hit kill.
        Drone.ShootMainWeapon();
        foreach (var side in (float[])[-2.5f, 2.2f])
        {
            var target = Target(side, -2);
            target.currentHP = 1;
            World.Run(side < 0 ? 1.3 : 0.7);
            Assert.Equal(EnemyState.InPool, target.State);
        }
    }

    [Theory]
    [InlineData("Cyclops")]
    [InlineData("DoubleDeathRay")]
    [InlineData("Fireman")]
    public void A_mirrored_drone_still_fires_upwards_and_looks_like_its_rank(string name)
    {
        Field(name, Rank.X3);
        BaseEnemy[] targets = [Target(-0.85f, -2), Target(0.85f, -2)];
        Side.StartShoot();
        World.Run(1);
        Assert.All(targets, target => Assert.True(Lost(target) > 0));
        // A beam points along its object's right axis, so Y near 1 means straight up; mirroring
        // the drone must not turn it over.
        Assert.All(Drone.Object.GetAll<Beam>(), beam => Assert.True(beam.Object.Right.Y > 0.9f));
        Assert.EndsWith("_e7_idle_0", Drone.Object.Child("body")!.Need<FlipBook>().Info.Name, StringComparison.Ordinal);
    }

    /// <summary>
    /// Shares are damage divided by the drone's main power. Zipzap keeps 0.6 per hop: 1, 0.6, 0.36.
    /// Zipling gives the second enemy more than the first, 1.5 against 1.25, and the third half of
    /// that.
    /// </summary>
    [Theory]
    [InlineData("Zipzap", new[] { 1, 0.6, 0.36 })]
    [InlineData("Zipling", new[] { 1.25, 1.5, 0.75 })]
    public void A_chain_weakens_with_each_hop(string name, double[] shares)
    {
        Field(name);
        BaseEnemy[] targets = [Target(0, -1), Target(0, 1), Target(0, 3)];
        World.Step();
        Drone.ShootMainWeapon();
        World.Run(1);
        Assert.Equal(shares, targets.Select(target => Math.Round((double)Lost(target) / Drone.mainWeaponPower, 2)));
    }

    [Theory]
    [InlineData("Zipzap")]
    [InlineData("Zipling")]
    public void Lightning_does_not_flash_again_when_its_squad_comes_back(string name)
    {
        Field(name);
        _ = Target(0, -1);
        World.Step();
        Drone.ShootMainWeapon();
        World.Run(0.1);
        // Proves that there was a flash to repeat; without it the last check could pass on a drone
        // that had not fired.
        Assert.NotEmpty(Drone.Object.GetAll<Bolt>());
        Drone.Object.Active = false;
        World.Step();
        Drone.Object.Active = true;
        World.Step();
        Assert.Empty(Drone.Object.GetAll<Bolt>());
    }

    [Fact]
    public void Revenge_and_boosts_overlap_and_each_takes_back_its_own()
    {
        Field("GatlingGun", Rank.SSS);
        // Both are read before any boost, as percent is the level that the power must return to.
        var (gun, percent) = (Drone.mainWeaponBrxShotCtrl!, Drone.mainWeaponPowerPercent);
        Drone.ChangeSpeedMainGun(0.25f);
        Drone.Revenge();
        Drone.Revenge();
        Drone.OverCharge_ChangePowerDrone();
        Assert.Equal(0.275f, 0.5f / gun.FireRate, 3);
        World.Run(1);
        Drone.OverCharge_ChangePowerDrone();
        Drone.ChangeSpeedMainGunTimer(0.7f, 1);
        Assert.Equal(0.12f, Drone.mainWeaponSpeedGunPercent);
        World.Run(4.5);
        // Two overcharges add 0.3 only once, and the second, begun at one second, still holds at
        // 5.5. The haste of 0.25 is by then the only one left: 0.5 × (1 − 0.25) = 0.375, against
        // 0.275 with revenge on top.
        Assert.Equal(percent + 0.3f, Drone.mainWeaponPowerPercent, 3);
        Assert.Equal(0.375f, 0.5f / gun.FireRate, 3);
        // Switching the drone off ends the overcharge, and a timed boost given while it is off
        // must not light its effect.
        Drone.Object.Active = false;
        World.Run(1);
        Assert.Equal(percent, Drone.mainWeaponPowerPercent, 3);
        Drone.ChangeSpeedMainGunTimer(0.5f, 1);
        Assert.False(Drone.effectDrone!.Active);
    }

    [Fact]
    public void A_drone_is_as_strong_after_a_boost_as_before_it()
    {
        Field("LightningBlade");
        var power = Drone.mainWeaponPower;
        Drone.OverCharge_ChangePowerDrone();
        World.Run(6);
        Assert.Equal(power, Drone.mainWeaponPower);
    }

    [Fact]
    public void Calamity_has_its_second_gun_only_beside_Salvation()
    {
        Field("Calamity", Rank.B);
        Side.StartShoot();
        Assert.Equal((true, true, 207), (Drone.mainWeaponExtra!.shooting, ((PairedWingman)Drone).animatorExtra.Active, Drone.mainWeaponPowerBase));
        // The second squad needs a fresh world and scene. Side and Drone still point at the old
        // squad from here on, hence the local variable.
        World.Reset();
        _ = Scenes.Open("Test");
        var alone = TestSquad.Build(leftDrone: (int)WingmanTypeEnum.Calamity).leftWingman!;
        alone.ShootMainWeapon();
        Assert.Equal((true, false), (alone.mainWeaponBrxShotCtrl!.shooting, alone.mainWeaponExtra!.shooting));
    }

    [Fact]
    public void A_magic_arrow_hurts_less_each_time_it_meets_the_same_enemy()
    {
        Field("MagicArcher");
        var (target, arrow) = (Target(0, 2), Templates.Spawn("HelperMagicArrow"));
        _ = arrow.Need<BulletPlayerValue>().bulletDataBase.Fill(1000, 1000);
        // Moving to y 5 takes the arrow off the enemy at y 2, so each return is a new meeting.
        // Three meetings cost 1000, 700 and 489, about 0.7 of the one before.
        foreach (var y in new[] { 2, 5, 2, 5, 2 })
        {
            arrow.Position = new Vector2(0, y);
            World.Run(0.05);
        }
        Assert.Equal(1000 + 700 + 489, Lost(target));
    }

    [Fact]
    public void Escorts_fly_in_before_they_fire_and_then_follow_the_ship()
    {
        Field("Escorts");
        var pair = Templates.Spawn(nameof(DroneHLW2023), Ship.Object).Need<DroneHLW2023>();
        pair.StartDroneMove(Ship.Object, 2);
        pair.SetDmgDrone(Ship);
        pair.SetNumLineBullet(2);
        // A single entry means that the gun starts at 2.5 seconds and is still firing when the
        // three seconds end.
        Assert.Equal([2.5], Switches(() => pair.gunLeft.shooting, 3));
        Ship.Object.Position = new Vector2(2, 0);
        World.Run(1);
        // With the ship at (2, 0), the left escort belongs 1.5 to its left and 1 below.
        Assert.True(Vector2.Distance(new Vector2(0.5f, -1), pair.droneLeft.Position) < 0.01f);
        Assert.Equal(87, pair.bulletRight.powerUse.powerTotal);
    }

    [Fact]
    public void A_level_beyond_the_table_is_its_last()
    {
        Field("WingOfJustice", alone: false, escort: WingmanTypeEnum.GatlingGun);
        Drone.AddPowerLevel(9999);
        Wing.AddPowerLevel(9999);
        // Both levels stop at 440, and the step is a whole division: 440 / 30 = 14.
        Assert.Equal((440, 440, 440 / 30), (Drone.mainWeaponPowerLevel, Wing.mainWeaponPowerLevel, Drone.PowerStep));
    }

    [Fact]
    public void Only_plain_helpers_have_cards() => Assert.Equal(
        (ItemTypeEnum.Drone19Card, ItemTypeEnum.None, ItemTypeEnum.Wing22Card, ItemTypeEnum.None),
        (WingmanTypeEnum.MagicWheel.getItemTypeEnumCard(), WingmanTypeEnum.GreatGatling.getItemTypeEnumCard(),
            WingTypeEnum.WingOfKamikaze.getItemTypeEnumCard(), WingTypeEnum.WingValkyrie.getItemTypeEnumCard()));
}
