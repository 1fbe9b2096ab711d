/*
 * Checks where the shot patterns send their bullets, how a gun plays its list of shots and what
 * happens when a bullet fails to appear. A test attaches a shot to a new object, fires it and
 * looks at the bullets that BrxBulletManager holds. For the patterns, Note is called before every
 * step and writes down the angles of the bullets that are new since its last call, so that each
 * volley becomes one group. NewBullet builds the template that the bullets are made from.
 */
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

public class PatternTests : GameTest
{
    /// <summary>
    /// Shared by the tests that leave it unchanged. A test that adds something to its bullet has to
    /// make its own.
    /// </summary>
    private static readonly SceneObject Template = NewBullet();

    /// <summary>
    /// A few rows explain the rest. Seven bullets in fans of three leave a last volley of one. An
    /// even fan has no bullet at 180 but one at 5 degrees to either side. The ring of twelve has a
    /// bullet every 30 degrees, and the gap of 60 around 90 takes out 60, 90 and 120. The picture
    /// is fired from its last line to its first, and a dot leaves its column empty.
    /// </summary>
    public static TheoryData<string, BrxBaseShot, string> Patterns => new()
    {
        // The angles of each volley, in the order of firing; a new volley begins after a rest.
        { "fan, odd", new BrxNwayShot { m_bulletNum = 7, m_wayNum = 3 }, "180 190 170 | 180 190 170 | 180" },
        { "fan, even", new BrxNwayShot { m_bulletNum = 4, m_wayNum = 4 }, "175 185 165 195" },
        { "line", new BrxLinearShot { m_bulletNum = 3, m_angle = 150 }, "150 | 150 | 150" },
        { "ring", new BrxCircleShot { m_bulletNum = 4 }, "0 90 180 270" },
        { "ring with a gap", new BrxHoleCircleShot { m_bulletNum = 12, m_holeCenterAngle = 90, m_holeSize = 60 }, "0 30 150 180 210 240 270 300 330" },
        { "gap ends at the top", new BrxHoleCircleShot { m_bulletNum = 12, m_holeCenterAngle = 0, m_holeSize = 60 }, "60 90 120 150 180 210 240 270 300 330" },
        { "spiral", new BrxSpiralShot { m_bulletNum = 3 }, "180 | 185 | 190" },
        { "arms", new BrxSpiralMultiShot { m_bulletNum = 6, m_spiralWayNum = 3, m_shiftAngle = 10 }, "180 300 60 | 190 310 70" },
        { "picture", new BrxPaintShot { m_paintDataText = "*.*|***" }, "177 180 183 | 177 183" },
        { "spread", new BrxSpreadNwayShot { m_bulletNum = 4, m_wayNum = 2 }, "175 185 175 185" },
        { "ship's arms", new VelkorNWaySpiralShoot { m_bulletNum = 8 }, "180 270 0 90 | 185 275 5 95" },
        { "ship's fan", new VelkorNwayShot { m_bulletNum = 5 }, "160 170 180 190 200" },
        { "ship's line", new VelkorLinearShot { m_bulletNum = 2 }, "180 | 180" },
        { "ship's stream", new VelkorNwayShotStream { m_bulletNum = 3, m_wayNum = 3, m_strands = 2 }, "175 | 185 | 175" },
    };

    [Theory]
    [MemberData(nameof(Patterns))]
    public void Fires_its_bullets_where_it_should(string name, BrxBaseShot shot, string expected)
    {
        shot.m_bulletPrefab = Template;
        _ = new SceneObject(name).Add(shot);
        var angles = new List<string>();
        shot.Shot();
        // Noting before stepping catches the volley that Shot fires at once. Sixty steps must be
        // enough for each pattern, as the shot has to be finished afterwards.
        for (var step = 0; step < 60; step++)
        {
            Note(angles);
            World.Step();
        }
        Assert.Equal(expected, string.Join(" | ", angles));
        Assert.False(shot.shooting);
    }

    [Fact]
    public void A_row_starts_side_by_side_and_its_outer_bullets_further_back()
    {
        var shot = new VelkorNwayShot { m_bulletPrefab = Template, m_bulletNum = 5 };
        _ = new SceneObject("gun").Add(shot);
        shot.Shot();
        // Read before any step, so these are the starting places: each place away from the middle
        // adds 0.5 to the side and 0.5 to the back.
        Assert.Equal(["-1 -1", "-0.5 -0.5", "0 0", "0.5 -0.5", "1 -1"], Flying().Select(b => $"{b.Object.Position.X} {b.Object.Position.Y}"));
    }

    [Fact]
    public void Every_other_bullet_from_the_middle_hangs_back()
    {
        // With no vertical padding only the step back remains. It applies to the bullets one place
        // from the middle and not to those two places away.
        var shot = new VelkorNwayShot { m_bulletPrefab = Template, m_bulletNum = 5, m_padding_x = 1, m_padding_y = 0, m_stepBack = 2 };
        _ = new SceneObject("gun").Add(shot);
        shot.Shot();
        Assert.Equal(["-2 0", "-1 -2", "0 0", "1 -2", "2 0"], Flying().Select(b => $"{b.Object.Position.X} {b.Object.Position.Y}"));
    }

    /// <summary>Those that miss would else curl away over the whole screen.</summary>
    [Fact]
    public void A_row_that_opens_and_closes_stays_together()
    {
        var shot = new VelkorNwayShotCustom
        {
            m_bulletPrefab = Template, m_bulletNum = 5, m_bulletSpeed = 20, m_centerAngle = 0, m_betweenAngle = 0, m_padding_x = 0.1f, m_padding_y = 0,
            m_betweenWeave = 25, m_weaveSpeed = 28
        };
        _ = new SceneObject("gun").Add(shot);
        shot.Shot();
        var widths = new List<float>();
        for (var step = 0; step < 45; step++)
        {
            World.Step();
            widths.Add(Flying().Max(b => b.Object.Position.X) - Flying().Min(b => b.Object.Position.X));
        }
        Assert.InRange(widths.Max(), 1.5f, 3);
        // The row starts only 4 x 0.1 = 0.4 wide. Skipping the first 15 steps keeps that start
        // from passing for the closing.
        Assert.True(widths.Skip(15).Min() < 0.6f);
    }

    [Fact]
    public void A_gun_plays_its_list_on_the_bullets_clock()
    {
        var gun = new SceneObject("gun").Add<BrxShotCtrl>();
        var shot = gun.Object.Add<BrxCircleShot>();
        (shot.m_bulletPrefab, shot.m_bulletNum, gun.m_loop, gun.m_startOnAwake) = (Template, 4, false, false);
        // The first shot comes at once and the second after a rest of 0.5. The gun counts as
        // shooting until the rest after the last shot is over too.
        gun.m_shotList = [new ShotInfo { m_shotObj = shot, m_afterDelay = 0.5f }, new ShotInfo { m_shotObj = shot, m_afterDelay = 0.5f }];
        gun.StartShotRoutine();
        Assert.Equal(4, Flying().Count);
        // Stops only the bullets' clock while the world runs on, so a gun timed by the world would
        // fire its second ring here.
        BrxTimer.instance!.Pause();
        World.Run(1);
        Assert.Equal(4, Flying().Count);
        BrxTimer.instance.Resume();
        World.Run(0.52);
        Assert.Equal(8, Flying().Count);
        Assert.True(gun.shooting);
        World.Run(0.5);
        Assert.False(gun.shooting);
    }

    [Theory]
    [InlineData(1, 70), InlineData(2, 140)]
    public void A_quick_gun_loses_nothing_of_its_streams(float rate, int bullets)
    {
        var gun = new SceneObject("gun").Add<BrxShotCtrl>();
        var shot = gun.Object.Add<VelkorNwayShotStream>();
        (shot.m_bulletPrefab, shot.m_bulletNum, shot.m_wayNum, gun.m_startOnAwake, gun.FireRate) = (Template, 7, 7, false, rate);
        // At rate 1 a row starts every 0.12 s, which makes ten starts within 1.19 s, or 70
        // bullets. At rate 2 the rest is 0.06 s, which makes twenty starts and 140 bullets.
        gun.m_shotList = [new ShotInfo { m_shotObj = shot, m_afterDelay = 0.12f }];
        gun.StartShotRoutine();
        World.Run(1.19);
        // The last row may still be leaving.
        Assert.InRange(Flying().Count, bullets - 6, bullets);
    }

    /// <summary>
    /// The second bullet always fails. Where that ends the whole firing, one bullet flies. Where it
    /// ends only the line, the second line still brings its three, so 1 + 3 = 4.
    /// </summary>
    public static TheoryData<BrxBaseShot, int> Misfires => new()
    {
        { new VelkorNwayShot { m_bulletNum = 6, m_wayNum = 3 }, 1 },
        { new VelkorSinWaveBulletNwayShot { m_bulletNum = 6, m_wayNum = 3 }, 4 },
        { new BrxPaintShot { m_paintDataText = "***|***" }, 4 },
    };

    [Theory]
    [MemberData(nameof(Misfires))]
    public void A_bullet_that_fails_ends_the_firing_but_only_the_line_of_some(BrxBaseShot shot, int fired)
    {
        // A template of its own, because SecondFails would spoil the shared one for the other
        // tests.
        shot.m_bulletPrefab = NewBullet();
        shot.m_bulletPrefab.Add<SecondFails>();
        // The count is static and still holds the bullets of the case before.
        SecondFails.Seen = 0;
        _ = new SceneObject("gun").Add(shot);
        shot.Shot();
        World.Run(1);
        Assert.Equal((fired, false), (Flying().Count, shot.shooting));
    }

    /// <summary>
    /// A copy, so that the list a test holds does not change while the world runs on.
    /// </summary>
    internal static List<BrxBullet> Flying() => [.. BrxBulletManager.instance!.Bullets];

    internal static SceneObject NewBullet()
    {
        var template = SceneObject.NewTemplate("bullet");
        _ = template.Add<EnemyDamage>();
        _ = template.Add<TestBullet>();
        return template;
    }

    /// <summary>
    /// How many bullets Note has already written down. xUnit makes a new instance for each case, so
    /// it starts at zero.
    /// </summary>
    private int _seen;

    private void Note(List<string> volleys)
    {
        var flying = Flying();
        if (flying.Count == _seen) return;
        // Relies on new bullets being added at the end and on none leaving while the test watches.
        // The sum brings an angle of -10 to 350 and one of 360 to 0.
        volleys.Add(string.Join(" ", flying.Skip(_seen).Select(b => (MathF.Round(b.Object.Rotation) + 360) % 360)));
        _seen = flying.Count;
    }

    /// <summary>The second bullet of its kind is gone as it appears.</summary>
    private sealed class SecondFails : Behaviour
    {
        public static int Seen { get; set; }

        /// <summary>
        /// Counts across all copies, and switches off the one that brings the count to 2.
        /// </summary>
        protected override void OnEnable() => Object.Active = ++Seen != 2;
    }

    /// <summary>Serves both sides.</summary>
    private sealed class TestBullet : BrxBulletEnemy, IPlayerBullet
    {
        public void SetPower(string? sprite, BulletDataBase record, IShotOwner? owner, TypeGunPlayerShotBulletHell gun)
        {
        }
    }
}
