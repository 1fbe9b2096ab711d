namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class SaveLoadUpgradeShop
{
    public int LoadValueData(string item, string upgrade, int level) => LevelOf(item, upgrade, level)?.value ?? 0;

    public int LoadTotalLevelData(string item, string upgrade) => Upgrades(item, upgrade).LastOrDefault()?.totalLevel ?? 0;
}
