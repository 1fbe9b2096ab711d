namespace Quorvel.Desktop;

/// <summary>The worst that a fight may show: two thousand shots, sixty enemies, explosions, a beam, lightning. Made to measure the drawing.</summary>
public sealed class BattleExhibit : IExhibit
{
    private static readonly string[] Enemies = ["enemy_wasp", "enemy_beetle", "enemy_frog", "enemy_mosquito", "enemy_butterfly", "enemy_spinner"];
    private static readonly string[] Shots = ["bullet_orb_red", "bullet_orb_orange", "bullet_needle_pink", "bullet_shard_violet", "bullet_orb_yellow"];

    public void Show()
    {
        Sky("bg1_far", 0.4f, 0);
        Sky("bg1_middle", 0.9f, 1);
        Sky("bg1_near", 2.2f, 2);
        for (var i = 0; i < 60; i++) Put(Enemies[i % Enemies.Length], new Vector2(i % 10 - 4.5f, 7 - i / 10 * 0.9f), 0.85f, SortingLayer.Battle);
        for (var i = 0; i < 2048; i++)
            new SceneObject("shot").Add(new Shot { Name = Shots[i % Shots.Length], Size = new(0.3f, 0), SortingLayer = SortingLayer.Bullets, Number = i });
        var ship = Put("aircraft1", new Vector2(0, -5), 1.5f, SortingLayer.Battle);
        new SceneObject("flame", ship) { LocalPosition = new(0, -0.75f), Z = 1 }.Add(new FlipBook
        {
            Frames = "flame", Size = new(0.5f, 0), Blend = Blend.Add
        });
        for (var i = 0; i < 10; i++)
            new SceneObject("boom") { LocalPosition = new(i % 5 * 1.8f - 3.6f, 1 + i / 5 * 3) }.Add(new FlipBook
            {
                Frames = "explosion", Size = new(2, 0), SortingLayer = SortingLayer.Effects, StartsAnywhere = true
            });
        Sparks(new Vector2(-2, -2));
        Sparks(new Vector2(2, -1));
        new SceneObject("laser") { LocalPosition = new(3.4f, 6), LocalRotation = -100 }.Add(new Beam { SortingLayer = SortingLayer.Effects, Length = 9 });
        var bolt = new SceneObject("lightning", ship);
        bolt.Add(new Bolt { Seconds = 0, SortingLayer = SortingLayer.Effects, To = Put("enemy_eye", new Vector2(-3.4f, 0), 0.9f, SortingLayer.Battle) });
    }

    private static void Sky(string name, float speed, int order) =>
        new SceneObject(name).Add(new ScrollingLayer { Name = name, Speed = speed, Order = order });

    private static SceneObject Put(string name, Vector2 place, float width, SortingLayer layer)
    {
        var thing = new SceneObject(name) { LocalPosition = place };
        thing.Add(new Sprite { Name = name, Size = new(width, 0), SortingLayer = layer });
        return thing;
    }

    private static void Sparks(Vector2 place) => new SceneObject("sparks") { LocalPosition = place }.Add(new Particles
    {
        Picture = "spark", Rate = 150, Loops = true, Life = new(0.3f, 0.9f), Speed = new(1, 6), Size = new(0.1f, 0.35f), Drag = 2,
        SortingLayer = SortingLayer.Effects,
        Gravity = new(0, -4), FacesFlight = true, Stretch = 0.3f, Colours = [Colour.White, Colour.Parse("FFC040"), Colour.Parse("FF400000")],
    });

    /// <summary>Circles outwards, as a pattern would.</summary>
    private sealed class Shot : Sprite
    {
        public int Number;

        protected override void OnUpdate()
        {
            var way = ((float)Time.Now * 0.12f + Number / 2048f) % 1;
            var angle = Number * 137.5f + (float)Time.Now * 20;
            Object.LocalPosition = new Vector2(0, 3) + Angles.Direction(angle) * (way * 11);
            Object.LocalRotation = angle + 90;
        }
    }
}
