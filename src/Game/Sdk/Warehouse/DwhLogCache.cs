/*
 * Keeps calls to the statistics as functions until QuorvelMain.InitComplete, then makes them on
 * DWHLog.Log in the order they came. Defer prints and queues a call; Flush runs every Period and
 * when the game stops. Records are thus built and checked at the flush, with the header of that
 * moment.
 */
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Quorvel.Game.Sdk;

/// <summary>Keeps what is told before the statistics have started, and tells it again afterwards.</summary>
public sealed partial class DwhLogCache : ILog
{
    private static readonly PerRun<DwhLogCache> Current = new(() => new());

    private readonly LimitQueue<Action<ILog>> _requests = new(100);

    private DwhLogCache()
    {
        // Calls flushed on stop are saved only if this runs before DWHLog.SaveRequest, which
        // registers with 2.
        QuorvelHostUtils.OnGameStop(typeof(DwhLogCache), 1, Flush);
        QuorvelThreadUtils.Schedule(Flush, DwhConstants.Period);
    }

    public static DwhLogCache Instance => Current.Value;

    public void FunnelLog(int maxPassedLevel, string funnelName, string action, int priority) =>
        Defer(log => log.FunnelLog(maxPassedLevel, funnelName, action, priority), [maxPassedLevel, funnelName, action, priority]);
    public void SessionLog(int maxPassedLevel, int sessionTime, string gameMode) =>
        Defer(log => log.SessionLog(maxPassedLevel, sessionTime, gameMode), [maxPassedLevel, sessionTime, gameMode]);

    public void Flush()
    {
        // InitComplete is tested first, so before that no call is taken out and lost.
        while (QuorvelMain.InitComplete && _requests.Dequeue() is { } call)
        {
            try { call(DWHLog.Log); }
            catch (Exception e) { QuorvelLogUtils.Error(e, QuorvelLogUtils.AnalyticsColour); }
        }
    }

    public static void PrintCacheRequest(string operation, params object?[] arguments) =>
        QuorvelLogUtils.Info($"DwhLogCache => {operation} {JsonSerializer.Serialize(arguments)}", QuorvelLogUtils.AnalyticsColour);

    /// <summary>
    /// The compiler fills in operation with the calling method's name, so call this directly from
    /// the logging method. SessionLog(12, 340, "x") prints: DwhLogCache =&gt; SessionLog
    /// [12,340,"x"].
    /// </summary>
    private void Defer(Action<ILog> call, object?[] arguments, [CallerMemberName] string operation = "")
    {
        PrintCacheRequest(operation, arguments);
        _requests.Enqueue(call);
    }
}
