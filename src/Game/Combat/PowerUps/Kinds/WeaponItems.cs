/*
 * Fires a weapon once for each pick-up, with no value in force and nothing to undo. Execute shows
 * the words, works out the damage from PowerBehind and the table, and passes it to Fire. Each Fire
 * writes the damage to its own field on the ship before it starts the weapon, so one kind leaves
 * another's damage alone.
 */
namespace Quorvel.Game.Combat;

/// <summary>A weapon as strong as the main gun, and so much more as its row in the tables says.</summary>
public abstract class PuWeapon(powerupName name, string term, Func<EffectList, SceneObject?> effect) : PUBase(name)
{
    /// <summary>The bomb falls everywhere; the guns don't fire in every mode.</summary>
    public override bool Helps(Aircraft ship) => ModeRules.Now.AllowsFoundGuns;

    public override void Execute(Aircraft airCraft, Vector2 position)
    {
        SoundManager.SoundGetItem();
        if (EffectList.Instance is { } effects) PUController.Pool_EffectTriggerItemPowerup(effect(effects), airCraft.Object, Terms.Find(term));
        // For a ship that only carries, drones of 80 and 121 give 100, the fraction cut off. With
        // no drones its own power is used, as Average would throw on an empty list.
        var power = PowerBehind(airCraft);
        // The row is found by the number of pName and needs at least one value, the extra share:
        // power 200 with 0.5 makes 300.
        Fire(airCraft, power + (int)(DamageItemPowerupInGameSheetSource.Get((int)pName).Value[0] * power));
    }

    /// <summary>A ship that only carries has the mean of its drones.</summary>
    protected virtual int PowerBehind(Aircraft ship) =>
        ship.OnlyCarries && ship.Squad.Drones.Any() ? (int)ship.Squad.Drones.Average(drone => drone.mainWeaponPower) : ship.mainWeaponPower;

    protected abstract void Fire(Aircraft ship, int damage);
}

public sealed class PuItemBulletHeatMissile() : PuWeapon(powerupName.itemBulletHeatMissile, "msg_powerup_misile", list => list.FXItemMissile)
{
    /// <summary>
    /// Even a ship that only carries uses its own power here, not the mean of its drones.
    /// </summary>
    protected override int PowerBehind(Aircraft ship) => ship.mainWeaponPower;

    protected override void Fire(Aircraft ship, int damage)
    {
        ship.damageHeatMissile = damage;
        ship.ShotHeatMissileGun();
    }
}

public sealed class PuItemBulletLaserBeam() : PuWeapon(powerupName.itemBulletLaserBeam, "msg_powerup_laser", list => list.FXItemLaser)
{
    /// <summary>
    /// It feeds the panel's clock alone; ShotLaserBeam isn't given it, so changing it leaves the
    /// beam as it is.
    /// </summary>
    private const float SecondsShown = 4.5f;

    protected override void Fire(Aircraft ship, int damage)
    {
        ship.damageLaserBeam = damage;
        SoundManager.SoundGetItemLaser();
        PanelUITop.Instance?.SetUiPowerupItem(pName, SecondsShown, 0, bySwitch: false, 1, max: false, isSmall: true);
        ship.ShotLaserBeam();
    }
}

public sealed class PuItemBulletWaveCutter() : PuWeapon(powerupName.itemBulletWaveCutter, "msg_powerup_wave", list => list.FXItemWaveCuter)
{
    protected override void Fire(Aircraft ship, int damage)
    {
        ship.damageWaveCutter = damage;
        SoundManager.SoundGetItemWaveCutter();
        ship.ShotWaveCutterGun();
    }
}

public sealed class PuItemBulletSuperBoom() : PuWeapon(powerupName.itemBulletSuperBoom, "msg_powerup_bomb", list => list.FXItemBomb)
{
    public override bool Helps(Aircraft ship) => true;

    protected override void Fire(Aircraft ship, int damage)
    {
        ship.damageSuperBoom = damage;
        SoundManager.SoundGetItemBomb();
        ship.SuperBoom();
    }
}
