namespace Quorvel.Game.Social;

/// <summary>Which clans have invited the player since the clan's page was last open.</summary>
public static class ClanInvitations
{
    private static readonly CacheGame.CacheList<long> Seen = new("clan_invitations_seen", 0);
    private static readonly PerAccount<List<long>> Waiting = new(() => []);

    public static bool HasNew => CachePvp.clanInfo == null && Waiting.Value.Except(Seen.Load()).Any();

    public static void Take(Message<List<ClanInfo>?> message)
    {
        if (message.Recipient == SCMessage.SUCCESS) Keep([.. (message.Data ?? []).Select(clan => clan.id)]);
    }

    /// <summary>A clan has let the player in, and all invitations have ended with that.</summary>
    internal static void Forget() => Keep([]);

    /// <summary>The player has declined this one.</summary>
    internal static void Drop(long clan) => Keep(Waiting.Value.FindAll(other => other != clan));

    public static void MarkSeen()
    {
        if (HasNew) Seen.Sync(Waiting.Value);
    }

    private static void Keep(List<long> clans)
    {
        Waiting.Value = clans;
        // Who invites again is news again.
        if (Seen.Load().Except(clans).Any()) Seen.Sync([.. Seen.Load().Intersect(clans)]);
    }
}
