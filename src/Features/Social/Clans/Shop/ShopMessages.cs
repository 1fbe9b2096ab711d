/*
 * Holds the clan shop's data, its catalogue, and the requests and replies that pass between game
 * and server. A reply first stores the new offer and balance in CachePvp, then lets its own class
 * act on the success, and last raises its news, so listeners find everything up to date. Purchases
 * and resets go out through ClanDeals under a topic, which the matching reply closes.
 */
namespace Quorvel.Game.Social;

/// <summary>The clan shop's offer to one player.</summary>
public sealed class Shop
{
    public const int Slots = 9;

    public List<ShopItem>? shopItems;

    /// <summary>The player's balance after what was asked.</summary>
    public int medal;

    public int resetPrice, resetRemain;

    /// <summary>Seconds until the offer is new by itself.</summary>
    public long timeToReset;
}

public sealed class ShopItem
{
    /// <summary>Its place in <see cref="ClanGoods"/>.</summary>
    public int id;

    public string? name;
    public int quantity, price;
    public bool soldOut;
}

/// <summary>The clan shop's catalogue: ids from 1, five sizes of each kind.</summary>
public static class ClanGoods
{
    public const int Sizes = 5;

    private static readonly (ItemTypeEnum Type, string Picture)[] Kinds =
    [
        (ItemTypeEnum.Energy, "Enegy_p"), (ItemTypeEnum.Wing1Card, "Cardwing1_P"), (ItemTypeEnum.Wing2Card, "Cardwing2_P"),
        (ItemTypeEnum.Wing3Card, "Cardwing3_P"),
        (ItemTypeEnum.Aircraft1Card, "A1_Cardpack"), (ItemTypeEnum.Aircraft2Card, "A3_Cardpack"), (ItemTypeEnum.Aircraft3Card, "A2_Cardpack"),
        (ItemTypeEnum.Aircraft6Card, "A5_Cardpack"),
    ];

    /// <summary>
    /// Eight kinds of five sizes make 40 ids, 1 to 40.
    /// </summary>
    public static int Count => Kinds.Length * Sizes;

    public static bool Has(int id) => id >= 1 && id <= Count;

    /// <summary>
    /// Id 7 gives (7 - 1) / 5 = 1, the second kind, Wing1Card. Ids must pass Has first.
    /// </summary>
    public static ItemTypeEnum TypeOf(int id) => Kinds[(id - 1) / Sizes].Type;

    /// <summary>
    /// The remainder is the size, counted from 1: id 7 gives 6 % 5 + 1 = 2, so "Cardwing1_P2".
    /// </summary>
    public static string PictureOf(int id) => $"{Kinds[(id - 1) / Sizes].Picture}{(id - 1) % Sizes + 1}";
}

public sealed class CSMyShop() : ClanRequest(Net.Events.MY_SHOP);

public sealed class CSShopReset() : ClanRequest(Net.Events.SHOP_RESET);

public sealed class CSShopBuyItem(int itemId) : ClanRequest(Net.Events.SHOP_BUY_ITEM)
{
    public int itemId = itemId;
}

/// <summary>Every answer of the clan shop brings the offer and the balance.</summary>
public abstract class ShopReply : ClanReply
{
    public Shop? shop;

    protected abstract News<ShopReply> Heard { get; }

    public override void OnData()
    {
        if (status == SUCCESS && shop != null)
        {
            (CachePvp.listShopItem, CachePvp.Medal) = (shop.shopItems, shop.medal);
            OnSuccess();
        }
        // Raised for refusals too, so that the screen can tell the player why.
        Raise(Heard, this);
    }

    protected virtual void OnSuccess() { }
}

public sealed class SCMyShop : ShopReply
{
    public static readonly News<ShopReply> News = new(nameof(EventName.Shop.MyShop));

    protected override News<ShopReply> Heard => News;

    public override string GetEvent() => Net.Events.MY_SHOP;
}

public sealed class SCShopReset : ShopReply
{
    public static readonly News<ShopReply> News = new(nameof(EventName.Shop.ShopReset));

    public const int NOT_ENOUGH_MEDAL = 2, NOT_ENOUGH_RESET_QUOTA = 3;

    private const string Topic = "shop";

    protected override News<ShopReply> Heard => News;

    /// <summary>Asked twice on a slow line it still costs once.</summary>
    public static void Ask() => ClanDeals.Ask(Topic, new CSShopReset());

    public override string GetEvent() => Net.Events.SHOP_RESET;

    public override void OnData()
    {
        // The result is dropped because a reset grants nothing; closing only ends the deal,
        // whether or not it succeeded.
        _ = ClanDeals.Close(Topic);
        base.OnData();
    }
}

public sealed class SCShopBuyItem : ShopReply
{
    public static readonly News<ShopReply> News = new(nameof(EventName.Shop.ShopBuyItem));

    public const int NOT_ENOUGH_MEDAL = 2, ITEM_NOT_IN_SHOP = 3, ITEM_SOLD_OUT = 4;

    public int itemId;

    private bool _isOwed;

    protected override News<ShopReply> Heard => News;

    public static void Ask(int itemId) => ClanDeals.Ask(TopicOf(itemId), new CSShopBuyItem(itemId));

    public override string GetEvent() => Net.Events.SHOP_BUY_ITEM;

    public override void OnData() => Prefs.Together(() =>
    {
        // Must come before the base call, which leads to OnSuccess, where this flag is read.
        _isOwed = ClanDeals.Close(TopicOf(itemId));
        base.OnData();
    });

    protected override void OnSuccess()
    {
        // Goods are granted only if the deal was still owed, the id is in the catalogue and the
        // returned offer lists the item. The quantity comes from that offer, not from what was
        // shown when the player pressed.
        if (_isOwed && ClanGoods.Has(itemId) && shop!.shopItems?.Find(item => item.id == itemId) is { } bought)
            ClanPrizes.Grant([new((int)ClanGoods.TypeOf(itemId), bought.quantity)], Why_SourceSink.ClanShop, Where_SourceSink.BuyItem,
                Where_SourceSink.BuyItem);
    }

    /// <summary>
    /// Each item has a topic of its own, such as "goods 7", so a reply closes only the deal for the
    /// item it names.
    /// </summary>
    private static string TopicOf(int itemId) => $"goods {itemId}";
}
