/*
 * Builds the shop page's list of offers and keeps it in step with the pack data. Enabling the page
 * and each message of new data take the same path: rows let go of their clocks, a running build
 * stops and InitListElement starts over. It goes through the pack table, then the server's offers
 * step by step, then the unlock offers and the daily row, and notes in a set the keys it has
 * shown. Rows live in _rows and are reused by key; those not noted are destroyed at the end.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>The template of some kinds of rows.</summary>
[SettingsGroup]
public sealed class HotRowKind
{
    /// <summary>
    /// Each key here gets the template in Row; if two entries hold the same key, TemplateOf takes
    /// the first.
    /// </summary>
    public string[] Keys = [];
    [TemplateName] public string Row = "";
}

/// <summary>The shop's first page: a row for each offer that runs, the most important first.</summary>
public sealed partial class TabHotShop : Behaviour, ITabNavigator
{
    private const string key_daily_pack = "dailyPack";
    private const string BossSlayer = "bossSlayerPack";
    private const int LastLevelOfNewPlayers = 20;

    /// <summary>By the number of a row of the pack table.</summary>
    public List<HotRowKind> elementPrefabs = [];

    /// <summary>By the short key of an offer.</summary>
    public List<HotRowKind> newElementPrefabs = [];

    public Grid elementsGrid = null!;
    public SceneObject Carousel = null!, Empty = null!;
    public Label WhyEmpty = null!;

    private readonly Dictionary<string, IElementTabHotShop> _rows = [];
    private Routine? _build;
    private bool _sortsByFirst;

    private int layer => Object.GetInParent<TabShopNavigator>()?.Get<Panel>()?.SortingOrder ?? 0;

    protected override void OnWake() => elementsGrid.Sorting = (a, b) => PlaceOf(a).CompareTo(PlaceOf(b));

    protected override void OnEnable()
    {
        Listen(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER, OnUpdatePackDataFromServer);
        OnUpdatePackDataFromServer(null);
    }

    protected override void OnDisable() => DeActiveElements();

    public void Active() => Object.Active = true;

    public void DeActive() => Object.Active = false;

    public void OnUpdatePackDataFromServer(Message? message)
    {
        Carousel.Active = PackSeller.HasStore && HomePackSlide.RunningOffers().Count > 0;
        DeActiveElements();
        // The old build must end before the next begins, or both would change _rows and the grid.
        // ActiveElements then lets the rows that already exist follow their clocks again.
        Stop(_build);
        _build = Run(InitListElement());
        ActiveElements();
    }

    public void ActiveElements()
    {
        foreach (var row in _rows.Values) row.OnActive();
        reposition();
    }

    public void DeActiveElements()
    {
        foreach (var row in _rows.Values) row.OnDeActive();
    }

    /// <summary>Makes sure that there is a row of that kind under the key, or that there is none.</summary>
    public IElementTabHotShop? InitPack(bool active, string key, string templateKey) => Keep(key, active ? TemplateOf(newElementPrefabs, templateKey) : null);

    public void reposition() => elementsGrid.Arrange();

    private static string? TemplateOf(List<HotRowKind> kinds, string key) => kinds.Find(kind => kind.Keys.Contains(key))?.Row;

    /// <summary>
    /// Takes only the second gold pack, and only the first of the unlock words and of tier two; a
    /// list too short gives none. This is the order of building, while PlaceOf decides the order on
    /// the page.
    /// </summary>
    private static List<ItemShop> OffersOf(IAPPackManager packs) =>
    [
        .. packs.quorvelPack, .. packs.listUpgrade, .. packs.listEvolve, .. packs.packSupportGold.Skip(1).Take(1), .. packs.listShopUnlockWord.Take(1),
        .. packs.dictEventPack.Values.SelectMany(list => list).OfType<ItemShop>(), .. packs.tier2Pack.Take(1),
    ];

    /// <summary>
    /// Two upgrade offers with one key but different main rewards get a row each. Other offers that
    /// share a key share a row, and the last one shown fills it.
    /// </summary>
    private static string KeyOf(ItemShop offer) =>
        ShopDataKey.isUpgradePack(offer.key) || ShopDataKey.isEvolvePack(offer.key)
            ? offer.key + ElementTabHotShop2.MainRewardOf(offer)?.rewardString : offer.key;

    // One offer a step, so that a long list opens without a hitch.
    private IEnumerator InitListElement()
    {
        // The level must pass 20 for sorting by First: 20 still sorts by Second, 21 by First.
        var (packs, kept) = (IAPPackManager.Instance, new HashSet<string>());
        (_sortsByFirst, Empty.Active) = (CacheGame.GetMaxLevel3Difficult() > LastLevelOfNewPlayers, false);
        // The first list appears whole: each new row would push the others about.
        if (_rows.Count == 0) elementsGrid.Alpha = 0;
        foreach (var pack in packs.ListPackInfo.Where(pack => PackSeller.HasStore && pack.IsActive()))
        {
            // Without a template for the index, Keep removes any old row and answers null, and the
            // pack is skipped.
            if (Keep($"{pack.Index}", TemplateOf(elementPrefabs, $"{pack.Index}")) is not ElementTabHotShop row) continue;
            row.CreateElement(pack, layer);
            row.OnActive();
            kept.Add($"{pack.Index}");
        }

        yield return null;
        foreach (var offer in OffersOf(packs))
        {
            // Only an offer that was shown costs a step; the others are passed over at once.
            if (!Show(offer, KeyOf(offer), ShopDataKey.simpleKey(offer.key), kept)) continue;
            reposition();
            yield return null;
        }

        foreach (var offer in packs.listUnlock)
            if (offer is { duration: > 0, rewards: [var unit, ..] })
                Show(offer, $"{unit.rewardString}_{unit.rewardAmount}", ShopDataKey.unlock_aircraft_pack, kept);
        if (InitPack(packs.listDailyPack.Count > 0, key_daily_pack, key_daily_pack) != null) kept.Add(key_daily_pack);
        // The keys are copied to a list first, because Keep removes from _rows during the loop.
        foreach (var gone in _rows.Keys.Except(kept).ToList()) Keep(gone, template: null);

        Empty.Active = !_rows.Values.Any(row => row.go.Active);
        WhyEmpty.Text = NetManager.Instance.IsOnline ? ScriptLocalization.shop_no_offers : ScriptLocalization.list_no_connection;
        reposition();
        elementsGrid.Alpha = 1;
    }

    private bool Show(ItemShop offer, string key, string kind, HashSet<string> kept)
    {
        // A lane of the boss slayer's costs nothing.
        if (kind.Length == 0 || !offer.IsActive() || (!PackSeller.HasStore && kind != BossSlayer)) return false;
        if (InitPack(active: true, key, kind) is not ElementTabHotShop2 row)
        {
            Log.Error($"[NO ELEMENT WITH KEY :{key} & KEY SIMPLE: {kind}]");
            return false;
        }

        row.Advertise(offer, layer);
        kept.Add(key);
        return true;
    }

    private IElementTabHotShop? Keep(string key, string? template)
    {
        // A row already under the key is kept whatever the template; the template matters only for
        // a new key.
        if (template != null) return _rows[key] = _rows.GetValueOrDefault(key) ?? Templates.Spawn(template, elementsGrid.Object).Need<IElementTabHotShop>();
        if (!_rows.Remove(key, out var row)) return null;
        row.go.Active = false;
        // The row drops its clock in its own OnDestroy, so nothing needs to unsubscribe it here.
        row.go.Destroy();
        return null;
    }

    /// <summary>
    /// Tuples compare item by item and false comes before true, so running offers lead, then the
    /// lower priority, then the lower premium. (false, 5, 0) stands before (false, 5, 1), and both
    /// before (true, 1, 0).
    /// </summary>
    private (bool IsOver, int Priority, int Premium) PlaceOf(SceneObject row)
    {
        var place = row.Need<IElementTabHotShop>().Priority;
        return (!place.Active, _sortsByFirst ? place.First : place.Second, place.Premium);
    }
}
