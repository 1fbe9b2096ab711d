/*
 * Fires the guns of the table's named entries, and in the set piece takes the boss to its stand,
 * then out to its arrow's place, from where the arrow attacks. CheckEndOverride closes the set
 * piece by the number of steps done; LeaveOverride then brings the boss back before the base class
 * runs the normal list. The skills run beside that list, not within it, so a new start can cut
 * them midway.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The archer: it fires by its table, and in its rage it leaves the field to its arrow.</summary>
public class BossActionChange : PhaseTableBoss, IArrowBoss
{
    public SceneObject? arrowPrefab;
    public Particles? rageParticle, overLoadParticle, effectBeforeOverride;
    public Poses? anim;
    public Particles[] effectSkill2 = [];
    public Particles[] effGun2Phase2 = [];

    private static readonly Vector2 startArrow = new(0, 12);
    private static readonly Vector2 Stand = new(0, 4);
    /// <summary>
    /// Without the assault gate the set piece may open at once in an assault too; the normal list
    /// starts 1.5 s after each return to it.
    /// </summary>
    private static readonly RunnerRules OwnRules = new()
    {
        TestsFirstPhase = false, SecondsBeforeNormal = 1.5f, HasAssaultGate = false, IsImmuneInOverride = true
    };

    private ArrowBullet? arrowBullet;
    /// <summary>
    /// The row the set piece began with: its length must be measured there, even if a look-up moves
    /// the phase meanwhile.
    /// </summary>
    private int phasecache;
    private float _secondsBack;

    protected virtual float SecondsImmuneAtStart => 4;

    protected override RunnerRules Rules => OwnRules;

    public void ShootSkill1(string actionName)
    {
        anim?.Trigger("isAttack1");
        ShootGunInAction(actionName, phase);
    }

    public void ShootSkill2Phase1(string actionName) => _ = Run(StartShootSkill2Phase1(GetActionInPhase(actionName)?.bulletData));

    public void ShootSkill2Phase2(string actionName) => _ = Run(StartShootSkill2Phase2(GetActionInPhase(actionName)?.bulletData));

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
        if (GetActionInOverride(actionName) is { } entry) _ = Run(StartOverrideSkill2(entry));
    }

    /// <summary>The arrow tells of each of its attacks; the last one is followed by its sweep.</summary>
    public override void CheckEndOverride(int count)
    {
        // With three entries, counts 1 and 2 do nothing, 3 calls the arrow's ActionEnd after 1.5
        // s, and 4 ends the set piece.
        var length = phaseData[phasecache].listactionOverride.actionInOverride.Count;
        if (count == length) _ = Delay(1.5f, () => arrowBullet?.ActionEnd());
        if (count <= length) return;
        _secondsBack = 1;
        EndOverride();
    }

    /// <summary>
    /// An iterator, so nothing ends until it is run. The call inside is the base method, which
    /// ignores a set piece already closed.
    /// </summary>
    IEnumerator IArrowBoss.EndOverride()
    {
        EndOverride();
        yield break;
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        if (SecondsImmuneAtStart > 0) DelayTakeDamage(SecondsImmuneAtStart);
        foreach (var effect in (ReadOnlySpan<Particles?>)[rageParticle, overLoadParticle, effectBeforeOverride]) effect.StopAndHide();
        PutOutGuns();
        arrowBullet = arrowPrefab == null ? null : SpawnPart(arrowPrefab, startArrow).Need<ArrowBullet>();
        arrowBullet?.bossObj = this;
    }

    /// <summary>
    /// A new start cuts the skills before their own PutOut, so lights they left on go out here.
    /// </summary>
    protected override void OnBossActionStart() => PutOutGuns();

    /// <summary>
    /// The collider stays off through the way back as well, until StartNormalAction turns it on.
    /// </summary>
    protected override void OnOverrideStart()
    {
        (phasecache, _secondsBack) = (phase, 1.15f);
        SetCollider(false);
    }

    /// <summary>
    /// The wait, not the glide, holds this routine: 1 or 1.15 s, enough for the glide of 1 s before
    /// the next path is set.
    /// </summary>
    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        Glide(Stand, 1);
        yield return Wait.Seconds(_secondsBack);
        SetNextPath();
        arrowBullet?.TurnBackPosition(startArrow);
    }

    private void PutOutGuns()
    {
        PutOut(effectSkill2);
        PutOut(effGun2Phase2);
    }

    /// <summary>
    /// It waits after the last effect too: four effects at 0.2 s hold the caller for 0.8 s.
    /// </summary>
    private static IEnumerator LightUp(Particles[] effects, float secondsBetween)
    {
        foreach (var effect in effects)
        {
            effect.ShowAndPlay();
            yield return Wait.Seconds(secondsBetween);
        }
    }

    private static void PutOut(Particles[] effects)
    {
        foreach (var effect in effects) effect.StopAndHide();
    }

    /// <summary>Each gun of the list is a row: what fires are those under it.</summary>
    private IEnumerator StartShootSkill2Phase1(List<BulletData>? rows)
    {
        if (rows is { Count: > 0 }) yield return LightUp(effectSkill2, 0.2f);
        foreach (var row in rows.Each())
        {
            // Without a bulletInfo the comparison is false and the row is passed over; a child
            // without a BrxShotCtrl still takes its 0.2 s.
            for (var i = 0; i < row.bulletInfo?.Object.Children.Count; i++)
            {
                row.bulletInfo.Object.Children[i].Get<BrxShotCtrl>()?.StartShotRoutine();
                yield return Wait.Seconds(0.2f);
            }
        }
        PutOut(effectSkill2);
    }

    private IEnumerator StartShootSkill2Phase2(List<BulletData>? rows)
    {
        if (rows is not { Count: > 0 }) yield break;
        yield return LightUp(effGun2Phase2, 0.1f);
        // No wait between the guns: the children of all rows start in one go, and the lights go
        // out right after.
        foreach (var row in rows.Each())
            for (var i = 0; i < row.bulletInfo?.Object.Children.Count; i++) row.bulletInfo.Object.Children[i].Get<BrxShotCtrl>()?.StartShotRoutine();
        PutOut(effGun2Phase2);
    }

    /// <summary>
    /// The list waits only for the entry's timeNextAction, not for this. The rage needs
    /// moveDuration plus 4 s (3.7 + 0.3) before it counts as a step; with a shorter wait the next
    /// entry begins during it.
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

    /// <summary>
    /// Here moveDuration goes to the arrow's attack; the boss itself leaves with a glide of 0 s, 1
    /// s ahead of it.
    /// </summary>
    private IEnumerator StartOverrideSkill2(ActionInOverride entry)
    {
        rageParticle.StopAndHide();
        overLoadParticle.StopAndHide();
        yield return Wait.Seconds(0.5f);
        Glide(startArrow, 0);
        yield return Wait.Seconds(1);
        arrowBullet?.StartAttackFollowPlayer(entry.moveDuration);
    }
}
