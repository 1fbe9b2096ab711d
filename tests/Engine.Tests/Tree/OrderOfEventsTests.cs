/*
 * Pins down the order in which the engine runs callbacks, routines, tweens, posted work and quit
 * handlers. Teller and Herald are probes that write their object's name and the callback into the
 * static list Events, and the tests compare that list with the expected lines after stepping the
 * world. Setting up can write lines too, so tests clear the list again before the part they
 * measure.
 */
using System.Collections;

namespace Quorvel.Engine.Tests;

public class OrderOfEventsTests : WorldTest
{
    private static readonly List<string> Events = [];

    /// <summary>
    /// xUnit makes a new instance for each test, but the static list outlives it.
    /// </summary>
    public OrderOfEventsTests() => Events.Clear();

    [Fact]
    public void One_frame_runs_in_the_order_of_the_guide()
    {
        var teller = Place<Teller>("a");
        var wall = Place<CircleShape>("wall");
        teller.Object.Add<CircleShape>();
        Tweens.To(() => 0f, _ => Events.Add("tween"), 1, 1);
        World.Post(() => Events.Add("from another thread"));
        // Post only queues its call, so that line comes after this clear and heads the expected
        // list.
        Events.Clear();

        World.Step();

        Assert.Equal(
            ["from another thread", "a start", "a touch", "a update", "a routine", "tween", "a late update", "a end of frame", "a destroy"],
            Events);
        Assert.True(wall.Alive());
        // Work destroys the object at the end of the frame, and the same step still carries that
        // out.
        Assert.False(teller.Alive());
    }

    [Fact]
    public void What_began_last_ends_first_when_the_game_is_closed()
    {
        World.Quitting += () => Events.Add("line");
        World.Quitting += () => Events.Add("level");
        // Handlers run last added first; a plain C# event would give "line" before "level".
        World.Quit();
        Assert.Equal(["level", "line"], Events);
    }

    [Fact]
    public void Nothing_goes_on_after_the_end()
    {
        Place<Teller>("a");
        // The quit waits in the queue and runs ahead of the starts, so not even "a start" is
        // written.
        World.Post(World.Quit);
        Events.Clear();

        World.Run(1);

        Assert.Empty(Events);
    }

    [Fact]
    public void What_is_kept_lives_even_before_the_first_scene()
    {
        World.Reset();
        Events.Clear();
        new SceneObject("early").Add<Herald>().Object.KeepAcrossScenes();
        Assert.Contains("early wake", Events);
    }

    [Fact]
    public void A_scene_change_ends_the_old_whole_before_the_new_wakes()
    {
        Scenes.Source = name => name == "Next" ? () =>
        {
            new SceneObject("b").Add<Herald>();
            new SceneObject("c").Add<Herald>();
        } : null;
        Place<Herald>("a");
        new SceneObject("kept").Add<Herald>().Object.KeepAcrossScenes();
        Chain.Start().Play(Endless());
        Events.Clear();

        Scenes.Load("Next");
        // Load only takes the request; the change itself happens in the steps below.
        Assert.Empty(Events);
        World.Step();
        World.Step();

        Assert.Equal(["a start", "kept start", "chain stopped", "a destroy", "b wake", "b enable", "c wake", "c enable", "b start", "c start"], Events);
    }

    private static IEnumerator Endless()
    {
        // Only disposing the iterator gets out of this loop, so the line in the finally shows that
        // the routine was disposed and not just dropped. An iterator that was never advanced would
        // skip the finally.
        try
        {
            while (true) yield return null;
        }
        finally
        {
            Events.Add("chain stopped");
        }
    }

    private sealed class Teller : Behaviour
    {
        protected override void OnStart()
        {
            Tell("start");
            Run(Work());
        }

        protected override void OnTriggerEnter(Contact contact) => Tell("touch");
        protected override void OnUpdate() => Tell("update");
        protected override void OnLateUpdate() => Tell("late update");
        protected override void OnDestroy() => Tell("destroy");

        private IEnumerator Work()
        {
            yield return null;
            Tell("routine");
            yield return Wait.EndOfFrame;
            Tell("end of frame");
            Object.Destroy();
        }

        private void Tell(string what) => Events.Add($"{Object.Name} {what}");
    }

    private sealed class Herald : Behaviour
    {
        protected override void OnWake() => Events.Add($"{Object.Name} wake");
        protected override void OnEnable() => Events.Add($"{Object.Name} enable");
        protected override void OnStart() => Events.Add($"{Object.Name} start");
        protected override void OnDestroy() => Events.Add($"{Object.Name} destroy");
    }
}
