/*
 * Keeps one season's login calendar in step between the server, the local save and the views.
 * SCEvent15Login finds or creates the season's wrapper, loads the saved record and hands over the
 * server's; OnSet picks one of the two, opens a new day if one has begun and starts the countdown.
 * Changes to gifts and days end in Send, which raises the sequence, reports, saves and then tells
 * the listeners. The text gathered by SetMessage travels with the next report and is cleared by
 * it. Views should ask IsAvailable or CanClaim first, because there may be no record yet.
 */
using System.Text;
using Simple;
using static Quorvel.Game.Events.define;

namespace Quorvel.Game.Events;

/// <summary>The fifteen gifts of one season. A new day opens only when all before it are claimed; days in a row earn a gift of their own.</summary>
public sealed class WrapperEvent15Login : IInject<IContext>, IReConnect
{
    public const int MinStreak = 3;
    /// <summary>
    /// Stored in reward and streakClaim, where 0 means not yet claimed.
    /// </summary>
    public const int AsOrigin = 1, AsReplacement = 2;

    private readonly StringBuilder builder = new();

    public IContext Context { get; set; } = Center.Instance;

    public ObscuredEvent15Login? client { get; private set; }

    public login_event_type type { get; private set; }

    /// <summary>
    /// Without a record the comparison with null is false, so true also promises that client is
    /// there.
    /// </summary>
    public bool IsAvailable => client?.remainTime > 0;

    /// <summary>1 while the last open day waits.</summary>
    public int Day => IsAvailable && client is { reward: { } days, dayClaim: > 0 and var open } && open <= days.Length && days[open - 1] == 0 ? 1 : 0;

    /// <summary>1 while the streak's gift waits.</summary>
    public int Streak => IsAvailable && client is { streak: >= MinStreak, streakClaim: 0 } ? 1 : 0;

    private string SaveKey => KeyOf(type);

    internal static string KeyOf(login_event_type kind) => $"Event15Login_{kind}";

    /// <summary>None while that season has no calendar.</summary>
    public static WrapperEvent15Login? Of(login_event_type kind)
    {
        Center.Instance.By($"{kind}").Get<WrapperEvent15Login>(out var wrapper);
        return wrapper;
    }

    /// <summary>How many gifts wait in that season's calendar.</summary>
    public static int GiftsOf(login_event_type kind) => Of(kind) is { } calendar ? calendar.Day + calendar.Streak : 0;

    public string GetTag(string tag) => $"{nameof(WrapperEvent15Login)}_{type}_{tag}";

    public EventState GetStage() => IsAvailable ? EventState.InEvent : EventState.Ended;

    public void Initialize(login_event_type kind)
    {
        type = kind;
        // SaveKey is built from type, which therefore has to be set first. When nothing is saved,
        // the present record stays.
        if (StoredJson.Read<Event15Login>(SaveKey, AntiCheat.GetString(SaveKey)) is { } saved) client = saved;
    }

    public void InitWrapper(login_event_type kind)
    {
        // A wrapper that already has this kind keeps its live record instead of reading the saved
        // one again.
        if (kind != type) Initialize(kind);
    }

    public void OnSet(Event15Login server)
    {
        // The rule compares id, sequence and code of both records and heeds forceUpdate. When the
        // local one is kept, only the remaining time is taken from the server, and the record is
        // sent back with a higher sequence.
        if (MergeRule.UnlessOverruled.KeepsLocal(client == null ? null : new(client.id, client.sequence, client.code),
            new(server.id, server.sequence, server.code), server.forceUpdate))
        {
            client!.remainTime = server.remainTime;
            SetMessage("[sync from client -> server]");
            Send();
        }
        else
        {
            client = server;
            Save();
        }
        // Done after the choice, so the new day is opened on whichever record was kept.
        if (TimeServer.IsNewDay(client.day)) BeginDay(client, (int)TimeServer.ToDay);
        Context.GetOrCreate<ScheduleManager>(out var schedules);
        schedules!.AddOverride(GetTag("end_in"), client.remainTime, left => left < 1, CountDown);
    }

    /// <summary>
    /// day counts from 0: with dayClaim 3 the indexes 0 to 2 can be claimed. ElementAtOrDefault
    /// gives 0 beyond the end too, which is why the length is checked as well.
    /// </summary>
    public bool CanClaim(int day) => IsAvailable && day < client!.dayClaim && client.reward?.ElementAtOrDefault(day) == 0 && day < client.reward.Length;

    /// <summary>Grant its gift in the same write.</summary>
    public void ClaimDay(int day, bool isOrigin)
    {
        // Ask CanClaim first: nothing is checked here, and a missing record or an index outside
        // the array throws.
        client!.reward![day] = isOrigin ? AsOrigin : AsReplacement;
        SetMessage($"[ claim {day}: 0 => {client.reward[day]}]");
        Send();
    }

    public void ClaimStreak(bool isOrigin, object cell)
    {
        client!.streakClaim = isOrigin ? AsOrigin : AsReplacement;
        SetMessage($"[ claim streak: {cell}");
        Send();
    }

    public void SetMessage(string text) => builder.Append(text);

    public void Send()
    {
        // Raised before the report and the save, so that both carry the same number. The listeners
        // come last and so read the finished record.
        client!.sequence++;
        builder.Insert(0, type);
        Report();
        Save();
        Messenger.Send(this, type);
    }

    public void Save() => AntiCheat.SetString(SaveKey, StoredJson.Write((Event15Login)client!));

    public void OnReConnect()
    {
        if (client == null) return;
        // A record that bears another player code takes the present one, and its sequence falls to
        // -1.
        if (client.code != CachePvp.Code) (client.sequence, client.code) = (-1, CachePvp.Code);
        Report();
    }

    private void Report()
    {
        new CSEvent15Login_Update { type = (int)type, event15Login = client!, action = builder.ToString() }.Send(false);
        builder.Clear();
    }

    private void BeginDay(ObscuredEvent15Login record, int today)
    {
        var days = record.reward ?? [];
        // The index of the first unclaimed gift, or the last index when there is none, or 0 for an
        // empty list.
        var firstUnclaimed = Array.IndexOf(days, 0) is >= 0 and var found ? found : Math.Max(0, days.Length - 1);
        // With four days open and claimed, the first unclaimed index is 4, equal to dayClaim, so a
        // fifth opens. Had the third been left, the index would be 2 and dayClaim would stay 4.
        // With all fifteen claimed, 14 does not equal 15 and nothing more opens.
        var open = record.dayClaim + (firstUnclaimed == record.dayClaim && record.dayClaim <= days.Length ? 1 : 0);
        // A record of day 100 goes on with its streak on day 101; on day 102 it starts again at 1.
        var isInRow = record.day + 1 == today;
        var streak = isInRow ? $"[ streak : {record.streak} => {record.streak + 1} ]" : $"[ refresh streak : {record.streak} => 1 ]";
        // Written before the assignment below, since it quotes the old values. That assignment
        // also sets streakClaim to 0, so a streak of at least MinStreak earns its gift again on
        // each new day.
        SetMessage($"[ day : {record.day} => {today} ]\n{streak}\n[ dayClaim : {record.dayClaim} => {open}]");
        (record.day, record.dayClaim, record.streak, record.streakClaim) = (today, open, isInRow ? record.streak + 1 : 1, 0);
        Send();
    }

    private void CountDown(long left)
    {
        client!.remainTime = left;
        // Sent only at the end of the time, so that the views switch to the ended state; the ticks
        // before it change the record silently.
        if (left < 1) Messenger.Send(this, type);
    }
}

public sealed class SCEvent15Login : SCMessage
{
    public int type;
    public Event15Login? event15Login;

    public override string GetEvent() => Net.Events.EVENT_15_LOGIN;

    public override void OnData()
    {
        var kind = (login_event_type)type;
        if (status != SUCCESS || event15Login == null) return;
        // The number comes from the server and a cast accepts any integer, so a kind outside these
        // four must not create a wrapper.
        if (kind is not (login_event_type.module_of_summer or login_event_type.module_of_halloween or login_event_type.module_of_christmas
            or login_event_type.module_of_zezi_ruvuzed)) return;
        Center.Instance.By($"{kind}").GetOrCreate<WrapperEvent15Login>(out var wrapper);
        // The saved record has to be loaded before OnSet, which would otherwise have nothing local
        // to compare and would take the server's.
        wrapper!.Initialize(kind);
        wrapper.OnSet(event15Login);
    }
}

public sealed class CSEvent15Login_Update : CSMessage, IEventUpdate
{
    public int type;
    public Event15Login? event15Login;
    public string action = "";

    public override string GetEvent() => Net.Events.EVENT_15_LOGIN_UPDATE;
}

/// <summary>The red dot of one season's calendar: it counts Day, Streak or both.</summary>
public sealed class Event15DayNotify : Notify<WrapperEvent15Login>
{
    protected override void OnEnable()
    {
        base.OnEnable();
        Messenger.Subscribe<WrapperEvent15Login, login_event_type>(OnChange);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Messenger.UnSubscribe<WrapperEvent15Login, login_event_type>(OnChange);
    }

    private void OnChange(WrapperEvent15Login wrapper, login_event_type kind)
    {
        // Messages of every season arrive here; by holds the name of the one that this dot counts.
        if ($"{kind}" == by) Invoker(wrapper);
    }
}

/// <summary>A calendar as home sees an event. It has no icon: its season shows it.</summary>
public sealed class WrapperEvent15LoginUIExpand(WrapperEvent15Login wrapper) : IEWrapper, IBubbleItem<EventBubble>
{
    /// <summary>
    /// Also Ended when there is no record yet, since IsAvailable is false then.
    /// </summary>
    public EventState State => wrapper.GetStage();

    public bool Available => wrapper.IsAvailable;

    public void Handle(EventBubble bubble)
    {
    }
}
