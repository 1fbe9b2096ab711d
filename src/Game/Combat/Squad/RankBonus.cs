namespace Quorvel.Game.Combat;

/// <summary>What a rank of a ship, drone or wing adds; lower ranks' bonuses stay.</summary>
[SettingsGroup]
public sealed class RankBonus
{
    public Rank Rank;
    public RankBonusKind Kind;

    /// <summary>A share (0.1 is ten percent), a count or seconds, as the kind says.</summary>
    public float Amount;

    /// <summary>How long it lasts, for those that come and go.</summary>
    public float Seconds;
}

/// <summary>The first group helps the ship, whoever of the squad has it; the second the one that has it.</summary>
public enum RankBonusKind
{
    MainPower, SecondPower, SkillPower, AutoSkillPower, Health, EmergencyRepair, SkillUses, SkillSeconds, SkillCooldown,
    SecondWeapon, FireRate, BulletSpeed, CriticalChance, SlowChance, BurnChance, CollectRange, DamageReduction, Gold, WingPower,

    OwnPower, OwnFireRate, OwnSkillUses, OwnSkillSeconds, OwnSkillCooldown, LongerShield,

    /// <summary>More power for a time when the ship's skill is used.</summary>
    OverCharge,

    /// <summary>Faster guns for a time when the ship was hit.</summary>
    Revenge,
}
