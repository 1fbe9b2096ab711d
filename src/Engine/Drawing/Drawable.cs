using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Anything that is seen. The same numbers order sprites, particles, rigs and widgets.</summary>
public abstract class Drawable : Behaviour
{
    /// <summary>First the layer, then the order, then z, then who came first. Under a panel the panel's layer and order count.</summary>
    public SortingLayer SortingLayer = SortingLayer.Battle;
    public int Order;

    /// <summary>The nearest panel above, looked for when it comes into play.</summary>
    public IDrawPanel? Panel { get; private set; }

    public bool IsVisible { get; private set; }

    internal int DrawSlot { get; set; } = -1;
    internal int WatchIndex { get; set; } = -1;

    /// <summary>How far its picture reaches from the object's place, in the world.</summary>
    protected internal virtual float Reach => 0.5f;

    /// <summary>Its place among what shares its panel.</summary>
    protected internal virtual int DepthInPanel => Order;

    /// <summary>Decides the order; whoever came first is drawn first among equals.</summary>
    protected internal virtual ulong SortKey =>
        Panel is { } panel ? DrawKey.Of(panel.SortingLayer, panel.Order, panel.Depth, DepthInPanel) : DrawKey.Of(SortingLayer, Order, Object.Z);

    /// <summary>Adds its quads to the picture of this step.</summary>
    protected internal abstract void Draw(DrawList list);

    protected override void OnEnable()
    {
        FindPanel();
        Drawables.Add(this);
        for (var i = 0; i < Object.Behaviours.Count; i++)
            if (Object.Behaviours[i].Answers.Sees)
            {
                Visibility.Add(this);
                break;
            }
    }

    protected override void OnDisable()
    {
        Drawables.Remove(this);
        Visibility.Remove(this);
        if (IsVisible) SetVisible(false);
    }

    /// <summary>To be called after it was hung under another panel while in play.</summary>
    public void FindPanel()
    {
        Panel = null;
        for (var above = Object; above != null && Panel == null; above = above.Parent)
            for (var i = 0; i < above.Behaviours.Count; i++)
                if (above.Behaviours[i] is IDrawPanel panel && !ReferenceEquals(panel, this)) Panel = panel;
    }

    internal void SetVisible(bool visible)
    {
        IsVisible = visible;
        for (var i = 0; i < Object.Behaviours.Count; i++)
        {
            if (!Object.Behaviours[i].Answers.Sees) continue;
            if (visible) Object.Behaviours[i].CallSeen();
            else Object.Behaviours[i].CallUnseen();
        }
    }
}

/// <summary>From the back to the front.</summary>
public enum SortingLayer { Background, Ground, Battle, Effects, Bullets, Screen, Interface, Top }
