using Quorvel.Game.Bosses;
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

/// <summary>Rubik, Artemis, the Stone Guardian, Death, the Sword Saint and Blue, each with a million health, against a mark that does not shoot.</summary>
public class CountingBossTests : GameTest
{
    private const long Full = 1_000_000;

    private readonly List<string> _shots = [];

    public CountingBossTests()
    {
        Rng.Play.Seed(1);
        BattleState.Begin();
        new SceneObject("session").Add<EffectList>();
        BattleTargets.Player = new SceneObject("ship") { Tag = BattleTags.Ship, Position = new Vector2(0, -6) };
        Pools.Named("BulletPool").Spawned += shot => _shots.Add(shot.Name);
    }

    [Theory]
    [InlineData("BossRubik")]
    [InlineData("BossArtemis")]
    [InlineData("BossStoneGuardian")]
    [InlineData("BossDeath")]
    [InlineData("BossSwordSaint")]
    [InlineData("BossBlue")]
    public void It_dies_once_stores_no_health_in_the_assault_and_leaves_nothing_harmful(string kind)
    {
        var boss = Bring<BossAction>(kind);
        World.Run(11);
        Assert.NotEmpty(_shots);
        var kills = CacheGame.GetNumberAchievementAchieved("KillBoss");
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.BossAssault));
        Hit(boss, 10, 0);
        Assert.Equal(Full - 10, WexoCacheGame.currentHPBossAssaultCache);
        Hit(boss, Full, 1, 1);
        Assert.Equal(0, WexoCacheGame.currentHPBossAssaultCache);
        Flight.Choose(Flight.OnMap());
        World.Run(2.5);
        Assert.Equal((EnemyState.InPool, kills + 1), (boss.State, CacheGame.GetNumberAchievementAchieved("KillBoss")));
        World.Run(3);
        List<DangerZone> zones = [];
        Dangers.Gather(zones);
        Assert.Equal((0, 0), (zones.Count, Contacts.CountOf(BattleLayers.EnemyBullet)));
    }

    [Fact]
    public void An_hour_shield_takes_a_twentieth_and_is_dropped_when_the_set_piece_begins()
    {
        var boss = Bring<BossRubikAction>("BossRubik");
        var shield = boss.bossRubikShieldHourController;
        shield.ResetData();
        Hit(shield, 49_999);
        Hit(boss, 5);
        Assert.Equal((true, Full), (shield.IsOpen, boss.currentHP));
        Hit(shield, 1);
        Assert.Equal((false, true, true), (shield.IsOpen, boss.circleCollider!.Enabled, shield.isShieldCoreDie));

        // Nobody has broken this one: the next hour strikes.
        shield.ResetData();
        boss.currentHP = 650_000;
        boss.StartBossAction();
        Hit(shield, Full);
        Assert.Equal((false, false, false), (shield.IsOpen, boss.circleCollider.Enabled, shield.isShieldCoreDie));
    }

    [Theory]
    [InlineData(true, 650_000)]
    [InlineData(false, 850_000)]
    public void Rubik_heals_a_fifth_unless_its_core_is_broken(bool breaks, long health)
    {
        var boss = Bring<BossRubikAction>("BossRubik");
        Hit(boss, 350_000, 0);
        World.Run(9);
        if (breaks) Hit(boss.bossRubikShieldController, 190_000);
        else World.Run(12.5);
        World.Run(3.4);
        Assert.True(boss.isOverride);
        World.Run(0.2);
        Assert.Equal((false, health, false), (boss.isOverride, boss.currentHP, boss.bossRubikShootLaserOverrideController.spriteBasedLaser.IsOn));
    }

    [Fact]
    public void The_hour_hands_beam_fires_once_more_after_it_is_called_off()
    {
        var laser = Bring<BossRubikAction>("BossRubik").bossRubikShootLaserOverrideController;
        laser.ShootLaserLoop(timeWarning: 1.2f, timeActiveLaser: 0.8f, timeLoop: 2.6f);
        World.Run(0.5);
        laser.FinishTweenShootLaser();
        foreach (var (seconds, burns) in ((double, bool)[])[(1, true), (1, false), (1.8, true), (2.5, false)])
        {
            World.Run(seconds);
            Assert.Equal(burns, laser.spriteBasedLaser.IsOn);
        }
    }

    [Fact]
    public void The_hour_hand_stops_where_it_stands_when_a_heal_leads_back_to_the_first_phase()
    {
        var boss = Bring<BossRubikAction>("BossRubik");
        Hit(boss, 350_000, 0);
        World.Run(20.9);
        var angle = boss.tweenRotationHour.Object.LocalRotation;
        World.Run(1);
        Assert.False(boss.tweenRotationHour.IsPlaying);
        Assert.InRange(MathF.Abs(Angles.Difference(angle, boss.tweenRotationHour.Object.LocalRotation)), 0, 8);
    }

    [Fact]
    public void A_time_bomb_that_was_shot_down_goes_off_once()
    {
        var bomb = Templates.Spawn("RubikTimeBomb", at: new Vector2(0, -3)).Need<BossRubikBulletTimeBomb>();
        for (var i = 0; i < 5; i++) bomb.TakeDamage();
        World.Run(1.4);
        Assert.False(bomb.isOpenCircle);
        World.Run(0.2);
        Assert.True(bomb.isOpenCircle);
        World.Run(0.7);
        Assert.False(bomb.InPlay);
    }

    [Fact]
    public void A_cube_that_Rubik_calls_shoots_and_blasts_before_it_has_flown_by()
    {
        var cube = BattlePools.EnemyPool.Spawn(Templates.Get("CubeShooter"), new Vector2(0, 3));
        cube.Need<EnemyAction2017>().Restart();
        var zone = cube.GetInChildren<BossRubikTimeBombController>()!;
        for (var steps = 0; !zone.isOpenCircle && steps < 200; steps++) World.Step();
        Assert.Equal((true, 3), (zone.isOpenCircle, _shots.Count(shot => shot == "OrbPink")));
    }

    [Theory]
    [InlineData(500_000, 510_000)]
    [InlineData(585_000, 590_000)]
    [InlineData(595_000, 595_000)]
    public void An_orb_heals_Artemis_up_to_just_below_the_start_of_her_phase(long before, long after)
    {
        var boss = Bring<BossArtemisAction>("BossArtemis");
        boss.currentHP = before;
        boss.GetNumberPhase();
        Templates.Spawn("ArtemisMoonStone").Need<BossArtemisMoonStone>().OnDie();
        World.Run(2);
        Assert.Equal(after, boss.currentHP);
    }

    [Theory]
    [InlineData(4, 10)]
    [InlineData(5, 0)] // it has drifted off
    public void A_moon_stone_bursts_only_where_it_is_seen(float x, int shots)
    {
        Templates.Spawn("ArtemisMoonStone").Position = new Vector2(x, 0);
        World.Run(5.5);
        Assert.Equal(shots, _shots.Count(shot => shot == "OrbViolet"));
    }

    [Theory]
    [InlineData(20, 590_000)] // her last step has begun, but the shield still stands
    [InlineData(20.8, 590_000)] // it sinks
    [InlineData(21.2, 690_000)]
    public void Breaking_her_shield_at_the_last_moment_cancels_the_heal(double seconds, long health)
    {
        var boss = Bring<BossArtemisAction>("BossArtemis");
        Hit(boss, 410_000, 0);
        World.Run(seconds);
        Hit(boss.bossShieldOverride, Full);
        World.Run(4);
        Assert.Equal((false, health), (boss.isOverride, boss.currentHP));
    }

    [Fact]
    public void The_guardian_overheats_one_hit_late_lands_on_the_ship_and_leaves_other_chains_alone()
    {
        var boss = Bring<BossStoneGuardianAction>("BossStoneGuardian", it => it.damageCacheOverHeatPercentData = [20, 20, 20]);
        var popupIsOpen = false;
        Chain.Start().Wait(8).Call(() => popupIsOpen = true);
        Hit(boss, 199_999, 1);
        Assert.False(boss.isInOverHeat);
        Hit(boss, 1);
        Assert.True(boss.isInOverHeat);
        World.Run(9);
        Assert.Equal((new Vector2(0, -6), true), (boss.Object.Position, popupIsOpen));
        World.Run(3);
        Assert.Equal((false, 0), (boss.isInOverHeat, boss.damageCacheOverHeat));
    }

    [Fact]
    public void After_two_changes_of_phase_the_guardian_runs_one_list()
    {
        var boss = Bring<BossStoneGuardianAction>("BossStoneGuardian", it => it.damageCacheOverHeatPercentData = [100, 100, 100]);
        List<int> performed = [];
        foreach (var (number, row) in boss.phaseData.Index())
            foreach (var entry in row.listActionInPhase.Concat<EventStep>(row.listactionOverride.actionInOverride))
                entry.action.Add(() => performed.Add(number));
        Hit(boss, 400_000, 0, 400_000, 0);
        Assert.True(boss.isInAction);
        World.Run(31);
        Assert.Equal([2, 2, 2, 2, 2], performed);
    }

    [Fact]
    public void Breaking_the_crystal_just_before_the_time_out_still_stuns_Death()
    {
        var boss = Bring<BossDeathAction>("BossDeath");
        Hit(boss, 410_000, 0);
        World.Run(18.5);
        Hit(boss, 5);
        Hit(boss.bossDeathCrystal!, Full);
        World.Run(3.4);
        Assert.Equal((new Vector2(0, 12), 590_000), (boss.Object.Position, boss.currentHP));
        World.Run(0.2);
        Hit(boss, 5);
        World.Run(3.3);
        Assert.Equal((new Vector2(0, 4), 589_995, true), (boss.Object.Position, boss.currentHP, boss.isOverride));
        World.Run(0.2);
        Assert.False(boss.isOverride);
    }

    [Fact]
    public void No_loose_shots_fall_into_Deaths_dark_field()
    {
        var boss = Bring<BossDeathAction>("BossDeath");
        World.Run(15);
        Hit(boss, 410_000, 0);
        World.Run(2.6);
        _shots.Clear();
        World.Run(4.8);
        Assert.Equal((true, 0), (boss.isOverride, _shots.Count));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_set_piece_that_is_cut_short_lets_go_of_the_ship_but_not_of_its_own_protection(bool isProtected)
    {
        BossStage.Open(withPilot: false);
        World.Run(1);
        var (ship, boss) = (AllPlayerManager.Ship!, Bring<BossDeathAction>("BossDeath"));
        ship.Object.Position = new Vector2(4, 7);
        boss.phaseData[2].listactionOverride.actionInOverride = [];
        Hit(boss, 410_000, 0);
        ship.aircraftIsReloading = false;
        Assert.True(ship.aircraftIsReloading);
        ship.aircraftIsReloading = isProtected;
        Hit(boss, 300_000, 0);
        Assert.Equal(isProtected, ship.aircraftIsReloading);
    }

    [Fact]
    public void A_volley_of_more_holes_than_there_are_takes_them_all()
    {
        var holes = Templates.Spawn("DeathHoles").Need<BossDeathBlackHoldController>();
        holes.BlackHoleControllShootLaser(99);
        Assert.Equal(16, holes.elementBlackHold.Count(hole => hole.isShoot));
    }

    [Fact]
    public void A_crystal_shield_opens_Death_and_its_clock_runs_on_through_a_reset()
    {
        var boss = Bring<BossDeathAction>("BossDeath");
        boss.HideBehindShields();
        boss.StopAll();
        var shield = boss.bossDeathCrystalShieldCollisions[0];
        Assert.False(boss.circleCollider!.Enabled);
        shield.timeReduce = 3;
        Hit(shield, Full);
        Assert.True(boss.circleCollider.Enabled);
        World.Run(2);
        shield.ResetData();
        Hit(shield, Full);
        World.Run(0.9);
        Assert.True(shield.isDie);
        World.Run(0.2);
        Assert.False(shield.isDie);
        Hit(shield, Full);
        World.Run(2.9);
        Assert.True(shield.isDie);
    }

    [Fact]
    public void A_crystal_shield_made_whole_early_fires_on_when_its_clock_runs_out()
    {
        var boss = Bring<BossDeathAction>("BossDeath");
        boss.StopAll();
        var shield = boss.bossDeathCrystalShieldCollisions[0];
        shield.timeReduce = 4;
        Hit(shield, Full);
        shield.ResetData();
        shield.ShootLaser();
        World.Run(5);
        Assert.True(shield.spriteBasedLaser.IsOn);
        World.Run(1);
        Assert.False(shield.spriteBasedLaser.IsOn);
    }

    [Fact]
    public void A_cannon_that_aims_again_before_it_has_fired_fires_both_times()
    {
        var boss = Bring<BossDeathAction>("BossDeath");
        boss.StopAll();
        boss.gunLaserSuperCanon[0].StartLaser();
        World.Run(1);
        boss.gunLaserSuperCanon[0].StartLaser();
        World.Run(2);
        Assert.Equal(12, _shots.Count(shot => shot == "DeathNeedle"));
    }

    [Theory]
    [InlineData(1, 3.8)]
    [InlineData(3, 8.9)]
    public void A_scythe_bursts_after_its_last_charge(int charges, double seconds)
    {
        var scythe = Templates.Spawn("DeathScythe").Need<BossDeathDeeathScytheBullet>();
        scythe.numAttackPlayer = charges;
        World.Run(seconds - 0.4);
        Assert.Empty(_shots);
        World.Run(0.5);
        Assert.Equal((9, false), (_shots.Count, scythe.InPlay));
    }

    [Fact]
    public void A_scythe_put_away_in_its_charge_flies_slowly_again_in_its_next_life()
    {
        var scythe = Templates.Spawn("DeathScythe").Need<BossDeathDeeathScytheBullet>();
        var slow = scythe.tweenRotation.Duration;
        World.Run(1.2);
        Assert.True(scythe.tweenRotation.Duration < slow);
        scythe.Object.Active = false;
        scythe.Object.Active = true;
        Assert.Equal(slow, scythe.tweenRotation.Duration);
    }

    [Fact]
    public void A_skull_plants_its_gun_on_the_wall_that_it_meets_and_a_thrown_sword_bounces_off_it()
    {
        Bring<BossSwordSaintAction>("BossSwordSaint").StopAll();
        Templates.Spawn("DeathSkull", at: new Vector2(4.4f, 1));
        var sword = Templates.Spawn("SaintSpinSword", at: new Vector2(0, 1)).Need<Body>();
        World.Run(0.1);
        Assert.Equal(new Vector2(4.5f, 1), Scenes.Find<BossDeathBulletHeadStep2>()!.Object.Position);
        World.Run(1.2);
        Assert.Equal((5, true), (MathF.Round(sword.Velocity.Length(), 3), sword.Velocity.Y > 0));
    }

    [Fact]
    public void Two_cuts_of_a_volley_go_through_the_ship_and_their_lines_go_with_them()
    {
        var slash = Templates.Spawn("SaintSlashes").Need<BossSwordSlashingUltimate>();
        slash.StartAction();
        World.Run(1);
        var lines = slash.enemySlashingElements.Select(blade => blade.sign).ToList();
        Assert.Equal(2, lines.Count(line => line.Enabled && Vector2.Distance((line.Points[0] + line.Points[1]) / 2, new Vector2(0, -6)) < 0.01f));
        World.Run(0.4);
        Assert.Equal(4, Contacts.CountOf(BattleLayers.EnemyBullet));
        World.Run(0.5);
        Assert.Equal((0, 0), (lines.Count(line => line.Enabled), Contacts.CountOf(BattleLayers.EnemyBullet)));
    }

    [Fact]
    public void The_saint_cannot_be_hit_until_its_steps_are_through_and_comes_back_unhealed()
    {
        var boss = Bring<BossSwordSaintAction>("BossSwordSaint");
        Hit(boss, 410_000, 0);
        World.Run(18);
        Hit(boss, 5);
        Assert.Equal((true, 590_000), (boss.isOverride, boss.currentHP));
        World.Run(0.3);
        Hit(boss, 5);
        Assert.Equal((false, 589_995), (boss.isOverride, boss.currentHP));
    }

    [Fact]
    public void The_saints_loose_shots_pause_until_the_eye_stands_in_for_him()
    {
        var boss = Bring<BossSwordSaintAction>("BossSwordSaint");
        World.Run(1);
        Hit(boss, 410_000, 0);
        foreach (var (seconds, rains) in ((double, bool)[])[(6, true), (0.5, false), (0.5, true)])
        {
            World.Run(seconds);
            Assert.Equal(rains, boss.Drizzle!.Active);
        }
    }

    [Fact]
    public void A_sword_that_hangs_under_the_saint_is_thrown_into_its_set_piece_where_the_eye_glares_from_the_first_volley_on()
    {
        var boss = Bring<BossSwordSaintAction>("BossSwordSaint");
        boss.StopAll();
        boss.SpinningSword();
        World.Run(3);
        Hit(boss, 410_000, 0);
        World.Run(6);
        Assert.Single(_shots, shot => shot == "SaintSpinSword");
        World.Run(1);
        Assert.Equal((1, "glare"), (boss.dem, Scenes.Find<AnimBigEyeController>()!.anim.Current!.Name));
    }

    [Fact]
    public void A_new_start_puts_away_what_a_cut_attack_has_left()
    {
        var (rubik, artemis) = (Bring<BossRubikAction>("BossRubik"), Bring<BossArtemisAction>("BossArtemis"));
        var beam = artemis.bossArtemisSplitLaserController.bossArtemisSplitLaserLeft.spriteBasedSplitLaser;
        artemis.StopAll();
        artemis.SplitLaser();
        World.Run(2.2);
        rubik.Skill2_Rewind();
        Assert.Equal((true, true, true), (rubik.isRewind, rubik.M_SplineMove.IsPaused, beam.IsOn));

        foreach (var boss in (CountingBoss[])[rubik, artemis])
        {
            boss.phaseData[0].listActionInPhase = [];
            boss.StartBossAction();
        }
        Assert.Equal((false, false, false, false), (rubik.isRewind, rubik.M_SplineMove.IsPaused, beam.IsOn, artemis.M_SplineMove.IsPaused));
    }

    [Theory]
    [InlineData("BossRubik", "EveryHour2")]
    [InlineData("BossArtemis", "Skill2_Override2")]
    [InlineData("BossDeath", "BlackHoleShootLaser1")]
    [InlineData("BossSwordSaint", "Override_Step1")]
    public void The_check_finds_a_step_with_a_wrong_name(string kind, string name)
    {
        var boss = Templates.Spawn(kind).Need<CountingBoss>();
        Assert.Empty(boss.Mistakes());
        boss.phaseData[1].listactionOverride.actionInOverride[1].actionOverrideName = "Misspelt";
        Assert.Equal([$"a phase lacks the entry {name}"], boss.Mistakes());
    }

    /// <summary>It has just begun its first list.</summary>
    private static T Bring<T>(string kind, Action<T>? change = null) where T : BossAction
    {
        var boss = (T)BossStage.Bring(kind);
        boss.currentHP = boss.maxHP = Full;
        boss.SetHpBoss();
        change?.Invoke(boss);
        for (var steps = 0; !boss.isTakeDamage && steps < 600; steps++) World.Step();
        // Death begins behind its shields.
        boss.circleCollider!.Enabled = true;
        return boss;
    }

    private static void Hit(Behaviour target, params long[] damages)
    {
        foreach (var damage in damages) target.Object.Need<BossCollision>().TakeDamage(new BulletDataBase(damage));
    }
}
