namespace Quorvel.Game.Events;

/// <summary>The face of a pack's button: the sign of what it costs, the price, and a product's VIP points.</summary>
public sealed class SaleButton : Behaviour
{
    public Picture Sign = null!;
    public Label Price = null!;
    public Label? Points;

    /// <summary>What an exchange is paid with.</summary>
    [PictureName] public string Currency = "icon_gold";

    public void Show(EventSale sale)
    {
        Sign.Object.Active = sale.Key is EventSale.Gem or EventSale.Ads or EventSale.Exchange;
        Sign.Sprite = sale.Key switch { EventSale.Gem => "icon_gem", EventSale.Ads => "sign_video", _ => Currency };
        Price.Text = sale.PriceText;
        Points?.Object.Parent!.Active = sale.IsProduct;
        Points?.Text = $"{Products.VipPoints.GetValueOrDefault(sale.Key)}";
    }
}
