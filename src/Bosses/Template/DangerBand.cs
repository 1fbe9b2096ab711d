namespace Quorvel.Game.Bosses;

/// <summary>A stretch that hurts or is about to, for as long as its object is in play.</summary>
public sealed class DangerBand : Behaviour, IDanger
{
    public Vector2 From, To;
    public float Reach = 0.5f;

    /// <summary>Only while this can be seen.</summary>
    public Sprite? While;

    /// <summary>Only while this is switched on; it must not be crossed then.</summary>
    public Shape? WhileOpen;

    protected override void OnWake() => Dangers.Join(this);

    public void MarkDanger(List<DangerZone> zones)
    {
        if (While is { Tint.A: < 0.1f } or { IsHidden: true } || WhileOpen is { Enabled: false }) return;

        zones.Add(new DangerZone(Object.ToWorld(From), Object.ToWorld(To), Reach) { Kills = WhileOpen != null });
    }
}

/// <summary>Round dangers, told as straight stretches.</summary>
public static class RoundDangers
{
    private const int Sides = 16;

    /// <summary>Deeper than the screen is long, so that the way out leads inwards from everywhere.</summary>
    private const float DepthOfOutside = 30;

    public static void AddOutside(this List<DangerZone> zones, Vector2 middle, float radius) => zones.AddRing(middle, radius, radius + DepthOfOutside);

    public static void AddRing(this List<DangerZone> zones, Vector2 middle, float inner, float outer)
    {
        var corner = (inner + outer) / 2 / MathF.Cos(MathF.PI / Sides);
        for (var side = 0; side < Sides; side++)
            zones.Add(new DangerZone(middle + Angles.Direction(side * 360f / Sides) * corner, middle + Angles.Direction((side + 1) * 360f / Sides) * corner,
                (outer - inner) / 2));
    }
}
