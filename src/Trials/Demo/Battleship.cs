/*
 * Runs a battleship whose guns are enemies of their own, together with the turn that brings them.
 * BattleshipAsTurn spawns the body first, then hands it to each gun, and the guns enter themselves
 * in allGun when they restart. A dying gun leaves that list and calls OnGunDie, which may sink the
 * hull and, on BossDemo1, brings hidden guns closer to showing. BossDemo1 adds movement and calls
 * for help as actions.
 */
using System.Collections;

namespace Tarnwell.Demo;

/// <summary>A hull that carries guns. Shots hardly hurt it; it may go down with its last gun.</summary>
public class Battleship : DemoEnemy
{
    public bool DieWhenAllGunDie;
    public float DieDelay = 2;

    /// <summary>Its living guns.</summary>
    public List<GunTurret> allGun { get; } = [];

    /// <summary>
    /// The list must be emptied before the guns restart, since they add themselves to it; clearing
    /// it later would lose them.
    /// </summary>
    public override void Restart()
    {
        base.Restart();
        currentHP = int.MaxValue;
        allGun.Clear();
    }

    /// <summary>
    /// Dies by TimeOut, for which DemoEnemy shows no blast.
    /// </summary>
    public override void ForceRemove()
    {
        Die(EnemyKilledBy.TimeOut);
        base.ForceRemove();
    }

    /// <summary>
    /// The gun has already left allGun when this is called, so a count of 0 means that it was the
    /// last. The hull then dies as the player's kill after DieDelay seconds, whatever ended the
    /// gun.
    /// </summary>
    public virtual void OnGunDie()
    {
        if (DieWhenAllGunDie && allGun.Count == 0) Delay(DieDelay, () => Die(EnemyKilledBy.Player));
    }
}

/// <summary>A battleship that patrols or wanders, calls for help, and uncovers new guns as it loses others.</summary>
public sealed class BossDemo1 : Battleship
{
    private const int BabyTurns = 5;
    private const float NearEnough = 0.3f;

    public float speed = 2;
    public float radius = 4;

    /// <summary>
    /// Patrols around x = 0, not around its starting place. With speed 2 and radius 4 it reaches -4
    /// in 1 second, then swings between -4 and 4 in 2 seconds each way.
    /// </summary>
    [EnemyAction] public void MovePatrol()
    {
        M_SplineMove.StopMove();
        MoveX(-radius, radius / speed * 0.5f).WhenDone(() => MoveX(radius, radius / speed).Loop(-1, LoopKind.Yoyo));
    }

    [EnemyAction] public void MoveRandom()
    {
        M_SplineMove.StopMove();
        Run(Wander(Object.Position));
    }

    [EnemyAction] public void SpawnBabyEnemy()
    {
        for (var i = 0; i < BabyTurns; i++) StartFreeTurnHere("Baby");
    }

    /// <summary>
    /// Hidden guns that are left count down by one, and their setter uncovers them at 0. ShowUp
    /// must not add to or remove from allGun, which is being walked here.
    /// </summary>
    public override void OnGunDie()
    {
        base.OnGunDie();
        foreach (var gun in allGun.OfType<GunDemo1>()) gun.CountToShow--;
    }

    private Tween MoveX(float x, float seconds) =>
        Tweens.To(() => Object.Position.X, at => Object.Position = Object.Position with { X = at }, x, seconds).For(Object);

    private IEnumerator Wander(Vector2 stopPathPosition)
    {
        // The first target is the starting place itself, so the distance is 0 and the first pass
        // draws a real one. Targets stay within radius of the start, however far it has wandered.
        for (var target = stopPathPosition; ;)
        {
            if (Vector2.Distance(Object.Position, target) < NearEnough)
                target = stopPathPosition + Angles.Direction(Rng.Play.Range(0f, 360f)) * Rng.Play.Range(0f, radius);
            var (way, step) = (target - Object.Position, speed * Time.Delta);
            // Landing on the target when it is within one step prevents overshooting, and also
            // keeps a zero vector out of Normalize, which would give NaN.
            Object.Position = way.Length() <= step ? target : Object.Position + Vector2.Normalize(way) * step;
            yield return null;
        }
    }
}

/// <summary>Brings a battleship with its guns, and ends when all of them are gone.</summary>
public sealed class BattleshipAsTurn : TurnManager
{
    public MiniTurn battleshipBody = new();
    public List<MiniTurnEx2> listGunTurret = [];

    /// <summary>
    /// Must agree with Spawn, where a group without positions still brings one gun. Groups with 3
    /// and 0 positions make 1 + 3 + 1 = 5.
    /// </summary>
    public override int GetTotalEnemy() => 1 + listGunTurret.Sum(group => Math.Max(1, group.startPosition.Count));

    protected override int Spawn()
    {
        var body = Take<Battleship>(battleshipBody);
        InitEnemy(body, battleshipBody);
        foreach (var group in listGunTurret)
        foreach (var offset in group.startPosition.DefaultIfEmpty())
        {
            // Body and offset have to be set before InitEnemy, because the gun's Restart uses
            // both.
            var gun = Take<GunTurret>(group);
            (gun.battleshipBody, gun.offsetToBody) = (body, offset);
            InitEnemy(gun, group);
        }
        return GetTotalEnemy();
    }

    /// <summary>
    /// Guns become children of the turn, not of the hull, which is why they follow it by their own
    /// Ride.
    /// </summary>
    private T Take<T>(MiniTurn one) where T : DemoEnemy => BattlePools.EnemyPool.Spawn(one.enemyPrefab.Object, parent: Object).Need<T>();
}
