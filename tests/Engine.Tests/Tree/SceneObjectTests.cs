/*
 * Checks the life of a scene object: its place under a parent, its wake and enable calls, copying
 * from a template, and destruction. The tests build small trees by hand and read the results from
 * Counter, which counts its callbacks, and Owner, which holds references for a copy to carry over.
 * Destruction is spread over time, so those tests look at the tree both before and after a step.
 */
namespace Quorvel.Engine.Tests;

public class SceneObjectTests : WorldTest
{
    [Fact]
    public void Children_ride_along_and_keep_their_place_when_they_change_parent()
    {
        var parent = new SceneObject("parent") { LocalPosition = new(1, 2), LocalRotation = 90, LocalScale = new(2, 2) };
        var child = parent.AddChild("child");
        child.LocalPosition = new(1, 0);
        // The parent doubles (1, 0) to (2, 0), turns it by 90 degrees to (0, 2) and adds its own
        // (1, 2), which gives (1, 4).
        Assert.Equal(1, child.Position.X, 4);
        Assert.Equal(4, child.Position.Y, 4);
        Assert.Equal(90, child.Rotation);

        child.SetParent(null);
        Assert.Equal(4, child.LocalPosition.Y, 4);
        Assert.Equal(2, child.LocalScale.X);

        parent.LocalPosition = new(5, 5);
        child.SetParent(parent, keepWorldPlace: false);
        // The local place (1, 4) is now read under the parent as it stands: doubled to (2, 8),
        // turned to (-8, 2), moved by (5, 5) to (-3, 7).
        Assert.Equal(7, child.Position.Y, 4);
    }

    [Fact]
    public void Wake_comes_once_at_the_first_activation_and_enable_each_time()
    {
        var parent = new SceneObject("parent") { Active = false };
        var counter = parent.AddChild().Add<Counter>();
        // Under an inactive parent the added part gets no callback yet, not even its wake.
        Assert.Equal((0, 0, 0), (counter.Wakes, counter.Enables, counter.Disables));
        parent.Active = true;
        parent.Active = false;
        parent.Active = true;
        Assert.Equal((1, 2, 1), (counter.Wakes, counter.Enables, counter.Disables));
    }

    [Fact]
    public void A_copy_points_at_its_own_parts_and_keeps_outer_references()
    {
        var outside = Place<Counter>("outside");
        var template = SceneObject.NewTemplate("ship");
        var gun = template.AddChild("gun").Add<Counter>();
        var owner = template.Add<Owner>();
        (owner.Inner, owner.Outer, owner.All) = (gun, outside, [gun, outside]);
        owner.Clicked.Bind(new BoundCall(gun, typeof(Counter).GetMethod(nameof(Counter.Count))!));
        World.Run(0.1);
        // A template stays asleep while the world runs; only its copy wakes.
        Assert.Equal(0, gun.Wakes);

        var copy = template.Copy().Need<Owner>();

        Assert.Same(copy.Object.Child("gun")!.Get<Counter>(), copy.Inner);
        Assert.Same(outside, copy.Outer);
        Assert.Same(copy.Inner, copy.All[0]);
        Assert.Same(outside, copy.All[1]);
        copy.Clicked.Invoke();
        // The bound call was turned to the copy's own gun as well, so the template's gun counts
        // nothing.
        Assert.Equal((1, 0), (copy.Inner!.Counted, gun.Counted));
        Assert.Equal(1, copy.Inner.Wakes);
    }

    [Fact]
    public void A_destroyed_thing_reads_as_missing()
    {
        var thing = Place<Counter>();
        thing.Object.Destroy();
        // Destroy only marks the object, which stays alive until the step has run.
        Assert.True(thing.Alive());
        World.Step();
        Assert.False(thing.Alive());
        Assert.False(thing.Object.Alive());
        Assert.Null(thing.OrNull());
        Assert.Null(Scenes.Find<Counter>(alsoInactive: true));
    }

    [Fact]
    public void Whoever_holds_a_part_of_what_was_destroyed_holds_nothing_else_of_it()
    {
        var root = new SceneObject("screen") { LocalPosition = new(3, 0) };
        var (part, other) = (root.AddChild("part").Add<Counter>(), root.AddChild("other"));
        other.Add<Counter>();
        root.DestroyNow();
        // Whoever goes through the tree in this frame still can.
        Assert.Equal(2, root.Children.Count);
        World.Step();
        // The step cuts the links between the destroyed objects, so a reference to one part no
        // longer keeps the rest in memory. The part still tells its last place, 3 from the root.
        Assert.Empty(root.Children);
        Assert.Empty(other.Behaviours);
        Assert.Equal(3, part.Object.Position.X);
    }

    private sealed class Owner : Behaviour
    {
        public Counter? Inner;
        public Counter? Outer;
        public Counter[] All = [];
        public EventCalls Clicked = new();
    }

    private sealed class Counter : Behaviour
    {
        public int Wakes { get; private set; }
        public int Enables { get; private set; }
        public int Disables { get; private set; }
        public int Counted { get; private set; }
        public void Count() => Counted++;
        protected override void OnWake() => Wakes++;
        protected override void OnEnable() => Enables++;
        protected override void OnDisable() => Disables++;
    }
}
