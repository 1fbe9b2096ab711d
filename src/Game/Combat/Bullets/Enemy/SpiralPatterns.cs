/*
 * Turns the direction of fire a little further as the bullets go out, for single arms, rings of
 * arms and fans. Most angles follow from the bullet's number alone, through its place in the row
 * (remainder) and the row's number (quotient). The wave shot is different: it adds up its heading
 * from call to call, so its Aim has to run once per bullet, in order, after BeginFiring.
 */
namespace Quorvel.Game.Combat;

/// <summary>One arm that turns as it fires.</summary>
public class BrxSpiralShot : BrxEnemySetData
{
    public float m_startAngle = 180;
    public float m_shiftAngle = 5;
    public float m_betweenDelay = 0.2f;

    protected override float RestBefore(int bullet) => RestBetween(bullet, m_betweenDelay);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        // Bullet 0 leaves at 180 and bullet 10 at 230 with the default settings.
        aim.Angle = m_startAngle + m_shiftAngle * bullet;
        return true;
    }
}

/// <summary>The bosses' spiral.</summary>
public sealed class BrxSpiralShot_Boss : BrxSpiralShot;

/// <summary>Several arms that turn together.</summary>
public sealed class BrxSpiralMultiShot : BrxEnemySetData
{
    public int m_spiralWayNum = 4;
    public float m_startAngle = 180;
    public float m_shiftAngle = 5;
    public float m_betweenDelay = 0.2f;

    protected override string? Fault() => SpiralFault(m_spiralWayNum);

    protected override float RestBefore(int bullet) => RestAfterRow(bullet, m_spiralWayNum, m_betweenDelay);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        aim.Angle = BrxUtil.GetArmAngle(bullet, m_spiralWayNum, m_startAngle, m_shiftAngle);
        return true;
    }
}

/// <summary>Several arms that turn one way, then the other.</summary>
public sealed class BrxSpiralWaveMultiShot : BrxEnemySetData
{
    public int m_spiralWayNum = 4;
    public float m_startAngle = 180;
    public float m_shiftAngle_1 = 5;
    /// <summary>
    /// The turn reverses only if this has the opposite sign to m_shiftAngle_1; otherwise just its
    /// pace can change.
    /// </summary>
    public float m_shiftAngle_2 = 5;
    public float m_betweenDelay = 0.2f;
    public int m_numberBulletToChangeRotation = 10;

    private float _heading;
    private int _sinceChange;
    /// <summary>
    /// BeginFiring leaves this as it is, so a new firing starts with the shift that was current
    /// when the last one ended.
    /// </summary>
    private bool _isChange;

    protected override string? Fault() => SpiralFault(m_spiralWayNum);

    protected override void BeginFiring() => (_heading, _sinceChange) = (m_startAngle, 0);

    protected override float RestBefore(int bullet) => RestAfterRow(bullet, m_spiralWayNum, m_betweenDelay);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        var shift = _isChange ? m_shiftAngle_2 : m_shiftAngle_1;
        // The heading moves with each bullet, not with each row: from 180 with a shift of 5, the
        // first row of four arms leaves at 185, 280, 375 and 470.
        _heading = (_heading + shift) % 360;
        aim.Angle = _heading + 360f / m_spiralWayNum * (bullet % m_spiralWayNum);
        // The count is raised before it is compared, so with 10 the eleventh bullet still has the
        // old shift and the twelfth takes the other.
        if (++_sinceChange > m_numberBulletToChangeRotation) (_sinceChange, _isChange) = (0, !_isChange);
        return true;
    }
}

/// <summary>A fan that turns as it fires.</summary>
public class BrxSpiralNwayShot : BrxLinesShot
{
    public float m_startAngle = 180;
    public float m_shiftAngle = 5;
    public float m_betweenAngle = 5;

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        var centre = m_startAngle + m_shiftAngle * (bullet / m_wayNum);
        aim.Angle = BrxUtil.GetFanAngle(bullet % m_wayNum, m_wayNum, centre, m_betweenAngle);
        return true;
    }
}

/// <summary>Several fans around the gun that turn together.</summary>
public sealed class BrxSpiralMultiNwayShot : BrxSpiralNwayShot
{
    public int m_spiralWayNum = 4;

    protected override string? Fault() =>
        m_bulletNum < 1 || m_bulletSpeed <= 0 || m_wayNum < 1 || m_spiralWayNum < 1
            ? "Cannot shot because BulletNum or BulletSpeed or WayNum or SpiralWayNum is not set." : null;

    /// <summary>
    /// A row here is one round of all the fans: 5 ways in 4 fans make 20 bullets to a rest.
    /// </summary>
    protected override float RestBefore(int bullet) => RestAfterRow(bullet, m_wayNum * m_spiralWayNum, m_nextLineDelay);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        _ = base.Aim(bullet, ref aim);
        // The base counts each fan as a line of its own, so its shift comes on top of the even
        // spacing: the first four fans centre on 180, 275, 370 and 465.
        aim.Angle += 360f / m_spiralWayNum * (bullet / m_wayNum % m_spiralWayNum);
        return true;
    }
}
