using System.Numerics;

namespace Quorvel.Engine;

public enum TouchPhase { Began, Moved, Still, Ended }

/// <summary>One finger, or the mouse with its button held. Places are on the interface's canvas.</summary>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Place)
{
    /// <summary>The same place in the battle's world.</summary>
    public Vector2 World => Place / View.CanvasPerUnit;
}

public enum GameKey { Back, Up, Down, Left, Right, Fire, Debug, Confirm }

/// <summary>What the player's fingers and keys do in this step. The window, a test or the pilot feeds it.</summary>
public static class Input
{
    private static readonly Dictionary<int, Touch> Fed = [], FedNext = [];
    private static readonly Dictionary<int, Vector2> Starts = [];
    private static readonly HashSet<GameKey> Held = [];
    private static readonly HashSet<GameKey> FedKeys = [];
    private static readonly HashSet<GameKey> Fresh = [];
    private static readonly Predicate<GameKey> WasHeld = Held.Contains;
    private static List<Touch> _now = [], _before = [];
    private static List<Stroke> _strokes = [], _fedStrokes = [];
    private static float _fedWheel;
    private static string _fedText = "";
    private static bool _freshShown, _isLookedAt;
    private static int _stepsUnseen;

    public static IReadOnlyList<Touch> Touches => _now;

    /// <summary>Where the pointer is, pressed or not.</summary>
    public static Vector2 Pointer { get; private set; }

    /// <summary>The fingers were looked at since the step before. With fewer pictures than steps, several steps share one look.</summary>
    public static bool IsNewLook { get; private set; }

    /// <summary>So many steps lie between the last look at the fingers and the one before: what they moved took as long.</summary>
    public static int StepsOfLook { get; private set; } = 1;

    /// <summary>How far the wheel turned in this step.</summary>
    public static float Wheel { get; private set; }

    /// <summary>What was typed in this step.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>The same with the keys that edit, in their order, for text fields.</summary>
    public static IReadOnlyList<Stroke> Strokes => _strokes;

    public static bool IsHeld(GameKey key) => Held.Contains(key);

    /// <summary>Held at the last look, which may be later than this step.</summary>
    public static bool IsHeldByNow(GameKey key) => FedKeys.Contains(key);

    /// <summary>Where a finger is by the last look, which may be later than this step.</summary>
    public static Touch? ByNow(int finger) => Fed.TryGetValue(finger, out var touch) ? touch : null;

    /// <summary>The key went down in this step.</summary>
    public static bool IsPressed(GameKey key) => Fresh.Contains(key);

    /// <summary>The player has had enough of what is shown: a new touch, Enter or Space. A finger that has flown here and still lies there is none.</summary>
    public static bool HasHadEnough => IsPressed(GameKey.Confirm) || IsPressed(GameKey.Fire) || _now.Exists(static touch => touch.Phase == TouchPhase.Began);

    public static void FeedTouch(int id, bool down, Vector2 place)
    {
        (Pointer, _isLookedAt) = (place, true);
        if (!Fed.ContainsKey(id)) Starts[id] = place;
        // Back before its end was shown, it waits for that: else two quick taps would be one.
        Feed(Fed.TryGetValue(id, out var last) && last.Phase == TouchPhase.Ended ? FedNext : Fed, id, down, place);
    }

    /// <summary>The key went down, also when it was held at the last look and has been let go since.</summary>
    public static void FeedPress(GameKey key)
    {
        Held.Remove(key);
        FeedKey(key, true);
    }

    public static void FeedKey(GameKey key, bool down)
    {
        if (down) FedKeys.Add(key);
        else FedKeys.Remove(key);
        // A tap shorter than a step still counts.
        if (down && !Held.Contains(key)) Fresh.Add(key);
    }

    public static void FeedWheel(float amount) => _fedWheel += amount;

    public static void FeedText(string text) => FeedStroke(new Stroke(EditKey.Write, Letters: text));

    public static void FeedStroke(Stroke stroke)
    {
        _fedText += stroke.Letters;
        _fedStrokes.Add(stroke);
    }

    /// <summary>Whether the key went down in this step; nobody else hears of it any more.</summary>
    internal static bool Take(GameKey key) => Fresh.Remove(key);

    internal static void Advance()
    {
        (IsNewLook, _isLookedAt) = (_isLookedAt, false);
        _stepsUnseen++;
        if (IsNewLook) (StepsOfLook, _stepsUnseen) = (_stepsUnseen, 0);
        (Wheel, _fedWheel) = (_fedWheel, 0);
        (Typed, _fedText) = (_fedText, "");
        (_strokes, _fedStrokes) = (_fedStrokes, _strokes);
        _fedStrokes.Clear();
        AdvanceKeys();
        AdvanceTouches();
    }

    internal static void Reset()
    {
        _now.Clear();
        Fed.Clear();
        FedNext.Clear();
        Held.Clear();
        FedKeys.Clear();
        Fresh.Clear();
        _strokes.Clear();
        _fedStrokes.Clear();
        _fedWheel = 0;
        _fedText = "";
        _freshShown = false;
        _isLookedAt = false;
        IsNewLook = false;
        (Wheel, Typed) = (0, "");
        (StepsOfLook, _stepsUnseen) = (1, 0);
    }

    private static void Feed(Dictionary<int, Touch> touches, int id, bool down, Vector2 place)
    {
        if (!touches.TryGetValue(id, out var last))
        {
            if (down) touches[id] = new Touch(id, TouchPhase.Began, place);
        }
        else if (last.Phase != TouchPhase.Ended) touches[id] = new Touch(id, down ? TouchPhase.Moved : TouchPhase.Ended, place);
    }

    private static void AdvanceKeys()
    {
        if (_freshShown) Fresh.RemoveWhere(WasHeld);
        Held.Clear();
        Held.UnionWith(FedKeys);
        Held.UnionWith(Fresh);
        _freshShown = true;
    }

    private static void AdvanceTouches()
    {
        (_now, _before) = (_before, _now);
        _now.Clear();
        foreach (var (id, fed) in Fed)
        {
            var known = _before.Count - 1;
            while (known >= 0 && (_before[known].Id != id || _before[known].Phase == TouchPhase.Ended)) known--;
            // Pressed and released between two steps: shown first as begun, then as ended.
            var phase = known < 0 ? TouchPhase.Began : fed.Phase == TouchPhase.Ended ? TouchPhase.Ended : fed.Place == _before[known].Place ? TouchPhase.Still
                : TouchPhase.Moved;
            _now.Add(new Touch(id, phase, known < 0 ? Starts[id] : fed.Place));
        }
        foreach (var touch in _now)
        {
            if (touch.Phase != TouchPhase.Ended) continue;
            Fed.Remove(touch.Id);
            if (FedNext.Remove(touch.Id, out var next)) (Fed[touch.Id], Starts[touch.Id]) = (next, next.Place);
        }
    }
}
