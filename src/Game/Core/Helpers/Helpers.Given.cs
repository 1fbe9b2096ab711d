/*
 * Adds further helpers to classes that are declared in several parts: lookups, counters on labels,
 * coroutines, colours, rounding and moves within lists. Most are thin and pass the work on, such
 * as the counters, which all end in Count and differ in number type and text. The methods that
 * return IEnumerator do nothing when called; their steps run only as a coroutine runner goes
 * through them. The list helpers change the list they are given and don't make a new one.
 */
using System.Collections;

namespace Quorvel.Game.Core;

// What these classes offer besides, and the game itself never calls.

public static partial class VondraGeneralExtension
{
    private static readonly (string Key1, int Key2, string Name)[] ls = [("abc", 6, "name1")];

    /// <summary>The first entry with this value, or the empty pair.</summary>
    public static KeyValuePair<TKey, TValue> GetByValue<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, TValue value) where TKey : notnull =>
        dictionary.FirstOrDefault(entry => entry.Value != null && entry.Value.Equals(value));

    /// <summary>
    /// Entries whose value is null are passed over, so a search for null gives an empty list.
    /// </summary>
    public static List<KeyValuePair<TKey, TValue>> GetByValues<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, TValue value) where TKey : notnull =>
        dictionary.Where(entry => entry.Value != null && entry.Value.Equals(value)).ToList();

    /// <summary>
    /// Compares character by character, without the rules of any language, so the result is the
    /// same on each device.
    /// </summary>
    public static bool CustomStartsWith(this string a, string b) => a.StartsWith(b, StringComparison.Ordinal);

    public static bool CustomEndsWith(this string a, string b) => a.EndsWith(b, StringComparison.Ordinal);
    public static bool IsOneOf(this ItemTypeEnum type, IEnumerable<ItemTypeEnum> typeEnums) => typeEnums.Contains(type);

    public static int max_level_wing(this Rank rank) => RankWingSheetSource.Get((int)rank).max_level;

    public static int max_level_drone(this Rank rank) => RankWingmanSheetSource.Get((int)rank).max_level;

    /// <summary>
    /// Stars count from 1 and the rows asked for here from 0: star 1 asks for row 0.
    /// </summary>
    public static int max_level_by_star(this int star) => RankSheetSource.Get(star - 1).max_level;

    public static bool isItemAircraft(this ItemTypeEnum typeEnum) => CardManager.CardAirCraft.Contains(typeEnum);

    public static bool isItemDrone(this ItemTypeEnum typeEnum) => CardManager.CardDrone.Contains(typeEnum);

    public static bool isItemWing(this ItemTypeEnum typeEnum) => CardManager.CardWing.Contains(typeEnum);

    public static void SaveDevices(Wrapper<DevDevice> wrapper) => WriteDevices(wrapper, DevicesAsEdited);

    /// <summary>None when nobody is left.</summary>
    public static Action<T>? Remove<T>(this Action<T>? callback, Action<T> action) => callback - action;

    /// <summary>A copy of plain data that shares nothing with the original.</summary>
    public static T Clone<T>(this T source) => DeepCopy.Of(source);

    /// <summary>
    /// Without a match, Find returns the default tuple, whose Name is null: 6 gives "name1", 5
    /// gives null.
    /// </summary>
    public static string? GetName(int key2) => Array.Find(ls, entry => entry.Key2 == key2).Name;
}

public static partial class PelloGeneralExtension
{
    /// <summary>Does nothing for a list that is not there.</summary>
    public static IEnumerable<T>? ForEachSafe<T>(this IEnumerable<T>? source, Action<T> action)
    {
        // The same sequence is returned, not a snapshot, so a lazy query runs again when the
        // caller goes through the result. Null comes back as null.
        foreach (var item in source ?? []) action(item);
        return source;
    }

    /// <summary>The first place of a value, or -1.</summary>
    public static int GetIndexInArray<T>(this IList<T> listT, T value) => listT.IndexOf(value);

    /// <summary>The nearest of some steps; of two equally near the first.</summary>
    public static int FindClosestNumber(int target, int[] numbers)
    {
        if (numbers.Length == 0) throw new ArgumentException("Dãy số không được trống.");
        // Subtracts in long because two ints can lie further apart than an int can hold:
        // 2,000,000,000 and -2,000,000,000 differ by 4,000,000,000.
        return numbers.MinBy(number => Math.Abs((long)target - number));
    }

    public static void AddNotDuplicate<T>(this ICollection<T> list, T state) => Lists.AddOnce(list, state);

    public static string DecimalToRoman(int number) => Texts.Roman(number);

    public static int nation(this ObscuredPilotData pilotData) => ((PilotData)pilotData).nation();

    /// <summary>Of the pilot at a place of the roster; -1 for an empty one.</summary>
    public static int nation(int indexPilot) => QuibCacheGame.GetOnePilotFromList(indexPilot)?.nation() ?? -1;
}

public static partial class HelperWexopp
{
    /// <summary>Draws several by their rates; the same number may come again.</summary>
    public static List<int>? SelectRandomNumbersWithRates(List<int> array, int[] rates, int numSelect)
    {
        // Lists of unequal length give null, while rates that add up to 0 give an empty list
        // further down. A caller has to expect both.
        if (array.Count != rates.Length)
        {
            Log.Error("length of array must equal to length of weights");
            return null;
        }

        var weights = Array.ConvertAll(rates, rate => (float)rate);
        // Each draw picks a place by weight and takes the number at that place, so rates[i]
        // belongs to array[i]. The rates are summed first because with a sum of 0 there is nothing
        // to weigh.
        return rates.Sum() == 0 ? [] : Enumerable.Range(0, numSelect).Select(_ => array[Lists.PickByWeight(weights)]).ToList();
    }

    /// <summary>Whom to aim at: the ship in play when the one meant has left.</summary>
    public static SceneObject? GetTransPlayer(SceneObject? playerTrans) =>
        playerTrans.Alive() && playerTrans!.ActiveInTree ? playerTrans : AllPlayerManager.Ship?.Object ?? playerTrans;

    /// <summary>Splits a sum into whole parts that differ by one at most, the larger ones first.</summary>
    public static int[] ClosestArray(int sum, int n) => Enumerable.Range(0, n).Select(i => sum / n + (i < sum % n ? 1 : 0)).ToArray();

    public static void Shuffle<T>(IList<T> list) => Lists.Shuffle(list);
}

public static partial class DOTweenExtension
{
    public static Tween DOUILabelLong(this Label text, long initialValue, long finalValue, float duration, Action? onStepComplete = null) =>
        text.DOUILabelLong(initialValue, finalValue, duration, value => GameContext.FormatNumber(value), onStepComplete);

    /// <summary>
    /// Count works in double, which holds whole numbers exactly up to 9,007,199,254,740,992; larger
    /// ones may end on a neighbour. Values on the way are rounded before the convertor sees them.
    /// </summary>
    public static Tween DOUILabelLong(this Label text, long initialValue, long finalValue, float duration, Func<long, string> convertor,
        Action? onStepComplete = null) =>
            Count(text, initialValue, finalValue, duration, value => convertor((long)Math.Round(value)), onStepComplete);

    /// <summary>Texts of the battle are labels too.</summary>
    public static Tween DOtk2dTextMeshInt(this Label text, int initialValue, int finalValue, float duration, Func<int, string>? convertor = null) =>
        text.DOUILabelInt(initialValue, finalValue, duration, convertor ?? (value => GameContext.FormatNumber(value)));

    /// <summary>Without group separators.</summary>
    public static Tween DOTextInt(this Label text, int initialValue, int finalValue, float duration, Func<int, string>? convertor = null) =>
        text.DOUILabelInt(initialValue, finalValue, duration, convertor ?? (value => value.ToString()));

    public static Tween DOTextLong(this Label text, long initialValue, long finalValue, float duration, Func<long, string>? convertor = null) =>
        text.DOUILabelLong(initialValue, finalValue, duration, convertor ?? (value => value.ToString()));

    /// <summary>
    /// Values on the way are not rounded, so the default text can show many decimals while it
    /// counts; pass a convertor for a fixed number of them.
    /// </summary>
    public static Tween DOTextFloat(this Label text, float initialValue, float finalValue, float duration, Func<float, string>? convertor = null) =>
        Count(text, initialValue, finalValue, duration, value => (convertor ?? (number => number.ToString()))((float)value), null);

    public static Tween DOTextDouble(this Label text, double initialValue, double finalValue, float duration, Func<double, string>? convertor = null) =>
        Count(text, initialValue, finalValue, duration, convertor ?? (number => number.ToString()), null);
}

public static partial class ExtensionMethods
{
    /// <summary>
    /// Returns the type it was called on and not ITinted, so that a chain can go on with that
    /// type's own methods.
    /// </summary>
    public static T SetColor<T>(this T widget, Colour color) where T : ITinted
    {
        widget.Tint = color;
        return widget;
    }

    public static Picture SetSpriteName(this Picture sprite, string name)
    {
        sprite.Sprite = name;
        return sprite;
    }

    /// <summary>Shows this one and hides the one shown before.</summary>
    public static void ActiveAndCache(this SceneObject activeObj, ref SceneObject? cacheObj)
    {
        // Hiding comes before showing: if both are the same object, it ends up visible. The other
        // way round it would vanish.
        if (cacheObj.Alive()) cacheObj!.Active = false;
        cacheObj = activeObj;
        activeObj.Active = true;
    }

    public static Label SetText(this Label label, string txt)
    {
        label.Text = txt;
        return label;
    }
}

public static partial class Constant
{
    public const float ANDROID_CLICK_PURCHASE_WAITING_TIME = 0.5f;
    public const float IOS_CLICK_PURCHASE_WAITING_TIME = 4;

    public const int UNLOCK_LEFT_WINGMAN_LEVEL = 0;
    public const int UNLOCK_LEVEL_LUCKY_BOX = 1;
    public const int LEVEL_UNLOCK_BTN_EXTRA = 8;
    /// <summary>
    /// These three are Rank.X6, unlike the MAX_RANK_TIER_2 values, which are Rank.X; the two sets
    /// can't be exchanged.
    /// </summary>
    public const Rank TRANSFORM_RANK_TIER_2_AIRCRAFT_APPLY = Rank.X6;
    public const Rank TRANSFORM_RANK_TIER_2_DRONE_APPLY = Rank.X6;
    public const Rank TRANSFORM_RANK_TIER_2_WING_APPLY = Rank.X6;
    public const int USE_RATE_IN_QUEST = 1;
    public const int ROYAL_PERCENT_FOR_DISPLAY = 101;
    public const int SCALE_POWER_INFO = 2;

    /// <summary>
    /// Channels are written as parts of 255, and a plain 1 is a full one. The f matters: 45 / 255
    /// in whole numbers would be 0.
    /// </summary>
    public static readonly Colour NORMAL_COLOR_CLOUD = new(45 / 255f, 142 / 255f, 1, 114 / 255f);
    public static readonly Colour HARD_COLOR_CLOUD = new(143 / 255f, 144 / 255f, 41 / 255f, 152 / 255f);
    public static readonly Colour HELL_COLOR_CLOUD = new(101 / 255f, 0, 34 / 255f, 190 / 255f);
}

public sealed partial class ActiveSwitch
{
    public void DoDeactive() => Deactive();

    public void DoActive() => Active();
}

public static partial class HelperWexo
{
    // Close enough to count as turned.
    private const float TurnedDegrees = 8;

    public static IEnumerator StartAction(Action action, float time)
    {
        yield return Wait.RealSeconds(time);
        action();
    }

    /// <summary>
    /// Waits for a condition instead of a time; if it never holds, the action never runs.
    /// </summary>
    public static IEnumerator StartAction(Action action, Func<bool> condition)
    {
        yield return Wait.Until(condition);
        action();
    }

    public static IEnumerator DOLocalRotateQuaternion(float endValue, float speedRotate, SceneObject objLookAt, Action actionComplete)
    {
        while (true)
        {
            // Waits a step before the first look, so even an object that is already turned
            // completes one step later and not within the call.
            yield return null;
            var left = Angles.Difference(objLookAt.LocalRotation, endValue);
            if (MathF.Abs(left) <= TurnedDegrees) break;
            // Turns by a share of what is left, so it slows towards the end: with 90 degrees left,
            // a speed of 5 and a step of 0.02 seconds it turns 9. The limit of 1 keeps a long step
            // from going past the target. The speed must be above 0 for the turn to get anywhere.
            objLookAt.LocalRotation += left * MathF.Min(1, Time.Delta * speedRotate);
        }

        // Up to 8 degrees may still be left here, as the rotation isn't set to the end value.
        actionComplete();
    }

    /// <summary>The point so far from another; the direction has the length 1.</summary>
    public static Vector2 GetPointDistanceFromObject(float distance, Vector2 direction, Vector2 fromPoint) =>
        fromPoint + direction + (distance - 1) * Vector2.Normalize(direction);

    /// <summary>Repeats an action until a condition holds, which is asked before each time.</summary>
    public static IEnumerator StartThread(Action action, Func<bool> conditionStop, Action? actionStop, float time)
    {
        while (true)
        {
            // The wait comes first, so the action runs at the earliest after one interval, and a
            // condition that comes true during a wait is noticed only when that wait is over.
            yield return Wait.RealSeconds(time);
            if (conditionStop()) break;
            action();
        }

        actionStop?.Invoke();
    }

    /// <summary>Repeats an action fifty times a second; the last second of the time belongs to the ending.</summary>
    public static IEnumerator StartThread(Action action, float timeToStop, Action? actionStop)
    {
        // Counts runs and not the clock, so waits that take longer stretch the whole. A time of 2
        // gives about 49 runs, then the ending; a time of 1 or less gives no run, only the ending.
        for (var ticks = 1; ticks * 0.02f < timeToStop - 1; ticks++)
        {
            yield return Wait.RealSeconds(0.02f);
            action();
        }

        yield return Wait.RealSeconds(0.02f);
        actionStop?.Invoke();
    }

    /// <summary>Runs even if whoever asked is gone by then.</summary>
    public static void StartActionNotUseCorutines(Action action, float time) =>
        CoroutineChain.StartUnstoppable().Wait(time, Clock.Real).Call(action);

    /// <summary>Swaps places at random, as often as the list is long.</summary>
    public static IList<T> DisruptiveList<T>(IList<T> array)
    {
        // Works in the list itself and returns it for chaining. Both places may be the same, which
        // changes nothing, and an empty list never gets as far as a draw.
        for (var i = 0; i < array.Count; i++)
        {
            var (a, b) = (Rng.Play.Range(0, array.Count), Rng.Play.Range(0, array.Count));
            (array[a], array[b]) = (array[b], array[a]);
        }

        return array;
    }
}

public static partial class ScreenUtils
{
    public static float getRatio1 => View.CanvasWidth / View.CanvasHeight;

    /// <summary>
    /// Compares for exact equality, so a ratio of 0.5 is r_9_18, while one that is merely close to
    /// a known ratio gives nan.
    /// </summary>
    public static type getRatio2 => getRatio1 == r_9_16 ? type.r_9_16 : getRatio1 == r_9_18 ? type.r_9_18 : getRatio1 == r_9_21 ? type.r_9_21 : type.nan;

    public static float r_9_18 => 9f / 18;

    public static float r_9_21 => 9f / 21;
}

public static partial class OrrinUtils
{
    /// <summary>Only direct children are asked.</summary>
    public static SceneObject? FindChild(SceneObject parent, string name) => parent.Child(name);

    /// <summary>
    /// Gives an empty list, not null, when no child has the name.
    /// </summary>
    public static List<SceneObject> FindChildren(SceneObject parent, string name) =>
        parent.Children.Where(child => child.Name == name).ToList();

    public static void MoveAnItemToFront<T>(List<T> list, int index)
    {
        // The item has to be taken out before it is put back, or it would be in the list twice.
        // The others keep their order: place 2 of a, b, c gives c, a, b. An index outside the list
        // throws.
        var item = list[index];
        list.RemoveAt(index);
        list.Insert(0, item);
    }

    public static void MoveAnItemToEnd<T>(List<T> list, int index)
    {
        // The counterpart of the move to the front: place 0 of a, b, c gives b, c, a.
        var item = list[index];
        list.RemoveAt(index);
        list.Add(item);
    }

    /// <summary>Nearest whole number, halves upward.</summary>
    public static int RoundToCeil(float number) => (int)MathF.Floor(number + 0.5f);

    /// <summary>The fraction is dropped.</summary>
    public static int RoundTest(float number) => (int)number;

    /// <summary>Nearest whole number, halves away from zero.</summary>
    public static int RoundTest1(float number) => (int)MathF.Round(number, MidpointRounding.AwayFromZero);

    public static void Shuffle<T>(T[] array) => Lists.Shuffle(array);
}

public static partial class Lists
{
    public static void AddOnce<T>(ICollection<T> list, T item)
    {
        // What counts as the same is up to the collection's own Contains.
        if (!list.Contains(item)) list.Add(item);
    }
}

public sealed partial class Wrapper<T>
{
    /// <summary>
    /// A missing device becomes an empty text and isn't skipped, so label i still belongs to device
    /// i.
    /// </summary>
    public string[] ListLabel() => devices.Select(device => device?.ToString() ?? "").ToArray();
}
