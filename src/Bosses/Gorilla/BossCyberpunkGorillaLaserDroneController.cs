using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The turning ring of drones that heals the gorilla, until all are shot or its time is up.</summary>
public class BossCyberpunkGorillaLaserDroneController : Behaviour, IWeapon
{
    public TweenRotation tweenRotation = null!;
    public BossCyberpunkGorillaLaserDroneElement[] bossCyberpunkGorillaLaserDroneElements = [];
    public BossCyberpunkGorillaAction bossCyberpunkGorillaAction = null!;
    public float timeCountDownAttackPlayer = 20;

    private const int SmallRing = 3;

    /// <summary>Of a ring that began in this phase only the first three drones fire at the end.</summary>
    private const int FourthPhase = 3;

    private Routine? _countdown;

    public bool isStopAction { get; private set; } = true;

    /// <summary>3 sends the first three, any other number all.</summary>
    public void StartAction(int number)
    {
        StopAll();
        isStopAction = false;
        tweenRotation.Restart();
        _countdown = Run(StartCountDownTime());
        foreach (var drone in bossCyberpunkGorillaLaserDroneElements.UpTo(number == SmallRing ? SmallRing : int.MaxValue))
        {
            drone.Object.Active = true;
            drone.StartActiveLaser_Step1();
        }
    }

    /// <summary>A drone has gone; with the last one the healing ends.</summary>
    public void StopAction() => Delay(0.5f, () =>
    {
        if (!isStopAction && !Array.Exists(bossCyberpunkGorillaLaserDroneElements, drone => drone.InPlay)) StopActionByTime();
    });

    public void StopActionByTime()
    {
        isStopAction = true;
        _countdown?.Stop();
        bossCyberpunkGorillaAction.StopIncreaseHpBySkill4_LasesrDrone();
    }

    /// <summary>A new phase bursts them; with their boss they are just gone.</summary>
    public void CeaseFire()
    {
        StopAll();
        isStopAction = true;
        foreach (var drone in bossCyberpunkGorillaLaserDroneElements)
        {
            if (drone.isDie || bossCyberpunkGorillaAction.bossFx) drone.Object.Active = false;
            else drone.Get<BossCyberpunkGorillaDroneCollision>()?.Die();
        }
    }

    private IEnumerator StartCountDownTime()
    {
        var shooters = bossCyberpunkGorillaAction.GetNumberPhase() == FourthPhase ? SmallRing : int.MaxValue;
        yield return Wait.Seconds(MathF.Floor(timeCountDownAttackPlayer));
        foreach (var drone in bossCyberpunkGorillaLaserDroneElements.UpTo(shooters)) drone.AttackPlayer();
        StopActionByTime();
    }
}

/// <summary>A drone of that ring.</summary>
public class BossCyberpunkGorillaLaserDroneElement : Behaviour
{
    public SceneObject? fx_Explore;

    /// <summary>Its guns while it lives, its last attack when the time is up, and its burst.</summary>
    public BrxShotCtrl[] brxShotCtrlMain = [], brxShotCtrlEndTime = [], brxShotCtrlDie = [];

    /// <summary>Burns outwards while it lives.</summary>
    public Beam? Laser;

    public bool isDie { get; private set; } = true;

    private BossCyberpunkGorillaLaserDroneController bossCyberpunkGorillaLaserDroneController =>
        field ??= Object.GetInParent<BossCyberpunkGorillaLaserDroneController>()!;

    private BossCyberpunkGorillaDroneCollision bossCyberpunkGorillaDroneCollision => field ??= Object.Need<BossCyberpunkGorillaDroneCollision>();

    protected override void OnWake() => Laser?.Hit += LaserOnOnLaserHitTriggered;

    protected override void OnDisable() => isDie = true;

    public void ResetData()
    {
        (isDie, Object.Need<Shape>().Enabled) = (false, true);
        bossCyberpunkGorillaDroneCollision.SetData(bossCyberpunkGorillaLaserDroneController.bossCyberpunkGorillaAction);
        bossCyberpunkGorillaDroneCollision.ResetData();
        bossCyberpunkGorillaDroneCollision.actionDie = ExploreAndShot;
    }

    public void StartActiveLaser_Step1()
    {
        ResetData();
        Laser?.TurnOn();
        foreach (var gun in brxShotCtrlMain) gun.m_loop = true;
        brxShotCtrlMain.StartAll();
    }

    public void AttackPlayer()
    {
        if (!isDie) brxShotCtrlEndTime.StartAll();
    }

    public void ExploreAndShot()
    {
        isDie = true;
        Laser?.TurnOff();
        Silence(brxShotCtrlMain);
        Fu.SpawnExplosion(fx_Explore, Object.Position);
        brxShotCtrlDie.StartAll();
        bossCyberpunkGorillaLaserDroneController.StopAction();
    }

    public void Despawn()
    {
        Silence(brxShotCtrlDie);
        bossCyberpunkGorillaLaserDroneController.StopAction();
        Object.Active = false;
    }

    private static void Silence(BrxShotCtrl[] guns)
    {
        foreach (var gun in guns) gun.m_loop = false;
        guns.StopAll();
    }

    private static void LaserOnOnLaserHitTriggered(RayHit hit) => BossParts.HurtShip(hit.Object, null, 1000);
}

/// <summary>A drone's last shot: it flies to where the ship was, and bursts there.</summary>
public sealed class BossCyberpunkGorillaBulletLaserDroneElement : Behaviour
{
    /// <summary>Seconds that its flight takes, however far.</summary>
    public float speed = 1.5f;
    public BrxShotCtrl brxShotCtrl = null!;
    public SceneObject? fx_Explore;

    // In the next step: its gun sets it flying after this.
    protected override void OnEnable() => Delay(Time.StepSeconds / 2, StartAttackPlayer);

    public void StartAttackPlayer()
    {
        Get<BrxBullet>()?.StopMoving();
        _ = Object.MoveTo(BattleTargets.Player?.Position ?? Object.Position, speed).WhenDone(ExploreAndShot);
    }

    public void ExploreAndShot()
    {
        Fu.SpawnExplosion(fx_Explore, Object.Position);
        brxShotCtrl.StartIfIdle();
    }

    public void Despawn() => Object.PutAway();
}

public sealed class BossW20LaserDroneController : BossCyberpunkGorillaLaserDroneController;

public sealed class BossW20LaserDroneElement : BossCyberpunkGorillaLaserDroneElement;
