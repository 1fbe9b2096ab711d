using System.Diagnostics.CodeAnalysis;

namespace Quorvel.Game.Ui;

/// <summary>A reward as saved records spell it out.</summary>
public sealed class RewardS(string rewardString, int rewardAmount, string? data)
{
    public string rewardString = rewardString;
    public int rewardAmount = rewardAmount;
    public string? data = data;

    [return: NotNullIfNotNull(nameof(saved))]
    public static implicit operator RewardInfo?(RewardS? saved) =>
        saved == null ? null : new RewardInfo(saved.rewardString, saved.rewardAmount, saved.data ?? "");

    [return: NotNullIfNotNull(nameof(reward))]
    public static implicit operator RewardS?(RewardInfo? reward) => reward == null ? null : new RewardS(reward.rs, reward.ra, reward.dt ?? "");
}
