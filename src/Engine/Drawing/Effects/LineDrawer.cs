using System.Numerics;
using System.Runtime.InteropServices;

namespace Quorvel.Engine;

/// <summary>A band through any points: ropes, paths, aiming lines. Fewer than two points show nothing.</summary>
public sealed class LineDrawer : Drawable, ITinted
{
    [PictureName] public string Picture = "";
    public List<Vector2> Points = [];

    /// <summary>The points are the object's own; else the world's.</summary>
    public bool IsLocal = true;
    public float StartWidth = 0.1f;
    public float EndWidth = 0.1f;
    public Blend Blend;

    /// <summary>Units that one copy of the picture covers; 0 stretches it.</summary>
    public float CopyLength;

    /// <summary>Copies a second that the picture runs along the line.</summary>
    public float Flow;

    [Setting] public Colour Tint { get; set; } = Colour.White;
    [Setting] public Colour EndTint { get; set; } = Colour.White;

    private readonly List<Vector2> _inWorld = [];
    private float _offset;

    public void Clear() => Points.Clear();

    protected override void OnWake() => Points.EnsureCapacity(4);

    protected override void OnUpdate() => _offset += Flow * Time.Delta;

    protected internal override void Draw(DrawList list)
    {
        var look = new BandLook(StartWidth, EndWidth, Tint, Tint * EndTint, Blend)
        {
            Repeat = CopyLength, Offset = _offset, HasRoundEnds = Blend == Blend.Add && CopyLength <= 0
        };
        if (!IsLocal)
        {
            list.Band(Sprites.Find(Picture), CollectionsMarshal.AsSpan(Points), look);
            return;
        }
        _inWorld.Clear();
        foreach (var point in Points) _inWorld.Add(Object.ToWorld(point));
        list.Band(Sprites.Find(Picture), CollectionsMarshal.AsSpan(_inWorld), look);
    }
}
