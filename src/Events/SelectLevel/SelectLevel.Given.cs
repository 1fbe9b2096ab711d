namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

/// <summary>Asks which such event there is.</summary>
public sealed class CSSelectLvEvent : CSMessage
{
    public override string GetEvent() => Net.Events.SELECT_LV_EVENT;
}

/// <summary>Asks for one event's details.</summary>
public sealed class CSSelectLvEventInfo(string code) : CSMessage
{
    public string code = code;

    public override string GetEvent() => Net.Events.SELECT_LV_EVENT_INFO;
}

/// <summary>Asks for its tickets.</summary>
public sealed class CSSelectLvEventTicket : CSMessage
{
    public override string GetEvent() => Net.Events.SELECT_LV_EVENT_TICKET;
}
