/*
 * Draws the reward of an anniversary box; only Open also claims it. Draw tries a picture first,
 * then walks boxRewards with boxPercent as running weights, and Opened turns boxes and random
 * cards of that table into a concrete reward.
 */
namespace Quorvel.Game.Events;

/// <summary>What lies in the box that a level gives during the anniversary: mostly a picture, else something of the event's table.</summary>
public static class AnniversaryBox
{
    private const int PercentOfPictures = 70;
    private const int MostOfOnePicture = 10;
    /// <summary>
    /// Five days, 5 × 86,400 seconds. Pictures in list4Picture join the draw once
    /// timeEventAnniCollect is below this.
    /// </summary>
    private const long SecondsOfLastDays = 432_000;

    /// <summary>Draws and grants; none when the table's weights leave the box empty.</summary>
    public static IReward? Open(IAnniversaryBoxes anniversary)
    {
        if (Draw(anniversary) is not { } reward) return null;
        _ = new BaseCollector().Claim(new[] { reward }, typeof(AnniversaryBox), Where_SourceSink.Event, Why_SourceSink.Event);
        return reward;
    }

    public static IReward? Draw(IAnniversaryBoxes anniversary)
    {
        var pictures = Enumerable.Range(0, anniversary.numPictures.Count)
            .Where(picture => anniversary.numPictures[picture] <= MostOfOnePicture)
            .Where(picture => anniversary.timeEventAnniCollect < SecondsOfLastDays || !anniversary.list4Picture.Contains(picture)).ToArray();
        if (Rng.Play.Range(0, 101) <= PercentOfPictures && pictures.Length > 0) return anniversary.Picture(pictures.GetRandom());
        // The weights add up until they reach the roll. With 20, 30 and 50, a roll of 20 takes the
        // first entry and 21 the second, at a sum of 50. Weights that stay below the roll give
        // null.
        var (roll, sum) = (Rng.Play.Range(0, 100), 0f);
        foreach (var (reward, percent) in anniversary.boxRewards.Zip(anniversary.boxPercent))
            if ((sum += percent) >= roll) return Opened(reward);
        return null;
    }

    /// <summary>
    /// An engine box reads its stars from the data text, and has 1 if that is no number.
    /// </summary>
    private static IReward Opened(RewardInfo reward) => (ItemTypeEnum)reward switch
    {
        var box when EngineSupport.IsBoxEngine(box) => EngineBox.GetBoxInTemp(box, int.TryParse(reward.data, out var star) ? star : 1)!.Open(),
        ItemTypeEnum.AircraftRandomCard => new RewardInfo(CardManager.CardAirCraft.GetRandom(), reward.rewardAmount),
        ItemTypeEnum.DroneRandomCard => new RewardInfo(CardManager.CardDrone.GetRandom(), reward.rewardAmount),
        ItemTypeEnum.WingRandomCard => new RewardInfo(CardManager.CardWing.GetRandom(), reward.rewardAmount),
        _ => reward,
    };
}
