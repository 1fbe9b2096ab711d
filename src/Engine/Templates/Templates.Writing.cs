namespace Quorvel.Engine;

public static partial class Templates
{
    /// <summary>The file that a template came from; none for a part of one, and for what was made by code.</summary>
    public static string? NameOf(SceneObject template) => Made.FirstOrDefault(known => known.Value.IsFor(template)).Key;

    /// <summary>Takes a template from text, as if it stood in a file of that name. Throws when anything in it is wrong.</summary>
    public static SceneObject Read(string name, string xml)
    {
        Made.Remove(name);
        Mistakes.Remove(name);
        Nodes[name] = TemplateNode.Parse(name, xml);
        var template = Look(name)!;
        return MistakesOf(name) is { Count: > 0 } mistakes ? throw new TemplateException(mistakes) : template;
    }

    /// <summary>Reads all files anew at their next use.</summary>
    public static void Forget()
    {
        Made.Clear();
        Nodes.Clear();
        Mistakes.Clear();
        RigSheet.Forget();
    }

    /// <summary>Looks for the file of that name anew at its next use.</summary>
    public static void Forget(string name)
    {
        Made.Remove(name);
        Nodes.Remove(name);
        Mistakes.Remove(name);
    }
}
