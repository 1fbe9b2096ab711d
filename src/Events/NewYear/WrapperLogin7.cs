using Mp.Pvp;

namespace Quorvel.Game.Events;

/// <summary>A player's seven days at New Year.</summary>
public sealed class Login7
{
    public bool forceUpdate;

    /// <summary>Of the first six days.</summary>
    public List<RewardInfo> rewards = [];

    public ItemShop pack = new();
    public int remainTimeEndEvent;
    public string? code;
    public int sequence, lastDayLogin, dayClaim, packBuyNum;
}

/// <summary>The server's copy of that record.</summary>
public sealed class SCEventLogin7 : SCMessage
{
    public Login7? info;

    public override string GetEvent() => Net.Events.EVENT_LOGIN_7;

    public override void OnData()
    {
        if (status != SUCCESS || info == null) return;
        SetClock();
        EventCenter.GetToVerify<WrapperLogin7>(EData.Type.seven_day_login)?.Verify(info).Init();
    }
}

/// <summary>The whole record after a change, the change's name, and the same in words.</summary>
public sealed class CSUpdateLogin7(Login7 info, string action, string data) : CSMessage, IEventUpdate
{
    public Login7 info = info;
    public string action = action, data = data;

    public override string GetEvent() => Net.Events.EVENT_LOGIN_7_UPDATE;
}

/// <summary>A gift on each of seven days around New Year, and one pack.</summary>
public sealed partial class WrapperLogin7 : TiledEvent<NewYearLoginTile>
{
    public const int Days = 7;

    private string action = "", data = "";

    public Login7 info { get; private set; } = StoredJson.Read<Login7>(nameof(WrapperLogin7), AntiCheat.GetString(nameof(WrapperLogin7)))!;

    public override EData.Type Type => EData.Type.seven_day_login;
    public override bool Available => info is { remainTimeEndEvent: > 0 };
    public override int Notices => IsClaim && info.dayClaim < Days ? 1 : 0;

    /// <summary>Nothing was claimed today.</summary>
    public bool IsClaim => TimeServer.IsNewDay(info.lastDayLogin);

    public WrapperLogin7 Verify(Login7 server)
    {
        var isForced = server.forceUpdate;
        server.forceUpdate = false;
        if (!MergeRule.UnlessBehind.KeepsLocal(info == null ? null : new(0, info.sequence, info.code), new(0, server.sequence, server.code), isForced))
        {
            info = server;
            if (isForced) ConfirmRecord();
            else SaveOnClient();
            return this;
        }

        (info!.remainTimeEndEvent, info.pack.remainTime) = (server.remainTimeEndEvent, server.pack.remainTime);
        if (server.sequence < info.sequence) new CSUpdateLogin7(info, ACTION.SyncData, ACTION.SyncData).Send(false);
        return this;
    }

    public override void Init()
    {
        // The offers have no kind of their own for this event.
        IAPPackManager.Instance.PushEventPack(TypeEvent.All, info.packBuyNum < info.pack.buyNum ? [info.pack] : []);
        CountDown(CountDownType.NewYearEvent, info.remainTimeEndEvent, left =>
        {
            info.remainTimeEndEvent = (int)left;
            OnEndEvent?.Invoke(left);
        });
        Simple.Center.Instance.Add(this);
        Appear(info.remainTimeEndEvent);
    }

    public override void SaveOnClient() => AntiCheat.SetString(nameof(WrapperLogin7), StoredJson.Write(info));

    public override void Send()
    {
        info.sequence++;
        new CSUpdateLogin7(info, action, data).Send(false);
        SaveOnClient();
        (action, data) = ("", "");
    }

    /// <summary>The screen grants the day's gift.</summary>
    public void SetClaimToday()
    {
        (action, data) = (ACTION.UpdateData,
            $"[dayClaim: {info.dayClaim} -> {++info.dayClaim}][lastDayLogin: {info.lastDayLogin} -> {info.lastDayLogin = (int)TimeServer.ToDay}]");
        Send();
    }

    public override bool CountPack(string key, out bool isLeft)
    {
        isLeft = false;
        if (key != info.pack.key) return false;
        SetBuyPack(key, out isLeft);
        return true;
    }

    public void SetBuyPack(string key, out bool active)
    {
        active = true;
        if (key != info.pack.key) return;
        if (!(active = ++info.packBuyNum < info.pack.buyNum)) info.pack.Close();
        action = ACTION.BuyPack;
        Send();
    }

    /// <summary>The server insists on its copy until it has heard of one: a claim that is lost with the line would be offered again.</summary>
    private void ConfirmRecord()
    {
        action = ACTION.ConstructData;
        Send();
    }

    /// <summary>The names of its changes.</summary>
    public static class ACTION
    {
        public const string SyncData = "sync_data", ConstructData = "construct_data", UpdateData = "update_data", BuyPack = "buy_pack";
    }
}
