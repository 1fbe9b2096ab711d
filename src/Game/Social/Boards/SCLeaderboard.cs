namespace Quorvel.Game.Social;

/// <summary>What a board ranks its players by.</summary>
public enum LeaderboardMode { home, pvp, _2v2, tournament, pvpCompetition }

public sealed partial class SCLeaderboard
{
    /// <summary>Of the board that came last; it decides which figures its rows show.</summary>
    public static LeaderboardMode leaderboardMode { get; set; }
}
