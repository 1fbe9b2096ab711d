namespace Quorvel.Game.Modes;

// What these classes offer besides, and the game itself never calls.

public sealed partial class OnlineManagerYarrokm
{
    public static List<PlayerBlocked> usersBlocked => BlockedPlayers.All;
}

public sealed partial class PopupInviteFriends
{
    public void bBack() => OnClickBtnBack();
}
