namespace Quorvel.Game.Ui;

/// <summary>Asks all that run just now for their share of a reward.</summary>
public sealed class RewardBonusCenter
{
    /// <summary>The key of a campaign level that was won or skipped.</summary>
    public const string OnCampaignLevel = "on_complete_level_campaign";

    public IReward[] AddBonusReward(string key, int data)
    {
        var rewards = new List<IReward>();
        Simple.Center.Instance.All<IRewardBonus>(out var givers);
        foreach (var giver in givers.ToArray()) giver.AddReward(key, data, rewards);
        return [.. rewards];
    }
}
