namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupGloryChest
{
    public void bExitGloryChest()
    {
        PopupManager.Instance.HideGloryChestPopup();
        OnClickBtnBack();
    }

    /// <summary>Bosses bring no glory.</summary>
    public void bGoDefeatBoss() { }
}
