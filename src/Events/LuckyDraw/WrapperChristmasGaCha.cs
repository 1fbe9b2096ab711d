/*
 * Keeps the player's record of the draw and carries each change to storage and server. Set merges
 * the server's copy with the local one and must come before Initialize, which sizes the wheel
 * arrays, begins a new day and starts the countdown. Changes write their words into a shared
 * builder through SetMessage; Commit then raises the sequence, saves and sends, and Changed also
 * announces to listeners. Spending lollipops and adding stars skip this, because a spin does its
 * own saving and sending.
 */
using System.Text;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The lucky draw beside Christmas: lollipops spin a wheel, spins pay stars for its shop, and daily missions pay hats for a track.</summary>
[Highlight(HighlightContentType.LuckyChristmas, "highlight_lucky_christmas", "lollipop")]
public sealed partial class WrapperChristmasGaCha : IEWrapper, IBubbleItem<EventBubble>, IReConnect, ICollectPieces, IMissionReceiver
{
    private const int SequenceOfStranger = -2;

    /// <summary>
    /// Gathers the words of changes until Send clears them, so several changes may travel in one
    /// record.
    /// </summary>
    private readonly StringBuilder _builder = new();
    private CollectionPiecesLogic? _collectionPiecesLogic;

    /// <summary>
    /// Without a stored record there is no working copy until Set takes the server's, hence the
    /// null tests in Available and Set.
    /// </summary>
    public WrapperChristmasGaCha() =>
        client = StoredJson.ReadValue<GaCha>(nameof(WrapperChristmasGaCha), AntiCheat.GetString(nameof(WrapperChristmasGaCha))) is { } saved ? saved : null!;

    /// <summary>The working copy; there from the first merge on.</summary>
    public ObscuredGaCha client { get; private set; }

    public long remainTime { get; private set; }
    public long SecondsLeft => remainTime;
    public bool Available => client != null && remainTime > 0;
    public EventState State => Available ? EventState.InEvent : EventState.Ended;
    public bool isShowBubble => true;
    public bool MailsTheRest => true;

    /// <summary>
    /// Affordable adds at most 1 however many lollipops there are; Exchange is not part of the sum.
    /// </summary>
    public int Notices => Affordable + Mission + Achievement + Collection;

    /// <summary>Counts for red dots.</summary>
    public int Spin => client.lollipop;

    /// <summary>1 while the lollipops pay for the next spin: later ones cost more.</summary>
    public int Affordable => client.lollipop >= SpinPrice ? 1 : 0;

    public int Mission => MissionNotify.Sum();
    public int Collection => CollectionPiecesLogic.CollectionNotify.Count(state => state == CollectionPiecesLogic.Ready);
    public int Achievement => AchievementState();
    public int Exchange => ExchangeState();

    public static string EndTag => typeof(WrapperChristmasGaCha).GetTag(SeasonEvent.EndLabel);
    public static float[] RatioPiece { get; } = CollectionPiecesLogic.InitRate(UIChristmasCollection.SourceCollected);

    public CollectionPiecesLogic CollectionPiecesLogic
    {
        // The logic is built once, but its two arrays are handed over on every access: Set may
        // replace client, and the logic would otherwise go on writing to the abandoned record.
        get
        {
            var logic = _collectionPiecesLogic ??= new()
            {
                SetMessage = SetMessage, SaveAndSend = Changed, IDCollectionWrapper = nameof(TypeEvent.Christmas),
                Source = UIChristmasCollection.SourceCollected, ListRateCollection = RatioPiece,
            };
            (logic.ProgressCollection, logic.StageCollection) = (client.progressCollection!, client.stageCollection!);
            return logic;
        }
    }

    /// <summary>
    /// Takes the remaining time in either case, then keeps one of the two records by comparing id,
    /// sequence and code. If the local one stays, it is sent to the server and nothing is saved.
    /// </summary>
    public void Set(ObscuredGaCha server, bool forceUpdate, long remainTime)
    {
        this.OpensFromHighlights(() => HomeWays.Replace(nameof(Popup_EventGaChaChristmas), canBack: false));
        this.remainTime = remainTime;
        if (MergeRule.WhenAhead.KeepsLocal(client == null ? null : new(client.id, client.sequence, client.code), new(server.id, server.sequence, server.code),
            forceUpdate))
        {
            SetMessage("sync data from client to server");
            Send();
            return;
        }

        // Taking over the server's copy is no change of the player's, so the sequence is not
        // raised.
        client = server;
        Save();
    }

    public void Initialize()
    {
        // A missing or too short array is replaced by an empty one, not extended. This must
        // precede BeginDay, which saves and sends the record.
        if (client.reward is not { Length: >= Slots }) client.reward = new RewardInfo?[Slots];
        if (client.wheelTime is not { Length: >= Slots }) client.wheelTime = new int[Slots];
        // Runs before the time check, so a new day is begun even when no time remains.
        if (TimeServer.IsNewDay(client.day)) BeginDay();
        if (remainTime < 1) return;

        Center.Instance.GetOrCreate<ScheduleManager>()!.AddOverride(EndTag, remainTime, left => left < 1, CountDown);
        RewardKinds.HandOverWaiting();
        Messages.Send(LiveEventNews.Opened, this);
        Announce();
    }

    public void SetMessage(string text) => _builder.Append('[').Append(text).Append(']');

    public void SequenceNext() => client.sequence++;

    public void Save() => AntiCheat.SetString(nameof(WrapperChristmasGaCha), StoredJson.Write((GaCha)client));

    public void Send()
    {
        SendRecord();
        _builder.Clear();
    }

    /// <summary>The end of a change: counts it, saves and sends.</summary>
    public void Commit()
    {
        // Raised first, so that the stored and the sent record carry the same new number.
        SequenceNext();
        Save();
        Send();
    }

    public void Announce() => Messenger.Send(this);

    public void OnReConnect()
    {
        SetMessage("On ReConnect");
        // A record with another code takes the current one and restarts at -2, so the next Commit
        // makes it -1. Nothing is saved here, and the words stay in the builder for the next Send.
        if (client.code != CachePvp.Code) (client.sequence, client.code) = (SequenceOfStranger, CachePvp.Code);
        SendRecord();
    }

    public void Handle(EventBubble bubble) => bubble.Show("UI5_Home_IconEvent_LuckyChirstmas", OpenPopup);

    public void Subscribe(IRoot root, EventSubscriber subscriber) => root.Place<UIEGaChaChristmas>(subscriber, this, EndTag, OpenPopup);

    public void UnSubscribe(IRoot root) => root.Remove<UIEGaChaChristmas>();

    /// <summary>Only counts: the spin saves.</summary>
    public void AddStar(int value, string why)
    {
        // Logged before the change, because LogFlow takes the old balance: with 100 stars and 40
        // added it reports 100 and 140.
        LogFlow(FlowType_SourceSink.Source, why, Currency_SourceSink.StarGaChaChristmas, value, "add star", client.star);
        // The addition happens inside the message text, evaluated left to right, so removing the
        // message would remove the change. Spending lowers star alone; BeginDay clears the day's
        // board total.
        SetMessage($"star: {client.star} -> {client.star += value}");
        SetMessage($"star leader board: {client.starLeaderBoard} -> {client.starLeaderBoard += value}");
        SetMessage($"star leader board day: {client.starLeaderBoardDay} -> {client.starLeaderBoardDay += value}");
    }

    /// <summary>Stars among rewards. They may also come by mail, where no spin saves them.</summary>
    public void TakeStars(int value, string why)
    {
        AddStar(value, why);
        // A spin passes this reason and commits by itself; for any other reason the stars are
        // saved and sent here.
        if (why != nameof(Why_SourceSink.PlayGaChaChristmas)) Changed();
    }

    public void SubtractStar(int value, string why)
    {
        LogFlow(FlowType_SourceSink.Sink, why, Currency_SourceSink.StarGaChaChristmas, value, "exchange star", client.star);
        SetMessage($"star:{why}: {client.star} -> {client.star -= value}");
        Changed();
    }

    /// <summary>
    /// Saves, sends and announces at once, unlike SubtractLollipop, whose caller must do so.
    /// </summary>
    public void AddLollipop(int value, string why)
    {
        LogFlow(FlowType_SourceSink.Source, why, Currency_SourceSink.LollipopGaChaChristmas, value, "currency for gacha", client.lollipop);
        SetMessage($"lollipop:{why}: {client.lollipop} -> {client.lollipop += value}");
        Changed();
    }

    /// <summary>Only counts: the spin saves.</summary>
    public void SubtractLollipop(int value, string why)
    {
        LogFlow(FlowType_SourceSink.Sink, why, Currency_SourceSink.LollipopGaChaChristmas, value, "", client.lollipop);
        SetMessage($"lollipop: {client.lollipop} -> {client.lollipop -= value}");
    }

    public void AddHat(int value, Why_SourceSink why)
    {
        LogFlow(FlowType_SourceSink.Source, $"{why}", Currency_SourceSink.ChristmasHat, value, "", client.hat);
        SetMessage($"hat:{why}:{client.hat}->{client.hat += value}");
        Changed();
    }

    /// <summary>How many rows of the star shop can be bought now.</summary>
    public int ExchangeState() => CHARGE_SHOP.Where((row, i) => client.star >= row.Price && client.chargeTime![i] < row.Limit).Count();

    /// <summary>
    /// Works out the new balance itself, so it must be given the balance from before the change.
    /// </summary>
    private static void LogFlow(FlowType_SourceSink flow, string why, Currency_SourceSink currency, int amount, string detail, int before) =>
        LogServerManager.LogResource(flow, why, Where_SourceSink.Event, currency, amount, detail, before,
            flow == FlowType_SourceSink.Source ? before + amount : before - amount);

    private void CountDown(long left)
    {
        // Set before the news goes out, so listeners already find Available false and State Ended.
        remainTime = left;
        if (left > 0) return;

        Announce();
        Messages.Send(LiveEventNews.Closed, this);
    }

    private void Changed()
    {
        // Listeners are told last, when the change is already stored and sent.
        Commit();
        Announce();
    }

    private void SendRecord() => new CSUpdateGaChaChristmas(client, $"[GaCha Christmas]{_builder}").Send(false);

    private void OpenPopup() => this.OpenPopupEvent<Popup_EventGaChaChristmas>();
}
