using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Moves the object within what it hangs under.</summary>
public sealed class TweenPosition : TweenPart
{
    public Vector2 From, To;

    /// <summary>From and To are counted from where the object stood at first.</summary>
    public bool Relative;

    private Vector2 _base;

    protected override void OnWake()
    {
        if (Relative) _base = Object.LocalPosition;
    }

    protected override void Show(float share) => Object.LocalPosition = _base + From + (To - From) * share;
}

/// <summary>Grows and shrinks the object.</summary>
public sealed class TweenScale : TweenPart
{
    public Vector2 From = Vector2.One, To = Vector2.One;

    protected override void Show(float share) => Object.LocalScale = From + (To - From) * share;
}

/// <summary>Turns the object; may run past 360 degrees.</summary>
public sealed class TweenRotation : TweenPart
{
    public float From, To;

    protected override void Show(float share) => Object.LocalRotation = From + (To - From) * share;
}

/// <summary>Fades the object's picture, and with a widget all that hangs under it.</summary>
public sealed class TweenAlpha : TweenPart
{
    public float From, To = 1;

    protected override void Show(float share)
    {
        if (Get<ITinted>() is { } tinted) tinted.Tint = tinted.Tint.WithAlpha(Math.Clamp(From + (To - From) * share, 0, 1));
    }
}

/// <summary>Lets the object's picture glow white, or cool down to what it is.</summary>
public sealed class TweenFlash : TweenPart
{
    public float From = 1, To;

    protected override void Show(float share) => Object.Need<Picture>().Flash = Math.Clamp(From + (To - From) * share, 0, 1);
}
