/*
 * Takes the named bosses through their phases, set pieces and returns, mostly with 3,000,000
 * health after a full entrance. Bring goes through BossStage and waits until the entrance is over;
 * Hit then lowers the health past a limit and World.Run moves to the moment of interest. While
 * isOverride is set a set piece is running, and many tests check that hits, leftovers and old
 * timers do not disturb it. Tests that need a ship which can be hurt open the stage first and
 * compare BattleState.HitsTaken just before and after a moment. Others spawn a single part, such
 * as a mirror set, without a boss.
 */
using Quorvel.Game.Bosses;
using Quorvel.Game.Combat;
using Quorvel.Game.Flow;

namespace Quorvel.Game.Tests;

public class NamedBossTests : GameTest
{
    private readonly SceneObject _mark;

    public NamedBossTests()
    {
        Rng.Play.Seed(1);
        BattleState.Begin();
        new SceneObject("session").Add<EffectList>();
        BattleTargets.Player = _mark = new SceneObject("ship") { Tag = BattleTags.Ship, Position = new Vector2(0, -6) };
    }

    /// <summary>
    /// 900,000 off 3,000,000 leaves exactly 70 percent. Bosses with a 1 change at that limit, while
    /// those with a 0 have to fall below it.
    /// </summary>
    [Theory]
    [InlineData("BossDevilOctopus", 1)]
    [InlineData("BossW8", 1)]
    [InlineData("BossWarTurtle", 0)]
    [InlineData("BossW18", 0)]
    [InlineData("BossW20", 1)]
    [InlineData("BossHades", 0)]
    public void At_exactly_seventy_percent_only_some_are_in_their_next_phase(string kind, int phase)
    {
        var boss = Bring<NamedBoss>(kind);
        Hit(boss, 900_000);
        Assert.Equal(phase, boss.GetNumberPhase());
    }

    [Fact]
    public void A_twin_has_ten_bars_and_loses_one_at_a_hit()
    {
        var boss = Bring<NamedBoss>("BossW8");
        // A bar is worth 300,000, so 2,250,000 would fill only eight, but one hit may take one
        // bar: ten become nine. The next hit catches up to eight and the one after it changes
        // nothing.
        Hit(boss, 750_000);
        Assert.Equal(9, boss.numberHealbar);
        Hit(boss, 1);
        Hit(boss, 1);
        Assert.Equal(8, boss.numberHealbar);
    }

    [Fact]
    public void A_whirl_spins_and_flies_straight_on()
    {
        var shot = new BrxLinearShot { m_bulletPrefab = Templates.Get("OctopusWhirl"), m_bulletNum = 1, m_bulletSpeed = 2, m_angle = 180 };
        _ = new SceneObject("gun").Add(shot);
        shot.Shot();
        var whirl = Scenes.Find<BossDevilOctopusBulletRotation>()!;
        World.Run(3);
        // At a speed of 2 for 3 s along 180 degrees it should be 6 units straight down. If its
        // spin also turned its course, it would end elsewhere.
        Assert.Equal((0, -6), (MathF.Round(whirl.Object.Position.X), MathF.Round(whirl.Object.Position.Y)));
    }

    [Fact]
    public void A_reflecting_laser_zigzags_to_the_bottom_and_burns_only_after_its_charge()
    {
        var laser = Templates.Spawn("ReflectLaser").Need<BossDevilOctopusLaserReflect>();
        laser.ShowAt(-45);
        World.Run(0.9);
        // At -45 degrees the beam meets the side at 4.5, 4.5 down. It turns back and has 3.5 left
        // to the bottom at -8, which brings it to 4.5 - 3.5 = 1.
        Assert.Equal([new(0, 0), new(4.5f, -4.5f), new(1, -8)], laser.Way.ToArray().Select(point => Vector2.Round(point * 100) / 100));
        Assert.False(laser.isStartShootLaser);
        laser.Hide();
        // The laser was hidden at 0.9 s, during its charge. The wait goes on to 1.4 s to show that
        // the charge does not finish on a hidden laser.
        World.Run(0.5);
        Assert.False(laser.isStartShootLaser);
        laser.ShowAt(-45);
        World.Run(1.9);
        Assert.Equal((true, 1), (laser.isStartShootLaser, Math.Round(laser.lines[1].StartWidth, 2)));
    }

    [Fact]
    public void A_new_phase_lets_the_lasers_of_the_octopus_fade()
    {
        var boss = Bring<BossDevilOctopusAction>("BossW8");
        boss.StartBossAction();
        boss.Skill4("lasers");
        World.Run(2.2);
        // Starting the action again stands for the new phase. The laser must be off at once as a
        // state, while its width shrinks and only reaches 0 after 1.1 s.
        boss.StartBossAction();
        World.Run(0.3);
        var laser = boss.bossDevilOctopusLaserReflectLeft;
        Assert.True(!laser.IsShowLaser && laser.lines[0].StartWidth is > 0.3f and < 0.9f);
        World.Run(0.8);
        Assert.Equal(0, laser.lines[0].StartWidth);
    }

    [Fact]
    public void A_new_phase_puts_the_turtles_beam_away_and_its_storm_ends_by_count()
    {
        var boss = Bring<BossWarTurtleAction>("BossW14");
        Hit(boss, 1_000_000);
        World.Run(3.5);
        var beam = boss.Object.Find("iceBeam")!;
        Assert.True(beam.Active);
        Hit(boss, 1_000_000);
        // The hit before leaves 1,000,000 and starts the set piece, so this 500,000 has to be
        // ignored.
        Hit(boss, 500_000);
        Assert.Equal((false, true, 1_000_000), (beam.Active, boss.isOverride, boss.currentHP));
        World.Run(12.8);
        // The storm is still on after 12.8 s with three mirrors out, and a second later both are
        // over.
        Assert.Equal((true, 3), (boss.isOverride, boss.mirrorControllerOverride!.mirrorElement.Count(mirror => mirror.InPlay)));
        World.Run(1);
        Assert.Equal((false, false, 0), (boss.isOverride, beam.Active, boss.mirrorControllerOverride.mirrorElement.Count(mirror => mirror.InPlay)));
    }

    /// <summary>
    /// A shot that stays inside the boss deals 1000 every 0.2 s. In 0.95 s that is five times, at
    /// 0, 0.2, 0.4, 0.6 and 0.8, and only one of the two turtles lets it through.
    /// </summary>
    [Theory]
    [InlineData("BossWarTurtle", 5)]
    [InlineData("BossW14", 0)]
    public void While_its_storm_gathers_a_lasting_shot_wears_only_the_turtle_of_the_assault_down(string kind, int hits)
    {
        var boss = Bring<BossWarTurtleAction>(kind);
        Hit(boss, 2_000_000);
        Hit(boss, 0);
        // The health is read after the set piece has begun, so the blow that started it is not in
        // the difference.
        var before = boss.currentHP;
        // The saw is a child of the boss, so it stays in touch however the boss moves.
        var saw = new SceneObject("saw", boss.Object) { Layer = BattleLayers.PlayerBullet };
        _ = saw.Add<CircleShape>();
        var blade = new BulletPlayerValue { isDamageStay = true, timeIntervalDamage = 0.2f };
        _ = saw.Add(blade);
        _ = blade.bulletDataBase.Fill(1000, 1000);
        World.Run(0.95);
        Assert.Equal((true, 1000L * hits), (boss.isOverride, before - boss.currentHP));
    }

    [Theory]
    [InlineData("TurtleMirrors")]
    [InlineData("TurtleMirrorsNew")]
    public void Mirrors_cross_the_screen(string kind)
    {
        var set = Templates.Spawn(kind).Need<MirrorController>();
        set.Object.Position = new Vector2(0, 5);
        set.ShowMirror(3);
        World.Run(3);
        Assert.All(set.mirrorElement, mirror => Assert.True(mirror.InPlay && mirror.Object.Position.Y < 1.5f));
    }

    [Fact]
    public void A_mirror_under_steady_fire_still_fires_back_and_leaves()
    {
        var set = Templates.Spawn("TurtleMirrors").Need<MirrorController>();
        var (mirror, shots) = (set.mirrorElement[0], CountShots());
        set.ShowMirror(1);
        for (var i = 0; i < 30; i++)
        {
            World.Run(0.1);
            // The mirror is hit ten times a second while it acts. That must not set its timing
            // back, so it still fires ten shots and is gone 3.6 s after the fire stops.
            mirror.Count += 5;
        }
        Assert.Equal(10, shots());
        World.Run(3.6);
        Assert.False(mirror.InPlay);
    }

    [Theory]
    [InlineData("BossHydra")]
    [InlineData("BossW16")]
    public void The_ships_beams_burn_the_hydras_heads(string kind)
    {
        var head = Bring<BossHydraAction>(kind).bossHydraLeftHeadAction;
        World.Step();
        // The beam comes in through the collision part of the head, but the damage must arrive in
        // headAction, which holds the head's health.
        head.Get<BossCollision>()!.LaserOnOnLaserHitTriggeredEnemy(new BulletDataBase(100));
        Assert.Equal(head.headAction.maxHP - 100, head.headAction.currentHP);
    }

    [Fact]
    public void The_hydra_finishes_its_change_of_form_whatever_hits_it()
    {
        var boss = Bring<BossHydraAction>("BossW16");
        Hit(boss, 1000);
        Fell(boss.bossHydraLeftHeadAction);
        // In the first form the body loses nothing to the hit of 1000, and one fallen head is not
        // enough for the second form.
        Assert.Equal((false, 3_000_000), (boss.isForm2, boss.currentHP));
        Fell(boss.bossHydraRightHeadAction);
        World.Run(1.9);
        Assert.False(boss.circleCollider!.Enabled);
        World.Run(0.2);
        Assert.True(boss.circleCollider.Enabled);
        // The body can be hit again about 2 s into the change, well before the heads are back at
        // about 8 s. This hit moves it to phase 1 and must not stop the change.
        Hit(boss, 1_000_000);
        World.Run(5.8);
        Assert.True(boss.bossHydraLeftHeadAction.IsDown);
        World.Run(0.3);
        Assert.Equal((false, true, 1), (boss.bossHydraLeftHeadAction.IsDown, boss.bossHydraRightHeadAction.circleCollider2D.Enabled, boss.phase));
    }

    [Fact]
    public void Six_diamonds_go_off_once_each_and_a_head_that_falls_takes_its_diamonds_along()
    {
        var boss = WokenHydra("BossHydra");
        // The number of diamonds comes from the table entry of the skill, so the test writes 6
        // there before the call.
        boss.phaseData[0].listActionInPhase.Find(entry => entry.Name == "bombs")!.dataExtra = [6];
        var shots = CountShots();
        boss.BombCrystal("bombs");
        World.Run(3);
        Assert.Equal(6, BossHydraDiamon.listDiamond.Count);
        World.Run(8);
        // Six diamonds with six shots each make 36; one that went off twice would give 42. The
        // list is static, so it has to be emptied for the next round.
        Assert.Equal((36, 0, true), (shots(), BossHydraDiamon.listDiamond.Count, boss.isEndBombCrystal));

        boss.BombCrystal("bombs");
        World.Run(2);
        // The head falls while its diamonds are out. The skill must still report its end and let
        // the hydra move on, or the boss would hang.
        Fell(boss.bossHydraRightHeadAction);
        World.Run(2.2);
        Assert.Equal((0, true, false, false),
            (BossHydraDiamon.listDiamond.Count, boss.isEndBombCrystal, boss.M_SplineMove.IsPaused, boss.bossHydraRightHeadAction.circleCollider2D.Enabled));
    }

    [Fact]
    public void The_twins_thunder_bursts_its_own_circles_and_a_head_that_was_down_returns_whole()
    {
        var boss = WokenHydra("BossW16");
        var circle = BattlePools.ItemPool.Spawn(Templates.Get("HydraCircleW16"), new Vector2(4, -3)).Need<BossHydraDiamondCircle>();
        Fell(boss.bossHydraLeftHeadAction);
        // This leaves a third of the health and starts the thunder. The head felled just before
        // has to stay down through it, although 12.9 s is longer than a head needs in the change
        // of form.
        Hit(boss, 2_000_000);
        World.Run(12.9);
        Assert.True(boss.isUltiThunder && circle.circleCollider2D.Radius > 0.4f && boss.bossHydraLeftHeadAction.IsDown);
        World.Run(6);
        Assert.Equal((false, false, 210_000), (boss.isOverride, circle.InPlay, boss.bossHydraLeftHeadAction.headAction.currentHP));
    }

    /// <summary>
    /// An unbroken shield gives back 600,000, a fifth of the full health. Breaking it ends the set
    /// piece about 20 s sooner and gives nothing back.
    /// </summary>
    [Theory]
    [InlineData(true, 3.5, 2_000_000)]
    [InlineData(false, 23, 2_600_000)] // its last step comes 17.5 s into the set piece
    public void The_light_keeper_heals_unless_its_shield_is_broken(bool breaks, double seconds, long health)
    {
        var boss = Bring<BossLightKeeperAction>("BossW18");
        Hit(boss, 1_000_000);
        World.Run(3);
        // The damage goes to the shield's controller, so the boss's own health shows only the
        // heal.
        if (breaks) boss.bossLightKeeperShieldController.TakeDamage(new BulletDataBase(1_100_000));
        AssertReturnsAfter(boss, seconds);
        Assert.Equal(health, boss.currentHP);
    }

    [Fact]
    public void A_zone_that_is_only_announced_does_not_kill_while_another_still_burns()
    {
        BossStage.Open(withPilot: false);
        World.Run(6);
        var circles = Templates.Spawn("KeeperPunishment").Need<BossLightKeeperDivinePunishment>();
        (circles.radiusValues, circles.timeActiveCircle) = ([1, 20], 1.5f);
        circles.SetTime(2, 2);
        var ship = AllPlayerManager.Ship!.Object;
        circles.Object.Position = ship.Position;
        // With two zones the ring comes first, then the disc that the ship is in.
        _ = circles.Run(circles.PhaseCharge_Step1(2));
        var hits = BattleState.HitsTaken;
        // The ring burns while the disc is only shown, and this must cost nothing. The disc takes
        // effect between 4.4 s and 4.7 s.
        World.Run(4.4);
        Assert.Equal(hits, BattleState.HitsTaken);
        World.Run(0.3);
        Assert.NotEqual(hits, BattleState.HitsTaken);
    }

    [Theory]
    [InlineData(true, 8.2, 1_000_000)]
    [InlineData(false, 30.2, 1_300_000)] // 23 s are left of its time, and 7.2 s follow
    public void Hades_heals_unless_all_crystals_are_broken(bool breaks, double seconds, long health)
    {
        var boss = Bring<BossHadesAction>("BossHades");
        // The first hit stops one point above a third of the health, and the second reaches
        // 1,000,000 exactly and starts the set piece. The later hit of 1000 must not count.
        Hit(boss, 1_999_999);
        Hit(boss, 1);
        World.Run(7);
        Hit(boss, 1000);
        Assert.All(boss.listBossHadesCrystal, crystal => Assert.Equal((true, 120_000), (crystal.InPlay, crystal.currentHP)));
        // With only three broken the boss waits out its time and gains 300,000, a tenth of its
        // full health.
        foreach (var crystal in boss.listBossHadesCrystal.Take(breaks ? 5 : 3)) crystal.TakeDamage(new BulletDataBase(120_000));
        AssertReturnsAfter(boss, seconds);
        Assert.Equal(health, boss.currentHP);
        Assert.DoesNotContain(boss.listBossHadesCrystal, crystal => crystal.InPlay);
    }

    [Theory]
    [InlineData("BossHades", 3)]
    [InlineData("BossDeath", 3)]
    [InlineData("BossW5", 3)]
    [InlineData("BossHydraClanWar", 1.5f)]
    public void A_boss_that_grows_out_of_nothing_hurts_nobody_before_it_is_there(string kind, float height)
    {
        BossStage.Open(withPilot: false);
        World.Run(6);
        var hits = BattleState.HitsTaken;
        BossStage.Bring(kind);
        AllPlayerManager.Ship!.Object.Position = new Vector2(0, height);
        World.Run(3.2);
        // The ship must still be where it was put, in the place of the boss, or an unchanged
        // number of hits would mean nothing. Half a second later the boss must hurt it.
        Assert.Equal((hits, height), (BattleState.HitsTaken, AllPlayerManager.Ship.Object.Position.Y));
        World.Run(0.5);
        Assert.NotEqual(hits, BattleState.HitsTaken);
    }

    [Fact]
    public void Where_the_light_keeper_jumps_it_is_seen_before_it_hurts()
    {
        BossStage.Open(withPilot: false);
        World.Run(6);
        var boss = (BossLightKeeperAction)BossStage.Bring("BossW18");
        boss.Object.GetInChildren<SmallTalk>()!.Enabled = false;
        World.Run(4.5);
        // Its own list of actions is stopped, so the jump that is called next is the only thing
        // that can hurt the ship.
        boss.StopAll();
        boss.SurpriseAttack();
        AllPlayerManager.Ship!.Object.Position = new Vector2(0, -1);
        var hits = BattleState.HitsTaken;
        World.Run(1.4);
        // The keeper has already landed at the centre, one unit from the ship, yet it has done no
        // harm. That begins between 1.4 s and 1.7 s.
        Assert.Equal((hits, Vector2.Zero), (BattleState.HitsTaken, boss.Object.Position));
        World.Run(0.3);
        Assert.NotEqual(hits, BattleState.HitsTaken);
    }

    [Fact]
    public void Where_the_valkyrie_appears_she_is_seen_before_she_hurts()
    {
        BossStage.Open(withPilot: false);
        World.Run(6);
        var boss = (BossSpiritValkyrie)BossStage.Bring("BossValkyrie");
        World.Run(14);
        boss.StopAll();
        // Three seconds let what she had already sent out pass before the test counts hits.
        World.Run(3);
        boss.BossDisappear();
        World.Run(1);
        AllPlayerManager.Ship!.Object.Position = new Vector2(0, 2);
        var hits = BattleState.HitsTaken;
        boss.BossAppear(0);
        // She may not hurt at 0.4 s after she appears but must by 0.7 s, which is the player's
        // time to see her.
        World.Run(0.4);
        Assert.Equal(hits, BattleState.HitsTaken);
        World.Run(0.3);
        Assert.NotEqual(hits, BattleState.HitsTaken);
    }

    [Fact]
    public void No_loose_shots_fall_from_where_Hades_has_blinked_out()
    {
        var boss = Bring<BossHadesAction>("BossW22");
        Hit(boss, 1_900_000);
        World.Run(2.4);
        // Shots fired up to here are not counted, so only those from the time he is gone could
        // raise the number.
        var shots = CountShots();
        World.Run(15);
        Assert.Equal((true, 0), (boss.isOverride, shots()));
    }

    [Fact]
    public void The_gorillas_fifteenth_drone_ends_its_set_piece_and_a_fist_counts_no_drone_twice()
    {
        var boss = Bring<BossCyberpunkGorillaAction>("BossCyberpunkGorilla");
        Hit(boss, 1_000_000);
        Hit(boss, 1);
        World.Run(2.6);
        var (drone, fist) = (BossCyberpunkGorillaDroneCollision.listBossCyberpunkGorillaDroneCollision[0],
            boss.listBossCyberpunkGorillaHeavyPunchController[0]);
        // The mark is moved onto the drone, so that the fist that aims at it meets the drone on
        // its way. The loop waits for that for at most 200 steps.
        _mark.Position = drone.Object.Position;
        fist.StartAttackHeavyPunch(12, 0.5f, 0);
        for (var i = 0; i < 200 && !drone.fxDie; i++) World.Step();
        var counted = boss.CountDroneDestroy;
        // The drone has already been counted. Meeting the fist again and a large hit must both
        // leave the count as it is.
        drone.MeetFist(fist);
        drone.TakeDamage(new BulletDataBase(1_000_000));
        Assert.True(counted > 0 && boss.CountDroneDestroy == counted);
        // Setting the count to 14 leaves the set piece running, and the step to 15 ends it, so the
        // end is tied to writing this property.
        boss.CountDroneDestroy = 14;
        Assert.True(boss.isOverride);
        boss.CountDroneDestroy++;
        World.Run(5.1);
        Assert.Equal((false, true, 1_999_999), (boss.isOverride, boss.circleCollider!.Enabled, boss.currentHP));
    }

    [Fact]
    public void A_new_phase_bursts_the_drones_of_the_gorillas_ring()
    {
        var boss = Bring<BossCyberpunkGorillaAction>("BossCyberpunkGorilla");
        var drones = boss.bossCyberpunkGorillaLaserDroneController.bossCyberpunkGorillaLaserDroneElements;
        // The entry is borrowed from the third phase so that the skill has its data in the first,
        // where the boss still is.
        boss.phaseData[0].listActionInPhase.Add(boss.phaseData[2].listActionInPhase[0]);
        boss.Skill4_LaserDrones();
        World.Run(4.5);
        Assert.Equal(6, drones.Count(drone => !drone.isDie && !drone.Get<BossCyberpunkGorillaDroneCollision>()!.enemyHpBarIns!.sBgBar.IsHidden));
        boss.circleCollider!.Enabled = true;
        Hit(boss, 1_000_000);
        var shots = CountShots();
        Hit(boss, 1);
        World.Run(0.5);
        // Six drones with eight shots each make 48. Counting starts between the two hits, so only
        // the burst at the set piece is in it.
        Assert.Equal((true, 48), (boss.isOverride, shots()));
        World.Run(1);
        Assert.DoesNotContain(drones, drone => drone.InPlay);
    }

    [Theory]
    [InlineData("BossCyberpunkGorilla", 6)]
    [InlineData("BossW20", 3)]
    public void What_is_left_of_the_gorillas_ring_when_its_time_is_up_fires_once_more_and_goes(string kind, int drones)
    {
        var ring = Bring<BossCyberpunkGorillaAction>(kind).bossCyberpunkGorillaLaserDroneController;
        var last = 0;
        // Watches the gun that is kept for the end of the time, apart from the drones' usual fire.
        // It must be silent half a second before the end and have fired once per drone a second
        // after it.
        foreach (var drone in ring.bossCyberpunkGorillaLaserDroneElements) drone.brxShotCtrlEndTime[0].Fired += () => last++;
        ring.Object.Active = true;
        ring.StartAction(drones);
        World.Run(ring.timeCountDownAttackPlayer - 0.5f);
        Assert.Equal((0, drones), (last, ring.bossCyberpunkGorillaLaserDroneElements.Count(drone => drone.InPlay)));
        World.Run(1.5);
        Assert.Equal((drones, 0), (last, ring.bossCyberpunkGorillaLaserDroneElements.Count(drone => drone.InPlay)));
    }

    [Fact]
    public void The_gorillas_twin_has_no_set_piece_in_the_campaign_and_a_new_phase_ends_its_surprise()
    {
        var boss = Bring<BossCyberpunkGorillaAction>("BossW20");
        boss.Skill3_SurpriseAttack();
        World.Run(1.5);
        Hit(boss, 1_000_000);
        // A third of the health is gone, so the phase moves on, but no set piece may start. The
        // surprise has to be cleared and the path released within the hit.
        Assert.Equal((1, false, false, false), (boss.phase, boss.isOverride, boss.isSurpriseAttack, boss.M_SplineMove.IsPaused));
    }

    [Theory]
    [InlineData("BossWarTurtle")]
    [InlineData("BossLightKeeper")]
    [InlineData("BossW20")]
    [InlineData("BossHades")]
    public void In_the_assault_a_wounded_boss_goes_on_without_its_set_piece_and_keeps_its_health(string kind)
    {
        var boss = BossStage.BringToAssault(kind, healthLeft: 0.5f);
        World.Run(9);
        Assert.Equal((1, false), (boss.phaseBoss, boss.isOverride));
        // The health must equal the full bars below the current one plus what is left in that one;
        // bars and health would otherwise part after a start at half.
        Assert.Equal(boss.currentHP, (boss.numberHealbar - 1) * boss.maxHpPhase + boss.currentHpPhase);
        // Half less a fifth leaves 30 percent, which is the next phase. There the set piece does
        // start, and the stored assault health has to follow.
        Hit(boss, boss.maxHP / 5);
        Hit(boss, 0);
        Assert.Equal((2, true, boss.currentHP), (boss.phaseBoss, boss.isOverride, WexoCacheGame.currentHPBossAssaultCache));
    }

    [Fact]
    public void A_mode_that_strengthens_its_enemies_reaches_spirits_and_mirrors()
    {
        var level = BossStage.Open(withPilot: false);
        // It has to be set before the boss comes, since helpers get their health through it when
        // they start.
        level.OnInitFreeEnemy = helper => helper.maxHP = 777;
        var boss = (BossWarTurtleAction)BossStage.Bring("BossW14");
        // The mirrors are still hidden at this point, so inactive parts must be searched too.
        var shot = boss.mirrorController!.Object.GetAll<BrxEnemySetData>(alsoInactive: true)[0];
        var before = shot.damage;
        boss.LoadEnemyDamage(10);
        boss.SetHpBoss();
        boss.icyController.ActiveBullet(0, 0, Vector2.Zero);
        Assert.Equal((777, true), (level.AliveEnemy.Single(enemy => enemy != boss).currentHP, shot.damage > before));
    }

    [Theory]
    [InlineData("HydraEdgeDiamond")]
    [InlineData("HydraEdgeDiamondW16")]
    public void A_diamond_at_the_edge_bursts_before_it_goes(string kind)
    {
        var (diamond, shots) = (BattlePools.EnemyPool.Spawn(Templates.Get(kind), Vector2.Zero), CountShots());
        World.Run(5);
        Assert.Equal((10, false), (shots(), diamond.Active));
    }

    [Fact]
    public void A_diamond_that_the_thunder_keeps_from_bursting_is_there_when_its_bolt_comes()
    {
        var boss = WokenHydra("BossHydra");
        var circle = BattlePools.EnemyPool.Spawn(Templates.Get("HydraEdgeDiamond"), new Vector2(0, -7.6f)).Need<BossHydraDiamondCircle>();
        boss.UltiThunder();
        // After 5 s a diamond left alone has burst and gone, as the test before shows. Under the
        // thunder it must still be there and grown.
        World.Run(5);
        Assert.True(boss.isUltiThunder && circle.InPlay && circle.circleCollider2D.Radius > 0.4f);
    }

    [Theory]
    [InlineData("HydraFallingRing")]
    [InlineData("HydraFallingRingW16")]
    public void What_bursts_out_of_a_rings_diamond_hurts_like_the_ring(string kind)
    {
        var shots = new List<SceneObject>();
        Pools.Named("BulletPool").Spawned += shots.Add;
        var ring = BattlePools.EnemyPool.Spawn(Templates.Get(kind), Vector2.Zero);
        // The damage is written before the diamond is spawned, because it is handed on from the
        // ring: all ten shots must carry 321.
        ring.Need<EnemyDamage>().Damage = 321;
        ring.Need<BossHydraDiamondCircleUltimate>().SpawnDiamon();
        World.Run(5);
        Assert.Equal(Enumerable.Repeat(321L, 10), shots.Select(shot => shot.Need<EnemyDamage>().Damage));
    }

    [Fact]
    public void Shots_knock_a_falling_ring_up_again()
    {
        var ring = BattlePools.EnemyPool.Spawn(Templates.Get("HydraFallingRing"), new Vector2(0, 2));
        World.Run(1);
        var height = ring.Position.Y;
        for (var shot = 0; shot < 10; shot++)
        {
            new SceneObject("shot")
            {
                // Each shot is put half a unit under the ring's present place, so it touches the
                // ring even as that rises.
                Tag = BattleTags.PlayerBullet, Layer = BattleLayers.PlayerBullet, Position = ring.Position - Vector2.UnitY / 2
            }.Add<CircleShape>();
            World.Run(0.1);
        }
        Assert.True(ring.Position.Y > height + 0.5f);
    }

    [Fact]
    public void A_mirror_that_is_hit_while_it_comes_still_opens_bit_by_bit()
    {
        var set = Templates.Spawn("TurtleMirrors").Need<MirrorController>();
        set.ShowMirror(1);
        World.Run(0.3);
        // The pose is read right after this, so 50 hits at once may not jump it ahead while it is
        // still arriving.
        set.mirrorElement[0].Count += 50;
        Assert.Equal("Mirror_Point", set.mirrorElement[0].Object.Need<Poses>().Current?.Name);
    }

    [Fact]
    public void A_mirror_that_is_sent_away_while_it_comes_does_not_stay()
    {
        var set = Templates.Spawn("TurtleMirrors").Need<MirrorController>();
        set.ShowMirror(1);
        World.Run(0.3);
        set.HideAllMirror();
        World.Run(1);
        Assert.False(set.mirrorElement[0].InPlay);
    }

    [Fact]
    public void A_table_that_does_not_fit_its_skills_is_a_mistake()
    {
        var boss = Bring<BossLightKeeperAction>("BossLightKeeper");
        Assert.Empty(boss.Mistakes());
        boss.phaseData[1].listactionOverride.actionInOverride[2].actionOverrideName = "GodOfEyes1";
        boss.phaseData[0].listActionInPhase.ForEach(entry => entry.isLoop = false);
        // Exactly two mistakes are expected, and in this order: the phase without any loop first,
        // then the set piece whose third action does not fit.
        Assert.Collection(boss.Mistakes(), first => Assert.Contains("falls silent", first), second => Assert.Contains("HolyParticle3", second));
    }

    [Fact]
    public void Illusion_balls_and_growing_rings_end_by_themselves()
    {
        var balls = Templates.Spawn("SampleIllusionBalls").Need<SampleRingOwner>().Balls!.bossLightKeeperIllusionBallElements;
        var owner = Templates.Spawn("SampleGrowingRings").Need<SampleRingOwner>();
        World.Run(6.2);
        // Four balls are out and the owner has counted three rings; by 11.8 s all must be gone and
        // the count back at 0.
        Assert.Equal((4, 3), (balls.Count(ball => ball.InPlay), owner.Count));
        World.Run(5.6);
        Assert.Equal((0, 0, 0), (balls.Count(ball => ball.InPlay), owner.Rings.Count(ring => ring.InPlay), owner.Count));
    }

    /// <summary>With 3,000,000 health, just after its entrance.</summary>
    private static T Bring<T>(string kind) where T : NamedBoss
    {
        var boss = (T)BossStage.Bring(kind);
        // Written after the stage has brought the boss, so its own health does not matter, and
        // passed on by SetHpBoss before the 4.5 s of entrance run.
        boss.currentHP = boss.maxHP = 3_000_000;
        boss.SetHpBoss();
        World.Run(4.5);
        return boss;
    }

    /// <summary>In its second form, with its list stopped and nothing lying about.</summary>
    private static BossHydraAction WokenHydra(string kind)
    {
        var boss = Bring<BossHydraAction>(kind);
        Fell(boss.bossHydraLeftHeadAction);
        Fell(boss.bossHydraRightHeadAction);
        // The heads are back about 8.2 s after both fell; a shorter wait would leave them down.
        World.Run(8.2);
        boss.StopAll();
        return boss;
    }

    private static void AssertReturnsAfter(NamedBoss boss, double seconds)
    {
        // Tests a window of 0.3 s around the given time: the set piece must still run 0.15 s
        // before it and be over, with the body open to hits, 0.15 s after.
        World.Run(seconds - 0.15);
        Assert.True(boss.isOverride);
        World.Run(0.3);
        Assert.Equal((false, true), (boss.isOverride, boss.circleCollider!.Enabled));
    }

    private static Func<int> CountShots()
    {
        var shots = 0;
        // Counts from the moment of the call, so where a test calls this decides which shots
        // belong to it.
        Pools.Named("BulletPool").Spawned += _ => shots++;
        return () => shots;
    }

    /// <summary>
    /// Deals the head its full health in one blow through its own collision part, leaving the body
    /// out.
    /// </summary>
    private static void Fell(HydraHead head) => head.Get<BossCollision>()!.TakeDamage(new BulletDataBase(head.headAction.maxHP));

    private static void Hit(BossAction boss, long power) => boss.Get<BossCollisionBase>()!.TakeDamage(new BulletDataBase(power));

    [Fact]
    public void An_ice_spirit_shows_that_it_was_slowed_and_comes_back_without_frost()
    {
        var spirit = Templates.Spawn("IceSpirit").Need<IceSpiritBullet>();
        var (enemy, look) = (spirit.Object.Need<EnemyAction2017>(), spirit.child.GetInChildren<Sprite>()!);
        spirit.ShowAt(new Vector2(0, 2));
        enemy.SlowDown(0.5f, 3);
        Assert.Equal(EffectList.Instance!.colorSlowEnemy, look.Tint);
        // Showing it again must clear both the state and the colour at once, because the same
        // spirit is used again.
        spirit.ShowAt(new Vector2(1, 2));
        Assert.Equal((false, Colour.White), (enemy.isSlow, look.Tint));
    }
}
