namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class StarChestManager
{
    public void OnClickBtnChest1() => SoundManager.PlayClickButton();

    public void OnClickBtnChest2() => SoundManager.PlayClickButton();

    public void OnClickBtnChest3() => SoundManager.PlayClickButton();

    /// <summary>Shows the popup as it was filled last.</summary>
    public void OnClickBtnChestExtra()
    {
        SoundManager.PlayClickButton();
        HomeUIManager.Instance?.GetPopup<PopupStarChest>()?.ShowPopup();
    }
}
