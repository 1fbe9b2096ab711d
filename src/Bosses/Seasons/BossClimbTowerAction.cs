/*
 * Fires by four loops and one single shot; three of the loops pose a hand first and start their
 * gun after a delay, so that the throw matches the pose. OnLifeBegins puts out the gun for the
 * sweets, which ShootTrickOrTreat needs. That gun later finds its owner as an IScarecrow and calls
 * MoveOn, which sets the boss moving again.
 */
namespace Quorvel.Game.Bosses;

/// <summary>The scarecrow of the tower: it can be killed, and attacks in four loops.</summary>
public sealed class BossClimbTowerAction : BossAction, IScarecrow
{
    public BossEventHalloweenChangeAnim bossEventHalloweenChangeAnim = null!;
    public BrxShotCtrl gunFireGhost = null!, gunFirePumpkin = null!, gunLinear = null!, gunNway = null!;
    public BrxShotCtrl? gunShootUp;
    public GunTrickOrTreat_BossClimbTower gunTrickOrTreatPrefab = null!;

    private GunTrickOrTreat_BossClimbTower gunTrickOrTreat = null!;

    protected override void OnLifeBegins()
    {
        ReflectWalls.Raise();
        gunTrickOrTreat = this.PutOut(gunTrickOrTreatPrefab, ScreenAnchors.Top);
    }

    [EnemyAction]
    public void ShootFireGhost(int timeLoop) => this.NowAndEvery(timeLoop, () =>
    {
        bossEventHalloweenChangeAnim.AnimHand1_Atk1();
        this.After(BossEventHalloweenChangeAnim.SecondsToThrow, boss => boss.gunFireGhost.StartIfIdle());
    });

    [EnemyAction]
    public void ShootFirePumpkin(int timeLoop) => this.NowAndEvery(timeLoop, () =>
    {
        bossEventHalloweenChangeAnim.AnimHand2_Atk1();
        this.After(BossEventHalloweenChangeAnim.SecondsToThrow, boss => boss.gunFirePumpkin.StartIfIdle());
    });

    [EnemyAction]
    public void ShootTrickOrTreat(int timeLoop) => this.NowAndEvery(timeLoop, () =>
    {
        bossEventHalloweenChangeAnim.AnimHand2_Atk2();
        // Both delays count from the pose: the upward shot comes at 0.5 seconds, if there is such
        // a gun, and the sweets at 1.5.
        this.After(0.5f, boss => boss.gunShootUp?.StartIfIdle());
        this.After(1.5f, boss => boss.gunTrickOrTreat.ShootBullet());
    });

    [EnemyAction] public void ShootNway(int timeLoop) => this.NowAndEvery(timeLoop, () => gunNway.StartIfIdle());

    [EnemyAction] public void ShootLinear() => gunLinear.StartIfIdle();

    void IScarecrow.MoveOn()
    {
        M_SplineMove.Resume();
        SetCollider(true);
        // AnimHand2_Atk2 cleared the idle flag of this hand; here it is set again.
        bossEventHalloweenChangeAnim.AnimHand2_Idle();
    }

    protected override void OnDeathBegins() => bossEventHalloweenChangeAnim.AnimFaceStun();
}

public sealed class BossClimbTowerCollision() : TierCollision(flashes: false);

/// <summary>The tower's rain of sweets.</summary>
public sealed class GunTrickOrTreat_BossClimbTower : BossEventHalloweenGunTrickOrTreat;
