/*
 * Tests Rig, which plays a RigSheet's animations on tracks, and defines Snapper, which marks call
 * here and in the pose tests. The constructor reads the sheet TestCrab: a claw on an arm on a
 * body. Tests place a Rig, start runs, advance the World, then read bones with PlaceOf or compare
 * the events gathered in _heard.
 */
namespace Quorvel.Engine.Tests;

public class RigTests : WorldTest
{
    private readonly List<string> _heard = [];

    /// <summary>
    /// 160 sheet units make one world unit. Tests also rely on the order of the animations: idle is
    /// Clips[0], snap Clips[1].
    /// </summary>
    public RigTests() => RigSheet.Read("TestCrab", """
        <Rig>
          <Bone name="body" at="0,160">
            <Part name="shell" picture="shell"/>
            <Bone name="arm" at="160,0"><Part name="claw" picture="claw" at="160,0" order="-1"/></Bone>
          </Bone>
          <Skin name="red"><Part name="shell" picture="shell_red"/></Skin>
          <Animation name="idle" seconds="1"><Bone name="body" move="0:0,0 0.5:0,16 1:0,0"/></Animation>
          <Animation name="snap" seconds="0.5">
            <Bone name="arm" turn="0:0 0.25:90 0.5:90" ease="Linear"/>
            <Part name="claw" picture="0:claw 0.2:claw_open"/>
            <Mark at="0.2" call="Snap(2)"/>
          </Animation>
          <Animation name="whirl" seconds="0.5"><Bone name="arm" turn="0:0 0.4:740 0.5:740"/></Animation>
        </Rig>
        """);

    [Fact]
    public void Runs_that_are_used_again_fade_out_of_each_other_and_end_once()
    {
        var rig = Place<Rig>("crab", r => r.Sheet = "TestCrab");
        var (idle, snap) = (rig.Figure.Clips[0], rig.Figure.Clips[1]);
        // idle starts as snap completes, so at 0.55 seconds the arm is about halfway from 90 to 0,
        // and at 0.7 it is there. idle gives way to the next snap before its own second is up.
        rig.Completed += play =>
        {
            _heard.Add(play.Name);
            rig.Show(idle, loops: true);
        };
        for (var round = 0; round < 3; round++)
        {
            rig.Show(snap);
            World.Run(0.48);
            rig.PlaceOf("arm", out var turn);
            Assert.Equal(90, turn, 2);
            World.Run(0.07);
            rig.PlaceOf("arm", out turn);
            Assert.InRange(turn, 30, 60);
            World.Run(0.15);
            rig.PlaceOf("arm", out turn);
            Assert.Equal(0, turn, 2);
        }
        Assert.Equal(["snap", "snap", "snap"], _heard);
    }

    [Fact]
    public void Bones_carry_each_other_and_tracks_add_up()
    {
        var rig = Place<Rig>("crab", r => r.Sheet = "TestCrab");
        rig.Object.LocalPosition = new(1, 0);
        rig.Play("snap", track: 1, mix: 0);
        World.Run(0.5);
        // idle on track 0 has lifted the body by 16, so y is (160 + 16) / 160 = 1.1, and x is the
        // object's 1 plus the arm's 160 / 160. snap turns the arm on track 1 without undoing that.
        Near(new(2, 1.1f), rig.PlaceOf("arm", out var turn));
        Assert.Equal(90, turn, 2);

        rig.PlayEmpty(track: 1, mix: 0.2f);
        World.Run(0.1);
        rig.PlaceOf("arm", out turn);
        Assert.InRange(turn, 30, 60);
        World.Run(0.2);
        rig.PlaceOf("arm", out turn);
        Assert.Equal(0, turn, 2);
        Assert.Null(rig.Current(1));
    }

    [Fact]
    public void What_rides_on_a_mirrored_figure_is_mirrored_with_it()
    {
        var rig = Place<Rig>("crab", r => r.Sheet = "TestCrab");
        rig.Object.LocalScale = new(-1, 1);
        rig.Play("snap", mix: 0);
        var rider = new SceneObject("rider", rig.Object);
        rider.Add<BoneRider>().Bone = "arm";
        World.Run(0.5);
        // Up turned by 90 degrees would be (-1, 0); the negative x scale makes it (1, 0).
        Near(new(1, 0), rider.Up);
    }

    [Fact]
    public void What_has_spun_round_does_not_spin_back_as_it_fades()
    {
        var rig = Place<Rig>("crab", r => r.Sheet = "TestCrab");
        rig.Play("whirl", track: 1, mix: 0);
        World.Run(0.5);
        rig.PlayEmpty(track: 1, mix: 0.2f);
        for (var step = 0; step < 15; step++)
        {
            World.Step();
            rig.PlaceOf("arm", out var turn);
            // 740 is two full turns and 20 degrees, so the fade has to go from 20 to 0, not back
            // through both turns.
            Assert.InRange(turn, -0.01f, 20.01f);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_figure_idles_from_the_start_unless_it_waits_to_be_told(bool idles) =>
        Assert.Equal(idles, Place<Rig>("crab", r => (r.Sheet, r.PlaysOnEnable) = ("TestCrab", idles)).Current(0) != null);

    [Fact]
    public void A_figure_reaches_as_far_as_its_outermost_part() => Assert.Equal(3.5f, RigSheet.Get("TestCrab").Reach, 2);

    [Fact]
    public void An_animation_tells_its_start_marks_runs_and_end_and_calls_up_the_tree()
    {
        var shooter = Place<Snapper>("boss");
        var rig = shooter.Object.AddChild("crab").Add<Rig>();
        rig.Sheet = "TestCrab";
        rig.Began += p => _heard.Add($"start {p.Name}");
        rig.Marked += m => _heard.Add($"mark {m.Mark}");
        rig.Ended += p => _heard.Add($"end {p.Name}");
        rig.Completed += p =>
        {
            _heard.Add($"complete {p.Name}");
            if (p.Name == "snap") rig.Play("idle", loops: true);
        };
        var play = rig.Play("snap");
        World.Run(0.6);
        // The mark's Snap(2) finds its method on the parent object. idle is asked for inside
        // Completed, yet its start is told after snap's end.
        Assert.Equal("start snap, mark Snap(2), complete snap, end snap, start idle", string.Join(", ", _heard));
        Assert.Equal((2, true), (shooter.Snaps, play.Finished));
        Assert.Equal(0.25f, Faster(rig), 3);
    }

    [Fact]
    public void A_run_that_is_used_again_is_as_new()
    {
        var shooter = Place<Snapper>("boss");
        var rig = shooter.Object.AddChild("crab").Add<Rig>();
        rig.Sheet = "TestCrab";
        var used = new HashSet<RigPlay>();
        // Plays snap until Play hands out a run it has given before, for which Add returns false.
        // At speed 60 the half second passes within a step; the cap ends the search if none comes
        // back.
        while (rig.Play("snap") is var play && used.Add(play) && used.Count < 100_000)
        {
            play.Speed = 60;
            World.Step();
        }
        Assert.InRange(used.Count, 2, 99_999);
        // The run handed out again must have lost its speed of 60 and its finished state: it lasts
        // half a second and calls its mark once, adding 2.
        var (again, snaps) = (rig.Current()!, shooter.Snaps);
        World.Run(0.4);
        Assert.False(again.Finished);
        World.Run(0.2);
        Assert.Equal((true, 2), (again.Finished, shooter.Snaps - snaps));
    }

    [Fact]
    public void A_missing_animation_completes_all_the_same()
    {
        Log.On = false;
        var rig = Place<Rig>("crab", r => r.Sheet = "NoSuchRig");
        var play = rig.Play("dance");
        // An unknown animation gets a run of about half a second, so whoever waits for its end is
        // released.
        World.Run(0.4);
        Assert.False(play.Finished);
        World.Run(0.2);
        Assert.True(play.Finished);
    }

    [Fact]
    public void Mistakes_in_a_rig_name_their_lines()
    {
        var wrong = Assert.Throws<TemplateException>(() => RigSheet.Read("Bad", """
            <Rig>
              <Bone name="body"><Part name="shell" picture="x" colour="3"/></Bone>
              <Animation name="idle"><Bone name="bdoy" turn="0:0"/><Part name="shell" tint="0;red"/></Animation>
            </Rig>
            """));
        Assert.Equal(["Bad.xml(2): a Part has no colour.", "Bad.xml(3): no bone is called bdoy. Did you mean body?",
            "Bad.xml(3): tint: \"0;red\" is no key: write time:value"], wrong.Mistakes.Select(m => m.ToString()));
    }

    /// <summary>
    /// At double speed the half second of snap counts as 0.25. The rig stays that fast afterwards.
    /// </summary>
    private static float Faster(Rig rig)
    {
        rig.Speed = 2;
        return rig.LengthOf("snap");
    }

    private static void Near(Vector2 expected, Vector2 actual) => Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"{actual} instead of {expected}");
}

/// <summary>
/// Marks call Snap and Shoot by the names written in the XML, so renaming them breaks those sheets.
/// Snaps adds up the arguments, not the calls; Calls keeps the time of each Shoot.
/// </summary>
public sealed class Snapper : Behaviour
{
    public int Snaps { get; private set; }

    public List<string> Calls { get; } = [];

    public void Snap(int count) => Snaps += count;

    public void Shoot() => Calls.Add($"{Time.Now:0.00}");
}
