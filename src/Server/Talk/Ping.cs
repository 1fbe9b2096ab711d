namespace Quorvel.Server;

public sealed class Ping : Handler<Ping.Asked>
{
    public override string Event => Events.PING;

    protected override Answer Handle(GameServer server, Session session, Asked asked) => new SCPong { message = asked.message };

    public sealed class Asked
    {
        public string? message;
    }
}
