/*
 * Hosts the inventory pages and the popup that confirms a sale. PopupArchive keeps one current
 * page and changes it through SwitchTo, which closes the old page before opening the new.
 * PopupArchiveSellItem gets the selected cells, shows the same engines in cells of its own and,
 * once confirmed, sells them and sends Sold, so that the engine page reloads without the two
 * knowing each other.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>The inventory. Of its three pages only that of the engines has anything in it.</summary>
public sealed partial class PopupArchive : BasePopup<PopupArchive>, ITakesData
{
    public GeneralArchive generalArchive = null!;
    public CardArchive cardArchive = null!;
    public EngineArchive engineArchive = null!;

    private BaseArchive? _currentArchive;

    public bool Take(object? data)
    {
        // Null or data of another type opens the main gun engines.
        ShowEngineArchive(data as EngineTypeEnum? ?? EngineTypeEnum.MainGunDamage);
        return true;
    }

    public PopupArchive ShowEngineArchive(EngineTypeEnum type)
    {
        // The type must be set first, as SwitchTo loads the list at once.
        engineArchive.SetEngineType(type);
        return SwitchTo(engineArchive);
    }

    public void OnClickBtnGeneral() => OnTab(generalArchive);

    public void OnClickBtnCard() => OnTab(cardArchive);

    public void OnClickBtnEngine() => OnTab(engineArchive);

    /// <summary>The engines' page is always the open one; the others are only announced.</summary>
    private void OnTab(BaseArchive page)
    {
        if (page != engineArchive) PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", ScriptLocalization.notifi_pvp_coming_soon);
    }

    public override IEnumerator OnShowPopup()
    {
        // A page chosen before showing, as by Take, stays open and isn't loaded twice.
        if (_currentArchive == null) SwitchTo(engineArchive);
        return fadeEffect.FadeIn;
    }

    public override IEnumerator OnHidePopup()
    {
        yield return fadeEffect.FadeOut;
        // Waits for the fade, so the cells don't vanish in view. Clearing the page also makes the
        // next showing load it again.
        SwitchTo(null);
    }

    /// <summary>The shop that lay above may have brought engines.</summary>
    public override IEnumerator OnBackFromPrevious()
    {
        engineArchive.ShowNewEngines();
        return base.OnBackFromPrevious();
    }

    private PopupArchive SwitchTo(BaseArchive? page)
    {
        // Passing the page that is already open releases and reloads it.
        _currentArchive?.DeActive();
        (_currentArchive = page)?.Active();
        return this;
    }
}

/// <summary>Names what a sale brings, and warns of valuable engines among those that go.</summary>
public sealed class PopupArchiveSellItem : BasePopup<PopupArchiveSellItem>
{
    private const int LastCheapStar = 9;

    public Label lSelected = null!, lValue = null!, lWarning = null!;
    public ScrollView scrollView = null!;
    public Grid itemGrid = null!;

    private BaseEngine[] _engines = [];

    public void ShowPopup(IEnumerable<EngineArchiveItem> items, SquadData[] squads)
    {
        // Keeps the engines rather than the page's cells, which may go back to the pool while this
        // popup still needs to know what to sell.
        _engines = [.. items.Select(item => item.Engine)];
        BaseArchiveItem.SendAllToPool(itemGrid);
        var cells = _engines.Select(engine => EngineArchiveItem.Spawn(itemGrid, engine, squads)).ToList();
        cells.ForEach(cell => cell.DisableTouch());
        (lSelected.Text, lValue.Number) = ($"{ScriptLocalization.selected.Caption()}{cells.Count}", cells.Sum(cell => cell.GetValue()));
        // Warns from 10 stars up or for a rarity above Rare; one such engine is enough.
        lWarning.Object.Active = cells.Exists(cell => cell.Star > LastCheapStar || cell.Rarity > EngineRarity.Rare);
        itemGrid.Arrange();
        ShowPopup();
        scrollView.ResetPosition();
    }

    public void OnClickBtnConfirm()
    {
        if (PopupStageManager.isWaiting) return;
        if (EngineWorkshop.Sell(_engines) > 0) Sound.Play("Purchase");
        // Sent even if the sale brought nothing, so the page reloads and shows what is really
        // owned.
        Messages.Send(BaseArchive.Sold, typeof(EngineArchive));
        OnClickBtnBack();
    }

    public override IEnumerator OnHidePopup()
    {
        // Still being in the stack means the popup will come back, so its engines and cells are
        // kept. The answer is taken before hiding starts and used again after it.
        var isForGood = !IsInStack;
        if (isForGood) _engines = [];
        yield return base.OnHidePopup();
        if (isForGood) BaseArchiveItem.SendAllToPool(itemGrid);
    }
}
