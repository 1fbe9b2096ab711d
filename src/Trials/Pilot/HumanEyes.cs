namespace Quorvel.Game.Kit;

/// <summary>
/// What a person knows of the threats around his ship: the nearest few, as they were a moment ago, and nothing new while he looks up at his target.
/// </summary>
public sealed class HumanEyes
{
    private const double SecondsToReact = 0.2;
    private const float LeastSecondsOnShip = 1, MostSecondsOnShip = 2.5f, LeastSecondsAway = 0.25f, MostSecondsAway = 0.6f;
    private const int MostFollowed = 14;

    private readonly Queue<Moment> _moments = [];
    private readonly Stack<Moment> _spare = [];
    private Moment? _known;
    private double _looksUpAt, _looksDownAt;

    /// <summary>Takes what there is, and leaves what he knows of it. What flies evenly he follows in his mind.</summary>
    public void See(List<Threat> threats, Vector2 ship)
    {
        if (Time.Now >= _looksUpAt)
        {
            _looksDownAt = _looksUpAt == 0 ? 0 : Time.Now + Rng.Play.Range(LeastSecondsAway, MostSecondsAway);
            _looksUpAt = Math.Max(Time.Now, _looksDownAt) + Rng.Play.Range(LeastSecondsOnShip, MostSecondsOnShip);
        }

        if (Time.Now >= _looksDownAt) _moments.Enqueue(Remember(threats, ship));
        while (_moments.TryPeek(out var next) && Time.Now - next.Seen >= SecondsToReact)
        {
            if (_known != null) _spare.Push(_known);
            _known = _moments.Dequeue();
        }

        threats.Clear();
        if (_known == null) return;
        var age = (float)(Time.Now - _known.Seen);
        foreach (var threat in _known.Threats) threats.Add(threat with { Place = threat.Place + threat.Velocity * age });
    }

    private Moment Remember(List<Threat> threats, Vector2 ship)
    {
        var moment = _spare.TryPop(out var used) ? used : new Moment();
        moment.Seen = Time.Now;
        moment.Threats.Clear();
        moment.Threats.AddRange(threats);
        moment.Threats.Sort((one, other) => Vector2.DistanceSquared(one.Place, ship).CompareTo(Vector2.DistanceSquared(other.Place, ship)));
        if (moment.Threats.Count > MostFollowed) moment.Threats.RemoveRange(MostFollowed, moment.Threats.Count - MostFollowed);
        return moment;
    }

    private sealed class Moment
    {
        public readonly List<Threat> Threats = [];
        public double Seen;
    }
}
