namespace Quorvel.Game.Social;

/// <summary>
/// Whether a clan mate waits for a card that the player has, cards for the player wait in the clan, or the player may ask for some: that calls once a day,
/// until the aid centre was seen.
/// </summary>
public static class AidNews
{
    private static readonly CacheGame.CacheList<string> Seen = new("clan_calls_seen", "");
    private static readonly PerAccount<SCClanAidWaiting> Last = new(() => new());

    public static bool HasNew => Last.Value is var told && CachePvp.clanInfo != null
        && (told.hasCards || (told.canAsk && !SeenToday.Has(nameof(AidTeamPopup)))
            || told.calls.Exists(call => AidCard.Of(call.cardType)?.Count > 0 && !Seen.Load().Contains(call.Mark)));

    /// <summary>Cards that wait are taken, not seen.</summary>
    public static void MarkSeen()
    {
        if (Last.Value.calls.ConvertAll(call => call.Mark) is { Count: > 0 } marks && marks.Except(Seen.Load()).Any()) Seen.Sync(marks);
        if (Last.Value.canAsk) SeenToday.Add(nameof(AidTeamPopup));
        ClanDot.Refresh();
    }

    internal static void Take(SCClanAidWaiting told)
    {
        Last.Value = told;
        ClanDot.Refresh();
    }
}

/// <summary>
/// The open requests of clan mates that the player may answer, whether cards for the player wait, and whether the player may ask. Comes whenever that changes.
/// </summary>
public sealed class SCClanAidWaiting : ClanReply
{
    public const string Name = "clan_aid_waiting";

    public List<Call> calls = [];
    public bool hasCards;

    /// <summary>An older host does not say it.</summary>
    public bool canAsk;

    public override string GetEvent() => Name;

    public override void OnData()
    {
        if (status == SUCCESS) AidNews.Take(this);
    }

    public sealed class Call
    {
        /// <summary>That of the request's line in the clan's room.</summary>
        public string? id;

        public int cardType;
        public long startTime;

        /// <summary>A host that was put back gives the numbers of later lines again.</summary>
        internal string Mark => $"{id}@{startTime}";
    }
}
