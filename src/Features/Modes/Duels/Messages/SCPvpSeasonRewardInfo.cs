namespace Quorvel.Game.Modes;

/// <summary>What the season of duels brings at its end.</summary>
public sealed class SCPvpSeasonRewardInfo : SCMessage
{
    /// <summary>Five for each rank, in the order of the ranks.</summary>
    public List<RewardInfo> rewardInfos = [];

    public List<RewardInfo>? topRewards;

    /// <summary>The player's place in the world; below 1 is none.</summary>
    public int rank;

    /// <summary>Seconds that are left of the season, for a lobby that an invitation opens.</summary>
    public long timeEndSession;

    /// <summary>A season that is over has left a prize, which the lobby hands over.</summary>
    public bool hasPrize;

    public override string GetEvent() => Net.Events.PVP_SEASON_REWARD_INFO;

    public override void OnData()
    {
        if (status == SUCCESS) (CachePvp.SCPvPSeasonReward, CachePvp.timeEndSession) = (this, timeEndSession);
        LobbyDot.Refresh();
    }
}
