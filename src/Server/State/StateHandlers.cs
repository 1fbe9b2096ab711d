using System.Text.Json;

namespace Quorvel.Server;

/// <summary>A state of the game with its number; what was not sent is not touched.</summary>
public class StateAsked
{
    public Player? player;
    public int sequence;
    public JsonElement clientData;
    public Purse? accountInfo;

    public sealed class Purse
    {
        public int gold;
        public int gem;
        public int energy;
    }
}

/// <summary>Keeps the newer of two copies: the one with the higher number.</summary>
internal static class StateKeeper
{
    /// <summary>False when the server is further: then nothing changes here.</summary>
    public static bool Keep(PlayerStore store, Account account, StateAsked asked)
    {
        if (asked.sequence < account.Sequence) return false;
        if (asked.clientData.ValueKind != JsonValueKind.Object) return true;
        account.State = asked.clientData.GetRawText();
        account.Sequence = asked.sequence;
        if (asked.accountInfo is { } purse) (account.Record.gold, account.Record.diamond, account.Record.energy) = (purse.gold, purse.gem, purse.energy);
        account.Save(store);
        return true;
    }
}

/// <summary>The whole state. A game that is behind gets the server's copy back.</summary>
public sealed class UpdatePlayer : Handler<StateAsked>
{
    public override string Event => Events.UPDATE_PLAYER;

    protected override Answer Handle(GameServer server, Session session, StateAsked asked)
    {
        var account = Account.Find(server.Players, session.PlayerId)!;
        if (asked.player != null && asked.sequence >= account.Sequence) account.TakeOver(asked.player);
        return StateKeeper.Keep(server.Players, account, asked)
            ? new SCUpdatePlayer { player = account.ForGame(), sequence = account.Sequence }
            : new Answer(new SCUpdatePlayer { player = account.ForGame(), sequence = account.Sequence, forceUpdate = true }).With("clientData", account.State);
    }
}

/// <summary>The state without the public record.</summary>
public sealed class UpdateClientData : Handler<StateAsked>
{
    public override string Event => Events.UPDATE_CLIENT_DATA;

    protected override Answer Handle(GameServer server, Session session, StateAsked asked)
    {
        StateKeeper.Keep(server.Players, Account.Find(server.Players, session.PlayerId)!, asked);
        return new SCUpdateClientData();
    }
}

/// <summary>Reports of single changes carry the whole state along.</summary>
public abstract class ChangeHandler(string eventName) : Handler<StateAsked>
{
    public override string Event => eventName;

    protected override Answer? Handle(GameServer server, Session session, StateAsked asked)
    {
        StateKeeper.Keep(server.Players, Account.Find(server.Players, session.PlayerId)!, asked);
        return null;
    }
}

public sealed class UpdateResources() : ChangeHandler(Events.UPDATE_RESOURCES);

public sealed class UpdatePlane() : ChangeHandler(Events.UPDATE_PLANE);

public sealed class UpdateEngine() : ChangeHandler(Events.UPDATE_ENGINE);
