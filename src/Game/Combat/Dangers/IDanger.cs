namespace Quorvel.Game.Combat;

/// <summary>
/// A beam, a warning or a zone that kills: what a careful player keeps away from, though it is no bullet. It joins <see cref="Dangers"/> when it wakes.
/// </summary>
public interface IDanger
{
    /// <summary>Adds where it hurts now, or is about to; nothing while it rests. Asked only while it is in play.</summary>
    void MarkDanger(List<DangerZone> zones);
}

/// <summary>All places within <paramref name="Reach"/> of the line between two points.</summary>
public readonly record struct DangerZone(Vector2 From, Vector2 To, float Reach)
{
    private const float AcrossScreen = 20;

    /// <summary>It kills outright or burns right now, so nobody takes a short cut through it.</summary>
    public bool Kills { get; init; }

    public static DangerZone Beam(Vector2 start, Vector2 direction, float width, float length = AcrossScreen) =>
        new(start, start + direction * length, width / 2);

    public static DangerZone Circle(Vector2 middle, float radius) => new(middle, middle, radius);

    /// <summary>Below 0 inside.</summary>
    public float DistanceTo(Vector2 place)
    {
        var line = To - From;
        var share = line == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(place - From, line) / line.LengthSquared(), 0, 1);
        return Vector2.Distance(place, From + line * share) - Reach;
    }
}

/// <summary>Every beam, warning and kill zone of the battle, whoever carries it.</summary>
public static class Dangers
{
    private const int FewBullets = 4;

    private static readonly List<Behaviour> Known = [];
    private static readonly List<DangerZone> Zones = new(256);

    /// <summary>Hardly a bullet flies, and nothing burns or is about to.</summary>
    public static bool AreFew
    {
        get
        {
            if (Contacts.CountOf(BattleLayers.EnemyBullet) + Contacts.CountOf(BattleLayers.ShootableBullet) > FewBullets) return false;
            Gather(Zones);
            return Zones.Count == 0;
        }
    }

    /// <summary>Once, in OnWake; it is forgotten when it is destroyed.</summary>
    public static void Join<T>(T danger) where T : Behaviour, IDanger
    {
        Known.RemoveAll(known => known.Destroyed);
        Known.Add(danger);
    }

    public static void Gather(List<DangerZone> zones)
    {
        zones.Clear();
        foreach (var danger in Known)
            if (danger is { Destroyed: false, InPlay: true }) ((IDanger)danger).MarkDanger(zones);
    }
}
