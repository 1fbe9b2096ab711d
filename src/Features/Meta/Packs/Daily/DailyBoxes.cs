/*
 * Picks a reward by adding up the rows' chances, read from the column for the player's level band,
 * until the sum reaches the roll.
 */
namespace Quorvel.Game.Meta;

/// <summary>Draws what is in the day's free boxes; the further the player is, the more often cards.</summary>
public static class DailyBoxes
{
    /// <summary>
    /// Level 80 gives band 2 and so rate_box_level_70; from level 175 on the last column serves.
    /// </summary>
    private const int LevelsPerBand = 35;

    /// <param name="roll">From 0 to 100.</param>
    public static RewardInfo Draw(bool isSilver, int level, int roll)
    {
        IEnumerable<IDailyBoxRow> rows = isSilver
            ? DailyPackSilverBoxRewardSheetSource.GetDictionary().Values : DailyPackGoldBoxRewardSheetSource.GetDictionary().Values;
        var sum = 0f;
        foreach (var row in rows)
        {
            sum += ChanceIn(row, level / LevelsPerBand);
            // With chances 50, 30 and 20, a roll of 60 passes the first sum, 50, and stops at the
            // second, 80.
            if (sum >= roll)
                return new RewardInfo(KindOf(row.rewardName), row.amount is [var least, var beyond] ? Rng.Play.Range(least, beyond) : row.amount[0]);
        }
        // Reached when all chances together stay below the roll.
        return new RewardInfo();
    }

    private static string KindOf(string name) => name switch
    {
        nameof(ItemTypeEnum.AircraftRandomCard) => $"{CardManager.CardAirCraft.GetRandom()}",
        nameof(ItemTypeEnum.DroneRandomCard) => $"{CardManager.CardDrone.GetRandom()}",
        nameof(ItemTypeEnum.WingRandomCard) => $"{CardManager.CardWing.GetRandom()}",
        _ => name,
    };

    private static float ChanceIn(IDailyBoxRow row, int band) => band switch
    {
        0 => row.rate_box_level_0,
        1 => row.rate_box_level_35,
        2 => row.rate_box_level_70,
        3 => row.rate_box_level_105,
        4 => row.rate_box_level_140,
        _ => row.rate_box_level_175,
    };
}
