namespace Quorvel.Game.Events;

/// <summary>An event's whole record after a change, and what changed in words.</summary>
public abstract class CSEvent<C> : CSMessage, IEventRecord where C : CEvent
{
    public string action = "";
    public C? client;
}

/// <summary>The server's copy of an event's record: it sets the clock and starts the wrapper.</summary>
public abstract class SCEvent<C, W> : SCMessage where C : CEvent where W : class, IWrapper<C>, new()
{
    public C? client;

    public override void OnData()
    {
        if (status != SUCCESS || client == null) return;

        SetClock();
        Simple.Center.Instance.GetOrCreate<W>()!.Initialize(client);
    }
}

/// <summary>Which of the rotating events is on, and from when to when.</summary>
public sealed class SCRotateEvent : SCMessage
{
    public static readonly News<SCRotateEvent> News = new(nameof(EventName.RotateEvent.GetRotateEventInfo));

    public int eventStatus, type, rotateId;
    public long startTime, endTime;

    public override string GetEvent() => Net.Events.GET_ROTATE_EVENT_INFO;

    public override void OnData() => Messages.Send(News, this, this);
}

public sealed class SCUpdateRotateEvent : SCMessage
{
    public static readonly News<SCUpdateRotateEvent> News = new(nameof(EventName.RotateEvent.UpdateRotateEvent));

    public override string GetEvent() => Net.Events.UPDATE_ROTATE_EVENT;

    public override void OnData() => Messages.Send(News, this, this);
}
