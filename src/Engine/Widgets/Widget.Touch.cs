using System.Numerics;

namespace Quorvel.Engine;

public abstract partial class Widget
{
    /// <summary>It does something with a finger, rather than only stop it.</summary>
    public bool AnswersTouches => this is Button || TakesTouches && !StopsTouches;

    /// <summary>Where a finger may land: small things are easier to hit than they look.</summary>
    protected internal virtual Area TouchArea => Bounds;

    /// <summary>A finger landed on it.</summary>
    protected internal virtual void OnPress(Vector2 place) { }

    /// <summary>The finger moved, or another widget's finger was handed over.</summary>
    protected internal virtual void OnDrag(Vector2 place, Vector2 way, bool inside) { }

    /// <summary>The finger left the screen.</summary>
    protected internal virtual void OnRelease(Vector2 place, bool inside) { }

    /// <summary>The finger was taken away: by a list that scrolls, or because this left play.</summary>
    protected internal virtual void OnLetGo() { }

    /// <summary>Whether a finger that has moved this way now belongs to it for good. Asked outwards from the pressed widget.</summary>
    protected internal virtual bool Claims(Vector2 way) => false;

    protected internal virtual bool OnWheel(float amount) => false;

    internal bool IsUnder(Vector2 world) => TouchArea.Holds(Object.ToLocal(world));
}
