namespace Quorvel.Game.Meta;

/// <summary>Builds a hangar's list each time it is shown, keeps its order, and moves the mark of what is equipped.</summary>
public abstract class HangarItemGenerator<T> : AQuorvelLIGenerator<HangarItem, T> where T : AQData
{
    protected const float SecondsToGlide = 0.25f;

    public Label? lQuantity;

    private HangarItem? _equippedItem;

    public PopupSquad.OpenFrom OpenFrom { get; set; }

    public int squadIndex { get; set; }

    /// <summary>From 1 on, the type that the next build chooses.</summary>
    public int IndexItemForceChoose { get; set; } = -1;

    /// <summary>The cells that show something, in the list's order, without one that a lesson has lifted out.</summary>
    public IEnumerable<HangarItem> Cells => Grid.Object.Children.Where(child => child.Active).Select(child => child.Get<HangarItem>()).OfType<HangarItem>();

    /// <summary>The term for what the list is ordered by.</summary>
    public string OrderTerm => Grid.Sorting == HangarCustomSort.SortByRarity ? "label_rarity"
        : Grid.Sorting == HangarCustomSort.SortByStarADW || Grid.Sorting == HangarCustomSort.SortByStarE ? "star" : "level_upgrade";

    protected SquadData[] squadDatas { get; private set; } = [];

    /// <summary>What the list begins with. Whoever fills an empty place is not offered what another squad would have to give up.</summary>
    protected HangarItem? FirstChoice => (IsPlaceEmpty ? Cells.FirstOrDefault(IsSpare) : null) ?? Cells.FirstOrDefault();

    protected virtual bool IsPlaceEmpty => _equippedItem == null;

    protected Grid Grid => grid ?? throw new InvalidOperationException($"{GetType().Name} has no grid");

    protected override void OnEnable()
    {
        Listen(MessageID.ON_HANGAR_ITEM_UNLOCK, OnItemUnlock);
        BeforeGenerate();
        Generate();
        AfterGenerate();
        SettleMarker();
    }

    protected override void OnDisable()
    {
        StopAll();
        _equippedItem?.SetUnequipped();
        (IndexItemForceChoose, _equippedItem) = (-1, null);
    }

    /// <summary>Before it is shown. The cells are shared with the screen's other lists.</summary>
    public virtual void Init(PopupSquad.OpenFrom openFrom, List<HangarItem> cells, int squad)
    {
        OpenFrom = openFrom;
        InitPilot(cells, squad);
    }

    public void InitPilot(List<HangarItem> cells, int squad)
    {
        SetListItem(cells);
        OnChangeSquad(squad);
        InitCustomSort();
    }

    public void OnChangeSquad(int squad) => squadIndex = squad;

    public void OnEquippedItem(HangarItem cell)
    {
        OnUnequipItem();
        MarkEquipped(cell.SetSquad(squadIndex + 1));
    }

    public void OnUnequipItem()
    {
        _equippedItem?.SetSquad(0).SetUnequipped();
        _equippedItem = null;
    }

    public virtual void InitCustomSort() => Grid.Sorting = HangarCustomSort.SortByLevel;

    public virtual void ChangeCustomSort() => SwapOrder(HangarCustomSort.SortByLevel, HangarCustomSort.SortByStarADW);

    protected virtual void BeforeGenerate() => (squadDatas, _equippedItem) = (SquadRoster.Load(OpenFrom), null);

    protected virtual void AfterGenerate() { }

    /// <summary>The cell that had the marker is anywhere in a new list: from there it would cross the others.</summary>
    protected void SettleMarker()
    {
        foreach (var cell in Cells) cell.SettleMarker();
    }

    protected void MarkEquipped(HangarItem cell) => _equippedItem = cell.SetEquipped();

    /// <summary>Goes from one of two orders to the other; any third stays.</summary>
    protected void SwapOrder(Comparison<SceneObject> one, Comparison<SceneObject> other)
    {
        Grid.Sorting = Grid.Sorting == one ? other : Grid.Sorting == other ? one : Grid.Sorting;
        Grid.Glide(SecondsToGlide);
        scroll.ResetPosition();
    }

    private static bool IsSpare(HangarItem cell) => cell is { Squad: 0, IsRepairing: false, IsRepairingEndless: false, IsBanned: false };

    private void OnItemUnlock(Message<(HangarType Kind, int Type)> message)
    {
        var (kind, type) = message.Data;
        if (Cells.FirstOrDefault(cell => cell.HangarType == kind && cell.EnumType == type) is not { } opened) return;
        opened.SetLock(false);
        Grid.Arrange();
    }
}
