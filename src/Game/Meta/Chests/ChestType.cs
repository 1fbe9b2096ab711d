namespace Quorvel.Game.Meta;

/// <summary>The chests on the carousel.</summary>
public enum ChestType
{
    GoldChest = 0,
    GemChest = 1,
    EngineChest = 2,
    GemChest1 = 3,
    None = 4,
    EngineChest2 = 5,
}
