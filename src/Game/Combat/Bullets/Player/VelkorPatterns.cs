namespace Quorvel.Game.Combat;

/// <summary>The ship's fan: a row of bullets that opens.</summary>
public class VelkorNwayShot : VelkorShootSetData
{
    public int m_wayNum = 5;

    /// <summary>0 flies up the screen.</summary>
    public float m_centerAngle = 180;
    public float m_betweenAngle = 10;
    public float m_nextLineDelay = 0.1f;
    public float m_padding_x = 0.5f;
    public float m_padding_y = 0.5f;

    /// <summary>Every other bullet, counted from the middle, hangs back so far.</summary>
    public float m_stepBack;

    /// <summary>Only the outer two open; the others fly straight side by side.</summary>
    public bool m_AngleLeftAndRightOnly;
    public bool isbonusPositionX;

    /// <summary>Bullets leave by turns so far left and right of the muzzle.</summary>
    public float bonusX;

    private int _fired;

    protected int Ways => wayNumFromAircraft != 0 ? wayNumFromAircraft : m_wayNum;

    protected override void OnDisable()
    {
        base.OnDisable();
        _fired = 0;
    }

    protected override string? Fault() => FanFault(Ways);

    protected override float RestBefore(int bullet) => RestAfterRow(bullet, Ways, m_nextLineDelay);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        var (way, ways) = (bullet % Ways, Ways);
        var straight = m_AngleLeftAndRightOnly && way != 0 && way != ways - 1;
        aim.Angle = straight ? m_centerAngle : FanAngle(way, ways);
        if (!m_AngleLeftAndRightOnly || straight) aim.Offset = RowOffset(way, ways, m_padding_x, m_padding_y);
        if (!VelkorNWayShotVuvOdar.IsBig(way, ways)) aim.Offset.Y -= m_stepBack;
        if (isbonusPositionX) aim.Offset.X += _fired++ % 2 == 0 ? -bonusX : bonusX;
        return true;
    }

    // The first way starts on the left and leans to the left, up or down, or the row would cross itself.
    protected virtual float FanAngle(int way, int ways) =>
        m_centerAngle + ((1 - ways) / 2f + way) * (MathF.Abs(Angles.Difference(0, m_centerAngle)) < 90 ? -m_betweenAngle : m_betweenAngle);
}

/// <summary>A fan whose bullets bounce off the sides of the screen.</summary>
public sealed class VelkorNwayShotBounce : VelkorNwayShot
{
    public int m_timeBounce;
    public float m_maxAngleRandom;
    public float m_minAngleRandom;

    protected override void Sent(BrxBullet bullet) =>
        bullet.Object.Need<BulletPlayerMainPlane17Controller>().SetPounceProperty(m_timeBounce, m_maxAngleRandom, m_minAngleRandom);
}

/// <summary>A fan whose ways turn on their own: they open and close in flight.</summary>
public class VelkorNwayShotCustom : VelkorNwayShot
{
    public bool isCustomAcceleration;
    public float m_betweenAcceleration;

    /// <summary>They open and close again and again, the outer ones further, so that those that miss stay together.</summary>
    public float m_betweenWeave;
    public float m_weaveSpeed;

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        var fromMiddle = (1 - Ways) / 2f + bullet % Ways;
        if (isCustomAcceleration) m_accelerationTurn = fromMiddle * m_betweenAcceleration;
        if (m_betweenWeave > 0) aim.Steering = BulletSteering.Weaving(m_weaveSpeed, MathF.Abs(fromMiddle) * m_betweenWeave, fromMiddle > 0);
        return base.Aim(bullet, ref aim);
    }

    protected override float GetShiftedX(int way, int ways, float padding) => ((1 - ways) / 2f + way) * padding;
}

/// <summary>A fan that swings from side to side.</summary>
public sealed class VelkorNwayShotWave : VelkorNwayShot
{
    public float m_waveCenterAngle = 180;
    public float m_waveRangeSize = 40;
    public float m_waveSpeed = 5;
    public bool m_waveInverse;

    protected override float FanAngle(int way, int ways)
    {
        var swing = m_waveRangeSize / 2 * MathF.Sin((BrxTimer.instance?.totalFrameCount ?? 0) * m_waveSpeed / 100);
        return BrxUtil.GetFanAngle(way, ways, m_waveCenterAngle + (m_waveInverse ? swing : -swing), m_betweenAngle);
    }
}

/// <summary>Arms around the ship that turn as they fire.</summary>
public sealed class VelkorNWaySpiralShoot : VelkorShootSetData
{
    public int m_spiralWayNum = 4;
    public float m_startAngle = 180;
    public float m_shiftAngle = 5;
    public float m_betweenDelay = 0.2f;
    public bool isRotate;

    protected override bool FlashesMuzzle => false;

    protected override string? Fault() => SpiralFault(m_spiralWayNum);

    protected override float RestBefore(int bullet) => RestAfterRow(bullet, m_spiralWayNum, m_betweenDelay);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        aim.Angle = BrxUtil.GetArmAngle(bullet, m_spiralWayNum, m_startAngle, m_shiftAngle);
        if (isRotate) aim.Angle += m_spiralWayNum * 360 / m_bulletNum * bullet;
        if (aim.Angle > 360) aim.Angle -= 360;
        return true;
    }
}

/// <summary>One bullet after the other, straight from the muzzle.</summary>
public class VelkorLinearShot : VelkorShootSetData
{
    public float m_angle = 180;
    public float m_betweenDelay = 0.1f;

    protected override float RestBefore(int bullet) => RestBetween(bullet, m_betweenDelay);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        aim.Angle = m_angle;
        return true;
    }
}

/// <summary>Straight at the nearest enemy on screen; does not fire without one.</summary>
public sealed class VelkorLinearLockOnShot : VelkorLinearShot
{
    public bool m_setTargetFromTag = true;

    /// <summary>The kinds of enemy that it takes; empty takes all.</summary>
    public string[] listTargetTagName = [];
    public SceneObject? m_targetTransform;
    public bool m_aiming;

    private float _aimedAt;

    public override bool lockOnShot => true;

    public override void Shot()
    {
        if (!shooting && FindAim()) base.Shot();
    }

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        if (m_aiming) FindAim();
        aim.Angle = _aimedAt;
        return true;
    }

    private bool FindAim()
    {
        if (!m_targetTransform.IsInPlay())
            m_targetTransform = m_setTargetFromTag ? BattleTargets.NearestEnemy(Object.Position, listTargetTagName) : null;
        if (m_targetTransform == null) return false;
        _aimedAt = BrxUtil.GetAngleFromTwoPosition(Object, m_targetTransform, shotCtrl?.m_axisMove ?? default);
        if (!View.Holds(m_targetTransform.Position)) m_targetTransform = null;
        return true;
    }
}

/// <summary>A spray of bullets at many speeds.</summary>
public class VelkorRandomShot : VelkorShootSetData
{
    public float m_randomCenterAngle = 180;
    public float m_randomRangeSize = 360;
    public float m_randomSpeedMin = 1;
    public float m_randomSpeedMax = 3;
    public float m_randomDelayMin = 0.01f;
    public float m_randomDelayMax = 0.1f;
    public bool m_evenlyDistribute = true;

    private readonly RandomSpray _spread = new();

    protected override string? Fault() => null;

    protected override void BeginFiring() => _spread.Shuffle(m_bulletNum);

    protected override float RestBefore(int bullet) => RandomSpray.Rest(bullet, m_randomDelayMin, m_randomDelayMax);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        _spread.Aim(bullet, m_bulletNum, m_randomSpeedMin, m_randomSpeedMax, m_randomCenterAngle, m_randomRangeSize, m_evenlyDistribute, ref aim);
        return true;
    }
}

/// <summary>A spray whose bullets also gather speed and turn, each its own way.</summary>
public sealed class VelkorRandomShotNew : VelkorRandomShot
{
    public float m_AccelerationSpeedMin;
    public float m_AccelerationSpeedMax;
    public float m_AccelerationTurnMin;
    public float m_AccelerationTurnMax;

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        m_accelerationSpeed = Rng.Play.Range(m_AccelerationSpeedMin, m_AccelerationSpeedMax);
        m_accelerationTurn = Rng.Play.Range(m_AccelerationTurnMin, m_AccelerationTurnMax);
        return base.Aim(bullet, ref aim);
    }
}

/// <summary>Bullets that weave side by side.</summary>
public sealed class VelkorSinWaveBulletNwayShot : VelkorShootSetData
{
    public int m_wayNum = 4;
    public float m_centerAngle = 180;
    public float m_waveRangeSize = 40;
    public float m_waveSpeed = 10;
    public bool m_waveInverse;
    public float m_betweenAngle = 10;
    public float m_nextLineDelay = 0.1f;

    protected override bool FlashesMuzzle => false;

    protected override string? Fault() => FanFault(m_wayNum);

    protected override float RestBefore(int bullet) => RestAfterRow(bullet, m_wayNum, m_nextLineDelay);

    // Only the line breaks off.
    protected override int NextAfterMiss(int next) => (next + m_wayNum - 1) / m_wayNum * m_wayNum;

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        aim.Angle = BrxUtil.GetFanAngle(bullet % m_wayNum, m_wayNum, m_centerAngle, m_betweenAngle);
        aim.Steering = BulletSteering.Weaving(m_waveSpeed, m_waveRangeSize, m_waveInverse);
        return true;
    }
}

/// <summary>Bullets that first fly a drawn path, then their own way.</summary>
public sealed class VelkorNWayShotPath : VelkorNwayShotCustom
{
    public bool isMovePathStart;
    public bool isShootEndPath = true;
    public WaypointPath[] paths = [];
    public float speedMovePath = 5;
    public Ease ease = Ease.Linear;

    private readonly List<Vector2> _line = [];
    private (BrxBulletPlayer Bullet, BulletAim Aim) _next;

    protected override void ShotBullet(BrxBullet bullet, in BulletAim aim)
    {
        if (!isMovePathStart || paths.Length == 0 || bullet is not BrxBulletPlayer mine)
        {
            base.ShotBullet(bullet, aim);
            return;
        }

        _next = (mine, aim);
        mine.MoveToPath(Carry);
    }

    /// <summary>The bullet has come to its path's end.</summary>
    internal void Leave(BrxBullet bullet, in BulletAim aim)
    {
        if (isShootEndPath) base.ShotBullet(bullet, aim);
        else bullet.Release();
    }

    private void Carry()
    {
        var (path, bullet) = (paths[Rng.Play.Range(0, paths.Length)], _next.Bullet);
        _line.Clear();
        foreach (var point in path.Points) _line.Add(path.Object.ToWorld(point));
        var shift = bullet.Object.Position - _line[0];
        for (var i = 0; i < _line.Count; i++) _line[i] += shift;
        bullet.Ride(this, _next.Aim, bullet.Object.MoveThrough(_line, 0, path.Kind, faceWay: true).BySpeed(speedMovePath).Ease(ease));
    }
}
