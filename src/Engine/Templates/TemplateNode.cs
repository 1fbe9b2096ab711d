/*
 * Reads XML into a tree of elements that know their file and line, and lays one such tree over
 * another. A path and a text both end in the Read that takes a stream, which walks the elements
 * once and hangs each into its parent. Under makes a new node for each pair that matches, with
 * PlaceOf finding the settings and FindLike the children. Nodes are filled only while they are
 * being made, so a merged tree can share untouched children with the trees it came from.
 */
using System.Xml;

namespace Quorvel.Engine;

/// <summary>An element of a content file that remembers where it stands, for messages.</summary>
public sealed class TemplateNode
{
    private const string Instead = "instead";

    private readonly List<TemplateSetting> _settings = [];
    private readonly List<TemplateNode> _children = [];

    private TemplateNode(string name, string file, int line) => (Name, File, Line) = (name, file, line);

    public string Name { get; }

    /// <summary>Relative to the content's root.</summary>
    public string File { get; }

    public int Line { get; }

    public IReadOnlyList<TemplateSetting> Settings => _settings;

    public IReadOnlyList<TemplateNode> Children => _children;

    /// <summary>
    /// Null means that the setting is absent; one that is written without content comes back as an
    /// empty string.
    /// </summary>
    public string? this[string name] => PlaceOf(name) is >= 0 and var place ? _settings[place].Text : null;

    public static TemplateNode Read(string path)
    {
        using var stream = System.IO.File.OpenRead(path);
        return Read(stream, Path.GetRelativePath(ContentFolder.Root, path).Replace('\\', '/'));
    }

    public static TemplateNode Parse(string name, string xml)
    {
        using var stream = new MemoryStream(System.Text.Encoding.UTF8.GetBytes(xml));
        return Read(stream, name + ".xml");
    }

    public static TemplateNode Read(Stream stream, string file)
    {
        var rules = new XmlReaderSettings
        {
            IgnoreComments = true, IgnoreWhitespace = true, IgnoreProcessingInstructions = true, DtdProcessing = DtdProcessing.Prohibit
        };
        using var reader = XmlReader.Create(stream, rules);
        var lines = (IXmlLineInfo)reader;
        TemplateNode? root = null;
        // Holds the elements whose end is still to come; the top one is the parent of the next
        // element.
        var open = new Stack<TemplateNode>();
        while (reader.Read())
        {
            if (reader.NodeType == XmlNodeType.EndElement) open.Pop();
            if (reader.NodeType != XmlNodeType.Element) continue;
            var node = new TemplateNode(reader.Name, file, lines.LineNumber);
            if (open.TryPeek(out var parent)) parent._children.Add(node);
            root ??= node;
            // Asked before the attributes are walked, since on an attribute the reader no longer
            // answers for the element. An empty element brings no EndElement, so pushing it would
            // make its later siblings its children.
            var empty = reader.IsEmptyElement;
            while (reader.MoveToNextAttribute()) node._settings.Add(new TemplateSetting(reader.Name, reader.Value, file, lines.LineNumber));
            if (!empty) open.Push(node);
        }
        // The reader throws an XmlException when there is no element at all, so the root is set
        // here.
        return root!;
    }

    /// <summary>
    /// This node with another one laid over it: its settings win, its children change those of the same name or join them. It may be another class "instead".
    /// </summary>
    internal TemplateNode Under(TemplateNode over, Func<string, bool> makesObject, string fallbackName = "", bool keepsInstead = false)
    {
        // Messages about the merged element point to the overlay, while each setting keeps the
        // place where it was written.
        var merged = new TemplateNode(over[Instead] == null ? Name : over.Name, over.File, over.Line);
        merged._settings.AddRange(_settings);
        foreach (var setting in over._settings)
        {
            if (setting.Name == "template" || (setting.Name == Instead && !keepsInstead)) continue;
            var known = merged.PlaceOf(setting.Name);
            if (known >= 0) merged._settings[known] = setting;
            else merged._settings.Add(setting);
        }
        if (fallbackName.Length > 0 && merged["name"] == null) merged._settings.Add(new TemplateSetting("name", fallbackName, over.File, over.Line));
        merged._children.AddRange(_children);
        if (over._children.Count == 0) return merged;
        // Places that the overlay has already used, added ones included. If this node holds just
        // two children of class A and the overlay three, the first two change places 0 and 1, and
        // the third is added at 2.
        var changed = new HashSet<int>();
        foreach (var child in over._children)
        {
            var known = merged.FindLike(child, changed, makesObject);
            // What another file brings is replaced only when that file has been put in.
            if (known >= 0) merged._children[known] = merged._children[known].Under(child, makesObject, keepsInstead: Name == "Use");
            else merged._children.Add(child);
            changed.Add(known >= 0 ? known : merged._children.Count - 1);
        }
        return merged;
    }

    internal TemplateNode AsObject()
    {
        var same = new TemplateNode("Object", File, Line);
        same._settings.AddRange(_settings);
        return same;
    }

    private int PlaceOf(string name)
    {
        for (var i = 0; i < _settings.Count; i++)
            if (_settings[i].Name == name) return i;
        return -1;
    }

    // Objects are told apart by their names, behaviours by their class: the second of a class changes the second.
    private int FindLike(TemplateNode child, HashSet<int> changed, Func<string, bool> makesObject)
    {
        // An object without a name matches nothing, so it is added. A behaviour with "instead" is
        // looked up by the class written there, not by its own.
        var isObject = makesObject(child.Name);
        var name = isObject ? child["name"] : child[Instead] ?? child.Name;
        if (name == null) return -1;
        for (var i = 0; i < _children.Count; i++)
        {
            if (changed.Contains(i)) continue;
            var own = _children[i];
            if (isObject ? own["name"] == name && makesObject(own.Name) : own.Name == name) return i;
        }
        return -1;
    }
}

/// <summary>An attribute and where it stands.</summary>
public readonly record struct TemplateSetting(string Name, string Text, string File, int Line);
