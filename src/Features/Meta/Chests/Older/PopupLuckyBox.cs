/*
 * Sets up the older chest screen, keeps its labels and buttons up to date, and shows what an
 * opening gave. UpdateButtonOpenLuckyBoxByKey is the common refresh: it runs at the start, on each
 * show, when lesson keys arrive and in Reveal. The openings call Reveal after payment; it sets
 * isClickBtnOpenBox, which bars further openings until the reward panel calls back. That flag is
 * static and hasFreeGoldChest is held per account, so both outlive a single screen object.
 */
using System.Collections;
using static Quorvel.Game.Meta.LuckyChestManager;

namespace Quorvel.Game.Meta;

/// <summary>The older chest screen: one chest at a time on a carousel, at prices of its own.</summary>
public sealed partial class PopupLuckyBox : ChestScreen<PopupLuckyBox>
{
    public const string BLUE_SPRITE = "UI5_Btn_New_Simp_Blue", YELLOW_SPRITE = "UI5_Btn_New_Simp_Yellow", GRAY_SPRITE = "UI5_Btn_New_Simp_Grey";

    private static readonly PerAccount<bool> HasFree = new(() => false);

    public Rig skeletonAnimation_GoldChest = null!, skeletonAnimation_GemChest = null!, skeletonAnimation_EngineChest = null!,
        skeletonAnimation_DiamondChest = null!;
    public UIItemReward[] goldItemInfoValuables = [], gemItemInfoValuables = [], engineItemInfoValuables = [], gem1ItemInfoValuables = [];
    public SceneObject btnKeySmallGolden = null!, btnKeyBigGolden = null!, btnSmallGolden = null!, btnBigGolden = null!;
    public SceneObject btnKeySmallGem = null!, btnKeyBigGem = null!, btnSmallGem = null!, btnBigGem = null!;
    public SceneObject btnKeySmallEngine = null!, btnKeyBigEngine = null!, btnSmallEngine = null!, btnBigEngine = null!;
    public Picture s_BtnEngine = null!, s_BtnEngine_x10 = null!;
    public Label lSmallGold = null!, lBigGold = null!, lSmallGem = null!, lBigGem = null!, lGem1 = null!;
    public Label lnumKeyGolden = null!, lnumKeyGem = null!, lnumKeyEngine = null!, lNumDiamondChest = null!;
    public Label lReceiveEpic = null!, lReceiveLegend = null!;
    public LuckyBoxFreeVideo luckyboxFreeVideo = null!;

    /// <summary>An opening is on the screen and not yet claimed.</summary>
    public static bool isClickBtnOpenBox { get; private set; }

    /// <summary>The day's chest for a video waits; red dots and reminders read it too.</summary>
    public static bool hasFreeGoldChest { get => HasFree.Value; set => HasFree.Value = value; }

    /// <summary>
    /// Looked up through the free video's scene object, so both components must sit on that same
    /// object.
    /// </summary>
    public LuckyChestManager luckyChestManager => luckyboxFreeVideo.Object.Need<LuckyChestManager>();

    protected override void OnEnable()
    {
        // Drops a flag left from an earlier visit; until it is set again, the small golden button
        // charges its usual price.
        hasFreeGoldChest = false;
        panelRewardsInfo.OnClickClosePanel();
        lReceiveEpic.Object.Active = lReceiveLegend.Object.Active = EngineChests.AreOpen;
        Listen(LessonKeysGiven, GetFreeDone);
        foreach (var chest in (Rig[])[skeletonAnimation_GoldChest, skeletonAnimation_GemChest, skeletonAnimation_EngineChest, skeletonAnimation_DiamondChest])
        {
            chest.Play("fx", loops: true);
            chest.Play("idle", loops: true, track: 1);
        }
    }

    protected override void OnStart()
    {
        // The flag is static: had the screen gone away during a reveal, the callback that clears
        // it might not have come, and all openings would stay blocked without this reset.
        isClickBtnOpenBox = false;
        // Must come before the button update: this writes gem1Cost into lGem1, and the update
        // turns it into 0 when a diamond chest is held.
        SetTextPrice();
        UpdateButtonOpenLuckyBoxByKey();
        DisplayValuableItems();
    }

    public override IEnumerator OnShowPopup()
    {
        UpdateButtonOpenLuckyBoxByKey();
        return base.OnShowPopup();
    }

    public void GetFreeDone(Message message) => UpdateButtonOpenLuckyBoxByKey();

    public void UpdateButtonOpenLuckyBoxByKey()
    {
        // Follows ChestPrice.Diamond: without a diamond chest the label shows 1999, with one or
        // more it shows 0.
        lGem1.Text = GameContext.FormatNumber(ChestKind.Diamond.Keys < 1 ? gem1Cost : 0);
        (lnumKeyGolden.Number, lnumKeyGem.Number, lnumKeyEngine.Number, lNumDiamondChest.Number) = (ChestKind.Golden.Keys, ChestKind.Mystic.Keys,
            ChestKind.Engines.Keys, ChestKind.Diamond.Keys);
        EngineChests.ShowPromises(lReceiveLegend, lReceiveEpic);
        ChestKind.Engines.ShowButtons(btnKeySmallEngine, btnKeyBigEngine, btnSmallEngine, btnBigEngine);
        // Has to follow ShowButtons, which has just set these same four buttons; the closed gate
        // overrules it.
        if (!EngineChests.AreOpen) btnKeySmallEngine.Active = btnKeyBigEngine.Active = btnSmallEngine.Active = btnBigEngine.Active = false;
        // The sprites go by the number of keys alone: with 1 to 9 keys the single button is blue
        // and the ten button grey, and from 10 keys on the ten button is yellow.
        s_BtnEngine.Sprite = ChestKind.Engines.Keys >= valueKey1 ? BLUE_SPRITE : GRAY_SPRITE;
        s_BtnEngine_x10.Sprite = ChestKind.Engines.Keys >= valueKey10 ? YELLOW_SPRITE : GRAY_SPRITE;
        ChestKind.Mystic.ShowButtons(btnKeySmallGem, btnKeyBigGem, btnSmallGem, btnBigGem);
        ChestKind.Golden.ShowButtons(btnKeySmallGolden, btnKeyBigGolden, btnSmallGolden, btnBigGolden);
        // Also overrules ShowButtons. The free chest is handled in OnClickBtnSmallGold, so the key
        // button is hidden even when keys are held, and none is spent in place of the video.
        if (hasFreeGoldChest) (btnSmallGolden.Active, btnKeySmallGolden.Active) = (true, false);
    }

    public void SetTextPrice()
    {
        foreach (var (label, price) in ((Label, int)[])[(lSmallGold, smallGoldCost), (lBigGold, bigGoldCost), (lSmallGem, smallGemCost), (lBigGem, bigGemCost),
            (lGem1, gem1Cost)])
            label.Text = GameContext.FormatNumber(price);
    }

    public void DisplayValuableItems()
    {
        // Zip pairs slots and rows by place and stops at the shorter side: 3 slots and 5 rows show
        // the first 3 rows. The amount on show is the row's Second.
        foreach (var (slot, row) in goldItemInfoValuables.Zip(ChestRow.Golden).Concat(gemItemInfoValuables.Zip(ChestRow.Mystic))
            .Concat(gem1ItemInfoValuables.Zip(ChestRow.Diamond)))
            slot.Show(new RewardInfo(row.Name, row.Second));
        // Engine slots are not filled by place but by special_item_order, which counts from 1. An
        // order of 0 gives place -1; that, or a place past the end, finds no slot and the row is
        // skipped.
        foreach (var row in LuckyBoxEngineSheetSource.GetDictionary().Values.OrderBy(row => row.index))
            engineItemInfoValuables.ElementAtOrDefault(row.special_item_order - 1)?.Show(PanelRewardsInfo.SampleOf(row));
    }

    public void ShowGoldPanelRewardsInfo() => panelRewardsInfo.ShowGoldRewardsInfo();

    public void ShowGemPanelRewardsInfo() => panelRewardsInfo.ShowGemRewardsInfo();

    public void ShowEnginePanelRewardsInfo() => panelRewardsInfo.ShowEngineRewardsInfo();

    public void ShowGem1PanelRewardsInfo() => panelRewardsInfo.ShowGem1RewardsInfo();

    public static EngineTypeEnum CheckFullEngine() => ExtensionLuckyBox.CheckFullEngine();

    public static void ShowWarningFullEngine(EngineTypeEnum type) => ExtensionLuckyBox.ShowWarningFullEngine(type);

    private void Reveal(ChestType chest)
    {
        // Payment and claim are done by now, so returning here leaves out only the show.
        if (!InPlay) return;
        // The opening may have changed the key and pity counts, so the screen reads them again
        // before the reward panel opens.
        UpdateButtonOpenLuckyBoxByKey();
        panelReward.InitReward(listReward).ShowAnimOpenChest(chest, () => isClickBtnOpenBox = false, 0);
        isClickBtnOpenBox = true;
    }
}
