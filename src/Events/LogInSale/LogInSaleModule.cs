namespace Quorvel.Game.Events;

/// <summary>A season's log-in sale as an event: it runs while the sale does, and begins the sale's days.</summary>
public abstract class LogInSaleModule : IEWrapper
{
    public WrapperLogInSale wrapper { get; set; } = null!;

    public bool Available => wrapper?.client is { remainTime: > 0 };

    public EventState State => Available ? EventState.InEvent : EventState.Ended;

    /// <summary>The free packs that wait.</summary>
    public int Notices => Available ? Enumerable.Range(0, wrapper.client.packTime?.Length ?? 0).Count(wrapper.HasFree) : 0;

    /// <summary>The server's record has been merged.</summary>
    public abstract void CallbackAfterSync();

    /// <summary>False when today has been begun already.</summary>
    protected bool BeginDay()
    {
        if (!TimeServer.IsNewDay(wrapper.client.dayCurrent)) return false;
        wrapper.builder.Append("get new day");
        wrapper.client.dayCurrent = TimeServer.ToDay;
        return true;
    }
}
