using System.Collections;
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>The shop: three pages under their tabs. It is a tab of home, or is raised over any screen by <see cref="PopupGemShop"/>.</summary>
public sealed class TabShopNavigator : Behaviour, IShopPage
{
    private const float SecondsToOffer = 0.1f;
    private const int FirstLayerOfPacks = 30000, LayersOfShop = 500;
    private const float RoomForHomesTabs = 112, RoomBelowRaised = 16;

    public TabHotShop tabHotShop = null!;
    public TabCardShop tabRandomCardShop = null!;
    public TabGemShop tabGemShop = null!;
    public Button btnHotActiveUI = null!, btnCardActiveUI = null!, btnGemActiveUI = null!;
    public Widget Body = null!;

    private readonly List<ILayerManager> _layerManagers = [new UIPanelLayerManager(), new ParticleLayerManger(), new SpriteMaskLayerManager(),
        new SpineLayerManager()];
    private bool _knowsLayers, _isRaised;
    private TabShopType _type;

    // The page that it showed as home's tab when it was raised.
    private TabShopType? _wayBack;

    /// <summary>Where popups lie that the raised shop opens.</summary>
    public static int layerFromCurrencyBar { get; private set; } = FirstLayerOfPacks;

    public static bool isActiveFromCurrencyBar => Shown is { _isRaised: true };

    /// <summary>The shop that is on screen.</summary>
    public static TabShopNavigator? Shown => Center.Instance.Get<TabShopNavigator>().OrNull();

    /// <summary>The same, unless a popup covers it.</summary>
    public static TabShopNavigator? InFront => Shown is { IsInFront: true } shop ? shop : null;

    public bool IsInFront => PopupStack.PopupStackCount > 0 && PopupStack.Peek() is PopupHome or PopupGemShop or PopupGoldShop;

    public int? RaisedLayer => _isRaised ? layerFromCurrencyBar : null;

    public ITabNavigator? currentTab { get; private set; }

    protected override void OnEnable() => Center.Instance.Add(this);

    protected override void OnDisable()
    {
        if (Center.Instance.Get<TabShopNavigator>() == this) Center.Instance.Remove<TabShopNavigator>();
    }

    /// <summary>Lifts a popup above the raised shop.</summary>
    public static T Raised<T>(T popup) where T : BasePopup<T> => isActiveFromCurrencyBar ? popup.SetPanelLayerTemporary(layerFromCurrencyBar) : popup;

    /// <summary>Gold has no page of its own.</summary>
    public void SetOpenType(TabShopType type)
    {
        _type = type is TabShopType.Card or TabShopType.Gem ? type : TabShopType.Hot;
        (btnHotActiveUI.Selected, btnCardActiveUI.Selected, btnGemActiveUI.Selected) = (_type == TabShopType.Hot, _type == TabShopType.Card,
            _type == TabShopType.Gem);
        Body.Bottom = _isRaised ? RoomBelowRaised : RoomForHomesTabs;
        if (currentTab != PageOf(_type)) currentTab?.DeActive();
        (currentTab = PageOf(_type)).Active();
    }

    public void Active()
    {
        Object.Active = true;
        if (currentTab == null) SetOpenType(_type);
        OfferOfThisCountry();
    }

    private void OfferOfThisCountry()
    {
        if (IAPPackManager.Instance.listGeoPack is [{ remainTime: > 0 } geo, ..] && HouseStore.Affords(geo.productID)) Run(OfferAtRest(geo));
    }

    public void DeActive()
    {
        currentTab?.DeActive();
        (currentTab, Object.Active) = (null, false);
    }

    public void PointAt(ResourceType currency) => tabGemShop.PointAt(currency);

    public void OnClickBtnHot() => OnClickBtnTab(TabShopType.Hot);

    public void OnClickBtnCard() => OnClickBtnTab(TabShopType.Card);

    public void OnClickBtnGem() => OnClickBtnTab(TabShopType.Gem);

    public void OnClickBtnTab(TabShopType type)
    {
        if (PageOf(type) == currentTab || PopupStageManager.isWaiting) return;
        SoundManager.PlayClickButton();
        SetOpenType(type);
    }

    public void ActiveFromCurrencyBar()
    {
        if (!_isRaised) _wayBack = Object.ActiveInTree ? _type : null;
        if (!_knowsLayers) _layerManagers.ForEach(manager => manager.Init(Object));
        (_knowsLayers, _isRaised, layerFromCurrencyBar) = (true, true, PopupGemShop.deltaLayer + LayersOfShop);
        LayerManager.SetLayer(_layerManagers, PopupGemShop.deltaLayer);
        Object.GetInChildren<PanelVipInShop>(alsoInactive: true)?.layerFromCurrencyBar = layerFromCurrencyBar;
        // Whoever raises it names the page next: the usual one would be built for nothing.
        Object.Active = true;
        OfferOfThisCountry();
    }

    public void DeactiveFromCurrencyBar()
    {
        _isRaised = false;
        _layerManagers.ForEach(manager => manager.Reset());
        Object.GetInChildren<PanelVipInShop>(alsoInactive: true)?.layerFromCurrencyBar = null;
        if (_wayBack is { } page) SetOpenType(page);
        else DeActive();
    }

    private static IEnumerator OfferAtRest(ItemShop geo)
    {
        // First the shop stands, then the offer is made, then it shows: all in one frame would be felt.
        yield return Wait.RealSeconds(SecondsToOffer);
        _ = PopupRegistry.Current?.GetPopup(typeof(PopupGeoPack));
        yield return null;
        while (PopupStageManager.isWaiting) yield return null;
        if (OfferPopups.Prepare(nameof(PopupGeoPack), geo) is PopupGeoPack popup) Raised(popup).ShowPopup();
    }

    private ITabNavigator PageOf(TabShopType type) => type switch { TabShopType.Card => tabRandomCardShop, TabShopType.Gem => tabGemShop, _ => tabHotShop };
}
