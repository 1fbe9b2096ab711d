using System.Runtime.CompilerServices;

namespace Quorvel.Engine;

/// <summary>On a class that reads XML files of its own kind, told by their outermost element, such as Level.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class ReadsContentAttribute(string root) : Attribute
{
    public string Root { get; } = root;
}

/// <summary>A behaviour whose settings must fit each other; the check of the content asks it in every template.</summary>
public interface IChecksSettings
{
    IEnumerable<string> Mistakes();
}

/// <summary>Loads every content file and tells all that is wrong, for the one test that guards them.</summary>
public static class TemplateCheck
{
    private static readonly ConditionalWeakTable<Behaviour, TemplateNode> Elements = [];

    /// <summary>Names of pictures and the like are looked up too; the game itself finds out when it shows them.</summary>
    internal static bool Running { get; private set; }

    public static IReadOnlyList<TemplateMistake> All()
    {
        Templates.Forget();
        return Collect(CheckAll);
    }

    /// <summary>The same of a text, as if it stood in a file of that name.</summary>
    public static IReadOnlyList<TemplateMistake> Of(string name, string xml) => Collect(mistakes =>
    {
        try { mistakes.AddRange(MisfitsOf(Templates.Read(name, xml), Templates.NodeOf(name))); }
        catch (TemplateException e) { mistakes.AddRange(e.Mistakes); }
    });

    /// <summary>The builder tells which element has become which behaviour.</summary>
    internal static void Note(Behaviour made, TemplateNode element) => Elements.Add(made, element);

    private static List<TemplateMistake> Collect(Action<List<TemplateMistake>> check)
    {
        var mistakes = new List<TemplateMistake>();
        Running = true;
        try { check(mistakes); }
        finally { Running = false; }
        return mistakes;
    }

    /// <summary>Settings that don't fit each other.</summary>
    private static IEnumerable<TemplateMistake> MisfitsOf(SceneObject? template, TemplateNode? file) =>
        from part in template?.GetAll<IChecksSettings>(alsoInactive: true) ?? []
        from text in part.Mistakes()
        select new TemplateMistake(file!.File, LineOf(part, file), $"{part.GetType().Name}: {text}");

    /// <summary>What another file brings has no line in this one.</summary>
    private static int LineOf(IChecksSettings part, TemplateNode file) =>
        part is Behaviour made && Elements.TryGetValue(made, out var element) && element.File == file.File ? element.Line : file.Line;

    private static void CheckAll(List<TemplateMistake> mistakes)
    {
        _ = Assets.PathOf("");
        mistakes.AddRange(Assets.Clashes.Select(clash => new TemplateMistake(clash.Path, 1, $"{clash.First} has the same name")));
        var otherKinds = ClassNames.Marked<ReadsContentAttribute>().Select(mark => mark.Root).ToHashSet();
        foreach (var path in Assets.PathsOf(".xml"))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            if (Templates.NodeOf(name) is { Name: "Rig" } rig)
            {
                RigReader.Read(rig, mistakes);
                continue;
            }
            if (Templates.NodeOf(name) is { } node && !TemplateBuilder.MakesTemplate(node.Name))
            {
                if (!otherKinds.Contains(node.Name))
                    mistakes.Add(new TemplateMistake(node.File, node.Line, $"{node.Name} makes no template.{ClassNames.Hint(node.Name, typeof(Behaviour))}"));
                continue;
            }
            mistakes.AddRange(MisfitsOf(Templates.Look(name), Templates.NodeOf(name)));
            mistakes.AddRange(Templates.MistakesOf(name));
        }
    }
}
