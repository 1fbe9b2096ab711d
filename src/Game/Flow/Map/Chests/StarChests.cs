namespace Quorvel.Game.Meta;

/// <summary>The chests of a world: three for its stars, one for those of its extra levels. Each is opened once a difficulty.</summary>
public static class StarChests
{
    /// <summary>Stands for the chest of the extra levels.</summary>
    public const int Extra = 4;

    public static int StarsFor(int chest) => chest == Extra ? Constant.EXTRA_STAR_UNLOCK_REQUIRE : Constant.STAR_UNLOCK_REQUIRE[chest - 1];

    public static string PictureOf(string difficulty) => "UI5_SelectLevel_Chest2_" + difficulty;

    public static string StarOf(string difficulty) => $"UI5_SelectLevel_{difficulty}_Star_1";

    /// <summary>The gate of the map's chests. A beginner needs no server for them.</summary>
    public static bool MayClaim(RewardConfigManager.Where place) =>
        !PopupStageManager.isWaiting && NetworkUtil.IsConnectionAvailable(ignoreByRemoteConfig: true) && CachePvp.rewardConfigManager.isClaimEnable(place);

    public static int StarsIn(int world, string difficulty, int chest) =>
        CacheGame.TotalStarInWorld(world, difficulty, chest == Extra ? GameContext.LevelCampaignMode.Extra : GameContext.LevelCampaignMode.Normal);

    public static bool IsClaimed(int world, string difficulty, int chest) =>
        chest == Extra ? OrrinCacheGame.IsStarChestExtraClaimed(world, difficulty) : OrrinCacheGame.IsStarChestClaimed(world, difficulty, chest);

    public static bool IsReady(int world, string difficulty, int chest) =>
        !IsClaimed(world, difficulty, chest) && StarsIn(world, difficulty, chest) >= StarsFor(chest);

    /// <summary>A world speaks up once its first chest is earned.</summary>
    public static bool HasReady(int world, string difficulty) =>
        StarsIn(world, difficulty, 1) >= StarsFor(1) && Enumerable.Range(1, Extra).Any(chest => IsReady(world, difficulty, chest));

    public static RewardInfo[] RewardsOf(int world, string difficulty, int chest)
    {
        var row = StarChestSheetSource.Get($"{difficulty}_{(chest == Extra ? "Extra" : chest)}_World{world}");
        RewardInfo[] rewards = [new(row.TypeGift1, row.ValueGift1), new(row.TypeGift2, row.ValueGift2), new(row.TypeGift3, row.ValueGift3)];
        return [.. rewards.Where(reward => reward.rewardAmount != 0)];
    }

    /// <summary>Marks it as opened, so that its rewards are given once; none when it is not ready.</summary>
    public static RewardInfo[] Open(int world, string difficulty, int chest)
    {
        if (!IsReady(world, difficulty, chest)) return [];
        if (chest == Extra) OrrinCacheGame.SetStarChestExtraClaimed(world, difficulty);
        else OrrinCacheGame.SetStarChestClaimed(world, difficulty, chest);
        return RewardsOf(world, difficulty, chest);
    }
}
