namespace Quorvel.Game.Events;

/// <summary>An event's whole record after a change, and what changed in words.</summary>
public abstract class CSEvent<C> : CSMessage, IEventRecord where C : CEvent
{
    public string action = "";
    public C? client;
}

/// <summary>The server's copy of an event's record: it sets the clock and starts the wrapper.</summary>
public abstract class SCEvent<C, W> : SCMessage where C : CEvent where W : class, IWrapper<C>, new()
{
    public C? client;

    public override void OnData()
    {
        if (status != SUCCESS || client == null) return;

        SetClock();
        Simple.Center.Instance.GetOrCreate<W>()!.Initialize(client);
    }
}
