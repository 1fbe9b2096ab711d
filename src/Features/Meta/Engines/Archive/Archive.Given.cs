namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EngineArchiveItem
{
    public ItemTypeEnum GetResourceTypeSell() => ItemTypeEnum.Gold;
}

public sealed partial class PopupArchive
{
    public PopupArchive ShowGeneralArchive() => SwitchTo(generalArchive);

    public PopupArchive ShowCardArchive() => SwitchTo(cardArchive);
}
