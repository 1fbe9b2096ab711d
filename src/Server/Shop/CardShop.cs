/*
 * Draws, shows and sells the card shop's items, player by player. The three handlers at the end
 * pass their messages to CardShop, which reads the player's stock from the store, changes it in
 * memory and writes it back whole as JSON. A stock has a daily and a weekly shelf, and the group's
 * type is the index of its shelf. Open and Reset fill a shelf through Draw; Sell only marks an
 * item as sold out.
 */
using System.Text.Json;
using Quorvel.Game.Data;
using Quorvel.Game.Flow;
using Quorvel.Game.Meta;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>What the card shop may hold, as content/server/card_shop.json has it.</summary>
public sealed class CardShopTable
{
    public Group daily = new(), weekly = new();

    /// <summary>How many items in a hundred are on sale, and how much more those bring.</summary>
    public int salePercent, bonusPercent;

    public sealed class Group
    {
        /// <summary>
        /// The most items on the shelf, the paid refreshes in one period, and the gems that each of
        /// them costs.
        /// </summary>
        public int size, resets, resetPrice;
        public List<Good> goods = [];
    }

    /// <summary>One of these items, from that level on, for gems or for gold. Gold is a beginner's price, and grows with the level.</summary>
    public sealed class Good
    {
        /// <summary>
        /// Names of ItemTypeEnum, of which a draw picks one; a draw that meets an unknown name
        /// throws.
        /// </summary>
        public string[] items = [];
        public int level, quantity, gems, gold;

        /// <summary>The gold does not grow: a golden chest costs everybody the same, and its key must not cost more.</summary>
        public bool isForAll;
    }
}

/// <summary>Keeps each player's stock of the card shop: what was drawn, what is sold, and the refreshes that he has paid for.</summary>
public sealed class CardShop : Feature
{
    private CardShopTable? _table;

    public override Tables Tables => new("card_shop", "CREATE TABLE card_shop (player INTEGER PRIMARY KEY, stock TEXT NOT NULL)");

    private CardShopTable Table => _table ??= Server.Content.Read<CardShopTable>("card_shop");

    /// <summary>A group whose time is over is drawn anew.</summary>
    public ShopCard Open(long player)
    {
        var stock = StockOf(player);
        // Draw writes the stock itself, so nothing is stored while both groups still run.
        foreach (var type in (int[])[ShopCard.Daily, ShopCard.Weekly])
            if (IsOver(stock, type)) Draw(player, stock, type, resetsUsed: 0);
        return Told(stock);
    }

    /// <summary>Free when the group's time is over; refused when no paid refresh is left.</summary>
    public SCShopCardReset Reset(long player, int type)
    {
        var stock = StockOf(player);
        // With resets = 2 the paid refreshes count 1 and 2, and a third makes 3 and is refused.
        // Once the period is over the count begins at 0 again, which costs nothing.
        var used = IsOver(stock, type) ? 0 : stock.shelves[type].resetsUsed + 1;
        if (used > GroupOf(type).resets) return new() { status = SCMessage.ERROR, type = type };
        Draw(player, stock, type, used);
        return new() { shop = Told(stock), type = type, gems = used > 0 ? GroupOf(type).resetPrice : 0 };
    }

    /// <summary>The answer's status.</summary>
    public int Sell(long player, int itemId)
    {
        var stock = StockOf(player);
        // Ids go on counting from draw to draw, so an id from an earlier draw is not found, even
        // when the same item is on the shelf again.
        if (stock.shelves.SelectMany(shelf => shelf.items).FirstOrDefault(one => one.id == itemId) is not { } item) return SCShopCardItem.ITEM_NOT_IN_SHOP;
        if (item.soldOut) return SCShopCardItem.ITEM_SOLD_OUT;
        item.soldOut = true;
        Keep(player, stock);
        return SCMessage.SUCCESS;
    }

    private static Period PeriodOf(int type) => type == ShopCard.Daily ? Period.Daily : Period.Weekly;

    private CardShopTable.Group GroupOf(int type) => type == ShopCard.Daily ? Table.daily : Table.weekly;

    private bool IsOver(Stock stock, int type) => PeriodOf(type).IsOver(stock.shelves[type].run, Server.Now);

    private void Draw(long player, Stock stock, int type, int resetsUsed)
    {
        var level = Server.Get<EventCalendar>().LevelOf(player);
        var drawn = new List<(CardShopTable.Good Good, string Item)>();
        // Each good gives one item at most, picked from those open at the player's level that no
        // earlier good has taken. The shuffle matters because only the first goods, up to the
        // group's size, are used.
        foreach (var good in Server.Luck.Shuffle(GroupOf(type).goods.Where(good => good.level <= level)))
            if (good.items.Where(item => IsOpen(item) && !drawn.Exists(other => other.Item == item)).ToArray() is { Length: > 0 } items)
                drawn.Add((good, Server.Luck.Pick(items)));
        // This runs only once, when the list below is filled: a second pass would count lastId on
        // and roll the sales again. With lastId 6 and three items the ids are 7, 8 and 9, given
        // before the sorting by currency.
        var cards = drawn.Take(GroupOf(type).size).Select(one => ItemOf(one.Good, one.Item, level, ++stock.lastId)).OrderBy(item => item.currency);
        // The run is worked out while the old shelf is still in place. A paid refresh keeps it, so
        // the next free draw comes no later.
        stock.shelves[type] = new Shelf
        {
            run = IsOver(stock, type) ? PeriodOf(type).RunAt(Server.Now) : stock.shelves[type].run, resetsUsed = resetsUsed, items = [.. cards]
        };
        Keep(player, stock);

        bool IsOpen(string item) => Gates.For(Enum.Parse<ItemTypeEnum>(item)).IsOpenAt(level);
    }

    private ShopCardItem ItemOf(CardShopTable.Good good, string item, int level, int id)
    {
        var isOnSale = Server.Luck.Percent(Table.salePercent);
        // A level beyond the sheet takes its last row, which needs rows numbered from 0 without a
        // gap.
        var scale = good.isForAll ? 100 : OfferScaleSheetSource.Get(Math.Clamp(level, 0, OfferScaleSheetSource.GetDictionary().Count - 1)).percent;
        // At 150 percent, 1000 gold becomes 1500; the product is a long, as it may outgrow an int,
        // and fractions are dropped. A sale leaves the price alone and adds items, rounded up: 5
        // with a bonus of 30 percent bring 2 more.
        return new ShopCardItem
        {
            id = id, type = (int)Enum.Parse<ItemTypeEnum>(item), quantity = good.quantity, currency = good.gems > 0 ? 1 : ShopCardItem.ForGold,
            price = good.gems > 0 ? good.gems : (int)((long)good.gold * scale / 100), sale = isOnSale,
            extraAmount = isOnSale ? (int)Math.Ceiling(good.quantity * Table.bonusPercent / 100.0) : 0,
        };
    }

    private ShopCard Told(Stock stock) => new()
    {
        cardItems = [.. stock.shelves.SelectMany(shelf => shelf.items)],
        dayPrice = Table.daily.resetPrice, dayResetTime = SecondsLeft(stock, ShopCard.Daily),
        dayResetCount = Table.daily.resets - stock.shelves[ShopCard.Daily].resetsUsed,
        weekPrice = Table.weekly.resetPrice, weekResetTime = SecondsLeft(stock, ShopCard.Weekly),
        weekResetCount = Table.weekly.resets - stock.shelves[ShopCard.Weekly].resetsUsed,
    };

    // Rounded up, or the game would ask a moment too early and use up a paid refresh.
    private long SecondsLeft(Stock stock, int type) =>
        (long)Math.Max(0, Math.Ceiling((PeriodOf(type).EndOf(stock.shelves[type].run) - Server.Now).TotalSeconds));

    /// <summary>
    /// A player without a row gets an empty stock. A damaged row stays in the store until the next
    /// Keep.
    /// </summary>
    private Stock StockOf(long player)
    {
        try { return Store.First("SELECT stock FROM card_shop WHERE player = $0", row => JsonSerializer.Deserialize<Stock>(row.GetString(0), Wire.Options)!,
            player) ?? new(); }
        catch (JsonException)
        {
            Log.Error($"The card shop of player {player} is damaged and begins anew");
            return new();
        }
    }

    private void Keep(long player, Stock stock) =>
        Store.Run("INSERT OR REPLACE INTO card_shop VALUES ($0, $1)", player, JsonSerializer.Serialize(stock, Wire.Options));

    private sealed class Stock
    {
        /// <summary>
        /// Shared by both shelves, so that Sell can find an item by its id alone.
        /// </summary>
        public int lastId;
        public Shelf[] shelves = [new(), new()];
    }

    private sealed class Shelf
    {
        public long run;
        public int resetsUsed;
        public List<ShopCardItem> items = [];
    }
}

public sealed class RandomShopCard : Handler<CSShopCard>
{
    public override string Event => Events.ON_RANDOM_SHOP_CARD;

    protected override Answer Handle(GameServer server, Session session, CSShopCard asked) =>
        new SCShopCard { shop = server.Get<CardShop>().Open(session.PlayerId) };
}

public sealed class BuyShopCardItem : Handler<CSShopCardItem>
{
    public override string Event => Events.ON_BUY_SHOP_CARD_ITEM;

    protected override Answer Handle(GameServer server, Session session, CSShopCardItem asked) =>
        new SCShopCardItem { itemId = asked.itemId, status = server.Get<CardShop>().Sell(session.PlayerId, asked.itemId) };
}

public sealed class ResetShopCard : Handler<CSShopCardReset>
{
    public override string Event => Events.ON_RESET_SHOP_CARD;

    /// <summary>
    /// The type becomes an index into the shelves, so any other number must stop here.
    /// </summary>
    protected override Answer Handle(GameServer server, Session session, CSShopCardReset asked) =>
        asked.type is ShopCard.Daily or ShopCard.Weekly
            ? server.Get<CardShop>().Reset(session.PlayerId, asked.type) : new SCShopCardReset { status = SCMessage.ERROR, type = asked.type };
}
