namespace Quorvel.Game.Save;

/// <summary>The boxes of boss assault: each beaten boss brings one draw.</summary>
public static partial class WexoCacheGame
{
    internal const string RewardsKey = "N_GetRewardResultBossAssault";
    private const int BossesInAssault = 5;

    private static bool _drawsAnew;

    public static string GetRewardResultBossAssault() => AntiCheat.GetString(RewardsKey);

    public static void SetRewardResultBossAssault(string text)
    {
        AntiCheat.SetString(RewardsKey, text);
        _drawsAnew = false;
    }

    /// <summary>What was drawn today.</summary>
    public static DataJsonRewardBossAssault GetListRewardResult()
    {
        var drawn = DataJsonRewardBossAssault.ToJsonObject(GetRewardResultBossAssault()) ?? new();
        SetRewardResultBossAssault(drawn.ToJson());
        return drawn;
    }

    /// <summary>Draws the next box and keeps it with the others; after the fifth they are empty.</summary>
    public static KeyValueItem GetNextRewardResult(int difficulty)
    {
        var drawn = _drawsAnew ? new() : GetListRewardResult();
        var box = drawn.listRewards.Count < BossesInAssault
            ? Draw(RewardExtraBossAssaultSheetSource.Get($"{difficulty}_{drawn.listRewards.Count + 1}")) : new KeyValueItem();
        drawn.listRewards.Add(box);
        SetRewardResultBossAssault(drawn.ToJson());
        return box;
    }

    /// <summary>A skipped run draws all its boxes anew; the saved ones stay until the first of them.</summary>
    public static void ClearDataBossAssaultSkip() => _drawsAnew = true;

    /// <summary>A random card becomes a certain one; any other item stays what it is.</summary>
    public static int GetKeyIfCard(int itemType) => (int)((ItemTypeEnum)itemType switch
    {
        ItemTypeEnum.AircraftRandomCard => CardManager.CardAirCraft_NoAcientTitan.GetRandom(),
        ItemTypeEnum.DroneRandomCard => CardManager.CardDrone_NoStarLight.GetRandom(),
        ItemTypeEnum.WingRandomCard => CardManager.CardWing_NoAtermis.GetRandom(),
        var other => other,
    });

    private static KeyValueItem Draw(RewardExtraBossAssaultSheetSource row)
    {
        int[][] amounts = [row.reward_rate1, row.reward_rate2, row.reward_rate3, row.reward_rate4, row.reward_rate5];
        var range = amounts[Lists.PickByWeight(row.rate)];
        return new KeyValueItem(GetKeyIfCard((int)EnumUltils.Parse(row.type_reward, ItemTypeEnum.None)),
            range[0] == range[^1] ? range[0] : Rng.Play.Range(range[0], range[^1]));
    }
}
