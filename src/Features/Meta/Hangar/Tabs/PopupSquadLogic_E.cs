/*
 * Drives the hangar tab for engines, where engineType names the slot being edited and eGenerator
 * runs the list of candidates. InitBtnEngines fills the slots, Activate opens the list for the
 * current type, and the click methods fit, raise or fuse the chosen engine. A squad refers to its
 * engines by index, so whether one is fitted is decided by comparing indexes. Fitting, raising and
 * fusing each go on to DealWithBtnOptimize, which refreshes the optimise button and the waiting
 * badges together.
 */
namespace Quorvel.Game.Meta;

/// <summary>The engines' tab, for one of the six slots at a time: fit, raise the star, fuse, or let the best be picked.</summary>
public sealed class PopupSquadLogic_E : PopupSquadLogic
{
    public const string SPR_OPTIMIZE_ENABLE = "UI5_Squad_Btn_Blue", SPR_OPTIMIZE_DISABLE = "UI5_Squad_Btn_Grey";

    public EngineItemGenerator eGenerator = null!;
    public BtnSquadEngine[] btnEngines = [];
    public Button sBtnOptimize = null!, btnEquid = null!, btnBack = null!;

    public EngineTypeEnum engineType { get; set; } = EngineTypeEnum.MainGunDamage;

    public override string OrderTerm => eGenerator.OrderTerm;

    /// <summary>
    /// btnEngines has to stand in the order of EngineTypeEnum, counted from 1: type 1 reads place 0
    /// and type 6 reads place 5. The loops that zip the slots with the enum's values rely on the
    /// same order.
    /// </summary>
    private BtnSquadEngine Slot => btnEngines[(int)engineType - 1];

    public void InitBtnEngines()
    {
        var (squad, areShown) = (Squad, OpenFrom != PopupSquad.OpenFrom.Tournament && Gates.EngineSlots.IsOpen);
        foreach (var (slot, type) in btnEngines.Zip(Enum.GetValues<EngineTypeEnum>()))
        {
            slot.Object.Active = areShown;
            if (areShown) slot.DealWithUI(type, squad.EngineOf(type));
        }
        // The optimise button is active only between Activate and Deactivate. DealWithBtnOptimize
        // already ends in ShowWaiting, so the badges are refreshed directly only when the button
        // is off.
        if (sBtnOptimize.Object.Active) DealWithBtnOptimize();
        else if (areShown) ShowWaiting();
    }

    /// <summary>
    /// Optimised means that BetterEngines comes back empty for this squad, so one better engine is
    /// enough to light the button.
    /// </summary>
    public bool IsEngineOptimized() => SquadRoster.BetterEngines(SquadIndex, SquadRoster.Load()).Count == 0;

    public void DealWithBtnOptimize()
    {
        sBtnOptimize.Usable = !IsEngineOptimized();
        sBtnOptimize.Sprite = sBtnOptimize.Usable ? SPR_OPTIMIZE_ENABLE : SPR_OPTIMIZE_DISABLE;
        ShowWaiting();
    }

    public void OnClickBtnOptimize()
    {
        // A grey button returns here before MayJoin is asked at all.
        if (!sBtnOptimize.Usable || !popup.MayJoin()) return;
        SquadRoster.FitBestEngines(SquadIndex);
        SoundManager.SoundEquid();
        // The slots are filled again only after the fitting, so they show the new engines. The
        // button is active here, so this also judges it anew.
        InitBtnEngines();
        eGenerator.ReloadUI();
    }

    public void OnUpgradeEngineSuccess(int place)
    {
        eGenerator.OnUpgradeEngineSuccess(place);
        DealWithBtnOptimize();
    }

    public override void Activate(List<HangarItem> cells)
    {
        sBtnOptimize.Object.Active = true;
        DealWithBtnOptimize();
        // The type is handed over before Init, and the list is shown only after Init has run.
        eGenerator.SetEngineType(engineType);
        eGenerator.Init(OpenFrom, cells, SquadIndex);
        eGenerator.Object.Active = true;
    }

    public override void Deactivate()
    {
        sBtnOptimize.Object.Active = eGenerator.Object.Active = false;
        // While the tab is open its slot shows the last chosen cell, fitted or not. Leaving puts
        // the squad's own engine back.
        Slot.DealWithUI(engineType, Squad.EngineOf(engineType));
    }

    public override void OnChangeSquad()
    {
        eGenerator.Object.Active = false;
        eGenerator.OnChangeSquad(SquadIndex);
        eGenerator.Object.Active = true;
    }

    public override void ChangeCustomSort() => eGenerator.ChangeCustomSort();

    public override void OnChoseHangarItem(ref ISelectable? selected, HangarItem cell, HangarInfoBar infoBar)
    {
        Select(ref selected, Slot);
        Slot.NormalUI(cell.Rarity, cell.IconSpriteName);
        LoadInfoBar(infoBar, cell);
        Lessons?.By<EquipEngine>(2)?.DisableClickFX().Do(new Vector2(46, -53), btnEquid, cell.Object);
    }

    public override void LoadInfoBar(HangarInfoBar infoBar, HangarItem cell)
    {
        var engine = cell.ToEngine();
        infoBar.ActiveEngineUI().ShowLeftNotify(false).ShowRightNotify(false).SetEngineName(HangarValue.EngineName(engine.ID))
            .SetEngineStat($"{HangarValue.EngineStatName(engine.Type)} {PercentText.Of(HangarValue.EngineStarStatPercent(engine.StarLevel, engine.Type))}")
            .SetEnginePassiveDes(HangarValue.EnginePassiveDes(engine)).SetStar($"{engine.StarLevel}", HangarValue.GetEngineStarSprite(engine.Rarity))
            .SetRarity(engine.Rarity);
        EquipUI(infoBar, Squad.EngineOf(engineType) == engine.Index, Slot);

        // The price is that of the next star, so it is asked for only below the highest one. A
        // price of zero also shows the button as maxed. The button stays enabled when the player
        // cannot pay; the notice alone needs both an affordable price and HasForStar.
        if (engine.StarLevel < EngineWorkshop.HighestStar && EngineWorkshop.PriceOfStar(engine.StarLevel + 1) is { Amount: > 0 } star)
            infoBar.BtnLeftNormalUI(ScriptLocalization.upgrade, star.Text, star.Picture, isEnabled: true)
                .ShowLeftNotify(star.IsAffordable && EngineWorkshop.HasForStar(engine));
        else infoBar.BtnLeftMaxUI();

        // The same pattern for rarity: an engine one step below Holy shows the price of Holy, and
        // Holy itself shows the maximum.
        if (engine.Rarity < EngineRarity.Holy && EngineWorkshop.PriceOfRarity(engine.Rarity + 1) is { Amount: > 0 } fuse)
            infoBar.BtnRightNormalUI(ScriptLocalization.label_fuse, fuse.Text, fuse.Picture)
                .ShowRightNotify(fuse.IsAffordable && EngineWorkshop.HasForFuse(engine));
        else infoBar.BtnRightMaxUI(ScriptLocalization.label_max);
    }

    public override void ClickBtnEquip(HangarItem cell, HangarInfoBar infoBar)
    {
        // While a lesson holds the input, this button may fit an engine but not take one out.
        if (TutorialManager.HoldsInput && cell.IsEquipped) return;
        // MayJoin is asked only when the press would fit the engine. If the slot already holds
        // this index, the press takes it out and needs no leave.
        if (Squad.EngineOf(engineType) != cell.EngineIndex && !popup.MayJoin()) return;
        // Comes before the toggle, because NumberOf has to look up the engine's squad as it stood
        // before this press changes it.
        SquadRoster.TellMove(SquadRoster.Load().NumberOf(cell.ToEngine()), SquadIndex);
        var isFitted = SquadRoster.ToggleEngine(engineType, cell.EngineIndex, SquadIndex);
        SoundManager.SoundEquid();
        if (isFitted) eGenerator.OnEquippedItem(cell);
        else eGenerator.OnUnequipItem();
        Lessons?.By<EquipEngine>(3)?.AddBroadcast().DisableBackground().AddFinishAction().Do(new Vector2(40, -37), btnBack);
        EquipUI(infoBar, isFitted, Slot);
        DealWithBtnOptimize();
    }

    public override void ClickBtnUpgradeLeft(HangarItem cell)
    {
        var engine = cell.ToEngine();
        // The press itself only opens the popup. The list, the button and the achievement counter
        // change in the callback handed to it.
        if (engine.StarLevel >= EngineWorkshop.HighestStar) TellHighest();
        else PopupRegistry.Current?.GetPopup<PopupUpgradeEngine>()?.ShowPopup(engine, () =>
        {
            OnUpgradeEngineSuccess(engine.Index);
            LevelCounters.Achieve(GameContext.TypeItemAchievements.GetUpgrade, 1);
        });
    }

    public override void ClickBtnUpgradeRight(HangarItem cell, HangarInfoBar infoBar)
    {
        var engine = cell.ToEngine();
        if (engine.Rarity >= EngineRarity.Holy) TellHighest();
        else PopupRegistry.Current?.GetPopup<PopupFuseEngine>()?.ShowPopup(engine, () => OnUpgradeEngineSuccess(engine.Index));
    }

    /// <summary>
    /// Works on a copy, so the edited squad keeps its engines. With [4, 7, 2, 8, 5, 1] fitted, the
    /// second type being edited and a cell of index 9, the preview holds [4, 9, 2, 8, 5, 1].
    /// </summary>
    public override SquadData Preview(HangarItem cell) =>
        Squad with { engineIndexes = [.. Enum.GetValues<EngineTypeEnum>().Select(type => type == engineType ? cell.EngineIndex : Squad.EngineOf(type))] };

    private void ShowWaiting()
    {
        // Several waiting engines of one type light a single badge, and a type with none waiting
        // has its badge switched off.
        var waiting = SquadRoster.WaitingEngines(SquadIndex, SquadRoster.Load()).Select(engine => engine.Type).ToHashSet();
        foreach (var (slot, type) in btnEngines.Zip(Enum.GetValues<EngineTypeEnum>())) slot.badge.Active = waiting.Contains(type);
    }

    private static void TellHighest() => PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", ScriptLocalization.noti_reach_max_rank);
}
