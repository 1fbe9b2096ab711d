namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EngineArchiveItem
{
    public ItemTypeEnum GetResourceTypeSell() => ItemTypeEnum.Gold;
}
