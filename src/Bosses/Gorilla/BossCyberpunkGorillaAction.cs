/*
 * Drives the gorilla's seven skills, its stock of drones and the ring that heals it. A skill reads
 * its numbers from the current phase's entry, poses the body through the anim controller, and
 * fires or moves after a delay. Two long moves, the surprise attack and the drone ring, set flags
 * that hold off most other skills; delayed steps ask again before flying on, since a long move may
 * have begun meanwhile. BreakOff clears the flags and poses, and a new life calls it before
 * stocking drones.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The Cyberpunk Gorilla: grenades, guns, rocket fists, and drones that shoot for it or heal it.</summary>
public partial class BossCyberpunkGorillaAction : NamedBoss
{
    public BossCyberpunkGorillaAnimController bossCyberpunkGorillaAnimController = null!;

    /// <summary>Four; the last two come out only for the set piece.</summary>
    public BossCyberpunkGorillaHeavyPunchController[] listBossCyberpunkGorillaHeavyPunchController = [];
    public BossCyberpunkGorillaDroneMachine bossCyberpunkGorillaDroneMachinePrefab = null!;
    public BossCyberpunkGorillaEffectOverride bossCyberpunkGorillaEffectOverridePrefab = null!;
    public BossCyberpunkGorillaLaserDroneController bossCyberpunkGorillaLaserDroneController = null!;
    public Particles? fx_SurpriseAttack, fx_Smoke, fx_Rage;

    /// <summary>Shown while no shot can hurt it.</summary>
    public SceneObject? Guard;

    /// <summary>
    /// A starting stock, not a limit: GetBossCyberpunkGorillaDroneMachine makes another when none
    /// is hidden.
    /// </summary>
    private const int DronesInStock = 20;

    private static readonly Vector2 AboveMiddle = new(0, 2);
    private static readonly RunnerRules OwnRules = new()
    {
        EntersAtThreshold = true, SecondsBeforeOverride = 2.5f, HonoursTimeLimit = true, HealsAtTimeLimit = true, OverrideLoops = OverrideLoops.AtOnce
    };

    private readonly List<BossCyberpunkGorillaDroneMachine> listBossCyberpunkGorillaDroneMachines = [];

    public bool isSurpriseAttack { get; private set; }

    /// <summary>Its ring of drones is out: it cannot be hit, and heals.</summary>
    public bool isLaserDrones { get; private set; }

    protected override RunnerRules Rules => OwnRules;

    private BossCyberpunkGorillaAnimController Front => bossCyberpunkGorillaAnimController;

    private BossCyberpunkGorillaHeavyPunchController[] Fists => listBossCyberpunkGorillaHeavyPunchController;

    /// <summary>
    /// Asked both when a lesser skill starts and when its delayed end comes round, so that it
    /// cannot pull the boss out of a long move.
    /// </summary>
    private bool IsBusy => isLaserDrones || isSurpriseAttack;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        ReflectWalls.Raise();
        bossCyberpunkGorillaEffectOverride = null;
        // Must come before the stocking routine, which counts this list and would otherwise make
        // too few drones for the new life.
        listBossCyberpunkGorillaDroneMachines.Clear();
        BreakOff();
        _ = Run(StartInstanceBossCyberpunkGorillaDroneMachine());
    }

    public void Skill1_LaserGrenade()
    {
        if (IsBusy || GetActionInPhase("LaserGrenade") is not { bulletData: [var first, ..] } entry) return;
        Front.ChangeAnimBodyToAttack1();
        // The launcher has to know its laser's length before Shoot runs a second later.
        if (first.bulletInfo?.m_shotList[0].m_shotObj is LaserGrenadeShot launcher) launcher.LaserSeconds = entry.dataExtra[0];
        _ = DelayWith<BossStep>(1, entry, Shoot);
    }

    public void Skill2_MachineGun()
    {
        if (IsBusy) return;
        Front.ChangeAnimGunToAttack1();
        _ = Delay(1, () => ShootGunInAction("MachineGun"));
    }

    public void Skill3_SurpriseAttack()
    {
        if (isLaserDrones) return;
        isSurpriseAttack = true;
        Depart();
        Front.ChangeAnimHandBottomToSurpriseIdle();
        _ = Glide(AboveMiddle, 1);
        // The guns are looked up now, not after the glide, so a change of phase in that second
        // does not swap them. Without an entry the slam still comes, but no shots.
        _ = DelayWith(1, GetActionInPhase("SurpriseAttack")?.bulletData, guns => Run(ActionSurpriseAttack(guns)));
    }

    public void Skill4_LaserDrones()
    {
        if (GetActionInPhase("LaserDrone") is not { } entry) return;
        isLaserDrones = true;
        SetCollider(false);
        Guard.Show(true);
        Depart();
        _ = Glide(AboveMiddle, 0.5f);
        // The entry gives the number of drones, then the seconds of healing and the percentage for
        // each tick. Counting the glide, the ring comes out after 4 seconds and the first heal
        // after 4.75.
        _ = DelayWith(0.5f, entry, ring => Run(StartSkill4_LaserDrones(ring.dataExtra[0], ring.dataExtraBonus[0], ring.dataExtraBonus[1])));
    }

    /// <summary>The ring's drones are gone, or its time is up.</summary>
    public void StopIncreaseHpBySkill4_LasesrDrone()
    {
        // A second call does nothing, so the end of the ring is played once even if both its
        // causes occur.
        if (!isLaserDrones) return;
        isLaserDrones = false;
        PanelBossHealbar.Instance?.StopEffectBossHealthBoss();
        SetCollider(true);
        Guard.Show(false);
        // In the set piece the boss keeps its place and pose; only the ring's own effects are
        // undone.
        if (isOverride) return;
        Front.ChangeAnimBodyToAttackLaserDrone3();
        Front.ChangeAnimHandBottomToLaserDrone_Attack3();
        _ = Delay(3.5f, () =>
        {
            // The way back starts only if no long move began in those 3.5 seconds, and FlyOnIfFree
            // asks once more after the glide.
            if (!IsBusy) _ = GlideBack(1).WhenDone(Front.ResetTrigger).WhenDone(FlyOnIfFree);
        });
    }

    public void Skill5_MachineGunDrone()
    {
        if (isLaserDrones) return;
        // Without an entry the count is 0 and no drone is sent.
        for (var i = GetActionInPhase("MachineGunDrone")?.dataExtra[0] ?? 0; i > 0; i--) SendDrone(BossArena.AnyInnerPoint(IsTwin ? 1 / 5f : 1 / 15f, 1 / 3f));
    }

    public void Skill6_InfraredHoming()
    {
        if (IsBusy) return;
        Pause();
        _ = Delay(0.5f, () => ShootGunInAction("InfraredHoming"));
        // Both delays count from the call: the shot comes at 0.5 seconds, and the boss moves on at
        // 2.5, two seconds after it.
        _ = Delay(2.5f, FlyOnIfFree);
    }

    public void Skill7_HeavyPunch()
    {
        if (IsBusy || GetActionInPhase("HeavyPunch") is not { } entry) return;
        Pause();
        _ = Run(StartSkill7_HeavyPunch(entry.dataExtra[0], entry.dataExtraBonus[0], entry.dataExtraBonus[1]));
    }

    /// <summary>A hidden drone; the stock grows when all are out.</summary>
    public BossCyberpunkGorillaDroneMachine GetBossCyberpunkGorillaDroneMachine() =>
        listBossCyberpunkGorillaDroneMachines.Find(drone => !drone.Object.Active) ?? MakeDrone();

    /// <summary>
    /// Clearing isLaserDrones also ends a healing loop at its next tick, and ChangeAnimToNormal
    /// puts away the fists of the set piece.
    /// </summary>
    protected override void BreakOff()
    {
        base.BreakOff();
        (isSurpriseAttack, isLaserDrones) = (false, false);
        PanelBossHealbar.Instance?.StopEffectBossHealthBoss();
        fx_SurpriseAttack.StopAndHide();
        Guard.Show(false);
        ChangeAnimToNormal();
        Front.ResetAnim();
    }

    private void FlyOnIfFree()
    {
        if (!IsBusy) FlyOn();
    }

    private IEnumerator StartInstanceBossCyberpunkGorillaDroneMachine()
    {
        // One drone a frame spreads the cost. Drones made on demand count too: if three already
        // exist, seventeen follow.
        while (listBossCyberpunkGorillaDroneMachines.Count < DronesInStock)
        {
            MakeDrone();
            yield return Wait.EndOfFrame;
        }
    }

    private BossCyberpunkGorillaDroneMachine MakeDrone()
    {
        var drone = Make(bossCyberpunkGorillaDroneMachinePrefab, new Vector2(20, 0));
        listBossCyberpunkGorillaDroneMachines.Add(drone);
        return drone;
    }

    private void SendDrone(Vector2 place)
    {
        var drone = GetBossCyberpunkGorillaDroneMachine();
        // The drone learns its owner and gets its place before it becomes active, so nothing that
        // runs on activation sees those of its last flight.
        drone.SetData(this);
        (drone.Object.Position, drone.Object.Active) = (place, true);
    }

    private IEnumerator ActionSurpriseAttack(List<BulletData>? guns)
    {
        Front.ChangeAnimHandBottomSurpriseAttack();
        yield return Wait.Seconds(1);
        fx_SurpriseAttack.ShowAndPlay();
        SoundManager.Play("BossSlam");
        ShakeCamera.Big();
        foreach (var shot in guns ?? []) shot.bulletInfo?.StartIfIdle();
        yield return Wait.Seconds(1.75f);
        // The glide takes a second, by which time the flag below is cleared and FlyOnIfFree lets
        // the boss go. If the ring has begun, the boss stays in the middle for it.
        if (!isLaserDrones) _ = GlideBack(1).WhenDone(FlyOnIfFree);
        fx_SurpriseAttack.StopAndHide();
        Front.ChangeAnimHandBottomToIdle();
        isSurpriseAttack = false;
    }

    private IEnumerator StartSkill4_LaserDrones(int number, float time, float percentHp)
    {
        fx_Smoke?.Play();
        Front.ChangeAnimBodyToAttackLaserDrone1();
        Front.ChangeAnimHandBottomToLaserDrone_Attack1();
        yield return Wait.Seconds(3.5f);
        bossCyberpunkGorillaLaserDroneController.Object.Active = true;
        bossCyberpunkGorillaLaserDroneController.StartAction(number);
        yield return Wait.Seconds(0.75f);
        yield return IncreaseHpBySkill4_LaserDrone(time, percentHp);
    }

    /// <summary>Never above the top of its phase.</summary>
    private IEnumerator IncreaseHpBySkill4_LaserDrone(float time, float percentHp)
    {
        if (isLaserDrones) PanelBossHealbar.Instance?.ShowEffectHealthBossNew(isLoop: true);
        // Both ends count: a time of 5 gives six heals, at seconds 0 to 5, unless the ring ends
        // sooner.
        for (var tick = 0; tick <= time && isLaserDrones; tick++)
        {
            // With a maxHP of 10,000, 2 percent a tick and a phase that starts at 70 percent, each
            // tick adds 200, but 6,900 rises only to 7,000.
            currentHP = Math.Min(currentHP + (long)(percentHp * (double)maxHP / 100), (long)(phaseData[phase].hpPercent * (double)maxHP / 100));
            RecountBars();
            yield return Wait.Seconds(1);
        }
    }

    private IEnumerator StartSkill7_HeavyPunch(float speedAttack, float speedBack, float timeDelay)
    {
        // Asks for two fists, a second apart, which leaves the other pair to the set piece. The
        // boss flies on half a second after the routine's last wait.
        yield return StartActionOverride1(2, 1, speedAttack, speedBack, timeDelay);
        yield return Wait.Seconds(0.5f);
        FlyOnIfFree();
    }
}

public sealed class BossCyberpunkGorillaCollision : LateCollision
{
    /// <summary>
    /// Off the screen a hit counts only while IsOpen holds; on the screen the base rules alone
    /// decide.
    /// </summary>
    protected override bool RefusesHit() => base.RefusesHit() || (!IsOpen && !IsOnScreen);
}

/// <summary>The gorilla that rules the twentieth world. It has its set piece only in the boss assault.</summary>
public sealed class BossW20ActionNew : BossCyberpunkGorillaAction
{
    protected override bool IsTwin => true;

    /// <summary>
    /// Outside the boss assault this is false whatever the base would allow.
    /// </summary>
    protected override bool MayOverride => IsAssault && base.MayOverride;
}

public sealed class BossW20CollisionNew : TwinCollision;
