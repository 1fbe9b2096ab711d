namespace Lindro;

/// <summary>Fills a list with numbered entries, to try a layout before there is data.</summary>
public sealed class Demo : Behaviour
{
    public InfiniteList list = null!;

    protected override void OnStart() => list.StartDemo();
}

/// <summary>An entry that shows only its number.</summary>
public sealed class ItemData : IHandleItem<InfiniteList>
{
    public int index;

    public UIInfinityItem Handle(InfiniteList list)
    {
        var view = list.OutItemPool();
        view.Object.Need<UIHandleItem>().label.Text = $"item {index}";
        return view;
    }
}
