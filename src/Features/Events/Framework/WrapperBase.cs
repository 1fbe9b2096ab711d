using System.Text;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>
/// A live event: its record, kept in step with the server, its countdown, and its icon and bubble at home. The parameters are its record,
/// the working copy, its popup, its icon, its own class and its update message.
/// </summary>
public abstract partial class WrapperBase<C, OC, P, UIE, W, CS> : IEWrapper, IBubbleItem<EventBubble>, IInject<IContext>, IInitialize, IForgotten, IWrapper<C>
    where C : CEvent where OC : OCEvent where P : BasePopup<P> where UIE : UIEBase where W : WrapperBase<C, OC, P, UIE, W, CS> where CS : CSEvent<C>, new()
{
    private const float UsualWindow = 0.2f;

    /// <summary>Seconds in which changes are gathered into one update; a change counts for the next window only.</summary>
    protected float timeDelaySend = UsualWindow;

    private readonly StringBuilder builder = new();
    private C? clientCache;
    private Chain? _window;
    private Action? actionOnSend;
    private bool _isForgotten;

    public IContext Context { get; set; } = Center.Instance;

    /// <summary>The working copy; there from the first merge on.</summary>
    public OC client { get; protected set; } = null!;

    public long remainTimeEnd { get; protected set; }

    /// <summary>A plain copy for screens; all reads of one frame share it.</summary>
    public C Client
    {
        get
        {
            if (clientCache == null) Chain.StartLasting().Play(DropCache());
            if (clientCache == null || clientCache.sequence < client.sequence) clientCache = Record();
            return clientCache;
        }
    }

    long IEWrapper.SecondsLeft => remainTimeEnd;

    public virtual bool Available => client != null && remainTimeEnd > 0;

    public virtual EventState State => Available ? EventState.InEvent : EventState.Ended;

    public virtual HighlightContentType HighlightContentType => HighlightAttribute.TypeOf(this);

    public virtual bool isShowBubble => true;

    public virtual int Notices => 0;

    protected virtual string nameBubble => "";

    /// <summary>Its name in the log of changes.</summary>
    protected virtual string prefix => "";

    private bool isSendRequested => _window is { Finished: false };

    private static string SaveKey => typeof(C).Name;

    public static string GetTag(string label) => $"{typeof(W).FullName}_{label}";

    public void OnForgotten()
    {
        _isForgotten = true;
        _window?.Stop();
    }

    public virtual void OnInitialize() => client = (StoredJson.Read<C>(SaveKey, AntiCheat.GetString(SaveKey))?.ToOCEvent() as OC)!;

    /// <summary>The server's record has come: one of the two copies wins, and the event runs.</summary>
    public virtual void Initialize(C server)
    {
        this.OpensFromHighlights(OpenFromHighlight);

        Merge(server);
        remainTimeEnd = server.remainTimeEnd;
        if (remainTimeEnd < 1) return;

        Context.GetOrCreate<ScheduleManager>(out var schedules);
        schedules!.AddOverride(GetTag("end_in"), remainTimeEnd, left => left < 1, CountDown);
        if (TimeServer.IsNewDay(client.day) || server.isNewDay)
        {
            client.day = (int)TimeServer.ToDay;
            GetNewDay();
        }

        OnInitComplete();
        Messages.Send(LiveEventNews.Opened, this);
    }

    public void SetMessage(string message) => builder.Append('[').Append(prefix).Append("] ").Append(message).Append('\n');

    /// <summary>Inside <see cref="Prefs.Together"/> it is part of that one write.</summary>
    public virtual void SaveOnClient() => AntiCheat.SetString(SaveKey, StoredJson.Write(Record()));

    /// <summary>
    /// Saves at once; the action runs, and the update leaves, when the window closes. The call that opens a window decides whether it sends.
    /// </summary>
    public virtual void SaveAndSend(bool send, Action? action = null)
    {
        if (_isForgotten) return;
        client.sequence++;
        SaveOnClient();
        if (action != null) actionOnSend = actionOnSend.Add(action);
        Log.Info($"-----Save and Send Wrapper Base: {GetType()}");
        if (!isSendRequested) _window = Chain.StartLasting().Wait(timeDelaySend, Clock.Real).Call(() => CloseWindow(send));
    }

    /// <summary>Tells its screens and red dots that something has changed; made to be the action of <see cref="SaveAndSend"/>.</summary>
    public void Announce() => Messenger.Send((W)this);

    public virtual void Handle(EventBubble bubble) => bubble.Show(nameBubble, OpenPopup);

    public virtual void Subscribe(IRoot root, EventSubscriber subscriber) => root.Place<UIE>(subscriber, this, GetTag("end_in"), OpenPopup);

    public virtual void UnSubscribe(IRoot root) => root.Remove<UIE>();

    protected abstract void GetNewDay();

    /// <summary>After every merge that leaves time to play.</summary>
    protected abstract void OnInitComplete();

    /// <summary>Where the button of its highlight leads.</summary>
    protected virtual void OpenFromHighlight() => HomeWays.Replace(typeof(P).Name, canBack: false);

    private void OpenPopup() => this.OpenPopupEvent<P>();

    private C Record() => (C)client.ToCEvent()!;

    private System.Collections.IEnumerator DropCache()
    {
        yield return null;
        clientCache = null;
    }

    private void Merge(C server)
    {
        if (MergeRule.UnlessBehind.KeepsLocal(client == null ? null : new(client.id, client.sequence, client.code),
            new(server.id, server.sequence, server.code), server.forceUpdate))
        {
            SetMessage("[sync from client]");
            SaveAndSend(send: true);
            return;
        }

        (client, clientCache) = ((OC)server.ToOCEvent()!, null);
        SaveOnClient();
    }

    private void CountDown(long left)
    {
        remainTimeEnd = left;
        if (left > 0) return;

        Announce();
        Messages.Send(LiveEventNews.Closed, this);
    }

    private void CloseWindow(bool send)
    {
        var actions = actionOnSend;
        (timeDelaySend, _window, actionOnSend) = (UsualWindow, null, null);
        actions?.Invoke();
        if (!send)
        {
            builder.Append('\n');
            return;
        }

        new CS { client = Record(), action = builder.ToString() }.Send(false);
        builder.Clear();
    }
}
