/*
 * Turns named poses into triggers on the figures of Artemis, her bots and her arrows.
 * BossArtemisAction calls the methods of her figure, each bot and arrow has a small class of its
 * own, and nothing here keeps time: the callers' waits decide how long a pose lasts. The trigger
 * names have to match those that the figures know.
 */
namespace Quorvel.Game.Bosses;

/// <summary>Poses Artemis: her body, her bow hand and her two orbs.</summary>
public sealed partial class BossArtemisChangeAnim : BossFigure
{
    public Poses animBody = null!, animHand = null!, animOrbLeft = null!, animOrbRight = null!;

    /// <summary>
    /// The hand is reset before its own override trigger, so that it does not start from a skill's
    /// pose.
    /// </summary>
    public void ChangeAnimOverride()
    {
        animHand.Reset();
        BodyChangeToOverride();
        OrbChangeAnimToOverride();
        Hand_ChangeAnimOverride();
    }

    /// <summary>
    /// The hand is laid to rest in its idle pose first, since this may be called in the middle of a
    /// skill.
    /// </summary>
    public void ChangeAnimToNormal()
    {
        BodyChangeToNormal();
        Rest("BossArtemisHand_Idle", animHand);
        Hand_ChangeAnimNormal();
        OrbChangeAnimToNormal();
    }

    public void BodyChangeToOverride() => Trigger("isOverride", animBody);

    public void BodyChangeToNormal() => Trigger("isNormal", animBody);

    public void Hand_ChangeAnimOverride() => Trigger("isOverride", animHand);

    public void Hand_ChangeAnimNormal() => Trigger("isNormal", animHand);

    public void OrbChangeAnimToOverride() => Trigger("isOverride", animOrbLeft, animOrbRight);

    public void OrbChangeAnimToNormal() => Trigger("isNormal", animOrbLeft, animOrbRight);

    /// <summary>
    /// Shared by the surprise attack and StayAway; the first leaves it through Attack3, the second
    /// through the idle pose of skill 4.
    /// </summary>
    public void HandSkill3_ChangeAnim_Attack1() => Trigger("isSkill3_Attack1", animHand);

    public void HandSkill3_ChangeAnim_Attack3() => Trigger("isSkill3_Attack3", animHand);

    public void HandSkill4_ChangAnim_Attack1() => Trigger("isSkill4_Attack1", animHand);

    public void HandSkill4_ChangeAnim_Attack3() => Trigger("isSkill4_Attack3", animHand);

    public void HandSkill4_ChangeAnim_Idle() => Trigger("isSkill4_Idle", animHand);

    /// <summary>
    /// Held for the 1.5 seconds of the blood moon; the Attack3 pose follows 0.25 seconds after its
    /// shot.
    /// </summary>
    public void HandSkill4_ChangeAnim_Attack1_Override() => Trigger("isSkill4_OverrideAttack1", animHand);

    public void HandSkill4_ChangeAnim_Attack3_Override() => Trigger("isSkill4_OverrideAttack3", animHand);

    public void HandSkill7_ChangeAnim_Attack1() => Trigger("isSkill7_Attack1", animHand);

    public void HandSkill7_ChangeAnim_Attack3() => Trigger("isSkill7_Attack3", animHand);
}

/// <summary>Poses one of her bots.</summary>
public sealed class BossArtemisBotChangeAnim : Behaviour
{
    public Poses anim = null!;

    public void ChangeAnimToOverride() => anim.Trigger("isOverride");

    public void CahngeAnimToNormal() => anim.Trigger("isNormal");
}

/// <summary>Poses one of her arrows.</summary>
public sealed partial class BossArtemisArrowAnim : Behaviour
{
    public Poses anim = null!;

    /// <summary>
    /// ShootLoop gives this pose 0.5 seconds, then Attack3, and fires 0.15 seconds later.
    /// </summary>
    public void ChangeAnim_Attack1() => anim.Trigger("isAttack1");

    public void ChangeAnim_Attack3() => anim.Trigger("isAttack3");
}
