using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A picture of an atlas in the interface: stretched by its slices, tiled, or filled up to a share.</summary>
public class Picture : Widget
{
    /// <summary>The picture's name in the atlases; empty for a plain rectangle.</summary>
    [Setting, PictureName]
    public string Sprite
    {
        get => _name;
        set
        {
            if (_name == value) return;
            (_name, _sprite) = (value, null);
        }
    }

    public SpriteMode Mode = SpriteMode.Sliced;

    /// <summary>How much of it is there, 0 to 1, in the way that Fill says.</summary>
    [Setting]
    public float Amount { get; set; } = 1;

    public FillKind Fill = FillKind.FromLeft;

    public bool FlipX, FlipY;

    /// <summary>Keeps the picture's proportions within the size.</summary>
    public bool KeepsShape;

    public Blend Blend;

    /// <summary>How far it is white-hot, 0 to 1: its shape stays.</summary>
    public float Flash;

    /// <summary>A look laid over its own, such as grey for what is locked; none is its own.</summary>
    public Material? Material { get; set; }

    private string _name = "";
    private SpriteInfo? _sprite;

    public SpriteInfo Info => _sprite ??= Sprites.Find(_name);

    /// <summary>Takes the size that the picture was drawn in.</summary>
    public void TakeNaturalSize() => Size = Info.Size;

    protected override void OnEnable()
    {
        base.OnEnable();
        if (Size == Vector2.Zero && !IsAnchored && _name.Length > 0) TakeNaturalSize();
    }

    protected internal override void Draw(DrawList list) => DrawPicture(list, Info, Bounds, Tint, Amount);

    protected void DrawPicture(DrawList list, SpriteInfo sprite, Area area, Colour tint, float amount = 1)
    {
        if (area.IsEmpty) return;
        var paint = Material is { } look ? new Paint(tint * look.Shade, Blend, Flash, look.IsGrey) : new Paint(tint, Blend, Flash);
        var fill = amount >= 1 ? default : new Fill(Fill, amount);
        var size = KeepsShape ? Shaped(sprite, area.Size) : area.Size;
        var flip = new Vector2(FlipX ? -1 : 1, FlipY ? -1 : 1);
        var at = new Placement(Object.ToWorld(area.Centre), Object.Rotation, Object.Scale * flip);
        switch (Mode)
        {
            case SpriteMode.Sliced: list.Sliced(sprite, at, size, Middle, paint, fill); break;
            case SpriteMode.Tiled: list.Tiled(sprite, at, size, Middle, paint, fill: fill); break;
            default: list.Quad(sprite, at, size, Middle, paint, fill); break;
        }
    }

    private static readonly Vector2 Middle = new(0.5f);

    private static Vector2 Shaped(SpriteInfo sprite, Vector2 room) =>
        sprite.Size * MathF.Min(room.X / sprite.Size.X, room.Y / sprite.Size.Y);
}
