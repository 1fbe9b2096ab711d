namespace Quorvel.Game.Bosses;

/// <summary>Poses Death's eleven pieces.</summary>
public sealed class BossDeathAnimController : BossFigure
{
    public Poses animCam = null!, animDroneLaserLeft = null!, animDroneLaserRight = null!, animHandLeft = null!, animHandRight = null!;
    public Poses animChainSawLeft = null!, animChainSawRight = null!, animBackLeft = null!, animBackRight = null!, animFace = null!, animHead = null!;

    private const float SecondsToThrow = 1.2f, SecondsToRegrow = 1.4f;

    /// <summary>He raises his hands, and the guns of his entry "CrossSphere" fire.</summary>
    public void ThrowSpheres(BossRunner boss)
    {
        HandLeftChangeAnimToAttack1();
        HandRightChangeAnimToAttack1();
        boss.After(SecondsToThrow, death => death.ShootGunInAction("CrossSphere"));
    }

    /// <summary>The saws whirl, fly off with the guns of his entry "ChainSaw", and grow back.</summary>
    public void ThrowSaws(BossRunner boss)
    {
        ChainSawLeftChangeAnimToAttack1();
        ChainSawRightChangeAnimToAttack1();
        boss.After(SecondsToThrow, death => death.ShootGunInAction("ChainSaw"));
        this.After(SecondsToRegrow, saws =>
        {
            saws.ChainSawLeftChangeAnimToAttack3();
            saws.ChainSawRightChangeAnimToAttack3();
        });
    }

    public void ResetAnimAttackToIdle()
    {
        Rest("Cam_Idle", animCam);
        Rest("DroneLaser_Idle", animDroneLaserLeft, animDroneLaserRight);
        Rest("Hand_Idle", animHandLeft, animHandRight);
        Rest("ChainSaw_Idle", animChainSawLeft, animChainSawRight);
        ResetAnimIdle();
    }

    public void ResetAnimIdle()
    {
        Rest("Back_Idle", animBackLeft, animBackRight);
        Rest("Face_Idle", animFace);
        Rest("Head_Idle", animHead);
    }

    public static void ChangeAnimToAttack1(Poses anim) => anim.Trigger("isAttack1");
    public static void ChangeAnimToAttack2(Poses anim) => anim.Trigger("isAttack2");
    public static void ChangeAnimToAttack3(Poses anim) => anim.Trigger("isAttack3");
    public static void ChangeAnimToIdle(Poses anim) => anim.Trigger("isIdle");

    public void HandLeftChangeAnimToAttack1() => ChangeAnimToAttack1(animHandLeft);
    public void HandLeftChangeAnimToAttack2() => ChangeAnimToAttack2(animHandLeft);
    public void HandLeftChangeAnimToAttack3() => ChangeAnimToAttack3(animHandLeft);
    public void HandLeftChangeAnimToIdle() => ChangeAnimToIdle(animHandLeft);

    public void HandRightChangeAnimToAttack1() => ChangeAnimToAttack1(animHandRight);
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

    public void ChainSawLeftChangeAnimToAttack1() => ChangeAnimToAttack1(animChainSawLeft);
    public void ChainSawLeftChangeAnimToAttack2() => ChangeAnimToAttack2(animChainSawLeft);
    public void ChainSawLeftChangeAnimToAttack3() => ChangeAnimToAttack3(animChainSawLeft);
    public void ChainSawLeftChangeAnimToIdle() => ChangeAnimToIdle(animChainSawLeft);

    public void ChainSawRightChangeAnimToAttack1() => ChangeAnimToAttack1(animChainSawRight);
    public void ChainSawRightChangeAnimToAttack2() => ChangeAnimToAttack2(animChainSawRight);
    public void ChainSawRightChangeAnimToAttack3() => ChangeAnimToAttack3(animChainSawRight);
    public void ChainSawRightChangeAnimToIdle() => ChangeAnimToIdle(animChainSawRight);

    public void CamChangeAnimToAttack1() => ChangeAnimToAttack1(animCam);
    public void CamChangeAnimToAttack2() => ChangeAnimToAttack2(animCam);
    public void CamChangeAnimToAttack3() => ChangeAnimToAttack3(animCam);
    public void CamChangeAnimToIdle() => ChangeAnimToIdle(animCam);
}
