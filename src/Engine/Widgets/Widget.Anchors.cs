using System.Numerics;

namespace Quorvel.Engine;

public abstract partial class Widget
{
    /// <summary>How far it keeps from the edges of what it hangs under. Two opposite ones stretch it, one moves it.</summary>
    public float? Left, Right, Top, Bottom;

    internal bool IsAnchored => Left != null || Right != null || Top != null || Bottom != null;

    /// <summary>Takes its place and size from the widget it hangs under.</summary>
    internal void FollowAnchors()
    {
        if (Holder is not { } holder) return;
        var outer = holder.Bounds;
        if (holder.Object != Object.Parent)
            outer = new Area(Object.Parent!.ToLocal(holder.Object.ToWorld(outer.Min)), Object.Parent.ToLocal(holder.Object.ToWorld(outer.Max)));

        var scale = Object.LocalScale;
        var (x, width) = Follow(outer.Min.X, outer.Max.X, Left, Right, Object.LocalPosition.X, Size.X, Pivot.X, scale.X);
        var (y, height) = Follow(outer.Min.Y, outer.Max.Y, Bottom, Top, Object.LocalPosition.Y, Size.Y, Pivot.Y, scale.Y);
        Size = new Vector2(width, height);
        if (Object.LocalPosition != new Vector2(x, y)) Object.LocalPosition = new Vector2(x, y);
    }

    private static (float Place, float Length) Follow(float low, float high, float? fromLow, float? fromHigh, float place, float length, float pivot,
        float scale)
    {
        if (fromLow is { } start && fromHigh is { } end)
        {
            length = MathF.Max(0, high - low - start - end);
            return (low + start + pivot * length, scale == 0 ? length : length / scale);
        }
        if (fromLow is { } near) return (low + near + pivot * length * scale, length);
        if (fromHigh is { } far) return (high - far - (1 - pivot) * length * scale, length);
        return (place, length);
    }
}
