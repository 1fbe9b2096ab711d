namespace Quorvel.Game.Flow;

/// <summary>An offer that has a panel of its own among the day's highlights. They find these classes, and their <see cref="HighlightAttribute"/>.</summary>
public interface IHighlight
{
    HighlightContentType Type => HighlightAttribute.TypeOf(this);

    bool IsOn { get; }

    /// <summary>Where its button leads.</summary>
    void Open(HighlightContentModule module);
}
