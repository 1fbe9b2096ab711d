namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupCardPack
{
    public PopupCardPack SetDataStart(IAPPackInfo pack) => Bind(pack);
}

public sealed partial class PopupCardSupplyPack
{
    public PopupCardSupplyPack SetData(IAPPackInfo pack) => Bind(pack);
}
