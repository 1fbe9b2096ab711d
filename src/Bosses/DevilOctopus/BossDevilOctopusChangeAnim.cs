/*
 * Turns calls from the boss into animation changes on its parts. The Idle methods go through Rest,
 * which resets a part and plays its resting state by name, while the attack methods set triggers
 * through BossParts. Both legs of a pair get the same call and so move together.
 */
namespace Quorvel.Game.Bosses;

/// <summary>Poses the octopus: body, maw, and an upper and a lower pair of legs.</summary>
public sealed partial class BossDevilOctopusChangeAnim : Behaviour
{
    public Poses? animBody, animMouth, animLeg1Left, animLeg1Right, animLeg2Left, animLeg2Right;

    public void Leg1Idle() => Rest("BossDevilOctopusLeg1_Idle", animLeg1Left, animLeg1Right);

    public void Leg2Idle() => Rest("BossDevilOctopusLeg2_Idle", animLeg2Left, animLeg2Right);

    public void MouthIdle() => Rest("BossDevilOctopusMouth_Idle", animMouth);

    public void Leg1ChangeAnimAtk1() => BossParts.Trigger("isAttack1", animLeg1Left, animLeg1Right);

    public void Leg1ChangeAnimAtk2() => BossParts.Trigger("isAttack2", animLeg1Left, animLeg1Right);

    public void Leg1ChangeAnimAtk3() => BossParts.Trigger("isAttack3", animLeg1Left, animLeg1Right);

    public void Leg1ChangeAnimAtkToIdle() => BossParts.Trigger("isIdle", animLeg1Left, animLeg1Right);

    public void Leg2ChangeAnimAtk1() => BossParts.Trigger("isAttack1", animLeg2Left, animLeg2Right);

    public void Leg2ChangeAnimAtk2() => BossParts.Trigger("isAttack2", animLeg2Left, animLeg2Right);

    public void Leg2ChangeAnimAtk3()
    {
        BossParts.Trigger("isAttack3", animLeg2Left, animLeg2Right);
        // The lower legs return to idle by themselves after 0.4 s; Leg1ChangeAnimAtk3 has no such
        // return, so its caller must ask for idle.
        this.After(0.4f, front => front.Leg2ChangeAnimAtkToIdle());
    }

    public void Leg2ChangeAnimAtkToIdle() => BossParts.Trigger("isIdle", animLeg2Left, animLeg2Right);

    public void MouthChangeAnimAtk1_Up() => BossParts.Trigger("isAtk1_Up", animMouth);

    public void MouthChangeAnimAtk1_Hold() => BossParts.Trigger("isAtk1_Hold", animMouth);

    /// <summary>
    /// Sets no trigger at first: the maw keeps its pose for 0.3 s and then goes to idle.
    /// </summary>
    public void MouthChangeAnimAtk1_Down() => this.After(0.3f, front => front.MouthChangeAnimToIdle());

    public void MouthChangeAnimAtk2_Up() => BossParts.Trigger("isAtk2_Up", animMouth);

    public void MouthChangeAnimAtk2_Hold() => BossParts.Trigger("isAtk2_Hold", animMouth);

    public void MouthChangeAnimToIdle()
    {
        BossParts.Trigger("isIdle", animMouth);
        animBody?.Play("Idle");
    }

    private static void Rest(string pose, params ReadOnlySpan<Poses?> parts)
    {
        foreach (var part in parts)
        {
            // A null part is skipped, so a rig that lacks one leg still rests the others.
            part?.Reset();
            part?.Play(pose);
        }
    }
}
