using System.Text.Json;

namespace Quorvel.Server;

/// <summary>
/// Answers one event. The server finds these classes by itself and calls them one at a time, so they need no locks; a message counts
/// whole or, when the handler fails, not at all. Derive from <see cref="Handler{TAsked}"/>.
/// </summary>
public abstract class Handler
{
    public abstract string Event { get; }

    /// <summary>Everybody but a newcomer has to say who they are first.</summary>
    public virtual bool IsForStrangers => false;

    /// <summary>In bytes. Only what carries a save is long, and who is let in has said so as a stranger.</summary>
    internal virtual int LongestMessage => IsForStrangers ? GameServer.LongestOfStranger : GameServer.LongestWord;

    /// <summary>Makes the message what it is: on any thread, and many at once. What is left to do waits for its turn.</summary>
    /// <param name="body">Holds until the message is dealt with.</param>
    internal abstract Work Read(JsonElement body);

    internal delegate Answer? Work(GameServer server, Session session);

    /// <summary>The answer is told: now comes what follows from it.</summary>
    internal virtual void OnAnswered()
    {
    }
}

/// <summary>Handles an event whose message has the public fields of <typeparamref name="TAsked"/>; all others are ignored.</summary>
public abstract class Handler<TAsked> : Handler where TAsked : class
{
    /// <summary>The message's own name. One that has none by itself gets it here.</summary>
    public override string Event { get; } = KnownEvents.NameOf(typeof(TAsked)) ?? "";

    /// <summary>None sends no answer.</summary>
    protected abstract Answer? Handle(GameServer server, Session session, TAsked asked);

    internal sealed override int LongestMessage => typeof(TAsked).IsAssignableTo(typeof(IPartlyRead)) ? GameServer.LongestMessage : base.LongestMessage;

    internal sealed override Work Read(JsonElement body)
    {
        var asked = body.Deserialize<TAsked>(Wire.Options) ?? throw new JsonException("empty");
        (asked as IPartlyRead)?.Take(body);
        return (server, session) => Handle(server, session, asked);
    }
}

/// <summary>A message with a part that is too large to be copied out of it.</summary>
internal interface IPartlyRead
{
    /// <param name="body">Holds until the message is dealt with.</param>
    void Take(JsonElement body);
}

/// <summary>For events that ask for nothing but an answer.</summary>
public sealed class Nothing;
