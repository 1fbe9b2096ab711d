using System.Numerics;

namespace Quorvel.Engine.Tests;

/// <summary>A canvas, and a finger to work it with.</summary>
public abstract class InterfaceTest : WorldTest
{
    // Only once the world is empty.
    protected InterfaceTest() => Screen = Canvas.Create();

    protected Canvas Screen { get; }

    /// <summary>A widget of a size at a place of the canvas, or of what it hangs under.</summary>
    protected T Put<T>(float x, float y, float width, float height, SceneObject? under = null, Action<T>? set = null) where T : Widget, new()
    {
        var widget = new T { Size = new Vector2(width, height) };
        set?.Invoke(widget);
        var thing = new SceneObject(typeof(T).Name, under ?? Screen.Object) { LocalPosition = new Vector2(x, y) };
        thing.Add(widget);
        return widget;
    }

    protected static void Tap(float x, float y)
    {
        Press(x, y);
        Release(x, y);
    }

    protected static void Press(float x, float y) => Touch(true, x, y);

    protected static void Release(float x, float y) => Touch(false, x, y);

    /// <summary>Presses, moves in steps and lets go.</summary>
    protected static void Swipe(Vector2 from, Vector2 to, int steps = 10, bool letsGo = true)
    {
        Press(from.X, from.Y);
        for (var i = 1; i <= steps; i++)
        {
            var place = Maths.Lerp(from, to, i / (float)steps);
            Press(place.X, place.Y);
        }
        if (letsGo) Release(to.X, to.Y);
    }

    private static void Touch(bool down, float x, float y)
    {
        Input.FeedTouch(0, down, new Vector2(x, y));
        World.Step();
    }
}
