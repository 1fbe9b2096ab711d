namespace Quorvel.Game.Combat;

/// <summary>Starts and stops the extra gun of a plain ship.</summary>
public sealed class SecondaryWeaponController : Behaviour
{
    /// <summary>The weapon in use; none for a ship without.</summary>
    public SceneObject? secondaryWeaponUse;

    private SecondaryWeaponGun? Gun => secondaryWeaponUse?.Need<SecondaryWeaponShootManager>().secondaryWeaponGunIns;

    protected override void OnStart() => Delay(1, SetSecondaryWeaponStart);

    /// <summary>Chooses nothing: the template says which weapon is in use.</summary>
    public void SetSecondaryWeaponStart()
    {
    }

    public void SecondaryWeaponStartShoot() => Gun?.SecondaryWeaponStartShoot();

    public void SecondaryWeaponStopShoot() => Gun?.SecondaryWeaponStopShoot();
}

/// <summary>Says which gun of a weapon's object is the one to start.</summary>
public sealed class SecondaryWeaponShootManager : Behaviour
{
    public SecondaryWeaponGun secondaryWeaponGunIns = null!;
}

/// <summary>A gun that fires by itself, in its own rhythm.</summary>
public abstract class SecondaryWeaponGun : Behaviour
{
    /// <summary>Lights up for each shot.</summary>
    public SceneObject? fxBeforeShoot;

    public abstract void SecondaryWeaponStartShoot();

    public virtual void SecondaryWeaponStopShoot()
    {
        StopAll();
        FxBeforeShoot(false);
    }

    protected void FxBeforeShoot(bool shown)
    {
        if (fxBeforeShoot != null) fxBeforeShoot.Active = shown;
    }
}
