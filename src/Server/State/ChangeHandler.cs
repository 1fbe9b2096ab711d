namespace Quorvel.Server;

/// <summary>Reports of single changes carry the whole state along.</summary>
public abstract class ChangeHandler(string eventName) : Handler<StateAsked>
{
    public override string Event => eventName;

    protected override Answer? Handle(GameServer server, Session session, StateAsked asked)
    {
        StateKeeper.Keep(server, Account.Find(server.Players, session.PlayerId)!, asked);
        return null;
    }
}
