/*
 * Holds the common parts of the inventory pages and their pooled cells. A page loads its cells in
 * OnLoadData when made active and gives them up in OnReleaseData when closed. A tapped cell
 * doesn't know its page: it sends Touched, and the page that listens decides whether to call
 * CheckAddToSelectedItems. The selection list and the check marks change together, so both must go
 * through the page's methods. EngineArchiveItem is the cell for engines and also carries their
 * sale value and order.
 */
namespace Quorvel.Game.Meta;

/// <summary>One page of the inventory, in which cells can be selected.</summary>
public abstract class BaseArchive : Behaviour, ITabNavigator
{
    public static readonly News<BaseArchiveItem> Touched = new(MessageID.ON_TOUCH_ARCHIVE_ITEM);
    public static readonly News<Type> Sold = MessageID.ON_SELL_ARCHIVE_ITEM;

    protected List<BaseArchiveItem> Selected { get; } = [];

    public int Quantity { get; private set; }

    public bool MultiSelect { get; private set; }

    public virtual void Active()
    {
        // Loads before showing, so the page appears with its content in place.
        OnLoadData();
        Object.Active = true;
    }

    public void DeActive()
    {
        OnReleaseData();
        Object.Active = false;
    }

    public void EnableMultiSelect() => MultiSelect = true;

    public void DisableMultiSelect() => MultiSelect = false;

    public void SetQuantity(int quantity) => Quantity = quantity;

    /// <summary>Selects it, or takes it out of the selection.</summary>
    public void CheckAddToSelectedItems(BaseArchiveItem item)
    {
        // Remove tells whether the cell was selected, so one call both tests and deselects.
        if (Selected.Remove(item))
        {
            item.SetAsDeselected();
            return;
        }

        Selected.Add(item);
        item.SetAsSelected();
    }

    public void ClearSelectedItems()
    {
        // The marks go first, while the list still knows which cells have one.
        Selected.ForEach(item => item.SetAsDeselected());
        Selected.Clear();
    }

    protected virtual void OnLoadData() { }

    protected virtual void OnReleaseData() { }
}

public sealed class GeneralArchive : BaseArchive;

public sealed class CardArchive : BaseArchive;

public interface ISellable
{
    int GetValue();

    ItemTypeEnum GetResourceTypeSell();
}

/// <summary>A pooled check mark that a cell borrows while it is selected.</summary>
internal sealed class SelectionMark(string template)
{
    private SceneObject? _mark;

    /// <summary>
    /// Takes a mark from the pool if none is held; a repeated call just centres the one there is.
    /// </summary>
    public void Show(SceneObject cell) => (_mark ??= Pools.Named("ItemSelectedUI").Spawn(Templates.Get(template), parent: cell)).LocalPosition = Vector2.Zero;

    public void Hide()
    {
        Pools.Return(_mark);
        // Forgets the returned mark, which the pool may hand to another cell; the next Show spawns
        // afresh.
        _mark = null;
    }
}

/// <summary>One pooled cell of the inventory.</summary>
public abstract class BaseArchiveItem : Behaviour
{
    protected const string PoolName = "ArchiveItem";

    private readonly SelectionMark _selectedUI = new("ArchiveItemSelectedFX");

    public static void SendAllToPool(Grid grid)
    {
        // Walks over a copy, since returning a cell may change the grid's children during the
        // loop.
        foreach (var cell in grid.Object.Children.ToArray()) cell.Need<BaseArchiveItem>().SendToPool();
    }

    public void SetAsSelected() => _selectedUI.Show(Object);

    public void SetAsDeselected() => _selectedUI.Hide();

    public void ResetItem() => SetAsDeselected();

    public void EnableTouch() => Object.Need<Button>().TakesTaps = true;

    public void DisableTouch() => Object.Need<Button>().TakesTaps = false;

    public void OnTouch() => Messages.Send(BaseArchive.Touched, this);

    public void SendToPool()
    {
        // Returns the mark before the cell, or it would go into the pool with the cell and turn up
        // on another engine.
        ResetItem();
        Pools.Return(Object);
    }
}

public sealed partial class EngineArchiveItem : BaseArchiveItem, ISellable
{
    private const float Scale = 0.86f;

    public HangarItem hangarItem = null!;

    public BaseEngine Engine { get; private set; } = new();

    public int SellValue { get; private set; }

    public int Star => hangarItem.StarNumber;

    public EngineRarity Rarity => (EngineRarity)hangarItem.Rarity;

    /// <summary>
    /// Squad numbers count from 1 here; 0 means fitted nowhere. Like Star and Rarity it reads
    /// hangarItem, so it holds after Create.
    /// </summary>
    public bool IsEquipped => hangarItem.Squad > 0;

    public static EngineArchiveItem Spawn(Grid grid, BaseEngine engine, SquadData[] squads)
    {
        var item = Pools.Named(PoolName).Spawn(Templates.Get(nameof(EngineArchiveItem)), parent: grid.Object).Need<EngineArchiveItem>();
        item.Object.LocalScale = new Vector2(Scale);
        item.Create(engine, squads);
        // The first cell sets the grid's order and later ones keep it. The comparison needs an
        // EngineArchiveItem on every child of the grid.
        grid.Sorting ??= (a, b) => a.Need<EngineArchiveItem>().CompareTo(b.Need<EngineArchiveItem>());
        return item;
    }

    /// <summary>
    /// Fills a cell fresh from the pool. The sale value is computed here once and kept, so a
    /// changed engine needs another call.
    /// </summary>
    public void Create(BaseEngine engine, SquadData[] squads)
    {
        (Engine, SellValue) = (engine, HangarValue.GetEngineGold(engine));
        hangarItem.Show(engine, squads);
    }

    public int GetValue() => SellValue;

    public int CompareTo(EngineArchiveItem other) => HangarCustomSort.ByLevel(hangarItem, other.hangarItem);
}
