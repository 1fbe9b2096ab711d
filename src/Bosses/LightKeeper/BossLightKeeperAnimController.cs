/*
 * Drives the animators of the Light Keeper's body, hand, wings and eyes, so that its moves and
 * changes of colour stay in step. Callers play a whole idle pose, trigger a hand attack or flip
 * the red flag part by part, while the two coroutines at the end string those steps into a full
 * change of form. A glitch runs in two halves, AnimGlitchUp and then AnimGlitchDown, with isGlitch
 * true from the start of the first until a moment after the second. Rest cuts through all of it
 * and puts the parts back to their start.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Poses the Light Keeper, in its yellow form and in its red one.</summary>
public sealed partial class BossLightKeeperAnimController : Behaviour
{
    public Poses? animBody, animHand, animWingLeft, animWingRight, animEyeLeft, animEyeRight;

    /// <summary>
    /// One flag name serves every part, so the body, hand, wing and eye animators must each know it
    /// under this spelling.
    /// </summary>
    private const string IsRed = "isTranYtoR";
    /// <summary>
    /// Used twice: as the lead the hand has over the other parts when vanishing, and as the time
    /// isGlitch stays true once they are told to come back.
    /// </summary>
    private const float SecondsOfGlitch = 0.63f;

    /// <summary>
    /// Kept so that AnimGlitchDown can cancel a vanishing of body, wings and eyes that is still
    /// waiting.
    /// </summary>
    private Routine? _vanishing;

    public bool isGlitch { get; private set; }

    /// <summary>
    /// The delay that clears the flag may not have run if the boss was switched off in mid glitch,
    /// so each enabling starts from false.
    /// </summary>
    protected override void OnEnable() => isGlitch = false;

    /// <summary>Yellow and whole, whatever it was doing.</summary>
    public void Rest()
    {
        // Must come before the reset: a glitch delay still waiting would otherwise send its
        // trigger to parts that had just been put back.
        StopAll();
        isGlitch = false;
        BossParts.Reset(animBody, animHand, animWingLeft, animWingRight, animEyeLeft, animEyeRight);
    }

    public void AnimIdleFY() => Idle("BossLightKeeper_FY_Idle", "BossLightKeeper_Hand_FY_Idle", "BossLightKeeper_Wing_FY_Idle", "BossLightKeeper_Eye_FY");

    public void AnimIdleFR() => Idle("BossLightKeeper_FR_Idle", "BossLightKeeper_Hand_FR_Idle", "BossLightKeeper_Wing_FR_Idle", "BossLightKeeper_Eye_FR");

    public void HandYChangeAttack1()
    {
        // The attack starts only out of the yellow idle clip. In any other clip, or with no hand
        // or no current clip, the comparison is false and the call does nothing.
        if (animHand?.Current?.Name == "BossLightKeeper_Hand_FY_Idle") animHand.Trigger("isAttack1FY");
    }

    public void HandRChangeAttack1()
    {
        if (animHand?.Current?.Name == "BossLightKeeper_Hand_FR_Idle") animHand.Trigger("isAttack1FR");
    }

    /// <summary>
    /// Unlike the first attack this one does not look at the current clip, so the trigger is set
    /// whatever the hand is doing.
    /// </summary>
    public void HandYChangeAttack3() => animHand?.Trigger("isAttack3FY");

    public void BodyTranYtoR() => animBody?.SetFlag(IsRed, true);

    public void BodyTranRtoY() => animBody?.SetFlag(IsRed, false);

    public void HandTranYtoR() => animHand?.SetFlag(IsRed, true);

    public void HandTranRtoF() => animHand?.SetFlag(IsRed, false);

    public void WingTranYtoR() => BossParts.SetFlag(IsRed, true, animWingLeft, animWingRight);

    public void WingTranRtoY() => BossParts.SetFlag(IsRed, false, animWingLeft, animWingRight);

    public void EyeTranYtoR() => BossParts.SetFlag(IsRed, true, animEyeLeft, animEyeRight);

    public void EyeTranRtoY() => BossParts.SetFlag(IsRed, false, animEyeLeft, animEyeRight);

    public void AnimGlitchUp()
    {
        isGlitch = true;
        animHand?.Trigger("isGlitchStep1");
        // The hand goes first and the rest follow 0.63 seconds later, unless AnimGlitchDown or
        // Rest comes sooner.
        _vanishing = Delay(SecondsOfGlitch, () => BossParts.Trigger("isGlitchStep1", animBody, animWingLeft, animWingRight, animEyeLeft, animEyeRight));
    }

    /// <summary>Each part comes back in the form that it had.</summary>
    public void AnimGlitchDown()
    {
        // If the second half comes within 0.63 seconds of the first, the waiting step 1 trigger
        // would reach the parts after their step 2.
        _vanishing?.Stop();
        BossParts.Trigger("isGlitchStep2", animHand, animBody, animWingLeft, animWingRight, animEyeLeft, animEyeRight);
        _ = Delay(SecondsOfGlitch, () => isGlitch = false);
    }

    public IEnumerator ChangeAnimToOverride()
    {
        // Starts from a known yellow pose, since the flags set below only lead out of whatever
        // clip is playing. The hand turns at once; eyes, wings and body follow together after 1.55
        // seconds.
        AnimIdleFY();
        HandTranYtoR();
        yield return Wait.Seconds(1.55f);
        EyeTranYtoR();
        WingTranYtoR();
        BodyTranYtoR();
    }

    public IEnumerator ChangeAnimToNormal()
    {
        // The mirror of the change to red: from the red idle the hand turns first and the rest
        // 1.25 seconds later.
        AnimIdleFR();
        HandTranRtoF();
        yield return Wait.Seconds(1.25f);
        EyeTranRtoY();
        WingTranRtoY();
        BodyTranRtoY();
    }

    private void Idle(string body, string hand, string wing, string eye)
    {
        animBody?.Play(body);
        animHand?.Play(hand);
        BossParts.Play(wing, animWingLeft, animWingRight);
        BossParts.Play(eye, animEyeLeft, animEyeRight);
    }
}

/// <summary>The banner that opens the Light Keeper's set piece, and the one that mocks whoever lost it.</summary>
public sealed class BossLightKeeperEffectDivinePunishControll : Behaviour
{
    public Particles? fx_DivinePunish;
    public SceneObject textDivinePunish = null!, textTooWeak = null!;
    public TweenAlpha tweenAlpha = null!;

    public void SetActiveDivinePunish() => Choose(textDivinePunish, textTooWeak);

    public void SetActiveTooWeak() => Choose(textTooWeak, textDivinePunish);

    public void PlayDivinePunish()
    {
        SetActiveDivinePunish();
        SoundManager.SoundDangerous();
        Play();
    }

    public void PlayTooWeak()
    {
        SetActiveTooWeak();
        SoundManager.SoundTooWeak();
        Play();
    }

    private static void Choose(SceneObject shown, SceneObject other)
    {
        other.Show(false);
        shown.Light();
    }

    private void Play()
    {
        tweenAlpha.Restart();
        _ = Delay(0.75f, () => fx_DivinePunish?.Play());
    }
}
