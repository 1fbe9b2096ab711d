namespace Quorvel.Game.Events;

/// <summary>Zezi Ruvuzed's main popup: home, packs, exchange, calendar and board.</summary>
public sealed class Popup_EventZeziRuvuzed : SeasonPopup<Popup_EventZeziRuvuzed>
{
    protected override string EndTag => WrapperZeziRuvuzed.GetTag(SeasonEvent.EndLabel);
}

/// <summary>While it runs, home opens it by itself.</summary>
public sealed class ZeziRuvuzedNews : IStartupSource
{
    public void Enqueue(HomeUIManager home)
    {
        if (Simple.Center.Instance.Get<WrapperZeziRuvuzed>() is { Available: true })
            home.EnqueuePopup(StartupQueue.NewInfo, new(typeof(Popup_EventZeziRuvuzed), null));
    }
}

/// <summary>Zezi Ruvuzed in the column of events.</summary>
public sealed class UIEZeziRuvuzed : UIEClockIcon;

/// <summary>A red dot of Zezi Ruvuzed: it counts Achievement, Mission, Pass, Card or Ads.</summary>
public sealed class ZeziRuvuzedNotify : Notify<WrapperZeziRuvuzed>;

public sealed class UIMedal_ZeziRuvuzed : UICurrency<WrapperZeziRuvuzed>
{
    protected override int GetValue(WrapperZeziRuvuzed data) => data.client.medal;
}

public sealed class UICard_ZeziRuvuzed : UICurrency<WrapperZeziRuvuzed>
{
    protected override int GetValue(WrapperZeziRuvuzed data) => data.client.card;
}

/// <summary>What Zezi Ruvuzed keeps. While it does not run, none of it is granted.</summary>
public sealed class ZeziRuvuzedRewards : IRewardKinds
{
    public IEnumerable<RewardKind> Kinds =>
    [
        RewardKind.KeptBy<WrapperZeziRuvuzed>(ItemTypeEnum.CardZeziRuvuzed, (zezi, grant) => zezi.AddCard(grant.Amount, $"{grant.Why}")),
        RewardKind.KeptBy<WrapperZeziRuvuzed>(ItemTypeEnum.MedalZeziRuvuzed,
            (zezi, grant) => zezi.AddMedal(grant.Amount, $"{grant.Why}", grant.From, grant.Detail)),
    ];
}

/// <summary>Cards for a video or for gems; from the store medals come with them.</summary>
public sealed class UIZeziRuvuzedPack : EventPackWidget<WrapperZeziRuvuzed>
{
    public UIItemAdapter[] uiItemAdapters = [];
    public int amountCard, amountMedal;

    private string Key => WrapperZeziRuvuzed.PACK_KEY[packIndex];
    private int Price => WrapperZeziRuvuzed.PACK_PRICE[packIndex];

    protected override Type Screen => typeof(Popup_EventZeziRuvuzed);

    protected override EventSale Sale => new(Key, Grant)
    {
        Price = Price, Limit = WrapperZeziRuvuzed.PACK_MAX_TIME[packIndex], Taken = () => wrapper.client.packTime![packIndex], Asks = true,
        AtLimit = () => TellTomorrow(wrapper),
        GemReason = (Why_SourceSink.EventZeziRuvuzed, Where_SourceSink.Shop, "Event ZeziRuvuzed"), VideoPlace = nameof(LocationClickVideo.ZeziRuvuzedPack),
        Order = ($"{IAPCallbackManager.WherePurchase.event_pack}_ga_cha_zeziruvuzed", Key, "", ""),
    };

    private RewardInfo[] Contents => amountMedal > 0
        ? [new(ItemTypeEnum.CardZeziRuvuzed, amountCard), new(ItemTypeEnum.MedalZeziRuvuzed, amountMedal)] : [new(ItemTypeEnum.CardZeziRuvuzed, amountCard)];

    protected override void OnWake() => uiItemAdapters.Show(Contents);

    private static void TellTomorrow(WrapperZeziRuvuzed season) => PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2()
        .SetContent("", EventScreens.DayLimitText(season)).SetBtnOK(null, autoClose: true);

    /// <summary>The event counts cards and medals by itself, so the popup only shows them.</summary>
    private void Grant(SaleReceipt receipt)
    {
        var detail = "";
        if (Sale.IsProduct)
        {
            detail = PackSeller.DetailOf(receipt.Transaction);
            wrapper.AddAchievement("buy_zezi_ruvuzed_card_time", 1, send: true);
            wrapper.AddCard(amountCard, Key);
            wrapper.AddMedal(amountMedal, Key, GetType(), "IAP_Buy Pack : " + Key);
        }
        else
        {
            var taken = wrapper.client.packTime!;
            wrapper.SetMessage($"pack{packIndex} | {taken[packIndex]} => {++taken[packIndex]} ");
            wrapper.AddCard(amountCard, Key == EventSale.Gem ? $"gem_pack_{Price}" : "ads_pack");
        }

        receipt.Claim(Contents, Why_SourceSink.Event, Where_SourceSink.Event, detail, isAutoClaim: false);
    }
}

/// <summary>One reward for medals, a few times in the whole event.</summary>
public sealed class UIZeziRuvuzedChargePack : UIEventChargePack<WrapperZeziRuvuzed>
{
    protected override int time => wrapper.client.timeChargeShop![packIndex];
    protected override int amountCurrency => wrapper.client.medal;
    protected override string OpenLook => EventSale.GreenButton;
    protected override Action<int, string> subtractCurrency => (medals, why) => wrapper.SubtractMedal(medals, why);
    protected override Action<int> updateChargePack => row => wrapper.client.timeChargeShop![row]++;

    /// <summary>Who lacks the medals hears that first.</summary>
    protected override EventSale Sale => base.Sale is { CanPay: false } tooDear ? tooDear with { AtLimit = tooDear.AtShortage } : base.Sale;

    protected override void OnWake() => ((rewardObj, price), maxTime, whySS) = (WrapperZeziRuvuzed.CHARGE_SHOP[packIndex],
        wrapper.timeLimitChargeShop[packIndex], Why_SourceSink.ChargeShopEvent);

    protected override void Claim(IReward reward) => this.ClaimOneReward(reward, whySS, Where_SourceSink.Event, "Event Zezi Ruvuzed");
}
