namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupSaleWingPack
{
    public PopupSaleWingPack SetData(IAPPackInfo pack) => Bind(pack);
}

public sealed partial class PopupSaleEnergyPack
{
    public PopupSaleEnergyPack SetData(IAPPackInfo pack) => Bind(pack);
}

public sealed partial class PopupSaleDrone
{
    public PopupSaleDrone SetDataStart(IAPPackInfo pack) => Bind(pack);
}
