/*
 * Shows and sells a pack of gold, gems and energy in two variants that differ only in their item
 * name and sample figures. With an offer, the labels and the goods come from it; without one,
 * OnEnable fills the window from the sample. The sample is for display alone, as a purchase grants
 * the rewards of Offer.
 */
namespace Quorvel.Game.Meta;

/// <summary>Gold, gems and energy; the offer's own reward starts the days of perks.</summary>
public abstract class PremiumPackPopup<T>(string itemName, (int Gold, int Gem, int Energy, string Product, int Sale) sample) : OfferPopup<T>
    where T : PremiumPackPopup<T>
{
    public Label l_Gold = null!, l_Gem = null!, l_Energy = null!, lAbout = null!;

    protected override IEnumerable<ItemShop> Offers => Advertised(ShopDataKey.isPremiumPack);

    protected override void OnEnable()
    {
        base.OnEnable();
        // Filled before the check for an offer, so the text about days and health bonus appears in
        // either case.
        lAbout.Text = ScriptLocalization.pack_about_premium.Replace("%{days}", $"{GameContext.EXPIRED_TIME_PREMIUM_PACK}")
            .Replace("%{percent}", PercentText.Number(RoyaltyBonus.Health));
        if (Offer != null) return;
        View.Price.Show(sample.Product, sample.Sale);
        // A makeshift offer carries the sample through the same Setup. It is not stored as Offer.
        Setup(new ItemShop { rewards = [new(ItemTypeEnum.Gold, sample.Gold), new(ItemTypeEnum.Gem, sample.Gem), new(ItemTypeEnum.Energy, sample.Energy)] });
    }

    public void OnClickBuyIAP()
    {
        if (!PackSeller.MayBuy()) return;
        SoundManager.SoundClickButton();
        Sell(itemName);
    }

    protected override void Setup(ItemShop offer)
    {
        l_Gold.ShowAmount(offer.rewards, ItemTypeEnum.Gold);
        l_Gem.ShowAmount(offer.rewards, ItemTypeEnum.Gem);
        l_Energy.ShowAmount(offer.rewards, ItemTypeEnum.Energy);
    }

    protected override void OnPurchaseSucceed(string productName, string transitionID)
    {
        PackSeller.Grant(this, Offer!.rewards, Why_SourceSink.PurchaseIAP, Where_SourceSink.PremiumPack, PackSeller.DetailOf(transitionID));
        PackSeller.TellReceived(PackSeller.Lines(Offer.rewards), PackSeller.SecondsToToast);
    }
}

/// <summary>The premium pack.</summary>
public sealed class PopupPremiumPack() : PremiumPackPopup<PopupPremiumPack>("Premium Pack", premium_pack_data)
{
    /// <summary>
    /// Has to be static, because it is passed to the base constructor, where no instance field can
    /// be read.
    /// </summary>
    private static readonly (int, int, int, string, int) premium_pack_data = (200000, 2000, 20000, ShopDataKey.premium_pack, 89);
}

/// <summary>Its larger twin.</summary>
public sealed class PopupPremiumPack2() : PremiumPackPopup<PopupPremiumPack2>("Premium Pack 2", premium_pack_data2)
{
    private static readonly (int, int, int, string, int) premium_pack_data2 = (500000, 7000, 50000, ShopDataKey.premium_pack, 50);
}
