namespace Quorvel.Engine.Tests;

public class ContactTests : WorldTest
{
    [Fact]
    public void Both_sides_hear_enter_stay_and_exit()
    {
        var (a, b) = (Circle("a", 0), Circle("b", 0.9f));
        World.Step();
        World.Step();
        b.Object.LocalPosition = new(3, 0);
        World.Step();
        Assert.Equal("enter b, stay b, exit b", a.Heard);
        Assert.Equal("enter a, stay a, exit a", b.Heard);
    }

    [Fact]
    public void Leaving_play_ends_the_touch_and_a_second_life_begins_a_new_one()
    {
        var (a, b) = (Circle("a", 0), Circle("b", 0.5f));
        World.Step();
        b.Object.Active = false;
        World.Step();
        b.Object.Active = true;
        World.Step();
        Assert.Equal("enter b, exit b, enter b", a.Heard);
    }

    [Fact]
    public void Both_sides_are_told_of_a_deadly_touch_and_the_dead_touches_nobody_else()
    {
        var bullet = Circle("bullet", 0);
        var (first, second) = (Circle("first", 0.1f), Circle("second", -0.1f));
        bullet.DiesAtTouch = true;
        World.Step();
        Assert.Equal("enter first", bullet.Heard);
        Assert.Equal("enter bullet, enter second, exit bullet", first.Heard);
        Assert.Equal("enter first", second.Heard);
    }

    [Fact]
    public void Layers_keep_pairs_apart_and_size_nothing_touches_nothing()
    {
        Layers.Touch(0, 5, false);
        var (a, b, c) = (Circle("a", 0), Circle("b", 0), Circle("c", 0));
        b.Object.Layer = 5;
        c.Get<CircleShape>()!.Radius = 0;
        World.Step();
        World.Step();
        Assert.Equal("", a.Heard);
        c.Get<CircleShape>()!.Radius = 1;
        World.Step();
        Assert.Equal("enter c", a.Heard);
    }

    [Fact]
    public void Rays_and_areas_find_shapes_in_a_stable_order()
    {
        var near = Box(new(0, 2));
        var far = Box(new(0, 5));
        near.Object.Layer = far.Object.Layer = 3;
        near.Object.LocalRotation = 45;
        World.Step();

        var hit = Contacts.Ray(default, new(0, 1), 10, 1u << 3)!.Value;
        Assert.Same(near, hit.Shape);
        Assert.Equal(2 - MathF.Sqrt(0.5f), hit.Distance, 3);
        var hits = new List<RayHit>();
        Contacts.RayAll(new(0, 9), new(0, -1), 20, hits);
        Assert.Equal([far, near], hits.Select(h => h.Shape));
        Assert.Equal(new Vector2(0, 1), hits[0].Normal);
        Assert.Null(Contacts.Ray(default, new(0, 1), 10, 1u << 4));

        var found = new List<Shape>();
        Contacts.Circle(new(0, 5), 3.5f, found);
        Assert.Equal([near, far], found);
        (far.Object.Active, far.Object.Active) = (false, true);
        Contacts.Box(new(0, 5), new(1, 1), found);
        Assert.Equal([far], found);
        Contacts.Circle(new(0, 8), 2.4f, found);
        Assert.Empty(found);
    }

    private static BoxShape Box(Vector2 place)
    {
        var box = Place<BoxShape>();
        box.Object.LocalPosition = place;
        return box;
    }

    private static Listener Circle(string name, float x)
    {
        var thing = new SceneObject(name) { LocalPosition = new(x, 0) };
        thing.Add<CircleShape>();
        return thing.Add<Listener>();
    }

    private sealed class Listener : Behaviour
    {
        public bool DiesAtTouch;
        private readonly List<string> _heard = [];

        public string Heard => string.Join(", ", _heard);

        protected override void OnTriggerEnter(Contact contact)
        {
            _heard.Add("enter " + contact.Object.Name);
            if (DiesAtTouch) Object.Active = false;
        }

        protected override void OnTriggerStay(Contact contact) => _heard.Add("stay " + contact.Object.Name);
        protected override void OnTriggerExit(Contact contact) => _heard.Add("exit " + contact.Object.Name);
    }
}
