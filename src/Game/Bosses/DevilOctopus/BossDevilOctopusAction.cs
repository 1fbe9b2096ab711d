/*
 * Drives a boss whose attacks find their weapons by action name in the current phase. Each skill
 * starts a pose, and Strike then schedules the second pose and the shot. The boss flies random
 * paths, chosen anew when an action starts outside an assault and when an override ends.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The Devil Octopus: maw and legs attack by its table, and every phase sends it on another path.</summary>
public class BossDevilOctopusAction : PhaseTableBoss
{
    public BossDevilOctopusChangeAnim bossDevilOctopusChangeAnim = null!;
    public SceneObject? fx_HoldSkill2;

    private static readonly RunnerRules OwnRules = new() { EntersAtThreshold = true, TestsFirstPhase = false, OverrideEndCutsSkills = false };

    protected override RunnerRules Rules => OwnRules;

    private BossDevilOctopusChangeAnim Front => bossDevilOctopusChangeAnim;

    public void Skill1(string actionName)
    {
        Front.MouthChangeAnimAtk1_Up();
        Strike(actionName, Front.MouthChangeAnimAtk1_Hold, secondsToShot: 1);
    }

    public void Skill2(string actionName)
    {
        // Without an animated mouth the effect hangs on the boss itself.
        if (fx_HoldSkill2 != null) BattlePools.ExplosionPool.Spawn(fx_HoldSkill2, parent: Front.animMouth?.Object ?? Object);
        Front.MouthChangeAnimAtk2_Up();
        Strike(actionName, Front.MouthChangeAnimAtk2_Hold, secondsToShot: 2);
    }

    public void Skill3(string actionName)
    {
        Front.Leg1ChangeAnimAtk1();
        Strike(actionName, Front.Leg1ChangeAnimAtk2, secondsToShot: 0.5f);
    }

    public void ShootGunInActionNormal(string actionName) => ShootGunInAction(actionName);

    public void ShootGunInActionOverride(string actionName) => ShootGunInOverrideAction(actionName);

    public void Pause() => M_SplineMove.Pause();

    public void Blink() => Glide(Vector2.Zero, 1);

    protected override void OnBossActionStart()
    {
        Front.Leg1Idle();
        Front.Leg2Idle();
        Front.MouthIdle();
        // In an assault the boss takes its idle poses but no new path.
        if (IsAssault) return;
        SetNextPath();
        Front.Leg2ChangeAnimAtkToIdle();
    }

    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        // The new path waits for the glide and the pause, about 2.5 seconds in all, so the two
        // movements do not overlap.
        yield return Glide(new Vector2(0, 4), 1);
        yield return Wait.Seconds(1.5f);
        SetNextPath();
    }

    private void Strike(string actionName, Action secondPose, float secondsToShot)
    {
        // The entry is looked up now and kept, so the delayed shot fires what the phase held when
        // the attack began. Skill3 passes 0.5, so its second pose and its shot fall together.
        var entry = GetActionInPhase(actionName);
        _ = Delay(0.5f, secondPose);
        _ = Delay(secondsToShot, () => Shoot(entry));
    }
}

public sealed class BossDevilOctopusCollision : BossCollisionBase
{
    public BossDevilOctopusCollision() => (TestsBeforeDamage, DiesInDeadZone, SecondsToBurst) = (true, true, 0.8f);
}
