using System.Collections.Concurrent;
using System.Reflection;

namespace Quorvel.Game.Core;

/// <summary>Marks a method that hears every message of this name while its behaviour is enabled.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class EventBindAttribute(string key) : Attribute
{
    public string key { get; } = key;
}

/// <summary>The calls that a template binds to one message, known by the text of its key. They don't see the message itself.</summary>
[SettingsGroup]
public sealed class EventSign<T> where T : notnull
{
    public T Key = default!;
    public EventCalls Calls = new();
}

/// <summary>Listens by declaration: calls bound under a message's name, and methods marked with one.</summary>
public abstract class EventBind<T> : Behaviour where T : notnull
{
    private static readonly ConcurrentDictionary<Type, (string Name, MethodInfo Method)[]> Marked = new();

    public List<EventSign<T>> _sign = [];

    private readonly List<(string Name, Action<Message> Handler)> _handlers = [];

    protected override void OnWake()
    {
        foreach (var sign in _sign) _handlers.Add((sign.Key.ToString()!, _ => sign.Calls.Invoke()));
        foreach (var (name, method) in Marked.GetOrAdd(GetType(), FindMarked))
            _handlers.Add((name, method.CreateDelegate<Action<Message>>(this)));
    }

    protected override void OnEnable()
    {
        foreach (var (name, handler) in _handlers) Quorvel.Engine.Messages.Add(name, handler);
    }

    protected override void OnDisable()
    {
        foreach (var (name, handler) in _handlers) Quorvel.Engine.Messages.Remove(name, handler);
    }

    protected override void OnDestroy() => _handlers.Clear();

    private static (string Name, MethodInfo Method)[] FindMarked(Type type) =>
    [
        .. from method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
           from mark in method.GetCustomAttributes<EventBindAttribute>(inherit: true)
           select (mark.key, method),
    ];
}

/// <summary>The same, with the register of living features at hand.</summary>
public abstract class SimpleEventBehaviour<T> : EventBind<T> where T : notnull
{
    protected static Simple.IContext Context => Simple.Center.Instance;
}
