namespace Quorvel.Game.Events;

/// <summary>The anniversary as levels see it; it stands in the context while it runs.</summary>
public interface IAnniversaryBoxes : IDropsInCampaign
{
    static IAnniversaryBoxes? Running => Simple.Center.Instance.All<IAnniversaryBoxes>().FirstOrDefault();

    EventState State { get; }

    int numBoxInday { get; }

    /// <summary>Seconds left to collect.</summary>
    long timeEventAnniCollect { get; }

    /// <summary>How many the player has of each picture.</summary>
    IReadOnlyList<int> numPictures { get; }

    /// <summary>Pictures that are held back until the last days.</summary>
    IReadOnlyList<int> list4Picture { get; }

    IReadOnlyList<RewardInfo> boxRewards { get; }

    IReadOnlyList<float> boxPercent { get; }

    /// <summary>One piece of a picture, as a reward.</summary>
    IReward Picture(int number);

    /// <summary>Adds one piece of a picture to the player's album.</summary>
    void Keep(int picture);

    void IDropsInCampaign.OnGemWave(ResourceDropInGameController drops) => drops.Arm(this);
}
