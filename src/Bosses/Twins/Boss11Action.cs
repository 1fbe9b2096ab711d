/*
 * Turns the twins' timed skills into volleys from one gun. Each ShootSkill starts a Loop, which
 * calls Use at once and then after every wait. Use finds the phase from their health, picks the
 * table entries that bear the skill's name and hands each to a step of Boss11GunMain. The step
 * adds poses, glows and delays, then starts the guns listed in the entry. Boss11ChangeAnimation
 * lowers the pose flag that two of those steps raise through AnimAttack1.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The twins: four skills of one gun. What a skill fires stands in a small table, by their health.</summary>
public sealed class Boss11Action : ScriptedBoss
{
    public Boss11GunMain boss11GunMainWeapon = null!;
    public MiniPhase miniPhase = new();
    public Poses animBoss = null!;

    private int phase;

    /// <summary>
    /// At least 1, even when the table is empty.
    /// </summary>
    public override int PhaseCount => Math.Max(1, miniPhase.listPhaseElement.Count);

    /// <summary>The deepest phase whose threshold their health is below; the same as before when there is none, even if that was in another life.</summary>
    public int GetNumberPhase()
    {
        // Tried from the deepest phase up, so the first match wins. With maxHP 1000 and hpPercent
        // 60 and 30 at indices 1 and 2, health 250 gives 2 and 450 gives 1; exactly 300 still
        // gives 1, as the health must be below the threshold.
        for (var i = miniPhase.listPhaseElement.Count - 1; i > 0; i--)
        {
            if (miniPhase.listPhaseElement[i].hpPercent * maxHP / 100 <= currentHP) continue;
            phase = i;
            break;
        }
        return phaseBoss = phase;
    }

    public void AnimAttack1() => animBoss.SetFlag("attack1", true);

    public void ShootSkill1(int timeDelayShoot1) => Again(ShootMainWeaponLoop1(timeDelayShoot1));

    public void ShootSkill2(int timeDelayShoot2) => Again(ShootMainWeaponLoop2(timeDelayShoot2));

    public void ShootSkill3(int timeDelayShoot3) => Again(ShootMainWeaponLoop3(timeDelayShoot3));

    public void ShootSkill4(int timeDelayShoot4) => Again(ShootMainWeaponLoop4(timeDelayShoot4));

    /// <summary>
    /// The method's name is the key looked up in the table as actionName, so renaming a ShootSkill
    /// method cuts it off from its entries.
    /// </summary>
    private IEnumerator ShootMainWeaponLoop1(int seconds) => Loop(nameof(ShootSkill1), seconds, boss11GunMainWeapon.ShootMainWeaponStep1);

    private IEnumerator ShootMainWeaponLoop2(int seconds) => Loop(nameof(ShootSkill2), seconds, boss11GunMainWeapon.ShootMainWeapon2);

    private IEnumerator ShootMainWeaponLoop3(int seconds) => Loop(nameof(ShootSkill3), seconds, boss11GunMainWeapon.ShootMainWeaponStep3);

    private IEnumerator ShootMainWeaponLoop4(int seconds) => Loop(nameof(ShootSkill4), seconds, boss11GunMainWeapon.ShootMainWeaponStep4);

    private IEnumerator Loop(string skill, int seconds, Action<ActionPropertiesChange> step)
    {
        // The first use comes before any wait and without asking IsFree. With seconds at 3 the
        // later tries come at 3, 6 and 9; one that finds her not free is dropped, not put off.
        for (Use(skill, step); ;)
        {
            yield return Wait.Seconds(seconds);
            if (IsFree) Use(skill, step);
        }
    }

    private void Use(string skill, Action<ActionPropertiesChange> step)
    {
        // The phase is read anew at each use, so a running loop follows a phase change without a
        // restart. A phase with no row gives null instead of throwing.
        foreach (var change in (miniPhase.listPhaseElement.ElementAtOrDefault(GetNumberPhase())?.listActionPropertiesChange).Each())
            if (change.actionName == skill) step(change);
    }
}

public sealed class Boss11Collision() : ScriptedCollision(Never, testsBefore: false, bar: BossBar.Single);

/// <summary>The twins' gun: four ways to fire the list that a skill hands it.</summary>
public sealed partial class Boss11GunMain : WeaponPart
{
    public Particles[] effectStepGun2 = [];
    public Particles? effectStepGun3;
    public Boss11Action bossActionObj = null!;

    private const float SecondsBetweenGlows = 0.15f, SecondsOfGlow = 1, SecondsOfWindUp = 0.2f;

    /// <summary>Every gun that it has started.</summary>
    private readonly HashSet<BrxShotCtrl> gunCtrlListUse = [];

    public void ShootMainWeaponStep1(ActionPropertiesChange change)
    {
        bossActionObj.AnimAttack1();
        StartEach(change);
    }

    /// <summary>
    /// Returns at once, which lets it serve as a step for Loop; the loop's wait therefore runs
    /// alongside the volley, not after it.
    /// </summary>
    public void ShootMainWeapon2(ActionPropertiesChange change) => _ = Run(ShootMainWeaponStep2(change));

    /// <summary>Its glows light one by one; then the guns under each entry fire in turn.</summary>
    public IEnumerator ShootMainWeaponStep2(ActionPropertiesChange change)
    {
        foreach (var glow in effectStepGun2)
        {
            yield return Wait.Seconds(SecondsBetweenGlows);
            glow.ShowAndPlay();
        }
        foreach (var entry in change.bulletInfoData)
        {
            // The guns are the children of the entry's object. These waits add up, unlike those in
            // StartEach: three guns with timeDelayShoot 0.2 fire at 0.2, 0.4 and 0.6, and with
            // timeDelaySkill 1 the next entry begins at 1.6. A child without a gun costs no time.
            foreach (var child in (entry.bulletInfo?.Object.Children).Each())
            {
                if (child.Get<BrxShotCtrl>() is not { } gun) continue;
                yield return Wait.Seconds(entry.timeDelayShoot);
                Fire(gun);
            }
            yield return Wait.Seconds(entry.timeDelaySkill);
        }
        EndEffectGun2();
    }

    public void ShootMainWeaponStep3(ActionPropertiesChange change)
    {
        effectStepGun3.ShowAndPlay();
        StartEach(change);
        _ = Delay(SecondsOfGlow, EndEffect);
    }

    public void ShootMainWeaponStep4(ActionPropertiesChange change)
    {
        bossActionObj.AnimAttack1();
        _ = DelayWith(SecondsOfWindUp, change, StartEach);
    }

    public void EndEffect() => effectStepGun3.StopAndHide();

    public void EndEffectGun2() => Array.ForEach(effectStepGun2, BossEffects.StopAndHide);

    /// <summary>
    /// The glows are put out here as well, because a volley that is cut short does not reach its
    /// own EndEffectGun2.
    /// </summary>
    public override void CeaseFire()
    {
        base.CeaseFire();
        EndEffect();
        EndEffectGun2();
    }

    /// <summary>
    /// Every delay counts from this same moment, so entries with 0, 0.5 and 1 fire at just those
    /// times, whatever their order in the list.
    /// </summary>
    private void StartEach(ActionPropertiesChange change)
    {
        foreach (var entry in change.bulletInfoData)
            if (entry.bulletInfo is { } gun) _ = DelayWith(entry.timeDelaySkill, gun, Fire);
    }

    private void Fire(BrxShotCtrl gun)
    {
        // A set, so a gun that fires round after round is held once for StopShootMainWeapon to
        // walk through.
        gunCtrlListUse.Add(gun);
        Start(gun);
    }
}

/// <summary>On the twins' body: what its marks and its template may ask of its poses.</summary>
public sealed class Boss11ChangeAnimation : Behaviour
{
    private Poses anim => field ??= Object.Need<Poses>();

    public void EndAnimation() => anim.SetFlag("attack1", false);

    public void ChangeAnimStep2() => anim.Trigger("isAttack2");

    public void ChangeAtkToIdle() => anim.Trigger("isIdle");

    public void ChangeOutScene() => anim.Trigger("isOutScene");

    public void ChangeDashUp() => anim.Trigger("isDashUp");
}
