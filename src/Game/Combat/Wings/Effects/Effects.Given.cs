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
