namespace Quorvel.Server;

/// <summary>Every answer carries the time.</summary>
public sealed class GetSystemTime : Handler<Nothing>
{
    public override string Event => Events.GET_TIME;

    protected override Answer Handle(GameServer server, Session session, Nothing asked) => new SCGetTime();
}
