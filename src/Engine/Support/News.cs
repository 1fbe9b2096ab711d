namespace Quorvel.Engine;

/// <summary>A message that carries something: whoever sends or hears it by this name has the very type.</summary>
public sealed class News<T>(string name)
{
    public string Name { get; } = name;

    public override string ToString() => Name;
}

/// <summary>One piece of <see cref="News{T}"/> on its way.</summary>
public sealed class Message<T> : Message
{
    public new T Data
    {
        get => (T)base.Data!;
        init => base.Data = value;
    }
}
