using System.Text;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>Two weeks in March: missions fill a track of the day, whose stones pay for rolls on a board of prizes.</summary>
public sealed partial class Carnival : IInject<IContext>, IEWrapper, IBubbleItem<EventBubble>, IReConnect
{
    public const string KEY = "Carnival_key";

    private const string DailyLogin = "daily_login";
    private const int SequenceOfNewOwner = -2;

    private readonly StringBuilder _builder = new();
    private int _cacheSequence;

    public IContext Context { get; set; } = Center.Instance;

    /// <summary>There from the first message on.</summary>
    public ObscuredCarnivalClient client { get; private set; } = null!;

    public Server server { get; private set; } = null!;

    /// <summary>The board as it is shown and granted: a card that was picked for a box stands in the box's place.</summary>
    public List<RewardInfo> realRewards { get; private set; } = [];

    public EventState State => server.tag == 0 ? EventState.ComingSoon
        : server.remainTimeEndEvent >= 1 ? EventState.InEvent
        : server.remainTimeEndReward < 1 ? EventState.Ended : EventState.InReward;

    public bool Available => server is { remainTimeEndReward: > 0 };

    /// <summary>Of its missions; marks can be claimed a little longer.</summary>
    public long SecondsLeft => server?.remainTimeEndEvent ?? 0;

    public HighlightContentType HighlightContentType => HighlightContentType.None;

    public bool isShowBubble => true;

    /// <summary>Marks that can be claimed, and missions as long as they run.</summary>
    public int Notices => State is not (EventState.InEvent or EventState.InReward) ? 0
        : (State == EventState.InEvent ? MissionManager.Of(MissionManager.CarnivalTag)?.NotifyCount ?? 0 : 0)
            + Enumerable.Range(0, server.mPoints.Count).Count(mark => MarkStage(mark) == MarkReady);

    public static string GetTag(string tag) => $"{nameof(Carnival)}_{tag}";

    public void OnCreated()
    {
        if (StoredJson.Read<Client>(KEY, AntiCheat.GetString(KEY)) is { } saved) client = Twin.Of<ObscuredCarnivalClient>(saved);
    }

    public void Set(Server told) => server = told;

    public void Set(Client told)
    {
        // A record of a later run also outlasts the server's, so that a late message takes nothing back.
        RecordMark? mine = client == null ? null : MarkOf(client) with { Run = Math.Min(client.id, told.id) };
        if (MergeRule.WhenAhead.KeepsLocal(mine, MarkOf(told), told.forceUpdate))
        {
            SendOrNot("construct_data", send: true);
            return;
        }

        client = Twin.Of<ObscuredCarnivalClient>(told);
        Save();
    }

    public void Initialize()
    {
        Construct();
        GetNewDay();
        if (realRewards.Count != server.homeRewards.Count)
        {
            realRewards = CopyOf(server.homeRewards);
            RecallPicks();
        }
        StartMissions();
        Context.GetOrCreate<ScheduleManager>(out var schedules);
        schedules!.AddOverride(GetTag("end_in"), server.remainTimeEndEvent, left => left < 1, left =>
        {
            if ((server.remainTimeEndEvent = left) < 1) Messages.Send(nameof(EventName.Rio.EndEvent));
        });
        schedules.AddOverride(GetTag("end_in_reward"), server.remainTimeEndReward, left => left < 1, left =>
        {
            if ((server.remainTimeEndReward = left) < 1) Messages.Send(LiveEventNews.Closed, this);
        });
        _cacheSequence = client.sequence;

        // At midnight the track begins anew, also before the eyes of who looks at it.
        Messages.Send(nameof(EventName.Rio.RioMark));
        Messages.Send(nameof(EventName.Rio.RioStone));
    }

    /// <summary>Makes the record fit what the server has set.</summary>
    public void Construct()
    {
        var isChanged = client.mData?.Count != server.dailyMissions.Count;
        if (isChanged) client.mData = NewMissions();
        isChanged |= Fit(client.rHomeStage ??= [], server.homeRewards.Count) | Fit(client.rStoneStage ??= [], server.mRewards.Count);
        if (isChanged) SendOrNot("construct_data", send: true);
    }

    /// <summary>Points and marks are the day's; stones and the board stay.</summary>
    public void GetNewDay()
    {
        if (!TimeServer.IsNewDay(client.day)) return;
        (client.day, client.mark, client.mData) = ((int)TimeServer.ToDay, 0, NewMissions());
        foreach (var login in client.mData.Where(state => state.key == DailyLogin)) login.progress = 1;
        for (var i = 0; i < client.rStoneStage!.Count; i++) client.rStoneStage[i] = 0;
        SendOrNot("new_day", send: true);
    }

    /// <summary>Notes a change. One that is not sent is neither saved: it leaves with the next.</summary>
    public void SendOrNot(string text, bool send)
    {
        client.sequence++;
        _builder.Append(text).Append('\n');
        if (send) SendNow();
    }

    public void Save()
    {
        PassToOwner();
        AntiCheat.SetString(KEY, StoredJson.Write<Client>(client));
    }

    public void OnReConnect()
    {
        if (client == null) return;
        PassToOwner();
        new CSUpdateRioClient(nameof(OnReConnect), Twin.Of<Client>(client)).Send(false);
    }

    public void Subscribe(IRoot root, EventSubscriber subscriber) => root.Place<UIERioCarnival>(subscriber, this, GetTag("end_in"), Open);

    public void UnSubscribe(IRoot root) => root.Remove<UIERioCarnival>();

    public void Handle(EventBubble bubble) => bubble.Show("UI5_Home_Carnival_Laber_1", Open);

    private static RecordMark MarkOf(Client record) => new(record.id, record.sequence, record.code);

    private static List<RewardInfo> CopyOf(List<RewardInfo> board) => board.ConvertAll(reward => new RewardInfo(reward.rs, reward.ra, reward.dt));

    // A list that is too long stays so.
    private static bool Fit(List<int> flags, int count)
    {
        var isOther = flags.Count != count;
        while (flags.Count < count) flags.Add(0);
        return isOther;
    }

    private void SendNow()
    {
        new CSUpdateRioClient(_builder.ToString(), Twin.Of<Client>(client)).Send(false);
        _cacheSequence = client.sequence;
        _builder.Clear();
        Save();
    }

    private List<HBPMissionData> NewMissions() => server.dailyMissions.ConvertAll(mission => new HBPMissionData { key = mission.key });

    private void PassToOwner()
    {
        if (client.code != CachePvp.Code) (client.sequence, client.code) = (SequenceOfNewOwner, CachePvp.Code);
    }

    private void Open()
    {
        if (!Presses.MayAct()) return;
        if (State is EventState.InEvent or EventState.InReward) HomeWays.Show(nameof(Popup_Event_Rio_2022));
        else Notifier.Tell(State == EventState.ComingSoon ? ScriptLocalization.label_coming_soon : ScriptLocalization.msg_event_ended, clickSuccess: true);
    }
}
