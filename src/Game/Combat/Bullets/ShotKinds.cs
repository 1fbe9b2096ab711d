using System.Collections.Frozen;

namespace Quorvel.Game.Combat;

/// <summary>
/// What becomes of the shots of one tag where they meet an enemy, and at an edge of the field. Without an answer they fly on and do nothing.
/// </summary>
public sealed record ShotKind(string Tag)
{
    public Action<EnemyCollisionBase, Contact>? AtEnemy { get; init; }

    public Action<DeadZoneBullet.TypeZone, Contact>? AtEdge { get; init; }

    /// <summary>The shot leaves play, without its explosion.</summary>
    public static void Release(DeadZoneBullet.TypeZone zone, Contact shot) => shot.Object.GetInParent<BrxBullet>()?.Release();

    /// <summary>The shot leaves play as after a hit.</summary>
    public static void Despawn(DeadZoneBullet.TypeZone zone, Contact shot) => shot.Object.Get<BulletPlayerValue>()?.Despawn();

    /// <summary>For shots that come back from the sides.</summary>
    public static Action<DeadZoneBullet.TypeZone, Contact> ButNotAtSides(Action<DeadZoneBullet.TypeZone, Contact> leave) => (zone, shot) =>
    {
        if (zone != DeadZoneBullet.TypeZone.LeftRight) leave(zone, shot);
    };
}

/// <summary>Whoever has shots of a tag of their own says here how they end. These classes are found by themselves.</summary>
public interface IShotKinds
{
    IEnumerable<ShotKind> Kinds { get; }
}

/// <summary>All kinds of shots, by their tags.</summary>
public static class ShotKinds
{
    private static readonly FrozenDictionary<string, ShotKind> Known =
        Classes.MakeAllBelow<IShotKinds>().SelectMany(brought => brought.Kinds).ToFrozenDictionary(kind => kind.Tag, StringComparer.Ordinal);

    public static ShotKind? Of(string tag) => Known.GetValueOrDefault(tag);
}
