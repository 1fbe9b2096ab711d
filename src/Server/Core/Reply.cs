namespace Quorvel.Server;

/// <summary>A handler that is one method of a feature: it is given who asks, and what.</summary>
public sealed class Reply<TAsked>(string eventName, Func<long, TAsked, Answer?> answer) : Handler<TAsked> where TAsked : class
{
    public override string Event => eventName;

    protected override Answer? Handle(GameServer server, Session session, TAsked asked) => answer(session.PlayerId, asked);
}

/// <summary>The same for a feature that has to know on which line it was asked.</summary>
public sealed class LineReply<TAsked>(string eventName, Action<Session, TAsked> act) : Handler<TAsked> where TAsked : class
{
    public override string Event => eventName;

    protected override Answer? Handle(GameServer server, Session session, TAsked asked)
    {
        act(session, asked);
        return null;
    }
}
