namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Wing11ShieldController
{
    public void GrantShield() => Use();
}

public sealed partial class WingArchers
{
    public void ChangeSpeedPercent(float amount) => speedAttack = MathF.Max(Least, (_speedAttackPercent -= amount) * speedAttack);
}

/// <summary>A plainer archer: it turns once, to its first target, and stays so.</summary>
public sealed class Wing7ArtemisChildSummon : Behaviour
{
    public VelkorLinearLockOnShot velkorLinearLockOn = null!;

    public SceneObject? enemyTarget { get; private set; }

    protected override void OnUpdate()
    {
        if (enemyTarget != null) return;
        enemyTarget = velkorLinearLockOn.m_targetTransform;
        if (enemyTarget != null) HelperWexo.LookAtToPosition(enemyTarget.Position, Object, WingGunner.TurnSpeed);
        else Object.Rotation = 0;
    }
}
