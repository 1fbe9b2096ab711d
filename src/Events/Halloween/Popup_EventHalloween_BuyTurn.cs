/*
 * Sells turns in three places: 0 for a video, 1 for gems and 2 from the store. The amounts and
 * limits come from WrapperHalloween, Adapt dresses each sale with texts and log data, and
 * ClaimReward updates the counters before it grants the turns.
 */
using static Quorvel.Game.Events.WrapperHalloween;

namespace Quorvel.Game.Events;

/// <summary>Sells turns for Halloween's level.</summary>
public sealed class Popup_EventHalloween_BuyTurn : PopupShopTicketBase<WrapperHalloween, Popup_EventHalloween_BuyTurn>
{
    private const string key = "inapp_event_5_usd", Shop = "_shop_turn_hlw";
    /// <summary>
    /// In timeBuyTurn the first two slots count purchases, but slot 2 counts watched videos and not
    /// store purchases.
    /// </summary>
    private const int Video = 0, ForGems = 1, VideosWatched = 2;

    protected override int GemToBuyTicket => GEM_BUY_TURN;
    /// <summary>
    /// Becomes [1, 3, -1]: the store's place needs an entry too, as LIMITED_SHOP_TURN has only two.
    /// </summary>
    protected override int[] LimitTicketShop { get; } = [.. LIMITED_SHOP_TURN, -1];
    protected override int[] NumTicketShop => NUM_TURN_SHOP;
    protected override int[] TimeTicketShop => wrapper!.client.timeBuyTurn!;
    protected override string keyInApp => key;
    protected override Why_SourceSink Why => Why_SourceSink.HalloweenShopTurn;
    protected override IAPCallbackManager.WherePurchase wherePurchase => IAPCallbackManager.WherePurchase.halloween_event;

    protected override EventSale Adapt(EventSale sale) => sale with
    {
        CountText = ScriptLocalization.halloween_chances, VideoText = $"{TimeTicketShop[VideosWatched]}/{NUM_ADS_TO_ONE_TURN}",
        VideoPlace = nameof(LocationClickVideo.HalloweenPack),
        GemReason = (Why, Where_SourceSink.Event, "Event HLW"),
        Order = ($"{wherePurchase}{Shop}_{key}", key, $"{key}{Shop}_{wherePurchase}", key + Shop),
    };

    protected override void ClaimReward(int index, string transactionId)
    {
        // A video raises two counters, slot 2 for the watching and slot 0 for the purchase; gems
        // raise slot 1, and the store raises none.
        if (index == Video) wrapper!.UpdateTimeAds();
        if (index is Video or ForGems) wrapper!.UpdateTimeShopTurn(index);
        this.ClaimOneReward(new RewardInfo(ItemTypeEnum.ItemTurnHalloween, NUM_TURN_SHOP[index]), Why, Where_SourceSink.Event,
            transactionId.Length > 0 ? PackSeller.DetailOf(transactionId) : "");
    }
}
