namespace Quorvel.Game.Kit;

// What these classes offer besides, and the game itself never calls.

public abstract partial class APlayerAttack
{
    public event Action<string>? onUseSkill;

    public virtual void UseSkill(string skillName) => onUseSkill?.Invoke(skillName);
}
