/*
 * Turns the boss's steps into poses, by three means. Triggers start a single attack, a flag holds
 * the lower hands in their surprise stance until it is cleared, and Play puts a part straight into
 * a named pose. The boss calls these in the order of its skills, and ResetAnim brings all parts
 * back to idle when a skill is broken off.
 */
namespace Quorvel.Game.Bosses;

/// <summary>Poses the gorilla: body, two guns, two lower hands and the two upper ones of its set piece.</summary>
public sealed partial class BossCyberpunkGorillaAnimController : Behaviour
{
    public Poses? animHandLeft, animHandRight, animHandLeftOverride, animHandRightOverride, animBody, animGunLeft, animGunRight;

    private const string BodyIdle = "BossCyberpunkGorillaBody_Idle", HandIdle = "BossCyberpunkGorillaHand_Idle";

    public void ChangeAnimBodyToAttack1() => animBody?.Trigger("isAttack1");

    public void ChangeAnimBodyToAttackLaserDrone1()
    {
        // Idle is forced first, so that the trigger starts from a known pose even if another
        // attack was still playing.
        animBody?.Play(BodyIdle);
        animBody?.Trigger("isAttackLaserDrone1");
    }

    public void ChangeAnimBodyToAttackLaserDrone3() => animBody?.Trigger("isAttackLaserDrone3");

    public void ResetTrigger() => animBody?.Reset();

    public void ChangeAnimGunToAttack1() => BossParts.Trigger("isAttack1", animGunLeft, animGunRight);

    public void ChangeAnimGunToAttack2() => BossParts.Trigger("isAttack2", animGunLeft, animGunRight);

    public void ChangeAnimGunToAttack3() => BossParts.Trigger("isAttack3", animGunLeft, animGunRight);

    public void ChangeAnimHandBottomToIdle() => BossParts.SetFlag("isIdleSurpriseAttack", false, animHandLeft, animHandRight);

    /// <summary>
    /// The stance lasts until ChangeAnimHandBottomToIdle clears the flag; the attack's own trigger
    /// does not end it.
    /// </summary>
    public void ChangeAnimHandBottomToSurpriseIdle() => BossParts.SetFlag("isIdleSurpriseAttack", true, animHandLeft, animHandRight);

    public void ChangeAnimHandBottomSurpriseAttack() => BossParts.Trigger("isSurpriseAttack", animHandLeft, animHandRight);

    public void ChangeAnimHandBottomToLaserDrone_Attack1()
    {
        BossParts.Play(HandIdle, animHandLeft, animHandRight);
        BossParts.Trigger("isLaserDroneAttack1", animHandLeft, animHandRight);
    }

    public void ChangeAnimHandBottomToLaserDrone_Attack3() => BossParts.Trigger("isLaserDroneAttack3", animHandLeft, animHandRight);

    public void ResetAnim()
    {
        // The flag has to be cleared as well as the pose, or the lower hands would still be told
        // to take the surprise stance.
        ChangeAnimHandBottomToIdle();
        BossParts.Play("BossCyberpunkGorillaGun_Idle", animGunLeft, animGunRight);
        BossParts.Play(BodyIdle, animBody);
        BossParts.Play(HandIdle, animHandLeft, animHandRight, animHandLeftOverride, animHandRightOverride);
    }
}
