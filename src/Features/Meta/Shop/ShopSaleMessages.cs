/*
 * Holds the stock of the random shop and the three messages that carry it: one with the shop
 * alone, one after buying an item and one after a reset. Each message names its network event
 * through GetEvent, and its OnData passes the whole message on under the News of its own type.
 * Nothing is kept or applied here, so a listener has to take what it needs from the message it
 * gets.
 */
namespace Quorvel.Game.Meta;

/// <summary>The stock of the random shop, which has no screen.</summary>
public sealed class RandomShop
{
    public List<RandomShopItem> shopItems = [];
    public int resetPrice;
    public long timeToReset;
    public int resetRemain;
}

public sealed class RandomShopItem
{
    public int id;
    public string name = "";
    public int quantity, price, extraAmount;
    public bool sale, soldOut;
}

public sealed class SCMyRandomShop : SCMessage
{
    public static readonly News<SCMyRandomShop> News = new(nameof(EventName.RandomShop.MyRandomShop));

    /// <summary>
    /// May be null, so a listener must check it before reading the stock.
    /// </summary>
    public RandomShop? shop;

    public override string GetEvent() => Net.Events.MY_RANDOM_SHOP;

    public override void OnData() => Messages.Send(News, this);
}

public sealed class SCRandomShopBuyItem : SCMessage
{
    public static readonly News<SCRandomShopBuyItem> News = new(nameof(EventName.RandomShop.RandomShopBuyItem));

    public const int ITEM_NOT_IN_SHOP = 3, ITEM_SOLD_OUT = 4;

    public int itemId;
    public RandomShop? randomShop;

    public override string GetEvent() => Net.Events.RANDOM_SHOP_BUY_ITEM;

    public override void OnData() => Messages.Send(News, this);
}

public sealed class SCRandomShopReset : SCMessage
{
    public static readonly News<SCRandomShopReset> News = new(nameof(EventName.RandomShop.RandomShopReset));

    public const int NOT_ENOUGH_RESET_QUOTA = 3;

    public RandomShop? shop;

    public override string GetEvent() => Net.Events.RANDOM_SHOP_RESET;

    public override void OnData() => Messages.Send(News, this);
}
