namespace Quorvel.Game.Events;

/// <summary>The server's copy of the player's lucky draw.</summary>
public sealed class SCGaChaChristmas : SCMessage
{
    public GaCha info;

    public override string GetEvent() => Net.Events.GA_CHA_CHRISTMAS_2022;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        SetClock();
        var draw = Simple.Center.Instance.GetOrCreate<WrapperChristmasGaCha>()!;
        draw.Set(info, info.forceUpdate, info.remainTime);
        draw.Initialize();
    }
}

/// <summary>The whole lucky draw after a change, and what changed in words.</summary>
public sealed class CSUpdateGaChaChristmas(GaCha client, string action) : CSMessage, IEventRecord
{
    public string action = action;
    public GaCha client = client;

    public override string GetEvent() => Net.Events.GA_CHA_CHRISTMAS_UPDATE_2022;
}
