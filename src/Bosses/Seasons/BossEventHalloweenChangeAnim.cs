namespace Quorvel.Game.Bosses;

/// <summary>Poses a scarecrow's body, face and two hands.</summary>
public sealed class BossEventHalloweenChangeAnim : BossFigure, IBossPart
{
    public Poses animAvatar = null!, animFace = null!, animHand1 = null!, animHand2 = null!;

    /// <summary>From a raised hand to its throw.</summary>
    public const float SecondsToThrow = 0.75f;

    private const string Idle = "isIdle";

    public void OnBossRestart() => BossParts.Reset(animAvatar, animFace, animHand1, animHand2);

    public void AnimAvatarIdle() => animAvatar.Play("AvatarBossHalloween_Idle");

    public void AnimFaceHappy() => Leave(animFace, "isHappy");

    public void AnimFaceAngry() => Leave(animFace, "isAngry");

    public void AnimFaceSad() => Leave(animFace, "isSad");

    public void AnimFaceStun() => Leave(animFace, "isStun");

    public void AnimFaceIdle() => Return(animFace, "FaceBossHalloween_Idle");

    public void AnimHand1_Atk1() => animHand1.Trigger("isAttack1");

    public void AnimHand1_Idle()
    {
        animHand1.Trigger(Idle);
        animHand1.Play("Hand1BossHalloween_Idle");
    }

    public void AnimHand2_Atk1() => animHand2.Trigger("isAttack1");

    public void AnimHand2_Atk2() => Leave(animHand2, "isAttack2");

    public void AnimHand2_Idle() => Return(animHand2, "Hand2BossHalloween_Idle");

    private static void Leave(Poses piece, string trigger)
    {
        piece.SetFlag(Idle, false);
        piece.Trigger(trigger);
    }

    private static void Return(Poses piece, string pose)
    {
        Rest(pose, piece);
        piece.SetFlag(Idle, true);
    }
}

/// <summary>A boss whose sweets rain from the top of the screen.</summary>
public interface IScarecrow
{
    /// <summary>The rain is over.</summary>
    void MoveOn();
}

/// <summary>The gun at the top of the screen that rains a scarecrow's sweets.</summary>
public class BossEventHalloweenGunTrickOrTreat : Behaviour
{
    public BrxShotCtrl? Gun;

    public void ShootBullet() => Gun?.StartIfIdle();

    public void BossStartMove() => this.After(0.5f, gun => (BossField.OwnerOf(gun.Object) as IScarecrow)?.MoveOn());
}
