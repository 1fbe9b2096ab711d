using System.Text;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The week's medals: nearly everything earns some, less of them with each use of a day, and they unlock a track of rewards.</summary>
public sealed partial class WeeklyEvent : IInject<IContext>, IReConnect, IEWrapper, IBubbleItem<EventBubble>, IWeeklyMedals, IWeeklyPacks, ICountsPacks
{
    public const int Claimed = 1, ClaimedAsUnit = 2;

    private const string SaveKey = "WeeklyEvent+Client";
    private const int FirstKeptCount = 7, LastKeptCount = 10, UsesPerStep = 5;

    private readonly StringBuilder _builder = new();
    private Dictionary<string, int> keyIndex = [];

    public IContext Context { get; set; } = Center.Instance;

    /// <summary>There from the first merge on.</summary>
    public ObscuredClient client { get; private set; } = null!;

    public ObscuredServer server { get; set; } = new();

    /// <summary>The total that the toast at home has shown.</summary>
    public int medalCache { get; set; }

    public int aircraftType { get; private set; } = 1;

    public int wingType { get; private set; } = 1;

    public int wingmanType { get; private set; } = 1;

    public int medalCollectInGame => client.medalCollectInGame;

    public IReadOnlyList<string> listKeyIAP => server.listKeyIAP;

    public IReadOnlyList<int> listNumberIAP => server.listNumberIAP;

    public EventState State => server.state == 0 ? EventState.ComingSoon : Available ? EventState.InEvent : EventState.Ended;

    public bool Available => server.remainTime > 0;

    public bool MailsTheRest => true;

    public int Notices => Enumerable.Range(0, server.listReward.Count).Count(CanClaim);

    public static string TagBy(string tag) => $"{nameof(WeeklyEvent)}_{tag}";

    /// <summary>The ship, drone or wing that a reward of the track names; none for any other.</summary>
    public static HangarUnit? UnitOf(RewardInfo reward) =>
        (Named<AircraftTypeEnum>(reward) ?? Named<WingmanTypeEnum>(reward) ?? Named<WingTypeEnum>(reward)) is { } type ? HangarUnit.Of(type) : null;

    public void OnCreated()
    {
        var text = AntiCheat.GetString(SaveKey);
        client = StoredJson.Read<ObscuredClient>(SaveKey, text)!;
        if (client == null && text.Length > 0) Log.Error("========================== Loi parse Weekly Event ================ ");
    }

    public void Set(Client told)
    {
        if (MergeRule.WhenAhead.KeepsLocal(client == null ? null : MarkOf(client), MarkOf(told), told.forceUpdate))
        {
            SendOrNot("construct_data", send: true);
            return;
        }
        client = Twin.Of<ObscuredClient>(told);
        Save();
    }

    public void Initialize()
    {
        Construct();
        // A push in the middle of a level must not swallow the toast for what it has earned.
        if (keyIndex.Count == 0 || medalCache > client.medal) medalCache = client.medal;
        foreach (var unit in server.listReward.Select(UnitOf).OfType<HangarUnit>())
        {
            if (unit.Kind == ItemTypeEnum.Aircraft) aircraftType = unit.Number;
            else if (unit.Kind == ItemTypeEnum.Drone) wingmanType = unit.Number;
            else wingType = unit.Number;
        }
        keyIndex = server.listKey.Index().DistinctBy(key => key.Item).ToDictionary(key => key.Item, key => key.Index);
        if (TimeServer.IsNewDay(client.day)) BeginDay();
        Context.GetOrCreate<ScheduleManager>(out var schedules);
        schedules!.AddOverride(TagBy("end_in"), server.remainTime, left => left < 1, CountDown);
        Messages.Send(LiveEventNews.Opened, this);
        Messages.Send(nameof(EventName.EWeekly.OnUpdateMedal));
    }

    public int GetTimePlayMode(string key) => keyIndex.TryGetValue(key, out var index) ? client.listTime[index] : 0;

    /// <summary>Nothing for a key that the server does not list.</summary>
    public int GetAmountMedal(string key) => keyIndex.ContainsKey(key) && keyData.TryGetValue(key, out var source)
        ? source.Medals[Math.Clamp((GetTimePlayMode(key) - 1) / UsesPerStep, 0, source.Medals.Length - 1)]
        : 0;

    public void UpdateTime(string key, int plays)
    {
        if (!keyIndex.TryGetValue(key, out var index)) return;
        var before = client.listTime[index];
        if (keyData.GetValueOrDefault(key).Cap is > 0 and var cap && before > cap) return;
        var now = client.listTime[index] = before + plays;
        new CSWeeklyTimePlayUpdate
        {
            index = index, time = now, sequence = ++client.sequence, action = $"[ {key}|{server.listKey[index]} {before} -> {now}]"
        }.Send(false);
        Save();
    }

    public void Add(int medals, Why_SourceSink why, Where_SourceSink where, string detail) =>
        Credit(medals, $"{why}", $"{where}", detail, isLogged: medals != 0);

    public void AddPack(int vipPoints)
    {
        var key = vipPoints switch
        {
            >= 100 => Key.purchase_inapp_100,
            >= 50 => Key.purchase_inapp_50,
            >= 20 => Key.purchase_inapp_20,
            >= 10 => Key.purchase_inapp_10,
            >= 5 => Key.purchase_inapp_5,
            >= 2 => Key.purchase_inapp_2,
            _ => null,
        };
        if (key != null) Add(GetAmountMedal(key), Why_SourceSink.PurchaseIAP, Where_SourceSink.BuyIAP, "Buy Pack : " + key);
    }

    /// <summary>Counts as a change, or the server's copy would win the next merge without it.</summary>
    public void AddMedalCollectInGame(int medals)
    {
        client.medalCollectInGame += medals;
        client.sequence++;
        Save();
    }

    public bool CanClaim(int index) => client.listReceived[index] == 0 && client.medal >= server.listMedalRequired[index];

    public void Claim(int index, bool send, int state)
    {
        client.listReceived[index] = state;
        SendOrNot($"[ claim reward {index} 0 -> 1 ]", send);
    }

    public void SendOrNot(string text, bool send)
    {
        client.sequence++;
        _builder.Append(text);
        Save();
        if (send) new CSWeeklyClientUpdate { client = Twin.Of<Client>(client), action = _builder.ToString() }.Send(false);
        _ = send ? _builder.Clear() : _builder.Append('\n');
    }

    public void OnReConnect()
    {
        // The server would count the medals of a week that has ended for the one that runs.
        if (client == null || !Available) return;
        // Behind anything that the server can have of the new account.
        if (client.code != CachePvp.Code) (client.sequence, client.code) = (-3, CachePvp.Code);
        new CSWeeklyMedalUpdate { sequence = ++client.sequence, medal = client.medal, action = nameof(OnReConnect) }.Send(false);
        client.sequence++;
        new CSWeeklyClientUpdate { client = Twin.Of<Client>(client), action = nameof(OnReConnect) }.Send(false);
        // The next word of the server is held against what is saved. With less than was sent, the next change would be behind.
        Save();
    }

    public void JumpToEvent()
    {
        if (!Presses.MayAct()) return;
        if (State == EventState.InEvent) HomeWays.Show(nameof(Popup_Event_Weekly));
        else EventScreens.Refuse(ClosedText);
    }

    public void Subscribe(IRoot root, EventSubscriber subscriber) =>
        root.Place<UIEWeekly>(subscriber, this, State == EventState.InEvent ? TagBy("end_in") : "", JumpToEvent);

    public void UnSubscribe(IRoot root) => root.Remove<UIEWeekly>();

    public void Handle(EventBubble bubble) => bubble.Show("btn_EvenLoop_4", JumpToEvent);

    /// <summary>What stands in place of the clock while it does not run.</summary>
    internal string ClosedText => State == EventState.ComingSoon ? ScriptLocalization.label_coming_soon : ScriptLocalization.msg_event_ended;

    private static Enum? Named<T>(RewardInfo reward) where T : struct, Enum => Enum.IsDefined(typeof(T), reward.rs) ? Enum.Parse<T>(reward.rs) : null;

    private static RecordMark MarkOf(Client record) => new(record.season, record.sequence, record.code);

    private static bool Fit(List<int> list, int count, bool cuts)
    {
        var before = list.Count;
        if (before < count) list.AddRange(new int[count - before]);
        else if (cuts) list.RemoveRange(count, before - count);
        return list.Count != before;
    }

    private void Construct()
    {
        (client.listTime, client.listReceived) = (client.listTime ?? [], client.listReceived ?? []);
        if (!(Fit(client.listTime, server.listKey.Count, cuts: true) | Fit(client.listReceived, server.listReward.Count, cuts: false))) return;
        client.sequence++;
        SendOrNot("construct_data", send: true);
    }

    private void BeginDay()
    {
        (client.day, client.medalCollectInGame) = ((int)TimeServer.ToDay, 0);
        client.sequence++;
        for (var i = 0; i < client.listTime.Count; i++)
            if (i is < FirstKeptCount or > LastKeptCount) client.listTime[i] = 0;
        SendOrNot("get new day", send: true);
    }

    private void Credit(int medals, string why, string where, string detail, bool isLogged)
    {
        if (!Available) return;
        var before = client.medal;
        client.medal += medals;
        client.sequence++;
        Save();
        new CSWeeklyMedalUpdate { sequence = client.sequence, medal = client.medal, action = $"[ {why} | medal {before} -> {client.medal} ]" }.Send(false);
        // Only a whole record waits for the next line, and the week may end before.
        if (!NetManager.Instance.IsOnline) new CSWeeklyClientUpdate { client = Twin.Of<Client>(client), action = why }.Send(false);
        if (isLogged)
            new CSResourceLog($"{FlowType_SourceSink.Source}", why, where, $"{Currency_SourceSink.WeeklyMedal}", medals, detail, before,
                client.medal).Send(false);
        Messages.Send(nameof(EventName.EWeekly.OnUpdateMedal));
        Messenger.Send(this);
    }

    private void CountDown(long left)
    {
        server.remainTime = left;
        if (left < 1) Messages.Send(LiveEventNews.Closed, this);
    }

    private void Save() => AntiCheat.SetString(SaveKey, StoredJson.Write<Client>(client));
}
