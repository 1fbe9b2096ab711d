namespace Quorvel.Game.Bosses;

/// <summary>A beam that turns after the ship, slowly. When it has burnt out its boss flickers, and is somewhere else.</summary>
public sealed partial class BossBuomChuaLaserGun() : LaserPart(3, damageWithoutCarrier: 100)
{
    public BossBuomChuaClanWarAction bossAction = null!;
    public Beam spriteBasedLaser = null!;
    public float timeLaserShow = 3;

    /// <summary>Shown from the first warning until the beam goes out.</summary>
    public SceneObject sign = null!;

    private const float WidestAngle = 45, TurnShare = 0.6f, SecondsOfBlink = 0.5f;

    /// <summary>Somewhere else after its beam; every gun does that.</summary>
    public bool thisLaserSetBlink { get; private set; } = true;

    /// <summary>From the first warning until the beam goes out it aims.</summary>
    public bool isFollowPlayer { get; private set; }

    protected override Beam[] Beams => field ??= [spriteBasedLaser];

    protected override string ChargeTrigger => Attack1;

    protected override void OnUpdate()
    {
        if (bossAction.bossPlasmaGun.isRotationGunPlasma) return;
        if (isFollowPlayer && BattleTargets.Player is { } player)
            HelperWexo.LookAtToDirectionClamp(player.Position - Object.Position, Object, WidestAngle, TurnShare);
        else if (!isFollowPlayer) Object.Rotation = 0;
    }

    public override void ShootLaserStep1()
    {
        if (!MayFire) return;
        (sign.Active, isFollowPlayer) = (true, true);
        base.ShootLaserStep1();
    }

    public override void FinishTweenShootLaser() => this.After(1, laser => laser.Trigger(LaserIdle));

    public override void CeaseFire()
    {
        base.CeaseFire();
        Lower();
    }

    protected override void Burn()
    {
        Trigger(Attack2);
        this.After(timeLaserShow, laser => laser.ShootLaserStep3());
    }

    private void ShootLaserStep3()
    {
        TurnOff();
        Lower();
        Trigger(Attack3);
        if (!thisLaserSetBlink) return;
        bossAction.M_SplineMove.Pause();
        bossAction.Flicker(true);
        this.After(SecondsOfBlink, laser => laser.Jump());
        this.After(SecondsOfBlink * 2, laser => laser.Arrive());
    }

    private void Lower() => (sign.Active, isFollowPlayer) = (false, false);

    private void Jump()
    {
        bossAction.Object.LocalPosition = bossAction.GetPoinBlink();
        bossAction.ShootBulletAfterBlink();
        SoundManager.Play("Teleport");
    }

    private void Arrive()
    {
        bossAction.SetNextPath();
        bossAction.Flicker(false);
    }
}
