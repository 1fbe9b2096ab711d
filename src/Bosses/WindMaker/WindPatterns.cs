namespace GAME_ZIZUR._5Pello.Scripts.BossWindMaker;

/// <summary>Six fans that close in from beyond the screen, curve, curl back, and stop and go.</summary>
public sealed partial class BulletHellReverse : BrxEnemySetData
{
    /// <summary>Radians.</summary>
    public float centerAngle;

    public float maxAngle, timeNextPauseAndResume;

    private const int Bullets = 36, InFan = 6;
    private const float Radius = 13, DegreesInFan = 8;

    private readonly List<BrxBulletReverse> _bullets = new(Bullets * 4);
    private (float Pause, float Resume, float Next) _oldTimes;

    protected override int BulletCount => Bullets;

    protected override void OnWake() => _oldTimes = (m_pauseTime, m_resumeTime, timeNextPauseAndResume);

    protected override string? Fault() => m_bulletSpeed <= 0 ? "speed is not set" : null;

    protected override void BeginFiring() => DropReleased();

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        var around = float.RadiansToDegrees(centerAngle) + bullet / InFan * 60 + bullet % InFan * DegreesInFan;
        (aim.Offset, aim.Angle) = (Angles.Direction(90 - around) * Radius, 180 - around);
        return true;
    }

    protected override bool Load(BrxBullet bullet, int number)
    {
        if (bullet is not BrxBulletReverse reversing) return false;

        _bullets.Add(reversing);
        reversing.SetAccelAngleAndTime(maxAngle, timeNextPauseAndResume);
        return base.Load(bullet, number);
    }

    private void DropReleased()
    {
        for (var i = _bullets.Count - 1; i >= 0; i--)
            if (_bullets[i].parentShot != this) _bullets.RemoveAt(i);
    }
}

/// <summary>Ring after ring, each turned a little further.</summary>
public sealed class BrxWavingNway : BrxEnemySetData
{
    public float m_wayNum = 8, m_nextLineDelay = 0.1f, m_bonusAngle;

    private int InLine => Math.Max(1, (int)MathF.Ceiling(m_wayNum));

    protected override float RestBefore(int bullet) => RestAfterRow(bullet, InLine, m_nextLineDelay);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        aim.Angle = bullet / InLine * m_bonusAngle + 360 / m_wayNum * bullet;
        return true;
    }
}

/// <summary>Keeps a bullet's picture upright however the bullet turns.</summary>
public sealed class SetRotate : Behaviour
{
    protected override void OnLateUpdate() => Object.Rotation = 0;
}

/// <summary>A bullet that sets out beyond the field's edges touches nothing until it is seen, or they would take it.</summary>
public sealed class ArmedInView : Behaviour
{
    private Shape _shape = null!;

    protected override void OnWake() => _shape = Object.Need<Shape>();

    protected override void OnEnable() => _shape.Enabled = false;

    protected override void OnUpdate()
    {
        if (!_shape.Enabled && View.Holds(Object.Position, 1)) _shape.Enabled = true;
    }
}
