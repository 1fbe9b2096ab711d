namespace Quorvel.Engine;

/// <summary>Something that runs, ends, and is then used for another purpose. A handle keeps the number of the use that it means.</summary>
public abstract class Job : IAwaited
{
    private protected Job() { }

    /// <summary>It came to its end or was stopped.</summary>
    public bool Finished { get; private protected set; }

    internal int Use { get; private protected set; }

    internal bool IsOver(int use) => use != Use || Finished;
}

/// <summary>The resting ones of a kind, stocked for a usual fight.</summary>
internal sealed class Spares<T>(int stock) where T : new()
{
    private readonly Stack<T> _resting = new(Enumerable.Range(0, stock).Select(_ => new T()));

    public T Take() => _resting.TryPop(out var spare) ? spare : new T();

    public void Put(T spare) => _resting.Push(spare);
}
