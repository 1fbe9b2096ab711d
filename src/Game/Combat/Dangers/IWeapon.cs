namespace Quorvel.Game.Combat;

/// <summary>Something under an enemy that goes on by itself once it was started. A boss ends all of them when it changes its form or dies.</summary>
public interface IWeapon
{
    /// <summary>Ends at once whatever it does or announces. It can be started again; when it rests, nothing happens.</summary>
    void CeaseFire();
}

public static class Weapons
{
    /// <summary>Ends all but the guns, which finish their patterns.</summary>
    public static void BreakOff(this Findings<IWeapon> weapons)
    {
        foreach (var weapon in weapons)
            if (weapon is not (BrxShotCtrl or BrxBaseShot)) weapon.CeaseFire();
    }
}
