/*
 * Times the gorilla's skills around his slam and hands out his drones. Grenade, machine gun and
 * punches do not start while isSurpriseAttack is set. The slam sets it, moves the body in one
 * routine and strikes in a second, which clears it at its end. Drones come from a stock that is
 * filled when his life begins and used again once they are inactive. The grenade class draws a
 * random sweep for each line when it is enabled and turns the lines from its second step on.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The Cyberpunk Gorilla in the clan war: his slam sends a net of drones down the screen with lightning between them.</summary>
public sealed class BossCyberpunkGorillaClanWarAction : ClanWarBoss
{
    public BossCyberpunkGorillaAnimController bossCyberpunkGorillaAnimController = null!;

    /// <summary>The left one and the right one.</summary>
    public BossCyberpunkGorillaHeavyPunchController[] listBossCyberpunkGorillaHeavyPunchController = [];
    public BossCyberpunkGorillaClanWarDroneMachine bossCyberpunkGorillaDroneMachinePrefab = null!;
    public BossCyberpunkGorillaClanWarSurpriseAttackDroneController surpriseAttackDroneControllerPrefab = null!;
    public Particles? fx_SurpriseAttack, fx_Smoke, fx_Rage;

    private const int DronesInStock = 10, OneOfTwo = 1;
    private const float Leap = 1.5f;

    private static readonly Vector2 AboveMiddle = new(0, 2);

    /// <summary>
    /// A drone is free while its Object is inactive. Nothing takes one out of the list but the
    /// clearing at the start of a life.
    /// </summary>
    private readonly List<BossCyberpunkGorillaClanWarDroneMachine> listBossCyberpunkGorillaDroneMachines = [];
    private BossCyberpunkGorillaClanWarSurpriseAttackDroneController surpriseAttackDroneController = null!;

    /// <summary>
    /// Bars the grenade, the machine gun and the punches, but not the wave of drones. The strike's
    /// last step clears it, or BreakOff if the slam is cut short.
    /// </summary>
    public bool isSurpriseAttack { get; private set; }

    private BossCyberpunkGorillaAnimController Front => bossCyberpunkGorillaAnimController;

    [ReadsEntry("LaserGrenade", bonuses: 1)]
    public void Skill1_LaserGrenade()
    {
        // Without a gun in the entry the skill ends here, before any pose changes. Only the first
        // gun's launcher gets the seconds, a full second before it fires.
        if (isSurpriseAttack || Entry("LaserGrenade") is not { bulletData: [var first, ..] } entry) return;
        Front.ChangeAnimBodyToAttack1();
        if (first.bulletInfo?.m_shotList[0].m_shotObj is LaserGrenadeShot launcher) launcher.LaserSeconds = entry.dataExtraBonus[0];
        _ = Delay(1, () => ShootGunInAction("LaserGrenade"));
    }

    /// <summary>One of its two guns, or all in turn.</summary>
    [ReadsEntry("MachineGun", 1, Guns = 2)]
    public void Skill2_MachineGun()
    {
        if (isSurpriseAttack) return;
        Front.ChangeAnimGunToAttack1();
        _ = Delay(1, () =>
        {
            var entry = Entry("MachineGun");
            // A 1 fires either the first or the second gun of the list, so the entry needs both;
            // any other number hands the whole entry to ShootGunInAction.
            if (entry.dataExtra[0] == OneOfTwo) ShootBullet(entry.bulletData[Rng.Play.Range(0, 10) % 2].bulletInfo);
            else ShootGunInAction("MachineGun");
        });
    }

    [ReadsEntry("SurpriseAttack", bonuses: 2)]
    public void Skill3_SurpriseAttack()
    {
        // Set before anything moves, so that no barred skill can start between the departure and
        // the strike.
        isSurpriseAttack = true;
        Depart();
        _ = Delay(0.5f, ChangeAnimSuppriseAttack);
        _ = Run(LeapAndSlam());
    }

    /// <summary>A wave of drones around the ship.</summary>
    [ReadsEntry("MachineGunDrone", 1)]
    public void Skill4_MachineGunDrone()
    {
        for (var i = Entry("MachineGunDrone").dataExtra[0]; i > 0; i--)
        {
            // The search returns the first inactive drone, so each has to be switched on before
            // the next turn of the loop, or the same one would come again. A count of 3 brings
            // three drones, 0 none.
            var drone = GetBossCyberpunkGorillaDroneMachine();
            drone.SetData(null);
            (drone.Object.Position, drone.Object.Active) = (BossArena.AnyInnerPoint(1 / 15f, 1 / 3f), true);
        }
    }

    [ReadsEntry("HeavyPunch", bonuses: 3)]
    public void Skill7_HeavyPunch()
    {
        if (isSurpriseAttack) return;
        // He stands still until StartSkill7_HeavyPunch lets him fly on.
        Pause();
        var times = Entry("HeavyPunch").dataExtraBonus;
        _ = Run(StartSkill7_HeavyPunch(times[0], times[1], times[2]));
    }

    /// <summary>A hidden drone; the stock grows when all are out.</summary>
    public BossCyberpunkGorillaClanWarDroneMachine GetBossCyberpunkGorillaDroneMachine() =>
        listBossCyberpunkGorillaDroneMachines.Find(drone => !drone.Object.Active) ?? MakeDrone();

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        ReflectWalls.Raise();
        surpriseAttackDroneController = Make(surpriseAttackDroneControllerPrefab);
        // Emptied before the routine below counts it; drones left from an earlier life would
        // otherwise count towards the ten.
        listBossCyberpunkGorillaDroneMachines.Clear();
        fx_Smoke?.Play();
        _ = Run(StartInstanceBossCyberpunkGorillaDroneMachine());
        _ = Delay(0.5f, () => fx_Rage?.Play());
    }

    // A slam that is cut short leaves its net, which sinks on without lightning.
    protected override void BreakOff()
    {
        base.BreakOff();
        // The strike routine no longer reaches the step that clears this, and the barred skills
        // would stay barred.
        isSurpriseAttack = false;
        fx_SurpriseAttack.StopAndHide();
        Front.ResetAnim();
    }

    private void ChangeAnimSuppriseAttack() => Front.ChangeAnimHandBottomToSurpriseIdle();

    private IEnumerator StartInstanceBossCyberpunkGorillaDroneMachine()
    {
        // Makes one drone a frame to spread the cost. The list itself is counted, so if a wave has
        // two made meanwhile, this loop makes only eight.
        while (listBossCyberpunkGorillaDroneMachines.Count < DronesInStock)
        {
            MakeDrone();
            yield return Wait.EndOfFrame;
        }
    }

    private BossCyberpunkGorillaClanWarDroneMachine MakeDrone()
    {
        var drone = Make(bossCyberpunkGorillaDroneMachinePrefab, new Vector2(20, 0));
        listBossCyberpunkGorillaDroneMachines.Add(drone);
        return drone;
    }

    private IEnumerator LeapAndSlam()
    {
        yield return Glide(AboveMiddle, 1);
        // Not waited for: the strike's one-second wind-up runs while the body rises from (0, 2) to
        // (0, 3.5) and drops again.
        _ = Run(ActionSurpriseAttack(Entry("SurpriseAttack")));
        yield return Glide(AboveMiddle + new Vector2(0, Leap), 1);
        yield return Glide(AboveMiddle, 0.25f);
    }

    /// <summary>
    /// The blow lands after 1 second, its effect goes out at 2, and at 2.75 he turns back and the
    /// other skills are free again. He takes up his path only when the glide back is done.
    /// </summary>
    private IEnumerator ActionSurpriseAttack(ActionInPhase entry)
    {
        Front.ChangeAnimHandBottomSurpriseAttack();
        yield return Wait.Seconds(1);
        ShakeCamera.Shake(0.35f, 1.5f);
        SoundManager.SoundSuppriseAttackBossGozilla();
        fx_SurpriseAttack.ShowAndPlay();
        (surpriseAttackDroneController.Object.Position, surpriseAttackDroneController.Object.Active) = (AboveMiddle, true);
        // Runs as a routine of the boss and not of the drones, beside the waits below, so its
        // length does not delay his return.
        _ = Run(surpriseAttackDroneController.ActiveLightning(entry.dataExtraBonus[0], entry.dataExtraBonus[1]));
        foreach (var shot in entry.bulletData.Each()) ShootBullet(shot.bulletInfo);
        yield return Wait.Seconds(1);
        fx_SurpriseAttack.StopAndHide();
        yield return Wait.Seconds(0.75f);
        _ = GlideBack(1).WhenDone(FlyOn);
        Front.ChangeAnimHandBottomToIdle();
        isSurpriseAttack = false;
    }

    /// <summary>
    /// With two fists they start at 0 and 1 second, and he flies on at 2.5.
    /// </summary>
    private IEnumerator StartSkill7_HeavyPunch(float speedAttack, float secondsBack, float secondsAtEdge)
    {
        foreach (var fist in listBossCyberpunkGorillaHeavyPunchController.UpTo(2))
        {
            fist.StartAttackHeavyPunch(speedAttack, secondsBack, secondsAtEdge);
            yield return Wait.Seconds(1);
        }
        yield return Wait.Seconds(0.5f);
        // A slam that began meanwhile has the body now and lets it fly on itself after its glide
        // back.
        if (!isSurpriseAttack) FlyOn();
    }
}

public sealed class BossCyberpunkGorillaClanWarCollision() : BossClanWarCollision(ClanWarHits.Everywhere);

/// <summary>The grenade of the clan war: while they burn, its three lines turn, each its own way.</summary>
public sealed class BossCyberpunkGorillaLaserGrenadeClanWar : BossCyberpunkGorillaLaserGrenade
{
    /// <summary>One for each line.</summary>
    public TweenRotation[] tweenRotation = [];

    /// <summary>
    /// Stays at the origin until Aim has seen a ship for the first time.
    /// </summary>
    private Vector2 _lastShip;

    protected override void OnEnable()
    {
        foreach (var arm in tweenRotation)
        {
            // Stopped first, so that a turn from the last use does not run on over the new angles.
            // Each line then starts at a random angle and sweeps at least 135 degrees either way:
            // from 90 with a sweep of 200 it ends at 290 or at -110.
            arm.Pause();
            arm.Object.LocalRotation = arm.From = Rng.Play.Range(0, 360);
            arm.To = arm.From + (Rng.Play.Range(0, 10) % 2 == 1 ? -1 : 1) * Rng.Play.Range(135, 360);
        }
        base.OnEnable();
    }

    /// <summary>
    /// The lines keep their starting angles until this step, and turn only after the base class has
    /// done its part of it.
    /// </summary>
    public override void StartActiveLaser_Step2()
    {
        base.StartActiveLaser_Step2();
        StartRotate();
    }

    public void StartRotate()
    {
        foreach (var arm in tweenRotation) arm.Restart();
    }

    /// <summary>While there is no ship, where it flew last.</summary>
    protected override Vector2 Aim() => BattleTargets.Player is { } ship ? _lastShip = ship.Position : _lastShip;
}
