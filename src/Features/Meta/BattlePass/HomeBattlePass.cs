using System.Text;
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>The battle pass: the player's record of the season, kept in step with the server, and the daily and weekly missions.</summary>
public sealed partial class HomeBattlePass : IReConnect, ISendAfterClaim
{
    public const string SaveKey = "home_batle_pass_client_key";
    public const int SwapsPerDay = 2;

    private const int TiersPerBonus = 5;

    private readonly StringBuilder action = new();

    // What running events have added to the season's tiers.
    private readonly List<(List<RewardInfo> Rewards, RewardInfo Bonus)> _shares = [];

    private HBPServer _season = new();
    private int cacheSequence;

    /// <summary>None until the server has told of a season.</summary>
    public static HomeBattlePass? Current => Center.Instance.Get<HomeBattlePass>();

    public ObscuredHBPClient client { get; private set; } = null!;

    /// <summary>The season has ended, and the server has not yet told of the next one: what is bought now would go with the old record.</summary>
    public bool IsOver => _season.remainTime < 1;

    public bool NeedSend => cacheSequence < client.sequence;

    /// <summary>The same, said to a player who wants to claim or buy: what was reached comes by mail.</summary>
    public bool TellsEnd()
    {
        if (IsOver) Notifier.Tell(ScriptLocalization.msg_event_ended_mail, clickSuccess: false);
        return IsOver;
    }

    public static string GetTag(string tag) => $"{nameof(HomeBattlePass)}_{tag}";

    public void OnCreated()
    {
        var text = AntiCheat.GetString(SaveKey);
        var saved = StoredJson.Read<HBPClient>(SaveKey, text);
        if (saved == null && text.Length > 0) Log.Error("========================== Loi parse Home Battle Pass ================ ");
        client = saved == null ? null! : (ObscuredHBPClient)saved;
    }

    public void Sync(HBPServer server) => _season = server;

    /// <summary>Of equal sequences the server's copy wins.</summary>
    public void Sync(HBPClient server)
    {
        if (client != null && server.season == client.season && !server.forceUpdate && server.code == client.code && server.sequence < client.sequence)
        {
            new CSUpdateHBPClient { client = client, action = "sync_data" }.Send(false);
            return;
        }

        client = server;
        client.forceUpdate = false;
        Save();
    }

    public void Init()
    {
        Construct();
        GetNewDay();
        cacheSequence = client.sequence;
        Start(MissionManager.DailyTag, PassNews.Daily, PassNews.DailyCount, _season.dailyMission, client.dailyMissionData!, client.stageChestDaily,
            UpdateDailyMission);
        Start(MissionManager.WeeklyTag, PassNews.Weekly, PassNews.WeeklyCount, _season.weeklyMission, client.weeklyMissionData!, null, UpdateWeeklyMission);
        Center.Instance.GetOrCreate<ScheduleManager>()!.AddOverride(GetTag("end_in"), _season.remainTime, left => left < 1, left => _season.remainTime = left);
        if (WaitingItems.All.Any(item => (ItemTypeEnum)item == ItemTypeEnum.BattleCoin)) RewardKinds.HandOverWaiting();

        Messages.Send(PassNews.Arrived);
        Messages.Send(PassNews.Pass);
    }

    /// <summary>Makes the record fit the season: a flag for every slot, a state for every mission.</summary>
    public void Construct()
    {
        AddBonusRewards();
        var before = StoredJson.Write<HBPClient>(client);
        client.itemData =
        [
            .. _season.pass.Select((tier, i) => new HBPItemData
            {
                basic = Sized(client.itemData?.ElementAtOrDefault(i)?.basic, tier.slotBasic.Count),
                advance = Sized(client.itemData?.ElementAtOrDefault(i)?.advance, tier.slotAdvance.Count),
            }),
        ];
        client.dailyMissionData = StatesOf(_season.dailyMission, client.dailyMissionData);
        client.weeklyMissionData = StatesOf(_season.weeklyMission, client.weeklyMissionData);
        client.stageChestDaily = Sized(client.stageChestDaily, UIDailyMission.MARK.Count);
        (client.tier, client.battleCoin) = (Math.Clamp(client.tier, 0, AllTier), Math.Max(0, client.battleCoin));
        if (StoredJson.Write<HBPClient>(client) != before) SendOrNot("construct_data", true);
    }

    /// <summary>Every fifth tier pays what running events add. An event that comes after the pass calls it too.</summary>
    public void AddBonusRewards()
    {
        foreach (var (rewards, bonus) in _shares) rewards.Remove(bonus);
        _shares.Clear();
        var givers = Center.Instance.GetOrCreate<RewardBonusCenter>()!;
        var (free, premium) = (givers.AddBonusReward("battle_pass", 0).OfType<RewardInfo>(), givers.AddBonusReward("battle_pass", 1).OfType<RewardInfo>());
        for (var i = TiersPerBonus - 1; i < AllTier; i += TiersPerBonus)
        {
            AddShare(GetHBPIR(i).slotBasic.ElementAtOrDefault(0), free);
            AddShare(GetHBPIR(i).slotAdvance.ElementAtOrDefault(1), premium);
        }
    }

    public void GetNewDay()
    {
        if (!TimeServer.IsNewDay(client.lastDayLogin)) return;

        (client.lastDayLogin, client.timeMissionChange) = ((int)TimeServer.ToDay, 0);
        (client.dailyMissionData, client.stageChestDaily) = (StatesOf(_season.dailyMission, null), [0, 0, 0]);
        SendOrNot("new_day", true);
    }

    public void Save() => AntiCheat.SetString(SaveKey, StoredJson.Write<HBPClient>(client));

    /// <summary>Records one change. What is not sent now travels with the next send.</summary>
    public void SendOrNot(string message, bool send)
    {
        client.sequence++;
        action.Append(message);
        if (send)
        {
            Send();
            return;
        }

        Save();
        action.Append('\n');
    }

    public void Send()
    {
        cacheSequence = client.sequence;
        Save();
        new CSUpdateHBPClient { client = client, action = action.ToString() }.Send(true);
        action.Clear();
    }

    public void OnReConnect()
    {
        if (client != null) new CSUpdateHBPClient { client = client, action = nameof(OnReConnect) }.Send(true);
    }

    public void UpdateDailyMission(string text, HBPMissionData data) => UpdateMission(CSUpdateHBPMission.Daily, PassNews.Daily, text, data);

    public void UpdateWeeklyMission(string text, HBPMissionData data) => UpdateMission(CSUpdateHBPMission.Weekly, PassNews.Weekly, text, data);

    public void SetChestDaily(int index, int state)
    {
        client.stageChestDaily![index] = state;
        SendOrNot("change_chest_daily", true);
    }

    /// <summary>The server has drawn another daily mission.</summary>
    internal void Swap(string? oldKey, HBPMissionReward mission)
    {
        if (MissionManager.Daily is not { } daily) return;

        if (daily.missions.FindIndex(old => old.key == oldKey) is >= 0 and var index)
        {
            var (old, state) = (daily.missions[index], daily.datas[index]);
            (old.key, old.reward, old.num, old.type) = (mission.key, mission.reward, mission.num, mission.type);
            (state.key, state.progress, state.stage) = (mission.key, 0, 0);
        }

        daily.Start();
        client.timeMissionChange++;
        SendOrNot($"[change {oldKey} -->{mission.key}]", true);
        Messages.Send(PassNews.Daily);
    }

    private static List<T> Sized<T>(List<T>? kept, int count) where T : struct =>
        [.. Enumerable.Range(0, count).Select(i => kept?.ElementAtOrDefault(i) ?? default)];

    // By key, not by place: the answer to a swap may have been lost.
    private static List<HBPMissionData> StatesOf(List<HBPMissionReward> missions, List<HBPMissionData>? kept)
    {
        var unused = kept?.ToList() ?? [];
        return missions.ConvertAll(mission => unused.Find(state => state?.key == mission.key) is { } state && unused.Remove(state)
            ? state : new() { key = mission.key });
    }

    private static void Start(string tag, string changed, News<int> counted, List<HBPMissionReward> missions, List<HBPMissionData> states, List<int>? chests,
        Action<string, HBPMissionData> send)
    {
        Center.Instance.By(tag).GetOrCreate<MissionManager>(out var manager);
        manager!.Tag = tag;
        manager.@event = changed;
        manager.notifyEvent = counted;
        manager.SendOrNot = send;
        (manager.missions, manager.datas, manager.stageChest) = (missions, states, chests);
        manager.Start();
    }

    private void AddShare(RewardSlot? slot, IEnumerable<RewardInfo> bonus)
    {
        if (slot == null) return;
        foreach (var reward in bonus)
        {
            slot.reward.Add(reward);
            _shares.Add((slot.reward, reward));
        }
    }

    private void UpdateMission(int type, string news, string text, HBPMissionData data)
    {
        // This message carries one mission only: other changes that are not sent yet stay due.
        if (!NeedSend) cacheSequence++;
        client.sequence++;
        if (NetManager.Instance.IsOnline) new CSUpdateHBPMission { type = type, lsData = [data], action = text, sequence = client.sequence }.Send(false);
        // Only a whole record waits for the next line, and the season may end before.
        else new CSUpdateHBPClient { client = client, action = text }.Send(false);
        Save();
        Messages.Send(news);
    }
}

/// <summary>Battle coins go to the pass; until there is one they wait in the save.</summary>
public sealed class BattlePassRewards : IRewardKinds
{
    public IEnumerable<RewardKind> Kinds => [new(ItemTypeEnum.BattleCoin) { Grant = Give }];

    private static bool Give(RewardGrant grant)
    {
        if (HomeBattlePass.Current is { } pass) pass.AddCoin(grant.Amount, false, grant.Detail);
        else if (grant.From == typeof(WaitingItems)) return false;
        else WaitingItems.Add(new RewardInfo(ItemTypeEnum.BattleCoin, grant.Amount));
        return true;
    }
}
