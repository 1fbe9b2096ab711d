/*
 * Reads templates from XML and checks the objects that come out, or the mistakes that are told.
 * Templates.Read keeps a template under its name, by which Spawn, Get, Use and settings find it;
 * the small ones are therefore read before those that mention them. Settings go by name into the
 * public fields of the nested classes at the end, above all Turret. Mistakes come together in one
 * TemplateException, or from TemplateCheck as a plain sequence.
 */
namespace Quorvel.Engine.Tests;

public class TemplateTests : WorldTest
{
    [Fact]
    public void A_copy_has_all_settings_and_its_own_parts()
    {
        Templates.Read("Pellet", """<Object tag="EnemyBullet"><CircleShape Radius="0.2"/></Object>""");
        Templates.Read("TestWasp", """
            <Object tag="Enemy" at="0,2" turn="180" scale="2">
              <CircleShape Radius="0.4" Offset="0,-0.1"/>
              <Turret Bullet="Pellet" Barrel="@barrel" Muzzles="@barrel; @self" Pause="1.5" Mood="Angry" Tint="FF0000" Angles="0 45 90"
                  Wobble="0:0 1:1" Pace="Real">
                <Stages>
                  <TurretStage Health="0.5" Aim="@barrel"/>
                  <TurretStage Health="0.2"/>
                </Stages>
              </Turret>
              <Object name="barrel" at="0,-0.4" active="false"/>
            </Object>
            """);

        var first = Templates.Spawn("TestWasp");
        // A parent and a place are given, so (1, 1) replaces the at of the file.
        var second = Templates.Spawn("TestWasp", first, new(1, 1));

        var turret = second.Need<Turret>();
        Assert.Equal(("TestWasp", "Enemy", new Vector2(0, 2), 180f), (first.Name, first.Tag, first.Position, first.Rotation));
        Assert.Equal(new Vector2(1, 1), second.LocalPosition);
        // References between parts must lead to the copy's own parts, or second would steer the
        // barrel of first or of the template.
        Assert.Same(second.Child("barrel"), turret.Barrel);
        Assert.Equal([turret.Barrel, second], turret.Muzzles);
        // Another template is shared by reference and not copied along.
        Assert.Same(Templates.Get("Pellet"), turret.Bullet);
        Assert.Equal((1.5f, Mood.Angry, new Colour(1, 0, 0), Clock.Real), (turret.Pause, turret.Mood, turret.Tint, turret.Pace));
        Assert.Equal([0f, 45, 90], turret.Angles);
        // The curve runs from 0:0 to 1:1, so halfway it stands at 0.5.
        Assert.Equal(0.5f, turret.Wobble!.At(0.5f), 3);
        Assert.Equal([0.5f, 0.2f], turret.Stages.Select(s => s.Health));
        Assert.Same(turret.Barrel, turret.Stages[0].Aim);
        // Stages are objects inside a list; if the copies shared them, a change in one would show
        // in the other.
        Assert.NotSame(first.Need<Turret>().Stages[0], turret.Stages[0]);
        Assert.False(turret.Barrel.Active);
    }

    [Fact]
    public void A_used_template_is_changed_by_name_and_class()
    {
        Templates.Read("TestFlame", """
            <Object><CircleShape Radius="1"/><Turret Barrel="@core" Pause="3"/><Object name="core" at="0,1"/></Object>
            """);
        // Inside Use, an element whose class or name the template already has changes what is
        // there; a new one, such as BoxShape, is added.
        var ship = Templates.Read("TestShip", """
            <Object>
              <Use template="TestFlame" name="left" at="-1,0"><Turret Pause="5"/></Use>
              <Use template="TestFlame" name="right"><Object name="core" at="0,9"><CircleShape/></Object><BoxShape/></Use>
            </Object>
            """);

        var (left, right) = (ship.Child("left")!, ship.Child("right")!);
        Assert.Equal((5f, 3f), (left.Need<Turret>().Pause, right.Need<Turret>().Pause));
        // The core on the right moves from 1 to 9 while the left one keeps the 1 of the file, so a
        // change stays within its own Use.
        Assert.Equal((1f, 9f), (left.Child("core")!.LocalPosition.Y, right.Child("core")!.LocalPosition.Y));
        Assert.Same(right.Child("core"), right.Need<Turret>().Barrel);
        Assert.Same(left.Child("core"), left.Need<Turret>().Barrel);
        Assert.NotNull(right.Child("core")!.Get<CircleShape>());
        // CircleShape and Turret come from TestFlame and BoxShape is added; the other CircleShape
        // went to the core.
        Assert.Equal(3, right.Behaviours.Count);
    }

    [Theory]
    [InlineData("""<Object name="drone"><Object name="barrel"/></Object><Object name="barrel" at="0,1"/>""")]
    [InlineData("""<Object name="drone"><Object name="arm"><Object name="barrel"/></Object></Object><Object name="deck">"""
        + """<Object name="barrel" at="0,1"/></Object>""")]
    public void A_name_means_ones_own_part_before_that_of_an_inner_piece(string parts)
    {
        // The barrel at Y 1 comes later in the file but lies nearer to the ship, at depth 1
        // against 2, then 2 against 3. A search in reading order would meet the one at Y 0 first.
        var ship = Templates.Read("TestCarrier", $"""<Object name="ship"><Turret Barrel="@barrel"/>{parts}</Object>""");
        Assert.Equal(1, ship.Need<Turret>().Barrel.LocalPosition.Y);
    }

    [Fact]
    public void A_relative_of_a_class_takes_its_place_with_its_settings_also_through_several_files()
    {
        Templates.Read("TestGun", """<Object><Turret Pause="3" Barrel="@barrel"/><Object name="barrel"/></Object>""");
        Templates.Read("TestPair", """<Object><Use template="TestGun" name="gun"><Turret Mood="Angry"/></Use></Object>""");
        // Each layer leaves its mark: Pause and Barrel come from TestGun, Mood from TestPair,
        // Armour from here.
        var pair = Templates.Read("TestIronPair", """<Use template="TestPair"><Object name="gun"><IronTurret instead="Turret" Armour="7"/></Object></Use>""");
        var gun = pair.Child("gun")!.Need<IronTurret>();
        Assert.Equal((3f, Mood.Angry, 7, "barrel"), (gun.Pause, gun.Mood, gun.Armour, gun.Barrel.Name));
        // IronTurret is a Turret too, so a single find proves that the old one was replaced and
        // not joined.
        Assert.Single(pair.Child("gun")!.GetAll<Turret>(alsoInactive: true));

        // TestGun has no Turet to replace, which is a mistake and not a reason to add a second
        // gun.
        var wrong = Assert.Throws<TemplateException>(() => Templates.Read("Wrong", """<Use template="TestGun"><IronTurret instead="Turet"/></Use>"""));
        Assert.Contains(wrong.Mistakes, mistake => mistake.Text.Contains("instead"));
    }

    [Fact]
    public void Events_call_methods_with_arguments_for_a_parameter_and_later()
    {
        // Semicolons part the calls, except inside quotes. A number before a colon limits a call
        // to an Invoke with that number, and "after" delays it. Turn(4,5) feeds two numbers into
        // one Vector2.
        Templates.Read("TestCaller", """
            <Object>
              <Turret Fired="Note(1, 'a;b'); @other.Note(2); 7:@other.Turret.Note(3) ; Turn(4,5) after 0.5; @other.Active=false after 1"/>
              <Object name="other"><Turret/></Object>
            </Object>
            """);
        var caller = Templates.Spawn("TestCaller");
        var (own, other) = (caller.Need<Turret>(), caller.Child("other")!);

        own.Fired.Invoke();
        Assert.Equal(["1 a;b"], own.Notes);
        Assert.Equal(["2 -"], other.Need<Turret>().Notes);
        // Calls without a number run for 7 too, so Note(1) and Note(2) come a second time and
        // Note(3) for the first.
        own.Fired.Invoke(7);
        Assert.Equal(["2 -", "2 -", "3 -"], other.Need<Turret>().Notes);
        // 0.6 is past the delay of 0.5, so both Turns have come, but short of 1; the next 0.5
        // makes 1.1 and switches the other off.
        World.Run(0.6);
        Assert.Equal(["1 a;b", "1 a;b", "<4, 5>", "<4, 5>"], own.Notes);
        Assert.True(other.Active);
        World.Run(0.5);
        Assert.False(other.Active);
    }

    [Fact]
    public void All_mistakes_of_a_file_are_told_at_once_with_their_lines()
    {
        Log.On = false;
        var wrong = Assert.Throws<TemplateException>(() => Templates.Read("Wrong", """
            <Object tga="Enemy">
              <CircelShape Radius="1"/>
              <CircleShape Radios="1"/>
              <CircleShape Radius="big"/>
              <Turret Barrel="@barel" Bullet="NoSuchThing" Mood="Angri"
                Fired="Nota(1); Note(2)"/>
              <Turret Fired="Note(1,2,3)"/>
              <Use template="NoSuchFile"/>
              <Object name="barrel" Size="3"/>
              <Object layer="NoLayer"><Turret Barrel="@barrel" Sight="@barrel"/></Object>
            </Object>
            """));
        Assert.Equal(
            [
                "Wrong.xml(1): an object has no tga. Did you mean tag?",
                "Wrong.xml(2): there is no class CircelShape. Did you mean CircleShape?",
                "Wrong.xml(3): CircleShape has no Radios. Did you mean Radius?",
                "Wrong.xml(4): CircleShape.Radius: \"big\" is no number that fits here",
                "Wrong.xml(5): Turret.Barrel: no object here is called barel. Did you mean barrel?",
                "Wrong.xml(5): Turret.Bullet: there is no template NoSuchThing.",
                "Wrong.xml(5): Turret.Mood: there is no Mood Angri. Did you mean Angry?",
                "Wrong.xml(6): Turret.Fired: nothing on Wrong has a method Nota. Did you mean Note?",
                "Wrong.xml(7): Turret.Fired: Turret.Note takes 2 arguments, not 3",
                "Wrong.xml(8): there is no template NoSuchFile.",
                "Wrong.xml(9): an object has no Size; settings stand on its behaviours",
                "Wrong.xml(10): There is no layer NoLayer",
                "Wrong.xml(10): Turret.Sight: barrel has no CircleShape",
            ],
            wrong.Mistakes.OrderBy(m => m.Line).ThenBy(m => m.Text).Select(m => m.ToString()));
    }

    [Fact]
    public void A_scene_file_fills_a_scene_whose_roots_know_each_other()
    {
        Templates.Read("TestArena", """
            <Scene>
              <Object name="ship" at="0,-6"><CircleShape/></Object>
              <Object name="gun" at="0,6"><Turret Barrel="@ship"/></Object>
            </Scene>
            """);
        Scenes.Load("TestArena");
        World.Step();
        var scene = Scenes.Current!;
        Assert.Equal(["ship", "gun"], scene.Roots.Select(r => r.Name));
        Assert.Same(scene.Roots[0], scene.Find<Turret>()!.Barrel);
        Assert.Equal(-6, scene.Roots[0].Position.Y);
    }

    [Fact]
    public void Settings_that_do_not_fit_each_other_are_told_with_the_line_of_their_behaviour()
    {
        // The XML is sound and the value readable; the complaint comes from Fuse.Mistakes, and the
        // check returns it with the line of the Fuse element instead of throwing.
        var mistakes = TemplateCheck.Of("Mine", """
            <Object>
              <Object name="charge">
                <Fuse Seconds="0"/>
              </Object>
            </Object>
            """);
        Assert.Equal(["Mine.xml(3): Fuse: it never burns"], mistakes.Select(mistake => $"{mistake}"));
    }

    public enum Mood { Calm, Angry }

    private sealed class IronTurret : Turret
    {
        public int Armour;
    }

    private sealed class Fuse : Behaviour, IChecksSettings
    {
        public float Seconds = 1;

        /// <summary>
        /// Zero and below are a mistake; an empty result means that the settings fit.
        /// </summary>
        public IEnumerable<string> Mistakes() => Seconds > 0 ? [] : ["it never burns"];
    }

    /// <summary>
    /// Not sealed, since IronTurret derives from it. The field names are the attribute names in the
    /// XML, so renaming one breaks the templates above.
    /// </summary>
    private class Turret : Behaviour
    {
        public SceneObject? Bullet;
        public SceneObject Barrel = null!;
        public SceneObject[] Muzzles = [];
        public CircleShape? Sight;
        public float Pause;
        public Mood Mood;
        public Colour Tint;
        public float[] Angles = [];
        public Curve? Wobble;
        public Clock Pace = Clock.Game;
        public List<TurretStage> Stages = [];
        public EventCalls Fired = new();

        public List<string> Notes { get; } = [];

        /// <summary>
        /// The default lets the XML leave out the second argument: Note(2) is kept as "2 -".
        /// </summary>
        public void Note(int number, string text = "-") => Notes.Add($"{number} {text}");

        public void Turn(Vector2 by) => Notes.Add(by.ToString());
    }

    /// <summary>
    /// No Behaviour, but an element inside Stages; its Aim is resolved with @ like a field of the
    /// Turret itself.
    /// </summary>
    [SettingsGroup]
    private sealed class TurretStage
    {
        public float Health;
        public SceneObject? Aim;
    }
}
