namespace Quorvel.Game.Events;

/// <summary>A live event, as home sees it.</summary>
public interface IEWrapper
{
    EventState State { get; }

    /// <summary>It can be opened: it runs, or hands out its rewards.</summary>
    bool Available => State is EventState.InEvent or EventState.InReward;

    /// <summary>Its panel among the day's highlights.</summary>
    HighlightContentType HighlightType => HighlightContentType.None;
}
