/*
 * Puts the tricks of special enemies to the test: hunting, linking, healing, shields, beams,
 * rockets, holes and storms, and what they do to the ship. Where the ship itself must be hit,
 * Fight comes first, as it opens a stage and waits until the ship can be hurt; elsewhere a bare
 * object at (1, -5) is enough as a target. Enemies come idle from Spawn, a trick is called by
 * name, and the world runs to just before and just after the moment that matters. Expected numbers
 * follow from the places and hits given in each test.
 */
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

public class SpecialEnemyTests : SpecialEnemyTest
{
    [Fact]
    public void Every_enemy_lives_in_a_world_or_in_a_written_level()
    {
        // Joins the XML files that lie directly in a folder named "levels".
        var levels = string.Concat(Assets.PathsOf(".xml").Where(path => Path.GetFileName(Path.GetDirectoryName(path)) == "levels").Select(File.ReadAllText));
        // Split into whole words, so "Wasp Larva" in one attribute gives both kinds, while
        // "DroneRing" does not count as "Drone".
        var words = levels.Split(['"', ' ', ':']).ToHashSet();
        Assert.DoesNotContain(EnemiesExhibit.Kinds, kind => !words.Contains(kind));
    }

    [Theory]
    [InlineData("Saw")]
    [InlineData("Spinner")]
    [InlineData("Sword")]
    [InlineData("Larva")]
    public void A_hunter_breaks_on_the_ship_that_it_hits(string kind)
    {
        var ship = Fight();
        // Compared as a difference, so that hits from the opening of the stage do not matter. The
        // hunter must cost exactly one hit and be gone itself.
        var hits = BattleState.HitsTaken;
        var hunter = Spawn(kind);
        hunter.Object.Position = ship.Object.Position;
        World.Run(0.3);
        Assert.Equal((hits + 1, false), (BattleState.HitsTaken, hunter.Object.Active));
    }

    [Theory]
    [InlineData(GameContext.DIFFICULT_NOMAL, "BossW3")]
    [InlineData(GameContext.DIFFICULT_HELL, "BossSwordSaint")] // with a tag of its own
    public void A_resting_ship_loses_two_fifths_on_every_road_and_nothing_while_a_boss_comes_in(string road, string kind)
    {
        Fight();
        Flight.Choose(Flight.Current with { Road = road });
        // Leaves the boss as the only enemy in the list, so nothing but its arrival decides
        // whether the marksman may fire.
        LevelManager.Instance!.AliveEnemy.Clear();
        LevelManager.Instance.AliveEnemy.Add(Templates.Spawn(kind, at: new Vector2(0, 4)).Need<BossAction>());
        var marksman = Templates.Spawn("Marksman");
        // Its patience is cut to one second, and it is then switched off and on, in that order, so
        // that it starts anew with this value.
        marksman.Need<Marksman>().SecondsOfPatience = 1;
        (marksman.Active, marksman.Active) = (false, true);
        World.Run(4);
        Assert.Equal(0, BattleState.HitsTaken);
        // Four seconds without a hit have passed by now, although the patience was one. Only with
        // an enemy bullet in the field does the resting ship get hit.
        new SceneObject("shot") { Layer = BattleLayers.EnemyBullet, Position = new Vector2(0, 7) }.Add<CircleShape>();
        // Stops at the first hit, so that the loss below is that of one shot.
        for (var i = 0; i < 60 && BattleState.HitsTaken == 0; i++) World.Run(0.1);
        Assert.Equal(0.4f, BattleState.HullsLost, 0.05f);
    }

    [Theory]
    [InlineData(4.5f, 0, true, 4.5f, -8, -4.5f, -8)]
    [InlineData(4.5f, 0, false, 4.5f, 8, -4.5f, 8)]
    [InlineData(1, -8, true, -4.5f, -8, -4.5f, 8)]
    [InlineData(1, 8, false, -4.5f, 8, -4.5f, -8)]
    [InlineData(-4.5f, -8, true, -4.5f, 8, 4.5f, 8)] // from a corner
    public void A_spinner_laps_the_whole_border(float x, float y, bool isClockwise, float firstX, float firstY, float secondX, float secondY)
    {
        // The lap begins with the start itself, so its first corner is at index 1. From (4.5, 0)
        // clockwise that is (4.5, -8), then (-4.5, -8). From a corner it must go straight to the
        // next one, without a leg of no length.
        var lap = SpinnerTrick.Lap(new Vector2(x, y), isClockwise);
        Assert.Equal((new Vector2(firstX, firstY), new Vector2(secondX, secondY)), (lap[1], lap[2]));
        // The border is 9 wide and 16 high, so a closed lap measures 2 * (9 + 16) = 50 wherever it
        // starts.
        Assert.Equal(50, lap.Zip(lap.Skip(1), Vector2.Distance).Sum(), 0.01f);
    }

    [Theory]
    [InlineData("Spinner")]
    [InlineData("SpinnerOld")]
    public void A_spinner_rushes_when_its_bar_is_full_and_comes_back(string kind)
    {
        var spinner = Spawn(kind).Get<SpinnerTrick>()!;
        // No order is given: the bar fills by itself and the rush begins between 5.1 and 5.3
        // seconds after the spawn.
        World.Run(5.1);
        Assert.False(spinner.isAttackPlayer);
        World.Run(0.2);
        Assert.True(spinner.isAttackPlayer);
        for (var i = 0; i < 60 && spinner.isAttackPlayer; i++) World.Run(0.5);
        World.Run(3);
        // Compared without tolerance, so the spinner has to end exactly on its old place and not
        // merely near it.
        Assert.Equal(new Vector2(0, 3), spinner.Object.Position);
    }

    [Fact]
    public void A_spinner_warns_of_its_way_until_it_has_flown_it()
    {
        var ship = Fight().Object;
        var spinner = Spawn("Spinner").Get<SpinnerTrick>()!;
        // Noted before the ship moves aside, as the rush keeps to the place it was aimed at.
        var aim = ship.Position;
        spinner.Rush();
        World.Run(1.1);
        ship.Position = new Vector2(3.5f, aim.Y);
        for (var i = 0; i < 200 && spinner.Object.Position.Y > aim.Y; i++)
        {
            // Checked before each step, so a line that vanishes halfway is caught. The last
            // assertion makes sure that the spinner did pass the aim and the loop did not simply
            // run out.
            Assert.NotEmpty(spinner.lineWarning!.Points);
            World.Step();
        }
        World.Run(0.5);
        Assert.Equal((0, true), (spinner.lineWarning!.Points.Count, spinner.Object.Position.Y < aim.Y));
    }

    /// <summary>
    /// A plain hit of 300 is split into 100 kept and 200 passed on. Some kinds change the hit
    /// first: Meteor keeps half of it, King takes it three times, 900 in all, of which 300 stay and
    /// 600 go to the connector. Burner passes nothing on.
    /// </summary>
    [Theory]
    [InlineData("Beetle", 100, 200)]
    [InlineData("Frog", 100, 200)]
    [InlineData("Meteor", 150, 150)]
    [InlineData("Shell", 150, 150)]
    [InlineData("ShellOld", 150, 300)]
    [InlineData("King", 300, 600)]
    [InlineData("Burner", 300, 0)]
    public void A_linked_enemy_shares_a_hit_until_the_connector_dies(string kind, long kept, long passed)
    {
        var (one, other, connector) = (Spawn(kind), Spawn("Supply", -2), Spawn("Connector", 2));
        connector.Get<EnemyConectorController>()!.StartActionConnectLoop();
        Hit(one, 300);
        Assert.Equal((kept, passed), (one.maxHP - one.currentHP, connector.maxHP - connector.currentHP));

        connector.Die(EnemyKilledBy.Player);
        // With the connector dead the other end of the link must take its full 300 again.
        Hit(other, 300);
        Assert.Equal(300, other.maxHP - other.currentHP);
    }

    [Fact]
    public void Of_two_connectors_that_hold_a_pair_the_one_that_is_left_takes_its_hits()
    {
        var (one, _, left, fallen) = (Spawn("Supply"), Spawn("Supply", -2), Spawn("Connector", 2), Spawn("Connector", 3));
        left.Get<EnemyConectorController>()!.StartActionConnectLoop();
        // The death of this connector must leave the links of the other alone: of 300, the enemy
        // still keeps 100 and the connector that is left takes 200.
        fallen.Die(EnemyKilledBy.Player);
        World.Run(0.1);
        Hit(one, 300);
        Assert.Equal((100, 200), (one.maxHP - one.currentHP, left.maxHP - left.currentHP));
    }

    [Theory]
    [InlineData(99, true)]
    [InlineData(100, false)] // the stun is over before the charge would be
    public void A_broken_gauge_costs_the_charger_its_laser(int hits, bool fires)
    {
        var enemy = Spawn("Charger");
        var charger = enemy.Get<OverChargeTrick>()!;
        charger.StartOverChangeShootLoop(9);
        // Each hit has a power of 1, so the hundredth breaks the gauge. At 99 the charge goes on
        // and the laser is there after 4.5 seconds.
        for (var i = 0; i < hits; i++) Hit(enemy, 1);
        World.Run(4.5);
        Assert.Equal(fires, charger.gunLaser.Active);
    }

    [Fact]
    public void A_light_that_was_shot_off_a_charger_comes_back_with_its_next_beat()
    {
        var enemy = Spawn("Charger");
        var charger = enemy.Get<OverChargeTrick>()!;
        charger.StartOverChangeShootLoop(2);
        // Enough to put out one light but far from the hundred that break the gauge. The light
        // stays dark while the shield is up again and returns only later.
        for (var i = 0; i < 34; i++) Hit(enemy, 1);
        World.Run(7);
        Assert.Equal((true, false), (charger.shield.Active, charger.effect_L.Active));
        World.Run(2);
        Assert.True(charger.effect_L.Active);
    }

    [Fact]
    public void The_king_heals_for_five_seconds_once_and_never_after_his_death()
    {
        var king = Spawn("King");
        king.currentHP = king.maxHP = 6000;
        Hit(king, 1000);
        Hit(king, 100);
        // The king takes hits threefold: 1000 costs 3000 and leaves 3000, where the healing
        // begins. While it lasts a hit of 100 gives him 300.
        Assert.Equal(3300, king.currentHP);
        World.Run(5.1);
        Hit(king, 200);
        Hit(king, 200);
        // The healing is over, so twice 200 cost 2 * 600 = 1200. It must not begin a second time
        // although he is lower than before.
        Assert.Equal(2100, king.currentHP);

        var slain = (EnemyKingMaybugNewTool)Spawn("King", 2);
        Hit(slain, slain.maxHP);
        // A hit that kills him outright also passes the point where he would heal, and must not
        // start it.
        Assert.Equal((EnemyState.InPool, false), (slain.State, slain.isAbsorb));
    }

    [Fact]
    public void A_healer_fills_up_the_weakest_after_four_seconds()
    {
        var (weak, strong, healer) = (Spawn("Supply", -3), Spawn("Supply", 1), Spawn("Healer"));
        (weak.currentHP, strong.currentHP) = (10, 20);
        // It has the least health here, so a healer that went by health alone would choose it.
        Spawn("SnakePart", 2).currentHP = 5; // no patient of his
        healer.Get<EnemyHealerController>()!.StartHealerLoop(0);
        World.Run(3.9);
        Assert.Equal(10, weak.currentHP);
        World.Run(0.2);
        Assert.Equal((weak.maxHP, 20), (weak.currentHP, strong.currentHP));
    }

    [Fact]
    public void Two_broken_cores_stun_their_enemy_and_come_back()
    {
        var shield = Spawn("Shield").Object.GetInChildren<EnemyOngShieldController>()!;
        // The power is beyond the range of an int and must be carried as a long. One broken core
        // is not enough for the stun.
        shield.shieldElement1.TakeDamage(new BulletDataBase(5_000_000_000));
        Assert.False(shield.isStun);
        shield.shieldElement2.TakeDamage(new BulletDataBase(5_000_000_000));
        Assert.True(shield.isStun);
        World.Run(shield.timeStun + 0.1);
        Assert.Equal((false, shield.shieldElement1.hpShield), (shield.isStun, shield.shieldElement1.currentHP));
    }

    [Fact]
    public void A_bug_that_is_shot_on_its_fuse_bursts_twice()
    {
        var bug = Spawn("BlisterBug");
        World.Run(5.2);
        Hit(bug, bug.maxHP);
        World.Run(1.1);
        // Bullets counts those still in flight, so both bursts, 6 and 18, have to be out at the
        // same time, 1.1 seconds after the hit.
        Assert.Equal((6 + 18, EnemyState.InPool), (Bullets, bug.State));
    }

    [Fact]
    public void A_shell_that_is_shot_down_dives_and_bursts_at_the_ship()
    {
        var shell = Spawn("Shell");
        Hit(shell, shell.maxHP);
        // The body goes out of play at the end of the dive, before the enemy is in the pool, which
        // leaves a moment to measure where it struck.
        for (var i = 0; i < 600 && shell.Body!.InPlay; i++) World.Step();
        Assert.InRange(Vector2.Distance(shell.Object.Position, ShipPlace), 0, 0.4f);
        World.Run(0.3);
        Assert.Equal((8, EnemyState.InPool), (Bullets, shell.State));
    }

    [Fact]
    public void Two_lines_of_the_eye_cross_at_the_ship()
    {
        var lines = Spawn("Eye").Get<EnemySlashingEyeController>()!.DrawLines().Cast<EnemySlashingEyeController.Point>();
        // A line is aimed at the ship when its middle lies on it, so two such lines cross there.
        Assert.Equal(2, lines.Count(line => Vector2.Distance((line.startPoint + line.endPoint) / 2, ShipPlace) < 0.001f));
    }

    [Fact]
    public void A_reflected_beam_bounces_off_the_side_and_ends_at_the_bottom()
    {
        var beam = Spawn("Mirror").Get<LaserReflectTrick>()!.enemyLaserReflectRight;
        (beam.angleStartLaser, beam.IsShowLaser) = (-45, true);
        World.Run(0.9);
        Assert.False(beam.isStartShootLaser);
        World.Run(0.2);
        Assert.True(beam.isStartShootLaser);
        // At -45 degrees the beam falls as far as it goes sideways: 4.5 to the side and down to
        // -1.5. Mirrored there, it has 6.5 left to the bottom at -8 and ends at 4.5 - 6.5 = -2.
        Assert.Equal([(0, 3), (4.5, -1.5), (-2, -8)], beam.positions.ToArray().Select(point => (Math.Round(point.X, 2), Math.Round(point.Y, 2))));
    }

    [Fact]
    public void The_older_cannons_beam_grows_with_the_world()
    {
        var ship = Fight();
        // The level is raised before the cannon is spawned, so that it comes with the strength of
        // this world. The beam must then cost more than double what a flat 100 would.
        Flight.Choose(Flight.Current with { Level = 36 });
        var cannon = Spawn("CannonOld");
        cannon.Object.Position = ship.Object.Position + Vector2.UnitY * 4;
        cannon.Get<EnergyCannonTrick>()!.StartShootAfterCharge();
        World.Run(0.1);
        Assert.True(ship.maxHP - ship.CurrentHP > 2 * ship.HealthLost(100));
    }

    [Fact]
    public void A_rocket_shows_its_way_also_when_its_line_has_gone()
    {
        var (rocket, zones) = (BattlePools.ExplosionPool.Spawn(Templates.Get("BorderRocket")).Need<EnemyRocketOneHitElement>(), new List<DangerZone>());
        rocket.StartShoot(new Vector2(0, 10), new Vector2(0, -5), 12);
        World.Run(1.1);
        Dangers.Gather(zones);
        // A negative distance means that the point lies inside the zone. The drawn line is empty
        // by now, so the danger has to come from the rocket's own flight.
        Assert.Equal((0, true), (rocket.lineWarning.Points.Count, zones.Exists(zone => zone.DistanceTo(new Vector2(0, -5)) < 0)));
    }

    [Fact]
    public void A_rocket_flies_on_without_its_launcher()
    {
        var launcher = (EnemyRocketOneHitAction)Spawn("Rocket");
        launcher.StartShootLaser(1, 12, 0);
        var rocket = Scenes.Find<EnemyRocketOneHitElement>()!;
        // The rocket heads for the point 15 * (ship - start), counted from the middle of the
        // world. A start at (0, 3) gives (15, -120) and so the way (15, -123). Both values are
        // taken before it moves.
        var (start, way) = (rocket.Object.Position, Vector2.Normalize(15 * (ShipPlace - rocket.Object.Position) - rocket.Object.Position));
        launcher.Die(EnemyKilledBy.Player);
        World.Run(2.2);
        Assert.Equal(1, Vector2.Dot(way, Vector2.Normalize(rocket.Object.Position - start)), 0.0001f);
        World.Run(5);
        Assert.False(rocket.InPlay);
    }

    [Fact]
    public void A_ship_that_a_shield_saves_from_a_hole_flies_on_as_it_was()
    {
        var ship = Fight();
        // The scale is noted before the hole is spawned, since the hole changes it while it holds
        // the ship.
        var (scale, hole) = (ship.Object.LocalScale, BattlePools.ExplosionPool.Spawn(Templates.Get("VortexHole"), ship.Object.Position));
        ship.aircraftIsReloading = true;
        World.Run(0.1);
        ship.DeactiveShieldReload();
        // Good for one block only, and the shield of the reload is off, so the block must be used
        // up on the hole's hit and no second hit may follow.
        ship.StartBlockDamageNumberTimes(1);
        World.Run(0.9);
        Assert.True(ship.aircraftIsStopMove && ship.IsSilenced);
        World.Run(0.2);
        Pools.Return(hole);
        Assert.Equal((0, scale, false, false, ship.maxHP),
            (ship.cntBlockDamage, ship.Object.LocalScale, ship.aircraftIsStopMove, ship.IsSilenced, ship.CurrentHP));
    }

    [Fact]
    public void A_ship_whose_squad_was_changed_in_a_hole_waits_unhurt()
    {
        var ship = Fight();
        _ = BattlePools.ExplosionPool.Spawn(Templates.Get("VortexHole"), ship.Object.Position);
        World.Run(0.5);
        // Switched off while still caught: in the test above the hole holds the ship for at least
        // a second. It must be neither hurt nor left unable to move.
        ship.Object.Active = false;
        World.Run(1);
        Assert.Equal((ship.maxHP, false), (ship.CurrentHP, ship.aircraftIsStopMove));
    }

    [Fact]
    public void The_silence_of_a_storm_ends_though_the_storm_is_gone()
    {
        var ship = Fight();
        var storm = (StormEnemyAction)Spawn("Storm");
        storm.Object.Position = ship.Object.Position;
        World.Run(0.2);
        // Killed while the ship is silenced, so the end of the silence, within 2.1 seconds, cannot
        // depend on the storm being there.
        storm.Die();
        Assert.Equal((true, ship.maxHP), (ship.IsSilenced, ship.CurrentHP));
        World.Run(2.1);
        Assert.False(ship.IsSilenced);
    }

    [Fact]
    public void A_meteor_storm_is_whole_again_for_its_next_run()
    {
        var storm = Templates.Spawn("MeteorStorm").Need<MeteorStormController>();
        storm.StartAction();
        World.Run(1.1);
        Assert.Equal(3, storm.Object.Position.Y);
        storm.Object.Children[0].Active = false;
        // Each meteor reports once. Only with the last report does the storm go back up to 10,
        // switch itself off and bring back the child that was lost.
        for (var i = 0; i < storm.numberMeteor; i++) storm.ResetAction();
        Assert.Equal((10f, false, true), (storm.Object.Position.Y, storm.Object.Active, storm.Object.Children[0].Active));
    }

    [Fact]
    public void Every_numbered_picture_of_an_idle_exists_and_shows_while_the_game_stands_still()
    {
        var kinds = Templates.Spawn("IdleFramesSample").GetAll<IdleFrames>();
        var shown = new HashSet<string>();
        // Game time stands still to the end of the test, also when an assertion fails, so the
        // pictures have to change by another clock.
        using var standstill = Time.Slow(0, "a pause");
        for (var i = 0; i < 60; i++)
        {
            World.Step();
            shown.UnionWith(kinds.SelectMany(kind => kind.Object.GetAll<Sprite>()).Select(sprite => sprite.Name));
        }

        // Names are kept once each, so 53 means that the whole set came up within the 60 steps; a
        // picture that is skipped would lower the count.
        Assert.Equal(53, shown.Count);
        Assert.DoesNotContain(shown, name => !Sprites.Has(name));
    }
}
