/*
 * Drives the later world bosses and their helpers through skills, deaths and second lives, and
 * checks places, counts and times against fixed numbers. Some tests let the boss act by itself
 * with acts: true and wait for the right moment; others leave it idle and call one skill. Health
 * begins at 1,000,000, so a hit of 400,000 leaves 600,000 and brings on a later stage. Spawned
 * objects may be reused, and several tests send the same thing out twice to show that nothing of
 * its first use remains. Waits sit close to the moment they test, before or after it.
 */
using Quorvel.Game.Bosses;
using Quorvel.Game.Combat;
using Quorvel.Game.Kit;

namespace Quorvel.Game.Tests;

/// <summary>The rulers of worlds 31 to 43, and the bosses of the extra levels.</summary>
public class LastWorldBossTests : LateBossTest
{
    /// <summary>
    /// The seconds must land inside an attack of that boss. If its timing changes, the first
    /// assertion fails and a new time is needed.
    /// </summary>
    [Theory]
    [InlineData("BossW33", 8)]
    [InlineData("BossW34", 5)]
    [InlineData("BossW35", 16)]
    [InlineData("BossW36", 4.5)]
    [InlineData("BossW37", 13)]
    [InlineData("BossW38", 11)]
    [InlineData("BossW39", 8)]
    [InlineData("BossW40", 17)]
    [InlineData("BossW41", 11)]
    [InlineData("BossW42", 9)]
    [InlineData("BossW43", 9)]
    [InlineData("BossW44", 12)]
    [InlineData("BossW45", 5)]
    [InlineData("BossW46", 9.5)]
    [InlineData("BossW47", 11)]
    [InlineData("BossBirdBrain", 6)]
    [InlineData("BossClimbTower", 10)]
    public void Killed_in_the_middle_of_an_attack_it_leaves_nothing_harmful(string kind, double seconds)
    {
        var boss = Bring<BossAction>(kind, acts: true);
        World.Run(seconds);
        // The boss's own body may count as one harmful thing, so something more must be about, or
        // shots must have been fired. Without this a boss killed while idle would pass.
        Assert.True(HarmfulThings() > 1 || Shots.Count > 0);
        // Full empties its health and the extra hit of 1 falls on a boss that is already dying.
        // One step later nothing may hurt any more, and after 4 s the boss must be back in its
        // pool.
        Hit(boss, Full, 1);
        World.Step();
        Assert.Equal(0, HarmfulThings());
        World.Run(4);
        Assert.Equal((EnemyState.InPool, 0), (boss.State, HarmfulThings()));
    }

    [Fact]
    public void The_gunner_fires_with_both_arms_in_each_of_his_bursts()
    {
        var gunner = Bring<BossWorld44Action>("BossW44");
        var arms = gunner.bossChangeAnim;
        foreach (var (burst, guns) in ((Action, BrxShotCtrl[])[])[(gunner.Skill2_CircleShoot, [arms.gunLeft_Skill2, arms.gunRight_Skill2]),
            (gunner.Skill5_Shotgun, [arms.gunLeft_Skill5, arms.gunRight_Skill5])])
        {
            // A new set for each burst keeps the guns of the first from counting for the second.
            // It holds guns and not shots, so one arm firing twice cannot stand in for the other.
            HashSet<BrxShotCtrl> fired = [];
            foreach (var gun in guns) gun.Fired += () => fired.Add(gun);
            burst();
            World.Run(5);
            Assert.Equal(guns.Length, fired.Count);
        }
    }

    [Fact]
    public void The_black_suns_last_stand_keeps_its_times_and_no_countdown_breaks_it_off()
    {
        var sun = Bring<BossWorld31Action>("BossW31", acts: true);
        var rings = new List<double>();
        // The end of each ring is noted from the start of the fight. As the first entry must lie
        // 4.5 s after the last stand began, no ring may come before it.
        sun.brxHoleCircleShot.m_shotFinishedCallbackEvents.Add(() => rings.Add(Time.Now));
        Hit(sun, 400_000, 0);
        World.Run(4.5);
        // This is more than the 600,000 left. It starts the last stand instead of killing the sun,
        // and the times below count from here.
        Hit(sun, Full, 1);
        var began = Time.Now;
        // Runs to a second counted from the start of the stand, so the waits do not add up their
        // errors.
        void Until(double second) => World.Run(began + second - Time.Now);
        var clock = PanelBossHealbar.Instance!.lTimeBossOverrideNew;

        // The stand ends between 53.4 s and 53.6 s and the clock rounds up: about 53.5 s left
        // reads 54, and the last tenth still reads 1.
        Assert.Equal((true, "Hold out: 54 s"), (clock.Object.Active, clock.Text));
        Until(20.9);
        Assert.Equal((36, false), (rings.Count, sun.listOrbPhase0.Active));
        Assert.Equal(4.5, rings[0] - began, 0.05);
        Until(30);
        Assert.Equal(4, InPlay<Beam>().Count(beam => beam.IsOn));
        Until(43.4);
        Assert.False(sun.bossBounchController.InPlay);
        Until(43.6);
        Assert.True(sun.bossBounchController.InPlay);
        Until(53.4);
        Assert.Equal((false, "Hold out: 1 s"), (BattleState.BossDead, clock.Text));
        Until(53.6);
        Assert.False(clock.Object.Active);
        Until(55.2);
        // The clock has been gone since 53.6 s, but the sun is still in play with its death effect
        // on. It reaches the pool between 55.2 s and 55.4 s.
        Assert.Equal((true, EnemyState.Started), (sun.bossFx, sun.State));
        Until(55.4);
        Assert.Equal((EnemyState.InPool, 0), (sun.State, HarmfulThings()));
    }

    [Fact]
    public void The_boss_assault_counts_the_black_sun_as_beaten_only_after_its_last_stand()
    {
        var sun = (BossWorld31Action)BossStage.BringToAssault("BossW31", 0.1f);
        // The sun may not take such a blow at once, so it is hit every tenth of a second until its
        // health is gone. The limit of 200 hits keeps a sun that cannot be hurt from hanging the
        // test.
        for (var hit = 0; hit < 200 && sun.currentHP > 0; hit++, World.Run(0.1)) Hit(sun, 10 * Full);
        Hit(sun, 1);
        World.Run(30);
        // With no health left the stored assault health is still above 0, so a run that stops here
        // does not count as a win. The stand lasts about 53.5 s, so 30 s is inside it and 54 s is
        // past it.
        Assert.True(sun.currentHP <= 0 && WexoCacheGame.currentHPBossAssaultCache > 0);
        World.Run(24);
        Assert.Equal((true, 0), (sun.IsBeaten, WexoCacheGame.currentHPBossAssaultCache));
    }

    [Theory]
    [InlineData("BossW33", "Elver")]
    [InlineData("BossPenguin", "Bubble")]
    [InlineData("BossStoneGuardian", "Pebble")]
    public void While_a_ruler_hides_his_brood_comes(string kind, string young)
    {
        _ = new SceneObject("level").Add<LevelManager>();
        var boss = Bring<BossAction>(kind, acts: true);
        // Switching its shapes off stands in for the moment when the ruler dives or hides, so the
        // test need not wait for that skill.
        foreach (var part in boss.Object.GetAll<Shape>()) part.Enabled = false;
        World.Run(1);
        Assert.Contains(InPlay<BaseEnemy>(), enemy => enemy.ID == young);
    }

    [Fact]
    public void The_eel_never_repeats_a_skill()
    {
        var eel = Bring<BossWorld33Action>("BossW33");
        eel.RandomSkill();
        World.Run(2);
        for (var turn = 0; turn < 8; turn++)
        {
            var last = eel.skillNumber;
            // Skill 4 takes longer than the rest. Too short a wait would read the same skill
            // again, and too long a wait could skip one and meet the old number by chance.
            World.Run(last == 4 ? 13 : 9);
            Assert.NotEqual(last, eel.skillNumber);
        }
    }

    [Fact]
    public void The_eels_next_fight_goes_on_with_the_other_form_of_its_second_skill()
    {
        // ToList brings both eels at once; without it the query would spawn new ones each time it
        // is read. The two forms must alternate between eels, so the choice cannot be kept in one
        // eel alone.
        var eels = Enumerable.Range(0, 2).Select(_ => Bring<BossWorld33Action>("BossW33")).ToList();
        foreach (var eel in eels) eel.Skill2_Shotgun();
        Assert.Equal([false, true], eels.Select(eel => eel.fxChargeShootSkill2[0].Object.Active));
    }

    [Fact]
    public void The_idol_takes_nothing_from_its_set_piece_until_five_seconds_after_the_clock()
    {
        var idol = Bring<BossWorld34Action>("BossW34", acts: true);
        Hit(idol, 400_000, 0);
        // The hit at 18.8 s must do nothing and the one at 19.2 s must take its 10, so the guard
        // ends between them. The shield has to be gone by then as well.
        World.Run(18.8);
        Hit(idol, 10);
        Assert.Equal(600_000, idol.currentHP);
        World.Run(0.4);
        Hit(idol, 10);
        Assert.Equal((599_990, false), (idol.currentHP, idol.shield.Active));
    }

    [Fact]
    public void The_idols_fists_strike_from_the_edges_and_blow_up_without_a_trace()
    {
        var idol = Bring<BossWorld34Action>("BossW34", acts: true);
        Hit(idol, 400_000, 0);
        World.Run(5.8);
        // The first orb is left out. The others stand in pairs at the left and right edges, 7
        // units apart in height, and rounding hides small movements.
        Assert.Equal([(4, 7), (-4, 0), (4, 0), (-4, -7), (4, -7)],
            idol.listOrbPunchController.Skip(1).Select(orb => (MathF.Round(orb.Object.Position.X), MathF.Round(orb.Object.Position.Y))));
        World.Run(9);
        // The sprites are looked at and not only the orbs, because a blast could hide an orb and
        // leave one of its pictures on.
        Assert.DoesNotContain(idol.listOrbPunchController, orb => orb.Object.GetAll<Sprite>().Any(look => look.InPlay && look.Enabled));
    }

    [Fact]
    public void Seeking_weapons_choose_the_idol_and_none_of_its_orbs()
    {
        var idol = Bring<BossWorld34Action>("BossW34");
        World.Run(0.1);
        Assert.Same(idol.Object, BattleTargets.NearestEnemy(new Vector2(0, -6)));
    }

    [Fact]
    public void The_idols_ring_stands_still_while_its_orbs_aim_and_burn()
    {
        var idol = Bring<BossWorld34Action>("BossW34");
        var ring = idol.tweenRotation.Object;
        idol.OrbTargetLaser();
        // The angle is taken right after the call and compared exactly later, so the ring has to
        // stop at once and not drift at all. At 3.4 s the beams are out again, and half a second
        // later it turns.
        var held = ring.LocalRotation;
        World.Run(3.4);
        Assert.Equal((0, held), (InPlay<Beam>().Count(beam => beam.IsOn), ring.LocalRotation));
        World.Run(0.5);
        Assert.NotEqual(held, ring.LocalRotation);
    }

    /// <summary>
    /// The row without a shield shows that the beam does reach the ship and costs one hit. Without
    /// it the shielded row would prove nothing.
    /// </summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 1)]
    public void The_ultimate_shield_stands_the_idols_sweeping_beams_without_breaking(bool isShielded, int hits)
    {
        var ship = new OneShip(AircraftTypeEnum.BataFD, Rank.C, 20).OpenRange();
        World.Run(3.5);
        foreach (var target in InPlay<LogDamageTest>()) target.Object.Active = false;
        if (isShielded) ship.ShowUltimateShield();
        var idol = Bring<BossWorld34Action>("BossW34");
        idol.BossShootLaserRotate();
        var beam = idol.bossWorld34LaserRotate1.spriteBasedLaserList[0].Object;
        for (var step = 0; step < 3 * 60; step++)
        {
            // The ship is put 4 units along the beam before each step, so it stays in the beam
            // while that turns.
            ship.Object.Position = beam.Position + Angles.Direction(beam.Rotation) * 4;
            World.Step();
        }

        Assert.Equal((isShielded, hits), (ship.aircraftUsingUltimateShield, BattleState.HitsTaken));
    }

    [Fact]
    public void The_bats_meteors_stack_in_the_ships_column()
    {
        BattleTargets.Player!.Position = new Vector2(2, -6);
        Bring<BossWorld35Action>("BossW35").SkillSpecial_TetrisMeteor();
        World.Run(7.5);
        var places = InPlay<FallingMeteor>().Select(meteor => (MathF.Round(meteor.Object.Position.X, 1), MathF.Round(meteor.Object.Position.Y, 1)));
        // A ship at x = 2 gets the column at 1.8. The stones lie 1.1 apart, from -7.3 up to -7.3 +
        // 4 × 1.1 = -2.9.
        Assert.Equal([(1.8f, -7.3f), (1.8f, -6.2f), (1.8f, -5.1f), (1.8f, -4f), (1.8f, -2.9f)], places);
        World.Run(0.7);
        // The stones go off together, and each of the five leaves one brief hazard.
        Assert.Equal((0, 5), (InPlay<FallingMeteor>().Count, InPlay<BriefHazard>().Count));
    }

    [Theory]
    [InlineData("BossW35", "SkillSpecial_TetrisMeteor", 4)]
    [InlineData("BossW37", "BombSpider", 3)]
    public void What_a_boss_has_put_out_blows_up_with_it(string kind, string skill, int things)
    {
        var boss = Bring<BossAction>(kind);
        // The skills belong to different boss types, so they are called by name. A skill that is
        // renamed or no longer public makes this fail at run time, not when compiling.
        boss.GetType().GetMethod(skill)!.Invoke(boss, null);
        World.Run(3.5);
        var blasts = 0;
        // Counting starts just before the killing hit and only takes blasts with the name of the
        // enemy death effect. No step follows, so they must all be spawned within the hit.
        Pools.Named("ExplosionPool").Spawned += blast => blasts += blast.Name == EffectList.Instance!.EnemyDie!.Name ? 1 : 0;
        Hit(boss, Full, 1);
        Assert.Equal(things, blasts);
    }

    [Fact]
    public void A_bat_that_comes_back_begins_with_the_claw_that_it_had_not_used()
    {
        var places = new List<bool>();
        for (var life = 0; life < 2; life++)
        {
            var bat = BattlePools.EnemyPool.Spawn(Templates.Get("Batling"), new Vector2(0, 4)).Need<BugWorld35Action>();
            bat.Restart();
            bat.BugW35Claw();
            World.Run(0.5);
            // The two claws are told apart by their warning: only one of them marks the exact
            // place of the ship. It must be missing in the first life and present in the second,
            // so the turn is remembered beyond one life.
            places.Add(Scenes.All.SelectMany(scene => scene.Roots)
                .Any(thing => thing.Active && thing.Name == "BossBlowWarning" && thing.Position == BattleTargets.Player!.Position));
            bat.Die(EnemyKilledBy.TimeOut);
            // The next one has to wait for its turn.
            World.Run(1.6);
        }

        Assert.Equal([false, true], places);
    }

    [Fact]
    public void A_spider_that_is_sent_out_anew_forgets_its_old_dive()
    {
        var queen = Bring<BossWorld37Action>("BossW37");
        queen.BombSpider();
        World.Run(3.5);
        queen.BombSpider();
        // This is 5.4 s after the first call but 1.9 s after the second. A dive left from the
        // first would have pulled a spider below a height of 4.
        World.Run(1.9);
        Assert.Equal([true, true, true], InPlay<Boss37_BombSpiderController>().Select(spider => spider.Object.Position.Y >= 4));
    }

    [Fact]
    public void The_dragon_dives_right_left_right_and_cruises_again()
    {
        var dragon = Bring<BossWorld38Action>("BossW38");
        Hit(dragon, 400_000);
        dragon.Skill2_DragonAttack();
        var paths = new List<WaypointPath?>();
        for (var step = 0; step < 20 * 60; step++)
        {
            // The first path is noted before any step, so the skill must put the dragon on its
            // right-hand path within the call.
            if (paths.LastOrDefault() != dragon.M_SplineMove.Path) paths.Add(dragon.M_SplineMove.Path);
            World.Step();
        }

        Assert.Equal([dragon.pathSkill2Right, dragon.pathSkill2Left, dragon.pathSkill2Right, dragon.pathNormal], paths);
        // After the dives neighbouring parts of the body must still be between 0.3 and 1.1 apart,
        // neither piled up nor torn.
        Assert.All(dragon.splineMoveList.Zip(dragon.splineMoveList.Skip(1)),
            pair => Assert.InRange(Vector2.Distance(pair.First.Object.Position, pair.Second.Object.Position), 0.3f, 1.1f));
    }

    [Fact]
    public void The_dragons_burst_grows_as_it_weakens_but_sets_three_places_on_fire()
    {
        var dragon = Bring<BossWorld38Action>("BossW38");
        Hit(dragon, 400_000);
        dragon.SkillSpecial();
        World.Run(1);
        // Both are read from one list of shot names, so the 26 orbs and the 3 fires are told apart
        // by name.
        Assert.Equal((26, 3), (Shots.Count(name => name == "OrbRed"), Shots.Count(name => name == "BurningGround")));
    }

    [Fact]
    public void The_furnace_casts_three_guns_from_half_its_health_and_one_in_its_second_life()
    {
        var furnace = Bring<BossWorld39Action>("BossW39");
        // The first hit leaves exactly half the health. With three guns of five shots that gives
        // 15 below.
        Hit(furnace, 500_000, 0, 0, 0);
        furnace.Skill3_ShotgunBounce();
        Assert.Equal(15, Shots.Count);
        furnace.Die(EnemyKilledBy.TimeOut);
        Shots.Clear();
        // The pool has to hand out the same furnace, or the 5 shots of one gun would only show how
        // a new one behaves.
        Assert.Same(furnace, Bring<BossWorld39Action>("BossW39"));
        furnace.Skill3_ShotgunBounce();
        Assert.Equal(5, Shots.Count);
    }

    [Fact]
    public void A_tower_comes_after_five_seconds_and_one_that_is_shot_comes_back_whole()
    {
        var fortress = Bring<BossWorld42Action>("BossW42");
        // The first tower comes between 4.9 s and 5.1 s.
        World.Run(4.9);
        Assert.Equal(0, fortress.NumTowerActive());
        World.Run(0.2);
        Hit(InPlay<TowerAction_BossW42>().Single(), Full);
        // A tower that falls may not add to the tally of killed enemies.
        Assert.Equal((0, 0), (fortress.NumTowerActive(), EnemyTally.Current.totalEnemyDie));
        World.Run(75);
        // All three towers must be up after 75 s, with the one that was shot at full health again.
        Assert.Equal([true, true, true], InPlay<TowerAction_BossW42>().Select(tower => tower.currentHP == tower.maxHP));
    }

    [Fact]
    public void A_tower_that_fell_slow_and_burning_comes_back_with_neither()
    {
        var fortress = Bring<BossWorld42Action>("BossW42");
        World.Run(5.1);
        var tower = InPlay<TowerAction_BossW42>().Single();
        // Speed and number of children are taken before the burn and the frost. A flame that stays
        // attached would show as an extra child, and a frost that stays as a lower speed.
        var (speed, pieces) = (tower.M_SplineMove.Speed, tower.Object.Children.Count);
        tower.BurnEnemy(3, 1);
        tower.SlowDown(0.5f, 3);
        Hit(tower, Full);
        tower.ResetData(0, fortress.pathTower, 0);
        World.Step();
        Assert.Equal((false, speed, pieces), (tower.isSlow, tower.M_SplineMove.Speed, tower.Object.Children.Count));
    }

    [Fact]
    public void A_beam_that_is_sent_again_is_not_ended_by_its_first_flight()
    {
        var fortress = Bring<BossWorld42Action>("BossW42");
        fortress.Skill2_LaserConnect();
        World.Run(5);
        fortress.Skill2_LaserConnect();
        World.Run(5);
        // This is 10 s after the first flight and 5 s after the second. A timer left from the
        // first would have taken the beam away, and a beam made anew would give two.
        Assert.Single(InPlay<EdgeShape>());
    }

    [Fact]
    public void A_tail_that_sank_under_frost_rises_again_without_it()
    {
        var worm = Bring<BossWorld47Action>("BossW47");
        worm.Skill6_SpawnTail();
        World.Run(2.5);
        var tail = InPlay<TailController_BossW47>().Single();
        tail.Object.Need<EnemyAction2017>().SlowDown(0.5f, 3);
        Hit(tail, Full);
        World.Run(1);
        Assert.False(tail.InPlay);
        worm.Skill6_SpawnTail();
        World.Run(1.1);
        // The variable still holds the tail that sank, so the check also needs the pool to raise
        // that one again.
        Assert.Equal((true, false), (tail.InPlay, tail.Object.Need<EnemyAction2017>().isSlow));
    }

    [Fact]
    public void Towers_and_tails_have_the_health_that_the_boss_assault_gives_them()
    {
        new SceneObject("level").Add<LevelManager>();
        // The callback must be in place before the bosses come. It makes 500,000 from a tower's
        // 5,000 and 250,000 from a tail's 2,500, and current health is compared, so it has to be
        // filled after the callback ran.
        LevelManager.Instance!.OnInitFreeEnemy = one => one.maxHP *= 100;
        _ = Bring<BossWorld42Action>("BossW42");
        var worm = Bring<BossWorld47Action>("BossW47");
        worm.Skill6_SpawnTail();
        World.Run(6);
        Assert.Equal([500_000, 250_000],
            new BaseEnemy[] { InPlay<TowerAction_BossW42>().Single(), InPlay<TailController_BossW47>().Single().baseEnemy }.Select(one => one.currentHP));
    }

    [Fact]
    public void Two_tails_within_a_second_both_rise_where_the_ship_was()
    {
        var worm = Bring<BossWorld47Action>("BossW47");
        worm.Skill6_SpawnTail();
        BattleTargets.Player!.Position = new Vector2(2, -3);
        worm.Skill6_SpawnTail();
        World.Run(2);
        var tails = InPlay<TailController_BossW47>();
        // The ship moved between the calls, so each tail must keep the place from its own call and
        // not look again when it rises.
        Assert.Equal([new Vector2(0, -6), new Vector2(2, -3)], tails.Select(tail => tail.Object.Position));
        Hit(tails[0], Full);
        World.Run(0.7);
        Assert.Equal((1, 8), (InPlay<TailController_BossW47>().Count, Shots.Count));
    }

    [Fact]
    public void The_bird_brains_clock_stops_at_zero_and_then_it_idles()
    {
        var bird = Bring<BossBirdBrainPhaseTime>("BossBirdBrain");
        // The phases are cut to 2.5 s before the fight starts. 20 s is then well past the last
        // one, and a further 15 s must pass without a shot.
        foreach (var phase in bird.phaseData) phase.timeInPhase = 2.5f;
        bird.StartBossAction();
        World.Run(20);
        Shots.Clear();
        World.Run(15);
        Assert.Equal((3, "Time left: 0 s", 0), (bird.phase, Clock, Shots.Count));
    }
}
