using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A thing of the interface: it has a size in canvas pixels and fades with what it hangs under.</summary>
public abstract partial class Widget : Drawable, ITinted
{
    /// <summary>Which point of it sits at the object's place: 0,0 is bottom left, 1,1 top right.</summary>
    public Vector2 Pivot = new(0.5f);

    /// <summary>Touches end here, even if nothing answers them: frames, dim backgrounds.</summary>
    public bool StopsTouches;

    /// <summary>They go through to a button behind it that only takes.</summary>
    public bool LetsTake;

    private Vector2 _size;

    [Setting]
    public Vector2 Size
    {
        get => _size;
        set
        {
            if (_size == value) return;
            _size = value;
            Layout.Soil();
            OnResize();
        }
    }

    /// <summary>Its colour; the opacity holds for everything under it too.</summary>
    [Setting]
    public Colour Tint { get; set; } = Colour.White;

    public float Alpha
    {
        get => Tint.A;
        set => Tint = Tint.WithAlpha(value);
    }

    /// <summary>Higher lies further in front within its panel; equal ones as they stand in the tree.</summary>
    [Setting]
    public int Depth
    {
        get => Order;
        set => Order = value;
    }

    /// <summary>The area it covers, in its object's own space.</summary>
    public Area Bounds => new(-Pivot * Size, (Vector2.One - Pivot) * Size);

    /// <summary>The area it covers, in the world.</summary>
    public Area WorldBounds
    {
        get
        {
            var area = Bounds;
            var (a, b) = (Object.ToWorld(area.Min), Object.ToWorld(area.Max));
            var box = new Area(Vector2.Min(a, b), Vector2.Max(a, b));
            if (Object.Rotation == 0) return box;
            var (c, d) = (Object.ToWorld(new Vector2(area.Min.X, area.Max.Y)), Object.ToWorld(new Vector2(area.Max.X, area.Min.Y)));
            return box.Or(new Area(Vector2.Min(c, d), Vector2.Max(c, d)));
        }
    }

    /// <summary>The nearest widget it hangs under.</summary>
    public Widget? Holder => Object.Parent?.GetInParent<Widget>();

    /// <summary>The panel it is drawn with.</summary>
    public Panel? Panel => Object.Parent?.GetInParent<Panel>();

    protected internal override float Reach => MathF.Max(WorldBounds.Size.X, WorldBounds.Size.Y) / 2;

    /// <summary>Answers touches, or only keeps them from what lies behind.</summary>
    protected internal virtual bool TakesTouches => StopsTouches;

    /// <summary>Brings its own size and place, and all under it, into line now and not at the end of the step.</summary>
    public void SettleNow() => Layout.SettleNow(Object);

    protected override void OnEnable()
    {
        Layout.Soil();
        base.OnEnable();
    }

    protected override void OnDisable()
    {
        Layout.Soil();
        base.OnDisable();
    }

    /// <summary>Its size has changed.</summary>
    protected virtual void OnResize() { }

    /// <summary>Takes the size its content asks for; what hangs under it has already done so.</summary>
    protected internal virtual void Measure() { }

    protected internal override void Draw(DrawList list) { }
}
