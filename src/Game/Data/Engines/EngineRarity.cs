namespace Quorvel.Game.Data;

/// <summary>Rarities of engines, lowest first.</summary>
public enum EngineRarity
{
    Common = 1,
    Uncommon = 2,
    Rare = 3,
    Epic = 4,
    Legendary = 5,
    Immortal = 6,
    Holy = 7,
}
