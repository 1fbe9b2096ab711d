namespace Quorvel.Game.Social;

/// <summary>What the button of a mail does.</summary>
public enum MailAction
{
    Nothing = -1,
    GoUrl = 1,
    GoShop = 2,
    Claim = 3,
    Claimed = 4,
    ClanInfo = 5,
    ClanHome = 6,
    ClanWar = 43,
}
