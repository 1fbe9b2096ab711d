/*
 * Turns candies into tiers of the Halloween pass. The running total in client.candiesBattlePass
 * decides the tier, and client.tier keeps the result. Buying one tier or the advance adds the
 * price in candies to that total and then calls RaiseTier, which works out the tier again and
 * stores it.
 */
namespace Quorvel.Game.Events;

public sealed partial class WrapperHalloween
{
    private const string PassGoal = "halloween_pass_level";
    private const int BoosterTiers = 10;

    /// <summary>
    /// Index 0 holds the price of tier 1. GetTierByCandies reads one entry per tier below MaxTier,
    /// so MaxTier must not exceed these 30.
    /// </summary>
    private static readonly int[] TierCosts = [.. Enumerable.Range(1, 30)
        .Select(tier => Halloween_BattlePass_TierRewardSheetSource.Get(tier).tier_cost_cookie)];

    public override string PassName => ScriptLocalization.halloween_pass;
    public override string CurrencyTerm => "event_item_candy";
    public override int TierProgress => Math.Max(0, client.candiesBattlePass - CandiesUpdateTier(0, Tier));
    public override int TierCost => candiesUpdateTier;
    public override int GemsPerTier => server.gemUpdateTier;
    public override int Surplus => client.candies;

    /// <summary>The price of the next tier; 0 at the last.</summary>
    public int candiesUpdateTier => CandiesUpdateTier(Tier, Math.Min(Tier + 1, MaxTier));

    /// <summary>
    /// Sums the tiers after fromTier up to and including toTier: (2, 4) adds the prices of tiers 3
    /// and 4. Equal arguments give 0.
    /// </summary>
    public static int CandiesUpdateTier(int fromTier, int toTier) => TierCosts.Take(toTier).Skip(fromTier).Sum();

    public int GetTierByCandies()
    {
        // Pays tier after tier until the rest turns negative. With prices 10 and 20, 25 candies
        // leave 15, then -5, so the tier is 1; exactly 30 reaches 2.
        var (left, tier) = (client.candiesBattlePass, 0);
        while (tier < MaxTier && (left -= TierCosts[tier]) >= 0) tier++;
        return tier;
    }

    public override void BuyTier() => TierPlus("use_gem");

    /// <summary>One tier more. What was collected toward it counts for the one after.</summary>
    public void TierPlus(string actionKey)
    {
        // The price depends on the current Tier, so it is added before RaiseTier moves it.
        client.candiesBattlePass += candiesUpdateTier;
        var before = Tier;
        RaiseTier();
        Changed($"[{actionKey}| tier, achievement{AchievementId[PassGoal]} : {before} => {Tier}]");
    }

    /// <summary>It comes with the price of the next ten tiers.</summary>
    public override void UpgradeAdvance()
    {
        client.candiesBattlePass += CandiesUpdateTier(Tier, Math.Min(MaxTier, Tier + BoosterTiers));
        RaiseTier();
        base.UpgradeAdvance();
    }

    public void ClaimAllBattlePass() => ClaimReached();

    protected override BattlePassData ReadTier(int tier) => TierOf(tier);

    public static BattlePassData TierOf(int tier)
    {
        var row = Halloween_BattlePass_TierRewardSheetSource.Get(tier);
        return new()
        {
            basic_name = BattlePassData.NameOf(row.basic_reward_name), basic_count = row.basic_reward_count, basic_data = row.basic_reward_data,
            adv_name_1 = BattlePassData.NameOf(row.adv_reward_name1), adv_count_1 = row.adv_reward_count1,
            adv_name_2 = BattlePassData.NameOf(row.adv_reward_name2), adv_count_2 = row.adv_reward_count2,
            adv_name_3 = BattlePassData.NameOf(row.adv_reward_name3), adv_count_3 = row.adv_reward_count3,
        };
    }

    /// <summary>The tier follows the candies, and its achievement the tier.</summary>
    private bool RaiseTier()
    {
        // A total that reaches no higher tier changes nothing, so the tier is not lowered here.
        if (GetTierByCandies() is var tier && tier <= Tier) return false;
        client.progressAchievement![AchievementId[PassGoal]] = client.tier = tier;
        return true;
    }
}
