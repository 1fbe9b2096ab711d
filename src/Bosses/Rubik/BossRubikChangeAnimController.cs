/*
 * Sets the boss's poses and shows the captions of its set piece. The figure has no state of its
 * own: it passes state and trigger names to the pieces through Rest and Trigger, with left and
 * right partners in one call so that they change together. The caption class keeps at most one
 * caption on, and its Play methods choose the caption before starting the shared sound, fade and
 * burst.
 */
namespace Quorvel.Game.Bosses;

/// <summary>Poses Rubik's fourteen pieces.</summary>
public class BossRubikChangeAnimController : BossFigure
{
    public Poses animChessLeft = null!, animChessRight = null!, animCrownLeft = null!, animCrownRight = null!, animCube = null!, animLight = null!;
    public Poses animP3Left = null!, animP3Right = null!, animP3Cloak = null!;
    public Poses animHandLeft = null!, animHandRight = null!, animGunLeft = null!, animGunRight = null!, animChin = null!;

    /// <summary>
    /// BossRubikAction calls this as its action starts, which brings every piece back to idle
    /// whatever pose a skill left it in.
    /// </summary>
    public void PlayAnimIdle()
    {
        Rest("BossRubik_Chess_Idle", animChessLeft, animChessRight);
        Rest("BossRubik_Crown_Idle", animCrownLeft, animCrownRight);
        Rest("BossRubik_Cube_Idle", animCube);
        Rest("BossRubik_Light_Idle", animLight);
        Rest("BossRubik_Hand_Idle", animHandLeft, animHandRight);
        Rest("BossRubik_Gun_Idle", animGunLeft, animGunRight);
        Rest("BossRubik_Chin_Idle", animChin);
        Rest("BossRubik_P3_Idle", animP3Left, animP3Right);
        Rest("BossRubik_Cloak_Idle", animP3Cloak);
    }

    /// <summary>
    /// The hands' trigger has no number, unlike those of chin and guns; the strings must match the
    /// pieces' own trigger names.
    /// </summary>
    public void HandChangeAnimToAttack() => Trigger("isAttack", animHandLeft, animHandRight);

    /// <summary>
    /// Rewind and TimeBomb both use this pose and shoot 0.5 s after it, so a change to its timing
    /// touches both.
    /// </summary>
    public void ChinChangeAnimToAttack1() => Trigger("isAttack1", animChin);

    public void ChinChangeAnimToAttack3() => Trigger("isAttack3", animChin);

    /// <summary>
    /// Tiktok shoots 0.4 s after this pose begins.
    /// </summary>
    public void GunChangeAnimToAttack1() => Trigger("isAttack1", animGunLeft, animGunRight);

    public void GunChangeAnimToAttack3() => Trigger("isAttack3", animGunLeft, animGunRight);
}

/// <summary>The captions of Rubik's set piece: the world speeds up, or runs in reverse.</summary>
public sealed class BossRubikEffectDivinePunishController : Behaviour
{
    public Particles fx_DivinePunish = null!;
    public SceneObject textAccelWorld = null!, textReverse = null!;
    public TweenAlpha tweenAlpha = null!;

    /// <summary>
    /// A reused effect may come back with its last caption still on, so both are hidden until one
    /// is chosen.
    /// </summary>
    protected override void OnEnable() => textAccelWorld.Active = textReverse.Active = false;

    public void SetActiveAccelWorld() => Choose(textAccelWorld);

    public void SetActiveReverse() => Choose(textReverse);

    public void PlayAccelWorld()
    {
        SetActiveAccelWorld();
        Play();
    }

    public void PlayReverse()
    {
        SetActiveReverse();
        Play();
    }

    private void Choose(SceneObject caption)
    {
        // Off first, so that its own tweens begin again.
        textAccelWorld.Active = textReverse.Active = false;
        caption.Active = true;
    }

    /// <summary>
    /// The burst comes 0.75 s after the caption, halfway through the 1.5 s that the boss waits
    /// after PlayAccelWorld or PlayReverse before it raises or shrinks its core. A longer delay
    /// here would bring the burst closer to that moment or past it.
    /// </summary>
    private void Play()
    {
        SoundManager.Play("SkillTime");
        tweenAlpha.Restart();
        _ = Delay(0.75f, () => fx_DivinePunish.Play());
    }
}
