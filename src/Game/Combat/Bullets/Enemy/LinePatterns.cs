namespace Quorvel.Game.Combat;

/// <summary>One bullet after the other, all the same way.</summary>
public class BrxLinearShot : BrxEnemySetData
{
    public float m_angle = 180;
    public float m_betweenDelay = 0.1f;

    protected override float RestBefore(int bullet) => RestBetween(bullet, m_betweenDelay);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        aim.Angle = Centre(m_angle);
        return true;
    }
}

/// <summary>One bullet after the other at the ship.</summary>
public sealed class BrxLinearLockOnShot : BrxLinearShot
{
    public override bool lockOnShot => true;
}

/// <summary>A line whose bullets ride along with another object.</summary>
public sealed class BrxLinearStopShot : BrxLinearShot
{
    public SceneObject? pool;

    protected override bool Load(BrxBullet bullet, int number)
    {
        if (pool.Alive()) bullet.Object.SetParent(pool);
        return base.Load(bullet, number);
    }
}

/// <summary>A closed ring, all at once.</summary>
public sealed class BrxCircleShot : BrxEnemySetData
{
    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        aim.Angle = 360f / m_bulletNum * bullet;
        return true;
    }
}

/// <summary>A ring with a gap to slip through.</summary>
public class BrxHoleCircleShot : BrxEnemySetData
{
    public float m_holeCenterAngle = 180;
    public float m_holeSize = 20;

    protected virtual float HoleCentre => Centre(m_holeCenterAngle);

    private float _hole;

    protected override void BeginFiring() => _hole = BrxUtil.GetNormalizedAngle(HoleCentre);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        aim.Angle = 360f / m_bulletNum * bullet;
        // Not the difference of two directions: a gap ends at straight up, where the ring begins.
        return MathF.Abs(aim.Angle - _hole) > m_holeSize / 2 + 0.001f;
    }
}

/// <summary>The gap lies where the ship is.</summary>
public sealed class BrxHoleCircleLockOnShot : BrxHoleCircleShot
{
    public override bool lockOnShot => true;
}

/// <summary>The gap lies beside the ship, or anywhere.</summary>
public sealed class HoleCircleCustomShot : BrxHoleCircleShot
{
    public bool isLockOn;
    public float angleFromPlayer;

    public override bool lockOnShot => isLockOn;

    protected override float HoleCentre => isLockOn ? Centre(0) + angleFromPlayer : Rng.Play.Range(0f, 360f);
}
