using System.Collections.Concurrent;

namespace Quorvel.Game.Sdk;

/// <summary>A queue for several threads that forgets its oldest item when it is over its size: one of size 100 holds 101.</summary>
public sealed partial class LimitQueue<T>(int maxSize)
{
    private readonly ConcurrentQueue<T> _items = new();

    public int Count => _items.Count;

    public bool IsEmpty => _items.IsEmpty;

    public void Enqueue(T item)
    {
        MakeRoom();
        _items.Enqueue(item);
    }

    /// <summary>Drops one old item at most, however many come.</summary>
    public void EnqueueAll(IEnumerable<T> items)
    {
        MakeRoom();
        foreach (var item in items) _items.Enqueue(item);
    }

    /// <summary>The type's empty value when there is none.</summary>
    public T? Dequeue() => _items.TryDequeue(out var item) ? item : default;

    public List<T> DequeueAll()
    {
        var taken = new List<T>();
        while (_items.TryDequeue(out var item)) taken.Add(item);
        return taken;
    }

    public List<T> ToListInstance() => [.. _items];

    private void MakeRoom()
    {
        if (Count > maxSize) _items.TryDequeue(out _);
    }
}
