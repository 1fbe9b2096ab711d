namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public abstract partial class Notify<T>
{
    /// <summary>The tags that there are for <see cref="by"/>.</summary>
    public static IEnumerable<string> EnumValue => Enum.GetNames<define.login_event_type>().Prepend("");
}

public abstract partial class WrapperBase<C, OC, P, UIE, W, CS>
{
    /// <summary>For developers' buttons.</summary>
    public virtual void ChangeDataTest(object data)
    {
    }
}

/// <summary>Event data for the server to check; it counts as a change of the save.</summary>
public sealed class CSValidateEventData<T>(int eventId, int type, T data) : CSMessage
{
    public int eventId = eventId, type = type;
    public T data = data;
    public int sequence = ++CachePvp.sequence;

    public override string GetEvent() => Net.Events.VALIDATE_EVENT_DATA;
}

public sealed class SCValidateEventData : SCMessage
{
    public int eventId, type;

    public override string GetEvent() => Net.Events.VALIDATE_EVENT_DATA;

    public override void OnData()
    {
    }
}

public sealed class CSSyncEventData(int eventId) : CSMessage
{
    public int eventId = eventId;

    public override string GetEvent() => Net.Events.SYNC_EVENT_DATA;
}

public sealed class CSRotateEvent : CSMessage
{
    public override string GetEvent() => Net.Events.GET_ROTATE_EVENT_INFO;
}

public sealed class CSUpdateRotateEvent : CSMessage
{
    public override string GetEvent() => Net.Events.UPDATE_ROTATE_EVENT;
}

/// <summary>A piece of a picture among the rewards of opened cards.</summary>
public sealed class UIItemRewardOpenCard : AQItem
{
    public UIItemIcon sIcon = null!;
    public Label lAmount = null!;

    public void SetDataUI(int picture, int amount)
    {
        sIcon.SetIcon($"Picture_Item_{picture + 1}");
        sIcon.SetQuantity(amount);
        lAmount.Object.Parent!.Active = amount != 0;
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
