/*
 * Connects the Christmas screens to the state that WrapperChristmas keeps. A shop or exchange
 * widget picks its row from the wrapper's static tables by packIndex and offers it as an
 * EventSale; when the sale is claimed, the widget updates the wrapper's counters and hands the
 * rewards to a SaleReceipt. ChristmasRewards works in the other direction, sending granted cookies
 * and socks to the wrapper, and stars, lollipops and hats to the lucky draw's wrapper.
 * ChristmasWayBack reopens the popups after a level.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>Christmas's main popup: home, packs, exchange, calendar and board.</summary>
[ReopensAfter(ReloadPopupEnum.LevelEventChristmas)]
public sealed class Popup_EventChristmas : SeasonPopup<Popup_EventChristmas>
{
    protected override string EndTag => WrapperChristmas.GetTag(SeasonEvent.EndLabel);
}

public sealed class Popup_EventChristmas_SelectLevel : BasePopupScale<Popup_EventChristmas_SelectLevel>;

public sealed class Popup_EventChristmas_Collection : BasePopupScale<Popup_EventChristmas_Collection>;

/// <summary>Christmas in the column of events.</summary>
public sealed class UIEChristmas : UIEClockIcon
{
    protected override void OnWake() => tagCount = WrapperChristmas.GetTag(SeasonEvent.EndLabel);
}

/// <summary>Back from a level the map opens again, as long as there is a play to pay with.</summary>
public sealed class ChristmasWayBack : IWayBack
{
    public bool Reopen(ReloadPopupEnum kind, HomeUIManager home)
    {
        if (kind != ReloadPopupEnum.LevelEventChristmas) return false;
        // Answers true though nothing is shown: the kind is Christmas's own, but the event is
        // absent or not available.
        if (Center.Instance.Get<WrapperChristmas>() is not { Available: true } christmas) return true;

        home.GetPopup<Popup_EventChristmas>()?.ShowPopup();
        // The level list goes through WhenFree because the main popup has just been asked for.
        // With neither a free play nor a ticket, the main popup is where the way back ends.
        if (christmas.CanPlay) SeasonPopups.WhenFree(() => home.GetPopup<Popup_EventChristmas_SelectLevel>()?.ShowPopup());
        return true;
    }
}

/// <summary>Cookies and tickets above the tabs. The two shops glide back to their tops whenever they are chosen.</summary>
public sealed class UIResourceChristmas : SeasonView<WrapperChristmas>
{
    public Label lNumCookies = null!, lNumTickets = null!;
    public ITab tabShop = null!, tabExchange = null!;
    public ScrollView gridShop = null!, gridExchange = null!;

    public override void OnEvent(WrapperChristmas season) => SetUpdateQuantity(season);

    public void SetUpdateQuantity(WrapperChristmas season) =>
        (lNumCookies.Text, lNumTickets.Text) = (GameContext.FormatNumber(season.client.cookies), GameContext.FormatNumber(season.client.ticket));

    public void OnTabChanged()
    {
        var chosen = Object.Need<TabSelector>().Current;
        if (chosen == tabShop) GlideToTop(gridShop);
        if (chosen == tabExchange) GlideToTop(gridExchange);
    }

    /// <summary>
    /// Aims at the first row, so the shop must have at least one.
    /// </summary>
    private static void GlideToTop(ScrollView shop) => shop.BringToMiddle(shop.Rows.Children[0]);
}

/// <summary>A pack of socks or of tickets, for a video, for gems or from the store.</summary>
public sealed class UIChristmasSockPack : EventPackWidget<WrapperChristmas>
{
    public UIItemAdapter[] uiItemAdapters = [];

    protected override Type Screen => typeof(Popup_EventChristmas);

    /// <summary>
    /// Built anew at each read, while Taken looks up the count when it is called. packIndex has to
    /// fit all the pack tables: 1, for example, gives the key Gem, a price of 150 and a limit of 1.
    /// IsDaily agrees with CheckNewDay, which clears packTime.
    /// </summary>
    protected override EventSale Sale => new(WrapperChristmas.PACK_KEY[packIndex], Claim)
    {
        Price = WrapperChristmas.PACK_PRICE[packIndex], Limit = WrapperChristmas.PACK_MAX_TIME[packIndex], Taken = () => wrapper.client.packTime![packIndex],
        Asks = true, IsDaily = true, GemReason = (Why_SourceSink.ShopEvent, Where_SourceSink.EventChristmas, ""),
        VideoPlace = nameof(LocationClickVideo.ChristmasPack),
        Order = (nameof(IAPCallbackManager.WherePurchase.event_pack) + "_christmas", WrapperChristmas.PACK_KEY[packIndex], "", ""),
    };

    protected override void OnWake() => uiItemAdapters.Show(WrapperChristmas.REWARD_SHOP_INAPP[packIndex]);

    /// <summary>
    /// Counts the pack before paying it out, and registers the detail under the same reason that
    /// the receipt then claims with.
    /// </summary>
    private void Claim(SaleReceipt receipt)
    {
        var detail = $"IAP_pack_shop_{packIndex}";
        wrapper.AddPackTime(packIndex);
        CustomWhy_SourceSink.AddCustom(Why_SourceSink.EventChristmasShop, detail);
        receipt.Claim(WrapperChristmas.REWARD_SHOP_INAPP[packIndex], Why_SourceSink.EventChristmasShop, Where_SourceSink.Event, detail);
    }
}

/// <summary>One reward for cookies, a few times in the whole event.</summary>
public sealed class UIExchangeChristmas : EventPackWidget<WrapperChristmas>
{
    public UIItemAdapter uiItemExchange = null!;

    private RewardInfo reward = null!;
    private int maxTime, valueExchange;

    /// <summary>
    /// Price and limit come from the fields that GetData fills, so OnWake has to run before this is
    /// read. Held and Taken look at the client when they are called.
    /// </summary>
    protected override EventSale Sale => new(EventSale.Exchange, _ => ClaimReward(isReplace: false))
    {
        Price = valueExchange, Held = () => wrapper.client.cookies, Limit = maxTime, Taken = () => wrapper.client.exchangeTime![packIndex],
        AtLimit = EventScreens.TellLimit, GreysOnlyAtLimit = true,
    };

    protected override Type Screen => typeof(Popup_EventChristmas);

    protected override void OnWake() => GetData();

    /// <summary>
    /// Copies one row of the exchange into the fields: packIndex 4, for example, costs 2500 cookies
    /// and may be traded twice.
    /// </summary>
    public void GetData()
    {
        ((reward, valueExchange), maxTime) = (WrapperChristmas.REWARD_EXCHANGE_SHOP[packIndex], WrapperChristmas.LIMIT_EXCHANGE[packIndex]);
        uiItemExchange.Create(this.CastToDisplay(reward));
    }

    public override void OnEventCallback(WrapperChristmas announced) => LoadUIUpdate(announced);

    public void LoadUIUpdate(WrapperChristmas announced) => LoadUI();

    public void LoadUI() => UpdateUI();

    public void OnExchange()
    {
        // Buy gets each case but one: stock left and too few cookies, such as 2000 held against a
        // price of 2500, is refused here with its own message. A sold-out row still goes to Buy,
        // and the sale carries AtLimit for it.
        if (Sale is not { IsSoldOut: false, CanPay: false }) Buy();
        else if (EventScreens.MayActIn<Popup_EventChristmas>()) EventScreens.Refuse(ScriptLocalization.msg_not_enough_cookies);
    }

    public void ClaimReward(bool isReplace)
    {
        wrapper.SubtractCookies(valueExchange, $"on_exchange_pack_{packIndex}");
        wrapper.AddExchangeTime(packIndex);
        CustomWhy_SourceSink.AddCustom(Why_SourceSink.EventChristmasExchange, $"pack_exchange_{packIndex}");
        new SaleReceipt("", "", isReplace).Claim(new[] { reward }, Why_SourceSink.EventChristmasExchange, Where_SourceSink.Event);
    }
}

/// <summary>What Christmas and its lucky draw keep. While they do not run, none of it is granted.</summary>
public sealed class ChristmasRewards : IRewardKinds
{
    /// <summary>
    /// Sock kinds are reached by adding 0, 1 and 2 to NormalSock, so those item types must stay
    /// consecutive. grant.From travels with the cookies because AddCookies passes it on to decide
    /// whether a tier-up is told at once.
    /// </summary>
    public IEnumerable<RewardKind> Kinds =>
    [
        RewardKind.KeptBy<WrapperChristmas>(ItemTypeEnum.ItemCookies, (christmas, grant) => christmas.AddCookies(grant.Amount, $"{grant.Why}", grant.From)),
        .. Enumerable.Range(0, UIChristmas_Home.SockKinds).Select(sock =>
            RewardKind.KeptBy<WrapperChristmas>(ItemTypeEnum.NormalSock + sock,
                (christmas, grant) => christmas.AddSock(sock, grant.Amount, grant.Why, grant.Where))),
        RewardKind.KeptBy<WrapperChristmasGaCha>(ItemTypeEnum.StarGaChaChristmas, (draw, grant) => draw.TakeStars(grant.Amount, $"{grant.Why}")),
        RewardKind.KeptBy<WrapperChristmasGaCha>(ItemTypeEnum.LollipopGaChaChristmas, (draw, grant) => draw.AddLollipop(grant.Amount, $"{grant.Why}")),
        RewardKind.KeptBy<WrapperChristmasGaCha>(ItemTypeEnum.ChristmasHat, (draw, grant) => draw.AddHat(grant.Amount, grant.Why)),
    ];
}
