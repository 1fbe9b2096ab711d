namespace Quorvel.Game.Social;

/// <summary>Which clans have invited the player since the clan's page was last open.</summary>
public static class ClanInvitations
{
    private static readonly CacheGame.CacheList<long> Seen = new("clan_invitations_seen", 0);
    private static readonly PerAccount<List<long>> Waiting = new(() => []);

    public static bool HasNew => CachePvp.clanInfo == null && Waiting.Value.Except(Seen.Load()).Any();

    public static void Take(Message<List<ClanInfo>?> message)
    {
        if (message.Recipient == SCMessage.SUCCESS) Waiting.Value = [.. (message.Data ?? []).Select(clan => clan.id)];
    }

    public static void MarkSeen()
    {
        if (HasNew) Seen.Sync(Waiting.Value);
    }
}
