namespace Quorvel.Game.Core;

public static partial class VondraGeneralExtension
{
    /// <summary>Adds a handler unless it is in already.</summary>
    public static Action<T> Add<T>(this Action<T>? callback, Action<T> action) => (Action<T>)Join(callback, action);

    public static Action Add(this Action? callback, Action action) => (Action)Join(callback, action);

    /// <summary>None when nobody is left.</summary>
    public static Action<T>? Remove<T>(this Action<T>? callback, Action<T> action) => callback - action;

    /// <summary>A copy of plain data that shares nothing with the original.</summary>
    public static T Clone<T>(this T source) => DeepCopy.Of(source);

    /// <summary>The first entry with this value, or the empty pair.</summary>
    public static KeyValuePair<TKey, TValue> GetByValue<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, TValue value) where TKey : notnull =>
        dictionary.FirstOrDefault(entry => entry.Value != null && entry.Value.Equals(value));

    public static List<KeyValuePair<TKey, TValue>> GetByValues<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, TValue value) where TKey : notnull =>
        dictionary.Where(entry => entry.Value != null && entry.Value.Equals(value)).ToList();

    private static Delegate Join(Delegate? callback, Delegate action) =>
        callback != null && callback.GetInvocationList().Contains(action) ? callback : Delegate.Combine(callback, action);
}
