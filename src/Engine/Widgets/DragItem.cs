using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Can be picked up with a finger and put into a <see cref="DropArea"/>; flies home when it lands elsewhere.</summary>
public sealed class DragItem : Widget
{
    /// <summary>Only a drag this way picks it up, so that a list can still scroll the other way; none takes any.</summary>
    public ScrollWay PickedUpBy = ScrollWay.Both;

    public EventCalls PickedUp = new();

    /// <summary>After the drop; <see cref="LandedIn"/> says where, or that it flies home.</summary>
    public EventCalls Dropped = new();

    private SceneObject? _home;
    private int _index;
    private Vector2 _place;

    /// <summary>The area that took it at the last drop.</summary>
    public DropArea? LandedIn { get; private set; }

    protected internal override bool TakesTouches => true;

    protected internal override bool Claims(Vector2 way) => PickedUpBy switch
    {
        ScrollWay.Down => MathF.Abs(way.Y) > MathF.Abs(way.X),
        ScrollWay.Across => MathF.Abs(way.X) > MathF.Abs(way.Y),
        _ => true,
    };

    protected internal override void OnDrag(Vector2 place, Vector2 way, bool inside)
    {
        if (_home == null && !PickUp()) return;
        Object.Position = place;
    }

    protected internal override void OnRelease(Vector2 place, bool inside)
    {
        if (_home == null) return;
        LandedIn = DropArea.At(place, this);
        GoHome(flies: LandedIn == null);
        LandedIn?.Take(this);
        Dropped.Invoke();
    }

    protected internal override void OnLetGo()
    {
        if (_home != null) GoHome(flies: false);
    }

    private bool PickUp()
    {
        if (Object.GetInParent<Canvas>() is not { } canvas || Object.Parent is not { } home) return false;
        (_home, _index, _place) = (home, Object.IndexInParent, Object.LocalPosition);
        Object.SetParent(canvas.Object);
        PickedUp.Invoke();
        return true;
    }

    private void GoHome(bool flies)
    {
        var home = _home;
        _home = null;
        if (!home.Alive()) return;
        Object.SetParent(home, index: _index);
        if (flies) Object.MoveLocalTo(_place, 0.2f).Real();
        else Object.LocalPosition = _place;
    }
}
