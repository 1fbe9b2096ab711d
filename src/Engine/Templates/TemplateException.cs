namespace Quorvel.Engine;

/// <summary>A mistake in a content file.</summary>
public readonly record struct TemplateMistake(string File, int Line, string Text)
{
    public override string ToString() => Line > 0 ? $"{File}({Line}): {Text}" : $"{File}: {Text}";
}

/// <summary>All that is wrong with a template, in one go.</summary>
public sealed class TemplateException(IReadOnlyList<TemplateMistake> mistakes) : Exception(string.Join("\n", mistakes))
{
    public IReadOnlyList<TemplateMistake> Mistakes { get; } = mistakes;
}
