using System.Globalization;

namespace Quorvel.Game.Save;

/// <summary>
/// Carries values out of the save into a record, or from a record back in, so that both ways of a value are one line. What the save holds already is not set
/// again: some setters cap or round.
/// </summary>
internal readonly struct TwoWay(bool isOut)
{
    public bool IsOut => isOut;

    public void Copy(ref int value, Func<int> get, Action<int> set)
    {
        if (isOut) value = get();
        else if (value != get()) set(value);
    }

    public void Copy(ref long value, Func<long> get, Action<long> set)
    {
        if (isOut) value = get();
        else if (value != get()) set(value);
    }

    /// <summary>A flag that is only ever raised.</summary>
    public void Copy(ref int value, Func<bool> get, Action set)
    {
        if (isOut) value = get() ? 1 : 0;
        else if (value == 1 && !get()) set();
    }

    /// <summary>What the record does not carry stays as it is.</summary>
    public void Copy<T>(ref T? value, Func<T> get, Action<T> set) where T : class
    {
        if (isOut) value = get();
        else if (value != null && StoredJson.Write(value) != StoredJson.Write(get())) set(value);
    }

    /// <summary>A list of the save as an array of its own.</summary>
    public void Copy<T>(ref T[]? values, CacheGame.CacheList<T> list) => Copy(ref values, () => [.. list.Load()], list.Sync);

    public void Copy<T>(ref T[]? values, CacheGame.CacheList<T, T> list) => Copy(ref values, () => [.. list.Load()], list.Sync);

    /// <summary>A time as milliseconds since 1970; 0 is none.</summary>
    public void Time(ref long value, Func<DateTime> get, Action<DateTime> set)
    {
        if (isOut) value = (long)(get() - DateTime.UnixEpoch).TotalMilliseconds;
        else if (value != 0 && value != (long)(get() - DateTime.UnixEpoch).TotalMilliseconds) set(DateTime.UnixEpoch.AddMilliseconds(value));
    }

    /// <summary>A time as text; one that cannot be read stays out.</summary>
    public void Time(ref string? value, string format, Func<DateTime> get, Action<DateTime> set)
    {
        if (isOut) value = get().ToString(format, CultureInfo.InvariantCulture);
        else if (DateTime.TryParseExact(value, format, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time)
            && value != get().ToString(format, CultureInfo.InvariantCulture)) set(time);
    }

    /// <summary>One value for each number from <paramref name="first"/> on. A list may be shorter or longer than what this version knows.</summary>
    public void Each<T>(ref T[]? values, int first, int count, Func<int, T> get, Action<int, T> set, int length = 0)
    {
        if (isOut) values = new T[Math.Max(count, length)];
        for (var i = 0; i < count && i < values?.Length; i++)
        {
            if (isOut) values[i] = get(first + i);
            else if (!EqualityComparer<T>.Default.Equals(values[i], get(first + i))) set(first + i, values[i]);
        }
    }
}
