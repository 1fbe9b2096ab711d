using System.Numerics;

namespace Quorvel.Engine;

public enum SpriteMode { Simple, Sliced, Tiled }

/// <summary>Shows a picture of the atlas at its object.</summary>
public class Sprite : Drawable, ITinted
{
    /// <summary>A picture's name; empty is a plain rectangle.</summary>
    [Setting, PictureName]
    public string Name
    {
        get => _name;
        set
        {
            _name = value;
            _info = null;
        }
    }

    /// <summary>In units. 0 is the picture's own size; a height of 0 follows the width.</summary>
    [Setting] public Vector2 Size { get; set; }

    [Setting] public Colour Tint { get; set; } = Colour.White;

    public Blend Blend;
    public SpriteMode Mode;
    public FillKind Fill;

    /// <summary>0 to 1; counts with any fill but Full.</summary>
    public float FillAmount = 1;

    /// <summary>What lies on the object's place: 0,0 the bottom left, 1,1 the top right.</summary>
    public Vector2 Pivot = new(0.5f, 0.5f);
    public bool FlipX;
    public bool FlipY;

    /// <summary>Not drawn, but everything else goes on.</summary>
    public bool IsHidden;

    private string _name = "";
    private SpriteInfo? _info;
    private double _flashEnd;

    public SpriteInfo Info
    {
        get => _info ??= Sprites.Find(_name);
        set => (_info, _name) = (value, value.Name);
    }

    /// <summary>The size it is shown in.</summary>
    public Vector2 ShownSize => Size == default ? Info.Size / SpriteInfo.PixelsPerUnit : Size.Y == 0 ? new(Size.X, Size.X * Info.Size.Y / Info.Size.X) : Size;

    /// <summary>How white it is, on top of a running flash.</summary>
    public float Whiteness { get; set; }

    protected internal override float Reach
    {
        get
        {
            var (size, scale) = (ShownSize, Object.Scale);
            return MathF.Max(size.X * MathF.Abs(scale.X), size.Y * MathF.Abs(scale.Y)) / 2;
        }
    }

    /// <summary>Turns white for a moment, as things do that were hit.</summary>
    public void Flash(float seconds = 0.05f) => _flashEnd = Time.RealNow + seconds;

    protected internal override void Draw(DrawList list)
    {
        if (IsHidden) return;
        var paint = new Paint(Tint, Blend, _flashEnd > Time.RealNow ? Paint.HitWhite : Whiteness);
        var fill = new Fill(Fill, FillAmount);
        var at = FlipX || FlipY ? new Placement(Object.Position, Object.Rotation, Object.Scale * new Vector2(FlipX ? -1 : 1, FlipY ? -1 : 1)) : Object;
        switch (Mode)
        {
            case SpriteMode.Sliced: list.Sliced(Info, at, ShownSize, Pivot, paint, fill, 1 / SpriteInfo.PixelsPerUnit); break;
            case SpriteMode.Tiled: list.Tiled(Info, at, ShownSize, Pivot, paint, default, 1 / SpriteInfo.PixelsPerUnit, fill); break;
            default: list.Quad(Info, at, ShownSize, Pivot, paint, fill); break;
        }
    }

    protected override void OnDisable()
    {
        _flashEnd = 0;
        base.OnDisable();
    }
}
