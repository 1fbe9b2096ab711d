namespace Quorvel.Game.Events;

/// <summary>An event has come, or is over: told to home by the event itself, and to the popup of the older events by its place there.</summary>
public static class LiveEventNews
{
    public static readonly News<IEWrapper> Opened = new(New) { IsAlsoPlain = true }, Closed = new(Over) { IsAlsoPlain = true };

    public static readonly News<EData.Type> PageOpened = new(New) { IsAlsoPlain = true }, PageClosed = new(Over) { IsAlsoPlain = true };

    /// <summary>Also sent with nothing, by what has no icon among the events at home.</summary>
    private const string New = nameof(EventName.Event.OnNewEvent), Over = nameof(EventName.Event.OnEventClosed);
}
