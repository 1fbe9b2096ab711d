using System.Numerics;

namespace Quorvel.Engine;

public enum ScrollWay { Down, Across, Both }

/// <summary>A window onto more than fits: follows the finger, glides on, springs back at the ends.</summary>
public sealed class ScrollView : Panel
{
    private const float GlideLoss = 3.2f;
    private const float SpringForce = 14;
    private const float EdgeGrip = 0.35f;
    private const float Rest = 4;

    public ScrollWay Way = ScrollWay.Down;

    /// <summary>What moves; none takes the first child.</summary>
    public SceneObject? Content;

    /// <summary>Free space before the first and after the last row.</summary>
    public Vector2 Padding = new(0, 8);

    /// <summary>Stays put when everything fits.</summary>
    public bool StaysWhenFits = true;

    /// <summary>Content that is narrower than the view stands in its middle.</summary>
    public bool CentresAcross;

    public EventCalls Scrolled = new();

    private Vector2 _speed;
    private bool _dragged;
    private double _lastDrag;
    private bool _placed;
    private Tween? _travel;

    public ScrollView() => Clips = true;

    /// <summary>Where rows are hung.</summary>
    public SceneObject Rows => Content ??= Object.Children.Count > 0 ? Object.Children[0] : Object.AddChild("content");

    /// <summary>How far it has moved along its way, 0 at the start and 1 at the end.</summary>
    public Vector2 DragAmount
    {
        get
        {
            var (room, content) = (Room, Extent);
            var hidden = Vector2.Max(Vector2.Zero, content.Size - room.Size);
            return new Vector2(
                hidden.X > 0 ? (room.Min.X - content.Min.X) / hidden.X : 0,
                hidden.Y > 0 ? (content.Max.Y - room.Max.Y) / hidden.Y : 0);
        }
        set
        {
            Halt();
            PlaceFirst();
            var hidden = Vector2.Max(Vector2.Zero, Extent.Size - Room.Size);
            var missing = (Vector2.Clamp(value, Vector2.Zero, Vector2.One) - DragAmount) * hidden;
            Shift(new Vector2(-missing.X, missing.Y));
        }
    }

    /// <summary>How much of the content is seen at once.</summary>
    public Vector2 ShareInView => Vector2.Min(Vector2.One, Room.Size / Vector2.Max(Vector2.One, Extent.Size));

    /// <summary>The area that the content fills at rest, in the view's own space.</summary>
    public Area Room => Bounds.Grown(-ClipMargin - Padding);

    /// <summary>Canvas pixels a second that it is dragged or glides with; zero at rest.</summary>
    public Vector2 Momentum => _speed;

    public bool Fits
    {
        get
        {
            var hidden = Extent.Size - Room.Size;
            return (Way == ScrollWay.Across || hidden.Y <= 0.5f) && (Way == ScrollWay.Down || hidden.X <= 0.5f);
        }
    }

    protected internal override bool TakesTouches => true;

    /// <summary>Back to the first row; a hidden view begins with it when it is shown.</summary>
    public void ResetPosition()
    {
        Halt();
        // Asked for by the screen that is just being shown, before its rows have a size: then again once they have.
        _placed = InPlay;
        GrowAtEnd();
        Layout.SettleNow(Object);
        Shift(ToStart());
    }

    /// <summary>Stays where it is, unless the content has shrunk away from under it.</summary>
    public void KeepInside()
    {
        Layout.SettleNow(Object);
        Shift(Missing(Vector2.Zero));
    }

    /// <summary>Stops and puts the content there, also before it was first shown.</summary>
    public void PutContentAt(Vector2 place)
    {
        Halt();
        _placed = true;
        Shift(place - Rows.LocalPosition);
    }

    /// <summary>Glides until the thing is in the middle, as far as the ends allow.</summary>
    public void BringToMiddle(SceneObject thing, float seconds = 0.3f)
    {
        Halt();
        PlaceFirst();
        Layout.SettleNow(Object);
        var way = Missing(Bounds.Centre - Object.ToLocal(thing.Position));
        var gone = Vector2.Zero;
        if (seconds <= 0)
        {
            Shift(way);
            return;
        }
        var travel = Tweens.To(() => gone, v =>
        {
            Shift(v - gone);
            gone = v;
        }, way, seconds);
        travel.For(this);
        _travel = travel.Ease(Ease.OutCubic).Real();
    }

    /// <summary>Some of the thing can be seen.</summary>
    public bool Shows(Widget widget) => widget.InPlay && ClipArea.Touches(widget.WorldBounds);

    protected override void OnDisable()
    {
        base.OnDisable();
        Halt();
        _dragged = false;
    }

    protected override void OnLateUpdate()
    {
        PlaceFirst();
        if (_dragged || _travel is { Finished: false }) return;
        Glide(Time.RealDelta);
    }

    protected internal override bool Claims(Vector2 way)
    {
        if (StaysWhenFits && Fits) return false;
        return Way switch
        {
            ScrollWay.Down => MathF.Abs(way.Y) > MathF.Abs(way.X),
            ScrollWay.Across => MathF.Abs(way.X) > MathF.Abs(way.Y),
            _ => true,
        };
    }

    protected internal override void OnPress(Vector2 place)
    {
        Halt();
        _dragged = true;
    }

    protected internal override void OnDrag(Vector2 place, Vector2 way, bool inside)
    {
        if (StaysWhenFits && Fits) return;
        way = Along(way);
        var back = Along(Missing(Vector2.Zero));
        // Past an end the content follows unwillingly.
        if (back.X != 0) way.X *= EdgeGrip;
        if (back.Y != 0) way.Y *= EdgeGrip;
        Shift(way);
        _speed = Maths.Lerp(_speed, way / (Input.StepsOfLook * Time.StepSeconds), 1 - MathF.Pow(0.6f, Input.StepsOfLook));
        _lastDrag = Time.RealNow;
    }

    protected internal override void OnRelease(Vector2 place, bool inside)
    {
        _dragged = false;
        // A finger that rested before it left does not throw.
        if (Time.RealNow - _lastDrag > 0.08) _speed = Vector2.Zero;
    }

    protected internal override void OnLetGo() => _dragged = false;

    protected internal override bool OnWheel(float amount)
    {
        if (Fits || (Way == ScrollWay.Across && LiesOnPage())) return false;
        _travel?.Kill();
        _speed += Along(new Vector2(amount, -amount)) * 700;
        return true;
    }

    // The wheel turns the page, also above a shelf on it.
    private bool LiesOnPage()
    {
        for (var around = Holder; around != null; around = around.Holder)
            if (around is ScrollView { Way: ScrollWay.Down, Fits: false }) return true;
        return false;
    }

    /// <summary>The area that the content covers now, in the view's own space. Without rows it is the place of the first one.</summary>
    private Area Extent
    {
        get
        {
            var world = Covered(Rows);
            if (world.IsEmpty) world = new Area(Rows.Position, Rows.Position);
            return new Area(Object.ToLocal(world.Min), Object.ToLocal(world.Max));
        }
    }

    // A sized widget stands for all that hangs under it.
    private static Area Covered(SceneObject thing)
    {
        if (!thing.ActiveInTree) return Area.Nothing;
        if (thing.Get<Widget>() is { Size: { X: > 0, Y: > 0 } } widget) return widget.WorldBounds;
        var covered = Area.Nothing;
        for (var i = 0; i < thing.Children.Count; i++) covered = covered.Or(Covered(thing.Children[i]));
        return covered;
    }

    private void Glide(float seconds)
    {
        var back = Along(Missing(Vector2.Zero));
        if (back == Vector2.Zero && _speed == Vector2.Zero) return;

        if (back.X != 0) _speed.X *= MathF.Exp(-SpringForce * 2 * seconds);
        if (back.Y != 0) _speed.Y *= MathF.Exp(-SpringForce * 2 * seconds);
        var spring = back.Length() < 0.5f ? back : back * (1 - MathF.Exp(-SpringForce * seconds));
        Shift(_speed * seconds + spring);
        _speed *= MathF.Exp(-GlideLoss * seconds);
        if (_speed.Length() < Rest) _speed = Vector2.Zero;
    }

    /// <summary>The way that ends inside the ends, if the content were moved by this much.</summary>
    private Vector2 Missing(Vector2 moved)
    {
        if (!Object.ActiveInTree) return Vector2.Zero;
        var (room, content) = (Room, Extent.Moved(moved));
        var start = ToStart(content);
        var x = content.Size.X <= room.Size.X ? start.X : Between(room.Min.X - content.Min.X, room.Max.X - content.Max.X);
        var y = content.Size.Y <= room.Size.Y ? start.Y : -Between(content.Max.Y - room.Max.Y, content.Min.Y - room.Min.Y);
        return Along(moved) + Along(new Vector2(x, y));
    }

    // The near edge must not come in from outside, nor the far one.
    private static float Between(float near, float far) => near < 0 ? near : far > 0 ? far : 0;

    // Hidden rows have no size.
    private Vector2 ToStart() => Object.ActiveInTree ? ToStart(Extent) : Vector2.Zero;

    private Vector2 ToStart(Area content)
    {
        var margin = CentresAcross ? Math.Max(0, Room.Size.X - content.Size.X) / 2 : 0;
        return Along(new Vector2(Room.Min.X + margin - content.Min.X, Room.Max.Y - content.Max.Y));
    }

    private Vector2 Along(Vector2 way) => Way switch
    {
        ScrollWay.Down => way with { X = 0 },
        ScrollWay.Across => way with { Y = 0 },
        _ => way,
    };

    // A new view begins at its first row; whoever moves it in the step that shows it moves it from there.
    private void PlaceFirst()
    {
        if (_placed || !Object.ActiveInTree) return;
        ResetPosition();
        _placed = true;
    }

    /// <summary>Rows that come later join the last ones: a list that grew around its middle would push the first out of sight.</summary>
    private void GrowAtEnd()
    {
        if (CentresAcross || Rows.Get<Widget>() is not { } rows || rows is not (Grid or Table)) return;
        if (Way != ScrollWay.Down && rows.Pivot.X == 0.5f) rows.Pivot = rows.Pivot with { X = 0 };
        if (Way != ScrollWay.Across && rows.Pivot.Y == 0.5f) rows.Pivot = rows.Pivot with { Y = 1 };
    }

    private void Halt()
    {
        _travel?.Kill();
        _speed = Vector2.Zero;
    }

    private void Shift(Vector2 way)
    {
        if (way == Vector2.Zero) return;
        Rows.LocalPosition += way;
        Scrolled.Invoke();
    }
}
