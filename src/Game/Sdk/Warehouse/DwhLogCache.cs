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
        QuorvelHostUtils.OnGameStop(typeof(DwhLogCache), 1, Flush);
        QuorvelThreadUtils.Schedule(Flush, DwhConstants.Period);
    }

    public static DwhLogCache Instance => Current.Value;

    public void ActionLog(string from, string to, int time, int priority) => Defer(log => log.ActionLog(from, to, time, priority), [from, to, time, priority]);
    public void ActionLog(string from, string to, TimeSpan time, int priority) =>
        Defer(log => log.ActionLog(from, to, time, priority), [from, to, time, priority]);
    public void AdsLog(int maxPassedLevel, AdType type, string adWhere) =>
        Defer(log => log.AdsLog(maxPassedLevel, type, adWhere), [maxPassedLevel, type, adWhere]);
    public void FunnelLog(int maxPassedLevel, string funnelName, string action, int priority) =>
        Defer(log => log.FunnelLog(maxPassedLevel, funnelName, action, priority), [maxPassedLevel, funnelName, action, priority]);
    public void InAppLog(int maxPassedLevel, string productId, string currencyCode, string price, string transactionId, string? purchaseToken, string where) =>
        Defer(log => log.InAppLog(maxPassedLevel, productId, currencyCode, price, transactionId, purchaseToken, where),
            [maxPassedLevel, productId, currencyCode, price, transactionId, "***", where]);
    public void LevelLog(int level, int duration, int wave, string difficulty, LevelStatus status) =>
        Defer(log => log.LevelLog(level, duration, wave, difficulty, status), [level, duration, wave, difficulty, status]);
    public void LevelLog(int level, TimeSpan duration, int wave, string difficulty, LevelStatus status) =>
        Defer(log => log.LevelLog(level, duration, wave, difficulty, status), [level, duration, wave, difficulty, status]);
    public void PropertyLog(int maxPassedLevel, string name, string value, int priority) =>
        Defer(log => log.PropertyLog(maxPassedLevel, name, value, priority), [maxPassedLevel, name, value, priority]);
    public void ResourceLog(int maxPassedLevel, FlowType flowType, string itemType, string itemId, string currency, long amount) =>
        Defer(log => log.ResourceLog(maxPassedLevel, flowType, itemType, itemId, currency, amount),
            [maxPassedLevel, flowType, itemType, itemId, currency, amount]);
    public void SessionLog(int maxPassedLevel, int sessionTime, string gameMode) =>
        Defer(log => log.SessionLog(maxPassedLevel, sessionTime, gameMode), [maxPassedLevel, sessionTime, gameMode]);
    public void SessionLog(int sessionTime, string gameMode) => Defer(log => log.SessionLog(sessionTime, gameMode), [sessionTime, gameMode]);
    public void SessionLog(int maxPassedLevel, TimeSpan sessionTime, string gameMode) =>
        Defer(log => log.SessionLog(maxPassedLevel, sessionTime, gameMode), [maxPassedLevel, sessionTime, gameMode]);
    public void SessionLog(TimeSpan sessionTime, string gameMode) => Defer(log => log.SessionLog(sessionTime, gameMode), [sessionTime, gameMode]);

    public void Flush()
    {
        while (QuorvelMain.InitComplete && _requests.Dequeue() is { } call)
        {
            try { call(DWHLog.Log); }
            catch (Exception e) { QuorvelLogUtils.Error(e, QuorvelLogUtils.AnalyticsColour); }
        }
    }

    public static void PrintCacheRequest(string operation, params object?[] arguments) =>
        QuorvelLogUtils.Info($"DwhLogCache => {operation} {JsonSerializer.Serialize(arguments)}", QuorvelLogUtils.AnalyticsColour);

    private void Defer(Action<ILog> call, object?[] arguments, [CallerMemberName] string operation = "")
    {
        PrintCacheRequest(operation, arguments);
        _requests.Enqueue(call);
    }
}
