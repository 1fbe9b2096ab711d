namespace Quorvel.Game.Events;

/// <summary>A level on the map of an event.</summary>
public interface INode
{
    void Select();

    void Deselect();
}

/// <summary>Knows the levels of an event and how they look on their nodes.</summary>
public interface IMapAdapter<in TNode, TData>
{
    void Display(TNode node, TData data);

    TData Load(int level);
}

/// <summary>The level map of an event: shows a range of levels on its nodes and keeps one of them selected.</summary>
public sealed class EMap<TNode, TData, TAdapter>
    where TNode : class, INode
    where TAdapter : IMapAdapter<TNode, TData>
{
    public List<TNode>? item;
    public TNode? current;
    public int from;
    public int to;
    public TAdapter? iMapAdapter;

    public EMap()
    {
    }

    public EMap(TAdapter adapter) => iMapAdapter = adapter;

    public EMap<TNode, TData, TAdapter> Set(List<TNode> nodes)
    {
        item = nodes;
        return this;
    }

    public EMap<TNode, TData, TAdapter> Set(TAdapter adapter)
    {
        iMapAdapter = adapter;
        return this;
    }

    public void Load(int from, int to)
    {
        if (item?.Count != to - from + 1)
        {
            Log.Error($"[item not match from {from} to {to}]");
            return;
        }

        (this.from, this.to) = (from, to);
        for (var level = from; level <= to; level++) iMapAdapter!.Display(item[level - from], iMapAdapter.Load(level));
    }

    public void Select(TNode node)
    {
        if (node == current) Log.Error($"[Invalid reference {node}]");
        else Change(node);
    }

    public void Select(int level)
    {
        if (level < from || level > to || item == null) Log.Error($"[Invalid level {level}]");
        else Change(item[level - from]);
    }

    private void Change(TNode node)
    {
        current?.Deselect();
        current = node;
        node.Select();
    }
}
