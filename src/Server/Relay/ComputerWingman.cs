using Quorvel.Game.Modes;

namespace Quorvel.Server;

/// <summary>A computer pilot beside a person. It sees nothing: it sways over the field, and hits the enemies that its teammate's game has told of.</summary>
internal sealed class ComputerWingman(int code, double pace)
{
    private const int HealthAPoint = 100, MostKnown = 256;
    private const double SecondsBetweenHits = 0.2;

    /// <summary>Before, an enemy is not on the screen yet; afterwards it has most likely left.</summary>
    private const double SecondsToAppear = 1.8, SecondsInSight = 7;

    private readonly List<Enemy> _known = [];
    private readonly List<RelayDatagram> _said = [];
    private double? _began;
    private double _now, _nextHit;

    public void Hear(RelayDatagram told)
    {
        if (told.Command is not (CachePvp.ENEMY_HP or CachePvp.ENEMY_DIE)) return;
        var enemy = _known.Find(one => one.Id == told.First);
        if (told.Command == CachePvp.ENEMY_DIE || told.Second < 1) _known.Remove(enemy!);
        else if (enemy != null) (enemy.Health, enemy.SeenAt) = (Math.Min(enemy.Health, told.Second), _now);
        else if (told.Third == 0 && _known.Count < MostKnown)
            _known.Add(new Enemy(told.First, told.Second / HealthAPoint, _now) { Health = told.Second, SeenAt = _now });
    }

    /// <summary>What it sends now; the list is used again.</summary>
    public List<RelayDatagram> Advance(double now)
    {
        var flown = _now = now - (_began ??= now);
        var spread = Math.Min(1, flown / 2);
        _said.Clear();
        _said.Add(RelayDatagram.Position(code, (float)Maths.Lerp(1.34, 2.3 * Math.Sin(flown * 0.8) + 0.9 * Math.Sin(flown * 1.9), spread),
            (float)Maths.Lerp(-6.2, -4.6 + 0.7 * Math.Sin(flown * 0.55), spread)));
        if (flown >= _nextHit) Hit();
        return _said;
    }

    private void Hit()
    {
        _nextHit = _now + SecondsBetweenHits;
        _known.RemoveAll(enemy => _now - enemy.SeenAt > SecondsInSight);
        if (_known.Find(enemy => _now - enemy.CameAt >= SecondsToAppear) is not { } target) return;
        var damage = Math.Clamp(int.CreateSaturating(pace * HealthAPoint * SecondsBetweenHits), 1, target.Health);
        target.Health -= damage;
        _said.Add(target.Health > 0 ? new(CachePvp.ENEMY_HP, code, target.Id, target.Health, damage) : new(CachePvp.ENEMY_DIE, code, target.Id, target.Worth));
        if (target.Health < 1) _known.Remove(target);
    }

    private sealed record Enemy(int Id, int Worth, double CameAt)
    {
        public int Health { get; set; }
        public double SeenAt { get; set; }
    }
}
