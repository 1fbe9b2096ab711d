using Quorvel.Game.Save;

namespace Quorvel.Server;

/// <summary>Who owns which lane of an event, and what he has claimed there. It goes with the event's run.</summary>
public abstract class OwnedLanes
{
    public HashSet<string> claimed = [];

    /// <summary>The keys of the lanes that were bought. Each event stores them under a name of its own.</summary>
    internal abstract HashSet<string> Lanes { get; }
}

/// <summary>An event whose lanes are bought and whose prizes the server pays, each once, whichever server that is.</summary>
/// <param name="topic">Of its claims among the player's <see cref="Belongings"/>.</param>
public abstract class LaneRules<TKept>(string topic) : PassRules where TKept : OwnedLanes, new()
{
    /// <summary>All that there is: a game may name anything.</summary>
    protected abstract HashSet<string> Offers { get; }

    /// <summary>The same for what can be claimed.</summary>
    protected abstract HashSet<string> Prizes { get; }

    protected override bool IsClaimedByGame => false;

    /// <summary>What he has bought and claimed on other servers counts here too.</summary>
    protected TKept KeptOf(EventEntry entry)
    {
        var (kept, along) = (entry.State<TKept>(), Server.Get<BroughtAlong>());
        // The game says it until it asks here.
        if (along.TakeIn(entry, Belongings.Bought, kept.Lanes, Offers) | along.TakeIn(entry, topic, kept.claimed, Prizes)) entry.Keep(kept);
        return kept;
    }

    protected override void Tell(EventEntry entry, bool isInLetter) =>
        Server.Get<BroughtAlong>().Join(entry, topic, entry.State<TKept>().claimed, isInLetter);
}
