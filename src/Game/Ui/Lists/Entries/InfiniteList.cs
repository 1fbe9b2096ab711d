namespace Lindro;

/// <summary>A pooled list, down or across, that knows nothing of what it shows: each entry takes a view and fills it.</summary>
public sealed partial class InfiniteList : PooledList
{
    private const int MostBuffer = 4;
    private const int DemoEntries = 30;

    public SceneObject? sectionPrefab;
    public SceneObject infinityItemPrefab = null!;
    public List<SectionData> sectionData = [];

    /// <summary>None takes the first one under the list.</summary>
    public ScrollView? draggable;

    /// <summary>Each view takes the room of its widget, <see cref="padding"/> apart; else one <see cref="cell"/>.</summary>
    public bool useWidgetSize;

    public Vector2 cell = new(120);
    public Vector2 padding;
    public int poolSize = 12;

    private readonly List<IHandleItem<InfiniteList>> _allData = [];
    private readonly Queue<UIInfinityItem> _itemQueue = new();
    private readonly Queue<UIInfinityItem> _sectionQueue = new();
    private int _made;

    /// <summary>The owner's entries; <see cref="Init"/> shows them.</summary>
    public List<IHandleItem<InfiniteList>> itemData { get; set; } = [];

    public bool UseFixSize => !useWidgetSize;

    public int extraBuffer => Math.Min(poolSize / 2, MostBuffer);

    public SceneObject content => Scroll.Rows;

    protected override ScrollView Scroll => draggable ??= Object.GetInChildren<ScrollView>(alsoInactive: true)
        ?? throw new InvalidOperationException($"{Object} needs a ScrollView");

    protected override int RowsHeld => poolSize;

    protected override int RowsBefore => extraBuffer / 2;

    protected override float Step => Along(cell) + (UnevenGap ?? 0);

    protected override float? UnevenGap => useWidgetSize ? Along(padding) : null;

    /// <summary>Shows the entries anew, with that position first in view.</summary>
    public void Init(int start = 0)
    {
        Gather();
        Rebuild(_allData.Count, start);
    }

    /// <summary>Lets the entries from a position on refresh the views they hold; the list stays where it is.</summary>
    public void UpdateData(int start = 0)
    {
        Gather();
        if (_allData.Count != Count || Rows.Any(row => ((UIInfinityItem)row).Entry != _allData[row.Position]))
        {
            Rebuild(_allData.Count, start: null);
            return;
        }
        // An entry that was scrolled away remembers a view which shows another one by now.
        foreach (var row in Rows)
            if (row.Position >= start && _allData[row.Position] is IUpdateItem<InfiniteList> entry) entry.Update(this);
        MeasureRows();
    }

    public UIInfinityItem OutItemPool() => OutItemFromQueue(_itemQueue, infinityItemPrefab, isSection: false);

    public UIInfinityItem OutSectionPool() =>
        OutItemFromQueue(_sectionQueue, sectionPrefab ?? throw new InvalidOperationException($"{Object} has no sectionPrefab"), isSection: true);

    public void InItemPool(UIInfinityItem view) => Rest(view, _itemQueue);

    public void InSectionPool(UIInfinityItem view) => Rest(view, _sectionQueue);

    protected override PooledRow? Take(int position)
    {
        var view = _allData[position].Handle(this);
        view.Entry = _allData[position];
        if (UseFixSize || view.Body != null) return view;
        Log.Error("no widget in " + view.Object.Name);
        view.Dispose();
        return null;
    }

    protected override void GiveBack(PooledRow row) => ((UIInfinityItem)row).Dispose();

    private static void Rest(UIInfinityItem view, Queue<UIInfinityItem> queue)
    {
        view.Object.Active = false;
        queue.Enqueue(view);
    }

    private void Gather()
    {
        _allData.Clear();
        _allData.AddRange(itemData);
        for (var i = 0; i < sectionData.Count; i++)
            if (i + sectionData[i].indicate is var position and >= 0 && position < _allData.Count) _allData.Insert(position, sectionData[i]);
    }

    private UIInfinityItem OutItemFromQueue(Queue<UIInfinityItem> queue, SceneObject template, bool isSection)
    {
        if (!queue.TryDequeue(out var view))
        {
            // Any template can be a view.
            var made = content.AddChildKeepState(template);
            view = made.Get<UIInfinityItem>() ?? (isSection ? made.Add<UIInfinitySection>() : made.Add<UIInfinityItem>());
            (view.Slot, view.infiniteList) = (_made++, this);
            foreach (var handle in made.GetAll<DragScrollView>(alsoInactive: true)) handle.View = Scroll;
        }
        view.Object.Active = true;
        return view;
    }
}
