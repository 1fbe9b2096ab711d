namespace Quorvel.Game.Bosses;

/// <summary>How long a fight leaves the ship without a danger: no bullet, beam, warning or area, and no body that is close or comes at it.</summary>
public sealed class QuietWatch(BossAction boss)
{
    private const float Close = 2.5f, SpeedOfHunter = 1.5f;

    private readonly List<DangerZone> _zones = [];
    private readonly Dictionary<BaseEnemy, Vector2> _bodies = [];
    private double _now;

    /// <summary>Seconds.</summary>
    public double Longest { get; private set; }

    /// <summary>After every step.</summary>
    public void Look()
    {
        var isHunted = IsHunted();
        Dangers.Gather(_zones);
        var bullets = Contacts.CountOf(BattleLayers.EnemyBullet) + Contacts.CountOf(BattleLayers.ShootableBullet);
        var isQuiet = boss.MayBeHeard && !isHunted && _zones.Count == 0 && bullets == 0;
        _now = isQuiet ? _now + Time.Delta : 0;
        Longest = Math.Max(Longest, _now);
    }

    private bool IsHunted()
    {
        var (isHunted, ship) = (false, BattleTargets.Player?.Position ?? Vector2.Zero);
        foreach (var enemy in (LevelManager.Instance?.AliveEnemy).Each())
        {
            var (place, before) = (enemy.Object.Position, _bodies.GetValueOrDefault(enemy, enemy.Object.Position));
            _bodies[enemy] = place;
            if (enemy.Object.Layer != BattleLayers.Enemy || !View.Holds(place)) continue;
            var way = ship - place;
            isHunted |= way.Length() < Close || Vector2.Dot(place - before, Vector2.Normalize(way)) > SpeedOfHunter * Time.Delta;
        }

        return isHunted;
    }
}

/// <summary>How long a fight leaves the player nobody to shoot at: nobody whom it can hurt is above the ship.</summary>
public sealed class AimWatch
{
    private int _steps, _idleSteps;
    private double _now;

    public double IdleShare => _idleSteps / (double)Math.Max(1, _steps);

    /// <summary>Seconds.</summary>
    public double Longest { get; private set; }

    /// <summary>After every step.</summary>
    public void Look()
    {
        _steps++;
        if (BattleTargets.IsAnyAbove(BattleTargets.Player?.Position.Y ?? 0))
        {
            _now = 0;
            return;
        }

        _idleSteps++;
        Longest = Math.Max(Longest, _now += Time.Delta);
    }
}
