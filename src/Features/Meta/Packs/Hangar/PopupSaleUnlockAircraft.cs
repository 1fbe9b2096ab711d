/*
 * Sells one ship, drone or wing at a reduced price, either for gems or through the store. Take can
 * pick a running offer by kind, and Setup finds the matching entry in the three price tables and
 * keeps it in _price, which both ways of paying read. The gem path asks first, then checks again,
 * pays, retires the offer and tells the server, while the store path goes through Sell and
 * OnPurchaseSucceed. Both end in Hand, which grants the unit, or cards if it is owned, with a
 * bonus of gold and energy.
 */
namespace Quorvel.Game.Meta;

/// <summary>Sells the ship, drone or wing that the player has just tried, for gems or through the store.</summary>
public sealed class PopupSaleUnlockAircraft : OfferPopup<PopupSaleUnlockAircraft>
{
    /// <summary>
    /// The bonus is the same for every unit and both ways of paying. The cards replace a unit that
    /// the player owns already.
    /// </summary>
    private const int goldBonus = 20000, energyBonus = 2000, CardsIfOwned = 160;

    public List<DataAircraft> dataAircrafts = [];
    public List<DataWingman> dataWingmans = [];
    public List<DataWing> dataWings = [];
    public Picture sIconObj = null!;
    /// <summary>
    /// Despite its name, lGemReward shows the energy bonus.
    /// </summary>
    public Label lObjName = null!, lGem = null!, lGemOrgin = null!, lSaveGem = null!, lGoldReward = null!, lGemReward = null!;
    public Button btnBuyGem = null!;

    /// <summary>
    /// Set by Setup from the offer on show. Key and the store purchase read it without a null
    /// check, so neither may be used before Setup has found a price.
    /// </summary>
    private UnlockPrice? _price;

    protected override IEnumerable<ItemShop> Offers => IAPPackManager.Instance.listUnlock;

    /// <summary>
    /// Kind and number joined, such as Wing_4 for wing 4. It names the unit in the server message,
    /// the payment detail and the store order.
    /// </summary>
    private string Key => $"{_price!.Unit.Kind}_{_price.Unit.Number}";

    /// <summary>Also takes the kind of thing that was tried. Where none of that kind is on sale, a wing stands in.</summary>
    public override bool Take(object? data) =>
        data is ItemTypeEnum kind ? (Running(kind) ?? Running(ItemTypeEnum.Wing)) is { } offer && base.Take(offer) : base.Take(data);

    public void OnClickByGem()
    {
        if (!PackSeller.MayBuy() || !IsOnSale || _price is not { } price) return;
        if (CacheGame.GetTotalGem() < price.saleGem)
        {
            ReuseFunctions.NotEnoughGem_ShowReady();
            return;
        }
        // The closing handler runs whichever way the question ends, so OK only sets this flag and
        // the handler buys if it is set. The purchase thus waits until the question is gone and
        // AtRest lets it run.
        var isWanted = false;
        PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", ScriptLocalization.msg_you_need_gem_to.WithNumber(price.saleGem))
            .SetBtnCancel(null, autoClose: true).SetBtnOK(() => isWanted = true, autoClose: true).WhenClosed(_ =>
            {
                if (isWanted) Run(PackSeller.AtRest(() => BuyForGems(price)));
            });
    }

    /// <summary>The sale may have ended while the question waited.</summary>
    private void BuyForGems(UnlockPrice price)
    {
        // Offer and gems are checked a second time, since either may have changed since the click.
        // If so, nothing is paid and nothing is given.
        if (!IsOnSale || CacheGame.GetTotalGem() < price.saleGem) return;
        var detail = "Buy aircarft by gem : " + Key;
        // Payment, end of the offer and goods are grouped, so that the save should not hold one
        // without the others.
        Prefs.Together(() =>
        {
            Purse.Gems.Pay(price.saleGem, Why_SourceSink.UnlockAircraftPackGem, Where_SourceSink.Home, detail, tellsServer: false);
            Retire();
            Hand(price.Unit, detail);
        });
        // The payment above was made with tellsServer off; this message reports the purchase
        // instead.
        new CSBuyUnlockAircraftByGem(Key).Send(false);
        LoadUIBtnBuy();
    }

    public void OnClickBuyInApp()
    {
        if (!PackSeller.MayBuy() || _price is not { } price) return;
        SoundManager.SoundClickButton();
        Sell(price.productID, nameof(Why_SourceSink.SaleUnlockAircraft) + Key, "", Key, Key + "_unlockAircraftPack");
    }

    /// <summary>
    /// An offer without a price entry is refused, so Setup normally finds one.
    /// </summary>
    protected override bool CanShow(ItemShop offer) => PriceOf(offer) != null;

    protected override void Setup(ItemShop offer)
    {
        _price = PriceOf(offer);
        if (_price is not { Unit: var unit } price) return;
        (View.Art.Sprite, sIconObj.Sprite, lObjName.Text) = (unit.Picture, $"{$"{unit.Kind}"[0]}{unit.Number}", unit.Name);
        (lGem.Text, lGemOrgin.Text, lSaveGem.Text) = (GameContext.FormatNumber(price.saleGem), GameContext.FormatNumber(price.originGem),
            PercentText.Apart(30));
        (lGoldReward.Text, lGemReward.Text) = (GameContext.FormatNumber(goldBonus), GameContext.FormatNumber(energyBonus));
        View.Price.Show(price.productID, price.save);
        View.Price.lSale?.Text = PercentText.Apart(price.save);
    }

    protected override void LoadUIBtnBuy()
    {
        base.LoadUIBtnBuy();
        btnBuyGem.Usable = IsOnSale;
    }

    protected override void OnPurchaseSucceed(string productName, string transitionID) => Hand(_price!.Unit, "IAP_BuyPack_TransitionID : " + transitionID);

    /// <summary>
    /// The first reward tells the kind of the offer. Offers without rewards, inactive ones and
    /// those out of time are passed over, and the first match in list order wins.
    /// </summary>
    private ItemShop? Running(ItemTypeEnum kind) =>
        Offers.FirstOrDefault(offer => offer is { active: 1, remainTime: > 0, rewards: [var first, ..] } && first == kind);

    /// <summary>
    /// The first reward's amount is read as the unit's number, not as a quantity: a Wing reward
    /// with amount 6 means wing 6. The result is null if the offer has no rewards or no table lists
    /// that unit.
    /// </summary>
    private UnlockPrice? PriceOf(ItemShop offer) => offer.rewards is [var first, ..]
        ? ((UnlockPrice[])[.. dataAircrafts, .. dataWingmans, .. dataWings]).FirstOrDefault(price => price.Unit == new HangarUnit(first, first.rewardAmount))
        : null;

    /// <summary>Both pages are in the save before the first is seen.</summary>
    private void Hand(HangarUnit unit, string detail)
    {
        WexoCacheGame.SetTimeAircraftUnlock(WexoCacheGame.GetTimeBuyAircraftUnlock() + 1);
        // Ownership is read before the grant, which would itself make the unit owned. A new unit
        // is given as such, an owned one as 160 of its cards.
        IReward item = unit.IsOwned ? new RewardInfo(unit.Card, CardsIfOwned) : unit;
        RewardInfo[] bonus = [new(ItemTypeEnum.Gold, goldBonus), new(ItemTypeEnum.Energy, energyBonus)];
        PackSeller.Grant(this, (IReward[])[item, .. bonus], Why_SourceSink.UnlockAircraftPackGem, Where_SourceSink.BuyIAP, detail);
        // The window only displays, with automatic claiming off, because Grant has given
        // everything already. Its first page shows the unit or cards, its second the gold and
        // energy.
        PopupRegistry.Current?.GetPopup<PopupRewardItem>()?.AutoClaim(false).SetOneReward(item)
            .SetReusePopUp(popup => popup.AutoClaim(false).SetRewards(bonus)).ShowPopupReplace(canBack: false);
    }
}

/// <summary>What one ship, drone or wing costs while it is on sale.</summary>
public abstract class UnlockPrice
{
    public int originGem, saleGem, save;
    public string productID = "";

    /// <summary>
    /// Gives the three tables, each with its own enum, one common form, so that PriceOf can search
    /// them as one list.
    /// </summary>
    public abstract HangarUnit Unit { get; }
}

[SettingsGroup]
public sealed class DataAircraft : UnlockPrice
{
    public AircraftTypeEnum aircraftTypeEnum;

    public override HangarUnit Unit => HangarUnit.Of(aircraftTypeEnum);
}

[SettingsGroup]
public sealed class DataWingman : UnlockPrice
{
    public WingmanTypeEnum wingManTypeEnum;

    public override HangarUnit Unit => HangarUnit.Of(wingManTypeEnum);
}

[SettingsGroup]
public sealed class DataWing : UnlockPrice
{
    public WingTypeEnum wingTypeEnum;

    public override HangarUnit Unit => HangarUnit.Of(wingTypeEnum);
}

/// <summary>An offer was paid in gems, of which the store knows nothing.</summary>
public sealed class CSBuyUnlockAircraftByGem(string key) : CSMessage
{
    public string key = key;

    public override string GetEvent() => Net.Events.BUY_UNLOCK_AIRCRAFT_BY_GEM;
}
