namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupFollow
{
    public void OnClickClosePopup() => OnClickBtnBack();
}

public sealed class CSAppCenterFriends : CSMessage
{
    public string ids = "";

    public override string GetEvent() => Net.Events.GAMECENTER_FRIENDS;
}
