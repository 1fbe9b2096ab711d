namespace Quorvel.Game.Net;

/// <summary>The player bought something for money.</summary>
public sealed class CSInApp : CSMessage
{
    public string? inapp_item;
    public string? price;
    public string? currencyCode;
    public string? where;
    public int vipPoint;

    /// <summary>The shop's name for this one purchase.</summary>
    public string transactionID = "";

    public string? key;

    /// <summary>On which it was bought, as a server counts; 0 where none had told the time. The report may wait for a line, and a new season begin.</summary>
    public int day = (int)(TimeServer.ToldDay ?? 0);

    /// <summary>1 when the first report was not confirmed in time.</summary>
    public int source_from;

    public override string GetEvent() => Events.BUY_IAP;
}

/// <summary>The server has the report.</summary>
public sealed class SCInApp : SCMessage
{
    public string? transactionId;

    public override string GetEvent() => Events.BUY_IAP;

    public override void OnData()
    {
        if (!string.IsNullOrEmpty(transactionId)) CacheGame.Remove(transactionId);
    }
}
