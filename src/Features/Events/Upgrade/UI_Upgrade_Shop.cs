using Simple;

namespace Quorvel.Game.Events;

/// <summary>The event's shop, or the time until it opens again.</summary>
public sealed class UI_Upgrade_Shop : UpgradeView
{
    public SceneObject scrollView = null!, lMsg = null!;
    public Label lEndShop = null!, lNextShop = null!;

    /// <summary>Why it is closed.</summary>
    public Label Why = null!;

    private readonly ScheduleWatch _closing = new(), _opening = new();

    protected override void OnDisable()
    {
        base.OnDisable();
        _closing.Drop();
        _opening.Drop();
    }

    protected override void Refresh(bool isFirst)
    {
        lMsg.Active = !(scrollView.Active = lEndShop.Object.Parent!.Active = wrapper.Available && wrapper.upgradeServer.isOpenShop);
        _closing.Follow(WrapperUpgrade.GetTag("shopend_in"), seconds => ShowTime(lEndShop, ScriptLocalization.end_in, seconds));
        _opening.Drop();
        (Why.Term, lNextShop.Text) = (wrapper.Available ? ScriptTerms.msg_upgrade_shop_closed : ScriptTerms.msg_event_ended, "");
        if (wrapper.Available) _opening.Follow(WrapperUpgrade.GetTag("shopnext_in"), seconds => ShowTime(lNextShop, ScriptLocalization.open_in, seconds));
    }

    private static void ShowTime(Label label, string text, long seconds)
    {
        if (seconds > 0) label.Text = text.WithTime(seconds);
    }
}

/// <summary>One pack of the shop. The free one and the video's hold only ship cards.</summary>
public sealed class UI_Upgrade_ShopPack : UpgradeView, IShowAds, ICastReward
{
    public int packIndex, shopIndex = 1;
    public Label lVipPoint = null!, lPrice = null!, Name = null!;
    public Label? lTime;
    public Picture sBG_Buy = null!;
    public SceneObject VideoSign = null!;
    public UIItemAdapter[] rewards = [];

    private string key => (shopIndex == 1 ? WrapperUpgrade.PACK_KEY_1 : WrapperUpgrade.PACK_KEY_2)[packIndex];

    private int VipPoints => Products.VipPoints.GetValueOrDefault(key);

    private RewardInfo[] Contents
    {
        get
        {
            var (isFirstRow, amounts) = (shopIndex == 1, DataShopUpgradeEventSheetSource.GetDictionary().Values.ElementAt(packIndex));
            var ship = new RewardInfo(isFirstRow ? ItemTypeEnum.Aircraft25Card : ItemTypeEnum.Aircraft24Card, amounts.aircraft_card);
            return !EventScreens.IsProduct(key) ? [ship] :
            [
                ship, new(isFirstRow ? ItemTypeEnum.Drone23Card : ItemTypeEnum.Drone22Card, amounts.drone_card),
                new(isFirstRow ? ItemTypeEnum.Wing22Card : ItemTypeEnum.Wing23Card, amounts.wing_card),
                new(ItemTypeEnum.Gem, amounts.gem),
                .. WrapperUpgrade.TakesEventCards ? [new RewardInfo(ItemTypeEnum.CardZeziRuvuzed, amounts.event_ticket)] : Array.Empty<RewardInfo>(),
            ];
        }
    }

    public void Buy()
    {
        if (!EventScreens.MayActIn<Popup_Event_Upgrade>() || EventScreens.TellsEnd(wrapper)) return;
        if (!wrapper.IsLeft(shopIndex, packIndex)) EventScreens.Refuse(ScriptLocalization.sold_out);
        else if (key == EventScreens.FreeKey) Take(Why_SourceSink.UpgradeEventShopFree, Where_SourceSink.Free);
        else if (key == EventScreens.AdsKey) this.ShowAdsForce(OnVideoWatched, nameof(LocationClickVideo.ZeziRuvuzedPack));
        else StoreOrder.Place(this, OnPurchaseSucceed, key, $"{IAPCallbackManager.WherePurchase.event_pack}_upgrade_event", "", key);
    }

    public void OnPurchaseSucceed(string productId, string transactionId)
    {
        if (Center.Instance.Get<WrapperZeziRuvuzed>() is { Available: true } zezi) zezi.AddAchievement("buy_zezi_ruvuzed_card_time", 1, send: true);
        var why = VipPoints switch { 100 => Why_SourceSink.UpgradeEventShop100, 50 => Why_SourceSink.UpgradeEventShop50,
            _ => Why_SourceSink.UpgradeEventShop10 };
        Take(why, Where_SourceSink.Event, $"IAP_{productId}_transitionID : {transactionId}");
    }

    public void UpdatePackTime()
    {
        var takes = wrapper.TakesOf(shopIndex);
        wrapper.SetMessage($"pack{packIndex}_shop{shopIndex} | {takes[packIndex]} => {++takes[packIndex]} ");
        wrapper.SendOrNot("", send: true);
        wrapper.Announce();
    }

    protected override void Refresh(bool isFirst)
    {
        if (isFirst) rewards.Show(Contents);
        Name.Text = Contents is [var cards] ? RewardHandler.GetRewardName(cards) : "";
        lTime?.ShowTakes(wrapper.TakesOf(shopIndex)[packIndex], WrapperUpgrade.PACK_MAX_TIME[packIndex]);
        lPrice.Text = key switch { EventScreens.FreeKey => ScriptLocalization.free, EventScreens.AdsKey => "", _ => YarroUtils.GetIapLocalizedPrice(key) };
        (lVipPoint.Number, lVipPoint.Object.Parent!.Active, VideoSign.Active) = (VipPoints, EventScreens.IsProduct(key), key == EventScreens.AdsKey);
        sBG_Buy.ShowOnSale(wrapper.IsLeft(shopIndex, packIndex));
        sBG_Buy.ShowGift(!EventScreens.IsProduct(key));
    }

    // The video has been counted for the missions by whoever showed it.
    private void OnVideoWatched()
    {
        if (wrapper.IsLeft(shopIndex, packIndex)) Take(Why_SourceSink.UpgradeEventShopAds, Where_SourceSink.Ads);
    }

    private void Take(Why_SourceSink why, Where_SourceSink where, string detail = "") => Prefs.Together(() =>
    {
        UpdatePackTime();
        this.ClaimManyReward(Contents, why, where, detail);
    });
}
