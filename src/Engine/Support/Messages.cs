namespace Quorvel.Engine;

/// <summary>One message on its way to all who listen for its name.</summary>
public sealed class Message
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
    private static readonly Dictionary<string, Action<Message>[]> Listeners = [];
    private static readonly List<(double Due, Message Message)> Delayed = [];

    /// <summary>The same handler may be added several times and is then called as often.</summary>
    public static void Add(string name, Action<Message> handler)
    {
        // Lists are replaced, never changed: who comes or goes during a delivery does not disturb it.
        Listeners[name] = Listeners.TryGetValue(name, out var old) ? [.. old, handler] : [handler];
    }

    /// <summary>Takes away the first equal handler: same target, same method.</summary>
    public static void Remove(string name, Action<Message> handler)
    {
        if (!Listeners.TryGetValue(name, out var old)) return;
        var index = Array.IndexOf(old, handler);
        if (index < 0) return;
        if (old.Length == 1) Listeners.Remove(name);
        else Listeners[name] = [.. old[..index], .. old[(index + 1)..]];
    }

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
            try { handler(message); }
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

    internal static void Reset()
    {
        Listeners.Clear();
        Delayed.Clear();
    }
}
