using Simple;

namespace Quorvel.Game.Events;

/// <summary>
/// An older event whose record is the server's. A request changes the record at once; the answer pays, or brings the record back.
/// It has an icon of its own in the column of events.
/// </summary>
public abstract class SubEventWrapper<TInfo, TIcon>(TInfo record) : EventWrapper, IEWrapper where TInfo : class, new() where TIcon : UIEBase
{
    private const float SecondsOfPatience = 5;

    private TInfo? _before;
    private double _askedAt;

    public TInfo info { get; private set; } = record;

    public override bool Available => RemainTime > 0;

    public override bool InEvent => Available;

    public EventState State => Available ? EventState.InEvent : EventState.Ended;

    public virtual int Notices => IsAllNotice ? 1 : 0;

    /// <summary>A request is on its way.</summary>
    public bool IsAsking => _before != null && Time.RealNow - _askedAt < SecondsOfPatience;

    public abstract long RemainTime { get; protected set; }

    protected abstract CountDownType Countdown { get; }

    private string EndTag => GetType().GetTag("end_in");

    /// <summary>The server's record has come: the first one opens the event.</summary>
    public void Register()
    {
        if (!EventCenter.dict.TryGetValue(Type, out var held) || held.GetType() != GetType()) EventCenter.dict[Type] = held = this;
        held.SetInfo(this);
        held.Init();
        Center.Instance.By($"{Type}").Add((IEWrapper)held);
        Messages.Send(LiveEventNews.PageOpened, Type);
        Messages.Send(LiveEventNews.Opened, (IEWrapper)held);
    }

    public override void SetInfo(EventWrapper other)
    {
        if (other is SubEventWrapper<TInfo, TIcon> same) info = same.info;
    }

    public override void Init()
    {
        TimeCountdownManager.Instance.InitCountDown(Countdown, RemainTime);
        TimeCountdownManager.Instance.AddCountDown(Countdown, Tick);
        Center.Instance.GetOrCreate<ScheduleManager>()!.AddOverride(EndTag, RemainTime, left => left < 1, null);
    }

    public void Subscribe(IRoot root, EventSubscriber subscriber) => root.Place<TIcon>(subscriber, this, EndTag, () => SubEventTile.Open(Type));

    public void UnSubscribe(IRoot root) => root.Remove<TIcon>();

    protected void Ask(int type, Action<TInfo> change)
    {
        (_before, _askedAt) = (Twin.Of<TInfo>(info), Time.RealNow);
        change(info);
        Set(type).Send();
    }

    /// <summary>True when the server has agreed.</summary>
    protected bool TakeAnswer(SCMessage answer)
    {
        var (before, isAgreed) = (_before, answer.status == SCMessage.SUCCESS);
        _before = null;
        if (isAgreed || before == null) return isAgreed;
        var seconds = RemainTime;
        info = before;
        RemainTime = seconds;
        EventScreens.Refuse(ScriptLocalization.error);
        Messages.Send(LiveEventNews.PageOpened, Type);
        return false;
    }

    private void Tick(long seconds)
    {
        RemainTime = seconds;
        OnEndEvent?.Invoke(seconds);
        if (seconds > 0) return;
        Messages.Send(LiveEventNews.PageClosed, Type);
        Messages.Send(LiveEventNews.Closed, this);
        TimeCountdownManager.Instance.RemoveCountdown(Countdown);
    }
}

/// <summary>The page of an older event: it counts down to the end, and shows the record again whenever the server has sent one.</summary>
public abstract class SubEventPage<TWrapper> : SubEventBase2020 where TWrapper : EventWrapper
{
    public Label lEndIn = null!;

    /// <summary>There while the page is shown for an event that runs.</summary>
    protected TWrapper? data { get; private set; }

    protected override void OnEnable()
    {
        if ((data = EventCenter.Get<TWrapper>(Type)) == null) return;
        data.OnEndEvent += ShowEnd;
        Listen(LiveEventNews.PageOpened, message =>
        {
            if (message.Data == Type) Reload(data);
        });
        Reload(data);
    }

    protected override void OnDisable() => data?.OnEndEvent -= ShowEnd;

    protected abstract void Reload(TWrapper wrapper);

    protected virtual void ShowEnd(long seconds) =>
        lEndIn.Text = seconds > 0
            ? ScriptLocalization.end_in.Replace("%{time}", $"[c][E34646]{EventScreens.Clock(seconds)}[-]") : ScriptLocalization.msg_event_ended;
}

/// <summary>A tile at home that leads to one of the older events.</summary>
public abstract class SubEventTile : UIEBase
{
    public static void Open(EData.Type type)
    {
        if (Presses.MayAct() && !EventScreens.TellsEnd(EventCenter.dict.GetValueOrDefault(type)))
            HomeWays.Replace(nameof(PopupEvent2020), canBack: false, type);
    }
}
