/*
 * Serves wings to the hangar through the same HangarShelf members as ShipShelf, with the player's
 * state from CacheGame and OrrinCacheGame and fixed data from the wing sheets. Unlike ships, wings
 * pay for levels in energy, have a rank sheet and level cap of their own, and may be left out of a
 * squad. The class keeps no fields itself.
 */
namespace Quorvel.Game.Meta;

internal sealed class WingShelf : HangarShelf
{
    protected internal override (Why_SourceSink Why, Where_SourceSink Where) Reason => (Why_SourceSink.UpgradeWing, Where_SourceSink.Wing);

    public override string PictureOf(int type) => $"wing{type}";

    public override bool IsOwned(int type) => CacheGame.GetWingIsUnlocked(type) == 1;

    public override int LevelOf(int type) => CacheGame.GetWingLevel(type);

    public override int HighestLevelOf(int type) => RankOf(type).max_level_wing();

    public override HangarPrice PriceOfLevel(int level)
    {
        var row = WingUpgradeCostSheetSource.Get(level);
        return HangarPrice.OrGems(ItemTypeEnum.Energy, row.energy, row.gem);
    }

    public override Rank RankOf(int type) => (Rank)CacheGame.GetWingRank(type);

    public override (int Cards, int Gems, int HighestLevel) PriceOfRank(Rank rank)
    {
        var row = RankWingSheetSource.Get((int)rank);
        return (row.card_evolve, row.gem_evolve, row.max_level);
    }

    public override (int Own, int General) CardsOf(int type) => (OrrinCacheGame.GetWingCards(type), OrrinCacheGame.GetWingGeneralCards());

    /// <summary>
    /// Damage is the one strength listed, read from the Wing part of the template that bears the
    /// type's enum name.
    /// </summary>
    public override IReadOnlyList<(string Term, int Value)> StrengthAt(int type, int level) =>
        [("title_damage", Templates.Get(TemplateOf(type)).Need<Wing>().PowerOfLevel(level))];

    public override bool IsIn(SquadData squad, int type) => squad.WingType == type;

    /// <summary>
    /// Type 0 means no wing, the value that Toggle writes to take one off.
    /// </summary>
    public override bool HasRoom(SquadData squad) => squad.WingType == 0;

    /// <summary>
    /// Choosing the worn wing takes it off, another replaces it: with wing 3 on, 3 gives 0 and 5
    /// gives 5.
    /// </summary>
    public override void Toggle(SquadData squad, int type) => squad.WingType = squad.WingType == type ? 0 : type;

    protected internal override void SetLevel(int type, int level) => CacheGame.SetWingLevel(type, level);

    protected internal override void Unlock(int type) => CacheGame.SetWingIsUnlocked(type, 1);

    protected internal override void SetRank(int type, Rank rank) => CacheGame.SetWingRank(type, (int)rank);

    /// <summary>
    /// Both stocks are booked under EvolveWing, while Reason names an upgrade and lends only the
    /// place.
    /// </summary>
    protected internal override void SetCards(int type, int own, int general)
    {
        OrrinCacheGame.SetWingCards(type, own, Why_SourceSink.EvolveWing, Reason.Where);
        OrrinCacheGame.SetWingGeneralCards(general, Why_SourceSink.EvolveWing, Reason.Where);
    }

    protected override IEnumerable<int> AllTypes() => WingSheetSource.GetDictionary().Keys;

    protected override (string Name, int Tier, (int Level, int Gems, int Cards) Unlock) RowOf(int type)
    {
        var row = WingSheetSource.Get(type);
        return (row.name, row.tier, (row.level_unlock, row.gem_unlock, row.card_unlock));
    }

    /// <summary>
    /// One array for each rank, in rank order: c is at 0, x at 6, x6 at 12.
    /// </summary>
    protected override int[][] SkillsOf(int type)
    {
        var row = WingSheetSource.Get(type);
        return
        [
            row.skill_rank_c, row.skill_rank_b, row.skill_rank_a, row.skill_rank_s, row.skill_rank_ss, row.skill_rank_sss, row.skill_rank_x,
            row.skill_rank_x1, row.skill_rank_x2, row.skill_rank_x3, row.skill_rank_x4, row.skill_rank_x5, row.skill_rank_x6,
        ];
    }

    protected override string TemplateOf(int type) => ((WingTypeEnum)type).ToString();
}
