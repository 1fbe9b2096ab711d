namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public abstract partial class Aircraft
{
    public virtual void ChangeSecondWeaponSpeedPercent(float amount)
    {
        secondWeaponSpeedPercent += amount;
        RefreshGuns();
    }

    /// <summary>More room for health, and that room filled; wounds stay.</summary>
    internal void GrowHealth(int amount)
    {
        hpMaxBonusValue += amount;
        ChangeHpCurrent(amount);
    }
}
