using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvel.Game.Sdk;

public enum LevelStatus { Fail = 0, Pass = 1 }

public enum FlowType { Source = 0, Sink = 1 }

/// <summary>The player went from one place to another.</summary>
public sealed class DwhActionLog : DwhMessage
{
    public DwhActionLog(string from, string to, int time, int priority)
    {
        Refuse(priority < 0, "Action priority must not be negative");
        (From, To) = (Bounded(from, 50, "Action Log from"), Bounded(to, 50, "Action Log to"));
        Refuse(time > TwoDays, "Action time too large");
        (Time, Priority) = (time, priority);
    }

    public DwhActionLog(string from, string to, long time, long priority) : this(from, to, (int)time, (int)priority) { }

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
        lock (QuorvelData.Turn)
        {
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

/// <summary>A step on a new player's way: once an installation, and only after the step before.</summary>
public sealed class DwhFunnelLog : DwhMessage
{
    public DwhFunnelLog(string funnelName, string action, int priority, int maxPassedLevel)
    {
        (FunnelName, Action) = (Bounded(funnelName, 200, "Funnel Log funnelName"), Bounded(action, 200, "Funnel Log action"));
        Refuse(priority < 0, "Funnel priority must not be negative");
        var data = QuorvelData.Instance;
        lock (QuorvelData.Turn)
        {
            Refuse(priority > 0 && !data.HasKey(funnelName + (priority - 1)), "Funnel not created in order in this device instance");
            Refuse(data.HasKey(funnelName + priority), "This device already joined the funnel");
            data.Save(funnelName + priority, WallClock.UtcNow);
        }
        FunnelDay = QuorvelTimeUtils.DateToString(data.GetOrSet(funnelName + "0", WallClock.UtcNow.Date).ToLocalTime());
        (Priority, Level) = (priority, maxPassedLevel);
    }

    public DwhFunnelLog(string funnelName, string action, long priority, long maxPassedLevel)
        : this(funnelName, action, (int)priority, (int)maxPassedLevel) { }

    [JsonPropertyName("action")] public string Action { get; }
    [JsonPropertyName("funnelName")] public string FunnelName { get; }
    [JsonPropertyName("priority")] public int Priority { get; }
    [JsonPropertyName("funnelDay")] public string FunnelDay { get; }
    [JsonPropertyName("level")] public int Level { get; }

    public override string GetAPI() => DwhConstants.FunnelApi;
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
        (Difficulty, Level, Duration, Wave, Status) = (Bounded(difficulty, 20, "Level difficulty"), level, duration, wave, status.ToString());
        lock (QuorvelData.Turn)
        {
            Refuse(QuorvelData.Instance.HasKey("HasPassedLevel" + level), "Already passed the level before");
            if (status == LevelStatus.Pass) QuorvelData.Instance.Save("HasPassedLevel" + level, QuorvelTimeUtils.CurrentTimeSec);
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

/// <summary>The player came back on another day.</summary>
public sealed class DwhRetentionLog(int day, DateTime localDate) : DwhMessage
{
    public DwhRetentionLog(long day, DateTime localDate) : this((int)day, localDate) { }

    [JsonPropertyName("day")] public int Day { get; } = day;
    [JsonPropertyName("localDate")] public string LocalDate { get; } = QuorvelTimeUtils.DateToString(localDate);

    public override string GetAPI() => DwhConstants.RetentionApi;
}

/// <summary>How long the player stayed.</summary>
public sealed class DwhSessionLog : DwhMessage
{
    private static readonly PerRun<int> Id = new(() => QuorvelData.Instance.Count("Session_Count") + 1);

    public DwhSessionLog(int maxPassedLevel, int sessionTime, string gameMode)
    {
        Refuse(sessionTime < 5, "Session time must be greater than 5");
        Refuse(sessionTime > TwoDays, "Session time too large");
        (SessionTime, GameMode, Level, SessionId) = (sessionTime, gameMode, maxPassedLevel, Id.Value);
    }

    public DwhSessionLog(long maxPassedLevel, long sessionTime, string gameMode) : this((int)maxPassedLevel, (int)sessionTime, gameMode) { }

    [JsonPropertyName("sessionTime")] public int SessionTime { get; }
    [JsonPropertyName("gameMode")] public string GameMode { get; }
    [JsonPropertyName("level")] public int Level { get; }
    [JsonPropertyName("sessionId")] public int SessionId { get; }

    public override string GetAPI() => DwhConstants.SessionApi;
}
