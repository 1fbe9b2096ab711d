namespace Quorvel.Engine;

/// <summary>What happens at an event: calls bound in a template first, then handlers added in code, in order.</summary>
public sealed class EventCalls : ICopied
{
    // Most events have nobody who listens: their lists are made at the first need.
    private List<BoundCall>? _bound;
    private List<Action>? _handlers;

    public IReadOnlyList<BoundCall> Bound => (IReadOnlyList<BoundCall>?)_bound ?? [];

    /// <summary>In order, duplicates allowed; can be read, replaced and given back.</summary>
    public IReadOnlyList<Action> Handlers => (IReadOnlyList<Action>?)_handlers ?? [];

    public bool Empty => _bound is not { Count: > 0 } && _handlers is not { Count: > 0 };

    public void Bind(BoundCall call) => (_bound ??= []).Add(call);

    public void Add(Action handler) => (_handlers ??= []).Add(handler);

    /// <summary>Takes away the first equal one: same target, same method.</summary>
    public bool Remove(Action handler) => _handlers?.Remove(handler) ?? false;

    public void Replace(IEnumerable<Action> handlers) => _handlers = [.. handlers];

    public void Clear()
    {
        _bound?.Clear();
        _handlers?.Clear();
    }

    /// <summary>The parameter picks the calls meant for it, such as a waypoint's number.</summary>
    public void Invoke(int parameter = 0)
    {
        for (var i = 0; i < _bound?.Count; i++)
            if (_bound[i].When is not { } when || when == parameter) _bound[i].Invoke();
        // Handlers may come and go meanwhile.
        if (_handlers is not { Count: > 0 } handlers) return;
        if (handlers.Count == 1) World.Guard(handlers[0]);
        else
            foreach (var handler in handlers.ToArray()) World.Guard(handler);
    }

    object ICopied.CopySelf()
    {
        var copy = new EventCalls();
        for (var i = 0; i < _bound?.Count; i++) copy.Bind(_bound[i].CopySelf());
        return copy;
    }
}
