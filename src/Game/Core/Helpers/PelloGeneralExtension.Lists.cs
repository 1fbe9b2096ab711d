namespace Quorvel.Game.Core;

public static partial class PelloGeneralExtension
{
    /// <summary>Does nothing for a list that is not there.</summary>
    public static IEnumerable<T>? ForEachSafe<T>(this IEnumerable<T>? source, Action<T> action)
    {
        foreach (var item in source ?? []) action(item);
        return source;
    }

    /// <summary>The first place of a value, or -1.</summary>
    public static int GetIndexInArray<T>(this IList<T> listT, T value) => listT.IndexOf(value);

    public static void AddNotDuplicate<T>(this ICollection<T> list, T state)
    {
        if (!list.Contains(state)) list.Add(state);
    }
}
