namespace Quorvel.Server;

/// <summary>All that the server reads of any message about clans. An id in it names a clan; it never proves a right.</summary>
public sealed class ClanAsked
{
    public long id, clanId;
    public int avatar, type, requiredLevel, action, planeId, itemId;
    public string? name, intro, des, code, member, chatId;
    public List<string?>? members;
    public bool reward;
}

/// <summary>Answers first, and then tells those whose clan or role has changed: that news closes the screen which waits for the answer.</summary>
internal sealed class ClanHandler(string eventName, Func<long, ClanAsked, SCMessage> answer) : Handler<ClanAsked>
{
    public override string Event => eventName;

    protected override Answer? Handle(GameServer server, Session session, ClanAsked asked)
    {
        server.Tell(session, answer(session.PlayerId, asked));
        server.Get<ClanDirectory>().TellNews();
        return null;
    }
}

/// <summary>For what is paid by its answer: that has to be the handler's own, so that the same request finds it again.</summary>
internal sealed class ClanDeal(string eventName, Func<long, ClanAsked, SCMessage> answer) : Handler<ClanAsked>
{
    public override string Event => eventName;

    protected override Answer? Handle(GameServer server, Session session, ClanAsked asked) => answer(session.PlayerId, asked);
}
