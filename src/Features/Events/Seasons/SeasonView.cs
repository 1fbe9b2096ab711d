using Simple;

namespace Quorvel.Game.Events;

/// <summary>A part of a season's screen: it shows the event when it appears, and again whenever the event announces itself.</summary>
public abstract class SeasonView<W> : SimpleBehaviour, ICastReward where W : class
{
    /// <summary>There while the event runs, which is the only time its screens open.</summary>
    protected static W wrapper => Center.Instance.Get<W>()!;

    protected override void OnEnable()
    {
        Messenger.Subscribe<W>(OnEvent);
        Refresh();
    }

    protected override void OnDisable() => Messenger.UnSubscribe<W>(OnEvent);

    public abstract void OnEvent(W season);

    protected static void Open(Type popup)
    {
        if (Presses.MayAct()) SeasonPopups.Find(popup)?.ShowPopup();
    }

    protected void Refresh()
    {
        if (wrapper is { } season) OnEvent(season);
    }
}

/// <summary>A season's main popup: it counts down to the end, and has music of its own.</summary>
public abstract class SeasonPopup<P> : BasePopupScale<P> where P : SeasonPopup<P>
{
    private const float SecondsOfLastDay = 3;

    public Label lCountDown = null!;
    [SoundName] public string soundBG = "";

    private readonly ScheduleWatch _end = new();

    protected abstract string EndTag { get; }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (!SeenToday.Has(GetType().Name)) TellLastDay();
        SeenToday.Add(GetType().Name);
        _end.Follow(EndTag, OnCountDown);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _end.Drop();
    }

    public override System.Collections.IEnumerator OnShowPopup()
    {
        if (soundBG.Length > 0) SoundManager.PlayScreenBG(soundBG);
        return base.OnShowPopup();
    }

    public override System.Collections.IEnumerator OnHidePopup()
    {
        SoundManager.LeaveScreenBG(soundBG);
        return base.OnHidePopup();
    }

    public override void OnForceClosePopup()
    {
        SoundManager.LeaveScreenBG(soundBG);
        base.OnForceClosePopup();
    }

    /// <summary>Who still looks at the event when it ends is told so.</summary>
    public virtual void OnCountDown(long seconds) =>
        lCountDown.Text = seconds > 0 ? ScriptLocalization.end_in.WithTime(seconds) : ScriptLocalization.msg_event_ended;

    /// <summary>What he has collected can be traded today, and is nothing tomorrow.</summary>
    private void TellLastDay()
    {
        if (Center.Instance.All<SeasonEvent>().Any(season =>
            season.Popups.Main == GetType() && season is { Available: true, Surplus: > 0, SecondsToSpend: <= TimeServer.SecondsPerDay }))
            Notifier.Tell(ScriptLocalization.season_last_day, clickSuccess: true, SecondsOfLastDay);
    }
}

/// <summary>A popup that tells a new tier.</summary>
public interface ITierUpPopup
{
    void Set(int tier, Type? from);
}

/// <summary>Tells a new tier, and leads to the pass. It stands on the piece "SeasonTierUp".</summary>
public abstract class SeasonTierUp<P, W> : BasePopup<P>, ITierUpPopup where P : BasePopup<P> where W : class, ISeasonPass
{
    public Label lTier = null!;
    public Button btnGoToPass = null!;

    public int tier { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        btnGoToPass.Clicked.Add(OnClickGotoPass);
    }

    public void Set(int tier, Type? from) => lTier.Number = this.tier = tier;

    public void OnClickGotoPass()
    {
        if (!Presses.MayAct() || Center.Instance.Get<W>()?.Popups is not { } popups) return;
        OnClickBtnBack();
        SeasonPopups.WhenFree(() =>
        {
            if (!PopupStack.IsTopType(popups.Pass) && SeasonPopups.Find(popups.Pass) is { } pass) ShowPass(pass, popups.Main);
        });
    }

    /// <summary>Whatever lies over the season's main popup goes.</summary>
    protected virtual void ShowPass(PopupBase pass, Type main)
    {
        if (PopupStack.ToArray().Any(main.IsInstanceOfType)) PopupStack.ForceCloseAllPopupsAbove(main);
        pass.ShowPopup();
    }
}
