using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A fading band behind a moving thing.</summary>
public sealed class Trail : Drawable, ITinted
{
    private const int MostPoints = 48;

    [PictureName] public string Picture = "";

    /// <summary>How long a place stays in the trail.</summary>
    public float Seconds = 0.4f;
    public float StartWidth = 0.3f;
    public float EndWidth;
    public Blend Blend = Blend.Add;

    /// <summary>Off: the trail runs out and nothing new comes.</summary>
    public bool IsDrawing = true;

    [Setting] public Colour Tint { get; set; } = Colour.White;
    [Setting] public Colour EndTint { get; set; } = Colour.Clear;

    private readonly Vector2[] _places = new Vector2[MostPoints];
    private readonly float[] _ages = new float[MostPoints];
    private int _count;

    public void Clear() => _count = 0;

    protected override void OnEnable()
    {
        base.OnEnable();
        Clear();
    }

    protected override void OnLateUpdate()
    {
        if (Time.Delta == 0) return;
        for (var i = 0; i < _count; i++) _ages[i] += Time.Delta * Object.TimeScale;
        while (_count > 0 && _ages[_count - 1] > Seconds) _count--;
        // The newest place moves with the thing until it is far enough from the one before.
        var spacing = Seconds / (MostPoints - 2);
        if (!IsDrawing) return;
        if (_count < 2 || _ages[1] >= spacing) Insert();
        (_places[0], _ages[0]) = (Object.Position, 0);
    }

    protected internal override void Draw(DrawList list)
    {
        if (_count > 1) list.Band(Sprites.Find(Picture), _places.AsSpan(0, _count), new BandLook(StartWidth, EndWidth, Tint, Tint * EndTint, Blend));
    }

    private void Insert()
    {
        if (_count == MostPoints) _count--;
        Array.Copy(_places, 0, _places, 1, _count);
        Array.Copy(_ages, 0, _ages, 1, _count);
        _count++;
    }
}
