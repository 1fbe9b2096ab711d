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

    public override IReadOnlyList<(string Term, int Value)> StrengthAt(int type, int level) =>
        [("title_damage", Templates.Get(TemplateOf(type)).Need<Wing>().PowerOfLevel(level))];

    public override (int Level, int Gems) UnlockOf(int type) => (WingSheetSource.Get(type).level_unlock, WingSheetSource.Get(type).gem_unlock);

    public override bool IsIn(SquadData squad, int type) => squad.WingType == type;

    public override void Toggle(SquadData squad, int type) => squad.WingType = squad.WingType == type ? 0 : type;

    protected internal override void SetLevel(int type, int level) => CacheGame.SetWingLevel(type, level);

    protected internal override void Unlock(int type) => CacheGame.SetWingIsUnlocked(type, 1);

    protected override IEnumerable<int> AllTypes() => WingSheetSource.GetDictionary().Keys;

    protected override int TierOf(int type) => WingSheetSource.Get(type).tier;

    protected override string TemplateOf(int type) => ((WingTypeEnum)type).ToString();
}
