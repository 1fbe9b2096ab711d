/*
 * Fills a pack's widgets from one offer; PackPopup calls Show when it takes an offer, and LooksOf
 * gives title and picture without needing a view.
 */
namespace Quorvel.Game.Meta;

/// <summary>Shows an offer: its name, picture, contents, time, points and price.</summary>
public sealed class PackView : Behaviour
{
    public Label Title = null!, Price = null!, OldPrice = null!, Sale = null!, Points = null!;
    public Picture Art = null!;
    public UIItemAdapter[] Contents = [];
    public TimeLeft Clock = null!;

    /// <summary>Those of its slide, or of the ship that it unlocks.</summary>
    public static (string Title, string Picture) LooksOf(ItemShop offer)
    {
        if (ItemShopWrapper.SlideOf(offer) is { } slide) return (slide.Name ?? ScriptLocalization.msg_vip_pack, slide.Sprite);
        // Looks at the first reward alone. One that is no hangar unit, or an empty list, gives a
        // blank title and the gift box.
        return offer.rewards is [var first, ..] && HangarUnit.IsKind(first) && new HangarUnit(first, first.rewardAmount) is var unit ? (unit.Name, unit.Picture) : ("", "box_gift");
    }

    public void Show(ItemShop offer)
    {
        (Title.Text, Art.Sprite) = LooksOf(offer);
        (Price.Text, OldPrice.Text, Sale.Text) = (YarroUtils.GetIapLocalizedPrice(offer.productID), YarroUtils.GetIapOriginPrice(offer.productID, offer.save), $"-{offer.save}%");
        OldPrice.Object.Active = Sale.Object.Parent!.Active = offer.save > 0;
        Points.Text = $"+{Products.VipPoints.GetValueOrDefault(offer.productID)}";
        // The clock gets an end time, not a span: at server second 1000 with 90 left, that is
        // 1090.
        Clock.CountTo(TimeServer.totalSeconds + offer.remainTime);
        for (var i = 0; i < Contents.Length; i++)
        {
            Contents[i].Object.Active = i < offer.rewards.Count;
            if (i < offer.rewards.Count) Contents[i].Create(offer.rewards[i]);
        }
    }
}
