namespace Quorvel.Game.Bosses;

/// <summary>Poses the gorilla: body, two guns, two lower hands and the two upper ones of its set piece.</summary>
public sealed class BossCyberpunkGorillaAnimController : Behaviour
{
    public Poses? animHandLeft, animHandRight, animHandLeftOverride, animHandRightOverride, animBody, animGunLeft, animGunRight;

    private const string BodyIdle = "BossCyberpunkGorillaBody_Idle", HandIdle = "BossCyberpunkGorillaHand_Idle";

    public void ChangeAnimBodyToIdle() => animBody?.Trigger("isIdle");

    public void ChangeAnimBodyToAttack1() => animBody?.Trigger("isAttack1");

    public void ChangeAnimBodyToAttack2() => animBody?.Trigger("isAttack2");

    public void ChangeAnimBodyToAttack3() => animBody?.Trigger("isAttack3");

    public void ChangeAnimBodyToAttackLaserDrone1()
    {
        animBody?.Play(BodyIdle);
        animBody?.Trigger("isAttackLaserDrone1");
    }

    public void ChangeAnimBodyToAttackLaserDrone3() => animBody?.Trigger("isAttackLaserDrone3");

    public void ResetTrigger() => animBody?.Reset();

    public void ChangeAnimGunToIdle() => BossParts.Trigger("isIdle", animGunLeft, animGunRight);

    public void ChangeAnimGunToAttack1() => BossParts.Trigger("isAttack1", animGunLeft, animGunRight);

    public void ChangeAnimGunToAttack2() => BossParts.Trigger("isAttack2", animGunLeft, animGunRight);

    public void ChangeAnimGunToAttack3() => BossParts.Trigger("isAttack3", animGunLeft, animGunRight);

    public void ChangeAnimHandTopToIdle() => BossParts.Trigger("isIdle", animHandLeftOverride, animHandRightOverride);

    public void ChangeAnimHandBottomToIdle() => BossParts.SetFlag("isIdleSurpriseAttack", false, animHandLeft, animHandRight);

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
        ChangeAnimHandBottomToIdle();
        BossParts.Play("BossCyberpunkGorillaGun_Idle", animGunLeft, animGunRight);
        BossParts.Play(BodyIdle, animBody);
        BossParts.Play(HandIdle, animHandLeft, animHandRight, animHandLeftOverride, animHandRightOverride);
    }
}
