namespace Quorvel.Game.Flow;

/// <summary>An event that comes and goes by the server's calendar; it stands in the context.</summary>
public interface ILiveEvent
{
    EventState State { get; }

    /// <summary>It can be opened: it runs, or hands out its rewards.</summary>
    bool Available => State is EventState.InEvent or EventState.InReward;

    /// <summary>Its panel among the day's highlights.</summary>
    HighlightContentType HighlightContentType => HighlightAttribute.TypeOf(this);
}
