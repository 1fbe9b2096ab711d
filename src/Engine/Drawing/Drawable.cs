using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Anything that is seen. The same numbers order sprites, particles, rigs and widgets.</summary>
public abstract class Drawable : Behaviour
{
    /// <summary>First the layer, then the order, then z, then who came first. Under a canvas the order counts within the panel.</summary>
    public SortingLayer SortingLayer = SortingLayer.Battle;
    public int Order;

    /// <summary>How much of its order it owes to a raise of its whole panel; among the panel's widgets that does not count.</summary>
    public int Lift { get; set; }

    public bool IsVisible { get; private set; }

    internal int DrawSlot { get; set; } = -1;

    /// <summary>Where its quads lie in the list that drew it last.</summary>
    internal DrawnAt Drawn;
    internal int WatchIndex { get; set; } = -1;

    /// <summary>How far its picture reaches from the object's place, in the world.</summary>
    protected internal virtual float Reach => 0.5f;

    /// <summary>Goes as its picture goes: how far from one step to the next is what counts.</summary>
    internal virtual Vector2 PlaceOfPicture => Object.Position;

    /// <summary>Decides the order; whoever came first is drawn first among equals.</summary>
    internal ulong SortKey => DrawKey.Of(SortingLayer, Order, Object.Z);

    /// <summary>Adds its quads to the picture of this step.</summary>
    protected internal abstract void Draw(DrawList list);

    protected override void OnEnable()
    {
        // Out of a pool it comes as another.
        Drawn = default;
        FindDrawer();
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

    /// <summary>A canvas draws all that hangs under it itself, each thing at its place in the tree.</summary>
    internal void FindDrawer()
    {
        if (this is Canvas || Object.GetInParent<Canvas>() == null) Drawables.Add(this);
        else Drawables.Remove(this);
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
