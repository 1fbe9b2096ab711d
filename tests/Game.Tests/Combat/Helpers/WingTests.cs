/*
 * Checks wings in a simulated fight, mostly through their active skill: what it does to enemies
 * and ship, how long it lasts, and what remains afterwards. Tests prepare a silenced squad with
 * Field, place targets, call UseActiveSkill and run the world past the moment of interest. Several
 * stop or repeat a use, because timers, shields and boosts of one use must not leak into the next.
 * Parts of a skill are reached through Effect, which searches the squad's objects including
 * inactive ones, or by name below the wing. Two tests that go through whole enums set up their own
 * objects or only read templates.
 */
namespace Quorvel.Game.Tests.Combat;

public sealed class WingTests : HelperTest
{
    public static TheoryData<string> Wings => [.. HelperSquad.Wings];

    /// <summary>
    /// The values a wing may change for a while. Rounding to three places lets a bonus be added and
    /// taken back without float remainders making the tuples unequal.
    /// </summary>
    private (float Main, float Rate, float Armour, int Shields, bool Immune, int Skill) ShipState =>
        (MathF.Round(Ship.MainWeaponPowerPercent, 3), MathF.Round(Ship.mainWeaponBrxShotCtrl.FireRate, 3), MathF.Round(Ship.reductionDamageRatio, 3),
            Ship.shieldList.Count, Ship.aircraftUsingActiveShield, Ship.powerGunActiveSkill);

    [Theory]
    [MemberData(nameof(Wings))]
    public void Every_wing_does_something_and_leaves_the_ship_as_it_found_it(string name)
    {
        Field(name, Rank.X6);
        BaseEnemy[] targets = [Target(0, -2.6f), Target(3.1f, -4), Target(-1, 2)];
        // Noted before the first use, so that whatever either use leaves behind shows up in the
        // comparison at the end.
        var before = ShipState;
        // A first use fills the pools.
        Wing.UseActiveSkill();
        World.Run(Wing.SkillSeconds + 3);
        // A ship at full health could show no healing, so it starts the second use at nine tenths.
        var health = Ship.CurrentHP = 0.9f * Ship.maxHP;
        Wing.UseActiveSkill();
        World.Run(1);
        // Some skills answer to a hit on an enemy. This one costs a single point, which is why the
        // damage below must be more than 1 to count as the wing's work.
        targets[2].Object.Need<EnemyCollisionBase>().TakeDamage(new BulletDataBase(1));
        // Looked at one second into the use, while a passing change is still there; at the end the
        // state must be the old one again.
        var changedShip = ShipState != before || Ship.growthShieldPlayer is { IsStartStack: true };
        if (name == "WingOfWolverine") Ship.TakeDamage(1);
        // A power change in the middle of a use must not upset what the wing gives back.
        Wing.ChangePowerPercent(0.5f);
        World.Run(2);
        long[] garbage = [BytesIn(0.5), BytesIn(0.5), BytesIn(0.5)];
        // With the 4.5 seconds already run since the second use, this passes its end.
        World.Run(Wing.SkillSeconds);
        Assert.True(changedShip || Ship.CurrentHP > health || targets.Sum(Lost) > 1);
        Assert.Equal(before, ShipState);
        // A pool that still grows does so once; garbage in every step or for every bullet is there in each stretch.
        Assert.Contains(garbage, bytes => bytes <= 600);
    }

    /// <summary>
    /// Stopping after two seconds must also stop the first use's timer. If that lived on, the dome
    /// of the second use would vanish at 3 seconds instead of 5.
    /// </summary>
    [Theory]
    [InlineData("WingOfGrace", "dome", 5)]
    [InlineData("WingOfRedemption", "birds", 6.5)]
    [InlineData("WingValkyrie", "plates", 6)]
    [InlineData("WingGracelution", "area", 5.3)]
    public void A_use_after_a_revival_has_its_whole_time(string name, string part, double seconds)
    {
        Field(name);
        Wing.UseActiveSkill();
        World.Run(2);
        Wing.StopActiveSkill();
        var look = Wing.Object.Find(part)!;
        Assert.False(look.Active);
        Wing.UseActiveSkill();
        // The 8 seconds watched exceed the longest time, 6.5, so the switch-off is always within
        // view.
        Assert.Equal([0, seconds], Switches(() => look.Active, 8));
    }

    [Fact]
    public void Blades_that_have_closed_open_again_at_the_next_use()
    {
        Field("WingGracelution");
        // The second round is the real check: it fails if closing leaves the part shrunk from the
        // first use.
        for (var use = 0; use < 2; use++)
        {
            Wing.UseActiveSkill();
            World.Run(1);
            Assert.Equal(Vector2.One, Wing.Object.Find("closing")!.LocalScale);
            World.Run(Wing.SkillSeconds);
        }
    }

    [Fact]
    public void Closing_blades_are_seen_to_the_end_in_a_slow_moment()
    {
        Field("WingGracelution");
        Wing.UseActiveSkill();
        World.Run(Wing.SkillSeconds + 0.1);
        var blades = Wing.Object.Find("area")!;
        // Switches reports moments at which the blades are gone, so an empty list means they
        // stayed visible for the whole slowed second. Normal time returns when the using ends, and
        // 0.2 seconds then suffice to finish.
        using (Time.Slow(0.1f, "a big kill")) Assert.Empty(Switches(() => !blades.Active, 1));
        World.Run(0.2);
        Assert.False(blades.Active);
    }

    [Fact]
    public void Nitro_speeds_drones_up_and_its_end_leaves_other_shields_and_boosts_alone()
    {
        Field("WingOfNitroman", escort: WingmanTypeEnum.GatlingGun);
        Wing.UseActiveSkill();
        Assert.Equal(1.445f, Drone.mainWeaponBrxShotCtrl!.FireRate, 3);
        // The test itself acts as a second holder of the shield, next to the wing.
        Ship.HoldActiveShield(this);
        Drone.ChangeSpeedMainGunTimer(0.2f, 9);
        World.Run(7);
        // Nitro is over, but the other hold keeps the shield up and the longer boost keeps the
        // rate at 1 + 0.2.
        Assert.Equal((true, 1.2f), (Ship.aircraftUsingActiveShield, MathF.Round(Drone.mainWeaponBrxShotCtrl.FireRate, 3)));
        Wing.UseActiveSkill();
        // The reverse case: giving up the test's hold must leave the shield of the new use
        // standing.
        Ship.ReleaseActiveShield(this);
        Assert.True(Ship.aircraftUsingActiveShield);
    }

    [Fact]
    public void The_crystal_counts_one_hit_at_a_time_and_breaks_in_the_ships_place()
    {
        Field("WingOfCrystalShield");
        var crystal = Effect<Wing11ShieldController>();
        Wing.UseActiveSkill();
        Ship.TakeDamage(100);
        World.Run(0.3);
        Ship.TakeDamage(100);
        // Two hits of 100 only 0.3 seconds apart cost the crystal 50 in all, so the second is not
        // counted.
        Assert.Equal(Wing.mainWeaponPower - 50, crystal.ShieldHP);
        // A damage of -1 breaks the crystal, and the ship keeps its full health.
        Ship.TakeDamage(-1);
        Assert.Equal((false, 0, Ship.maxHP), (crystal.Available, Ship.shieldList.Count, Ship.CurrentHP));
    }

    [Fact]
    public void Granite_lets_damage_through_up_to_its_cap()
    {
        Field("WingOfGranite");
        Ship.CurrentHP = 1000;
        Wing.UseActiveSkill();
        // The cap is 0.3 of the 1000 health set above, so 300. The first 200 pass whole; of the
        // next 150 only 100 still fit, and the ship becomes immune. Stopping the skill lifts both
        // the cap and the immunity.
        var shield = Effect<Wing15GrowthShield>().SetData(0.3f, Ship);
        Assert.Equal((200, false), (shield.StackDamage(200), Ship.aircraftUsingActiveShield));
        Assert.Equal((100, true), (shield.StackDamage(150), Ship.aircraftUsingActiveShield));
        Wing.StopActiveSkill();
        Assert.Equal((150, false), (shield.StackDamage(150), Ship.aircraftUsingActiveShield));
    }

    [Fact]
    public void The_flame_guns_shield_takes_one_hit_and_gives_half_a_second()
    {
        Field("WingOfOverhead");
        Wing.UseActiveSkill();
        Ship.TakeDamage(5000);
        // The hit of 5000 uses up the shield without touching health, and the immunity it leaves
        // is on at once and gone after half a second.
        Assert.Equal([0, 0.5], Switches(() => Ship.aircraftUsingActiveShield, 1));
        Assert.Equal((0, Ship.maxHP), (Ship.shieldList.Count, Ship.CurrentHP));
    }

    /// <summary>
    /// A hit three seconds later costs three heals, so healing comes once a second. Each heal is
    /// 65: six of them lift 500 to 890.
    /// </summary>
    [Theory]
    [InlineData(null, 0)]
    [InlineData(0.5f, 6)]
    [InlineData(3.5f, 3)]
    public void Transfusion_heals_from_the_first_hit_on_an_enemy_to_the_skills_end(float? firstHit, int heals)
    {
        Field("WingOfTransfusion");
        var enemy = Target(0, 3).Object.Need<EnemyCollisionBase>();
        Ship.CurrentHP = 500;
        Wing.UseActiveSkill();
        // Without a first hit the enemy is struck only at 7 seconds, after the skill, which must
        // heal nothing.
        _ = Side.Delay(firstHit ?? 7, () => enemy.TakeDamage(new BulletDataBase(1)));
        World.Run(10);
        Assert.Equal(500 + heals * 65, Ship.CurrentHP);
    }

    [Fact]
    public void The_blast_hits_each_enemy_in_view_once_with_the_power_of_that_use()
    {
        Field("WingOfDestruction");
        BaseEnemy[] targets = [Target(3, 8.3f), Target(0, -2), Target(0, 9.2f)];
        // Like a boss whose body has two shapes.
        targets[1].Object.Add(new BoxShape { Size = new Vector2(1, 3) });
        Wing.UseActiveSkill();
        World.Run(1.5);
        // Must be read before the power is raised, since it stands for the first blast.
        var first = Wing.mainWeaponPower;
        Wing.ChangePowerPercent(1);
        Wing.UseActiveSkill();
        World.Run(1.5);
        // The first blast gives one share and the second, at 100 percent more, two: 3 in all. The
        // body with two shapes gets no more than the others, and the enemy at 9.2 is out of view.
        Assert.Equal([3 * first, 3 * first, 0], targets.Select(Lost));
    }

    [Fact]
    public void The_blast_counts_as_a_hit_on_a_shot_that_takes_several()
    {
        Field("WingOfDestruction");
        var mine = new SceneObject("mine") { Position = new Vector2(2, 0), Layer = BattleLayers.ShootableBullet, Tag = "BulletEnemyUndestroy" };
        mine.Add(new CircleShape { Radius = 0.3f });
        var hits = (BulletHitColision)mine.Add(new BulletHitColision { maxHit = 5 });
        Wing.UseActiveSkill();
        World.Run(1.5);
        // One blast takes the count from 5 to 4, however long it spreads over the shot.
        Assert.Equal(4, hits.currentHit);
    }

    [Fact]
    public void The_bells_missiles_turn_into_an_enemy_off_their_way()
    {
        Field("WingOfGrace");
        var target = Target(2.5f, 0);
        Wing.UseActiveSkill();
        World.Run(0.5);
        // Stopping here limits the total to what was launched in the first half second, ten times
        // the wing's power.
        Wing.StopActiveSkill();
        World.Run(1);
        Assert.Equal(10 * Wing.mainWeaponPower, Lost(target));
    }

    [Theory]
    [InlineData("WingOfKamikaze", false)]
    [InlineData("WingKamikazeman", false)]
    [InlineData("WingKamikazeman", true)]
    public void Fighters_ram_in_their_dive_also_without_their_ship(string name, bool isShipLost)
    {
        Field(name);
        var fighter = Effect<Wing14MiniKami>();
        Wing.UseActiveSkill();
        World.Run(1);
        if (isShipLost) Ship.Object.Active = false;
        else Wing.StopActiveSkill();
        // Placed in the fighter's path only after the skill was stopped or the ship lost, so the
        // ramming must come from a fighter that carries on alone.
        var target = Target(fighter.positionEnd.Position.X, 7);
        World.Run(2);
        // One crash deals the full crash power once and uses up the fighter.
        Assert.Equal((((ICrashWing)Wing).CrashPower.Total, false), (Lost(target), fighter.Object.Active));
    }

    /// <summary>
    /// One number means that the helper comes and is still there after four seconds; an empty list
    /// means that it does not come at all. Rank X1 brings the archer of WingOfArtemis a tenth
    /// sooner, at 2.7 instead of 3.
    /// </summary>
    [Theory]
    [InlineData("WingOfVoid", Rank.SS, "WingPortal", new double[0])]
    [InlineData("WingOfVoid", Rank.SSS, "WingPortal", new[] { 2, 3.5 })]
    [InlineData("WingOfArtemis", Rank.C, "WingArcher", new[] { 3.0 })]
    [InlineData("WingOfArtemis", Rank.X1, "WingArcher", new[] { 2.7 })]
    [InlineData("WingArtemisShield", Rank.X1, "WingArcher", new[] { 1.8 })]
    public void Portals_and_archers_come_unasked_and_leave_with_the_squad(string name, Rank rank, string helper, double[] switches)
    {
        Field(name, rank);
        // Switching the ship off and on starts the waiting anew, so the times count from here and
        // not from the flight in Field.
        Ship.Object.Active = false;
        Ship.Object.Active = true;
        World.Step();
        Side.StartShoot();
        bool IsThere() => Wing.LevelHolder!.Children.Any(child => child.Name == helper && child.Active);
        Assert.Equal(switches, Switches(IsThere, 4));
        Ship.Object.Active = false;
        Assert.False(IsThere());
    }

    [Theory]
    [InlineData("WingOfVoid", "WingPortal")]
    [InlineData("WingOfArtemis", "WingArcher")]
    public void Nobody_comes_unasked_once_the_fight_is_over(string name, string helper)
    {
        Field(name, Rank.X6);
        Side.StartShoot();
        BattleState.GameFinished = true;
        World.Run(6);
        // Switches starts from off, so a helper left over from before would be reported at 0 and
        // fail this too.
        Assert.Empty(Switches(() => Wing.LevelHolder!.Children.Any(child => child.Name == helper && child.Active), 4));
    }

    [Fact]
    public void Volleys_from_below_end_when_the_ship_leaves_a_won_fight()
    {
        Field("WingOfJustice");
        Wing.UseActiveSkill();
        Side.playerControllerScript.PlayerWin();
        World.Run(3.7);
        Assert.False(Effect<WingGuns>().IsOn);
    }

    [Fact]
    public void The_hologram_mirrors_the_squad_with_a_share_of_its_plain_power()
    {
        Field("WingOfHoloGranny", escort: WingmanTypeEnum.GatlingGun);
        Ship.Object.Position = new Vector2(2, -4);
        // The ship's own boost must not reach the copy, whose power is a share of the plain one.
        Ship.ChangeMainWeaponPowerPercent(3);
        Wing.UseActiveSkill();
        World.Run(2);
        var hologram = Effect<WingHologram>();
        var (ghost, drone) = (hologram.aircraftClone!, hologram.leftWingmanClone!);
        Assert.Equal(-2, ghost.Object.Position.X, 2);
        Assert.Equal((32, 27), (ghost.listMainWeaponBrxSetData[0].powerUse.powerTotal, drone.listMainWeaponBrxSetData[0].powerUse.powerTotal));
        // The copy must not be found as a ship through its object.
        Assert.Null(Aircraft.Of(ghost.Object));
        World.Run(6.6);
        Assert.False(ghost.InPlay || drone.InPlay);
    }

    [Fact]
    public void The_hologram_raises_no_shield_of_its_own()
    {
        Field("WingHoloGranite");
        // It has flown in by now.
        Ship.Object.GetInChildren<UltimateShieldStart>()!.After = 7;
        Wing.UseActiveSkill();
        var ghost = Effect<WingHologram>().aircraftClone!;
        ghost.Object.GetInChildren<UltimateShieldStart>()!.After = 1;
        // Field has already used 5 seconds, so the ship's 7 fall due within these three. The
        // copy's time of 1 passes as well, which shows that its shield is held back and not merely
        // late.
        World.Run(3);
        Assert.Equal((true, false), (Ship.aircraftUsingUltimateShield, ghost.aircraftUsingUltimateShield));
    }

    [Fact]
    public void A_card_for_the_main_gun_alone_gives_the_hologram_no_more_than_that()
    {
        Field("WingOfHoloGranny");
        Ship.AddMainWeaponPowerLevel(15);
        Wing.UseActiveSkill();
        var ghost = Effect<WingHologram>().aircraftClone!;
        // The card raises the main level alone, so the copy must take over both levels separately.
        Assert.Equal((Ship.mainWeaponPowerLevel, Ship.secondWeaponPowerLevel, Ship.BulletsPerVolley),
            (ghost.mainWeaponPowerLevel, ghost.secondWeaponPowerLevel, ghost.BulletsPerVolley));
    }

    [Theory]
    [InlineData("WingOfHoloGranny")]
    [InlineData("WingOfTheIllusion")]
    public void Every_ship_can_be_copied_and_can_lend_its_skill(string name)
    {
        foreach (var type in OneShip.Types)
        {
            // Field has no choice of ship, so each type gets its own world, scene and squad here.
            World.Reset();
            _ = Scenes.Open("Test");
            var side = HelperExhibits.Field(new HelperSquad(name, Rank.C, 1) { ShipType = (int)type, ShipRank = Rank.S });
            World.Run(3);
            var ship = side.aircraft!;
            (ship.Object.Position, ship.MainGunRests) = (new Vector2(0, -4), true);
            // With the main gun resting too and old bullets removed, damage to the targets has to
            // come from the wing's skill.
            ship.StopShootSecondWeapon();
            BrxObjectPool.instance!.ReleaseAllBullet();
            BaseEnemy[] targets = [Target(0, -1.5f), Target(1.5f, 1), Target(-1.5f, 1), Target(0, 4)];
            var skill = ship.powerGunActiveSkill;
            side.wing!.UseActiveSkill();
            World.Run(side.wing.SkillSeconds + 1);
            // The type stands on both sides only so that a failure names the ship.
            Assert.Equal((type, skill, false, true), (type, ship.powerGunActiveSkill, ship.aircraftUsingActiveShield, targets.Sum(Lost) > 0));
        }
    }

    [Fact]
    public void Each_wing_has_a_sound_and_a_sign_of_its_own_for_its_skill()
    {
        // Leaves out the first enum value, which is not a wing with a template. Two wings sharing
        // a sound or an icon file would bring the count below 24.
        var types = Enum.GetValues<WingTypeEnum>()[1..];
        Assert.Equal(24, types.Select(type => Templates.Get(type.ToString()).Need<Wing>().soundUseSkill).Distinct().Count());
        Assert.Equal(24, types.Select(type => Sprites.Find(SkillIcons.NameSpriteWingSkill(type)).Page!.File).Distinct().Count());
    }

    [Fact]
    public void The_berserker_is_refused_when_the_ship_cannot_pay()
    {
        Field("WingOfBerserker");
        // The limit lies at about a quarter of full health, between 0.24 and 0.26.
        Ship.CurrentHP = 0.24f * Ship.maxHP;
        Assert.False(Wing.CheckCanUseSkill());
        Ship.CurrentHP = 0.26f * Ship.maxHP;
        Assert.True(Wing.CheckCanUseSkill());
    }
}
