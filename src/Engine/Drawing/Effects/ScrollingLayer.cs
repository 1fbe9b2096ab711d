using System.Numerics;

namespace Quorvel.Engine;

/// <summary>One layer of the sky: fills the view's width and runs downwards without end.</summary>
public sealed class ScrollingLayer : Drawable, ITinted
{
    [PictureName] public string Name = "";

    /// <summary>Every second turn is this one's, where what stands in the first should not come by too often. As large, and with the same edges.</summary>
    [PictureName] public string Other = "";

    /// <summary>Units a second; what is nearer runs faster.</summary>
    public float Speed = 1;

    /// <summary>How far to each side it may be moved without baring an edge.</summary>
    public float Room;

    /// <summary>A wide window shows it at its sides too: for the furthest layer.</summary>
    public bool FillsWindow;

    [Setting] public Colour Tint { get; set; } = Colour.White;

    /// <summary>Degrees by which its colours are turned.</summary>
    public float Hue { get; set; }

    /// <summary>It is a little wider than the view, so that a shake never bares its edge.</summary>
    private const float Margin = 0.5f;

    private double _way;

    private float Width => View.Width + Margin + 2 * Room;

    public ScrollingLayer() => SortingLayer = SortingLayer.Background;

    /// <summary>How far it has run; set it to go on from elsewhere.</summary>
    public float Way
    {
        get => (float)_way;
        set => _way = value;
    }

    /// <summary>How far the picture has slid to the left.</summary>
    public float Aside { get; set; }

    /// <summary>The way after which it looks the same again.</summary>
    public float Length => Sprites.Find(Name).Size.Y * Width / Sprites.Find(Name).Size.X * (Other.Length > 0 ? 2 : 1);

    internal override Vector2 PlaceOfPicture => Object.Position - new Vector2(Aside, (float)_way);

    protected override void OnUpdate() => _way += Time.Delta * Speed;

    protected internal override void Draw(DrawList list)
    {
        var sprite = Sprites.Find(Name);
        var (width, pixel) = (Width, Width / sprite.Size.X);
        if (Other.Length > 0)
        {
            DrawInTurns(list, sprite, width, pixel);
            return;
        }
        var at = new Placement(Object.Position, 0, Vector2.One);
        var offset = new Vector2(-Aside % width, -(float)(_way % (sprite.Size.Y * pixel)));
        list.FillWindow(FillsWindow);
        list.Tiled(sprite, at, new Vector2(width, View.Height + 2 * Margin), new(0.5f, 0.5f), new Paint(Tint, Hue: Hue), offset, pixel);
        list.FillWindow(false);
    }

    private void DrawInTurns(DrawList list, SpriteInfo first, float width, float pixel)
    {
        var (height, top) = (first.Size.Y * pixel, View.Height / 2 + Margin);
        var turn = (long)(_way / height);
        list.FillWindow(FillsWindow);
        for (var y = -top - (float)(_way % height); y < top; y += height, turn++)
            list.Tiled(turn % 2 == 0 ? first : Sprites.Find(Other), new Placement(Object.Position + new Vector2(0, y), 0, Vector2.One),
                new Vector2(width, height), new(0.5f, 0), new Paint(Tint, Hue: Hue), new Vector2(-Aside % width, 0), pixel);
        list.FillWindow(false);
    }
}
