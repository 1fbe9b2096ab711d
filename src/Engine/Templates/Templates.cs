using System.Numerics;
using System.Xml;

namespace Quorvel.Engine;

/// <summary>Everything that is placed rather than computed: objects from the XML files of content/, by file name.</summary>
public static partial class Templates
{
    private static readonly Dictionary<string, KeptTemplate> Made = [];
    private static readonly Dictionary<string, TemplateNode?> Nodes = [];
    private static readonly Dictionary<string, List<TemplateMistake>> Mistakes = [];
    private static readonly Queue<(string Name, TemplateBuilder Builder)> Unconnected = new();
    private static bool _busy;

    /// <summary>The template itself; it never wakes. Copies are made from it.</summary>
    public static SceneObject Get(string name) =>
        Look(name) ?? throw new KeyNotFoundException($"There is no template {name}.{Hint(name)}");

    /// <summary>The same for names that come from data: missing gives none and one line in the log.</summary>
    public static SceneObject? Find(string name)
    {
        var template = Look(name);
        if (template == null) Assets.Miss("template", name);
        return template;
    }

    public static bool Has(string name) => Look(name) != null;

    /// <summary>A copy, awake when the call returns; it stands where the template says, or at the given place.</summary>
    public static SceneObject Spawn(string name, SceneObject? parent = null, Vector2? at = null)
    {
        var template = Get(name);
        return template.Copy(parent, at ?? template.LocalPosition, template.LocalRotation);
    }

    /// <summary>All that is wrong in the file of that name; it was logged when the file was read.</summary>
    public static IReadOnlyList<TemplateMistake> MistakesOf(string name) => Mistakes.GetValueOrDefault(name) ?? [];

    /// <summary>
    /// Templates that nobody asked for in a while may go; they are made again when they are asked for. Called whenever a scene is left; never call it in a
    /// fight.
    /// </summary>
    public static void LetGoUnused()
    {
        foreach (var kept in Made.Values) kept.LetGoIfUnused();
    }

    /// <summary>Puts the objects of a scene file into the scene that is being made.</summary>
    internal static Action? SceneNamed(string name) => Look(name) is { } holder ? holder.CopyChildrenIntoScene : null;

    internal static SceneObject? Look(string name)
    {
        if (Made.TryGetValue(name, out var kept) && kept.TryUse(out var template)) return template;
        if (NodeOf(name) is not { } node || !TemplateBuilder.MakesTemplate(node.Name))
        {
            Made[name] = new KeptTemplate(null);
            return null;
        }
        // One that is made again tells its mistakes once more, not twice.
        Mistakes.Remove(name);
        var builder = new TemplateBuilder(ListOf(name));
        template = builder.Build(node, name);
        Made[name] = new KeptTemplate(template);
        Unconnected.Enqueue((name, builder));
        if (!_busy) ConnectAll();
        return template;
    }

    internal static TemplateNode? NodeOf(string name)
    {
        if (Nodes.TryGetValue(name, out var node)) return node;
        if (Assets.PathOf(name + ".xml") is not { } path) return Nodes[name] = null;
        try { return Nodes[name] = TemplateNode.Read(path); }
        catch (XmlException e)
        {
            var mistake = new TemplateMistake(Path.GetRelativePath(ContentFolder.Root, path), e.LineNumber, e.Message);
            ListOf(name).Add(mistake);
            Log.Error(mistake.ToString());
            return Nodes[name] = null;
        }
    }

    internal static string Hint(string name) => Spelling.Hint(name, Assets.PathsOf(".xml").Select(path => Path.GetFileNameWithoutExtension(path)));

    // Templates may refer to each other in a circle: first all trees, then all references.
    private static void ConnectAll()
    {
        _busy = true;
        try
        {
            while (Unconnected.TryDequeue(out var next))
            {
                next.Builder.Connect();
                foreach (var mistake in MistakesOf(next.Name)) Log.Error(mistake.ToString());
            }
        }
        finally { _busy = false; }
    }

    private static List<TemplateMistake> ListOf(string name)
    {
        if (!Mistakes.TryGetValue(name, out var list)) Mistakes[name] = list = [];
        return list;
    }
}
