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

    public bool IsForShip => Kind < RankBonusKind.Gold;

    /// <summary>Hands the ship those of a companion's bonuses that are meant for it.</summary>
    public static void GiveToShip(RankBonus[] bonuses, Rank rank, Aircraft ship)
    {
        foreach (var bonus in bonuses)
            if (rank >= bonus.Rank && bonus.IsForShip) ship.Apply(bonus);
    }
}

/// <summary>The first group helps the ship, whoever of the squad has it; the others the purse, the wing, or the one that has it.</summary>
public enum RankBonusKind
{
    MainPower, SecondPower, SkillPower, AutoSkillPower, Health, EmergencyRepair, SkillUses, SkillSeconds, SkillCooldown,
    SecondWeapon, FireRate, BulletSpeed, CollectRange, DamageReduction,

    Gold, WingPower, BlastSize, OwnPower, OwnFireRate, OwnSkillUses, OwnSkillSeconds, OwnSkillCooldown, LongerShield,

    /// <summary>More power for a time when the ship's skill is used.</summary>
    OverCharge,

    /// <summary>Faster guns for a time when the ship was hit.</summary>
    Revenge,

    /// <summary>More hops of a chain of lightning; more portals that open unasked.</summary>
    Bolts, Portals,

    /// <summary>The seconds between two archers; a share off them.</summary>
    SummonSeconds, SummonSooner,
}
