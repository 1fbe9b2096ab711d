/*
 * Checks that a pooled enemy starts its next life clean, and that attacking allocates nothing once
 * it has warmed up. Most tests follow one path: spawn and restart an enemy, change or watch it,
 * let it die so that it returns to EnemyPool, then spawn the same kind again and compare. They
 * depend on the pool handing back the same object, which several assert outright. The random seed,
 * the ship's place and the battle are set beforehand, since attacks depend on them.
 */
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

public class EnemyLivesTests : GameTest
{
    /// <summary>Their guns answer hits or their own end, or belong to a trick that a level opens.</summary>
    private static readonly string[] Quiet = ["CounterBugOld", "CounterBug", "Pebble", "Mine", "LaserDrone", "Blossom", "Bubble"];

    /// <summary>
    /// The rows come from the exhibit's own list, so a kind added there is tested here without
    /// further work.
    /// </summary>
    public static TheoryData<string> Kinds => new(EnemiesExhibit.Kinds);

    /// <summary>What is left over from a first life shows in the second: blocked attacks, running guns, old speeds.</summary>
    [Theory]
    [MemberData(nameof(Kinds))]
    public void Every_enemy_acts_the_same_in_its_second_life(string kind)
    {
        new SceneObject("session").Add<EffectList>();
        // Some attacks aim at the ship, so it stands in the same place for both lives.
        BattleTargets.Player = new SceneObject("ship") { Tag = BattleTags.Ship, Position = new Vector2(0, -6) };
        BattleState.Begin();
        // How often they attack depends on the level: another test's would let the last shots fall on either side of the count.
        var (first, second) = (Live(kind), Live(kind));
        // Both lives run from the same seed for the same time, so place, health and readiness to
        // take damage must agree exactly.
        Assert.Equal((first.Place, first.Health, first.Free), (second.Place, second.Health, second.Free));
        // A volley more or less at the end of the time is no difference; silence is.
        Assert.InRange(second.Shots, first.Shots * 0.6, first.Shots * 1.6);
        // Two silent lives would also count as equal, so a kind with guns must have fired at least
        // once unless it is listed as quiet. If the first life fired nothing, the range above
        // shrinks to 0 to 0 and the second must be silent too.
        if (Templates.Get(kind).Get<EnemyAction2017>() is { gunCtrlList.Count: > 0 } && !Quiet.Contains(kind)) Assert.NotEqual(0, first.Shots);
        // Both lives must have given their enemy back and taken it off the list of targets;
        // otherwise the second life was not a reuse.
        Assert.Equal(0, BattlePools.EnemyPool.OutCount);
        Assert.Empty(BattleTargets.Enemies);
    }

    [Fact]
    public void What_a_level_tells_an_enemy_is_forgotten_with_its_life()
    {
        new SceneObject("session").Add<EffectList>();
        var path = Templates.Read("Line", """<Object><WaypointPath Points="0,0 0,-8" Kind="Straight"/></Object>""").Need<WaypointPath>();
        var enemy = Spawn();
        // The values of a fresh life are the measure, so the test does not depend on the numbers
        // in the template.
        var before = What();
        enemy.ChangeColliderStatus(false);
        enemy.SetPathForPathLoop(path);
        // The opposite of the present turning mode is passed, so this value is sure to differ from
        // the fresh one whatever the template says.
        enemy.SetPathLoop(path, 9, Ease.Linear, isFirst: false, pathMode: !enemy.M_SplineMove.Turns);
        enemy.Die(EnemyKilledBy.DeadZone);
        // What reads the first object, so the comparison below means something only if the pool
        // has handed out that very object again.
        Assert.Same(enemy, Spawn());
        Assert.Equal(before, What());

        static EnemyAction2017 Spawn()
        {
            var one = BattlePools.EnemyPool.Spawn(Templates.Get("Beetle"), new Vector2(1, 4)).Need<EnemyAction2017>();
            one.Restart();
            return one;
        }

        (bool, bool, float, WaypointPath?) What() => (enemy.Get<Shape>()!.Enabled, enemy.M_SplineMove.Turns, enemy.M_SplineMove.Speed, enemy.newPath_Loop);
    }

    [Fact]
    public void Only_the_guns_that_it_has_chosen_last_outlive_it()
    {
        var (spider, first) = Spawn();
        // The choice of guns is the exception to forgetting: it replaces gunCtrlList[0], and the
        // next life must still have it.
        spider.enemyChangeGunIns!.GetTypeGunToShoot();
        var chosen = spider.gunCtrlList[0];
        // If the choice had left the first gun in place, the comparison after the death could not
        // tell keeping from resetting.
        Assert.NotSame(first, chosen);
        spider.Die(EnemyKilledBy.DeadZone);
        Assert.Equal((spider, chosen), Spawn());

        static (EnemyAction2017, BrxShotCtrl) Spawn()
        {
            var one = BattlePools.EnemyPool.Spawn(Templates.Get("Spider"), new Vector2(1, 4)).Need<EnemyAction2017>();
            one.Restart();
            return (one, one.gunCtrlList[0]);
        }
    }

    [Fact]
    public void A_scripted_enemy_forgets_its_turns_script()
    {
        var enemy = Spawn();
        var before = What();
        (enemy.eFirstProperty, enemy.tweenGoPoint) = (new EFirstProperty { speed = 7, moveToPath = true, startPoint = 1 }, []);
        // This carries speed, start point and path flag over to the spline move. The list of
        // points has just been swapped for an empty one, so its count shows whether the next life
        // gets its own points back.
        enemy.SetupFirstProperty();
        enemy.Die(EnemyKilledBy.DeadZone);
        Assert.Same(enemy, Spawn());
        Assert.Equal(before, What());

        static BaseEnemyAI Spawn()
        {
            var one = BattlePools.EnemyPool.Spawn(Templates.Get("ScriptedSample")).Need<BaseEnemyAI>();
            one.Restart();
            return one;
        }

        (int, float, int, bool) What() => (enemy.tweenGoPoint.Count, enemy.M_SplineMove.Speed, enemy.M_SplineMove.StartPoint, enemy.M_SplineMove.FliesToPath);
    }

    [Theory]
    [InlineData("Wasp", "OrbRed")]
    [InlineData("Beetle", "OrbOrange")]
    [InlineData("Flower", "OrbPink")]
    public void An_enemy_attacks_again_and_again_without_a_single_allocation(string kind, string bullet)
    {
        Flight.Choose(Flight.Current with { Level = 1 });
        // Level and seed are set so that the rhythm of attacks is the same on every run.
        Rng.Play.Seed(7);
        new SceneObject("session").Add<EffectList>();
        Templates.Spawn("DeadZones");
        BattleTargets.Player = new SceneObject("ship") { Tag = BattleTags.Ship, Position = new Vector2(0, -6) };
        BattleState.Begin();
        var enemy = BattlePools.EnemyPool.Spawn(Templates.Get(kind), new Vector2(1, 4)).Need<EnemyAction2017>();
        enemy.Restart();
        // A pool that grows is no waste: all bullets have flown once before.
        for (var i = 0; i < 100; i++) Pools.Named("BulletPool").Spawn(Templates.Get(bullet));
        // One step lets the hundred bullets live briefly before they go back, so what they set up
        // on first use is not counted later.
        World.Step();
        Pools.Named("BulletPool").DespawnAll();
        // Not every enemy of a kind attacks of its own accord.
        enemy.ShootLoop(2);
        // A minute of attacks before measuring lets lists and caches reach their final size.
        World.Run(60);
        var bullets = 0;
        // The handler and its closure are themselves allocations, so they are made before the
        // first reading.
        Pools.Named("BulletPool").Spawned += _ => bullets++;
        // The counter covers this thread only, so tests on other threads do not disturb it.
        var before = GC.GetAllocatedBytesForCurrentThread();
        World.Run(30);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Zero allocations would also come from an enemy that does nothing; ten bullets in 30 s
        // prove that it attacked. The message is built after the measuring.
        Assert.True(bullets >= 10, $"{bullets} bullets");
    }

    [Theory]
    [InlineData("Wasp")]
    [InlineData("Beetle")]
    public void Those_that_a_level_brings_in_step_move_their_wings_together(string kind)
    {
        // ToArray runs the query once. Left lazy, each later pass over it would spawn three more
        // enemies.
        var all = Enumerable.Range(0, 3).Select(_ =>
        {
            var one = BattlePools.EnemyPool.Spawn(Templates.Get(kind)).Need<EnemyAction2017>();
            // The level's orders are given before Restart, so the life begins with them.
            one.HandForThisLife(speed: 1, pause: 1, inStep: true, loop: null, loopPlace: default);
            // Before an attack each swells on its own.
            one.Object.Need<EnemyHabits>().AttackEvery = default;
            one.Restart();
            // The enemies start 0.3 s apart and are out of step at first, so being equal later
            // must come from the common restart of their animators.
            World.Run(0.3);
            return one;
        }).ToArray();
        foreach (var one in all) one.RestartAnimator();
        World.Run(1.5);
        // Body scale and animation time are compared as exact pairs; one distinct pair means that
        // all three move as one.
        Assert.Single(all.Select(one => (one.Body!.Object.LocalScale, one.Object.GetInChildren<Rig>()!.Current()!.Time)).Distinct());
    }

    /// <summary>
    /// Plays one whole life and tells what it did. It seeds the random numbers, counts bullets
    /// through the pool's event, and returns only when the enemy has had time to go back to the
    /// pool, so that the next call gets the same object.
    /// </summary>
    private static (int Shots, Vector2 Place, long Health, bool Free) Live(string kind)
    {
        Rng.Play.Seed(7);
        var enemy = BattlePools.EnemyPool.Spawn(Templates.Get(kind), new Vector2(1, 4)).Need<EnemyAction2017>();
        var shots = 0;
        Pools.Named("BulletPool").Spawned += Count;
        enemy.Restart();
        // Six rounds of 2.5 s make 15 s of life. The enemy is chosen to attack only in the state
        // Started, and is left alone in any other.
        for (var i = 0; i < 6; i++)
        {
            World.Run(2.5);
            if (enemy.State == EnemyState.Started) enemy.OnChoosingMe();
        }
        // The result is taken before the death, so bullets fired in dying are not in the count.
        var seen = (shots, enemy.Object.Position, enemy.maxHP, enemy.isTakeDamage);
        enemy.Die(EnemyKilledBy.Player);
        // What the death sets off gets 25 s to play out before the next life begins.
        World.Run(25);
        // Without this the pool would go on calling the counter of a life that is over.
        Pools.Named("BulletPool").Spawned -= Count;
        return seen;

        void Count(SceneObject bullet) => shots++;
    }
}
