namespace Quorvel.Game.Events;

/// <summary>The kinds of the older events, and which of them may still start.</summary>
public static class EData
{
    public static readonly IReadOnlyDictionary<Type, bool> enable = new Dictionary<Type, bool>
    {
        [Type.login] = false, [Type.slot_machine] = false, [Type.halloween] = false, [Type.black_friday] = false, [Type.christmas] = false,
        [Type.seven_day_login] = true, [Type.rotate_machine] = false, [Type.lunar_new_year] = true, [Type.hunting] = true,
    };

    public enum Type { none, login, slot_machine, halloween, black_friday, christmas, seven_day_login, rotate_machine, lunar_new_year, hunting }
}

/// <summary>The register of the older events, one of each kind.</summary>
public static partial class EventCenter
{
    /// <summary>In the context, which forgets it with the account.</summary>
    public static Dictionary<EData.Type, EventWrapper> dict => Simple.Center.Instance.GetOrCreate<Dictionary<EData.Type, EventWrapper>>()!;

    /// <summary>The server's time is on its way. On a line that broke it is not: the player is told so, and may leave.</summary>
    public static bool IsWaiting => TimeServer.OnWaiting && NetManager.Instance.IsOnline;

    public static bool Exist => dict.Values.Any(wrapper => wrapper.Available);

    public static List<EData.Type> AllEventActive => [.. dict.Values.Where(wrapper => wrapper.Available).Select(wrapper => wrapper.Type)];

    public static T? Get<T>(EData.Type type) where T : EventWrapper => dict.GetValueOrDefault(type) as T;

    /// <summary>Made at its first use; none for a kind that is switched off.</summary>
    public static T? GetToVerify<T>(EData.Type type) where T : EventWrapper, new()
    {
        if (!EData.enable[type]) return null;
        if (!dict.ContainsKey(type)) dict[type] = new T();
        return Get<T>(type);
    }

    /// <summary>Tells an event that runs of the sale of a pack. False when it is none of its own.</summary>
    public static bool CountPack(EData.Type type, string key, out bool isLeft)
    {
        isLeft = false;
        return dict.GetValueOrDefault(type) is { Available: true } wrapper && wrapper.CountPack(key, out isLeft);
    }
}

/// <summary>One of the older events.</summary>
public abstract partial class EventWrapper
{
    public int dataType { get; private set; }

    public Action<long>? OnEndEvent { get; set; }

    public Action<long>? OnEndReward { get; set; }

    public Action<long>? OnWaitingStartCallBack { get; set; }

    public abstract EData.Type Type { get; }

    public abstract bool Available { get; }

    public abstract bool InEvent { get; }

    public virtual bool IsAllNotice => false;

    public abstract void Init();

    public abstract void Send();

    /// <summary>Counts the sale of one of its own packs, and tells whether more of it may be bought. False for any other pack.</summary>
    public virtual bool CountPack(string key, out bool isLeft) => isLeft = false;

    public virtual void SetInfo(EventWrapper other)
    {
    }

    public virtual void SaveOnClient()
    {
    }

    /// <summary>Keeps neither: the pages that follow the countdown stay with it.</summary>
    public EventWrapper Set(int type, Action<long>? callback) => this;

    public EventWrapper Set(int type)
    {
        dataType = type;
        return this;
    }
}

/// <summary>A run of an event that is played with tickets.</summary>
public class EventInfo
{
    public long id, startTimeRemain, endTimeRemain;
    public string? code, startDate, endDate;
    public int ticket, countRewarded, totalReward;
}

/// <summary>The same, with tickets that come back by themselves.</summary>
public sealed class SelectLvEventInfo : EventInfo
{
    public int maxTicket;
    public long gainDuration, refillRemain;
}

public sealed class SCEventTime : Behaviour;
