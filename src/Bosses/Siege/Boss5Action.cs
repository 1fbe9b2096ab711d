namespace GAME_ZIZUR._7Zelto.Scripts.CongThanhChien.Boss5;

/// <summary>The iron hornet: its missiles fly without stopping it.</summary>
public sealed class Boss5Action : Boss2Action
{
    protected override bool HasTenBars => true;
}

public sealed class Boss5Collision() : SiegeCollision(soundsAtHit: false);

/// <summary>The iron hornet's main gun. It fires for one second, whatever its list still holds.</summary>
public sealed class Gun : Boss2MainWeanponGun
{
    private const float SecondsOfFire = 1;

    protected override void Open()
    {
        base.Open();
        this.After(SecondsOfFire, gun => gun.ShootMainWeaponStep3());
    }
}

public sealed class Missile : Boss2MissileGun
{
    protected override bool HoldsBoss => false;
}

public sealed class CtrlMissile : CtrlMissileBoss2;
