using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>What wants the player's attention at home, one thing at a time: notices first, news last.</summary>
public sealed class StartupPopups
{
    private const float SecondsOfRest = 3;

    private readonly SortedDictionary<StartupQueue, Queue<BaseStartupPopupData>> _ordinal = new()
    {
        [StartupQueue.Notify] = new(), [StartupQueue.Reward] = new(), [StartupQueue.Sale] = new(), [StartupQueue.NewInfo] = new(),
    };

    /// <summary>The entry that was taken last.</summary>
    public BaseStartupPopupData? current { get; private set; }

    public bool completed => _ordinal.Values.All(queue => queue.Count == 0);

    public void Enqueue(StartupQueue queue, BaseStartupPopupData data) => _ordinal[queue].Enqueue(data);

    public (StartupQueue Kind, BaseStartupPopupData? Entry) Dequeue()
    {
        foreach (var (kind, queue) in _ordinal)
            if (queue.TryDequeue(out var next)) return (kind, current = next);
        return (StartupQueue.Ended, current = null);
    }

    /// <summary>Opens entry after entry, each only when nothing else is open.</summary>
    internal IEnumerator Show(HomeUIManager home)
    {
        yield return null;
        ServerNotices.Enqueue(this);
        yield return Wait.RealSeconds(SecondsOfRest);
        while (true)
        {
            if (!completed && PopupStageManager.isTop(typeof(PopupHome)) && Dequeue().Entry is { } entry) Open(home, entry);
            yield return null;
        }
    }

    private static void Open(HomeUIManager home, BaseStartupPopupData entry)
    {
        // What the game does not have yet is used up without a word.
        if (!Templates.Has(entry.type.Name) || home.GetPopup(entry.type) is not { } popup) return;
        if (popup is PopupNotice notice) ServerNotices.Show(notice, entry.data);
        else popup.ShowPopup();
    }
}

public enum StartupQueue { Notify = 0, Reward = 1, Sale = 2, NewInfo = 3, SelectLevel = 4, Ended = 5 }

/// <summary>A popup that waits for its turn, and what it needs.</summary>
public sealed class BaseStartupPopupData(Type type, object? data)
{
    public readonly Type type = type;
    public readonly object? data = data;
}
