namespace Quorvel.Server;

/// <summary>The player is home.</summary>
public sealed class HomeOk : Handler<Nothing>
{
    public override string Event => Events.HOME_OK;

    protected override Answer Handle(GameServer server, Session session, Nothing asked)
    {
        server.Get<Letters>().Welcome(session.PlayerId);
        server.Get<Letters>().Greet(session.PlayerId);
        server.Get<ClanAid>().OnHome(session);
        return new SCHomeOK();
    }
}
