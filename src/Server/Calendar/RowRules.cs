using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>What an event does beyond keeping records: draws, claims, prizes. One is made for each row that names its class.</summary>
public abstract class RowRules
{
    public GameServer Server { get; internal set; } = null!;

    public EventRow Row { get; internal set; } = null!;

    /// <summary><see cref="OnEnded"/> comes only after the days of claims.</summary>
    internal virtual bool WaitsForClaims => false;

    /// <summary>Asked once: its own requests.</summary>
    public virtual IEnumerable<Handler> Handlers() => [];

    /// <summary>The player is let in, and has said what he has had.</summary>
    public virtual void OnLogin(long player)
    {
    }

    /// <summary>The message is stamped and about to leave.</summary>
    public virtual void OnPush(EventEntry entry, JsonObject message)
    {
    }

    /// <summary>The game's record has come in and is not behind.</summary>
    public virtual void OnUpdate(EventEntry entry)
    {
    }

    /// <summary>What the player's save allows on that board at most.</summary>
    public virtual long MostOn(EventEntry entry, int type) => long.MaxValue;

    /// <summary>About once a second, whether or not a run is open.</summary>
    public virtual void OnTick()
    {
    }

    /// <summary>The player bought the offer of this key while the run was open. False when it brings nothing here.</summary>
    public virtual bool OnPurchase(EventEntry entry, string key) => false;

    /// <summary>A mail or a code has paid the player such items while the run was open.</summary>
    public virtual void OnGift(EventEntry entry, ItemTypeEnum item, int amount)
    {
    }

    /// <summary>The player reads another language now.</summary>
    public virtual void OnLanguage(long player)
    {
    }

    /// <summary>Once for a run that somebody saw, when its play has ended, also if the server was off then.</summary>
    public virtual void OnEnded(EventRun run)
    {
    }

    /// <summary>A record of an earlier run, which tells what the game had claimed by then.</summary>
    /// <param name="id">Of the run; 0 from games that do not tell it.</param>
    internal virtual void TakeLate(long player, long id, JsonObject message)
    {
    }

    /// <summary>The row's own numbers.</summary>
    protected T ReadSettings<T>() => Row.settings.Deserialize<T>(Wire.Options)!;

    /// <summary>Tells a player the event anew, if it is open to him. Unlike <see cref="EventEntry.Change"/> it leaves his record alone.</summary>
    protected void Push(long player)
    {
        if (Server.Get<EventCalendar>().EntryOf(Row, player) is { } entry) Server.Push(player, entry.Message());
    }

    /// <summary>A request that only a player with an open run may make; others get status 1.</summary>
    protected Handler On<TAsked>(string eventName, Func<EventEntry, TAsked, Answer?> answer) where TAsked : class =>
        new RowHandler<TAsked>(eventName, (player, asked) =>
            Server.Get<EventCalendar>().EntryOf(Row, player) is { } entry ? answer(entry, asked) : Refusal(eventName, asked));

    /// <summary>Says again which claim it is about: one that hears no end stays open, and would be made in the next run.</summary>
    private static Answer Refusal<TAsked>(string eventName, TAsked asked)
    {
        var answer = new Answer(eventName, SCMessage.ERROR);
        foreach (var member in JsonSerializer.SerializeToElement(asked, Wire.Options).EnumerateObject())
            if (member.Value.ValueKind == JsonValueKind.Number) answer.With(member.Name, member.Value.GetRawText());
        return answer;
    }
}

internal sealed class RowHandler<TAsked>(string eventName, Func<long, TAsked, Answer?> answer) : Handler<TAsked> where TAsked : class
{
    public override string Event => eventName;

    protected override Answer? Handle(GameServer server, Session session, TAsked asked) => answer(session.PlayerId, asked);
}
