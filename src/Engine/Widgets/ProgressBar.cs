using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A track that fills up to a share; can run to a new value by itself.</summary>
public class ProgressBar : Picture
{
    [PictureName] public string FillSprite = "";
    public Colour FillTint = Colour.White;

    /// <summary>Off: only the fill is seen, as for a second bar over the same track.</summary>
    public bool HasTrack = true;

    /// <summary>The track's border that stays free around the fill.</summary>
    public Vector2 FillMargin = new(4);

    /// <summary>Called each time the value changed.</summary>
    public EventCalls Changed = new();

    private float _value;
    private Tween? _run;

    /// <summary>0 to 1.</summary>
    [Setting]
    public float Value
    {
        get => _value;
        set
        {
            value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (_value == value) return;
            _value = value;
            if (InPlay) Changed.Invoke();
        }
    }

    /// <summary>Runs to a value, whatever the time scale.</summary>
    public Tween RunTo(float value, float seconds)
    {
        _run?.Kill();
        var run = Tweens.To(() => Value, v => Value = v, Math.Clamp(value, 0, 1), seconds).For(this).Real();
        _run = run;
        return run;
    }

    protected internal override void Draw(DrawList list)
    {
        if (HasTrack) base.Draw(list);
        var inner = Bounds.Grown(-FillMargin);
        if (_value <= 0 || inner.IsEmpty) return;
        var sprite = Sprites.Find(FillSprite);
        // The rounded ends keep their shape down to their own width; a smaller share is cut off them.
        var least = MathF.Min(inner.Size.X, sprite.SliceLeft + sprite.SliceRight);
        var width = inner.Size.X * _value;
        var shown = new Area(inner.Min, new Vector2(inner.Min.X + MathF.Max(width, least), inner.Max.Y));
        DrawPicture(list, sprite, shown, FillTint * new Colour(1, 1, 1, Tint.A), MathF.Min(1, width / MathF.Max(least, 0.01f)));
    }
}
