using System.Text;

namespace Quorvel.Game.Kit;

/// <summary>An element of a level file: reads its settings with defaults and notes what is wrong, with file and line.</summary>
internal sealed class LevelNode(TemplateNode node, List<TemplateMistake> mistakes)
{
    private readonly HashSet<string> _known = ["idea"];

    public string Kind => node.Name;

    public IEnumerable<LevelNode> Children => node.Children.Select(child => new LevelNode(child, mistakes));

    public IReadOnlyList<TemplateSetting> Settings => node.Settings;

    public static LevelNode Of(string name, string xml, List<TemplateMistake> mistakes)
    {
        using var stream = new MemoryStream(Encoding.UTF8.GetBytes(xml));
        return new LevelNode(TemplateNode.Read(stream, name), mistakes);
    }

    /// <summary>Its children as they are written.</summary>
    public IReadOnlyList<TemplateNode> Waves => node.Children;

    public bool Has(string name) => node[name] != null;

    public T Read<T>(string name, T fallback)
    {
        _known.Add(name);
        if (node[name] is not { } text) return fallback;
        try { return (T)Values.Read(typeof(T), text)!; }
        catch (FormatException e)
        {
            Wrong($"{name}: {e.Message}");
            return fallback;
        }
    }

    /// <summary>Looks up what a setting names.</summary>
    public T? Find<T>(string name, Func<string, T?> find, Func<IEnumerable<string>> all) where T : class
    {
        var wanted = Read(name, "");
        if (wanted.Length == 0) return null;
        var found = find(wanted);
        if (found == null) Wrong($"there is no {name} {wanted}.{Spelling.Hint(wanted, all())}");
        return found;
    }

    public void Wrong(string text) => mistakes.Add(new TemplateMistake(node.File, node.Line, text));

    /// <summary>Settings that nobody asked for are misspelt.</summary>
    public void Done()
    {
        foreach (var setting in node.Settings)
            if (!_known.Contains(setting.Name)) Wrong($"{Kind} has no {setting.Name}.{Spelling.Hint(setting.Name, _known)}");
    }
}
