namespace Quorvel.Game.Meta;

/// <summary>A popup with several offers under one clock. It fills itself when it is opened, and again for each new list.</summary>
public abstract class PackListPopup<T>(string newList) : BasePopupScale<T>, ITakesData where T : PackListPopup<T>
{
    public PackClock Clock = null!;

    private long? _secondsShown;

    protected abstract bool HasOffers { get; }

    protected abstract long SecondsLeft { get; }

    protected override void OnEnable()
    {
        _secondsShown = null;
        Listen(newList, _ => Refill());
        Refill();
    }

    protected override void OnUpdate()
    {
        if (SecondsLeft != _secondsShown) OnCountDown((_secondsShown = SecondsLeft).Value);
    }

    public bool Take(object? data) => HasOffers && SecondsLeft > 0;

    public virtual void OnCountDown(long seconds) => Clock.Show(seconds);

    protected static long TimeOf(string schedule) => Simple.Center.Instance.Get<ScheduleManager>()?.Get(schedule)?.tick ?? 0;

    protected abstract void Fill();

    /// <summary>Not from under a video, a purchase or its rewards.</summary>
    protected void CloseAtRest()
    {
        if (PopupStageManager.isTop(typeof(T)) && !Outside.Services.Store.IsBusy) OnClickBtnBack();
    }

    private void Refill()
    {
        if (HasOffers) Fill();
    }
}
