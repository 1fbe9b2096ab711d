/*
 * Turns calls into records, queues them and posts them from two scheduled passes. Queue builds and
 * wraps a record; FlushWaitQueue sends the main queue with a limit on failures, FlushNoWaitQueue
 * sends the other without one. When the game stops, SaveRequest moves the main queue into
 * QuorvelData, and LoadRequests brings it back on continue or when an instance is made. Both hold
 * QuorvelData.Turn, so saving and loading don't interleave.
 */
namespace Quorvel.Game.Sdk;

/// <summary>Makes records and sends them beside the game. Those of the main queue outlive a dead line and a restart; sums are tried once.</summary>
public sealed partial class DWHLog : ILog, IQuorvelInit
{
    public const string CachedRequestList = "Request_Queue";

    private const int QueueSize = 100;
    private const int MostFailuresInRow = 3;
    private const string Colour = QuorvelLogUtils.AnalyticsColour;

    private static readonly TimeSpan BetweenRequests = TimeSpan.FromMilliseconds(200);
    private static readonly PerRun<LimitQueue<DataWrapper>> Waiting = new(() => new(QueueSize));
    private static readonly PerRun<LimitQueue<DataWrapper>> NotWaiting = new(() => new(QueueSize));
    private static readonly PerRun<DWHLog> _instance = new(() => new());

    public DWHLog()
    {
        // Whoever takes the saved requests must hand them back, also when the game stops before this module has started.
        QuorvelHostUtils.OnGameStop(typeof(DWHLog), 2, SaveRequest);
        QuorvelHostUtils.OnGameContinue(typeof(DWHLog), 0, LoadRequests);
        LoadRequests();
    }

    public static ILog Log
    {
        get
        {
            // This only warns. The caller gets the instance either way, and a record made now
            // copies the header as it stands.
            if (!QuorvelMain.InitComplete)
                QuorvelLogUtils.Warning("Quorvel SDK initialization incomplete, please check the value of QuorvelMain.InitComplete before calling!!!", Colour);
            return _instance.Value;
        }
    }

    public static LimitQueue<DataWrapper> WaitingQueue => Waiting.Value;

    public static LimitQueue<DataWrapper> NoWaitingQueue => NotWaiting.Value;

    public void Init()
    {
        // From here on Log returns the module that was started, in place of one that Log or
        // MakeSure may have made earlier.
        _instance.Value = this;
        QuorvelThreadUtils.Schedule(FlushWaitQueue, DwhConstants.Period);
        QuorvelThreadUtils.Schedule(FlushNoWaitQueue, DwhConstants.Period);
    }

    public int GetPriority() => 100;

    public bool InitInMainThread() => false;

    public void FunnelLog(int maxPassedLevel, string funnelName, string action, int priority) =>
        Queue(WaitingQueue, () => new DwhFunnelLog(funnelName, action, priority, maxPassedLevel));
    public void SessionLog(int maxPassedLevel, int sessionTime, string gameMode) =>
        Queue(WaitingQueue, () => new DwhSessionLog(maxPassedLevel, sessionTime, gameMode));

    /// <summary>
    /// Sends until nothing untried is left or three tries in a row have failed. A success sets the
    /// count back: fail, success, fail, fail, fail counts 1, 0, 1, 2, 3 and stops there, leaving
    /// the rest for the next pass.
    /// </summary>
    public static void FlushWaitQueue()
    {
        var queue = WaitingQueue;
        if (queue.IsEmpty) return;
        QuorvelLogUtils.Info($"{queue.Count} requests is waiting in the main execute queue", Colour);
        var failures = 0;
        // Sent marks a request that was tried and failed. Such requests stay in the queue, so a
        // test for an empty queue would never end the loop: it would only turn them round.
        while (failures < MostFailuresInRow && queue.ToListInstance().Exists(request => !request.Sent) && queue.Dequeue() is { } request)
        {
            if (request.Sent)
            {
                queue.Enqueue(request);
                continue;
            }
            failures = TrySend(request, failures + 1) ? 0 : failures + 1;
            // After a success Sent is still false and the request is dropped. After a failure it
            // goes to the back, unless IsLegal gives it up; retention and session records made in
            // this run are not given up.
            if (request.Sent && request.IsLegal()) queue.Enqueue(request);
            QuorvelThreadUtils.Rest(BetweenRequests);
        }
        if (failures == MostFailuresInRow) QuorvelLogUtils.Warning("The connection to server is unstable", Colour);
    }

    /// <summary>
    /// A request that fails here is logged and gone, and the loop goes on with the next. This queue
    /// is not saved when the game stops either.
    /// </summary>
    public static void FlushNoWaitQueue()
    {
        while (NoWaitingQueue.Dequeue() is { } request)
        {
            try { request.Send(); }
            catch (Exception e) { QuorvelLogUtils.Warning(e.Message, Colour); }
        }
    }

    public static void SaveRequest()
    {
        lock (QuorvelData.Turn)
        {
            // Taking the requests out, rather than copying them, keeps a later pass from sending
            // what the next load will bring back.
            var unsent = WaitingQueue.DequeueAll();
            QuorvelData.Instance.Save(CachedRequestList, unsent);
            QuorvelLogUtils.Info($"Unsent requests Save success : {unsent.Count} requests", Colour);
        }
    }

    public static void LoadRequests()
    {
        lock (QuorvelData.Turn)
        {
            QuorvelData.Instance.ComputeIfPresent<List<DataWrapper>>(CachedRequestList, saved =>
            {
                WaitingQueue.EnqueueAll(saved.OfType<DataWrapper>());
                QuorvelLogUtils.Info($"Unsent requests Load success : {saved.Count} requests", Colour);
            });
            // Once they are in the queue the saved copy must go, or the next load would queue the
            // same requests again.
            QuorvelData.Instance.Delete(CachedRequestList);
        }
    }

    /// <summary>
    /// Making the instance loads the saved requests and registers the saving on stop, so a record
    /// queued before the module starts is not left out.
    /// </summary>
    internal static void MakeSure() => _ = _instance.Value;

    /// <summary>
    /// The record comes as a function so that it is built inside the try: a value its checks refuse
    /// then ends as a line in the log, and no record is queued. isGrave only chooses between error
    /// and warning. Other exceptions reach the caller.
    /// </summary>
    internal static void Queue(LimitQueue<DataWrapper> queue, Func<DwhMessage> record, bool isGrave = false)
    {
        try { queue.Enqueue(record().Wrap()); }
        catch (DwhMessageException e) when (isGrave) { QuorvelLogUtils.Error(e.Message, Colour); }
        catch (DwhMessageException e) { QuorvelLogUtils.Warning(e.Message, Colour); }
    }

    /// <summary>
    /// Catches whatever Send throws, so one bad request can't end the pass. A cancelled request,
    /// such as one that timed out, is a warning with its number in the row; anything else is an
    /// error. Both count as a failure.
    /// </summary>
    private static bool TrySend(DataWrapper request, int failureNumber)
    {
        try
        {
            request.Send();
            return true;
        }
        catch (Exception e) when (e is OperationCanceledException
            or AggregateException) { QuorvelLogUtils.Warning($"Sending message to server fail count {failureNumber}", Colour); }
        catch (Exception e) { QuorvelLogUtils.Error(e.Message, Colour); }
        request.OnSendFail();
        return false;
    }
}

/// <summary>The records that only the counters write.</summary>
public partial class InternalLogManager
{
    public static void CheckInstance() => DWHLog.MakeSure();

    public void RetentionLog(int day, DateTime localDate)
    {
        CheckInstance();
        DWHLog.Queue(DWHLog.WaitingQueue, () => new DwhRetentionLog(day, localDate), isGrave: true);
    }
}
