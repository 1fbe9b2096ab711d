namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupMailBox
{
    public void ButtonClose() => OnClickBtnBack();
}
