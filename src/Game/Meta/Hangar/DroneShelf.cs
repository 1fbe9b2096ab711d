/*
 * Gives the hangar its drone side: HangarShelf's questions about ownership, levels, ranks, prices
 * and cards are answered here from the save and the wingman sheets. It holds no state, so each
 * answer reflects the save at that moment. What sets drones apart is the squad, which has a left
 * and a right side, where 0 means empty. IsIn, HasRoom and Toggle must agree on that and on when
 * the right side is open.
 */
namespace Quorvel.Game.Meta;

internal sealed class DroneShelf : HangarShelf
{
    protected internal override (Why_SourceSink Why, Where_SourceSink Where) Reason => (Why_SourceSink.UpgradeDrone, Where_SourceSink.Drone);

    /// <summary>
    /// The level must be above the constant; reaching it exactly leaves the right side closed.
    /// </summary>
    private static bool HasRightSide => CacheGame.GetMaxLevel3Difficult() > Constant.UNLOCK_RIGHT_WINGMAN_LEVEL;

    public override string PictureOf(int type) => $"wingman{type}";

    public override bool IsOwned(int type) => CacheGame.GetWingManIsUnlocked(type) == 1;

    public override int LevelOf(int type) => CacheGame.GetWingmanLevel(type);

    /// <summary>
    /// The cap comes from the drone's present rank, so raising the rank can raise it.
    /// </summary>
    public override int HighestLevelOf(int type) => RankOf(type).max_level_drone();

    public override HangarPrice PriceOfLevel(int level)
    {
        var row = WingMUpgradeCostSheetSource.Get(level);
        return HangarPrice.OrGems(ItemTypeEnum.Gold, row.gold, row.gem);
    }

    public override Rank RankOf(int type) => (Rank)CacheGame.GetWingmanRank(type);

    public override (int Cards, int Gems, int HighestLevel) PriceOfRank(Rank rank)
    {
        var row = RankWingmanSheetSource.Get((int)rank);
        return (row.card_evolve, row.gem_evolve, row.max_level);
    }

    public override (int Own, int General) CardsOf(int type) => (OrrinCacheGame.GetWingmanCards(type), OrrinCacheGame.GetWingmanGeneralCards());

    /// <summary>
    /// Drones list a single strength, the damage that the template's Wingman part works out for the
    /// level asked, which need not be the drone's own level.
    /// </summary>
    public override IReadOnlyList<(string Term, int Value)> StrengthAt(int type, int level) =>
        [("title_damage", Templates.Get(TemplateOf(type)).Need<Wingman>().PowerOfLevel(level))];

    public override bool IsIn(SquadData squad, int type) => squad.LeftDroneType == type || squad.RightDroneType == type;

    /// <summary>
    /// With the left side taken, an empty right side counts only once it is open.
    /// </summary>
    public override bool HasRoom(SquadData squad) => squad.LeftDroneType == 0 || (squad.RightDroneType == 0 && HasRightSide);

    /// <summary>Takes a free side first; the right one opens later in the campaign.</summary>
    public override void Toggle(SquadData squad, int type)
    {
        // Removal is checked first, so a drone already in the squad is taken out and never placed
        // twice. With 3 on the left and the right side open and empty, 5 goes right; with both
        // taken, 7 replaces the left one. While the right side is closed, a new drone also
        // replaces the left.
        if (squad.LeftDroneType == type) squad.LeftDroneType = 0;
        else if (squad.RightDroneType == type) squad.RightDroneType = 0;
        else if (squad.LeftDroneType == 0 || squad.RightDroneType != 0 || !HasRightSide) squad.LeftDroneType = type;
        else squad.RightDroneType = type;
    }

    protected internal override void SetLevel(int type, int level) => CacheGame.SetWingmanLevel(type, level);

    protected internal override void Unlock(int type) => CacheGame.SetWingManIsUnlocked(type, 1);

    protected internal override void SetRank(int type, Rank rank) => CacheGame.SetWingmanRank(type, (int)rank);

    protected internal override void SetCards(int type, int own, int general)
    {
        // Both piles are booked as evolving, not as the upgrade that Reason names; only the place
        // is shared with it.
        OrrinCacheGame.SetWingmanCards(type, own, Why_SourceSink.EvolveDrone, Reason.Where);
        OrrinCacheGame.SetWingmanGeneralCards(general, Why_SourceSink.EvolveDrone, Reason.Where);
    }

    protected override IEnumerable<int> AllTypes() => WingmanSheetSource.GetDictionary().Keys;

    protected override (string Name, int Tier, (int Level, int Gems, int Cards) Unlock) RowOf(int type)
    {
        var row = WingmanSheetSource.Get(type);
        return (row.name, row.tier, (row.level_unlock, row.gem_unlock, row.card_unlock));
    }

    /// <summary>
    /// One skill list for each rank, from C up to X6. The position alone tells which rank a list
    /// belongs to, so the order must not change.
    /// </summary>
    protected override int[][] SkillsOf(int type)
    {
        var row = WingmanSheetSource.Get(type);
        return
        [
            row.skill_rank_c, row.skill_rank_b, row.skill_rank_a, row.skill_rank_s, row.skill_rank_ss, row.skill_rank_sss, row.skill_rank_x,
            row.skill_rank_x1, row.skill_rank_x2, row.skill_rank_x3, row.skill_rank_x4, row.skill_rank_x5, row.skill_rank_x6,
        ];
    }

    /// <summary>
    /// The enum member's name is the template's key, so renaming a member breaks the lookup; a type
    /// without a member would yield its digits.
    /// </summary>
    protected override string TemplateOf(int type) => ((WingmanTypeEnum)type).ToString();
}
