namespace Quorvel.Game.Combat;

/// <summary>A pattern of enemies and bosses: its bullets carry damage, and it may aim at the ship.</summary>
public abstract partial class BrxEnemySetData : BrxBaseShot, IChecksSettings
{
    public long damage;

    /// <summary>Bounces off the screen's edges, for bullets that can.</summary>
    public int m_timeBounce;

    public bool m_setTargetFromTag = true;
    public string m_targetTagName = "Player";
    public bool m_randomSelectTagTarget;
    public SceneObject? m_targetTransform;

    /// <summary>Follows the target while it fires, not only when it begins.</summary>
    public bool m_aiming;

    /// <summary>From dead zone to dead zone.</summary>
    private const float WidthOfField = 14;

    protected const string NoTarget = "Cannot shot because TargetTransform is not set.";

    private float _aimedAt;

    /// <summary>Without a target it does not even begin.</summary>
    protected virtual bool NeedsTarget => lockOnShot;

    public void SetDamage(long value) => damage = value;

    public override void Shot()
    {
        if (NeedsTarget && !shooting && !AimTarget())
        {
            Log.Warn(NoTarget);
            return;
        }
        base.Shot();
    }

    /// <summary>The pattern's middle: its setting, or where the target is.</summary>
    protected virtual float Centre(float setting) => lockOnShot ? _aimedAt : setting;

    protected override bool Load(BrxBullet bullet, int number)
    {
        if (bullet is not BrxBulletEnemy enemy) return false;
        enemy.SetDamage(damage);
        if (bullet is BrxBulletEnemyNew bouncing) bouncing.SetPounceProperty(m_timeBounce);
        return true;
    }

    private protected override void WhileFiring()
    {
        if (lockOnShot && m_aiming) AimTarget();
    }

    /// <summary>Turns the pattern's middle to its target; false without one.</summary>
    protected bool AimTarget()
    {
        if (m_targetTransform is not { Destroyed: false, ActiveInTree: true })
            m_targetTransform = m_setTargetFromTag ? BrxUtil.GetTransformFromTagName(m_targetTagName, m_randomSelectTagTarget) : null;
        if (m_targetTransform == null) return false;
        _aimedAt = BrxUtil.GetAngleFromTwoPosition(Object, m_targetTransform, shotCtrl?.m_axisMove ?? default);
        return true;
    }
}
