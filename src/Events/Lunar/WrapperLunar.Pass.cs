namespace Quorvel.Game.Events;

public sealed partial class WrapperLunar
{
    private const float SecondsToTierUp = 0.04f;

    public SeasonPopups Popups { get; } =
        new(typeof(PopupEvent2020), typeof(PopupEventBattlePass), typeof(PopupEventBattlePassBuyAdvance), typeof(PopupTierUp),
            typeof(PopupEventBattlePassOpenChest));

    public string PassName => PASS_NAME;
    public string CurrencyTerm => "red_envelopes";
    public string EndDate => info.endDate;
    public int MaxTier => 30;
    public int Tier => info.tier;
    public int TierProgress => info.currency;
    public int TierCost => info.currencyUpdateTier;
    public int Surplus => info.currency;
    public int GemsPerTier => info.gemUpdateTier;
    public int Blossom => info.flower;
    public int Ticket => info.ticket;
    public bool HasAdvance => UnlockAdvance == 1;
    public bool IsUpgraded => UpgradeAdvance == 1;
    public IReadOnlyList<RewardInfo> smallRewardSlot => info.smallRewardSlot;
    public IReadOnlyList<RewardInfo> bigRewardSlot => info.bigRewardSlot;
    public List<RewardInfo> listRewardSpecial { get; } = [];

    public bool IsAchievementNotice => info.achievement.Exists(IsReady);

    /// <summary>It has no missions, and its tiers pay nothing.</summary>
    public bool IsMissionNotice => false;

    public bool IsPassNotice => false;

    public int UnlockAdvance
    {
        get => info.unlockAdvance;
        set => SetLane(ref info.unlockAdvance, value, "battle_unlock_advance");
    }

    public int UpgradeAdvance
    {
        get => info.upgradeAdvance;
        set => SetLane(ref info.upgradeAdvance, value, "battle_upgrade_advance");
    }

    public static bool IsReady(MissionAchievement2 goal) => goal.stage < goal.valueColumns.Count && goal.progress >= goal.valueColumns[goal.stage];

    void ISeasonPass.UnlockAdvance() => UnlockAdvance = 1;

    void ISeasonPass.UpgradeAdvance() => UpgradeAdvance = 1;

    public void BuyTier() => SetTier(Tier + 1, sendsNow: true);

    public void SetTier(int value, bool sendsNow)
    {
        var before = Tier;
        Tell("tier_update", "tier", before, info.tier = value, sendsNow);
        if (value <= before) return;
        Post();
        Chain.Start().Wait(SecondsToTierUp, Clock.Real).Call(TellTierUp);
    }

    public void Take(ItemTypeEnum item, RewardGrant grant)
    {
        if (item == ItemTypeEnum.ItemEnvelop) AddRedEnvelop(grant.Amount, sendsNow: false);
        else if (item == ItemTypeEnum.ItemBlossom) AddBlossom(grant.Amount, sendsNow: false);
        else AddTicket(grant.Amount, sendsNow: false);
    }

    public void AddRedEnvelop(int amount, bool sendsNow)
    {
        if (amount < 0) return;
        UpdateAchievement("collect_red_envelop", amount, sendsNow);
        var before = info.currency;
        var tiers = Math.Min(MaxTier - Tier, (before + amount) / Math.Max(1, TierCost));
        info.currency += amount - tiers * TierCost;
        SetTier(Tier + tiers, sendsNow);
        Count("currency_update", "red_envelop", before, info.currency, sendsNow);
    }

    public void SubtractRedEnvelop(int amount)
    {
        if (amount < 0) Log.Error("amount must be positive");
        else if (amount > info.currency) Log.Error("currency must be more than amount");
        else Count("currency_update", "red_envelop", info.currency, info.currency -= amount, sendsNow: true);
    }

    public void AddBlossom(int value, bool sendsNow)
    {
        if (value >= 0) Count("flower_update", "flower", info.flower, info.flower += value, sendsNow);
    }

    public void SubtractBlossom(int value)
    {
        if (value >= 0) Tell("flower_update", "flower", info.flower, info.flower -= value, sendsNow: true);
    }

    public void AddTicket(int value, bool sendsNow)
    {
        if (value >= 0) Count("ticket_update", "ticket", info.ticket, info.ticket += value, sendsNow);
    }

    public void SubtractTicket(int value)
    {
        if (value < 0) return;
        UpdateAchievement("use_event_lucky_wheel", value, sendsNow: false);
        Count("ticket_update", "ticket", info.ticket, info.ticket -= value, sendsNow: true);
    }

    public void PaySpins(int spins) => SubtractTicket(spins * WrapperLNY.TICKET_PER_SPIN);

    public RewardInfo GetSmall(out int index) => smallRewardSlot[index = Rng.Play.Range(0, smallRewardSlot.Count)];

    public RewardInfo GetBig(out int index) => bigRewardSlot[index = Rng.Play.Range(0, bigRewardSlot.Count)];

    /// <summary>Draws by the chest's percentages; the caller pays and grants.</summary>
    public List<RewardInfo> OpenChest(int count)
    {
        var weights = info.chestPercent.ConvertAll(percent => percent / 100f);
        UpdateAchievement("open_gift_box", count, sendsNow: true);
        return [.. Enumerable.Range(0, info.chestReward.Count == 0 ? 0 : count).Select(_ => info.chestReward.GetRandomByWeight(weights, out _)!)];
    }

    public void UpdateAchievement(string key, int amount, bool sendsNow)
    {
        if (info.achievement.Find(goal => goal.key == key) is { } goal)
            Count("achievement_update", $"achievement :{key}, progress", goal.progress, goal.progress += amount, sendsNow);
    }

    public void SetClaimAchievement(string key)
    {
        if (info.achievement.Find(goal => goal.key == key) is { } goal)
            Count("achievement_claim", $"achievement :{key}, stage", goal.stage, ++goal.stage, sendsNow: true);
    }

    /// <summary>Its record has no place for missions or for claimed tiers, so these keep nothing.</summary>
    public void UpdateMission(string key, int chests)
    {
    }

    public void SetClaimMission(string key)
    {
    }

    private void SetLane(ref int flag, int value, string change)
    {
        flag = value;
        Post();
        Send(change, "");
    }

    private void Count(string change, string name, int before, int after, bool sendsNow)
    {
        Tell(change, name, before, after, sendsNow);
        Post();
    }

    private void TellTierUp()
    {
        if (PopupRewardItem.IsTelling || PopupStack.IsTopType(typeof(PopupEvent_LuckyWheel))) SeasonPopups.AfterRewards(ShowTierUp);
        else ShowTierUp();
    }

    private void ShowTierUp() => Popups.ShowTierUp(Tier);
}
