namespace Quorvel.Game.Net;

/// <summary>The boards as the server last told them; none of it is saved.</summary>
public static partial class CachePvp
{
    /// <summary>The player's own place on the campaign's board; none until the server has told it.</summary>
    public static SCRankMe? myRank { get => Heard.myRank; set => Heard.myRank = value; }

    public static SCLeaderboardNewbie? scLeaderboardNewbie { get => Heard.scLeaderboardNewbie; set => Heard.scLeaderboardNewbie = value; }

    /// <summary>Until it is claimed.</summary>
    public static SCNewbieRankReward? scLeaderboardNewbieReward { get => Heard.scLeaderboardNewbieReward; set => Heard.scLeaderboardNewbieReward = value; }

    /// <summary>Which matches the live score shows: one of <see cref="LiveScoreKind"/>.</summary>
    public static int LoadLiveScore { get => Heard.LoadLiveScore; set => Heard.LoadLiveScore = value; }

    public static bool HasNewbiePrize => scLeaderboardNewbieReward?.rewards is { Count: > 0 };

    /// <summary>Whole days from 1970 to the day on which the account was made.</summary>
    public static long CreateDay => CacheGame.GetCreateDate() / TimeSpan.MillisecondsPerDay;
}
