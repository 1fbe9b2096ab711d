namespace Quorvel.Engine;

/// <summary>One message on its way to all who listen for its name. Only a <see cref="Message{T}"/> carries something.</summary>
public class Message
{
    internal Message() { }

    public required string Name { get; init; }
    public object? Sender { get; init; }

    /// <summary>A number by which listeners of one name tell whether they are meant.</summary>
    public int Recipient { get; init; }
}

/// <summary>News by name, delivered inside the call, in the order in which the listeners came.</summary>
public static class Messages
{
    private static readonly Dictionary<string, Listener[]> Listeners = [];
    private static readonly List<(double Due, Message Message)> Delayed = [];

    /// <summary>Whether anybody listens or not; for checks.</summary>
    public static event Action<Message>? Sent;

    /// <summary>The same handler may be added several times and is then called as often.</summary>
    public static void Add(string name, Action<Message> handler) => Add(name, new Listener(handler, handler));

    public static void Add<T>(News<T> news, Action<Message<T>> handler) =>
        Add(news.Name, new Listener(handler, message =>
        {
            // Some texts are old enough to stand for two kinds of news: each listener hears its own.
            if (message is Message<T> own) handler(own);
            else if (!news.IsAlsoPlain && message.GetType() == typeof(Message)) Log.Error($"{news} was sent without its {typeof(T).Name}");
        }));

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

    public static void Send<T>(News<T> news, T data, object? sender = null, float delay = 0, int recipient = 0) =>
        Send(new Message<T> { Name = news.Name, Data = data, Sender = sender, Recipient = recipient }, delay);

    public static void Send<T>(Message<T> message) => Send(message, delay: 0);

    /// <summary>A message that carries nothing.</summary>
    public static void Send(string name) => Send(new Message { Name = name }, delay: 0);

    public static void SendAfter(float seconds, string name) => Send(new Message { Name = name }, seconds);

    private static void Send(Message message, float delay)
    {
        if (delay > 0)
        {
            Delayed.Add((Time.RealNow + delay, message));
            return;
        }
        Sent?.Invoke(message);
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
            Send(message, delay: 0);
        }
    }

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
