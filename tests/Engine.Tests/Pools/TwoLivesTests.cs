/*
 * Spawns the same wave of three enemies twice and compares the diaries of both fights line by
 * line. Live runs one fight, in which the ship's Shooter fires upwards at the enemies while their
 * Gunners shoot back and write down time, place and event. Anything left over from the first life,
 * such as health, path progress or timers, would make the second diary differ.
 */
namespace Quorvel.Engine.Tests;

/// <summary>A small fight: a wave flies a path, shoots, is hit, dies, goes home and lives again exactly alike.</summary>
public class TwoLivesTests : WorldTest
{
    [Fact]
    public void A_second_life_is_exactly_like_the_first()
    {
        var bullet = Bullet("enemy bullet", new(0, -4));
        var shot = Bullet("shot", new(0, 6));
        var path = Place<WaypointPath>("path", p => p.Points = [new(-3, 7), new(0, 3), new(3, 7)]);
        var enemy = SceneObject.NewTemplate("enemy");
        enemy.Add<CircleShape>().Radius = 0.5f;
        enemy.Add<PathMover>().Path = path;
        enemy.Add<Gunner>().Bullet = bullet;
        var ship = Place<Shooter>("ship", s => s.Bullet = shot);
        ship.Object.LocalPosition = new(0, -6);

        var first = Live(enemy);
        var second = Live(enemy);

        Assert.Contains("hit", first);
        Assert.Contains("shoots", first);
        Assert.Equal(first, second);
        Assert.Equal(0, Pools.Named("Enemies").OutCount);
    }

    private static string Live(SceneObject enemy)
    {
        Gunner.Diary.Clear();
        var wave = new List<SceneObject>();
        for (var i = 0; i < 3; i++) wave.Add(Pools.Named("Enemies").Spawn(enemy));
        // Four seconds are 16 of the ship's 0.25 second intervals, so its timer stands at the same
        // point when the next wave begins. They also suffice for all three enemies to die or
        // arrive.
        World.Run(4);
        // Bullets still flying would otherwise hit the next wave and change its diary.
        Pools.Named("Bullets").DespawnAll();
        Assert.All(wave, e => Assert.False(Pools.IsOut(e)));
        return string.Join("\n", Gunner.Diary);
    }

    private static SceneObject Bullet(string name, Vector2 velocity)
    {
        var bullet = SceneObject.NewTemplate(name);
        bullet.Tag = name;
        bullet.Add<CircleShape>().Radius = 0.2f;
        bullet.Add<Body>().StartVelocity = velocity;
        return bullet;
    }

    private sealed class Shooter : Behaviour
    {
        public SceneObject Bullet = null!;

        protected override void OnEnable() => Repeat(0.25f, () => Pools.Named("Bullets").Spawn(Bullet, Object.Position));
    }

    private sealed class Gunner : Behaviour
    {
        /// <summary>
        /// Static, so that all gunners write into one list in the order of events; Live clears it
        /// before a fight.
        /// </summary>
        public static readonly List<string> Diary = [];
        public SceneObject Bullet = null!;
        private Life _life;

        protected override void OnEnable()
        {
            // Set anew whenever the enemy enters play, since the pooled object keeps its fields
            // from the life before.
            _life = new Life { Health = 2, BornAt = Time.Now };
            Repeat(0.4f, Shoot);
            Get<PathMover>()!.Arrived += () => Pools.Return(Object);
        }

        protected override void OnTriggerEnter(Contact contact)
        {
            if (contact.Tag != "shot") return;
            // The shot goes home first, so it cannot hit a second time. With Health at 2, the
            // first hit leaves 1 and the second sends the enemy home.
            Pools.Return(contact.Object);
            Tell("hit");
            if (--_life.Health == 0) Pools.Return(Object);
        }

        private void Shoot()
        {
            Tell("shoots");
            Pools.Named("Bullets").Spawn(Bullet, Object.Position);
        }

        /// <summary>
        /// Time is counted from birth, because the two fights begin at different world times and
        /// could never match otherwise.
        /// </summary>
        private void Tell(string what) => Diary.Add($"{Time.Now - _life.BornAt:0.00} {Object.Position.X:0.000} {Object.Position.Y:0.000} {what}");

        private struct Life
        {
            public int Health;
            public double BornAt;
        }
    }

    [Fact]
    public void Things_are_made_ahead_again_in_the_next_scene()
    {
        var (pool, spark) = (Pools.Named("Sparks"), Templates.Read("SparkAhead", "<Object/>"));
        pool.Prepare(spark, 3);
        _ = Scenes.Open("Next");
        pool.Prepare(spark, 3);
        // Opening a scene takes away what was made ahead, so the second Prepare has to make three
        // again; the result is neither 0 nor 6.
        Assert.Equal(3, pool.Holder.Children.Count);
    }
}
