namespace Quorvel.Game.Ui;

/// <summary>The base of every named list: it says only how a record goes into a row.</summary>
public abstract partial class RecordList<TRecord, TRow> : RecordList where TRow : RecordRow
{
    private List<int> _sectionsAsked = [];

    /// <summary>A copy of the records last given, without headers.</summary>
    public List<TRecord> originalData { get; private set; } = [];

    /// <param name="data">The records.</param>
    /// <param name="sections">The records that a header stands before.</param>
    /// <param name="start">The position that is first in view, headers counted.</param>
    public void InitTableView(IEnumerable<TRecord> data, IEnumerable<int>? sections = null, int start = 0)
    {
        SetOriginalData(data);
        SetSectionIndices(sections ?? []);
        InitTableViewImp(originalData.Count, _sectionsAsked, start);
        OnFilled();
    }

    /// <summary>Other records, or more of them, while the list stays where the player left it.</summary>
    public void UpdateTableView(IEnumerable<TRecord> data)
    {
        SetOriginalData(data);
        InitTableViewImp(originalData.Count, _sectionsAsked, start: null);
    }

    /// <summary>One more record at the end. No row is filled again, so a finger or an open menu on one stays.</summary>
    public void Append(TRecord record)
    {
        originalData.Add(record);
        if (Count == 0) InitTableView(originalData);
        else Lengthen();
    }

    public void RefreshTableView()
    {
        if (enableLog && originalData.Count == 0) Log.Warn("InfiniteListPopulator.InitTableView() trying to refresh with no data");
        InitTableView(originalData, _sectionsAsked, startIndex);
    }

    public void SetOriginalData(IEnumerable<TRecord> data) => originalData = [.. data];

    /// <summary>Holds from the next refresh on.</summary>
    public void SetSectionIndices(IEnumerable<int> sections) => _sectionsAsked = [.. sections];

    /// <summary>The row that shows a position now; none when that is far out of view.</summary>
    public TRow? GetItemByDataIndex(int position) => RowAt(position) as TRow;

    protected abstract void Fill(TRow row, TRecord record, int index);

    /// <summary>The list was filled from its start, and its first rows stand.</summary>
    protected virtual void OnFilled() { }

    protected sealed override void PopulateListItemWithIndex(RecordRow row, int index)
    {
        if (index < originalData.Count) Fill((TRow)row, originalData[index], index);
    }
}
