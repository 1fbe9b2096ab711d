/*
 * Puts single pieces of the kit, such as beams, a rescue ring, tween nodes or a camera shake, into
 * a small scene and checks what they do once time has passed. A test builds its scene, moves time
 * on with World.Step or World.Run, then compares positions, counts or animation names. Time moves
 * only in those calls, so the expected numbers can be worked out by hand. Some tests also set
 * state outside their scene, such as the chosen flight, the player as target or the dead co-op
 * enemies, and do so before the piece under test runs.
 */
namespace Quorvel.Game.Tests.Kit;

public class KitPieceTests : GameTest
{
    /// <summary>
    /// The beam starts at 0,-6 and turns at x = 4.5 and -4.5. At 60 degrees it climbs 4.5 * 1.73 =
    /// 7.8 on its way to the side, which gives 4.5,1.8; the 6.2 left up to y = 8 take it 3.6 back,
    /// to 0.9,8. At 180 degrees it never gets higher, so the three lines run out first and leave
    /// four points.
    /// </summary>
    [Theory]
    [InlineData(false, 90, "0,-6 0,8")]
    [InlineData(false, 60, "0,-6 4.5,1.8 0.9,8")]
    [InlineData(false, 180, "0,-6 -4.5,-6 4.5,-6 -4.5,-6")]
    [InlineData(true, 170, "")]
    public void A_reflected_beam_turns_at_the_sides_and_ends_at_the_top_or_with_its_lines(bool isOlder, float angle, string points)
    {
        var laser = Laser(isOlder, angle);

        World.Step();

        // Adding 0f turns a negative zero into a plain one; a tiny negative X would otherwise
        // print as -0 and miss the expected text.
        Assert.Equal(points,
            string.Join(' ',
                laser.Points.ToArray().Select(point => FormattableString.Invariant($"{MathF.Round(point.X, 1) + 0f},{MathF.Round(point.Y, 1)}"))));
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 2)]
    public void A_beam_counts_time_on_a_target_from_its_second_frame(bool isOlder, int reports)
    {
        // The circle stands at the origin, straight above the beam's start, and on the one layer
        // that the beam's mask lets through.
        _ = new SceneObject { Layer = BattleLayers.Enemy }.Add<CircleShape>();
        World.Step();
        var told = new List<float>();
        Laser(isOlder, 90).onHit += hit => told.Add(hit.deltaTime);

        for (var i = 0; i < 3; i++) World.Step();

        // Three steps must add up to two steps of time for both kinds. The newer beam reports in
        // all three frames, so its first report may add nothing; the older one reports only twice.
        Assert.Equal((reports, 2 * Time.StepSeconds), (told.Count, told.Sum()));
    }

    [Fact]
    public void A_rescue_takes_four_seconds_in_the_ring_and_time_away_is_lost()
    {
        BattleState.Begin();
        var pilot = Templates.Spawn("Castaway");
        pilot.Need<BaseEnemy>().Restart();
        var ring = pilot.GetInChildren<PilotRescueAction>()!;
        var ship = new SceneObject { Tag = BattleTags.Ship, Layer = BattleLayers.Player };
        _ = ship.Add<CircleShape>();
        var fills = new List<float>();

        // The fill times 40 gives ten for each second. Three seconds make 30, one second away at x
        // = 4 takes 10 off again, and 1.9 more make 39. The last 0.2 pass the four seconds, so the
        // pilot is saved and the ring is back at 0.
        foreach (var (x, seconds) in ((float, float)[])[(0, 3), (4, 1), (0, 1.9f), (0, 0.2f)])
        {
            ship.Position = new Vector2(x, 0);
            World.Run(seconds);
            fills.Add(MathF.Round(ring.uISpriteFill.FillAmount * 40));
        }

        Assert.Equal([30, 20, 39, 0], fills);
        Assert.Equal("saved", pilot.GetInChildren<Rig>()!.Current(1)?.Name);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_lesson_of_the_rescue_lets_the_fight_go_on_however_it_ends(bool isCutShort)
    {
        Flight.Choose(Flight.Current with { Level = 290 });
        var pilot = Templates.Spawn("Castaway").Need<PilotRescueActionTut>();
        pilot.PilotRescueTutorial();
        World.Run(1);
        // Game time stands still from here on, so the lesson cannot wait for its end by game time.
        Assert.Equal((0, true), (Time.Scale, pilot.dialogue.Active));

        // Switching the pilot off in the middle must give the time scale back within 0.1 seconds;
        // left alone, the lesson has 3.1 seconds to do it.
        pilot.Object.Active = !isCutShort;
        World.Run(isCutShort ? 0.1f : 3.1f);

        Assert.Equal((1, false), (Time.Scale, pilot.dialogue.Active));
    }

    [Fact]
    public void A_plane_banks_to_the_side_it_slides_to_levels_out_and_wears_the_nearest_rank()
    {
        var plane = Templates.Spawn("SamplePlane");
        var (rig, bank) = (plane.Need<Rig>(), plane.Add<PlaneSpineCtrl>());
        plane.Need<Poses>().Enabled = false;
        _ = plane.Add<PlaneState>();
        bank.Rank = 7;

        _ = plane.MoveTo(new Vector2(-4, 0), 0.5f).Ease(Ease.Linear);
        World.Run(0.5f);
        // A slide to the left shows the animation of the right side mirrored, so FlipX and the
        // number -1 have to agree. Rank 7 has to end up with skin E3.
        Assert.Equal(("right2", true, "E3", -1), (rig.Current()?.Name, rig.FlipX, rig.Skin, plane.Need<Poses>().Number(PlaneState.Bank)));
        World.Run(0.5f);

        Assert.Equal(("idle", 0), (rig.Current()?.Name, plane.Need<Poses>().Number(PlaneState.Bank)));
    }

    [Fact]
    public void Nodes_play_one_after_another_or_side_by_side()
    {
        var rig = (Rig)new SceneObject().Add(new Rig { Sheet = "SupplyRig" });
        var (plays, endedAt) = (0, 0.0);
        rig.Began += play => plays += play.Name == "attack" ? 1 : 0;

        _ = new TweenNodeSequence().Add(new TweenNodeDelay(1))
            .Add(new TweenNodeParallel().Add(new TweenNodeDelay(1)).Add(new TweenNode(rig, "attack", loopTime: 3)).Add(new TweenNode(rig, "missing")))
            .Add(new TweenNode(rig, "idle", loopTime: -1)).Add(new TweenNodeCallBack(() => endedAt = Time.Now)).IE();
        World.Run(4);

        // The first delay ends at 1, and the parallel node waits for its longest child: three
        // plays of attack take the 2.4 seconds up to 3.4. The missing animation must not hold it
        // up, nor may the endless idle (loopTime -1) keep the callback from coming.
        Assert.Equal((3, 3.4, "idle"), (plays, Math.Round(endedAt, 1), rig.Current()?.Name));
    }

    [Fact]
    public void A_point_round_a_ship_in_the_corner_stays_in_the_field()
    {
        // So near the corner, much of a ring of 2 to 3 units round the ship lies beyond the field,
        // and the ranges below accept only points to its lower left.
        BattleTargets.Player = new SceneObject { Position = new Vector2(4.4f, 7.9f) };
        var point = (RandomPositionMoveAround)new SceneObject().Add(new RandomPositionMoveAround { radiusMin = 2, radiusMax = 3 });
        (point.isFollowPlayer, point.angleOld) = (true, 0.8f);

        World.Run(1.01f);

        Assert.InRange(point.randomPoint.X, 3, 4);
        Assert.InRange(point.randomPoint.Y, 5, 7);
    }

    [Theory]
    [InlineData("ItemCoin", 4.4f, true)]
    [InlineData("ItemCoin", -3, true)]
    [InlineData("ItemGem", 3, false)]
    public void A_coin_pops_up_and_inwards_before_it_falls_and_other_things_drift_straight_down(string item, float x, bool pops)
    {
        BattleTargets.Player = null;
        var thing = BattlePools.ItemPool.Spawn(Templates.Get(item), new Vector2(x, 3));

        World.Run(0.3f);
        Assert.Equal(pops, thing.Position.Y > 3);
        World.Run(2);

        // Inwards means a smaller distance from the middle, whichever side the item starts on: 4.4
        // and -3 must both shrink, while the gem may not come any nearer than 3. By now all have
        // fallen from 3 to below 2.
        Assert.Equal((pops, true), (MathF.Abs(thing.Position.X) < MathF.Abs(x), thing.Position.Y < 2));
    }

    [Fact]
    public void A_heavy_shake_lights_up_the_backdrop_even_in_a_pause_and_leaves_all_as_it_was()
    {
        var (sky, flash) = (new SceneObject("sky"), new SceneObject("flash").Add<Sprite>());
        flash.Object.Active = false;
        var shaker = (ShakeCamera)new SceneObject("shaker").Add(new ShakeCamera { bgShakeObj = sky, fxLighObj = flash });
        World.Step();
        // With the scale at 0 no game time passes, so the shake and its end must run on real time.
        using var pause = Time.Slow(0, "a pause");

        shaker.DoShake();
        World.Run(0.05f);
        Assert.True(flash.Object.Active);
        // Only the larger of the two shifts is checked, because one axis alone may happen to be
        // near zero at this moment.
        Assert.InRange(MathF.Max(MathF.Abs(sky.Position.X), MathF.Abs(sky.Position.Y)), 0.001f, 0.25f);
        World.Run(0.7f);

        Assert.Equal((Vector2.Zero, false), (sky.Position, flash.Object.Active));
    }

    [Fact]
    public void The_rush_of_a_levels_start_brakes_hard_and_then_dies_away()
    {
        var ground = (ChangeBackground)new SceneObject("ground").Add(new ChangeBackground());
        World.Step();
        Assert.Equal(23, ground.GetSpeed());

        ground.ResetSpeedBG(5);
        World.Run(1);
        // Within one second most of the 23 is gone and the speed is near the 5 that was asked for;
        // the next four seconds bring it down to a steady 2.
        Assert.InRange(ground.GetSpeed(), 4.5f, 5.1f);
        World.Run(4.1);

        Assert.Equal(2, ground.GetSpeed(), 0.01f);
    }

    [Fact]
    public void Ground_waves_come_although_the_ground_stands_still()
    {
        // The provider is static, so it is cleared to make sure that no ground speed reaches the
        // wave. The level can be won only if the wave comes and ends without one.
        PointWave.speedProvider = null;
        OlderLevelTests.Build("""<Level><Wave ground="5"><Drop enemy="Wasp" places="0,-2" end="1"/></Wave></Level>""").Active = true;

        World.Run(10);

        Assert.Equal(LevelState.Victory, LevelManager.Instance!.State);
    }

    [Fact]
    public void Partners_hear_of_each_others_enemies_and_one_that_is_dead_already_does_not_stay()
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.PVP2vs2));
        var sent = new List<(RelayCode, int)>();
        void Note(RelayNotice notice) => sent.Add((notice.Code, notice.First));
        CoopRelay.Sent += Note;
        // This is the uid that the first enemy of the first turn will get. It has to be among the
        // dead before the level starts, as the wasp is checked when it appears.
        _ = CoopEnemies.Dead.Add(1001001);
        OlderLevelTests.Build("""<Level kit="Older"><Wave><Design every="0"><Kind enemy="Wasp" places="0,4 1,4"/></Design></Wave></Level>""").Active = true;

        World.Run(1);
        Flight.Choose(Flight.OnMap());
        var left = LevelManager.Instance!.AliveEnemy.Select(one => one.uid).ToArray();
        // The event outlives the test, so the handler is taken off before the assertions, where a
        // failure would skip it.
        CoopRelay.Sent -= Note;

        Assert.Equal([1001002], left);
        // Health is reported for both wasps, even for the one that does not stay.
        Assert.Equal([1001001, 1001002], sent.Where(one => one.Item1 == RelayCode.EnemyHealth).Select(one => one.Item2));
    }

    /// <summary>
    /// Builds a beam at 0,-6 that points along the given angle. Its three line drawers limit it to
    /// three stretches, that is two turns. Lines and mask are set before Add, so the component has
    /// them from its first frame.
    /// </summary>
    private static ReflectiveLaser Laser(bool isOlder, float angle)
    {
        var thing = new SceneObject { Position = new Vector2(0, -6), Rotation = angle };
        var laser = isOlder ? new Tarnwell.ReflectiveLaser() : new ReflectiveLaser();
        (laser.lines, laser.layerMask) = ([thing.Add<LineDrawer>(), thing.Add<LineDrawer>(), thing.Add<LineDrawer>()], 1u << BattleLayers.Enemy);
        return (ReflectiveLaser)thing.Add(laser);
    }
}
