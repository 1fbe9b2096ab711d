namespace Quorvel.Game.Meta;

/// <summary>
/// The daily reward of one membership. A claim lies in the save until the server has counted it; then it is marked and granted in one write,
/// whatever has closed or ended meanwhile.
/// </summary>
public sealed class RoyaltyClaim(Membership kind, string key, Where_SourceSink place, News<List<RewardInfo>> received)
{
    private const string DayKey = "royalty_counts_day";

    public static readonly RoyaltyClaim Fire = new(Membership.Fire, CSDailyReceiveReward.ROYALTY_PACK_VER_2_FIRE_PACK, Where_SourceSink.RoyaltyPackFire,
        MessageID.RECIEVE_REWARD_ROYALTY_FIRE);
    public static readonly RoyaltyClaim Ice = new(Membership.Ice, CSDailyReceiveReward.ROYALTY_PACK_VER_2_ICE_PACK, Where_SourceSink.RoyaltyPackIce,
        MessageID.RECIEVE_REWARD_ROYALTY_ICE);

    public static IReadOnlyList<RewardInfo> IceRewards { get; } = [new(ItemTypeEnum.KeyMystic, 2), new(ItemTypeEnum.KeyEngine, 2), new(ItemTypeEnum.Gem, 40)];

    /// <summary>Today's reward of fire or ice has not been claimed yet.</summary>
    public static bool IsAnyDue => Fire.IsDue || Ice.IsDue;

    public Membership Kind => kind;

    public string Key => key;

    /// <summary>A claim waits for the server.</summary>
    public bool IsOpen => AntiCheat.GetString(OpenKey).Length > 0;

    private bool IsDue => RoyaltyCache.Runs(kind) && RoyaltyCache.listReceive?.GetValueOrDefault(key, -1) == 0;

    private string OpenKey => "royalty_open_claim_" + key;

    private static Dictionary<string, int> Saved
    {
        get
        {
            WexoCacheGame.GetDataReceiveDailyReward();
            return WexoCacheGame.listReceiveDaily;
        }
    }

    /// <summary>The last gold and the last gems of the offer; nothing when it lacks one of them.</summary>
    public static IReadOnlyList<RewardInfo> FireRewardsOf(ItemShop? offer) =>
        (offer?.rewards.FindLast(reward => reward == ItemTypeEnum.Gold),
            offer?.rewards.FindLast(reward => reward == ItemTypeEnum.Gem)) is ({ ra: > 0 } gold, { ra: > 0 } gems) ? [gold, gems] : [];

    public static void Merge(Dictionary<string, int> told, bool isNewDay, int day)
    {
        // The server says it once, and the game may have ended before it had heard. Another server says it on the same day again.
        var wasDue = IsAnyDue;
        if (AntiCheat.GetInt(DayKey) is > 0 and var last) isNewDay = TimeServer.IsNewDay(last, day);
        var counts = RoyaltyCache.listReceive ??= new() { [Fire.Key] = 0, [Ice.Key] = 0 };
        Prefs.Together(() =>
        {
            AntiCheat.SetInt(DayKey, day);
            // What is still open at midnight was yesterday's due, and no count will tell of it any more.
            foreach (var claim in (RoyaltyClaim[])[Fire, Ice])
                if (isNewDay || told.GetValueOrDefault(claim.Key) > 0) claim.Pay();
            if (isNewDay) BeginDay(told);
            foreach (var (name, count) in told) counts[name] = Saved.TryAdd(name, count) ? count : Math.Max(Saved[name], count);
            WexoCacheGame.SetDataReceiveDailyReward();
        });
        if (isNewDay || IsAnyDue != wasDue) Messages.Send(MessageID.ON_UPDATE_NOTICE_SHOP, null);
    }

    /// <summary>Asks for today's reward, unless the membership is over, it is taken, or the server has not told the day's counts yet.</summary>
    public void Ask(IReadOnlyList<RewardInfo> rewards)
    {
        if (!RoyaltyCache.Runs(kind) || RoyaltyCache.listReceive?.GetValueOrDefault(key) != 0 || rewards.Count == 0) return;
        Prefs.Together(() =>
        {
            AntiCheat.SetString(OpenKey, StoredJson.Write(rewards));
            Belongings.Add($"{Belongings.Membership} {key}");
        });
        new CSDailyReceiveReward { key = key, listReceive = new(Saved) { [key] = 1 }, sequence = ++CachePvp.sequence }.Send(false);
    }

    private static void BeginDay(Dictionary<string, int> told)
    {
        foreach (var (name, count) in told) Saved[name] = count;
        AnticheatCache.SetStatusGoldBoxDailyPack(0);
        AnticheatCache.SetStatusSilverBoxDailyPack(0);
        WexoCacheGame.SetFreeSurprise(0, 0);
    }

    private void Pay()
    {
        if (!IsOpen) return;
        var rewards = StoredJson.Read<List<RewardInfo>>(OpenKey, AntiCheat.GetString(OpenKey)) ?? [];
        AntiCheat.SetString(OpenKey, "");
        Saved[key] = 1;
        new BaseCollector().Claim(rewards, typeof(RoyaltyClaim), place, Why_SourceSink.DailyReceiveReward);
        PvpUtil.SendUpdatePlayer(nameof(Why_SourceSink.DailyReceiveReward), $"{place}");
        Messages.Send(received, rewards);
    }
}
