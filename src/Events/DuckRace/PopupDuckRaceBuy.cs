/*
 * Sells duck race turns in three ways, each described by an EventSale that is built anew whenever
 * it is shown or bought. A press goes through Sell, which refuses when no race is running, and
 * then to the sale. When the sale succeeds, its callback counts the purchase if it is a daily one,
 * and Grant pays the turns and repaints. NUM_TURN_SHOP holds the amounts in the order video, gems,
 * store. GemsHeld shows the gem total beside it.
 */
using static DuckRace.WrapperDuckRace;

namespace DuckRace;

/// <summary>Turns for a video, for gems and from the store.</summary>
public sealed class PopupDuckRaceBuy : BasePopupScale<PopupDuckRaceBuy>, ICastReward
{
    private const string keyInApp = "inapp_event_2_usd", Shop = "_duck_race_shop_turn";

    public Label lTurnAds = null!, lTurnGem = null!, lTurnInApp = null!, lTimeAds = null!, lTimeGem = null!;
    public Picture sBuyAds = null!, sBuyGem = null!, sBuyInApp = null!;

    private EventSale ForVideo =>
        Daily(EventSale.Ads, ClaimRewardAds, () => Running?.client.timeShopDuckAds ?? 0) with { VideoPlace = nameof(LocationClickVideo.DuckRacePack) };

    private EventSale ForGems => Daily(EventSale.Gem, ClaimRewardGem, () => Running?.client.timeShopDuckGem ?? 0) with
    {
        Price = GEM_BUY_TURN, GemReason = (Why_SourceSink.DuckRaceShop, Where_SourceSink.Event, "Event Duck Race"),
    };

    /// <summary>
    /// Unlike the two daily sales, this one sets no limit and keeps no count in the race's record.
    /// </summary>
    private EventSale FromStore => new(keyInApp, receipt => OnPurchaseSucceed(receipt.Product, receipt.Transaction))
    {
        Event = Running, IsOpen = () => Running != null,
        Order = ($"{IAPCallbackManager.WherePurchase.event_pack}{Shop}_{keyInApp}", keyInApp, keyInApp + Shop, ""),
    };

    protected override void OnEnable()
    {
        // The day, the purse and the race itself can change while it is open.
        foreach (var news in (string[])[MessageID.ON_CHANGE_RESOURCE_DUCK_RACE, MessageID.ON_CHANGE_RESOURCE_GEM.Name, nameof(EventName.Event.OnEventClosed)])
            Listen(news, _ => UpdateUI());
        // The news tells only of later changes, so the first painting is done here.
        UpdateUI();
    }

    public void UpdateUI()
    {
        (lTurnAds.Text, lTurnGem.Text, lTurnInApp.Text) = ($"x{NUM_TURN_SHOP[0]}", $"x{NUM_TURN_SHOP[1]}", $"x{NUM_TURN_SHOP[2]}");
        ForVideo.Show(lTimeAds, sBuyAds);
        ForGems.Show(lTimeGem, sBuyGem);
        FromStore.Show(null, sBuyInApp);
    }

    public void BuyAds() => Sell(() => ForVideo.Buy());

    /// <summary>There is no gem shop at the river to lead to, so a shortage is only told.</summary>
    public void BuyWithGem()
    {
        if (Presses.MayAct()) Sell(() => ForGems.Settle(wasConfirmed: false));
    }

    public void BuyInApp() => Sell(() => FromStore.Buy());

    /// <summary>Turns lie in the race's record: without one they would be paid for and lost.</summary>
    private static void Sell(Action purchase)
    {
        if (Running == null) EventSale.Refuse(ScriptLocalization.msg_event_ended);
        else purchase();
    }

    /// <summary>
    /// The count and the running race are read through functions, so a sale asks for their state at
    /// that moment and not when it was built.
    /// </summary>
    private static EventSale Daily(string key, Action claim, Func<int> taken) =>
        new(key, _ => claim()) { Event = Running, IsOpen = () => Running != null, Limit = LIMITED_SHOP_DUCK, Taken = taken, IsDaily = true };

    private void ClaimRewardAds()
    {
        // Counted before the turns are granted, because Grant ends by repainting and should show
        // the new count.
        Running?.UpdateTimeAdsShop();
        Grant(NUM_TURN_SHOP[0]);
    }

    private void ClaimRewardGem()
    {
        Running?.UpdateTimeGemShop();
        Grant(NUM_TURN_SHOP[1]);
    }

    /// <summary>
    /// The product and transaction travel along as the reward's detail, so a grant can be matched
    /// to its purchase.
    /// </summary>
    private void OnPurchaseSucceed(string product, string transaction) => ClaimRewardInApp($"IAP_{product}_transitonID : {transaction}");

    private void ClaimRewardInApp(string detail) => Grant(NUM_TURN_SHOP[2], detail);

    private void Grant(int turns, string detail = "")
    {
        this.ClaimManyReward(new RewardInfo[] { new(ItemTypeEnum.ItemDuck, turns) }, Why_SourceSink.DuckRaceShop, Where_SourceSink.Event, detail);
        // A video or the store can answer after the popup is gone; its labels must not be touched
        // then, though the turns are still paid.
        if (this.Alive()) UpdateUI();
    }
}

/// <summary>The player's gems, where no purse hangs above the screen.</summary>
public sealed class GemsHeld : Behaviour
{
    public Label Amount = null!;

    protected override void OnEnable()
    {
        Listen(MessageID.ON_CHANGE_RESOURCE_GEM, _ => Show());
        Show();
    }

    private void Show() => Amount.Number = CacheGame.GetTotalGem();
}
