namespace Quorvel.Game.Social;

/// <summary>Who asks to join the player's clan. Home tells its leaders, and a dot stays until they have looked.</summary>
public static class ClanApplicants
{
    private static readonly CacheGame.CacheList<string> Seen = new("clan_applicants_seen", "");
    private static readonly PerAccount<List<string>?> Waiting = new(() => null);

    public static bool HasNew => ClanRoles.IsLeader && Waiting.Value?.Except(Seen.Load()).Any() == true;

    public static void MarkSeen()
    {
        if (HasNew) Seen.Sync(Waiting.Value);
        ClanDot.Refresh();
    }

    internal static void Take(List<Player> players)
    {
        var (known, codes) = (Waiting.Value ?? Seen.Load(), players.ConvertAll(player => player.code ?? ""));
        var other = players.Find(player => !known.Contains(player.code ?? ""));
        Waiting.Value = codes;
        KeepSeen(codes);
        if (other != null && ClanRoles.IsLeader)
            NewsAtHome.Tell(ScriptLocalization.msg_clan_asks.Replace("%{name}", TextLayout.Bare(PlayerSigns.NameOf(other))));
        ClanDot.Refresh();
    }

    /// <summary>This one has been answered.</summary>
    internal static void Drop(string? code)
    {
        Waiting.Value?.Remove(code ?? "");
        KeepSeen(Seen.Load().FindAll(seen => seen != code));
        ClanDot.Refresh();
    }

    /// <summary>The clan says how many there are; who they are has to be asked.</summary>
    internal static void Compare(ClanInfo? clan)
    {
        if (clan == null) KeepSeen([]);
        if (clan == null || !ClanRoles.IsLeader) Waiting.Value = null;
        else if (clan.totalJoinRequest != (Waiting.Value?.Count ?? 0)) new CSClanMemberRequest(clan.id).Send(false);
        ClanDot.Refresh();
    }

    // Who asks again is news again.
    private static void KeepSeen(List<string> codes)
    {
        if (Seen.Load().Except(codes).Any()) Seen.Sync([.. Seen.Load().Intersect(codes)]);
    }
}
