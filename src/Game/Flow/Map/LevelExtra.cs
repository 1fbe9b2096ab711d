namespace Quorvel.Game.Modes;

/// <summary>The extra level beside a level of the map: its stars, and from level 22 on what it asks of the squad.</summary>
public sealed class LevelExtra : Behaviour
{
    private const float ClosedAlpha = 0.4f;

    public Picture sIconAircraft = null!, sIconBG = null!, sIconExtra = null!;
    public SceneObject sLock = null!;
    public Picture[] sStars = [];
    public Button boxCollider = null!;

    public int level { get; private set; }

    /// <summary>The third and the last level of each world have one.</summary>
    public static bool Follows(int level) => level > 0 && CacheGame.IsExtraLevel(level);

    public static GameContext.LevelCampaignType KindOf(int level) => level switch
    {
        3 or 10 or 17 => GameContext.LevelCampaignType.RescuePilot,
        7 or 14 or 21 => GameContext.LevelCampaignType.Survivor,
        _ => GameContext.LevelCampaignType.Classic,
    };

    /// <summary>These have a file of their own, with a boss at the end; the others grow and have none.</summary>
    public static bool HasBoss(int level) => level is 84 or 168 or 280 or 287 or 294 or 301;

    public void SetLevel(int level, int maxLevel)
    {
        (this.level, sLock.Active) = (level, false);
        var (isOpen, asks) = (maxLevel >= level, level >= FirstClear.FirstLevelWithRequirement);
        (sIconAircraft.Object.Active, sIconExtra.Object.Active, boxCollider.TakesTaps) = (asks, !asks, isOpen);
        if (asks) sIconAircraft.Sprite = PictureOf(ExtraLevelRequirementSheetSource.Get(level));
        sIconAircraft.Tint = sIconBG.Tint = sIconExtra.Tint = Colour.White.WithAlpha(isOpen ? 1 : ClosedAlpha);
        foreach (var (i, star) in sStars.Index())
        {
            star.Object.Active = isOpen;
            star.Sprite =
                $"UI5_SelectLevel_Extra_Star_{CacheGame.GetNumStarLevel(level, i + 1, GameContext.DIFFICULT_CAMPAIGN, GameContext.LevelCampaignMode.Extra)}";
        }
    }

    public void OnClickLevelExtra()
    {
        if (!HomeWays.IsBusy && !sLock.Active)
            PopupRegistry.Current?.GetPopup<PopupSelectLevelHome>()?.ClickLevelItemObj(GameContext.LevelCampaignMode.Extra, KindOf(level), level);
    }

    // No unit looks smaller than it is born, nor greater than the highest rank.
    private static string PictureOf(ExtraLevelRequirementSheetSource row) => GameContext.DIFFICULT_CAMPAIGN switch
    {
        GameContext.DIFFICULT_NOMAL => Look(HangarShelf.Ships, row.aircraft_index, row.rank_aircraft, AircraftSheetSource.Get(row.aircraft_index).begin_rank),
        GameContext.DIFFICULT_HARD => Look(HangarShelf.Drones, row.wingman_index, row.rank_wingman, 1),
        _ => Look(HangarShelf.Wings, row.wing_index, row.rank_wing, WingSheetSource.Get(row.wing_index).begin_rank),
    };

    private static string Look(HangarShelf shelf, int type, int rank, int first) => shelf.PictureOf(type, (Rank)Math.Clamp(rank, first, (int)Rank.X6));
}
