namespace Quorvel.Engine;

/// <summary>Ways through a list that allocate nothing, in a routine too.</summary>
public static class Stretches
{
    public static Stretch<T> Each<T>(this IReadOnlyList<T>? list) => new(list, 0, int.MaxValue);

    /// <summary>The first so many, or all when it has fewer.</summary>
    public static Stretch<T> UpTo<T>(this IReadOnlyList<T>? list, int count) => new(list, 0, count);

    /// <summary>All from an index on.</summary>
    public static Stretch<T> OnFrom<T>(this IReadOnlyList<T>? list, int index) => new(list, index, int.MaxValue);
}

/// <summary>Some items of a list in order, for a foreach. No list is an empty one.</summary>
public struct Stretch<T>(IReadOnlyList<T>? list, int start, int end)
{
    private int _next = start;

    public readonly T Current => list![_next - 1];

    public readonly Stretch<T> GetEnumerator() => this;

    public bool MoveNext() => _next < end && _next++ < list?.Count;
}

/// <summary>What a search has found, for one foreach; then its list serves the next search.</summary>
public struct Findings<T> : IDisposable where T : class
{
    private static readonly Spares<List<T>> Resting = new(2);

    private readonly List<T> _found = Resting.Take();
    private int _next;

    internal Findings(SceneObject root, bool alsoInactive) => root.GetAll(_found, alsoInactive);

    public readonly T Current => _found[_next - 1];

    public readonly Findings<T> GetEnumerator() => this;

    public bool MoveNext() => _next++ < _found.Count;

    public readonly void Dispose()
    {
        _found.Clear();
        Resting.Put(_found);
    }
}
