/*
 * Carries out the octopus's attacks, which are called by action name and look up their entry in
 * the current phase. Skill1 to Skill3 pose the rig and leave the second pose and the shot to
 * Strike, while Skill4 pauses the boss and runs the two lasers in a routine that ends with
 * SetNextPath. OnBossActionStart puts the poses back to rest and, outside an assault, sends the
 * boss on its way.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The Devil Octopus: maw, legs and two mirrored lasers attack by its table, and every phase sends it on another path.</summary>
public partial class BossDevilOctopusAction : NamedBoss
{
    public BossDevilOctopusLaserReflect bossDevilOctopusLaserReflectLeft = null!, bossDevilOctopusLaserReflectRight = null!;
    public BossDevilOctopusChangeAnim bossDevilOctopusChangeAnim = null!;
    public SceneObject? fx_HoldSkill2;

    /// <summary>
    /// Static, so the octopus and the twin derived from it share one set of rules.
    /// </summary>
    private static readonly RunnerRules OwnRules = new() { EntersAtThreshold = true, TestsFirstPhase = false, OverrideEndCutsSkills = false };

    /// <summary>
    /// Copied at the first Skill2 and kept, so later calls replay the same particles; it stays null
    /// while fx_HoldSkill2 is unset.
    /// </summary>
    private SceneObject? effectIns;

    protected override RunnerRules Rules => OwnRules;

    private BossDevilOctopusChangeAnim Front => bossDevilOctopusChangeAnim;

    public void Skill1(string actionName)
    {
        Front.MouthChangeAnimAtk1_Up();
        Strike(actionName, Front.MouthChangeAnimAtk1_Hold, secondsToShot: 1);
    }

    public void Skill2(string actionName)
    {
        effectIns ??= fx_HoldSkill2?.Copy(Front.animMouth?.Object ?? Object);
        effectIns?.Get<Particles>()?.Play();
        SoundManager.Play("BossCharge");
        Front.MouthChangeAnimAtk2_Up();
        Strike(actionName, Front.MouthChangeAnimAtk2_Hold, secondsToShot: 2);
    }

    public void Skill3(string actionName)
    {
        Front.Leg1ChangeAnimAtk1();
        Strike(actionName, Front.Leg1ChangeAnimAtk2, secondsToShot: 0.5f);
    }

    public void Skill4(string actionName)
    {
        // Leaves before Pause, because without an entry no routine would run to send the boss on
        // again.
        if (GetActionInPhase(actionName) is not { } entry) return;
        Pause();
        Front.Leg2ChangeAnimAtk1();
        _ = Run(StartSkill4(entry));
    }

    public IEnumerator StartSkill4(ActionInPhase entry)
    {
        if (entry.dataExtra.Length > 0)
        {
            var angle = entry.dataExtra[Rng.Play.Range(0, entry.dataExtra.Length)];
            // The two angles mirror each other across the vertical: 60 gives -120 for the left
            // laser and -60 for the right.
            bossDevilOctopusLaserReflectLeft.ShowAt(angle - 180);
            bossDevilOctopusLaserReflectRight.ShowAt(-angle);
        }
        // The first second goes to the laser's guides, which leaves the beams 1.5 s. Their fade of
        // 0.9 s outlasts the 0.5 s wait below, so the boss moves on while they are still going
        // out.
        yield return Wait.Seconds(2.5f);
        bossDevilOctopusLaserReflectLeft.Hide();
        bossDevilOctopusLaserReflectRight.Hide();
        Front.Leg2ChangeAnimAtk3();
        yield return Wait.Seconds(0.5f);
        SetNextPath();
    }

    public void ShootGunInActionOverride(string actionName) => ShootGunInOverrideAction(actionName);

    protected override void OnBossActionStart()
    {
        base.OnBossActionStart();
        effectIns?.Get<Particles>()?.Stop();
        Front.Leg1Idle();
        Front.Leg2Idle();
        Front.MouthIdle();
        if (IsAssault) return;
        SetNextPath();
        Front.Leg2ChangeAnimAtkToIdle();
    }

    /// <summary>It has no weapons but guns and the lasers, and those fade as after every volley.</summary>
    protected override void BreakOff()
    {
        // A laser that is not shown starts no fade, because its setter returns when the value
        // stays the same.
        bossDevilOctopusLaserReflectLeft.Hide();
        bossDevilOctopusLaserReflectRight.Hide();
    }

    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        yield return Glide(new Vector2(0, 4), 1);
        yield return Wait.Seconds(1.5f);
        SetNextPath();
    }

    /// <summary>
    /// Both delays count from the call: Skill2 holds its pose at 0.5 s and shoots at 2 s, while in
    /// Skill3 both fall at 0.5 s. The entry is looked up now and not when the shot is due, and a
    /// null entry is passed on to Shoot.
    /// </summary>
    private void Strike(string actionName, Action secondPose, float secondsToShot)
    {
        var entry = GetActionInPhase(actionName);
        _ = Delay(0.5f, secondPose);
        _ = DelayWith<BossStep?>(secondsToShot, entry, Shoot);
    }
}

public sealed class BossDevilOctopusCollision : LateCollision
{
    public BossDevilOctopusCollision() => DiesInDeadZone = true;
}

/// <summary>The octopus that rules the eighth world.</summary>
public sealed class BossW8ActionNew : BossDevilOctopusAction
{
    protected override bool IsTwin => true;
}

public sealed class BossW8CollisionNew : TwinCollision
{
    public BossW8CollisionNew() => SecondsToBurst = 0.8f;
}

/// <summary>Plays the animations of the crown that only the twin wears.</summary>
public sealed class BossW8ChangeAnim : NamedRigControl;
