/*
 * Supplies the shared shop widgets with what is particular to Thanksgiving's exchange, packs,
 * ticket offers and baskets: where the price comes from, which counter holds the purchases, and
 * what is granted. The index of a widget or offer generally picks both the row of its source and
 * the entry of a counter array in the player's record, so the two must keep the same order. The
 * ClaimReward methods count the purchase in the wrapper before they grant the reward. The counter
 * arrays are read without a null check and have to be filled before a widget asks for them.
 */
namespace Quorvel.Game.Events;

/// <summary>A reward for chickens.</summary>
public sealed class UI_TGV_ChickenChargePack : ThanksgivingTrade
{
    /// <summary>Only the first row costs chickens.</summary>
    protected override int time => wrapper.client.exchangeChickenTime![0];

    protected override int amountCurrency => wrapper.client.chickens;

    protected override Action<int, string> subtractCurrency => wrapper.SubtractChicken;
}

/// <summary>A reward for thighs.</summary>
public sealed class UI_TGV_ChickenThighChargePack : ThanksgivingTrade
{
    protected override int time => wrapper.client.exchangeChickenTime![packIndex];

    protected override int amountCurrency => wrapper.client.chickenThighs;

    protected override Action<int, string> subtractCurrency => wrapper.SubtractChickenThigh;
}

/// <summary>
/// Subclasses name the counter, the balance and the method that pays; the reward, price and limit
/// come from the exchange table.
/// </summary>
public abstract class ThanksgivingTrade : UIEventChargePack<WrapperThanksgiving2023>
{
    protected override Action<int> updateChargePack => wrapper.UpdateChargePack;

    protected override void OnWake()
    {
        // The thigh trade counts in the entry with the same index as this row. The chicken trade
        // reads entry 0 whatever its index, so it belongs on packIndex 0.
        var row = WrapperThanksgiving2023.GetSourceExchange(packIndex);
        (rewardObj, price, maxTime, whySS) = (new RewardInfo(row.codeString, row.amount, row.data), row.price, row.limitBuy,
            Why_SourceSink.ThanksgivingExchange);
    }
}

/// <summary>A pack of Thanksgiving from the store.</summary>
public sealed class UIThanksgivingSalePackInApp : UIEventSalePackInApp<WrapperThanksgiving2023>
{
    protected override int time => wrapper.client.packSaleTime![packIndex];

    protected override IAPCallbackManager.WherePurchase WherePurchase => IAPCallbackManager.WherePurchase.thanksgiving_pack;

    protected override EventSale Sale
    {
        get
        {
            // For pack 2 and a product p the four texts are thanksgiving_pack_sale2_p, p,
            // p_sale_pack_2_thanksgiving_pack and p_thanksgiving_pack_sale2. The index keeps two
            // packs with the same product apart.
            var (product, place) = (source.keyPrice, $"_sale{packIndex}");
            return base.Sale with { Order = ($"{WherePurchase}{place}_{product}", product, $"{product}_sale_pack_{packIndex}_{WherePurchase}",
                $"{product}_{WherePurchase}{place}") };
        }
    }

    protected override SalePackSource GetSource() => WrapperThanksgiving2023.GetSourceSalePack(packIndex);

    protected override void ClaimReward(string productId, string transactionId)
    {
        wrapper.UpdateSalePack(packIndex);
        // Added before the claim, so that the detail is in place when source.why is handed on with
        // the rewards.
        CustomWhy_SourceSink.AddCustom(source.why, $"inapp_{packIndex}");
        this.ClaimManyReward(lsReward, source.why, Where_SourceSink.EventPack, "IAP_BuyPack");
    }
}

/// <summary>A free pack of Thanksgiving, or the one for a video, which pays a random number of thighs.</summary>
public sealed class UIThanksgivingSalePackFree : UIEventSalePack<WrapperThanksgiving2023>
{
    /// <summary>
    /// An index into the same packs as packIndex. Moving the video pack to another row means
    /// changing this too, or it would pay the fixed reward.
    /// </summary>
    private const int VideoPack = 3;

    protected override int time => wrapper.client.packSaleTime![packIndex];

    protected override string VideoPlace => nameof(LocationClickVideo.ThanksgivingPack);

    protected override SalePackSource GetSource() => WrapperThanksgiving2023.GetSourceSalePack(packIndex);

    protected override void ClaimReward(string productId, string transactionId)
    {
        var isVideo = packIndex == VideoPack;
        wrapper.UpdateSalePack(packIndex);
        CustomWhy_SourceSink.AddCustom(source.why, $"{(isVideo ? "ads" : "free")}_{packIndex}");
        // The video pack draws between amount[1] and amount[2], so its source needs at least three
        // amounts; the + 1 lets the upper one come up as well. The other packs pay the first entry
        // of lsReward and nothing beyond it.
        var reward = isVideo ? new RewardInfo(ItemTypeEnum.HuntingThigh, Rng.Play.Range(source.amount[1], source.amount[2] + 1)) : lsReward[0];
        this.ClaimOneReward(reward, source.why, Where_SourceSink.EventPack);
    }
}

/// <summary>Tickets to a fight, for gems.</summary>
public sealed class UIPackTicketTGGem : UIEventSalePackGem<WrapperThanksgiving2023>
{
    public Label lNamePack = null!;

    /// <summary>
    /// The store's ticket packs count in this array too, so a gem pack and a store pack with the
    /// same index would share one counter.
    /// </summary>
    protected override int time => wrapper.client.timeTicketShop![packIndex];

    protected override void OnWake()
    {
        base.OnWake();
        lNamePack.Text = LocalizationManager.GetTranslation(Thanksgiving_TicketPackSheetSource.Get(packIndex).namePack);
    }

    protected override SalePackSource GetSource() => WrapperThanksgiving2023.GetSourceTicket(packIndex);

    protected override void ClaimReward(string productId, string transactionId)
    {
        wrapper.UpdateTicketShop(packIndex);
        CustomWhy_SourceSink.AddCustom(source.why, "pack_gem");
        this.ClaimManyReward(lsReward, source.why, Where_SourceSink.EventPack);
    }
}

/// <summary>Tickets to a fight, from the store. The third pack comes back every day.</summary>
public sealed class UIPackTicketTGInApp : UIEventSalePackInApp<WrapperThanksgiving2023>
{
    private const int DailyPack = 2;

    public Label lNamePack = null!;

    protected override int time => wrapper.client.timeTicketShop![packIndex];

    protected override IAPCallbackManager.WherePurchase WherePurchase => IAPCallbackManager.WherePurchase.thanksgiving_pack;

    /// <summary>
    /// Copies the base's offer and changes one property. Index 2 is the third pack; the others are
    /// not daily.
    /// </summary>
    protected override EventSale Sale => base.Sale with { IsDaily = packIndex == DailyPack };

    protected override void OnWake()
    {
        base.OnWake();
        prefix_where = "_ticket_shop";
        lNamePack.Text = LocalizationManager.GetTranslation(Thanksgiving_TicketPackSheetSource.Get(packIndex).namePack);
    }

    protected override SalePackSource GetSource() => WrapperThanksgiving2023.GetSourceTicket(packIndex);

    protected override void ClaimReward(string productId, string transactionId)
    {
        // Counts the purchase here and leaves the grant to the base, unlike the gem pack, which
        // claims its own rewards.
        wrapper.UpdateTicketShop(packIndex);
        base.ClaimReward(productId, transactionId);
    }
}

/// <summary>The shop of tickets to the fights.</summary>
public sealed class Popup_Thanksgiving_TicketShop : BasePopupScale<Popup_Thanksgiving_TicketShop>;

/// <summary>The shop of tickets that skip a fight, or the rest of a hatch.</summary>
public sealed class Popup_Thanksgiving_SkipShop : PopupShopTicketBase<WrapperThanksgiving2023, Popup_Thanksgiving_SkipShop>
{
    /// <summary>
    /// LimitTicketShop and NumTicketShop have this many entries, in the same order, and
    /// TimeTicketShop is indexed alike. A further offer needs an entry in each.
    /// </summary>
    public const int Offers = 4;

    private const string keyInApp2 = "inapp_event_10_usd";
    private const int Video = 0, SecondProduct = 3, FewestOfVideo = 2, MostOfVideo = 5;

    protected override int GemToBuyTicket => 100;

    protected override int[] LimitTicketShop => [5, 2, -1, -1];

    /// <summary>
    /// The entry for the video is no amount: TicketsOf and ClaimReward both branch off before they
    /// would use it. Offer 3, for example, pays 250.
    /// </summary>
    protected override int[] NumTicketShop => [-1, 20, 100, 250];

    protected override int[] TimeTicketShop => wrapper!.client.timeSkipShop!;

    protected override string keyInApp => "inapp_event_5_usd";

    protected override Why_SourceSink Why => Why_SourceSink.ThanksgivingSkipShop;

    protected override IAPCallbackManager.WherePurchase wherePurchase => IAPCallbackManager.WherePurchase.climb_tower;

    public void BuyInApp2() => Buy(SecondProduct);

    /// <summary>
    /// Only the last offer has its own product; any other index gets keyInApp.
    /// </summary>
    protected override string ProductOf(int index) => index == SecondProduct ? keyInApp2 : keyInApp;

    /// <summary>
    /// Shows the range from the same constants that ClaimReward draws from, so the text reads 2-5
    /// and stays true if they change.
    /// </summary>
    protected override string TicketsOf(int index) => index == Video ? $"{FewestOfVideo}-{MostOfVideo}" : base.TicketsOf(index);

    protected override void ClaimReward(int index, string transactionId)
    {
        // The + 1 makes 5 a possible draw, as the label promises.
        var tickets = index == Video ? Rng.Play.Range(FewestOfVideo, MostOfVideo + 1) : NumTicketShop[index];
        wrapper!.UpdateSkipShop(index);
        this.ClaimOneReward(new RewardInfo(ItemTypeEnum.TicketTGSkip, tickets), Why, Where_SourceSink.Event, "IAP_BuyPack_transitionID :" + transactionId);
    }
}

/// <summary>A basket of eggs, for gems or from the store. The third one comes back every day.</summary>
public sealed class UIBasketPack : EventPackWidget<WrapperThanksgiving2023>
{
    private const int DailyBasket = 2;
    private const Why_SourceSink why = Why_SourceSink.ThanksgivingEggBasket;

    public UIItemAdapter[] _uiItemAdapters = [];

    /// <summary>
    /// Price, limit, key and reward come from four tables that share packIndex, so a basket has to
    /// stand at the same index in all of them. Taken is a function, so it reads the current count
    /// whenever it is called, also after a purchase.
    /// </summary>
    protected override EventSale Sale => new(WrapperThanksgiving2023.BASKET_KEY[packIndex], ClaimReward)
    {
        Price = WrapperThanksgiving2023.BASKET_PRICE[packIndex], Limit = WrapperThanksgiving2023.BASKET_LIMITED_TIME[packIndex],
        Taken = () => wrapper.client.timeBasket![packIndex], Asks = true,
        GreysOnlyAtLimit = true, IsDaily = packIndex == DailyBasket,
        GemReason = (Why_SourceSink.Thanksgiving2023, Where_SourceSink.Event, ""),
        Order = ($"{IAPCallbackManager.WherePurchase.event_pack}_basket_pack", WrapperThanksgiving2023.BASKET_KEY[packIndex], "", ""),
    };

    /// <summary>
    /// Shows the very row that ClaimReward grants, so what the player sees and what he gets cannot
    /// drift apart.
    /// </summary>
    protected override void OnWake() => _uiItemAdapters.Show(WrapperThanksgiving2023.BASKET_REWARD[packIndex]);

    private void ClaimReward(SaleReceipt receipt)
    {
        // Raises the count that Taken reads before the receipt grants the eggs.
        wrapper.AddTimeBasket(packIndex);
        CustomWhy_SourceSink.AddCustom(why, $"_{packIndex}");
        receipt.Claim(WrapperThanksgiving2023.BASKET_REWARD[packIndex], why, Where_SourceSink.Event, "IAP_BuyPack");
    }
}
