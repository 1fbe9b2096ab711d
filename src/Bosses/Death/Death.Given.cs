/*
 * Sets animation triggers on single parts of the Death boss and tells whether its crystal shields
 * are all gone. In BossDeathAnimController a method named for a part hands that part's Poses to a
 * static helper, which sets the trigger. Nothing here waits for a pose to end or goes back to idle
 * by itself, so the caller asks for idle separately.
 */
namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public partial class BossDeathAction
{
    /// <summary>
    /// An empty array gives true, since no shield fails the test; one shield with isDie false is
    /// enough for false.
    /// </summary>
    public bool CheckAllCrystalShieldDied() => Array.TrueForAll(bossDeathCrystalShieldCollisions, shield => shield.isDie);
}

public sealed partial class BossDeathBlackHoldElement
{
    /// <summary>
    /// Sets the same trigger name as the static helper of BossDeathAnimController, but spells it
    /// out again for its own anim, so a renamed trigger must be changed in both.
    /// </summary>
    public void ChangeAnimToAttack2() => anim.Trigger("isAttack2");

    public void ChangeAnimToIdle() => anim.Trigger("isIdle");
}

public sealed partial class BossDeathAnimController
{
    /// <summary>
    /// Takes the Poses as an argument so that left and right parts share one spelling of the
    /// trigger.
    /// </summary>
    public static void ChangeAnimToAttack2(Poses anim) => anim.Trigger("isAttack2");
    public static void ChangeAnimToIdle(Poses anim) => anim.Trigger("isIdle");
    public void HandLeftChangeAnimToAttack2() => ChangeAnimToAttack2(animHandLeft);
    public void HandLeftChangeAnimToAttack3() => ChangeAnimToAttack3(animHandLeft);
    public void HandLeftChangeAnimToIdle() => ChangeAnimToIdle(animHandLeft);
    public void HandRightChangeAnimToAttack2() => ChangeAnimToAttack2(animHandRight);
    public void HandRightChangeAnimToAttack3() => ChangeAnimToAttack3(animHandRight);
    public void HandRightChangeAnimToIdle() => ChangeAnimToIdle(animHandRight);

    public void DroneLaserLeftChangeAnimToAttack1() => ChangeAnimToAttack1(animDroneLaserLeft);
    public void DroneLaserLeftChangeAnimToAttack2() => ChangeAnimToAttack2(animDroneLaserLeft);
    public void DroneLaserLeftChangeAnimToAttack3() => ChangeAnimToAttack3(animDroneLaserLeft);
    public void DroneLaserLeftChangeAnimToIdle() => ChangeAnimToIdle(animDroneLaserLeft);

    public void DroneLaserRightChangeAnimToAttack1() => ChangeAnimToAttack1(animDroneLaserRight);
    public void DroneLaserRightChangeAnimToAttack2() => ChangeAnimToAttack2(animDroneLaserRight);
    public void DroneLaserRightChangeAnimToAttack3() => ChangeAnimToAttack3(animDroneLaserRight);
    public void DroneLaserRightChangeAnimToIdle() => ChangeAnimToIdle(animDroneLaserRight);
    public void ChainSawLeftChangeAnimToAttack2() => ChangeAnimToAttack2(animChainSawLeft);
    public void ChainSawLeftChangeAnimToIdle() => ChangeAnimToIdle(animChainSawLeft);
    public void ChainSawRightChangeAnimToAttack2() => ChangeAnimToAttack2(animChainSawRight);
    public void ChainSawRightChangeAnimToIdle() => ChangeAnimToIdle(animChainSawRight);
    public void CamChangeAnimToAttack2() => ChangeAnimToAttack2(animCam);
    public void CamChangeAnimToAttack3() => ChangeAnimToAttack3(animCam);
    public void CamChangeAnimToIdle() => ChangeAnimToIdle(animCam);
}
