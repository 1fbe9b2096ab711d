/*
 * Draws single surprise offers and carries out what a tap on them does. SetData stores the place
 * and the offer, then LoadData, which each kind of element defines, draws it. The store kinds go
 * from the tap through Buy and Order to StoreOrder, and OnPurchaseSucceed marks the offer as sold
 * before it pays. The free kind goes through a video and takes its state from the save. The
 * elements write buyNum on the ItemShop they were given, so whoever else holds that object sees
 * the change.
 */
namespace Quorvel.Game.Meta;

/// <summary>Shows the offer at one place of a list.</summary>
public abstract class PopupSuprisePackElementBase : Behaviour, ICastReward
{
    protected string keyType { get; private set; } = "";

    protected int indexElement { get; private set; }

    protected ItemShop? itemShop { get; private set; }

    public void SetData(string key, int index, ItemShop offer)
    {
        (keyType, indexElement, itemShop) = (key, index, offer);
        // The free pack's LoadData reads keyType, so the fields have to be set first.
        LoadData(offer);
    }

    protected abstract void LoadData(ItemShop offer);
}

/// <summary>A surprise pack from the store, once a period.</summary>
public class PopupSuprisePackElement : PopupSuprisePackElementBase
{
    public PackPrice Price = null!;
    public SceneObject sBG_Buy = null!, sBG_Buy_DeActive = null!;
    public PackGood[] lRewards = [];

    protected string PlaceKey => $"{itemShop?.productID}_suprise_pack_{keyType}_{indexElement}";

    public void OnClickBtnBuy()
    {
        if (itemShop is { buyNum: > 0 } offer) Buy(offer);
        else PackSeller.TellSoldOut();
    }

    protected override void LoadData(ItemShop offer)
    {
        PackGood.Show(lRewards, offer.rewards);
        Price.Show(offer.productID, points: offer.vip);
        (sBG_Buy.Active, sBG_Buy_DeActive.Active) = (offer.buyNum > 0, offer.buyNum == 0);
    }

    protected virtual void Buy(ItemShop offer) => Order(offer, offer.rewards, offer.key, PlaceKey);

    /// <summary>
    /// The rewards are fixed when the order is placed: the callback keeps this list, so a card
    /// chosen while the store is answering does not change what is paid.
    /// </summary>
    protected void Order(ItemShop offer, List<RewardInfo> rewards, string key, string customProduct) =>
        StoreOrder.Place(this, (product, _) => OnPurchaseSucceed(product, rewards), offer.productID,
            $"{IAPCallbackManager.WherePurchase.suprise_pack}_{keyType}", "", key, customProduct);

    private void OnPurchaseSucceed(string product, List<RewardInfo> rewards)
    {
        itemShop!.buyNum = 0;
        LoadData(itemShop);
        this.ClaimManyReward(rewards, Why_SourceSink.SuprisePack, Where_SourceSink.BuyIAP, $"IAP_suprise_pack_{product}_{keyType}_{indexElement}");
    }
}

/// <summary>A surprise pack with the cards of a ship that the player chooses first.</summary>
public sealed class PopupSuprisePackElementBoxCard : PopupSuprisePackElement
{
    /// <summary>
    /// The box must be the second reward of the offer and the second entry of lRewards, since this
    /// one index is used for both.
    /// </summary>
    private const int PlaceOfBox = 1;

    /// <summary>Asks for the choice while there is one.</summary>
    public SceneObject Hint = null!;

    private int _cardBoxChoose = -1;

    /// <summary>Empty for what is no card of a ship, drone or wing.</summary>
    public static string GetSpriteNameCard(ItemTypeEnum card) => HangarUnit.OfCard(card) switch
    {
        { Kind: ItemTypeEnum.Aircraft } ship => $"card_A{ship.Number}",
        { Kind: ItemTypeEnum.Drone } drone => $"D{drone.Number}",
        { } wing => $"W{wing.Number}",
        null => "",
    };

    public void OnClickBtnChangeSelectiveCard()
    {
        if (itemShop is not { buyNum: > 0, rewards.Count: > PlaceOfBox } offer) PackSeller.TellSoldOut();
        else PackSeller.ChooseCard(SelectionType.aircraft, offer.rewards[PlaceOfBox].rewardAmount, _cardBoxChoose, card =>
        {
            _cardBoxChoose = (int)card;
            LoadData(itemShop);
        });
    }

    protected override void LoadData(ItemShop offer)
    {
        base.LoadData(offer);
        Hint.Active = offer.buyNum > 0;
        // The base draws all the rewards first, so the icon of the box is set after it.
        lRewards[PlaceOfBox].Icon.Sprite = _cardBoxChoose < 0 ? "UI5_Pack_Art_Daily_BG_Item_SC2" : GetSpriteNameCard((ItemTypeEnum)_cardBoxChoose);
    }

    /// <summary>
    /// ConvertAll makes a new list: a box of 30 becomes 30 of the chosen card, while the other
    /// rewards and the offer itself stay as they are.
    /// </summary>
    protected override void Buy(ItemShop offer)
    {
        // Without a choice the tap opens the selection and places no order; the player has to tap
        // again to buy.
        if (_cardBoxChoose < 0) OnClickBtnChangeSelectiveCard();
        else Order(offer,
            offer.rewards.ConvertAll(reward => reward == ItemTypeEnum.ItemSelectBoxAircraftCard
                ? new RewardInfo((ItemTypeEnum)_cardBoxChoose, reward.rewardAmount) : reward), PlaceKey, "");
    }
}

/// <summary>The period's free pack. It is spent only when its video has paid.</summary>
public sealed class PopupSuprisePackElementFree : PopupSuprisePackElementBase, IShowAds
{
    private const float SecondsBetweenTaps = 1;

    public SceneObject sBG_Buy = null!, sBG_Buy_DeActive = null!, sNotice = null!;
    public PackGood[] lRewards = [];

    private double _nextTap;

    /// <summary>
    /// Looked up two levels above this element, so a move in the tree would cut it off from the
    /// tab's dot. A null is tolerated.
    /// </summary>
    private PopupSuprisePackTab? Tab => Object.Parent?.Parent?.Get<PopupSuprisePackTab>();

    protected override void OnEnable()
    {
        Listen(MessageID.UPDATE_STATE_SUPRISE_PACK, OnUpdate);
        foreach (var news in Clips.News) Listen(news, _ => ShowNotice());
        ShowNotice();
    }

    public void OnClickWatchAds()
    {
        if (itemShop is not { buyNum: > 0 } || SurprisePeriod.Of(keyType) is not { } period) PackSeller.TellSoldOut();
        else if (Time.RealNow >= _nextTap)
        {
            // Set before the connection is checked, so a tap that fails there also starts the wait
            // of one second.
            _nextTap = Time.RealNow + SecondsBetweenTaps;
            if (HomeWays.IsOnline()) ReuseFunctions.VerifyInternet(() => ShowVideo(period));
        }
    }

    protected override void LoadData(ItemShop offer)
    {
        // The save decides over the offer: a flag of 0 gives buyNum 1, a flag of 1 gives 0.
        if (SurprisePeriod.Of(keyType) is { } period) offer.buyNum = 1 - WexoCacheGame.GetFreeSurprise(period.Flag);
        PackGood.Show(lRewards, offer.rewards);
        (sBG_Buy.Active, sBG_Buy_DeActive.Active) = (offer.buyNum == 1, offer.buyNum == 0);
        ShowNotice();
    }

    private void ShowNotice() => sNotice.Active = SurprisePeriod.Of(keyType)?.Calls == true;

    private void ShowVideo(SurprisePeriod period) => this.ShowAdsForce(() => CallBackFinishVideoAds(period),
        QvAdsManager.Instance.isRewardedVideoAvailable() ? $"{period.Video}" : nameof(LocationClickInterstitial.Suprise_Pack));

    private void CallBackFinishVideoAds(SurprisePeriod period)
    {
        // A second callback in the same period ends here, so the pack is paid once.
        if (WexoCacheGame.GetFreeSurprise(period.Flag) == 1) return;
        // The mark and the reward go into one write, so that neither is saved without the other.
        Prefs.Together(() =>
        {
            UpdatestatusWatchAds(period);
            this.ClaimManyReward(itemShop!.rewards, Why_SourceSink.SuprisePack, Where_SourceSink.SuprisePack, "Supprise Free " + period.Key);
        });
        new CSUpdateSuprisePack(period.Key).Send(false);
        Messages.Send(MessageID.UPDATE_STATE_NOTICE_SUPRISE_PACK, period.Key);
    }

    private void UpdatestatusWatchAds(SurprisePeriod period)
    {
        // Has to come before LoadData, which works buyNum out from the flag that Take sets.
        period.Take();
        CachePvp.sequence++;
        LoadData(itemShop!);
        Tab?.ShowNotice();
    }

    private void OnUpdate(Message<string?> confirmed)
    {
        if (confirmed.Data != keyType) return;
        SurprisePeriod.Of(keyType)?.Offers.FirstOrDefault()?.buyNum = 0;
        Tab?.ShowNotice();
    }
}
