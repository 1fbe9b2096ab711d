namespace Quorvel.Game.Social;

/// <summary>Asks for any board. Those of players answer under the same name, those of events under their own.</summary>
public sealed class CSLeaderboard(int type) : CSMessage
{
    public const int v1 = 1;

    public int type = type;
    public int version = v1;

    public CSLeaderboard(LeaderboardType type) : this((int)type)
    {
    }

    public override string GetEvent() => Net.Events.LEADERBOARD;
}
