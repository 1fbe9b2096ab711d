/*
 * Sells packs of cards in three popups and in one row of an event's page. They share one path:
 * Setup or SetData draws the offer, a button starts the sale, and OnPurchaseSucceed grants the
 * rewards through PackSeller.Grant before it reports them through PackSeller.TellReceived. The two
 * row popups state in Gives which kinds of reward belong to them, while the event popup finds its
 * offers by key. Highlight_CardSupplyPack only holds references.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>The cards of one ship, or general ones, with gems.</summary>
public sealed partial class PopupCardPack : RowPopup<PopupCardPack>
{
    public Label lNumCardGet = null!, lNameCardGet = null!, lnumGemGet = null!;
    public Picture sCardGet = null!;

    /// <summary>0 for general cards.</summary>
    private int IndexAircraftSell => rewards.FindLast(reward => reward != ItemTypeEnum.Gem) is { } cards ? RewardHandler.GetIndexAircraftFromCard(cards) : 0;

    /// <summary>
    /// Looks at the last reward that is not gems, the same one IndexAircraftSell reads, so ship and
    /// amount belong together. With 50 cards and 1,000 gems it is 50 whichever comes first; with
    /// gems alone it is 0.
    /// </summary>
    private int numCardGetUse => rewards.FindLast(reward => reward != ItemTypeEnum.Gem)?.rewardAmount ?? 0;

    public override IEnumerator OnShowPopup() => ComeInBright();

    public void Btn_InApp_CardPack() =>
        Sell(productIapUse, PackSeller.Origin, IndexAircraftSell == 0 ? "Aircraft General Card" : $"{(AircraftTypeEnum)IndexAircraftSell}", "");

    /// <summary>
    /// A ship's own card is known by an index above 0. The general card stands for ship 0, so it
    /// has to be named by itself.
    /// </summary>
    protected override bool Gives(ItemTypeEnum type) =>
        type is ItemTypeEnum.Gem or ItemTypeEnum.AircraftGeneralCard || RewardHandler.GetIndexAircraftFromCard(type) > 0;

    protected override void Setup()
    {
        // Chooses both texts and pictures: 0 leads to the general card's name with card_A0 and A0,
        // while 3 leads to that ship's name with card_A3 and A3.
        var ship = IndexAircraftSell;
        // The slide's own name comes first; a pack index without a slide, or a slide without a
        // name, falls back to the general title.
        View.lTitle.Text = new IAPPackInfoWrapper(packInfo!).PackSlideInfos.GetValueOrDefault(packIndex)?.Name ?? ScriptLocalization.iap_pack_name_card_offer;
        lNameCardGet.Text = ship == 0 ? ScriptLocalization.item_name_uni_aircraft_card
            : ScriptLocalization.item_name_card_replace.Replace("%{name}", HangarValue.AircraftNames((AircraftTypeEnum)ship));
        (View.Art.Sprite, sCardGet.Sprite) = ($"card_A{ship}", $"A{ship}");
        (lNumCardGet.Text, lnumGemGet.Text) = ($"+{numCardGetUse:N0}", $"+{rewards.AmountOf(ItemTypeEnum.Gem):N0}");
    }

    protected override void OnPurchaseSucceed(string productName, string transitionID)
    {
        CountPurchase();
        PackSeller.Grant(this, rewards, Why_SourceSink.PurchaseIAP, Where_SourceSink.BuyIAP, $"IAP_Card Pack : {productName}_transitionID : {transitionID}");
        PackSeller.TellReceived(RewardHandler.Gains(rewards));
    }
}

/// <summary>General cards of all three kinds, in five sizes.</summary>
public sealed partial class PopupCardSupplyPack : RowPopup<PopupCardSupplyPack>
{
    /// <summary>
    /// Maps a product id to its title key, bonus percentage and place in contentUIs. The last two
    /// sizes share panel 3, so a filled contentUIs needs at least four entries.
    /// </summary>
    private static readonly Dictionary<string, (string Title, int Bonus, int Panel)> Sizes = new()
    {
        ["inapp_event_5_usd"] = ("title_small_card_supply_pack", 300, 0),
        ["inapp_event_10_usd"] = ("title_general_card_supply_pack", 225, 1),
        ["inapp_event_20_usd_2"] = ("title_general_card_supply_pack", 150, 2),
        ["inapp_event_50_usd_2"] = ("title_general_card_supply_pack", 150, 3),
        ["inapp_event_100_usd"] = ("title_ultimate_card_supply_pack", 125, 3),
    };

    public Label lAirCraftCard = null!, lDroneCard = null!, lWingCard = null!;
    public Label lSaleOffAirCraftCard = null!, lSaleOffDroneCard = null!, lSaleOffWingCard = null!;
    public List<SceneObject> contentUIs = [];

    public void OnClickBuyInapp() => Sell(productIapUse, PackSeller.Shop, View.lTitle.Text, packIndex);

    protected override bool Gives(ItemTypeEnum type) => CardManager.AllCardGeneral.Contains(type);

    protected override void Setup()
    {
        lAirCraftCard.ShowAmount(rewards, ItemTypeEnum.AircraftGeneralCard);
        lDroneCard.ShowAmount(rewards, ItemTypeEnum.DroneGeneralCard);
        lWingCard.ShowAmount(rewards, ItemTypeEnum.WingGeneralCard);
        // The amounts above are set for every product, but one that is not in Sizes leaves title,
        // bonus labels and panels as they were.
        if (!Sizes.TryGetValue(productIapUse, out var size)) return;
        View.lTitle.Text = LocalizationManager.GetTranslation(size.Title);
        lSaleOffAirCraftCard.Text = lSaleOffDroneCard.Text = lSaleOffWingCard.Text = PercentText.Of(size.Bonus);
        // One panel stays on and the others go off; inapp_event_20_usd_2 keeps contentUIs[2].
        foreach (var panel in contentUIs) panel.Active = panel == contentUIs[size.Panel];
    }

    protected override void OnPurchaseSucceed(string productName, string transitionID)
    {
        PackSeller.Grant(this, rewards, Why_SourceSink.PurchaseIAP, Where_SourceSink.Event, "IAP_BuyPack_TransitionID : " + transitionID);
        PackSeller.TellReceived(PackSeller.Lines(rewards));
        Run(ieClose());
    }
}

/// <summary>A highlight's panel for the card supply; it only shows.</summary>
public sealed class Highlight_CardSupplyPack : Behaviour
{
    public Label lPackName = null!;
    public List<SceneObject> contentUIs = [];
    public SceneObject? contentUI;
}

/// <summary>An event's pack of cards, of which a few may be taken.</summary>
public sealed class PopupCardEventPack : OfferPopup<PopupCardEventPack>
{
    /// <summary>
    /// Pictures for these keys only; other offers use the one PackView.LooksOf gives.
    /// </summary>
    private static readonly Dictionary<string, string> Pictures = new()
    {
        [ShopDataKey.lny_juggernaut_card_10] = "A14_Cardpack3", [ShopDataKey.lny_juggernaut_card_20] = "A14_Cardpack4",
        [ShopDataKey.lny_juggernaut_card_50] = "A14_Cardpack5", [ShopDataKey.lny_juggernaut_card_100] = "A14_Cardpack6",
    };

    public PackGood lCard = null!;
    public Label lLimited = null!;

    protected override IEnumerable<ItemShop> Offers => Advertised(key => ShopDataKey.simpleKey(key) == "generalCardPack");

    /// <summary>A highlight names its event; the first of that event's packs that runs is shown.</summary>
    public override bool Take(object? data) => data is EventPackChoice choice
        ? Advertised(choice.Event == nameof(TypeEvent.Lunar) ? ShopDataKey.isJuggernautCardPack : ShopDataKey.isTitanCardPack)
            .FirstOrDefault(one => one.IsActive()) is { } offer && base.Take(offer)
        : base.Take(data);

    public void OnClickBuyPack() => Sell(Offer?.key ?? "");

    /// <summary>
    /// An offer without rewards is turned away, as lCard would have nothing to show.
    /// </summary>
    protected override bool CanShow(ItemShop offer) => offer.rewards.Count > 0;

    protected override void Setup(ItemShop offer)
    {
        var (title, picture) = PackView.LooksOf(offer);
        (View.lTitle.Text, View.Art.Sprite) = (title, Pictures.GetValueOrDefault(offer.key, picture));
        PackGood.Show([lCard], offer.rewards);
        lLimited.Text = ScriptLocalization.msg_limited_time.Replace("%{number}", $"{offer.buyNum}");
        lLimited.Object.Active = offer.key != ShopDataKey.lny_juggernaut_card_100;
    }

    /// <summary>The older lunar event counts its own packs.</summary>
    protected override void Retire()
    {
        // When CountPack returns true, isLeft alone decides whether the offer is sold, and
        // base.Retire is skipped. Offer must be set by then.
        if (EventCenter.CountPack(EData.Type.lunar_new_year, Offer!.key, out var isLeft)) IsSold = !isLeft;
        else base.Retire();
    }

    protected override void OnPurchaseSucceed(string productName, string transitionID)
    {
        SoundManager.SoundClickButton();
        PackSeller.Grant(this, Offer!.rewards, Why_SourceSink.PurchaseIAP, Where_SourceSink.Event, PackSeller.DetailOf(transitionID));
        PackSeller.TellReceived(PackSeller.Lines(Offer.rewards));
        // Draws the offer again, because the limit label is built from buyNum.
        Setup(Offer);
    }
}

/// <summary>A row of an event's page that sells one of its card packs.</summary>
public sealed class EventCardPack : Behaviour
{
    public Label lName = null!;
    public PackPrice Price = null!;
    public UIItemReward uiItemReward = null!;

    private ItemShop? _itemShop;
    private SubEventBase2020? _context;

    /// <summary>
    /// The offer needs at least one reward, since picture and name come from rewards[0]. The
    /// context may be null, and the row then sells without asking whether an event has ended.
    /// </summary>
    public void SetData(ItemShop offer, SubEventBase2020? context)
    {
        (_itemShop, _context) = (offer, context);
        Price.Show(offer);
        uiItemReward.Show(offer.rewards[0]);
        lName.Text = RewardHandler.GetRewardName(offer.rewards[0]);
    }

    public void OnClickBtnBuyPack()
    {
        // The pattern turns away a missing offer and one without rewards, and it yields the first
        // reward for the order's description.
        if (_context?.OnWorking == true || !HomeWays.IsOnline() || _itemShop is not { rewards: [var first, ..] } offer) return;
        SoundManager.PlayClickButton();
        // Asked at the press, because the event can run out while the row is on screen.
        if (_context != null && EventScreens.TellsEnd(EventCenter.dict.GetValueOrDefault(_context.Type))) return;
        StoreOrder.Place(this, OnPurchaseSucceed, offer.productID, nameof(IAPCallbackManager.WherePurchase.event_pack), $"{first} x{first.rewardAmount}",
            offer.key);
    }

    private void OnPurchaseSucceed(string productId, string transactionId)
    {
        PackSeller.Grant(this, _itemShop!.rewards, Why_SourceSink.Event, Where_SourceSink.Event,
            $"IAP_Event Card Pack {productId}_transitionID : {transactionId}");
        // The whole list was granted above, but the message names just the first reward, the one
        // this row shows.
        PackSeller.TellReceived(PackSeller.Lines(_itemShop.rewards.Take(1)), PackSeller.SecondsToToast);
    }
}
