namespace Quorvel.Game.Social;

/// <summary>What a rank of the duels is called in the player's language.</summary>
public sealed class MedalRankTitle
{
    public string rankTitle = "unknown";

    public static explicit operator MedalRankTitle(int rank) => CachePvp.dictionaryRank.FirstOrDefault(known => known.Value == rank).Key is { } code
        ? new MedalRankTitle { rankTitle = LocalizationManager.GetTranslation("rank_pvp_" + code.ToLowerInvariant()) }
        : new MedalRankTitle();

    public override string ToString() => rankTitle;
}
