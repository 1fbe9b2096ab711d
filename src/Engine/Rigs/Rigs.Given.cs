namespace Quorvel.Engine;

// What these classes offer besides, and the game itself never calls.

public sealed partial class RigSheet
{
    /// <summary>Takes a rig from text, as if it stood in a file of that name.</summary>
    public static RigSheet Read(string name, string xml)
    {
        var mistakes = new List<TemplateMistake>();
        var sheet = RigReader.Read(TemplateNode.Parse(name, xml), mistakes);
        return mistakes.Count > 0 ? throw new TemplateException(mistakes) : Known[name] = sheet;
    }
}
