namespace Quorvel.Game.Bosses;

/// <summary>A raider's centre gun fires at its second step and once more at its third.</summary>
public sealed class Boss5MainWeanponCenter() : ClipGun(returnsToIdle: true)
{
    public BrxShotCtrl gunCtrlUse = null!;

    protected override BrxShotCtrl[] Guns => field ??= [gunCtrlUse];

    public override void ShootMainWeaponStep3()
    {
        Trigger(Attack3);
        HideCharge();
        Fire();
    }
}

public sealed class Boss5MainWeanponMiniGun() : ClipGun(returnsToIdle: true);

/// <summary>A raider's beam: afterwards its boss flickers, and is somewhere else.</summary>
public class Boss5LaserGun : BossLaserGun
{
    private RaiderBoss? Raider => Boss as RaiderBoss;

    protected override void Blink()
    {
        Raider?.Flicker(true);
        this.After(SecondsOfBlink / 2, laser => laser.Jump());
        this.After(SecondsOfBlink, laser => laser.Raider?.Flicker(false));
    }

    private void Jump()
    {
        Raider?.Object.LocalPosition = Raider.GetPoinBlink();
        SoundManager.Play("Teleport");
    }
}

public sealed class BossW6LaserGun : Boss5LaserGun;
