using Mp.Pvp;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The older lunar event, a page of <see cref="PopupEvent2020"/>. Its pass has tiers and a gift box, but no rewards of its own.</summary>
public sealed partial class WrapperLunar : TiledEvent<LunarEventTile>, ILunarEvent, ISeasonPass, ICountsChests, ISendAfterClaim, IMissionReceiver
{
    public static string PASS_NAME => WrapperLNY.PASS_NAME;

    private const string Collected = "many_item_from_popup_claim", Sync = "sync_data";
    private const int PacksInChain = 4;

    private string action = "", message = "", total_message = "";

    public Lunar info { get; private set; } = StoredJson.Read<Lunar>(nameof(WrapperLunar), AntiCheat.GetString(nameof(WrapperLunar)))!;

    public override EData.Type Type => EData.Type.lunar_new_year;
    public override bool Available => info is { remainTimeEndReward: > 0 };
    public override int Notices => IsAchievementNotice || Ticket > 0 ? 1 : 0;

    public long SecondsLeft => info.remainTimeEndEvent;

    public int levelPlay { get; set; }
    public double ShownAt { get; set; }
    public int HighestLevel => info.level;
    public bool NeedSend => total_message.Length > 0;

    public WrapperLunar Verify(Lunar server)
    {
        var isForced = server.forceUpdate;
        server.forceUpdate = false;
        if (!MergeRule.WhenAhead.KeepsLocal(info == null ? null : new(0, info.sequence, info.code), new(0, server.sequence, server.code), isForced))
        {
            info = server;
            SaveOnClient();
            return this;
        }

        (info!.remainTimeEndEvent, info.remainTimeEndReward, info.endDate) = (server.remainTimeEndEvent, server.remainTimeEndReward, server.endDate);
        if (info.shopPack.Count != server.shopPack.Count) info.shopPack = server.shopPack;
        foreach (var (mine, told) in info.shopPack.Zip(server.shopPack)) mine.remainTime = told.remainTime;
        new CSUpdateLunar(info, Sync, Sync).Send(false);
        return this;
    }

    public override void Init()
    {
        Construct();
        GetNewDay();
        InitCountDown();
        IAPPackManager.Instance.PushEventPack(TypeEvent.Lunar, info.shopPack);
        Center.Instance.Add(this);
        RewardKinds.HandOverWaiting();
        Appear(info.remainTimeEndReward);
        Post();
    }

    public void Construct()
    {
        if (info.level != 0) return;
        info.level = 1;
        Send("construct_data", "");
    }

    public void GetNewDay()
    {
        if (!TimeServer.IsNewDay(info.lastDayLogin)) return;
        (info.flower, info.lastDayLogin) = (Math.Max(info.flower, info.maxFlowerBonus), (int)TimeServer.ToDay);
        Send("new_day", "");
    }

    public void InitCountDown()
    {
        CountDown(CountDownType.LunarEndEvent, info.remainTimeEndEvent, left =>
        {
            info.remainTimeEndEvent = left;
            OnEndEvent?.Invoke(left);
        });
        CountDown(CountDownType.LunarEndReward, info.remainTimeEndReward, left =>
        {
            info.remainTimeEndReward = left;
            OnEndReward?.Invoke(left);
        });
    }

    public override void SaveOnClient() => AntiCheat.SetString(nameof(WrapperLunar), StoredJson.Write(info));

    public override void Send()
    {
        info.sequence++;
        SaveOnClient();
        new CSUpdateLunar(info, action, message).Send(false);
        (action, message) = ("", "");
    }

    public void Send(string action, string message)
    {
        (this.action, this.message) = (action, message == Collected ? total_message : message);
        if (message == Collected) total_message = "";
        Send();
    }

    void ISendAfterClaim.Send() => Send("currency_update", Collected);

    public void UnlockLevel()
    {
        if (levelPlay != info.level) return;
        UpdateAchievement("defeat_dancing_lion", 1, sendsNow: true);
        Tell("level_update", "level", levelPlay, ++info.level, sendsNow: true);
    }

    public void AddMission(MissionReport report)
    {
        if (Available && report.Key == "fight_dancing_lion") UpdateAchievement(report.Key, report.Value, sendsNow: true);
    }

    /// <summary>A level is about to be flown.</summary>
    public void Set(GameContext.ModeGamePlay mode)
    {
        if (mode == GameContext.ModeGamePlay.Events) UpdateAchievement("play_event_stage", 1, sendsNow: true);
    }

    public override bool CountPack(string key, out bool isLeft)
    {
        isLeft = false;
        if (info.shopPack.Find(pack => pack.key == key && pack.IsActive()) is not { } own) return false;
        SetIAP(own, out isLeft);
        return true;
    }

    /// <summary>A pack that is sold out hands over to the next.</summary>
    public void SetIAP(ItemShop pack, out bool active)
    {
        if (!(active = --pack.buyNum > 0) && info.shopPack.IndexOf(pack) is >= 0 and < PacksInChain and var place)
        {
            pack.active = 0;
            info.shopPack.ElementAtOrDefault(place + 1)?.active = 1;
        }

        Send("iap_update", "");
    }

    private static void Post() => Messages.Send(nameof(EventName.Event.OnUpdateData));

    /// <summary>A line that is not sent now is saved all the same, and leaves with the rest of its claim.</summary>
    private void Tell(string change, string name, int before, int after, bool sendsNow)
    {
        var line = define.message.built_in_from_to(name, $"{before}", $"{after}");
        if (sendsNow)
        {
            Send(change, line);
            return;
        }

        total_message += line + "\n";
        SaveOnClient();
    }
}
