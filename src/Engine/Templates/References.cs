using System.Collections;

namespace Quorvel.Engine;

/// <summary>Finds what "@name" and plain names stand for in one template.</summary>
internal sealed class References(SceneObject root)
{
    private Dictionary<string, List<SceneObject>>? _byName;

    /// <summary>The object called so that stands closest in the tree: copies of one piece each find their own parts.</summary>
    public SceneObject Find(string text, SceneObject from)
    {
        var path = text.TrimStart('@');
        var slash = path.IndexOf('/');
        var first = slash < 0 ? path : path[..slash];
        var found = first switch
        {
            "self" => from,
            "parent" => from.Parent ?? throw new FormatException("the outermost object has no parent"),
            "root" => root,
            _ => Closest(first, from) ?? throw new FormatException($"no object here is called {first}.{Spelling.Hint(first, ByName.Keys)}"),
        };
        if (slash < 0) return found;
        return found.Child(path[(slash + 1)..]) ?? throw new FormatException($"{first} has no child {path[(slash + 1)..]}");
    }

    /// <summary>An object, one of its behaviours, calls, or a list of those.</summary>
    public object? Read(Type type, string text, Behaviour owner)
    {
        if (type == typeof(EventCalls)) return CallReader.Read(text, owner, this);
        if (SettingsOf.EntryOf(type) is { } entry)
        {
            IList values = new List<object?>();
            foreach (var part in Values.Split(text)) values.Add(Read(entry, part, owner));
            return Values.Gather(type, entry, values);
        }
        if (text is "" or "none") return null;
        var thing = text.StartsWith('@') ? Find(text, owner.Object) : Templates.Look(text) ?? throw new FormatException($"there is no template {text}.{Templates.Hint(text)}");
        if (type == typeof(SceneObject)) return thing;
        foreach (var behaviour in thing.Behaviours)
            if (type.IsInstanceOfType(behaviour)) return behaviour;
        throw new FormatException($"{thing.Name} has no {type.Name}");
    }

    private Dictionary<string, List<SceneObject>> ByName
    {
        get
        {
            if (_byName == null)
            {
                _byName = [];
                List(root, _byName);
            }
            return _byName;
        }
    }

    private SceneObject? Closest(string name, SceneObject from)
    {
        if (!ByName.TryGetValue(name, out var named)) return null;
        if (named.Count == 1) return named[0];
        for (var around = from; around != null; around = around.Parent)
            foreach (var candidate in named)
                if (IsUnder(candidate, around)) return candidate;
        return named[0];
    }

    private static bool IsUnder(SceneObject thing, SceneObject around)
    {
        for (var o = thing; o != null; o = o.Parent)
            if (o == around) return true;
        return false;
    }

    private static void List(SceneObject thing, Dictionary<string, List<SceneObject>> into)
    {
        if (!into.TryGetValue(thing.Name, out var named)) into[thing.Name] = named = [];
        named.Add(thing);
        foreach (var child in thing.Children) List(child, into);
    }
}
