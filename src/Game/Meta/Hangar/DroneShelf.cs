namespace Quorvel.Game.Meta;

internal sealed class DroneShelf : HangarShelf
{
    protected internal override (Why_SourceSink Why, Where_SourceSink Where) Reason => (Why_SourceSink.UpgradeDrone, Where_SourceSink.Drone);

    public override string NameOf(int type) => LocalizationManager.GetTranslation($"wingman{type}_name") is { Length: > 0 } name ? name : WingmanSheetSource.Get(type).name;

    public override string PictureOf(int type) => $"wingman{type}";

    public override bool IsOwned(int type) => CacheGame.GetWingManIsUnlocked(type) == 1;

    public override int LevelOf(int type) => CacheGame.GetWingmanLevel(type);

    public override int HighestLevelOf(int type) => ((Rank)CacheGame.GetWingmanRank(type)).max_level_drone();

    public override HangarPrice PriceOfLevel(int level)
    {
        var row = WingMUpgradeCostSheetSource.Get(level);
        return row.gold > 0 ? new HangarPrice(ItemTypeEnum.Gold, row.gold) : new HangarPrice(ItemTypeEnum.Gem, row.gem);
    }

    public override IReadOnlyList<(string Term, int Value)> StrengthAt(int type, int level) =>
        [("title_damage", Templates.Get(TemplateOf(type)).Need<Wingman>().PowerOfLevel(level))];

    public override (int Level, int Gems) UnlockOf(int type) => (WingmanSheetSource.Get(type).level_unlock, WingmanSheetSource.Get(type).gem_unlock);

    public override bool IsIn(SquadData squad, int type) => squad.LeftDroneType == type || squad.RightDroneType == type;

    /// <summary>Takes a free side first; the right one opens later in the campaign.</summary>
    public override void Toggle(SquadData squad, int type)
    {
        var hasRight = CacheGame.GetMaxLevel3Difficult() > Constant.UNLOCK_RIGHT_WINGMAN_LEVEL;
        if (squad.LeftDroneType == type) squad.LeftDroneType = 0;
        else if (squad.RightDroneType == type) squad.RightDroneType = 0;
        else if (squad.LeftDroneType == 0 || squad.RightDroneType != 0 || !hasRight) squad.LeftDroneType = type;
        else squad.RightDroneType = type;
    }

    protected internal override void SetLevel(int type, int level) => CacheGame.SetWingmanLevel(type, level);

    protected internal override void Unlock(int type) => CacheGame.SetWingManIsUnlocked(type, 1);

    protected override IEnumerable<int> AllTypes() => WingmanSheetSource.GetDictionary().Keys;

    protected override int TierOf(int type) => WingmanSheetSource.Get(type).tier;

    protected override string TemplateOf(int type) => ((WingmanTypeEnum)type).ToString();
}
