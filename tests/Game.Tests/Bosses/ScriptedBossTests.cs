/*
 * Plays single bosses through simulated battle time and checks their weapons, changes of form,
 * shields, deaths and later lives. A typical test brings a boss with Quiet, wounds it with Hit,
 * calls a weapon and reads what follows after World.Run or ShotsWithin. Both move the same clock,
 * so the seconds in a test add up and its calls cannot be reordered. Some tests about the arrival
 * or the boss's own script go to BossStage directly instead.
 */
using Quorvel.Game.Bosses;
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

public class ScriptedBossTests : GameTest
{
    /// <summary>
    /// xUnit builds a new instance for each test case, so this runs before each row of a theory
    /// too, and a boss finds a ship to aim at.
    /// </summary>
    public ScriptedBossTests()
    {
        BattleState.Begin();
        new SceneObject("session").Add<EffectList>();
        BattleTargets.Player = new SceneObject("ship") { Tag = BattleTags.Ship, Position = new Vector2(2, -6) };
        ForgetCounters();
    }

    public override void Dispose()
    {
        ForgetCounters();
        base.Dispose();
    }

    /// <summary>
    /// formDivisor serves only as a yes or no: above zero the boss has a second form. The threshold
    /// is a third in all rows, and oneHitLate marks bosses that notice it with the following hit.
    /// </summary>
    [Theory]
    [InlineData("BossW1", true, 0)]
    [InlineData("BossW3", true, 0)]
    [InlineData("BossW4", true, 3)]
    [InlineData("BossW6", false, 3)]
    [InlineData("BossW9", true, 3)]
    [InlineData("BossW10", true, 3)]
    [InlineData("BossW11", false, 3)]
    [InlineData("BossW12", false, 3)]
    [InlineData("BossSilkQueen", false, 3)]
    [InlineData("BossTwins", false, 0)]
    public void Form_and_death_come_with_the_hit_or_with_the_next(string kind, bool oneHitLate, int formDivisor)
    {
        var boss = Quiet<ScriptedBoss>(kind);
        // With 900 health this takes 599 and leaves 301, so the hit of 1 lands exactly on the
        // third. The next empties the bar; late bosses change form there and need one more to die.
        Hit(boss, boss.maxHP - boss.maxHP / 3 - 1);
        Hit(boss, 1);
        Assert.Equal(formDivisor > 0 && !oneHitLate, boss.bossDamged);
        Hit(boss, boss.maxHP);
        Assert.Equal(!oneHitLate, boss.bossFx);
        Assert.Equal(formDivisor > 0, boss.bossDamged);
        Hit(boss, 1);
        Assert.True(boss.bossFx);
    }

    [Theory]
    [InlineData("BossW2")]
    [InlineData("BossW3")]
    [InlineData("BossW5")]
    [InlineData("BossW7")]
    [InlineData("BossW10")]
    [InlineData("BossTutorial")]
    public void A_second_life_has_all_its_parts_and_fires_again(string kind)
    {
        var boss = BossStage.Bring(kind);
        // Part names are taken before the fight and compared in the second life, so a part that
        // the first life switched off or lost shows up.
        var parts = Shown(boss);
        World.Run(20.5);
        boss.BeginDeath(EnemyKilledBy.Player);
        World.Run(3);
        Assert.Same(boss, BossStage.Bring(kind));
        Assert.Equal(parts, Shown(boss));
        Assert.Equal(1, boss.Rig!.Speed);
        Assert.NotEqual(0, ShotsWithin(9));
    }

    [Fact]
    public void The_main_gun_holds_the_path_against_the_missiles_and_a_second_call_changes_nothing()
    {
        var boss = Quiet<Boss2Action>("BossW1");
        boss.SetNextPath();
        // This second call comes while the first is still charging; the shots must come between
        // 2.7 and 2.9 seconds all the same.
        boss.ShootMainWeapon(20);
        boss.ShootMainWeapon(1);
        Assert.Equal(0, ShotsWithin(2.7));
        Assert.False(boss.M_SplineMove.IsPaused);
        Assert.NotEqual(0, ShotsWithin(0.2));
        Assert.NotEqual(0, boss.boss2MainWeanponGun.valueChoose);
        boss.ShootMissile(20);
        World.Run(2);
        Assert.True(boss.M_SplineMove.IsPaused);
        World.Run(2.5);
        Assert.False(boss.M_SplineMove.IsPaused || boss.boss2Pausing);
        Assert.Equal(0, ShotsWithin(5));
    }

    [Fact]
    public void A_gun_with_one_type_takes_it()
    {
        var gun = Quiet<Boss2Action>("BossW1").boss2MainWeanponGun;
        gun.listTypeGun = [gun.listTypeGun[0]];
        gun.ShootMainWeaponStep1();
        Assert.NotEqual(0, ShotsWithin(3));
    }

    [Fact]
    public void The_gunship_flees_a_lesson_and_counts_as_beaten()
    {
        var boss = Quiet<Boss2Action>("BossW1");
        var kills = CacheGame.GetNumberAchievementAchieved("KillBoss");
        _ = boss.Run(boss.GoOutMapTutorial());
        // Checked before any time passes, so the routine must switch the collider off as soon as
        // it is started. By 1.1 seconds it is on again, and by 3.7 the boss is in the pool.
        Assert.False(boss.circleCollider!.Enabled);
        World.Run(1.1);
        Assert.Equal((1000000, true), (boss.currentHP, boss.circleCollider.Enabled));
        World.Run(2.6);
        Assert.Equal((EnemyState.InPool, kills + 1), (boss.State, CacheGame.GetNumberAchievementAchieved("KillBoss")));
    }

    [Fact]
    public void A_weapon_called_after_the_end_of_a_lesson_fires_once_and_leaves_the_others_alone()
    {
        var boss = Quiet<Quorvel.Game.Bosses.Boss1>("BossW5");
        boss.isDieInTutorial = true;
        boss.ShootCut(6);
        boss.ShootMissile(1);
        Assert.NotEqual(0, ShotsWithin(5));
        Assert.NotEqual(0, ShotsWithin(5));
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 8)]
    public void A_raiders_beam_sweeps_by_its_form_and_then_it_blinks(bool isDamaged, float sweepEnd)
    {
        var boss = Quiet<BossW6ActionNew>("BossW6");
        var gun = boss.boss5LaserGunLeft;
        boss.bossDamged = isDamaged;
        boss.ShootLaser(30);
        // Timeline from the call: still dark at 2.9 seconds, sweeping toward 2 or 8 at 7.2, dark
        // and standing on a blink point at 8.7, back on the path at 9.2.
        World.Run(2.9);
        Assert.False(gun.spriteBasedLaser.IsOn);
        World.Run(4.3);
        Assert.Equal((true, sweepEnd), (gun.spriteBasedLaser.IsOn, gun.tweenLaserTarget.Object.LocalPosition.X));
        World.Run(1.5);
        Assert.False(gun.spriteBasedLaser.IsOn || boss.M_SplineMove.Moving);
        Assert.Contains(boss.Object.Position, boss.listPoinBlink);
        World.Run(0.5);
        Assert.True(boss.M_SplineMove is { Moving: true, IsPaused: false });
    }

    [Fact]
    public void A_cruisers_first_laser_call_fires_nothing_and_its_sweeps_take_turns()
    {
        var boss = Quiet<BossW7ActionNew>("BossW7");
        var seen = new List<(bool, float)>();
        // A turn takes 6.2 seconds and the look falls at 3.1, while a beam is on. The first call
        // leaves To at 0, the next two give 90 and -90.
        for (var call = 0; call < 3; call++)
        {
            boss.ShootLaserForm1();
            World.Run(3.1);
            seen.Add((boss.spriteBasedLaserList[0].IsOn, boss.bossW7LaserGun.tweenRotLaser.To));
            World.Run(3.1);
        }
        Assert.Equal([(false, 0), (true, 90), (true, -90)], seen);
    }

    [Theory]
    [InlineData("BossW7")]
    [InlineData("BossCruiser")]
    public void Beams_that_charge_through_a_change_of_form_keep_their_warning(string kind)
    {
        var boss = Quiet<TwoFormBoss>(kind);
        var laser = boss.Object.GetInChildren<CruiserLaser>()!;
        // The form changes 0.2 seconds into this charge. One warning line must still be lit at 2.8
        // seconds, the beam must burn at 3.1 and the lines must be out by 7.1.
        laser.ShootLaserStep1();
        World.Run(0.2);
        boss.bossDamged = true;
        boss.BossForm1_To_Form2();
        World.Run(2.6);
        Assert.Single(laser.SweepWarnings, line => line.Active);
        World.Run(0.3);
        Assert.True(boss.spriteBasedLaserList[0].IsOn);
        World.Run(4);
        Assert.DoesNotContain(laser.SweepWarnings, line => line.Active);
    }

    [Fact]
    public void A_stations_lines_warn_of_the_wide_sweep_only_when_it_comes()
    {
        var laser = Quiet<BossW10Action>("BossW10").bossW10LaserGun;
        laser.ShootLaserStep1();
        World.Run(1);
        Assert.Equal((true, false), (laser.SweepWarnings[0].Active, laser.WideWarnings[0].ActiveInTree));
        // Set by hand one second into the charge, so the gun has to look at the form while
        // charging, not only at its start: the wide lines must light within the next second.
        laser.Object.GetInParent<BossAction>()!.bossDamged = true;
        World.Run(1);
        Assert.True(laser.WideWarnings[0].ActiveInTree);
        World.Run(1.5);
        Assert.Equal(-laser.laserRotationPhase2, laser.tweenRotLaser.To);
    }

    [Theory]
    [InlineData("BossW7")]
    [InlineData("BossTutorial")]
    public void Barrels_that_charge_through_a_change_of_form_still_fire(string kind)
    {
        var boss = Quiet<StandingCruiser>(kind);
        boss.ShootMainWeapon();
        World.Run(1);
        boss.bossDamged = true;
        boss.BossForm1_To_Form2();
        // The form changed 1 second after the call, and the shots come between 1.9 and 2.2 seconds
        // after it. A charge survives the change.
        Assert.Equal(0, ShotsWithin(0.9));
        Assert.NotEqual(0, ShotsWithin(0.3));
    }

    [Theory]
    [InlineData("BossW2")]
    [InlineData("BossW7")]
    [InlineData("BossTutorial")]
    public void A_change_of_form_breaks_off_the_volley_of_the_barrels(string kind)
    {
        // A cast that does not fit gives null and its call is skipped, so only the one matching
        // the row fires. Unlike a charge, a volley under way must stop.
        var boss = Quiet<TwoFormBoss>(kind);
        (boss as StandingCruiser)?.ShootMainWeapon();
        (boss as BossW2ActionNew)?.ShootMainWeapon(30);
        World.Run(3);
        Assert.NotEqual(0, ShotsWithin(0.5));
        boss.bossDamged = true;
        boss.BossForm1_To_Form2();
        Assert.Equal(0, ShotsWithin(1));
    }

    /// <summary>
    /// At the given seconds the cruiser must be open to damage again, and 0.4 seconds earlier a hit
    /// must still do nothing. For BossW2 the change therefore ends between 1.7 and 2.1 seconds.
    /// </summary>
    [Theory]
    [InlineData("BossW2", false, 2.1)]
    [InlineData("BossW7", false, 2.9)]
    [InlineData("BossW7", true, 6.1)]       // its animation never ends
    [InlineData("BossCruiser", false, 8.2)] // no point of its path calls the change
    public void A_cruiser_is_safe_from_half_its_health_until_it_has_changed(string kind, bool rigStalls, double seconds)
    {
        var boss = Quiet<TwoFormBoss>(kind);
        boss.Rig!.Enabled = !rigStalls;
        // With 1001 health this takes 501 and leaves 500, half rounded down; the extra hit serves
        // cruisers that notice it late.
        Hit(boss, boss.maxHP - boss.maxHP / 2);
        Hit(boss, 1);
        World.Run(seconds - 0.4);
        var health = boss.currentHP;
        Hit(boss, 1);
        Assert.Equal(health, boss.currentHP);
        World.Run(0.4);
        Hit(boss, 1);
        Assert.Equal((health - 1, true, true), (boss.currentHP, boss.enemyTransformed, boss.circleCollider!.Enabled));
    }

    /// <summary>It comes back wounded to the boss assault, and is hit before its script has called that gun.</summary>
    [Theory]
    [InlineData("BossCruiser")]
    [InlineData("BossW7")]
    public void A_cruiser_that_changes_at_once_has_its_aimed_gun_afterwards(string kind)
    {
        var (boss, shots) = (BossStage.BringToAssault(kind, 0.4f), 0);
        // The gun may still be inactive, so the search includes such objects; Single fails unless
        // exactly one has the name.
        boss.Object.GetAll<BrxShotCtrl>(alsoInactive: true).Single(gun => gun.Object.Name == "targetWild").Fired += () => shots++;
        for (var step = 0; step < 200; step++)
        {
            World.Run(0.1);
            Hit(boss, 1);
        }

        Assert.NotEqual(0, shots);
    }

    [Fact]
    public void The_lessons_boss_does_not_jump_back_to_the_path_it_has_left()
    {
        var boss = Quiet<BossTutorialAction>("BossTutorial");
        boss.SetNextPath();
        World.Run(4);
        boss.SineGun(30);
        boss.Shotgun(30);
        var widest = 0f;
        // place holds the position before a step and is renewed after the body, so single moves
        // are measured. A jump back would show as one large move, however far the smooth flight
        // goes.
        for (var (step, place) = (0, boss.Object.Position); step < 120; step++, place = boss.Object.Position)
        {
            World.Step();
            widest = MathF.Max(widest, Vector2.Distance(place, boss.Object.Position));
        }
        Assert.InRange(widest, 0, 0.5f);
        Assert.True(boss.M_SplineMove is { Moving: true, IsPaused: false });
    }

    [Fact]
    public void The_cyclops_fires_gun_after_gun_at_its_blows_and_does_not_change_in_one()
    {
        var boss = Quiet<BossW2ActionNew>("BossW2");
        boss.ShootMainWeapon(30);
        World.Run(2.5);
        Hit(boss, boss.maxHP * 6 / 10);
        Hit(boss, 1);
        Assert.False(boss.bossDamged);
        var guns = boss.bossW2MainWeaponGun[0].gunCtrlList;
        World.Run(0.2);
        // The first look comes 2.7 seconds after the call, then one follows every 4 seconds. The
        // list must hold just the current turn, so two guns firing together fail as well as none.
        for (var turn = 0; turn < guns.Length; turn++, World.Run(4))
            Assert.Equal([turn], guns.Index().Where(gun => gun.Item.shooting).Select(gun => gun.Index));
    }

    [Theory]
    [InlineData("BossFortress", 0)]
    [InlineData("BossCitadel", 1)]
    public void A_fortress_is_hurt_only_in_the_six_seconds_after_its_last_core(string kind, int drops)
    {
        var boss = Quiet<FortressBoss>(kind);
        // The hit of 1 before a core falls must be lost. The core is felled with 4294967296, which
        // would become 0 if cut to 32 bits.
        foreach (var core in boss.Object.GetAll<BossShieldCore>())
        {
            Hit(boss, 1);
            core.TakeDamage(new BulletDataBase(1L << 32)); // no 32-bit number
        }
        World.Run(5.9);
        // At 5.9 seconds the boss is open and loses 10; at 6.1 it is closed and the 100 must do
        // nothing, so the loss stays 10.
        Hit(boss, 10);
        World.Run(0.2);
        Hit(boss, 100);
        Assert.Equal((10, 3, drops),
            (boss.maxHP - boss.currentHP, boss.Object.GetAll<BossShieldCore>().Count(core => core.IsOpen), BattlePools.ItemPool.OutCount));
    }

    [Theory]
    [InlineData("BossW5")]
    [InlineData("BossFortress")]
    public void A_boss_whose_shield_falls_as_it_comes_in_stands_still_until_that_is_back(string kind)
    {
        // Quiet would wait out the arrival, so the boss is brought directly and loses its cores at
        // 1 second. It must stand still from 4.5 to 5.5 seconds and have moved by 11.5.
        var boss = BossStage.Bring(kind);
        World.Run(1);
        foreach (var core in boss.Object.GetAll<BossShieldCore>()) core.TakeDamage(new BulletDataBase(1L << 32));
        World.Run(3.5);
        var place = boss.Object.Position;
        World.Run(1);
        Assert.Equal(place, boss.Object.Position);
        World.Run(6);
        Assert.NotEqual(place, boss.Object.Position);
    }

    [Fact]
    public void A_core_that_a_bomb_meets_before_its_boss_is_there_is_whole()
    {
        var boss = BossStage.Bring("BossW5");
        World.Run(2);
        var core = boss.Object.GetAll<BossShieldCore>()[0];
        core.TakeDamage(new BulletDataBase(1L << 32));
        World.Run(2);
        Assert.Equal((false, true), (core.isShieldCoreDie, core.IsOpen));
    }

    /// <summary>The right gun begins 1.6 s after the call, fires 0.8 s later, and the stun is over in between.</summary>
    [Theory]
    [InlineData("BossFortress")]
    [InlineData("BossCitadel")]
    public void A_fortress_that_is_called_to_fire_in_its_stun_still_fires_its_right_gun(string kind)
    {
        var boss = Quiet<FortressBoss>(kind);
        foreach (var core in boss.Object.GetAll<BossShieldCore>()) core.TakeDamage(new BulletDataBase(1L << 32));
        World.Run(4);
        (boss as Boss3Action)?.ShootMainWeaponLeftRight(30);
        (boss as Boss3ActionNew)?.ShootMainWeaponLeftRight(30);
        // The cores fell 4 seconds before the call, so the six seconds of stun end 2 seconds after
        // it, between the gun's start at 1.6 and its shot at 2.4.
        Assert.Equal(0, ShotsWithin(2.3));
        Assert.NotEqual(0, ShotsWithin(0.3));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)] // his wave there gives him more health than his row
    public void The_cores_of_a_shield_grow_with_their_boss_in_the_boss_assault(int times)
    {
        var boss = Quiet<Boss3Action>("BossFortress");
        var (core, health) = (boss.shieldController.shieldCore1, boss.maxHP);
        // The boss needs its wave, and the flight its difficulty, before OnInitEnemy works out the
        // health. With times 4 the boss ends at 160 times its row's health and a core at 1280000.
        var wave = new SceneObject("wave") { Active = false };
        wave.Add<BossAssaultInfo>().maxHP = times * (int)health;
        boss.MotherTurn = wave.Add<SpawnByNumber>();
        boss.MotherTurn.MotherWave = wave.Add<Tarnwell.WaveManager>();
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.BossAssault) with { AssaultDifficulty = 3 });
        new SceneObject("feeder").Add<WaveCacheManager>().OnInitEnemy(boss);
        Assert.Equal((times * 40 * health, times * 40 * 8000), (boss.maxHP, core.curHpShieldCore));
    }

    [Theory]
    [InlineData(CentreGun.RandomGun, 3)]
    [InlineData(CentreGun.Shotgun1, 1)]
    [InlineData(CentreGun.Shotgun2, 2)]
    [InlineData(CentreGun.DanToa, 1)]
    public void Each_centre_gun_has_its_number_of_blows(CentreGun gun, int volleys)
    {
        var boss = Quiet<BossW3ActionNoShield>("BossW3");
        var centre = boss.bossW3GunCenter;
        // The pairs stand in the order of the CentreGun values, which begin at 1, hence the minus
        // one; keep both orders alike.
        var (fired, (control, action)) = (0, new (BrxShotCtrl, Action<int>)[]
        {
            (centre.randomGun, boss.RandomGun), (centre.shotgun1, boss.Shotgun1), (centre.shotgun2, boss.Shotgun2), (centre.danToa, boss.DanToa),
        }[(int)gun - 1]);
        control.m_shotRoutineFinishedCallbackEvents.Add(() => fired++);
        action(30);
        World.Run(5);
        Assert.Equal((volleys, 1f), (fired, boss.Rig!.Speed));
    }

    [Fact]
    public void A_side_gun_points_at_the_ship_however_its_boss_is_turned()
    {
        var boss = Quiet<BossW3ActionNoShield>("BossW3");
        (boss.Object.Rotation, boss.Object.LocalScale) = (30, new Vector2(1.5f));
        boss.GunFollowPlayer();
        World.Run(0.1);
        var gun = boss.bossW3GunLeft.Object;
        // The barrel points along minus Up. A dot product of unit vectors above 0.999 allows about
        // 2.5 degrees of error, even with the boss turned and enlarged.
        Assert.True(Vector2.Dot(-gun.Up, Vector2.Normalize(BattleTargets.Player!.Position - gun.Position)) > 0.999f);
    }

    [Fact]
    public void Silk_becomes_webs_that_last_five_seconds_and_a_stop_starts_nothing()
    {
        var boss = Quiet<Boss4Action>("BossSpider");
        boss.boss4MainWeanponCenter.StopShootMainWeapon();
        Assert.Equal(0, ShotsWithin(1));
        Hit(boss, boss.maxHP * 7 / 10);
        Hit(boss, 1);
        boss.ShootMainWeaponCenter(30);
        // The four silk shots must by now count as shootable, not as ordinary enemy bullets, and
        // be gone 5 seconds later.
        Assert.Equal(4, ShotsWithin(2.4));
        Assert.Equal((4, 0), (Contacts.CountOf(BattleLayers.ShootableBullet), Contacts.CountOf(BattleLayers.EnemyBullet)));
        World.Run(5);
        Assert.Equal(0, Contacts.CountOf(BattleLayers.ShootableBullet));
    }

    /// <summary>The ruler sprays between her rushes; the widow, who comes back wounded to the boss assault, spins between her salvos.</summary>
    [Theory]
    [InlineData("BossW4", false, "leftStream")]
    [InlineData("BossWidow", true, "web")]
    public void A_spiders_greatest_pattern_comes_again_and_again(string kind, bool isWounded, string gun)
    {
        var (boss, times) = (isWounded ? BossStage.BringToAssault(kind, 0.3f) : BossStage.Bring(kind), 0);
        boss.Object.GetAll<BrxShotCtrl>(alsoInactive: true).Single(control => control.Object.Name == gun).Fired += () => times++;
        World.Run(75);
        // Three in 75 seconds prove that the pattern recurs; more than 12 would mean the gun fires
        // too freely.
        Assert.InRange(times, 3, 12);
    }

    [Fact]
    public void The_spider_rushes_out_below_and_comes_back_from_above_unless_she_dies()
    {
        var boss = Quiet<BossW4ActionNew>("BossW4");
        boss.RushToPlayer();
        World.Run(2.8);
        // She is below -9 at 2.8 seconds and near 4 at 3.95. The second rush is cut by death after
        // 1.2 seconds, and she must stay there.
        Assert.True(boss.Object.Position.Y < -9);
        World.Run(1.15);
        Assert.True(boss is { Object.Position.Y: > 3.7f and < 4.3f, M_SplineMove.IsPaused: false });
        boss.RushToPlayer();
        World.Run(1.2);
        boss.BeginDeath(EnemyKilledBy.Player);
        var place = boss.Object.Position;
        World.Run(1);
        Assert.Equal(place, boss.Object.Position);
    }

    [Fact]
    public void Turrets_line_up_fall_and_come_home_and_leave_with_their_boss()
    {
        var boss = Quiet<BossW10Action>("BossW10");
        var attack = boss.bossW10TurretController;
        var angles = attack.listTurret.Select(turret => turret.LocalRotation).ToArray();
        attack.TurretAttackStep1();
        World.Run(2.7);
        Assert.Equal([new(-3, 10), new(-1.5f, 10), new(0, 10), new(1.5f, 10), new(3, 10)], attack.listTurret.Select(turret => turret.Position));
        // Called again 2.7 seconds into the attack, with the turrets lined up. They must still
        // reach -8 by 8.7 seconds and be home by 9.7, with their old angles and shapes off.
        attack.TurretAttackStep1();
        World.Run(6);
        Assert.All(attack.listTurret, turret => Assert.Equal(-8, turret.Position.Y));
        World.Run(1);
        Assert.Equal(angles, attack.listTurret.Select(turret => turret.LocalRotation));
        Assert.All(attack.listTurret, turret => Assert.True(turret.Parent == attack.laserGun && !turret.Need<Shape>().Enabled));
        attack.TurretAttackStep1();
        World.Run(1);
        boss.Die(EnemyKilledBy.TimeOut);
        Assert.DoesNotContain(attack.listTurret, turret => turret.ActiveInTree);
    }

    /// <summary>
    /// Bars left are the health divided by a bar's size, rounded up, but a hit takes one bar at
    /// most. With 5 bars of 200, losing 190 leaves 810 and still 5 bars, losing 200 leaves 800 and
    /// 4. With 20 bars of 50, losing 500 would leave 10, yet 19 remain.
    /// </summary>
    [Theory]
    [InlineData(5, 19, 5)]
    [InlineData(5, 20, 4)]
    [InlineData(10, 15, 9)]
    [InlineData(20, 1, 20)]
    [InlineData(20, 50, 19)] // one bar a hit at most
    public void Bars_fall_by_their_share_of_the_health(int bars, int percentLost, int barsLeft)
    {
        var boss = Quiet<BossW12ActionNew>("BossW12");
        (boss.maxHP, boss.currentHP, boss.hpHealthBar) = (1000, 1000, 1000 / bars);
        boss.SetHpBoss();
        Hit(boss, percentLost * 10);
        Assert.Equal(barsLeft, boss.numberHealbar);
    }

    [Fact]
    public void The_ring_doubles_with_the_second_form_and_hurries_for_two_seconds()
    {
        var boss = Quiet<BossW12ActionNew>("BossW12");
        var ring = boss.boss10VeTinhTo;
        Assert.True(ring.objVetinh2.Active && !ring.objVetinh3.Active);
        Hit(boss, boss.maxHP * 7 / 10);
        boss.ChangeSpeedVeTinhTo(5);
        // A shorter duration means a faster turn: 4 against 8 is twice the speed, and it must end
        // without another call.
        Assert.Equal((true, 4), (ring.objVetinh4.Active, ring.tweenRotation.Duration));
        World.Run(2.1);
        Assert.Equal(8, ring.tweenRotation.Duration);
    }

    [Fact]
    public void A_carrier_that_one_blow_fells_shows_its_whole_ring_and_begins_anew_without_it()
    {
        var boss = Quiet<BossW12ActionNew>("BossW12");
        // One blow takes all the health, so the boss skips straight to its death; the later form's
        // ring must appear all the same.
        Hit(boss, boss.maxHP);
        Assert.True(boss.bossFx && boss.boss10VeTinhTo.objVetinh3.Active);
        World.Run(2);
        Assert.False(Quiet<BossW12ActionNew>("BossW12").boss10VeTinhTo.objVetinh3.Active);
    }

    [Theory]
    [InlineData(1, 10, 10)]
    [InlineData(2, 3, 3)]
    [InlineData(0, 10, 3)] // nobody has drawn yet
    public void A_splitting_bullet_bursts_into_the_drawn_pattern(int drawn, int shots, int orShots)
    {
        Boss9MainWeanponLeftRight.tyleShootRandomInBullet = drawn;
        var bullet = BrxObjectPool.instance!.GetBullet(Templates.Get("BossSplitter"), new Vector2(0, 3))!;
        // The splitter leaves the pool before counting starts, so only its fragments count. It
        // bursts between 0.9 and 1.1 seconds; with nothing drawn, either 10 or 3 will do.
        Assert.Equal(0, ShotsWithin(0.9));
        Assert.Contains(ShotsWithin(0.2), (int[])[shots, orShots]);
        Assert.False(bullet.InPlay);
    }

    [Fact]
    public void The_twins_fire_what_their_phase_says_and_keep_it_in_their_next_life()
    {
        var boss = Quiet<Boss11Action>("BossTwins");
        boss.ShootSkill2(5);
        // The charge outlasts 0.8 seconds, then 16 shots fall within 4. After a loss of 60 percent
        // the same stretch must hold 32.
        Assert.Equal(0, ShotsWithin(0.8));
        Assert.Equal(16, ShotsWithin(4));
        Hit(boss, boss.maxHP * 6 / 10);
        Assert.Equal(32, ShotsWithin(4));
        boss.Die(EnemyKilledBy.TimeOut);
        Assert.Equal(1, Quiet<Boss11Action>("BossTwins").GetNumberPhase());
    }

    [Fact]
    public void A_level_that_leads_its_boss_silences_the_script()
    {
        BattleStage.Open(() => Kit.OlderLevelTests.Build("""
            <Level><Wave><Boss enemy="BossW1">
              <On for="BossW1" started="FollowLevel" afterSecond="12: ShootMainWeaponHead(8)"/><On for="BossW2" started="ShootLaser"/>
            </Boss></Wave></Level>
            """), withPilot: false);
        BattleState.Begin();
        AllPlayerManager.Ship?.Object.Active = false;
        var shots = 0;
        while (LevelManager.Instance!.AliveEnemy.Count == 0) World.Step();
        LevelManager.Instance.AliveEnemy[0].Object.GetInChildren<SmallTalk>()!.Enabled = false;
        // Only shots on the enemy layer count. The loop below gives up at 30 seconds, so a silent
        // boss fails the range check instead of hanging.
        Pools.Named("BulletPool").Spawned += shot => shots += shot.Layer == BattleLayers.EnemyBullet ? 1 : 0;
        while (shots == 0 && Time.Now < 30) World.Step();
        // The call at second 12 plus about 2 seconds until the first shot gives 14; a shot from
        // the boss's own script before that would fall below 13.9.
        Assert.InRange(Time.Now - LevelManager.Instance!.AliveEnemy.Single().startTime, 13.9, 14.1);
    }

    [Theory]
    [InlineData("BossW1", 1000)]
    [InlineData("BossW2", 1000)]
    [InlineData("BossW3", 1000)]
    [InlineData("BossW7", 1000)]
    [InlineData("BossTutorial", 1000)]
    [InlineData("BossGunboat", 990)]
    [InlineData("BossW4", null)]
    [InlineData("BossW6", null)]
    public void The_boss_assault_keeps_the_health_from_before_or_after_the_hit_or_not_at_all(string kind, int? kept)
    {
        var boss = BossStage.Bring(kind);
        World.Run(4.5);
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.BossAssault));
        (boss.maxHP, boss.currentHP, boss.bossDamged, WexoCacheGame.currentHPBossAssaultCache) = (1000, 1000, true, -1);
        Hit(boss, 10);
        // -1 means nothing was written. A hit of 10 on 1000 caches 1000 where the health before
        // the hit is stored, 990 where the health after it is, and leaves -1 where none is.
        Assert.Equal(kept ?? -1, WexoCacheGame.currentHPBossAssaultCache);
        Hit(boss, 5000);
        Hit(boss, 1);
        Assert.Equal(kept == null ? -1 : 0, WexoCacheGame.currentHPBossAssaultCache);
    }

    [Theory]
    [InlineData("BossW1", 2)]
    [InlineData("BossGunboat", 1)]
    [InlineData("BossWidow", 1)]
    public void A_partners_hits_count_and_their_kill_is_not_the_players(string kind, int reportsToKill)
    {
        var boss = BossStage.Bring(kind);
        var isPlayers = false;
        boss.deadEvent.Add(() => isPlayers = true);
        World.Run(4.5);
        // The number is damage to take off, not the health to set, and it is read one step later.
        boss.SetHPFromServer(100);
        World.Step();
        Assert.Equal(boss.maxHP - 100, boss.currentHP);
        // The check at the top of a round proves that the reports before it were not enough:
        // BossW1 is emptied by the first and dies with the second, as with hits.
        for (var report = 0; report < reportsToKill; report++)
        {
            Assert.False(boss.bossFx);
            boss.SetHPFromServer(int.MaxValue);
            World.Step();
        }
        World.Run(3);
        Assert.Equal((EnemyState.InPool, false), (boss.State, isPlayers));
    }

    [Theory]
    [InlineData("BossGunboat", 4)]
    [InlineData("BossWidow", 2.5)]
    public void A_table_boss_takes_up_a_phase_at_its_next_start_and_waits_before_the_set_piece(string kind, double wait)
    {
        var boss = (PhaseTableBoss)BossStage.Bring(kind);
        var (piece, began) = (new ActionInOverride(), 0.0);
        // The set piece only notes the time. If it did not run, began would stay 0 and the last
        // check would fail.
        piece.action.Add(() => began = Time.Now);
        boss.phaseData[1].listactionOverride.actionInOverride.Add(piece);
        World.Run(4.5);
        // Of 1000 health this takes 501 and leaves 499, just under half, yet the phase may switch
        // only at StartBossAction.
        Hit(boss, boss.maxHP - boss.maxHP / 2 + 1);
        Assert.False(boss.isOverride);
        var started = Time.Now;
        boss.StartBossAction();
        World.Run(5);
        Assert.Equal(1, boss.phase);
        Assert.Equal(wait, began - started, 0.04);
    }

    [Fact]
    public void The_widow_fires_what_she_has_begun_though_her_last_phase_has_come()
    {
        var boss = (Boss4ActionNew)BossStage.Bring("BossWidow");
        World.Run(4.5);
        Hit(boss, boss.maxHP / 2);
        boss.StartBossAction();
        Hit(boss, boss.maxHP / 4);
        // A round lasts 2.3 seconds, so the windows open 0.5, 2.8 and 5.1 seconds after the start,
        // and all three must hold shots though the last phase is due.
        for (var blow = 0; blow < 3; blow++)
        {
            World.Run(0.5);
            Assert.NotEqual(0, ShotsWithin(0.3));
            World.Run(1.5);
        }
        Assert.Equal(2, boss.phase);
    }

    [Fact]
    public void The_gunboat_charges_its_first_skill_and_a_new_start_leaves_begun_shots_running()
    {
        var boss = (Boss1ActionNew)BossStage.Bring("BossGunboat");
        boss.StartsByItself = false;
        World.Run(4.5);
        Hit(boss, boss.maxHP * 6 / 10);
        var second = boss.GetActionInPhase("Skill1_BulletS")!.bulletData[1].bulletInfo!;
        boss.Skill1_BulletS();
        Assert.Equal(0, ShotsWithin(2.4));
        Assert.True(boss.fx_Hold!.Object.Active);
        // Tuple items are evaluated left to right, so Active is read after the 0.25 seconds have
        // run: the effect is off by 2.65 seconds, before the first shot.
        Assert.Equal((0, false), (ShotsWithin(0.25), boss.fx_Hold.Object.Active));
        Assert.NotEqual(0, ShotsWithin(0.1));
        // With the list empty the new start adds no shots from it, so a gun still shooting 0.6
        // seconds later was begun by the old call.
        boss.phaseData[1].listActionInPhase.Clear();
        boss.StartBossAction();
        World.Run(0.6);
        Assert.True(second.shooting);
    }

    [Theory]
    [InlineData("BossW3")]
    [InlineData("BossW9")]
    [InlineData("BossW11")]
    [InlineData("BossW12")]
    public void Volleys_poses_and_hits_allocate_nothing(string kind)
    {
        BossStage.Open(withPilot: false);
        World.Run(1);
        AllPlayerManager.Ship!.Object.Active = false;
        BattleTargets.Player = new SceneObject("mark") { Position = new Vector2(0, -5) };
        var side = BossStage.Bring(kind).Get<BossCollisionBase>()!;
        World.Run(50);
        // The 50 seconds before this let pools fill, and one shot object serves all 120 hits, so
        // the measuring itself adds no allocation.
        var (shot, allocating) = (new BulletDataBase(1), 0);
        for (var step = 0; step < 1200; step++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            if (step % 10 == 0) side.TakeDamage(shot);
            World.Step();
            if (GC.GetAllocatedBytesForCurrentThread() > before) allocating++;
        }
        // A pool may still have to grow.
        Assert.InRange(allocating, 0, 4);
    }

    [Theory]
    [InlineData("Fx_Boss2MissileExplosion")]
    [InlineData("Fx_Boss4_SpiderSilk")]
    public void Blasts_and_webs_end_at_the_edge(string kind)
    {
        // The zones must exist first. A blast at (0, 2) stays in play, while one at (0, -10) must
        // be back in its pool within 0.1 seconds.
        Templates.Spawn("DeadZones");
        var inside = BattlePools.ExplosionPool.Spawn(Templates.Get(kind), new Vector2(0, 2));
        var beyond = BattlePools.ExplosionPool.Spawn(Templates.Get(kind), new Vector2(0, -10));
        World.Run(0.1);
        Assert.Equal((true, false), (Pools.IsOut(inside), Pools.IsOut(beyond)));
    }

    [Fact]
    public void Only_the_first_flight_has_a_wave_for_the_lessons_boss()
    {
        var usual = Levels.Build("Level1")!.Children.Count;
        GameContext.inSceneTutorial = true;
        Assert.Equal(usual + 1, Levels.Build("Level1")!.Children.Count);
    }

    /// <summary>It has arrived, and does only what the test asks.</summary>
    private static T Quiet<T>(string kind) where T : ScriptedBoss
    {
        var boss = (T)BossStage.Bring(kind);
        // The script is switched off and the boss handed to the level before time runs, or it
        // could use a weapon while arriving. A boss without SmallTalk is simply passed over.
        boss.Object.GetInChildren<SmallTalk>()?.Enabled = false;
        boss.FollowLevel();
        World.Run(4.5);
        return boss;
    }

    /// <summary>
    /// Sorting makes the order in the tree irrelevant, while two parts of one name stay two
    /// entries. Shapes count only when enabled.
    /// </summary>
    private static string[] Shown(BossAction boss) => [.. boss.Object.GetAll<Behaviour>()
        .Where(part => part is WeaponPart or Shape { Enabled: true } or TweenRotation).Select(part => part.Object.Name).Order()];

    /// <summary>
    /// Lets the given time pass and counts what BulletPool spawns meanwhile, whoever fires it, so
    /// calls in a row measure adjoining windows.
    /// </summary>
    private static int ShotsWithin(double seconds)
    {
        var (shots, pool) = (0, Pools.Named("BulletPool"));
        void Count(SceneObject shot) => shots++;
        pool.Spawned += Count;
        World.Run(seconds);
        pool.Spawned -= Count;
        return shots;
    }

    /// <summary>
    /// Damage goes through the collision part, so shields and moments of immunity apply; lowering
    /// currentHP directly would pass them by.
    /// </summary>
    private static void Hit(BossAction boss, long power) => boss.Get<BossCollisionBase>()!.TakeDamage(new BulletDataBase(power));

    /// <summary>
    /// These fields are static and outlive a test, so they are zeroed before and after it; a
    /// leftover value could change another test's outcome.
    /// </summary>
    private static void ForgetCounters() =>
        BossW4ChangeAnim.cntAttack3 = BossW7LaserGun.leftRightLaser = Boss9MainWeanponLeftRight.tyleShootRandomInBullet = 0;
}
