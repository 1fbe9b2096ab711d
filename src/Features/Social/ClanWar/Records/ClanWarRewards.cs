namespace Quorvel.Game.Social;

/// <summary>What a week pays for the clan's place and for a member's own share. Server and screens read the same tables.</summary>
public static class ClanWarRewards
{
    public static IReadOnlyList<ClanWarRankRewardSheetSource> Places => [.. ClanWarRankRewardSheetSource.GetDictionary().Values.OrderBy(row => row.place)];

    public static IReadOnlyList<ClanWarContributionSheetSource> Ranks => [.. ClanWarContributionSheetSource.GetDictionary().Values.OrderBy(row => row.tier)];

    public static ClanWarContributionSheetSource OfRank(int rank) => Ranks.FirstOrDefault(row => rank <= row.toRank) ?? Ranks[^1];
}
