namespace Quorvel.Game.Net;

/// <summary>Tells the server what the player gains and spends, so that the balance can be judged.</summary>
public static partial class LogServerManager
{
    /// <summary>Changes made for tests are nobody's business.</summary>
    public static void LogResource(FlowType_SourceSink flow, Why_SourceSink why, Where_SourceSink where, Currency_SourceSink currency, int amount, string detail, int before, int after)
    {
        if (why != Why_SourceSink.Test) LogResource(flow, $"{why}", where, currency, amount, detail, before, after);
    }

    /// <summary>With a reason in free words.</summary>
    public static void LogResource(FlowType_SourceSink flow, string why, Where_SourceSink where, Currency_SourceSink currency, int amount, string detail, int before, int after)
    {
        if (where == Where_SourceSink.Test) return;
        new CSLogResource { flow = $"{flow}", why = CustomWhy_SourceSink.GetCustom(why), where = $"{where}", currency = $"{currency}", amount = amount, detail = detail, before = before, after = after }.Send(false);
    }
}

public sealed class CSLogResource : CSMessage
{
    public string flow = "";
    public string why = "";
    public string where = "";
    public string currency = "";
    public string detail = "";
    public int amount;
    public int before;
    public int after;

    public override string GetEvent() => "resource_log";
}
