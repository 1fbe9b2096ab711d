using Quorvel.Game.Save;

namespace Quorvel.Server;

/// <summary>An event whose lanes are bought and whose prizes the server pays, each once, whichever server that is.</summary>
/// <param name="topic">Of its claims among the player's <see cref="Belongings"/>.</param>
public abstract class LaneRules(string topic) : PassRules
{
    protected override bool IsClaimedByGame => false;

    private BelongingsBook Book => Server.Get<BelongingsBook>();

    protected HashSet<string> BoughtIn(EventEntry entry) => Book.Of(entry, Belongings.Bought);

    protected HashSet<string> ClaimedIn(EventEntry entry) => Book.Of(entry, topic);

    protected bool Buy(EventEntry entry, string key) => Book.Take(entry, Belongings.Bought, key);

    protected bool Claim(EventEntry entry, string prize, bool isMailed = false) => Book.Take(entry, topic, prize, isMailed);
}
