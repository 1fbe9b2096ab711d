/*
 * Passes three kinds of server answer on to whoever listens. Each class hands its own static News
 * to the base constructor, and the shared OnData publishes the message under it, so a listener
 * picks the kind by the News it subscribes to.
 */
namespace Quorvel.Game.Events;

public enum SelectLevelEvent { SelectLvEvent, SelectLvEventInfo, SelectLvEventTicket }

/// <summary>An answer of such an event; whoever waits for it reads the status.</summary>
public abstract class SCSelectLevelAnswer(News<SCSelectLevelAnswer> news) : SCMessage
{
    public const int TICKET_IS_EMPTY = 30, EVENT_IS_NOT_GOING_ON = 34;

    /// <summary>
    /// Sent whatever the status is, so listeners also hear of failures and must check the status
    /// before they use info or ticket.
    /// </summary>
    public override void OnData() => Messages.Send(news, this);
}

public sealed class SCSelectLvEvent() : SCSelectLevelAnswer(News)
{
    public static readonly News<SCSelectLevelAnswer> News = new(nameof(SelectLevelEvent.SelectLvEvent));

    public EventInfo? info;

    public override string GetEvent() => Net.Events.SELECT_LV_EVENT;
}

public sealed class SCSelectLvEventInfo() : SCSelectLevelAnswer(News)
{
    public static readonly News<SCSelectLevelAnswer> News = new(nameof(SelectLevelEvent.SelectLvEventInfo));

    public SelectLvEventInfo? info;

    public override string GetEvent() => Net.Events.SELECT_LV_EVENT_INFO;
}

public sealed class SCSelectLvEventTicket() : SCSelectLevelAnswer(News)
{
    public static readonly News<SCSelectLevelAnswer> News = new(nameof(SelectLevelEvent.SelectLvEventTicket));

    public int ticket;

    public override string GetEvent() => Net.Events.SELECT_LV_EVENT_TICKET;
}
