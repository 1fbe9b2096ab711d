namespace Quorvel.Game.Modes;

/// <summary>Asks for the reward of a season of duels.</summary>
public sealed class CSPvPSessionRewardedClaim : CSMessage
{
    /// <summary>Under which it stays open until the server has answered.</summary>
    public const string Topic = "duel season";

    public override string GetEvent() => Net.Events.PVP_SESSION_REWARDED_CLAIM;
}

/// <summary>Asks for the reward of a season of two against two.</summary>
public sealed class CSCoopPvPSeasonRewardedClaim : CSMessage
{
    public const string Topic = "duel team season";

    public override string GetEvent() => Net.Events.COOP_PVP_SEASON_REWARD_CLAIM;
}
