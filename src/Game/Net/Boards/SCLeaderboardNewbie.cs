namespace Quorvel.Game.Social;

/// <summary>The newcomers' board with its three tiers of prizes.</summary>
public sealed class SCLeaderboardNewbie : SCMessage
{
    /// <summary>How long an account counts as new.</summary>
    public const int Days = 14;

    private const int Listed = 100;

    public List<Player>? players;
    public List<string>? ranks;
    public List<RewardInfo>? rewards1, rewards2, rewards3;

    /// <summary>Below zero once the board has ended for this player.</summary>
    public int remainSeconds;

    public int myRank = 500;

    public override string GetEvent() => Net.Events.LEADERBOARD_NEWBIE;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        players ??= [];
        if (myRank <= Listed && players.FindLast(player => player.code == CachePvp.Code) is { } own) myRank = own.ranking;
        CachePvp.scLeaderboardNewbie = this;
        (SCLeaderboard.leaderboardArea, SCLeaderboard.leaderboardMode) = (LeaderboardArea.newbie, LeaderboardMode.home);
        Messages.Send(SCLeaderboard.Heard, players, this);
    }
}
