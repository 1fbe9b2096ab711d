namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class QuorvelMail
{
    public const int ACTION_CLAN_INFO = (int)MailAction.ClanInfo;
}
