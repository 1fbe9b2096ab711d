namespace Quorvel.Game.Flow;

/// <summary>What wants the player's attention at home: notices first, news last.</summary>
public sealed class StartupPopups
{
    private const float SecondsOfRest = 3;

    private readonly SortedDictionary<StartupQueue, Queue<BaseStartupPopupData>> _ordinal = new()
    {
        [StartupQueue.Notify] = new(),
        [StartupQueue.Reward] = new(),
        [StartupQueue.Sale] = new(),
        [StartupQueue.NewInfo] = new(),
    };

    /// <summary>The entry that was taken last.</summary>
    public BaseStartupPopupData? current { get; private set; }

    /// <summary>Seconds that the player is left alone after coming home.</summary>
    public float countdownActive { get; private set; }

    public bool completed => CheckComplete();

    public void Reset() => (current, countdownActive) = (null, SecondsOfRest);

    public bool CheckComplete() => _ordinal.Values.All(queue => queue.Count == 0);

    public void Enqueue(StartupQueue queue, BaseStartupPopupData data) => _ordinal[queue].Enqueue(data);

    public (StartupQueue Kind, BaseStartupPopupData? Entry) Dequeue()
    {
        foreach (var (kind, queue) in _ordinal)
            if (queue.TryDequeue(out var next)) return (kind, current = next);
        return (StartupQueue.Ended, current = null);
    }
}

public enum StartupQueue { Notify = 0, Reward = 1, Sale = 2, NewInfo = 3, SelectLevel = 4, Ended = 5 }

/// <summary>A popup that waits for its turn, and what it needs; see <see cref="ITakesData"/>.</summary>
public sealed class BaseStartupPopupData(Type type, object? data)
{
    public readonly Type type = type;
    public readonly object? data = data;

    /// <summary>It may also come after a flight.</summary>
    public bool IsForNewcomer { get; init; }
}
