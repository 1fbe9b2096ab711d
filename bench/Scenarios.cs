using System.Text;

namespace Quorvel.Bench;

/// <summary>Worlds as full as the game may ever get.</summary>
public static class Scenarios
{
    private static readonly string[] Kinds = ["EnemyBullet", "PlayerBullet", "Enemy", "Ship"];

    /// <summary>Bullets of both sides that fly, leave and come again, enemies on paths, a ship among them.</summary>
    public static Action Battle() => () =>
    {
        SetLayers();
        var shot = Bullet("PlayerBullet", 0.15f);
        var orb = Bullet("EnemyBullet", 0.1f);
        var enemy = Templates.Read("BenchEnemy", """
            <Object layer="Enemy"><Sprite/><CircleShape Radius="0.4"/><Drifter/></Object>
            """);
        Templates.Read("BenchShip", """<Object layer="Ship" at="0,-6"><Sprite/><CircleShape Radius="0.1"/></Object>""");
        Templates.Spawn("BenchShip");
        for (var i = 0; i < 60; i++) Pools.Named("EnemyPool").Spawn(enemy, Anywhere());
        for (var i = 0; i < 2048; i++) Pools.Named("Bullets").Spawn(i % 4 == 0 ? shot : orb, Anywhere(), Rng.Looks.Range(0f, 360f));
    };

    public static Action Crowd(int count) => () =>
    {
        SetLayers();
        var thing = Templates.Read("BenchThing", "<Object><Flyer/></Object>");
        for (var i = 0; i < count; i++) Pools.Named("Crowd").Spawn(thing, Anywhere(), Rng.Looks.Range(0f, 360f));
    };

    public static Action Wave() => () =>
    {
        SetLayers();
        Templates.Read("BenchFighter", """
            <Object layer="Enemy">
              <Sprite/><CircleShape Radius="0.4"/><Drifter Barrel="@left" Fired="@left.Drifter.Fire(3)"/>
              <Object name="left" at="-1,0"><Sprite/><Drifter/></Object>
              <Object name="right" at="1,0"><Sprite/></Object>
              <Object name="flame" at="0,-1"><Sprite/></Object>
            </Object>
            """);
    };

    public static void SpawnWave()
    {
        var template = Templates.Get("BenchFighter");
        for (var i = 0; i < 1000; i++) template.Copy(null, Anywhere());
        World.Step();
        Scenes.Open("Bench");
    }

    public static Action BigScene() => SetLayers;

    public static void LoadBigScene()
    {
        Templates.Read("BenchScene", BigSceneText);
        Scenes.Load("BenchScene");
        World.Step();
    }

    private static readonly string BigSceneText = WriteBigScene();

    private static string WriteBigScene()
    {
        var text = new StringBuilder("<Scene>\n");
        for (var i = 0; i < 1000; i++)
            text.Append($"""
                <Object name="row{i}" tag="Row" at="{i % 9},{i % 16}">
                  <Sprite Size="1,2" Order="{i}"/>
                  <Object name="icon" at="0,1" scale="0.5"><Sprite Tint="FF8800"/></Object>
                  <Object name="title"><Sprite/><CircleShape Radius="0.3" Offset="0,1"/></Object>
                  <Object name="gun{i}"><Drifter Barrel="@icon" Fired="@title.Active=false; Fire(2)"/></Object>
                  <Object name="glow" active="false"><Sprite/></Object>
                </Object>

                """);
        return text.Append("</Scene>").ToString();
    }

    private static void SetLayers()
    {
        for (var i = 0; i < Kinds.Length; i++) Layers.Name(i + 1, Kinds[i]);
        Layers.TouchNothing();
        Layers.Touch(1, 4);
        Layers.Touch(2, 3);
        Layers.Touch(3, 4);
    }

    private static SceneObject Bullet(string layer, float radius) =>
        Templates.Read("Bench" + layer,
            FormattableString.Invariant($"""<Object layer="{layer}"><Sprite/><CircleShape Radius="{radius}"/><Flyer/></Object>"""));

    private static Vector2 Anywhere() => new(Rng.Looks.Range(-4.5f, 4.5f), Rng.Looks.Range(-8f, 8f));
}

/// <summary>Flies ahead, and comes again from its pool when it has left the view.</summary>
public sealed class Flyer : Behaviour
{
    public float Speed = 3;

    protected override void OnUpdate()
    {
        var place = Object.Position + Object.Up * (Speed * Time.Delta);
        if (View.Holds(place, 0.5f))
        {
            Object.Position = place;
            return;
        }
        var (pool, template) = (Object.Parent!.Name, Object.Name);
        Pools.Return(Object);
        Pools.Named(pool).Spawn(Templates.Get(template), -place * 0.9f, Object.Rotation);
    }
}

/// <summary>Sways about and counts who touches it.</summary>
public sealed class Drifter : Behaviour
{
    public SceneObject? Barrel;
    public EventCalls Fired = new();

    private int _touches;

    public void Fire(int count) => _touches += count;

    protected override void OnUpdate() => Object.LocalPosition += new Vector2(MathF.Sin((float)Time.Now), MathF.Cos((float)Time.Now)) * Time.Delta;

    protected override void OnTriggerEnter(Contact contact) => _touches++;
}
