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
        var item = asked.inapp_item is { Length: <= LongestId } named ? named : null;
        if (server.Get<PurchaseTables>().Keep(session.PlayerId, id, item, Math.Clamp(asked.vipPoint, 0, MostPoints)) is not { } isNew)
        {
            session.WarnOnce("it reports more purchases than anybody makes in a day");
            return null;
        }

        var offers = server.Get<Offers>();
        if (isNew && offers.KeyOf(asked.key, asked.inapp_item, asked.where, asked.vipPoint) is { } key) offers.Bought(session.PlayerId, key);
        if (isNew) server.Get<EventCalendar>().OnPoints(session.PlayerId);
        if (isNew && asked.key != null) server.Get<EventCalendar>().OnPurchase(session.PlayerId, asked.key, asked.day);
        if (isNew && asked.inapp_item == PopupRoyalty.ItemName) server.Get<Royalty>().BeginMembership(session.PlayerId);
        return new SCInApp { transactionId = id };
    }

    public sealed class Report
    {
        public string? transactionID;
        public string? inapp_item;
        public string? key, where;
        public int vipPoint;

        /// <summary>0 where it is not known. Older games do not say.</summary>
        public int day;
    }
}

/// <summary>The latest purchases of each player, and the VIP points that all add up to.</summary>
public sealed class PurchaseTables : Feature
{
    private const int MostADay = 200, MostKept = 200;

    public override Tables Tables => new("purchase", "CREATE TABLE IF NOT EXISTS purchase (id TEXT PRIMARY KEY, player INTEGER NOT NULL, item TEXT)", """
        ALTER TABLE purchase ADD points INTEGER NOT NULL DEFAULT 0;
        CREATE INDEX purchase_of_player ON purchase (player)
        """, """
        ALTER TABLE purchase ADD day INTEGER NOT NULL DEFAULT 0;
        CREATE TABLE older_purchases (player INTEGER PRIMARY KEY, points INTEGER NOT NULL)
        """);

    public override void OnLogin(Session session)
    {
        if (PointsOf(session.PlayerId) is not (> 0 and var points)) return;
        Server.Tell(session, new SCVip { vipPoint = points, vip = CachePvp.GetVipFromVipPoint(points) });
    }

    /// <summary>VIP points of all purchases.</summary>
    internal int PointsOf(long player)
    {
        var latest = Store.Number("SELECT sum(points) FROM purchase WHERE player = $0", player) ?? 0;
        return int.CreateSaturating(latest + (Store.Number("SELECT points FROM older_purchases WHERE player = $0", player) ?? 0));
    }

    /// <summary>Whether it is a new one. None when the player has had enough for today: unanswered, the game reports it again at its next login.</summary>
    internal bool? Keep(long player, string id, string? item, int points)
    {
        if (Store.Number("SELECT 1 FROM purchase WHERE id = $0", id) == 1) return false;
        var day = Period.Daily.RunAt(Server.Now);
        if (Store.Number("SELECT count(*) FROM purchase WHERE player = $0 AND day = $1", player, day) >= MostADay) return null;
        Store.Run("INSERT INTO purchase (id, player, item, points, day) VALUES ($0, $1, $2, $3, $4)", id, player, item, points, day);
        AddUpOld(player);
        return true;
    }

    /// <summary>One that a tournament may still ask for stays the longest.</summary>
    private void AddUpOld(long player)
    {
        var old = Store.All("""
            SELECT id, points FROM purchase WHERE player = $0
            ORDER BY item IS $1 AND id NOT IN (SELECT id FROM tournament_purchase) DESC, rowid DESC LIMIT -1 OFFSET $2
            """, row => (Id: row.GetString(0), Points: row.GetInt64(1)), player, MegaTournament.PremiumProduct, MostKept);
        foreach (var (id, points) in old)
        {
            Store.Run("INSERT INTO older_purchases VALUES ($0, $1) ON CONFLICT DO UPDATE SET points = points + $1", player, points);
            Store.Run("DELETE FROM purchase WHERE id = $0", id);
            Store.Run("DELETE FROM tournament_purchase WHERE id = $0", id);
        }
    }
}
