using Quorvel.Game.Combat.Lumeray;

namespace Quorvel.Game.Combat;

/// <summary>Tells of a weapon what the player sees of it: every beam that burns and every line that is drawn under it.</summary>
public sealed class ShownDanger : Behaviour, IDanger
{
    /// <summary>Above 0 it is also a round zone for as long as it is in play.</summary>
    public float Radius;

    /// <summary>The round zone kills outright.</summary>
    public bool Kills;

    private const float WidthOfLaser = 0.6f;

    /// <summary>One list for all: a pooled beam that is asked for the first time must make nothing.</summary>
    private static readonly List<Behaviour> Shown = new(64);

    protected override void OnWake() => Dangers.Join(this);

    public void MarkDanger(List<DangerZone> zones)
    {
        if (Radius > 0) zones.Add(DangerZone.Circle(Object.Position, Radius * Object.Scale.X) with { Kills = Kills });
        Shown.Clear();
        Object.GetAll(Shown);
        foreach (var part in Shown)
        {
            var at = part.Object;
            switch (part)
            {
                case Beam { InPlay: true, IsOn: true } beam:
                    zones.Add(DangerZone.Beam(at.Position, at.Right, beam.Width, beam.Length) with { Kills = true }); break;
                case LaserController { InPlay: true, laserActive: true } laser:
                    zones.Add(DangerZone.Beam(at.Position, at.Right, WidthOfLaser, laser.maxLaserLength) with { Kills = true }); break;
                case LineDrawer { InPlay: true } line: Mark(line, zones); break;
                case Sprite { InPlay: true, IsHidden: false, Name: "warning_line" } sign:
                    zones.Add(new DangerZone(at.ToWorld(new Vector2(0, sign.ShownSize.Y / 2)), at.ToWorld(new Vector2(0, -sign.ShownSize.Y / 2)),
                        sign.ShownSize.X / 2));
                    break;
            }
        }
    }

    private static void Mark(LineDrawer line, List<DangerZone> zones)
    {
        for (var i = 1; i < line.Points.Count; i++)
            zones.Add(new DangerZone(Point(i - 1), Point(i),
                MathF.Max(line.StartWidth, WidthOfLaser) / 2) { Kills = line.Object.Layer == BattleLayers.EnemyBullet });

        Vector2 Point(int i) => line.IsLocal ? line.Object.ToWorld(line.Points[i]) : line.Points[i];
    }
}
