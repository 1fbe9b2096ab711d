namespace Quorvel.Game.Ui;

/// <summary>Shows any number of rows through a few objects: those in view and some before and after them.</summary>
public abstract class PooledList : Behaviour
{
    // Measuring rows may bring others into view, which are measured in turn.
    private const int MostRounds = 8;
    private const int End = int.MaxValue;

    /// <summary>Stands in for the rows while there are none; none looks for one under the list.</summary>
    public ListStatus? Status;

    private readonly RowLengths _lengths = new();
    private readonly List<PooledRow> _rows = [];
    private Widget? _content;
    private Vector2? _viewSize;
    private bool _follows;

    // Filled while hidden: sizes are known only once it is shown.
    private int? _awaitedStart;

    /// <summary>Rows and headers of the whole list.</summary>
    public int Count => _lengths.Count;

    /// <summary>Of all its rows together, seen or not.</summary>
    public float Length => MathF.Max(0, _lengths.Total - (UnevenGap ?? 0));

    /// <summary>The rows that exist now, in the list's order.</summary>
    public IReadOnlyList<PooledRow> Rows => _rows;

    /// <summary>The position of the first of <see cref="Rows"/>.</summary>
    public int FirstHeld { get; private set; }

    public int FirstInView { get; private set; }

    public int LastInView { get; private set; } = -1;

    /// <summary>The last row is whole in view: where a chat stays when a line arrives.</summary>
    public bool IsAtEnd => Offset >= LastOffset - 1;

    protected abstract ScrollView Scroll { get; }

    /// <summary>How many rows it holds; more only where the view shows more.</summary>
    protected abstract int RowsHeld { get; }

    /// <summary>How many of them stand before the first one in view.</summary>
    protected abstract int RowsBefore { get; }

    /// <summary>From one row to the next; with uneven rows, the guess for those not seen yet.</summary>
    protected abstract float Step { get; }

    /// <summary>The free space after each row where every row takes the room it needs; none for even rows.</summary>
    protected abstract float? UnevenGap { get; }

    protected bool LiesAcross => Scroll.Way == ScrollWay.Across;

    protected float ViewLength => Along(Scroll.Size);

    private float Offset => LiesAcross ? Scroll.Room.Min.X - Scroll.Rows.LocalPosition.X : Scroll.Rows.LocalPosition.Y - Scroll.Room.Max.Y;

    private float LastOffset => MathF.Max(0, Length - Along(Scroll.Room.Size));

    private ListStatus? Looks => Status ??= Object.GetInChildren<ListStatus>(alsoInactive: true);

    protected override void OnLateUpdate()
    {
        if (_content == null || (_awaitedStart == null && _viewSize == Scroll.Size)) return;
        Object.GetInParent<Canvas>()?.SettleNow();
        MeasureRows();
        if (_awaitedStart is { } start) ScrollTo(start);
        Scroll.SettleNow();
    }

    /// <summary>The rows make way until the list is filled again.</summary>
    public void ShowLoading() => ShowInstead(ListLook.Loading);

    public void ShowNoConnection() => ShowInstead(ListLook.NoConnection);

    public PooledRow? RowAt(int position) => position >= FirstHeld && position < FirstHeld + _rows.Count ? _rows[position - FirstHeld] : null;

    /// <summary>Puts a position first in view, as far as the end allows.</summary>
    public void ScrollTo(int position)
    {
        _awaitedStart = Scroll.InPlay ? null : position;
        for (var round = 0; round < MostRounds; round++)
        {
            var wanted = OffsetOf(position);
            PutAt(wanted);
            if (OffsetOf(position) == wanted && MathF.Abs(Offset - wanted) < 0.5f) return;
        }
    }

    public void ScrollToEnd() => ScrollTo(End);

    /// <summary>For a row that grew or shrank while it was shown: the others move up or make room.</summary>
    public void MeasureRows()
    {
        foreach (var row in _rows) Measure(row);
        Follow();
    }

    /// <summary>A row has passed an edge of the view: those that are far enough out go round to the other end.</summary>
    public void ItemIsInvisible(PooledRow row)
    {
        if (RowAt(row.Position) == row) Follow();
    }

    internal bool Shows(int position)
    {
        var from = Offset - Along(Scroll.Padding);
        return position < Count && _lengths.StartOf(position + 1) > from && _lengths.StartOf(position) <= from + ViewLength - 0.5f;
    }

    /// <summary>A filled row for a position, switched on and under the scroll view's content; none ends the list there.</summary>
    protected abstract PooledRow? Take(int position);

    protected abstract void GiveBack(PooledRow row);

    /// <summary>Shows so many rows anew: from a position, or with none from where the list stands.</summary>
    protected void Rebuild(int count, int? start)
    {
        if (_content == null) Prepare();
        var staysAt = Offset;
        Drop(0, _rows.Count);
        _lengths.Reset(count, Step, keepsMeasured: start == null && UnevenGap != null);
        Looks?.Show(count == 0 ? ListLook.Empty : ListLook.Rows);
        if ((start ?? _awaitedStart) is { } position) ScrollTo(position);
        else if (staysAt > LastOffset + 1) ScrollToEnd();
        else Follow();
    }

    /// <summary>One more row at the end of a list that has some. Those that are shown stay as they are.</summary>
    protected void Lengthen()
    {
        _lengths.Reset(Count + 1, Step, keepsMeasured: true);
        Follow();
    }

    /// <summary>So many rows have come in before all others: what was in view stays in its place.</summary>
    protected void StayBelow(int added) => PutAt(MathF.Min(Offset + _lengths.StartOf(added), LastOffset));

    protected float Along(Vector2 size) => LiesAcross ? size.X : size.Y;

    private void Prepare()
    {
        // One empty widget stands for all rows, so that the view and its bar know the whole length.
        _content = Scroll.Rows.Get<Widget>() ?? Scroll.Rows.Add<Panel>();
        _content.Pivot = LiesAcross ? new Vector2(0, 0.5f) : new Vector2(0.5f, 1);
        if (_content is Table table) table.ArrangesItself = false;
        if (_content is Grid grid) grid.ArrangesItself = false;
        Object.GetInParent<Canvas>()?.SettleNow();
        Scroll.Scrolled.Add(Follow);
        ScrollTo(0);
    }

    private void ShowInstead(ListLook look)
    {
        Rebuild(0, 0);
        Looks?.Show(look);
    }

    private float OffsetOf(int position) => MathF.Min(_lengths.StartOf(Math.Clamp(position, 0, Count)), LastOffset);

    private void PutAt(float offset)
    {
        var room = Scroll.Room;
        Scroll.PutContentAt(LiesAcross ? new Vector2(room.Min.X - offset, room.Centre.Y) : new Vector2(room.Centre.X, room.Max.Y + offset));
        Follow();
    }

    private void Follow()
    {
        if (_follows || _content == null) return;
        // Rows are filled only in play, when they are awake and can be measured.
        _viewSize = Scroll.Object.ActiveInTree ? Scroll.Size : null;
        if (_viewSize == null) return;
        _follows = true;
        try
        {
            for (var round = 0; round < MostRounds; round++)
                if (!HoldRowsInView()) break;
            PlaceRows();
        }
        finally
        {
            _follows = false;
        }
    }

    /// <returns>Whether rows were taken.</returns>
    private bool HoldRowsInView()
    {
        var (from, rim) = (Offset, Along(Scroll.Padding));
        FirstInView = _lengths.RowAt(from - rim);
        LastInView = Count == 0 ? -1 : Math.Max(FirstInView, _lengths.RowAt(from - rim + ViewLength - 0.5f));
        var held = Math.Min(Count, Math.Max(RowsHeld, LastInView - FirstInView + 1));
        var first = Math.Clamp(Math.Max(FirstInView - RowsBefore, LastInView - held + 1), 0, Count - held);
        if (first == FirstHeld && held == _rows.Count) return false;

        // Those that go are given back first, so that the same objects come in at the other end.
        var leaving = Math.Clamp(first - FirstHeld, 0, _rows.Count);
        Drop(0, leaving);
        FirstHeld += leaving;
        var staying = Math.Clamp(first + held - FirstHeld, 0, _rows.Count);
        Drop(staying, _rows.Count - staying);
        if (_rows.Count == 0) FirstHeld = first;
        while (FirstHeld > first && Hold(FirstHeld - 1, 0)) FirstHeld--;
        while (_rows.Count < held)
            if (!Hold(FirstHeld + _rows.Count, _rows.Count)) return false;
        return true;
    }

    private bool Hold(int position, int index)
    {
        if (Take(position) is not { } row) return false;
        (row.Owner, row.Position) = (this, position);
        _rows.Insert(index, row);
        Measure(row);
        return true;
    }

    private void Drop(int from, int count)
    {
        for (var i = from; i < from + count; i++) GiveBack(_rows[i]);
        _rows.RemoveRange(from, count);
    }

    private void Measure(PooledRow row)
    {
        if (UnevenGap is not { } gap) return;
        row.Body?.SettleNow();
        var grown = _lengths.Set(row.Position, MathF.Max(1, Along(row.Extent) + gap));
        // What grows above the view must not push away what the player is reading.
        if (row.Position < FirstInView) Scroll.Rows.LocalPosition += LiesAcross ? new Vector2(-grown, 0) : new Vector2(0, grown);
    }

    private void PlaceRows()
    {
        _content!.Size = LiesAcross ? new Vector2(Length, Scroll.Room.Size.Y) : new Vector2(Scroll.Room.Size.X, Length);
        foreach (var row in _rows)
        {
            var middle = _lengths.StartOf(row.Position) + (_lengths.LengthOf(row.Position) - (UnevenGap ?? 0)) / 2;
            var pivot = row.Get<Widget>() is { } own ? (own.Pivot - new Vector2(0.5f)) * (UnevenGap == null ? own.Size : row.Extent) : Vector2.Zero;
            // Sideways a row is free, for its way in.
            var at = row.Object.LocalPosition;
            var place = LiesAcross ? at with { X = middle + pivot.X } : at with { Y = pivot.Y - middle };
            if (place != at) row.Object.LocalPosition = place;

            row.CheckVisibilty();
        }
    }
}
