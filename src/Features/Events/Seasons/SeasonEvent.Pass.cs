namespace Quorvel.Game.Events;

public abstract partial class SeasonEvent
{
    private static readonly string[] LaneNames = ["basic", "advance1", "advance2", "advance3"];

    private BattlePassData[]? _tiers;

    public int MaxTier => 30;
    public int Tier => Record.tier;
    public bool HasAdvance => Record.unlockAdvance != 0;
    public bool IsUpgraded => Record.upgradeAdvance == 1;
    public abstract int GemsPerTier { get; }

    public abstract string PassName { get; }
    public abstract string CurrencyTerm { get; }
    public abstract int TierProgress { get; }
    public abstract int TierCost { get; }
    public abstract int Surplus { get; }

    /// <summary>How many rewards of the pass can be claimed.</summary>
    public int PassNotify => Record == null ? 0 : PassUpdate(0, Tier);

    /// <summary>For red dots.</summary>
    public int Pass => PassNotify;

    /// <summary>For the free lane and the three others, a 1 at every claimed tier.</summary>
    public int[][] Received => [Record.basicsReceived!, Record.advancesReceived1!, Record.advancesReceived2!, Record.advancesReceived3!];

    /// <summary>Tiers count from 1.</summary>
    public BattlePassData RewardsOf(int tier) => (_tiers ??= [.. Enumerable.Range(1, MaxTier).Select(ReadTier)])[tier - 1];

    /// <summary>The unclaimed rewards of the tiers after <paramref name="from"/>, up to <paramref name="to"/>.</summary>
    public int PassUpdate(int from, int to)
    {
        var (received, count) = (Received, 0);
        for (var index = from; index < Math.Min(to, MaxTier); index++)
            count += RewardsOf(index + 1).Columns.Where((reward, lane) => (lane == 0 || HasAdvance && reward != null) && received[lane][index] == 0).Count();
        return count;
    }

    public void ClaimBasic(int index) => Claim(0, index);

    public void ClaimAdvance0(int index) => Claim(1, index);

    public void ClaimAdvance1(int index) => Claim(2, index);

    public void ClaimAdvance2(int index) => Claim(3, index);

    public virtual void UnlockAdvance()
    {
        Record.unlockAdvance = 1;
        Changed("[ unlock advance ]");
    }

    public virtual void UpgradeAdvance()
    {
        Record.upgradeAdvance = 1;
        Changed("[ upgrade advance ]");
    }

    public virtual void BuyTier() => TierPlus(1, "use_gem", isRemovePopupBefore: false);

    /// <summary>
    /// Tiers that were bought. Those of a pack (<paramref name="isRemovePopupBefore"/>) are told after its rewards, in the place of its offer.
    /// </summary>
    public void TierPlus(int deltaTier, string actionKey, bool isRemovePopupBefore)
    {
        AddTiers(deltaTier, actionKey);
        if (isRemovePopupBefore) SeasonPopups.AfterRewards(ShowTierUpOverOffer);
        else ShowTierUp();
    }

    /// <summary>Answers by how many the tier has risen.</summary>
    protected int AddTiers(int deltaTier, string actionKey)
    {
        var before = Tier;
        Record.tier = Math.Min(MaxTier, before + deltaTier);
        OnTiersBought(Tier - before, actionKey);
        Changed(LineOfTiers(before, actionKey));
        return Tier - before;
    }

    /// <summary>A row of its table, as <c>Twin.Of&lt;BattlePassData&gt;(row)</c> gives it where the columns have the same names.</summary>
    protected abstract BattlePassData ReadTier(int tier);

    /// <summary>The tier has risen by so many, and is about to be saved.</summary>
    protected virtual void OnTiersBought(int tiers, string actionKey)
    {
    }

    /// <summary>What the log of changes says then.</summary>
    protected virtual string LineOfTiers(int before, string actionKey) => $"tier plus {before} to {Tier} {actionKey}";

    /// <summary>Marks every reward that is reached; those of the advance lanes only for who owns them.</summary>
    public void ClaimReached()
    {
        foreach (var lane in Received.Take(HasAdvance ? Received.Length : 1)) Array.Fill(lane, 1, 0, Tier);
        Changed($"[ claim all from 1 to <{Tier}>");
    }

    /// <summary>Collected currency has raised the tier: the player is told when the rewards that brought it have gone, unless it has to be now.</summary>
    protected void TellTierUp(bool atOnce)
    {
        if (atOnce) ShowTierUp();
        else SeasonPopups.AfterRewards(ShowTierUp);
    }

    /// <summary>Counts a change, writes its line, saves, sends and announces.</summary>
    protected void Changed(string line, bool announces = true)
    {
        Record.sequence++;
        SetMessage(line);
        Commit(announces);
    }

    /// <summary>Currency of the event comes, or goes when <paramref name="amount"/> is below 0; the server's log hears of it.</summary>
    /// <param name="name">As the log of changes writes it.</param>
    protected void Credit(ref int held, int amount, string name, string why, Currency_SourceSink currency, bool announces = true)
    {
        var before = held;
        Changed($"[{why}| {name}: {before} => {held += amount}]", announces);
        LogServerManager.LogResource(amount < 0 ? FlowType_SourceSink.Sink : FlowType_SourceSink.Source, why, Where_SourceSink.Event, currency,
            Math.Abs(amount), "", before, before + amount);
    }

    private void ShowTierUp() => Popups.ShowTierUp(Tier);

    private void ShowTierUpOverOffer() => Popups.ShowTierUp(Tier, replacesOffer: true);

    private void Claim(int lane, int index)
    {
        Received[lane][index] = 1;
        Changed($"[ {LaneNames[lane]} <{index}>: 0 -> 1 ]");
    }
}
