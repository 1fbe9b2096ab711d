namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

/// <summary>Asks for a stretch of a board.</summary>
public sealed class CSRankings : CSMessage
{
    public int type, from, to;

    public override string GetEvent() => Net.Events.RANKING;
}
