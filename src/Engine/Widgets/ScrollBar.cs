/*
 * Draws a knob whose length and place mirror a ScrollView, and turns presses and drags on the bar
 * back into that view's DragAmount. No position is kept here: Draw reads it from the view each
 * time, and Follow writes it there, which also stops any glide.
 */
using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Shows which part of a list is in view, and moves it.</summary>
public sealed class ScrollBar : Picture, IChecksSettings
{
    public ScrollView? View;
    [PictureName] public string KnobSprite = "";
    public bool Lies;

    protected internal override bool TakesTouches => View is { Fits: false };

    protected internal override bool Claims(Vector2 way) => true;

    protected internal override void OnPress(Vector2 place) => Follow(place);

    protected internal override void OnDrag(Vector2 place, Vector2 way, bool inside) => Follow(place);

    protected internal override bool OnWheel(float amount) => View.OrNull()?.OnWheel(amount) ?? false;

    IEnumerable<string> IChecksSettings.Mistakes()
    {
        // Climbs from the view to its ancestor that is the bar's sibling. A later sibling of equal
        // depth is painted in front, and touches are searched from the front.
        for (var side = View?.Object; side != null; side = side.Parent)
            if (side.Parent == Object.Parent && side.IndexInParent > Object.IndexInParent)
                yield return "its View comes later, lies over it and takes its touches";
    }

    protected internal override void Draw(DrawList list)
    {
        if (!View.Alive() || View.Fits) return;
        base.Draw(list);
        // DragAmount.Y is 0 at the first row, which is at the top, while Y grows upwards; hence
        // the flip here and in Follow.
        var (share, at) = Lies ? (View.ShareInView.X, View.DragAmount.X) : (View.ShareInView.Y, 1 - View.DragAmount.Y);
        var length = Lies ? Size.X : Size.Y;
        // At least 40 long, or the whole bar if that is shorter: a length of 200 with a share of
        // 0.1 gives 40, not 20.
        var knob = MathF.Max(length * share, MathF.Min(length, 40));
        var start = (length - knob) * Math.Clamp(at, 0, 1);
        var from = Bounds.Min + (Lies ? new Vector2(start, 0) : new Vector2(0, start));
        DrawPicture(list, Sprites.Find(KnobSprite), new Area(from, from + (Lies ? new Vector2(knob, Size.Y) : new Vector2(Size.X, knob))), Tint);
    }

    private void Follow(Vector2 place)
    {
        if (!View.Alive()) return;
        var share = (Object.ToLocal(place) - Bounds.Min) / Vector2.Max(Vector2.One, Size);
        View.DragAmount = Lies ? View.DragAmount with { X = share.X } : View.DragAmount with { Y = 1 - share.Y };
    }
}
