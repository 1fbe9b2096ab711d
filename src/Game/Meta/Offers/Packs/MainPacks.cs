/*
 * Three popups that leave buying and claiming to PackPopup and supply what differs: which offers
 * of quorvelPack are theirs, told by key, what the reports call them, and what a purchase records.
 * PackPopup calls OnBought after it has closed the offer and before it claims the rewards.
 */
namespace Quorvel.Game.Meta;

/// <summary>The pack for beginners.</summary>
public sealed class PopupStarterPack : PackPopup<PopupStarterPack>
{
    protected override IEnumerable<ItemShop> Offers => IAPPackManager.Instance.quorvelPack.Where(offer => ShopDataKey.isStarterPack(offer.key));
    protected override string ItemName => "starter pack";
    /// <summary>
    /// Books the rewards under their own place; the other two packs keep BuyIAP.
    /// </summary>
    protected override Where_SourceSink Place => Where_SourceSink.StarterPack;

    protected override void OnBought()
    {
        CacheGame.SetPurchasedStarterPack(1);
        // Stands while PackPopup claims the rewards; its EndContext call comes after that.
        IAPTriggerEventSystem.Instance.why = SCSendIAPTriggerData.popup_starter_pack;
    }
}

/// <summary>The pack for those who have come some way.</summary>
public sealed class PopupVipPack : PackPopup<PopupVipPack>
{
    protected override IEnumerable<ItemShop> Offers => IAPPackManager.Instance.quorvelPack.Where(offer => ShopDataKey.isVipPack(offer.key));
    protected override string ItemName => "vip pack";

    protected override void OnBought()
    {
        CacheGame.SetPurchasedVIPPack(1);
        IAPTriggerEventSystem.Instance.why = SCSendIAPTriggerData.popup_vip_pack;
    }
}

/// <summary>The pack that also brings more health and spares the videos, for good.</summary>
public sealed class PopupPremiumPack : PackPopup<PopupPremiumPack>
{
    protected override IEnumerable<ItemShop> Offers => IAPPackManager.Instance.quorvelPack.Where(offer => ShopDataKey.isPremiumPack(offer.key));
    protected override string ItemName => "Premium Pack";

    protected override void OnBought() => OrrinCacheGame.SetAlreadyPurchasePremiumPack(1);
}
