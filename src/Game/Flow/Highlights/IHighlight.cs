namespace Quorvel.Game.Flow;

/// <summary>An offer that has a panel of its own among the day's highlights. They find these classes by themselves.</summary>
public interface IHighlight
{
    HighlightContentType Type { get; }

    bool IsOn { get; }
}
