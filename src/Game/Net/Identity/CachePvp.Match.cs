namespace Quorvel.Game.Net;

/// <summary>The duel that is being arranged or flown; forgotten when the game ends.</summary>
public static partial class CachePvp
{
    public static bool canPause;
}
