namespace Quorvel.Game.Events;

/// <summary>The server's copy of the player's Halloween.</summary>
public sealed class SCEventHalloween : SCMessage
{
    public int eventId;
    public Halloween.Client data;

    public override string GetEvent() => Net.Events.HALLOWEEN_2022_EVENT;

    public override void OnData()
    {
        if (status == SUCCESS) Simple.Center.Instance.GetOrCreate<WrapperHalloween>()!.Initialize(data, eventId);
    }
}

/// <summary>The whole record after a change, and what changed in words.</summary>
public sealed class CSHalloween_UpdateClient : CSMessage, IEventRecord
{
    public Halloween.Client data;
    public string action = "";

    public override string GetEvent() => Net.Events.HALLOWEEN_2022_UPDATE_CLIENT;
}
