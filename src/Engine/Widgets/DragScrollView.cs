using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Moves a scroll view from wherever it stands. What hangs under the view does so without it.</summary>
public sealed class DragScrollView : Widget
{
    public ScrollView? View;

    protected internal override bool TakesTouches => View.Alive();

    protected internal override bool Claims(Vector2 way) => View.OrNull()?.Claims(way) ?? false;

    protected internal override void OnPress(Vector2 place) => View.OrNull()?.OnPress(place);

    protected internal override void OnDrag(Vector2 place, Vector2 way, bool inside) => View.OrNull()?.OnDrag(place, way, inside);

    protected internal override void OnRelease(Vector2 place, bool inside) => View.OrNull()?.OnRelease(place, inside);

    protected internal override void OnLetGo() => View.OrNull()?.OnLetGo();

    protected internal override bool OnWheel(float amount) => View.OrNull()?.OnWheel(amount) ?? false;
}
