namespace Quorvel.Game.Modes;

/// <summary>The players from whom this one wants to hear nothing.</summary>
public sealed partial class OnlineManagerYarrokm
{
    public static List<PlayerBlocked> usersBlocked => BlockedPlayers.All;

    public static bool HasBlocked(string? code) => BlockedPlayers.Have(code);
}
