namespace Quorvel.Game.Modes;

/// <summary>A season of duels has left something to claim.</summary>
public sealed class SCPvPSessionRewardedInfo : SCMessage
{
    public static readonly News<SCPvPSessionRewardedInfo> News = new(nameof(EventName.PVP.SessionRewardedInfo));

    public List<RewardInfo> rewards = [];
    public int gold, gem, card, droneCard, wingCard;

    public override string GetEvent() => Net.Events.PVP_SESSION_REWARDED_INFO;

    public override void OnData() => Messages.Send(News, this);
}

public sealed class SCPvPSessionRewardedClaim : SCMessage
{
    /// <summary>What was paid.</summary>
    public List<RewardInfo>? rewards;

    public override string GetEvent() => Net.Events.PVP_SESSION_REWARDED_CLAIM;

    public override void OnData()
    {
        // A screen that shows the prize pays it itself.
        Messages.Send(PopupClaim.DuelsAnswered, this);
        DuelClaims.DuelSeason.Answer(this, rewards);
        CachePvp.SCPvPSeasonReward.hasPrize = false;
        LobbyDot.Refresh();
    }
}

/// <summary>A season of two against two has left something to claim.</summary>
public sealed class SCCoopPvPSeasonRewardedInfo : SCMessage
{
    public static readonly News<SCCoopPvPSeasonRewardedInfo> News = new(nameof(EventName.PVP.CoopPvPSeasonRewardedInfo));

    public List<PromotionItem> items = [];

    public override string GetEvent() => Net.Events.COOP_PVP_SEASON_REWARD_INFO;

    public override void OnData() => Messages.Send(News, this);
}

public sealed class SCCoopPvPSeasonRewardedClaim : SCMessage
{
    /// <summary>What was paid.</summary>
    public List<RewardInfo>? rewards;

    public override string GetEvent() => Net.Events.COOP_PVP_SEASON_REWARD_CLAIM;

    public override void OnData()
    {
        // A screen that shows the prize pays it itself.
        Messages.Send(PopupClaim.TeamsAnswered, this);
        DuelClaims.TeamSeason.Answer(this, rewards);
        CachePvp.coopPvPTournamentInfo?.hasPrize = false;
        LobbyDot.Refresh();
    }
}
