namespace Quorvel.Game.Ui;

/// <summary>Something of an inventory together with the cell that shows it.</summary>
public sealed class ItemHolder : IDisposable
{
    private const string PoolName = "InventoryItem";
    private const float SecondsToMove = 0.3f;

    private (SceneObject Parent, float Scale)? _home;

    public ItemHolder(IItemData data, SceneObject template, SceneObject parent)
    {
        (Data, Template) = (data, template);
        Widget = Pools.Named(PoolName).Spawn(template, parent: parent).Need<ItemInterface>();
        Widget.PutUnder(parent);
        Widget.SetOnTouch(null);
        UpdateUI();
    }

    public IItemData Data { get; }

    public SceneObject Template { get; }

    public ItemInterface Widget { get; }

    public bool IsDisposed { get; private set; }

    public void SetScale(float x, float y) => Widget.Object.LocalScale = new Vector2(x, y);

    public void UpdateUI() => Widget.LoadUI(Data);

    public void Attach(ScrollView scrollView) => Widget.Attach(scrollView);

    public void Hide() => Widget.Object.Active = false;

    public void Show()
    {
        UpdateUI();
        Widget.Object.Active = true;
    }

    public void SetOnTouch(Action<ItemHolder>? action) => Widget.SetOnTouch(action == null ? null : () => action(this));

    public void SetLevel(int level) => Widget.SetLevel(level);

    public void AddSortingLogic(IReadOnlyList<IComparable> keys) => Widget.Object.GetOrAdd<SortingLogic>().SetLogic(keys);

    public ItemHolder Clone(SceneObject parent) => new(Data.Clone(), Template, parent);

    /// <summary>The cell flies to the middle of its new parent.</summary>
    public void MoveTo(SceneObject destination, float scale, Action<ItemHolder>? action, Action? onComplete = null)
    {
        var cell = Restart();
        _home = (cell.Parent!, cell.LocalScale.X);
        cell.SetParent(destination, keepWorldPlace: true);
        cell.ScaleTo(scale, SecondsToMove).Real().For(this);
        cell.MoveLocalTo(Vector2.Zero, SecondsToMove).Real().For(this).WhenDone(() => onComplete?.Invoke());
        SetOnTouch(action);
    }

    public void MoveBack(Action<ItemHolder>? action)
    {
        if (_home is not var (parent, scale)) return;
        Restart().SetParent(parent, keepWorldPlace: false);
        SetScale(scale, scale);
        UpdateUI();
        SetOnTouch(action);
    }

    public void Dispose()
    {
        if (IsDisposed) return;
        IsDisposed = true;
        Tweens.KillAll(this);
        Widget.Dispose();
    }

    // Ends a flight, and the squeeze of the tap, which would put the old size back.
    private SceneObject Restart()
    {
        Tweens.KillAll(this);
        Hide();
        Widget.Object.Active = true;
        return Widget.Object;
    }
}
