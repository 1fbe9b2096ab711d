using System.Reflection;

namespace Quorvel.Game.Flow;

/// <summary>Gives a live event, or an offer, its panel among the day's highlights. A new one takes a number that no other has.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class HighlightAttribute(HighlightContentType type, string term, string icon) : Attribute
{
    public HighlightContentType Type { get; } = type;

    public string Term { get; } = term;

    /// <summary>Empty where the template brings its own.</summary>
    public string Icon { get; } = icon;

    public string Template { get; init; } = nameof(HighlightPanel);

    public static HighlightContentType TypeOf(object owner) => owner.GetType().GetCustomAttribute<HighlightAttribute>()?.Type ?? HighlightContentType.None;
}
