namespace Quorvel.Game.Net;

/// <summary>The players from whom this one wants to hear nothing.</summary>
public static class BlockedPlayers
{
    private static readonly PerRun<List<PlayerBlocked>> Blocked = new(() => []);

    /// <summary>As the server last told it.</summary>
    public static List<PlayerBlocked> All => Blocked.Value;

    public static bool Have(string? code) => All.Exists(blocked => blocked.code == code);
}
