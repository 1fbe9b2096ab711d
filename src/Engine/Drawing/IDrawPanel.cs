namespace Quorvel.Engine;

/// <summary>A behaviour that holds drawn things together: whatever hangs under it takes its order, fades and is cut with it.</summary>
public interface IDrawPanel
{
    SortingLayer SortingLayer { get; }
    int Order { get; }

    /// <summary>Among panels of the same order.</summary>
    int Depth { get; }

    /// <summary>Its own opacity times that of all panels above it.</summary>
    float Alpha { get; }

    /// <summary>What it shows, in the world; none when it cuts nothing.</summary>
    Area? Clip { get; }
}
