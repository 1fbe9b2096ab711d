namespace Quorvel.Game.Net;

/// <summary>Tells the server what the player gains and spends, so that the balance can be judged.</summary>
public static partial class LogServerManager
{
    /// <summary>Changes made for tests are nobody's business.</summary>
    public static void LogResource(FlowType_SourceSink flow, Why_SourceSink why, Where_SourceSink where, Currency_SourceSink currency, int amount,
        string detail, int before, int after)
    {
        if (why != Why_SourceSink.Test) LogResource(flow, $"{why}", where, currency, amount, detail, before, after);
    }

    /// <summary>With a reason in free words.</summary>
    public static void LogResource(FlowType_SourceSink flow, string why, Where_SourceSink where, Currency_SourceSink currency, int amount, string detail,
        int before, int after)
    {
        if (where == Where_SourceSink.Test) return;
        new CSResourceLog($"{flow}", why, $"{where}", $"{currency}", amount, detail, before, after).Send(true);
    }

    public static void LogInApp(string productId, string transactionId, string originalTransactionId, string currencyCode, string price, string where) =>
        new CSInAppLog
        {
            productId = productId, transactionId = transactionId, originalTransactionId = originalTransactionId, currencyCode = currencyCode, price = price,
            where = where
        }.Send(true);

    public static void LogTimeLoadGame(long timeLoadGame) => new CSLoadGameLog { timeLoadGame = timeLoadGame }.Send(true);
}

/// <summary>One gain or loss.</summary>
public sealed class CSResourceLog : CSMessage
{
    public string flowType;

    /// <summary>The reason.</summary>
    public string itemType;

    /// <summary>The place.</summary>
    public string itemId;

    public string currency;
    public int amount;
    public string detail;
    public int valueBefore;
    public int valueAfter;

    public CSResourceLog(string flowType, string itemType, string itemId, string currency, int amount, string detail, int valueBefore, int valueAfter)
    {
        (this.flowType, this.itemId, this.currency) = (flowType.ToLowerInvariant(), itemId.ToLowerInvariant(), currency.ToLowerInvariant());
        (this.amount, this.valueBefore, this.valueAfter) = (amount, valueBefore, valueAfter);
        var isFirstClear = itemType.Equals(nameof(Why_SourceSink.Campaign_FirstClear), StringComparison.OrdinalIgnoreCase);
        this.detail = isFirstClear ? $"{detail}_{GameContext.CURRENTLEVEL}_{GameContext.DIFFICULT_CAMPAIGN}" : detail;
        this.itemType = CustomWhy_SourceSink.GetCustom(itemType.ToLowerInvariant());
    }

    public override string GetEvent() => Events.RESOURCE_LOG;
}

public sealed class CSInAppLog : CSMessage
{
    public string? productId, transactionId, originalTransactionId, currencyCode, price, where;

    public override string GetEvent() => Events.INAPP_LOG;
}

public sealed class CSLoadGameLog : CSMessage
{
    /// <summary>Milliseconds.</summary>
    public long timeLoadGame;

    public override string GetEvent() => Events.LOAD_GAME_LOG;
}
