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
    /// <summary>Names of pictures and the like are looked up too; the game itself finds out when it shows them.</summary>
    internal static bool Running { get; private set; }

    public static IReadOnlyList<TemplateMistake> All()
    {
        var mistakes = new List<TemplateMistake>();
        Templates.Forget();
        Running = true;
        try { CheckAll(mistakes); }
        finally { Running = false; }
        return mistakes;
    }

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
                if (!otherKinds.Contains(node.Name)) mistakes.Add(new TemplateMistake(node.File, node.Line, $"{node.Name} makes no template.{ClassNames.Hint(node.Name, typeof(Behaviour))}"));
                continue;
            }
            foreach (var part in Templates.Look(name)?.GetAll<IChecksSettings>(alsoInactive: true) ?? [])
                mistakes.AddRange(part.Mistakes().Select(text => new TemplateMistake(path, 1, $"{part.GetType().Name}: {text}")));
            mistakes.AddRange(Templates.MistakesOf(name));
        }
    }
}
