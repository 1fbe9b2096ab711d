namespace Quorvel.Game.Meta;

/// <summary>A product's price, and where the template has them its price before the sale, the sale's badge and its VIP points.</summary>
public sealed class PackPrice : Behaviour
{
    public Label lPrice = null!;
    public Label? lPriceOrigin, lSale, lVipPoint;

    public void Show(ItemShop offer) => Show(offer.productID, offer.save);

    /// <param name="points">None shows those that the product is credited with.</param>
    public void Show(string product, int save = 0, int? points = null)
    {
        var isOnSale = save is > 0 and < 100;
        lPrice.Text = YarroUtils.GetIapLocalizedPrice(product);
        lVipPoint?.Text = $"{points ?? Products.VipPoints.GetValueOrDefault(product)}";
        lPriceOrigin?.Object.Active = isOnSale;
        if (isOnSale) lPriceOrigin?.Text = YarroUtils.GetIapOriginPrice(product, save);
        lSale?.Object.Parent!.Active = isOnSale;
        lSale?.Text = PercentText.Of(save);
    }
}
