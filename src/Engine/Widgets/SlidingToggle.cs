using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A switch: its knob slides to the other side when a finger has turned it, and its light comes up meanwhile.</summary>
public sealed class SlidingToggle : Toggle
{
    private const float SecondsToSlide = 0.12f;

    [PictureName] public string KnobSprite = "";

    private float _share;
    private bool _slides;

    /// <summary>Where the knob is: 0 on the side of off, 1 on that of on.</summary>
    public float Share => _slides ? _share : End;

    private float End => On ? 1 : 0;

    protected override void OnDisable()
    {
        base.OnDisable();
        _slides = false;
    }

    protected override void OnClick()
    {
        (_share, _slides) = (Share, true);
        base.OnClick();
        // The knob runs over the place of either word.
        if (Shows.Alive()) Shows.Active = false;
        if (Hides.Alive()) Hides.Active = false;
    }

    protected override void OnUpdate()
    {
        if (!_slides) return;
        // Also in a fight that is paused.
        var step = Time.RealDelta / SecondsToSlide;
        _share = Math.Clamp(End, _share - step, _share + step);
        _slides = _share != End;
        if (!_slides) ShowState();
    }

    protected internal override void Draw(DrawList list)
    {
        var tint = Tint * Shade;
        DrawPicture(list, Info, Bounds, tint);
        DrawPicture(list, Sprites.Find(SelectedSprite), Bounds, tint * new Colour(1, 1, 1, Share));
        var side = new Vector2(Maths.Lerp(Bounds.Min.X + Size.Y / 2, Bounds.Max.X - Size.Y / 2, Share), Bounds.Centre.Y);
        DrawPicture(list, Sprites.Find(KnobSprite), Area.Around(side, new Vector2(Size.Y)), tint);
    }
}
