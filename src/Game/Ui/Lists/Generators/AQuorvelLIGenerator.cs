namespace Quorvel.Game.Ui;

/// <summary>A short list or shelf that can be filled without knowing what it holds.</summary>
public abstract class AQuorvelLIGenerator : Behaviour
{
    /// <summary>Fills it and goes back to its start.</summary>
    public abstract void Generate();

    /// <summary>Fills it and stays where the player left it.</summary>
    public abstract void ReGenerate();
}

/// <summary>Keeps one item for each record in a grid: reuses those it has, makes the missing ones, hides the spare ones.</summary>
public abstract partial class AQuorvelLIGenerator<I, D> : AQuorvelLIGenerator where I : AQItem where D : AQData
{
    public I? itemPrefabs;
    public ScrollView scroll = null!;

    /// <summary>None takes the scroll view's content.</summary>
    public SceneObject? container;

    public Grid? grid;

    /// <summary>Items shared with other lists, of which one is shown at a time.</summary>
    public PoolItem? poolItem;

    public ListStatus? Status;

    protected List<I> _listItem = [];
    protected List<D>? _listData;

    private SceneObject Container => container ??= scroll.Rows;

    protected override void OnEnable()
    {
        if (poolItem.Alive()) _listItem = poolItem.Get<I>(Container);
    }

    public override void Generate()
    {
        FillData();
        grid?.Arrange();
        scroll.ResetPosition();
    }

    public override void ReGenerate()
    {
        FillData();
        grid?.Arrange();
        scroll.KeepInside();
    }

    public void SetListItem(List<I> items) => _listItem = items;

    public void FillData()
    {
        _listData = TakeData();
        var records = _listData ?? [];
        for (var place = 0; place < records.Count; place++)
        {
            records[place].dataIndex = place;
            if (place == _listItem.Count) _listItem.Add(MakeItem());
            Fill(_listItem[place], records[place]);
            _listItem[place].Object.Active = true;
        }
        foreach (var spare in _listItem.Skip(records.Count)) spare.Object.Active = false;
        Status?.Show(records.Count == 0 ? ListLook.Empty : ListLook.Rows);
    }

    protected abstract void Fill(I item, D data);

    protected abstract List<D>? TakeData();

    private I MakeItem()
    {
        var item = poolItem.Alive() ? poolItem.Out<I>(Container) : Container.AddChildKeepState(itemPrefabs!.Object).Need<I>();
        item.SetDragScrollView(scroll);
        return item;
    }
}
