namespace Quorvel.Game.Combat;

/// <summary>Bullets that come line after line.</summary>
public abstract class BrxLinesShot : BrxEnemySetData
{
    public int m_wayNum = 5;
    public float m_nextLineDelay = 0.1f;

    protected override string? Fault() => FanFault(m_wayNum);

    protected override float RestBefore(int bullet) => RestAfterRow(bullet, m_wayNum, m_nextLineDelay);
}

/// <summary>Lines of bullets that open like a fan.</summary>
public class BrxNwayShot : BrxLinesShot
{
    public float m_centerAngle = 180;
    public float m_betweenAngle = 10;

    /// <summary>Between the muzzles of two neighbours, in units; 0 fires all from one place.</summary>
    public float Apart;

    protected override string? Fault() =>
        m_bulletNum < 1 || m_wayNum < 1 ? "Cannot shot because BulletNum or BulletSpeed or WayNum is not set." : null;

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        var way = bullet % m_wayNum;
        aim.Angle = BrxUtil.GetFanAngle(way, m_wayNum, Centre(m_centerAngle), m_betweenAngle);
        aim.Offset.X = (way - (m_wayNum - 1) / 2f) * Apart;
        return true;
    }
}

/// <summary>A fan at the ship.</summary>
public sealed class BrxNwayLockOnShot : BrxNwayShot
{
    public override bool lockOnShot => true;
}

/// <summary>A fan of bullets that bounce off the screen's edges.</summary>
public sealed class BrxNWayShotNew : BrxNwayShot;

/// <summary>A fan that swings from side to side with the battle's clock.</summary>
public class BrxWavingNwayShot : BrxLinesShot
{
    public float m_waveCenterAngle = 180;
    public float m_waveRangeSize = 40;
    public float m_waveSpeed = 5;
    public float m_betweenAngle = 5;

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        var frames = BrxTimer.instance?.totalFrameCount ?? 0;
        var centre = Centre(m_waveCenterAngle) + m_waveRangeSize / 2 * MathF.Sin(frames * m_waveSpeed / 100);
        aim.Angle = BrxUtil.GetFanAngle(bullet % m_wayNum, m_wayNum, centre, m_betweenAngle);
        return true;
    }
}

/// <summary>A swinging fan at the ship.</summary>
public sealed class BrxWavingNwayLockOnShot : BrxWavingNwayShot
{
    public override bool lockOnShot => true;
}

/// <summary>A swinging fan of bouncing bullets; without aiming it looks straight down.</summary>
public sealed class BrxWavingNew : BrxWavingNwayShot
{
    public override bool lockOnShot => true;

    protected override float Centre(float setting) => m_aiming ? base.Centre(setting) : 180;
}

/// <summary>A fan whose bullets weave like snakes.</summary>
public class BrxSinWaveBulletNwayShot : BrxLinesShot
{
    public float m_centerAngle = 180;
    public float m_waveRangeSize = 40;
    public float m_waveSpeed = 10;
    public bool m_waveInverse;
    public float m_betweenAngle = 10;

    public BrxSinWaveBulletNwayShot() => m_wayNum = 4;

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        aim.Angle = BrxUtil.GetFanAngle(bullet % m_wayNum, m_wayNum, Centre(m_centerAngle), m_betweenAngle);
        aim.Steering = BulletSteering.Weaving(m_waveSpeed, m_waveRangeSize, m_waveInverse);
        return true;
    }
}

/// <summary>Weaving bullets at the ship.</summary>
public sealed class BrxSinWaveBulletNwayLockOnShot : BrxSinWaveBulletNwayShot
{
    public override bool lockOnShot => true;
}

/// <summary>Several fans at once, each slower than the one before: they draw apart.</summary>
public class BrxSpreadNwayShot : BrxEnemySetData
{
    public int m_wayNum = 8;
    public float m_centerAngle = 180;
    public float m_betweenAngle = 10;
    public float m_diffSpeed = 0.5f;

    protected override string? Fault() => FanFault(m_wayNum);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        aim.Angle = BrxUtil.GetFanAngle(bullet % m_wayNum, m_wayNum, Centre(m_centerAngle), m_betweenAngle);
        aim.Speed = m_bulletSpeed - m_diffSpeed * (bullet / m_wayNum);
        // A line never stands still or flies back.
        if (aim.Speed <= 0) aim.Speed = MathF.Abs(m_diffSpeed) - -aim.Speed % MathF.Abs(m_diffSpeed);
        return true;
    }
}

/// <summary>Spreading fans at the ship.</summary>
public sealed class BrxSpreadNwayLockOnShot : BrxSpreadNwayShot
{
    public override bool lockOnShot => true;
}

/// <summary>Fan after fan, each faster than the one before: they overtake each other.</summary>
public class BrxOverTakeNwayShot : BrxLinesShot
{
    public float m_centerAngle = 180;
    public float m_betweenAngle = 10;
    public float m_diffSpeed = 0.5f;
    public float m_shiftAngle;

    public BrxOverTakeNwayShot() => m_wayNum = 8;

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        var line = bullet / m_wayNum;
        aim.Angle = BrxUtil.GetFanAngle(bullet % m_wayNum, m_wayNum, Centre(m_centerAngle), m_betweenAngle) + m_shiftAngle * line;
        aim.Speed = m_bulletSpeed + m_diffSpeed * line;
        return true;
    }
}

/// <summary>Overtaking fans at the ship.</summary>
public sealed class BrxOverTakeNwayLockOnShot : BrxOverTakeNwayShot
{
    public override bool lockOnShot => true;
}

/// <summary>Bullets that turn after the ship.</summary>
public sealed class BrxHomingShot : BrxEnemySetData
{
    public int m_wayNum = 1;
    public float m_centerAngle = 180;
    public float m_betweenAngle = 10;
    public float m_betweenDelay = 0.1f;
    public float m_homingAngleSpeed = 20;
    public bool m_CustomStartAngle;
    public float m_Angle = 180;
    public float m_timeHoming;
    public float m_timeDelayHoming;

    protected override string? Fault() => m_bulletNum < 1 ? "Cannot shot because BulletNum or BulletSpeed is not set." : null;

    protected override float RestBefore(int bullet) => RestBetween(bullet, m_betweenDelay);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        if (m_targetTransform is not { Destroyed: false, ActiveInTree: true } && m_setTargetFromTag)
            m_targetTransform = BrxUtil.GetTransformFromTagName(m_targetTagName, m_randomSelectTagTarget);
        aim.Angle = m_CustomStartAngle ? m_Angle : BrxUtil.GetFanAngle(bullet, m_wayNum, m_centerAngle, m_betweenAngle);
        aim.Steering = new BulletSteering
        {
            Homing = true, Target = m_targetTransform, TurnsPerSecond = m_homingAngleSpeed,
            HomingFrom = m_timeDelayHoming, HomingUntil = m_timeHoming,
        };
        return true;
    }
}
