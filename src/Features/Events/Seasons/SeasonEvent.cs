using System.Text;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>
/// A season with a pass, daily missions and achievements. Events derive from <see cref="SeasonWrapper{W,OC,TIcon}"/>; screens need only this.
/// </summary>
public abstract partial class SeasonEvent : IEWrapper, IBubbleItem<EventBubble>, IInject<IContext>, IMissionReceiver, ISeasonPass, ILevelListener
{
    public const string EndLabel = "end_in";

    /// <summary>Lower than any sequence of the server, so that its copy wins the next merge.</summary>
    protected const int SequenceOfStranger = -1;

    /// <summary>What has changed since the last update, in words.</summary>
    protected readonly StringBuilder builder = new();

    private FlownDays? _flown;

    public IContext Context { get; set; } = Center.Instance;

    /// <summary>The working copy; there from the first merge on.</summary>
    public abstract SeasonRecord Record { get; }

    public abstract SeasonPopups Popups { get; }

    public abstract int Order { get; }
    public virtual bool Available => Record is { remainTimeEndEvent: > 0 };
    public virtual EventState State => Available ? EventState.InEvent : EventState.Ended;
    public virtual HighlightContentType HighlightContentType => HighlightAttribute.TypeOf(this);
    public virtual int Notices => Pass + Mission + Achievement;
    public bool isShowBubble => true;
    public string EndDate => Record.endDate ?? "";
    public long SecondsLeft => Record.remainTimeEndEvent;

    /// <summary>Some can still be traded in for a few days after the last of play.</summary>
    public virtual long SecondsToSpend => SecondsLeft;

    public bool MailsTheRest => true;
    public string EndTag => GetType().GetTag(EndLabel);

    public int DaysFlown => Flown.Count;

    protected abstract string BubblePicture { get; }

    private FlownDays Flown => _flown ??= new(GetType().Name, () => Record.remainTimeEndEvent);

    public void OnLevelEnd(LevelNotice level)
    {
        if (State == EventState.InEvent) Flown.Hear(level);
    }

    public void SetMessage(string message) => builder.Append(message).Append('\n');

    public abstract void Save();

    /// <summary>Raises the sequence and sends the record with the log of changes.</summary>
    public virtual void Send()
    {
        Record.sequence++;
        SendRecord();
    }

    /// <summary>Tells its screens and red dots that something has changed.</summary>
    public abstract void Announce();

    /// <summary>The end of every change.</summary>
    public virtual void Commit(bool announces = true)
    {
        Save();
        Send();
        if (announces) Announce();
    }

    public void Handle(EventBubble bubble) => bubble.Show(BubblePicture, OpenPopup);

    public abstract void Subscribe(IRoot root, EventSubscriber subscriber);

    public abstract void UnSubscribe(IRoot root);

    /// <summary>The whole record as its update message.</summary>
    protected abstract CSMessage UpdateMessage(string log);

    /// <summary>Begins a new day, if one is due.</summary>
    protected abstract void CheckNewDay();

    protected abstract void OpenPopup();

    protected void SendRecord()
    {
        UpdateMessage(builder.ToString()).Send(false);
        builder.Clear();
    }

    /// <summary>Follows every merge: the new day, the countdown to the end, and the word to home.</summary>
    public virtual void Initialize()
    {
        CheckNewDay();
        if (!Available) return;

        // Some stay open for claims after their last day of play.
        Context.GetOrCreate<ScheduleManager>(out var schedules);
        if (Record.remainTimeEndEvent > 0) schedules!.AddOverride(EndTag, Record.remainTimeEndEvent, left => left < 1, CountDown);
        RewardKinds.HandOverWaiting();
        Announce();
        Messages.Send(LiveEventNews.Opened, this);
    }

    /// <summary>After a change of account the record goes out so that the server's copy wins.</summary>
    protected void SendAfterReconnect()
    {
        CountReconnect();
        SendRecord();
    }

    protected void CountReconnect(int sequenceOfStranger = SequenceOfStranger)
    {
        Record.sequence++;
        if (Record.code != CachePvp.Code) (Record.sequence, Record.code) = (sequenceOfStranger, CachePvp.Code);
    }

    private void CountDown(long left)
    {
        Record.remainTimeEndEvent = left;
        if (left > 0) return;
        Announce();
        Messages.Send(LiveEventNews.Closed, this);

        // Play is over, but what was won still waits: home gets its way in back.
        if (Available) Messages.Send(LiveEventNews.Opened, this);
    }
}

/// <summary>A season's model; the parameters are its own class, its working copy, its popup and its icon.</summary>
public abstract class SeasonWrapper<W, OC, P, TIcon> : SeasonEvent where W : SeasonWrapper<W, OC, P, TIcon> where OC : SeasonRecord where P : BasePopup<P>
    where TIcon : UIEBase
{
    public OC client { get; protected set; } = null!;

    public sealed override SeasonRecord Record => client;

    public static string GetTag(string label) => typeof(W).GetTag(label);

    public sealed override void Announce() => Messenger.Send((W)this);

    public override void Subscribe(IRoot root, EventSubscriber subscriber) => root.Place<TIcon>(subscriber, this, EndTag, OpenPopup);

    public override void UnSubscribe(IRoot root) => root.Remove<TIcon>();

    protected override void OpenPopup() => this.OpenPopupEvent<P>();

    /// <summary>One of the two copies wins. The times are always the server's: a saved countdown has stood still since.</summary>
    protected void Merge(OC server)
    {
        this.OpensFromHighlights(() => HomeWays.Replace(typeof(P).Name, canBack: false));
        var isForced = server.forceUpdate;

        // It orders this merge alone: kept in a record, it would go back to the server.
        server.forceUpdate = false;
        if (MergeRule.UnlessBehind.KeepsLocal(client == null ? null : new(client.id, client.sequence, client.code),
            new(server.id, server.sequence, server.code), isForced))
        {
            (client!.remainTimeEndEvent, client.endDate, client.forceUpdate) = (server.remainTimeEndEvent, server.endDate, false);
            OnKeptLocal(server);
            return;
        }

        client = server;
        Save();
    }

    /// <summary>The device's copy has won, and the server is to hear it.</summary>
    protected virtual void OnKeptLocal(OC server)
    {
        builder.Append("sync client to sever");
        Send();
    }
}
