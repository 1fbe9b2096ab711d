namespace Quorvel.Game.Events;

/// <summary>An event has come, or is over: told to home by the event itself, and to the popup of the older events by its place there.</summary>
public static class LiveEventNews
{
    public static readonly News<IEWrapper> Opened = new(nameof(EventName.Event.OnNewEvent)), Closed = new(nameof(EventName.Event.OnEventClosed));

    public static readonly News<EData.Type> PageOpened = new(nameof(EventName.Event.OnNewEvent)), PageClosed = new(nameof(EventName.Event.OnEventClosed));
}
