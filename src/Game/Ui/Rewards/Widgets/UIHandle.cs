namespace Quorvel.Game.Ui;

/// <summary>A widget that is lent to a slot for a while and then goes back to the pool of its class.</summary>
public class UIHandle : SimpleBehaviour, IDisposable
{
    /// <summary>Greys or darkens it; none for one that always looks the same.</summary>
    public UIBlender? blender;

    /// <summary>The list that it was first attached to. Drags on it reach that list by themselves.</summary>
    public ScrollView? List { get; private set; }

    public UIHandle Attach(ScrollView scrollView)
    {
        if (List == null) Init(scrollView);
        return this;
    }

    /// <summary>Whether a tap on it is its own, or goes to what lies behind.</summary>
    public void SetCollider(bool takesTaps)
    {
        if (Get<Button>() is { } button) button.TakesTaps = takesTaps;
    }

    /// <summary>Hangs it into the middle of a place, in its own size.</summary>
    public void PutUnder(SceneObject parent)
    {
        Object.SetParent(parent, keepWorldPlace: false);
        (Object.LocalPosition, Object.LocalScale) = (Vector2.Zero, Vector2.One);
    }

    /// <summary>One that came from no pool is only hidden.</summary>
    public virtual void Dispose()
    {
        if (!this.Alive()) return;
        blender?.Blend(null);
        SetCollider(true);
        if (Pools.IsOut(Object)) Pools.Return(Object);
        else Object.Active = false;
        GC.SuppressFinalize(this);
    }

    protected virtual void Init(ScrollView scrollView) => List = scrollView;
}

/// <summary>A cell of a pooled list with one text.</summary>
public sealed class UIHandleItem : UIHandle
{
    public Label label = null!;
}

/// <summary>A heading between the cells of a pooled list.</summary>
public sealed class UIHandleSection : UIHandle
{
    public Label label = null!;
}
