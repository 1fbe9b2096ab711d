namespace Quorvel.Server;

/// <summary>Is anybody there?</summary>
public sealed class VerifyInternetConnection : Handler<Nothing>
{
    public override string Event => Events.VERIFY_INTERNET_CONNECTION;

    protected override Answer Handle(GameServer server, Session session, Nothing asked) => new SCVerifyInternetConnection();
}
