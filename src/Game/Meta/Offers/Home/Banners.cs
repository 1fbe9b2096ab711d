namespace Quorvel.Game.Meta;

/// <summary>Shows one running offer, drawn by chance, and draws again when a pack is bought or ends.</summary>
public sealed class ShowPackBanner : Behaviour
{
    private const int BaseLayer = 26501;

    /// <summary>The short kinds of offers, and for each the element that shows it.</summary>
    public string[] Kinds = [];

    public SceneObject[] newElement = [];

    protected override void OnEnable()
    {
        Listen(MessageID.ON_BUY_PACK_BANNER, _ => Draw());
        Draw();
    }

    protected override void OnDisable() => Hide();

    private void Hide()
    {
        foreach (var element in newElement) element.Active = false;
    }

    private SceneObject? ElementOf(ItemShop offer) => newElement.ElementAtOrDefault(Array.IndexOf(Kinds, ShopDataKey.simpleKey(offer.key)));

    private void Draw()
    {
        Hide();
        var packs = IAPPackManager.Instance;
        var offers = packs.quorvelPack.Concat(packs.listUpgrade).Concat(packs.listEvolve).Where(offer => offer.IsActive() && ElementOf(offer) != null).ToList();
        if (offers.Count == 0) return;
        var drawn = offers[Rng.Looks.Range(0, offers.Count)];
        var element = ElementOf(drawn)!;
        element.Active = true;
        element.Need<ElementTabHotShop2>().Advertise(drawn, BaseLayer);
    }
}

/// <summary>Shows, once, an unlock offer or one of the starter, VIP and premium packs.</summary>
public sealed class ShowPackBannerInGame : Behaviour
{
    private const int BaseLayer = 150, LastLevelWithout = 3;

    private static readonly string[] MainPacks = [ShopDataKey.starter_pack, ShopDataKey.vip_pack, ShopDataKey.premium_pack];

    /// <summary>The keys of offers, and for each the template that shows it.</summary>
    public string[] Keys = [];

    public SceneObject[] Banners = [];
    public SceneObject groupBanner = null!;

    private bool _isOnennable;

    protected override void OnEnable()
    {
        if (_isOnennable || CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL) <= LastLevelWithout) return;
        _isOnennable = true;
        var packs = IAPPackManager.Instance;
        var unlocks = packs.listUnlock.FindAll(offer => offer.remainTime >= 1 && offer.IsActive());
        if (Rng.Looks.Chance(0.5f) && unlocks.Count > 0) Show(ShopDataKey.unlock_aircraft_pack, unlocks[Rng.Looks.Range(0, unlocks.Count)]);
        else if (MainPacks.Skip(Rng.Looks.Range(0, MainPacks.Length)).Select(packs.ActivePack).FirstOrDefault(offer => offer != null) is { } main) Show(main.key, main);
    }

    private void Show(string key, ItemShop offer) => Banners.ElementAtOrDefault(Array.IndexOf(Keys, key))?.Copy(groupBanner).Need<ElementTabHotShop2>().Advertise(offer, BaseLayer);
}
