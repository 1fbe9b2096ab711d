/*
 * Turns game events into warehouse records along two routes. DwhLogCache wraps a call in a
 * delegate that repeats it on an ILog, while DWHLog hands Queue a factory that builds the record.
 * Resource amounts take a detour: DWHLog.ResourceLog adds them up in ResourceCounter, whose flush
 * passes the sums to InternalLogManager.ResourceLog. The constructors for ads and levels also
 * change stored counters under QuorvelData.Turn, so building such a record is itself an event and
 * must happen once.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvel.Game.Sdk;

// What these classes offer besides, and the game itself never calls.

public sealed partial class DwhLogCache
{
    public static LimitQueue<Action<ILog>> LogRequests => Instance._requests;

    /// <summary>
    /// Defer receives the call in two forms: a delegate that repeats it on the ILog it is given,
    /// and the bare arguments as a list. Nothing ties the two together, so a changed parameter has
    /// to be changed in both.
    /// </summary>
    public void ActionLog(string from, string to, int time, int priority) => Defer(log => log.ActionLog(from, to, time, priority), [from, to, time, priority]);

    public void ActionLog(string from, string to, TimeSpan time, int priority) =>
        Defer(log => log.ActionLog(from, to, time, priority), [from, to, time, priority]);

    public void AdsLog(int maxPassedLevel, AdType type, string adWhere) =>
        Defer(log => log.AdsLog(maxPassedLevel, type, adWhere), [maxPassedLevel, type, adWhere]);

    /// <summary>
    /// The argument list carries "***" in place of the purchase token, while the delegate still
    /// passes the real one on. Keep it so when the parameters change, or the token ends up in the
    /// list.
    /// </summary>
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

    public void SessionLog(int sessionTime, string gameMode) => Defer(log => log.SessionLog(sessionTime, gameMode), [sessionTime, gameMode]);

    public void SessionLog(int maxPassedLevel, TimeSpan sessionTime, string gameMode) =>
        Defer(log => log.SessionLog(maxPassedLevel, sessionTime, gameMode), [maxPassedLevel, sessionTime, gameMode]);

    public void SessionLog(TimeSpan sessionTime, string gameMode) => Defer(log => log.SessionLog(sessionTime, gameMode), [sessionTime, gameMode]);
}

/// <summary>A fault, sent once and past all queues.</summary>
public sealed class DwhException(object? reported)
{
    /// <summary>
    /// The text is made at construction, so later changes to the reported object don't show. Null
    /// gives an empty text.
    /// </summary>
    [JsonPropertyName("message")] public string Message { get; } = $"{reported}";

    /// <summary>
    /// Posts the bare object with its "message" field, without the "data" wrapping that
    /// WebServices.Keep expects of other records. The work is handed to QuorvelThreadUtils together
    /// with the warehouse time limit.
    /// </summary>
    public void Send() =>
        QuorvelThreadUtils.Execute(() => QuorvelNetUtils.DoRequest(HttpMethod.Post, DwhConstants.ExceptionApi, JsonSerializer.Serialize(this),
            DwhConstants.Timeout));
}

public partial class InternalLogManager
{
    /// <summary>
    /// The cast picks the int overload; without it the method would call itself without end.
    /// </summary>
    public void RetentionLog(long day, DateTime localDate) => RetentionLog((int)day, localDate);

    public void ResourceLog(int maxPassedLevel, FlowType flowType, string itemType, string itemId, string currency, long amount)
    {
        CheckInstance();
        // ResourceCounter.FlushCountMap comes here with a finished sum, so the record goes to
        // NoWaitingQueue, unlike the records that DWHLog puts into WaitingQueue below.
        DWHLog.Queue(DWHLog.NoWaitingQueue, () => new DwhResourceLog(maxPassedLevel, flowType, itemType, itemId, currency, amount), isGrave: true);
    }
}

/// <summary>Tells the values of <see cref="RealConfig"/> once they are final.</summary>
public sealed class QuorvelAbConfig : Behaviour
{
    public Label? Shown;

    protected override void OnUpdate()
    {
        // Looks again on each update until the values from the net are in; before that the printed
        // settings could still change.
        if (!QuorvelConfig.UpdatedFromNet) return;
        var json = JsonSerializer.Serialize(QuorvelConfig.Instance<RealConfig>(), DataSaveLoad.Json);
        Log.Info(json);
        // Breaks the text after each comma to fit a label; the log keeps the JSON as it was.
        // Without a label, the log is the sole output.
        if (Shown != null) Shown.PlainText = json.Replace(",", ",\n", StringComparison.Ordinal);
        // Switching itself off makes this a single report rather than one per update.
        Enabled = false;
    }
}

/// <summary>The player went from one place to another.</summary>
public sealed class DwhActionLog : DwhMessage
{
    public DwhActionLog(string from, string to, int time, int priority)
    {
        Refuse(priority < 0, "Action priority must not be negative");
        (From, To) = (Bounded(from, 50, "Action Log from"), Bounded(to, 50, "Action Log to"));
        // Time counts in seconds: the TimeSpan overload of DWHLog.ActionLog passes TotalSeconds.
        Refuse(time > TwoDays, "Action time too large");
        (Time, Priority) = (time, priority);
    }

    public DwhActionLog(string from, string to, long time, long priority) : this(from, to, (int)time, (int)priority) { }

    /// <summary>
    /// The attribute names are what the receiver sees. A property here can be renamed freely, but
    /// "aFrom" and its like cannot.
    /// </summary>
    [JsonPropertyName("aFrom")] public string From { get; }
    [JsonPropertyName("aTo")] public string To { get; }
    [JsonPropertyName("aTime")] public int Time { get; }
    [JsonPropertyName("priority")] public int Priority { get; }

    public override string GetAPI() => DwhConstants.ActionApi;
}

/// <summary>An advertisement was shown.</summary>
public sealed class DwhAdsLog : DwhMessage
{
    public DwhAdsLog(int maxPassedLevel, AdType type, string adWhere)
    {
        (AdWhere, Type, Level) = (Bounded(adWhere, 50, "Ad Log where"), type.ToString(), maxPassedLevel);
        // An increment reads and then writes, so without the lock two threads could both read 7
        // and both store 8. The two counters together make up SendConfig.NumberOfVideo.
        lock (QuorvelData.Turn)
        {
            // A type other than Interstitial counts as a reward ad, and so would a member newly
            // added to AdType.
            if (type == AdType.Interstitial) AnalyticData.InterstitialAdCount++;
            else AnalyticData.RewardAdCount++;
        }
    }

    public DwhAdsLog(long maxPassedLevel, long type, string adWhere) : this((int)maxPassedLevel, (AdType)type, adWhere) { }

    [JsonPropertyName("type")] public string Type { get; }
    [JsonPropertyName("adWhere")] public string AdWhere { get; }
    [JsonPropertyName("level")] public int Level { get; }

    public override string GetAPI() => DwhConstants.AdsApi;
}

public sealed partial class DwhFunnelLog
{
    public DwhFunnelLog(string funnelName, string action, long priority, long maxPassedLevel)
        : this(funnelName, action, (int)priority, (int)maxPassedLevel) { }
}

/// <summary>Something was bought.</summary>
public sealed class DwhInAppLog(int maxPassedLevel, string productId, string currencyCode, string price, string transactionId, string? purchaseToken,
    string where) : DwhMessage
{
    public DwhInAppLog(long maxPassedLevel, string productId, string currencyCode, string price, string transactionId, string? purchaseToken, string where)
        : this((int)maxPassedLevel, productId, currencyCode, price, transactionId, purchaseToken, where) { }

    [JsonPropertyName("productId")] public string ProductId { get; } = productId;
    [JsonPropertyName("currencyCode")] public string CurrencyCode { get; } = currencyCode;
    [JsonPropertyName("price")] public string Price { get; } = price;
    [JsonPropertyName("transactionId")] public string TransactionId { get; } = transactionId;
    /// <summary>
    /// A missing token becomes an empty text, so the field is a string in the JSON either way.
    /// WebServices.Keep removes it before the record is stored.
    /// </summary>
    [JsonPropertyName("purchaseToken")] public string PurchaseToken { get; } = purchaseToken ?? "";
    [JsonPropertyName("where")] public string Where { get; } = Bounded(where, 200, "InApp Log where");
    [JsonPropertyName("level")] public int Level { get; } = maxPassedLevel;

    public override string GetAPI() => DwhConstants.InAppApi;
}

/// <summary>A try at a level, until it is first passed.</summary>
public sealed class DwhLevelLog : DwhMessage
{
    public DwhLevelLog(int level, int duration, int wave, string difficulty, LevelStatus status)
    {
        Difficulty = Bounded(difficulty, 20, "Level difficulty");
        Level = level;
        Duration = duration;
        Wave = wave;
        Status = status.ToString();
        // The lock holds the look-up, the save and the new maximum together, so two passes of one
        // level reported at once can't both get through.
        lock (QuorvelData.Turn)
        {
            // Tries at level 7 may be recorded as Fail, Fail, Pass; after that the key
            // "HasPassedLevel7" exists and a further record for level 7 is refused, whatever its
            // status.
            Refuse(QuorvelData.Instance.HasKey("HasPassedLevel" + level), "Already passed the level before");
            // A failed try leaves no key, so the level stays open for more records.
            if (status == LevelStatus.Pass) QuorvelData.Instance.Save("HasPassedLevel" + level, QuorvelTimeUtils.CurrentTimeSec);
            // The maximum never sinks: at 12, a try at level 9 leaves 12, and a try at 13 makes it
            // 13, passed or not. SendConfig reports this figure as the level.
            AnalyticData.MaxLevel = Math.Max(AnalyticData.MaxLevel, level);
        }
    }

    public DwhLevelLog(long level, long duration, long wave, string difficulty, long status)
        : this((int)level, (int)duration, (int)wave, difficulty, (LevelStatus)status) { }

    [JsonPropertyName("level")] public int Level { get; }
    [JsonPropertyName("duration")] public int Duration { get; }
    [JsonPropertyName("wave")] public int Wave { get; }
    [JsonPropertyName("difficulty")] public string Difficulty { get; }
    [JsonPropertyName("status")] public string Status { get; }

    public override string GetAPI() => DwhConstants.LevelApi;
}

/// <summary>Something that holds for the player.</summary>
public sealed class DwhPropertyLog : DwhMessage
{
    public DwhPropertyLog(string name, string value, int priority)
    {
        Refuse(priority < 0, "Property priority must not be negative");
        (Name, Value, Priority) = (Bounded(name, 50, "Property Log name"), Bounded(value, 50, "Property Log value"), priority);
    }

    [JsonPropertyName("pName")] public string Name { get; }
    [JsonPropertyName("pValue")] public string Value { get; }
    [JsonPropertyName("priority")] public int Priority { get; }

    public override string GetAPI() => DwhConstants.PropertyApi;
}

/// <summary>A sum that was gained or spent.</summary>
public sealed class DwhResourceLog : DwhMessage
{
    public DwhResourceLog(int maxPassedLevel, FlowType flowType, string itemType, string itemId, string currency, long amount)
    {
        ItemType = Bounded(itemType, 20, "Resource Log itemType");
        ItemId = Bounded(itemId, 50, "Resource Log itemId");
        Currency = Bounded(currency, 20, "Resource Log currency");
        // The direction lies in the flow type, so the amount itself is positive: spending 50 is a
        // Sink of 50, not -50. Zero is refused as well.
        Refuse(amount <= 0, "Amount must not be negative");
        (FlowType, Amount, Level) = (flowType.ToString(), amount, maxPassedLevel);
    }

    public DwhResourceLog(long maxPassedLevel, long flowType, string itemType, string itemId, string currency, long amount)
        : this((int)maxPassedLevel, (FlowType)flowType, itemType, itemId, currency, (int)amount) { }

    [JsonPropertyName("flowType")] public string FlowType { get; }
    [JsonPropertyName("itemType")] public string ItemType { get; }
    [JsonPropertyName("itemId")] public string ItemId { get; }
    [JsonPropertyName("currency")] public string Currency { get; }
    [JsonPropertyName("amount")] public long Amount { get; }
    [JsonPropertyName("level")] public int Level { get; }

    public override string GetAPI() => DwhConstants.ResourceApi;
}

public sealed partial class DwhRetentionLog
{
    public DwhRetentionLog(long day, DateTime localDate) : this((int)day, localDate) { }
}

public sealed partial class DWHLog
{
    /// <summary>
    /// Queue gets a factory instead of a finished record, so the checks in the record's constructor
    /// run when the factory is called.
    /// </summary>
    public void ActionLog(string from, string to, int time, int priority) =>
        Queue(WaitingQueue, () => new DwhActionLog(from, to, time, priority), isGrave: true);

    /// <summary>
    /// The cast drops the fraction: 90.9 seconds are recorded as 90.
    /// </summary>
    public void ActionLog(string from, string to, TimeSpan time, int priority) => ActionLog(from, to, (int)time.TotalSeconds, priority);

    public void AdsLog(int maxPassedLevel, AdType type, string adWhere) =>
        Queue(WaitingQueue, () => new DwhAdsLog(maxPassedLevel, type, adWhere), isGrave: true);

    public void InAppLog(int maxPassedLevel, string productId, string currencyCode, string price, string transactionId, string? purchaseToken, string where) =>
        Queue(WaitingQueue, () => new DwhInAppLog(maxPassedLevel, productId, currencyCode, price, transactionId, purchaseToken, where));

    public void LevelLog(int level, int duration, int wave, string difficulty, LevelStatus status) =>
        Queue(WaitingQueue, () => new DwhLevelLog(level, duration, wave, difficulty, status));

    public void LevelLog(int level, TimeSpan duration, int wave, string difficulty, LevelStatus status) =>
        LevelLog(level, (int)duration.TotalSeconds, wave, difficulty, status);

    public void PropertyLog(int maxPassedLevel, string name, string value, int priority) =>
        Queue(WaitingQueue, () => new DwhPropertyLog(name, value, priority));

    /// <summary>
    /// Nothing is queued yet. The amount joins a running sum, and a record comes about at the
    /// counter's next flush.
    /// </summary>
    public void ResourceLog(int maxPassedLevel, FlowType flowType, string itemType, string itemId, string currency, long amount) =>
        ResourceCounter.Instance.Summarize(maxPassedLevel, flowType, itemType, itemId, currency, amount);

    /// <summary>
    /// Level 0 is sent when the caller names none.
    /// </summary>
    public void SessionLog(int sessionTime, string gameMode) => SessionLog(0, sessionTime, gameMode);

    /// <summary>
    /// The fraction is cut off before the record checks the length: 5.9 seconds count as 5 and
    /// pass, 4.9 count as 4 and are refused.
    /// </summary>
    public void SessionLog(int maxPassedLevel, TimeSpan sessionTime, string gameMode) => SessionLog(maxPassedLevel, (int)sessionTime.TotalSeconds, gameMode);

    public void SessionLog(TimeSpan sessionTime, string gameMode) => SessionLog(0, sessionTime, gameMode);
}

/// <summary>Adds up equal gains and costs, so that a burst becomes one record.</summary>
public sealed class ResourceCounter
{
    private static readonly PerRun<ResourceCounter> Current = new(() => new());

    /// <summary>
    /// Sums not yet sent, by their full description. The dictionary is a concurrent one because
    /// amounts can arrive while a flush is under way.
    /// </summary>
    private readonly System.Collections.Concurrent.ConcurrentDictionary<ResourceInfo, long> countMap = new();
    private readonly InternalLogManager _log = new();

    private ResourceCounter()
    {
        // Sums gathered since the last scheduled flush exist in memory alone, so they are also
        // flushed when the game stops.
        QuorvelHostUtils.OnGameStop(typeof(ResourceCounter), 0, FlushCountMap);
        QuorvelThreadUtils.Schedule(FlushCountMap, DwhConstants.Period);
    }

    public static ResourceCounter Instance => Current.Value;

    /// <summary>
    /// Gains of 30 and 20 with the same level, item and currency become one entry of 50, while a
    /// Sink of 20 stays apart. Null texts turn into empty ones, so both land in the same entry. The
    /// adding function may run more than once when threads collide and must therefore have no side
    /// effects.
    /// </summary>
    public void Summarize(int maxPassedLevel, FlowType flowType, string? itemType, string? itemId, string? currency, long amount) =>
        countMap.AddOrUpdate(new ResourceInfo(maxPassedLevel, flowType, itemType ?? "", itemId ?? "", currency ?? ""), amount, (_, sum) => sum + amount);

    public void FlushCountMap()
    {
        // Keys is a snapshot, so removing entries inside the loop is allowed. TryRemove takes an
        // entry and its sum in one step: an amount arriving meanwhile is either in this sum or
        // starts a new entry for the next flush, and two flushes at once can't send the same sum
        // twice.
        foreach (var key in countMap.Keys)
            if (countMap.TryRemove(key, out var sum)) _log.ResourceLog(key.MaxPassedLevel, key.FlowType, key.ItemType, key.ItemId, key.Currency, sum);
    }
}

/// <summary>
/// Serves as the dictionary key through the value equality of records. A further field here would
/// split sums that are now added together.
/// </summary>
public readonly record struct ResourceInfo(int MaxPassedLevel, FlowType FlowType, string ItemType, string ItemId, string Currency);
