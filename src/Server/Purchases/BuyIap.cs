namespace Quorvel.Server;

/// <summary>A purchase was reported; the game may forget the report.</summary>
public sealed class BuyIap : Handler<BuyIap.Report>
{
    private const int LongestId = 200;

    public override string Event => Events.BUY_IAP;

    protected override Answer? Handle(GameServer server, Session session, Report asked)
    {
        if (asked.transactionID is not { Length: > 0 and <= LongestId } id) return null;
        server.Players.Run("INSERT OR IGNORE INTO purchase (id, player, item) VALUES ($0, $1, $2)", id, session.PlayerId, asked.inapp_item is { Length: <= LongestId } item ? item : null);
        return new SCInApp { transactionId = id };
    }

    public sealed class Report
    {
        public string? transactionID;
        public string? inapp_item;
    }
}

public sealed class PurchaseTables : Feature
{
    public override Tables Tables => new("purchase", "CREATE TABLE IF NOT EXISTS purchase (id TEXT PRIMARY KEY, player INTEGER NOT NULL, item TEXT)");
}
