namespace Quorvel.Game.Net;

public static partial class CachePvp
{
    /// <summary>The player's own row of the campaign's board; none until the server has told it.</summary>
    public static OwnRank? myRank { get; set; }
}

/// <summary>Where the player stands on a board.</summary>
public sealed class OwnRank
{
    public int ranking;
}
