/*
 * Lets a finger set the value that ProgressBar stores, clamps and announces through Changed. Press
 * and drag both go through Follow, while Draw puts the knob over the bar at the same Track that
 * Follow measures against, so knob and finger agree.
 */
using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A bar whose value the finger sets.</summary>
public class Slider : ProgressBar
{
    [PictureName] public string KnobSprite = "";
    public Vector2 KnobSize = new(56);

    /// <summary>The finger left it: the time to save the value.</summary>
    public EventCalls Settled = new();

    /// <summary>Values jump to so many even steps; 0 glides.</summary>
    public int Steps;

    protected internal override bool TakesTouches => true;

    /// <summary>
    /// The knob's centre reaches the track's ends, so half of it can stick out sideways. Height
    /// grows only if the knob is taller: 56 over a bar of 20 adds 18 above and below.
    /// </summary>
    protected internal override Area TouchArea => Bounds.Grown(new Vector2(KnobSize.X / 2, MathF.Max(0, (KnobSize.Y - Size.Y) / 2)));

    protected internal override bool Claims(Vector2 way) => MathF.Abs(way.X) >= MathF.Abs(way.Y);

    protected internal override void OnPress(Vector2 place) => Follow(place);

    protected internal override void OnDrag(Vector2 place, Vector2 way, bool inside) => Follow(place);

    protected internal override void OnRelease(Vector2 place, bool inside) => Settled.Invoke();

    protected internal override void OnLetGo() => Settled.Invoke();

    protected internal override void Draw(DrawList list)
    {
        base.Draw(list);
        var centre = new Vector2(Maths.Lerp(Track.Min.X, Track.Max.X, Value), Bounds.Centre.Y);
        DrawPicture(list, Sprites.Find(KnobSprite), Area.Around(centre, KnobSize), Tint);
    }

    private Area Track => Bounds.Grown(-FillMargin);

    private void Follow(Vector2 place)
    {
        var share = (Object.ToLocal(place).X - Track.Min.X) / MathF.Max(1, Track.Size.X);
        // With 4 steps, a share of 0.6 becomes 2.4, rounds to 2 and gives 0.5. Shares beyond the
        // track are clamped by Value.
        Value = Steps > 0 ? MathF.Round(share * Steps) / Steps : share;
    }
}
