/*
 * Runs the owl's four overdrive skills, each a routine of timed steps that is started through
 * RunAnew with a handle of its own. The first two take their numbers from the overdrive entry of
 * their name, while the other two have theirs in the code. The routines share the spears, the
 * animation's time scale and the flag isUsingSkill, which goes up near the start and is given back
 * only by the last steps. A new way out of a routine therefore has to do that closing work too.
 */
using System.Collections;
using GAME_ZIZUR._5Pello.Scripts.BossOwl.Weapon.Spear;

namespace GAME_ZIZUR._5Pello.Scripts.BossOwl.Boss;

// The skills of its overdrives.
public abstract partial class OwlBoss
{
    /// <summary>Between the two spears of a row, where they stop.</summary>
    private const float GapOfRow = 5.5f;

    /// <summary>
    /// Where each row's left spear stops; the right one stops GapOfRow further on. Drawn once per
    /// skill, so that the reach shown and the three stabs agree: -2 gives -2 and 3.5.
    /// </summary>
    private readonly float[] _stabs = new float[Five];
    private Routine? _overDrive1, _overDrive2, _overDrive3, _overDrive4;

    /// <summary>
    /// Takes the number of dives, the time scale and the pause after a dive. The time scale is a
    /// divisor in the routine, so it must be above zero. A missing number fails here, before any
    /// flag is set.
    /// </summary>
    [ReadsEntry("skill1_overdrive", 1, 2)]
    public void Skill1_OverDrive()
    {
        var entry = GetActionInOverDrive("skill1_overdrive");
        RunAnew(ref _overDrive1, StartSkillOver1(entry.dataExtra[0], entry.dataExtraBonus[0], entry.dataExtraBonus[1]));
    }

    /// <summary>
    /// Takes the number of drops, the bullets of each landing and the shot that fires them.
    /// </summary>
    [ReadsEntry("skill2_overdrive", 2)]
    public void Skill2_Overdrive()
    {
        var entry = GetActionInOverDrive("skill2_overdrive");
        RunAnew(ref _overDrive2, StartSkillOver2(entry.dataExtra[0], entry.dataExtra[1], entry.bulletData[0]));
    }

    public void Skill3_Overdrive() => RunAnew(ref _overDrive3, StartSkillOver3());

    public void Skill4_Overdrive() => RunAnew(ref _overDrive4, StartSkillOver4());

    /// <summary>
    /// Writes the count into the shot itself, where it stays after firing. Without bulletInfo the
    /// count is skipped; with it, the shot list needs at least one item.
    /// </summary>
    public static void Explosion(BulletData bulletData, int numBullet)
    {
        bulletData.bulletInfo?.m_shotList[0].m_shotObj?.m_bulletNum = numBullet;
        Fire(bulletData);
    }

    private IEnumerator StartSkillOver1(int numberTime, float timeScale, float timeDelay)
    {
        yield return Wait.Seconds(0.5f);
        isUsingSkill = true;
        MoveToHeight(1.5f, 0.3f / timeScale);
        yield return Wait.Seconds(0.3f / timeScale);
        for (var dive = 0; dive < numberTime; dive++)
        {
            // The waits of a dive shrink with timeScale, but timeDelay does not: at a scale of 2
            // and a delay of 0.5, a dive takes 2.8 / 2 + 0.5 = 1.9 seconds.
            yield return Wait.Seconds(0.5f / timeScale);
            // Following ends 0.3 / timeScale seconds before the spear is shot, so the owl no
            // longer tracks the ship when it strikes.
            Object.Need<BossFollowPlayer>().StartFollowPlayer(1 / timeScale, 0.85f);
            bossChangeAnim.SetTimeScale(timeScale * 0.5f);
            Play("Ov_skill 1");
            yield return Wait.Seconds(1.3f / timeScale);
            // The spears take turns: with two of them, dives 0, 1 and 2 use spears 0, 1 and 0.
            _ = Run(spears[dive % spears.Count].StartShot(timeScale));
            SoundManager.SoundBossHadesDagger();
            yield return Wait.Seconds(1 / timeScale);
            fx_spearAppear.ShowAndPlay();
            SoundManager.SoundTeleport();
            yield return Wait.Seconds(timeDelay);
            bossChangeAnim.SetTimeScale(1);
        }

        yield return Wait.Seconds(0.3f / timeScale);
        EndSkill();
    }

    private IEnumerator StartSkillOver2(int numberTime, int numberBullet, BulletData bulletData)
    {
        (isUsingSkill, isMoveOutPath) = (true, true);
        LeavePath();
        for (var drop = 0; drop < numberTime; drop++)
        {
            yield return Leap();
            // The drop aims at the mark, not at the ship, which has had about 2 seconds to leave
            // since Leap laid the mark.
            PutAt(fx_target.Object.Position with { Y = DiveHeight });
            yield return Wait.Seconds(0.5f);
            MoveTo(fx_target.Object.Position, 0.1f);
            yield return Wait.Seconds(0.1f);
            SetCollider(true);
            SetAway(false);
            fx_target.StopAndHide();
            Land();
            Explosion(bulletData, numberBullet);
            yield return Wait.Seconds(2);
            MoveTo(new Vector2(0, 2), 1);
            yield return Wait.Seconds(1);
        }

        isMoveOutPath = false;
        EndSkill();
    }

    /// <summary>Out of sight, and the mark is laid on the ship.</summary>
    private IEnumerator Leap()
    {
        SetCollider(false);
        MoveTo(new Vector2(0, 1), 1);
        yield return Wait.Seconds(1);
        Object.Need<BossFollowPlayer>().StartFollowPlayer(0.5f, 0);
        bossChangeAnim.SetTimeScale(0.5f);
        Play("Ov_skill 2");
        yield return Wait.Seconds(1.6f);
        SoundManager.SoundBossHadesDagger();
        SetAway(true);
        yield return Wait.Seconds(1.4f);
        bossChangeAnim.SetTimeScale(1);
        // Goes below the field before the pose is cut to idle, or the idle figure would show where
        // it leapt.
        PutAt(Object.Position with { Y = -15 });
        bossChangeAnim.CutToIdle(HasShield);
        fx_target.Object.Position = Ship;
        fx_target.ShowAndPlay();
        SoundManager.SoundPlayer_WarnigBoss();
        yield return Wait.Seconds(1.5f);
    }

    private IEnumerator StartSkillOver3()
    {
        isUsingSkill = true;
        LeavePath();
        Show(_leftSpears, true);
        Show(_rightSpears, true);
        for (var row = 0; row < Five; row++)
        {
            _stabs[row] = Rng.Play.Range(-4, 0);
            _leftSpears[row].ShowReach(_stabs[row]);
            _rightSpears[row].ShowReach(_stabs[row] + GapOfRow);
        }

        yield return Wait.Seconds(1);
        MoveTo(new Vector2(0, WallsHeight), 0.2f);
        yield return Wait.Seconds(0.6f);
        bossChangeAnim.SetTimeScale(0.5f);
        Play("Ov_skill 3");
        for (var stab = 0; stab < 3; stab++)
        {
            // The walls stab right, left, right, about 2.5, 3.4 and 4.3 seconds after their reach
            // is shown.
            yield return Wait.Seconds(0.9f);
            if (stab == 1) Stab(_leftSpears, -1, 0);
            else Stab(_rightSpears, 1, GapOfRow);
            if (stab == 2) HideReach(_leftSpears);
        }

        yield return Wait.Seconds(0.5f);
        HideReach(_rightSpears);
        MoveTo(oldBossPos, 1);
        yield return Wait.Seconds(1);
        // Waits for the move home to end, so that the path and the move do not both steer the owl.
        ResumePath();
        Show(_leftSpears, false);
        Show(_rightSpears, false);
        isUsingSkill = false;
        bossChangeAnim.SetTimeScale(1);
    }

    private void Stab(List<SpearClone> wall, float side, float offset)
    {
        PlaySound(soundAppear);
        Shake(side, 0, 0.3f);
        // The offset must be the one given to ShowReach for this wall, or the spears would stop
        // elsewhere than shown.
        for (var row = 0; row < Five; row++) wall[row].StabAndReturn(_stabs[row] + offset);
    }

    /// <summary>This wall has stabbed for the last time.</summary>
    private static void HideReach(List<SpearClone> wall)
    {
        foreach (var spear in wall) spear.Reach.Enabled = false;
    }

    private IEnumerator StartSkillOver4()
    {
        isUsingSkill = true;
        LeavePath();
        // The ship's place is read once, so moving on during the next 1.68 seconds avoids the
        // blow.
        MoveTo(Ship + new Vector2(0, 2), 1);
        yield return Wait.Seconds(1);
        Play("Ov_skill 4");
        yield return Wait.Seconds(0.68f);
        // This collider is on for 0.6 seconds, from the first of the three sounds to the last.
        boxColliderOverride4.Active = true;
        SoundManager.SoundBossHadesDagger();
        yield return Wait.Seconds(0.3f);
        SoundManager.SoundBossHadesDagger();
        yield return Wait.Seconds(0.3f);
        SoundManager.SoundBossHadesDagger();
        boxColliderOverride4.Active = false;
        yield return Wait.Seconds(0.5f);
        MoveTo(oldBossPos, 1);
        yield return Wait.Seconds(1);
        isUsingSkill = false;
        ResumePath();
    }
}
