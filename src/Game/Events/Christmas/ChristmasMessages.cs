namespace Quorvel.Game.Events;

/// <summary>The server's copy of the player's Christmas.</summary>
public sealed class SCEventChristmas : SCMessage
{
    public Christmas info;

    public override string GetEvent() => Net.Events.EVENT_CHRISTMAS_2022;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        TimeServer.totalSeconds = timeServer / 1000;
        var christmas = Simple.Center.Instance.GetOrCreate<WrapperChristmas>()!;
        christmas.Set(info);
        christmas.Initialize();
    }
}

/// <summary>The whole record after a change, and what changed in words.</summary>
public sealed class CSUpdateChristmas : CSMessage
{
    public string action = "";
    public Christmas christmas;

    public override string GetEvent() => Net.Events.EVENT_CHRISTMAS_UPDATE_2022;
}
