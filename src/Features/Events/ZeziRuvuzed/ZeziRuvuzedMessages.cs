namespace Quorvel.Game.Events;

/// <summary>The server's copy of the player's Zezi Ruvuzed.</summary>
public sealed class SCEventZeziRuvuzed : SCSeason<WrapperZeziRuvuzed, ZeziRuvuzed>
{
    public override string GetEvent() => Net.Events.EVENT_ZEZI_RUVUZED_2022;
}

/// <summary>The whole record after a change, and what changed in words.</summary>
public sealed class CSUpdateZeziRuvuzed : CSMessage, IEventRecord
{
    public string action = "";
    public ZeziRuvuzed ZeziRuvuzed;

    public override string GetEvent() => Net.Events.EVENT_ZEZI_RUVUZED_UPDATE_2022;
}
