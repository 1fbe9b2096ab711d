/*
 * Gives bosses with timed set pieces their shared start, end and way back. OnLifeBegins makes the
 * banner effect that OnOverrideStart later plays, so it has to run first. OnOverrideStart also
 * makes the boss immune, and OnNormalStart lifts that again. Subclasses supply the figure's change
 * and may add work in OnWayBack.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A boss among its orbs. A banner opens each set piece, and only its clock ends one.</summary>
public abstract class OrbBoss : PhaseTableBoss
{
    public BossChangeEffectOverride bossChangeEffectOverridePrefab = null!;
    [TermName] public string sprite1 = "banner_overdrive", sprite2 = "banner_break";

    protected const float SecondsToTransform = 4;

    private static readonly RunnerRules OwnRules = new()
    {
        EntersAtThreshold = true, HonoursRandom = true, KeepsLevelEvents = true, SecondsBeforeOverride = SecondsToTransform,
        HonoursTimeLimit = true, HidesTimeLimit = true, OverrideLoops = OverrideLoops.AtOnce,
    };

    private BossChangeEffectOverride bossChangeEffectOverride = null!;

    protected override RunnerRules Rules => OwnRules;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        bossChangeEffectOverride = this.PutOut(bossChangeEffectOverridePrefab);
        bossChangeEffectOverride.SetSprite(sprite1, sprite2);
    }

    public override void EffectHit() => Flash(SecondsOfBlend, HitEffectBlend);

    /// <summary>
    /// A call with isByTime false is dropped here, so the set piece runs on until a caller passes
    /// true.
    /// </summary>
    public override void EndOverride(bool isByTime = false)
    {
        if (isByTime) base.EndOverride(isByTime);
    }

    public void PlaySound(string clip) => SoundManager.SoundBossAction(clip);

    protected override void OnOverrideStart()
    {
        SetImmune(true);
        bossChangeEffectOverride.PlayFxOverride_Step1();
        ChangeAnimToOverride();
        this.After(SecondsToTransform, static _ => Log.Info("============= Override =============== "));
    }

    /// <summary>
    /// LeaveOverride may already have sent the boss along a path; choosing another while it moves
    /// would cut that one short.
    /// </summary>
    protected override void OnNormalStart()
    {
        SetImmune(false);
        if (!M_SplineMove.Moving) SetNextPath();
    }

    /// <summary>
    /// OnWayBack runs 2.5 seconds in, before the new path is chosen, and the routine ends after 5.
    /// </summary>
    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        SetCollider(false);
        yield return Wait.Seconds(2.5f);
        OnWayBack();
        SetNextPath();
        yield return Wait.Seconds(2.5f);
    }

    protected abstract void ChangeAnimToOverride();

    /// <summary>Half way between a set piece and the list.</summary>
    protected virtual void OnWayBack() { }
}
