/*
 * Drives effects (particles, flip books, beams, bolts, sky layers, trails and lines) through a
 * stepped world and checks what they would draw. A test places a component, moves time on with
 * World.Step or World.Run, then reads the component's own counters or builds a fresh DrawList and
 * measures its vertices. The constructor registers the sprites that the effects look up by name,
 * so it must run before anything is placed. Sixty steps make one second, which the expected counts
 * rely on.
 */
namespace Quorvel.Engine.Tests.Drawing;

public sealed class EffectTests : WorldTest
{
    public EffectTests()
    {
        foreach (var name in (string[])["boom_0", "boom_1", "boom_2", "glow", "beam_middle_red", "beam_start_red", "beam_end_red", "bolt"])
            Sprites.Add(new SpriteInfo { Name = name, Size = new(64, 64), TrimSize = new(64, 64), UvEnd = Vector2.One });
    }

    [Fact]
    public void An_emitter_that_was_never_in_play_emits_nothing()
    {
        // The object is inactive before the emitter is added, so the emitter has never been
        // enabled when Emit is called and the call must leave Count at 0.
        var emitter = new SceneObject { Active = false }.Add<Particles>();
        emitter.Emit(3);
        Assert.Equal(0, emitter.Count);
    }

    [Fact]
    public void An_emitter_that_its_parent_starts_as_both_enter_play_runs()
    {
        var parent = new SceneObject { Active = false };
        var child = new SceneObject();
        child.SetParent(parent);
        var emitter = new Particles { Picture = "boom", RunsAtOnce = false, Burst = 3 };
        child.Add(emitter);
        parent.Add(new Starter { Emitter = emitter });
        // The second round shows that leaving play clears the old burst: Count is 3 again and not
        // 6.
        for (var life = 0; life < 2; life++)
        {
            parent.Active = true;
            Assert.Equal((true, 3), (emitter.IsPlaying, emitter.Count));
            parent.Active = false;
        }
    }

    /// <summary>
    /// The emitter gives its burst only between StartsAfter and StartsAfter + 0.1. Entering at 0.5,
    /// a start at 0 is over and its particles are not made up for, although Life is 9; a start at
    /// 0.5 fires at once; a start at 1 is still half a second away and falls within the 0.6 seconds
    /// that follow.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)] // over by then
    [InlineData(0.5f, 3, 3)]
    [InlineData(1, 0, 3)]
    public void An_emitter_can_begin_in_the_middle_of_its_course(float startsAfter, int atOnce, int later)
    {
        var emitter = (Particles)new SceneObject().Add(new Particles { Burst = 3, Seconds = 0.1f, Life = 9, StartsAfter = startsAfter, RunsAtOnce = false });
        emitter.PlayFrom(0.5f);
        Assert.Equal(atOnce, emitter.Count);
        World.Run(0.6);
        Assert.Equal(later, emitter.Count);
    }

    [Fact]
    public void An_explosion_shows_its_pictures_once_and_goes_home()
    {
        var template = SceneObject.NewTemplate("boom");
        template.Add(new FlipBook { Frames = "boom", FramesPerSecond = 30, AfterLast = AfterLast.Return });
        var boom = Pools.Named("Explosions").Spawn(template);
        var shown = new List<string>();

        for (var i = 0; i < 6; i++)
        {
            World.Step();
            if (Pools.IsOut(boom)) shown.Add(boom.Get<FlipBook>()!.Info.Name);
        }

        // At 30 pictures a second each one lasts two steps. The name is read after the step, so
        // step 1 still shows boom_0, steps 2 and 3 boom_1, steps 4 and 5 boom_2, and step 6 sends
        // the object home.
        Assert.Equal(["boom_0", "boom_1", "boom_1", "boom_2", "boom_2"], shown);
        Assert.False(Pools.IsOut(boom));
    }

    [Fact]
    public void Sparks_go_home_when_the_last_of_all_emitters_is_out()
    {
        var template = SceneObject.NewTemplate("sparks");
        // Only the root asks to be returned, yet it has to wait for its child: its own sparks are
        // gone by 0.3 seconds at the latest, while the smoke lives for 0.5. Hence still out at 0.4
        // and home at 0.6.
        template.Add(new Particles { Burst = 5, Seconds = 0.1f, Life = 0.2f, ReturnsWhenOver = true });
        template.AddChild("smoke").Add(new Particles { Burst = 1, Seconds = 0.1f, Life = 0.5f });
        var sparks = Pools.Named("Effects").Spawn(template);

        World.Run(0.4);
        Assert.True(Pools.IsOut(sparks));
        World.Run(0.2);
        Assert.False(Pools.IsOut(sparks));
    }

    [Fact]
    public void Flying_sparks_make_no_garbage()
    {
        var sparks = Place<Particles>("sparks", s => (s.Rate, s.Loops, s.Life) = (200, true, new MinMax(0.3f, 1)));
        var list = new DrawList();
        World.Run(2);
        // This first build lets the list grow its buffers, so that the measured one below can
        // reuse them. At 200 sparks a second living 0.3 to 1 second, about 130 are in the air, and
        // never many more than 200.
        list.Build();
        Assert.InRange(list.QuadCount, 80, 200);

        var before = GC.GetAllocatedBytesForCurrentThread();
        list.Build();

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.True(sparks.IsAlive);
    }

    [Fact]
    public void A_beam_ends_at_the_first_thing_and_reports_it_at_once_and_then_at_each_interval()
    {
        var near = Place<CircleShape>("near");
        near.Object.LocalPosition = new(3, 0);
        Place<CircleShape>("far").Object.LocalPosition = new(5, 0);
        var beam = Place<Beam>("beam", b => b.Interval = 0.25f);
        var hits = new List<(string, long)>();
        beam.Hit += hit => hits.Add((hit.Object.Name, Time.Frame));

        World.Run(0.6);

        Assert.Equal(["near", "near", "near"], hits.Select(h => h.Item1));
        // An interval of 0.25 seconds is 15 steps. With the first report at once, 0.6 seconds hold
        // three: at the start, after 15 steps and after 30.
        Assert.Equal([15, 15], hits.Zip(hits.Skip(1), (a, b) => b.Item2 - a.Item2));
        Assert.InRange(beam.ShownLength, 2, 3);

        beam.TurnOff();
        // Half a second more would bring further reports if the beam still burnt, so the count
        // staying at 3 proves that TurnOff ends them.
        World.Run(0.5);
        Assert.Equal(3, hits.Count);
    }

    [Fact]
    public void A_closing_beam_stays_where_it_burnt_when_its_gun_turns_back()
    {
        var beam = Place<Beam>("beam", b => b.Length = 10);
        beam.Object.LocalRotation = 90;
        World.Run(0.2);

        beam.TurnOff();
        beam.Object.LocalRotation = 0;
        World.Step();

        var list = new DrawList();
        list.Build();
        // The corner farthest from the origin is the beam's tip. It was fired upwards, so it must
        // stay near (0, 10); had it followed the gun back to angle 0, it would lie near (10, 0).
        var tip = list.Vertices.ToArray().MaxBy(corner => corner.Place.Length()).Place;
        Assert.True(tip.Y > 9 && MathF.Abs(tip.X) < 2, $"{tip}");
    }

    [Fact]
    public void A_beam_with_a_faster_clock_reports_more_often()
    {
        Place<CircleShape>("near").Object.LocalPosition = new(3, 0);
        var (clock, hits) = (Clock.Named("Fast"), 0);
        clock.Rate = 5;
        Place<Beam>("beam", b => (b.Interval, b.Clock) = (0.25f, clock)).Hit += _ => hits++;
        World.Run(0.5);
        // Half a second at rate 5 is 2.5 seconds on the beam's own clock, which has room for ten
        // reports 0.25 apart, the first one at once.
        Assert.Equal(10, hits);
    }

    [Fact]
    public void Lightning_keeps_the_last_place_of_a_target_that_died()
    {
        var (enemies, template) = (Pools.Named("Enemies"), SceneObject.NewTemplate("enemy"));
        var target = enemies.Spawn(template, new Vector2(0, 4));
        // With Seconds at 0 the bolt does not run out during these steps; Tip needs it drawn,
        // since Max throws on an empty list.
        var bolt = Place<Bolt>("bolt", b => b.Seconds = 0);
        bolt.Strike(null, target);
        World.Step();
        Pools.Return(target);
        World.Step();
        Assert.InRange(Tip(), 4, 5);
        bolt.Strike(null, target);
        Assert.InRange(Tip(), 4, 5);

        // The next enemy is the same object.
        Assert.Same(target, enemies.Spawn(template, new Vector2(0, 9)));
        // The pool hands out the same object again, now at height 9. A bolt that held on to the
        // bare reference would jump up there, so the tip staying between 4 and 5 shows that it
        // knows the old life from the new.
        World.Step();
        Assert.InRange(Tip(), 4, 5);

        static float Tip()
        {
            var list = new DrawList();
            list.Build();
            return list.Vertices.ToArray().Max(vertex => vertex.Place.Y);
        }
    }

    [Fact]
    public void A_layer_of_the_sky_slides_aside_and_looks_the_same_after_its_length()
    {
        // Speed is 0 so that only Way moves the layer and the corners can be compared exactly, in
        // their order as well.
        var layer = Place<ScrollingLayer>("sky", sky => (sky.Name, sky.Speed) = ("glow", 0));
        var atFirst = Corners();

        layer.Way = layer.Length;
        Assert.Equal(atFirst, Corners());
        layer.Aside = 2;
        // The shift of 2 plus 0.75 gives 2.75, which a float holds exactly, so == is enough here.
        Assert.Contains(Corners(), place => place.X == 2.75f);

        static Vector2[] Corners()
        {
            var list = new DrawList();
            list.Build();
            return [.. list.Vertices.ToArray().Select(corner => corner.Place)];
        }
    }

    [Fact]
    public void Two_pictures_of_a_sky_take_turns()
    {
        Sprites.Add(new SpriteInfo { Name = "stars", Size = new(64, 64), TrimSize = new(64, 64), UvStart = Vector2.One, UvEnd = new(2, 2) });
        var layer = Place<ScrollingLayer>("sky", sky => (sky.Name, sky.Other, sky.Speed) = ("glow", "stars", 0));
        Assert.False(IsOtherBelow());
        // One length covers both pictures, so half of it brings the other one to the bottom and
        // the whole of it brings the first one back.
        layer.Way = layer.Length / 2;
        Assert.True(IsOtherBelow());
        layer.Way = layer.Length;
        Assert.False(IsOtherBelow());

        static bool IsOtherBelow()
        {
            var list = new DrawList();
            list.Build();
            // The stars have their Uv from 1 to 2 and glow ends at 1, so the Uv tells which
            // picture a corner belongs to. MinBy takes the first of equally low corners, which
            // makes the order of the corners matter.
            return list.Vertices.ToArray().MinBy(corner => corner.Place.Y).Uv.X >= 1;
        }
    }

    [Fact]
    public void A_trail_follows_fades_and_can_be_cut_off()
    {
        var trail = Place<Trail>("trail", t => t.Seconds = 0.5f);
        for (var i = 0; i < 60; i++)
        {
            trail.Object.LocalPosition += new Vector2(0.05f, 0);
            World.Step();
        }
        var list = new DrawList();
        list.Build();
        var reach = list.Vertices.ToArray().Max(v => v.Place.X) - list.Vertices.ToArray().Min(v => v.Place.X);
        // Sixty steps of 0.05 cover 3 units in one second. The trail remembers half a second, so
        // about 1.5 units of it remain.
        Assert.InRange(reach, 1.3f, 1.6f);

        trail.Clear();
        list.Build();
        Assert.Equal(0, list.QuadCount);
    }

    [Fact]
    public void A_line_that_is_thrown_back_stays_as_wide_at_its_turn()
    {
        Place<LineDrawer>("beam", line => (line.StartWidth, line.EndWidth) = (1, 1)).Points.AddRange(new(0, 4), new(0.5f, -4), new(1, 4));
        var list = new DrawList();
        list.Build();
        // The two arms run almost straight up and down, so the spread in X just above the turn is
        // the line's width there, which should be close to 1.
        var atTurn = list.Vertices.ToArray().Where(corner => corner.Place.Y < -3.9f).Select(corner => corner.Place.X).ToArray();
        Assert.InRange(atTurn.Max() - atTurn.Min(), 0.95f, 1.05f);
    }

    private sealed class Starter : Behaviour
    {
        public Particles Emitter = null!;

        /// <summary>
        /// Runs while the tree is entering play, when the emitter on the child may not be enabled
        /// yet. Emitter must be set before that, as nothing here checks for null.
        /// </summary>
        protected override void OnEnable() => Emitter.Play();
    }
}
