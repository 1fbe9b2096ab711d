namespace Quorvel.Game.Meta;

/// <summary>Sells an offer that the hangar has asked the server for.</summary>
public abstract class HangarPackPopup<T> : PackPopup<T> where T : HangarPackPopup<T>
{
    protected override string PurchaseKeyOf(ItemShop offer) => offer.data;

    protected override void OnBought() => Messages.Send(MessageID.ON_BUY_PACK_BANNER, delay: 0.1f);
}

/// <summary>Gold or energy for a player who has run short.</summary>
public sealed class PopupUpgradePack : HangarPackPopup<PopupUpgradePack>
{
    private static readonly PerRun<List<ItemShop>> Cached = new(() => []);

    /// <summary>Offers that the server has agreed to, and that have not been shown yet.</summary>
    public static List<ItemShop> cachedItemShops => Cached.Value;

    protected override IEnumerable<ItemShop> Offers => IAPPackManager.Instance.listUpgrade;
    protected override string ItemName => "upgrade_pack";
}

/// <summary>The cards that a ship, drone or wing lacks for its next rank.</summary>
public sealed class PopupEvolvePack : HangarPackPopup<PopupEvolvePack>, IEvolvePackPopup
{
    private static readonly PerRun<List<ItemShop>> Cached = new(() => []);

    /// <summary>Offers that the server has agreed to, and that have not been shown yet.</summary>
    public static List<ItemShop> cachedItemShops => Cached.Value;

    protected override IEnumerable<ItemShop> Offers => IAPPackManager.Instance.listEvolve;
    protected override string ItemName => "evolve_pack";
}
