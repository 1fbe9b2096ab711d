using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>Where the mouse was pressed. Where pictures are few it has gone on since: a swipe must not press what lies at its end.</summary>
internal static class PressPlace
{
    /// <summary>A hand that has clicked trembles no further than this share of the window's height.</summary>
    private const float Tremble = 1 / 32f;

    /// <summary>In the window; none when nobody can tell any more.</summary>
    public static Vector2? Now =>
        Find(Raylib.GetMousePosition(), Raylib.GetMouseDelta(), Raylib.GetGestureDragVector(), new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()));

    /// <param name="mouse">Where it is.</param>
    /// <param name="way">How far it has come since the last picture.</param>
    /// <param name="drag">How far since the press, in shares of the window. After a release the window library counts from the corner instead.</param>
    /// <param name="window">Its size.</param>
    internal static Vector2? Find(Vector2 mouse, Vector2 way, Vector2 drag, Vector2 window)
    {
        var pressed = mouse - drag * window;
        if (pressed.Length() > 1) return pressed;
        return way.Length() <= window.Y * Tremble ? mouse - way : null;
    }
}
