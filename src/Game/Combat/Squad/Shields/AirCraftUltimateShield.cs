namespace Quorvel.Game.Combat;

/// <summary>A one-hit shield with guns of its own; the ship's wing says which of them fires.</summary>
public sealed class AirCraftUltimateShield : OneHitShield, IGetPower
{
    public VelkorShootSetData[] listWeaponBrxSetData = [];
    public BrxShotCtrl[] gun = [];

    /// <summary>Seconds from when it is up to its volley; 0 leaves that to others.</summary>
    public float FiresAfter;

    private const long BasePower = 20000;

    /// <summary>Of each bullet; it grows with every volley until the shield is gone.</summary>
    public long Power { get; private set; } = BasePower;

    protected override void OnEnable()
    {
        if (FiresAfter > 0) _ = Delay(FiresAfter, Shoot);
    }

    protected override void OnDisable() => Power = BasePower;

    public void Shoot()
    {
        StopShoot();
        if (!InPlay) return;
        Power += (long)(Power * aircraft.bonusDamageBulletUltimateShield);
        if (aircraft.Squad.WingObject?.isShootActiveShield is { } number and > 0 && number <= gun.Length) gun[number - 1].StartShotRoutine();
    }

    public void StopShoot()
    {
        foreach (var one in gun) one.StopShotRoutine();
    }

    public GunPower? GetPower(string name) => name == nameof(Power) ? new GunPower(Power, BasePower) : null;

    protected override void OnBrokenBy(Contact contact) => HelperHits.WipeBullet(contact);
}
