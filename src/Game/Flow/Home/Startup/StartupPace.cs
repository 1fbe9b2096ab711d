namespace Quorvel.Game.Flow;

/// <summary>Keeps a morning from being a row of popups. Notices and gifts always open. An offer or piece of news opens by itself once a day, and only while few others have in this visit.</summary>
public sealed class StartupPace
{
    private const int MostInVisit = 2;

    private static readonly PerRun<(DateTime Day, HashSet<(Type, object?)> Seen)> Today = new(() => (default, []));
    private static readonly PerRun<List<BaseStartupPopupData>> Waiting = new(() => []);

    private int _opened;

    private static HashSet<(Type, object?)> Seen
    {
        get
        {
            if (Today.Value.Day != CachePvp.dateTime.Date) Today.Value = (CachePvp.dateTime.Date, []);
            return Today.Value.Seen;
        }
    }

    /// <summary>The offers that the last visit had no room for. The server makes some of them only once.</summary>
    public static List<BaseStartupPopupData> TakeWaiting()
    {
        var waiting = Waiting.Value;
        Waiting.Value = [];
        return waiting;
    }

    public bool MayOpen(StartupQueue kind, BaseStartupPopupData entry)
    {
        if (kind is StartupQueue.Notify or StartupQueue.Reward) return true;
        if (Seen.Contains((entry.type, entry.data))) return false;
        if (_opened < MostInVisit) return true;

        // News is told anew in each visit.
        if (kind == StartupQueue.Sale) Waiting.Value.Add(entry);
        return false;
    }

    public void CountOpened(StartupQueue kind, BaseStartupPopupData entry)
    {
        if (kind == StartupQueue.Notify) return;
        _opened++;
        Seen.Add((entry.type, entry.data));
    }
}
