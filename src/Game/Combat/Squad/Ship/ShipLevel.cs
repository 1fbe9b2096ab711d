namespace Quorvel.Game.Combat;

/// <summary>What a ship's table says for one level.</summary>
public readonly record struct ShipLevel(
    int MainPower, int MainQuantity, float MainSpeed, int SecondPower, float SecondSpeed,
    int SkillPower, int AutoSkillPower, float Health, int CrashDamage);

/// <summary>What a rank adds to a ship, drone or wing; lower ranks' bonuses stay.</summary>
[SettingsGroup]
public sealed class RankBonus
{
    public Rank Rank;
    public RankBonusKind Kind;

    /// <summary>A share (0.1 is ten percent), a count or seconds, as the kind says.</summary>
    public float Amount;
}

public enum RankBonusKind
{
    MainPower, SecondPower, SkillPower, AutoSkillPower, Health, EmergencyRepair, SkillUses, SkillSeconds, SkillCooldown,
    SecondWeapon, FireRate, BulletSpeed, CriticalChance, CriticalDamage, SlowChance, BurnChance, CollectRange, DamageReduction,
}
