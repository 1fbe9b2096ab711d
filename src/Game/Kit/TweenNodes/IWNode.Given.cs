namespace Quorvel.Game.Kit;

/// <summary>A node made of others.</summary>
public abstract class IWNode<T> : ITweenNode where T : IWNode<T>
{
    protected List<ITweenNode> iNode { get; } = [];

    public virtual T Add(ITweenNode node)
    {
        iNode.Add(node);
        return (T)this;
    }

    public abstract TweenSequence IE();
}

/// <summary>One after another.</summary>
public sealed class TweenNodeSequence : IWNode<TweenNodeSequence>
{
    public override TweenSequence IE() => iNode.Aggregate(Tweens.Sequence(), (all, node) => all.Append(node.IE()));
}

/// <summary>All at once, as long as the longest.</summary>
public sealed class TweenNodeParallel : IWNode<TweenNodeParallel>
{
    public override TweenSequence IE() => iNode.Aggregate(Tweens.Sequence(), (all, node) => all.Insert(0, node.IE()));
}
