namespace Quorvel.Game.Combat;

/// <summary>A fan that takes aim anew for every bullet.</summary>
public sealed class NWayShootLockOnCustom : BrxNwayShot
{
    private bool _hasTarget;

    public override bool lockOnShot => true;

    protected override bool NeedsTarget => false;

    protected override string? Fault() => FanFault(m_wayNum);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        _hasTarget = AimTarget();
        return base.Aim(bullet, ref aim);
    }

    protected override bool Load(BrxBullet bullet, int number)
    {
        if (!_hasTarget) Log.Warn(NoTarget);
        return _hasTarget && base.Load(bullet, number);
    }
}

/// <summary>Lines of bullets that each lock on by themselves.</summary>
public sealed class NwayShootBulletLockOn : BrxNwayShot
{
    /// <summary>The target when no tag is named.</summary>
    public SceneObject? m_TargetTranform;

    protected override int NextAfterMiss(int next)
    {
        Log.Info("null");
        return base.NextAfterMiss(next);
    }

    protected override void ShotBullet(BrxBullet bullet, in BulletAim aim)
    {
        if (m_targetTagName.Length > 0) m_TargetTranform = BrxUtil.GetTransformFromTagName(m_targetTagName, m_randomSelectTagTarget);
        bullet.Object.Need<BulletLockOnCustom>().MoveToTarget(m_TargetTranform, m_bulletSpeed, m_timeBounce);
    }
}
