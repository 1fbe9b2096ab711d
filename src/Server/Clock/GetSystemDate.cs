namespace Quorvel.Server;

public sealed class GetSystemDate : Handler<Nothing>
{
    public override string Event => Events.GET_SYSTEM_DATE;

    protected override Answer Handle(GameServer server, Session session, Nothing asked) => new SCGetSystemDate();
}
