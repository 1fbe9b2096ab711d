namespace Quorvel.Game.Combat;

/// <summary>A ring that forms around a carrier, which then bounces about the screen with it.</summary>
public sealed class BrxCircleReflect : BrxEnemySetData
{
    public float timeToStartMove;
    public float timeLife;
    public float moveSpeed;
    public float limitedTop;
    public float limitedDown;
    public float limitedLeft;
    public float limitedRight;
    public Vector2 target;
    public ReflectBaseController groupFirePrefabs = null!;

    private ReflectBaseController _group = null!;

    protected override void BeginFiring()
    {
        var group = _group = BattlePools.EffectPool.Spawn(groupFirePrefabs.Object, Object.Position).Need<ReflectBaseController>();
        (group.timeLife, group.moveSpeed) = (timeLife, moveSpeed);
        (group.limitedTop, group.limitedDown, group.limitedLeft, group.limitedRight) = (limitedTop, limitedDown, limitedLeft, limitedRight);
        m_autoReleaseTime = timeLife + timeToStartMove;
        // The carrier does the waiting: it must set out, and so end, even if the gun is shot down first.
        group.MoveToTargetAfter(timeToStartMove, target);
    }

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        aim.Angle = 360f / m_bulletNum * bullet;
        return true;
    }

    protected override bool Load(BrxBullet bullet, int number)
    {
        bullet.Object.SetParent(_group.Object);
        return base.Load(bullet, number);
    }
}

/// <summary>A ring of bullets that start on a circle, head for its middle and curl back.</summary>
public sealed class BrxFireReverse : BrxEnemySetData
{
    public float maxAngle;
    public float radius;
    public SceneObject? groupStorm;

    protected override string? Fault() => m_bulletSpeed <= 0 ? "speed is not set" : null;

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        var around = 360f / m_bulletNum * bullet;
        (aim.Offset, aim.Angle) = (Angles.Direction(90 - around) * radius, 180 - around);
        return true;
    }

    protected override bool Load(BrxBullet bullet, int number)
    {
        if (bullet is not BrxBulletReverse reversing) return false;
        if (groupStorm.Alive()) bullet.Object.SetParent(groupStorm);
        reversing.SetAccelAngleAndTime(maxAngle, timeNextPause: 0);
        return base.Load(bullet, number);
    }
}
