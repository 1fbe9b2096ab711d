namespace Quorvel.Game.Meta;

/// <summary>What the card shop holds for one player: the day's items, then the week's.</summary>
public sealed class ShopCard
{
    public const int Daily = 0, Weekly = 1;

    public List<ShopCardItem> cardItems = [];

    /// <summary>Gems for a refresh, seconds until the free one, and the paid ones that are left.</summary>
    public int dayPrice;

    public long dayResetTime;
    public int dayResetCount, weekPrice;
    public long weekResetTime;
    public int weekResetCount;

    public int PriceOf(int type) => type == Daily ? dayPrice : weekPrice;

    public int ResetsLeft(int type) => type == Daily ? dayResetCount : weekResetCount;
}

public sealed class ShopCardItem
{
    public const int ForGold = 0;

    /// <summary>The type is an <see cref="ItemTypeEnum"/>; every currency but gold is gems.</summary>
    public int id, type, quantity, price, currency, extraAmount;

    public bool sale, soldOut;

    public int FinalQuantity() => sale ? quantity + extraAmount : quantity;
}

public sealed class CSShopCard : CSMessage
{
    public override string GetEvent() => Net.Events.ON_RANDOM_SHOP_CARD;
}

public sealed class SCShopCard : SCMessage
{
    public static readonly News<SCShopCard> News = new(Net.Events.ON_RANDOM_SHOP_CARD);

    public ShopCard? shop;

    public override string GetEvent() => Net.Events.ON_RANDOM_SHOP_CARD;

    public override void OnData()
    {
        if (status != SUCCESS || shop == null) return;
        CardShopDeals.Current.OnShop(shop);
        Messages.Send(News, this);
    }
}

public sealed class CSShopCardItem : CSMessage
{
    public int itemId;

    public override string GetEvent() => Net.Events.ON_BUY_SHOP_CARD_ITEM;
}

public sealed class SCShopCardItem : SCMessage
{
    public static readonly News<SCShopCardItem> News = new(Net.Events.ON_BUY_SHOP_CARD_ITEM);

    public const int ITEM_NOT_IN_SHOP = 3, ITEM_SOLD_OUT = 4;

    public int itemId;

    public override string GetEvent() => Net.Events.ON_BUY_SHOP_CARD_ITEM;

    public override void OnData()
    {
        CardShopDeals.Current.OnBought(this);
        Messages.Send(News, this);
    }
}

public sealed class CSShopCardReset : CSMessage
{
    public int type;

    public override string GetEvent() => Net.Events.ON_RESET_SHOP_CARD;
}

public sealed class SCShopCardReset : SCMessage
{
    public static readonly News<SCShopCardReset> News = new(Net.Events.ON_RESET_SHOP_CARD);

    public ShopCard? shop;
    public int type;

    /// <summary>What this refresh costs: nothing when its period had ended just before.</summary>
    public int gems;

    public override string GetEvent() => Net.Events.ON_RESET_SHOP_CARD;

    public override void OnData()
    {
        CardShopDeals.Current.OnReset(this);
        if (status == SUCCESS && shop != null) Messages.Send(News, this);
    }
}
