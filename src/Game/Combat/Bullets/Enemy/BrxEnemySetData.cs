namespace Quorvel.Game.Combat;

/// <summary>A pattern of enemies and bosses: its bullets carry damage, and it may aim at the ship.</summary>
public abstract class BrxEnemySetData : BrxBaseShot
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

    private float _aimedAt;

    public void SetDamage(long value) => damage = value;

    public override void Shot()
    {
        if (lockOnShot && !shooting && !FindAim())
        {
            Log.Warn("Cannot shot because TargetTransform is not set.");
            return;
        }
        base.Shot();
    }

    /// <summary>The pattern's middle: its setting, or where the target is.</summary>
    protected float Centre(float setting) => lockOnShot ? _aimedAt : setting;

    protected override bool Load(BrxBullet bullet, int number)
    {
        if (bullet is not BrxBulletEnemy enemy) return false;
        enemy.SetDamage(damage);
        if (bullet is BrxBulletEnemyNew bouncing) bouncing.SetPounceProperty(m_timeBounce);
        return true;
    }

    private protected override void WhileFiring()
    {
        if (lockOnShot && m_aiming) FindAim();
    }

    private bool FindAim()
    {
        if (m_targetTransform is not { Destroyed: false, ActiveInTree: true })
            m_targetTransform = m_setTargetFromTag ? BrxUtil.GetTransformFromTagName(m_targetTagName, m_randomSelectTagTarget) : null;
        if (m_targetTransform == null) return false;
        _aimedAt = BrxUtil.GetZangleFromTwoPosition(Object.Position, m_targetTransform.Position);
        return true;
    }
}
