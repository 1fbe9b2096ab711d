/*
 * Keeps each member's shelf as one row, with the offers as JSON, and runs its three requests
 * through Serve. That loads the shelf, or draws a new one when its day is over, lets the given
 * deal change it, stores it and fills the reply. Buy and Reset take medals through Pay, and change
 * the shelf only once that has succeeded.
 */
using System.Text.Json;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>Each member's own nine offers for medals, new at midnight or for a price.</summary>
public sealed class ClanShop : Feature
{
    public override Tables Tables =>
        new("clan_shop", "CREATE TABLE clan_shop (player INTEGER PRIMARY KEY, day INTEGER NOT NULL, resets INTEGER NOT NULL, items TEXT NOT NULL)");

    private Clans Clans => Server.Get<Clans>();

    private ClanRules.ShopRules Rules => Clans.Rules.shop;

    private long Today => Period.Daily.RunAt(Server.Now);

    public override IEnumerable<Handler> Handlers() =>
    [
        new ClanHandler(Events.MY_SHOP, (me, _) => Serve(new SCMyShop(), me, _ => SCMessage.SUCCESS)),
        new ClanDeal(Events.SHOP_BUY_ITEM, (me, asked) => Serve(new SCShopBuyItem { itemId = asked.itemId }, me, shelf => Buy(me, shelf, asked.itemId))),
        new ClanDeal(Events.SHOP_RESET, (me, _) => Serve(new SCShopReset(), me, shelf => Reset(me, shelf))),
    ];

    private ShopReply Serve(ShopReply answer, long me, Func<Shelf, int> deal)
    {
        if (Clans.SeatOf(me) == null)
        {
            (answer.status, answer.message) = (SCMessage.ERROR, ChatRooms.NoClan);
            return answer;
        }

        var shelf = Store.First("SELECT day, resets, items FROM clan_shop WHERE player = $0", row =>
            new Shelf { Day = row.GetInt64(0), Resets = row.GetInt32(1), Items = JsonSerializer.Deserialize<List<ShopItem>>(row.GetString(2), Wire.Options)! },
            me);
        // A new shelf starts with Resets at 0, so the day's quota of resets comes back with it.
        if (shelf == null || Period.Daily.IsOver(shelf.Day, Server.Now)) shelf = new Shelf { Day = Today, Items = Draw(me) };
        answer.status = deal(shelf);
        // Stored after a refusal or a mere look too, or else each visit before the first purchase
        // would draw other offers.
        Store.Run("INSERT OR REPLACE INTO clan_shop VALUES ($0, $1, $2, $3)", me, shelf.Day, shelf.Resets,
            JsonSerializer.Serialize(shelf.Items, Wire.Options));
        // Filled after the deal, so that the medals and remaining resets already reflect it.
        answer.shop = new Shop
        {
            shopItems = shelf.Items, medal = Clans.MedalsOf(me), resetPrice = Rules.resetPrice, resetRemain = Math.Max(0, Rules.resetsPerDay - shelf.Resets),
            timeToReset = Math.Max(1, (long)Math.Ceiling((Period.Daily.EndOf(shelf.Day) - Server.Now).TotalSeconds)),
        };
        return answer;
    }

    private int Buy(long me, Shelf shelf, int id)
    {
        if (shelf.Items.Find(item => item.id == id) is not { } item) return SCShopBuyItem.ITEM_NOT_IN_SHOP;
        if (item.soldOut) return SCShopBuyItem.ITEM_SOLD_OUT;
        if (!Pay(me, item.price)) return SCShopBuyItem.NOT_ENOUGH_MEDAL;

        item.soldOut = true;
        return SCMessage.SUCCESS;
    }

    private int Reset(long me, Shelf shelf)
    {
        if (shelf.Resets >= Rules.resetsPerDay) return SCShopReset.NOT_ENOUGH_RESET_QUOTA;
        if (!Pay(me, Rules.resetPrice)) return SCShopReset.NOT_ENOUGH_MEDAL;

        (shelf.Resets, shelf.Items) = (shelf.Resets + 1, Draw(me));
        return SCMessage.SUCCESS;
    }

    private bool Pay(long me, int price)
    {
        // AddMedals stops at 0, so without this check a member with 30 medals could pay a price of
        // 50 and merely end at 0.
        if (Clans.MedalsOf(me) < price) return false;
        Clans.AddMedals(me, -price);
        return true;
    }

    private List<ShopItem> Draw(long player)
    {
        var level = Server.Get<EventCalendar>().LevelOf(player);
        // Ids are drawn without repeats, because Buy finds an offer by its id alone.
        return [.. Server.Luck.Shuffle(Enumerable.Range(1, ClanGoods.Count)).Take(Shop.Slots).Order().Select(id =>
        {
            // Ids run through the sizes of one kind before the next kind begins. If Sizes were 3,
            // id 5 would give DivRem(4, 3), which is kind 1 and size 1, both counted from 0.
            var (kind, size) = Math.DivRem(id - 1, ClanGoods.Sizes);
            var (goods, type) = (Rules.goods[kind], ClanGoods.TypeOf(id));
            return new ShopItem
            {
                id = id, name = ClanGoods.PictureOf(id), quantity = OfferRow.Scaled(new RewardInfo(type, goods.amounts[size]), level).ra,
                price = goods.prices[size]
            };
        })];
    }

    private sealed class Shelf
    {
        public long Day;
        public int Resets;
        public List<ShopItem> Items = [];
    }
}
