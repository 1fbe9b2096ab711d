namespace Quorvel.Engine;

public sealed partial class SceneObject
{
    /// <summary>The first behaviour of a class or interface on this object.</summary>
    public T? Get<T>() where T : class
    {
        for (var i = 0; i < _behaviours.Count; i++)
            if (_behaviours[i] is T found) return found;
        return null;
    }

    /// <summary>The same, but a missing one is a fault of the template and says so.</summary>
    public T Need<T>() where T : class =>
        Get<T>() ?? throw new InvalidOperationException($"{this} needs a {typeof(T).Name}");

    public T GetOrAdd<T>() where T : Behaviour, new() => Get<T>() ?? Add<T>();

    /// <summary>The first in tree order, this object included.</summary>
    public T? GetInChildren<T>(bool alsoInactive = false) where T : class
    {
        if (!alsoInactive && !ActiveInTree) return null;
        if (Get<T>() is { } own) return own;
        for (var i = 0; i < _children.Count; i++)
            if (_children[i].GetInChildren<T>(alsoInactive) is { } found) return found;
        return null;
    }

    /// <summary>The first on this object or the nearest parent.</summary>
    public T? GetInParent<T>() where T : class
    {
        for (var o = this; o != null; o = o.Parent)
            if (o.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>All in tree order, this object included.</summary>
    public List<T> GetAll<T>(bool alsoInactive = false) where T : class
    {
        var found = new List<T>();
        GetAll(found, alsoInactive);
        return found;
    }

    /// <summary>The same for one foreach, without a list of its own.</summary>
    public Findings<T> Each<T>(bool alsoInactive = false) where T : class => new(this, alsoInactive);

    public void GetAll<T>(List<T> into, bool alsoInactive = false) where T : class
    {
        if (!alsoInactive && !ActiveInTree) return;
        for (var i = 0; i < _behaviours.Count; i++)
            if (_behaviours[i] is T found) into.Add(found);
        for (var i = 0; i < _children.Count; i++) _children[i].GetAll(into, alsoInactive);
    }

    /// <summary>A direct child by its exact name, or a path of names such as "guns/left".</summary>
    public SceneObject? Child(string name)
    {
        var slash = name.IndexOf('/');
        var first = slash < 0 ? name : name[..slash];
        foreach (var child in _children)
            if (child.Name == first) return slash < 0 ? child : child.Child(name[(slash + 1)..]);
        return null;
    }

    /// <summary>The first object of that name below this one, whatever its depth.</summary>
    public SceneObject? Find(string name, bool alsoInactive = true) =>
        FindWhere(name, HasName, alsoInactive);

    internal static bool HasName(SceneObject thing, string name) => thing.Name == name;

    internal static bool HasTag(SceneObject thing, string tag) => thing.Tag == tag;

    internal SceneObject? FindWhere(string word, Func<SceneObject, string, bool> test, bool alsoInactive)
    {
        if (!alsoInactive && !ActiveInTree) return null;
        if (test(this, word)) return this;
        foreach (var child in _children)
            if (child.FindWhere(word, test, alsoInactive) is { } found) return found;
        return null;
    }
}
