/*
 * Shows the offers' widgets and popups with three sample packs. Show checks the name, opens a
 * room, sets the level and calls Tell before showing anything, because the packs are read from
 * IAPPackManager. Tell is public so that other screens can have the same packs.
 */
namespace Quorvel.Game.Meta;

/// <summary>
/// The offers with sample data: "Offers" has the widgets, "OfferRoyalty", "OfferDialog" and "OfferDialogShort", for who has too little, the popups.
/// </summary>
public sealed class OfferExhibits : IExhibitFamily
{
    private const int RowStep = 200;

    public bool Show(string name)
    {
        if (name == nameof(PopupRoyaltyVer2)) name = "OfferRoyalty";
        if (name is not ("Offers" or "OfferRoyalty" or "OfferDialog" or "OfferDialogShort")) return false;
        var room = PopupRoom.Open();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 12);
        Tell();
        if (name == "Offers") ShowWidgets(room.Object);
        if (name == "OfferRoyalty") OfferPopups.Show(OfferPopups.Royalty, null);
        // Both dialogs start the same purchase; the difference is the credit earned here first,
        // which the short one goes without.
        if (name == "OfferDialog") HouseCredit.EarnRuler(GameContext.TOTAL_WORLD);
        if (name is "OfferDialog" or "OfferDialogShort")
            IAPCallbackManager.Instance.BuyProduct(ShopDataKey.starter_pack, nameof(IAPCallbackManager.WherePurchase.shop));
        return true;
    }

    /// <summary>As if the server had told them, for whatever else shows offers.</summary>
    public static void Tell()
    {
        _ = IAPCallbackManager.Instance;
        IAPPackManager.Instance.quorvelPack = [Sample(ShopDataKey.starter_pack), Sample(ShopDataKey.premium_pack), Sample(ShopDataKey.royalty_pack)];
        // Comes after the list is replaced, so that the count is of the new packs.
        IAPPackManager.Instance.CountAnew();
    }

    private static ItemShop Sample(string key) => new()
    {
        key = key, productID = key, active = 1, buyNum = 1, save = 80, remainTime = 200_000, duration = 259_200, delaySlideTime = 3,
        rewards = [new(ItemTypeEnum.Gold, 3000), new(ItemTypeEnum.Gem, 30), new(ItemTypeEnum.Aircraft1Card, 20)],
    };

    private static void ShowWidgets(SceneObject room)
    {
        // The points are written while RestoreVip is 1, and it is put back to 0 afterwards; keep
        // the three lines together.
        CachePvp.RestoreVip = 1;
        CachePvp.myVipPoint = 72;
        CachePvp.RestoreVip = 0;
        string[] widgets = ["VipInShop", "PackCarousel", "PackBanner", "PackBannerInGame", "UnlockWorldRow"];
        for (var i = 0; i < widgets.Length; i++)
        {
            var widget = Templates.Spawn(widgets[i], room);
            // Centres five rows: 400, 200, 0, -200 and -400. A sixth widget would need another
            // middle than 2.
            widget.LocalPosition = new Vector2(0, (2 - i) * RowStep);
            widget.Get<UIItemUnlockWorld>()?.SetData(Sample("inapp_2usd"), 0);
        }
    }
}
