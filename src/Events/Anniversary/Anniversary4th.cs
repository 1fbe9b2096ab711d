using Mp.Pvp;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>What of the anniversary is saved. The records have neither owner nor day, so the save names both.</summary>
public sealed class DataEventAnniversay4thCache
{
    public Anniversary4thClient? Anniversary4ThClient;
    public Anniversary4thBack30? Anniversary4ThBack30;
    public Anniversary4thGrateful? Anniversary4ThGrateful;
    public string? owner;
    public long day;
}

/// <summary>Three weeks in May: pictures from boxes in levels, fifteen login days, a shop, and two gifts.</summary>
public sealed class Anniversary4th : IInject<IContext>, IEWrapper, IBubbleItem<EventBubble>, IReConnect, IAnniversaryBoxes
{
    public const int LoginDays = 15;

    internal const string SaveKey = "Data_Event_Anni5th";
    private const string StarOfPlainBox = "5";

    private DataEventAnniversay4thCache? cache;
    private string _owner = CachePvp.Code;

    public IContext Context { get; set; } = Center.Instance;

    public ObscuredAnniversary4thClient? client { get; private set; }

    public ObscuredAnniversary4thServer? server { get; set; }

    public ObscuredAnniversary4thBack30? back30 { get; private set; }

    public ObscuredAnniversary4thGrateful? grateful { get; private set; }

    public EventState State =>
        server == null ? EventState.InReward : server.tag == 0 ? EventState.ComingSoon : server.timeEventLogin > 0 ? EventState.InEvent : EventState.Ended;

    public bool Available => server is { timeEventLogin: > 0 };

    public HighlightContentType HighlightContentType => HighlightContentType.None;

    public bool isShowBubble => true;

    public bool MailsTheRest => true;

    /// <summary>Login days and gifts that wait, and the prize of a full collection.</summary>
    public int Notices => Days + Gifts;

    public int Days => IsOpen ? DaysToClaim : 0;

    public int Gifts => Back + Thanks + Album;

    public int Back => IsOpen && back30 is { isReceived: 0 } ? 1 : 0;

    public int Thanks => IsOpen && grateful is { isReceived: 0 } ? 1 : 0;

    public int Album => IsOpen && HasAllPictures && client!.isReceivedSpecial == 0 ? 1 : 0;

    public int DaysToClaim => Math.Min(server!.loginDayReward, LoginDays) - client!.loginDayRewarded;

    public bool HasAllPictures => client!.numPictures is { Count: > 0 } pictures && pictures.TrueForAll(count => count > 0);

    private bool IsOpen => State == EventState.InEvent && client != null;

    int IAnniversaryBoxes.numBoxInday => client?.numBoxInday ?? 0;

    long IAnniversaryBoxes.timeEventAnniCollect => server?.timeEventAnniCollect ?? 0;

    IReadOnlyList<int> IAnniversaryBoxes.numPictures => client?.numPictures ?? [];

    IReadOnlyList<int> IAnniversaryBoxes.list4Picture => server?.list4Picture ?? [];

    IReadOnlyList<RewardInfo> IAnniversaryBoxes.boxRewards => server?.boxRewards ?? [];

    IReadOnlyList<float> IAnniversaryBoxes.boxPercent => server?.boxPercent ?? [];

    public static string GetTag(string tag) => $"{nameof(Anniversary4th)}_{tag}";

    /// <summary>What a reward of the event really is: random cards and engine boxes are drawn before they are shown.</summary>
    public static IReward Resolve(RewardInfo reward) =>
        HBP_UI_Generator.GetReward(EngineSupport.IsBoxEngine(reward) && reward.data.Length == 0 ? new(reward.rs, reward.ra, StarOfPlainBox) : reward);

    IReward IAnniversaryBoxes.Picture(int number) => new Anniversary.Picture(number, 1, Anniversary.Picture.Kind);

    void IAnniversaryBoxes.Keep(int picture)
    {
        if (client?.numPictures is not { } pictures || picture >= pictures.Count) return;
        pictures[picture]++;
        Send();
    }

    public void Init()
    {
        if (server == null) return;
        Context.GetOrCreate<ScheduleManager>(out var schedules);
        schedules!.AddOverride(GetTag("end_in"), server.timeEventLogin, left => left < 1, left =>
        {
            if ((server.timeEventLogin = left) > 0) return;
            Messenger.Send(this);
            Messages.Send(LiveEventNews.Closed, this);
        });
        schedules.AddOverride(GetTag("end_in_reward"), server.timeEventAnniCollect, left => left < 1, left =>
        {
            if ((server.timeEventAnniCollect = left) < 1) Messenger.Send(this);
        });
    }

    public void SetDataAnniClient(Anniversary4thClient told)
    {
        cache = GetDataCache();
        if (!told.forceUpdate && cache.Anniversary4ThClient is { } kept && told.sequence < kept.sequence && kept.id == told.id)
        {
            // What the server has not heard of stays, but yesterday's boxes and offers are over.
            if (TimeServer.IsNewDay(cache.day))
                (kept.numBoxInday, kept.resetShop, kept.rewardShopCache, cache.day) = (told.numBoxInday, told.resetShop, told.rewardShopCache,
                    TimeServer.ToDay);
            client = kept;
            Send();
            return;
        }

        client = told;
        if (told.forceUpdate) Save();
        else Save(told, null, null);
    }

    public void SetDataAnni30(Anniversary4thBack30 told)
    {
        cache = GetDataCache();
        if (IsAhead(cache.Anniversary4ThBack30, told)) new CSUpdateAnniversary4thBack30(back30 = cache.Anniversary4ThBack30!).Send(false);
        else Save(null, null, back30 = told);
    }

    public void SetDataAnniGrateful(Anniversary4thGrateful told)
    {
        cache = GetDataCache();
        if (IsAhead(cache.Anniversary4ThGrateful, told)) new CSUpdateAnniversary4thGrateful(grateful = cache.Anniversary4ThGrateful!).Send(false);
        else Save(null, grateful = told, null);
    }

    /// <summary>Nothing of another player's.</summary>
    public DataEventAnniversay4thCache GetDataCache() =>
        StoredJson.Read<DataEventAnniversay4thCache>(SaveKey, AntiCheat.GetString(SaveKey)) is { } kept && kept.owner == CachePvp.Code ? kept : new();

    public void Save() => Save(Plain<Anniversary4thClient>(client), Plain<Anniversary4thGrateful>(grateful), Plain<Anniversary4thBack30>(back30));

    public void Save(Anniversary4thClient? record, Anniversary4thGrateful? thanks, Anniversary4thBack30? back)
    {
        cache ??= GetDataCache();
        cache.Anniversary4ThClient = record ?? cache.Anniversary4ThClient;
        cache.Anniversary4ThGrateful = thanks ?? cache.Anniversary4ThGrateful;
        cache.Anniversary4ThBack30 = back ?? cache.Anniversary4ThBack30;
        (cache.owner, cache.day) = (CachePvp.Code, TimeServer.ToDay);
        AntiCheat.SetString(SaveKey, StoredJson.Write(cache));
    }

    /// <summary>Without a line nobody else says that yesterday's boxes, offers and refill are over.</summary>
    public void BeginDay()
    {
        if (client == null || cache == null || !TimeServer.IsNewDay(cache.day)) return;
        (client.numBoxInday, client.resetShop, client.rewardShopCache) = (0, 0, []);
        Save();
        Messenger.Send(this);
    }

    /// <summary>After each change of the player's record.</summary>
    public void Send()
    {
        client!.sequence++;
        new CSUpdateAnniversary4th(client).Send(false);
        Save();
        Messenger.Send(this);
    }

    /// <summary>One of the day's boxes was picked up.</summary>
    public void CountBox()
    {
        if (client == null) return;
        BeginDay();
        client.numBoxInday++;
        Send();
    }

    /// <summary>Claims a gift; none when it has been claimed.</summary>
    public List<IReward>? Open(AnniversaryGift? gift)
    {
        if (gift is not { isReceived: 0, rewardInfos: { } rewards }) return null;
        (gift.isReceived, gift.sequence) = (1, gift.sequence + 1);
        if (gift == back30) new CSUpdateAnniversary4thBack30(back30).Send(false);
        else new CSUpdateAnniversary4thGrateful(grateful!).Send(false);
        Save();
        Messenger.Send(this);
        return rewards.ConvertAll(Resolve);
    }

    public void OnReConnect()
    {
        DropOthers();
        if (grateful != null) new CSUpdateAnniversary4thGrateful(grateful).Send(false);
        if (back30 != null) new CSUpdateAnniversary4thBack30(back30).Send(false);
        // Yesterday's record would tell the server that today has begun; what it lacks of it, it hears at the merge.
        if (client != null && cache != null && !TimeServer.IsNewDay(cache.day)) new CSUpdateAnniversary4th(client).Send(false);
    }

    public void Subscribe(IRoot root, EventSubscriber subscriber) =>
        root.Place<UIEAnniversary4th>(subscriber, this, GetTag("end_in"), () => OpenPopup(alsoAfterEnd: true));

    public void UnSubscribe(IRoot root) => root.Remove<UIEAnniversary4th>();

    public void Handle(EventBubble bubble) => bubble.Show("UI5_Home_IconPack_Birthday", () => OpenPopup(alsoAfterEnd: false));

    internal static Anniversary4th At(long serverMilliseconds)
    {
        TimeServer.totalSeconds = serverMilliseconds / 1000;
        var party = Center.Instance.GetOrCreate<Anniversary4th>()!;
        party.DropOthers();
        return party;
    }

    /// <summary>Another player has logged in: what the one before him had is not his.</summary>
    private void DropOthers()
    {
        if (_owner == CachePvp.Code) return;
        _owner = CachePvp.Code;
        client = null;
        server = null;
        back30 = null;
        grateful = null;
        cache = null;
    }

    private static T? Plain<T>(object? copy) where T : class, new() => copy == null ? null : Twin.Of<T>(copy);

    private static bool IsAhead(AnniversaryGift? kept, AnniversaryGift told) => kept != null && told.sequence < kept.sequence && kept.id == told.id;

    /// <summary>While its icon still stands there, gifts can be claimed.</summary>
    private void OpenPopup(bool alsoAfterEnd)
    {
        if (!Presses.MayAct()) return;
        if (State is EventState.InEvent or EventState.InReward || (alsoAfterEnd && State == EventState.Ended)) HomeWays.Show(nameof(PopupAnniversary4th));
        else Notifier.Tell(State == EventState.ComingSoon ? ScriptLocalization.label_coming_soon : ScriptLocalization.msg_event_ended, clickSuccess: true);
    }
}

public sealed class AnniversaryDay : IDailyReset
{
    public void ResetDay() => Center.Instance.Get<Anniversary4th>()?.BeginDay();
}
