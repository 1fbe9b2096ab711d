namespace Quorvel.Game.Flow;

/// <summary>What one of the squads must hold for an extra level: a ship on Normal, a drone on Hard, a wing on Hell, each from a rank on.</summary>
public sealed record ExtraRequirement(HangarShelf Shelf, int Type, int Rank)
{
    public bool IsMet => (int)Shelf.RankOf(Type) >= Rank && Enumerable.Range(0, 3).Select(CacheGame.GetSquadData).Any(squad => Shelf.IsIn(squad, Type));

    public string Text =>
        ScriptLocalization.msg_extra_level_have_to_use.Replace("%{aircraft_name}",
            $"[FFFF00FF]{Shelf.NameOf(Type)} {ScriptLocalization.count_stars.WithNumber(GetNumberStarByRank(Rank))}[-]");

    /// <summary>None for a normal level, and for the first extra ones.</summary>
    public static ExtraRequirement? OfChosenLevel()
    {
        if (GameContext.levelCampaignMode != GameContext.LevelCampaignMode.Extra || GameContext.CURRENTLEVEL < FirstClear.FirstLevelWithRequirement)
            return null;
        var row = ExtraLevelRequirementSheetSource.Get(GameContext.CURRENTLEVEL);
        return GameContext.DIFFICULT_CAMPAIGN switch
        {
            GameContext.DIFFICULT_NOMAL => new(HangarShelf.Ships, row.aircraft_index, row.rank_aircraft),
            GameContext.DIFFICULT_HELL => new(HangarShelf.Wings, row.wing_index, row.rank_wing),
            _ => new(HangarShelf.Drones, row.wingman_index, row.rank_wingman),
        };
    }

    public static int GetNumberStarByRank(int rank) => rank is >= 2 and <= 13 ? rank + 1 : 2;
}
