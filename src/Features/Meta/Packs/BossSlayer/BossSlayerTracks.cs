namespace Quorvel.Game.Meta;

/// <summary>
/// Three tracks of rewards along the campaign, each with a free and two paid tiers. A claim lies in the save until the server has answered it;
/// then it is marked and granted in one write, whatever has closed meanwhile.
/// </summary>
public static class BossSlayerTracks
{
    public const string Open = "1", Claimed = "0";
    public const int Tiers = 3;

    public static readonly News<(string Key, int Pack, int Element)> ClaimedInTab = new("update_status_slayer_boss_pack");

    private const int LastWorld = 29, DenseMilestones = 5;

    public static int ReachedWorld => WorldAt(CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL));

    public static int WorldAt(int level) => Math.Clamp(level / GameContext.LevelsInWorld, 1, LastWorld);

    public static int WorldOf(int index, int count) => index < DenseMilestones ? index + DenseMilestones : index == count - 1 ? 2 * index - 1 : 2 * index;

    public static int LevelOf(int index) => WorldOf(index, 16) * GameContext.LevelsInWorld;

    /// <summary>The track whose rewards have that name.</summary>
    public static List<ItemShop> Of(string? key) => key switch
    {
        nameof(ItemTypeEnum.Gold) => IAPPackManager.Instance.packSupportGold,
        nameof(ItemTypeEnum.Gem) => IAPPackManager.Instance.packSupportGem,
        _ => IAPPackManager.Instance.packSupportEnergy,
    };

    public static bool HasReward(IReadOnlyList<ItemShop>? track) =>
        track?.Count == Tiers && track.Where((tier, place) => SCSupportPack.CheckHaveReward(tier, place == 0 || tier.buyNum == 0, ReachedWorld)).Any();

    public static bool HasAnyReward() =>
        IAPPackManager.Instance is var packs && (HasReward(packs.packSupportGold) || HasReward(packs.packSupportGem) || HasReward(packs.packSupportEnergy));

    public static void Ask(string key, int tier, int index) =>
        OpenClaims.Ask(new CSUpdateStateBossSlayerPack(key, tier, index), $"{key} {tier} {index}", $"{Belongings.Slayer} {key} {tier} {index}");

    /// <summary>False for a claim that was refused, or that is paid already.</summary>
    public static bool Answer(SCUpdateStateBossSlayerPack answer)
    {
        var reward = RewardAt(answer.key, answer.indexPack, answer.indexElement);
        // A yes to something unknown waits for the tracks that tell it.
        return (reward != null || answer.status != SCMessage.SUCCESS)
            && OpenClaims.Settle(answer, $"{answer.key} {answer.indexPack} {answer.indexElement}", () => Pay(reward!, answer.indexPack, answer.indexElement));
    }

    private static RewardInfo? RewardAt(string? key, int tier, int index) => Of(key).ElementAtOrDefault(tier)?.rewards.ElementAtOrDefault(index);

    private static void Pay(RewardInfo reward, int tier, int index)
    {
        reward.data = Claimed;
        RewardInfo[] paid = [new(reward.rewardString, reward.rewardAmount)];
        var detail = $"Reward {reward.rewardString}, pack {tier}, element {index}";
        if (PopupStack.IsTopType(typeof(PopupBossSlayerPack)))
            RewardDesk.Claim(paid, Why_SourceSink.SupportPack, Where_SourceSink.BuyItem, detail);
        else new BaseCollector().Claim(paid, typeof(BossSlayerTracks), Where_SourceSink.BuyItem, Why_SourceSink.SupportPack, detail);
    }
}
