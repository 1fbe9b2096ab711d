namespace Quorvel.Game.Combat;

/// <summary>The shots that many enemies share.</summary>
public sealed class EnemyShots : IShotKinds
{
    public IEnumerable<ShotKind> Kinds =>
    [
        new(BattleTags.EnemyBullet) { AtEdge = ShotKind.Release },
        new("BulletBoss7_Stone") { AtEdge = ShotKind.Release },
        new("BulletEnemyUndestroy") { AtEdge = ReleaseUnseen },
        new("BulletEnemyDestroyByWing") { AtEdge = ReleaseUnseen },
    ];

    /// <summary>Nothing else would ever end these. A line or a beam that only reaches out here keeps its bullet.</summary>
    internal static void ReleaseUnseen(DeadZoneBullet.TypeZone zone, Contact shot)
    {
        if (shot.Other is not EdgeShape && shot.Object.GetInParent<BrxBullet>() is { } bullet && !View.Holds(bullet.Object.Position)) bullet.Release();
    }
}
