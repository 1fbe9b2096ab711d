using System.Collections;

namespace Quorvel.Engine;

/// <summary>Finds what "@name" and plain names stand for in one template.</summary>
internal sealed class References(SceneObject root)
{
    private Dictionary<string, object>? _byName;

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
        var thing = text.StartsWith('@')
            ? Find(text, owner.Object) : Templates.Look(text) ?? throw new FormatException($"there is no template {text}.{Templates.Hint(text)}");
        if (type == typeof(SceneObject)) return thing;
        foreach (var behaviour in thing.Behaviours)
            if (type.IsInstanceOfType(behaviour)) return behaviour;
        throw new FormatException($"{thing.Name} has no {type.Name}");
    }

    private Dictionary<string, object> ByName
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
        if (!ByName.TryGetValue(name, out var known)) return null;
        if (known is not List<SceneObject> named) return (SceneObject)known;
        for (var around = from; around != null; around = around.Parent)
            if (Within(around, name) is { } closest) return closest;
        return named[0];
    }

    // A thing's own parts come before those of the pieces in it, whatever their order.
    private static SceneObject? Within(SceneObject around, string name)
    {
        if ((around.Child(name) ?? (around.Name == name ? around : null)) is { } own) return own;
        var (found, depth) = ((SceneObject?)null, int.MaxValue);
        Look(around, 0);
        return found;

        void Look(SceneObject thing, int level)
        {
            if (level >= depth) return;
            if (thing.Name == name) (found, depth) = (thing, level);
            else for (var i = 0; i < thing.Children.Count; i++) Look(thing.Children[i], level + 1);
        }
    }

    private static void List(SceneObject thing, Dictionary<string, object> into)
    {
        if (!into.TryGetValue(thing.Name, out var known)) into[thing.Name] = thing;
        else if (known is List<SceneObject> named) named.Add(thing);
        else into[thing.Name] = new List<SceneObject> { (SceneObject)known, thing };
        for (var i = 0; i < thing.Children.Count; i++) List(thing.Children[i], into);
    }
}
