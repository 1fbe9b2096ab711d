/*
 * Hands the state the game sends to StateKeeper.Keep, along with an ERROR answer, and returns a
 * fresh SCUpdateClientData without looking at Keep's result.
 */
namespace Quorvel.Server;

/// <summary>The state without the public record.</summary>
public sealed class UpdateClientData : Handler<StateAsked>
{
    public override string Event => Events.UPDATE_CLIENT_DATA;

    protected override Answer Handle(GameServer server, Session session, StateAsked asked)
    {
        StateKeeper.Keep(server, Account.Find(server.Players, session.PlayerId)!, asked, new SCUpdateClientData { status = SCMessage.ERROR });
        return new SCUpdateClientData();
    }
}
