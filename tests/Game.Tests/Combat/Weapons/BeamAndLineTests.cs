/*
 * Checks weapons that draw a line or burn a strip: lasers, a reflected beam, a vortex, fire
 * pillars and a lightning bolt. A test stands or spawns a template, fires it, and looks at set
 * times at its points, its active children and the callbacks it has counted. The times are chosen
 * just before and just after a change of phase, so a change in a weapon's timing shows up here.
 * Solid supplies something for the beams to meet.
 */
using System.Numerics;
using Quorvel.Game.Combat;
using Quorvel.Game.Combat.Lumeray;
using Quorvel.Game.Kit;

namespace Quorvel.Game.Tests;

public class BeamAndLineTests : WeaponTest
{
    [Fact]
    public void A_laser_ends_at_what_it_meets_reports_four_times_a_second_and_stays_off()
    {
        var (laser, hits) = (Stand("LaserController").GetInChildren<LaserController>()!, 0);
        laser.OnLaserHitTriggered += _ => hits++;
        // Without rotation the beam keeps pointing down, where the solid is placed.
        laser.laserRotationEnabled = false;
        World.Run(0.1);
        Assert.Equal((20, false), (laser.Length, laser.hitSparkParticleSystem!.IsPlaying));
        Solid(laser.Object.Position - new Vector2(0, 3.5f));
        World.Run(0.95);
        // The beam stops at the near edge of the circle, a quarter unit before its centre at 3.5.
        // In 0.95 seconds it reports at 0, 0.25, 0.5 and 0.75, which makes four.
        Assert.Equal(3.25f, laser.Length, 0.01f);
        Assert.Equal((4, true), (hits, laser.hitSparkParticleSystem.IsPlaying));
        laser.SetLaserState(false);
        // Light must not bring back a laser that was switched off, so the count stays at 4.
        laser.Object.Light();
        World.Run(1);
        Assert.Equal(4, hits);
        laser.ignoreCollisions = true;
        laser.SetLaserState(true);
        World.Run(1);
        // The solid still stands there, but with collisions ignored the beam has its full length
        // and reports nothing.
        Assert.Equal((4, 20), (hits, laser.Length));
    }

    [Fact]
    public void A_reflected_beam_finds_the_ship_behind_a_bounce()
    {
        var (beam, hits) = (Stand("RayCastReflection").Need<RayCastReflection>(), 0);
        (beam.Object.Position, beam.direction, beam.speedRotate) = (new Vector2(0, 4), new Vector2(1, -1), 0);
        beam.onHit += _ => hits++;
        // From (0, 4) the beam runs down to the right and meets the wall at (4.5, -0.5). Mirrored,
        // it goes as far left as down, 4.5 each, and ends at (0, -5).
        Solid(new Vector2(0, -5));
        beam.DivineLight_Step2();
        World.Step();
        var points = beam.Get<LineDrawer>()!.Points;
        // Three points are the start, the bounce and the end, and the hit is reported in the first
        // step already.
        Assert.Equal((3, 1), (points.Count, hits));
        Near(4.5f, -0.5f, points[1]);
        World.Run(3.2);
        Assert.Empty(points);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void A_charged_laser_reports_its_end_when_hidden_but_not_when_its_owner_died(bool dies, int expected)
    {
        var (laser, ends) = (Templates.Spawn("ChargedLaser").Need<LaserCenterController>(), 0);
        laser.laserFinish_callback.Add(() => ends++);
        laser.ShotLaser();
        // The beam must be open by now, so that both ways of ending cut off a laser that is really
        // firing.
        World.Run(1.2);
        Assert.True(laser.middleLaser!.Active);
        if (dies) laser.StopLaserWhenDie();
        else laser.Object.Active = false;
        World.Run(2);
        Assert.Equal(expected, ends);
    }

    [Fact]
    public void A_charged_laser_closes_before_it_is_gone()
    {
        var laser = Templates.Spawn("ChargedLaser").Need<LaserCenterController>();
        var light = laser.middleLaser!.Get<LineDrawer>()!;
        laser.ShotLaser();
        World.Run(laser.timeCharge + laser.timeLaser);
        // The beam is still at full width when its time is up; closing comes on top, and takes
        // between 0.08 and 0.16 seconds.
        Assert.Equal((true, 1), (laser.middleLaser!.Active, light.StartWidth));
        World.Run(0.08);
        Assert.InRange(light.StartWidth, 0.1f, 0.9f);
        World.Run(0.08);
        Assert.False(laser.middleLaser.Active);
    }

    [Fact]
    public void A_charged_laser_that_fires_again_at_once_warns_again()
    {
        var laser = Templates.Spawn("ChargedLaser").Need<LaserCenterController>();
        for (var shot = 0; shot < 3; shot++)
        {
            laser.ShotLaser();
            World.Run(laser.timeCharge - 0.1);
            Assert.Equal((true, false), (laser.sign!.Active, laser.middleLaser!.Active));
            // Together with the run above this is exactly charge plus firing time, so the next
            // shot comes while the old beam is still open. The sign has to return and the beam has
            // to go.
            World.Run(laser.timeLaser + 0.1);
        }
    }

    [Fact]
    public void The_vortex_grows_its_whirls_at_the_ships_height_in_every_shot()
    {
        var vortex = Stand("VortexLaser").Need<VortexLaser>();
        // The second shot repeats the checks because the whirls of the first are gone by then and
        // have to be made and grown anew.
        for (var shot = 0; shot < 2; shot++)
        {
            vortex.ShootLaserStep1();
            World.Run(3.2);
            var whirls = Scenes.Find<DrawLineParent>()!;
            // In this phase the sign is drawn while the line itself has no points yet.
            Assert.Equal((0, true), (whirls.drawLines[0].lineRenderer.Points.Count, whirls.drawLines[0].Sign!.Points.Count > 90));
            World.Run(1.2);
            Near(0, -5, whirls.Object.Position);
            Assert.InRange(whirls.drawLines[0].lineRenderer.Points.Count, 47, 53);
            World.Run(1.6);
            Assert.Null(Scenes.Find<DrawLineParent>());
        }
    }

    [Fact]
    public void A_spiral_laser_leaves_one_diamond_an_arm_and_goes_home()
    {
        _ = Fire("SpiralLaser", speed: 0);
        World.Run(2.6);
        // Four arms leave four items, and the laser itself is back in its pool.
        Assert.Equal((0, 4), (Out("SpiralLaser"), BattlePools.ItemPool.OutCount));
    }

    [Fact]
    public void Pillars_warn_burn_and_are_reused_each_in_its_own_row()
    {
        var line = Stand("FireLineCustom").Need<FireLineCustom>();
        // With no horizontal places left, the pillar found below is an upright one.
        line.fireHorizontal.positionFire.Clear();
        line.Shot();
        var upright = line.Object.GetInChildren<PillarFireController>()!;
        World.Run(0.9);
        Assert.Equal((true, false), (upright.sign.Enabled, upright.collider2d.Enabled));
        World.Run(0.2);
        Assert.Equal((false, true), (upright.sign.Enabled, upright.collider2d.Enabled));
        World.Run(9);
        // The horizontal kind is asked for first, while the upright pillar lies idle. If the two
        // shared one row, it would be handed out here.
        Assert.NotSame(upright, line.GetFire(default, 0, line.fireHPrefabs));
        Assert.Same(upright, line.GetFire(default, 0, line.fireVPrefabs));
    }

    [Fact]
    public void The_pilot_sees_a_fire_lines_warning_and_a_boss_can_call_the_line_off()
    {
        var line = Stand("FireLineCustom").Need<FireLineCustom>();
        var zones = new List<DangerZone>();
        line.Shot();
        World.Run(0.5);
        Dangers.Gather(zones);
        // A distance below zero means that the point lies inside the zone.
        Assert.Contains(zones, zone => zone.DistanceTo(new Vector2(3, -4.5f)) < 0);

        line.CeaseFire();
        // Uncalled, the pillar would now be burning: the line is 1.5 seconds old, and the warning
        // gives way to fire about one second in.
        World.Run(1);

        Assert.Null(line.Object.GetInChildren<PillarFireController>());
    }

    /// <summary>
    /// At one unit a segment, a length of 5 gives points at 0, 1, 2 and 3, and the last stretch
    /// runs from 3 straight to the end at 5. A length shorter than a segment leaves just the two
    /// ends.
    /// </summary>
    [Theory]
    [InlineData(5, "0 1 2 3 5")]
    [InlineData(0.5f, "0 0.5")]
    public void A_bolt_runs_from_end_to_end(float length, string expected)
    {
        var strand = new SceneObject("strand").Add<LineDrawer>();
        new SimpleLightning.Lightning { lineRenderer = [strand], segmentLength = 1 }.DrawLightning(strand.Object,
            new SceneObject("to") { Position = new Vector2(length, 0) });
        // Just X is compared, rounded, and written in the invariant culture so that 0.5 has a
        // point on any machine.
        Assert.Equal(expected,
            string.Join(' ', strand.Points.Select(point => MathF.Round(point.X, 2).ToString(System.Globalization.CultureInfo.InvariantCulture))));
    }

    /// <summary>
    /// It sits on the player's layer, so a beam meets it as it would meet the ship.
    /// </summary>
    private static void Solid(Vector2 place) => new SceneObject("solid") { Layer = BattleLayers.Player, Position = place }.Add<CircleShape>();
}
