namespace Quorvel.Game.Meta;

/// <summary>A pack of gems was bought.</summary>
public sealed class CSShopGoldGem : CSMessage
{
    public string productId = "";

    /// <summary>The percent that its tile showed.</summary>
    public int sale;

    public override string GetEvent() => Net.Events.IAP_SHOP_GOLD_GEM_SALE;
}

/// <summary>What each pack of gold and gems is worth for its price, in percent.</summary>
public sealed class SCShopGoldGem : SCMessage
{
    public const int NoSale = 100, Double = 200;

    public int[]? packSaleGold, packSaleGem;
    public int saleGoldStatus, saleGemStatus;

    public override string GetEvent() => Net.Events.IAP_SHOP_GOLD_GEM_SALE;

    public override void OnData()
    {
        if (status == ERROR || packSaleGold == null) return;
        (RoyaltyCache.PackSaleGold, RoyaltyCache.SaleGoldStatus) = ([.. packSaleGold], saleGoldStatus);
        if (packSaleGem == null) return;
        (RoyaltyCache.PackSaleGem, RoyaltyCache.SaleGemStatus) = ([.. packSaleGem], saleGemStatus);
        Messages.Send(MessageID.ON_SHOW_EFFECT_GEM_SALE);
    }
}
