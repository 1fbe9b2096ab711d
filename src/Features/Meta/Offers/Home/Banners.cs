namespace Quorvel.Game.Meta;

/// <summary>Shows one running offer, as its row in the shop does, until the offer is over.</summary>
public abstract class OfferBanner(int baseLayer) : Behaviour
{
    private ElementTabHotShop2? _row;

    protected static IAPPackManager Packs => IAPPackManager.Instance;

    /// <summary>Nobody has asked for it, so it is only shown to who could pay.</summary>
    protected static bool IsWithinReach(ItemShop offer) => offer.IsActive() && HouseStore.Affords(offer.productID);

    /// <summary>All that it may show.</summary>
    protected abstract IEnumerable<ItemShop> Offers { get; }

    protected override void OnEnable()
    {
        Listen(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER, _ => Follow());
        Follow();
    }

    protected void Show(SceneObject element, ItemShop offer)
    {
        element.Active = true;
        _row = element.Need<ElementTabHotShop2>();
        _row.Advertise(offer, baseLayer);
    }

    protected void Hide()
    {
        _row?.Object.Active = false;
        _row = null;
    }

    protected virtual void OnOver() => Hide();

    // Each list of the server brings new records.
    private void Follow()
    {
        if (_row is not { itemshop: var shown } row) return;
        if (Offers.FirstOrDefault(offer => (offer.key, offer.data) == (shown.key, shown.data) && offer.IsActive()) is { } newest)
            row.Advertise(newest, baseLayer);
        else OnOver();
    }
}

/// <summary>Shows one running offer, drawn by chance, and draws again when a pack is bought or ends.</summary>
public sealed class ShowPackBanner() : OfferBanner(26501)
{
    /// <summary>The short kinds of offers, and for each the element that shows it.</summary>
    public string[] Kinds = [];

    public SceneObject[] newElement = [];

    protected override IEnumerable<ItemShop> Offers => [.. Packs.quorvelPack, .. Packs.listUpgrade, .. Packs.listEvolve];

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(MessageID.ON_BUY_PACK_BANNER, _ => Draw());
        Draw();
    }

    protected override void OnDisable() => Hide();

    protected override void OnOver() => Draw();

    private SceneObject? ElementOf(ItemShop offer) => newElement.ElementAtOrDefault(Array.IndexOf(Kinds, ShopDataKey.simpleKey(offer.key)));

    private void Draw()
    {
        Hide();
        var offers = Offers.Where(offer => PackSeller.HasStore && IsWithinReach(offer) && ElementOf(offer) != null).ToList();
        if (offers.Count > 0 && offers[Rng.Looks.Range(0, offers.Count)] is var drawn) Show(ElementOf(drawn)!, drawn);
    }
}

/// <summary>Shows, once, an unlock offer or one of the starter, VIP and premium packs.</summary>
public sealed class ShowPackBannerInGame() : OfferBanner(150)
{
    private const int LastLevelWithout = 3;

    private static readonly string[] MainPacks = [ShopDataKey.starter_pack, ShopDataKey.vip_pack, ShopDataKey.premium_pack];

    /// <summary>The keys of offers, and for each the template that shows it.</summary>
    public string[] Keys = [];

    public SceneObject[] Banners = [];
    public SceneObject groupBanner = null!;

    private bool _isOnennable;

    protected override IEnumerable<ItemShop> Offers => [.. Packs.listUnlock, .. Packs.quorvelPack];

    protected override void OnEnable()
    {
        base.OnEnable();
        if (_isOnennable || !PackSeller.HasStore || CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL) <= LastLevelWithout) return;
        _isOnennable = true;
        var unlocks = Packs.listUnlock.FindAll(offer => offer.remainTime >= 1 && IsWithinReach(offer));
        if (Rng.Looks.Chance(0.5f) && unlocks.Count > 0) Show(ShopDataKey.unlock_aircraft_pack, unlocks[Rng.Looks.Range(0, unlocks.Count)]);
        else if (MainPacks.Skip(Rng.Looks.Range(0, MainPacks.Length)).Select(Packs.ActivePack).OfType<ItemShop>().FirstOrDefault(IsWithinReach) is { } main)
            Show(main.key, main);
    }

    private void Show(string key, ItemShop offer)
    {
        if (Banners.ElementAtOrDefault(Array.IndexOf(Keys, key)) is { } template) Show(template.Copy(groupBanner), offer);
    }
}
