using System.Text.Json;
using Quorvel.Game.Meta;

namespace Quorvel.Server;

/// <summary>Keeps each player's offers, their ends and purchases, and tells them at the login, each day and at each change.</summary>
public sealed class Offers : Feature
{
    internal const int SecondsOfSlide = 4;

    private const long LongestAskedOffer = 3600;

    /// <summary>The level and the size of the hangar at which each player who is online was last told his offers.</summary>
    private readonly Dictionary<long, (int Level, int Units)> _told = [];

    /// <summary>What was offered in this second, by the runs of all offers.</summary>
    private readonly Dictionary<string, (Answer Message, List<ItemShop> Packs)> _written = [];

    private long _second;

    public override Tables Tables => new("offer", """
        CREATE TABLE offer (player INTEGER NOT NULL, key TEXT NOT NULL, ends INTEGER NOT NULL, bought INTEGER NOT NULL, PRIMARY KEY (player, key));
        CREATE TABLE asked_offer (player INTEGER NOT NULL, key TEXT NOT NULL, ends INTEGER NOT NULL, body TEXT NOT NULL, PRIMARY KEY (player, key));
        CREATE TABLE offer_shown (player INTEGER PRIMARY KEY, day INTEGER NOT NULL)
        """);

    public OfferTable Table => field ??= Server.Content.Read<OfferTable>("offers");

    private OfferRow[] Listed => field ??= [.. Table.Listed];

    private long Second => Server.Milliseconds / 1000;

    private long Today => Period.Daily.RunAt(Server.Now);

    public override IEnumerable<Chore> Chores() => [new("offers", Period.Daily, () => Server.TellEach(player => Push(player, _ => true)))];

    public override void OnLogin(Session session)
    {
        // The game has emptied these lists, so what is over need not be withdrawn any more.
        Store.Run("DELETE FROM asked_offer WHERE player = $0 AND ends <= $1", session.PlayerId, Second);
        var customer = new Customer(Server, session.PlayerId);
        var (told, offered) = Told(customer);
        _told[customer.Id] = (customer.Level, customer.Units);
        Server.Tell(session, told);
        foreach (var list in Server.Get<OwnLists>().Of(customer, _ => true)) Server.Tell(session, list);
        ShowOneAtHome(session, offered);
    }

    public override void OnClosed(Session session, long player)
    {
        if (!Server.Online.Players.Contains(player)) _told.Remove(player);
    }

    /// <summary>A save came in; it may have reached the level of an offer, or own what one unlocks.</summary>
    public void OnState(long player, JsonElement state)
    {
        var now = (Level: Server.Get<EventCalendar>().LevelOf(player), Units: Customer.UnitsIn(state));
        if (!_told.TryGetValue(player, out var told) || (now.Level <= told.Level && now.Units == told.Units)) return;
        _told[player] = now;
        Push(player, row => (row.level > told.Level && row.level <= now.Level) || (now.Units != told.Units && row.unlocks.Count > 0));
    }

    public SCIAPPackTrigger All(long player) => All(new Customer(Server, player));

    /// <summary>Most of those who come in the same second are offered the same.</summary>
    private (Answer Message, List<ItemShop> Packs) Told(Customer customer)
    {
        if (Store.Number("SELECT 1 FROM asked_offer WHERE player = $0", customer.Id) != null)
        {
            var own = All(customer);
            return (own, own.quorvelPack!);
        }
        if (_second != Second) _written.Clear();
        _second = Second;
        var runs = new long[1 + 2 * Listed.Length];
        runs[0] = customer.Level;
        for (var i = 0; i < Listed.Length; i++) (runs[1 + 2 * i], runs[2 + 2 * i]) = RunOf(customer, Listed[i]) ?? default;
        var key = new string(System.Runtime.InteropServices.MemoryMarshal.Cast<long, char>(runs));
        if (_written.TryGetValue(key, out var known)) return known;
        var offers = All(customer);
        return _written[key] = (Answer.ForMany(offers), offers.quorvelPack!);
    }

    private SCIAPPackTrigger All(Customer customer)
    {
        var asked = Store.All("SELECT body, ends FROM asked_offer WHERE player = $0 ORDER BY ends DESC, key", row => Read(row.GetString(0), row.GetInt64(1)),
            customer.Id);
        foreach (var owned in asked.Where(offer => offer.data == ShopDataKey.unlock_aircraft_pack && customer.Owns(offer.key))) owned.active = 0;
        return new SCIAPPackTrigger
        {
            packInfo = Of(customer, Table.packInfo).ConvertAll(offer => new IAPPackTriggerInfo(offer.remainTime * offer.active, offer.rewards, offer.active)),
            quorvelPack = Of(customer, Table.quorvelPack), tier2Pack = AsOne(Of(customer, Table.tier2Pack)), dailyPack = Daily(Table.dailyPack),
            dailyPackFree = Daily(Table.dailyPackFree),
            upgradePack = asked.FindAll(offer => ShopDataKey.isUpgradePack(offer.key)),
            evolvePack = asked.FindAll(offer => ShopDataKey.isEvolvePack(offer.key)),
            unlockPack = asked.FindAll(offer => offer.data == ShopDataKey.unlock_aircraft_pack),
        };

        // One popup sells them all, and the first speaks for it: it lasts until the last is sold.
        static List<ItemShop> AsOne(List<ItemShop> offers)
        {
            if (offers.Exists(offer => offer.active == 1)) offers.ForEach(offer => offer.active = 1);
            return offers;
        }

        // In these two lists a 1 says that the offer is taken.
        List<ItemShop> Daily(List<OfferRow> rows)
        {
            var offers = Of(customer, rows).FindAll(offer => offer.remainTime > 0);
            foreach (var offer in offers) offer.buyNum = offer.buyNum == 0 ? 1 : 0;
            return offers;
        }
    }

    /// <summary>Whether a pack that the hangar has asked for still runs.</summary>
    public bool HasAsked(long player) => All(player) is var all && all.upgradePack!.Concat(all.evolvePack!).Any(offer => offer.active == 1);

    /// <summary>Starts an offer that the game has asked for. One that runs under that purchase key stays as it is.</summary>
    public ItemShop Start(long player, string purchaseKey, ItemShop offer, long seconds)
    {
        (offer.duration, offer.buyNum, offer.delaySlideTime) = (Math.Clamp(seconds, 1, LongestAskedOffer), 1, SecondsOfSlide);
        offer.vip = Products.VipPoints.GetValueOrDefault(offer.productID);
        Store.Run("DELETE FROM asked_offer WHERE player = $0 AND key = $1 AND ends <= $2", player, purchaseKey, Second);
        Store.Run("INSERT OR IGNORE INTO asked_offer VALUES ($0, $1, $2, $3)", player, purchaseKey, Second + offer.duration,
            JsonSerializer.Serialize(offer, Wire.Options));
        return Store.First("SELECT body, ends FROM asked_offer WHERE player = $0 AND key = $1", row => Read(row.GetString(0), row.GetInt64(1)), player,
            purchaseKey)!;
    }

    /// <summary>
    /// The key of the offer that a purchase has bought; none if it was no offer's. Some events report the bare product, which is an energy pack's key too: the
    /// item tells them apart.
    /// </summary>
    public string? KeyOf(string? key, string? item, string? where, int points) => string.IsNullOrEmpty(key)
        ? Table.Rows.FirstOrDefault(row => row.reportedItem == (item ?? "") && (row.reportedWhere ?? where) == where && row.Points == points)?.key
        : Table.Rows.Any(row => row.key == key && row.reportedItem is { } own && own != item) ? null : key;

    /// <summary>Counts one purchase of the offer with that key, if there is one, and tells its list anew.</summary>
    public void Bought(long player, string key)
    {
        if (Count(player, key)) Push(player, row => row.key == key);
        CloseAsked(player, key);
        Server.Get<SupportPacks>().Bought(player, key);
    }

    public void CloseAsked(long player, string key)
    {
        if (Store.Run("UPDATE asked_offer SET ends = 0 WHERE player = $0 AND key = $1", player, key) > 0) Server.Push(player, All(player));
    }

    internal bool Count(long player, string key) => Store.Run("UPDATE offer SET bought = bought + 1 WHERE player = $0 AND key = $1", player, key) > 0;

    internal List<ItemShop> Of(Customer customer, List<OfferRow> rows) => rows.ConvertAll(row => Current(customer, row));

    /// <summary>When the player's latest run of that row ends; none before his first.</summary>
    internal long? EndOf(long player, OfferRow row) => Store.Number("SELECT ends FROM offer WHERE player = $0 AND key = $1", player, row.key);

    /// <summary>An offer that is not for this player comes without time.</summary>
    internal ItemShop Current(Customer customer, OfferRow row) =>
        RunOf(customer, row) is var (ends, bought) ? row.ToOffer(bought, ends - Second, customer.Level) : row.ToOffer(0, 0, customer.Level);

    /// <summary>Begins a new run if one is due. None for an offer that is not for this player.</summary>
    private (long Ends, int Bought)? RunOf(Customer customer, OfferRow row)
    {
        if (customer.Level < row.level || customer.HasUnlocked(row)) return null;
        var (ends, bought) = customer.Runs.GetValueOrDefault(row.key);
        var (planned, latest) = (row.EndAt(Server.Now), (Today + row.days) * TimeServer.SecondsPerDay);
        if (Period.Daily.IsFarAhead(Today + (ends - (planned ?? latest)) / TimeServer.SecondsPerDay, Server.Now)) ends = 0;
        var next = planned ?? (Second >= ends + row.restDays * TimeServer.SecondsPerDay && HasRoomFor(customer, row) ? latest : ends);
        if (next > ends && !(row.once && bought > 0))
        {
            (ends, bought) = (next, 0);
            Store.Run("INSERT OR REPLACE INTO offer VALUES ($0, $1, $2, 0)", customer.Id, row.key, ends);
            customer.Runs[row.key] = (ends, bought);
        }
        return (ends, bought);
    }

    /// <summary>Else whoever comes for the first time, or after a month, would find all small sales of his level together, and home full of icons.</summary>
    private bool HasRoomFor(Customer customer, OfferRow row)
    {
        if (Table.IsSmallSale(row)) return Table.packInfo.Count(other => Table.IsSmallSale(other) && Runs(other)) < Table.smallSales;
        return !Table.AtHome.Any(list => list.Contains(row)) || Table.AtHome.Count(list => !list.Contains(row) && list.Exists(Runs)) < Table.packsAtHome;

        bool Runs(OfferRow other) => customer.Runs.GetValueOrDefault(other.key).Ends > Second;
    }

    /// <summary>Tells every list that has a row among those meant.</summary>
    internal void Push(long player, Func<OfferRow, bool> isMeant)
    {
        var customer = new Customer(Server, player);
        if (Listed.Any(isMeant)) Server.Push(player, All(customer));
        foreach (var list in Server.Get<OwnLists>().Of(customer, isMeant)) Server.Push(player, list);
    }

    private ItemShop Read(string body, long ends)
    {
        var offer = JsonSerializer.Deserialize<ItemShop>(body, Wire.Options)!;
        offer.remainTime = Math.Max(0, ends - Second);
        offer.active = offer.buyNum = offer.remainTime > 0 ? 1 : 0;
        return offer;
    }

    // Never on a player's first day.
    private void ShowOneAtHome(Session session, List<ItemShop> offers)
    {
        var last = Store.Number("SELECT day FROM offer_shown WHERE player = $0", session.PlayerId);
        if (last is { } day && !Period.Daily.IsOver(day, Server.Now)) return;
        Store.Run("INSERT OR REPLACE INTO offer_shown VALUES ($0, $1)", session.PlayerId, Today);
        var products = Table.shownAtHome.FindAll(product => !offers.Exists(offer => offer.productID == product && offer.active == 0));
        if (last != null && products.Count > 0 && products[(int)(Today % products.Count)] is { Length: > 0 } product)
            Server.Tell(session, new SCPackShowHome { productID = product });
    }
}
