/*
 * Passes calls on to DwhLogCache and adds the player's highest level where the call needs one. It
 * holds no state of its own, so a single Instance is enough.
 */
namespace Quorvel.Game.Sdk;

/// <summary>The statistics for callers that don't know how far the player has come.</summary>
public sealed class DwhSimplifyLog
{
    public static DwhSimplifyLog Instance { get; } = new();

    /// <summary>
    /// Looked up on each call, since the cache is held per run and Instance is not.
    /// </summary>
    private static DwhLogCache Cache => DwhLogCache.Instance;

    /// <summary>
    /// Read at the moment of the call. The cache keeps that number with the call, so a level gained
    /// before the flush doesn't change the record.
    /// </summary>
    private static int Level => AnalyticData.MaxLevel;

    public void ActionLog(string from, string to, int time, int priority) => Cache.ActionLog(from, to, time, priority);
    public void ActionLog(string from, string to, TimeSpan time, int priority) => Cache.ActionLog(from, to, time, priority);
    public void AdsLog(AdType type, string adWhere) => Cache.AdsLog(Level, type, adWhere);
    public void FunnelLog(string funnelName, string action, int priority) => Cache.FunnelLog(Level, funnelName, action, priority);
    public void InAppLog(string productId, string currencyCode, string price, string transactionId, string? purchaseToken, string where) =>
        Cache.InAppLog(Level, productId, currencyCode, price, transactionId, purchaseToken, where);
    /// <summary>
    /// The level here is the caller's, the one the record is about, and Level is not added.
    /// </summary>
    public void LevelLog(int level, int duration, int wave, string difficulty, LevelStatus status) =>
        Cache.LevelLog(level, duration, wave, difficulty, status);
    public void LevelLog(int level, TimeSpan duration, int wave, string difficulty, LevelStatus status) =>
        Cache.LevelLog(level, duration, wave, difficulty, status);
    public void PropertyLog(string name, string value, int priority) => Cache.PropertyLog(Level, name, value, priority);
    public void ResourceLog(FlowType flowType, string itemType, string itemId, string currency, long amount) =>
        Cache.ResourceLog(Level, flowType, itemType, itemId, currency, amount);
    public void SessionLog(int sessionTime, string gameMode) => Cache.SessionLog(Level, sessionTime, gameMode);
    public void SessionLog(TimeSpan sessionTime, string gameMode) => Cache.SessionLog(Level, sessionTime, gameMode);
}
