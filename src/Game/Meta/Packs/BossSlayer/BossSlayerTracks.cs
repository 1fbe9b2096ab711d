namespace Quorvel.Game.Meta;

/// <summary>
/// Three tracks of rewards along the campaign, each with a free and two paid tiers. A claim lies in the save until the server has answered it;
/// then it is marked and granted in one write, whatever has closed meanwhile.
/// </summary>
public static class BossSlayerTracks
{
    public const string Open = "1", Claimed = "0", ClaimedInTab = "update_status_slayer_boss_pack";
    public const int Tiers = 3, LevelsPerWorld = 7;

    private const int LastWorld = 29, DenseMilestones = 5;
    private const string AskedKey = "support_open_claim";

    public static int ReachedWorld => WorldAt(CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL));

    public static int WorldAt(int level) => Math.Clamp(level / LevelsPerWorld, 1, LastWorld);

    public static int WorldOf(int index, int count) => index < DenseMilestones ? index + DenseMilestones : index == count - 1 ? 2 * index - 1 : 2 * index;

    public static int LevelOf(int index) => WorldOf(index, 16) * LevelsPerWorld;

    /// <summary>The track whose rewards have that name.</summary>
    public static List<ItemShop> Of(string? key) => key switch
    {
        nameof(ItemTypeEnum.Gold) => IAPPackManager.Instance.packSupportGold,
        nameof(ItemTypeEnum.Gem) => IAPPackManager.Instance.packSupportGem,
        _ => IAPPackManager.Instance.packSupportEnergy,
    };

    public static bool HasReward(IReadOnlyList<ItemShop>? track) =>
        track?.Count == Tiers && track.Where((tier, place) => SCSupportPack.CheckHaveReward(tier, place == 0 || tier.buyNum == 0, ReachedWorld)).Any();

    public static bool HasAnyReward() => IAPPackManager.Instance is var packs && (HasReward(packs.packSupportGold) || HasReward(packs.packSupportGem) || HasReward(packs.packSupportEnergy));

    public static void Ask(string key, int tier, int index)
    {
        Prefs.Together(() => AntiCheat.SetString(AskedKey, $"{key} {tier} {index}"));
        new CSUpdateStateBossSlayerPack(key, tier, index).Send(false);
    }

    /// <summary>False for a claim that was refused, or that is paid already.</summary>
    public static bool Answer(string key, int tier, int index, bool isAgreed)
    {
        var reward = isAgreed && RewardAt(key, tier, index) is { data: Open } open ? open : null;
        Prefs.Together(() =>
        {
            if (AntiCheat.GetString(AskedKey) == $"{key} {tier} {index}") AntiCheat.SetString(AskedKey, "");
            if (reward != null) Pay(reward, tier, index);
        });
        return reward != null;
    }

    /// <summary>New tracks tell what became of a claim whose answer was lost.</summary>
    public static void SettleOpenClaim()
    {
        if (AntiCheat.GetString(AskedKey).Split(' ') is not [var key, var first, var second] || !int.TryParse(first, out var tier) || !int.TryParse(second, out var index)) return;
        if (RewardAt(key, tier, index) is not { data: Claimed } reward) return;
        Prefs.Together(() =>
        {
            AntiCheat.SetString(AskedKey, "");
            Pay(reward, tier, index);
        });
    }

    private static RewardInfo? RewardAt(string key, int tier, int index) => Of(key).ElementAtOrDefault(tier)?.rewards.ElementAtOrDefault(index);

    private static void Pay(RewardInfo reward, int tier, int index)
    {
        reward.data = Claimed;
        RewardInfo[] paid = [new(reward.rewardString, reward.rewardAmount)];
        var detail = $"Reward {reward.rewardString}, pack {tier}, element {index}";
        if (PopupStack.IsTopType(typeof(PopupBossSlayerPack))) PelloGeneralExtension.ClaimManyReward(null, paid, Why_SourceSink.SupportPack, Where_SourceSink.BuyItem, detail);
        else new BaseCollector().Claim(paid, typeof(BossSlayerTracks), Where_SourceSink.BuyItem, Why_SourceSink.SupportPack, detail);
    }
}
