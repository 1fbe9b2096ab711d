/*
 * Lists the calls the statistics take. DwhLogCache and DWHLog both implement it, which lets the
 * cache keep a call as an Action<ILog> and make it later on the other; a new kind of record
 * therefore needs a method in both.
 */
namespace Quorvel.Game.Sdk;

/// <summary>What can be told to the statistics. No failure reaches the caller.</summary>
public interface ILog
{
    void ActionLog(string from, string to, int time, int priority);
    void ActionLog(string from, string to, TimeSpan time, int priority);
    /// <summary>
    /// The caller supplies maxPassedLevel; DwhSimplifyLog fills it from AnalyticData.MaxLevel.
    /// </summary>
    void AdsLog(int maxPassedLevel, AdType type, string adWhere);
    void FunnelLog(int maxPassedLevel, string funnelName, string action, int priority);
    void InAppLog(int maxPassedLevel, string productId, string currencyCode, string price, string transactionId, string? purchaseToken, string where);
    void LevelLog(int level, int duration, int wave, string difficulty, LevelStatus status);
    void LevelLog(int level, TimeSpan duration, int wave, string difficulty, LevelStatus status);
    void PropertyLog(int maxPassedLevel, string name, string value, int priority);
    void ResourceLog(int maxPassedLevel, FlowType flowType, string itemType, string itemId, string currency, long amount);
    /// <summary>
    /// The int is in seconds, as PlayTimeCounter passes it.
    /// </summary>
    void SessionLog(int maxPassedLevel, int sessionTime, string gameMode);
    void SessionLog(int sessionTime, string gameMode);
    void SessionLog(int maxPassedLevel, TimeSpan sessionTime, string gameMode);
    void SessionLog(TimeSpan sessionTime, string gameMode);
}
