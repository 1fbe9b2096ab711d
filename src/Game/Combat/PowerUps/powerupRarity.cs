namespace Quorvel.Game.Combat;

/// <summary>Rarity label of a power-up.</summary>
public enum powerupRarity
{
    none = 0,
    common = 1,
    uncommon = 2,
    rare = 3,
}
