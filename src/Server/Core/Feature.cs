namespace Quorvel.Server;

/// <summary>
/// All that a feature needs of the server beyond answering: tables, timed work, and word of who comes and goes. The server finds these
/// classes and makes one of each. Every call comes from its one queue and counts whole or not at all.
/// </summary>
public abstract class Feature
{
    public GameServer Server { get; internal set; } = null!;

    public virtual Tables? Tables => null;

    protected PlayerStore Store => Server.Players;

    /// <summary>Asked once, when all tables are there: handlers that are made from content and not written as classes.</summary>
    public virtual IEnumerable<Handler> Handlers() => [];

    /// <summary>Asked once: what is to be done when a day, week or season has ended.</summary>
    public virtual IEnumerable<Chore> Chores() => [];

    /// <summary>What is told here follows the login's answer.</summary>
    public virtual void OnLogin(Session session)
    {
    }

    /// <summary>The line is no longer this player's. Another may be: ask <see cref="GameServer.Online"/>.</summary>
    public virtual void OnClosed(Session session, long player)
    {
    }

    /// <summary>About once a second. Go by <see cref="GameServer.Now"/>, never by the number of ticks.</summary>
    public virtual void OnTick()
    {
    }
}
