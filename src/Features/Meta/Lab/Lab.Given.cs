namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupEvolveSuccess
{
    public void ShowPopupDrone(WingmanTypeEnum type, int star, CongraType congraType) => Show(HangarShelf.Drones, (int)type, star, congraType);

    public void ShowPopupWing(WingTypeEnum type, int star, CongraType congraType) => Show(HangarShelf.Wings, (int)type, star, congraType);

    public void ShowPopupAircraft(AircraftTypeEnum type, int star, CongraType congraType) => Show(HangarShelf.Ships, (int)type, star, congraType);
}
