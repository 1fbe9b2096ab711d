/*
 * Tests how a Poses component picks, plays and leaves the poses of a PoseSet. The constructor
 * spawns one XML template anew for every test and keeps its Poses and the Snapper beside it. Tests
 * push it with Trigger, SetFlag or Play, let World time pass, then check the current pose and the
 * times Snapper noted when Shoot was called.
 */
namespace Quorvel.Engine.Tests;

public class PoseTests : WorldTest
{
    private readonly Poses _poses;
    private readonly Snapper _gun;

    public PoseTests()
    {
        Templates.Read("TestPosed", """
            <Object>
              <Snapper/>
              <Poses/>
              <PoseSet>
                <Poses>
                  <Pose Name="idle" Loops="true"/>
                  <Pose Name="stun" If="isStun" Loops="true"/>
                  <Pose Name="attack" On="isAttack1" Seconds="1" Marks="0.25:Shoot 0.5:Shoot"/>
                  <Pose Name="silent" On="isAttack2" Seconds="1" Next="rest"/>
                  <Pose Name="rest" Seconds="0.5"/>
                  <Pose Name="leap" On="isLeap" From="idle"/>
                  <Pose Name="burst" Marks="0.25:Play(rest) 0.25:Shoot"/>
                </Poses>
              </PoseSet>
            </Object>
            """);
        var thing = Templates.Spawn("TestPosed");
        (_poses, _gun) = (thing.Need<Poses>(), thing.Need<Snapper>());
    }

    [Fact]
    public void A_trigger_leads_to_its_pose_and_back()
    {
        // Shoot is named as a call this trigger must bring. Both marks bring it, so nothing is
        // added when the one-second pose ends, and the count stays 2.
        _poses.Trigger("isAttack1", "Shoot");
        Assert.Equal("attack", _poses.Current!.Name);
        World.Run(0.9);
        Assert.Equal(["0.25", "0.50"], _gun.Calls);
        World.Run(0.3);
        Assert.Equal("idle", _poses.Current!.Name);
        Assert.Equal(2, _gun.Calls.Count);
    }

    [Fact]
    public void Marks_of_one_moment_all_come_though_the_first_leads_on()
    {
        // Play(rest) changes the pose in the middle of the marks due at 0.25, and Shoot, written
        // behind it, must still be called.
        _poses.Play("burst");
        World.Run(0.3);
        Assert.Equal(("rest", 1), (_poses.Current!.Name, _gun.Calls.Count));
    }

    [Theory]
    [InlineData("isAttack2", 1.04)]   // the pose has no mark: at its end
    [InlineData("isAttack9", 0.5)]    // no pose answers at all
    public void A_forgotten_mark_is_made_up_for(string trigger, double at)
    {
        // No mark calls Shoot here, so it is made up for: when silent ends after its second, or
        // half a second on when no pose takes the trigger.
        _poses.Trigger(trigger, "Shoot");
        World.Run(3);
        Assert.Equal(at, double.Parse(Assert.Single(_gun.Calls), System.Globalization.CultureInfo.InvariantCulture), 0.05);
    }

    [Fact]
    public void A_flag_holds_its_pose_and_what_was_asked_meanwhile_follows()
    {
        _poses.SetFlag("isStun", true);
        // The attack waits behind the held stun and begins inside the SetFlag call that clears it,
        // before any step. Switching the object off and on returns to idle.
        _poses.Trigger("isAttack1");
        World.Run(2);
        Assert.Equal("stun", _poses.Current!.Name);
        _poses.SetFlag("isStun", false);
        Assert.Equal("attack", _poses.Current!.Name);
        _poses.Object.Active = false;
        _poses.Object.Active = true;
        Assert.Equal("idle", _poses.Current!.Name);
    }

    [Fact]
    public void A_pose_that_may_only_follow_another_waits_for_it()
    {
        _poses.SetFlag("isStun", true);
        _poses.Trigger("isLeap");
        World.Run(1);
        Assert.Equal("stun", _poses.Current!.Name);
        _poses.SetFlag("isStun", false);
        // leap may follow idle alone, so idle comes first and the step lets the waiting trigger
        // through.
        World.Step();
        Assert.Equal("leap", _poses.Current!.Name);
    }

    [Fact]
    public void A_pose_starts_its_tweens_and_allocates_nothing_for_it()
    {
        Templates.Read("TestFlinching", """
            <Object>
              <Poses/>
              <PoseSet><Poses><Pose Name="idle" Loops="true"/><Pose Name="hurt" Tweens="skin"/></Poses></PoseSet>
              <Object name="skin"><TweenScale From="0.5,0.5" To="1,1" Duration="0.2" PlaysOnEnable="false"/></Object>
            </Object>
            """);
        var poses = Templates.Spawn("TestFlinching").Need<Poses>();
        poses.Play("hurt");
        World.Run(0.3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // The first run is over, as its tween takes 0.2 of the 0.3 seconds. This one must reuse
        // what it left and set the From scale at once.
        poses.Play("hurt");
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(0.5f, poses.Object.Find("skin")!.LocalScale.X);
    }

    [Fact]
    public void A_mark_that_could_never_be_called_is_refused() => Assert.Throws<FormatException>(static () => PoseMark.Parse("0.05:@ring.Play"));

    [Fact]
    public void A_set_is_swapped_whole()
    {
        var other = Templates.Read("TestOtherPoses", """<Object><PoseSet><Poses><Pose Name="angry" Loops="true"/></Poses></PoseSet></Object>""");
        _poses.Use(other.Get<PoseSet>());
        Assert.Equal("angry", _poses.Current!.Name);
        // The old set's poses are gone, so Play finds no attack and answers false.
        Assert.False(_poses.Play("attack"));
    }
}
