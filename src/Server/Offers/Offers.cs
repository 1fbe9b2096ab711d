using System.Text.Json;
using Quorvel.Game.Meta;

namespace Quorvel.Server;

/// <summary>Keeps each player's offers, their ends and purchases, and tells them at the login, each day and at each change.</summary>
public sealed class Offers : Feature
{
    internal const int SecondsOfSlide = 4;

    private const long LongestAskedOffer = 3600;

    private OfferTable? _table;

    public override Tables Tables => new("offer", """
        CREATE TABLE offer (player INTEGER NOT NULL, key TEXT NOT NULL, ends INTEGER NOT NULL, bought INTEGER NOT NULL, PRIMARY KEY (player, key));
        CREATE TABLE asked_offer (player INTEGER NOT NULL, key TEXT NOT NULL, ends INTEGER NOT NULL, body TEXT NOT NULL, PRIMARY KEY (player, key));
        CREATE TABLE offer_shown (player INTEGER PRIMARY KEY, day INTEGER NOT NULL)
        """);

    public OfferTable Table => _table ??= Server.Content.Read<OfferTable>("offers");

    private long Second => Server.Milliseconds / 1000;

    private long Today => Period.Daily.RunAt(Server.Now);

    public override IEnumerable<Chore> Chores() => [new("offers", Period.Daily, _ =>
    {
        foreach (var player in Server.Online.Players) Server.Push(player, All(player));
    })];

    public override void OnLogin(Session session)
    {
        // The game has emptied these lists, so what is over need not be withdrawn any more.
        Store.Run("DELETE FROM asked_offer WHERE player = $0 AND ends <= $1", session.PlayerId, Second);
        var offers = All(session.PlayerId);
        Server.Tell(session, offers);
        ShowOneAtHome(session, offers.quorvelPack!);
    }

    public SCIAPPackTrigger All(long player)
    {
        var asked = Store.All("SELECT body, ends FROM asked_offer WHERE player = $0 ORDER BY ends DESC, key", row => Read(row.GetString(0), row.GetInt64(1)), player);
        return new SCIAPPackTrigger
        {
            packInfo = Of(Table.packInfo).ConvertAll(offer => new IAPPackTriggerInfo(offer.remainTime * offer.active, offer.rewards, offer.active)),
            quorvelPack = Of(Table.quorvelPack), dailyPack = Of(Table.dailyPack), dailyPackFree = Of(Table.dailyPackFree), tier2Pack = Of(Table.tier2Pack),
            upgradePack = asked.FindAll(offer => ShopDataKey.isUpgradePack(offer.key)),
            evolvePack = asked.FindAll(offer => ShopDataKey.isEvolvePack(offer.key)),
            unlockPack = asked.FindAll(offer => offer.data == ShopDataKey.unlock_aircraft_pack),
        };

        List<ItemShop> Of(List<OfferRow> rows) => rows.ConvertAll(row => Current(player, row));
    }

    /// <summary>Starts an offer that the game has asked for. One that runs under that purchase key stays as it is.</summary>
    public ItemShop Start(long player, string purchaseKey, ItemShop offer, long seconds)
    {
        (offer.duration, offer.buyNum, offer.delaySlideTime) = (Math.Clamp(seconds, 1, LongestAskedOffer), 1, SecondsOfSlide);
        offer.vip = Products.VipPoints.GetValueOrDefault(offer.productID);
        Store.Run("DELETE FROM asked_offer WHERE player = $0 AND key = $1 AND ends <= $2", player, purchaseKey, Second);
        Store.Run("INSERT OR IGNORE INTO asked_offer VALUES ($0, $1, $2, $3)", player, purchaseKey, Second + offer.duration, JsonSerializer.Serialize(offer, Wire.Options));
        return Store.First("SELECT body, ends FROM asked_offer WHERE player = $0 AND key = $1", row => Read(row.GetString(0), row.GetInt64(1)), player, purchaseKey)!;
    }

    /// <summary>Counts one purchase of the offer with that key, if there is one.</summary>
    public void Bought(long player, string key)
    {
        var changed = Store.Run("UPDATE offer SET bought = bought + 1 WHERE player = $0 AND key = $1", player, key)
            + Store.Run("UPDATE asked_offer SET ends = 0 WHERE player = $0 AND key = $1", player, key);
        if (changed > 0) Server.Push(player, All(player));
    }

    private ItemShop Read(string body, long ends)
    {
        var offer = JsonSerializer.Deserialize<ItemShop>(body, Wire.Options)!;
        offer.remainTime = Math.Max(0, ends - Second);
        offer.active = offer.buyNum = offer.remainTime > 0 ? 1 : 0;
        return offer;
    }

    private ItemShop Current(long player, OfferRow row)
    {
        var (ends, bought) = Store.All("SELECT ends, bought FROM offer WHERE player = $0 AND key = $1", run => (run.GetInt64(0), run.GetInt32(1)), player, row.key).FirstOrDefault();
        if (Second >= ends + row.restDays * TimeServer.SecondsPerDay && !(row.once && bought > 0))
        {
            (ends, bought) = ((Today + row.days) * TimeServer.SecondsPerDay, 0);
            Store.Run("INSERT OR REPLACE INTO offer VALUES ($0, $1, $2, 0)", player, row.key, ends);
        }
        return row.ToOffer(bought, ends - Second);
    }

    // Never on a player's first day.
    private void ShowOneAtHome(Session session, List<ItemShop> offers)
    {
        var last = Store.Number("SELECT day FROM offer_shown WHERE player = $0", session.PlayerId);
        if (last >= Today) return;
        Store.Run("INSERT OR REPLACE INTO offer_shown VALUES ($0, $1)", session.PlayerId, Today);
        var products = Table.shownAtHome.FindAll(product => !offers.Exists(offer => offer.productID == product && offer.active == 0));
        if (last != null && products.Count > 0) Server.Tell(session, new SCPackShowHome { productID = products[(int)(Today % products.Count)] });
    }
}
