namespace Quorvel.Game.Meta;

/// <summary>Shows an offer: its name, picture, contents, time, points and price.</summary>
public sealed class PackView : Behaviour
{
    public Label Title = null!, Price = null!, OldPrice = null!, Sale = null!, Points = null!;
    public Picture Art = null!;
    public UIItemAdapter[] Contents = [];
    public TimeLeft Clock = null!;

    public void Show(ItemShop offer)
    {
        var slide = ItemShopWrapper.SlideOf(offer);
        var unit = offer.rewards is [var first, ..] && HangarUnit.IsKind(first) ? new HangarUnit(first, first.rewardAmount) : (HangarUnit?)null;
        Title.Text = slide == null ? unit?.Name ?? "" : slide.Name ?? ScriptLocalization.msg_vip_pack;
        Art.Sprite = slide?.Sprite ?? unit?.Picture ?? "box_gift";
        (Price.Text, OldPrice.Text, Sale.Text) = (YarroUtils.GetIapLocalizedPrice(offer.productID), YarroUtils.GetIapOriginPrice(offer.productID, offer.save), $"-{offer.save}%");
        OldPrice.Object.Active = Sale.Object.Parent!.Active = offer.save > 0;
        Points.Text = $"+{Products.VipPoints.GetValueOrDefault(offer.productID)}";
        Clock.CountTo(TimeServer.totalSeconds + offer.remainTime);
        for (var i = 0; i < Contents.Length; i++)
        {
            Contents[i].Object.Active = i < offer.rewards.Count;
            if (i < offer.rewards.Count) Contents[i].Create(offer.rewards[i]);
        }
    }
}
