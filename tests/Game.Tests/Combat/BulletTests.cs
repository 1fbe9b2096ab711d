/*
 * Fires bullets from guns built in code, steps the world by hand and checks speed, place,
 * rotation, look and return to the pool. The constructor builds one plain gun, which several tests
 * adjust through its fields before they call Fire; the homing and ring tests build their own guns
 * from the same bullet template. Settings must be made before the shot, and time passes for a
 * bullet only when World runs. The critical hit test needs no world and works on the damage record
 * alone.
 */
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

public class BulletTests : GameTest
{
    private readonly SceneObject _template = PatternTests.NewBullet();
    private readonly BrxLinearShot _shot;

    public BulletTests()
    {
        // The test framework builds the class anew for every test, so a test may change this gun's
        // fields without touching the next test.
        _shot = new BrxLinearShot { m_bulletPrefab = _template, m_bulletNum = 1, m_bulletSpeed = 2, m_angle = 0 };
        _ = new SceneObject("gun").Add(_shot);
    }

    [Fact]
    public void Only_a_partners_bullets_are_paler_than_usual_and_not_for_good()
    {
        var bullet = Templates.Spawn("HelperSeeker");
        var (value, trail) = (bullet.GetInChildren<BulletPlayerValue>()!, bullet.GetInChildren<Trail>()!);
        var usual = trail.Tint.A;
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.PVP2vs2));
        // Power 0 marks a partner's bullet and halves the alpha; the second 10 reuses the same
        // bullet to show that the paleness is undone. The usual alpha is read before the first
        // call, as SetValueStart changes it.
        foreach (var (power, share) in ((long, float)[])[(10, 1), (0, 0.5f), (10, 1)])
        {
            value.SetValueStart(null, new BulletDataBase(power), null, TypeGunPlayerShotBulletHell.WingmanMainPower);
            Assert.Equal(usual * share, trail.Tint.A, 2);
        }
    }

    [Fact]
    public void A_picture_lent_by_one_gun_does_not_stay_for_the_next()
    {
        string Fly(string? picture)
        {
            var bullet = BrxObjectPool.instance!.GetBullet(Templates.Get("ShotDrone"), default)!;
            ((IPlayerBullet)bullet).SetPower(picture, new BulletDataBase(1), null, TypeGunPlayerShotBulletHell.WingPower);
            bullet.Release();
            // The name is read after the release and is still the lent picture in the first call,
            // so going home does not restore it; the next use with a null picture has to.
            return bullet.Get<Sprite>()!.Name;
        }

        Assert.Equal(("drone_round_0", "shot_1"), (Fly("drone_round_0"), Fly(null)));
    }

    [Fact]
    public void Flies_up_at_0_gathers_speed_and_keeps_within_its_limits()
    {
        (_shot.m_accelerationSpeed, _shot.m_useMaxSpeed, _shot.m_maxSpeed) = (2, true, 3);
        // From speed 2 with acceleration 2, the limit of 3 is reached after 0.5 s and 1.25 units;
        // one more second at 3 adds 3, which gives 4.25.
        var bullet = Fire();
        World.Run(0.5);
        Assert.Equal(3, bullet.Speed, 2);
        World.Run(1);
        Assert.Equal(3, bullet.Speed);
        Assert.Equal(4.25f, bullet.Object.Position.Y, 0.02f);
        Assert.Equal(0, bullet.Object.Position.X, 3);
    }

    [Fact]
    public void Rests_in_its_pause_and_goes_home_at_its_age_slowed_with_its_object()
    {
        (_shot.m_usePauseAndResume, _shot.m_pauseTime, _shot.m_resumeTime) = (true, 0.5f, 1);
        (_shot.m_useAutoRelease, _shot.m_autoReleaseTime) = (true, 1.5f);
        var bullet = Fire();
        // At half time scale the bullet ages half as fast as the world. After 1.9 s it is 0.95 old
        // and has rested since 0.5, one unit up at speed 2; at 2.9 s it is 1.45 old and still out,
        // at 3.1 s it is 1.55 and past its 1.5.
        bullet.Object.TimeScale = 0.5f;
        World.Run(1.9);
        Assert.Equal(1, bullet.Object.Position.Y, 1);
        World.Run(1);
        Assert.True(bullet.isActive);
        World.Run(0.2);
        Assert.False(bullet.isActive);
        Assert.Equal(0, BrxBulletManager.instance!.activeBulletCount);
    }

    [Fact]
    public void One_that_sets_out_beyond_the_edges_is_taken_back()
    {
        _shot.Object.Position = new Vector2(0, 20);
        var bullet = Fire();
        World.Run(1.5);
        Assert.True(bullet.isActive);
        World.Run(1);
        Assert.False(bullet.isActive);
    }

    [Fact]
    public void One_that_its_pool_takes_back_flies_no_further()
    {
        var bullet = Fire();
        Pools.Return(bullet.Object);
        Assert.Equal(0, BrxBulletManager.instance!.activeBulletCount);
        Assert.False(bullet.shooting);
    }

    [Fact]
    public void A_homing_bullet_turns_at_its_rate_until_its_time_is_over()
    {
        // The target lies straight below, at 180 degrees when 0 is up, so the turn from 90 cannot
        // finish in the one homing second. At 30 degrees a second it reads 105 after 0.5 s and
        // stays at 120 from 1 s on.
        BattleTargets.Player = new SceneObject("ship") { LocalPosition = new(0, -50), Tag = "player" };
        var shot = new BrxHomingShot
        {
            m_bulletPrefab = _template, m_bulletNum = 1, m_CustomStartAngle = true, m_Angle = 90, m_homingAngleSpeed = 30, m_timeHoming = 1
        };
        _ = new SceneObject("gun").Add(shot);
        shot.Shot();
        var bullet = PatternTests.Flying()[0];
        World.Run(0.5);
        Assert.Equal(105, bullet.Object.Rotation, 0);
        World.Run(2);
        Assert.Equal(120, bullet.Object.Rotation, 0);
    }

    [Fact]
    public void Two_thousand_bullets_fly_and_are_reused_without_a_single_allocation()
    {
        var ring = new BrxCircleShot { m_bulletPrefab = _template, m_bulletNum = 512, m_useAutoRelease = true, m_autoReleaseTime = 0.5f };
        _ = new SceneObject("gun").Add(ring);
        // The first 120 steps fill the pools and let lists grow, so that only steady play is
        // measured. As 120 is a multiple of 8, the second loop keeps the rhythm of shots unbroken.
        for (var i = 0; i < 120; i++) Step(i, ring);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 120; i++) Step(i, ring);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Rings of 512 leave every 8 steps and live half a second, so three or four are out at
        // once: 1536 or 2048 bullets.
        Assert.InRange(BrxBulletManager.instance!.activeBulletCount, 1500, 2048);
    }

    /// <summary>
    /// Rates of 100 and 0 take chance out of the draw. The odd power shows that fractions are
    /// dropped: 999 at 150 percent is 1498.5 and counts as 1498.
    /// </summary>
    [Theory]
    [InlineData(100, 250, 1000, 2500)]
    [InlineData(100, 150, 999, 1498)]
    [InlineData(0, 250, 1000, 1000)]
    [InlineData(100, 200, 3_000_000_000, 6_000_000_000)] // more than 32 bits hold
    public void A_critical_hit_does_its_percentage(int rate, int percent, long power, long expected)
    {
        var record = new BulletDataBase(power);
        record.SetDataSpecialDmg(new SpecialDamage { rateCrit = rate, percentCritDamage = percent });
        Assert.Equal((expected, power), (record.powerTotal, record.powerBase));
    }

    private static void Step(int i, BrxCircleShot ring)
    {
        if (i % 8 == 0) ring.Shot();
        World.Step();
    }

    private BrxBullet Fire()
    {
        _shot.Shot();
        return PatternTests.Flying()[^1];
    }
}
