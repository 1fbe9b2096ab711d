/*
 * Adds more pose triggers to the hydra's body and heads. The second steps of the three head
 * attacks raise one shared trigger, and the head calls go through Attack, so they do nothing while
 * isOut is set.
 */
namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BossHydraAnimBody
{
    public void ChangeAnimIdleForm3() => animBody?.Trigger("isIdleF3");
}

public sealed partial class BossHydraAnimHead
{
    public void HeadChangeAnimAtk1_Atk2() => Attack("isAttack2");

    public void HeadChangeAnimAtk2_Atk2() => Attack("isAttack2");

    public void HeadChangeAnimAtk3_Atk2() => Attack("isAttack2");

    public void HeadChangeAnimAtk2_Atk3() => Attack("isAttack3");

    public void HeadChangeAnimAtk3_Atk3() => Attack("isAttack3");

    public void HeadChangeAnimAtkToIdle() => Attack("isIdle");
}
