namespace Quorvel.Game.Events;

/// <summary>The face of a pack's button: the sign of what it costs, the price, and a product's VIP points.</summary>
public sealed class SaleButton : Behaviour
{
    private const float Margin = 14;

    public Picture Sign = null!;
    public Label Price = null!;
    public Label? Points;

    /// <summary>What an exchange is paid with.</summary>
    [PictureName] public string Currency = "icon_gold";

    public void Show(EventSale sale)
    {
        Sign.Object.Active = sale.Key is EventSale.Gem or EventSale.Ads or EventSale.Exchange;
        Sign.Sprite = sale.Key switch { EventSale.Gem => "icon_gem", EventSale.Ads => "sign_video", _ => Currency };
        ClipSign.Show(Sign, sale.Key == EventSale.Ads, isForMembers: !sale.MembersSkipVideo);
        Price.Text = sale.PriceText;
        FitPrice();
        Points?.Object.Parent!.Active = sale.IsProduct;
        Points?.Text = $"{Products.VipPoints.GetValueOrDefault(sale.Key)}";
    }

    // Some languages have a long word for "watch".
    private void FitPrice()
    {
        var width = Price.PrintedSize.X + (Sign.Object.Active ? Sign.Size.X : 0);
        Price.Object.Parent!.LocalScale = new Vector2(MathF.Min(1, (Object.Need<Widget>().Size.X - 2 * Margin) / MathF.Max(1, width)));
    }
}
