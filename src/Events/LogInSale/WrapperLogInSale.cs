using System.Text;
using Simple;
using static Quorvel.Game.Events.define;

namespace Quorvel.Game.Events;

/// <summary>Keeps, saves and sends the record of one season's log-in sale. It stands in the context under the name of its type.</summary>
public sealed class WrapperLogInSale : IReConnect
{
    /// <summary>A record of another player is sent with a number below any that the server has.</summary>
    private const int SequenceOfStranger = -2;

    /// <summary>There from the first merge on.</summary>
    public ObscuredLogInSale client { get; private set; } = null!;

    public login_event_type type { get; private set; }

    /// <summary>What has changed since the last update, in words.</summary>
    public StringBuilder builder { get; } = new();

    /// <summary>The season's event that runs with this sale.</summary>
    public LogInSaleModule? Module { get; set; }

    public Action? OnEnd { get; set; }

    private string SaveKey => $"LogInSale{type}";

    public static WrapperLogInSale? Of(login_event_type type)
    {
        Center.Instance.By($"{type}").Get<WrapperLogInSale>(out var sale);
        return sale;
    }

    public void OnInitialize(login_event_type kind)
    {
        type = kind;
        if (StoredJson.Read<ObscuredLogInSale>(SaveKey, AntiCheat.GetString(SaveKey)) is { } saved) client = saved;
    }

    public void Save() => AntiCheat.SetString(SaveKey, StoredJson.Write((LogInSale)client));

    public void Sync(LogInSale server)
    {
        if (client != null && (client.id, client.code) == (server.id, server.code) && !server.foreUpdate && server.sequence < client.sequence)
        {
            client.remainTime = server.remainTime;
            Send();
            return;
        }

        client = server;
        Save();
    }

    public void Send()
    {
        client.sequence++;
        new CSEventLogInSale2022_Update { client = client, action = $"{type}{builder}" }.Send(false);
        builder.Clear();
    }

    public void SendAndSaveAndReload()
    {
        Send();
        Save();
        Announce();
    }

    public void OnReConnect()
    {
        builder.Append("on reconnect");
        if (client.code != CachePvp.Code) (client.sequence, client.code) = (SequenceOfStranger, CachePvp.Code);
        Send();
        // The next word of the server is held against what is saved.
        Save();
    }

    public string GetTag(string tag) => $"{nameof(WrapperLogInSale)}_{type}_{tag}";

    public void CallbackAfterSync() =>
        Center.Instance.GetOrCreate<ScheduleManager>()!.AddOverride(GetTag("end_in"), client.remainTime, left => left < 1, CountDown);

    public void Announce() => Messenger.Send(type, this);

    /// <summary>Days count from 0.</summary>
    public bool HasOpened(int day) => TimeServer.ToDay - client.dayStart >= day;

    /// <summary>How often each pack of a day was taken; empty for a day that the record lacks.</summary>
    public int[] TakenOn(int day) => client.packTime?.ElementAtOrDefault(day) ?? [];

    /// <summary>Each day's first pack is free.</summary>
    public bool HasFree(int day) => client.remainTime > 0 && NetworkUtil.HasServer && HasOpened(day) && TakenOn(day) is [0, ..];

    private void CountDown(long left)
    {
        client.remainTime = left;
        if (left > 0) return;
        Announce();
        OnEnd?.Invoke();
    }
}
