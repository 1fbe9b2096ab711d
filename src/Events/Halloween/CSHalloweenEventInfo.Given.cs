namespace Mp.Pvp;

/// <summary>Asks for the Halloween of the older events.</summary>
public sealed class CSHalloweenEventInfo : CSMessage
{
    public override string GetEvent() => Events.SELECT_LV_EVENT_INFO;
}
