/*
 * Flies ships over the firing range and checks one piece of behaviour per test, among them extra
 * bullet lines, super attacks, skills, shields, drones, blades and beams. Most tests call Fly,
 * start a weapon or skill, run the world for a set time and compare damage, live bullets or the
 * state of a component. The waits aim at moments within a skill and add up, and StartAutoSkill has
 * already spent 0.35 seconds of them. Mine supplies a hardy shot to wear down, and
 * LoseInItsAutoSkill a ship lost in mid-skill with its successor in play.
 */
using GAME_ZIZUR._5Pello.Scripts.BossOwl.Weapon.Ball;

namespace Quorvel.Game.Tests.Combat;

public class ShipPieceTests : RangeTest
{
    /// <summary>
    /// Big and small alternate outwards from the middle. Five ways have one middle, way 2, so 0, 2
    /// and 4 are big; four ways have two, 1 and 2, and both are big.
    /// </summary>
    [Theory]
    [InlineData(5, "big small big small big")]
    [InlineData(4, "small big big small")]
    [InlineData(6, "big small big big small big")]
    public void Bullets_are_big_in_the_middle_and_then_in_turn(int ways, string expected) =>
        Assert.Equal(expected, string.Join(" ", Enumerable.Range(0, ways).Select(way => VelkorNWayShotVuvOdar.IsBig(way, ways) ? "big" : "small")));

    /// <summary>
    /// The expected counts fit a quarter more fire for a bonus of 1, rounded to the nearest whole
    /// line: 40 bullets become 50, which is 6 lines of 8, and 12 become 15, which is 3 lines of 6
    /// with the half rounded up.
    /// </summary>
    [Theory]
    [InlineData(0, 40, 8, 40), InlineData(1, 40, 8, 48), InlineData(0.5f, 40, 8, 48), InlineData(1, 12, 1, 15), InlineData(1, 12, 6, 18)]
    public void A_longer_skill_fires_more_whole_lines(float bonus, int bullets, int ways, int fired)
    {
        Fly(AircraftTypeEnum.BataFD).ChangeUsingSkillTime(bonus);
        Assert.Equal(fired, Ship.NumberBulletBonusTime(bullets, ways));
    }

    /// <summary>
    /// An odd line goes to the first shot: ship 22 starts with 3 and 3, and three more lines make 5
    /// and 4. For ship 24 one line gives 3 and 2, four give 4 and 4.
    /// </summary>
    [Theory]
    [InlineData(22, 0, 3, 3), InlineData(22, 3, 5, 4), InlineData(24, 1, 3, 2), InlineData(24, 4, 4, 4)]
    public void Two_main_shots_share_extra_lines(int type, int lines, int first, int second)
    {
        Fly((AircraftTypeEnum)type).ActivePowerupBulletLine(lines);
        Assert.Equal([first, second], Ship.listMainWeaponBrxSetData.Select(shot => shot.m_bulletNum));
    }

    [Fact]
    public void The_first_ships_fan_stays_open_until_its_next_weapon_level()
    {
        var fan = (VelkorNwayShot)Fly(AircraftTypeEnum.BataFD, level: 0).listMainWeaponBrxSetData[0];
        // Asks for as many lines as are missing to three, so the test does not depend on the
        // quantity that the table gives at level 0.
        Ship.ActivePowerupBulletLine(3 - Ship.mainWeaponQuantity);
        Assert.Equal((3, 12), (fan.m_bulletNum, fan.m_betweenAngle));
        // The bullets fall back to the ship's own quantity here but the angle stays at 12; it
        // narrows to 4 only with the weapon level added below.
        Ship.DeactivePowerupBulletLine();
        Assert.Equal((Ship.mainWeaponQuantity, 12), (fan.m_bulletNum, fan.m_betweenAngle));
        Ship.AddMainWeaponQuantityLevel(1);
        Assert.Equal(4, fan.m_betweenAngle);
    }

    [Fact]
    public void A_super_attack_takes_no_extra_lines_but_lets_them_end()
    {
        Fly(AircraftTypeEnum.Ki84Hayate).ActivePowerupBulletLine(1);
        Ship.ShootPowerupSuperAttack();
        // Comes during the super attack and must change nothing: the volley stays at 7, the ship's
        // own 6 and the one line from before. Taking the lines away still works and leaves 6.
        Ship.ActivePowerupBulletLine(4);
        Assert.Equal(7, Ship.BulletsPerVolley);
        Ship.DeactivePowerupBulletLine();
        Assert.Equal(6, Ship.BulletsPerVolley);
    }

    [Theory]
    [InlineData(1), InlineData(10)]
    public void A_super_attack_that_is_taken_again_is_as_strong_as_the_main_gun_is_by_then(int type)
    {
        Fly((AircraftTypeEnum)type).ShootPowerupSuperAttack();
        var factor = Ship.coeffSupperAttack;
        // Adds the whole base rate once more. The first super attack still runs, so its factor
        // must be worked out anew by the second call and not kept or multiplied twice.
        Ship.ChangeMainWeaponSpeedGunPercentForever(1);
        Ship.ShootPowerupSuperAttack();
        Assert.Equal(2 * factor, Ship.coeffSupperAttack, 0.01f);
    }

    [Theory]
    [InlineData(15), InlineData(18)]
    public void Seeking_missiles_never_circle_an_enemy_that_is_too_near_to_turn_to(int type)
    {
        // Starts two units lower than Fly leaves the ship. After the guns fall silent, a missile
        // that kept circling a target would still be in the count of live bullets two seconds
        // later.
        Fly((AircraftTypeEnum)type, Rank.S).Object.Position = new Vector2(0, -5.5f);
        World.Run(3);
        Ship.Silence(9);
        World.Run(2);
        Assert.Equal(0, Bullets);
    }

    [Theory]
    [InlineData(7), InlineData(9), InlineData(10), InlineData(21)]
    public void A_super_attack_that_burns_closes_harmless_and_may_be_opened_again_meanwhile(int type)
    {
        Fly((AircraftTypeEnum)type).ShootPowerupSuperAttack();
        World.Run(1);
        // The damage must stop with this call and not when the weapon has finished closing, hence
        // the measure over the very next 0.1 seconds. Opening it again follows at once, and a
        // closing that still ran on would show as no damage in the last line.
        Ship.StopShootPowerupSuperAttack();
        Assert.Equal(0, DealtIn(0.1));
        Ship.ShootPowerupSuperAttack();
        World.Run(1);
        Assert.True(DealtIn(1) > 0);
    }

    [Theory]
    [InlineData(7), InlineData(9), InlineData(10), InlineData(21)]
    public void A_super_attack_that_a_change_of_squad_ends_is_not_seen_when_its_ship_comes_back(int type)
    {
        _ = Fly(new ShipAndReserve((AircraftTypeEnum)type));
        World.Run(4);
        // Counts the lasting weapons that are active before the super attack, since the ship may
        // have some of its own; the end of the test compares with this number, not with zero.
        var before = Burning();
        _ = PUController.Instance.Execute(powerupName.superAttack, Ship, 1);
        World.Run(1);
        Assert.True(Burning() > before);
        // Switch answers false for as long as the change is not taken, so the world steps until it
        // is. Two changes go to the reserve and back, and the last assertion checks that the same
        // ship object has returned.
        for (var i = 0; i < 2; i++)
            while (!Side.Squads.Switch()) World.Step();
        World.Run(1);
        Assert.Equal((Ship, before), (Side.aircraft, Burning()));

        int Burning() => Ship.Object.GetAll<BulletPlayerValue>().Count(weapon => weapon is { isDamageStay: true, Object.ActiveInTree: true });
    }

    [Theory]
    [InlineData(25), InlineData(26)]
    public void A_ghost_that_was_just_hit_stays_one_for_its_skill_and_is_solid_after_it(int type)
    {
        // The hit comes just before the skill, so its own effect on the tint overlaps the skill's.
        // The tint is read 0.4 seconds before the skill has run its length since the hit's wait,
        // then 1 second after its end: 0.35 within, 1 afterwards.
        Fly((AircraftTypeEnum)type).TakeDamage(1);
        World.Run(0.1);
        Ship.UseActiveSkill();
        World.Run(Ship.SkillSeconds - 0.5);
        var inSkill = Ship.spr!.Tint.A;
        World.Run(1.5);
        Assert.Equal((0.35f, 1), (inSkill, Ship.spr.Tint.A));
    }

    [Fact]
    public void A_skills_shield_that_is_raised_again_while_it_closes_stays_up()
    {
        Fly(AircraftTypeEnum.VorIriviv).UseActiveSkill();
        var shield = Ship.ShieldActiveSkill!;
        // Waits until 0.1 seconds past the skill's end, when the shield is closing. The new skill
        // must stop that closing, so a second later the shield is active at full scale, and it
        // goes once the second skill has run out.
        World.Run(Ship.SkillSeconds + 0.1);
        Ship.UseActiveSkill();
        World.Run(1);
        Assert.Equal((true, Vector2.One), (shield.Active, shield.LocalScale));
        World.Run(Ship.SkillSeconds);
        Assert.False(shield.Active);
    }

    [Theory]
    [InlineData(1), InlineData(26)]
    public void A_level_beyond_the_table_is_its_last(int type)
    {
        var ship = Fly((AircraftTypeEnum)type, level: 9999);
        var (level, power) = (ship.mainWeaponPowerLevel, ship.mainWeaponPower);
        Assert.Equal((540, 540, 540, 540, 540), (level, ship.secondWeaponPowerLevel, ship.HPLevel, ship.activeSkillLevel, ship.AutoSkillLevel));
        // Levels above 540 must not be stored: if these five were, taking one away would leave 544
        // and the same power instead of 539 and less.
        ship.AddWeaponLevels(5);
        ship.AddWeaponLevels(-1);
        Assert.Equal((539, true), (ship.mainWeaponPowerLevel, ship.mainWeaponPower < power));
    }

    [Theory]
    [InlineData("GatlingGun"), InlineData("Fireman"), InlineData("Lazer"), InlineData("Cyclops"), InlineData("MagicArcher")]
    public void A_carriers_drones_deal_as_much_while_it_slows_the_world(string drone)
    {
        // Repeats Fly's seed, wait and place by hand and does not set Ship, so this test works
        // with a local ship; DealtIn needs none.
        Rng.Play.Seed(1);
        var ship = FiringRange.Open(new HelperSquad(drone, Rank.X6, level: 40) { IsAlone = true }).aircraft!;
        World.Run(3.5);
        ship.Object.Position = new Vector2(0, -3.5f);
        var before = DealtIn(15);
        // Stretches the skill over the whole second measure. The check of Time.Scale at the end
        // confirms that the world was still slowed to 0.3 when the measure closed, so the damage
        // compared was dealt in slow time.
        ship.ChangeUsingSkillTime(15);
        ship.UseActiveSkill();
        Assert.InRange(DealtIn(15), 0.9 * before, 1.1 * before);
        Assert.Equal(0.3f, Time.Scale);
    }

    [Theory]
    [InlineData(1, 1), InlineData(7, 3)]
    public void The_thunder_bolt_fires_half_its_tables_bullets_and_at_least_one(int inTable, int fired)
    {
        // Row 20 is the one for Fly's default level. It is changed before the flight, which reads
        // it, and put back in the finally block, because the table outlives the test and a failed
        // assertion would otherwise leave the changed number to other tests. Half of 7 is cut to
        // 3, half of 1 is raised to 1.
        var row = AirC10ThunderBoltSheetSource.Get(20);
        (var own, row.mainweapon_quantity) = (row.mainweapon_quantity, inTable);
        try
        {
            Assert.Equal(fired, Fly(AircraftTypeEnum.ThunderBolt).BulletsPerVolley);
        }
        finally
        {
            row.mainweapon_quantity = own;
        }
    }

    [Fact]
    public void A_skill_time_of_0_is_refused_and_the_skill_still_fires()
    {
        // Sets the table's time to 0 before the flight; the ship must then fall back to 2 seconds
        // with 200 bullets. As the row is shared, the finally block restores it even when the
        // assertion fails.
        var row = AircraftSheetSource.Get((int)AircraftTypeEnum.BataFD);
        (var own, row.using_skill_time) = (row.using_skill_time, 0);
        try
        {
            Fly(AircraftTypeEnum.BataFD).UseActiveSkill();
            Assert.Equal((2, 200), (Ship.UsingSkillTime, Ship.listGunSkillActiveBrxSetData[0].m_bulletNum));
        }
        finally
        {
            row.using_skill_time = own;
        }
    }

    [Theory]
    [InlineData(15), InlineData(16)]
    public void Of_a_timed_boost_beyond_twice_the_rate_a_ship_takes_what_fits(int type)
    {
        // Two boosts of 0.6 would make 2.2, so the second adds just the 0.4 that fits below 2.
        // When both have run out the rate must be 1 again, which holds only if the second takes
        // back 0.4 and not 0.6.
        Fly((AircraftTypeEnum)type).ChangeMainWeaponSpeedGunPercentTimer(0.6f, 1);
        Ship.ChangeMainWeaponSpeedGunPercentTimer(0.6f, 1);
        Assert.Equal(2, Ship.MainFireRate, 3);
        World.Run(1.1);
        Assert.Equal(1, Ship.MainFireRate, 3);
    }

    /// <summary>
    /// The volley stays at one ring whatever the lines; they choose a bigger bullet instead. Nine
    /// lines still give ShipRingShot4.
    /// </summary>
    [Theory]
    [InlineData(2, "ShipRingShot2"), InlineData(3, "ShipRingShot3"), InlineData(9, "ShipRingShot4")]
    public void Extra_lines_make_the_rings_one_bullet_bigger(int lines, string bullet)
    {
        Fly(AircraftTypeEnum.Zuzarazir).ActivePowerupBulletLine(lines);
        Assert.Equal((bullet, 1), (Ship.listMainWeaponBrxSetData[0].m_bulletPrefab!.Name, Ship.BulletsPerVolley));
    }

    /// <summary>
    /// Five bullets give five flashes at both SSS and X, yet the first sits at 0.35 for one and
    /// 0.49 for the other, so the rank alone moves it. The number of flashes need not equal the
    /// bullets: 3 give 1, and 7 give 6.
    /// </summary>
    [Theory]
    [InlineData(Rank.SSS, 5, 5, 0.35f), InlineData(Rank.X, 5, 5, 0.49f), InlineData(Rank.C, 3, 1, 0.35f), InlineData(Rank.X6, 7, 6, 0.45f)]
    public void The_bombers_flashes_follow_rank_and_bullets(Rank rank, int bullets, int flashes, float height)
    {
        var layout = Fly(AircraftTypeEnum.StarBomb, rank).GetNumberFxShootWeaponByQuantity(bullets);
        Assert.Equal((flashes, height), (layout.Places.Length, layout.Places[0].Y));
    }

    [Fact]
    public void The_crushers_scanner_is_seen_only_while_it_climbs()
    {
        _ = Fly(AircraftTypeEnum.StarBomb);
        StartAutoSkill();
        var crusher = Scenes.Find<Aircraft8StarbombShieldBurst>()!;
        // The waits add up to 0.4, 0.6 and 1.2 seconds after StartAutoSkill has returned: before
        // the climb, during it, and when the scanner has given way to the crusher.
        foreach (var (wait, climbs, closes) in ((double, bool, bool)[])[(0.4, false, false), (0.2, true, false), (0.6, false, true)])
        {
            World.Run(wait);
            Assert.Equal((climbs, closes), (crusher.aircraft8StarbombScanner.Object.Active, crusher.skeletonAnimationStarCrusher.Object.Active));
        }
    }

    [Theory]
    [InlineData(24), InlineData(26)]
    public void Fans_that_are_cut_short_begin_in_the_middle_again(int type)
    {
        var fans = Fly((AircraftTypeEnum)type).Object.GetInChildren<SweepingFans>()!;
        StartAutoSkill();
        World.Run(0.3);
        // Makes sure that the sweep has left its starting angle, or the check after the restart
        // would prove nothing.
        Assert.NotEqual(5, fans.autoSkillBulletLeft.m_centerAngle);
        // Switching the ship off and on cuts the sweep short. Both fans must then be back at 5 and
        // 355, five degrees to either side of 0.
        Ship.Object.Active = false;
        World.Step();
        Ship.Object.Active = true;
        World.Step();
        Assert.Equal((5, 355), (fans.autoSkillBulletLeft.m_centerAngle, fans.autoSkillBulletRight.m_centerAngle));
    }

    /// <summary>
    /// A negative hit must neither break the shield nor set off its burst; five billion is more
    /// than its health at level 100.
    /// </summary>
    [Theory]
    [InlineData(100, false), InlineData(5_000_000_000, true), InlineData(-1, false)]
    public void The_titans_shield_has_the_health_of_the_ships_level_and_bursts_once(long damage, bool breaks)
    {
        _ = Fly(AircraftTypeEnum.AncientTitan, level: 100);
        StartAutoSkill();
        var shield = Ship.Object.GetInChildren<Aircraft13Shield>()!;
        Assert.Equal(AirC13AncientTitanSheetSource.Get(100).autoSkill_shieldHp, shield.currentHP);

        shield.TakeDamage(damage);
        Assert.Equal((breaks, breaks), (shield.die, Bullets > 0));
        World.Run(9);
        // A shield that was broken deals nothing in this late span, while one that stayed whole
        // does, so the burst of a broken one is not repeated.
        Assert.Equal(!breaks, DealtIn(3) > 0);
    }

    [Fact]
    public void Plain_shots_wear_the_titans_dome_and_break_on_it()
    {
        _ = Fly(AircraftTypeEnum.AncientTitan, level: 9999);
        StartAutoSkill();
        var shield = Ship.Object.GetInChildren<Aircraft13Shield>()!;
        var (shielded, whole) = (shield.currentHP, Ship.CurrentHP);
        // Two shots of 100 follow within 0.1 seconds of each other and both vanish, but the dome
        // loses 100 in sum and the ship nothing.
        for (var i = 0; i < 2; i++)
        {
            var shot = BrxObjectPool.instance!.GetBullet(Templates.Get("OrbRed"), shield.Object.Position + new Vector2(0, 1))!;
            shot.Object.GetInChildren<EnemyDamage>()!.Damage = 100;
            World.Run(0.1);
            Assert.False(shot.isActive);
        }

        Assert.Equal((100, whole), (shielded - shield.currentHP, Ship.CurrentHP));
    }

    [Fact]
    public void A_shield_of_the_ring_is_worn_by_one_shot_in_two_seconds_and_removes_none()
    {
        _ = Fly(AircraftTypeEnum.RavuDeDoze, level: 9999);
        StartAutoSkill();
        World.Run(1);
        var element = Scenes.Find<Aircraft3RavuDeDozeShieldElement>()!;
        var health = element.currentHP;
        // The second shot comes 1 second after the first and the third 2.5 seconds after it, so
        // with one hit in two seconds the three shots of 100 cost 200 and not 300. The shield does
        // not remove them, so each is released by hand before the next.
        foreach (var wait in (float[])[1, 1.5f, 0.1f])
        {
            var shot = BrxObjectPool.instance!.GetBullet(Templates.Get("OrbRed"), element.Object.Position)!;
            shot.Object.GetInChildren<EnemyDamage>()!.Damage = 100;
            World.Run(wait);
            Assert.True(shot.isActive);
            shot.Release();
        }

        Assert.Equal(200, health - element.currentHP);
    }

    [Theory]
    [InlineData(AircraftTypeEnum.AncientTitan), InlineData(AircraftTypeEnum.RavuDeDoze)]
    public void Shields_that_outlast_the_fight_go_without_a_burst(AircraftTypeEnum type)
    {
        _ = Fly(type, level: 100);
        StartAutoSkill();
        World.Run(1);
        // With the fight over, even a deadly hit must leave no bullets behind. The particle check
        // applies to the ring's shield; for the titan's the cast gives null, which counts as not
        // playing.
        BattleState.GameFinished = true;
        var shield = Scenes.Find<GuardShield>()!;
        shield.TakeDamage(long.MaxValue);
        World.Step();
        Assert.Equal((true, 0, false), (shield.die, Bullets, (shield as Aircraft3RavuDeDozeShieldElement)?.radiusParticle.IsPlaying ?? false));
    }

    [Fact]
    public void The_healing_drone_helps_only_while_the_ship_stays_near()
    {
        var ship = Fly<Aircraft7RozereraR>(AircraftTypeEnum.RozereraR, level: 0);
        StartAutoSkill();
        // Keeps the ship away from the drone for 2.2 seconds, then sets its health low and puts it
        // on the drone. The gain of 90 health and a tenth of power therefore falls within the 3.2
        // seconds spent near.
        ship.Object.Position = new Vector2(0, 6.5f);
        World.Run(2.2);
        ship.CurrentHP = 100;
        ship.Object.Position = Scenes.Find<Aircraft7RozereraHealer>()!.Object.Position;
        ship.HoldActiveShield(this);
        World.Run(3.2);
        Assert.Equal((190, 1.1f), (ship.CurrentHP, MathF.Round(ship.MainWeaponPowerPercent, 2)));

        World.Run(5);
        Assert.Equal(1, ship.MainWeaponPowerPercent, 3);
    }

    [Fact]
    public void The_healing_drone_looks_after_the_ship_that_follows_a_lost_one()
    {
        var lost = LoseInItsAutoSkill(AircraftTypeEnum.RozereraR);
        // Notes the successor's power before it goes near the drone. The tenth must be added to
        // this value, and taken from it again later, while the lost ship goes back to 1.
        var (next, percent) = (Side.aircraft!, Side.aircraft!.MainWeaponPowerPercent);
        next.CurrentHP = 100;
        next.Object.Position = Scenes.Find<Aircraft7RozereraHealer>()!.Object.Position;
        next.HoldActiveShield(this);
        World.Run(1.5);
        Assert.Equal((true, 1), (next.CurrentHP > 100, MathF.Round(lost.MainWeaponPowerPercent, 2)));
        Assert.Equal(percent + 0.1f, next.MainWeaponPowerPercent, 3);

        World.Run(5);
        Assert.Equal(percent, next.MainWeaponPowerPercent, 3);
    }

    [Fact]
    public void The_healing_drone_shows_no_healing_where_the_last_ship_was_lost()
    {
        _ = Fly(AircraftTypeEnum.RozereraR);
        StartAutoSkill();
        World.Run(2);
        Ship.Object.Position = Scenes.Find<Aircraft7RozereraHealer>()!.Object.Position;
        // The damage is 0, so it is the flag that kills the ship, here at the drone's own place.
        Ship.TakeDamage(0, isDieSkipShield: true);
        // The check runs before each of 150 steps, because an effect that shows briefly would be
        // missed by one look at the end.
        for (var step = 0; step < 150; step++, World.Step())
            Assert.DoesNotContain(BattlePools.ExplosionPool.Holder.Children, effect => effect is { Name: "ShipHealed", Active: true });
    }

    [Theory]
    [InlineData(1), InlineData(9), InlineData(12)]
    public void A_free_piece_serves_its_time_with_the_power_of_its_lost_ship(int type)
    {
        var lost = LoseInItsAutoSkill((AircraftTypeEnum)type);
        var dealt = DealtIn(2);
        // Damage that divides by the lost ship's auto skill power without remainder points to that
        // piece as its source and to its old power. The measure starts 5.85 seconds after the
        // skill was fired, and after 5 more seconds the piece must be spent.
        Assert.Equal((true, 0), (dealt > 0, dealt % lost.autoSkillBulletPower));
        World.Run(5);
        Assert.Equal(0, DealtIn(2));
    }

    [Fact]
    public void Bots_mend_a_percent_a_second_and_fire_once_all_is_whole()
    {
        // Full health is 1150 at level 0, and a percent without its fraction is 11, so 44 missing
        // points take four mends. Three of them come before the first check and leave 11 missing.
        Fly(AircraftTypeEnum.AtomicBlaster, level: 0).CurrentHP = 1150 - 44;
        StartAutoSkill();
        // The tuple is evaluated from left to right, so the health is read after the 2.5 seconds
        // have passed.
        Assert.Equal((0, 1150 - 11), (DealtIn(2.5), Ship.CurrentHP));
        Assert.True(DealtIn(4) > 0);
        Assert.Equal(1150, Ship.CurrentHP);
    }

    [Fact]
    public void Lightning_strikes_the_three_nearest_once_a_cycle_however_often_it_is_called()
    {
        // The first strike lands within the call, so the targets are marked before the world steps
        // and DealtIn does not count it. The 2.5 seconds hold two more strikes on three targets; a
        // second call that ran a cycle of its own would add to that.
        Fly(AircraftTypeEnum.ThunderBolt).UseActiveSkill();
        Ship.UseActiveSkill();
        Assert.Equal(["near", "left", "right"],
            Targets.Where(target => target.isTakeDamage).OrderBy(target => target.Object.Position.Y).Select(target => target.Object.Name));
        Assert.Equal(2 * 3 * Ship.powerGunActiveSkill, DealtIn(2.5));

        Ship.StopActiveSkill();
        Assert.Equal(0, DealtIn(5));
    }

    [Fact]
    public void A_storm_ends_when_its_ship_has_left_a_won_fight()
    {
        // Stretches the skill well past the 6.4 seconds measured, so the silence at the end comes
        // from the ship's leaving and not from the skill's own time running out.
        Fly(AircraftTypeEnum.Apocalypse).ChangeUsingSkillTime(9);
        Ship.UseActiveSkill();
        Side.playerControllerScript.PlayerWin();
        Assert.True(DealtIn(5.4) > 0);
        Assert.Equal(0, DealtIn(1));
    }

    [Fact]
    public void Enemies_in_the_field_of_lightning_spark_a_quarter_second_after_the_blow()
    {
        _ = Fly(AircraftTypeEnum.ThunderBolt);
        Ship.Object.Position = Targets[0].Object.Position;
        StartAutoSkill();
        // DealtIn runs before Sparks is asked, so both speak of the same moment: the blow has
        // fallen, the effect has not begun. It must be there 0.2 seconds later.
        Assert.Equal((true, false), (DealtIn(0.3) > 0, Sparks()));
        World.Run(0.2);
        Assert.True(Sparks());

        static bool Sparks() => BattlePools.ExplosionPool.Holder.Children.Any(effect => effect is { Name: "Fx_Enemy_Gethit_Electric", Active: true });
    }

    [Theory]
    [InlineData(0, 1), InlineData(-3, 2), InlineData(-6.4f, 5)]
    public void The_blade_strikes_weaker_from_afar(float height, int divisor)
    {
        _ = Fly(AircraftTypeEnum.Juggernaut);
        // Leaves one target, so the logged damage is that of a single cut at a known distance. The
        // ship sinks away from it from row to row, and the power falls to a half and a fifth.
        foreach (var target in Targets.Where(target => target.Object.Name != "ahead")) target.Object.Active = false;
        Ship.Object.Position = new Vector2(0, height);
        World.Run(0.2);
        Ship.ShootSecondWeapon(isForce: true);
        World.Run(1);
        Assert.Equal(Ship.secondWeaponPower / divisor, Targets[0].damageLog);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_partners_lasting_weapon_takes_no_hits_from_the_players_own(bool isBlade)
    {
        _ = Fly(AircraftTypeEnum.Juggernaut);
        if (isBlade) _ = Area().Add(new Aircraft14Blade { typeBlade = Aircraft14Blade.TypeBlade.ActiveSkillBlade, timeIntervalDamage = 1 });
        else _ = Area().Add(new BulletPlayerValue { isDamageStay = true, timeIntervalDamage = 1 });
        // Hits of 100 every 0.2 seconds make about ten in 2.1 seconds, so 1000. If the partner's
        // weapon, which touches the same target at an interval of 1 second, held back these hits,
        // the sum would fall far below.
        var own = new BulletPlayerValue { isDamageStay = true, timeIntervalDamage = 0.2f };
        _ = (own.bulletDataBase.Fill(100, 100), Area().Add(own));
        Assert.InRange(DealtIn(2.1), 900, 1100);

        static SceneObject Area()
        {
            var area = new SceneObject("area") { Layer = BattleLayers.PlayerBullet, Position = Targets[0].Object.Position };
            _ = area.Add(new CircleShape { Radius = 0.1f });
            return area;
        }
    }

    [Fact]
    public void A_partners_bird_keeps_none_of_the_players_own_away()
    {
        _ = Fly(AircraftTypeEnum.Juggernaut);
        // The bird without power is placed first. If its touch used up the target's hit, the
        // second bird's 100 would be missing.
        foreach (var power in (int[])[0, 100])
        {
            var (bird, value) = (new SceneObject("bird") { Layer = BattleLayers.PlayerBullet, Tag = "Wing2SmallBird", Position = Targets[0].Object.Position },
                new BulletPlayerValue());
            _ = (value.bulletDataBase.Fill(power, power), bird.Add(value), bird.Add(new CircleShape { Radius = 0.1f }));
        }

        Assert.Equal(100, DealtIn(0.1));
    }

    [Fact]
    public void A_great_blade_wears_down_all_hardy_shots_that_it_touches()
    {
        _ = Fly(AircraftTypeEnum.Juggernaut);
        // Both mines lie two units ahead, one to either side, and need 20 hits each within the
        // second. A blade that spent its blow on one would leave the other with hits to spare.
        var mines = new[] { -1, 1 }.Select(side => Mine(Ship.Object.Position + new Vector2(side, 2))).ToArray();
        Ship.UseActiveSkill();
        World.Run(1);
        Assert.All(mines, mine => Assert.Equal(0, mine.currentHit));
    }

    [Fact]
    public void The_blast_of_an_atom_wears_down_a_hardy_shot_in_every_step()
    {
        _ = Fly(AircraftTypeEnum.AtomicBlaster);
        var mine = Mine(Vector2.Zero);
        _ = BrxObjectPool.instance!.GetBullet(Templates.Get("ShipAtomBlast"), Vector2.Zero);
        // Half a second must bring 20 hits, so a blast that struck just once on contact would not
        // be enough.
        World.Run(0.5);
        Assert.Equal(0, mine.currentHit);
    }

    [Theory]
    [InlineData("Boss10VeTinh"), InlineData("BulletBoss7_Stone"), InlineData("Boss4SpiderSilk")]
    public void The_blast_of_an_atom_outlasts_what_stops_a_shot(string tag)
    {
        _ = Fly(AircraftTypeEnum.AtomicBlaster);
        var blast = BrxObjectPool.instance!.GetBullet(Templates.Get("ShipAtomBlast"), Vector2.Zero)!;
        _ = new SceneObject("obstacle") { Layer = BattleLayers.ShootableBullet, Tag = tag }.Add<CircleShape>();
        // Shorter than the blast's own life, which the next test shows to be over 0.9 seconds; a
        // blast gone by now was stopped by the obstacle.
        World.Run(0.8);
        Assert.True(blast.isActive);
    }

    [Fact]
    public void The_blast_of_an_atom_is_harmless_as_it_collapses()
    {
        _ = Fly(AircraftTypeEnum.AtomicBlaster);
        var blast = BrxObjectPool.instance!.GetBullet(Templates.Get("ShipAtomBlast"), Vector2.Zero)!;
        // Read as sums, the blast hurts at 0.9 seconds, is still seen at 1.1 with its shape
        // switched off, and is gone at 1.3.
        foreach (var (wait, seen, hurts) in ((double, bool, bool)[])[(0.9, true, true), (0.2, true, false), (0.2, false, false)])
        {
            World.Run(wait);
            Assert.Equal((seen, hurts), (blast.isActive, blast.isActive && blast.Get<CircleShape>()!.Enabled));
        }
    }

    [Fact]
    public void The_blast_of_an_atom_bursts_an_owls_ball_of_fire_which_beams_pass_by()
    {
        _ = Fly(AircraftTypeEnum.AtomicBlaster);
        var ball = BattlePools.EnemyPool.Spawn(Templates.Get("OwlFireBall"), new Vector2(0, 1)).Need<BallFire>();
        // Ten times the power given to the blast below, so one blow at face value would not burst
        // the ball.
        ball.currentHp = 100;
        BrxObjectPool.instance!.GetBullet(Templates.Get("ShipAtomBlast"), ball.Object.Position)!.Object.Need<BulletPlayerValue>().bulletDataBase.powerTotal =
            10;
        World.Run(0.5);
        Assert.True(ball.isDestroy);
    }

    [Fact]
    public void A_burning_blast_of_an_atom_sets_fire_to_an_enemy_once()
    {
        _ = Fly(AircraftTypeEnum.AtomicBlaster);
        var enemy = BattlePools.EnemyPool.Spawn(Templates.Get("Beetle"), new Vector2(0, 1)).Need<EnemyAction2017>();
        enemy.Restart();
        World.Run(0.05);
        // Set after Restart and a short run, so that the enemy's own start does not replace it.
        enemy.maxHP = enemy.currentHP = 1000;
        var record = BrxObjectPool.instance!.GetBullet(Templates.Get("ShipAtomBlast"), enemy.Object.Position)!.Object.Need<BulletPlayerValue>().bulletDataBase;
        (record.isFlameAmmo, record.Special.percentBurnByHP, record.Special.timeBurnEnemy) = (true, 20, 4);
        // 20 percent of 1000 is 200, and over 4 seconds that makes 50 a portion. One portion is
        // gone after half a second; a fire for every touch of the blast would have taken more.
        World.Run(0.5);
        Assert.Equal(950, enemy.currentHP);
    }

    [Theory]
    [InlineData(AircraftTypeEnum.IceShard, "ShipIceShard", true, 2), InlineData(AircraftTypeEnum.AtomicBlaster, "ShipAtomBlast", true, 2)]
    [InlineData(AircraftTypeEnum.FrozenHeaven, "ShipFrostSplinter", false, 0.6f)]
    public void Bullets_of_a_bullet_slow_and_are_critical_by_themselves(AircraftTypeEnum type, string name, bool slows, float powers)
    {
        (Fly(type).Special.rateSlowEnemy, Ship.Special.rateCrit, Ship.Special.percentCritDamage) = (100, 100, 200);
        Ship.UseActiveSkill();
        BulletDataBase? record = null;
        // Looks for a bullet of the given name whose shape can already hit, for up to 45 seconds.
        // Special is set before the skill starts, with a critical rate of 100 and damage of 200
        // percent, so a factor of 2 is one plain hit doubled and 0.6 is 0.3 doubled.
        for (var step = 0; step < 300 && record == null; step++)
        {
            World.Run(0.15);
            record =
                BrxBulletManager.instance!.Bullets.FirstOrDefault(bullet => bullet.Object.Name == name
                    && bullet.Get<Shape>()!.Enabled)?.Get<BulletPlayerValue>()!.bulletDataBase;
        }

        Assert.Equal((slows, (long)(powers * Ship.powerGunActiveSkill)), (record!.isFreezeAmmo, record.powerTotal));
    }

    [Fact]
    public void A_pilots_forte_counts_for_the_first_cut_of_a_blade()
    {
        _ = Fly(AircraftTypeEnum.Juggernaut);
        BulletDataBase.PilotForte = (BulletDataBase.TypeForte.Forte1, 0);
        Ship.ShootSecondWeapon(isForce: true);
        World.Run(2);
        // Cleared before the assertion, because the field is static and a failure would leave the
        // forte to other tests.
        BulletDataBase.PilotForte = (BulletDataBase.TypeForte.None, 0);
        // Two cuts, and thrice the power on top of the first.
        Assert.Equal(5 * Ship.secondWeaponPower, Targets.Single(target => target.isTakeDamage).damageLog);
    }

    [Fact]
    public void A_chaining_saw_passes_five_enemies_from_the_lowest_up()
    {
        _ = Fly(AircraftTypeEnum.SawBlade);
        Ship.listSecondWeaponBrxSetData[0].m_bulletNum = 1;
        Ship.listSecondWeaponBrxSetData[0].Shot();
        var order = new List<string>();
        for (var step = 0; step < 300; step++)
        {
            World.Step();
            // Adds the names struck for the first time, so the list keeps the order of the hits.
            // ToList finishes reading the list before AddRange writes to it.
            order.AddRange(Targets.Where(target => target.isTakeDamage).Select(target => target.Object.Name).Except(order).ToList());
        }

        Assert.Equal(["near", "left", "right", "ahead", "farLeft"], order);
    }

    [Fact]
    public void A_bouncing_shot_glances_off_the_enemy_that_it_hits()
    {
        var gun = (VelkorNwayShotBounce)Fly(AircraftTypeEnum.FrozenHeaven).listMainWeaponBrxSetData[0];
        var enemy = Targets.Single(target => target.Object.Name == "near");
        (gun.m_bulletNum, gun.m_wayNum, gun.m_minAngleRandom, gun.m_maxAngleRandom) = (1, 1, 30, 30);
        // With one bullet and equal least and greatest angles nothing is left to chance: the gun
        // stands two units straight below the enemy, and after the hit the shot must fly on turned
        // by 30 degrees.
        gun.Object.Position = enemy.Object.Position - new Vector2(0, 2);
        gun.Shot();
        var shot = BrxBulletManager.instance!.Bullets.Single();
        for (var step = 0; step < 30 && enemy.damageLog == 0; step++) World.Step();
        Assert.Equal((true, 30), (shot.shooting, shot.Object.Rotation));
    }

    [Fact]
    public void A_chaining_saw_comes_back_from_an_enemy_at_the_screens_very_edge()
    {
        _ = Fly(AircraftTypeEnum.SawBlade);
        var (lowest, next) = (Targets.Single(target => target.Object.Name == "near"), Targets.Single(target => target.Object.Name == "farLeft"));
        // Puts the lowest enemy, where the saw goes first, 0.2 beyond the half width of the view.
        // A saw dropped for leaving the screen there would not reach the other target.
        lowest.Object.Position = new Vector2(View.Width / 2 + 0.2f, lowest.Object.Position.Y);
        foreach (var target in Targets.Where(target => target != lowest && target != next)) target.Object.Active = false;
        Ship.listSecondWeaponBrxSetData[0].m_bulletNum = 1;
        World.Step();
        Ship.listSecondWeaponBrxSetData[0].Shot();
        World.Run(3);
        Assert.True(next.damageLog > 0);
    }

    [Theory]
    [InlineData(13), InlineData(14), InlineData(24), InlineData(25)]
    public void A_second_weapon_that_is_no_gun_also_fires_faster_with_a_boost(int type)
    {
        _ = Fly((AircraftTypeEnum)type, Rank.S);
        var plain = DealtIn(20);
        Ship.ChangeSecondWeaponSpeedGunPercentForever(1);
        World.Run(4);
        // The boost adds the full rate once more; asking for 1.5 times and not twice leaves room
        // for cycles that the 20 seconds cut off.
        Assert.True(DealtIn(20) > 1.5 * plain);
    }

    [Fact]
    public void Beams_that_are_started_again_pulse_as_one_cycle()
    {
        _ = Fly(AircraftTypeEnum.Delta7Interceptor, Rank.S);
        var once = DealtIn(9);
        // Stops and starts the beams three times, with a second start on top, 0.4 seconds apart.
        // Cycles that ran side by side would deal more than the single one measured before.
        for (var i = 0; i < 3; i++)
        {
            Ship.StopShootSecondWeapon();
            Ship.ShootSecondWeapon();
            Ship.ShootSecondWeapon();
            World.Run(0.4);
        }

        Assert.Equal(once, DealtIn(9));
    }

    [Fact]
    public void Stopped_beams_finish_their_pass()
    {
        Fly(AircraftTypeEnum.Delta7Interceptor).ShootSecondWeapon(isForce: true);
        var beams = ((PulsingLasers)Ship.SecondWeapon!).listLaserHitScript;
        Ship.StopShootSecondWeapon();
        World.Run(0.45);
        // The stop leaves a pass that has begun to run on: two beams still burn after 0.45
        // seconds. Soon after they are out, and no new pass follows in 6 seconds.
        Assert.Equal([true, true, false, false], beams.Select(beam => beam.IsOn));
        World.Run(0.2);
        Assert.Equal(0, DealtIn(6));
    }

    [Theory]
    [InlineData(22), InlineData(23)]
    public void Escort_planes_that_are_sent_away_on_their_way_in_never_fire(int type)
    {
        Fly((AircraftTypeEnum)type, mainGun: true).ShootPowerupSuperAttack();
        World.Run(0.5);
        // Half a second in, the planes are still arriving: the main gun fires and the factor is
        // still 1. Sending them away now must leave the main gun firing and the super attack
        // silent, hence mainGun is true here.
        Assert.Equal((true, 1), (Ship.mainWeaponBrxShotCtrl.shooting, Ship.coeffSupperAttack));
        var planes = Scenes.Find<EscortPlanes>()!;

        Ship.StopShootPowerupSuperAttack();
        World.Run(1.5);
        Assert.Equal((true, false, false), (Ship.mainWeaponBrxShotCtrl.shooting, Ship.superAttackBrxShotCtrl!.shooting, planes.InPlay));
    }

    [Fact]
    public void Escort_planes_leave_the_screen_from_its_very_bottom()
    {
        Fly(AircraftTypeEnum.Ki84Hayate).Object.Position = new Vector2(-2.5f, -7.5f);
        Ship.ShootPowerupSuperAttack();
        World.Run(1.2);
        var planes = Scenes.Find<EscortPlanes>()!;
        Ship.StopShootPowerupSuperAttack();
        World.Run(1.5);
        Assert.False(planes.InPlay);
        // The plane must be more than one unit above the top of the view, although it set out from
        // near the bottom and had 1.5 seconds.
        Assert.InRange(planes.miniPlaneRight.Position.Y, View.Height / 2 + 1, float.MaxValue);
    }

    [Fact]
    public void The_spare_weapons_fire_in_their_exhibit()
    {
        new SpareWeaponsExhibit().Show();
        World.Run(5);
        // The first set must be contained in the second, so other bullets in the exhibit do no
        // harm.
        Assert.Superset(
            new HashSet<string> { "ShipSpareWiper", "ShipSpareMissile", "ShipSideShot" },
            BrxBulletManager.instance!.Bullets.Select(bullet => bullet.Object.Name).ToHashSet());
    }

    private static BulletHitColision Mine(Vector2 place)
    {
        var mine = new SceneObject("mine") { Layer = BattleLayers.Enemy, Tag = "BulletEnemyUndestroy", Position = place };
        _ = mine.Add<CircleShape>();
        return (BulletHitColision)mine.Add(new BulletHitColision { maxHit = 20 });
    }

    // Ends when the next squad has arrived, with its own guns silent.
    private ShipModel LoseInItsAutoSkill(AircraftTypeEnum type)
    {
        _ = Fly(new ShipAndReserve(type));
        StartAutoSkill();
        World.Run(0.5);
        // Dies by the flag, at a damage of 0, 0.85 seconds after the skill was fired. Ship goes on
        // naming the lost one, while Side.aircraft moves to its successor.
        Ship.TakeDamage(0, isDieSkipShield: true);
        World.Run(3);
        // Can be set only once the successor is there, hence the 3 seconds before; the 2 after it
        // give shots already fired time to leave.
        Side.aircraft!.MainGunRests = true;
        World.Run(2);
        Assert.NotSame(Ship, Side.aircraft);
        return Ship;
    }

    private sealed class ShipAndReserve(AircraftTypeEnum type) : OneShip(type, Rank.C, 20)
    {
        /// <summary>
        /// Adds a second squad, so that there is a ship to change to or to follow a lost one. Ship
        /// gives both the same rank and level.
        /// </summary>
        public override IReadOnlyList<SquadData?> Slots() => [base.Slots()[0], new SquadData { AircraftType = (int)AircraftTypeEnum.RavuDeDoze }];

        public override MemberPlan Ship(int saved) => new(saved, Rank.C, 20);
    }
}
