/*
 * Runs a boss whose table calls the skills by action name; the name finds the guns or the
 * set-piece entry to use. In a set piece the boss first rages at its stand, then goes to the
 * arrow's starting place and hands the attack to the arrow, which knows it through bossObj. The
 * reported attack count, or the interface's EndOverride, ends the set piece. LeaveOverride then
 * brings the boss back to its stand and the arrow to its start. The volleys and both set-piece
 * steps run as routines, so the skill methods return at once.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The archer: it fires by its table, and in its rage it leaves the field to its arrow.</summary>
public sealed class BossActionChange : PhaseTableBoss, IArrowBoss
{
    public SceneObject? arrowPrefab;
    public Particles? rageParticle, overLoadParticle, effectBeforeOverride;
    public Poses? anim;
    public Particles[] effectSkill2 = [];
    public Particles[] effGun2Phase2 = [];

    private static readonly Vector2 startArrow = new(0, 12);
    private static readonly Vector2 Stand = new(0, 4);
    private static readonly RunnerRules OwnRules = new() { TestsFirstPhase = false, SecondsBeforeNormal = 1.5f, HasAssaultGate = false, IsImmuneInOverride = true };

    private ArrowBullet? arrowBullet;
    /// <summary>
    /// The phase in which the set piece began. CheckEndOverride measures against this phase's list,
    /// even if the current phase has moved on meanwhile.
    /// </summary>
    private int phasecache;
    /// <summary>
    /// How long LeaveOverride waits before the next path: 1.15 s unless the arrow's count ends the
    /// set piece, then 1 s.
    /// </summary>
    private float _secondsBack;

    protected override RunnerRules Rules => OwnRules;

    public void ShootSkill1(string actionName)
    {
        anim?.Trigger("isAttack1");
        ShootGunInAction(actionName, phase);
    }

    public void ShootSkill2Phase1(string actionName) => _ = Run(ShootOneByOne(GunsUnder(actionName)));

    public void ShootSkill2Phase2(string actionName) => _ = Run(ShootTogether(GunsUnder(actionName)));

    public void ShootSkill3(string actionName) => ShootGunInAction(actionName, phase);

    public void ShootSkill4(string actionName) => ShootSkill1(actionName);

    /// <summary>Takes its stand and gathers its rage.</summary>
    public void OverrideSkill1(string actionName)
    {
        if (GetActionInOverride(actionName) is { } entry) _ = Run(Rage(entry));
    }

    /// <summary>Leaves the field, and its arrow hunts the ship.</summary>
    public void OverrideSkill2(string actionName)
    {
        if (GetActionInOverride(actionName) is { } entry) _ = Run(Hunt(entry));
    }

    /// <summary>The arrow tells of each of its attacks; the last one is followed by its sweep.</summary>
    public override void CheckEndOverride(int count)
    {
        // With three entries in the list, counts 1 and 2 do nothing, 3 calls the arrow's ActionEnd
        // 1.5 s later, and 4 ends the set piece.
        var length = phaseData[phasecache].listactionOverride.actionInOverride.Count;
        if (count == length) _ = Delay(1.5f, () => arrowBullet?.ActionEnd());
        if (count <= length) return;
        // Set before EndOverride, so that LeaveOverride finds the shorter wait even if it starts
        // at once.
        _secondsBack = 1;
        EndOverride();
    }

    /// <summary>
    /// As an iterator it does nothing until it is run; then it ends the set piece in its first
    /// step, without a wait, and leaves _secondsBack as it was.
    /// </summary>
    IEnumerator IArrowBoss.EndOverride()
    {
        EndOverride();
        yield break;
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        DelayTakeDamage(4);
        foreach (var effect in (ReadOnlySpan<Particles?>)[rageParticle, overLoadParticle, effectBeforeOverride]) effect.StopAndHide();
        // Without a prefab there is no arrow, and each later call to it is skipped by its null
        // check.
        arrowBullet = arrowPrefab == null ? null : SpawnPart(arrowPrefab, startArrow).Need<ArrowBullet>();
        arrowBullet?.bossObj = this;
    }

    protected override void OnBossActionStart()
    {
        // The volleys of skill 2 put out their lights only at their end, so one broken off earlier
        // would leave them burning.
        foreach (var effect in effectSkill2.Concat(effGun2Phase2)) effect.StopAndHide();
    }

    protected override void OnOverrideStart()
    {
        (phasecache, _secondsBack) = (phase, 1.15f);
        SetCollider(false);
    }

    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        // The glide is not waited for; the pause below runs beside it. At 1.15 s the path is set
        // 0.15 s after the glide's second is over.
        Glide(Stand, 1);
        yield return Wait.Seconds(_secondsBack);
        SetNextPath();
        arrowBullet?.TurnBackPosition(startArrow);
    }

    /// <summary>
    /// An unknown action name, or a shot without bullet info, yields no guns rather than an error.
    /// Children that carry no BrxShotCtrl are left out.
    /// </summary>
    private List<BrxShotCtrl> GunsUnder(string actionName) =>
        [.. (GetActionInPhase(actionName)?.bulletData ?? []).SelectMany(shot => shot.bulletInfo?.Object.Children ?? []).Select(child => child.Get<BrxShotCtrl>()).OfType<BrxShotCtrl>()];

    /// <summary>
    /// Waits after the last light too: four lights at 0.2 s take 0.8 s before the guns begin.
    /// </summary>
    private static IEnumerator LightUp(Particles[] effects, float secondsBetween)
    {
        foreach (var effect in effects)
        {
            effect.ShowAndPlay();
            yield return Wait.Seconds(secondsBetween);
        }
    }

    private IEnumerator ShootOneByOne(List<BrxShotCtrl> guns)
    {
        if (guns.Count > 0) yield return LightUp(effectSkill2, 0.2f);
        foreach (var gun in guns)
        {
            gun.StartShotRoutine();
            yield return Wait.Seconds(0.2f);
        }
        foreach (var effect in effectSkill2) effect.StopAndHide();
    }

    /// <summary>
    /// All guns start in the same step, and the lights go out with them. Without guns not even the
    /// lights come on.
    /// </summary>
    private IEnumerator ShootTogether(List<BrxShotCtrl> guns)
    {
        if (guns.Count == 0) yield break;
        yield return LightUp(effGun2Phase2, 0.1f);
        foreach (var gun in guns) gun.StartShotRoutine();
        foreach (var effect in effGun2Phase2) effect.StopAndHide();
    }

    /// <summary>
    /// The rage shows 4 s after the glide has ended: 3.7 s with the effect and 0.3 s without. Its
    /// particles burn on until Hunt or the next life puts them out.
    /// </summary>
    private IEnumerator Rage(ActionInOverride entry)
    {
        yield return Glide(Stand, entry.moveDuration).Ease(entry.ease);
        effectBeforeOverride.ShowAndPlay();
        yield return Wait.Seconds(3.7f);
        effectBeforeOverride.StopAndHide();
        yield return Wait.Seconds(0.3f);
        dem++;
        anim?.Trigger("isRage");
        rageParticle.ShowAndPlay();
        overLoadParticle.ShowAndPlay();
    }

    private IEnumerator Hunt(ActionInOverride entry)
    {
        rageParticle.StopAndHide();
        overLoadParticle.StopAndHide();
        yield return Wait.Seconds(0.5f);
        // Here the boss moves in no time; the entry's moveDuration goes to the arrow instead,
        // which starts 1.5 s after the call.
        Glide(startArrow, 0);
        yield return Wait.Seconds(1);
        arrowBullet?.StartAttackFollowPlayer(entry.moveDuration);
    }
}
