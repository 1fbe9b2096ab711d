namespace Quorvel.Engine;

/// <summary>What happens at an event: calls bound in a template first, then handlers added in code, in order.</summary>
public sealed class EventCalls : ICopied
{
    private readonly List<BoundCall> _bound = [];
    private readonly List<Action> _handlers = [];

    public IReadOnlyList<BoundCall> Bound => _bound;

    /// <summary>In order, duplicates allowed; can be read, replaced and given back.</summary>
    public IReadOnlyList<Action> Handlers => _handlers;

    public bool Empty => _bound.Count + _handlers.Count == 0;

    public void Bind(BoundCall call) => _bound.Add(call);

    public void Add(Action handler) => _handlers.Add(handler);

    /// <summary>Takes away the first equal one: same target, same method.</summary>
    public bool Remove(Action handler) => _handlers.Remove(handler);

    public void Replace(IEnumerable<Action> handlers)
    {
        var all = handlers.ToArray();
        _handlers.Clear();
        _handlers.AddRange(all);
    }

    public void Clear()
    {
        _bound.Clear();
        _handlers.Clear();
    }

    /// <summary>The parameter picks the calls meant for it, such as a waypoint's number.</summary>
    public void Invoke(int parameter = 0)
    {
        for (var i = 0; i < _bound.Count; i++)
            if (_bound[i].When is not { } when || when == parameter) _bound[i].Invoke();
        // Handlers may come and go meanwhile.
        if (_handlers.Count == 1) World.Guard(_handlers[0]);
        else if (_handlers.Count > 1)
            foreach (var handler in _handlers.ToArray()) World.Guard(handler);
    }

    object ICopied.CopySelf()
    {
        var copy = new EventCalls();
        foreach (var call in _bound) copy._bound.Add(call.CopySelf());
        return copy;
    }
}
