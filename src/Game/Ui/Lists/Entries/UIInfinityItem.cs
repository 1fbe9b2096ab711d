namespace Lindro;

/// <summary>A view of an <see cref="InfiniteList"/>: it shows one entry after another.</summary>
public partial class UIInfinityItem : PooledRow
{
    public InfiniteList? infiniteList { get; internal set; }

    public int index => Slot;

    internal IHandleItem<InfiniteList>? Entry { get; set; }

    /// <summary>Goes back to wait for the next entry.</summary>
    public virtual void Dispose() => infiniteList?.InItemPool(this);
}

/// <summary>The view of a header.</summary>
public sealed class UIInfinitySection : UIInfinityItem
{
    public override void Dispose() => infiniteList?.InSectionPool(this);
}
