namespace Lindro;

// What these classes offer besides, and the game itself never calls.

public partial class UIInfinityItem
{
    public int realIndex => Position;
}

public sealed partial class InfiniteList
{
    /// <summary>The entries with the headers between them.</summary>
    public IReadOnlyList<IHandleItem<InfiniteList>> allData => _allData;

    public int topIndex => FirstHeld;

    public int botIndex => FirstHeld + Math.Max(poolSize, Rows.Count) - 1;

    public int topShowIndex => FirstInView;

    public int botShowIndex => LastInView;

    /// <summary>It moves along its way.</summary>
    public bool IsChange => Scroll.Way != ScrollWay.Both && Along(Scroll.Momentum) != 0;

    public bool IsVisible(Widget widget) => Scroll.Shows(widget);

    public void StartDemo()
    {
        itemData = [.. Enumerable.Range(1, DemoEntries).Select(number => new ItemData { index = number })];
        Init(0);
    }
}
