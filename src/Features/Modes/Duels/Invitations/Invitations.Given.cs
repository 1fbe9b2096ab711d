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

/// <summary>For developers: makes up the three offers, from a player who looks like this one.</summary>
public sealed class FakeSCInvitePvp : Behaviour
{
    public int flag, gold = 100;
    public bool isTournament;

    public void Offer1v1OrTournament()
    {
        if (isTournament) OnlineManagerYarrokm.Current?.ShowInviteButtonTournament("fake", CachePvp.MyInfo, flag, gold);
        else OnlineManagerYarrokm.Current?.ShowInviteButton1v1("fake", CachePvp.MyInfo, flag, gold);
    }

    public void Offer2v2() => OnlineManagerYarrokm.Current?.ShowInviteButton2v2("fake", [new() { player = CachePvp.MyInfo }], flag, gold);
}
