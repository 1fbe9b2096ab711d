namespace Quorvel.Game.Combat;

/// <summary>Which pictures the shots of a wave's kinds wear: no two kinds share one, so each shot tells who fired it.</summary>
public sealed partial class ShotLooks : Behaviour
{
    private const string Family = "bullet_";

    private static readonly string[] Colours = ["red", "violet", "yellow", "pink", "orange", "black"];
    private static readonly string[] Shapes = ["orb", "needle", "shard"];

    /// <summary>By the kind's ID: its own pictures and what they are here.</summary>
    private readonly Dictionary<string, Dictionary<string, string>> _worn = [];

    /// <summary>Who comes first keeps its own.</summary>
    public void Deal(IEnumerable<BaseEnemy> kinds)
    {
        var taken = new HashSet<string>();
        foreach (var kind in kinds.DistinctBy(kind => kind.ID))
        {
            var worn = _worn[kind.ID] = [];
            foreach (var own in PicturesOf(kind).Distinct())
            {
                worn[own] = taken.Contains(own) ? Free(own, taken) : own;
                taken.Add(worn[own]);
            }
        }
    }

    /// <summary>None for a kind that its wave did not announce.</summary>
    internal Dictionary<string, string>? Of(string kind) => _worn.GetValueOrDefault(kind);

    private static IEnumerable<string> PicturesOf(BaseEnemy kind) =>
        kind.Object.GetAll<BrxBaseShot>(alsoInactive: true)
            .Select(shot => shot.m_bulletPrefab?.Get<BrxBulletEnemy>() == null ? null : shot.m_bulletPrefab.GetInChildren<Sprite>(alsoInactive: true)?.Name)
            .OfType<string>().Where(name => name.StartsWith(Family, StringComparison.Ordinal));

    /// <summary>The same shape in another colour, else another shape; its own for a shape that has one look.</summary>
    private static string Free(string own, HashSet<string> taken)
    {
        var shape = Shapes.FirstOrDefault(shape => own.StartsWith(Family + shape, StringComparison.Ordinal));
        if (shape == null) return own;
        return Shapes.Prepend(shape).SelectMany(_ => Colours, (form, colour) => $"{Family}{form}_{colour}").FirstOrDefault(name => !taken.Contains(name))
            ?? own;
    }
}
