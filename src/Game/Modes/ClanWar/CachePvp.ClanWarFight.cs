namespace Quorvel.Game.Net;

public static partial class CachePvp
{
    /// <summary>The running clan war; none until the server has told of one.</summary>
    public static ClanWarInfo? clanwarInfo { get; set; }

    /// <summary>The runes by their names.</summary>
    public static Dictionary<string, ClanWarRuneConfig> dictionaryClanWarRuneConfigTemp { get; set; } = [];
}

/// <summary>Where a clan war stands, and which ships have faced its boss.</summary>
public sealed class ClanWarInfo
{
    public int phase;

    /// <summary>Seconds; 0 while a war is on.</summary>
    public long timeToNextWar;

    public List<int>? airCraftUsedPhase1, airCraftUsedPhase2, airCraftUsedPhase3;
}

public sealed class ClanWarRuneConfig
{
    public int value;
}
