using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Poses the Sword Saint's aura and four hands: the upper pair throws, the lower pair strikes.</summary>
public sealed partial class BossSwordSaintAnimController : BossFigure
{
    public Poses animAura = null!, animHand_Left1 = null!, animHand_Left2 = null!, animHand_Right1 = null!, animHand_Right2 = null!;
    public Particles? effectSmokeHand_Left, effectSmokeHand_Right;
    public SceneObject Aura = null!, handLeft1 = null!, handLeft2 = null!, handRight1 = null!, handRight2 = null!;

    public const float SecondsToAppear = 3;

    public static void Grow(TweenScale body, float from, float to, float seconds)
    {
        body.Duration = seconds;
        body.Play(new Vector2(from), new Vector2(to));
    }

    /// <summary>The boss grows out of a gate, and can be hit from then on.</summary>
    public IEnumerator Appear(BossAction boss, TweenScale body, SceneObject gateTemplate)
    {
        boss.circleCollider?.Enabled = false;
        boss.M_SplineMove.Pause();
        boss.Object.Position = new Vector2(0, 2);
        var gate = BattlePools.ExplosionPool.Spawn(gateTemplate, new Vector2(0, 3)).Need<Particles>();
        SoundManager.SoundTeleport();
        yield return Wait.Seconds(2);
        Grow(body, 0, 1, 1);
        yield return Wait.Seconds(0.5f);
        gate.Stop();
        yield return Wait.Seconds(0.5f);
        ActiveGameObj();
        boss.M_SplineMove.Resume();
        boss.circleCollider?.Enabled = !boss.bossFx;
    }

    public void ActiveGameObj() => ShowHands(true);

    public void ShowHands(bool areShown) => Aura.Active = handLeft1.Active = handLeft2.Active = handRight1.Active = handRight2.Active = areShown;

    /// <summary>Whatever they were at is broken off, and thrown hands are back.</summary>
    public void RestHands()
    {
        StopAll();
        ActiveGameObj();
        foreach (var piece in (ReadOnlySpan<Poses>)[animAura, animHand_Left1, animHand_Left2, animHand_Right1, animHand_Right2]) piece.Reset();
    }

    public void LockSword_Attack()
    {
        Trigger("isAttack", animAura);
        _ = Delay(2.5f, LockSword_Idle);
    }

    public void LockSword_Idle() => Trigger("isIdle", animAura);

    public void WindThrushLeft_Attack() => Thrust(animHand_Left1);

    public void WindThrushRight_Attack() => Thrust(animHand_Right1);

    public void WindThrush_Idle() => SetIdle(true, animHand_Right1, animHand_Left1);

    public void SpinWord_Attack()
    {
        effectSmokeHand_Left.StopAndHide();
        effectSmokeHand_Right.StopAndHide();
        SetIdle(false, animHand_Right1, animHand_Left1);
        Trigger("isAttack", animHand_Right1, animHand_Left1);
        _ = Delay(2.25f, DeActiveHand1);
    }

    public void SpinWord_Idle()
    {
        effectSmokeHand_Right.ShowAndPlay();
        effectSmokeHand_Left.ShowAndPlay();
        _ = Delay(5.5f, WindThrush_Idle);
    }

    public void DeActiveHand1() => Trigger("isDeActive", animHand_Left1, animHand_Right1);

    /// <summary>The upper hands have thrown their sword and are not back yet.</summary>
    public bool IsDeAvtiveHand1() => animHand_Right1.Current?.Name == "Boss15_Hand1_DeActive";

    public void ComboSwordLeft_Attack1_Long() => Strike(animHand_Left2, "isAttack4", 2.32f, "Comboleft");

    public void ComboSwordRight_Attack1_Long() => Strike(animHand_Right2, "isAttack4", 2.32f, "Comboright");

    public void ComboSwordLeft_Attack1() => Strike(animHand_Left2, "isAttack1", 2.4f);

    public void ComboSwordRight_Attack1() => Strike(animHand_Right2, "isAttack1", 2.4f);

    public void ComboSword_Idle() => SetIdle(true, animHand_Right2, animHand_Left2);

    public void StabbSword()
    {
        SetIdle(false, animHand_Right2);
        Trigger("isStabbSword", animHand_Right2);
        _ = Delay(0.8f, StabbSword_Step1);
    }

    public void StabbSword_Step1() => Trigger("isStabbSword1", animHand_Right2);

    private static void SetIdle(bool isIdle, params ReadOnlySpan<Poses> hands)
    {
        foreach (var hand in hands) hand.SetFlag("isIdle", isIdle);
    }

    private void Thrust(Poses hand)
    {
        SetIdle(false, hand);
        Trigger("isAttack1", hand);
        _ = Delay(1.3f, WindThrush_Idle);
    }

    private void Strike(Poses hand, string trigger, float seconds, string? note = null)
    {
        SetIdle(false, animHand_Right2, animHand_Left2);
        Trigger(trigger, hand);
        _ = Delay(seconds, ComboSword_Idle);
        if (note != null) Log.Info(note);
    }
}

/// <summary>A hand's sword: during each of its strikes a lane shows where it will go, and its edge hurts.</summary>
public sealed class SwordStrike : Behaviour, IWeapon
{
    public Poses Hand = null!;
    public Shape Edge = null!;

    /// <summary>Each is named like the pose that it belongs to.</summary>
    public SceneObject[] Lanes = [];

    protected override void OnUpdate()
    {
        var strikes = false;
        foreach (var lane in Lanes) strikes |= lane.Active = lane.Name == Hand.Current?.Name;
        Edge.Enabled = strikes;
    }

    public void Swish() => SoundManager.SoundBossHadesBlade();

    public void CeaseFire() => Hand.Reset();
}

/// <summary>Puts the four walls that swords bounce off at the screen's anchors.</summary>
public sealed class BossSwordSaintBound : Behaviour
{
    public SceneObject leftBound = null!, rightBound = null!, topBound = null!, bottomBound = null!;

    /// <summary>How far outside the anchors their middles are.</summary>
    public float addValue;

    protected override void OnStart() => SetAddValue(addValue);

    public void SetAddValue(float value)
    {
        addValue = value;
        (leftBound.Position, rightBound.Position) = (ScreenAnchors.Left - Vector2.UnitX * value, ScreenAnchors.Right + Vector2.UnitX * value);
        (topBound.Position, bottomBound.Position) = (ScreenAnchors.Top + Vector2.UnitY * value, ScreenAnchors.Bottom - Vector2.UnitY * value);
    }
}

/// <summary>The eye that stands in for the Sword Saint during its set piece.</summary>
public sealed class AnimBigEyeController : Behaviour
{
    public Poses anim = null!;

    public void Attack_Step1() => anim.Trigger("isAttack");
}
