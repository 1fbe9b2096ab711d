/*
 * Scatters bullets at random within a range of angles and speeds, with random rests between them.
 * The shots override steps of BrxEnemySetData: Fault checks the settings, RestBefore gives the
 * wait ahead of a bullet, and Aim fills in its angle and speed. The plain spray leaves its draws
 * to a RandomSpray that BeginFiring shuffles, while the turning sprays draw for themselves around
 * a centre that Heading works out from the bullet's number.
 */
namespace Quorvel.Game.Combat;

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

    private readonly RandomSpray _spread = new();

    protected override string? Fault() => RandomSpray.Fault(m_bulletNum, m_randomSpeedMin, m_randomSpeedMax);

    protected override void BeginFiring() => _spread.Shuffle(m_bulletNum);

    protected override float RestBefore(int bullet) => RandomSpray.Rest(bullet, m_randomDelayMin, m_randomDelayMax);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        _spread.Aim(bullet, m_bulletNum, m_randomSpeedMin, m_randomSpeedMax, Centre(m_randomCenterAngle), m_randomRangeSize, m_evenlyDistribute, ref aim);
        return true;
    }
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

    protected override string? Fault() => RandomSpray.Fault(m_bulletNum, m_randomSpeedMin, m_randomSpeedMax);

    protected override float RestBefore(int bullet) => RandomSpray.Rest(bullet, m_randomDelayMin, m_randomDelayMax);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        var centre = Heading(bullet);
        aim.Speed = Rng.Play.Range(m_randomSpeedMin, m_randomSpeedMax);
        // Half the range lies on either side of the centre: a heading of 180 with a range of 30
        // gives 165 to 195.
        aim.Angle = Rng.Play.Range(centre - m_randomRangeSize / 2, centre + m_randomRangeSize / 2);
        return true;
    }

    protected virtual float Heading(int bullet) => m_startAngle + m_shiftAngle * bullet;
}

/// <summary>Several turning sprays.</summary>
public sealed class BrxRandomSpiralMultiShot : BrxRandomSpiralShot
{
    public int m_spiralWayNum = 4;

    /// <summary>
    /// The arms are checked first because RestBefore and Heading divide by their number, and zero
    /// would throw there.
    /// </summary>
    protected override string? Fault() => m_spiralWayNum < 1
        ? "Cannot shot because BulletNum or RandomSpeedMin or RandomSpeedMax or SpiralWayNum is not set." : base.Fault();

    /// <summary>
    /// The first bullet of a row takes the rest and the others follow without one: with four arms,
    /// bullets 5 to 7 return 0 after bullet 4.
    /// </summary>
    protected override float RestBefore(int bullet) => bullet % m_spiralWayNum == 0 ? base.RestBefore(bullet) : 0;

    /// <summary>
    /// With the default settings bullet 6 is arm 2 of row 1: 180 + 90 * 2 + 5 * 1 = 365.
    /// </summary>
    protected override float Heading(int bullet) =>
        m_startAngle + 360f / m_spiralWayNum * (bullet % m_spiralWayNum) + m_shiftAngle * (bullet / m_spiralWayNum);
}
