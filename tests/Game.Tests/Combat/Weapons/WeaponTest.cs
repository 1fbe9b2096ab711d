/*
 * Gives weapon tests a battle that has begun and a plain object, tagged as the player, to aim at.
 * xUnit builds the class anew for each test, so the constructor sets both up again each time.
 * Derived tests make a bullet, gun or stand with the helpers, then check counts, places and
 * headings.
 */
using System.Numerics;
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

/// <summary>A mark that stands for the ship, and short ways to fire and to count.</summary>
public abstract class WeaponTest : GameTest
{
    protected WeaponTest()
    {
        BattleState.Begin();
        BattleTargets.Player = Ship = new SceneObject("ship") { Tag = "player", Position = new Vector2(0, -5) };
    }

    protected SceneObject Ship { get; }

    /// <summary>
    /// A template without a list of active bullets counts as none out.
    /// </summary>
    protected static int Out(string template) => BrxObjectPool.instance!.GetActiveBulletsList(Templates.Get(template))?.Count ?? 0;

    /// <summary>
    /// The set action runs before the bullet is shot, so the shot already has its settings by then.
    /// </summary>
    protected static BrxBullet Fire(string template, Vector2 from = default, float angle = 180, float speed = 2, Action<BrxBaseShot>? set = null)
    {
        var shot = new SceneObject("gun").Add<BrxLinearShot>();
        set?.Invoke(shot);
        var bullet = BrxObjectPool.instance!.GetBullet(Templates.Get(template), from)!;
        bullet.Shot(shot, new BulletAim { Angle = angle, Speed = speed });
        return bullet;
    }

    protected static T Gun<T>(T shot, string template, float turn = 0) where T : BrxBaseShot
    {
        shot.m_bulletPrefab = Templates.Get(template);
        return (T)new SceneObject("gun") { Rotation = turn }.Add(shot);
    }

    /// <summary>
    /// Works on a copy and switches its WeaponStand off, so the test drives the weapon and not the
    /// stand.
    /// </summary>
    protected static SceneObject Stand(string name)
    {
        var stand = Templates.Get("WeaponRange").Child(name)!;
        var copy = stand.Copy(null, stand.LocalPosition);
        copy.Need<WeaponStand>().Enabled = false;
        return copy;
    }

    protected static void Near(float x, float y, Vector2 place, float within = 0.05f) =>
        Assert.True(Vector2.Distance(new Vector2(x, y), place) <= within, $"{place} is not at {x}, {y}");

    protected static void Heads(float degrees, SceneObject thing) => Assert.Equal(0, Angles.Difference(degrees, thing.Rotation), 1f);
}
