namespace Quorvel.Engine;

/// <summary>Loads every content file and tells all that is wrong, for the one test that guards them.</summary>
public static class TemplateCheck
{
    /// <summary>Root elements of files that are read elsewhere, such as levels.</summary>
    public static HashSet<string> OtherKinds { get; } = [];

    public static IReadOnlyList<TemplateMistake> All()
    {
        var mistakes = new List<TemplateMistake>();
        foreach (var path in Assets.PathsOf(".xml"))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            if (Templates.NodeOf(name) is { } node && !TemplateBuilder.MakesTemplate(node.Name))
            {
                if (!OtherKinds.Contains(node.Name)) mistakes.Add(new TemplateMistake(node.File, node.Line, $"{node.Name} makes no template.{ClassNames.Hint(node.Name, typeof(Behaviour))}"));
                continue;
            }
            Templates.Look(name);
            mistakes.AddRange(Templates.MistakesOf(name));
        }
        return mistakes;
    }
}
