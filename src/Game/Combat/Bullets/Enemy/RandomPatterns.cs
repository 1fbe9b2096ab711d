namespace Quorvel.Game.Combat;

/// <summary>Spreads numbers over four quarters of a range, so that a random spray leaves no side out.</summary>
internal sealed class EvenSpread
{
    private int[] _order = new int[64];

    /// <summary>A new order of 0 to count - 1.</summary>
    public void Shuffle(int count)
    {
        if (_order.Length < count) _order = new int[count];
        for (var i = 0; i < count; i++)
        {
            var j = Rng.Play.Range(0, i + 1);
            _order[i] = _order[j];
            _order[j] = i;
        }
    }

    /// <summary>Speed and way of the next bullet, an enemy's or the player's.</summary>
    public void Aim(int bullet, int count, float slowest, float fastest, float centre, float range, bool evenly, ref BulletAim aim)
    {
        aim.Speed = Rng.Play.Range(slowest, fastest);
        aim.Angle = Angle(bullet, count, centre, range, evenly);
    }

    /// <summary>An angle for the next bullet; fewer than four bullets use the whole range.</summary>
    public float Angle(int bullet, int count, float centre, float range, bool evenly)
    {
        var (low, width) = (centre - range / 2, range);
        // A boss that climbs a tier may raise the count in the middle of a spray.
        if (evenly && count >= 4 && bullet < _order.Length)
        {
            width = range / 4;
            low += width * (_order[bullet] / (count / 4) % 4);
        }
        return Rng.Play.Range(low, low + width);
    }
}

/// <summary>A spray in all directions of its range, at many speeds.</summary>
public class BrxRandomShot : BrxEnemySetData
{
    public float m_randomCenterAngle = 180;
    public float m_randomRangeSize = 360;
    public float m_randomSpeedMin = 1;
    public float m_randomSpeedMax = 3;
    public float m_randomDelayMin = 0.01f;
    public float m_randomDelayMax = 0.1f;
    public bool m_evenlyDistribute = true;

    private readonly EvenSpread _spread = new();

    protected override string? Fault() => SprayFault(m_bulletNum, m_randomSpeedMin, m_randomSpeedMax);

    protected override void BeginFiring() => _spread.Shuffle(m_bulletNum);

    protected override float RestBefore(int bullet) => RandomRest(bullet, m_randomDelayMin, m_randomDelayMax);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        _spread.Aim(bullet, m_bulletNum, m_randomSpeedMin, m_randomSpeedMax, Centre(m_randomCenterAngle), m_randomRangeSize, m_evenlyDistribute, ref aim);
        return true;
    }

    internal static string? SprayFault(int bullets, float slowest, float fastest) =>
        bullets < 1 || slowest <= 0 || fastest <= 0 ? "Cannot shot because BulletNum or RandomSpeedMin or RandomSpeedMax is not set." : null;

    internal static float RandomRest(int bullet, float least, float most) =>
        bullet > 0 && least >= 0 && most > 0 ? Rng.Play.Range(least, most) : 0;
}

/// <summary>A spray around the ship.</summary>
public class BrxRandomLockOnShot : BrxRandomShot
{
    public override bool lockOnShot => true;
}

/// <summary>A spray around the ship of bullets that bounce.</summary>
public sealed class BrxRandomShotNew : BrxRandomLockOnShot;

/// <summary>A spray that turns as it fires.</summary>
public class BrxRandomSpiralShot : BrxEnemySetData
{
    public float m_startAngle = 180;
    public float m_shiftAngle = 5;
    public float m_randomRangeSize = 30;
    public float m_randomSpeedMin = 1;
    public float m_randomSpeedMax = 3;
    public float m_randomDelayMin = 0.01f;
    public float m_randomDelayMax = 0.1f;

    protected override string? Fault() => BrxRandomShot.SprayFault(m_bulletNum, m_randomSpeedMin, m_randomSpeedMax);

    protected override float RestBefore(int bullet) => BrxRandomShot.RandomRest(bullet, m_randomDelayMin, m_randomDelayMax);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        var centre = Heading(bullet);
        aim.Speed = Rng.Play.Range(m_randomSpeedMin, m_randomSpeedMax);
        aim.Angle = Rng.Play.Range(centre - m_randomRangeSize / 2, centre + m_randomRangeSize / 2);
        return true;
    }

    protected virtual float Heading(int bullet) => m_startAngle + m_shiftAngle * bullet;
}

/// <summary>Several turning sprays.</summary>
public sealed class BrxRandomSpiralMultiShot : BrxRandomSpiralShot
{
    public int m_spiralWayNum = 4;

    protected override string? Fault() => m_spiralWayNum < 1
        ? "Cannot shot because BulletNum or RandomSpeedMin or RandomSpeedMax or SpiralWayNum is not set." : base.Fault();

    protected override float RestBefore(int bullet) => bullet % m_spiralWayNum == 0 ? base.RestBefore(bullet) : 0;

    protected override float Heading(int bullet) =>
        m_startAngle + 360f / m_spiralWayNum * (bullet % m_spiralWayNum) + m_shiftAngle * (bullet / m_spiralWayNum);
}
