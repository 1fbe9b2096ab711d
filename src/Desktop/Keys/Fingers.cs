using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>Hands mouse, touch and keys to the game, in places of its canvas.</summary>
public sealed class Fingers
{
    private const int Mouse = 0;
    private const int FirstTouch = 1;

    private static readonly (KeyboardKey Key, GameKey Means)[] Keys =
    [
        (KeyboardKey.Escape, GameKey.Back), (KeyboardKey.Back, GameKey.Back),
        (KeyboardKey.Up, GameKey.Up), (KeyboardKey.W, GameKey.Up), (KeyboardKey.Down, GameKey.Down), (KeyboardKey.S, GameKey.Down),
        (KeyboardKey.Left, GameKey.Left), (KeyboardKey.A, GameKey.Left), (KeyboardKey.Right, GameKey.Right), (KeyboardKey.D, GameKey.Right),
        (KeyboardKey.Space, GameKey.Fire), (KeyboardKey.F1, GameKey.Debug), (KeyboardKey.Enter, GameKey.Confirm), (KeyboardKey.KpEnter, GameKey.Confirm),
    ];

    private readonly HashSet<int> _down = [];
    private readonly ShortClicks _shortClicks = new();
    private readonly EditKeys _editKeys = new();
    private readonly List<KeyboardKey> _pressed = [];

    // They went down together with Alt, or for an input method: the game is not meant.
    private readonly HashSet<KeyboardKey> _meantElsewhere = [];

    private bool _isMouseDown;

    public void Feed(Rectangle view)
    {
        FeedKeys();
        _editKeys.Feed(_pressed);
        Input.FeedWheel(Raylib.GetMouseWheelMove());
        var count = Raylib.GetTouchPointCount();
        var place = OnCanvas(Raylib.GetMousePosition(), view);
        // A touch screen also moves the mouse: then only the fingers count.
        FeedMouse(_shortClicks.WasOne() && count <= 1, count <= 1 && Raylib.IsMouseButtonDown(MouseButton.Left), place, view);
        if (count > 1) FeedTouches(count, view);
        else LiftAll();
    }

    /// <summary>Went down since the last picture, however shortly.</summary>
    public bool Pressed(KeyboardKey key) => _pressed.Contains(key);

    private void FeedMouse(bool hadClick, bool isDown, Vector2 place, Rectangle view)
    {
        if (!_isMouseDown && (hadClick || Raylib.IsMouseButtonPressed(MouseButton.Left)) && PressPlace.Now is { } pressed)
            Input.FeedTouch(Mouse, true, OnCanvas(pressed, view));
        if (hadClick && isDown) Input.FeedTouch(Mouse, false, Input.Pointer);
        Input.FeedTouch(Mouse, isDown, place);
        _isMouseDown = isDown;
    }

    private void FeedTouches(int count, Rectangle view)
    {
        var seen = new HashSet<int>();
        for (var i = 0; i < count; i++)
        {
            var id = FirstTouch + Raylib.GetTouchPointId(i);
            seen.Add(id);
            _down.Add(id);
            Input.FeedTouch(id, true, OnCanvas(Raylib.GetTouchPosition(i), view));
        }
        foreach (var id in _down.Except(seen).ToArray()) Lift(id);
    }

    private void LiftAll()
    {
        if (_down.Count == 0) return;
        foreach (var id in _down.ToArray()) Lift(id);
    }

    private void Lift(int id)
    {
        _down.Remove(id);
        Input.FeedTouch(id, false, Input.Pointer);
    }

    private void FeedKeys()
    {
        // A key that went down and up between two pictures is only in the queue.
        _pressed.Clear();
        for (var pressed = Raylib.GetKeyPressed(); pressed > 0; pressed = Raylib.GetKeyPressed()) _pressed.Add((KeyboardKey)pressed);
        _meantElsewhere.ExceptWith(_pressed);
        _editKeys.Read(_pressed);
        var composed = _pressed.FindAll(_editKeys.IsComposed);
        _meantElsewhere.UnionWith(composed);
        _ = _pressed.RemoveAll(composed.Contains);
        var isAltDown = EditKeys.IsDown(_pressed, KeyboardKey.LeftAlt, KeyboardKey.RightAlt);
        foreach (var (key, means) in Keys)
        {
            if (!_pressed.Contains(key)) continue;
            // A thumb that rests on Alt must not cost the ship.
            if (isAltDown && means is < GameKey.Up or > GameKey.Right) _ = _meantElsewhere.Add(key);
            else Input.FeedPress(means);
        }
        foreach (var means in Enum.GetValues<GameKey>())
        {
            var isDown = false;
            foreach (var (key, meaning) in Keys) isDown |= meaning == means && Raylib.IsKeyDown(key) && !_meantElsewhere.Contains(key);
            Input.FeedKey(means, isDown);
        }
    }

    private static Vector2 OnCanvas(Vector2 mouse, Rectangle view)
    {
        // Some systems give a minimised window no size.
        if (!(view.Width > 0 && view.Height > 0)) return Input.Pointer;
        var pixels = mouse * new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()) / new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        return new Vector2((pixels.X - view.X) / view.Width - 0.5f, 0.5f - (pixels.Y - view.Y) / view.Height)
            * new Vector2(View.CanvasWidth, View.CanvasHeight);
    }
}
