namespace Quorvel.Game.Social;

/// <summary>Whether a fight of today's clan war waits for the player, until he has looked at the war's page.</summary>
public static class WarNews
{
    public static bool HasNew => CachePvp.clanwarInfo?.info is { HasFightLeft: true } war && war.teamId == CachePvp.clanInfo?.id
        && !SeenToday.Has(nameof(ContentWar));

    public static void MarkSeen()
    {
        if (HasNew) SeenToday.Add(nameof(ContentWar));
        ClanDot.Refresh();
    }

    /// <summary>The server tells of a new day only when it is asked.</summary>
    internal static void Ask()
    {
        if (CachePvp.clanInfo != null && Gates.Clans.IsOpen && CachePvp.clanwarInfo?.info is not { SecondsOfRound: > 0 }) new CSClanWarInfo().Send(false);
    }
}
