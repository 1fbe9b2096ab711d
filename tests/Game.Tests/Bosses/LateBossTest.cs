/*
 * Builds the same small battle for each test that derives from it: a seeded random source,
 * effects, a ship at (0, -6), health bars and a log of spawned shots. Tests then call Bring for a
 * boss, World.Run to pass time, and Hit or InPlay to act and look.
 */
using Quorvel.Game.Bosses;
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

/// <summary>A boss that stands at its home without an entrance, against a mark that does not shoot.</summary>
public abstract class LateBossTest : GameTest
{
    protected const long Full = 1_000_000;

    protected LateBossTest()
    {
        Rng.Play.Seed(1);
        BattleState.Begin();
        new SceneObject("session").Add<EffectList>();
        BattleTargets.Player = new SceneObject("ship") { Tag = BattleTags.Ship, Position = new Vector2(0, -6) };
        Templates.Spawn("BossBars", new SceneObject("bars").Add<Canvas>().Object);
        Pools.Named("BulletPool").Spawned += shot => Shots.Add(shot.Name);
    }

    protected List<string> Shots { get; } = [];

    protected static string? Clock => PanelBossHealbar.Instance!.lTimerBossEvent is { Object.Active: true } label ? label.Text : null;

    /// <summary>One that does not act waits for the test's calls.</summary>
    protected static T Bring<T>(string kind, bool acts = false, long health = Full) where T : BossAction
    {
        // The flags are set before Restart, and health after it, so that SetHpBoss works from the
        // test's number.
        var boss = BattlePools.EnemyPool.Spawn(Templates.Get(kind), new Vector2(0, 4)).Need<T>();
        (boss.Enters, boss.StartsByItself) = (false, acts);
        if (!acts) boss.Arrived = new EventCalls();
        boss.Restart();
        boss.currentHP = boss.maxHP = health;
        boss.SetHpBoss();
        World.Step();
        return boss;
    }

    protected static void Hit(Behaviour target, params long[] damages)
    {
        // Goes past shapes and layers, so it reaches a target whose collider is off.
        foreach (var damage in damages) target.Object.Need<EnemyCollisionBase>().TakeDamage(new BulletDataBase(damage));
    }

    protected static List<T> InPlay<T>() where T : Behaviour =>
        [.. Scenes.All.SelectMany(scene => scene.Roots).SelectMany(root => root.GetAll<T>()).Where(one => one.InPlay)];

    protected static int HarmfulThings()
    {
        List<DangerZone> zones = [];
        Dangers.Gather(zones);
        // Counts the boss's body too, so 0 means it has gone as well.
        return zones.Count + Contacts.CountOf(BattleLayers.EnemyBullet) + Contacts.CountOf(BattleLayers.ShootableBullet)
            + Contacts.CountOf(BattleLayers.Enemy);
    }
}
