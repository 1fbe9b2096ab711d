/*
 * Drives the animations of Death's separate pieces by triggers, and times the guns that belong to
 * two of the attacks. ThrowSpheres and ThrowSaws pose the pieces at once and let the boss fire
 * later, so pose and shot stay in step. ResetAnimAttackToIdle sends the whole figure back to rest,
 * whatever attack it was in.
 */
namespace Quorvel.Game.Bosses;

/// <summary>Poses Death's eleven pieces.</summary>
public sealed partial class BossDeathAnimController : BossFigure
{
    public Poses animCam = null!, animDroneLaserLeft = null!, animDroneLaserRight = null!, animHandLeft = null!, animHandRight = null!;
    public Poses animChainSawLeft = null!, animChainSawRight = null!, animBackLeft = null!, animBackRight = null!, animFace = null!, animHead = null!;

    /// <summary>
    /// The regrowth must come after the throw: the guns fire at 1.2 seconds and the new saws follow
    /// 0.2 later.
    /// </summary>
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
        // Scheduled on this figure, while the shot above is scheduled on the boss.
        this.After(SecondsToRegrow, saws =>
        {
            saws.ChainSawLeftChangeAnimToAttack3();
            saws.ChainSawRightChangeAnimToAttack3();
        });
    }

    /// <summary>
    /// Rests the seven pieces for camera, drones, hands and saws, then leaves the other four to
    /// ResetAnimIdle, so together they cover all eleven.
    /// </summary>
    public void ResetAnimAttackToIdle()
    {
        Rest("Cam_Idle", animCam);
        Rest("DroneLaser_Idle", animDroneLaserLeft, animDroneLaserRight);
        Rest("Hand_Idle", animHandLeft, animHandRight);
        Rest("ChainSaw_Idle", animChainSawLeft, animChainSawRight);
        ResetAnimIdle();
    }

    /// <summary>
    /// Touches only back, face and head, so an attack pose of hands or saws plays on.
    /// </summary>
    public void ResetAnimIdle()
    {
        Rest("Back_Idle", animBackLeft, animBackRight);
        Rest("Face_Idle", animFace);
        Rest("Head_Idle", animHead);
    }

    public static void ChangeAnimToAttack1(Poses anim) => anim.Trigger("isAttack1");
    public static void ChangeAnimToAttack3(Poses anim) => anim.Trigger("isAttack3");

    public void HandLeftChangeAnimToAttack1() => ChangeAnimToAttack1(animHandLeft);

    public void HandRightChangeAnimToAttack1() => ChangeAnimToAttack1(animHandRight);

    public void ChainSawLeftChangeAnimToAttack1() => ChangeAnimToAttack1(animChainSawLeft);
    public void ChainSawLeftChangeAnimToAttack3() => ChangeAnimToAttack3(animChainSawLeft);

    public void ChainSawRightChangeAnimToAttack1() => ChangeAnimToAttack1(animChainSawRight);
    public void ChainSawRightChangeAnimToAttack3() => ChangeAnimToAttack3(animChainSawRight);

    public void CamChangeAnimToAttack1() => ChangeAnimToAttack1(animCam);
}
