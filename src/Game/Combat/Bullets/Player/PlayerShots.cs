/*
 * Maps each kind of player shot, by its tag, to what happens when it meets an enemy and when it
 * reaches the edge zone. The handlers keep no state, so whatever differs between bullets of one
 * kind is read from the bullet itself.
 */
namespace Quorvel.Game.Combat;

/// <summary>The shots that many guns of the player's share.</summary>
public sealed class PlayerShots : IShotKinds
{
    /// <summary>
    /// The missile's entry returns it to its pool without calling Meet, so no hit is passed on from
    /// here.
    /// </summary>
    public IEnumerable<ShotKind> Kinds =>
    [
        new(BattleTags.PlayerBullet) { AtEnemy = (enemy, shot) => enemy.Meet(shot, ShotEnd.Always), AtEdge = LeaveByZone },
        new("PlayerBulletBurstShot") { AtEnemy = (enemy, shot) => enemy.Meet(shot, ShotEnd.Always), AtEdge = ShotKind.ButNotAtSides(ShotKind.Despawn) },
        new("PlayerBulletHoming") { AtEnemy = (enemy, shot) => enemy.Meet(shot, ShotEnd.UnlessHazard), AtEdge = ShotKind.Despawn },
        new("PlayerBulletUndestroy") { AtEnemy = FlyOn },
        new("BulletPlayerDestroyBulletEnemy") { AtEnemy = FlyOn },
        new("PlayerBulletWindSlash") { AtEnemy = FlyOn, AtEdge = ShotKind.ButNotAtSides(ShotKind.Release) },
        new("PlayerBulletIceShard") { AtEdge = ShotKind.ButNotAtSides(ShotKind.Release) },
        new("MagicBullet") { AtEnemy = (enemy, shot) => enemy.Meet(shot, ShotEnd.Always) },
        new(BattleTags.PlayerMissile) { AtEnemy = (_, shot) => Pools.Return(shot.Object) },
    ];

    /// <summary>It hurts and stays in play.</summary>
    internal static void FlyOn(EnemyCollisionBase enemy, Contact shot) => enemy.Meet(shot, ShotEnd.Never);

    private static void LeaveByZone(DeadZoneBullet.TypeZone zone, Contact shot)
    {
        // A bullet with no BulletPlayerValue, or with isDestroyByZone off, fails this one test and
        // is left in play; value is set for the lines below.
        if (shot.Object.Get<BulletPlayerValue>() is not { isDestroyByZone: true } value) return;
        if (value._isExploreByZone) value.Despawn();
        else ShotKind.Release(zone, shot);
    }
}
