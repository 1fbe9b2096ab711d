/*
 * Supplies Thanksgiving's data to the mission list, the picture collection and the battle pass.
 * The base classes drive the screens; the overrides here give rewards, prices and sources, and
 * hand claims to WrapperThanksgiving2023, which holds the progress. The pass has one tab, with
 * lane 0 free and lanes 1 and 2 for sale. Where the season is fetched through Center it may be
 * missing, and then no discount is shown and no reward claimed.
 */
using BattlePassSlayer;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>Thanksgiving's missions; every stage pays the same.</summary>
public sealed class UIMissionThanksgiving2023 : StagedMissionList<WrapperThanksgiving2023>
{
    /// <summary>
    /// One array serves all missions, so a caller that changed an entry would change it for each of
    /// them.
    /// </summary>
    private static readonly RewardInfo[] Rewards = HuntRewards.Pack(bullets: 1, thighs: 40);

    protected override Why_SourceSink Why => Why_SourceSink.ThanksgivingMission;

    protected override List<StagedMission> ReadMissions() => StagedMission.In(ThanksgivingMissionSheetSource.GetDictionary().Values);

    protected override RewardInfo[] RewardsOf(int index) => Rewards;

    protected override (int Stage, int Progress) StandOf(WrapperThanksgiving2023 owner, int index) =>
        (owner.client.stageMission![index], owner.client.progressMission![index]);

    protected override bool CanClaim(WrapperThanksgiving2023 owner, int index) => owner.MissionUpdate(index) == 1;

    protected override void CountClaim(WrapperThanksgiving2023 owner, int index, string term) => owner.ClaimMission(index, term);
}

/// <summary>Thanksgiving's pictures, in nine pieces each.</summary>
public sealed class UIThanksgivingCollection : UICollectionBehavior2<WrapperThanksgiving2023>
{
    private const int Pieces = 9, WidthOfTip = 550;

    /// <summary>
    /// NamePicture lists its sprites in the same order, one for each entry, so both have to be
    /// changed together. The list is built once and shared.
    /// </summary>
    public static List<CollectionData> SourceCollectedTGV { get; } =
    [
        new(Pieces, 1, 42, new(ItemTypeEnum.Avatar, 20, "-1")), new(Pieces, 1, 40, new(ItemTypeEnum.Frame, 19, "-1")),
        new(Pieces, 1, 10, new(ItemTypeEnum.Pilot, 1, "7")),
        new(Pieces, 1, 2.8f, new(ItemTypeEnum.Engine, 1, "1_11_5_1")), new(Pieces, 1, 5, new(ItemTypeEnum.Pilot, 1, "18")),
    ];

    protected override Why_SourceSink why => Why_SourceSink.ThanksgivingCollection;

    protected override string[] NamePicture =>
    [
        "UI5_ThanksGiving_Collection_Item_Avt", "UI5_ThanksGiving_Collection_Item_Frame", "UI5_ThanksGiving_Collection_Item_Rickchard",
        "UI5_ThanksGiving_Collection_Item_Engine",
        "UI5_ThanksGiving_Collection_Item_Hana",
    ];

    protected override void Info()
    {
        base.Info();
        PanelTooltipInfo.Instance?.ShowInfo(ScriptLocalization.info_event_collection.Replace("%{name_event}",
            ScriptLocalization.name_frame_group_thanksgiving), WidthOfTip);
    }
}

/// <summary>The pass that goes by thighs: a free lane and two for sale.</summary>
public sealed class UI_Thanksgiving_BattlePass : TabBattlePassSlayerBase<WrapperThanksgiving2023>
{
    /// <summary>Says what makes both cheaper.</summary>
    public Label Days = null!;

    protected override IAPCallbackManager.WherePurchase where => IAPCallbackManager.WherePurchase.thanksgiving_pack;

    protected override int OffOf(int pack) =>
        Center.Instance.Get<WrapperThanksgiving2023>() is { } feast ? FlownDays.Off(GetKeyPrice()[0][pack], feast.DaysFlown) : 0;

    /// <summary>
    /// The label shows only if credit is taken and at least one paid lane is still unowned and has
    /// a price that FlownDays.GoesOn accepts. Index() runs before Skip(1), so the lanes keep their
    /// numbers 1 and 2, and IsOwned is asked about the right one.
    /// </summary>
    public override void UpdateUI()
    {
        base.UpdateUI();
        (Days.Object.Active, Days.Text) = (HouseStore.TakesCredit && Center.Instance.Get<WrapperThanksgiving2023>() is { } feast
            && GetKeyPrice()[IndexTab].Index().Skip(1).Any(lane => !feast.BattlePassSlayerLogic.IsOwned(IndexTab, lane.Index)
                && FlownDays.GoesOn(lane.Item, feast.DaysFlown)), FlownDays.Promise);
    }

    /// <summary>
    /// Rows are read by the keys 0 to Count - 1, so the sheet must number its levels without a gap.
    /// The outer array has one entry for the one tab.
    /// </summary>
    public static SourceReward[][] GetSource()
    {
        var levels = new SourceReward[Thanksgiving_BattlePassSheetSource.dictionary.Count];
        for (var level = 0; level < levels.Length; level++)
        {
            var row = Thanksgiving_BattlePassSheetSource.Get(level);
            levels[level] = new(row.codeName, row.amount, row.data!, row.require);
        }
        return [levels];
    }

    public static string[][] GetKeyPrice() => [["Free", "inapp_15usd", "inapp_30usd"]];
}

/// <summary>One reward of that pass; the record decides, so no answer of the server is awaited.</summary>
public sealed class ElementBattlePassThanksgiving : ElementRewardBaseUA
{
    public override Why_SourceSink Why => Why_SourceSink.ThanksgivingBattlePass;

    /// <summary>What is left at the end comes by mail.</summary>
    public override void OnClick()
    {
        // An active reward is held back once TellsEnd reports the end; in any other state the
        // click goes to the base class without that question.
        if (_stateReward != StateReward.Active || !EventScreens.TellsEnd(Center.Instance.Get<WrapperThanksgiving2023>())) base.OnClick();
    }

    protected override void SendCS() => Prefs.Together(() =>
    {
        // Only an answer of Active updates the screen. Without a season the comparison with null
        // is false, and nothing happens.
        if (Center.Instance.Get<WrapperThanksgiving2023>()?.BattlePassSlayerLogic.ClaimRewardBattlePass(_indexTab, _indexPack, _indexElement)
            == StateReward.Active) OnUpdateReceiveReward();
    });
}
