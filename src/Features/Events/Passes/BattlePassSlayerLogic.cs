namespace BattlePassSlayer;

/// <summary>An event with a track of rewards that goes by score.</summary>
public interface IBattlePassSlayer
{
    BattlePassSlayerLogic BattlePassSlayerLogic { get; }
}

/// <summary>One level of a track: its kind of reward, amount and data in each pack, and the score that it needs.</summary>
public readonly record struct SourceReward(string rewardString, int[] rewardAmount, string[] rewardData, int require);

/// <summary>Tracks over the tabs of an event's record. The first pack of a tab is free; the others are bought.</summary>
public sealed class BattlePassSlayerLogic
{
    public Action<string>? SetMessage;
    public Action? SaveAndSend;
    public ObscuredBPTabInfo[] DataBattlePass = [];

    /// <summary>By tab, then by level or pack.</summary>
    public SourceReward[][] Source = [];
    public string[][] KeyPrice = [];

    public IEnumerable<int> BattlePassNotify => Enumerable.Range(0, DataBattlePass.Length).Select(NotifyUpdate);

    public static RewardInfo[] CastToReward(SourceReward level) =>
        [.. level.rewardAmount.Select((amount, pack) => new RewardInfo(level.rewardString, amount, level.rewardData.ElementAtOrDefault(pack) ?? ""))];

    public bool IsOwned(int tab, int pack) => PackOf(tab, pack)?.isActive == true;

    public StateReward GetStateRewardBattlePass(int tab, int pack, int level) =>
        DataBattlePass[tab].scoreCurrent < Source[tab][level].require || PackOf(tab, pack) is not { isActive: true, stage: { } stage } || level >= stage.Length
            ? StateReward.Locked
        : stage[level] != 0 ? StateReward.Claimed : StateReward.Active;

    public StateReward[] GetListStateReward(int tab, int level, int packs)
    {
        var states = new StateReward[packs];
        for (var pack = 0; pack < packs; pack++) states[pack] = GetStateRewardBattlePass(tab, pack, level);
        return states;
    }

    public int NotifyUpdate(int tab) =>
        Enumerable.Range(0, Source[tab].Length)
            .Sum(level => GetListStateReward(tab, level, DataBattlePass[tab].lsPack?.Length ?? 0).Count(state => state == StateReward.Active));

    /// <summary>The state before the claim: the caller grants the reward when it was active.</summary>
    public StateReward ClaimRewardBattlePass(int tab, int pack, int level)
    {
        var state = GetStateRewardBattlePass(tab, pack, level);
        if (state != StateReward.Active) return state;

        PackOf(tab, pack)!.stage![level]++;
        Record($"[claim reward[{tab}][{pack}][{level}]");
        return state;
    }

    public void ActivePremiumBattlePass(int tab, int pack)
    {
        PackOf(tab, pack)!.isActive = true;
        Record($"[active pack[{tab}][{pack}]");
    }

    /// <summary>The score never falls.</summary>
    public void UpdateScoreCurrent(int tab, int score)
    {
        var before = DataBattlePass[tab].scoreCurrent;
        if (before >= score) return;

        DataBattlePass[tab].scoreCurrent = score;
        Record($"[update score battle pass]: {before} -> {score}");
    }

    private ObscuredBPPackInfo? PackOf(int tab, int pack) => DataBattlePass[tab].lsPack?.ElementAtOrDefault(pack);

    private void Record(string line)
    {
        SetMessage?.Invoke(line);
        SaveAndSend?.Invoke();
    }
}
