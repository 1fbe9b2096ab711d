/*
 * Adds to three boss classes small helpers that clear the rotation flag of each sword, trigger
 * animations on the second pair of hands, and tell whether a lock sword is both in play and in
 * view.
 */
namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BossSwordSaintSwordAroundController
{
    public void StopAround() => Array.ForEach(SwordElement, sword => sword.IsRotation = false);
}

public sealed partial class BossSwordSaintAnimController
{
    public void DeActiveHand2() => Trigger("isDeActive", animHand_Left2, animHand_Right2);

    public void ComboSwordLeft_Attack2() => Strike(animHand_Left2, "isAttack3", 2.32f);

    public void ComboSwordRight_Attack2() => Strike(animHand_Right2, "isAttack3", 2.32f, "Comboright1");
}

public partial class BossSwordSaintLockSwordElement
{
    public bool isInScreen => InPlay && View.Holds(Object.Position);
}
