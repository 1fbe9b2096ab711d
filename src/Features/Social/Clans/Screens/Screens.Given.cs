namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class ClanInbox
{
    public static void TakeRequests(Message<List<ClanInfo>?> message)
    {
        if (message.Recipient == SCMessage.SUCCESS) CachePvp.listClanIdRequest = (message.Data ?? []).ConvertAll(clan => clan.id);
    }
}
