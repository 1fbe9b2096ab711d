/*
 * Plays the four overdrive skills of Mars: a wall of flame, two bursts of bullets and thrown
 * fireballs. Each skill resumes the path, looks up its entry by name and runs a coroutine that
 * sets animations, waits and shots one after another. The entry supplies the numbers: which marks
 * or targets to use, how long to hold and what to fire. One wave object and two ball sprites are
 * used over and over, so the timing decides when each is free again.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

// The skills of its overdrives.
public sealed partial class BossMarsAction
{
    /// <summary>Its children mark where the wall of a wave stands, and how the wave is turned.</summary>
    public SceneObject hitWaveTarget = null!;

    public HitWaveController hitWavePrefabs = null!;
    public List<Vector2> targetSkillOver4 = [];
    public Sprite fireBulletRight = null!, fireBulletLeft = null!;

    /// <summary>
    /// The single wave that the first skill moves from mark to mark; it must be there before that
    /// skill runs.
    /// </summary>
    private HitWaveController _hitWave = null!;

    [ReadsEntry("SkillOver1_WaveFlame", 1, 1)]
    public void SkillOver1_WaveFlame() => _ = Run(StartSkillOver1_WaveFlame());

    [ReadsEntry("SkillOver2_FlameWhip", 0, 1)]
    public void SkillOver2_FlameWhip() => Burst("SkillOver2_FlameWhip");

    [ReadsEntry("SkillOver3_FireBlast", 0, 1)]
    public void SkillOver3_FireBlast() => Burst("SkillOver3_FireBlast");

    [ReadsEntry("SkillOver4_FlameWheel", 1)]
    public void SkillOver4_FlameWheel(float timeDelay) => _ = Run(StartSkillOver4_FlameWheel(timeDelay));

    public void RestorePositionRight() => TakeBack(fireBulletRight);

    public void RestorePositionLeft() => TakeBack(fireBulletLeft);

    /// <summary>
    /// Puts a ball back on the boss and out of sight, for a throw that may have left it lying free.
    /// </summary>
    private void TakeBack(Sprite ball)
    {
        Attach(ball.Object);
        ball.IsHidden = true;
    }

    /// <summary>
    /// Common to the second and third skill, which differ only in the entry they name. That entry
    /// needs at least one value in dataExtraBonus, read as the seconds each shot is held.
    /// </summary>
    private void Burst(string name)
    {
        ResumePath();
        var entry = GetActionInOverDrive(name);
        _ = Run(StartShoot(entry.bulletData, entry.dataExtraBonus[0]));
    }

    private IEnumerator StartSkillOver1_WaveFlame()
    {
        ResumePath();
        var entry = GetActionInOverDrive("SkillOver1_WaveFlame");
        foreach (var number in entry.dataExtra)
        {
            var (mark, wave) = (hitWaveTarget.Children[number], _hitWave.Object);
            (wave.Position, wave.Rotation, wave.Active, _hitWave.timeDuration) = (mark.LocalPosition, mark.LocalRotation, true, entry.dataExtraBonus[0]);
            // The clip follows the wave's angle, read after it was turned: 90, 270 and 0 have
            // clips of their own, and anything else gets the second double one.
            bossMarsChangeAnim.Play(_hitWave.Angle switch { 90 => "OL_Skill1_L", 270 => "OL_Skill1_R", 0 => "OL_Skill1_double", _ => "OL_Skill1_double2" }, 1);
            _hitWave.StartAction();
            yield return Wait.Seconds(1.3f);
            bossMarsChangeAnim.PlayAnimIdle();
            yield return Wait.Seconds(1.2f);
            PlayFx(Blaze);
            // With the waits above, a wave takes 6.5 seconds plus its duration, so 8.5 for a
            // duration of 2, before the same object is moved to the next mark.
            yield return Wait.Seconds(entry.dataExtraBonus[0] + 4);
        }
    }

    /// <summary>
    /// Each shot takes 2.33 seconds plus timeDuration: 0.73 to wind up, the hold, 0.6 to wind down
    /// and 1 of rest.
    /// </summary>
    private IEnumerator StartShoot(List<BulletData> bulletDatas, float timeDuration)
    {
        foreach (var shot in bulletDatas)
        {
            bossMarsChangeAnim.Play("OL_Skill2-3_start", 1);
            yield return Wait.Seconds(0.73f);
            bossMarsChangeAnim.Loop("OL_Skill2-3_active");
            Fire(shot);
            yield return Wait.Seconds(timeDuration);
            bossMarsChangeAnim.PlayAnim("OL_Skill2-3_end");
            yield return Wait.Seconds(0.6f);
            bossMarsChangeAnim.PlayAnimIdle();
            yield return Wait.Seconds(1);
        }
    }

    private IEnumerator StartSkillOver4_FlameWheel(float timeDelay)
    {
        ResumePath();
        foreach (var number in GetActionInOverDrive("SkillOver4_FlameWheel").dataExtra)
        {
            var target = targetSkillOver4[number];
            // Targets left of the middle get the right-hand ball, all others, zero included, the
            // left-hand one. Each throw runs on its own for 1.7 seconds, so timeDelay sets the gap
            // between starts, and throws from the same side share one ball.
            _ = Run(target.X < 0 ? StartSkillOver4_FlameWheelRight(target) : StartSkillOver4_FlameWheelLeft(target));
            yield return Wait.Seconds(timeDelay);
        }
    }

    private IEnumerator StartSkillOver4_FlameWheelRight(Vector2 target) => Throw(fireBulletRight, "OL_Skill4_R", 0, target);

    private IEnumerator StartSkillOver4_FlameWheelLeft(Vector2 target) => Throw(fireBulletLeft, "OL_Skill4_L", 1, target);

    private IEnumerator Throw(Sprite ball, string animation, int gun, Vector2 target)
    {
        // The right hand uses the first bullet entry and the left hand the second, so the skill's
        // entry must hold both.
        var shot = GetActionInOverDrive("SkillOver4_FlameWheel").bulletData[gun];
        // The last throw left the ball hidden where it landed, so it is fetched back before it is
        // shown.
        Attach(ball.Object);
        ball.IsHidden = false;
        bossMarsChangeAnim.Play(animation, 1);
        yield return Wait.Seconds(0.7f);
        // Let go only at the moment of the throw, so that the ball flies to its target without
        // moving along with the boss.
        Detach(ball.Object);
        _ = ball.Object.MoveTo(target, 1);
        _ = ball.Object.TurnTo(ball.Object.LocalRotation + 360, 1);
        yield return Wait.Seconds(0.7f);
        bossMarsChangeAnim.PlayAnimIdle();
        yield return Wait.Seconds(0.3f);
        // The two waits since the throw add up to the 1 second of flight, so the ball vanishes and
        // its bullets start just as it arrives.
        ball.IsHidden = true;
        Fire(shot);
    }
}
