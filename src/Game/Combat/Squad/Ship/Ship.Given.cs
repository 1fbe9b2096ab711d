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

    /// <summary>Each power's name with that of its value before bonuses.</summary>
    public virtual Dictionary<string, string> GetDictPower() => GetListPower().ToDictionary(name => name, name => name + "Base");

    private readonly partial struct PowerSlot
    {
        public Dictionary<string, string> GetDictPower() => ship.GetDictPower();

        public List<string> GetListPower() => ship.GetListPower();
    }

    public virtual void ChangeBonusDamageBulletUltimateShield(float amount) => bonusDamageBulletUltimateShield += amount;

    public virtual void ChangeTimeActiveUltimateShield(float time) => timeActiveUltimateShieldLoop = MathF.Max(0, timeActiveUltimateShieldLoop + time);

    public virtual List<string> GetListPower() =>
        [.. CommonPowers.SelectMany(common => MorePowers.Where(more => more.Gun == common.Gun).Select(more => more.Name).Prepend(common.Name))];
}
