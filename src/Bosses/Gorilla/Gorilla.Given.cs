/*
 * Fires named animation triggers on the gorilla and its drone, and neither changes attack state
 * nor starts a gun.
 */
namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BossCyberpunkGorillaAnimController
{
    public void ChangeAnimBodyToIdle() => animBody?.Trigger("isIdle");

    public void ChangeAnimBodyToAttack2() => animBody?.Trigger("isAttack2");

    public void ChangeAnimBodyToAttack3() => animBody?.Trigger("isAttack3");

    public void ChangeAnimGunToIdle() => BossParts.Trigger("isIdle", animGunLeft, animGunRight);

    public void ChangeAnimHandTopToIdle() => BossParts.Trigger("isIdle", animHandLeftOverride, animHandRightOverride);
}

public partial class BossCyberpunkGorillaDroneMachine
{
    /// <summary>
    /// Only the pose changes, as shots start in ShootGun. Unlike animBody, anim is not checked for
    /// null, so it must be set.
    /// </summary>
    public void ChangeAnimToAttack2() => anim.Trigger("isAttack2");

    public void ChangeAnimToIdle() => anim.Trigger("isIdle");

    public void ChangeAnimToAttack3() => anim.Trigger("isAttack3");
}
