namespace Quorvel.Game.Modes;

/// <summary>What the season of duels brings at its end.</summary>
public sealed class SCPvpSeasonRewardInfo : SCMessage
{
    /// <summary>Five for each rank, in the order of the ranks.</summary>
    public List<RewardInfo> rewardInfos = [];

    public List<RewardInfo>? topRewards;

    /// <summary>The player's place in the world; below 1 is none.</summary>
    public int rank;

    public override string GetEvent() => Net.Events.PVP_SEASON_REWARD_INFO;

    public override void OnData()
    {
        if (status == SUCCESS) CachePvp.SCPvPSeasonReward = this;
    }
}
