namespace Quorvel.Engine;

/// <summary>A set of root objects that come and go together.</summary>
public sealed class Scene
{
    private readonly List<SceneObject> _roots = [];

    internal Scene(string name) => Name = name;

    public string Name { get; }

    public IReadOnlyList<SceneObject> Roots => _roots;

    /// <summary>Its objects are in play; before that they are only put together.</summary>
    public bool Awake { get; private set; }

    /// <summary>The first active behaviour of a type, in tree order.</summary>
    public T? Find<T>(bool alsoInactive = false) where T : class
    {
        foreach (var root in _roots)
            if (root.GetInChildren<T>(alsoInactive) is { } found) return found;
        return null;
    }

    internal void Adopt(SceneObject root)
    {
        root.MoveToScene(this);
        _roots.Add(root);
    }

    internal void Drop(SceneObject root) => _roots.Remove(root);

    /// <summary>Every active object wakes before any starts.</summary>
    internal void WakeUp()
    {
        Awake = true;
        foreach (var root in _roots.ToArray()) root.Refresh();
    }

    internal void Clear()
    {
        for (var i = _roots.Count - 1; i >= 0; i--)
            if (i < _roots.Count) _roots[i].DestroyNow();
        Awake = false;
    }
}
