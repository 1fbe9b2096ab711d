namespace Quorvel.Game.Ui;

public delegate void InfiniteItemIsPressed(int itemDataIndex, bool isDown);

public delegate void InfiniteItemIsClicked(int itemDataIndex);

/// <summary>A pooled list of records from the top down, with headers between them: all that does not depend on the kind of record.</summary>
public abstract partial class RecordList : PooledList
{
    public const string listItemTag = "listItem";
    public const string listSectionTag = "listSection";

    private static readonly List<string> Names = [];

    public SceneObject? itemPrefab;
    public SceneObject? sectionPrefab;

    /// <summary>None takes the first one under the list.</summary>
    public ScrollView? draggablePanel;

    /// <summary>A mark beside the list that shows while it moves.</summary>
    public TweenAlpha? scrollIndicator;

    public float cellHeight = 94;

    /// <summary>Each row takes the room it needs, and <see cref="cellHeight"/> is only the guess.</summary>
    public bool HasUnevenRows;

    /// <summary>Free space between uneven rows.</summary>
    public float padding;

    public int extraBuffer = 10;
    public bool enableLog = true;

    private readonly Stack<RecordRow> _idleItems = new();
    private readonly Stack<RecordRow> _idleSections = new();
    private int _made;
    private bool _indicates;

    public event InfiniteItemIsPressed? InfiniteItemIsPressedEvent;

    public event InfiniteItemIsClicked? InfiniteItemIsClickedEvent;

    public int poolSize => extraBuffer + (int)(ViewLength / cellHeight);

    public int scrollCursor => FirstInView;

    public int startIndex { get; protected set; }

    /// <summary>The positions that hold headers, ascending.</summary>
    public List<int> sectionsIndices { get; } = [];

    public int numberOfSections => sectionsIndices.Count;

    /// <summary>What the rows hang under.</summary>
    public SceneObject table => Scroll.Rows;

    protected override ScrollView Scroll => draggablePanel ??= Object.GetInChildren<ScrollView>(alsoInactive: true)
        ?? throw new InvalidOperationException($"{Object} needs a ScrollView");

    protected override int RowsHeld => poolSize;

    protected override int RowsBefore => extraBuffer / 2;

    protected override float Step => cellHeight + (UnevenGap ?? 0);

    protected override float? UnevenGap => HasUnevenRows ? padding : null;

    /// <summary>Off: a tap is told at once and without a sound, also while a popup moves.</summary>
    protected virtual bool GuardsClicks => true;

    protected override void OnUpdate()
    {
        if (scrollIndicator.Alive()) Indicate(scrollIndicator);
    }

    public virtual string GetTitleForSection(int i) => "Section " + i;

    /// <summary>The position at which a record stands once the headers are in.</summary>
    public int GetJumpIndexForItem(int itemDataIndex)
    {
        foreach (var section in sectionsIndices)
            if (section <= itemDataIndex) itemDataIndex++;
        return itemDataIndex;
    }

    /// <summary>The record at a position; for a header, the one after it.</summary>
    public int GetRealIndexForItem(int position)
    {
        var found = sectionsIndices.BinarySearch(position);
        return position - (found >= 0 ? found : ~found);
    }

    public void itemIsPressed(int position, bool isDown)
    {
        var index = GetRealIndexForItem(position);
        Note($"Pressed down item {index} {isDown}");
        InfiniteItemIsPressedEvent?.Invoke(index, isDown);
    }

    public void itemClicked(int position)
    {
        var index = GetRealIndexForItem(position);
        Note($"Clicked item {index}");
        if (GuardsClicks)
        {
            if (PopupStageManager.isWaiting) return;
            SoundManager.PlayClickButton();
        }
        OnItemClicked(index);
        InfiniteItemIsClickedEvent?.Invoke(index);
    }

    /// <summary>What the list itself does at a tap on a record.</summary>
    protected virtual void OnItemClicked(int index) { }

    protected abstract void PopulateListItemWithIndex(RecordRow row, int index);

    /// <summary>Shows so many records, with a header before each of the given ones.</summary>
    protected void InitTableViewImp(int records, IEnumerable<int> sections, int? start)
    {
        sectionsIndices.Clear();
        foreach (var section in sections.Order())
        {
            if (section >= 0 && section < records) sectionsIndices.Add(section + sectionsIndices.Count);
            else if (enableLog) Log.Warn($"InfiniteListPopulator.InitTableView() section index {section} value is larger than last data index and is ignored");
        }
        var count = itemPrefab.Alive() ? records + numberOfSections : 0;
        // Made now, so that scrolling makes no texts.
        while (Names.Count < count) Names.Add("item" + Names.Count);
        startIndex = start ?? startIndex;
        Rebuild(count, start);
        Note($"REFRESH POOL SIZE:::{poolSize}");
        if (!enableLog) return;
        foreach (var row in Rows) Log.Info($"{row.Object.Name}::{row.Object.Tag}");
    }

    /// <summary>Says what is wrong with the templates; the list works on with what it has.</summary>
    protected void CheckTemplates()
    {
        Check(itemPrefab, nameof(itemPrefab), listItemTag);
        Check(sectionPrefab, nameof(sectionPrefab), listSectionTag);

        static void Check(SceneObject? template, string name, string tag)
        {
            if (template == null) Log.Error($"InfiniteListPopulator:: {name} is not assigned");
            else if (template.Tag != tag) Log.Error($"InfiniteListPopulator:: {name} tag should be {tag}");
        }
    }

    protected void Note(string text)
    {
        if (enableLog) Log.Info(text);
    }

    protected sealed override PooledRow Take(int position)
    {
        var section = sectionsIndices.BinarySearch(position);
        return section >= 0 ? InitSection(position, section) : InitListItemWithIndex(position);
    }

    protected sealed override void GiveBack(PooledRow row)
    {
        row.Object.Active = false;
        (row is RecordSection ? _idleSections : _idleItems).Push((RecordRow)row);
    }

    private RecordRow InitListItemWithIndex(int position)
    {
        var row = GetItemFromPool(_idleItems, itemPrefab!, position);
        PopulateListItemWithIndex(row, GetRealIndexForItem(position));
        return row;
    }

    private RecordSection InitSection(int position, int number)
    {
        var section = (RecordSection)GetItemFromPool(_idleSections, sectionPrefab ?? Templates.Get("ListSection"), position);
        section.label.Text = GetTitleForSection(number);
        return section;
    }

    private RecordRow GetItemFromPool(Stack<RecordRow> idle, SceneObject template, int position)
    {
        if (!idle.TryPop(out var row))
        {
            row = table.AddChildKeepState(template).Need<RecordRow>();
            (row.Slot, row.listPopulator) = (_made++, this);
        }
        row.Position = position;
        while (Names.Count <= position) Names.Add("item" + Names.Count);
        row.Object.Name = Names[position];
        row.Object.Active = true;
        return row;
    }

    private void Indicate(TweenAlpha mark)
    {
        const float Shown = 0.25f;
        var moves = Scroll.Momentum.Y != 0;
        if (moves != _indicates)
        {
            _indicates = moves;
            (mark.From, mark.To, mark.Duration, mark.StartDelay) = moves ? (0f, Shown, 0f, 0f) : (Shown, 0f, 0.25f, 0f);
            mark.Restart();
        }
        mark.Object.LocalPosition = mark.Object.LocalPosition with { Y = Count == 0 ? 0 : -scrollCursor * ViewLength / Count };
    }
}
