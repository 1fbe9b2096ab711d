/*
 * Moves the hydra's poses between its three forms. A change starts the transition on the body and,
 * where heads come up, their growth, then settles into idle once SecondsToChange is over.
 * BossHydraAnimHead keeps a pose flag, isOut, for a head that is down: while it is set, Attack and
 * Show do nothing, so growth has to clear it before later poses can take hold. The ring of heads
 * only restarts its spin here and gets its shots from the boss action.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Leads the hydra's body and heads from form to form.</summary>
public class BossHydraAnimController : Behaviour
{
    public BossHydraAnimHead animHeadLeft = null!, animHeadRight = null!;
    public BossHydraAnimBody animBody = null!;
    public BossHydraAction? bossHydraAction;

    /// <summary>
    /// All the delayed idles here wait this long. They are played outright, so a shorter wait would
    /// cut into the transition poses.
    /// </summary>
    private const float SecondsToChange = 0.75f;

    public void ChangeAnimF1toF2()
    {
        ChangeAnimF1toF2_ClanWar();
        GrowHeads();
    }

    public void ChangeAnimF1toF2_ClanWar()
    {
        // Changes the body alone. The heads get no growth on this path, but ResetAnimForm2 still
        // puts both into idle at the end.
        animBody.BodyTransF1toF2();
        _ = Delay(SecondsToChange, () => animBody.ResetAnimForm2());
    }

    public void ChangeAnimF2toF3()
    {
        animBody.BodyTransF2toF3();
        _ = Delay(SecondsToChange, () => animBody.animBody?.Play("BodyForm3_Idle"));
    }

    public void ChangeAnimF3toF2()
    {
        // The ring goes with the third form, so it is hidden and turned back to 0 before the body
        // changes. With no boss action assigned there is no ring to touch.
        if (bossHydraAction?.bossHydraHeadAround.Object is { } ring) (ring.Active, ring.Rotation) = (false, 0);
        animBody.BodyTransF3toF2();
        GrowHeads();
        _ = Delay(SecondsToChange, () => animBody.ResetAnimForm2());
    }

    public void ChangeAnimHeadShow(bool isLeft)
    {
        var head = isLeft ? animHeadLeft : animHeadRight;
        head.HeadChangeAnimGrowToIdle();
        // The head's idle goes through Rest, so one that is put down again within the 0.75 seconds
        // keeps its pose, while the body goes to idle regardless.
        _ = DelayWith(SecondsToChange, head, grown =>
        {
            animBody.animBody?.Play("BodyForm2_Idle");
            grown.Rest();
        });
    }

    private void GrowHeads()
    {
        animHeadLeft.HeadChangeAnimGrowToIdle();
        animHeadRight.HeadChangeAnimGrowToIdle();
    }
}

public sealed class BossW16ChangeAnim : BossHydraAnimController;

/// <summary>Poses the hydra's body.</summary>
public sealed partial class BossHydraAnimBody : Behaviour
{
    public Poses? animBody, animHeadLeft, animHeadRight;

    /// <summary>
    /// Poses assigned beforehand win over those on this object. If neither exists, the body calls
    /// pass without effect.
    /// </summary>
    protected override void OnWake() => animBody ??= Get<Poses>();

    public void BodyTransF1toF2() => animBody?.Trigger("isTransF1toF2");

    /// <summary>
    /// A flag and not a trigger: it stays set until BodyTransF3toF2 clears it.
    /// </summary>
    public void BodyTransF2toF3() => animBody?.SetFlag("isTransF2toF3", true);

    public void BodyTransF3toF2() => animBody?.SetFlag("isTransF2toF3", false);

    public void BodyChangeAnimAtk1() => animBody?.Trigger("isAttack1");

    public void BodyChangeAnimAtk2() => animBody?.Trigger("isAttack2");

    public void BodyChangeAnimAtk3() => animBody?.Trigger("isAttack3");

    public void ResetAnimForm2()
    {
        animBody?.Play("BodyForm2_Idle");
        BossParts.Play("HeadIdle", animHeadLeft, animHeadRight);
    }
}

/// <summary>Poses one side head. Each of its three attacks has three steps.</summary>
public sealed partial class BossHydraAnimHead : Behaviour
{
    public Poses animHead = null!;

    private double _nextFlash;

    public void HeadChangeAnimAtk1_Atk1() => Attack("isAtk1_Attack1");

    public void HeadChangeAnimAtk2_Atk1() => Attack("isAtk2_Attack1");

    public void HeadChangeAnimAtk3_Atk1() => Attack("isAtk3_Attack1");

    public void HeadChangeAnimAtk1_Atk3() => Attack("isAttack3");

    public void HeadChangeAnimHide() => animHead.Trigger("isHide");

    public void HeadChangeAnimGrowToIdle()
    {
        // With isOut still set, the Rest that follows the growth and the next attacks would be
        // ignored.
        HeadChangeEndAnimOut();
        animHead.Trigger("isGrowToIdle");
    }

    public void HeadChangeAnimOut()
    {
        animHead.Play("HeadIdle");
        animHead.SetFlag("isOut", true);
    }

    public void HeadChangeEndAnimOut() => animHead.SetFlag("isOut", false);

    public void HeadChangeAnimToOverride()
    {
        Attack("isOverride");
        Show("HeadOverride");
    }

    public void AnimHeadResetAllTrigger()
    {
        // Read before Reset and written back after it, so that clearing the triggers can't raise a
        // head that is down.
        var isOut = animHead.Flag("isOut");
        animHead.Reset();
        animHead.SetFlag("isOut", isOut);
    }

    public void Rest() => Show("HeadIdle");

    /// <summary>A head that is down stays down.</summary>
    public void Show(string pose)
    {
        if (!animHead.Flag("isOut")) animHead.Play(pose);
    }

    public void Flinch()
    {
        // Hits in quick succession share one flash: after one at 10.00, a call at 10.10 is dropped
        // and one at 10.15 flashes again.
        if (Time.Now < _nextFlash) return;
        _nextFlash = Time.Now + 0.14f;
        animHead.Get<Rig>()?.Flash(0.035f, 0.3f);
    }

    private void Attack(string trigger)
    {
        if (!animHead.Flag("isOut")) animHead.Trigger(trigger);
    }
}

/// <summary>The ring of heads that spins around the third form.</summary>
public sealed class BossHydraHeadAround : Behaviour
{
    public BossHydraAction bossHydraAction = null!;
    public TweenRotation tweenRotation = null!;

    public void StartAround() => tweenRotation.Restart();

    public IEnumerator Shoot(IReadOnlyList<BulletData>? bulletData) => bossHydraAction.ShootBullet(bulletData);
}
