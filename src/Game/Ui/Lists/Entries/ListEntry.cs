namespace Lindro;

/// <summary>The usual entry: it fills one behaviour of the view, and fills it again when the list is updated.</summary>
public class ListEntry<TView>(Action<TView> fill) : IHandleItem<InfiniteList>, IUpdateItem<InfiniteList> where TView : class
{
    private TView? _view;

    public UIInfinityItem Handle(InfiniteList list)
    {
        var item = list.OutItemPool();
        fill(_view = item.Object.Need<TView>());
        return item;
    }

    public void Update(InfiniteList list)
    {
        if (_view != null) fill(_view);
    }
}

public static class ListEntries
{
    /// <summary>One entry a record, shown from the start.</summary>
    public static void Show<TRecord, TView>(this InfiniteList list, IEnumerable<TRecord> records, Action<TView, TRecord> fill, int start = 0)
        where TView : class
    {
        list.itemData = [.. records.Select(record => new ListEntry<TView>(view => fill(view, record)))];
        list.Init(start);
    }
}
