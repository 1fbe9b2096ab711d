namespace Quorvel.Game.Events;

/// <summary>The server's copy of the player's Zezi Ruvuzed.</summary>
public sealed class SCEventZeziRuvuzed : SCMessage
{
    public ZeziRuvuzed info;

    public override string GetEvent() => Net.Events.EVENT_ZEZI_RUVUZED_2022;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        TimeServer.totalSeconds = timeServer / 1000;
        var zezi = Simple.Center.Instance.GetOrCreate<WrapperZeziRuvuzed>()!;
        zezi.Set(info);
        zezi.Initialize();
    }
}

/// <summary>The whole record after a change, and what changed in words.</summary>
public sealed class CSUpdateZeziRuvuzed : CSMessage
{
    public string action = "";
    public ZeziRuvuzed ZeziRuvuzed;

    public override string GetEvent() => Net.Events.EVENT_ZEZI_RUVUZED_UPDATE_2022;
}
