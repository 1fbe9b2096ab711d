namespace Quorvel.Game.Modes;

/// <summary>The players from whom this one wants to hear nothing.</summary>
public sealed partial class OnlineManagerYarrokm
{
    private static readonly PerRun<List<PlayerBlocked>> Blocked = new(() => []);

    /// <summary>As the server last told it.</summary>
    public static List<PlayerBlocked> usersBlocked => Blocked.Value;

    public static bool HasBlocked(string? code) => usersBlocked.Exists(blocked => blocked.code == code);
}
