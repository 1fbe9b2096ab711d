namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public static partial class EventCenter
{
    public static bool IsNotice => dict.Values.Any(wrapper => wrapper.IsAllNotice);

    public static EventWrapper? MainEvent => AllEventInTime.FirstOrDefault();

    public static IEnumerable<EventWrapper> AllEventInTime => dict.Values.Where(wrapper => wrapper.InEvent);
}

public static class EventID
{
    public const int HALLOWEEN_10_2020 = 2;
}

public abstract class BaseButtonEvent;

public sealed class EventCachedYarrokm;

public class EventData;
