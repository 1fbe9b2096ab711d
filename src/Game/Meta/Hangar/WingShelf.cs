namespace Quorvel.Game.Meta;

internal sealed class WingShelf : HangarShelf
{
    protected internal override (Why_SourceSink Why, Where_SourceSink Where) Reason => (Why_SourceSink.UpgradeWing, Where_SourceSink.Wing);

    public override string NameOf(int type) => LocalizationManager.GetTranslation($"wing{type}_name") is { Length: > 0 } name ? name : WingSheetSource.Get(type).name;

    public override string PictureOf(int type) => $"wing{type}";

    public override bool IsOwned(int type) => CacheGame.GetWingIsUnlocked(type) == 1;

    public override int LevelOf(int type) => CacheGame.GetWingLevel(type);

    public override int HighestLevelOf(int type) => ((Rank)CacheGame.GetWingRank(type)).max_level_wing();

    public override HangarPrice PriceOfLevel(int level)
    {
        var row = WingUpgradeCostSheetSource.Get(level);
        return row.energy > 0 ? new HangarPrice(ItemTypeEnum.Energy, row.energy) : new HangarPrice(ItemTypeEnum.Gem, row.gem);
    }

    public override Rank RankOf(int type) => (Rank)CacheGame.GetWingRank(type);

    public override (int Cards, int Gems, int HighestLevel) PriceOfRank(Rank rank)
    {
        var row = RankWingSheetSource.Get((int)rank);
        return (row.card_evolve, row.gem_evolve, row.max_level);
    }

    public override (int Own, int General) CardsOf(int type) => (OrrinCacheGame.GetWingCards(type), OrrinCacheGame.GetWingGeneralCards());

    public override int[] SkillOfRank(int type, Rank rank)
    {
        var row = WingSheetSource.Get(type);
        return rank switch
        {
            Rank.C => row.skill_rank_c,
            Rank.B => row.skill_rank_b,
            Rank.A => row.skill_rank_a,
            Rank.S => row.skill_rank_s,
            Rank.SS => row.skill_rank_ss,
            Rank.SSS => row.skill_rank_sss,
            Rank.X => row.skill_rank_x,
            Rank.X1 => row.skill_rank_x1,
            Rank.X2 => row.skill_rank_x2,
            Rank.X3 => row.skill_rank_x3,
            Rank.X4 => row.skill_rank_x4,
            Rank.X5 => row.skill_rank_x5,
            Rank.X6 => row.skill_rank_x6,
            _ => [],
        };
    }

    public override IReadOnlyList<(string Term, int Value)> StrengthAt(int type, int level) =>
        [("title_damage", Templates.Get(TemplateOf(type)).Need<Wing>().PowerOfLevel(level))];

    public override (int Level, int Gems, int Cards) UnlockOf(int type)
    {
        var row = WingSheetSource.Get(type);
        return (row.level_unlock, row.gem_unlock, row.card_unlock);
    }

    public override bool IsIn(SquadData squad, int type) => squad.WingType == type;

    public override bool HasRoom(SquadData squad) => squad.WingType == 0;

    public override void Toggle(SquadData squad, int type) => squad.WingType = squad.WingType == type ? 0 : type;

    protected internal override void SetLevel(int type, int level) => CacheGame.SetWingLevel(type, level);

    protected internal override void Unlock(int type) => CacheGame.SetWingIsUnlocked(type, 1);

    protected internal override void SetRank(int type, Rank rank) => CacheGame.SetWingRank(type, (int)rank);

    protected internal override void SetCards(int type, int own, int general)
    {
        OrrinCacheGame.SetWingCards(type, own, Why_SourceSink.EvolveWing, Reason.Where);
        OrrinCacheGame.SetWingGeneralCards(general, Why_SourceSink.EvolveWing, Reason.Where);
    }

    protected override IEnumerable<int> AllTypes() => WingSheetSource.GetDictionary().Keys;

    protected override int TierOf(int type) => WingSheetSource.Get(type).tier;

    protected override string TemplateOf(int type) => ((WingTypeEnum)type).ToString();
}
