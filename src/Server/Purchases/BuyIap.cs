using Quorvel.Game.Meta;

namespace Quorvel.Server;

/// <summary>A purchase was reported; the game may forget the report. Each transaction counts once.</summary>
public sealed class BuyIap : Handler<BuyIap.Report>
{
    private const int LongestId = 200;

    private static readonly int MostPoints = Products.VipPoints.Values.Max();

    public override string Event => Events.BUY_IAP;

    protected override Answer? Handle(GameServer server, Session session, Report asked)
    {
        if (asked.transactionID is not { Length: > 0 and <= LongestId } id) return null;
        var isNew = server.Players.Run("INSERT OR IGNORE INTO purchase (id, player, item, points) VALUES ($0, $1, $2, $3)",
            id, session.PlayerId, asked.inapp_item is { Length: <= LongestId } item ? item : null, Math.Clamp(asked.vipPoint, 0, MostPoints)) == 1;
        var offers = server.Get<Offers>();
        if (isNew && offers.KeyOf(asked.key, asked.inapp_item, asked.where, asked.vipPoint) is { } key) offers.Bought(session.PlayerId, key);
        if (isNew && asked.key != null) server.Get<EventCalendar>().OnPurchase(session.PlayerId, asked.key);
        if (isNew && asked.inapp_item == PopupRoyalty.ItemName) server.Get<Royalty>().BeginMembership(session.PlayerId);
        return new SCInApp { transactionId = id };
    }

    public sealed class Report
    {
        public string? transactionID;
        public string? inapp_item;
        public string? key, where;
        public int vipPoint;
    }
}

/// <summary>The purchases, and the VIP points that they add up to.</summary>
public sealed class PurchaseTables : Feature
{
    public override Tables Tables => new("purchase", "CREATE TABLE IF NOT EXISTS purchase (id TEXT PRIMARY KEY, player INTEGER NOT NULL, item TEXT)", """
        ALTER TABLE purchase ADD points INTEGER NOT NULL DEFAULT 0;
        CREATE INDEX purchase_of_player ON purchase (player)
        """);

    public override void OnLogin(Session session)
    {
        if (Store.Number("SELECT sum(points) FROM purchase WHERE player = $0", session.PlayerId) is not (> 0 and var sum)) return;
        var points = (int)Math.Min(sum, int.MaxValue);
        Server.Tell(session, new SCVip { vipPoint = points, vip = CachePvp.GetVipFromVipPoint(points) });
    }
}
