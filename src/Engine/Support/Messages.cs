namespace Quorvel.Engine;

/// <summary>One message on its way to all who listen for its name.</summary>
public class Message
{
    public required string Name { get; init; }
    public object? Sender { get; init; }
    public object? Data { get; init; }

    /// <summary>A number by which listeners of one name tell whether they are meant.</summary>
    public int Recipient { get; init; }
}

/// <summary>News by name, delivered inside the call, in the order in which the listeners came.</summary>
public static class Messages
{
    private static readonly Dictionary<string, Listener[]> Listeners = [];
    private static readonly List<(double Due, Message Message)> Delayed = [];

    /// <summary>The same handler may be added several times and is then called as often.</summary>
    public static void Add(string name, Action<Message> handler) => Add(name, new Listener(handler, handler));

    public static void Add<T>(News<T> news, Action<Message<T>> handler) =>
        Add(news.Name, new Listener(handler, message => handler(message as Message<T> ?? Typed<T>(message))));

    /// <summary>Takes away the first equal handler: same target, same method.</summary>
    public static void Remove(string name, Delegate handler)
    {
        if (!Listeners.TryGetValue(name, out var old)) return;
        var index = Array.FindIndex(old, listener => listener.Handler.Equals(handler));
        if (index < 0) return;
        if (old.Length == 1) Listeners.Remove(name);
        else Listeners[name] = [.. old[..index], .. old[(index + 1)..]];
    }

    public static void Remove<T>(News<T> news, Action<Message<T>> handler) => Remove(news.Name, handler);

    public static void Send<T>(News<T> news, T data, object? sender = null, float delay = 0) =>
        Send(new Message<T> { Name = news.Name, Data = data, Sender = sender }, delay);

    public static void Send(string name, object? data = null, object? sender = null, float delay = 0) =>
        Send(new Message { Name = name, Data = data, Sender = sender }, delay);

    public static void Send(Message message, float delay = 0)
    {
        if (delay > 0)
        {
            Delayed.Add((Time.RealNow + delay, message));
            return;
        }
        if (!Listeners.TryGetValue(message.Name, out var handlers)) return;
        foreach (var handler in handlers)
        {
            // Who left during this delivery is not called any more.
            if (!Listeners.TryGetValue(message.Name, out var now)) return;
            if (now != handlers && Array.IndexOf(now, handler) < 0) continue;
            try { handler.Call(message); }
            catch (Exception e) { Log.Error(e, $"A listener of {message.Name}"); }
        }
    }

    internal static void Advance()
    {
        for (var i = 0; i < Delayed.Count; i++)
        {
            if (Delayed[i].Due > Time.RealNow) continue;
            var message = Delayed[i].Message;
            Delayed.RemoveAt(i--);
            Send(message);
        }
    }

    /// <summary>Sent by its text alone.</summary>
    private static Message<T> Typed<T>(Message plain) =>
        new() { Name = plain.Name, Sender = plain.Sender, Recipient = plain.Recipient, Data = (T)plain.Data! };

    private static void Add(string name, Listener listener)
    {
        // Lists are replaced, never changed: who comes or goes during a delivery does not disturb it.
        Listeners[name] = Listeners.TryGetValue(name, out var old) ? [.. old, listener] : [listener];
    }

    internal static void Reset()
    {
        Listeners.Clear();
        Delayed.Clear();
    }

    /// <summary>What was given, by which it is taken away again, and how it is called.</summary>
    private readonly record struct Listener(Delegate Handler, Action<Message> Call);
}
