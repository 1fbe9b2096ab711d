/*
 * Lists the engines of one type and runs the sale mode. Opening a type goes through Open, which
 * returns the old cells, sets the type and spawns new cells; ShowMode then adapts visibility,
 * touch, count and buttons to MultiSelect. In sale mode, taps arrive as Touched messages and
 * change the inherited selection, which OnClickBtnSell passes to the confirming popup. That popup
 * answers with Sold, upon which the filters are reset and the list is loaded again.
 */
using OrrinLibs;

namespace Quorvel.Game.Meta;

/// <summary>The engines of one type. For a sale, those in no squad are picked by hand or by star and rarity.</summary>
public sealed class EngineArchive : BaseArchive
{
    private static readonly int Rarities = Enum.GetValues<EngineRarity>().Length;

    public Grid itemGrid = null!;
    public ScrollView scrollview = null!;
    public Label lStarSlider = null!, lQuantity = null!, lEmpty = null!;
    public Button[] btnEngineBGs = [];
    public ActiveSwitch sellFeatureSwitch = null!;
    public Button btnSell = null!;
    public Slider starSlider = null!, raritySlider = null!;
    public UICheckBox starCB = null!, rarityCB = null!;
    public Picture sRaritySlider = null!;

    private EngineTypeEnum _engineType = EngineTypeEnum.MainGunDamage;

    private int Star => StepOf(starSlider);

    private int Rarity => StepOf(raritySlider);

    /// <summary>
    /// Evaluated anew at each use, so it follows the grid and includes cells that are hidden.
    /// </summary>
    private IEnumerable<EngineArchiveItem> Cells => itemGrid.Object.Children.Select(cell => cell.Need<EngineArchiveItem>());

    protected override void OnWake()
    {
        (starSlider.Steps, raritySlider.Steps) = (EngineWorkshop.HighestStar - 1, Rarities - 1);
        starCB.onChange += OnStarCBValueChanged;
        rarityCB.onChange += OnRarityCBValueChanged;
        // Comes after the steps are set, because the labels it refreshes are worked out from them.
        ResetFilters();
    }

    protected override void OnEnable()
    {
        Listen(Touched, OnTouchItem);
        Listen(Sold, OnSold);
        scrollview.ResetPosition();
    }

    public override void Active()
    {
        // Must precede the load, which ends in ShowMode and would otherwise show the sale mode
        // left from last time.
        DisableMultiSelect();
        base.Active();
    }

    public void SetEngineType(EngineTypeEnum type) => _engineType = type;

    /// <summary>A list that has all of them stays as it is. In a full inventory a new one takes the place of another, and their number stays.</summary>
    public void ShowNewEngines()
    {
        // Compares the engines' texts as sets, so order doesn't matter and an exchange is noticed
        // even when the number is the same.
        if (!Cells.Select(cell => $"{cell.Engine}").ToHashSet().SetEquals(EngineWorkshop.Owned(_engineType).Select(engine => $"{engine}"))) Open(_engineType);
    }

    public void OnClickBtnMG() => Open(EngineTypeEnum.MainGunDamage);

    public void OnClickBtnSG() => Open(EngineTypeEnum.SecondGunDamage);

    public void OnClickBtnAS() => Open(EngineTypeEnum.ActiveSkillDamage);

    public void OnClickBtnED() => Open(EngineTypeEnum.EquipmentDropChance);

    public void OnClickBtnID() => Open(EngineTypeEnum.ItemDropChance);

    public void OnClickBtnGD() => Open(EngineTypeEnum.GoldDropChance);

    public void OnStarValueChanged() => lStarSlider.Number = Star;

    public void OnRarityValueChanged() => sRaritySlider.Sprite = HangarValue.GetEngineStarSprite(Rarity);

    public void OnStarCBValueChanged(bool isOn) => Light(starSlider, isOn);

    public void OnRarityCBValueChanged(bool isOn) => Light(raritySlider, isOn);

    public void OnClickBtnEnableSellFeature()
    {
        if (PopupStageManager.isWaiting || !HomeWays.IsOnline() || !CachePvp.rewardConfigManager.isClaimEnable(RewardConfigManager.Where.reward_sell_engine))
            return;
        EnableMultiSelect();
        // Both filters must agree, and one that is off lets everything pass. With stars on at 3
        // and rarity off, unfitted engines of up to 3 stars are picked.
        var picked = Cells.Where(cell => !cell.IsEquipped && (!starCB.Enable || cell.Star <= Star) && (!rarityCB.Enable || (int)cell.Rarity <= Rarity));
        // With both filters off the query would yield all unfitted engines, so nothing is picked
        // and the choice is left to taps.
        if (starCB.Enable || rarityCB.Enable) picked.ToList().ForEach(CheckAddToSelectedItems);
        ShowMode();
    }

    public void OnClickBtnCancelSellFeature()
    {
        if (PopupStageManager.isWaiting) return;
        DisableMultiSelect();
        // Must come before ShowMode, which sets the sell button by the number selected.
        ClearSelectedItems();
        ShowMode();
    }

    public void OnClickBtnSell()
    {
        if (!PopupStageManager.isWaiting && Selected.Count > 0)
            PopupRegistry.Current?.GetPopup<PopupArchiveSellItem>()?.ShowPopup(Selected.Cast<EngineArchiveItem>(), SquadRoster.Load());
    }

    protected override void OnLoadData()
    {
        var (engines, squads) = (EngineWorkshop.List(_engineType), SquadRoster.Load());
        // Buttons follow the enum's numbers, which start at 1 here: button 0 lights up for type 1.
        for (var i = 0; i < btnEngineBGs.Length; i++) btnEngineBGs[i].Selected = i + 1 == (int)_engineType;
        (starCB.Enable, rarityCB.Enable) = (false, false);
        engines.ForEach(engine => EngineArchiveItem.Spawn(itemGrid, engine, squads));
        ShowMode();
    }

    protected override void OnReleaseData()
    {
        // Empties the selection before the cells go back, or it would keep cells that the pool may
        // reuse for other engines.
        ClearSelectedItems();
        BaseArchiveItem.SendAllToPool(itemGrid);
    }

    private void Open(EngineTypeEnum type)
    {
        // The cells of the old type must go before new ones are spawned into the same grid.
        // MultiSelect isn't touched, so changing the type during a sale stays in sale mode.
        OnReleaseData();
        SetEngineType(type);
        OnLoadData();
    }

    /// <summary>Fitted engines are out of sight while selling, so that none can be picked.</summary>
    private void ShowMode()
    {
        if (MultiSelect) sellFeatureSwitch.Active();
        else sellFeatureSwitch.Deactive();
        foreach (var cell in Cells)
        {
            cell.Object.Active = !MultiSelect || !cell.IsEquipped;
            if (MultiSelect) cell.EnableTouch();
            else cell.DisableTouch();
        }

        // Counts after the loop has set visibility: of 12 engines with 3 fitted, a sale shows 9.
        // If none is visible though cells exist, the text says there is nothing to sell rather
        // than that the inventory is empty.
        SetQuantity(Cells.Count(cell => cell.Object.Active));
        (lQuantity.Text, btnSell.Usable) = ($"{Quantity}/{OrrinCacheGame.EnginePlaces}", Selected.Count > 0);
        (lEmpty.Object.Active, lEmpty.Term) = (Quantity == 0, Cells.Any() ? ScriptTerms.archive_nothing_to_sell : ScriptTerms.msg_your_archive_is_empty);
        itemGrid.Arrange();
        scrollview.ResetPosition();
    }

    private void OnTouchItem(Message<BaseArchiveItem> message)
    {
        // Outside sale mode a touch leaves the selection alone.
        if (MultiSelect && message.Data is EngineArchiveItem item) CheckAddToSelectedItems(item);
        btnSell.Usable = Selected.Count > 0;
    }

    private void OnSold(Message<Type> message)
    {
        ResetFilters();
        // The message names the page type that sold; for another page the filters are reset but
        // the list isn't loaded again.
        if (Equals(message.Data, GetType())) Open(_engineType);
    }

    private void ResetFilters()
    {
        starCB.Enable = false;
        rarityCB.Enable = false;
        // Zero is the lowest step, which StepOf turns into 1, for stars and rarity alike.
        starSlider.Value = 0;
        raritySlider.Value = 0;
        OnStarValueChanged();
        OnRarityValueChanged();
    }

    /// <summary>
    /// Turns the slider's position into a number from 1 up. With 4 steps a value of 0.5 gives 2 + 1
    /// = 3, and the full value 1 gives 5.
    /// </summary>
    private static int StepOf(Slider slider) => (int)MathF.Round(slider.Value * slider.Steps) + 1;

    private static void Light(Slider slider, bool isOn) =>
        (slider.FillSprite, slider.KnobSprite) = isOn
            ? (SpriteNameConst.SLIDER_FOREGROUND_ENABLE, SpriteNameConst.SLIDER_THUMB_ENABLE)
            : (SpriteNameConst.SLIDER_FOREGROUND_DISABLE, SpriteNameConst.SLIDER_THUMB_DISABLE);
}
