using Quorvel.Game.Social;

namespace Quorvel.Game.Net;

public static partial class CachePvp
{
    /// <summary>The last good answer about the clan war; none until the server has told of one.</summary>
    public static SCClanWarInfo? clanwarInfo { get; set; }

    /// <summary>The runes by their names.</summary>
    public static Dictionary<string, ClanWarRuneConfigTemp> dictionaryClanWarRuneConfigTemp { get; set; } = [];

    /// <summary>The last answer to the start of a boss fight, whatever it said.</summary>
    public static SCClanWarStartKillBoss? clanWarStartKillBoss { get; set; }

    /// <summary>When the server began to count the running boss fight.</summary>
    public static long clanWarStartTimeKillBoss { get; set; }
}
