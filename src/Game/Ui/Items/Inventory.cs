namespace Quorvel.Game.Ui;

/// <summary>A scrolling grid of engines, blueprints or pilots to pick materials from. Every operation answers the inventory, so that calls chain.</summary>
public sealed partial class Inventory : Behaviour
{
    public ScrollView scrollView = null!;
    public Grid grid = null!;
    public SceneObject itemTemplate = null!;

    /// <summary>Shown when a load leaves it without anything.</summary>
    public SceneObject? empty;

    private readonly List<ItemHolder> _listItem = [];
    private Vector2 _itemScale = Vector2.One;

    public IReadOnlyList<ItemHolder> Items => _listItem;

    public int CountItem => _listItem.Count;

    public Inventory SetItemScale(float x, float y) => With(() => _itemScale = new Vector2(x, y));

    public Inventory Clear()
    {
        _listItem.ForEach(holder => holder.Dispose());
        _listItem.Clear();
        return this;
    }

    public Inventory LoadEngine(EngineTypeEnum type, Action<ItemHolder, BaseEngine> onTouch, Predicate<BaseEngine>? exclude = null) =>
        Load(EngineWorkshop.Owned(type), onTouch, exclude, SortingAlgorithm.EngineByStar);

    public Inventory LoadStarBlueprint(Action<ItemHolder, ObscuredStarBlueprint> onTouch, Predicate<ObscuredStarBlueprint>? exclude = null) =>
        Load(OrrinCacheGame.GetStarBlueprint().Select(print => (ObscuredStarBlueprint)print), onTouch, exclude, SortingAlgorithm.StarBlueprint);

    public Inventory LoadRarityBlueprint(Action<ItemHolder, ObscuredRarityBlueprint> onTouch, Predicate<ObscuredRarityBlueprint>? exclude = null) =>
        Load(OrrinCacheGame.GetRarityBlueprint().Select(print => (ObscuredRarityBlueprint)print), onTouch, exclude, SortingAlgorithm.RarityBlueprint);

    /// <summary>Each shows its level for ships of that tier.</summary>
    public Inventory LoadPilot(Action<ItemHolder> onTouch, int tier, Predicate<PilotData>? exclude = null)
    {
        var first = CountItem;
        Load(QuibCacheGame.Pilots, (holder, _) => onTouch(holder), exclude, SortingAlgorithm.Pilot);
        foreach (var holder in _listItem.Skip(first)) holder.SetLevel(((PilotData)holder.Data).LevelAt(tier));
        return this;
    }

    public Inventory ResetPosition() => With(grid.Arrange).With(scrollView.ResetPosition);

    public Inventory UpdatePosition() => With(grid.Arrange).With(scrollView.KeepInside);

    /// <summary>The highest first.</summary>
    public Inventory UpdateSortLogic() => Order((a, b) => b.CompareTo(a));

    public Inventory UpdateConvertSortLogic() => Order((a, b) => a.CompareTo(b));

    /// <summary>The rarest first, then by stars, then the most experienced.</summary>
    public Inventory SortPilot() => UpdateSortLogic();

    private Inventory Order(Comparison<SortingLogic> order) => With(() => grid.Sorting = (a, b) => order(a.Need<SortingLogic>(), b.Need<SortingLogic>()));

    private Inventory Load<T>(IEnumerable<T> things, Action<ItemHolder, T> onTouch, Predicate<T>? exclude, Func<T, IComparable[]> keysOf) where T : IItemData
    {
        foreach (var thing in things.Where(thing => exclude?.Invoke(thing) != true))
        {
            var holder = new ItemHolder(thing, itemTemplate, grid.Object);
            holder.SetScale(_itemScale.X, _itemScale.Y);
            holder.Attach(scrollView);
            holder.SetOnTouch(touched => onTouch(touched, thing));
            holder.AddSortingLogic(keysOf(thing));
            _listItem.Add(holder);
        }
        empty?.Active = CountItem == 0;
        return this;
    }

    private Inventory With(Action change)
    {
        change();
        return this;
    }
}
