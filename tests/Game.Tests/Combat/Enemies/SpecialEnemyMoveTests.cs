/*
 * Follows special enemies through their flights, their aim and the timing of their tricks. Spawn
 * leaves an enemy idle at height 3 with the ship at (1, -5), so that directions and distances can
 * be worked out by hand; OnPath also sends it down a straight path. Tests then call a trick
 * directly or open the enemy's habits, run the world for a set time and compare where it is.
 * Formations and groups come from short XML levels, which start once their root is made active.
 */
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

/// <summary>Where special enemies fly and aim, and when they stand still.</summary>
public class SpecialEnemyMoveTests : SpecialEnemyTest
{
    [Fact]
    public void The_spheres_follow_their_head_in_a_chain_and_close_up_over_a_gap()
    {
        var head = OnPath("SphereSnake");
        var snake = head.Get<SnakeSphereControl>()!;
        // The snake's own habits are stopped so that only the calls below move it.
        head.Get<EnemyHabits>()!.StopAll();
        snake.MoveHead();
        World.Run(2);
        AssertChain(5);
        snake.ChangeToPathLoop();
        World.Run(8);
        AssertChain(5);
        // Where the last piece is as seen from the head. Two seconds later this must have changed
        // by more than 1, which it would not if the pieces were fixed to the head.
        var wake = snake.tails[4].Object.Position - head.Object.Position;
        World.Run(2);
        Assert.True(Vector2.Distance(wake, snake.tails[4].Object.Position - head.Object.Position) > 1, "the chain is carried along stiffly");
        // The hit is worth the head's whole health but goes to one piece. That piece leaves the
        // list, which drops from five to four, and the last assertion shows the head unhurt.
        snake.tails[2].Get<SnakeSphereCollision>()!.TakeDamage(new BulletDataBase(head.maxHP));
        World.Run(3);
        AssertChain(4);
        snake.PauseAndShoot();
        World.Run(0.7);
        Assert.Equal((6, head.maxHP), (Bullets, head.currentHP));

        // Pairs each piece with the next, so five pieces give four gaps. Once a piece is shot out
        // its neighbours stand up to about two gaps apart, 1.6 to 2.6, and must draw together to
        // at most 1.3. The first piece is left out of the check for movement only.
        void AssertChain(int length)
        {
            Assert.Equal(length, snake.tails.Count);
            Assert.All(snake.tails.Skip(1), piece => Assert.True(piece.splineMove.Moving));
            Assert.All(snake.tails.Zip(snake.tails.Skip(1), (one, next) => Vector2.Distance(one.Object.Position, next.Object.Position)),
                gap => Assert.InRange(gap, 0.8, 1.3));
        }
    }

    [Theory]
    [InlineData("Gunner")]
    [InlineData("Whirler")]
    [InlineData("Gnat")]
    [InlineData("Dart")]
    [InlineData("DartOld")]
    [InlineData("ShellOld")]
    [InlineData("King")]
    [InlineData("Jelly")]
    [InlineData("Cannon")]
    [InlineData("Pylon")]
    [InlineData("Mirror")]
    [InlineData("Charger")]
    public void One_that_stops_for_its_attack_flies_on_after_it(string kind)
    {
        var enemy = OnPath(kind);
        World.Run(1.2);
        // The path runs at 0.1 a second, so 1.2 seconds bring the enemy from 3 to about 2.88. The
        // same range after the attack has begun catches an enemy that jumps when it stops.
        Assert.Equal(2.9, enemy.Object.Position.Y, 0.1);
        enemy.Get<EnemyHabits>()!.Opens.Invoke();
        World.Run(0.5);
        Assert.Equal(2.9, enemy.Object.Position.Y, 0.1);
        // Attacks differ in length, so the wait ends as soon as the path is no longer paused, or
        // after 480 steps. Both flags are checked then, because a path that was dropped is not
        // paused either.
        for (var i = 0; i < 480 && enemy.M_SplineMove.IsPaused; i++) World.Step();
        Assert.Equal((true, false), (enemy.M_SplineMove.Moving, enemy.M_SplineMove.IsPaused));
    }

    [Fact]
    public void A_jellyfish_that_is_sent_while_its_ring_is_wide_draws_it_in_all_the_same()
    {
        // Whether the second attack meets the ring while it is wide depends on the exact step, so
        // twelve neighbouring moments, 60 to 71 steps, are tried with a fresh jellyfish each.
        for (var steps = 60; steps < 72; steps++)
        {
            var jelly = (EnemyCoreJellyfishNewTool)OnPath("Jelly");
            jelly.CoreJellyAttack(2.6f);
            for (var step = 0; step < steps; step++) World.Step();
            // The short delay lets the second attack start from within the running world, as a
            // timed order would, and not between two steps.
            jelly.Delay(0.001f, () => jelly.CoreJellyAttack(3.4f));
            World.Run(5);
            Assert.False(jelly.M_SplineMove.IsPaused, $"It waits for ever when it is sent after {steps} steps");
        }
    }

    [Fact]
    public void Idols_in_formation_dive_one_by_one_as_they_are_sent()
    {
        var (root, mistakes) = LevelBuilder.Build("Test", """
            <Level><Wave><Formation enemies="Totem" send="1" each="3" end="30"><Fly to="Ring6" over="Bow" speed="7" hold="25"/></Formation></Wave></Level>
            """, Difficulty.Normal);
        Assert.Empty(mistakes);
        root.Active = true;
        World.Run(7);
        // Ring6 brings six. Watching stops when two are left, which gives four departures and
        // three pauses between them.
        var (left, gone) = (6, new List<double>());
        for (var i = 0; i < 1500 && left > 2; i++)
        {
            World.Step();
            var now = LevelManager.Instance!.AliveEnemy.Count();
            if (now == left) continue;
            // Exactly one fewer than before: two that go in the same step fail here.
            Assert.Equal(left - 1, now);
            gone.Add(Time.Now);
            left = now;
        }

        // Shows that the loop ended because of the departures and did not just run out of steps.
        Assert.Equal(2, left);
        Assert.All(gone.Zip(gone.Skip(1), (one, next) => next - one), rest => Assert.InRange(rest, 1.5, 4));
    }

    [Fact]
    public void A_sword_ship_that_lunges_as_its_formation_moves_on_does_not_jump()
    {
        var (root, _) = LevelBuilder.Build("Test", """
            <Level><Wave><Formation enemies="Sword" end="26"><Fly to="Row5" over="Bow" speed="7" hold="9"/><Fly to="Arrow6" speed="4" hold="12"/></Formation>
                </Wave></Level>
            """, Difficulty.Normal);
        root.Active = true;
        World.Run(10);
        // The third of the formation is watched from second 10 on, across the move from Row5 to
        // Arrow6.
        var sword = LevelManager.Instance!.AliveEnemy[2].Object;
        var (longest, last) = (0f, sword.Position);
        for (var i = 0; i < 960; i++)
        {
            World.Step();
            (longest, last) = (MathF.Max(longest, Vector2.Distance(last, sword.Position)), sword.Position);
        }

        // The longest way covered in a single step. Below 0.5 there was no lunge at all and the
        // test would prove nothing; above 1.5 the ship has jumped.
        Assert.InRange(longest, 0.5f, 1.5f);
    }

    [Fact]
    public void A_formation_does_not_wait_for_larvae_that_hunt()
    {
        var (root, _) = LevelBuilder.Build("Test", """
            <Level><Wave><Formation enemies="Wasp Larva" end="20"><Fly to="V5" over="Bow" speed="7" hold="1"/><Fly to="V5" at="0,-3" speed="4" hold="9"/>
                </Formation></Wave></Level>
            """, Difficulty.Normal);
        root.Active = true;
        World.Run(9);
        // The second place lies at height -3. A formation that waited for its hunting larvae to
        // reach the first place would still be up there after nine seconds.
        Assert.Equal(-3, LevelManager.Instance!.AliveEnemy.First(one => one.ID == "Wasp").Object.Position.Y, 0.1f);
    }

    [Fact]
    public void Larvae_hunt_on_when_their_group_moves_away()
    {
        var (root, _) = LevelBuilder.Build("Test", """
            <Level><Wave><Group enemies="Larva" shape="Flower7" at="0,10" end="14"><Move to="0,4" seconds="2"/><Hold seconds="6"/>
                <Move to="0,-10.5" seconds="3"/></Group></Wave></Level>
            """, Difficulty.Normal);
        root.Active = true;
        World.Run(10.5);
        // The group arrives at second 2, holds until 8 and is on its last move until 11. At 10.5
        // the seven larvae must be at the ship and not carried along with it.
        Assert.Equal(7, LevelManager.Instance!.AliveEnemy.Count(larva => Vector2.Distance(larva.Object.Position, ShipPlace) < 0.05f));
    }

    [Fact]
    public void A_sliding_laser_never_passes_the_ship()
    {
        var laser = Spawn("LaserOld", -4);
        laser.Get<EnemyLaser>()!.StartLaserLoop(0);
        // The place is checked after each step, since a laser that overshoots and comes back would
        // look right at the end.
        for (var i = 0; i < 120; i++)
        {
            World.Step();
            Assert.InRange(laser.Object.Position.X, -4, ShipPlace.X);
        }

        Assert.InRange(laser.Object.Position.X, 0.5, 1);
    }

    [Fact]
    public void A_butterfly_and_a_drone_aim_at_the_ship_itself()
    {
        var (butterfly, drone) = (Spawn("Butterfly", -4), Spawn("LaserDrone", 4).Get<DroneLaserController>()!);
        butterfly.Get<ButterflyBombController>()!.StartFindPlayerAction();
        drone.ShotLaser(isAimPlayer: true);
        World.Run(1.45);
        // The dot product of two unit vectors is 1 when they point the same way. From (-4, 3) to
        // the ship at (1, -5) is (5, -8), and the butterfly flies with its underside first, hence
        // the minus. The drone at (4, 3) needs (-3, -8), along its laser's right.
        Assert.Equal(1, Vector2.Dot(-butterfly.Object.Up, Vector2.Normalize(new Vector2(5, -8))), 0.001);
        World.Run(0.1);
        Assert.Equal(1, Vector2.Dot(drone.laser.Object.Right, Vector2.Normalize(new Vector2(-3, -8))), 0.0001);
        Assert.True(drone.laser.IsOn);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_sword_ship_blinks_with_few_places_too(int places)
    {
        var sword = Spawn("Sword", 2).Get<SwordShipTrick>()!;
        // Cut down before the blink. With one place or two, the ship must end on exactly the last
        // of them.
        sword.listPoint = sword.listPoint[..places];
        sword.Blink();
        World.Run(0.6);
        Assert.Equal(sword.listPoint[^1], sword.Object.Position);
    }

    [Fact]
    public void Each_row_of_the_eye_hurts_in_its_own_time()
    {
        var eye = Spawn("Eye").Get<EnemySlashingEyeController>()!;
        (eye.numberAction, eye.timeDelay) = (2, 1);
        eye.StartActionLoop(20);
        var hurts = new List<bool>();
        // Sampled at 4.05, 4.2, 4.7, 5.2 and 5.7 seconds. The first row hurts at 4.2 and again at
        // 5.2, one timeDelay later, and is harmless in between.
        foreach (var seconds in new[] { 4.05, 0.15, 0.5, 0.5, 0.5 })
        {
            World.Run(seconds);
            hurts.Add(eye.enemySlashingElements[0].edgeCollider.Enabled);
        }

        Assert.Equal([false, true, false, true, false], hurts);
    }

    [Fact]
    public void A_connector_that_searched_out_of_sight_searches_again()
    {
        var (one, other, connector) = (Spawn("Supply"), Spawn("Supply", -2), Spawn("Connector", 7));
        Spawn("SnakePart", 2); // never linked
        // The first search has to begin while the connector is still at x = 7; only then is it
        // moved into the field. The links that a later search makes must also end again by
        // themselves.
        connector.Get<EnemyConectorController>()!.StartActionConnectLoop();
        connector.Object.Position = new Vector2(2, 3);
        World.Run(12.1);
        Assert.True(one.isConnect && other.isConnect);
        World.Run(5);
        Assert.False(one.isConnect || other.isConnect);
    }

    [Fact]
    public void A_counter_bug_answers_the_67th_shot_and_its_charge_fades()
    {
        var bug = (CounterBugNewTool)Spawn("CounterBug");
        var shield = bug.Trick.shield;
        bug.ActiveShieldLoop(9, 20);
        // One short of the answer. The direct hit that follows must neither hurt the bug behind
        // its shield nor set off the bullets.
        Feed(66);
        Hit(bug, 100);
        World.Run(0.4);
        Assert.Equal((0, bug.maxHP), (Bullets, bug.currentHP));
        Feed(1);
        World.Run(0.9);
        Assert.Equal((21, 0), (Bullets, shield.Count));
        Feed(10);
        World.Run(2);
        // The answer has emptied the shield, so these are the ten new shots, of which two seconds
        // leave five.
        Assert.Equal(5, shield.Count);

        // Lays the shots one unit beside the bug, inside its shield, for a single step and then
        // destroys them, so that each is counted once. ToList creates them before the first shape
        // is added; without it each pass would make new ones.
        void Feed(int shots)
        {
            var fired = Enumerable.Range(0, shots)
                .Select(_ => new SceneObject("shot")
                {
                    Tag = "PlayerBullet", Layer = BattleLayers.PlayerBullet, Position = bug.Object.Position + Vector2.UnitX
                }).ToList();
            fired.ForEach(shot => shot.Add(new CircleShape { Radius = 0.1f }));
            World.Step();
            fired.ForEach(shot => shot.DestroyNow());
        }
    }

    [Fact]
    public void What_a_counter_bugs_shield_has_swallowed_stays_in_it_until_the_bug_dies()
    {
        // The second round shows that the charge of 30 goes with the bug that died and does not
        // turn up in the next one.
        for (var life = 0; life < 2; life++)
        {
            var bug = (CounterBugNewTool)Spawn("CounterBug");
            bug.ActiveShieldLoop(0.5f, 2);
            Assert.Equal(0, bug.Trick.shield.Count);
            // Set by hand to tell keeping from counting: the shield is down after 1 second, up
            // again after 2.1, and must still hold the 30.
            bug.Trick.shield.Count = 30;
            World.Run(1);
            Assert.False(bug.Trick.isShield);
            World.Run(1.1);
            Assert.Equal((true, 30), (bug.Trick.isShield, bug.Trick.shield.Count));
            bug.Die(EnemyKilledBy.TimeOut);
        }
    }

    [Theory]
    [InlineData("WingBird", 1.5f, true)]
    [InlineData("ShipStarBomb", 1.5f, false)]
    [InlineData("ShotSeeker", 0, false)]
    public void The_shield_of_a_counter_bug_swallows_bombs_and_missiles_and_feels_birds(string shot, float charge, bool fliesOn)
    {
        var bug = (CounterBugNewTool)Spawn("CounterBug");
        bug.ActiveShieldLoop(9, 20);
        var thing = Pools.Named("BulletPool").Spawn(Templates.Get(shot), bug.Object.Position + Vector2.UnitX);
        World.Step();
        // One step is enough for the touch. The bird adds 1.5 and flies on, the bomb adds the same
        // and is gone, the missile is gone without adding anything.
        Assert.Equal((charge, fliesOn), (bug.Trick.shield.Count, thing.ActiveInTree));
    }

    [Fact]
    public void A_storm_that_gets_its_fill_again_before_it_rushes_takes_aim_anew()
    {
        var storm = (StormEnemyAction)Spawn("Storm");
        Feed();
        World.Run(1.5);
        // The ship is now level with the storm. On its first aim the storm would sink towards (1,
        // -5); on the new one it keeps its height of 3 and only slides left.
        BattleTargets.Player!.Position = new Vector2(-4, 3);
        Feed();
        World.Run(1);
        Assert.Equal(3, storm.Object.Position.Y, 0.01f);
        Assert.InRange(storm.Object.Position.X, -3, -2);

        // hitToMax calls are one fill, the same as that many hits that make the storm grow.
        void Feed()
        {
            for (var i = 0; i < storm.hitToMax; i++) storm.UpScale();
        }
    }

    [Fact]
    public void A_storm_whose_turn_ends_while_it_aims_still_comes_as_it_has_warned()
    {
        var storm = (StormEnemyAction)Spawn("Storm");
        var from = storm.Object.Position.Y;
        storm.AttackPlayer();
        World.Run(1);
        storm.ForceRemove();
        World.Run(2);
        Assert.Equal(from - 5, storm.Object.Position.Y, 0.2f);
        // The warning line stays while the storm is still on its way, five below its start, and is
        // cleared by the time it is in the pool.
        Assert.NotEmpty(storm.lineWarning!.Points);
        World.Run(2.1);
        Assert.Equal((EnemyState.InPool, 0), (storm.State, storm.lineWarning.Points.Count));
    }

    [Fact]
    public void An_egg_that_its_formation_has_turned_strikes_straight_down()
    {
        var egg = (EnemyAngelEgg)Spawn("Egg", ShipPlace.X);
        // The egg hangs right above the ship, so a strike straight down hits it. The turn of 100
        // has to be back at 0 when the blade switches on.
        egg.Object.Rotation = 100;
        egg.ShotLaser(1, 1);
        World.Run(1.4);
        Assert.Equal((true, 0), (egg.colliderBlade.Enabled, MathF.Round(egg.Object.Rotation)));
    }

    [Theory]
    [InlineData(GameContext.ModeGamePlay.Campaign, "Normal", 2)]
    [InlineData(GameContext.ModeGamePlay.Campaign, "Hard", 3)]
    [InlineData(GameContext.ModeGamePlay.Campaign, "Hell", 10)]
    [InlineData(GameContext.ModeGamePlay.EndLess, "Normal", 4)]
    [InlineData(GameContext.ModeGamePlay.TryPlane, "Hell", 1)]
    public void A_burning_meteor_is_as_tough_as_the_settings_say_in_every_life(GameContext.ModeGamePlay mode, string difficulty, int times)
    {
        Flight.Choose(Flight.Current with { Mode = mode, Road = difficulty });
        new SceneObject("settings").Add(new DataRemoteEnemy { HP_Hard = 1.5f, HP_Noel = 4 });
        CacheGame.SetValueLevelModifiServer(GameContext.CURRENTLEVEL, 2);
        // A first life is spent before the one that is measured, so a factor that is lost or
        // applied twice on the way through the pool shows up.
        Spawn("MeteorOld").Die(EnemyKilledBy.TimeOut);
        var meteor = Spawn("MeteorOld");
        Hit(meteor, 1);
        var left = meteor.currentHP;
        // Loads the plain values again, so that maxHP below is without factors; the health was
        // noted before. On Hard the level's 2 and HP_Hard's 1.5 make 3: a plain 100 gives 300,
        // less the hit of 1.
        meteor.GetDataNew();
        Assert.Equal(meteor.maxHP * times - 1, left);
    }

    [Fact]
    public void A_meteor_swallows_a_lasting_bullet()
    {
        var meteor = Spawn("Meteor");
        var bullet = Pools.Named("BulletPool").Spawn(Templates.Get("OrbRed"), meteor.Object.Position);
        // The tag marks the bullet after it has been spawned, right on the meteor, which must take
        // it all the same.
        bullet.Tag = "BulletEnemyUndestroy";
        World.Run(0.05);
        Assert.Equal(0, Bullets);
    }

    [Fact]
    public void A_sword_ship_that_blinked_away_from_shots_flies_on_along_its_path()
    {
        var sword = OnPath("Sword");
        World.Run(1);
        sword.Get<SwordShipTrick>()!.Blink();
        World.Run(6);
        // Seven seconds at 0.1 lead from 3 down to 2.3 at the most; the blink may cost some of
        // that. The x of 0 shows that the ship is back on its path and not beside it.
        Assert.InRange(sword.Object.Position.Y, 2.3f, 2.8f);
        Assert.Equal(0, sword.Object.Position.X, 0.01f);
    }

    /// <summary>Straight down; slowly, but for the snake.</summary>
    private static EnemyAction2017 OnPath(string kind)
    {
        var enemy = Spawn(kind);
        // The points are offsets from where the enemy stands, so the path begins at height 3. Its
        // 9 units last 90 seconds at 0.1, longer than any test here runs, and 3 seconds for the
        // snake.
        var path = (WaypointPath)new SceneObject("way").Add(new WaypointPath { Points = [Vector2.Zero, new(0, -9)], Kind = PathKind.Straight });
        enemy.StartMove(path, kind == "SphereSnake" ? 3 : 0.1f, Ease.Linear, isLoop: false, isFlipPath: false);
        return enemy;
    }
}
