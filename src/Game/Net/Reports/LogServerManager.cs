/*
 * Sends the server records of resources gained and spent, of purchases and of loading times. The
 * LogResource overloads build a CSResourceLog and hand it to Tell, which sends it at once or,
 * while AddUp runs, merges it into the list in _sums. AddUp sends that list when its action has
 * ended. Purchases and loading times go straight out and are not summed.
 */
namespace Quorvel.Game.Net;

/// <summary>Tells the server what the player gains and spends, so that the balance can be judged.</summary>
public static partial class LogServerManager
{
    /// <summary>
    /// Null while no AddUp runs; that is how Tell knows to send at once.
    /// </summary>
    private static readonly PerRun<List<CSResourceLog>?> _sums = new(() => null);

    /// <summary>Changes made for tests are nobody's business.</summary>
    public static void LogResource(FlowType_SourceSink flow, Why_SourceSink why, Where_SourceSink where, Currency_SourceSink currency, int amount,
        string detail, int before, int after)
    {
        // Only the reason is checked here; the overload it calls turns away the test place.
        if (why != Why_SourceSink.Test) LogResource(flow, $"{why}", where, currency, amount, detail, before, after);
    }

    /// <summary>With a reason in free words.</summary>
    public static void LogResource(FlowType_SourceSink flow, string why, Where_SourceSink where, Currency_SourceSink currency, int amount, string detail,
        int before, int after)
    {
        if (where == Where_SourceSink.Test) return;
        Tell(new CSResourceLog($"{flow}", why, $"{where}", $"{currency}", amount, detail, before, after));
    }

    /// <summary>What is gained meanwhile of one kind and for one reason is told as one sum: a host listens to only so many words.</summary>
    public static void AddUp(Action change)
    {
        // Not to be nested: an inner call puts its own list here and leaves null behind, so the
        // rest of the outer action would be sent one by one.
        List<CSResourceLog> sums = _sums.Value = [];
        try { change(); }
        finally
        {
            // Also reached when the action throws, so what was changed until then is still told.
            _sums.Value = null;
            sums.ForEach(sum => sum.Send(true));
        }
    }

    public static void LogInApp(string productId, string transactionId, string originalTransactionId, string currencyCode, string price, string where) =>
        new CSInAppLog
        {
            productId = productId, transactionId = transactionId, originalTransactionId = originalTransactionId, currencyCode = currencyCode, price = price,
            where = where
        }.Send(true);

    public static void LogTimeLoadGame(long timeLoadGame) => new CSLoadGameLog { timeLoadGame = timeLoadGame }.Send(true);

    private static void Tell(CSResourceLog change)
    {
        // A sum keeps the valueBefore of its first change and takes the valueAfter of the latest:
        // 5 (10 to 15) and then 7 (15 to 22) become 12 (10 to 22). The addition is done in long
        // and stops at the limit of int instead of wrapping round.
        if (_sums.Value is not { } sums) change.Send(true);
        else if (sums.Find(change.IsLike) is { } sum)
            (sum.amount, sum.valueAfter) = (int.CreateSaturating((long)sum.amount + change.amount), change.valueAfter);
        else sums.Add(change);
    }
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
        // The first clear of a level gets the current level and difficulty added to its detail, as
        // they stand when the record is made. Sums compare the detail, so clears of different
        // levels stay apart.
        var isFirstClear = itemType.Equals(nameof(Why_SourceSink.Campaign_FirstClear), StringComparison.OrdinalIgnoreCase);
        this.detail = isFirstClear ? $"{detail}_{GameContext.CURRENTLEVEL}_{GameContext.DIFFICULT_CAMPAIGN}" : detail;
        // The lookup gets the reason in small letters, and what it returns is what the server
        // sees.
        this.itemType = CustomWhy_SourceSink.GetCustom(itemType.ToLowerInvariant());
    }

    public override string GetEvent() => Events.RESOURCE_LOG;

    /// <summary>
    /// Amount and values are left out, since they are what differs between changes that belong in
    /// one sum.
    /// </summary>
    internal bool IsLike(CSResourceLog other) => (flowType, itemType, itemId, currency, detail)
        == (other.flowType, other.itemType, other.itemId, other.currency, other.detail);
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
