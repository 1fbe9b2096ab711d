/*
 * Extends the log, id, maths, timer and stock helpers, leaning on private members of their other
 * halves such as ReflectionTag, Start and ClockOf. Both timers check their arguments, then hand an
 * iterator to Start, which ties it to the owner and answers null if it has already finished. Write
 * produces the text that Stocks.Read parses, so the two must agree on the format.
 */
using System.Collections;
using System.Globalization;
using DisposableCoroutine = Quorvel.Engine.Routine;

namespace Quorvel.Game.Kit;

// What these classes offer besides, and the game itself never calls.

public static partial class TwlLog
{
    public static void ReflectionLog(string message) => Engine.Log.Info(ReflectionTag + message);
}

public static partial class Const
{
    /// <summary>
    /// Wave ids go up in steps of 1000000, so sequence waves up to index 998 and point waves up to
    /// index 498 stay below this offset; the first player gets 1000000001.
    /// </summary>
    public const int PLAYER_ID_OFFSET = 1000000000;

    public static SceneObject EnemyPoolTransform => BattlePools.EnemyPool.Holder;

    public static SceneObject ExplosionPoolTransform => BattlePools.ExplosionPool.Holder;

    public static int GetPlayerID(int index) => PLAYER_ID_OFFSET + index + 1;

    public static readonly IReadOnlyList<string> allPoolName = [ENEMY_POOL, PATH_POOL, ITEM_POOL, EXPLOSION_POOL, EFFECT_POOL];
}

public static partial class Fu
{
    /// <summary>The older kit's name for it.</summary>
    public static float LockAt2D(Vector2 direction, float offset = 0) => LookAt2D(direction, offset);

    /// <summary>Different numbers below n, at random.</summary>
    public static int[] RandomElementsArray(int k, int n)
    {
        var all = new int[n + 1];
        for (var i = 0; i <= n; i++) all[i] = i;
        // Swapping only moves values about, so no number can appear twice in the answer; when a
        // and b are equal the swap changes nothing.
        for (var i = 0; i < n; i++)
        {
            var (a, b) = (Rng.Play.Range(0, n), Rng.Play.Range(0, n));
            Swap(ref all[a], ref all[b]);
        }
        return all[..Math.Min(k, all.Length)];
    }

    /// <summary>The first number comes up again later.</summary>
    public static bool TH(int[] numbers) => numbers.Length > 1 && Array.IndexOf(numbers, numbers[0], 1) > 0;

    /// <summary>Turns a thing so that its lower side faces a place.</summary>
    public static void LookAt2D(this SceneObject thing, Vector2 worldPosition, float degreesOffset = 0) =>
        thing.Rotation = LookAt2D(thing.Position - worldPosition, degreesOffset);

    /// <summary>
    /// List elements cannot be passed by ref, hence this overload; it changes the caller's list and
    /// returns that same list.
    /// </summary>
    public static IList<T> Swap<T>(IList<T> list, int indexA, int indexB)
    {
        (list[indexA], list[indexB]) = (list[indexB], list[indexA]);
        return list;
    }

    public static bool IsNullOrEmpty<T>(T[]? array) => array is not { Length: > 0 };

    public static float GoToX(float x, float currentValue, float speed)
    {
        // Only the size of the speed counts, as the direction comes from the two values. Going
        // from 5 to 0 at speed 2 gives 3, 1, 0: the last step lands on the target and does not
        // pass it.
        speed = MathF.Abs(speed);
        return MathF.Abs(x - currentValue) <= speed ? x : currentValue + MathF.Sign(x - currentValue) * speed;
    }

    /// <summary>One step toward 0, never past it.</summary>
    public static float GoTo0(float value, float speed) => GoToX(0, value, speed);

    public static bool IsPointerOverUIObject() => Canvas.Hit(Input.Pointer / View.CanvasPerUnit) != null;
}

public static partial class KitTimers
{
    /// <summary>0 runs at once; a negative time, no action or an inactive owner does nothing.</summary>
    public static DisposableCoroutine? Delay(this Behaviour owner, float timeSec, Action? action, bool ignoreTimeScale) =>
        action == null || timeSec < 0 ? null : Start(owner, DelayCoroutine(timeSec, action, ClockOf(ignoreTimeScale)));

    /// <summary>Tells the seconds left, from one less than the start down to 0, then ends a second later.</summary>
    public static DisposableCoroutine? CountDownTime<T>(
        this Behaviour owner, T timeCountDown, Action<T> actionEveryTime, Action? actionEndTime, bool ignoreTimeScale = false) where T : INumber<T>
    {
        if (T.IsNegative(timeCountDown) || actionEndTime == null) return null;
        return Start(owner, StartCountDownTime(timeCountDown, actionEveryTime, actionEndTime, Wait.Seconds(1, ClockOf(ignoreTimeScale))));
    }

    private static IEnumerator DelayCoroutine(float timeSec, Action action, Clock clock)
    {
        // For 0 there is no yield at all, so the action runs in the routine's first step.
        if (timeSec > 0) yield return Wait.Seconds(timeSec, clock);
        action();
    }

    private static IEnumerator StartCountDownTime<T>(T left, Action<T> tell, Action end, Wait second) where T : INumber<T>
    {
        // A start of 3 tells 2, 1 and 0 with a second after each, so the end comes after three
        // seconds; a start of 0 tells nothing and ends without waiting.
        while (left > T.Zero)
        {
            left -= T.One;
            tell(left);
            yield return second;
        }
        end();
    }
}

public static partial class Stocks
{
    public static string Write(IReadOnlyDictionary<string, Need[]> all)
    {
        var text = new System.Text.StringBuilder();
        // Ordinal sorting makes equal contents give equal text, whatever order the dictionary has.
        // Read splits at spaces and '/', so names must contain neither; a user without needs
        // becomes a line with just its name, which Read turns into an empty array.
        foreach (var (user, needs) in all.OrderBy(entry => entry.Key, StringComparer.Ordinal))
            text.Append(user).AppendJoin("", needs.OrderBy(need => need.Pool, StringComparer.Ordinal).ThenBy(need => need.Template, StringComparer.Ordinal)
                .Select(need => string.Create(CultureInfo.InvariantCulture, $" {need.Pool}/{need.Template} {need.Count}"))).Append('\n');
        return text.ToString();
    }
}
