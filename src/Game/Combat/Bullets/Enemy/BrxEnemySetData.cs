namespace Quorvel.Game.Combat;

/// <summary>A pattern of enemies and bosses: its bullets carry damage, and it may aim at the ship.</summary>
public abstract class BrxEnemySetData : BrxBaseShot, IChecksSettings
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

    /// <summary>It would fire nothing and say nothing, or fill the field with bullets that never leave it.</summary>
    public IEnumerable<string> Mistakes()
    {
        if (m_bulletPrefab != null && m_bulletPrefab.Get<BrxBulletEnemy>() == null) yield return $"{m_bulletPrefab.Name} is no bullet of an enemy";
        if (this is BrxHomingShot && m_bulletPrefab?.Get<MissileHommingCtrl>() != null)
            yield return $"{m_bulletPrefab.Name} steers itself, and would fly sideways here";
        var circle = 2 * m_bulletSpeed / MathF.Abs(float.DegreesToRadians(m_accelerationTurn));
        if (circle < WidthOfField && m_accelerationSpeed <= 0 && !m_useAutoRelease)
            yield return "its bullets fly in circles for ever: let them turn less, or end by their age";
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
