/*
 * Checks bullets that do more than fly straight: those that burst, pause, bounce, steer, carry
 * health or call back to the gun that sent them. A test fires a template through the helpers of
 * WeaponTest, runs the world for a set time and compares places, headings or the number still out
 * of the pool. Headings are in degrees, with 0 up the screen and growing to the left, so 90 is
 * left and 270 is right. Bullets are pooled and one object has several lives, so many tests ask
 * what a life leaves behind for the next. Listener and FlashCounter stand in for the boss and the
 * ship and count the calls they get.
 */
using System.Collections;
using System.Numerics;
using Quorvel.Game.Combat;
using Quorvel.Game.Kit;

namespace Quorvel.Game.Tests;

public class SpecialBulletTests : WeaponTest
{
    [Fact]
    public void A_bullet_that_is_switched_off_goes_home_flying_or_not()
    {
        for (var i = 0; i < 50; i++)
        {
            var bullet = Fire("OrbRed");
            // Half of the bullets are stopped first, so going home must not depend on the bullet
            // still being in flight.
            if (i % 2 == 0) bullet.StopMoving();
            bullet.SetActive(false);
        }
        var pool = Pools.Named("BulletPool");
        // One child after fifty shots means that the same object came home and was reused each
        // time.
        Assert.Equal((1, 0, 0), (pool.Holder.Children.Count, pool.OutCount, BrxBulletManager.instance!.activeBulletCount));
    }

    [Fact]
    public void The_pool_warms_up_makes_more_on_request_and_gives_up_a_template()
    {
        var (red, pink) = (Templates.Get("OrbRed"), Templates.Get("OrbPink"));
        var pool = (BrxObjectPool)new SceneObject("pool").Add(new BrxObjectPool
        {
            m_initializePoolList = [new() { m_bulletPrefab = red, m_initialPoolNum = 1 }, new() { m_bulletPrefab = pink, m_initialPoolNum = 3 }],
        });
        // This is the live list of the holder, so both counts below read it as it then stands.
        var made = Pools.Named("BulletPool").Holder.Children;
        _ = pool.GetBullet(red, default, forceInstantiate: true);
        Assert.Equal((118, 1, 0), (made.Count, Out("OrbRed"), Out("OrbPink")));
        // Removing the template takes away the red bullet in flight as well as the idle ones, and
        // leaves the three pink.
        pool.RemovePool(red);
        Assert.Equal((3, 0), (made.Count, BrxBulletManager.instance!.activeBulletCount));
    }

    [Theory]
    // What is fired, what comes of it, not before when, by when, how many, and whether it is still there then.
    [InlineData("OrbBlooming", "OrbRed", 1.75, 2.2, 18, false)]
    [InlineData("OrbTrefoil", "OrbViolet", 0.95, 1.8, 18, false)]
    [InlineData("ChargeOnce", "NeedleRed", 1.45, 1.65, 16, false)]
    [InlineData("ChargeLast", "OrbPink", 3.9, 4, 28, false)]
    [InlineData("ShellBursting", "ShardYellow", 1.45, 1.6, 10, false)]
    [InlineData("Implosion", "OrbPink", 0.95, 1.05, 12, true)]
    public void A_bullet_fires_its_guns_in_time_and_hands_its_damage_on(string template, string young, double before, double by, int count, bool stays)
    {
        ((BrxBulletEnemy)Fire(template, speed: 0.1f)).SetDamage(77);
        World.Run(before);
        // The two looks enclose the burst: a bloom has fired nothing at 1.75 seconds and has 18
        // young out by 2.2.
        Assert.Equal(0, Out(young));
        World.Run(by - before);
        Assert.Equal((count, stays), (Out(young), Out(template) == 1));
        // The 77 was given to the first bullet alone, so the young can only have it from there.
        Assert.All(BrxObjectPool.instance!.GetActiveBulletsList(Templates.Get(young))!, bullet => Assert.Equal(77, bullet.Get<EnemyDamage>()!.Damage));
    }

    [Fact]
    public void A_trefoil_whose_gun_was_turned_keeps_it_turned_in_its_later_lives()
    {
        var turns = new List<float>();
        for (var life = 0; life < 12; life++)
        {
            var bullet = Fire("OrbTrefoil", speed: 0.1f);
            World.Run(1.1);
            // Read before the release, so each entry shows how the gun stood in that life.
            turns.Add(bullet.Get<BulletLanToa>()!.gun.Object.LocalRotation);
            bullet.Release();
        }
        Assert.Equal(60, turns[^1], 0.01f);
        // Being in rising order means that no life turned the gun back. In which life it turns is
        // left open; it must have happened by the twelfth.
        Assert.Equal(turns.Order(), turns);
    }

    [Fact]
    public void A_ships_saw_stands_a_little_way_up_the_screen()
    {
        // Starting at -4, the lift of 3.8 reaches -0.2, and the 0.6 up to 0.4 is about a twentieth
        // of a second at speed 11.
        var saw = Fire("ShipChainsaw", new Vector2(0, -4), angle: 0, speed: 11).Object;
        World.Run(1);
        // What it flew in its first moment, and 3.8 on top.
        Near(0, 0.4f, saw.Position, 0.3f);
    }

    [Fact]
    public void Only_age_bursts_an_aging_bullet()
    {
        static void Ages(BrxBaseShot shot) => (shot.m_useAutoRelease, shot.m_autoReleaseTime) = (true, 1);
        // This one is released by hand, long before its second is up. Twelve red bullets at the
        // end are the burst of the other alone.
        Fire("OrbAging", set: Ages).Release();
        _ = Fire("OrbAging", set: Ages);
        World.Run(1.1);
        Assert.Equal((0, 12), (Out("OrbAging"), Out("OrbRed")));
    }

    [Fact]
    public void A_bullet_with_two_pauses_turns_to_the_ship_after_each()
    {
        var bullet = Fire("NeedleTwoPauses", angle: 270,
            set: shot => (shot.m_usePauseAndResume, shot.m_pauseTime, shot.m_resumeTime) = (true, 0.5f, 1)).Object;
        // The bullet flies right for half a second and stops near X 1. With the ship far above
        // that spot, the first turn is straight up, to Y 2 by the second pause.
        Ship.Position = new Vector2(1, 50);
        World.Run(2.1);
        Near(1, 2, bullet.Position, 0.1f);
        Ship.Position = new Vector2(-50, 2);
        // This ends 2.45 seconds in, still within the second pause, so the old heading stands. A
        // tenth of a second later the pause is over and the bullet has turned left to the ship.
        World.Run(0.35);
        Heads(0, bullet);
        World.Run(0.1);
        Heads(90, bullet);
    }

    [Fact]
    public void Walls_mirror_a_bullet_until_its_bounces_are_used_up()
    {
        var bullet = (BulletBounchController)Fire("OrbOffWalls", new Vector2(-4, 6), angle: 30, speed: 4);
        World.Run(0.25);
        // The left wall mirrors the sideways part, 30 to -30; the ceiling then mirrors the upward
        // part, -30 to 210.
        Heads(-30, bullet.Object);
        World.Run(0.5);
        Heads(210, bullet.Object);
        // Held follows this one life and gives null once it is over, which a plain reference to a
        // pooled object would not tell.
        var life = new Held(bullet.Object);
        // Across to the right wall, and down to the floor, which is its fourth.
        World.Run(3.9);
        Assert.NotNull(life.Object);
        World.Run(0.6);
        Assert.Null(life.Object);
    }

    [Fact]
    public void A_fused_missile_aims_late_and_steers_until_it_bursts()
    {
        // The ship is too far off to be reached in the 2.2 seconds of the test, so the end must
        // come from the fuse.
        Ship.Position = new Vector2(0, -60);
        Gun(new CtrlMissile(), "MissileFused").Shot();
        var missile = PatternTests.Flying()[0].Object;
        (missile.Need<MissileHommingCtrl>().acceleration, missile.TimeScale) = (0, 0.1f);
        World.Run(0.27);
        // It has slid sideways without turning: aiming comes later.
        Assert.Equal(0, missile.Rotation);
        Near(0.68f, 0, missile.Position);
        World.Run(1.1);
        var before = missile.Rotation;
        // The aim moves from straight down at 180 to the right at 270, so steering after the ship
        // makes the rotation grow.
        Ship.Position = new Vector2(60, 0);
        World.Run(0.15);
        Assert.True(missile.Rotation > before + 10);
        World.Run(0.7);
        Assert.False(missile.ActiveInTree);
    }

    [Theory]
    [InlineData("BlastBug")]
    [InlineData("MissileFused")]
    public void A_missile_shows_its_blast_before_it_bursts(string template)
    {
        var missile = Fire(template, speed: 0.1f).Object;
        // The two templates carry different controllers; the null checks let one test start
        // whichever is there.
        missile.Get<BulletBlastBugControll>()?.FindPlayer();
        missile.Get<MissileHommingCtrl>()?.FindTarget();
        var steps = 0;
        // The three seconds are a limit for a missile that does not burst, so that the test fails
        // below and does not hang.
        for (var end = Time.Now + 3; missile.ActiveInTree && Time.Now < end; World.Step())
            if (missile.Child("blast")!.Active) steps++;
        Assert.False(missile.ActiveInTree);
        Assert.InRange(steps * Time.StepSeconds, 0.5, 0.7);
    }

    [Theory]
    [InlineData("BlastBug", "Fx_Boss2MissileExplosion", 2.4)]
    [InlineData("BossSilk", "Fx_Boss4_SpiderSilk", 1)]
    [InlineData("OrbSilken", "Fx_Boss4_SpiderSilk", 1.6)]
    public void What_a_shot_bursts_into_hurts_as_much_as_the_shot(string template, string blast, double seconds)
    {
        _ = new SceneObject("session").Add<EffectList>();
        var shot = (BrxBulletEnemy)Fire(template, speed: 0.1f);
        // Set before the target is looked for, so the damage is in place when the shot bursts.
        shot.SetDamage(77);
        shot.Object.Get<BulletBlastBugControll>()?.FindPlayer();
        World.Run(seconds);
        Assert.Equal(77, BattlePools.ExplosionPool.Holder.Children.Single(thing => thing.Name == blast).Need<EnemyDamage>().Damage);
    }

    [Fact]
    public void A_volley_that_was_cut_short_is_finished_by_the_next_before_its_gun_goes_on()
    {
        var gun = new Listener();
        var launcher = Gun(new CtrMissileBossThienSuClanWar { m_bulletNum = 4, bossMissileGunIns = gun }, "MissileEnemy");
        launcher.Shot();
        World.Run(0.3);
        // Switching the launcher off and on breaks the running volley after two of its four
        // missiles, and the gun has not been called yet.
        launcher.Object.Active = false;
        launcher.Object.Active = true;
        Assert.Equal((2, 0), (Out("MissileEnemy"), gun.Calls));
        launcher.Shot();
        World.Run(0.7);
        // Four in all and not six: the second Shot fires the two that were missing and then calls
        // the gun once.
        Assert.Equal((4, 1), (Out("MissileEnemy"), gun.Calls));
    }

    [Fact]
    public void A_homing_shot_without_an_enemy_makes_its_plain_turn()
    {
        Gun(new BrxHomingPlayer { m_bulletNum = 1, m_accelerationTurn = 40 }, "ShotHoming").Shot();
        World.Run(0.5);
        // Half a second at 40 degrees a second makes 20, so 200 means that it set out straight
        // down at 180.
        Heads(200, PatternTests.Flying()[0].Object);
    }

    /// <summary>
    /// Each enemy is measured against the first, not against the best so far. With 5 3 4 both later
    /// ones are nearer than 5 and the last wins; with 3 5 4 none is nearer than 3, so the first
    /// stays.
    /// </summary>
    [Theory]
    [InlineData("5 3 4", 4)]
    [InlineData("3 5 4", 3)]
    public void A_homing_shot_takes_the_last_enemy_that_is_nearer_than_the_first(string distances, float chosen)
    {
        BattleTargets.Enemies.AddRange(distances.Split()
            .Select(away => new SceneObject("enemy") { Position = new Vector2(0, float.Parse(away)) }.Add<CircleShape>()));
        var shot = Gun(new BrxHomingPlayer(), "ShotHoming");
        shot.FindNewEnemy();
        // The list of enemies is shared, so it is emptied before the assert can fail.
        BattleTargets.Enemies.Clear();
        Assert.Equal(chosen, shot.m_targetTransform!.Position.Y);
    }

    /// <summary>
    /// A plain shot flashes for the default gun but not for AircraftSecondPower, while a homing
    /// shot flashes for that one too.
    /// </summary>
    public static TheoryData<VelkorShootSetData, string, int> Flashes => new()
    {
        { new VelkorLinearShot { m_bulletNum = 1 }, "ShotHoming", 1 },
        { new VelkorLinearShot { m_bulletNum = 1, typeGunPlayerShotBulletHell = TypeGunPlayerShotBulletHell.AircraftSecondPower }, "ShotHoming", 0 },
        { new BrxHomingPlayer { m_bulletNum = 1, typeGunPlayerShotBulletHell = TypeGunPlayerShotBulletHell.AircraftSecondPower }, "ShotHoming", 1 },
        { new CtrlMissilePlayer(), "ShotSeeker", 0 },
    };

    [Theory]
    [MemberData(nameof(Flashes))]
    public void The_ship_flashes_for_its_main_gun_and_all_homing_shots_but_for_no_missile(VelkorShootSetData shot, string template, int flashes)
    {
        var squad = new FlashCounter();
        Gun(shot, template).playerInitScript = squad;
        shot.Shot();
        // The bullet is counted as well, so that no flash cannot simply mean no shot.
        Assert.Equal((1, flashes), (Out(template), squad.Flashes));
    }

    [Fact]
    public void A_hit_counter_breaks_once_at_its_last_hit()
    {
        var (counter, broken) = (Fire("MissileEnemy").Get<BulletHitColision>()!, 0);
        (counter.action, counter.isHit) = (() => broken++, false);
        counter.TakeDamage();
        counter.isHit = true;
        counter.TakeDamage();
        counter.TakeDamage();
        Assert.Equal((1, 0), (Out("MissileEnemy"), broken));
        counter.TakeDamage();
        counter.TakeDamage();
        // Two hits after isHit is set leave the bullet flying. By the fourth it is gone, and the
        // action has run once even if a hit came after the break.
        Assert.Equal((0, 1), (Out("MissileEnemy"), broken));
    }

    [Fact]
    public void A_meteor_has_its_showers_health_from_its_first_life_on()
    {
        // Hp is given to the gun, and the meteor must have it as soon as it is fired: 899 leaves
        // it one point, and one more ends it.
        Gun(new RandomShootMeteor { m_bulletNum = 1, Hp = 900 }, "MeteorShot").Shot();
        var meteor = PatternTests.Flying()[0].Object.GetInChildren<BulletHealthCollision>()!;
        meteor.TakeDamage(new BulletDataBase(899));
        Assert.Equal(1, Out("MeteorShot"));
        meteor.TakeDamage(new BulletDataBase(1));
        Assert.Equal(0, Out("MeteorShot"));
    }

    [Theory]
    [InlineData("MeteorShot", 80)]
    [InlineData("MineShot", 150)]
    public void A_bullet_with_health_is_tougher_in_late_worlds_and_grows_with_the_waves_of_a_side_mode(string template, int inFirstWorld)
    {
        // A new bullet is fired for each reading because health is settled at its start, so a
        // change of level shows in the next one.
        long Health() => Fire(template).Object.GetInChildren<BaseEnemy>()!.currentHP;
        Assert.Equal(inFirstWorld, Health());
        Flight.Choose(Flight.Current with { Level = 250 });
        Assert.True(Health() > 100 * inFirstWorld);
        new SceneObject("level").Add<LevelManager>().OnInitFreeEnemy = one => one.maxHP = 777;
        // The hook of the level has the last word, even over the health of a late world.
        Assert.Equal(777, Health());
    }

    [Theory]
    [InlineData(GameContext.ModeGamePlay.Campaign, 500)]
    [InlineData(GameContext.ModeGamePlay.PVP2vs2, 0)]
    public void An_items_bullet_is_harmless_in_a_fight_with_a_partner(GameContext.ModeGamePlay mode, long power)
    {
        Flight.Choose(Flight.In(mode));
        var value = Fire("ShotWaveCutter").Get<BulletItemValue>()!;
        value.SetValueStart(new BulletDataBase(500));
        Assert.Equal(power, value.bulletDataBase.powerTotal);
    }

    /// <summary>
    /// At (4.5, 3) the virus touches the side alone; at (4.5, 8.1) it is in a corner and meets two
    /// edges at once.
    /// </summary>
    [Theory]
    [InlineData(4.5f, 3, 1)]
    [InlineData(4.5f, 8.1f, 2)]
    public void A_virus_becomes_an_enemy_for_each_edge_that_it_meets(float x, float y, int enemies)
    {
        _ = Fire("VirusWandering", new Vector2(x, y), speed: 0);
        World.Run(0.4);
        Assert.Equal((0, enemies), (Out("VirusWandering"), BattlePools.EnemyPool.OutCount));
    }

    [Fact]
    public void A_small_stone_flies_at_one_speed_to_where_the_ship_was()
    {
        var stone = Fire("StoneSmall", new Vector2(0, 4)).Object;
        // The ship moves after the shot, so X staying at 0 shows that the aim was taken at the
        // start. From 4 to 0.4 to -3.2 is 3.6 units in each second.
        Ship.Position = new Vector2(4, -5);
        World.Run(1);
        Near(0, 0.4f, stone.Position, 0.1f);
        World.Run(1);
        Near(0, -3.2f, stone.Position, 0.1f);
    }

    [Fact]
    public void The_arrow_crosses_where_the_ship_was_sows_thirteen_times_and_reports()
    {
        var (arrow, boss) = (Templates.Spawn("BossArrow").Need<ArrowBullet>(), new Listener());
        arrow.bossObj = boss;
        arrow.StartAttackFollowPlayer(1);
        Ship.Position = new Vector2(3, 3);
        World.Run(0.3);
        // The drawn path still runs through (0, -5), where the ship stood when the attack began.
        Near(0, -5, arrow.Get<LineDrawer>()!.Points[7]);
        World.Run(1.8);
        // Thirteen sowings of two bullets make 26.
        Assert.Equal((26, 1, 1), (Out("OrbPink"), boss.dem, boss.Calls));
        arrow.ActionEnd();
        World.Run(2.8);
        Assert.Equal((50, 2), (Out("OrbPink"), boss.Calls));
    }

    [Fact]
    public void A_bouncing_orb_flies_again_and_a_punch_comes_home()
    {
        var orb = Stand("OrbBounchController").GetInChildren<OrbBounchController>()!;
        var fist = Templates.Spawn("PunchOrb", at: new Vector2(1, 3)).Need<OrbPunchController>();
        orb.numberReflect = 2;
        orb.MoveToPlayer(isIncreaseSpeed: true);
        fist.StartAttackPunch1(10, 0.5f, 0.1f);
        World.Run(1.8);
        Near(0, -5, fist.Object.Position, 0.3f);
        World.Run(4);
        Near(1, 3, fist.Object.Position);
        // After its two reflections the orb rests, and calling MoveToPlayer once more must be
        // enough to set it off again.
        Assert.Equal((2, Vector2.Zero, false), (orb.countReflect, orb.Get<Body>()!.Velocity, fist.fx_fire!.Active));
        orb.MoveToPlayer(isIncreaseSpeed: true);
        Assert.True(orb.Get<Body>()!.Velocity.Length() >= 7);
    }

    [Fact]
    public void A_ring_stays_with_its_carrier_and_ends_though_its_gun_is_gone()
    {
        var stand = Stand("BrxCircleReflect");
        stand.GetInChildren<BrxShotCtrl>()!.StartShotRoutine();
        // The gun goes dark right after its start, so the ring has to keep itself going and clean
        // up after itself, its carrier in the effect pool included.
        stand.Active = false;
        World.Run(4);
        Assert.Equal(12, Out("OrbOrange"));
        Assert.All(PatternTests.Flying(), bullet => Assert.True(View.Holds(bullet.Object.Position, 0.2f)));
        World.Run(2.5);
        Assert.Equal((0, 0), (Out("OrbOrange"), BattlePools.EffectPool.OutCount));
    }

    /// <summary>
    /// Ways are 3 + 2 * power, held between 1 and 9. Seven ways have 6 gaps of 24, which is 144
    /// degrees; nine would need 8 * 24 = 192, so the angle becomes 180 / 9 = 20.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 24)]
    [InlineData(2, 7, 24)]
    [InlineData(9, 9, 20)] // capped, and closed up so that it stays within half a circle
    [InlineData(-5, 1, 24)]
    public void A_growing_gun_follows_its_power_within_bounds(int power, int ways, float between)
    {
        var set = Stand("BpGunPrefabsController").Need<BpGunPrefabsController>();
        set.IndexPower = power;
        var fan = set.Object.GetInChildren<BrxNWayShotNew>()!;
        Assert.Equal((ways, between), (fan.m_wayNum, fan.m_betweenAngle));
    }

    [Fact]
    public void A_gun_that_fires_into_the_depth_moves_its_bullets_across_and_back()
    {
        var bullet = Fire("OrbRed", angle: 30, set: shot => shot.SetShotCtrl(new BrxShotCtrl { m_axisMove = BrxUtil.AXIS.X_AND_Z })).Object;
        World.Run(1);
        // Two units at 30 degrees are 1 to the left and 1.73 ahead. Here the way ahead goes into
        // Z, so Y and the rotation stay at 0.
        Near(-1, 1.73f, bullet.GetVector2PositionXZ());
        Assert.Equal((0, 0), (bullet.Position.Y, bullet.Rotation));
    }

    /// <summary>
    /// The three callbacks share one count, so a test sees how often it was called and not by which
    /// of them.
    /// </summary>
    private sealed class Listener : IMissileGun, IArrowBoss
    {
        public int Calls { get; private set; }

        public int dem { get; set; }

        public void ShootMainWeaponStep3() => Calls++;

        public void CheckEndOverride(int passes) => Calls++;

        public IEnumerator EndOverride()
        {
            // Being an iterator, this counts when the caller starts to run it, not when it merely
            // asks for it.
            Calls++;
            yield break;
        }
    }

    /// <summary>
    /// Power and sprite are answered with null, so the shots fire without any from the ship.
    /// </summary>
    private sealed class FlashCounter : IShotOwner
    {
        public int Flashes { get; private set; }

        public Vector2 ShipPosition => default;

        public bool HurtsNobody => false;

        public GunPower? PowerOf(TypePlaneShot member, TypeGunPlayerShotBulletHell gun) => null;

        public string? BulletSpriteOf(TypePlaneShot member, TypeGunPlayerShotBulletHell gun) => null;

        public void OnShotFired() => Flashes++;
    }
}
