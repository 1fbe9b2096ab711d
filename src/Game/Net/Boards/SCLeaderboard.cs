namespace Quorvel.Game.Social;

/// <summary>One board of players, best first, and the own entry.</summary>
public sealed class Leaderboard()
{
    public int type;
    public Player? player;
    public List<Player>? topRanking;

    public Leaderboard(int type, List<Player> topRanking) : this(type, null, topRanking)
    {
    }

    public Leaderboard(int type, Player? player, List<Player> topRanking) : this() => (this.type, this.player, this.topRanking) = (type, player, topRanking);
}

/// <summary>A board of the campaign, the duels or the tournament.</summary>
public sealed class SCLeaderboard : SCMessage
{
    /// <summary>Sent with the list of players to show.</summary>
    public static readonly News<List<Player>> Heard = new(nameof(EventName.LoadLeaderboard.Leaderboard));

    public Leaderboard? leaderboard;
    public LeaderboardType leaderboardType;

    /// <summary>Of the list that was announced last.</summary>
    public static LeaderboardArea leaderboardArea { get; set; }

    /// <summary>Of the board that came last; it decides which figures its rows show.</summary>
    public static LeaderboardMode leaderboardMode { get; set; }

    public LeaderboardArea GetArea() => leaderboardType is < 0 or > LeaderboardType.friend_2v2 ? LeaderboardArea.local
        : ((int)leaderboardType % 3) switch { 0 => LeaderboardArea.world, 1 => LeaderboardArea.local, _ => LeaderboardArea.friend };

    public LeaderboardMode GetMode() => leaderboardType switch
    {
        >= LeaderboardType.world_pvp and <= LeaderboardType.friend_pvp => LeaderboardMode.pvp,
        >= LeaderboardType.world_tournament and <= LeaderboardType.friend_tournament => LeaderboardMode.tournament,
        >= LeaderboardType.world_2v2 and <= LeaderboardType.friend_2v2 => LeaderboardMode._2v2,
        LeaderboardType.pvpCompetition => LeaderboardMode.pvpCompetition,
        _ => LeaderboardMode.home,
    };

    public override string GetEvent() => Net.Events.LEADERBOARD;

    public override void OnData()
    {
        if (status != SUCCESS || leaderboard == null) return;
        leaderboardType = (LeaderboardType)leaderboard.type;
        (leaderboardArea, leaderboardMode) = (GetArea(), GetMode());
        var players = leaderboard.topRanking ?? [];
        if (leaderboardArea == LeaderboardArea.friend) CachePvp.listPlayerLeaderboard = players.FindAll(friend => friend.code != CachePvp.Code);
        Messages.Send(Heard, players, this);
    }
}
