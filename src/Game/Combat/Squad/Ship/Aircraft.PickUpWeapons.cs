namespace Quorvel.Game.Combat;

// Weapons that are picked up in a level. Each is made at its first use and then kept.
public abstract partial class Aircraft
{
    private BrxShotCtrl? _heatMissiles;
    private BrxShotCtrl? _waveCutter;
    private LaserGunAirCraft? _laserBeam;
    private BulletBomb? _bomb;

    /// <summary>Damage of the weapons; whatever gives one says how strong it is.</summary>
    public int damageHeatMissile { get; set; }
    public int damageLaserBeam { get; set; }
    public int damageWaveCutter { get; set; }
    public int damageSuperBoom { get; set; }

    public void ShotHeatMissileGun() => Fire(_heatMissiles ??= Mount<BrxShotCtrl>(playerInitScript.heatMissileBrxShotCtrl));

    public void ShotWaveCutterGun()
    {
        // While its blades still leave one by one, it would fire none for the second.
        _waveCutter?.CeaseFire();
        Fire(_waveCutter ??= Mount<BrxShotCtrl>(playerInitScript.waveCutterBrxShotCtrl));
    }

    public void ShotLaserBeam()
    {
        if ((_laserBeam ??= Mount<LaserGunAirCraft>(playerInitScript.laserBeamAirCraft)) is not { InPlay: true } laser || !ModeRules.Now.AllowsFoundGuns)
            return;
        _ = laser.mainWeaponPower.Fill(damageLaserBeam, damageLaserBeam);
        laser.StartShootLaser();
    }

    public void SuperBoom()
    {
        if (!_bomb.Alive() && playerInitScript.BulletBomb is { } template) _bomb = template.Copy().Need<BulletBomb>();
        _bomb?.Drop(damageSuperBoom);
    }

    /// <summary>The fight is over; the laser closes.</summary>
    internal void EndFoundGuns()
    {
        StopFoundGuns();
        _laserBeam?.FinishTweenShootLaser();
        PanelUITop.Instance?.HideUiPoweupItem(powerupName.itemBulletLaserBeam);
    }

    private void StopFoundGuns()
    {
        _heatMissiles?.CeaseFire();
        _waveCutter?.CeaseFire();
    }

    /// <summary>The armour item is a keepsake of an old event, and gives the ship nothing.</summary>
    public void ActiveShieldSuperArmor() => Log.Info($"SuperArmor {AircraftType}");

    // Taken again while it fires, it begins anew.
    private static void Fire(BrxShotCtrl? gun)
    {
        if (gun is not { InPlay: true } || !ModeRules.Now.AllowsFoundGuns) return;
        // One that is mounted while a skill slows the world keeps the squad's time, too.
        gun.Object.TimeScale = BattleClock.Player.Rate;
        gun.StopShotRoutine();
        gun.StartShotRoutine();
    }

    private T? Mount<T>(SceneObject? template) where T : Behaviour =>
        template == null ? null : BattlePools.EffectPool.Spawn(template, template.LocalPosition, template.LocalRotation, Object).Need<T>();
}
