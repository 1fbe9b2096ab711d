namespace Quorvel.Game.Meta;

/// <summary>Draws what is in the day's free boxes; the further the player is, the more often cards.</summary>
public static class DailyBoxes
{
    private const int LevelsPerBand = 35;

    /// <param name="roll">From 0 to 100.</param>
    public static RewardInfo Draw(bool isSilver, int level, int roll)
    {
        var rows = isSilver
            ? DailyPackSilverBoxRewardSheetSource.GetDictionary().Values.Select(r => new Row(r.rewardName, r.amount,
                [r.rate_box_level_0, r.rate_box_level_35, r.rate_box_level_70, r.rate_box_level_105, r.rate_box_level_140, r.rate_box_level_175]))
            : DailyPackGoldBoxRewardSheetSource.GetDictionary().Values.Select(r => new Row(r.rewardName, r.amount,
                [r.rate_box_level_0, r.rate_box_level_35, r.rate_box_level_70, r.rate_box_level_105, r.rate_box_level_140, r.rate_box_level_175]));
        var sum = 0f;
        foreach (var row in rows)
        {
            sum += row.Rates[Math.Min(level / LevelsPerBand, row.Rates.Length - 1)];
            if (sum >= roll) return new RewardInfo(KindOf(row.Name), row.Amount is [var least, var beyond] ? Rng.Play.Range(least, beyond) : row.Amount[0]);
        }
        return new RewardInfo();
    }

    private static string KindOf(string name) => name switch
    {
        nameof(ItemTypeEnum.AircraftRandomCard) => $"{CardManager.CardAirCraft.GetRandom()}",
        nameof(ItemTypeEnum.DroneRandomCard) => $"{CardManager.CardDrone.GetRandom()}",
        nameof(ItemTypeEnum.WingRandomCard) => $"{CardManager.CardWing.GetRandom()}",
        _ => name,
    };

    private sealed record Row(string Name, int[] Amount, float[] Rates);
}
