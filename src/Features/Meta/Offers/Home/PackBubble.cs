/*
 * Rotates one home button through the offers that can be bought and opened now. Init starts
 * listening for pack news and calls Collect, which builds, sorts and filters the list and offers
 * or withdraws the button itself. Each call of Next puts one item on show through its Handle,
 * which sets the icon and the action that OnClick runs. Dispose ends the listening, so it must be
 * paired with Init.
 */
namespace Quorvel.Game.Meta;

/// <summary>Shows the offers that the player can take and pay now, one at a time; a tap opens the one on show.</summary>
public sealed class PackBubble : Behaviour, IBubble
{
    private const string Icons = "UI5_Home_IconPack_";

    /// <summary>
    /// Keyed by an offer's key or, for a row of the pack table, by its index as text. An offer
    /// without an entry fails CanOpen and never reaches the bubble.
    /// </summary>
    private static readonly Dictionary<string, (string Icon, string? Popup)> Config = new(
    [
        .. ShopDataKey.UpgradeKeys.Select(key => Entry(key, "Upgrade", OfferPopups.Upgrade)),
        .. ShopDataKey.EvolveKeys.Select(key => Entry(key, "Evolve", OfferPopups.Evolve)),
        Entry(ShopDataKey.vip_pack, "Vip", OfferPopups.Vip), Entry(ShopDataKey.starter_pack, "Starter", OfferPopups.Starter),
        Entry(ShopDataKey.royalty_pack, "Royal", OfferPopups.Royalty), Entry(ShopDataKey.premium_pack, "Premium", OfferPopups.Premium),
        Entry("premium_pack_2", "Premium2", null),
        Entry(ShopDataKey.tier_2_general_card_50, "GeneralCard", OfferPopups.Tier2),
        Entry(ShopDataKey.tier_2_general_card_gem_50, "GeneralCard", OfferPopups.Tier2),
        Entry(ShopDataKey.tier_2_general_card_gem_100, "GeneralCard", OfferPopups.Tier2),
        Entry("8", "Engine1", OfferPopups.Engines), Entry("9", "Engine2", OfferPopups.Engines), Entry("10", "Engine3", OfferPopups.Engines),
    ]);

    /// <summary>They take turns.</summary>
    public List<ITweenEffect> tweenEffects = [];

    public Picture uiIcon = null!;

    private List<IBubbleItem<PackBubble>> _ls = [];
    /// <summary>
    /// _index points at the item to show next, so the one on show is at _index - 1.
    /// </summary>
    private int _index, _effect;
    private Action? _onClick;

    public interface IPWrapper : IBubbleItem<PackBubble>
    {
        float PriorityOld { get; }

        float PriorityNew { get; }

        float Premium { get; }
    }

    public void Init()
    {
        Messages.Add(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER, OnUpdateFromSever);
        Collect();
    }

    public void Dispose() => Messages.Remove(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER, OnUpdateFromSever);

    public Tween? Next(out Action? kill)
    {
        // Picked before the check for an empty list, so the effects move on even in a round that
        // shows nothing.
        var effect = tweenEffects[_effect++ % tweenEffects.Count];
        kill = null;
        if (_ls.Count == 0) return null;
        // Covers both the end of a round and a list that has become shorter since the last turn.
        if (_index >= _ls.Count) _index = 0;
        _ls[_index++].Handle(this);
        kill = effect.OnKill;
        return effect.Get();
    }

    public void OnClick()
    {
        if (!HomeWays.IsBusy && HomeWays.IsOnline()) _onClick?.Invoke();
    }

    private static KeyValuePair<string, (string, string?)> Entry(string key, string icon, string? popup) => new(key, (Icons + icon, popup));

    // A tap must lead somewhere.
    private static bool CanOpen(string key) => Config.TryGetValue(key, out var entry) && (entry.Popup == null || HomeWays.Has(entry.Popup));

    private void OnUpdateFromSever(Message _)
    {
        Collect();
        // What is on show may just have been bought.
        if (_ls.Count > 0) _ls[Math.Clamp(_index - 1, 0, _ls.Count - 1)].Handle(this);
    }

    private void Collect()
    {
        var packs = IAPPackManager.Instance;
        IPWrapper[] offers =
        [
            .. packs.Advertised.Select(offer => new IPW_ItemShop(offer)),
            .. packs.ListPackInfo.Where(row => row.ProductID != "inapp_starterpack_v2").Select(row => new IPW_IAPPackInfo(row)),
        ];
        // Sorted by the priority that counts for the player's level, with ties settled by Premium.
        // The daily items are added afterwards and so come last.
        _ls = [.. offers.OrderBy(offer => IAPPackManager.PriorityOf(offer.PriorityNew, offer.PriorityOld)).ThenBy(offer => offer.Premium)];
        if (packs.listDailyPackFree.Count > 0) _ls.Add(new IPW_Daily(Icons + "Daily1"));
        if (packs.listDailyPack.Exists(pack => HouseStore.Affords(pack.productID))) _ls.Add(new IPW_Daily(Icons + "Daily2"));
        // Also protects the lookups in Handle: only items whose key has passed CanOpen stay, and
        // Config's indexer would throw on a missing key.
        _ls.RemoveAll(item => !item.isShowBubble || !item.Available);
        // The button is offered under its own object's name, and only once the store's receipts
        // can be read; until then it stays withdrawn even with a full list.
        if (_ls.Count > 0 && IAPCallbackManager.Instance.isReadyReadReceipt) HomeOffers.Offer(Object.Name);
        else HomeOffers.Withdraw(Object.Name);
    }

    private void Show((string Icon, string? Popup) entry, object? offer)
    {
        uiIcon.Sprite = entry.Icon;
        _onClick = entry.Popup is { } popup ? () => HomeWays.Show(popup, offer) : () => Log.Error("Show Premium 2 from Bubble");
    }

    private sealed class IPW_ItemShop(ItemShop offer) : IPWrapper
    {
        public float PriorityOld => offer.priorityOld;
        public float PriorityNew => offer.priorityNew;
        public float Premium => offer.premium;
        public bool Available => offer.IsActive() && CanOpen(offer.key) && HouseStore.Affords(offer.productID);

        /// <summary>
        /// A tier 2 popup is opened without an offer, the others with the one on show.
        /// </summary>
        public void Handle(PackBubble bubble) => bubble.Show(Config[offer.key], ShopDataKey.isShopTier2(offer.key) ? null : offer);
    }

    private sealed class IPW_IAPPackInfo(IAPPackInfo row) : IPWrapper
    {
        public float PriorityOld => row.PriorityOld;
        public float PriorityNew => row.PriorityNew;
        public float Premium => row.Premium;
        public bool Available => row.IsActive() && CanOpen($"{row.Index}") && HouseStore.Affords(row.ProductID);

        public void Handle(PackBubble bubble) => bubble.Show(Config[$"{row.Index}"], row);
    }

    private sealed class IPW_Daily(string icon) : IBubbleItem<PackBubble>
    {
        /// <summary>
        /// Needs no price check of its own, since Collect adds the paid daily item only when one of
        /// its packs can be afforded.
        /// </summary>
        public bool Available => HomeWays.Has(OfferPopups.Daily);

        public void Handle(PackBubble bubble) => bubble.Show((icon, OfferPopups.Daily), null);
    }
}
