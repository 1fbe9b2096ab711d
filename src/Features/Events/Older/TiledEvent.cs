namespace Quorvel.Game.Events;

/// <summary>An older event whose record is the game's own. A tile in the column of events leads to its page.</summary>
public abstract class TiledEvent<TIcon> : EventWrapper, IEWrapper where TIcon : UIEBase
{
    public override bool InEvent => Available;
    public EventState State => Available ? EventState.InEvent : EventState.Ended;
    public abstract int Notices { get; }

    private string EndTag => GetType().GetTag(SeasonEvent.EndLabel);

    public void Subscribe(IRoot root, EventSubscriber subscriber) => root.Place<TIcon>(subscriber, this, EndTag, () => SubEventTile.Open(Type));

    public void UnSubscribe(IRoot root) => root.Remove<TIcon>();

    /// <summary>Tells home and the popup of the older events that it runs for so long.</summary>
    protected void Appear(long seconds)
    {
        if (seconds < 1) return;
        Simple.Center.Instance.GetOrCreate<ScheduleManager>()!.AddOverride(EndTag, seconds, left => left < 1, null);
        Tell(LiveEventNews.PageOpened, LiveEventNews.Opened);
    }

    /// <summary>The tick keeps the record's time; when that ends the event, home hears of it.</summary>
    protected void CountDown(CountDownType countdown, long seconds, Action<long> tick)
    {
        TimeCountdownManager.Instance.InitCountDown(countdown, seconds);
        TimeCountdownManager.Instance.AddCountDown(countdown, left =>
        {
            tick(left);
            if (left > 0) return;
            TimeCountdownManager.Instance.RemoveCountdown(countdown);
            if (!Available) Tell(LiveEventNews.PageClosed, LiveEventNews.Closed);
        });
    }

    private void Tell(News<EData.Type> page, News<IEWrapper> home)
    {
        Messages.Send(page, Type);
        Messages.Send(home, this);
    }
}
