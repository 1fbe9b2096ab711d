namespace Simple;

/// <summary>The one register of living features, screens and last server messages, by type and tag.</summary>
public sealed class Center : IContext
{
    private readonly Dictionary<(Type Type, string Tag), object> _things = [];
    private string _tag = "";

    private Center()
    {
    }

    public static Center Instance { get; } = new();

    public T? Get<T>() where T : class => _things.GetValueOrDefault(TakeKey<T>()) as T;

    public T? GetOrCreate<T>() where T : class, new()
    {
        GetOrCreate<T>(out var found);
        return found;
    }

    public IContext Get<T>(out T? found) where T : class
    {
        found = Get<T>();
        return this;
    }

    public IContext GetOrCreate<T>(out T? found) where T : class, new()
    {
        var key = TakeKey<T>();
        if (_things.TryGetValue(key, out var thing))
        {
            found = thing as T;
            return this;
        }

        // Known before it is set up: what it starts may already ask for it.
        found = new T();
        _things.Add(key, found);
        if (found is IInject<IContext> injected) injected.Context = this;
        if (found is IInitialize initialized) initialized.OnInitialize();
        if (found is ITutorial tutorial) tutorial.OnStart();
        return this;
    }

    public IContext Add<T>(T thing) where T : class
    {
        _things[TakeKey<T>()] = thing;
        return this;
    }

    public IContext Remove<T>() where T : class
    {
        _things.Remove(TakeKey<T>());
        return this;
    }

    /// <summary>Somebody else plays now: only what stands in a scene stays, and the rest is made anew when it is needed.</summary>
    public void ForgetAccount()
    {
        foreach (var (key, thing) in _things)
        {
            if (thing is Behaviour) continue;
            _things.Remove(key);
            (thing as IForgotten)?.OnForgotten();
        }
    }

    /// <summary>Forgets all; for tests, which begin anew in one process.</summary>
    public void Clear() => _things.Clear();

    public IContext All<T>(out IEnumerable<T> found) where T : class
    {
        found = All<T>();
        return this;
    }

    /// <summary>As things stand when it is walked; they may come and go meanwhile.</summary>
    public IEnumerable<T> All<T>() where T : class
    {
        foreach (var thing in _things.Values.ToArray())
            if (thing is T found) yield return found;
    }

    /// <summary>The same as they stand now, for a fight: it leaves no garbage.</summary>
    public void All<T>(List<T> into) where T : class
    {
        foreach (var thing in _things.Values)
            if (thing is T found) into.Add(found);
    }

    public IContext By(string tag)
    {
        _tag = tag;
        return this;
    }

    private (Type Type, string Tag) TakeKey<T>()
    {
        var key = (typeof(T), _tag);
        _tag = "";
        return key;
    }
}
