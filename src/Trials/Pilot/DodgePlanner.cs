namespace Quorvel.Game.Kit;

/// <summary>Chooses where a ship goes next: out of harm's way first, then to where it would like to be.</summary>
public sealed class DodgePlanner
{
    private const int Directions = 16;
    private const float Horizon = 0.9f;

    /// <summary>Nearer than this feels too close, though nothing is hit yet.</summary>
    private const float Comfort = 0.45f;

    public readonly List<Threat> Threats = new(256);
    public readonly List<DangerZone> Zones = [];

    /// <summary>Units a second.</summary>
    public float Speed { get; set; } = 9;

    public float ShipRadius { get; set; } = 0.2f;

    /// <summary>The place to fly to for now.</summary>
    public Vector2 Choose(Vector2 ship, Vector2 wish)
    {
        var best = ship;
        var least = Cost(ship, ship, wish, float.MaxValue);
        for (var i = 0; i < Directions; i++)
        {
            var way = Angles.Direction(i * 360f / Directions);
            for (var length = 0.35f; length < 3; length *= 2.6f) Try(ship + way * length);
        }
        if (Vector2.Distance(ship, wish) < 4) Try(wish);
        return best;

        void Try(Vector2 goal)
        {
            if (!IsInside(goal)) return;
            var cost = Cost(ship, goal, wish, least);
            if (cost < least) (best, least) = (goal, cost);
        }
    }

    private static bool IsInside(Vector2 place) => MathF.Abs(place.X) < View.Width / 2 - 0.4f && place.Y > -View.Height / 2 + 0.7f && place.Y < 2;

    /// <summary>Counts no further than to the limit: every danger only adds to it.</summary>
    private float Cost(Vector2 from, Vector2 goal, Vector2 wish, float limit)
    {
        var way = goal - from;
        var length = way.Length();
        if (length > 0) way /= length;
        var cost = Vector2.Distance(goal, wish) * 0.5f + length * 0.1f;
        foreach (var zone in Zones)
        {
            if (cost >= limit) return cost;
            var gap = zone.DistanceTo(goal) - ShipRadius;
            if (gap < Comfort) cost += 60 + (Comfort - gap) * 60;
            if (zone.Kills && (LeadsInto(zone, from, (from + goal) / 2) || LeadsInto(zone, from, from + way * MathF.Min(length, 0.1f)))) cost += 200;
        }
        var arrival = MathF.Min(length / Speed, Horizon);
        foreach (var threat in Threats)
        {
            if (cost >= limit) return cost;
            var reach = threat.Radius + ShipRadius;
            var (gap, when) = Nearest(from - threat.Place, way * Speed - threat.Velocity, arrival);
            var (later, then) = Nearest(goal - threat.Place - threat.Velocity * arrival, -threat.Velocity, Horizon - arrival);
            if (later < gap) (gap, when) = (later, arrival + then);
            gap -= reach;
            if (gap < 0.03f) cost += 200 / (0.3f + when);
            else if (gap < Comfort) cost += (Comfort - gap) * 8 / (0.3f + when);
        }
        return cost;
    }

    private bool LeadsInto(DangerZone zone, Vector2 from, Vector2 to) => zone.DistanceTo(to) < MathF.Min(ShipRadius + Comfort, zone.DistanceTo(from));

    /// <summary>How near two things come that pass each other evenly, and when.</summary>
    private static (float Distance, float Seconds) Nearest(Vector2 apart, Vector2 velocity, float seconds)
    {
        var speed = velocity.LengthSquared();
        var when = speed > 0 ? Math.Clamp(-Vector2.Dot(apart, velocity) / speed, 0, seconds) : 0;
        return ((apart + velocity * when).Length(), when);
    }
}
