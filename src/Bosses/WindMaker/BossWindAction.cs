/*
 * Holds five skills as coroutines that look up their entry in the current phase by name and take
 * times, counts and guns from it. A skill either pauses the path and resumes it, or ends with
 * TakeNextPath. Each has a routine slot of its own, so casting it anew does not touch the other
 * skills. The routines are virtual, so a boss can put a move of its own before them, and BreakOff
 * resets what a skill cut short would leave behind.
 */
using System.Collections;

namespace GAME_ZIZUR._5Pello.Scripts.BossWindMaker.Boss;

/// <summary>The skills that the Wind Maker and its two halves have in common.</summary>
public abstract class BossWindAction : BossTemplate
{
    public BossWindChangAnim bossWindChangAnim = null!;
    public FxWindController fx_core = null!, fx_skill3 = null!;
    public BpLaserAim laser = null!;

    private const float Wall = 3.5f;

    private Routine? _skill0, _skill1, _skill2, _skill3, _skill4;

    /// <summary>Its body.</summary>
    public Rig meshRenderer => bossWindChangAnim.skeletonAnimation;

    [ReadsEntry("skill0_moveBounce", 1, 2)]
    public void Skill0_Duo() => RunAnew(ref _skill0, Skill0_StartAttack());

    [ReadsEntry("skill1_makeTwister")]
    public void Skill1_MakeTwister() => RunAnew(ref _skill1, StartSkill1_MakeTwister());

    [ReadsEntry("skill2_gunSpray", 0, 1)]
    public void Skill2_GunSpray() => RunAnew(ref _skill2, StartSkill2_GunSpray());

    [ReadsEntry("skill3_shotGun", 0, 1)]
    public void Skill3_ShotGun() => RunAnew(ref _skill3, StartSkill3_ShotGun());

    [ReadsEntry("skill4_laser", 0, 1)]
    public void Skill4_Laser() => RunAnew(ref _skill4, StartSkill4_Laser());

    /// <summary>The height of one of so many bounces, from the top down.</summary>
    public static float GetPositionBounce(int numberBounce, int bounce) => 5 - 10f / numberBounce * bounce;

    public static void StopShot(List<BulletData> bulletData)
    {
        foreach (var shot in bulletData) shot.bulletInfo?.StopShotRoutine();
    }

    protected override void OnBossActionStart()
    {
        base.OnBossActionStart();
        // Skills 1, 3 and 4 pause the path and give it back only at their end, so one cut short
        // may have left it standing.
        ResumePath();
    }

    protected override void BreakOff()
    {
        base.BreakOff();
        fx_skill3.fx_main.Stop();
        // Skill 3 doubles the speed and resets it only at its end; a break in between would leave
        // later animations too fast.
        bossWindChangAnim.SetTimeScale(1);
        bossWindChangAnim.PlayAnimIdle();
    }

    protected virtual IEnumerator Skill0_StartAttack()
    {
        // No iterator itself, so the entry is read as soon as this is called. It must hold one
        // count of bounces, two times (the flight to a wall and the rest there) and at least one
        // shot.
        var entry = GetActionInPhase("skill0_moveBounce");
        return StartMoveBounce(entry.dataExtra[0], entry.dataExtraBonus[0], entry.dataExtraBonus[1], 1, entry.bulletData[0].bulletInfo);
    }

    /// <summary>Zigzags down from wall to wall; 1 begins at the right one.</summary>
    protected IEnumerator StartMoveBounce(int numberBounce, float timeMoveOneBounce, float timeNext, int leftOrRightFirst, BrxShotCtrl? gun)
    {
        bossWindChangAnim.Loop("Skill0_move");
        // With 5 bounces the heights are 5, 3, 1, -1 and -3, so the bottom at -5 is never reached.
        // The walls alternate, and any first side other than 1 begins at the left.
        for (int bounce = 0, side = leftOrRightFirst == 1 ? 1 : -1; bounce < numberBounce; bounce++, side = -side)
        {
            MoveTo(new Vector2(Wall * side, GetPositionBounce(numberBounce, bounce)), timeMoveOneBounce);
            yield return Wait.Seconds(timeMoveOneBounce);
            EffectExp(gun, side);
            SoundManager.SoundBossExplode();
            yield return Wait.Seconds(timeNext);
        }

        TakeNextPath();
    }

    protected virtual IEnumerator StartSkill1_MakeTwister()
    {
        PausePath();
        var entry = GetActionInPhase("skill1_makeTwister");
        bossWindChangAnim.PlayAnim("Skill1");
        yield return Wait.Seconds(1);
        Shoot(entry);
        yield return Wait.Seconds(1);
        ResumePath();
    }

    protected virtual IEnumerator StartSkill2_GunSpray()
    {
        var entry = GetActionInPhase("skill2_gunSpray");
        bossWindChangAnim.PlayAnim("Skill2_start");
        yield return Wait.Seconds(1.5f);
        bossWindChangAnim.Loop("Skill2_move");
        Shoot(entry);
        yield return Wait.Seconds(entry.dataExtraBonus[0]);
        bossWindChangAnim.PlayAnim("Skill2_end");
        StopShot(entry.bulletData);
        TakeNextPath();
    }

    protected virtual IEnumerator StartSkill3_ShotGun()
    {
        PausePath();
        var entry = GetActionInPhase("skill3_shotGun");
        bossWindChangAnim.PlayAnim("Skill3_start");
        // Set longer than the skill lasts: with 4 seconds of fire the effect gets 7, while the
        // skill takes 0.83 + 4 + 0.35 = 5.18.
        fx_skill3.SetDuration(entry.dataExtraBonus[0] + 3);
        yield return Wait.Seconds(0.83f);
        bossWindChangAnim.SetTimeScale(2);
        bossWindChangAnim.Loop("Skill3_active");
        Shoot(entry);
        yield return Wait.Seconds(entry.dataExtraBonus[0]);
        StopShot(entry.bulletData);
        bossWindChangAnim.Loop("Skill3_end");
        yield return Wait.Seconds(0.35f);
        bossWindChangAnim.SetTimeScale(1);
        // OnComplete does not know Skill3_end, so the return to idle has to be made here.
        bossWindChangAnim.PlayAnimIdle();
        TakeNextPath();
    }

    protected virtual IEnumerator StartSkill4_Laser()
    {
        PausePath();
        var entry = GetActionInPhase("skill4_laser");
        bossWindChangAnim.PlayAnim("Skill4_attack");
        Fire(entry.bulletData[0]);
        yield return Wait.Seconds(entry.dataExtraBonus[0]);
        ResumePath();
    }

    protected IEnumerator TakePlace(float x, float y)
    {
        MoveTo(new Vector2(x, y), 0.5f);
        // Waits half a second longer than the move takes, so the skill that follows begins at
        // rest.
        yield return Wait.Seconds(1);
    }

    private void EffectExp(BrxShotCtrl? gun, int side)
    {
        Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position);
        Shake(side, 1, 0.1f);
        gun?.StartIfIdle();
    }
}

/// <summary>The animations of a whirlwind.</summary>
public sealed class BossWindChangAnim : RigFront
{
    protected override string FirstIdle => "Idle";

    public void PlayAnimIdle() => Loop("Idle");

    protected override void OnComplete(string nameAnim)
    {
        // Lists only animations after which a skill plays nothing more. Skill2_start and
        // Skill3_start are left out because their skills go on to a loop themselves.
        if (nameAnim is "Skill1" or "Skill2_end" or "Skill4_attack" or "Skill5") PlayAnimIdle();
    }
}
