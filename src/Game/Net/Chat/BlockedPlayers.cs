namespace Quorvel.Game.Net;

/// <summary>The players from whom this one wants to hear nothing.</summary>
public static class BlockedPlayers
{
    /// <summary>As the server last told it.</summary>
    public static List<PlayerBlocked> All => CachePvp.Heard.Part<List<PlayerBlocked>>();

    public static bool Have(string? code) => All.Exists(blocked => blocked.code == code);
}
