namespace Quorvel.Game.Events;

/// <summary>The server's copy of the player's Christmas.</summary>
public sealed class SCEventChristmas : SCSeason<WrapperChristmas, Christmas>
{
    public override string GetEvent() => Net.Events.EVENT_CHRISTMAS_2022;
}

/// <summary>The whole record after a change, and what changed in words.</summary>
public sealed class CSUpdateChristmas : CSMessage, IEventRecord
{
    public string action = "";
    public Christmas christmas;

    public override string GetEvent() => Net.Events.EVENT_CHRISTMAS_UPDATE_2022;
}
