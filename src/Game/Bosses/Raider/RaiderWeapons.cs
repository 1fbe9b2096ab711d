using System.Collections;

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
    private const float HalfOfBlink = 0.5f;

    protected override IEnumerator Blink()
    {
        var raider = Boss as RaiderBoss;
        raider?.Flicker(true);
        yield return Wait.Seconds(HalfOfBlink);
        raider?.Object.LocalPosition = raider.GetPoinBlink();
        SoundManager.Play("Teleport");
        yield return Wait.Seconds(HalfOfBlink);
        raider?.Flicker(false);
    }
}

public sealed class BossW6LaserGun : Boss5LaserGun;
