/*
 * Fills the wish slots from three tabs of tiles. The same slot objects serve all tabs: SelectTab
 * gives them the kind and loads its saved cards, and a tap on a tile fills or clears one, which
 * saves at once. Checks across kinds therefore read WishListLuckyBox.Saved, while checks within
 * the open tab read the slots. Closing is refused while a saved wish is missing; otherwise Changed
 * is sent with the full list.
 */
namespace Quorvel.Game.Meta;

/// <summary>Lets the player name his six wishes. It lets him go when he has.</summary>
public sealed class PopupSelectWishList : BasePopup<PopupSelectWishList>
{
    private const float SecondsToSeeChoice = 0.4f;

    public BaseSelectionItem baseSelectionItemPrefab = null!;
    public SlotWishList[] slotWishList = [];
    public Grid gridAircraft = null!, gridDrone = null!, gridWing = null!;
    public Toggle tabAircraft = null!, tabDrone = null!, tabWing = null!;
    public SceneObject sNoticeAir = null!, sNoticeDrone = null!, sNoticeWing = null!;

    /// <summary>For who has only looked.</summary>
    public Button choose = null!;

    protected override void OnWake()
    {
        base.OnWake();
        // Meant to run once, as a further call would add a second set of tiles and click handlers.
        LoadData();
    }

    public void LoadData()
    {
        AddTiles(gridAircraft, CardManager.AircraftTypeEnumsTier1, (tile, type) => tile.SetIconAircraft(type));
        AddTiles(gridDrone, CardManager.WingmanTypeEnumsTier1, (tile, type) => tile.SetIconWingman(type));
        AddTiles(gridWing, CardManager.WingTypeEnumsTier1, (tile, type) => tile.SetIconWing(type));
        tabAircraft.Clicked.Add(SelectTabAircraft);
        tabDrone.Clicked.Add(SelectTabDrone);
        tabWing.Clicked.Add(SelectTabWing);
        SelectTabAircraft();
        ShowChoose();
    }

    public void SelectTabAircraft() => SelectTab(CardKind.Ships);

    public void SelectTabDrone() => SelectTab(CardKind.Drones);

    public void SelectTabWing() => SelectTab(CardKind.Wings);

    public void SelectedItem(BaseSelectionItem tile)
    {
        var card = (int)tile.itemTypeEnum;
        // A card already held is taken out, a new one goes to the first free slot of the open tab,
        // and with no slot free the player is told so.
        if (Array.Find(slotWishList, slot => slot.value == card) is { } held) held.ClearData();
        else if (Array.Find(slotWishList, slot => slot.value < 1) is { } free)
        {
            free.SetData(card);
            // The wait lets the choice be seen before the tab changes. ShowMissing looks at the
            // slots anew, so a wish cleared meanwhile keeps the tab open.
            Delay(SecondsToSeeChoice, ShowMissing, Clock.Real);
        }
        else Notifier.Tell(ScriptLocalization.wish_list_is_full, clickSuccess: false);
        // Read back from the slots, so a tile refused for want of room stays unmarked.
        tile.IsSelected = slotWishList.Any(slot => slot.value == card);
        ShowChoose();
    }

    public void OnClickBtnConfirm() => OnClickBtnBack();

    public override void OnClickBtnBack()
    {
        if (PopupStageManager.isWaiting) return;
        var wishes = WishListLuckyBox.Saved();
        if (wishes.Exists(card => card < 1))
        {
            ShowMissing();
            PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", ScriptLocalization.wish_list_not_full);
            return;
        }
        Messages.Send(WishListLuckyBox.Changed, wishes, this);
        base.OnClickBtnBack();
    }

    public void ChooseMissing()
    {
        foreach (var (tab, grid) in ((Toggle, Grid)[])[(tabAircraft, gridAircraft), (tabDrone, gridDrone), (tabWing, gridWing)])
        {
            // Opens the tab first, because SelectedItem works on the slots of the kind shown.
            tab.Click();
            // With one ship already wished for, the first unselected tile fills the other slot and
            // the check below passes over the rest.
            foreach (var tile in grid.Object.Children.Select(child => child.Need<BaseSelectionItem>()).Where(tile => !tile.IsSelected))
                if (slotWishList.Any(slot => slot.value < 1)) SelectedItem(tile);
        }
    }

    private void ShowChoose() => choose.Usable = WishListLuckyBox.Saved().Exists(card => card < 1);

    /// <summary>Nobody leaves before all wishes are named, so a kind that has its two leads on to one that lacks some.</summary>
    private void ShowMissing()
    {
        var missing = WishListLuckyBox.Saved().FindIndex(card => card < 1);
        // Saved lists two slots for each kind, so dividing the index gives the tab: the first gap
        // at 3 gives 3 / 2 = 1, the drones.
        if (missing >= 0 && slotWishList.All(slot => slot.value > 0)) new[] { tabAircraft, tabDrone, tabWing }[missing / WishListLuckyBox.SlotsOfKind].Click();
    }

    private void AddTiles<TType>(Grid grid, IEnumerable<TType> types, Action<BaseSelectionItem, TType> show)
    {
        var wishes = WishListLuckyBox.Saved();
        foreach (var type in types)
        {
            var tile = baseSelectionItemPrefab.Object.Copy(grid.Object).Need<BaseSelectionItem>();
            // Must come before the selection is set, since it fills itemTypeEnum and resets
            // IsSelected.
            show(tile, type);
            (tile.IsSelected, tile.action) = (wishes.Contains((int)tile.itemTypeEnum), SelectedItem);
        }
        grid.Arrange();
    }

    private void SelectTab(CardKind shown)
    {
        foreach (var slot in slotWishList)
        {
            // SetData saves under this type, so a stale one would put a wish among those of
            // another kind.
            slot.type = shown.Number;
            slot.LoadData(WexoCacheGame.GetItemWishList(shown.Number, slot.indexSlot));
        }
        // The dot marks a kind with an empty slot, except the one now open.
        foreach (var (kind, dot) in CardKind.All.Zip([sNoticeAir, sNoticeDrone, sNoticeWing]))
            dot.Active = kind != shown && slotWishList.Any(slot => WexoCacheGame.GetItemWishList(kind.Number, slot.indexSlot) < 1);
    }
}
