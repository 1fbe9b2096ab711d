namespace Quorvel.Engine;

/// <summary>A message that carries something: whoever sends or hears it by this name has the very type.</summary>
public sealed class News<T>(string name)
{
    public string Name { get; } = name;

    /// <summary>The same text is also sent with nothing, and says something else then.</summary>
    public bool IsAlsoPlain { get; init; }

    /// <summary>For who tells the same thing in every step: one message, sent again and again, allocates nothing.</summary>
    public Message<T> Carrying(T data) => new() { Name = Name, Data = data };

    public override string ToString() => Name;
}

/// <summary>One piece of <see cref="News{T}"/> on its way.</summary>
public sealed class Message<T> : Message
{
    internal Message() { }

    public required T Data { get; init; }
}
