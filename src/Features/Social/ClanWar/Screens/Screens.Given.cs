namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupArmory
{
    public void bBack() => PopupManager.Instance.HideArmoryPopup();
}
